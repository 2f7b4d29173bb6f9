import { type StyleProp, Text, type TextStyle } from 'react-native';
import { AppText } from '../text/AppText';
import { fieldStyles } from './fieldStyles';

export type LabelPosition = 'top' | 'left';

interface Props {
  text: string;
  required?: boolean;
  /** Beside the field, with a colon, instead of above it. */
  isBeside?: boolean;
  onPress?: () => void;
  style?: StyleProp<TextStyle>;
}

/** What a field asks for. The field carries the same name for screen readers. */
export function FieldLabel({ text, required, isBeside, onPress, style }: Props) {
  return (
    <AppText aria-hidden onPress={onPress} style={[fieldStyles.label, style]}>
      {isBeside ? `${text}:` : text}
      {required && <RequiredStar />}
    </AppText>
  );
}

/** Stands inside a text, and has its size. */
export const RequiredStar = () => <Text style={fieldStyles.required}> *</Text>;
