/*
 * Shows a card with the payment code's description and a link to its page, for as long as the
 * store has a payment in play that yields both.
 */
import { StyleSheet } from 'react-native';
import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { useTimely } from '@/frame/hooks/useTimely';
import { useAppSelector } from '@/state/hooks';
import { codeOf, paymentInPlay } from '@/state/payment/records';
import { Card } from '@/ui/Card';
import { AppText } from '@/ui/text/AppText';
import { Link } from '@/ui/text/Link';
import { describeCode } from '../flow/describePayment';

/** Says in the booking by when to pay with which code, as home and the message after paying do. */
export function PaymentCode({ navigation }: { navigation?: AnyNavigation }) {
  const payment = useAppSelector(paymentInPlay);
  // Handed over as a function, so the text can be worked out again without a change in the store.
  const text = useTimely(() => payment && describeCode(payment));
  const code = payment && codeOf(payment);
  // Either one may be missing, and a text without a page to open, or the reverse, draws nothing.
  if (!text || !code) return null;
  // The link opens the code's page in the app's web view, using the navigation given, if there is
  // one.
  return (
    <Card style={styles.card}>
      <AppText>{text}</AppText>
      <Link
        text={translate('show_payment_code')}
        onPress={() => NavigationService.navigate('Webview', { url: code.page }, navigation)}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 4, margin: Dimensions.paddingDefault, marginBottom: 0, padding: Dimensions.paddingDefault },
});
