/*
 * Connects the currency list to the store inside a bottom sheet. The caller draws the element that
 * opens the sheet and learns whether the currency is locked; this component passes that on but
 * doesn't itself block opening. A choice comes back as a position and leaves as a setCurrency
 * action.
 */
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { CurrencyRecord } from '@/core/records/reference';
import { translate } from '@/core/texts/translation';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { isCurrencyLocked } from '@/state/main/ownCurrency';
import { setCurrency } from '@/state/sharedActions';
import { BootSheet } from '@/ui/sheets/BootSheet';
import { fromSheetScript } from '../sheetParts';

const CurrencyList = fromSheetScript('CurrencyList');

interface Props {
  currency?: CurrencyRecord;
  /** Draws what shows the present choice. */
  renderBase: (open: () => void, isLocked: boolean) => ReactNode;
  container?: StyleProp<ViewStyle>;
}

/** Changes the currency in which the app shows prices. */
export function CurrencySheet({ currency, renderBase, container }: Props) {
  const dispatch = useAppDispatch();
  const currencies = useAppSelector(({ main }) => main.currencies);

  // The index counts in the same array that the list receives as its data, so the two must stay
  // identical. An index without an entry, such as -1, dispatches nothing.
  function choose(index: number) {
    const chosen = currencies[index];
    if (chosen) dispatch(setCurrency({ currency: chosen, currencySelectedByUser: true, isPicked: true }));
  }

  return (
    <BootSheet
      container={container}
      title={translate('select_currency')}
      renderBase={(open) => renderBase(open, isCurrencyLocked())}
      renderContent={() => <CurrencyList data={currencies} currency={currency} onValueChange={choose} />}
    />
  );
}
