import { StyleSheet } from 'react-native';
import { AppText } from './AppText';
import { type FieldError, messageOf } from './fieldReports';

interface Props {
  /** For the field to refer to. */
  id?: string;
  error: FieldError;
}

/** Tells a screen reader what is wrong; for the eye the field has its red border. */
export function FieldErrorMessage({ id, error }: Props) {
  return (
    <AppText nativeID={id} aria-live="polite" style={styles.unseen}>
      {messageOf(error)}
    </AppText>
  );
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', opacity: 0 },
});
