import { useMemo } from 'react';
import { getMoneyByCode, type MoneyFormatter } from '@/app/core/money';
import { useAppSelector } from '@/state/hooks';
import type { FlightDirection } from './flightDirection';

/**
 * Writes fares in the currency in which they were searched. The app's own currency can change below an open
 * list, when the currencies of the route arrive late.
 */
export function useFareMoney({ currencyOf }: FlightDirection): MoneyFormatter | undefined {
  const code = useAppSelector(currencyOf);
  const format = useAppSelector(
    ({ main }) => main.currencies.find((currency) => currency.code === code)?.format,
  );
  return useMemo(() => getMoneyByCode(code, format), [code, format]);
}
