/*
 * Offers one chip for each preset number of days and one that opens a calendar. The range itself
 * belongs to the parent, which gets every change through `onChangeDate`; kept here is just which
 * preset is marked. The two are separate, so both have to start out in agreement.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { addDays, type Day, dateOf, toDay, today } from '@/core/dates';
import { dateFormat, translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { SelectDateSheet } from '@/features/common/calendar/SelectDateSheet';
import { FilterChip } from './FilterChip';
import { chooseDateTransaction } from './transactionTypes';

export interface DayRange {
  startDate: Day;
  endDate: Day;
}

interface Props extends DayRange {
  /** Without an end the range goes on until today. */
  onChangeDate: (start: Day, end?: Day) => void;
}

/**
 * Limits how far back the calendar goes and also sets the number of months it renders.
 */
const MONTHS_BACK = 6;

/**
 * Writes the days without a year, joined by a dash, for the title of the calendar's chip.
 */
const daysOf = (...range: Day[]) => range.map((day) => dateFormat(dateOf(day).toDate(), '%d %b')).join(' – ');

/** Narrows the transactions down to the last days, or to any range of the last half year. */
export function TransactionDateFilter({ startDate, endDate, onChangeDate }: Props) {
  // Undefined means that no preset is marked. The first value has to fit the parent's first range,
  // which in Transactions is the last 10 days.
  const [chosen, setChosen] = useState<string | undefined>('tenDays');
  const earliest = toDay(dateOf(today()).subtract(MONTHS_BACK, 'month'));

  return (
    <View style={styles.row}>
      {chooseDateTransaction.map(({ key, days }) => (
        <FilterChip
          key={key}
          isSingle
          isActive={key === chosen}
          title={translate(key)}
          onPress={() => {
            // Passes no end, so the range runs until today. With `days` at 10, a press on 20 March
            // reports 10 March as the start.
            setChosen(key);
            onChangeDate(addDays(today(), -days));
          }}
        />
      ))}
      <SelectDateSheet
        title={translate('search_by_date')}
        titleMainLeft={translate('from_search_date')}
        titleMainRight={translate('to_search_date')}
        typeFlight={0}
        calendarMode="all"
        minDate={earliest}
        maxDate={today()}
        numRenderMonth={MONTHS_BACK}
        dateStart={startDate}
        dateReturn={endDate}
        requireToDate
        onPressButton={(start, end) => {
          // Half a range is not reported, so the parent keeps the old one until both ends are
          // there.
          if (start && end) onChangeDate(start, end);
        }}
        renderBase={(open) => (
          <FilterChip
            icon="search"
            // The days that were chosen in the calendar stand nowhere else once it has closed.
            title={[translate('search_by_date'), !chosen && daysOf(startDate, endDate)]
              .filter(Boolean)
              .join(': ')}
            onPress={() => {
              // The mark goes before the calendar opens. If it is closed without a choice, no
              // preset is marked and the chip's title names the range still in force.
              setChosen(undefined);
              open();
            }}
          />
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: Dimensions.paddingSmall,
    paddingVertical: Dimensions.paddingDefault,
  },
});
