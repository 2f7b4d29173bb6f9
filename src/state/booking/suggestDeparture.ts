import type { AirportRecord } from '@/app/core/records/reference';
import { type EffectApi, on } from '../effects';
import { fetchLang } from '../system/actions';
import { airport_ok, setDeparture } from './actions';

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

/** Another language empties the form, and names the airports anew: either comes first. */
export const suggestDepartureAgain = on([airport_ok, fetchLang], (_, api) => {
  const { suggestedFrom } = api.getState().booking;
  suggestDeparture(api, (airports) => airports.find(({ airportID }) => airportID === suggestedFrom));
});
