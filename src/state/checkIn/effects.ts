import { delay, differenceBy, uniqBy } from 'es-toolkit';
import { type Answer, backendClients } from '@/core/backends/clients';
import {
  failureOf,
  isBareMessage,
  isKnown,
  isOutOfReach,
  isRecordMissing,
  isRefusedFor,
  isUnanswered,
  recordMissing,
  refusalOf,
  saysDone,
} from '@/core/backends/failures';
import { ToastError, tellAsSaid, whyFailed } from '@/core/messages';
import type { BoardingPassTicket } from '@/core/records/boardingPasses';
import { readDepartures, readPasses } from '@/core/records/readDepartures';
import { contentOf, inPlaceOfRecord, recordIn } from '@/core/records/reading';
import type { Reservation } from '@/core/records/reservation';
import { saysNothing } from '@/core/shapes';
import { translate } from '@/core/texts/translation';
import { answerTo, type EffectApi, on, onLookUp, onRequest, tellAnd } from '../effects';
import { call, callForAnswer, getPatiently, path } from '../http';
import { isOwing } from '../myBooking/allowance';
import { callForReservation } from '../myBooking/callForReservation';
import { inEitherSpelling } from '../myBooking/eitherSpelling';
import { fetchFlightStatuses } from '../myBooking/journeyStatuses';
import type { RootState } from '../rootState';
import { reservationAtCheckIn } from '../trip/openReservation';
import {
  check_in,
  check_in_fail,
  check_in_reservation,
  check_in_reservation_fail,
  check_in_reservation_success,
  check_in_success,
  checkin_dcs,
  refreshCheckInReservation,
  refreshCheckInReservationFail,
  refreshCheckInReservationSuccess,
  searchBoardingPasses,
  searchBoardingPassesSuccess,
  update_checkin_passenger_advance_info,
  update_checkin_passenger_advance_info_fail,
  update_checkin_passenger_advance_info_success,
} from './actions';
import { listMessageOf } from './boardingPasses';
import { isCheckedInFor, saidOf } from './checkedIn';
import { transformOciUpdateApisRequestData, transformServerlessCheckInRequestData } from './checkInRequest';
import { ensureStillOpen } from './ensureCheckInOpen';
import { afterCheckIn } from './knownPasses';
import { withComing } from './latestPasses';
import { isOnSameWay, type OnWay } from './movedPasses';
import {
  fillReservationWithAdvancePassengerInformationRequired,
  mapDataCheckInReservation,
} from './reservation';
import type { BoardingPassSearch, CheckInLookup, CheckInRequest, CheckInReservation } from './types';

type Names = Pick<CheckInLookup, 'reservation' | 'lastName' | 'otherLastName' | 'firstName' | 'typeCall'>;

/** The search for all boarding passes of a booking. */
const passSearch = ({ locator, passengers: [first] }: Reservation): BoardingPassSearch => ({
  reservationLocator: locator,
  passengerLastName: first?.reservationProfile.lastName ?? '',
  passengerFirstName: first?.reservationProfile.firstName ?? '',
});

/** How much longer the look-up waits for the boarding passes than for all else: they also show when they come later. */
const LONGEST_LAG_MS = 2000;

async function findReservation(
  { reservation, firstName, typeCall, ...surname }: Names,
  { getState, dispatch }: EffectApi,
): Promise<CheckInReservation> {
  const { found, names } = await inEitherSpelling(surname, async (lastName) => {
    const names = { passengerLastName: lastName, passengerFirstName: firstName };
    const found = await callForReservation({
      sls: getPatiently('/mobile/oci/reservations', { reservationLocator: reservation, ...names }),
      api: getPatiently('/api/checkin/reservationCheckin', { reservationNumber: reservation, ...names }),
    });
    return { found, names };
  });
  const looking = answerTo(dispatch(searchBoardingPasses(passSearch(found))));
  const [known, boardings] = await Promise.all([
    fetchFlightStatuses(found),
    callForAnswer({
      velaApi: getPatiently('/RESTv1/departures', { reservationLocator: reservation, ...names }),
      read: (departures) => readDepartures(departures, found.locator),
    }),
  ]);
  await Promise.race([looking, delay(LONGEST_LAG_MS)]);
  const atAirport = boardings.filter(({ isCheckedIn }) => isCheckedIn).map(({ pass }) => saidOf(pass));
  return mapDataCheckInReservation(
    {
      ...fillReservationWithAdvancePassengerInformationRequired(known, boardings),
      passengerLegDetails: [...known.passengerLegDetails, ...atAirport],
    },
    { services: getState().service, flow: typeCall },
  );
}

