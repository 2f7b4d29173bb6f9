import { now } from '@/core/backends/clock';
import { webCheckInAddress } from '@/features/common/webCheckIn';
import { expectedAt } from '@/state/booking/flightTimes';
import { canCheckIn, wantedBy } from '@/state/checkIn/canCheckIn';
import { standingOf, withPasses } from '@/state/checkIn/checkedIn';
import { checkInPhase } from '@/state/checkIn/ensureCheckInOpen';
import { fliesOn } from '@/state/myBooking/allowance';
import type { JourneyView, ReservationPassengerView, ReservationView } from '@/state/myBooking/types';
import type { RootState } from '@/state/rootState';
import { filterInfantPass } from '@/state/service/choices';

const HOUR_MS = 3_600_000;

/** Whether a journey still has a flight to board, as late as that is by now: some board after their time. */
export const hasFlightAhead = ({ segments }: Pick<JourneyView, 'segments'>) =>
  segments.some(({ departure }) => expectedAt(departure) + HOUR_MS > now());

type Booking = Pick<ReservationView, 'journeys' | 'passengers' | 'passengerLegDetails'>;

/** What a booking's travellers do next, and who of them has a boarding pass. */
export interface NextStep {
  step?: 'extras' | 'checkIn' | 'pass';
  checkedIn: { journeyKey: string; passenger: ReservationPassengerView }[];
  /** Whether somebody is left to check in, although it isn't too early. */
  isLeft: boolean;
}

export function nextStepOf(booking: Booking, state: Pick<RootState, 'checkIn' | 'system'>): NextStep {
  const { searchedBoardingPasses, gonePasses } = state.checkIn;
  // The booking may learn later than the passes who is checked in.
  const { journeys, passengerLegDetails } = withPasses(booking, searchedBoardingPasses, gonePasses);
  const ahead = journeys.filter(hasFlightAhead);
  const travellers = ahead
    .filter(({ isJourneyCancelled }) => !isJourneyCancelled)
    .flatMap((journey) =>
      filterInfantPass(booking.passengers)
        .filter(({ passengerKey: key }) => fliesOn(journey, { key }, journeys))
        .map((passenger) => {
          const standing = standingOf(journey, passenger.passengerKey, passengerLegDetails);
          const phases = wantedBy(standing, journey).map((flight) => checkInPhase(flight, state));
          return { journeyKey: journey.key, passenger, ...standing, phases };
        }),
    );
  // The airline's own check-in page has its own passes.
  const checkedIn = webCheckInAddress() ? [] : travellers.filter(({ isCheckin }) => isCheckin);
  const isLeft = travellers.some((one) => canCheckIn(one) && one.phases.some((phase) => phase !== 'later'));
  const isOpen = travellers.some(({ isCheckin, phases }) => !isCheckin && phases.includes('open'));

  // Whoever has lost a flight wants another one first.
  if (ahead[0]?.isJourneyCancelled) return { checkedIn, isLeft };
  if (isOpen) return { step: 'checkIn', checkedIn, isLeft };
  if (checkedIn.length) return { step: 'pass', checkedIn, isLeft };
  // The airline's own page shows its passes there, too.
  const hasBegun = travellers.some(({ phases }) => phases.some((phase) => phase !== 'later'));
  return { step: hasBegun ? 'checkIn' : 'extras', checkedIn, isLeft };
}
