/*
 * Draws the card with a booking's code, its first passenger's contact details and the money side
 * of the payment. All figures come from the one payment handed in: the total, the shares in it
 * that concern everybody, the single payments where a voucher was used, and what is still owed.
 * Each amount goes through the formatter in the store, which may still be absent, leaving the
 * price undefined. Tapping the code copies it and raises a short message.
 */
import { sumBy } from 'es-toolkit';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { now } from '@/core/backends/clock';
import type { PaymentTransaction } from '@/core/records/payments';
import { createFullName } from '@/core/text';
import { dateFormat, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth } from '@/core/theme/screen';
import { getCollectingPhoneInfo } from '@/core/values';
import { clipboard } from '@/platform/clipboard/clipboard';
import { amountOf } from '@/state/booking/prices';
import { useAppSelector } from '@/state/hooks';
import { isPaid, isPriced, moneyIn } from '@/state/payment/bookingState';
import type { PaymentResult } from '@/state/payment/types';
import { useKeptState } from '@/state/resume';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Card } from '@/ui/Card';
import { QrCode } from '@/ui/pictures/QrCode';
import { ModalSnackbar } from '@/ui/sheets/ModalSnackbar';
import { AppText } from '@/ui/text/AppText';
import { Fact } from '@/ui/text/Fact';
import { Heading } from '@/ui/text/Heading';
import { PaymentDetailPriceRow } from '../flow/price/PaymentDetailPriceRow';

/**
 * Handed to the snackbar as its duration; when it is dismissed, `isCopied` falls back to false so
 * that the next copy can show it again.
 */
const TOAST_MS = 2000;

/** Charge type of what a way to pay costs. */
const PAYMENT_FEE = 'PM';

/**
 * Asks for the payment method alone, so it can test a whole transaction as well as one stripped of
 * other fields.
 */
const isVoucher = ({ paymentMethod }: Pick<PaymentTransaction, 'paymentMethod'>) =>
  paymentMethod.identifier === App.keyVoucher;

/** What is still to pay after a payment. Some airlines list the money a moment later, and call it owed until then. */
function owedAfter(payment: PaymentResult): number {
  const { data, record } = payment;
  // True while the booking holds no more money than before the payment. Say it held 0 before,
  // still lists 0 and reports 500 remaining: if `isPaid` holds, 0 is owed instead of 500. Once 500
  // is listed, the test fails and the booking's own remaining amount counts again. Without a
  // record there is nothing to compare, so the remaining amount stands.
  const isUnlisted = record && record.charged !== 'never' && moneyIn(data) <= record.before.money;
  return isUnlisted && isPaid(payment) ? 0 : data.remainingAmount;
}

/** Money that came by a code or a bank's page is listed as that of a booking on hold, which it no longer is. */
function nameOf({ paymentMethod }: Pick<PaymentTransaction, 'paymentMethod'>): string {
  // The voucher is tested first and gets a translated name; methods that match neither key keep
  // the description they came with.
  if (paymentMethod.identifier === App.keyVoucher) return translate('voucher');
  return paymentMethod.identifier === App.keyPayOnHold ? translate('paid') : paymentMethod.description;
}

/** The single payments, where a voucher is among them: how much was left for the card. */
function Payments({ transactions }: { transactions: readonly PaymentTransaction[] }) {
  const formatMoney = useAppSelector(({ main }) => main.formatMoney);
  // Entries without a key are dropped before the voucher test, so a voucher lacking one does not
  // bring up the list. The key also identifies the row for React.
  const made = transactions.filter(({ key }) => key);
  // One voucher is enough to list all keyed payments, the others included; with none, the total
  // alone has to do.
  if (!made.some(isVoucher)) return null;
  // The first currency amount is the one shown, and a payment without amounts counts as 0.
  return made.map(({ key, currencyAmounts, ...payment }) => (
    <PaymentDetailPriceRow
      key={key}
      title={nameOf(payment)}
      price={formatMoney?.func(currencyAmounts[0]?.totalAmount ?? 0)}
    />
  ));
}

/** What the total holds for all travellers together: insurance, and the fee for paying. */
function ForEverybody({
  charges,
  insurancePrice,
}: Pick<PaymentResult['data'], 'charges' | 'insurancePrice'>) {
  const formatMoney = useAppSelector(({ main }) => main.formatMoney);
  // Several charges may carry this code, so they are added up into one line below.
  const fees = charges.filter(({ chargeType }) => chargeType.code === PAYMENT_FEE);
  // The property names serve as translation keys and as React keys, so their spelling must match
  // the texts. With insurance 0 and fees of 20 and 5, the lines hold 0 and 25, and only the fee is
  // drawn.
  const lines = { insurrance: insurancePrice, processing_fee: sumBy(fees, (fee) => amountOf(fee)) };
  // An amount of 0 gives `false`, for which React draws nothing.
  return Object.entries(lines).map(
    ([label, amount]) =>
      amount > 0 && (
        <View key={label} style={styles.total}>
          <AppText isDetail>{`${translate('of_which')} ${translate(label)}`}</AppText>
          <AppText isDetail>{formatMoney?.func(amount)}</AppText>
        </View>
      ),
  );
}

