/*
 * Draws a horizontally scrolling row of chips, one for each entry of transactionHistory, and keeps
 * no state of its own. The caller says through isActive which kinds are on; a press builds a new
 * array and hands it to onChange. The chips change only once the caller passes that array back.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { Dimensions } from '@/app/core/theme/dimensions';
import { translate } from '@/app/core/translation';
import { FilterChip } from './FilterChip';
import { transactionHistory } from './transactionTypes';

interface Props {
  /** The kinds that are shown. */
  isActive: readonly string[];
  onChange: (active: readonly string[]) => void;
}

/** Which kinds of transactions the list shows. */
export const TransactionTypeFilter = ({ isActive, onChange }: Props) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    style={styles.list}
    contentContainerStyle={styles.row}
  >
    {transactionHistory.map(({ type, nameIcon, titleKey }) => {
      // Decides both the look of the chip and what a press does: with ['PAYMENT'], pressing TOPUP
      // gives ['PAYMENT', 'TOPUP'], and pressing PAYMENT gives an empty array.
      const isShown = isActive.includes(type);
      return (
        <FilterChip
          key={type}
          icon={nameIcon}
          title={translate(titleKey)}
          isActive={isShown}
          onPress={() => onChange(isShown ? isActive.filter((one) => one !== type) : [...isActive, type])}
        />
      );
    })}
  </ScrollView>
);

const styles = StyleSheet.create({
  // To the edges of the card, where what goes on disappears.
  list: { marginHorizontal: -Dimensions.paddingDefault },
  row: { gap: Dimensions.paddingSmall, padding: Dimensions.paddingDefault },
});
