import { StyleSheet } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { AppText } from '../text/AppText';
import { type FieldError, messageOf } from './fieldReports';
import type { ValidityLook } from './fieldStyles';

interface Props {
  /** For the field to refer to. */
  id?: string;
  error: FieldError;
  /** How the field shows its state. One that draws its line says below it what is wrong. */
  look?: ValidityLook;
  /** What else is to be known of the field, and is seen by other means. */
  hint?: string | false;
  /** For what is found out while nobody is in the field. */
  isNews?: boolean;
}

/** What is wrong with a field, read with it. Where an owner draws the frame, only screen readers learn it here. */
export function FieldErrorMessage({ id, error, look, hint, isNews }: Props) {
  const message = messageOf(error);
  return (
    <AppText
      nativeID={id}
      accessible={!!message}
      aria-live={isNews ? 'polite' : undefined}
      style={message && look === 'line' ? styles.text : styles.unseen}
    >
      {message || hint}
    </AppText>
  );
}

/** What is wrong with a field, for the eye alone, below the frame that the owner of the field draws. */
export function FieldErrorText({ error }: Pick<Props, 'error'>) {
  const message = messageOf(error);
  return message ? (
    <AppText aria-hidden style={styles.text}>
      {message}
    </AppText>
  ) : null;
}

const styles = StyleSheet.create({
  text: { marginTop: 2, color: Colors.dangerous, fontSize: Dimensions.textSmall },
  // Without opacity, phones' screen readers would pass it over.
  unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', color: 'transparent' },
});
