import { useEffect } from 'react';
import { main } from '@/app/core/device';
import { getParam } from '@/app/core/facade';
import { completeMoneyFormats } from '@/app/core/money';
import { useAppSelector } from '@/state/hooks';

/** The currency that a country's travellers start with: the text before the first comma of its entry. */
function preferredCurrency(
  byCountry: Record<string, string | undefined> | undefined,
  country: string,
): string | undefined {
  const entry = (country && byCountry?.[country]) || byCountry?.Other;
  return entry?.split(',')[0];
}

export function useCurrencies(): void {
  const country = useAppSelector((state) => state.system.device_country);
  const params = useAppSelector((state) => state.main.params);
  const currencies = useAppSelector((state) => state.main.currencies);

  useEffect(() => {
    const preferred = params.length ? preferredCurrency(getParam('default_currency'), country) : undefined;
    if (preferred) main.defaultCurrencyCode = preferred;
  }, [country, params]);

  useEffect(() => completeMoneyFormats(currencies), [currencies]);
}
