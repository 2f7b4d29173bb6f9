/*
 * Checks the country tables, the lookup from alpha-2 to alpha-3 and the configured e-mail pattern
 * against fixed examples.
 */
import { expect, it } from 'vitest';
import { App } from '@/core/airline/app';
import { convertIso2ToIso3CountryCode, countriesToIos2, ISO2Country, mapCountry } from './countries';

it('names every country that the reservation system knows', () => {
  expect(Object.keys(countriesToIos2)).toHaveLength(248);
  // 248 pairs less XKX leave 247, and 14 extra codes make 261; ANT replaces an existing entry and
  // adds none.
  expect(Object.keys(mapCountry)).toHaveLength(261);
  // A standard code, a code of the reservation system's own, and one without a name.
  expect(['FRA', 'CDN', 'XKX'].map(ISO2Country)).toEqual(['Country_FR', 'Country_CA', 'XKX']);
});

// The lookup is case-sensitive, so "fr" finds nothing.
it.each([
  ['VN', 'VNM'],
  ['AN', 'ANT'],
  ['fr', undefined],
])('finds the reservation system’s country of %s', (alpha2, alpha3) => {
  expect(convertIso2ToIso3CountryCode(alpha2)).toBe(alpha3);
});

it('tells e-mail addresses from other sign-in names', () => {
  // The greedy first group runs to the last slash, so slashes inside the pattern stay in its body.
  const [, body = '', flags] =
    /^\/(.+)\/(\w*)$/.exec(App.featureAuthentication.configs?.email?.regex ?? '') ?? [];
  const pattern = new RegExp(body, flags);
  const accepted = [
    'lan@marenne.example',
    "o'Neil+trip.2@Mail.co.uk",
    'lan',
    'lan@marenne',
    '@marenne.example',
  ];
  expect(accepted.filter((text) => pattern.test(text))).toEqual(accepted.slice(0, 2));
});
