import { main as device } from '@/core/device';
import { getParam } from '@/core/facade';
import type { CurrencyRecord } from '@/core/records/reference';
import { SETTING } from '@/core/settings';
import { isFilled } from '../emptyRecord';
import type { RootState } from '../rootState';

/**
 * The app's currency while it holds. One that the traveller has chosen may be missing among those of all countries: it is
 * given up once those of their own country or route are there without it.
 */
export function keptCurrency({ main, system }: RootState): CurrencyRecord | undefined {
  const { currency, currencySelectedByUser } = system;
  if (!isFilled(currency)) return undefined;
  const isSold = !main.currencies.length || main.currencies.some(({ code }) => code === currency.code);
  return isSold || (currencySelectedByUser && !main.areSoldHere) ? currency : undefined;
}

/** Whether the airline has fixed the currency of the country, as "EUR,1" does. */
export const isCurrencyLocked = () => getParam('default_currency')?.[SETTING.defaultCountry]?.[1] === '1';

/** The traveller's latest choice, in whose place another one may have come where it isn't sold. */
export const chosenAmong = (currencies: readonly CurrencyRecord[], { system }: RootState) =>
  isCurrencyLocked() ? undefined : currencies.find(({ code }) => code === system.chosenCurrency);

/** The currency with which travellers of the country pay. */
export const preferredOf = (currencies: readonly CurrencyRecord[]): CurrencyRecord | undefined =>
  currencies.find(({ code }) => code === device.defaultCurrencyCode) ?? currencies[0];
