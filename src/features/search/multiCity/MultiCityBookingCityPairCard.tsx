/*
 * Draws the card for one flight of a multi-city trip and reports each edit to its parent. The card
 * holds no copy of the flight: airports, day and class come in through the props, and a change
 * goes out as a whole new pair that the parent has to pass back in. The route also drives the
 * lookup of days with flights, which is repeated when route, class or currency changes. What that
 * lookup yields decides how the calendar limits its days.
 */
import { StyleSheet, View } from 'react-native';
import type { Day } from '@/core/dates';
import { getParam } from '@/core/facade';
import type { AirportRecord } from '@/core/records/reference';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { BookingType } from '@/core/trips';
import { useOnceSeen } from '@/core/useWhileSeen';
import { SelectDateSheet } from '@/features/common/calendar/SelectDateSheet';
import { TitleValueField } from '@/features/common/calendar/TitleValueField';
import { useFlightDates } from '@/features/common/calendar/useFlightDates';
import type { MultiCityBookingCityPair } from '@/state/booking/types';
import { useAppSelector } from '@/state/hooks';
import { ButtonIcon } from '@/ui/buttons/ButtonIcon';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Card } from '@/ui/Card';
import { BootSheet } from '@/ui/sheets/BootSheet';
import { AppText } from '@/ui/text/AppText';
import { AirportPairPicker } from '../airports/AirportPairPicker';
import type { TripEnd } from '../airports/TripAirports';
import { CabinClassSelector } from '../form/CabinClassSelector';

interface Props {
  /**
   * Also the accessible name of the card and part of the remove button's label, so it should tell
   * this flight apart from the others.
   */
  title: string;
  data: MultiCityBookingCityPair;
  /** The day of the flight before, which this one follows. */
  dayBefore?: Day;
  /**
   * Receives the complete pair, not just the changed field. It is built from the data of the
   * latest render, so a second change made before the parent passes the first one back would undo
   * it.
   */
  onChange: (pair: MultiCityBookingCityPair) => void;
  /**
   * Gets the pair's own key. Without this callback the card has no remove button, which is how a
   * parent keeps a flight from being removed.
   */
  onRemove?: (key: string) => void;
}

interface PlaceProps {
  end: TripEnd;
  /**
   * Undefined until a place is chosen; the field then shows a grey prompt in place of code and
   * name.
   */
  airport?: AirportRecord;
  onPress: () => void;
}

function Place({ end, airport, onPress }: PlaceProps) {
  const isOrigin = end === 'origin';
  // For the origin this is false, which React Native ignores in a style list; the destination is
  // aligned to the right, so the two ends mirror each other around the swap button.
  const side = !isOrigin && styles.end;
  return (
    <PressableArea onPress={onPress} style={styles.place}>
      <AppText style={[styles.label, side]}>{translate(isOrigin ? 'from' : 'to')}</AppText>
      {airport && <AppText style={[styles.code, side]}>{airport.airportID}</AppText>}
      <AppText numberOfLines={1} style={[airport ? styles.name : styles.open, side]}>
        {airport?.airportName ?? translate(isOrigin ? 'choose_departure' : 'choose_arrival')}
      </AppText>
    </PressableArea>
  );
}

