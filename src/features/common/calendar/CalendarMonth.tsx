/*
 * Draws one month: its title, then a row for each week. For each day it works out the mark, the
 * fare and whether the day can be picked, and hands these to the cell as plain values, so that the
 * memoized cells whose values stay the same are not drawn again.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { type Day, dateOf } from '@/core/dates';
import { dateFormat } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { AppText } from '@/ui/text/AppText';
import { CalendarDayCell, type DayMark } from './CalendarDayCell';
import { MONTH_TITLE_HEIGHT } from './calendarTheme';
import { type ChosenDays, canPick, type DayChoice } from './dayRules';
import type { MonthDays } from './months';
import type { ShownFares } from './useShownFares';

export interface CalendarMonthProps extends DayChoice {
  month: MonthDays;
  today: Day;
  fares?: ShownFares;
  /** The day that the Tab key stops at. */
  tabStop?: Day;
  focusedDay?: Day;
  onPressDay: (day: Day) => void;
}

/**
 * Days are compared as text, which works because they are written year first with fixed widths.
 * With a range from 2030-03-10 to 2030-03-14, the 10th gets startOfRange, the 12th inRange and the
 * 14th endOfRange. Without an end, only the start day passes the first check.
 */
function markOf(day: Day, { start, end }: ChosenDays): DayMark | undefined {
  if (!start || day < start || day > (end ?? start)) return undefined;
  // A return on the day of departure counts as a single day, so the cell draws no band.
  if (!end || end === start) return 'start';
  if (day === start) return 'startOfRange';
  return day === end ? 'endOfRange' : 'inRange';
}

export const CalendarMonth = memo(function CalendarMonth({
  month: { key, weeks },
  today,
  fares,
  tabStop,
  focusedDay,
  onPressDay,
  ...choice
}: CalendarMonthProps) {
  // The key ends in the month's number: 2030-03 looks up entry 3.
  const cheapest = fares?.cheapest?.[Number(key.slice(-2))];

  function drawDay(day: Day) {
    const fare = fares?.byDay[day];
    // An empty fare still keeps the taller row, while an undefined one makes it lower. Days that
    // share the lowest fare are all marked as cheapest.
    return (
      <CalendarDayCell
        key={day}
        day={day}
        mark={markOf(day, choice.chosen)}
        isToday={day === today}
        isDisabled={!canPick(day, choice)}
        fare={fares && (fare ? fares.format(fare) : '')}
        isCheapest={!!fare && fare === cheapest}
        isTabStop={day === tabStop}
        hasFocus={day === focusedDay}
        onPress={onPressDay}
      />
    );
  }

  return (
    <View>
      <AppText accessibilityRole="header" maxFontSizeMultiplier={1} style={styles.title}>
        {dateFormat(dateOf(`${key}-01`).toDate(), '%B %Y')}
      </AppText>
      {weeks.map((week) => (
        <View key={week.find(Boolean)} style={styles.week}>
          {/* biome-ignore lint/suspicious/noArrayIndexKey: an empty place has nothing but its position */}
          {week.map((day, weekday) => (day ? drawDay(day) : <View key={weekday} style={styles.empty} />))}
        </View>
      ))}
    </View>
  );
});

/**
 * MonthList places the months by heights reckoned beforehand from the title's constant and the
 * week height, so a change here must agree with them, or months overlap.
 */
const styles = StyleSheet.create({
  title: {
    height: MONTH_TITLE_HEIGHT,
    paddingTop: 12,
    textAlign: 'center',
    textTransform: 'capitalize',
    color: Colors.gray,
    fontFamily: Fonts.KoHo_Bold,
    fontSize: Dimensions.textMedium,
  },
  week: { flexDirection: 'row' },
  empty: { flex: 1 },
});
