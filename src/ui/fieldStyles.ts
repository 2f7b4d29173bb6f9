import { clamp } from 'es-toolkit';
import { StyleSheet } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Fonts } from '@/app/core/theme/fonts';
import { percentOfHeight, percentOfWidth } from '@/app/core/theme/screen';

export const FIELD_HEIGHT = clamp(percentOfHeight(5.8), 40, 45);

/** How a field shows whether its value is valid: an underline, a frame, or not at all. */
export type ValidityLook = 'line' | 'validBorder' | 'none' | '';

/** What all fields of forms share, whatever is entered in them. */
export const fieldStyles = StyleSheet.create({
  label: { color: Colors.gray, fontFamily: Fonts.KoHo_Regular, fontSize: percentOfWidth(3.5) },
  value: { color: '#333', fontFamily: Fonts.KoHo_SemiBold, fontSize: percentOfWidth(3.5) },
  placeholder: { color: Colors.gray, fontFamily: Fonts.KoHo_Regular, fontSize: percentOfWidth(3.7) },
  required: { color: Colors.dangerous },
  box: { height: FIELD_HEIGHT },
  validLine: { borderBottomWidth: 1, borderBottomColor: Colors.grayMedium },
  invalidLine: { borderBottomWidth: 1, borderBottomColor: Colors.dangerous },
  invalidFrame: { borderWidth: 1.5, borderColor: Colors.dangerous },
});

/** The border of a field. Some fields draw none while they are valid. */
export function validityBorder(look: ValidityLook | undefined, isValid: boolean, hasLineWhenValid = true) {
  if (look === 'line') return isValid ? hasLineWhenValid && fieldStyles.validLine : fieldStyles.invalidLine;
  return look === 'validBorder' && !isValid && fieldStyles.invalidFrame;
}
