import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { nameWithCode } from '@/core/airportName';
import { dateOf, today } from '@/core/dates';
import { NavigationService } from '@/core/navigation/navigation';
import type { AirportRecord } from '@/core/records/reference';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { BookingType, daysFind } from '@/core/trips';
import { SelectDateSheet } from '@/features/common/calendar/SelectDateSheet';
import { translateWithPhone } from '@/features/common/callUs';
import { getStringPassenger } from '@/features/common/passengers';
import { AirportPickerField } from '@/features/common/searchFields/AirportPickerField';
import { BookingFormCard } from '@/features/common/searchFields/BookingFormCard';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { PageAction } from '@/frame/pages/PageAction';
import { flightDay } from '@/state/booking/flightTimes';
import { seatsNeeded } from '@/state/booking/prices';
import { useAppSelector } from '@/state/hooks';
import { search_flight_edit_success, searchFlightEdit } from '@/state/myBooking/actions';
import { barriersOf } from '@/state/myBooking/barriers';
import type { JourneyView, ReservationView } from '@/state/myBooking/types';
import { useKeptState } from '@/state/resume';
import { useAsk } from '@/state/useAsk';
import { AppText } from '@/ui/text/AppText';
import { useChangeCheck } from './useChangeCheck';

/** Asks where and when to fly instead. */
export function ModuleSerchFlightEdit(props: ModuleProps) {
  const reservation = useAppSelector(({ myBooking }) => myBooking.reservation);
  const journey = useAppSelector(({ myBooking }) => myBooking.journeyChooseEdit);
  return reservation && journey ? <Search {...props} reservation={reservation} journey={journey} /> : null;
}

/** How many months ahead the calendar has to begin with, so that those of a flight that is far off can be chosen, too. */
const monthsUntil = ({ departure }: JourneyView) =>
  dateOf(flightDay(departure)).startOf('month').diff(dateOf(today()).startOf('month'), 'month');

interface Props extends ModuleProps {
  reservation: ReservationView;
  journey: JourneyView;
}

function Search({ reservation, journey, navigation, route }: Props) {
  const { pax = reservation.amountPassenger } = journey;
  const from = useAppSelector(({ myBooking }) => myBooking.from);
  const to = useAppSelector(({ myBooking }) => myBooking.to);
  const bookedDay = useAppSelector(({ myBooking }) => myBooking.date);
  const [day, setDay] = useKeptState('new day', () => bookedDay ?? today());
  const [{ originAirport = true, destinationAirport = true, departureDate = true }] = useState(
    () => App.featureMmb.editJourneysCapability ?? {},
  );
  const ask = useAsk();
  const isStillChangeable = useChangeCheck();
  const barriers = barriersOf({ reservation, journeyChooseEdit: journey });
  const limit = (isLast: boolean) => barriers.find((barrier) => barrier.isLast === isLast)?.day;

  async function search() {
    if (!from || !to || !isStillChangeable()) return;
    const [answer] = await ask(
      searchFlightEdit({
        cityPair: `${from.airportID}-${to.airportID}`,
        dateStart: day,
        daysBeforeDeparture: daysFind.daysBeforeDeparture,
        daysAfterDeparture: daysFind.daysAfterDeparture,
        cabinClass: App.CabinClass,
        reservationKey: reservation.key,
        journeyKey: journey.key,
        loadMore: false,
        pax,
      }),
    );
    if (!answer || !search_flight_edit_success.match(answer)) return;
    NavigationService.navigate('ChooseFLightEdit', { typeCall: route?.params?.typeCall }, navigation);
  }

  const airportField = (title: string, airport: AirportRecord | null | undefined, departure: boolean) => (
    <AirportPickerField
      nameRoute="FormDepartureArrivalMyBooking"
      title={translate(title)}
      value={airport ? nameWithCode(airport) : undefined}
      departure={departure}
      disabled={departure ? !originAirport : !destinationAirport}
      disableOriginAirport={!originAirport}
      disableDestinationAirport={!destinationAirport}
      navigation={navigation}
    />
  );

  return (
    <View style={styles.form}>
      <BookingFormCard
        iconStart={{ name: 'aircraft-take-off' }}
        renderContentSheetLeft={() => airportField('departure', from, true)}
        renderContentSheetRight={() => (
          <SelectDateSheet
            isMMB
            typeFlight={BookingType.OneWay}
            dateStart={day}
            numRenderMonth={Number(App.calendarDisplayedMonthsRange) + monthsUntil(journey)}
            value={day}
            valueTitle={translate('departure_date')}
            minDate={limit(false)}
            maxDate={limit(true)}
            limitNote={barriers.map(({ text }) => text).join('\n')}
            disabled={!departureDate}
            onPressButton={(chosen) => chosen && setDay(chosen)}
          />
        )}
      />
      <BookingFormCard
        iconStart={{ name: 'aircraft-landing' }}
        renderContentSheetLeft={() => airportField('arrival', to, false)}
      />
      <View style={styles.party}>
        <AppText isStrong>{`${translate('passenger').trim()}: ${getStringPassenger(pax)}`}</AppText>
        {seatsNeeded(pax) > 1 && <AppText>{translateWithPhone('all_change_flight')}</AppText>}
      </View>
      <PageAction
        title={translate('search_flight')}
        disabled={!from || !to}
        onPress={() => void search()}
        second={{ title: translate('keep_my_flight'), onPress: () => NavigationService.goBack(navigation) }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  party: { gap: 4, paddingVertical: 8 },
  form: { gap: Dimensions.paddingSmall, padding: Dimensions.paddingDefault },
});
