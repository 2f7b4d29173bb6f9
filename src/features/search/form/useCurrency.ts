import { useEffect } from 'react';
import type { CurrencyRecord } from '@/core/records/reference';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { chosenAmong, keptCurrency, preferredOf } from '@/state/main/ownCurrency';
import { setCurrency } from '@/state/sharedActions';

/**
 * The app's currency. While there is none, or one that isn't sold here, the form chooses what travellers of the
 * country pay with.
 */
export function useCurrency(): CurrencyRecord | undefined {
  const dispatch = useAppDispatch();
  const kept = useAppSelector(keptCurrency);
  const currencies = useAppSelector((state) => state.main.currencies);
  const hasFormat = useAppSelector((state) => !!state.main.formatMoney);
  const isKept = kept !== undefined;
  const chosen = useAppSelector((state) => chosenAmong(currencies, state));
  const currency = kept ?? chosen ?? preferredOf(currencies);

  // biome-ignore lint/correctness/useExhaustiveDependencies: other changes come from the store
  useEffect(() => {
    if (isKept && hasFormat) return;
    if (!currency) return;
    dispatch(setCurrency(isKept ? { currency } : { currency, currencySelectedByUser: currency === chosen }));
  }, [isKept]);

  return currency;
}
