import { clamp } from 'es-toolkit';
import { Platform, StyleSheet } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight, textOfWidth } from '@/core/theme/screen';

export const FIELD_HEIGHT = clamp(percentOfHeight(5.8), 40, 45);

/** A browser zooms into a smaller text when it gets the cursor, and doesn't zoom back. */
export const TYPED_TEXT_SIZE =
  Platform.OS === 'web' ? Math.max(16, Dimensions.textNormal) : Dimensions.textNormal;

/** How a field shows whether its value is valid: an underline, a frame, or not at all. */
export type ValidityLook = 'line' | 'validBorder' | 'none' | '';

/** What all fields of forms share, whatever is entered in them. */
export const fieldStyles = StyleSheet.create({
  label: { color: Colors.gray, fontFamily: Fonts.KoHo_Regular, fontSize: textOfWidth(3.5) },
  value: { color: Colors.black, fontFamily: Fonts.KoHo_SemiBold, fontSize: TYPED_TEXT_SIZE },
  placeholder: { color: Colors.gray, fontFamily: Fonts.KoHo_Regular, fontSize: textOfWidth(3.7) },
  required: { color: Colors.dangerous },
  box: { height: FIELD_HEIGHT },
  validLine: { borderBottomWidth: 1, borderBottomColor: Colors.grayMedium },
  invalidLine: { borderBottomWidth: 1, borderBottomColor: Colors.dangerous },
  invalidFrame: { borderWidth: 1.5, borderColor: Colors.dangerous },
});

export function validityBorder(look: ValidityLook | undefined, isValid: boolean) {
  if (look === 'line') return isValid ? fieldStyles.validLine : fieldStyles.invalidLine;
  return look === 'validBorder' && !isValid && fieldStyles.invalidFrame;
}
