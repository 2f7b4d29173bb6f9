import { StyleSheet, View } from 'react-native';
import { NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { haveNumbers, numberedFlight } from '@/features/common/flights/numberedFlight';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { AppText } from '@/ui/text/AppText';
import {
  CardConfirmFlight,
  type CardConfirmFlightProps,
  type ConfirmedFlight,
  type ConfirmedJourney,
} from './CardConfirmFlight';

/** A journey of a reservation names its fare itself. */
type ReservedJourney = ConfirmedFlight & { tickedClass?: string };

type SharedProps = Pick<
  CardConfirmFlightProps,
  'pax' | 'showEdit' | 'editDisabled' | 'showPrice' | 'colorPriceConfirmFlight' | 'expandedDetail'
>;

interface Props extends Partial<SharedProps>, Pick<ModuleProps, 'navigation'> {
  journeys?: readonly (ConfirmedJourney | ReservedJourney)[];
  /** The journey that is the way back, to be told from the way out. */
  arrivalFlight?: ConfirmedJourney | ReservedJourney | null;
  notTitleHeader?: boolean;
  /** Opens the change of a flight, in place of the flight lists of a new booking. */
  EditFlights?: (journeyIndex: number) => void;
}

const { departureCardHeaderColor, departureCardHeaderTextColor } = Colors.flightHistoryDetail.flightInfo;

const isChosen = (journey: ConfirmedJourney | ReservedJourney): journey is ConfirmedJourney =>
  'flight' in journey;

const keyOf = (journey: ConfirmedJourney | ReservedJourney) =>
  isChosen(journey) ? journey.flight.key : journey.key;

/** The journeys of a booking, one card each. */
export function ConfirmFlightGroup(props: Props) {
  const { journeys = [], arrivalFlight, notTitleHeader, EditFlights, navigation } = props;
  const { pax = 0, showEdit, editDisabled, showPrice, colorPriceConfirmFlight, expandedDetail } = props;
  const returnKey = arrivalFlight && keyOf(arrivalFlight);
  const hasNumbers = haveNumbers(journeys.map((journey) => (isChosen(journey) ? journey.flight : journey)));

  function titleOf(journey: ConfirmedJourney | ReservedJourney, index: number): string {
    if (hasNumbers) return numberedFlight(index, journeys.length);
    return translate(returnKey && keyOf(journey) === returnKey ? 'flight_return' : 'flight_departure');
  }

  const openFlightList = (index: number) =>
    NavigationService.navigate(index === 0 ? 'Flights' : 'FlightArrival', undefined, navigation);

  return (
    <View style={styles.group}>
      {!notTitleHeader && <AppText style={styles.heading}>{translate('info_flight')}</AppText>}
      {journeys.map((journey, index) => {
        const chosen = isChosen(journey);
        const data = chosen ? journey : { flight: journey, fareOption: journey.tickedClass };
        return (
          <CardConfirmFlight
            key={keyOf(journey) ?? index}
            data={data}
            title={titleOf(journey, index)}
            backgroundHeader={departureCardHeaderColor}
            headerTitleColor={departureCardHeaderTextColor}
            showClass={false}
            totalPrice={data.flight.totalPrice}
            hasDeparted={chosen && journey.flight.deadline}
            journeyIndex={index}
            EditFlight={EditFlights ?? openFlightList}
            {...{ pax, showEdit, editDisabled, showPrice, colorPriceConfirmFlight, expandedDetail }}
          />
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  group: { gap: 12, padding: Dimensions.paddingDefault },
  heading: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textMedium },
});
