import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { nameWithCode } from '@/core/airportName';
import { type Day, writtenDay } from '@/core/dates';
import { getMoneyByCode } from '@/core/money';
import type { AirportRecord } from '@/core/records/reference';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { SelectDateSheet } from '@/features/common/calendar/SelectDateSheet';
import { HeaderBar } from '@/features/common/flights/HeaderBar';
import type { FlightSearchCriteria } from '@/state/booking/types';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';
import { Heading } from '@/ui/text/Heading';
import { LowFareDayList } from './LowFareDayList';
import { type MonthTab, monthOf, withLowestFare } from './months';
import { useLowestFares } from './useLowestFares';

interface Props {
  /** What the direction is called. */
  title: string;
  headers: readonly MonthTab[];
  from: AirportRecord;
  to: AirportRecord;
  payload: FlightSearchCriteria;
  dateSelected: Day;
  /** Chooses a day, and says whether it was taken. */
  setSelectedDate: (day: Day) => boolean;
  /** Whether a day goes with the one that is chosen for the other way. */
  fits: (day: Day) => boolean;
  /** Called when the first answers are there. */
  setFetchDataSuccess: () => void;
}

const ONE_DAY = 1;

/** The cheapest days of one direction, month by month. */
export function LowFareMonthBlock(props: Props) {
  const { title, headers, from, to, payload, dateSelected, setSelectedDate, fits, setFetchDataSuccess } =
    props;
  // The search's own currency: another page may have changed the app's since.
  const { code, format } = payload.currency;
  const formatMoney = useMemo(() => getMoneyByCode(code, format), [code, format]);
  const tabOf = (day: Day) => headers.findIndex(({ dateTime }) => dateTime === monthOf(day));
  // After a restart another month than the first one may be on show.
  const [activeTab, setActiveTab] = useState(() => Math.max(0, tabOf(dateSelected)));
  /** The day of the calendar to which the list scrolls. One that is pressed in the list is in view already. */
  const [scrolledTo, setScrolledTo] = useState<Day>();
  const { fares, tryAgain } = useLowestFares({
    months: headers,
    activeTab,
    criteria: payload,
    from,
    to,
    onFirstAnswer: setFetchDataSuccess,
  });
  const tabs = useMemo(
    () => headers.map((month) => withLowestFare(month, fares.cheapestData[month.dateTime], formatMoney)),
    [headers, fares, formatMoney],
  );
  const month = headers[activeTab];
  const firstDay = headers[0]?.dateFetch;
  if (!month || !formatMoney) return null;

  function choose(day?: Day) {
    if (!day || !setSelectedDate(day)) return;
    const position = tabOf(day);
    if (position >= 0) setActiveTab(position);
    setScrolledTo(day);
  }

  return (
    <View>
      <View style={styles.top}>
        <Heading>{title}</Heading>
        <View style={styles.route}>
          <AppText isStrong>{nameWithCode(from)}</AppText>
          <Icon name="planes_right_black" size={Dimensions.iconSmall} color={Colors.primaryColor} />
          <AppText isStrong>{nameWithCode(to)}</AppText>
        </View>
        <SelectDateSheet
          departureAirport={from}
          arrivalAirport={to}
          dateStart={dateSelected}
          initDate={firstDay}
          minDate={firstDay}
          numRenderMonth={headers.length - 1}
          typeFlight={ONE_DAY}
          onPressButton={choose}
          renderBase={(open) => (
            <PressableArea onPress={open} style={styles.date}>
              <AppText isStrong>{writtenDay(dateSelected)}</AppText>
              <Icon name="Calendar-1" size={Dimensions.iconSmall} color={Colors.primaryColor} />
            </PressableArea>
          )}
        />
      </View>
      <HeaderBar data={tabs} money={formatMoney} tab={activeTab} onChangeTab={setActiveTab} />
      <LowFareDayList
        data={fares.data[month.dateTime]}
        cheapest={fares.cheapestData[month.dateTime]}
        formatMoney={formatMoney}
        selectedDate={dateSelected}
        setSelectedDate={setSelectedDate}
        dateChooseCalendar={scrolledTo}
        fits={fits}
        tryAgainTab={() => tryAgain(month)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  top: { gap: 8, padding: Dimensions.paddingDefault },
  route: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  date: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 44,
    paddingHorizontal: Dimensions.paddingDefault,
    borderRadius: Dimensions.borderRadius,
    backgroundColor: Colors.whiteColor,
  },
});
