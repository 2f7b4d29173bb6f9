import { isEqual } from 'es-toolkit';
import { orderCurrency } from '@/app/core/constants/aliases';
import { getParam } from '@/app/core/facade';
import { isOutage } from '@/app/core/failures';
import { withoutSymbol } from '@/app/core/money';
import { type CurrencyRecord, readCurrency } from '@/app/core/records/reference';
import { BookingType } from '@/app/core/trips';
import { setArrival, setBookingType } from '../booking/actions';
import { on, onRequest } from '../effects';
import { callForRecords, query } from '../http';
import { trackLatest } from '../latest';
import type { RootState } from '../rootState';
import { setCurrency } from '../sharedActions';
import { currency_fail, currency_ok, fetchCurrency } from './actions';
import { positionIn } from './order';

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

/** Several flights have none in common. */
const routeOf = ({ booking: { type, from, to } }: RootState) =>
  type !== BookingType.MultiCity && from && to ? { from: from.airportID, to: to.airportID } : undefined;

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
    // Where an airline lists none for a country, or doesn't know it, its travellers pay as all others do.
    const ofCountry = countryCode ? await fetchCountryCurrencies(countryCode).catch(noneIfRefused) : [];
    const currencies = ofCountry.length ? ofCountry : await fetchCountryCurrencies('');
    const state = getState();
    // The country may have been found meanwhile; a route that was chosen has its own. Any are better than none.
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
  const { areRouteCurrencies, countryCode } = getState().main;
  if (payload.type === BookingType.MultiCity && areRouteCurrencies) dispatch(fetchCurrency({ countryCode }));
});

/** A route may be sold in other currencies than the traveller's country. */
export const loadRouteCurrencies = onRequest(
  [setArrival, setBookingType],
  async (action, { getState, dispatch }) => {
    const route = routeOf(getState());
    const isKnown = setBookingType.match(action) && getState().main.areRouteCurrencies;
    if (!route || isKnown) return undefined;
    const { currency, currencySelectedByUser } = getState().system;
    const { formatMoney } = getState().main;

    const data = prepareCurrencies(await fetchRouteCurrencies(route.from, route.to));
    if (!isEqual(routeOf(getState()), route)) return undefined;
    const { main } = getState();
    dispatch(currency_ok({ data, isOfRoute: true }));

    // A search or a choice made meanwhile stands: its prices must not turn into another currency's.
    if (main.formatMoney !== formatMoney) return undefined;
    const [first] = data;
    const isSold = data.some(({ code }) => code === currency?.code);
    const isChoiceKept = data.length > 1 && currencySelectedByUser && isSold;
    if (!first || isChoiceKept) return undefined;
    // At once, or the search form would replace a currency that isn't sold here by its own default.
    dispatch(setCurrency({ currency: first, currencySelectedByUser: first.code === currency?.code }));
    return undefined;
  },
  currency_fail,
);
