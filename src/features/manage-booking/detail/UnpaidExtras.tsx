import { StyleSheet } from 'react-native';
import { showModal } from '@/app/core/facade';
import { showAlert } from '@/app/core/messages';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { translate } from '@/app/core/translation';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { takeOutUnpaidExtras } from '@/state/payment/returnedPayment';
import { Button } from '@/ui/buttons/Button';

/** Extras that were bought just now and aren't paid needn't be kept. */
export function UnpaidExtras() {
  const store = useAppStore();
  const isOwed = useAppSelector(({ myBooking }) => Boolean(myBooking.reservation?.remainingAmount));
  const hasUnpaid = useAppSelector(({ payment }) => payment.unpaidExtras !== undefined);
  if (!isOwed || !hasUnpaid) return null;

  async function takeOut() {
    if (!(await takeOutUnpaidExtras(store))) showAlert(translate('extras_not_removed'));
  }

  return (
    <Button
      title={translate('remove_unpaid_extras')}
      onPress={() =>
        showModal({
          status: true,
          content: translate('remove_unpaid_extras_question'),
          actionRight: () => void takeOut(),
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
