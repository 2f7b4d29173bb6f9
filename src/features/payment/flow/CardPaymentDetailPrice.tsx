import { StyleSheet, View } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Fonts } from '@/app/core/theme/fonts';
import { translate } from '@/app/core/translation';
import type { ModuleProps } from '@/app/pages/moduleProps';
import { useAppSelector } from '@/state/hooks';
import { FeeQuoteStatus } from '@/state/payment/types';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { acceptedVouchers, voucherAmount } from './amounts';
import { flowOf } from './flowOf';
import { selectAmountDue } from './paymentRequest';

interface RowProps {
  title: string;
  price?: string;
  kind?: 'discount' | 'total';
}

function PaymentDetailPriceRow({ title, price, kind }: RowProps) {
  const style = kind && styles[kind];
  return (
    <View style={styles.row}>
      <AppText style={[styles.label, kind === 'total' && style]}>{translate(title).trim()}</AppText>
      <AppText style={[styles.price, style]}>{price}</AppText>
    </View>
  );
}

/** The price, what the way of paying adds to it, what vouchers take off, and what is left. */
export function CardPaymentDetailPrice({ route }: Pick<ModuleProps, 'route'>) {
  const price = useAppSelector(({ payment }) => payment.totalPrice);
  const fees = useAppSelector(({ payment }) => payment.processing_fee);
  const vouchers = useAppSelector(({ booking }) => booking.voucher_data);
  const isQuoting = useAppSelector(
    ({ payment }) => payment.statusGetProcessingFee === FeeQuoteStatus.Fetching,
  );
  const total = useAppSelector((state) => selectAmountDue(state, flowOf(route)));
  const formatMoney = useAppSelector(({ main }) => main.formatMoney);

  return (
    <Card style={styles.card}>
      <AppText accessibilityRole="header" style={styles.heading}>
        {translate('detail_payment')}
      </AppText>
      <PaymentDetailPriceRow title="provisional" price={formatMoney?.func(price)} />
      {fees
        .filter(({ totalAmount }) => totalAmount !== 0)
        .map(({ totalAmount }) => (
          <PaymentDetailPriceRow
            key={totalAmount}
            title="processing_fee"
            price={formatMoney?.func(totalAmount)}
          />
        ))}
      {acceptedVouchers(vouchers).map((voucher, position) => (
        <PaymentDetailPriceRow
          // biome-ignore lint/suspicious/noArrayIndexKey: one serial number may pay in several parts
          key={position}
          title="voucher"
          price={formatMoney?.func(-voucherAmount(voucher))}
          kind="discount"
        />
      ))}
      {total !== price && (
        <View style={styles.totalLine}>
          <PaymentDetailPriceRow title="total_payment" price={formatMoney?.func(total)} kind="total" />
        </View>
      )}
      {isQuoting && <ActivityIndicator scale={0.5} backgroundColor="#ffffffb3" style={styles.cover} />}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8, margin: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
  heading: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textMedium },
  row: { flexDirection: 'row', gap: 12 },
  label: { flex: 1 },
  price: { fontFamily: Fonts.KoHo_SemiBold },
  discount: { color: '#1E7B34' },
  totalLine: { paddingTop: 8, borderTopWidth: 1, borderTopColor: Colors.separator },
  total: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textMedium, color: Colors.primaryColor },
  cover: { borderRadius: Dimensions.borderRadiusCard },
});
