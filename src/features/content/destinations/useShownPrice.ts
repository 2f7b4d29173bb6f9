import type { DestinationSuggestion } from '@/state/destination/types';
import { useAppSelector } from '@/state/hooks';
import { farePrice } from '../home/farePrice';
import { priceOf } from './destination';

/** "USD 52.90" */
export function useShownPrice(destination: DestinationSuggestion): string {
  const currencies = useAppSelector(({ main }) => main.currencies);
  const currency = useAppSelector(({ system }) => system.currency);
  return farePrice(priceOf(destination), destination.currencyCode, currencies, currency);
}
