/*
 * Renders a removal button while the payment in play carries wishes and the booking still has an
 * amount left. Pressing it hands the payment to `askToGiveUp`, whose `end` callback passes the
 * resulting record to `tell`, which refreshes the booking and then reports how things stand.
 */
import { StyleSheet } from 'react-native';
import { answers, showAlert } from '@/core/messages';
import { covered } from '@/core/overlay';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { askToGiveUp } from '@/features/common/reservation/askToGiveUp';
import { askAboutUnpaid } from '@/features/common/services/givenUp';
import { answerTo } from '@/state/effects';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { refreshReservation } from '@/state/myBooking/actions';
import { mayBePaid, paymentInPlay } from '@/state/payment/records';
import type { PaymentRecord } from '@/state/payment/types';
import { Button } from '@/ui/buttons/Button';

/** Offers to take out extras that were bought just now and aren't paid. */
export function UnpaidExtras() {
  const store = useAppStore();
  const payment = useAppSelector(paymentInPlay);
  // A missing reservation and a remaining amount of 0 both hide the button.
  const isOwing = useAppSelector(({ myBooking }) => Boolean(myBooking.reservation?.remainingAmount));
  // While nobody knows whether a request was done, there may be nothing to take out.
  if (!payment?.wishes || !isOwing) return null;

  // Waits for the refresh before it speaks, so a message comes after the booking was asked for
  // anew. A 'paid' record wins over the rest; leftover wishes are mentioned unless the stage is
  // 'ended', and otherwise nothing is said.
  async function tell(left: PaymentRecord) {
    await covered(() => answerTo(store.dispatch(refreshReservation())));
    const { stage, wishes, booking } = left;
    if (stage === 'paid') showAlert(format(translate('payment_arrived'), booking?.locator ?? ''));
    else if (wishes && stage !== 'ended')
      showAlert(translate(mayBePaid(left) ? 'money_may_come' : 'extras_not_removed'));
  }

  return (
    <Button
      title={translate('remove_unpaid_extras')}
      onPress={() =>
        askToGiveUp(store, payment, {
          question: askAboutUnpaid(payment),
          answers: answers.removing(),
          end: (left) => void tell(left),
        })
      }
      styleContainer={styles.button}
    />
  );
}

const styles = StyleSheet.create({
  button: {
    width: 'auto',
    margin: Dimensions.paddingDefault,
    marginBottom: 0,
    backgroundColor: Colors.whiteColor,
  },
});
