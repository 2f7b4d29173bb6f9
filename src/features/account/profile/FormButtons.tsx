/*
 * Draws cancel and save side by side at equal width and passes each press on to the caller,
 * without checking or keeping anything itself.
 */
import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Button } from '@/ui/buttons/Button';

interface Props {
  /**
   * Left out, it counts as true, so save can always be pressed. A form that does so has to check
   * its values in onSave.
   */
  canSave?: boolean;
  onCancel: () => void;
  onSave: () => void;
}

/** The buttons below a card that is being edited. */
export const FormButtons = ({ canSave = true, onCancel, onSave }: Props) => (
  <View style={styles.row}>
    <Button title={translate('cancel')} onPress={onCancel} styleContainer={styles.second} />
    <Button title={translate('save')} disabled={!canSave} onPress={onSave} styleContainer={styles.button} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: Dimensions.paddingDefault, paddingVertical: Dimensions.paddingDefault },
  button: { flex: 1 },
  second: { flex: 1, backgroundColor: Colors.whiteColor },
});
