import { StyleSheet, View } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { translate } from '@/app/core/translation';
import { Button } from '@/ui/buttons/Button';

interface Props {
  canSave?: boolean;
  onCancel: () => void;
  onSave: () => void;
}

/** Below a card that is being edited. */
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
