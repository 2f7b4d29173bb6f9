import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { dayjs, ISO_DAY, parseDay, toDay } from '@/app/core/dates';
import { Dimensions } from '@/app/core/theme/dimensions';
import { translate } from '@/app/core/translation';
import { SelectDateSheet } from '@/features/common/calendar/SelectDateSheet';
import { FilterChip } from './FilterChip';
import { chooseDateTransaction } from './transactionTypes';

/** As "YYYY-MM-DD". */
export interface DayRange {
  startDate: string;
  endDate: string;
}

interface Props extends DayRange {
  /** Without an end the range goes on until today. */
  onChangeDate: (start: string, end?: string) => void;
}

const MONTHS_BACK = 6;

const daysOf = (...range: string[]) => range.map((day) => parseDay(day)?.format('DD/MM')).join(' – ');

/** The last days, or any range of the last half year. */
export function TransactionDateFilter({ startDate, endDate, onChangeDate }: Props) {
  const [chosen, setChosen] = useState<string | undefined>('tenDays');
  const earliest = dayjs().subtract(MONTHS_BACK, 'month').toDate();

  return (
    <View style={styles.row}>
      {chooseDateTransaction.map(({ key, days }) => (
        <FilterChip
          key={key}
          isSingle
          isActive={key === chosen}
          title={translate(key)}
          onPress={() => {
            setChosen(key);
            onChangeDate(dayjs().subtract(days, 'day').format(ISO_DAY));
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
        maxDate={new Date()}
        initFrom={earliest}
        numRenderMonth={MONTHS_BACK}
        dateStart={parseDay(startDate)?.toDate()}
        dateReturn={parseDay(endDate)?.toDate()}
        requireToDate
        onPressButton={(start, end) => {
          if (start && end) onChangeDate(toDay(start), toDay(end));
        }}
        renderBase={(open) => (
          <FilterChip
            icon="search"
            // Days of one's own stand nowhere else once the calendar has closed.
            title={[translate('search_by_date'), !chosen && daysOf(startDate, endDate)]
              .filter(Boolean)
              .join(': ')}
            onPress={() => {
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
