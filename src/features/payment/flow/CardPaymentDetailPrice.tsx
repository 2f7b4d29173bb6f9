/*
 * Renders the price card of a payment from the store: the provisional price, the fees on top of
 * it, the vouchers as negative amounts and the total. The component adds up the change and
 * insurance fees itself, but takes the total from selectAmountDue, for the flow that flowOf finds
 * in the route. The rows are not summed into that total, so a charge that the selector counts
 * needs a row of its own here to be seen.
 */
import { sumBy } from 'es-toolkit';
import { StyleSheet } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Fonts } from '@/app/core/theme/fonts';
import { translate } from '@/app/core/translation';
import type { ModuleProps } from '@/app/pages/moduleProps';
import { PaymentDetailPriceRow } from '@/features/common/PaymentDetailPriceRow';
import { amountOf } from '@/state/booking/prices';
import { useAppSelector } from '@/state/hooks';
import { FeeQuoteStatus } from '@/state/payment/types';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import { Card } from '@/ui/Card';
import { Heading } from '@/ui/text/Heading';
import { selectVouchers, voucherAmount } from './amounts';
import { flowOf } from './flowOf';
import { selectAmountDue } from './paymentRequest';

interface Props extends Pick<ModuleProps, 'route'> {
  /** The way of paying adds a fee that isn't known yet; its line is there from the start, so that nothing moves. */
  awaitsFee?: boolean;
}

/** The price, what the way of paying adds to it, what vouchers take off, and what is left. */
export function CardPaymentDetailPrice({ route, awaitsFee }: Props) {
  const price = useAppSelector(({ payment }) => payment.totalPrice);
  const fees = useAppSelector(({ payment }) => payment.processing_fee);
  // Summing inside the selector yields a plain number, which stays equal when the list is replaced
  // by one with the same sum. Fees of 10 and 15 give one row of 25; an empty list gives 0 and no
  // row.
  const changeFee = useAppSelector(({ payment }) => sumBy(payment.routing_fee, (fee) => amountOf(fee)));
  // The insurance fee may be absent from the state; the empty list then makes the sum 0, which
  // leaves its row out.
  const insuranceFee = useAppSelector(({ payment }) =>
    sumBy(payment.travelInsuranceFee ?? [], (fee) => amountOf(fee)),
  );
  const vouchers = useAppSelector(selectVouchers);
  // While a quote is being fetched the rows stay in place under a half-transparent cover, so the
  // figures known so far remain visible.
  const isQuoting = useAppSelector(
    ({ payment }) => payment.statusGetProcessingFee === FeeQuoteStatus.Fetching,
  );
  // Compared with price to decide on the total line: 100 against 100 would only repeat the first
  // row, so the line is left out, while 80 against 100 shows it. With awaitsFee the line is there
  // even when both are equal.
  const total = useAppSelector((state) => selectAmountDue(state, flowOf(route)));
  const formatMoney = useAppSelector(({ main }) => main.formatMoney);

  // The sums are compared with 0 instead of being used as conditions themselves, because React
  // Native can't render a bare 0 outside a text element. Fees of 0 get no row, yet the dash
  // depends on the unfiltered list: a quote that consists of one zero fee shows neither.
  return (
    <Card style={styles.card}>
      <Heading>{translate('detail_payment')}</Heading>
      <PaymentDetailPriceRow title={translate('provisional')} price={formatMoney?.func(price)} />
      {insuranceFee > 0 && (
        <PaymentDetailPriceRow
          title={translate('travel_insurance_fee')}
          price={formatMoney?.func(insuranceFee)}
        />
      )}
      {changeFee > 0 && (
        <PaymentDetailPriceRow title={translate('fee_change_flight')} price={formatMoney?.func(changeFee)} />
      )}
      {fees
        .filter(({ totalAmount }) => totalAmount !== 0)
        .map(({ totalAmount }, position) => (
          <PaymentDetailPriceRow
            // biome-ignore lint/suspicious/noArrayIndexKey: two fees may be alike
            key={position}
            title={translate('processing_fee')}
            price={formatMoney?.func(totalAmount)}
          />
        ))}
      {awaitsFee && !fees.length && <PaymentDetailPriceRow title={translate('processing_fee')} price="–" />}
      {vouchers.map((voucher, position) => (
        <PaymentDetailPriceRow
          // biome-ignore lint/suspicious/noArrayIndexKey: one serial number may pay in several parts
          key={position}
          title={translate('voucher')}
          price={formatMoney?.func(-voucherAmount(voucher))}
          stylePrice={styles.discount}
        />
      ))}
      {(awaitsFee || total !== price) && (
        <PaymentDetailPriceRow
          title={translate('total_payment')}
          price={formatMoney?.func(total)}
          stylePrice={styles.total}
          style={styles.totalLine}
        />
      )}
      {isQuoting && <ActivityIndicator scale={0.5} backgroundColor="#ffffffb3" style={styles.cover} />}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8, margin: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
  discount: { color: Colors.activeColor },
  totalLine: { paddingTop: 8, borderTopWidth: 1, borderTopColor: Colors.separator },
  total: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textMedium, color: Colors.primaryColor },
  cover: { borderRadius: Dimensions.borderRadiusCard },
});
