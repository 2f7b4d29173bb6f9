/*
 * Lists the services for a multi-city trip, each with what is chosen on each flight and its total,
 * and opens a service's page when its row is pressed. Offers and choices come from the multi-city
 * part of the service state; flights and passengers come from useServicedTrip. Whether a
 * reservation is loaded decides the flow, and with it the definitions behind the rows and where
 * the button at the bottom leads: to payment for a reservation, else to the next booking step.
 * Route parameters can also ask for one service to be opened.
 */
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { TYPE_CALL, type TypeCall } from '@/core/constants/enums';
import { tell } from '@/core/facade';
import { NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { useWhileSeen } from '@/core/useWhileSeen';
import { useSteps } from '@/features/common/bookingSteps/openStep';
import { askBeforeLoss } from '@/features/common/services/givenUp';
import { ChosenOnTrip, ServiceItemCard } from '@/features/common/services/ServiceItem';
import { ServicesHeading } from '@/features/common/services/ServicesHeading';
import { getAncillaryServicesDefinition } from '@/features/common/services/serviceDefinitions';
import { usePaymentMethods } from '@/features/common/usePaymentMethods';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { PageAction } from '@/frame/pages/PageAction';
import { getDisplayingChargeAmountPropertyName } from '@/state/booking/prices';
import { useAppSelector, useAppStore } from '@/state/hooks';
import type { ReservationPassengerView, ReservationView } from '@/state/myBooking/types';
import { calcTotalAncillaryChoose, calcTotalSeatsChoose } from '@/state/service/choices';
import { getAdditionalFromList, getAdditionSeatFromList } from '@/state/service/choiceTexts';
import { hasWishes } from '@/state/trip/journeys';
import { canOpen, listMultiCityRows, type MultiCityServiceRow } from './serviceRows';
import { type ServicedTrip, type TripFlight, useServicedTrip } from './tripFlights';

interface RowProps {
  row: MultiCityServiceRow;
  flights: readonly TripFlight[];
  travellers: ServicedTrip['passengers'];
  onPress: () => void;
}

function ServiceRowOfTrip({ row, flights, travellers, onPress }: RowProps) {
  const { chosenSeats, chosenAncillaries } = useAppSelector(({ service }) => service.multiCityBooking);
  // The extras of flights that have left stay as they are, and aren't shown here.
  const isToCome = ({ journey }: { journey: { index: number } }) =>
    flights.some(({ index }) => index === journey.index);
  // Text, total and the check for a choice all use these filtered lists, so the amount matches the
  // flights shown.
  const seats = chosenSeats.filter(isToCome);
  const extras = (chosenAncillaries[row.key] ?? []).filter(isToCome);
  const field = getDisplayingChargeAmountPropertyName();
  const isSeat = row.key === App.keyCardService.CardSeat;
  // Gives the text for one flight, by its journey number. Seat texts are joined and trimmed, so
  // that blanks alone leave an empty text, which draws no line for that flight.
  const textOn = (journey: number) =>
    isSeat
      ? getAdditionSeatFromList(
          seats.filter((seat) => seat.journey.index === journey),
          travellers,
        )
          .join('')
          .trim()
      : getAdditionalFromList(
          extras.filter((extra) => extra.journey.index === journey),
          row.key,
          { travellers },
        );
  const amount = isSeat ? calcTotalSeatsChoose(seats, field) : calcTotalAncillaryChoose(extras, field);
  // Tells a free choice from none at all: a chosen extra that costs nothing passes on an amount of
  // 0, while nothing chosen passes undefined.
  const isChosen = (isSeat ? seats : extras).length > 0;
  return (
    <ServiceItemCard item={row} amount={isChosen ? amount : undefined} onPress={onPress}>
      {flights.map(({ key, index, flight: { from, to } }) => {
        const text = textOn(index);
        return text && <ChosenOnTrip key={key} from={from.code} to={to.code} text={text} />;
      })}
    </ServiceItemCard>
  );
}

/** The list of extras for a trip with many flights, while it is booked or afterwards. */
export function MultiCityBookingAncillaryList({ navigation, route }: ModuleProps) {
  const store = useAppStore();
  const { getState } = store;
  const { openStepAfter } = useSteps();
  const offers = useAppSelector(({ service }) => service.multiCityBooking.ancillaries);
  const reservation = useAppSelector(({ myBooking }) => myBooking.reservation);
  const askForPaymentMethods = usePaymentMethods();
  // An empty or false value becomes undefined here, so that the ?? in payMore falls back on the
  // flow.
  const typeCall: TypeCall | undefined = route?.params?.typeCall || undefined;
  const choosing: readonly ReservationPassengerView[] | undefined = route?.params?.nonCheckedInPassengers;
  const { flights, passengers } = useServicedTrip(choosing);
  const flow = reservation ? TYPE_CALL.MULTI_CITY_MY_BOOKING : TYPE_CALL.MULTI_CITY_BOOKING;
  const rows = useMemo(() => listMultiCityRows(getAncillaryServicesDefinition(flow), offers), [flow, offers]);

  function open(row: MultiCityServiceRow, firstFlight?: number) {
    // A service that can't be opened for these flights gives a message, and the traveller stays on
    // the list.
    if (!canOpen(row, flights)) return tell(translate('service_is_not_support'));
    NavigationService.navigate('MultiCityBookingAncillaryBaseScreen', {
      item: row,
      typeCall: flow,
      passengers: choosing,
      firstFlight,
    });
  }

  // After a payment that failed for a seat, and from the summary, a service is asked for by name.
  const wanted: string | undefined = route?.params?.initialAncillaryItem ?? route?.params?.key;
  useWhileSeen(() => {
    if (!wanted) return;
    // Read before the parameters are cleared. The default applies when the request names no
    // journey.
    const { journeyIndex = 1 } = route?.params ?? {};
    // Clearing all three makes the request count once; otherwise returning from the service's page
    // would open it again.
    navigation?.setParams({ initialAncillaryItem: undefined, key: undefined, journeyIndex: undefined });
    const row = rows.find(({ key }) => key === wanted);
    // Journeys count from 1 and positions from 0: journey 3 opens at position 2, and a request
    // without a journey at position 0.
    if (row) open(row, journeyIndex - 1);
  }, [wanted]);

  function payMore({ journeys }: ReservationView) {
    // The state is read at the moment of the press, not taken from the last drawing. With no
    // wishes in it there is nothing to pay, and the payment page isn't opened.
    if (!hasWishes(getState())) return tell(translate('ancillary_unchanged'));
    // Takes the booking key from the first passenger detail of each journey. The empty list drops
    // journeys without one: three journeys, of which the second has no key, give two keys.
    const keys = journeys.flatMap(({ passengerJourneyDetails: [detail] }) => detail?.bookingKey ?? []);
    const openPayment = () =>
      NavigationService.navigate('PaymentMyBooking', { typeCall: typeCall ?? flow }, navigation);
    // The steps are nested so that each waits for the one before: first the question about what
    // would be lost, then the payment methods, then the payment page.
    askBeforeLoss(store, () => void askForPaymentMethods(keys, openPayment));
  }

  // The same button serves both flows, and the reservation alone decides between them.
  function goOn() {
    if (reservation) payMore(reservation);
    else void openStepAfter('ServiceBooking');
  }

  return (
    <View style={styles.list}>
      <ServicesHeading count={rows.length} />
      {rows.map((row) => (
        <ServiceRowOfTrip
          key={row.key}
          row={row}
          flights={flights}
          travellers={passengers}
          onPress={() => open(row)}
        />
      ))}
      <PageAction onPress={goOn} />
    </View>
  );
}

const styles = StyleSheet.create({
  list: { paddingTop: Dimensions.paddingDefault },
});
