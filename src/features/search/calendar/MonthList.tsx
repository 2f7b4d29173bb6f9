/*
 * Shows the months as a scrolling list and moves the focus between days with the arrow keys. The
 * focused day is kept here rather than in a month, because an arrow may lead from one month into
 * the next. Every month gets the same calendar properties along with the day that Tab reaches and
 * the day that has the focus.
 */
import { useMemo, useState } from 'react';
import { FlatList, StyleSheet, View, type ViewProps } from 'react-native';
import { CalendarMonth, type CalendarMonthProps } from './CalendarMonth';
import { MONTH_TITLE_HEIGHT, weekHeight } from './calendarTheme';
import { addDays, type Day } from './dayRules';
import type { Month } from './months';

interface Props extends Omit<CalendarMonthProps, 'month' | 'tabStop' | 'focusedDay'> {
  months: Month[];
  /** The list opens at its month. */
  openAt: Day;
}

const DAYS_OF_KEY: Record<string, number | undefined> = {
  ArrowLeft: -1,
  ArrowRight: 1,
  ArrowUp: -7,
  ArrowDown: 7,
};

/** Heights are known beforehand, so the list can begin at any month and never jumps while it is scrolled. */
function layoutsOf(months: Month[], showsFares: boolean) {
  // Sums up the heights so far: months of 300 and 350 points get the offsets 0 and 300.
  let offset = 0;
  return months.map(({ weeks }, index) => {
    const length = MONTH_TITLE_HEIGHT + weeks.length * weekHeight(showsFares);
    offset += length;
    return { index, length, offset: offset - length };
  });
}

export function MonthList({ months, openAt, ...calendar }: Props) {
  const showsFares = !!calendar.fares;
  const layouts = useMemo(() => layoutsOf(months, showsFares), [months, showsFares]);
  // Worked out once, so later changes of `openAt` don't move the list. A month's key is the
  // beginning of its days; if none fits, the index is -1 and the list opens at its top.
  const [firstMonth] = useState(() => months.findIndex(({ key }) => openAt.startsWith(key)));
  const [focusedDay, setFocusedDay] = useState<Day>();
  // Until an arrow is pressed no day has the focus, and Tab leads to `openAt`.
  const tabStop = focusedDay ?? openAt;

  function moveFocus(event: { key: string; preventDefault: () => void }) {
    const days = DAYS_OF_KEY[event.key];
    // Other keys keep their usual effect, so Tab still leaves the calendar.
    if (!days) return;
    event.preventDefault();
    const next = addDays(tabStop, days);
    // A step beyond the listed months is dropped and the focus stays where it is.
    if (months.some(({ key }) => next.startsWith(key))) setFocusedDay(next);
  }

  // Only browsers report keys, so the type doesn't know them.
  const keys = { style: styles.area, onKeyDown: moveFocus } as ViewProps;

  return (
    <View {...keys}>
      <FlatList
        data={months}
        keyExtractor={({ key }) => key}
        getItemLayout={(_, index) => layouts[index] ?? { index, length: 0, offset: 0 }}
        initialScrollIndex={firstMonth > 0 ? firstMonth : undefined}
        initialNumToRender={2}
        maxToRenderPerBatch={2}
        windowSize={7}
        showsVerticalScrollIndicator={false}
        renderItem={({ item }) => (
          <CalendarMonth {...calendar} month={item} tabStop={tabStop} focusedDay={focusedDay} />
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({ area: { flex: 1, width: '100%' } });
