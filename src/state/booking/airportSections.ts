/*
 * Sorts the airports of the first group into sections by country, ordered by translated country
 * name with the home country in front.
 */
import { groupBy, partition } from 'es-toolkit';
import { convertIso2ToIso3CountryCode, ISO2Country } from '@/core/constants/countries';
import type { AirportGroup } from '@/core/records/reference';
import { SETTING } from '@/core/settings';
import { languageInUse } from '@/core/texts/languageInUse';
import { translate } from '@/core/texts/translation';

/** The airports by country for the pickers: the airline's own country first, the others by name. */
export function groupAirports(groups: readonly AirportGroup[]): AirportGroup[] {
  // Airports without a country share the section with the empty key, and no groups at all give no
  // sections.
  const byCountry = groupBy(groups[0]?.list ?? [], ({ country }) => country?.countryCode ?? '');
  const { compare } = new Intl.Collator(languageInUse() || undefined);
  // The translated name serves the sorting only; a section keeps the code as its title.
  const sections = Object.entries(byCountry)
    .map(([code, list]) => ({
      name: translate(ISO2Country(code)),
      section: { key: code, title: code, list },
    }))
    .sort((a, b) => compare(a.name, b.name))
    .map(({ section }) => section);
  const home = convertIso2ToIso3CountryCode(SETTING.defaultCountry);
  // `partition` keeps the order within both halves, so the sorted sections stay sorted behind the
  // home country.
  return partition(sections, ({ key }) => key === home).flat();
}
