import type { TypeCall } from '@/core/constants/enums';
import type { BoardingPassTicket } from '@/core/records/boardingPasses';
import type { Boarding } from '@/core/records/readDepartures';
import type { Reservation } from '@/core/records/reservation';
import { mapDataReservation, toJourneyView } from '../myBooking/reservationView';
import type { JourneyView, ReservationPassengerView } from '../myBooking/types';
import type { ServiceState } from '../service/types';
import { standingOf } from './checkedIn';
import type { BoardingPassSearch, CheckInPassenger, CheckInReservation } from './types';

/** Marks the journeys for which somebody still has to give travel documents: a trip may begin at home and go abroad. */
export function fillReservationWithAdvancePassengerInformationRequired(
  reservation: Reservation,
  boardings: readonly Boarding[],
): Reservation {
  const lacking = new Set(
    boardings.filter(({ lacksDocuments }) => lacksDocuments).map(({ pass }) => pass.journeyKey),
  );
  const journeys = reservation.journeys.map((journey) => ({
    ...journey,
    advancePassengerInformationRequired: lacking.has(journey.key),
  }));
  return { ...reservation, journeys };
}

/** The reservation as the check-in needs it: unlike elsewhere, the traveller also sees the journeys that they have cancelled. */
export function mapDataCheckInReservation(
  reservation: Reservation,
  context: { services: Pick<ServiceState, 'seatsChoose' | 'chooseAncillary'>; flow?: TypeCall },
): CheckInReservation {
  const cancelled = reservation.journeys.filter(
    ({ reservationStatus, segments }) => reservationStatus.cancelled && segments.length,
  );
  return {
    ...mapDataReservation(reservation, context),
    cancelledJourneys: cancelled.map((journey) => toJourneyView(journey, reservation)),
  };
}

const onBothWays = <T>({ departure, return: back }: { departure: T[]; return: T[] }) => [
  ...departure,
  ...back,
];

/** The search for a booking's passes. Some lists name only whoever asks, so somebody asks who still lacks a code for the gate. */
export function passSearchOf(
  { locator, passengers }: CheckInReservation,
  passes: readonly BoardingPassTicket[],
): BoardingPassSearch {
  const lacking = passengers.find(({ passengerKey }) =>
    passes.some(({ key, BCBP }) => key === passengerKey && !BCBP),
  );
  const { surName = '', name = '' } = lacking ?? passengers[0] ?? {};
  return { reservationLocator: locator, passengerLastName: surName, passengerFirstName: name };
}

/** The passengers as one journey sees them: who is checked in, and who has a seat on which flight. */
export const checkSeatJourney = (
  passengers: readonly ReservationPassengerView[],
  journey: Pick<JourneyView, 'key' | 'segments'>,
  legDetails: CheckInReservation['passengerLegDetails'],
): CheckInPassenger[] =>
  passengers.map((passenger) => ({
    ...passenger,
    ...standingOf(journey, passenger.passengerKey, legDetails),
    seatChoose: onBothWays(passenger.seatChoose).filter((seat) => seat.journey.key === journey.key),
    segmentNotSeat: onBothWays(passenger.segmentNotSeat).filter(({ key }) =>
      journey.segments.some((segment) => segment.key === key),
    ),
  }));
