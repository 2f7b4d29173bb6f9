import type { DestinationSuggestion } from '@/core/records/destinations';
import { translate } from '@/core/texts/translation';
import { useAppSelector } from '@/state/hooks';
import { farePrice } from '../home/farePrice';
import { priceOf } from './destination';

/** The lowest fare to a place as a text, "from USD 52.90"; nothing where no fare is known. */
export function useShownPrice(destination: DestinationSuggestion, fromKey: string): string | undefined {
  const currencies = useAppSelector(({ main }) => main.currencies);
  const currency = useAppSelector(({ system }) => system.currency);
  // A price without a currency is in the traveller's, in which it was asked for.
  const { currencyCode = currency?.code } = destination;
  const price = farePrice(priceOf(destination), currencyCode, currencies, currency);
  return price ? `${translate(fromKey)} ${price}` : undefined;
}
