/*
 * Shows the field for the code, a confirm button and a link to have the code sent again. The
 * component keeps nothing itself: each change goes up through completeOTB, so the owner holds the
 * password by the time paymentAurel is called.
 */
import { Keyboard, StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { CodeInput } from '@/features/common/CodeInput';
import { Button } from '@/ui/buttons/Button';
import { AppText } from '@/ui/text/AppText';
import { Heading } from '@/ui/text/Heading';
import { Link } from '@/ui/text/Link';

const LENGTH = 6;

interface Props {
  /** The whole password; empty while digits are missing. */
  completeOTB: (text: string) => void;
  /**
   * Called at every press, also while digits are missing, and without the code: the owner goes by
   * what completeOTB told it last.
   */
  paymentAurel: () => void;
  tryAgain: () => void;
}

/** Takes the one-time password for a payment from the wallet. */
export function PaymentOTPAurel({ completeOTB, paymentAurel, tryAgain }: Props) {
  // The empty code is passed on too, so that a password loses its validity once a digit is
  // deleted. The keyboard goes only when the code is whole.
  function change(code: string) {
    completeOTB(code);
    if (code) Keyboard.dismiss();
  }

  return (
    <View style={styles.entry}>
      <Heading>{translate('verification')}</Heading>
      <AppText>{translate('verification_OTP')}</AppText>
      <CodeInput label={translate('verification')} length={LENGTH} onChange={change} />
      <Button title={translate('confirm')} onPress={paymentAurel} />
      <View style={styles.again}>
        <AppText>{translate('not_receive_code')}</AppText>
        <Link text={translate('resend')} onPress={tryAgain} style={styles.resend} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  entry: { gap: Dimensions.paddingMedium },
  again: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', gap: 4 },
  resend: { justifyContent: 'center', minHeight: 44 },
});
