/*
 * Checks that the airport selectors look names up in the loaded list by the codes of the cached
 * search, and turn to the names in a leg's flights where the list lacks the code.
 */
import { expect, test } from 'vitest';
import type { AirportRecord } from '@/core/records/reference';
import type { RootState } from '../rootState';
import { selectLegAirport, selectTripAirport } from './tripAirports';
import { SearchStatus } from './types';

const airport = (airportID: string, airportName: string) => ({ airportID, airportName }) as AirportRecord;

test('after a change of language the airports of the search have their new names', () => {
  const list = [airport('HAN', 'Hà Nội'), airport('DAD', 'Đà Nẵng')];
  const state = {
    booking: {
      ...{ booking: SearchStatus.HasResults, from: null, to: null },
      cache_booking: { cityPair: 'DAD-HAN' },
      departures: [{ list }],
      multiCityBooking: {
        travelOptions: [
          {
            cachedBookingRequest: { cityPair: 'DAD-VII' },
            data: { '2032-05-10': null, '2032-05-11': [{ to: { code: 'VII', name: 'Vinh' } }] },
          },
        ],
      },
    },
  } as unknown as RootState;
  // "DAD-HAN" splits into DAD for 'from' and HAN for 'to'. Both are found in the list, so it
  // doesn't matter that `from` and `to` are null.
  expect(selectTripAirport(state, 'from')).toBe('Đà Nẵng (DAD)');
  expect(selectTripAirport(state, 'to')).toBe('Hà Nội (HAN)');
  // Nobody can begin a trip there, so it isn't in the list.
  expect(selectLegAirport(state, 0, 'to')).toBe('Vinh (VII)');
});
