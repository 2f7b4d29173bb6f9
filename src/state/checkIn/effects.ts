import { uniq } from 'es-toolkit';
import { backendClients } from '@/app/core/clients';
import { isUnanswered } from '@/app/core/failures';
import { ToastError } from '@/app/core/messages';
import type { BoardingPassTicket } from '@/app/core/records/boardingPasses';
import { readDepartures } from '@/app/core/records/readDepartures';
import { translate } from '@/app/core/translation';
import { on, onLookUp, onRequest, tellAnd } from '../effects';
import { call, get, path } from '../http';
import { callForReservation } from '../myBooking/callForReservation';
import { loadFlightStatuses } from '../myBooking/journeyStatuses';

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
import { transformOciUpdateApisRequestData, transformServerlessCheckInRequestData } from './checkInRequest';
import { comingPasses } from './comingPasses';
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
  const [known, { data: departures }] = await Promise.all([
    loadFlightStatuses(found),
    get('/RESTv1/departures', { reservationLocator: reservation, ...names })(backendClients.velaApi),
  ]);
  return mapDataCheckInReservation(
    fillReservationWithAdvancePassengerInformationRequired(known, readDepartures(departures)),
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
    const { data: answer } = await backendClients.sls.put<unknown>(
      path`/mobile/reservations/${reservationKey}/passengers/advancePassengerInformation/bulk`,
      transformOciUpdateApisRequestData(data),
    );
    return update_checkin_passenger_advance_info_success(answer);
  },
  tellAnd(update_checkin_passenger_advance_info_fail),
);

/** An answer may name companions, too, who were checked in before. */
const isAskedFor =
  ({ listSupportCheckin }: CheckInRequest) =>
  ({ key }: BoardingPassTicket) =>
    listSupportCheckin.some(({ passengerKey }) => passengerKey === key);

/** Who isn't refused is checked in, also where their pass is made a moment later. */
async function requestCheckIn(request: CheckInRequest, state: RootState): Promise<BoardingPassTicket[]> {
  const reservation = reservationAtCheckIn(state);
  // An answer may bring the passes of earlier check-ins along.
  const otherJourneys = (reservation?.journeys ?? []).filter(({ key }) => key !== request.journeyKey);
  const boardings = readDepartures(
    await call<unknown>({
      sls: (client) => client.post('/mobile/oci/checkIn', transformServerlessCheckInRequestData(request)),
      api: (client) => client.put('/api/checkin/checkin', request),
    }),
  )
    .filter(({ pass }) => isAskedFor(request)(pass))
    .filter(({ pass }) => !otherJourneys.some(({ key }) => key === pass.journeyKey));
  const unnamed = uniq(request.listSupportCheckin.map(({ passengerKey }) => passengerKey)).filter(
    (key) => !boardings.some(({ pass }) => pass.key === key),
  );
  return [
    ...boardings.filter(({ isCheckedIn }) => isCheckedIn).map(({ pass }) => pass),
    ...unnamed.flatMap((key) => (reservation ? comingPasses(reservation, request.journeyKey, key) : [])),
  ];
}

/**
 * The passes that were made although the check-in failed: a refusal names those who were left behind, and an answer
 * that got lost says nothing of anybody.
 */
async function passesInSpiteOf(request: CheckInRequest, state: RootState) {
  const reservation = reservationAtCheckIn(state);
  if (!reservation) return [];
  const passes = await findBoardingPasses(passesOf(reservation)).catch(() => []);
  return passes.filter((pass) => pass.journeyKey === request.journeyKey).filter(isAskedFor(request));
}

const sendCheckIn = onRequest(
  check_in,
  async ({ payload }, { getState }) => {
    try {
      return check_in_success(await requestCheckIn(payload, getState()));
    } catch (error) {
      const passes = await passesInSpiteOf(payload, getState());
      if (passes.length) return check_in_success(passes);
      throw error;
    }
  },
  (error) => {
    const messages = listMessageOf(error);
    if (!messages) {
      const text = isUnanswered(error) ? 'check_in_unanswered' : 'oci_general_error_message';
      ToastError(error, { content: translate(text) });
    }
    return check_in_fail(messages);
  },
);

/** The departure control learns what was done on the airline's own page; nobody waits for its answer. */
const reportToDepartureControl = on(checkin_dcs, ({ payload }) =>
  backendClients.api.post('/api/checkin/checkinDCS', payload).catch(() => undefined),
);

export const checkInEffects = [lookUp, refresh, sendTravelDetails, sendCheckIn, reportToDepartureControl];
