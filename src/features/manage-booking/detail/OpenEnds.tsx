/*
 * Shows what is still open about a booking and gives a way to settle it. Two independent
 * conditions decide what appears: the store's outdated flag brings a warning with a button that
 * dispatches a refresh, and money owed together with unpaid extras brings a button that removes
 * them after a question. Both can show at once.
 */
import { StyleSheet, View } from 'react-native';
import { showModal } from '@/app/core/facade';
import { showAlert } from '@/app/core/messages';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { translate } from '@/app/core/translation';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { refreshReservation } from '@/state/myBooking/actions';
import { takeOutUnpaidExtras } from '@/state/payment/returnedPayment';
import { useAsk } from '@/state/useAsk';
import { Button } from '@/ui/buttons/Button';
import { InlineAlert } from '@/ui/InlineAlert';

/** What the traveller has to know of before anything else is done: the booking may be another by now, or isn't paid. */
export function OpenEnds({ isOwed }: { isOwed: boolean }) {
  const store = useAppStore();
  const ask = useAsk();
  const isOutdated = useAppSelector(({ myBooking }) => myBooking.isOutdated);
  const hasUnpaidExtras = useAppSelector(({ payment }) => payment.unpaidExtras !== undefined);

  // Reports failure by itself, since its caller drops the promise; success passes without a
  // message.
  async function takeOut() {
    if (!(await takeOutUnpaidExtras(store))) showAlert(translate('extras_not_removed'));
  }

  // Nothing is taken out by the first press: `takeOut` runs from the modal's right button alone.
  const askFirst = () =>
    showModal({
      status: true,
      content: translate('remove_unpaid_extras_question'),
      actionRight: () => void takeOut(),
    });

  // Mirrors the two conditions below, so that no empty padded box is left when neither holds.
  if (!isOutdated && !(isOwed && hasUnpaidExtras)) return null;
  return (
    <View style={styles.notes}>
      {isOutdated && (
        <>
          <InlineAlert type="warning" text={translate('booking_outdated')} />
          <Button
            title={translate('try')}
            onPress={() => void ask(refreshReservation())}
            styleContainer={styles.button}
          />
        </>
      )}
      {isOwed && hasUnpaidExtras && (
        <Button title={translate('remove_unpaid_extras')} onPress={askFirst} styleContainer={styles.button} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  notes: { gap: Dimensions.paddingSmall, padding: Dimensions.paddingDefault, paddingBottom: 0 },
  button: { backgroundColor: Colors.whiteColor },
});
