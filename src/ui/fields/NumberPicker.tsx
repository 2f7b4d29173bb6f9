import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Fonts } from '@/app/core/theme/fonts';
import { translate } from '@/app/core/translation';
import { ButtonIcon } from '../buttons/ButtonIcon';
import { AppText } from '../text/AppText';

interface Props {
  /** What is counted, for a screen reader. */
  label: string;
  value: number;
  minValue?: number;
  maxValue?: number;
  onChange: (value: number) => void;
  style?: StyleProp<ViewStyle>;
}

/** A number between a minus and a plus. */
export function NumberPicker(props: Props) {
  const { label, value, minValue = 0, maxValue = Number.POSITIVE_INFINITY, onChange, style } = props;
  const step = (name: 'minus' | 'plus', action: string, next: number) => {
    const disabled = next < minValue || next > maxValue;
    return (
      <ButtonIcon
        accessibilityLabel={`${translate(action)}: ${label}`}
        icon={{ name, size: 14, color: Colors.primaryColor }}
        disabled={disabled}
        repeats
        onPress={() => onChange(next)}
        style={[styles.step, disabled && styles.disabled]}
      />
    );
  };
  return (
    <View style={[styles.row, style]}>
      {step('minus', 'label_decrease', value - 1)}
      <AppText aria-live="polite" style={styles.value}>
        {value}
      </AppText>
      {step('plus', 'label_increase', value + 1)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  step: { width: 40, height: 44 },
  disabled: { opacity: 0.3 },
  value: {
    minWidth: 22,
    textAlign: 'center',
    fontFamily: Fonts.KoHo_Bold,
    fontSize: Dimensions.textMedium,
  },
});
