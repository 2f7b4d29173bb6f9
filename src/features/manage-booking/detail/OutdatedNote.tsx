/*
 * Warns of an outdated booking and lets the traveller ask for it again through `useAsk`; the note
 * goes once the store's flag is cleared.
 */
import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { useAppSelector } from '@/state/hooks';
import { refreshReservation } from '@/state/myBooking/actions';
import { useAsk } from '@/state/useAsk';
import { InlineAlert } from '@/ui/InlineAlert';
import { Link } from '@/ui/text/Link';

/** Says that the booking may be another by now. */
export function OutdatedNote() {
  const ask = useAsk();
  const isOutdated = useAppSelector(({ myBooking }) => myBooking.isOutdated);
  // Stands after both hooks, because React needs them called in the same order on each render,
  // whether or not there is something to show.
  if (!isOutdated) return null;
  return (
    <View style={styles.note}>
      <InlineAlert type="warning" text={translate('booking_outdated')} />
      <Link text={translate('try')} onPress={() => void ask(refreshReservation())} style={styles.link} />
    </View>
  );
}

const styles = StyleSheet.create({
  note: { paddingBottom: Dimensions.paddingSmall },
  link: { alignSelf: 'center', justifyContent: 'center', minHeight: 44 },
});
