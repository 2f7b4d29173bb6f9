import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { getParam } from '@/app/core/facade';
import type { CurrencyRecord } from '@/app/core/records/reference';
import { SETTING } from '@/app/core/settings';
import { translate } from '@/app/core/translation';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { setCurrency } from '@/state/sharedActions';
import { BootSheet } from '@/ui/sheets/BootSheet';
import { CurrencyList } from './CurrencyList';

interface Props {
  currency?: CurrencyRecord;
  /** What shows the present choice. */
  renderBase: (open: () => void, isLocked: boolean) => ReactNode;
  container?: StyleProp<ViewStyle>;
}

/** The airline may fix the currency of a country: "EUR,1". */
const isLocked = () => getParam('default_currency')?.[SETTING.defaultCountry]?.[1] === '1';

/** Changes the currency in which the app shows prices. */
export function CurrencySheet({ currency, renderBase, container }: Props) {
  const dispatch = useAppDispatch();
  const currencies = useAppSelector(({ main }) => main.currencies);

  function choose(index: number) {
    const chosen = currencies[index];
    if (chosen) dispatch(setCurrency({ currency: chosen, currencySelectedByUser: true }));
  }

  return (
    <BootSheet
      container={container}
      title={translate('select_currency')}
      renderBase={(open) => renderBase(open, isLocked())}
      renderContent={() => <CurrencyList data={currencies} currency={currency} onValueChange={choose} />}
    />
  );
}
