/*
 * Sets a title and its price side by side; the title takes the width that the price leaves, so a
 * long one wraps.
 */
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { AppText } from '@/ui/text/AppText';

interface Props {
  title: string;
  /**
   * Already formatted by the caller; when absent, the row shows its title alone.
   */
  price?: string;
  stylePrice?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
}

/** One line of what is to be paid. */
export const PaymentDetailPriceRow = ({ title, price, stylePrice, style }: Props) => (
  <View style={[styles.row, style]}>
    <AppText style={styles.title}>{title.trim()}</AppText>
    <AppText isStrong style={stylePrice}>
      {price}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  title: { flex: 1 },
});
