import { delay } from 'es-toolkit';
import { type Answer, backendClients } from '@/app/core/clients';
import { isSaidInPlace, isUnanswered, refusalOf, saidInPlace } from '@/app/core/failures';
import { ToastError } from '@/app/core/messages';
import type { BoardingPassTicket } from '@/app/core/records/boardingPasses';
import { readDepartures, readPasses } from '@/app/core/records/readDepartures';
import { contentOf, recordIn } from '@/app/core/records/reading';
import { saysNothing } from '@/app/core/shapes';
import { translate } from '@/app/core/translation';
import { on, onLookUp, onRequest, tellAnd } from '../effects';
import { call, callForAnswer, get, path } from '../http';
import { callForReservation } from '../myBooking/callForReservation';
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
  update_checkin_passenger_advance_info,
  update_checkin_passenger_advance_info_fail,
  update_checkin_passenger_advance_info_success,
} from './actions';
import { findBoardingPasses, listMessageOf } from './boardingPasses';
import { isCheckedInFor, saidOf } from './checkedIn';
import { transformOciUpdateApisRequestData, transformServerlessCheckInRequestData } from './checkInRequest';
import { withComing } from './latestPasses';
import type { OnWay } from './movedPasses';
import {
  fillReservationWithAdvancePassengerInformationRequired,
  mapDataCheckInReservation,
  passesOf,
} from './reservation';
import type { CheckInLookup, CheckInRequest, CheckInReservation } from './types';

type Names = Pick<CheckInLookup, 'reservation' | 'lastName' | 'firstName' | 'typeCall'>;

async function findReservation(
  { reservation, lastName, firstName, typeCall }: Names,
  { service }: RootState,
): Promise<CheckInReservation> {
  const names = { passengerLastName: lastName, passengerFirstName: firstName };
  const found = await callForReservation({
    sls: get('/mobile/oci/reservations', { reservationLocator: reservation, ...names }),
    api: get('/api/checkin/reservationCheckin', { reservationNumber: reservation, ...names }),
  });
  const [known, boardings] = await Promise.all([
    fetchFlightStatuses(found),
    callForAnswer({
      velaApi: get('/RESTv1/departures', { reservationLocator: reservation, ...names }),
      read: (departures) => readDepartures(departures, found.locator),
    }),
  ]);
  const atAirport = boardings.flatMap(({ pass, isCheckedIn }) =>
    isCheckedIn === undefined ? [] : [saidOf(pass, isCheckedIn)],
  );
  return mapDataCheckInReservation(
    {
      ...fillReservationWithAdvancePassengerInformationRequired(known, boardings),
      passengerLegDetails: [...known.passengerLegDetails, ...atAirport],
    },
    { services: service, flow: typeCall },
  );
}

const lookUp = onLookUp(
  check_in_reservation,
  async ({ payload }, { getState }) =>
    check_in_reservation_success(await findReservation(payload, getState())),
  tellAnd(check_in_reservation_fail),
);

/** The names that find the booking. */
function namesOf({ locator, passengers, typeCall }: CheckInReservation): Names {
  const [first] = passengers;
  return { reservation: locator, lastName: first?.surName ?? '', firstName: first?.name ?? '', typeCall };
}

