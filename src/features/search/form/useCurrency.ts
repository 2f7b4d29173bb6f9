import { useEffect } from 'react';
import { main } from '@/app/core/device';
import type { CurrencyRecord } from '@/app/core/records/reference';
import { isFilled } from '@/state/emptyRecord';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { setCurrency } from '@/state/sharedActions';

const preferredOf = (currencies: readonly CurrencyRecord[]) =>
  currencies.find(({ code }) => code === main.defaultCurrencyCode) ?? currencies[0];

/** The app's currency. Until there is one, the form chooses what travellers of the country pay with. */
export function useCurrency(): CurrencyRecord | undefined {
  const dispatch = useAppDispatch();
  const held = useAppSelector((state) => state.system.currency);
  const currencies = useAppSelector((state) => state.main.currencies);
  const currency = isFilled(held) ? held : preferredOf(currencies);

  // biome-ignore lint/correctness/useExhaustiveDependencies: later changes come from the store
  useEffect(() => {
    if (currency) dispatch(setCurrency({ currency }));
  }, []);

  return currency;
}
