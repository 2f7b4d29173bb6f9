import type { DestinationSuggestion } from '@/core/records/destinations';
import { translate } from '@/core/texts/translation';
import { useAppSelector } from '@/state/hooks';
import { farePrice } from '../home/farePrice';
import { priceOf } from './destination';

/** "from USD 52.90", and nothing where no fare is known. */
export function useShownPrice(destination: DestinationSuggestion, fromKey: string): string | undefined {
  const currencies = useAppSelector(({ main }) => main.currencies);
  const currency = useAppSelector(({ system }) => system.currency);
  // It was asked for in that of the traveller.
  const { currencyCode = currency?.code } = destination;
  const price = farePrice(priceOf(destination), currencyCode, currencies, currency);
  return price ? `${translate(fromKey)} ${price}` : undefined;
}
