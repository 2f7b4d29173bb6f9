import { useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Button } from '@/ui/buttons/Button';
import { Card } from '@/ui/Card';
import { InputCustom } from '@/ui/fields/InputCustom';
import { Modal } from '@/ui/sheets/Modal';
import { AppText } from '@/ui/text/AppText';

/** The word that has to be typed, as it stands here, whatever the language. */
const WORD = 'confirm';

interface Props {
  isOpen: boolean;
  onClose: () => void;
  onConfirm: () => void;
}

/** Asks once more before the account is deleted for good. */
export function ConfirmDeletion({ isOpen, onClose, onConfirm }: Props) {
  const [typed, setTyped] = useState('');

  function close() {
    Keyboard.dismiss();
    setTyped('');
    onClose();
  }

  function confirm() {
    if (typed !== WORD) return;
    close();
    onConfirm();
  }

  return (
    <Modal
      isOpen={isOpen}
      position="center"
      pressOutSideClose
      onRequestClose={close}
      name={translate('delete_account')}
    >
      {/* A tap beside the card closes it, but one on it doesn't. */}
      <Card onStartShouldSetResponder={() => true} style={styles.card}>
        <AppText>{translate('prompt_delete_account_input_email_confirmation')}</AppText>
        <InputCustom
          placeholder={WORD}
          defaultValue={typed}
          onChangeText={setTyped}
          autoCapitalize="none"
          onSubmitEditing={confirm}
          typeInput="line"
        />
        <Button
          title={translate('confirm')}
          disabled={typed !== WORD}
          onPress={confirm}
          styleContainer={{ backgroundColor: Colors.dangerous }}
        />
      </Card>
    </Modal>
  );
}

const styles = StyleSheet.create({
  card: { gap: Dimensions.paddingDefault, width: '85%', padding: Dimensions.paddingMedium },
});
