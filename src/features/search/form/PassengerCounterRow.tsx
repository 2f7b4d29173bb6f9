import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Fonts } from '@/app/core/theme/fonts';
import { isZoomedIn, percentOfWidth, textOfWidth } from '@/app/core/theme/screen';
import { translate } from '@/app/core/translation';
import { ButtonIcon } from '@/ui/buttons/ButtonIcon';
import { Icon, type IconSpec } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';

interface Props {
  label: string;
  labelSecond: string;
  number: number;
  /** Whether the number may become this one. */
  canBe: (number: number) => boolean;
  onPress: (number: number) => void;
  icon?: IconSpec;
  style?: StyleProp<ViewStyle>;
}

/** How many travellers there are of one type. */
export function PassengerCounterRow({ label, labelSecond, number, canBe, onPress, icon, style }: Props) {
  function step(name: 'minus' | 'plus', action: string, next: number) {
    const disabled = !canBe(next);
    return (
      <ButtonIcon
        accessibilityLabel={`${translate(action)}: ${label}`}
        icon={{ name, size: percentOfWidth(3.6), color: Colors.primaryColor }}
        disabled={disabled}
        repeats
        onPress={() => onPress(next)}
        style={[styles.button, disabled && styles.disabled]}
      />
    );
  }

  return (
    <View style={[styles.row, style]}>
      {icon && <Icon size={percentOfWidth(6)} color={Colors.primaryColor} {...icon} />}
      <View style={styles.texts}>
        <AppText style={styles.label}>{label}</AppText>
        <AppText style={styles.second}>{labelSecond}</AppText>
      </View>
      <View style={styles.steps}>
        {step('minus', 'label_decrease', number - 1)}
        <AppText aria-live="polite" style={styles.number}>
          {number}
        </AppText>
        {step('plus', 'label_increase', number + 1)}
      </View>
    </View>
  );
}

const BUTTON_SIZE = 44;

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
  steps: { flexDirection: 'row', alignItems: 'center', columnGap: Dimensions.paddingDefault },
  label: { fontFamily: Fonts.KoHo_SemiBold, fontSize: textOfWidth(4.2) },
  second: { color: Colors.gray, fontSize: textOfWidth(3.4) },
  button: {
    width: BUTTON_SIZE,
    height: BUTTON_SIZE,
    borderWidth: 1,
    borderColor: Colors.primaryColor,
    borderRadius: BUTTON_SIZE / 2,
  },
  disabled: { opacity: 0.3 },
  number: {
    minWidth: percentOfWidth(5),
    textAlign: 'center',
    fontFamily: Fonts.KoHo_Bold,
    fontSize: textOfWidth(4.6),
  },
});
