import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { dateFormat, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { useAppSelector } from '@/state/hooks';
import { isOwing } from '@/state/myBooking/allowance';
import { owesExtrasAlone } from '@/state/myBooking/journeyTotals';
import type { ReservationView } from '@/state/myBooking/types';
import { hasEnded, moneyIn } from '@/state/payment/bookingState';
import { mayBePaid } from '@/state/payment/records';
import { Button } from '@/ui/buttons/Button';
import { CheckCircle } from '@/ui/fields/CheckCircle';
import { Gradient } from '@/ui/pictures/Gradient';
import { AppText } from '@/ui/text/AppText';
import { CallUs } from './CallUs';
import { holdEnd } from './holdEnd';

interface Props {
  reservation?: Pick<
    ReservationView,
    | 'locator'
    | 'journeys'
    | 'isFlown'
    | 'isPayment'
    | 'charges'
    | 'remainingAmount'
    | 'paymentTransactions'
    | 'bookingInformation'
  >;
  /** Whether only the booking's code shows: check-in leaves its payment out. */
  onlyCode?: boolean;
  /** Whether to say that the page's other actions can't be pressed while something is due. */
  paysFirst?: boolean;
  /** Offers to pay what is still due. */
  onPressPaymentNow?: () => void;
  /** The key of the text that says what the traveller has to call for: the app can't help there. */
  reasonToCall?: string;
}

const { headerReservation } = Colors;

interface LabelProps {
  text: string;
  isAsWritten?: boolean;
  style?: StyleProp<TextStyle>;
}

const Label = ({ text, style, isAsWritten }: LabelProps) => (
  <AppText isAsWritten={isAsWritten} style={[styles.text, style]}>
    {text}
  </AppText>
);

/** The key of the booking's state. Nothing is due for a booking without journeys, but nobody should take it for a paid one. */
function stateOf(reservation: NonNullable<Props['reservation']>) {
  if (isOwing(reservation)) return 'not_payment';
  const isStanding = (reservation.journeys.length || reservation.isFlown) && !hasEnded(reservation);
  return isStanding && reservation.remainingAmount === 0 ? 'paid' : 'canceled';
}

/** The band below a page's title: which booking this is, whether it is paid, and what is still due until when. */
export function ReservationHeader(props: Props) {
  const { reservation, onlyCode, paysFirst, onPressPaymentNow, reasonToCall } = props;
  const formatMoney = useAppSelector(({ main }) => main.formatMoney);
  // A bank may still look at what the airline lists as paid.
  const isAwaited = useAppSelector(({ paymentRecords }) =>
    paymentRecords.some((one) => one.booking?.locator === reservation?.locator && mayBePaid(one)),
  );
  if (!reservation) return null;

  const { locator, remainingAmount } = reservation;
  const known = stateOf(reservation);
  const state = known === 'paid' && isAwaited ? 'paid_unconfirmed' : known;
  const money = moneyIn(reservation);
  // Whoever has paid before owes the rest of a change.
  const owed = owesExtrasAlone(reservation) ? 'extras_not_paid' : money ? 'partly_paid' : state;
  const word = state === 'not_payment' ? owed : state;
  // Only a booking that has received no money ends by itself, and a voucher is none.
  const expiry = money ? undefined : holdEnd(reservation);
  const wayOn = word === 'partly_paid' ? 'pay_rest_first' : 'pay_first';
  return (
    <Gradient colors={headerReservation.backgroundColor} angle={7.69} style={styles.band}>
      <View style={styles.line}>
        <Label text={translate('reservation')} />
        <Label isAsWritten text={locator} style={styles.code} />
      </View>
      {!onlyCode && (
        <View style={styles.line}>
          <Label text={`${translate('status')}:`} />
          {state === 'paid' && (
            <CheckCircle isChecked size={18} backgroundColor={Colors.tickCompletedGradient} />
          )}
          <Label text={translate(word)} style={styles.status} />
        </View>
      )}
      {!onlyCode && state === 'not_payment' && (
        <>
          <View style={[styles.line, styles.due]}>
            <Label text={`${translate('require_payment')}:`} />
            <Label text={formatMoney?.func(remainingAmount) ?? ''} style={styles.code} />
          </View>
          {expiry && (
            <AppText style={styles.text}>
              {`${translate('before')} `}
              <AppText style={styles.strong}>{dateFormat(expiry, '%d %b %Y | %H:%M')}</AppText>
              {` ${translate('local_time')}`}
            </AppText>
          )}
          {paysFirst && (
            <Label text={translate(expiry && !isAwaited ? 'book_anew_or_pay' : wayOn)} style={styles.due} />
          )}
          {onPressPaymentNow && (
            <Button
              title={translate('payment_now')}
              onPress={onPressPaymentNow}
              styleContainer={styles.button}
            />
          )}
        </>
      )}
      {reasonToCall && (
        <>
          <Label text={translate(reasonToCall)} style={styles.due} />
          <CallUs style={styles.button} />
        </>
      )}
    </Gradient>
  );
}

const styles = StyleSheet.create({
  band: { gap: 4, padding: Dimensions.paddingDefault },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  due: { marginTop: 8 },
  text: { color: headerReservation.textColor },
  strong: { color: headerReservation.textColor, fontFamily: Fonts.KoHo_SemiBold },
  status: { color: headerReservation.statusColor, fontFamily: Fonts.KoHo_SemiBold },
  code: {
    color: headerReservation.reservationLocatorColor,
    fontFamily: Fonts.JambonoVN_Medium,
    fontSize: Dimensions.textHeader,
  },
  button: { marginTop: 8, backgroundColor: Colors.whiteColor },
});
