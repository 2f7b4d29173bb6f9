import { useEffect } from 'react';
import { main } from '@/app/core/device';
import type { CurrencyRecord } from '@/app/core/records/reference';
import { isFilled } from '@/state/emptyRecord';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { setCurrency } from '@/state/sharedActions';

const preferredOf = (currencies: readonly CurrencyRecord[]) =>
  currencies.find(({ code }) => code === main.defaultCurrencyCode) ?? currencies[0];

/**
 * The app's currency. While there is none, or one that isn't sold here, the form chooses what travellers of the
 * country pay with.
 */
export function useCurrency(): CurrencyRecord | undefined {
  const dispatch = useAppDispatch();
  const held = useAppSelector((state) => state.system.currency);
  const currencies = useAppSelector((state) => state.main.currencies);
  const hasFormat = useAppSelector((state) => !!state.main.formatMoney);
  const isSold = !currencies.length || currencies.some(({ code }) => code === held?.code);
  const isKept = isFilled(held) && isSold;
  const currency = isKept ? held : preferredOf(currencies);

  // biome-ignore lint/correctness/useExhaustiveDependencies: other changes come from the store
  useEffect(() => {
    if (isKept && hasFormat) return;
    if (currency) dispatch(setCurrency(isKept ? { currency } : { currency, currencySelectedByUser: false }));
  }, [isKept]);

  return currency;
}
