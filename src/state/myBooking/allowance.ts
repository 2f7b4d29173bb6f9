import type {
  Journey,
  PassengerLegDetail,
  Reservation,
  ReservationPassenger,
} from '@/core/records/reservation';
import { hasEnded } from '../payment/bookingState';
import type { JourneyView, ReservationView } from './types';

interface Owner extends Partial<Pick<ReservationPassenger, 'reservationOwner'>> {
  reservationProfile: { personalContactInformation?: { email?: string } };
}

/** Where the itinerary is sent: the owner's e-mail, else the first passenger's. */
export function getReservationOwnerPassengerEmail({
  reservationSummary,
  passengers = [],
}: {
  reservationSummary?: { passenger?: Owner };
  passengers?: readonly Owner[];
}): string | undefined {
  const summarized = reservationSummary?.passenger;
  const owner = summarized
    ? summarized.reservationOwner && summarized
    : (passengers.find(({ reservationOwner }) => reservationOwner) ?? passengers[0]);
  return owner ? owner.reservationProfile.personalContactInformation?.email : undefined;
}

/** Whether the traveller still has a journey, also where the airline has cancelled its flight. */
export const isStanding = ({ reservationStatus }: Pick<Journey, 'reservationStatus'>) =>
  !reservationStatus.cancelled;

type Named = Pick<Journey, 'passengerJourneyDetails'>;

const names = ({ passengerJourneyDetails }: Named, key: string) =>
  passengerJourneyDetails.some(({ passenger }) => passenger.key === key);

/**
 * Whether a passenger flies on a journey. Whoever has given up one way of several is named on the others alone, and not every
 * airline names everybody.
 */
export const fliesOn = (journey: Named, { key }: { key: string }, journeys: readonly Named[]) =>
  names(journey, key) || !journeys.some((other) => names(other, key));

export const getActiveJourneys = <Trip extends Pick<Journey, 'isJourneyCancelled'>>(
  journeys: readonly Trip[],
) => journeys.filter(({ isJourneyCancelled }) => !isJourneyCancelled);

interface Due extends Pick<Reservation, 'bookingInformation'> {
  remainingAmount: number;
  journeys: readonly Pick<Journey, 'isJourneyCancelled'>[];
}

/** Whether a booking still has to be paid. Nobody pays for flights that don't take place. */
export const isOwing = ({ remainingAmount, journeys, ...booking }: Due) =>
  remainingAmount > 0 && !hasEnded(booking) && getActiveJourneys(journeys).length > 0;

/** The journeys that are neither cancelled nor departed. */
export const getUpcomingActiveJourneys = <
  Trip extends Pick<JourneyView, 'isJourneyCancelled' | 'wasDeadline'>,
>(
  journeys: readonly Trip[],
) => getActiveJourneys(journeys).filter(({ wasDeadline }) => !wasDeadline);

/** Whether the passenger is checked in on any of the journeys. */
export const isCheckedInPassenger = (
  { passengerKey }: { passengerKey: string },
  journeys: readonly { key: string }[],
  details: readonly PassengerLegDetail[],
) =>
  details.some(
    ({ passenger, journey, travelStatus }) =>
      travelStatus.checkedIn &&
      passenger.key === passengerKey &&
      journeys.some(({ key }) => key === journey.key),
  );

type CheckedIn = Pick<ReservationView, 'journeys' | 'passengers' | 'passengerLegDetails'>;

/** Passengers for whom services can still be bought. A flight that has left closes nothing for the others. */
export function notCheckedIn({ journeys, passengers, passengerLegDetails }: CheckedIn) {
  const toCome = journeys.filter(({ wasDeadline }) => !wasDeadline);
  return passengers.filter((passenger) => !isCheckedInPassenger(passenger, toCome, passengerLegDetails));
}
