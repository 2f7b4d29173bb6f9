/*
 * Shows a card with one checkbox that reads and writes the e-mail choice in the booking state. It
 * keeps no copy of its own, so a change made elsewhere in the store shows here at once.
 */
import { StyleSheet } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { percentOfWidth } from '@/core/theme/screen';
import { set_send_booking_code } from '@/state/booking/actions';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Card } from '@/ui/Card';
import { CheckCircle } from '@/ui/fields/CheckCircle';
import { IconCircler } from '@/ui/pictures/IconCircler';
import { AppText } from '@/ui/text/AppText';

/** Whether the confirmation of the booking goes out by e-mail. */
export function SendBookingCode() {
  const dispatch = useAppDispatch();
  // An unset value counts as unchecked, so the first press turns it on.
  const byEmail = useAppSelector(({ booking }) => Boolean(booking.sendReservation.email));

  // The whole row is the checkbox, not just the circle. Each press sends the opposite of the value
  // shown, and the tick moves only when the store has changed.
  return (
    <Card style={styles.card}>
      <AppText isStrong>{translate('send_code')}</AppText>
      <PressableArea
        accessibilityRole="checkbox"
        accessibilityLabel={translate('justEmail')}
        aria-checked={byEmail}
        onPress={() => dispatch(set_send_booking_code({ key: 'email', value: !byEmail }))}
        style={styles.row}
      >
        <CheckCircle isChecked={byEmail} />
        <IconCircler name="ic_email" color={Colors.whiteColor} backgroundColor={Colors.dangerous} />
        <AppText>{translate('justEmail')}</AppText>
      </PressableArea>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: {
    margin: percentOfWidth(3),
    marginBottom: 0,
    paddingHorizontal: percentOfWidth(3),
    paddingTop: Dimensions.paddingSmall,
  },
  row: { flexDirection: 'row', alignItems: 'center', columnGap: percentOfWidth(2), minHeight: 44 },
});
