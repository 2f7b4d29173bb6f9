/*
 * Serves the lists that the app builds its forms from: parameters, airports, currencies,
 * countries, provinces and a few small lookups. The same data goes out in several shapes, as each
 * backend has its own paths and field names. The older airport record is made from the newer one,
 * so both agree on names and places. Apart from the parameters and the loyalty numbers, which also
 * draw on the state, the answers come from fixed data and the request.
 */
import { membershipOf, usualNumber } from '../accounts/accounts';
import { countries, countryName } from '../data/countries';
import { createdAt } from '../data/createdAt';
import { currencies, currenciesBetween } from '../data/currencies';
import { type Airport, airports, destinationsFrom, isDomestic } from '../data/network';
import { parameters } from '../data/parameters';
import { provincesOf } from '../data/provinces';
import { findRoute } from '../flights/routes';
import { data, type Router, refuse, text, whole } from '../http';
import type { SandboxState } from '../state';
import { inLanguage, languageCodes, languagesFrom } from '../texts/text';

export function registerReferenceDataRoutes(router: Router, state: SandboxState): void {
  router.get('/mobile/parameters', ({ origin }) => {
    // Later entries win in a Map, so state.parameters overrides the built-in values. An override
    // of undefined hides a parameter, as the next line drops it.
    const values = new Map([...Object.entries(parameters(origin, state.busy)), ...state.parameters]);
    const list = [...values].filter(([, value]) => value !== undefined);
    return data(list.map(([key, value]) => ({ key, name: key, value, type: 0, createdAt })));
  });

  router.get('/mobile/airports', ({ query }) => {
    // With a departure airport the list narrows to where one can fly from there.
    const list = query.departureAirport ? destinationsFrom(query.departureAirport) : airports;
    return data(list.map(airportRecord));
  });
  router.get('/api/airport/departure', ({ language }) =>
    data(airports.map((airport) => olderAirportRecord(airport, language))),
  );
  router.get('/api/airport/arrival/:code', ({ params, language }) =>
    data(destinationsFrom(params.code ?? '').map((airport) => olderAirportRecord(airport, language))),
  );

  // Pairs have a direction: each airport is listed with its own destinations, so a route flown
  // both ways appears twice.
  router.get('/RESTv1/cityPairs', () => whole(airports.flatMap(cityPairsFrom)));

  // Both backends write currencies, countries and provinces alike.
  for (const path of ['/mobile/currencies', '/api/currency', '/api/currency/permittedCurrenciesByCountry']) {
    router.get(path, ({ query }) => {
      // Without a city pair that matches a route, the full list of currencies goes out.
      const route = findRoute(query.cityPair ?? '');
      return data(route ? currenciesBetween(route.from, route.to) : currencies);
    });
  }
  for (const path of ['/mobile/countries', '/api/country']) {
    // Sorting works on the list that map has just made, so the shared countries keep their order.
    router.get(path, ({ language }) =>
      data(
        countries
          .map((country) => ({ code: country.alpha3, name: countryName(country, language) }))
          .sort(byName(language)),
      ),
    );
    // Copied before sorting, because sort works in place and would reorder the list that
    // provincesOf hands out.
    router.get(`${path}/:code/provinces`, ({ params, language }) =>
      data([...provincesOf(params.code ?? '')].sort(byName(language))),
    );
  }

  // Beside whoever has a card in their account the loyalty club knows a single member.
  router.get('/api/loyaltyIds/:id', ({ params }) => {
    // Accounts without a card add undefined to the list, which no id from a path can equal.
    const known = [usualNumber, ...state.accounts.map((account) => membershipOf(account)?.number)];
    return known.includes(params.id) ? whole({}) : refuse(404, 'There is no member with this number.');
  });

  router.get('/RESTv1/countries/:code', ({ params }) => {
    // An unknown code isn't refused: alpha2Code is undefined then, and JSON leaves it out.
    const country = countries.find(({ alpha3 }) => alpha3 === params.code);
    return whole({ isoInformation: { alpha2Code: country?.alpha2 } });
  });

  router.get('/RESTv1/cabinClasses', () =>
    whole([
      { code: 'Y', description: 'Economy' },
      { code: 'C', description: 'Business' },
    ]),
  );

  // Any identifier counts as a company, with a key made from it: "AB12" gives "company-ab12".
  // Without one the list is empty.
  router.get('/RESTv1/companies', ({ query }) =>
    whole(query.identifier ? [{ key: `company-${query.identifier.toLowerCase()}` }] : []),
  );

  // The address of a documentation network: nobody's real one.
  router.get('/ip', () => text('203.0.113.24'));
}

/** Sorts records by name, for the app shows lists in the order in which they come. */
function byName(language: string) {
  // One collator serves the whole sort, and its compare function may be taken off it because it is
  // bound to it. Letters with accents fall where the language puts them, not by their character
  // codes.
  const { compare } = new Intl.Collator(language);
  return (one: { name: string }, other: { name: string }) => compare(one.name, other.name);
}

/**
 * The plain name is the first text of the city, while the airport's own name appears as the
 * description in each language.
 */
function airportRecord(airport: Airport) {
  const { code, country, latitude, longitude, city, name } = airport;
  return {
    code,
    countryId: country,
    name: city[0],
    latitude,
    longitude,
    createdAt,
    isActive: true,
    localizedInfo: languageCodes.map((languageCode) => ({
      languageCode,
      languageName: inLanguage(city, languageCode),
      languageDescription: inLanguage(name, languageCode),
    })),
  };
}

/** An airport as the older backend writes it: it begins with the name in the language that was asked for. */
function olderAirportRecord(airport: Airport, language: string) {
  const { code, countryId, name, latitude, longitude, localizedInfo } = airportRecord(airport);
  // Indexed by language so that languagesFrom can set the order below. A language without an entry
  // gets undefined names instead of an error.
  const names = new Map(localizedInfo.map((info) => [info.languageCode as string, info]));
  return {
    airportID: code,
    countryID: countryId,
    airportName: name,
    airportLatitude: latitude,
    airportLongitude: longitude,
    airportCreatedAt: createdAt,
    airportDeleted: false,
    airportLanguages: languagesFrom(language).map((languageCode) => ({
      languageCode,
      airportLanguageName: names.get(languageCode)?.languageName,
      airportLanguageDescription: names.get(languageCode)?.languageDescription,
    })),
  };
}

/**
 * One record for each destination, its identifier joined from both codes: AAA to BBB becomes
 * "AAA-BBB".
 */
function cityPairsFrom(from: Airport) {
  return destinationsFrom(from.code).map((to) => ({
    identifier: `${from.code}-${to.code}`,
    routeType: { identifier: isDomestic(from, to) ? 'DOM' : 'INT' },
    departure: { airport: { code: from.code } },
    arrival: { airport: { code: to.code } },
  }));
}
