import { StyleSheet } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { AppText } from '../text/AppText';
import { type FieldError, messageOf } from './fieldReports';

interface Props {
  /** For the field to refer to. */
  id?: string;
  error: FieldError;
}

/** Tells a screen reader what is wrong; for the eye the field has its red border. */
export function FieldErrorMessage({ id, error }: Props) {
  const message = messageOf(error);
  return (
    <AppText nativeID={id} accessible={!!message} aria-live="polite" style={styles.unseen}>
      {message}
    </AppText>
  );
}

/** The same for the eye, below the field's red line. */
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
