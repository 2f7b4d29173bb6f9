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
  showFlight: (position: number) => void;
  showPassenger: (position: number) => void;
  showSegment: (position: number) => void;
  /** The passenger has confirmed a choice for the flight, or wants none. */
  isDone: (passenger: number) => boolean;
}

/** A service is chosen flight by flight, and on each by everybody in turn. */
export function useFlightWalk(service: string, { flights, passengers }: ServicedTrip) {
  const turns = useTurns(service, passengers);
  const [step, setStep] = useKeptState<FlightStep>('card.step', () => ({
    flight: 0,
    passenger: 0,
    segment: 0,
  }));

  const walk: FlightWalk = {
    step,
    showFlight: (flight) => setStep((current) => ({ ...current, flight, segment: 0 })),
    showPassenger: (passenger) => setStep((current) => ({ ...current, passenger, segment: 0 })),
    showSegment: (segment) => setStep((current) => ({ ...current, segment })),
    isDone: (passenger) => turns.isDone(passenger, step.flight),
  };

  /** Marks the turn as done and goes on to the next one; after the last one `finish` is called. */
  function goOn(finish: () => void, segmentCount = 1) {
    const { flight, passenger, segment } = step;
    turns.finish([passenger], flight);
    if (segment + 1 < segmentCount) walk.showSegment(segment + 1);
    else if (passenger + 1 < passengers.length) walk.showPassenger(passenger + 1);
    else if (flight + 1 < flights.length) setStep({ flight: flight + 1, passenger: 0, segment: 0 });
    else finish();
  }

  return { walk, goOn };
}
