import { isEqual } from 'es-toolkit';
import { StyleSheet, View } from 'react-native';
import { covered, showModal } from '@/app/core/facade';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { format } from '@/app/core/text';
import { Dimensions } from '@/app/core/theme/dimensions';
import { translate } from '@/app/core/translation';
import { useWhileSeen } from '@/app/core/useWhileSeen';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { movePayment } from '@/state/payment/movePayment';
import {
  canGiveUp,
  isInTime,
  type PaymentPurpose,
  type PaymentRecord,
  waitingPayments,
} from '@/state/payment/records';
import { Card } from '@/ui/Card';
import { AppText } from '@/ui/text/AppText';
import { Link } from '@/ui/text/Link';
import { tellPayment, timeOf, watchPayment } from '../flow/lateMoney';
import { useOpenBooking } from '../flow/useHeldBooking';

interface Props {
  navigation?: AnyNavigation;
}

const headings: Record<PaymentPurpose, string> = {
  trip: 'trip_waits',
  extras: 'extras_wait',
  flight: 'flight_waits',
  balance: 'trip_waits',
};

const describe = ({ purpose, booking, until, stage }: PaymentRecord) =>
  [
    format(translate(headings[purpose]), booking?.locator ?? ''),
    until && format(translate('pay_until'), timeOf(until)),
    stage === 'perhapsPaid' && translate('money_may_come'),
  ]
    .filter(Boolean)
    .join(' ');

/** What the traveller has begun to pay and has left since, also before the app was closed. */
export function WaitingPayments({ navigation }: Props) {
  const store = useAppStore();
  const payments = useAppSelector(waitingPayments, isEqual);
  const openBooking = useOpenBooking(navigation);

  useWhileSeen(() => {
    for (const payment of waitingPayments(store.getState())) void watchPayment(store, payment);
  });

  const giveUp = (payment: PaymentRecord) =>
    showModal({
      status: true,
      content: format(
        translate(payment.purpose === 'trip' ? 'give_up_trip_question' : 'remove_unpaid_extras_question'),
        payment.booking?.locator ?? '',
      ),
      actionRight: () => void covered(() => movePayment(payment, store, 'unwanted')).then(tellPayment),
    });

  return payments.map((payment) => (
    <Card key={payment.id} style={styles.card}>
      <AppText>{describe(payment)}</AppText>
      <View style={styles.ways}>
        <Link text={translate('to_booking')} onPress={() => void openBooking(payment.booking)} />
        {payment.codePage && isInTime(payment) && (
          <Link
            text={translate('show_payment_code')}
            onPress={() => NavigationService.navigate('Webview', { url: payment.codePage }, navigation)}
          />
        )}
        {canGiveUp(payment) && <Link text={translate('give_up_payment')} onPress={() => giveUp(payment)} />}
      </View>
    </Card>
  ));
}

const styles = StyleSheet.create({
  card: { gap: 4, margin: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
  ways: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 20 },
});