const lookUp = onLookUp(
  check_in_reservation,
  async ({ payload }, api) => check_in_reservation_success(await findReservation(payload, api)),
  (error, { payload }) => {
    if (!payload.hasKnownPass || !isOutOfReach(error)) ToastError(error);
    return check_in_reservation_fail(error);
  },
);

/** The code and names with which the reservation is looked up again. */
function namesOf({ locator, passengers, typeCall }: CheckInReservation): Names {
  const [first] = passengers;
  return { reservation: locator, lastName: first?.surName ?? '', firstName: first?.name ?? '', typeCall };
}

const refresh = onRequest(
  refreshCheckInReservation,
  async (_, api) => {
    const known = reservationAtCheckIn(api.getState());
    return known && refreshCheckInReservationSuccess(await findReservation(namesOf(known), api));
  },
  refreshCheckInReservationFail,
);

const sendTravelDetails = onRequest(
  update_checkin_passenger_advance_info,
  async ({ payload: { reservationKey, data } }) => {
    const { data: answer } = await backendClients.sls.put(
      path`/mobile/reservations/${reservationKey}/passengers/advancePassengerInformation/bulk`,
      transformOciUpdateApisRequestData(data),
    );
    return update_checkin_passenger_advance_info_success(answer);
  },
  tellAnd(update_checkin_passenger_advance_info_fail),
);

/** Whether a pass was asked for: an answer may also bring those of companions checked in before, or of other journeys. */
const isAskedFor =
  ({ journeyKey, listSupportCheckin }: CheckInRequest) =>
  (pass: BoardingPassTicket) =>
    pass.journeyKey === journeyKey &&
    listSupportCheckin.some(({ passengerKey }) => passengerKey === pass.key);

/** The travellers of a request with their journey, each once: the request also names them with every seat. */
const waysOf = ({ journeyKey, listSupportCheckin }: CheckInRequest): OnWay[] =>
  uniqBy(listSupportCheckin, ({ passengerKey }) => passengerKey).map(({ passengerKey }) => ({
    key: passengerKey,
    journeyKey,
  }));

/**
 * Reads the answer to a check-in. If accepted, it is a list or nothing, and the passes may come a moment later. Some airlines
 * also refuse with status 200: they name those who are left behind, or have words in place of the list.
 */
function readCheckIn(answer: Answer, request: CheckInRequest) {
  const content = contentOf(answer);
  const said = { response: answer };
  const isRefused = listMessageOf(said) !== undefined;
  const isAccepted =
    saysDone(inPlaceOfRecord(answer)) || (saysNothing(content) && !refusalOf(said)?.reasons.length);
  const read = (departures: unknown) =>
    readPasses(departures, request.reservationLocator).filter(isAskedFor(request));
  const passes = Array.isArray(content)
    ? read(content)
    : isRefused || isAccepted
      ? []
      : recordIn(answer, read);
  if (isRefused && !passes.length) throw recordMissing(answer.data);
  return { passes, accepted: isRefused ? passes : waysOf(request) };
}

/** Whether the airline has answered in mere words, which are neither a yes nor a no. */
const isLeftOpen = (error: unknown) => isBareMessage(error) && !listMessageOf(error);

const BETWEEN_LOOKS_MS = 2000;

/** How long to look for what a refusal leaves open: the whole check-in, or that of passengers whom it doesn't name. */
function longestWaitMs(request: CheckInRequest, error: unknown): number {
  if (isLeftOpen(error)) return 10_000;
  const named = uniqBy(listMessageOf(error) ?? [], ({ passengerName }) => passengerName);
  return named.length && named.length < waysOf(request).length ? 3000 : 0;
}

/** Who of a request is checked in after a failure, by what the booking and the passes show, perhaps a moment later. */
async function lookWhoIsIn(request: CheckInRequest, error: unknown, { getState, dispatch }: EffectApi) {
  const until = Date.now() + longestWaitMs(request, error);
  for (;;) {
    await answerTo(dispatch(refreshCheckInReservation()));
    const { passengerLegDetails = [] } = reservationAtCheckIn(getState()) ?? {};
    const ways = waysOf(request).filter(({ key, journeyKey }) =>
      isCheckedInFor({ key: journeyKey }, key, passengerLegDetails),
    );
    const left = until - Date.now();
    if (ways.length || left <= 0) return ways;
    await delay(Math.min(left, BETWEEN_LOOKS_MS));
  }
}

