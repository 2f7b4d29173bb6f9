import { type ReactNode, useRef } from 'react';
import type { StyleProp, View, ViewStyle } from 'react-native';
import { type Day, writtenDay } from '@/core/dates';
import { tell } from '@/core/facade';
import type { AirportRecord } from '@/core/records/reference';
import { translate } from '@/core/texts/translation';
import { useAppSelector } from '@/state/hooks';
import { BootSheet, type BootSheetHandle } from '@/ui/sheets/BootSheet';
import { fromSheetScript } from '../sheetParts';
import type { ChosenDates, FlightDateCalendarProps } from './FlightDateCalendar';
import { TitleValueField } from './TitleValueField';

const FlightDateCalendar = fromSheetScript('FlightDateCalendar');

interface Props
  extends Omit<
    FlightDateCalendarProps,
    'ref' | 'startDate' | 'endDate' | 'onDateChange' | 'departureAirport' | 'arrivalAirport'
  > {
  /** The days that are chosen when the calendar opens. */
  dateStart?: Day;
  dateReturn?: Day;
  /** The airports of a trip of its own, not that of the search form or of manage booking; null while they aren't chosen. */
  departureAirport?: AirportRecord | null;
  arrivalAirport?: AirportRecord | null;
  /** The day that the field shows: `value`, else `initDate`. */
  value?: Day;
  initDate?: Day;
  /** The title of the sheet. */
  title?: string;
  /** Names the day that the field shows. */
  valueTitle?: string;
  /** Told the chosen days when the sheet is confirmed. */
  onPressButton?: (start?: Day, end?: Day) => void;
  /** Told the chosen days after every tap. */
  onDateChange?: (dates: ChosenDates) => void;
  /** The sheet stays open until a last day is chosen too. */
  requireToDate?: boolean;
  /** Draws something in place of the field. */
  renderBase?: (open: () => void) => ReactNode;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A date field that opens the calendar in a sheet. */
export function SelectDateSheet({
  dateStart,
  dateReturn,
  typeFlight,
  isMMB = false,
  departureAirport,
  arrivalAirport,
  calendarMode = 'available_flights_only',
  value,
  initDate,
  title,
  valueTitle,
  onPressButton,
  onDateChange,
  requireToDate = false,
  renderBase,
  disabled,
  style,
  ...calendar
}: Props) {
  const sheet = useRef<BootSheetHandle>(null);
  /** The calendar, unless its script is still on its way. */
  const shownCalendar = useRef<View>(null);
  /** What the calendar has reported since the sheet opened. */
  const reported = useRef<ChosenDates | undefined>(undefined);
  const isTripComplete = useAppSelector((state) => {
    const { from, to } = isMMB ? state.myBooking : state.booking;
    return !!from && !!to;
  });
  const hasOwnTrip = departureAirport !== undefined || arrivalAirport !== undefined;
  const hasBothAirports = hasOwnTrip ? !!departureAirport && !!arrivalAirport : isTripComplete;
  const shownDate = value ?? initDate;

  function openFromField(open: () => void) {
    if (hasBothAirports) open();
    else tell(translate('calendar_select_airports'), { title: translate('title_alert') });
  }

  function confirm() {
    // A traveller who has seen no calendar has changed nothing.
    if (!shownCalendar.current) return sheet.current?.close();
    const { startDate, endDate } = reported.current ?? { startDate: dateStart };
    if (requireToDate && !endDate) {
      sheet.current?.showModal({ content: translate('select_end_date'), isShowBtnRight: false });
      return;
    }
    sheet.current?.close();
    onPressButton?.(startDate, endDate);
  }

  return (
    <BootSheet
      ref={sheet}
      coverScreen
      title={title || translate('select_date')}
      isCloseOnPress={false}
      onPressButton={confirm}
      onClose={() => {
        reported.current = undefined;
      }}
      container={style}
      renderBase={(open) =>
        renderBase?.(open) ?? (
          <TitleValueField
            title={(shownDate && valueTitle) || translate('select_date')}
            value={shownDate && writtenDay(shownDate)}
            disabled={disabled}
            onPress={() => openFromField(open)}
          />
        )
      }
      renderContent={() => (
        <FlightDateCalendar
          {...calendar}
          ref={shownCalendar}
          startDate={dateStart}
          endDate={typeFlight === 0 ? dateReturn : undefined}
          onDateChange={(dates) => {
            reported.current = dates;
            onDateChange?.(dates);
          }}
          typeFlight={typeFlight}
          calendarMode={calendarMode}
          showBaseFares={calendarMode === 'available_flights_only'}
          isMMB={isMMB}
          departureAirport={departureAirport ?? undefined}
          arrivalAirport={arrivalAirport ?? undefined}
        />
      )}
    />
  );
}
