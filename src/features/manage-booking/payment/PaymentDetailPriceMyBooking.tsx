import { sumBy } from 'es-toolkit';
import { StyleSheet } from 'react-native';
import { roundMoney } from '@/app/core/money';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Fonts } from '@/app/core/theme/fonts';
import { translate } from '@/app/core/translation';
import { PaymentDetailPriceRow } from '@/features/common/PaymentDetailPriceRow';
import { amountOf } from '@/state/booking/prices';
import { isFilled } from '@/state/emptyRecord';
import { useAppSelector } from '@/state/hooks';
import { FeeQuoteStatus, type PriceObject } from '@/state/payment/types';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import { Card } from '@/ui/Card';
import { AppText } from '@/ui/text/AppText';
import { Heading } from '@/ui/text/Heading';

const NOTHING: PriceObject = { requirePayment: 0 };

interface Props {
  /** The way of paying adds a fee that isn't known yet; its line is there from the start, so that nothing moves. */
  awaitsFee?: boolean;
}

/** What a change of a booking costs, line by line: the new price, what is paid already, the fees, and the rest. */
export function PaymentDetailPriceMyBooking({ awaitsFee }: Props) {
  const payment = useAppSelector((state) => state.payment);
  const formatMoney = useAppSelector(({ main }) => main.formatMoney);
  const { priceObject, processing_fee, routing_fee, travelInsuranceFee = [] } = payment;
  const { requirePayment, paid, newPrice } = isFilled<PriceObject>(priceObject) ? priceObject : NOTHING;

  const changeFee = sumBy(routing_fee, (fee) => amountOf(fee));
  const insuranceFee = sumBy(travelInsuranceFee, (fee) => amountOf(fee));
  const fees = processing_fee.filter(({ totalAmount }) => totalAmount !== 0);
  const allFees = changeFee + insuranceFee + sumBy(fees, ({ totalAmount }) => totalAmount);
  // For another flight the reservation system's own total holds: it is what will be charged.
  const isQuoted = payment.statusGetProcessingFee === FeeQuoteStatus.Quoted;
  const quoted = isQuoted ? payment.totalQuotation : undefined;
  const base = roundMoney(Math.max(0, quoted ? quoted - allFees : requirePayment));
  const total = roundMoney(base + allFees);
  // Also a cheaper flight may cost something.
  const isFeeOpen = useAppSelector(({ myBooking }) => Boolean(myBooking.journeyChooseEdit)) && !isQuoted;
  const isQuoting = payment.statusGetProcessingFee === FeeQuoteStatus.Fetching;
  const money = (amount: number) => formatMoney?.func(amount);

  return (
    <Card style={styles.card}>
      <Heading>{translate('detail_payment')}</Heading>
      {newPrice !== undefined && (
        <>
          <PaymentDetailPriceRow title={translate('fee_flight_new')} price={money(newPrice)} />
          <PaymentDetailPriceRow
            title={translate('paid')}
            price={money(paid ?? 0)}
            stylePrice={styles.paid}
          />
        </>
      )}
      <PaymentDetailPriceRow title={translate('require_payment')} price={money(base)} />
      {insuranceFee > 0 && (
        <PaymentDetailPriceRow title={translate('travel_insurance_fee')} price={money(insuranceFee)} />
      )}
      {fees.map(({ totalAmount }, position) => (
        <PaymentDetailPriceRow
          // biome-ignore lint/suspicious/noArrayIndexKey: two fees may be alike
          key={position}
          title={translate('processing_fee')}
          price={money(totalAmount)}
        />
      ))}
      {awaitsFee && !fees.length && (
        <PaymentDetailPriceRow title={translate('processing_fee')} price={isQuoted ? money(0) : '–'} />
      )}
      {routing_fee.length > 0 && (
        <PaymentDetailPriceRow title={translate('fee_change_flight')} price={money(changeFee)} />
      )}
      <PaymentDetailPriceRow
        title={translate('total_payment')}
        price={total <= 0 && isFeeOpen ? '–' : money(total)}
        stylePrice={styles.total}
        style={styles.totalLine}
      />
      {total <= 0 && !isQuoting && !isFeeOpen && (
        <AppText style={styles.note}>
          <AppText style={styles.noteTitle}>{translate('note')}</AppText>
          {` ${translate('note_fee_new_smaller_fee_old_edit_flight')}`}
        </AppText>
      )}
      {isQuoting && <ActivityIndicator scale={0.5} backgroundColor="#ffffffb3" style={styles.cover} />}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: 8,
    margin: Dimensions.paddingDefault,
    marginBottom: 0,
    padding: Dimensions.paddingDefault,
  },
  paid: { color: Colors.activeColor },
  totalLine: { paddingTop: 8, borderTopWidth: 1, borderTopColor: Colors.separator },
  total: { fontFamily: Fonts.JambonoVN_Medium, fontSize: Dimensions.textHeader, color: Colors.primaryColor },
  note: { fontSize: Dimensions.textSmall },
  noteTitle: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textSmall },
  cover: { borderRadius: Dimensions.borderRadiusCard },
});
