/*
 * Draws a ticked circle beside a text and, for somebody signed in with no reservation at check-in,
 * a checkbox for the account's details. The checkbox reads its tick from the store, but a tap only
 * reaches the caller through `onToggleProfile`, which has to fill the form and update the flag.
 */
import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { percentOfHeight, percentOfWidth, textOfWidth } from '@/core/theme/screen';
import { selectIsSignedIn } from '@/state/auth/selectors';
import { useAppSelector } from '@/state/hooks';
import { reservationAtCheckIn } from '@/state/trip/openReservation';
import { CheckBox } from '@/ui/fields/CheckBox';
import { CheckCircle } from '@/ui/fields/CheckCircle';
import { AppText } from '@/ui/text/AppText';

/** Says that this passenger speaks for all, and offers the details of the account. */
export function PrimaryPassengerRow({ onToggleProfile }: { onToggleProfile: (isFilled: boolean) => void }) {
  const isSignedIn = useAppSelector(selectIsSignedIn);
  // Reduced to a boolean inside the selector, so a change within the reservation causes no render
  // here as long as the answer stays the same.
  const isCheckingIn = useAppSelector((state) => reservationAtCheckIn(state) !== undefined);

  return (
    <View style={styles.rows}>
      <View style={styles.row}>
        <CheckCircle isChecked size={percentOfWidth(5)} />
        <AppText style={styles.text}>{translate('represent')}</AppText>
      </View>
      {isSignedIn && !isCheckingIn && <MapAccountInfoToggle onPress={onToggleProfile} />}
    </View>
  );
}

function MapAccountInfoToggle({ onPress }: { onPress: (isFilled: boolean) => void }) {
  // `compare` in useProfileFill can clear this flag too, once the typed details no longer match
  // those filled in.
  const isChecked = useAppSelector(({ booking }) => booking.mappedUserInfoToPassengersForm);
  return (
    <CheckBox
      isCircleDot
      label={translate('map_info_form')}
      isChecked={isChecked}
      onCheckedChange={onPress}
    />
  );
}

const styles = StyleSheet.create({
  rows: { rowGap: percentOfHeight(1) },
  row: { flexDirection: 'row', alignItems: 'center', columnGap: percentOfWidth(2) },
  text: { flex: 1, color: Colors.txtMainColor, fontSize: textOfWidth(3.5) },
});
