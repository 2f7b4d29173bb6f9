import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { CardConfirmFlight } from '@/features/common/confirmFlight/CardConfirmFlight';
import { numberOfChanged } from '@/features/common/flights/numberedFlight';
import { useAppSelector } from '@/state/hooks';
import { Heading } from '@/ui/text/Heading';

/** The journey that is being changed, as it is booked. */
export function InfoFlightEdit() {
  const reservation = useAppSelector(({ myBooking }) => myBooking.reservation);
  const journey = useAppSelector(({ myBooking }) => myBooking.journeyChooseEdit);
  const number = useAppSelector(({ myBooking }) => numberOfChanged(myBooking));
  if (!reservation || !journey) return null;
  return (
    <View style={styles.module}>
      <Heading>{translate('change_flight')}</Heading>
      <CardConfirmFlight
        title={number ?? translate(journey.isDeparture ? 'flight_departure' : 'flight_return')}
        backgroundHeader={Colors.primaryColor}
        data={{ flight: journey, fareOption: journey.tickedClass }}
        pax={reservation.amountPassenger}
        totalPrice={journey.totalPrice}
        showClass={false}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  module: { gap: 12, padding: Dimensions.paddingDefault },
});
