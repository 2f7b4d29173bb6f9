import { useMemo } from 'react';
import { getMoneyByCode, type MoneyFormatter } from '@/app/core/money';
import { useAppSelector } from '@/state/hooks';

/**
 * Writes fares in the currency in which they were searched. The app's own currency can change below an open
 * list, when the currencies of the route arrive late.
 */
export function useFareMoney(): MoneyFormatter | undefined {
  const code = useAppSelector(({ booking }) => booking.cache_booking?.currencyCode);
  const format = useAppSelector(
    ({ main }) => main.currencies.find((currency) => currency.code === code)?.format,
  );
  return useMemo(() => getMoneyByCode(code, format), [code, format]);
}
