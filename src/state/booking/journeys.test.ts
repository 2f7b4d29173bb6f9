/*
 * Checks with small handmade records how airports are grouped into country sections and how
 * flights are joined into segments.
 */
import { expect, test } from 'vitest';
import type { FlightEnd } from '@/core/records/flights';
import type { AirportGroup } from '@/core/records/reference';
import { configTranslation } from '@/core/texts/translation';
import { groupAirports } from './airportSections';
import { reduceFlightToSegments } from './segments';

test("airports are grouped by country: the airline's own first, the others by name", () => {
  // Names are keyed by two-letter codes, while the airports below carry three-letter ones such as
  // VNM.
  configTranslation('en-US', {
    'en-US': { Country_VN: 'Vietnam', Country_DE: 'Germany', Country_TH: 'Thailand' },
  });
  const list = [
    ['BKK', 'THA'],
    ['DAD', 'VNM'],
    ['FRA', 'DEU'],
    ['SGN', 'VNM'],
  ].map(([airportID, countryCode]) => ({ airportID, country: { countryCode } }));
  // By name Vietnam would come last, so its first place shows the rule for the airline's own
  // country.
  const sections = groupAirports([{ list } as unknown as AirportGroup]);
  expect(sections.map(({ key, list }) => [key, ...list.map(({ airportID }) => airportID)])).toEqual([
    ['VNM', 'DAD', 'SGN'],
    ['DEU', 'FRA'],
    ['THA', 'BKK'],
  ]);
});

test('a flight with stops is one segment', () => {
  const end = (code: string) => ({ airport: { code } }) as FlightEnd;
  const flight = (flightCode: string, from: string, to: string) => ({
    flightCode,
    departure: end(from),
    arrival: end(to),
  });
  // The first two share MQ1 and become HAN-SGN; MQ2 starts a segment of its own although it leaves
  // from where MQ1 lands.
  const flights = [flight('MQ1', 'HAN', 'DAD'), flight('MQ1', 'DAD', 'SGN'), flight('MQ2', 'SGN', 'BKK')];
  const segments = reduceFlightToSegments({ flights });
  expect(segments.map(({ flightCode, cityPair }) => [flightCode, cityPair])).toEqual([
    ['MQ1', 'HAN-SGN'],
    ['MQ2', 'SGN-BKK'],
  ]);
});
