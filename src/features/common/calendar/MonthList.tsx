import { sumBy } from 'es-toolkit';
import { startTransition, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View, type ViewProps } from 'react-native';
import { App } from '@/core/airline/app';
import { addDays, type Day, dateOf } from '@/core/dates';
import { useHasOpened } from '@/ui/useHasOpened';
import { CalendarMonth, type CalendarMonthProps } from './CalendarMonth';
import { MONTH_TITLE_HEIGHT, weekHeight } from './calendarTheme';
import { canPick } from './dayRules';
import type { MonthDays } from './months';

interface Props extends Omit<CalendarMonthProps, 'month' | 'tabStop' | 'focusedDay'> {
  months: MonthDays[];
  /** The day at whose month the list opens. */
  openAt: Day;
}

const DAYS_OF_KEY: Record<string, number | undefined> = {
  ArrowLeft: -1,
  ArrowRight: 1,
  ArrowUp: -7,
  ArrowDown: 7,
  // These keys lead on by nearly a month, to the same day of the week.
  PageUp: -28,
  PageDown: 28,
};

/** By how many days a key moves the focus. Home and End lead to the ends of the week, and don't scroll the day out of sight. */
function daysOfKey(key: string, from: Day): number | undefined {
  const weekday = (dateOf(from).toDate().getDay() + (App.configsCalendar.startOfWeekMonday ? 6 : 0)) % 7;
  if (key === 'Home') return -weekday;
  return key === 'End' ? 6 - weekday : DAYS_OF_KEY[key];
}

interface PlacedMonth {
  month: MonthDays;
  offset: number;
  height: number;
}

function placeMonths(months: MonthDays[], showsFares: boolean): PlacedMonth[] {
  let offset = 0;
  return months.map((month) => {
    const height = MONTH_TITLE_HEIGHT + month.weeks.length * weekHeight(showsFares);
    offset += height;
    return { month, offset: offset - height, height };
  });
}

const isIn = (day: Day, { month }: PlacedMonth) => day.startsWith(month.key);

/**
 * The months, of which only those near the top one are drawn. Each stands at a place known beforehand, so nothing jumps, and
 * months drawn on the way never hold up the scrolling.
 */
export function MonthList({ months, openAt, ...calendar }: Props) {
  const scroll = useRef<ScrollView>(null);
  const showsFares = !!calendar.fares;
  const places = useMemo(() => placeMonths(months, showsFares), [months, showsFares]);
  const fullHeight = sumBy(places, ({ height }) => height);

  const [first] = useState(() => places.find((place) => isIn(openAt, place)));
  const [top, setTop] = useState(first ? places.indexOf(first) : 0);
  // Only one month is drawn at first, so that the calendar opens at once.
  const hasOpened = useHasOpened();
  const drawn = hasOpened ? places.slice(Math.max(0, top - 1), top + 4) : places.slice(top, top + 1);

  const [focusedDay, setFocusedDay] = useState<Day>();
  const wantedStop = focusedDay ?? openAt;
  const isDrawn = drawn.some((place) => isIn(wantedStop, place));
  const { key } = places[top]?.month ?? {};
  const tabStop = findOpenDay(isDrawn || !key ? wantedStop : `${key}-01`, 1);

  /** The next day that can take the focus, `from` included: days that can't be chosen are passed over. */
  function findOpenDay(from: Day, step: number): Day | undefined {
    const isListed = (day: Day) => places.some((place) => isIn(day, place));
    let day = from;
    while (!calendar.isClosed && isListed(day)) {
      if (canPick(day, calendar)) return day;
      day = addDays(day, step);
    }
    return undefined;
  }

  useLayoutEffect(() => {
    if (first?.offset) scroll.current?.scrollTo({ y: first.offset, animated: false });
  }, [first]);

  function drawAround(scrolled: number) {
    const index = places.findLastIndex(({ offset }) => offset <= scrolled);
    startTransition(() => setTop(Math.max(0, index)));
  }

  function moveFocus(event: { key: string; preventDefault: () => void }) {
    const days = tabStop ? daysOfKey(event.key, tabStop) : undefined;
    if (days === undefined || !tabStop) return;
    event.preventDefault();
    // Past days that can't be chosen an arrow goes on in its way; any other key looks back towards where the focus was.
    const step = event.key.startsWith('Arrow') ? days : -Math.sign(days);
    const next = findOpenDay(addDays(tabStop, days), step);
    if (next) setFocusedDay(next);
  }

  // Only browsers report keys, so the type doesn't know them.
  const keys = { style: styles.area, onKeyDown: moveFocus } as ViewProps;

  return (
    <View {...keys}>
      <ScrollView
        ref={scroll}
        onScroll={({ nativeEvent }) => drawAround(nativeEvent.contentOffset.y)}
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ height: fullHeight }}
      >
        {drawn.map(({ month, offset }) => (
          <View key={month.key} style={[styles.month, { top: offset }]}>
            <CalendarMonth {...calendar} month={month} tabStop={tabStop} focusedDay={focusedDay} />
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, width: '100%' },
  month: { position: 'absolute', left: 0, right: 0 },
});
