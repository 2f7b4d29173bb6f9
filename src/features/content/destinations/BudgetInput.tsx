/*
 * Lets the traveller type a highest price and pick the currency it is meant in. The parent owns
 * the amount as a string of digits, and this component adds only the knowledge of whether the
 * field has focus. That flag decides which of two writings of the same amount is shown. The
 * currency comes from the store and supplies both the number pattern and the code on the button
 * beside the field.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { digitsOf } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { CurrencySheet } from '@/features/common/searchFields/CurrencySheet';
import { isFilled } from '@/state/emptyRecord';
import { useAppSelector } from '@/state/hooks';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { AppTextInput } from '@/ui/fields/AppTextInput';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';
import { formatByPattern } from '../home/farePrice';

interface Props {
  /** Digits only. */
  budget: string;
  /**
   * Gets each change already stripped to its digits, so the parent can turn the text into a number
   * without further checks. A cleared field gives an empty string.
   */
  setBudget: (budget: string) => void;
}

/** How much the journey may cost: plain digits while it is typed, then written as money. */
export function BudgetInput({ budget, setBudget }: Props) {
  // The store may hold an empty record in place of a currency, so it counts as undefined until it
  // is filled. The optional chaining below relies on that.
  const held = useAppSelector(({ system }) => system.currency);
  const currency = isFilled(held) ? held : undefined;
  const [isTyping, setIsTyping] = useState(false);
  // An empty budget stays an empty string here, which lets the placeholder show. Passed through
  // Number it would become 0 and be written as an amount.
  const formatted = budget && formatByPattern(Number(budget), currency?.formatWithoutSymbol);
  const label = translate('destination_save_budget');

  return (
    <View style={styles.row}>
      <AppTextInput
        accessibilityLabel={label}
        inputMode="numeric"
        returnKeyType="done"
        placeholder={translate('budget')}
        placeholderTextColor={Colors.gray}
        value={isTyping ? budget : formatted}
        onFocus={() => setIsTyping(true)}
        onBlur={() => setIsTyping(false)}
        onChangeText={(text) => setBudget(digitsOf(text))}
        style={styles.input}
      />
      <CurrencySheet
        currency={currency}
        renderBase={(open, isLocked) => (
          <PressableArea
            accessibilityLabel={`${translate('select_currency')}: ${currency?.code ?? ''}`}
            disabled={isLocked}
            onPress={open}
            style={styles.currency}
          >
            <AppText style={styles.code}>{currency?.code}</AppText>
            <Icon name="down_coll" size={12} color={Colors.gray} />
          </PressableArea>
        )}
      />
    </View>
  );
}

/**
 * The input takes the width that the currency button leaves, and minWidth 0 lets it shrink below
 * the width of its content instead of pushing the button out of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', borderBottomWidth: 1, borderColor: Colors.separator },
  input: { flex: 1, minWidth: 0, height: 44, fontFamily: Fonts.KoHo_SemiBold },
  currency: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44, paddingStart: 12 },
  code: { fontFamily: Fonts.KoHo_SemiBold, fontSize: Dimensions.textNormal },
});