/** The booking's code, and whom it belongs to. */
export function CardInfoReservations({ payment }: { payment?: PaymentResult }) {
  const formatMoney = useAppSelector(({ main }) => main.formatMoney);
  // The page may be loaded anew hours later.
  const [bookedAt] = useKeptState('success.bookedAt', () => now());
  // Takes the outcome of the copying, so the message appears only if the clipboard call reports
  // success.
  const [isCopied, setIsCopied] = useState(false);
  // The hooks above must run even without a payment, or their order would change once one arrives.
  if (!payment) return null;

  const { locator, number, passengers, totalAmount, paymentTransactions } = payment.data;
  // Worked out apart from `remainingAmount`, so that a payment not listed yet does not ask the
  // customer for money again.
  const owed = owedAfter(payment);
  // Undefined for an empty passenger list, hence the optional access wherever the name, phones and
  // email are read.
  const [owner] = passengers;
  // Whoever pays for a booking that exists has booked it earlier.
  const isNew = payment.isBooking;
  // Phone numbers are shown only where the airline's form for adults asks for them; without such a
  // form the list is empty.
  const asked = getCollectingPhoneInfo(App.formInputDefinition.bookingPassengerInformation?.adult ?? []);

  // The QR code holds locator and number with a slash between them, while copying takes the
  // locator alone. The total needs `isPriced`, but the amount owed appears whenever it is above 0.
  return (
    <Card style={styles.card}>
      <Heading>{translate('info_reservation')}</Heading>
      <View style={styles.code}>
        <QrCode
          value={`${locator}/${number}`}
          size={percentOfWidth(34)}
          accessibilityLabel={`${translate('code_reservation')} ${locator}`}
        />
        <AppText isDetail>{translate('code_reservation')}</AppText>
        <PressableArea onPress={async () => setIsCopied(await clipboard.copy(locator))} style={styles.copy}>
          <AppText isAsWritten style={styles.locator}>
            {locator}
          </AppText>
        </PressableArea>
      </View>
      <View style={styles.columns}>
        <View style={styles.column}>
          <Fact
            isAsWritten
            label={translate('full_name').trim()}
            value={createFullName(owner?.name, owner?.middleName, owner?.surName)}
          />
          {isNew && (
            <Fact
              label={translate('date_booking').trim()}
              value={dateFormat(new Date(bookedAt), '%H:%M, %d %b %Y')}
              note={`(${translate('local_time')})`}
            />
          )}
        </View>
        <View style={styles.column}>
          {asked.phoneNumberCollected && (
            <Fact label={translate('phone_number').trim()} value={owner?.phoneNumber} />
          )}
          {asked.mobileNumberCollected && (
            <Fact label={translate('mobile_number').trim()} value={owner?.mobileNumber} />
          )}
        </View>
      </View>
      <Fact label={translate('email').trim()} value={owner?.email} />
      <View style={styles.totals}>
        {isPriced(payment.data) && (
          <PaymentDetailPriceRow
            title={translate('total_payment')}
            price={formatMoney?.func(totalAmount)}
            stylePrice={styles.amount}
          />
        )}
        <ForEverybody {...payment.data} />
        <Payments transactions={paymentTransactions} />
        {owed > 0 && (
          <PaymentDetailPriceRow
            title={translate('require_payment')}
            price={formatMoney?.func(owed)}
            stylePrice={styles.amount}
          />
        )}
      </View>
      <ModalSnackbar
        visible={isCopied}
        title={translate('copied')}
        duration={TOAST_MS}
        onDismissSnackBar={() => setIsCopied(false)}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, margin: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
  code: { alignItems: 'center' },
  copy: { minHeight: 44, justifyContent: 'center' },
  locator: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textUltraBig, color: Colors.primaryColor },
  columns: { flexDirection: 'row', gap: 12 },
  column: { flex: 1, gap: 8 },
  totals: { gap: 6, paddingTop: 12, borderTopWidth: 1, borderTopColor: Colors.separator },
  total: { flexDirection: 'row', justifyContent: 'space-between' },
  amount: { fontFamily: Fonts.JambonoVN_Medium, fontSize: Dimensions.textBig, color: Colors.primaryColor },
});
