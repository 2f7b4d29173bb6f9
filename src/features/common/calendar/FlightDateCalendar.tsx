import { type Ref, useCallback, useDeferredValue, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { type Day, today as presentDay } from '@/core/dates';
import { getParam } from '@/core/facade';
import type { AirportRecord } from '@/core/records/reference';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { useWhileSeen } from '@/core/useWhileSeen';
import { useAppSelector } from '@/state/hooks';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import { InlineAlert } from '@/ui/InlineAlert';
import { Notice } from '@/ui/Notice';
import { AppText } from '@/ui/text/AppText';
import { useHasOpened } from '@/ui/useHasOpened';
import { DateCards } from './DateCards';
import { awaitsEnd, type CalendarMode, type ChosenDays, pickDay, selectableDays } from './dayRules';
import { FlightDatesNote } from './FlightDatesNote';
import { MonthList } from './MonthList';
import { listCalendarMonths } from './months';
import { useFlightDates } from './useFlightDates';
import { NO_FARES, useShownFares } from './useShownFares';

export interface ChosenDates {
  startDate?: Day;
  endDate?: Day;
}

export interface FlightDateCalendarProps {
  ref?: Ref<View>;
  /** The days that are chosen when the calendar opens; later changes count for nothing. */
  startDate?: Day;
  endDate?: Day;
  /** The day at which the calendar opens while none is chosen, in place of today. */
  openAt?: Day;
  /** Which of both days the first tap changes; without it that is the one that is missing, or both. */
  changes?: 'start' | 'end';
  /** Told after every tap that chose a day. */
  onDateChange: (dates: ChosenDates) => void;
  /** 0 picks a range, every other trip type a single day. */
  typeFlight: number;
  /** Which days can be chosen. */
  calendarMode?: CalendarMode;
  /** The first and the last day that can be chosen, in place of the mode's own. */
  minDate?: Day;
  maxDate?: Day;
  /** Why no other days can be chosen. */
  limitNote?: string;
  /** Months after that of the first day that can be chosen. */
  numRenderMonth?: number;
  titleMainLeft?: string;
  titleMainRight?: string;
  /** Whether the calendar is for the trip being changed in manage booking, not for the one of the search form. */
  isMMB?: boolean;
  /** The ends of a trip that is neither the one being changed nor that of the search form. */
  departureAirport?: AirportRecord;
  arrivalAirport?: AirportRecord;
  showBaseFares?: boolean;
  numberOfAvailableDaysBefore?: number;
  numberOfAvailableDaysAfter?: number;
  maxDaysAfterDepartureDate?: number;
}

/** Months below each other, in which a day or a range of days is chosen. */
export function FlightDateCalendar({
  ref,
  startDate,
  endDate,
  openAt,
  changes,
  onDateChange,
  typeFlight,
  calendarMode,
  minDate,
  maxDate,
  limitNote,
  numRenderMonth = Number(App.calendarDisplayedMonthsRange),
  titleMainLeft,
  titleMainRight,
  isMMB = false,
  departureAirport,
  arrivalAirport,
  showBaseFares = false,
  numberOfAvailableDaysBefore = 1,
  numberOfAvailableDaysAfter = 1,
  maxDaysAfterDepartureDate = 30,
}: FlightDateCalendarProps) {
  const isRoundTrip = typeFlight === 0;
  const from = useAppSelector((state) => (isMMB ? state.myBooking : state.booking).from);
  const to = useAppSelector((state) => (isMMB ? state.myBooking : state.booking).to);
  const hasOwnPair = !!departureAirport || !!arrivalAirport;
  const dates = useFlightDates(hasOwnPair ? departureAirport : from, hasOwnPair ? arrivalAirport : to);
  const flights = calendarMode === 'available_flights_only' ? dates.days : undefined;
  const isClosed = !!flights && (!flights.outbound.size || (isRoundTrip && !flights.return.size));

  const [today] = useState(presentDay);
  const [opened] = useState<ChosenDays>(() => {
    const start = { start: startDate };
    const range = endDate && !isClosed ? pickDay(endDate, start, isRoundTrip) : start;
    return { ...range, next: changes };
  });
  const [chosen, setChosen] = useState(opened);
  const limits = selectableDays(
    {
      mode: calendarMode,
      today,
      months: Number(App.calendarDisplayedMonthsRange),
      minDate,
      maxDate,
      daysBefore: numberOfAvailableDaysBefore,
      daysAfter: numberOfAvailableDaysAfter,
      maxDaysAfterDeparture: maxDaysAfterDepartureDate,
    },
    chosen,
  );

  const [showsFares] = useState(() => showBaseFares && !!getParam('feature_calendar_base_fare')?.enabled);
  // The calendar opens and a chosen day shows at once; the fares may follow a moment later.
  const hasOpened = useHasOpened();
  const shownFares = useShownFares(dates.pair, isRoundTrip, chosen);
  const fares = useDeferredValue(hasOpened ? shownFares : NO_FARES);

  // The days may be those that were found in another currency, and after a restart nobody has asked for any.
  useWhileSeen(() => {
    const hasOtherFares = showsFares && dates.days.outbound.size > 0 && !dates.hasFares && !dates.isLoading;
    if (hasOtherFares || (flights && dates.hasFailed)) dates.reload();
  });

  const { startOfWeekMonday, dayOfWeeks } = App.configsCalendar;
  const [months] = useState(() =>
    listCalendarMonths({
      from: limits.from ?? today,
      further: numRenderMonth,
      startOfWeekMonday,
      firstDay: limits.from,
      // A longest stay is counted anew from each other departure, so it leaves out no months.
      lastDay: calendarMode === 'max_days_after_departure_date' ? undefined : limits.to,
    }),
  );

  const report = useEffectEvent(({ start, end }: ChosenDays) =>
    onDateChange({ startDate: start, endDate: end }),
  );
  useEffect(() => {
    // What the owner has handed in is no news, but for a range that the calendar has accepted.
    if (chosen !== opened || chosen.end) report(chosen);
  }, [chosen, opened]);

  // The days get the same function after every tap, or each tap would redraw all of them.
  const pressDay = useCallback(
    (day: Day) => setChosen((before) => pickDay(day, before, isRoundTrip, flights)),
    [isRoundTrip, flights],
  );

  const choosesReturn = awaitsEnd(chosen);
  // While no departure is chosen, the cards offer no choice: the first tap chooses it in any case.
  const chooseNext = (next: 'start' | 'end') =>
    chosen.start && (() => setChosen((before) => ({ ...before, next })));
  const departureCard = { title: titleMainLeft || translate('departure_date'), day: chosen.start };
  const returnCard = { title: titleMainRight || translate('back_date'), day: chosen.end };
  const bothCards = [
    { ...departureCard, isNext: !choosesReturn, onPress: chooseNext('start') },
    { ...returnCard, isNext: choosesReturn, onPress: chooseNext('end') },
  ];

  return (
    <View ref={ref} style={styles.calendar}>
      <DateCards cards={isRoundTrip ? bothCards : [departureCard]} />
      {flights && (
        <FlightDatesNote
          dates={dates}
          showsFares={showsFares && dates.hasFares}
          direction={isRoundTrip ? (choosesReturn ? 'return' : 'outbound') : undefined}
        />
      )}
      {limitNote ? <InlineAlert type="info" text={limitNote} /> : null}
      <View aria-hidden style={styles.weekdays}>
        {dayOfWeeks.map((name) => (
          <AppText key={name} maxFontSizeMultiplier={1} style={styles.weekday}>
            {translate(name)}
          </AppText>
        ))}
      </View>
      <View style={styles.months}>
        {flights && dates.hasFailed ? (
          <Notice text={translate('load_data_fail')} action={translate('try')} onPress={dates.reload} />
        ) : (
          <MonthList
            months={months}
            openAt={chosen.start ?? openAt ?? today}
            today={today}
            chosen={chosen}
            isRoundTrip={isRoundTrip}
            firstDay={limits.from}
            lastDay={limits.to}
            isClosed={isClosed}
            flights={flights}
            fares={showsFares ? fares : undefined}
            onPressDay={pressDay}
          />
        )}
        {dates.isLoading && <ActivityIndicator backgroundColor="#f1f1f1b3" scale={0.6} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  calendar: {
    flex: 1,
    rowGap: Dimensions.paddingSmall,
    width: '100%',
    paddingTop: Dimensions.paddingDefault,
    paddingHorizontal: Dimensions.paddingDefault,
  },
  weekdays: { flexDirection: 'row' },
  weekday: { flex: 1, textAlign: 'center', color: Colors.gray, fontSize: Dimensions.textSmall },
  months: { flex: 1 },
});
