/*
 * Tests the search, the picking by code and the narrowing to served airports on the same three
 * records, in the order DAD, SGN, BKK. Only codes are compared, as arrays, so a wrong order fails
 * as well as a wrong choice.
 */
import { expect, test } from 'vitest';
import type { AirportRecord, CityPair } from '@/core/records/reference';
import { keepServed, pickAirports, searchAirports } from './airportLists';

/**
 * The code goes into `airportF` because the search reads that text and not `airportID`; "bkk" is
 * found through it.
 */
const airport = (
  airportID: string,
  original: string,
  airportName = original,
  airportLanguageDescription?: string,
): AirportRecord => ({
  airportID,
  airportName,
  airportLanguages: [{ languageCode: 'vi-VN', airportLanguageName: airportName, airportLanguageDescription }],
  airportLatitude: 0,
  airportLongitude: 0,
  airportF: `${original} ${airportID}`,
});

const airports = [
  airport('DAD', 'Da Nang', 'Đà Nẵng'),
  airport('SGN', 'Ho Chi Minh City', 'TP. Hồ Chí Minh', 'Tân Sơn Nhất'),
  airport('BKK', 'Bangkok', 'Băng Cốc'),
];

// "TPHCM" matches the short name: "TP." keeps both letters, the other words give h, c and m.
test.each([
  ['da nang', ['DAD']],
  ['ĐÀ NẴNG', ['DAD']],
  ['city ho', ['SGN']],
  ['bang coc', ['BKK']],
  ['bkk', ['BKK']],
  ['ho  chi', ['SGN']],
  ['tan son', ['SGN']],
  ['TPHCM', ['SGN']],
  ['tp hcm', ['SGN']],
  ['danang', ['DAD']],
  ['Tansonnhat', ['SGN']],
  ['bang kok', ['BKK']],
  ['paris', []],
])('"%s" is found whatever the accents, the case, the blanks and the order of the words', (query, codes) => {
  expect(searchAirports(airports, query).map(({ airportID }) => airportID)).toEqual(codes);
});

// The codes go in with BKK first and come out with DAD first; XXX belongs to no airport and drops
// out.
test('past airports keep the order of the list', () => {
  expect(pickAirports(airports, ['BKK', 'DAD', 'XXX']).map(({ airportID }) => airportID)).toEqual([
    'DAD',
    'BKK',
  ]);
});

test('with one end fixed, only airports with flights to or from it are offered', () => {
  const pair = (from: string, to: string): CityPair => ({
    identifier: `${from}-${to}`,
    routeType: { identifier: 'DOM' },
    departure: { airport: { code: from } },
    arrival: { airport: { code: to } },
  });
  const groups = [{ key: 'departure', title: 'airports', list: airports }];
  const pairs = [pair('DAD', 'SGN'), pair('BKK', 'SGN'), pair('SGN', 'DAD')];
  const codes = (end: 'departure' | 'arrival', fixed: string | undefined) =>
    keepServed(groups, pairs, end, fixed)[0]?.list.map(({ airportID }) => airportID);

  // Two pairs arrive at SGN, from DAD and from BKK.
  expect(codes('departure', 'SGN')).toEqual(['DAD', 'BKK']);
  expect(codes('arrival', 'SGN')).toEqual(['DAD']);
  // No pair departs from an undefined code, so nothing is served; the group itself stays, with an
  // empty list.
  expect(codes('arrival', undefined)).toEqual([]);
});