const refresh = onRequest(
  refreshCheckInReservation,
  async (_, { getState }) => {
    const known = reservationAtCheckIn(getState());
    return known && refreshCheckInReservationSuccess(await findReservation(namesOf(known), getState()));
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

/** An answer may name companions, too, who were checked in before, and bring the passes of other journeys along. */
const isAskedFor =
  ({ journeyKey, listSupportCheckin }: CheckInRequest) =>
  (pass: BoardingPassTicket) =>
    pass.journeyKey === journeyKey &&
    listSupportCheckin.some(({ passengerKey }) => passengerKey === pass.key);

const waysOf = ({ journeyKey, listSupportCheckin }: CheckInRequest) =>
  listSupportCheckin.map(({ passengerKey }) => ({ key: passengerKey, journeyKey }));

/**
 * An accepted check-in is answered with a list, or with nothing, and its passes may come a moment later. Some refuse with
 * status 200, too: they name those who are left behind, or have words in place of the list.
 */
function readCheckIn(answer: Answer, request: CheckInRequest, locator: string) {
  const content = contentOf(answer);
  const said = { response: answer };
  const isRefused = listMessageOf(said) !== undefined;
  const isWordless = saysNothing(content) && !refusalOf(said)?.reasons.length;
  const read = (departures: unknown) => readPasses(departures, locator).filter(isAskedFor(request));
  const passes = Array.isArray(content)
    ? read(content)
    : isRefused || isWordless
      ? []
      : recordIn(answer, read);
  if (isRefused && !passes.length) throw saidInPlace(answer.data);
  return { passes, accepted: isRefused ? passes : waysOf(request) };
}

const A_MOMENT_MS = 3000;

/** "Done", "Request completed", "Check-in successful". */
const YES =
  /^((your )?(request|check-?in)( (is|was|has been))? )?(ok|done|success(ful(ly)?)?|completed|accepted)( successfully)?\W*$|^(làm thủ tục )?thành công\W*$/i;

const isInWords = (error: unknown) => isSaidInPlace(error) && !listMessageOf(error);

/**
 * Mere words may as well say that it is done, and a refusal may name only some. Who is checked in the booking knows, perhaps a
 * moment later.
 */
async function findAccepted(
  error: unknown,
  request: CheckInRequest,
  reservation: CheckInReservation,
  state: RootState,
) {
  const left = listMessageOf(error)?.length ?? (isInWords(error) ? 0 : Number.POSITIVE_INFINITY);
  if (left >= request.listSupportCheckin.length) return [];
  if (!left && refusalOf(error)?.reasons.every((reason) => YES.test(reason))) return waysOf(request);
  for (const pause of [0, A_MOMENT_MS]) {
    await delay(pause);
    const found = await findReservation(namesOf(reservation), state).catch(() => undefined);
    const accepted = waysOf(request).filter(({ key, journeyKey }) =>
      isCheckedInFor({ key: journeyKey }, key, found?.passengerLegDetails ?? []),
    );
    if (accepted.length) return accepted;
  }
  return [];
}

const sendCheckIn = onRequest(
  check_in,
  async ({ payload }, { getState }) => {
    const reservation = reservationAtCheckIn(getState());
    if (!reservation) return undefined;
    const { seatsChoose } = getState().checkIn;
    // Whoever has no pass, or not yet, may show a moment later.
    const succeed = (passes: readonly BoardingPassTicket[], accepted: readonly OnWay[]) =>
      check_in_success(withComing(passes, accepted, reservation, seatsChoose));
    try {
      const answer = await call({
        sls: (client) => client.post('/mobile/oci/checkIn', transformServerlessCheckInRequestData(payload)),
        api: (client) => client.put('/api/checkin/checkin', payload),
      });
      const { passes, accepted } = readCheckIn(answer, payload, reservation.locator);
      return succeed(passes, accepted);
    } catch (error) {
      const made = await findBoardingPasses(passesOf(reservation)).catch(() => []);
      const passes = made.filter(isAskedFor(payload));
      const accepted = await findAccepted(error, payload, reservation, getState());
      if (!passes.length && !accepted.length) throw error;
      // A refusal names those who were left behind, but an answer that got lost says nothing of anybody.
      return succeed(passes, isUnanswered(error) ? waysOf(payload) : [...passes, ...accepted]);
    }
  },
  (error) => {
    const messages = listMessageOf(error);
    if (!messages) {
      const text = isUnanswered(error) ? 'check_in_unanswered' : 'oci_general_error_message';
      ToastError(error, isInWords(error) ? {} : { content: translate(text) });
    }
    return check_in_fail(messages);
  },
);

/** The departure control learns what was done on the airline's own page; nobody waits for its answer. */
const reportToDepartureControl = on(checkin_dcs, ({ payload }) =>
  backendClients.api.post('/api/checkin/checkinDCS', payload).catch(() => undefined),
);

export const checkInEffects = [lookUp, refresh, sendTravelDetails, sendCheckIn, reportToDepartureControl];
