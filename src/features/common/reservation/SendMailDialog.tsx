import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { regexEmail } from '@/core/patterns';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { screen } from '@/core/theme/screen';
import { Button } from '@/ui/buttons/Button';
import { InputCustom } from '@/ui/fields/InputCustom';
import { DialogTitle } from '@/ui/sheets/DialogTitle';
import { Modal } from '@/ui/sheets/Modal';

interface Props {
  /** The translation key of what is sent. */
  title: string;
  isOpen: boolean;
  onClose: () => void;
  /** Called with a valid address. */
  onSend: (email: string) => void;
  /** The address that stands there from the start. */
  email?: string;
  /** What else can be chosen, below the button. */
  children?: ReactNode;
}

/** Whether a text is an address, with nothing before it or behind. */
const isAddress = (text: string) => regexEmail.exec(text)?.[0] === text;

/** Asks for the address that something is sent to, and has it ready for the next time: the sending may fail. */
export function SendMailDialog({ isOpen, onClose, email: known = '', ...form }: Props) {
  const { title } = form;
  const [email, setEmail] = useState(known);
  return (
    <Modal
      name={translate(title)}
      isOpen={isOpen}
      position="center"
      pressOutSideClose
      onRequestClose={onClose}
    >
      {isOpen && <AddressForm {...form} email={email} onChangeEmail={setEmail} />}
    </Modal>
  );
}

interface FormProps extends Pick<Props, 'title' | 'onSend' | 'children'> {
  email: string;
  onChangeEmail: (email: string) => void;
}

function AddressForm({ title, onSend, email, onChangeEmail, children }: FormProps) {
  const [refusals, setRefusals] = useState(0);
  const error = refusals && !isAddress(email.trim()) ? translate('check_email') : undefined;

  function send() {
    const address = email.trim();
    if (isAddress(address)) onSend(address);
    else setRefusals(refusals + 1);
  }

  return (
    // Takes a press within the panel, which would close it if it were beside.
    <View style={styles.panel} onStartShouldSetResponder={() => true}>
      <DialogTitle style={styles.title}>{translate(title)}</DialogTitle>
      <InputCustom
        typeInput="line"
        placeholder="Email"
        accessibilityLabel="Email"
        keyboardType="email-address"
        autoCapitalize="none"
        autoComplete="email"
        autoFocus
        regex={regexEmail}
        emptyAble={false}
        forceValid={refusals}
        error={error}
        isAlone
        defaultValue={email}
        onChangeText={onChangeEmail}
        onSubmitEditing={send}
      />
      <Button title={translate('send')} onPress={send} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    gap: Dimensions.paddingDefault,
    width: screen.width * 0.8,
    padding: Dimensions.paddingMedium,
    borderRadius: Dimensions.borderRadius,
    backgroundColor: Colors.whiteColor,
  },
  title: { textAlign: 'center' },
});
