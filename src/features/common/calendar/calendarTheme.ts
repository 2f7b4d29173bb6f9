import { Colors } from '@/core/theme/colors';
import { percentOfWidth, textScale } from '@/core/theme/screen';

/** Side of the square, or of the chosen day's circle, that a day number stands in. */
export const CALENDAR_DAY_ITEM_SIZE = percentOfWidth(10);

export const FARE_LINE = 16;
export const MONTH_TITLE_HEIGHT = 24 + 20 * textScale;
const ROW_GAP = 6;

/** How high a week is. The height is fixed, so that the list knows where each month stands before it has drawn it. */
export const weekHeight = (showsFares: boolean) =>
  CALENDAR_DAY_ITEM_SIZE + (showsFares ? FARE_LINE * textScale : 0) + ROW_GAP;

export const calendarTheme = {
  band: '#D3E4E5',
  textDisabledColor: '#303b424d',
  chosenDay: Colors.calendar.selectedDate,
  cheapestFare: Colors.calendar.cheapestBaseFareColor,
};
