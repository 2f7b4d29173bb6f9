/*
 * Draws the head of the page that follows a payment: an icon, a title, and for a booking still to
 * be paid, how long its hold lasts. The payment first decides whether the booking is open, then
 * the hold's end is looked up, and the time left is worked out from that end. The title depends on
 * the kind of payment alone, not on whether money has arrived.
 */
import { StyleSheet, View } from 'react-native';
import { now } from '@/core/backends/clock';
import { getDurationString } from '@/core/durations';
import { format } from '@/core/text';
import { dateFormat, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { holdEnd } from '@/features/common/reservation/holdEnd';
import { useTimely } from '@/frame/hooks/useTimely';
import { isPaid } from '@/state/payment/bookingState';
import type { PaymentResult } from '@/state/payment/types';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';

/**
 * Gives a translation key, not finished text. A booking wins over added services when both flags
 * are set.
 */
function titleOf({ isBooking, isAncillaryMore }: PaymentResult): string {
  if (isBooking) return 'booking_success';
  return isAncillaryMore ? 'add_service_success' : 'titleHeader_BookingSuccess';
}

export function BookingSuccessfulTitleModule({ payment }: { payment?: PaymentResult }) {
  // Without a payment the comparison is already false, so `isPaid` gets no undefined value.
  const isOpen = payment?.typePayment === 'pay_later' && !isPaid(payment);
  const expiry = isOpen ? holdEnd(payment.data) : undefined;
  // Passed as a function so that each call reads the clock again; without an end of hold it yields
  // undefined.
  const timeLeft = useTimely(
    () => expiry && getDurationString({ later: expiry.getTime(), earlier: now(), absolute: false }),
  );
  // Stays below the hook, since React needs the same hooks on every render.
  if (!payment) return null;
  // An open booking without a known end shows its locator instead of a deadline. With an end but
  // no time left, neither text appears.
  return (
    <View style={styles.module}>
      <Icon name={isOpen ? 'time' : 'tick_complete'} size={40} color={Colors.primaryColor} />
      <AppText accessibilityRole="header" style={styles.title}>
        {translate(titleOf(payment))}
      </AppText>
      {isOpen && !expiry && (
        <AppText style={styles.text}>{format(translate('trip_waits'), payment.data.locator)}</AppText>
      )}
      {expiry && timeLeft && (
        <>
          <AppText style={styles.text}>{format(translate('success_pay_later'), timeLeft)}</AppText>
          <AppText style={styles.expiry}>
            {`${dateFormat(expiry, '%a, %d %b %Y | %H:%M')} (${translate('local_time')})`}
          </AppText>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  module: { alignItems: 'center', gap: 6, padding: Dimensions.paddingMedium, paddingBottom: 0 },
  title: {
    fontFamily: Fonts.KoHo_Bold,
    fontSize: Dimensions.textHeader,
    textAlign: 'center',
    color: Colors.primaryColor,
  },
  text: { textAlign: 'center' },
  expiry: { fontFamily: Fonts.KoHo_Bold, textAlign: 'center' },
});
