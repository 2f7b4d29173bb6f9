/*
 * Lists the vouchers that already count towards the price, a row each with serial number and
 * amount, above one button that takes them back. The vouchers come in as a prop, while the money
 * format is read from the store. A press dispatches voucherDel without an argument, so it isn't
 * tied to a single row.
 */
import { StyleSheet, View } from 'react-native';
import type { PaymentTransaction } from '@/core/records/payments';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { voucherDel } from '@/state/payment/actions';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';
import { voucherAmount } from '../price/amounts';

/**
 * The criteria are typed loosely, hence the cast. Where a link of the chain is missing the result
 * is undefined, and the row shows its amount beside an empty number.
 */
const serialNumberOf = ({ paymentMethodCriteria }: PaymentTransaction) =>
  (paymentMethodCriteria?.voucher as { SerialNumber?: string } | undefined)?.SerialNumber;

/** What each voucher pays, and the way to take them back. */
export function AppliedVouchers({ vouchers }: { vouchers: readonly PaymentTransaction[] }) {
  const dispatch = useAppDispatch();
  // May be unset, in which case the amounts stay blank. The sign is turned for display: a
  // voucherAmount of 50 is formatted as -50.
  const formatMoney = useAppSelector(({ main }) => main.formatMoney);
  return (
    <View style={styles.list}>
      {vouchers.map((voucher, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: one serial number may pay in several parts
        <View key={position} style={styles.row}>
          <AppText style={styles.number}>{serialNumberOf(voucher)}</AppText>
          <AppText style={styles.amount}>{formatMoney?.func(-voucherAmount(voucher))}</AppText>
        </View>
      ))}
      <PressableArea onPress={() => dispatch(voucherDel())} style={styles.remove}>
        <Icon name="close_round" size={Dimensions.iconSmall} color={Colors.gray} />
        <AppText>{translate('abort_voucher')}</AppText>
      </PressableArea>
    </View>
  );
}

/**
 * The number takes the free width of its row, which pushes the amount to the far edge.
 */
const styles = StyleSheet.create({
  list: { gap: 4, padding: Dimensions.paddingDefault, paddingTop: 0 },
  row: { flexDirection: 'row' },
  number: { flex: 1, fontFamily: Fonts.KoHo_SemiBold },
  amount: { fontFamily: Fonts.KoHo_Bold, color: Colors.activeColor },
  remove: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
});
