/*
 * Collects the wishes for a journey and writes them to the store as the query for destination
 * suggestions. Most choices are kept under string keys through useKeptState, while the departure
 * and the party are also copied into the booking state that the flight search shares. Nothing
 * typed here changes the query until search is pressed; reset is the exception and puts the
 * default query in place at once. The return day isn't held anywhere: it is worked out from the
 * departure day and the length of stay wherever it is needed.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { nameWithCode } from '@/core/airportName';
import { addDays, dateOf, today, writtenDay } from '@/core/dates';
import { getParam } from '@/core/facade';
import type { AirportRecord, CityPair } from '@/core/records/reference';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { isZoomedIn } from '@/core/theme/screen';
import { BookingType } from '@/core/trips';
import { FlightDateCalendar } from '@/features/common/calendar/FlightDateCalendar';
import { FlightTypeSelector } from '@/features/common/searchFields/FlightTypeSelector';
import { setArrival, setDeparture, updatePax } from '@/state/booking/actions';
import { set_queries } from '@/state/destination/actions';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { keptEntries, useKeptState } from '@/state/resume';
import { Button } from '@/ui/buttons/Button';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Card } from '@/ui/Card';
import { NumberPicker } from '@/ui/fields/NumberPicker';
import { Icon } from '@/ui/pictures/Icon';
import { BootSheet } from '@/ui/sheets/BootSheet';
import { AppText } from '@/ui/text/AppText';
import { Heading } from '@/ui/text/Heading';
import { ChoiceRow } from '../ChoiceRow';
import { useFlightDay } from '../useFlightDay';
import { BudgetInput } from './BudgetInput';
import { DepartureAirportPicker } from './DepartureAirportPicker';
import { defaultDepartureCode, defaultQuery, passengerCountsOf } from './destination';
import { changeParty, ONE_ADULT, type Party, partyOf } from './party';
import { useAirport } from './useAirport';

/**
 * Upper limit in days for the stay, used when the feature's parameter is missing or 0.
 */
const LONGEST_STAY = 30;

/**
 * The literal types that as const keeps let type serve as a key of the party, both to read a count
 * and to change it.
 */
const counters = [
  { type: 'adult', label: 'adult', ages: '12+' },
  { type: 'children', label: 'children', ages: '2 - 11' },
  { type: 'infant', label: 'infants', ages: '< 2' },
] as const;

/**
 * The labels are translation keys. They are translated during the render, so the list itself holds
 * no text in a fixed language.
 */
const tripTypes = [
  { label: 'one_way', value: BookingType.OneWay },
  { label: 'round_trip', value: BookingType.RoundTrip },
];

/** Whether the airline flies a route. Where its list lacks one of the places, only the origin itself can't be reached. */
function isReachable(from = '', to = '', cityPairs: readonly CityPair[]): boolean {
  // With the pairs AAA-BBB and CCC-DDD, AAA to DDD is refused: AAA is listed as an origin and DDD
  // as a destination, but not together. AAA to XXX passes, since XXX is in no pair and the list
  // can't decide. AAA to AAA fails unless it is listed as a pair.
  const pairs = cityPairs.map(({ identifier }) => identifier);
  // The hyphen is part of the match, so a code is compared as a whole side of the pair. A missing
  // code becomes an empty string, which matches no pair with both sides filled and leads to the
  // plain comparison below.
  const areListed =
    pairs.some((pair) => pair.startsWith(`${from}-`)) && pairs.some((pair) => pair.endsWith(`-${to}`));
  return areListed ? pairs.includes(`${from}-${to}`) : from !== to;
}

