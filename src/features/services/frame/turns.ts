import type { ServicePassenger } from '@/features/common/services/serviceRow';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { useKeptState } from '@/state/resume';
import type { RootState } from '@/state/rootState';
import { setMultiCityBookingPassengerChosenAncillary } from '@/state/service/actions';
import type { ConfirmedTurns } from '@/state/service/types';

type Done = ConfirmedTurns[string];

/** Who has confirmed a choice of a service, or wants none of it, and for which flight. Passengers by position. */
export interface Turns {
  isDone: (passenger: number, flight: string | number) => boolean;
  finish: (passengers: readonly number[], flight: string | number) => void;
}

function turnsOf(
  passengers: readonly ServicePassenger[],
  done: Done,
  change: (next: (before: Done) => Done) => void,
): Turns {
  // The passengers of a reservation are known by key, for the list may be a part of them only.
  const keyOf = (position: number) => passengers[position]?.passengerKey ?? position;
  return {
    isDone: (passenger, flight) => done[keyOf(passenger)]?.[flight] === true,
    finish: (finished, flight) =>
      change((before) => {
        const turns = finished.map(keyOf).map((key) => [key, { ...before[key], [flight]: true }]);
        return { ...before, ...Object.fromEntries(turns) };
      }),
  };
}

const selectTurns = ({ service }: RootState) => service.multiCityBooking.passengerHasSelectedAncillary;

/**
 * The turns of a service, which belong to the trip: who opens the service again, also after a restart, sees who has had their
 * turn.
 */
export function useTurns(service: string, passengers: readonly ServicePassenger[]): Turns {
  const { dispatch, getState } = useAppStore();
  const done = useAppSelector(selectTurns)[service] ?? {};
  return turnsOf(passengers, done, (next) => {
    const before = selectTurns(getState());
    dispatch(
      setMultiCityBookingPassengerChosenAncillary({ ...before, [service]: next(before[service] ?? {}) }),
    );
  });
}

/** The turns of a card that begins with everybody's turn each time it opens. */
export const useTurnsOfCard = (passengers: readonly ServicePassenger[]): Turns =>
  turnsOf(passengers, ...useKeptState<Done>('card.turns', () => ({})));
