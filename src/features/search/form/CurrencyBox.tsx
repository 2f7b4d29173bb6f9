/*
 * Shows the code of the current currency in a box that opens the currency sheet. Choosing is left
 * to CurrencySheet; the component itself decides whether there is enough to choose from, and has a
 * currency announced that changed without the user's doing.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { App } from '@/core/airline/app';
import type { CurrencyRecord } from '@/core/records/reference';
import { textOr, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Fonts } from '@/core/theme/fonts';
import { CurrencySheet } from '@/features/common/searchFields/CurrencySheet';
import { useAppSelector } from '@/state/hooks';
import { AppText } from '@/ui/text/AppText';
import { useSaidChange } from '@/ui/useSaidChange';
import { SelectorBox } from './SelectorBox';

interface Props {
  currency: CurrencyRecord;
  containerStyle?: StyleProp<ViewStyle>;
}

export function CurrencyBox({ currency, containerStyle }: Props) {
  const count = useAppSelector(({ main }) => main.currencies.length);
  // Serves both as the name of the box and as the words of the announcement.
  const name = `${translate('select_currency')}: ${textOr(currency.code, currency.code)}`;
  // After a choice by the user, undefined goes to useSaidChange in place of the name, so their own
  // choice isn't read back to them.
  const isChosen = useAppSelector(({ system }) => system.currencySelectedByUser);
  // Another route may bring another one.
  useSaidChange(isChosen ? undefined : name);
  const { enabled, showIfHasOnlyOneCurrency } = App.configsCurrencySelector;
  // The box needs two currencies, or one if both settings are on. With a single currency and
  // showIfHasOnlyOneCurrency set but enabled off, the limit stays at 2 and nothing is drawn.
  if (count < (enabled && showIfHasOnlyOneCurrency ? 1 : 2)) return null;

  const { textColor, borderColor } = Colors.home.searchFlight.currencySelector;
  return (
    <CurrencySheet
      container={containerStyle}
      currency={currency}
      renderBase={(open, isLocked) => (
        <SelectorBox
          icon="dollar"
          name={name}
          onPress={open}
          disabled={isLocked}
          textColor={textColor}
          borderColor={borderColor}
        >
          <AppText style={[styles.code, { color: textColor }]}>
            {textOr(currency.code, currency.code)}
          </AppText>
        </SelectorBox>
      )}
    />
  );
}

const styles = StyleSheet.create({ code: { fontFamily: Fonts.KoHo_Bold } });
