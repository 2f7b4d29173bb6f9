/*
 * Shows the chosen day as a row that opens a sheet with a calendar. The day belongs to the parent:
 * it comes in as `dateStart`, and a choice goes out through `onDateChange`, so the row changes
 * only once the parent passes the new day back.
 */
import { type Day, writtenDay } from '@/core/dates';
import { getParam } from '@/core/facade';
import { translate } from '@/core/texts/translation';
import { FlightDateCalendar } from '@/features/common/calendar/FlightDateCalendar';
import { BootSheet } from '@/ui/sheets/BootSheet';
import { ChoiceRow } from '../ChoiceRow';

interface Props {
  titleSheet: string;
  dateStart: Day;
  onDateChange: (day: Day) => void;
  onPressSheet?: () => void;
}

const ONE_DAY = 1;

/** Chooses the day of the flight: only the days around today have a status. */
export function SelectDateFlightStatus({ titleSheet, dateStart, onDateChange, onPressSheet }: Props) {
  // Without this parameter both limits are undefined, and the calendar gets no range from here.
  const { days_before, days_after } = getParam('current_date_adjacent_range') ?? {};

  return (
    <BootSheet
      coverScreen
      title={titleSheet}
      onPressButton={onPressSheet}
      renderBase={(open) => (
        <ChoiceRow
          icon="Calendar-1"
          title={translate('departure_date_select')}
          value={writtenDay(dateStart)}
          onPress={open}
        />
      )}
      renderContent={() => (
        <FlightDateCalendar
          startDate={dateStart}
          typeFlight={ONE_DAY}
          calendarMode="current_date_adjacent"
          numberOfAvailableDaysBefore={days_before}
          numberOfAvailableDaysAfter={days_after}
          onDateChange={({ startDate }) => {
            // A change without a start date is ignored, so the parent's day is never replaced by
            // nothing.
            if (startDate) onDateChange(startDate);
          }}
        />
      )}
    />
  );
}
