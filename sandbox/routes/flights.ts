import type { Cabin } from '../flights/aircraft';
import { addDays, isDay } from '../flights/days';
import { defaultCurrency, isCurrency } from '../flights/money';
import { readParty } from '../flights/passengers';
import { knownPromotion } from '../flights/pricing';
import { reverse } from '../flights/routes';
import { type Search, travelOptions } from '../flights/travelOptions';
import { type Router, refuse, type SandboxRequest, whole } from '../http';
import type { SandboxState } from '../state';

export function registerFlightRoutes(router: Router, state: SandboxState): void {
  const searchOf = ({ query, language }: Pick<SandboxRequest, 'query' | 'language'>): Search => ({
    cabins: readCabins(query.cabinClass ?? query.cabinClasses),
    // A change of flight names no currency.
    currency: query.currency || defaultCurrency,
    party: readParty(query),
    promoCode: knownPromotion(query.promoCode),
    language,
    sold: state.soldSeats,
    busy: state.busy,
    now: Date.now(),
  });

  router.get('/RESTv1/travelOptions', (request) => {
    const { query } = request;
    const search = searchOf(request);
    if (!query.cityPair || !isDay(query.departure)) return refuse(400, 'Give a city pair and a day.');
    if (!isCurrency(search.currency)) return refuse(400, `There are no fares in ${search.currency}.`);
    const around = (cityPair: string, day: string, before?: string, after?: string) =>
      travelOptions(cityPair, addDays(day, -Number(before ?? 0)), addDays(day, Number(after ?? 0)), search);
    const out = around(query.cityPair, query.departure, query.daysBeforeDeparture, query.daysAfterDeparture);
    const back = isDay(query.return)
      ? around(reverse(query.cityPair), query.return, query.daysBeforeReturn, query.daysAfterReturn)
      : [];
    return whole([...out, ...back]);
  });
}

/** One code or several; without any, the cabins of an ordinary day. */
function readCabins(codes: string | undefined): Cabin[] {
  const known = ['Y', 'W', 'C'] as const;
  const asked = known.filter((cabin) => codes?.split(',').includes(cabin));
  return codes ? asked : ['Y', 'C'];
}
