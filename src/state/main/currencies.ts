import { isOutage } from '@/core/backends/failures';
import { orderCurrency } from '@/core/constants/aliases';
import { getParam } from '@/core/facade';
import { withoutSymbol } from '@/core/money';
import { type CurrencyRecord, readCurrency } from '@/core/records/reference';
import { BookingType } from '@/core/trips';
import { setArrival, setBookingType } from '../booking/actions';
import { on, onRequest } from '../effects';
import { callForRecords, query } from '../http';
import { trackLatest } from '../latest';
import type { RootState } from '../rootState';
import { setCurrency } from '../sharedActions';
import { currency_fail, currency_ok, fetchCurrency } from './actions';
import { positionIn } from './order';
import { chosenAmong } from './ownCurrency';

/** The currencies that the airline wants first come first; the others stay as received. */
export function prepareCurrencies(received: CurrencyRecord[]): CurrencyRecord[] {
  const position = positionIn(getParam('order_currency') ?? orderCurrency);
  return received
    .map((currency) => ({
      ...currency,
      filter: `${currency.code}${currency.description ?? ''}`.toLowerCase(),
      formatWithoutSymbol: withoutSymbol(currency.format),
    }))
    .sort((a, b) => position(a.code.toUpperCase()) - position(b.code.toUpperCase()));
}

/** The route whose currencies are offered. A trip of several flights has none. */
const routeOf = ({ booking: { type, from, to } }: RootState) =>
  type !== BookingType.MultiCity && from && to ? { from: from.airportID, to: to.airportID } : undefined;

/** The route as a key, the same for the way back, which is sold in the same currencies. */
function cityPairOf(state: RootState): string | undefined {
  const route = routeOf(state);
  return route && [route.from, route.to].sort().join('-');
}

const fetchCountryCurrencies = (countryCode: string): Promise<CurrencyRecord[]> =>
  callForRecords({
    sls: `/mobile/currencies${query({ countryCode: countryCode || null })}`,
    api: `/api/currency/permittedCurrenciesByCountry${query({ countryCode: countryCode || undefined })}`,
    read: readCurrency,
  });

function noneIfRefused(error: unknown): CurrencyRecord[] {
  if (isOutage(error)) throw error;
  return [];
}

const beginCurrencies = trackLatest();

export const loadCurrencies = onRequest(
  fetchCurrency,
  async ({ payload: { countryCode } }, { getState }) => {
    const isLatest = beginCurrencies();
    // Where an airline lists no currencies for a country, or doesn't know it, its travellers pay as all others do.
    const ofCountry = countryCode ? await fetchCountryCurrencies(countryCode).catch(noneIfRefused) : [];
    const currencies = ofCountry.length ? ofCountry : await fetchCountryCurrencies('');
    const state = getState();
    // The country may have been found meanwhile, and a chosen route has its own currencies. Any are better than none.
    if (state.main.currencies.length && (!isLatest() || routeOf(state))) return undefined;
    return currency_ok({ data: prepareCurrencies(currencies), isOfCountry: ofCountry.length > 0 });
  },
  currency_fail,
);

export function fetchRouteCurrencies(from: string, to: string): Promise<CurrencyRecord[]> {
  const cityPair = query({ cityPair: `${from}-${to}` });
  return callForRecords({
    sls: `/mobile/currencies${cityPair}`,
    api: `/api/currency${cityPair}`,
    read: readCurrency,
  });
}

/** Several flights are sold in the currencies of the traveller's country, whatever route was chosen before. */
export const loadTourCurrencies = on(setBookingType, ({ payload }, { getState, dispatch }) => {
  const { currencyCityPair, countryCode } = getState().main;
  if (payload.type === BookingType.MultiCity && currencyCityPair) dispatch(fetchCurrency({ countryCode }));
});

/** A route may be sold in other currencies than the traveller's country. */
export const loadRouteCurrencies = onRequest(
  [setArrival, setBookingType],
  async (action, { getState, dispatch }) => {
    const route = routeOf(getState());
    const cityPair = cityPairOf(getState());
    const isKnown = setBookingType.match(action) && getState().main.currencyCityPair === cityPair;
    if (!route || isKnown) return undefined;
    const { currency, currencySelectedByUser } = getState().system;
    const { formatMoney } = getState().main;

    const data = prepareCurrencies(await fetchRouteCurrencies(route.from, route.to));
    if (cityPairOf(getState()) !== cityPair) return undefined;
    const { main } = getState();
    dispatch(currency_ok({ data, cityPair }));

    // A search or a choice made meanwhile stands: its prices must not turn into another currency's.
    if (main.formatMoney !== formatMoney) return undefined;
    const isPresent = ({ code }: CurrencyRecord) => code === currency?.code;
    const chosen =
      chosenAmong(data, getState()) ?? (currencySelectedByUser ? data.find(isPresent) : undefined);
    const next = chosen ?? data[0];
    const isChoiceKept = data.length > 1 && currencySelectedByUser && chosen && isPresent(chosen);
    if (!next || isChoiceKept) return undefined;
    // The currency changes at once, or the search form would replace one that isn't sold here by its own default.
    dispatch(setCurrency({ currency: next, currencySelectedByUser: next === chosen || isPresent(next) }));
    return undefined;
  },
  currency_fail,
);
