import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { regexEmail } from '@/app/core/patterns';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { screen } from '@/app/core/theme/screen';
import { translate } from '@/app/core/translation';
import { Button } from '@/ui/buttons/Button';
import { InputCustom } from '@/ui/fields/InputCustom';
import { DialogTitle } from '@/ui/sheets/DialogTitle';
import { Modal } from '@/ui/sheets/Modal';

interface Props {
  /** Translation key: what is sent. */
  title: string;
  isOpen: boolean;
  onClose: () => void;
  /** Called with a valid address. */
  onSend: (email: string) => void;
  /** Stands there from the start. */
  email?: string;
  /** For whoever wants to show it again the next time. */
  onChangeEmail?: (email: string) => void;
  /** What else can be chosen, below the button. */
  children?: ReactNode;
}

/** Nothing stands before it or behind. */
const isAddress = (text: string) => regexEmail.exec(text)?.[0] === text;

/** Asks for the address that something is sent to. */
export function SendMailDialog({ isOpen, onClose, ...form }: Props) {
  const { title } = form;
  return (
    <Modal
      name={translate(title)}
      isOpen={isOpen}
      position="center"
      pressOutSideClose
      onRequestClose={onClose}
    >
      {isOpen && <AddressForm {...form} />}
    </Modal>
  );
}

function AddressForm({
  title,
  onSend,
  onChangeEmail,
  children,
  ...given
}: Omit<Props, 'isOpen' | 'onClose'>) {
  const [email, setEmail] = useState(given.email ?? '');
  const [refusals, setRefusals] = useState(0);
  const error = refusals && !isAddress(email.trim()) ? translate('check_email') : undefined;

  function change(text: string) {
    setEmail(text);
    onChangeEmail?.(text);
  }

  function send() {
    const address = email.trim();
    if (isAddress(address)) onSend(address);
    else setRefusals(refusals + 1);
  }

  return (
    // A press within the panel is none beside it.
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
        onChangeText={change}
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
