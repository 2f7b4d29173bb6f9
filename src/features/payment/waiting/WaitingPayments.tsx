import { isEqual } from 'es-toolkit';
import { StyleSheet, View } from 'react-native';
import { covered, showModal } from '@/app/core/facade';
import { answers } from '@/app/core/messages';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { format } from '@/app/core/text';
import { Dimensions } from '@/app/core/theme/dimensions';
import { translate } from '@/app/core/translation';
import { useWhileSeen } from '@/app/core/useWhileSeen';
import { useTimely } from '@/app/hooks/useTimely';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { movePayment } from '@/state/payment/movePayment';
import {
  canGiveUp,
  codeOf,
  type PaymentRecord,
  paymentRefused,
  waitingPayments,
} from '@/state/payment/records';
import { Card } from '@/ui/Card';
import { AppText } from '@/ui/text/AppText';
import { Link } from '@/ui/text/Link';
import { describeUnpaid, subjectOf, tellPayment, watchPayment } from '../flow/lateMoney';
import { useOpenBooking } from '../flow/useHeldBooking';

interface Props {
  navigation?: AnyNavigation;
}

function describe(payment: PaymentRecord): string {
  const { booking, stage, attempts } = payment;
  // Of a new trip whose answer got lost only an e-mail can tell.
  if (!booking)
    return translate(attempts.at(-1)?.onlyBooks ? 'booking_without_answer' : 'payment_without_answer');
  const unpaid = describeUnpaid(payment);
  return stage === 'perhapsPaid' ? `${unpaid} ${translate('money_may_come')}` : unpaid;
}

function WaitingPayment({ payment, navigation }: Props & { payment: PaymentRecord }) {
  const { id, booking } = payment;
  // The text names the time until when, and so changes when the code runs out.
  const text = useTimely(() => describe(payment));
  const code = codeOf(payment);
  const store = useAppStore();
  const openBooking = useOpenBooking(navigation);

  const isTrip = subjectOf(payment) === 'trip';
  const question = isTrip ? 'give_up_trip_question' : 'remove_unpaid_extras_question';
  const giveUp = () =>
    showModal({
      status: true,
      content: format(translate(question), booking?.locator ?? ''),
      ...(isTrip ? answers.givingUp() : answers.removing()),
      actionRight: () => void covered(() => movePayment(payment, store, 'unwanted')).then(tellPayment),
    });

  return (
    <Card style={styles.card}>
      <AppText>{text}</AppText>
      <View style={styles.ways}>
        {booking ? (
          <Link text={translate('to_booking')} onPress={() => void openBooking(booking)} />
        ) : (
          <Link text={translate('close')} onPress={() => store.dispatch(paymentRefused({ id }))} />
        )}
        {code && (
          <Link
            text={translate('show_payment_code')}
            onPress={() => NavigationService.navigate('Webview', { url: code.page }, navigation)}
          />
        )}
        {canGiveUp(payment) && <Link text={translate('give_up_payment')} onPress={giveUp} />}
      </View>
    </Card>
  );
}

/** What the traveller has begun to pay and has left since, also before the app was closed. */
export function WaitingPayments({ navigation }: Props) {
  const store = useAppStore();
  const payments = useAppSelector(waitingPayments, isEqual);

  useWhileSeen(() => {
    for (const payment of waitingPayments(store.getState())) {
      if (payment.booking) void watchPayment(store, payment);
    }
  });

  return payments.map((payment) => (
    <WaitingPayment key={payment.id} payment={payment} navigation={navigation} />
  ));
}

const styles = StyleSheet.create({
  card: { gap: 4, margin: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
  ways: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 20 },
});