/** What the suggestions have to fit: where from, when, for how long, for how much, and for whom. */
export function DestinationBookingForm({ onSearch }: { onSearch?: () => void }) {
  // getState reads the store at the moment of a press or of the first render, without subscribing
  // the form to those values.
  const { dispatch, getState } = useAppStore();
  const usualDeparture = useAirport(defaultDepartureCode());
  const searchedFrom = useAppSelector(({ booking }) => booking.from);
  const currencyCode = useAppSelector(({ system }) => system.currency?.code);

  // Stays undefined until the traveller picks an airport or resets the form, so that the departure
  // of the flight search can show through.
  const [chosenFrom, setChosenFrom] = useState<AirportRecord>();
  const [date, setDate] = useFlightDay('date');
  const [tripType, setTripType] = useKeptState<BookingType>('type', () => BookingType.RoundTrip);
  const [stay, setStay] = useKeptState('stay', () => 1);
  const [budget, setBudget] = useKeptState('budget', () => '');
  // The party starts from the passengers of the booking and is written back on mount and after
  // each change. The effect passes a copy, so the store doesn't share the object with this state.
  const [party, setParty] = useKeptState('party', () => partyOf(getState().booking.pax));
  // The page of a place looks for flights for this party.
  useEffect(() => void dispatch(updatePax({ ...party })), [party, dispatch]);

  // The airport picked here wins, then the one from the flight search, then the usual departure.
  // All three can be empty, in which case the row asks for an origin and the query carries no
  // departure airport.
  const departure = chosenFrom ?? searchedFrom ?? usualDeparture;
  const isRoundTrip = tripType === BookingType.RoundTrip;
  // The same limit goes to the calendar and to the stay counter, so both ways of setting the stay
  // end at the same number of days.
  const longestStay = getParam('feature_destination_suggestion')?.maxDaysAfterDeparture || LONGEST_STAY;

  // The arrival is tested against the new departure and cleared before that departure is stored,
  // so the store never holds the new origin with a destination already found unreachable. An
  // undefined airport is stored as null, and a destination that is set is then kept.
  function chooseDeparture(airport: AirportRecord | undefined) {
    setChosenFrom(airport);
    const { booking, main } = getState();
    // The search at home has the same departure, and keeps its destination unless that can't be reached from there.
    if (!isReachable(airport?.airportID, booking.to?.airportID, main.cityPairs)) {
      dispatch(setArrival({ to: null }));
    }
    dispatch(setDeparture({ from: airport ?? null }));
  }

  // Turns the form into a query, after telling the parent. A departure on 10 May with a stay of 5
  // gives a return on 15 May; a one-way trip or a stay of 0 leaves the return day undefined. An
  // empty budget becomes undefined rather than 0, which would otherwise read as a price limit of
  // nothing.
  function search() {
    onSearch?.();
    dispatch(
      set_queries({
        departureDate: date,
        returnDate: isRoundTrip && stay > 0 ? addDays(date, stay) : undefined,
        departureAirport: departure?.airportID,
        price: budget ? Number(budget) : undefined,
        currencyCode,
        tripType: isRoundTrip ? 0 : 1,
        ...passengerCountsOf(party),
      }),
    );
  }

  // Puts back every field, including the departure in the booking, and dispatches the default
  // query directly. The new state values are visible only in the next render, so calling search
  // here would still send the old ones. onSearch isn't called.
  function reset() {
    chooseDeparture(usualDeparture);
    setParty(ONE_ADULT);
    setDate(today());
    setBudget('');
    setTripType(BookingType.RoundTrip);
    setStay(1);
    dispatch(set_queries(defaultQuery(defaultDepartureCode(), currencyCode)));
  }

  // changeParty sees the whole party, not just the one count. When it returns nothing the party
  // stays as it is, and the picker goes on showing the old number. The pickers below get no
  // maxValue, so a refusal here is what can hold a count back.
  function changeCount(type: keyof Party, count: number) {
    const changed = changeParty(party, type, count);
    if (changed) setParty(changed);
  }

  return (
    <View {...keptEntries} style={styles.page}>
      <Heading>{translate('enjoy_attractive')}</Heading>
      <Card style={styles.card}>
        <BootSheet
          coverScreen
          title={translate('departure')}
          renderBase={(open) => (
            <ChoiceRow
              title={translate('depart_from')}
              value={departure ? nameWithCode(departure) : translate('choose_origin')}
              icon="aircraft-take-off"
              onPress={open}
            />
          )}
          renderContent={() => (
            <DepartureAirportPicker airport={departure} onAirportSelected={chooseDeparture} />
          )}
        />
        <FlightTypeSelector
          variant="outlined"
          typeFlights={tripTypes.map((type) => ({ ...type, label: translate(type.label) }))}
          selectedType={tripType}
          onChoose={({ value }) => setTripType(value)}
        />
        <View style={styles.row}>
          <BootSheet
            coverScreen
            container={styles.half}
            title={translate('select_date')}
            renderBase={(open) => (
              <ChoiceRow
                title={translate('departure_date_select')}
                value={writtenDay(date)}
                icon="Calendar-1"
                onPress={open}
              />
            )}
            renderContent={() => (
              <FlightDateCalendar
                startDate={date}
                endDate={isRoundTrip ? addDays(date, stay) : undefined}
                typeFlight={tripType}
                calendarMode={isRoundTrip ? 'max_days_after_departure_date' : undefined}
                maxDaysAfterDepartureDate={longestStay}
                onDateChange={({ startDate, endDate }) => {
                  // The calendar may report a start without an end. The start is then stored alone
                  // and the stay is kept, so the end day moves along with it.
                  if (startDate) setDate(startDate);
                  // The end day is stored as a distance: 10 May to 17 May gives a stay of 7. This
                  // keeps the calendar and the counter on one value, so they can't disagree.
                  if (startDate && endDate) setStay(dateOf(endDate).diff(dateOf(startDate), 'day'));
                }}
              />
            )}
          />
          {isRoundTrip && (
            <LabelledField label={translate('how_long_jurney')} style={styles.half}>
              <View style={styles.stay}>
                <AppText isStrong>{translate('days_of_stay')}</AppText>
                <NumberPicker
                  label={translate('how_long_jurney')}
                  value={stay}
                  minValue={1}
                  maxValue={longestStay}
                  onChange={setStay}
                />
              </View>
            </LabelledField>
          )}
        </View>
        <LabelledField label={translate('destination_save_budget')}>
          <BudgetInput budget={budget} setBudget={setBudget} />
        </LabelledField>
        <LabelledField label={translate('passenger')}>
          <View style={styles.counters}>
            {counters.map(({ type, label, ages }) => (
              <View key={type} style={styles.counter}>
                <View style={styles.counted}>
                  <AppText style={styles.value}>{translate(label)}</AppText>
                  <AppText isDetail>{ages}</AppText>
                </View>
                <NumberPicker
                  label={translate(label)}
                  value={party[type]}
                  minValue={type === 'adult' ? 1 : 0}
                  onChange={(count) => changeCount(type, count)}
                />
              </View>
            ))}
          </View>
        </LabelledField>
        <PressableArea onPress={reset} style={styles.again}>
          <Icon name="reload" size={16} color={Colors.primaryColor} />
          <AppText style={styles.againText}>{translate('refresh_option')}</AppText>
        </PressableArea>
      </Card>
      <Button title={translate('search')} onPress={search} />
    </View>
  );
}

