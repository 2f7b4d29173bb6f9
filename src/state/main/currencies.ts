import { orderCurrency } from '@/app/core/constants/aliases';
import { getParam } from '@/app/core/facade';
import { withoutSymbol } from '@/app/core/money';
import { type CurrencyRecord, readCurrency } from '@/app/core/records/reference';
import { setArrival } from '../booking/actions';
import { onRequest } from '../effects';
import { callForRecords, query } from '../http';
import { trackLatest } from '../latest';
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

const beginCurrencies = trackLatest();

export const loadCurrencies = onRequest(
  fetchCurrency,
  async ({ payload: { countryCode } }, { getState }) => {
    const isLatest = beginCurrencies();
    const currencies = await callForRecords({
      sls: `/mobile/currencies${query({ countryCode: countryCode ?? null })}`,
      api: `/api/currency/permittedCurrenciesByCountry${query({ countryCode: countryCode || undefined })}`,
      read: readCurrency,
    });
    const { booking, main } = getState();
    // The country may have been found meanwhile; a route that was chosen has its own.
    if (!isLatest() || (booking.from && booking.to && main.currencies.length)) return undefined;
    return currency_ok({ data: prepareCurrencies(currencies) });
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

/** A route may be sold in other currencies than the traveller's country. */
export const loadRouteCurrencies = onRequest(
  setArrival,
  async (_, { getState, dispatch }) => {
    const { from, to } = getState().booking;
    if (!from || !to) return undefined;
    const { currency, currencySelectedByUser } = getState().system;
    const { formatMoney } = getState().main;

    const data = prepareCurrencies(await fetchRouteCurrencies(from.airportID, to.airportID));
    const { booking, main } = getState();
    if (booking.from !== from || booking.to !== to) return undefined;
    dispatch(currency_ok({ data }));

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
