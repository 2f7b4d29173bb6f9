import { expect, test } from 'vitest';
import type { AirportRecord } from '@/app/core/records/reference';
import type { RootState } from '../rootState';
import { selectTripAirport } from './tripAirports';
import { SearchStatus } from './types';

const airport = (airportID: string, airportName: string) => ({ airportID, airportName }) as AirportRecord;

test('after a change of language the airports of the search have their new names', () => {
  const list = [airport('HAN', 'Hà Nội'), airport('DAD', 'Đà Nẵng')];
  const state = {
    booking: {
      ...{ booking: SearchStatus.HasResults, from: null, to: null },
      cache_booking: { cityPair: 'DAD-HAN' },
      departures: [{ list }],
      multiCityBooking: { travelOptions: [] },
    },
  } as unknown as RootState;
  expect(selectTripAirport(state, 'from')?.airportName).toBe('Đà Nẵng');
  expect(selectTripAirport(state, 'to')?.airportName).toBe('Hà Nội');
});
