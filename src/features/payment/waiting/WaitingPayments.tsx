/*
 * Shows a card for each payment that `shownPayments` selects, with links to open its booking, show
 * its payment code, give it up or hide it. When the list is seen, and again when a lost return
 * address arrives, it starts to settle the payments that have a booking. Nothing on screen waits
 * for that: the cards are drawn from the store and follow the records there. Hiding a notice goes
 * the same way, as a changed record that is dispatched.
 */
import { isEqual } from 'es-toolkit';
import { StyleSheet, View } from 'react-native';
import { answers } from '@/core/messages';
import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { useWhileSeen } from '@/core/useWhileSeen';
import { answersToGivingUp, askToGiveUp } from '@/features/common/reservation/askToGiveUp';
import { askAboutUnpaid } from '@/features/common/services/givenUp';
import { useTimely } from '@/frame/hooks/useTimely';
import { selectOwner } from '@/state/auth/selectors';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { subjectOfRequest } from '@/state/payment/earlier';
import { canGiveUp } from '@/state/payment/move';
import { codeOf, paymentMoved, shownPayments } from '@/state/payment/records';
import { hearOfPaid } from '@/state/payment/saidByProviders';
import type { PaymentRecord } from '@/state/payment/types';
import { expectLostReturn, takeReturned } from '@/state/returned';
import { Card } from '@/ui/Card';
import { AppText } from '@/ui/text/AppText';
import { Link } from '@/ui/text/Link';
import { describePayment, flightText, subjectOf } from '../flow/describePayment';
import { settleInBackground, tellPayment } from '../flow/lateMoney';
import { readOutcome } from '../flow/outcome';
import { useOpenBooking } from '../flow/useHeldBooking';

interface Props {
  navigation?: AnyNavigation;
}

function describe(payment: PaymentRecord): string {
  const { booking, owner, firstFlight } = payment;
  // `describePayment` may have nothing to say, and the empty string then keeps the result a
  // string.
  if (booking) return describePayment(payment) ?? '';
  // The app can ask nobody about a booking without a code. Travellers have the e-mail, and members the list of their bookings.
  const text = translate(`${subjectOfRequest(payment)}_without_answer`);
  // Only a payment with an owner gets the sentence that points to the list of trips. A known first
  // flight goes in front of either text, after the pattern "flight: text".
  const where = owner ? `${text} ${translate('see_my_trips')}` : text;
  return firstFlight ? `${flightText(firstFlight)}: ${where}` : where;
}

function WaitingPayment({ payment, navigation }: Props & { payment: PaymentRecord }) {
  const { booking } = payment;
  // The text names the time until when, and so changes when the code runs out.
  const text = useTimely(() => describe(payment));
  // Decides two things below: with a code there is a link to its page, and without one even the
  // payer may hide the notice.
  const code = codeOf(payment);
  const store = useAppStore();
  const openBooking = useOpenBooking(navigation);

  // A guest's payment may be somebody else's than that of who has logged in since.
  const present = useAppSelector(selectOwner);
  // Compared with whoever is logged in now, so a payment stops being one's own as soon as
  // `selectOwner` gives another value than the one it was recorded with.
  const isOwn = payment.owner === present;
  // Nobody finds their own code elsewhere.
  const canHide = !isOwn || !code;
  // Hides the notice from the present owner only. The record stays in the store with a longer
  // `hiddenFrom`, so the payment itself goes on.
  function hide(): void {
    // The list is missing until somebody has hidden the notice. A new array is built because
    // records in the store must not be changed in place.
    const hiddenFrom = [...(payment.hiddenFrom ?? []), selectOwner(store.getState())];
    store.dispatch(paymentMoved({ ...payment, hiddenFrom }));
  }

  const isTrip = subjectOf(payment) === 'trip';
  // A trip is asked about with its locator, unpaid extras with a question and answers of their
  // own. Whatever the dialogue ends with is passed to `tellPayment`.
  const giveUp = () =>
    askToGiveUp(store, payment, {
      question: isTrip
        ? format(translate('give_up_trip_question'), booking?.locator ?? '')
        : askAboutUnpaid(payment),
      answers: isTrip ? answersToGivingUp() : answers.removing(),
      end: (left) => tellPayment(store, left),
    });

  return (
    <Card style={styles.card}>
      <AppText>{text}</AppText>
      <View style={styles.ways}>
        {booking && <Link text={translate('to_booking')} onPress={() => void openBooking(payment)} />}
        {code && (
          <Link
            text={translate('show_payment_code')}
            onPress={() => NavigationService.navigate('Webview', { url: code.page }, navigation)}
          />
        )}
        {isOwn && canGiveUp(payment) && (
          <Link text={translate(isTrip ? 'give_up_payment' : 'remove_unpaid_extras')} onPress={giveUp} />
        )}
        {canHide && <Link text={translate('hide_notice')} onPress={hide} />}
      </View>
    </Card>
  );
}

/** What the traveller has begun to pay and has left since, also before the app was closed. */
export function WaitingPayments({ navigation }: Props) {
  // The store itself is needed here because `look` also runs long after a render and must read the
  // payments as they are at that moment.
  const store = useAppStore();
  // Compares by content: a selector that builds a new array with equal records would otherwise
  // render all cards again after every action.
  const payments = useAppSelector(shownPayments, isEqual);

  // Without an address this is a plain look at the open payments. With one whose outcome reads
  // "promised", `hearOfPaid` runs before the loop, so the loop reads the state after it. The last
  // argument tells `settleInBackground` whether the traveller has just come back. The calls aren't
  // awaited, so one slow payment doesn't hold up the others.
  function look(returnedTo?: string): void {
    if (returnedTo && readOutcome(returnedTo) === 'promised') hearOfPaid(store);
    for (const payment of shownPayments(store.getState())) {
      if (payment.booking) void settleInBackground(store, payment, returnedTo !== undefined);
    }
  }
  useWhileSeen(() => {
    // An address that has already come in is dealt with first; later ones reach the callback
    // below.
    look(takeReturned());
    // The result has to be returned, or `useWhileSeen` would never get hold of it.
    return expectLostReturn((address) => {
      look(address);
      return true;
    });
  });

  // The key ties a card to its payment, so its state doesn't pass to a neighbour when a card above
  // it goes.
  return payments.map((payment) => (
    <WaitingPayment key={payment.id} payment={payment} navigation={navigation} />
  ));
}

const styles = StyleSheet.create({
  card: { gap: 4, margin: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
  // Each link takes a finger's 44 points, also where they need two lines.
  ways: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 20, rowGap: 29 },
});