/**
 * The style applies to the outer view, which lets a field take half of a row.
 */
interface LabelledProps {
  label: string;
  children: ReactNode;
  style?: object;
}

/**
 * The label is only a visible text. It isn't tied to the control for screen readers, which is why
 * the pickers and the budget input carry labels of their own.
 */
const LabelledField = ({ label, children, style }: LabelledProps) => (
  <View style={style}>
    <AppText isDetail>{label}</AppText>
    {children}
  </View>
);

/**
 * At half width the three counters wrap into two rows, two above and one below. On a zoomed screen
 * each takes a full row, so the label and the picker keep enough space.
 */
const styles = StyleSheet.create({
  page: { gap: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
  card: { gap: 16, padding: Dimensions.paddingDefault },
  row: { flexDirection: 'row', gap: 16 },
  half: { flex: 1 },
  value: { flexShrink: 1, fontFamily: Fonts.KoHo_SemiBold },
  stay: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 44,
  },
  counters: { flexDirection: 'row', flexWrap: 'wrap' },
  counter: {
    flexDirection: 'row',
    alignItems: 'center',
    width: isZoomedIn ? '100%' : '50%',
    minHeight: 52,
  },
  counted: { flex: 1 },
  again: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-end', gap: 8, minHeight: 44 },
  againText: { color: Colors.primaryColor, fontFamily: Fonts.KoHo_SemiBold },
});
