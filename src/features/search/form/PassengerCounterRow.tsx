/*
 * Lays out one line of the passenger counters: an optional icon, two texts and a number picker. It
 * holds no state: the number comes from the parent and a new one goes back through onPress, so the
 * row shows a change once the parent passes it down again.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { isZoomedIn, percentOfWidth, textOfWidth } from '@/core/theme/screen';
import { NumberPicker } from '@/ui/fields/NumberPicker';
import { Icon, type IconSpec } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';

interface Props {
  label: string;
  labelSecond: string;
  number: number;
  /** Whether the number may become this one. */
  canBe: (number: number) => boolean;
  /**
   * Gets the new number itself, not the step up or down.
   */
  onPress: (number: number) => void;
  /**
   * Spread after the defaults, so a size or colour given here wins over them.
   */
  icon?: IconSpec;
  style?: StyleProp<ViewStyle>;
}

/** Shows and changes how many travellers there are of one type. */
export function PassengerCounterRow({ label, labelSecond, number, canBe, onPress, icon, style }: Props) {
  return (
    <View style={[styles.row, style]}>
      {icon && <Icon size={percentOfWidth(6)} color={Colors.primaryColor} {...icon} />}
      <View style={styles.texts}>
        <AppText style={styles.label}>{label}</AppText>
        <AppText style={styles.second}>{labelSecond}</AppText>
      </View>
      <NumberPicker label={label} value={number} canBe={canBe} isLarge onChange={onPress} />
    </View>
  );
}

/**
 * With enlarged text the row may wrap: the texts then claim at least 70% of its width, and a
 * picker that doesn't fit beside them moves to the next line. Otherwise a minWidth of 0 lets long
 * texts shrink.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: isZoomedIn ? 'wrap' : 'nowrap',
    alignItems: 'center',
    columnGap: Dimensions.paddingDefault,
    minHeight: 64,
    paddingHorizontal: Dimensions.paddingDefault,
  },
  texts: { flex: 1, minWidth: isZoomedIn ? '70%' : 0 },
  label: { fontFamily: Fonts.KoHo_SemiBold, fontSize: textOfWidth(4.2) },
  second: { color: Colors.gray, fontSize: textOfWidth(3.4) },
});
