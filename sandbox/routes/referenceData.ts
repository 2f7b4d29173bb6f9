import { countries, countryName } from '../data/countries';
import { createdAt } from '../data/createdAt';
import { currencies, currenciesBetween } from '../data/currencies';
import { type Airport, airports, destinationsFrom, isDomestic } from '../data/network';
import { parameters } from '../data/parameters';
import { provincesOf } from '../data/provinces';
import { findRoute } from '../flights/routes';
import { data, type Router, refuse, text, whole } from '../http';
import type { SandboxState } from '../state';
import { inLanguage, languageCodes } from '../texts/text';

export function registerReferenceDataRoutes(router: Router, state: SandboxState): void {
  router.get('/mobile/parameters', ({ origin }) => {
    const values = new Map([...Object.entries(parameters(origin, state.busy)), ...state.parameters]);
    const list = [...values].filter(([, value]) => value !== undefined);
    return data(list.map(([key, value]) => ({ key, name: key, value, type: 0, createdAt })));
  });

  router.get('/mobile/airports', ({ query }) => {
    const list = query.departureAirport ? destinationsFrom(query.departureAirport) : airports;
    return data(list.map(airportRecord));
  });

  router.get('/RESTv1/cityPairs', () => whole(airports.flatMap(cityPairsFrom)));

  router.get('/mobile/currencies', ({ query }) => {
    const route = findRoute(query.cityPair ?? '');
    return data(route ? currenciesBetween(route.from, route.to) : currencies);
  });

  router.get('/mobile/countries', ({ language }) =>
    data(
      countries
        .map((country) => ({ code: country.alpha3, name: countryName(country, language) }))
        .sort(byName(language)),
    ),
  );

  router.get('/mobile/countries/:code/provinces', ({ params, language }) =>
    data([...provincesOf(params.code ?? '')].sort(byName(language))),
  );

  // The loyalty club knows a single member.
  router.get('/api/loyaltyIds/:id', ({ params }) =>
    params.id === 'AUREL123456' ? whole({}) : refuse(404, 'There is no member with this number.'),
  );

  router.get('/RESTv1/countries/:code', ({ params }) => {
    const country = countries.find(({ alpha3 }) => alpha3 === params.code);
    return whole({ isoInformation: { alpha2Code: country?.alpha2 } });
  });

  router.get('/RESTv1/cabinClasses', () =>
    whole([
      { code: 'Y', description: 'Economy' },
      { code: 'C', description: 'Business' },
    ]),
  );

  router.get('/RESTv1/companies', ({ query }) =>
    whole(query.identifier ? [{ key: `company-${query.identifier.toLowerCase()}` }] : []),
  );

  // The address of a documentation network: nobody's real one.
  router.get('/ip', () => text('203.0.113.24'));
}

/** The app shows lists in the order in which they come. */
function byName(language: string) {
  const { compare } = new Intl.Collator(language);
  return (one: { name: string }, other: { name: string }) => compare(one.name, other.name);
}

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

function cityPairsFrom(from: Airport) {
  return destinationsFrom(from.code).map((to) => ({
    identifier: `${from.code}-${to.code}`,
    routeType: { identifier: isDomestic(from, to) ? 'DOM' : 'INT' },
    departure: { airport: { code: from.code } },
    arrival: { airport: { code: to.code } },
  }));
}
