import type { CheckInJourney, Direction, PositionsByTrip } from '@/features/common/services/serviceCard';
import { useKeptState } from '@/state/resume';
import { type SameThere, showModalSameService } from './sameService';

/** The traveller who chooses now, and on which flight. Positions count from 0. */
export interface ServiceStep {
  trip: Direction;
  passenger: number;
  segment: number;
}

export interface ServiceWalk {
  step: ServiceStep;
  /** The positions of those who take part on the shown trip. */
  positions: readonly number[];
  /** Starts the trip with its first passenger. */
  showTrip: (trip: Direction) => void;
  showPassenger: (position: number) => void;
  showSegment: (position: number) => void;
}

interface Start {
  /** Whether the service is offered on the way out and on the way back. */
  activeTrip: ActiveTrip;
  positions: PositionsByTrip;
  initSelectPassenger?: number;
  /** The only journey that is served, at check-in. */
  checkInJourney?: CheckInJourney;
  firstTrip?: Direction;
}

export type ActiveTrip = readonly [departure: boolean, arrival: boolean];

function firstTripOf({ activeTrip, checkInJourney }: Start): Direction {
  const isOutbound = checkInJourney ? checkInJourney.isDeparture : activeTrip[0];
  return isOutbound ? 'departure' : 'return';
}

/** A service is chosen passenger by passenger, first for the way out. The card and its tab bar share the walk. */
export function useServiceWalk(start: Start): ServiceWalk & { show: (step: ServiceStep) => void } {
  const beginOn = (trip: Direction): ServiceStep => ({
    trip,
    passenger: start.positions[trip]?.[0] ?? 0,
    segment: 0,
  });
  const [step, setStep] = useKeptState<ServiceStep>('card.step', () => {
    const first = beginOn(start.firstTrip ?? firstTripOf(start));
    return { ...first, passenger: start.initSelectPassenger ?? first.passenger };
  });
  return {
    step,
    show: setStep,
    positions: start.positions[step.trip] ?? [],
    showTrip: (trip) => setStep(beginOn(trip)),
    showPassenger: (passenger) => setStep(({ trip }) => ({ trip, passenger, segment: 0 })),
    showSegment: (segment) => setStep((current) => ({ ...current, segment })),
  };
}

interface WayOn {
  /** How many flights of the trip each need a choice of their own. */
  segmentCount?: number;
  /** Whether the service can be chosen for the way back, too. */
  hasReturn: boolean;
  /** Chooses the same for the way back; absent where that would take something away there. */
  sameThere?: SameThere;
  close: () => void;
}

/** Goes on after a confirmed choice: to the next flight, the next passenger, the way back, or the end of the card. */
export function walkOn({ step, ...walk }: ServiceWalk, on: WayOn): void {
  const next = walk.positions.find((position) => position > step.passenger);
  if (step.segment + 1 < (on.segmentCount ?? 1)) walk.showSegment(step.segment + 1);
  else if (next !== undefined) walk.showPassenger(next);
  else if (step.trip === 'departure' && on.hasReturn) {
    const showReturnTrip = () => walk.showTrip('return');
    if (on.sameThere) showModalSameService(on.sameThere, showReturnTrip);
    else showReturnTrip();
  } else on.close();
}
