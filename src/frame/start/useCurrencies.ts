import { useEffect } from 'react';
import { main } from '@/core/device';
import { getParam } from '@/core/facade';
import { completeMoneyFormats } from '@/core/money';
import { SETTING } from '@/core/settings';
import { useAppSelector } from '@/state/hooks';

/** The currency that a country's travellers start with. */
function preferredCurrency(): string | undefined {
  const byCountry = getParam('default_currency');
  return (byCountry?.[SETTING.defaultCountry] ?? byCountry?.Other)?.[0];
}

export function useCurrencies(): void {
  const params = useAppSelector((state) => state.main.params);
  const currencies = useAppSelector((state) => state.main.currencies);

  useEffect(() => {
    const preferred = params.length ? preferredCurrency() : undefined;
    if (preferred) main.defaultCurrencyCode = preferred;
  }, [params]);

  useEffect(() => completeMoneyFormats(currencies), [currencies]);
}
