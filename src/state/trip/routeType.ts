import type { CityPairRouteTypeIdentifier } from '@/core/records/reference';
import type { RootState } from '../rootState';
import { journeysOf } from './journeys';

/** Whether the trip leads abroad, where travellers are asked for more: one flight of several is enough. */
export function routeTypeOf(state: RootState): CityPairRouteTypeIdentifier | undefined {
  const { cityPairs, cityPairRouteTypeIdentifier } = state.main;
  const types = journeysOf(state).map(
    ({ flight: { flight } }) =>
      cityPairs.find(({ identifier }) => identifier === flight.cityPair.identifier)?.routeType?.identifier,
  );
  return types.includes('INT') ? 'INT' : (types.find(Boolean) ?? cityPairRouteTypeIdentifier);
}
