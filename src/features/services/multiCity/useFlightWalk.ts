import { useKeptState } from '@/state/resume';
import { useTurns } from '../frame/turns';
import type { ServicedTrip } from './tripFlights';

/** The traveller who chooses now, and on which flight; positions count from 0. With a stop it has several segments. */
interface FlightStep {
  flight: number;
  passenger: number;
  segment: number;
}

export interface FlightWalk {
  step: FlightStep;
  /** The positions of those who take part on the shown flight. */
  positions: readonly number[];
  showFlight: (position: number) => void;
  showPassenger: (position: number) => void;
  showSegment: (position: number) => void;
  /** Whether the passenger has confirmed a choice for the flight, or wants none. */
  isDone: (passenger: number) => boolean;
}

/** A service is chosen flight by flight, and on each by everybody in turn. */
export function useFlightWalk(service: string, { flights, passengers, firstFlight = 0 }: ServicedTrip) {
  const turns = useTurns(service, passengers);
  const whoFliesOn = (flight: number) => flights[flight]?.positions ?? [];
  const beginOn = (flight: number): FlightStep => ({
    flight,
    passenger: whoFliesOn(flight)[0] ?? 0,
    segment: 0,
  });
  const [step, setStep] = useKeptState<FlightStep>('card.step', () => beginOn(firstFlight));
  const positions = whoFliesOn(step.flight);

  const walk: FlightWalk = {
    step,
    positions,
    showFlight: (flight) =>
      setStep(({ passenger }) =>
        whoFliesOn(flight).includes(passenger) ? { flight, passenger, segment: 0 } : beginOn(flight),
      ),
    // Another traveller begins with the part of the flight that is shown.
    showPassenger: (passenger) => setStep((current) => ({ ...current, passenger })),
    showSegment: (segment) => setStep((current) => ({ ...current, segment })),
    isDone: (passenger) => turns.isDone(passenger, step.flight),
  };

  /** Marks the turn as done and goes on to the next one; after the last one `finish` is called. */
  function goOn(finish: () => void, segmentCount = 1) {
    const { flight, passenger, segment } = step;
    turns.finish([passenger], flight);
    const next = positions.find((position) => position > passenger);
    if (segment + 1 < segmentCount) walk.showSegment(segment + 1);
    else if (next !== undefined) setStep({ flight, passenger: next, segment: 0 });
    else if (flight + 1 < flights.length) setStep(beginOn(flight + 1));
    else finish();
  }

  return { walk, goOn };
}
