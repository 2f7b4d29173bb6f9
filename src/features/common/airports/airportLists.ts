import { uniqBy } from 'es-toolkit';
import { ISO2Country } from '@/core/constants/countries';
import type { AirportGroup, AirportRecord, CityPair } from '@/core/records/reference';
import { holdsWithoutBlanks, trimUnicode } from '@/core/text';
import { translate } from '@/core/texts/translation';

const comparable = (text: string) => trimUnicode(text).toLowerCase();

/** A name as people shorten it: "TP. Hồ Chí Minh" is "tphcm". What is short already stays, other words keep one letter. */
const shortName = (name: string) =>
  comparable(name)
    .split(' ')
    .map((word) => (word.endsWith('.') ? word.slice(0, -1) : word.charAt(0)))
    .join('');

const countryName = ({ country }: AirportRecord) =>
  country ? comparable(translate(ISO2Country(country.countryCode))) : '';

/** All that an airport is called, in the traveller's language and the original one. */
export function namesOf({ airportF = '', airportName, airportLanguages }: AirportRecord): string {
  const description = airportLanguages[0]?.airportLanguageDescription ?? '';
  return `${comparable(`${airportF} ${airportName} ${description}`)} ${shortName(airportName)}`;
}

/**
 * The airports whose names, in the traveller's language or the original one, or code hold every word, and
 * those of the country that the query begins to name.
 */
export function searchAirports(airports: AirportRecord[], query: string): AirportRecord[] {
  const wanted = comparable(query).trim();
  const words = wanted.split(' ');
  return airports.filter((airport) => {
    const text = namesOf(airport);
    return (
      words.every((word) => text.includes(word)) ||
      holdsWithoutBlanks(text, wanted) ||
      countryName(airport).startsWith(wanted)
    );
  });
}

/** The airports with one of the codes, in the order of `airports`. */
export const pickAirports = (airports: AirportRecord[], codes: readonly string[]): AirportRecord[] =>
  uniqBy(
    airports.filter(({ airportID }) => codes.includes(airportID)),
    ({ airportID }) => airportID,
  );

export const recentSection = (list: AirportRecord[]): AirportGroup => ({
  key: 'recent',
  title: 'recent',
  list,
});

/** Keeps the airports that have flights to or from the one at the trip's other, fixed end. */
export function keepServed(
  groups: AirportGroup[],
  pairs: readonly CityPair[],
  end: 'departure' | 'arrival',
  fixedCode: string | undefined,
): AirportGroup[] {
  const otherEnd = end === 'departure' ? 'arrival' : 'departure';
  const served = new Set(
    pairs.filter((pair) => pair[otherEnd]?.airport.code === fixedCode).map((pair) => pair[end]?.airport.code),
  );
  return groups.map((group) => ({
    ...group,
    list: group.list.filter(({ airportID }) => served.has(airportID)),
  }));
}
