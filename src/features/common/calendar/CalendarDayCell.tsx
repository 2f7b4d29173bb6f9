import { memo, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { type Day, dateOf } from '@/core/dates';
import { dateFormat, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { textOfWidth, textScale } from '@/core/theme/screen';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { AppText } from '@/ui/text/AppText';
import { CALENDAR_DAY_ITEM_SIZE, calendarTheme, FARE_LINE, weekHeight } from './calendarTheme';

/** Where the day stands in the chosen range. */
export type DayMark = 'start' | 'startOfRange' | 'inRange' | 'endOfRange';

interface Props {
  day: Day;
  mark?: DayMark;
  isToday: boolean;
  isDisabled: boolean;
  /** Absent where the calendar shows no fares, empty for a day without one. */
  fare?: string;
  isCheapest: boolean;
  /** Days are reached with the arrow keys; the Tab key stops at one of them only. */
  isTabStop: boolean;
  hasFocus: boolean;
  onPress: (day: Day) => void;
}

const markNames: Partial<Record<DayMark, string>> = {
  start: 'departure_date',
  startOfRange: 'departure_date',
  endOfRange: 'back_date',
};

/** One day. Its properties are plain values, so that a tap redraws only the days that it changes. */
export const CalendarDayCell = memo(function CalendarDayCell({
  day,
  mark,
  isToday,
  isDisabled,
  fare,
  isCheapest,
  isTabStop,
  hasFocus,
  onPress,
}: Props) {
  const area = useRef<View>(null);
  const isChosen = !!mark && mark !== 'inRange';
  const number = Number(day.slice(-2));
  // The name begins with what is seen, in one piece, so that a voice can press the day.
  const name = [
    `${dateFormat(dateOf(day).toDate(), '%A')} ${number}`,
    fare,
    isCheapest && translate('lowest_of_month'),
    translate(mark && markNames[mark]),
    dateFormat(dateOf(day).toDate(), '%B %Y'),
  ];

  useEffect(() => {
    if (hasFocus) area.current?.focus();
  }, [hasFocus]);

  return (
    <PressableArea
      ref={area}
      accessibilityLabel={name.filter(Boolean).join(', ')}
      disabled={isDisabled}
      tabIndex={isTabStop ? 0 : -1}
      // Two quick presses are meant: there and back on the same day.
      repeats
      onPress={() => onPress(day)}
      style={[styles.cell, { height: weekHeight(fare !== undefined) }]}
    >
      {!!mark && mark !== 'start' && <View style={[styles.band, bandEnds[mark]]} />}
      <View style={[styles.square, isChosen && styles.chosen]}>
        <AppText
          maxFontSizeMultiplier={1}
          style={[styles.number, isDisabled && !isChosen && styles.disabled, isChosen && styles.chosenNumber]}
        >
          {number}
        </AppText>
      </View>
      {isToday && <View style={styles.today} />}
      {!!fare && (
        <AppText
          maxFontSizeMultiplier={1}
          numberOfLines={1}
          style={[styles.fare, isDisabled && styles.disabled, isCheapest && styles.cheapest]}
        >
          {fare}
        </AppText>
      )}
    </PressableArea>
  );
});

const half = CALENDAR_DAY_ITEM_SIZE / 2;
const inset = CALENDAR_DAY_ITEM_SIZE * 0.3;

/** The size of a fare. A day doesn't get wider: in letters twice as large, no fare would fit. */
const fareText = Dimensions.textSmall * Math.min(1, 1.3 / textScale);

const styles = StyleSheet.create({
  cell: { flex: 1, alignItems: 'center' },
  band: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: CALENDAR_DAY_ITEM_SIZE,
    backgroundColor: calendarTheme.band,
  },
  square: {
    alignItems: 'center',
    justifyContent: 'center',
    width: CALENDAR_DAY_ITEM_SIZE,
    height: CALENDAR_DAY_ITEM_SIZE,
  },
  chosen: { borderWidth: 1, borderRadius: half, ...calendarTheme.chosenDay },
  number: { color: Colors.black, fontSize: textOfWidth(4) },
  chosenNumber: { color: Colors.whiteColor, fontFamily: Fonts.KoHo_Bold },
  disabled: { color: calendarTheme.textDisabledColor },
  today: {
    position: 'absolute',
    top: CALENDAR_DAY_ITEM_SIZE - 2,
    width: '80%',
    height: 2,
    backgroundColor: Colors.primaryColor,
  },
  // The digits stand closely, so that fares in millions keep the size of all others between their neighbours.
  fare: { lineHeight: FARE_LINE, fontSize: fareText, letterSpacing: -0.4 },
  cheapest: { color: calendarTheme.cheapestFare, fontFamily: Fonts.KoHo_SemiBold },
});

const bandEnds = StyleSheet.create({
  startOfRange: { left: inset, borderTopLeftRadius: half, borderBottomLeftRadius: half },
  inRange: {},
  endOfRange: { right: inset, borderTopRightRadius: half, borderBottomRightRadius: half },
});
