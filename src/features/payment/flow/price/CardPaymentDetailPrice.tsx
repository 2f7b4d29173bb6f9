/*
 * Shows the price lines of a payment on a card, with the total, a note on money that is lost and a
 * warning about a missed voucher where these apply. The sums are worked out by `priceOfPayment`
 * from the store; this component only decides which rows appear and turns amounts into text. While
 * a fee is being fetched, the figures stay in place under a translucent cover.
 */
import { isEqual } from 'es-toolkit';
import { StyleSheet } from 'react-native';
import { isNewBooking } from '@/core/constants/flows';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { useAppSelector } from '@/state/hooks';
import { FeeQuoteStatus } from '@/state/payment/types';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import { Card } from '@/ui/Card';
import { InlineAlert } from '@/ui/InlineAlert';
import { AppText } from '@/ui/text/AppText';
import { Heading } from '@/ui/text/Heading';
import { useSaidChange } from '@/ui/useSaidChange';
import { flowOf } from '../flowOf';
import { describeHeldVoucher, selectMissedVoucher } from '../vouchers/heldVoucher';
import { PaymentDetailPriceRow } from './PaymentDetailPriceRow';
import { priceOfPayment } from './priceLines';

interface Props extends Pick<ModuleProps, 'route'> {
  /** The way of paying adds a fee that isn't known yet. */
  awaitsFee?: boolean;
}

/** What is to be paid, and what for: a new booking, or a change of one. */
export function CardPaymentDetailPrice({ route, awaitsFee = false }: Props) {
  const typeCall = flowOf(route);
  // `priceOfPayment` builds new objects on each call, so the result is compared by content.
  // Compared by reference, it would render the card again after every change in the store.
  const { lines, total, lost } = useAppSelector(
    (state) => priceOfPayment(state, typeCall, awaitsFee),
    isEqual,
  );
  // Independent of `awaitsFee`: that one adds a fee row whose amount may be unknown, this one
  // covers the card while the quotation is under way.
  const isQuoting = useAppSelector(
    ({ payment }) => payment.statusGetProcessingFee === FeeQuoteStatus.Fetching,
  );
  const missed = useAppSelector(selectMissedVoucher, isEqual);
  const formatMoney = useAppSelector(({ main }) => main.formatMoney);
  // An unknown amount shows a dash, whereas 0 is formatted as a real price. The total of a flight
  // change is unknown until its fee has been quoted.
  const money = (amount: number | undefined) => (amount === undefined ? '–' : formatMoney?.func(amount));
  // Nothing is handed over during a quotation, since the total may still change when the fee
  // arrives.
  useSaidChange(isQuoting ? undefined : `${translate('total_payment')} ${money(total)}`);
  // The price of a new booking stands alone until something is added to it.
  const hasTotal = !isNewBooking(typeCall) || awaitsFee || total !== lines[0]?.amount;

  // For a new booking with a single line of 100 and a total of 100, the total row is left out. A
  // fee of 3 makes the total 103, which differs from the first line and brings the row in.
  return (
    <Card style={styles.card}>
      <Heading>{translate('detail_payment')}</Heading>
      {lines.map(({ title, amount, isCredit }, position) => (
        <PaymentDetailPriceRow
          // biome-ignore lint/suspicious/noArrayIndexKey: two fees may be alike, and so may the parts of a voucher
          key={position}
          title={translate(title)}
          price={money(amount)}
          stylePrice={isCredit && styles.credit}
        />
      ))}
      {hasTotal && (
        <PaymentDetailPriceRow
          title={translate('total_payment')}
          price={money(total)}
          stylePrice={styles.total}
          style={styles.totalLine}
        />
      )}
      {missed && <InlineAlert type="warning" text={describeHeldVoucher(missed)} />}
      {lost > 0 && (
        <AppText style={styles.note}>
          <AppText style={styles.noteTitle}>{translate('note')}</AppText>
          {` ${format(translate('note_fee_new_smaller_fee_old_edit_flight'), money(lost))}`}
        </AppText>
      )}
      {isQuoting && <ActivityIndicator scale={0.5} backgroundColor="#ffffffb3" style={styles.cover} />}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8, margin: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
  credit: { color: Colors.activeColor },
  totalLine: { paddingTop: 8, borderTopWidth: 1, borderTopColor: Colors.separator },
  total: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textMedium, color: Colors.primaryColor },
  note: { fontSize: Dimensions.textSmall },
  noteTitle: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textSmall },
  cover: { borderRadius: Dimensions.borderRadiusCard },
});