/** The fields for one flight of a trip: from where, to where and on which day. */
export function MultiCityBookingCityPairCard({ title, data, dayBefore, onChange, onRemove }: Props) {
  const { departureAirport, arrivalAirport, departureDate, cabinClass } = data;
  // Either airport may still be undefined here, because the hook has to run on every render, also
  // before the route is complete.
  const { days, isLoading, reload } = useFlightDates(departureAirport, arrivalAirport);
  // Not shown on the card. It only serves as a trigger for the reload below, as the cabin class
  // does.
  const currency = useAppSelector((state) => state.system.currency?.code);
  // The class field appears only if this parameter is enabled and includes multi-city trips. Under
  // the same two conditions checkIfFlightTypeHasCabinClassSelector denies such a trip one class
  // for all its flights.
  const ownClass = getParam('feature_different_cabin_class_for_each_journey');

  // Another route, class or currency has other days or fares.
  useOnceSeen(reload, [departureAirport?.airportID, arrivalAirport?.airportID, cabinClass, currency]);

  // A plain function that returns an element, called while rendering. Used as a component it would
  // be a new type on each render, and React would remount the sheet and lose its open state. Both
  // ends open the same picker and differ only in where it starts. A new origin clears the
  // destination: from DAD to HAN, choosing another origin leaves that origin and no destination,
  // whereas a new destination keeps the origin.
  const place = (end: TripEnd, airport: AirportRecord | undefined) => (
    <BootSheet
      coverScreen
      hiddenButtonWhenKeyboardShow
      title={`${translate('departure')} / ${translate('arrival')}`}
      container={styles.half}
      renderBase={(open) => <Place end={end} airport={airport} onPress={open} />}
      renderContent={() => (
        <AirportPairPicker
          shouldUseStoreData={false}
          initialEnd={end}
          departureAirport={departureAirport}
          arrivalAirport={arrivalAirport}
          // The old destination may be out of reach from the new origin.
          onDepartureAirportSelected={(from) =>
            onChange({ ...data, departureAirport: from, arrivalAirport: undefined })
          }
          onArrivalAirportSelected={(to) => onChange({ ...data, arrivalAirport: to })}
        />
      )}
    />
  );

  // The swap exchanges both ends as they are, chosen or not: DAD with no destination becomes no
  // origin and DAD. The day and the class stay, although the reversed route may fly on other days.
  // The calendar gets its special mode only when loading has ended without a single outbound day;
  // while days are still loading, or once some are known, it keeps its default. Each flight is
  // one-way, so only outbound days matter here.
  return (
    <Card role="group" aria-label={title} style={styles.card}>
      <View style={styles.heading}>
        <AppText style={styles.title}>{title}</AppText>
        {onRemove && (
          <PressableArea
            accessibilityLabel={`${translate('remove_city_pair')}: ${title}`}
            onPress={() => onRemove(data.key)}
            style={styles.remove}
          >
            <AppText style={styles.removeText}>{translate('remove_city_pair')}</AppText>
          </PressableArea>
        )}
      </View>
      <View style={styles.row}>
        {place('origin', departureAirport)}
        <ButtonIcon
          accessibilityLabel={translate('label_swap_airports')}
          icon={{ name: 'directional', size: 16, color: Colors.primaryColor, style: styles.sideways }}
          onPress={() =>
            onChange({ ...data, departureAirport: arrivalAirport, arrivalAirport: departureAirport })
          }
          style={styles.swap}
        />
        {place('destination', arrivalAirport)}
      </View>
      <View style={[styles.row, styles.line]}>
        <SelectDateSheet
          style={styles.half}
          typeFlight={BookingType.OneWay}
          departureAirport={departureAirport ?? null}
          arrivalAirport={arrivalAirport ?? null}
          // Where the days with flights can't be had, each day may have some.
          calendarMode={days.outbound.size || isLoading ? undefined : 'past_selection_disabled'}
          dateStart={departureDate}
          openAt={dayBefore}
          value={departureDate}
          valueTitle={translate('departure_date')}
          onDateChange={({ startDate }) => onChange({ ...data, departureDate: startDate })}
        />
        {ownClass?.enabled && ownClass.multiCity && (
          <CabinClassSelector
            value={cabinClass ?? undefined}
            onValueChanged={(code) => onChange({ ...data, cabinClass: code })}
            renderBase={(open, name) => (
              <TitleValueField title={translate('cabin_class')} value={name} onPress={open} />
            )}
            containerStyle={styles.half}
          />
        )}
      </View>
    </Card>
  );
}

/**
 * The fields marked as half share their row equally through flex, so the date field takes the full
 * width when there is no class field beside it. The swap button's radius is half of its 44 points,
 * which makes it a circle, and its icon is turned by a quarter to lie along the row.
 */
const styles = StyleSheet.create({
  card: { paddingHorizontal: Dimensions.paddingDefault },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 36 },
  title: { color: Colors.primaryColor, fontFamily: Fonts.KoHo_SemiBold, fontSize: Dimensions.textNormal },
  remove: { justifyContent: 'center', minHeight: 44, paddingStart: 24 },
  removeText: { color: Colors.dangerous, fontSize: Dimensions.textSmall },
  row: { flexDirection: 'row', alignItems: 'center', columnGap: Dimensions.paddingSmall },
  line: { marginTop: 8, borderTopWidth: 1, borderTopColor: Colors.separator },
  half: { flex: 1 },
  place: { justifyContent: 'center', minHeight: 64 },
  end: { textAlign: 'right' },
  label: { color: Colors.gray, fontSize: Dimensions.textSmall },
  code: { fontFamily: Fonts.JambonoVN_Medium, fontSize: Dimensions.textHeader },
  name: { fontSize: Dimensions.textSmall },
  open: { color: Colors.gray, fontSize: Dimensions.textNormal },
  swap: { width: 44, height: 44, borderRadius: 22, backgroundColor: Colors.ltGray },
  sideways: { transform: [{ rotate: '90deg' }] },
});
