/*
 * Shows the booked journey that the traveller is about to change, followed by a card on what a
 * change costs. Reservation, journey and number come from the myBooking state, and nothing is
 * drawn until the first two are there. The journey's fare class is looked up in the list of ticket
 * classes to add that fare's own name and conditions to the general text.
 */
import { StyleSheet, View } from 'react-native';
import { tickedClass } from '@/core/airline/ticketClasses';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { percentOfWidth } from '@/core/theme/screen';
import { CardConfirmFlight } from '@/features/common/confirmFlight/CardConfirmFlight';
import { nameOfFamily } from '@/features/common/flights/fares';
import { numberOfChanged } from '@/features/common/flights/numberedFlight';
import { useAppSelector } from '@/state/hooks';
import { Card } from '@/ui/Card';
import { AppText } from '@/ui/text/AppText';
import { Heading } from '@/ui/text/Heading';
import { HtmlText } from '@/ui/text/HtmlText';

/** The journey that is being changed, as it is booked. */
export function InfoFlightEdit() {
  const reservation = useAppSelector(({ myBooking }) => myBooking.reservation);
  const journey = useAppSelector(({ myBooking }) => myBooking.journeyChooseEdit);
  // Selected before the early return, as hooks must run in the same order on each render. Without
  // a number the card's title falls back to departure or return, depending on the journey.
  const number = useAppSelector(({ myBooking }) => numberOfChanged(myBooking));
  if (!reservation || !journey) return null;
  // The imported tickedClass is the list of classes, while the journey's field of that name holds
  // a key into it. If no key matches, family is undefined and only the general text on costs
  // remains.
  const family = tickedClass.find(({ key }) => key === journey.tickedClass);
  return (
    <View style={styles.module}>
      <Heading>{translate('own_flight')}</Heading>
      <CardConfirmFlight
        title={number ?? translate(journey.isDeparture ? 'flight_departure' : 'flight_return')}
        backgroundHeader={Colors.primaryColor}
        data={{ flight: journey, fareOption: journey.tickedClass }}
        pax={reservation.amountPassenger}
        showClass={false}
      />
      <Card style={styles.costs}>
        <AppText isStrong>{translate('what_change_costs')}</AppText>
        <AppText>{translate('change_costs')}</AppText>
        {family && (
          <>
            <AppText isStrong>{format(translate('your_fare_named'), nameOfFamily(family))}</AppText>
            <HtmlText
              html={translate(family.description)}
              contentWidth={percentOfWidth(85)}
              baseStyle={textStyle}
              bulletColor={family.color}
              signSize={percentOfWidth(4)}
              ignoresSizes
              allowFontScaling
            />
          </>
        )}
      </Card>
    </View>
  );
}

/**
 * The line height follows the font size: a size of 14 gives 20.3. It stands outside the component,
 * so each render passes the same object to HtmlText.
 */
const textStyle = { fontSize: Dimensions.textNormal, lineHeight: Dimensions.textNormal * 1.45 };

const styles = StyleSheet.create({
  module: { gap: 12, padding: Dimensions.paddingDefault },
  costs: { gap: 4, padding: Dimensions.paddingDefault },
});
