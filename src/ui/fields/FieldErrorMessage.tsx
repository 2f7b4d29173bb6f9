import { StyleSheet } from 'react-native';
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

const styles = StyleSheet.create({
  // Without opacity, phones' screen readers would pass it over.
  unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', color: 'transparent' },
});
