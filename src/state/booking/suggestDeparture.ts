import type { AirportRecord } from '@/core/records/reference';
import type { EffectApi } from '../effects';
import { setDeparture } from './actions';

/** Fills the search form's place of departure, unless the traveller has begun to choose a route. */
export function suggestDeparture(
  { getState, dispatch }: EffectApi,
  choose: (airports: AirportRecord[]) => AirportRecord | undefined,
): void {
  const { departures, from, to, isFromSuggested } = getState().booking;
  if (to || (from && !isFromSuggested)) return;
  const airport = choose(departures.flatMap(({ list }) => list));
  if (airport) dispatch(setDeparture({ from: airport, isSuggested: true }));
}
