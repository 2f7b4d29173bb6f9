import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { App } from '@/app/core/constants/app';
import { getParam } from '@/app/core/facade';
import type { CurrencyRecord } from '@/app/core/records/reference';
import { Colors } from '@/app/core/theme/colors';
import { Fonts } from '@/app/core/theme/fonts';
import { translate } from '@/app/core/translation';
import { CurrencyList } from '@/features/common/searchFields/CurrencyList';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { setCurrency } from '@/state/sharedActions';
import { BootSheet } from '@/ui/sheets/BootSheet';
import { AppText } from '@/ui/text/AppText';
import { SelectorBox } from './SelectorBox';

interface Props {
  currency: CurrencyRecord;
  /** Leaves the label out where there is little room. */
  isShort: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

/** The airline may fix the currency of a country: "EUR,1". */
const isLocked = (country: string) => getParam('default_currency')?.[country]?.split(',')[1] === '1';

export function CurrencyBox({ currency, isShort, containerStyle }: Props) {
  const dispatch = useAppDispatch();
  const currencies = useAppSelector((state) => state.main.currencies);
  const country = useAppSelector((state) => state.system.device_country);
  const { enabled, showIfHasOnlyOneCurrency } = App.configsCurrencySelector;
  const fewest = enabled && showIfHasOnlyOneCurrency ? 1 : 2;
  if (currencies.length < fewest) return null;

  function choose(index: number) {
    const chosen = currencies[index];
    if (chosen) dispatch(setCurrency({ currency: chosen, currencySelectedByUser: true }));
  }

  const { textColor, borderColor } = Colors.home.searchFlight.currencySelector;
  return (
    <BootSheet
      container={containerStyle}
      title={translate('select_currency')}
      renderBase={(open) => (
        <SelectorBox
          icon="dollar"
          onPress={open}
          disabled={isLocked(country)}
          textColor={textColor}
          borderColor={borderColor}
        >
          <AppText style={{ color: textColor }}>
            {!isShort && `${translate('select_currency')}: `}
            <Text style={styles.code}>{translate(currency.code)}</Text>
          </AppText>
        </SelectorBox>
      )}
      renderContent={() => <CurrencyList data={currencies} currency={currency} onValueChange={choose} />}
    />
  );
}

const styles = StyleSheet.create({ code: { fontFamily: Fonts.KoHo_Bold } });
