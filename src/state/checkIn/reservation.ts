import type { TypeCall } from '@/app/core/constants/enums';
import { mapDataReservation, toJourneyView } from '../myBooking/reservationView';
import type {
  JourneyView,
  PassengerLegDetail,
  Reservation,
  ReservationPassengerView,
} from '../myBooking/types';
import type { ServiceState } from '../service/types';
import type { BoardingPassDeparture } from './departures';
import type { CheckInPassenger, CheckInReservation } from './types';

/** As the check-in finds it, before it is made ready for the screens. */
export interface FoundReservation extends Reservation {
  advancePassengerInformationRequired?: boolean;
}

/** Whether somebody still has to give travel documents. Without a departure that stays open. */
export const fillReservationWithAdvancePassengerInformationRequired = (
  reservation: Reservation,
  departure: Pick<BoardingPassDeparture, 'passengers'> | undefined,
): FoundReservation =>
  departure
    ? {
        ...reservation,
        advancePassengerInformationRequired: departure.passengers.some(
          ({ passengerJourneyDetail }) => passengerJourneyDetail.advancePassengerInformationRequired,
        ),
      }
    : reservation;

/** Unlike elsewhere, the traveller also sees the journeys that they have cancelled. */
export function mapDataCheckInReservation(
  reservation: FoundReservation,
  context: { services: Pick<ServiceState, 'seatsChoose' | 'chooseAncillary'>; flow?: TypeCall },
): CheckInReservation {
  const cancelled = reservation.journeys.filter(
    ({ reservationStatus, segments }) => reservationStatus.cancelled && segments.length,
  );
  return {
    ...mapDataReservation(reservation, context),
    cancelledJourneys: cancelled.map((journey) => toJourneyView(journey, reservation)),
    advancePassengerInformationRequired: reservation.advancePassengerInformationRequired,
  };
}

const onBothWays = <T>({ departure, return: back }: { departure: T[]; return: T[] }) => [
  ...departure,
  ...back,
];

/** The passengers as one journey sees them: who is checked in, and who has a seat on which flight. */
export const checkSeatJourney = (
  passengers: readonly ReservationPassengerView[],
  journey: Pick<JourneyView, 'key' | 'segments'>,
  legDetails: readonly PassengerLegDetail[],
): CheckInPassenger[] =>
  passengers.map((passenger) => ({
    ...passenger,
    isCheckin: legDetails
      .filter((leg) => leg.passenger.key === passenger.passengerKey && leg.journey.key === journey.key)
      .every(({ travelStatus }) => travelStatus.checkedIn),
    seatChoose: onBothWays(passenger.seatChoose).filter((seat) => seat.journey.key === journey.key),
    segmentNotSeat: onBothWays(passenger.segmentNotSeat).filter(({ key }) =>
      journey.segments.some((segment) => segment.key === key),
    ),
  }));