const requestFor = (request: CheckInRequest, ways: readonly OnWay[]): CheckInRequest => ({
  ...request,
  listSupportCheckin: request.listSupportCheckin.filter(({ passengerKey }) =>
    ways.some(({ key }) => key === passengerKey),
  ),
});

/** Asks the airline to check in, keeps the passes that it sends, and gives back whom it has accepted. */
async function ask(request: CheckInRequest, { getState, dispatch }: EffectApi): Promise<OnWay[]> {
  const answer = await call({
    sls: (client) => client.post('/mobile/oci/checkIn', transformServerlessCheckInRequestData(request)),
    api: (client) => client.put('/api/checkin/checkin', request),
  });
  const { passes, accepted } = readCheckIn(answer, request);
  const { searchedBoardingPasses: known } = getState().checkIn;
  dispatch(searchBoardingPassesSuccess(afterCheckIn(known, passes)));
  return accepted;
}

/** Checks in, also where the answer gets lost, leaves open what was done, or refuses more people than it has to. */
async function askPatiently(request: CheckInRequest, api: EffectApi): Promise<OnWay[]> {
  try {
    return await ask(request, api);
  } catch (error) {
    const isIn = await lookWhoIsIn(request, error, api);
    // If nobody is in, the refusal holds for all: checking in some of them alone might leave a child behind.
    if (!isIn.length) throw error;
    const left = differenceBy(waysOf(request), isIn, ({ key }) => key);
    if (!left.length) return isIn;
    // Some airlines refuse everybody because one of them has checked in meanwhile: the others are asked for again.
    const accepted = await ask(requestFor(request, left), api).catch((again: unknown) =>
      // Without a clear refusal the others count as checked in: their passes may still come.
      isUnanswered(again) || isLeftOpen(again) ? left : [],
    );
    return [...isIn, ...accepted];
  }
}

/** Whether a refusal may be about money: some airlines then speak of a payment that wasn't made, or give no reason. */
const isVague = (error: unknown) =>
  isRefusedFor(error, 'PaymentNotSuccess', 'PaymentNotFound', 'OciGeneralError');

function isForMoney(error: unknown, reservation: CheckInReservation | undefined): boolean {
  if (!reservation || !isOwing(reservation) || failureOf(error) !== 'refused' || isKnown(error)) return false;
  const unexplained = translate('oci_general_error_message');
  return isVague(error) || (!isRecordMissing(error) && whyFailed(error, unexplained) === unexplained);
}

/** Shows why the check-in has failed, where the answer doesn't name single passengers. */
function tellWhyNotIn(error: unknown, state: RootState): void {
  const unexplained = translate('oci_general_error_message');
  const isUnclear = !isVague(error) && (isLeftOpen(error) || isUnanswered(error));
  // Nobody tries again once check-in has closed, but goes to the counter.
  if (!isUnclear && !isKnown(error) && !ensureStillOpen(state)) return;
  // The airline's words about a failed payment aren't shown: it may be paid, and the check-in learn of it a moment later.
  if (isVague(error)) ToastError(undefined, { content: unexplained });
  else if (isLeftOpen(error)) tellAsSaid(error, 'check_in_not_shown');
  else if (isRecordMissing(error)) ToastError(error);
  else ToastError(error, { content: isUnanswered(error) ? translate('check_in_unanswered') : unexplained });
}

const sendCheckIn = onRequest(
  check_in,
  async ({ payload }, api) => {
    const reservation = reservationAtCheckIn(api.getState());
    if (!reservation) return undefined;
    const { seatsChoose } = api.getState().checkIn;
    const accepted = await askPatiently(payload, api);
    const passes = api
      .getState()
      .checkIn.searchedBoardingPasses.filter(
        (pass) => !pass.mayBeVoid && accepted.some((way) => isOnSameWay(way, pass)),
      );
    // Accepted passengers without a pass are shown, too: theirs may come a moment later.
    return check_in_success(withComing(passes, accepted, reservation, seatsChoose));
  },
  (error, _, { getState }) => {
    const messages = listMessageOf(error);
    const isUnpaid = !messages && isForMoney(error, reservationAtCheckIn(getState()));
    if (!messages && !isUnpaid) tellWhyNotIn(error, getState());
    return check_in_fail(messages, isUnpaid);
  },
);

/** The departure control learns what was done on the airline's own page; nobody waits for its answer. */
const reportToDepartureControl = on(checkin_dcs, ({ payload }) =>
  backendClients.api.post('/api/checkin/checkinDCS', payload).catch(() => undefined),
);

export const checkInEffects = [lookUp, refresh, sendTravelDetails, sendCheckIn, reportToDepartureControl];
