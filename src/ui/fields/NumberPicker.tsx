import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth, textOfWidth } from '@/core/theme/screen';
import { ButtonIcon } from '../buttons/ButtonIcon';
import { AppText } from '../text/AppText';

interface Props {
  /** What is counted, for a screen reader. */
  label: string;
  value: number;
  minValue?: number;
  maxValue?: number;
  /** Whether the number may become this one, where no limits say it. */
  canBe?: (value: number) => boolean;
  /** In the main place of a page, with a circle around each button. */
  isLarge?: boolean;
  onChange: (value: number) => void;
  style?: StyleProp<ViewStyle>;
}

/** A number between a minus and a plus. */
export function NumberPicker(props: Props) {
  const { label, value, minValue = 0, maxValue = Number.POSITIVE_INFINITY, isLarge, onChange, style } = props;
  const { canBe = (next) => next >= minValue && next <= maxValue } = props;
  const step = (name: 'minus' | 'plus', action: string, next: number) => {
    const disabled = !canBe(next);
    return (
      <ButtonIcon
        accessibilityLabel={`${translate(action)}: ${label}`}
        icon={{ name, size: isLarge ? percentOfWidth(3.6) : 14, color: Colors.primaryColor }}
        disabled={disabled}
        repeats
        onPress={() => onChange(next)}
        style={[isLarge ? styles.circle : styles.step, disabled && styles.disabled]}
      />
    );
  };
  return (
    <View style={[styles.row, isLarge && styles.largeRow, style]}>
      {step('minus', 'label_decrease', value - 1)}
      <AppText aria-live="polite" style={[styles.value, isLarge && styles.largeValue]}>
        {value}
      </AppText>
      {step('plus', 'label_increase', value + 1)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  largeRow: { columnGap: Dimensions.paddingDefault },
  step: { width: 40, height: 44 },
  circle: { width: 44, height: 44, borderWidth: 1, borderColor: Colors.primaryColor, borderRadius: 22 },
  disabled: { opacity: 0.3 },
  value: {
    minWidth: 22,
    textAlign: 'center',
    fontFamily: Fonts.KoHo_Bold,
    fontSize: Dimensions.textMedium,
  },
  largeValue: { minWidth: percentOfWidth(5), fontSize: textOfWidth(4.6) },
});
