/*
 * Draws the two rows of a trip, with an airport and a day in each, and a button that swaps the
 * airports. The airports are read from the booking state and the swap dispatches back to it, while
 * the days belong to the parent and return to it through onChangeDates.
 */
import { StyleSheet, View } from 'react-native';
import { nameWithCode } from '@/core/airportName';
import { type Day, dateOf } from '@/core/dates';
import type { AnyNavigation } from '@/core/navigation/navigation';
import type { AirportRecord } from '@/core/records/reference';
import { dateFormat, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { isZoomedIn, percentOfWidth } from '@/core/theme/screen';
import { elevationShadowStyle } from '@/core/theme/shadows';
import { BookingType } from '@/core/trips';
import { SelectDateSheet } from '@/features/common/calendar/SelectDateSheet';
import { AirportPickerField } from '@/features/common/searchFields/AirportPickerField';
import {
  BookingFormCard,
  FORM_ICON_AREA,
  FORM_ROW_HEIGHT,
} from '@/features/common/searchFields/BookingFormCard';
import { swapPlace } from '@/state/booking/swapPlace';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { ButtonIcon } from '@/ui/buttons/ButtonIcon';
import { useSaidChange } from '@/ui/useSaidChange';
import type { TripDates } from './tripDates';

interface Props {
  type: BookingType;
  /**
   * Spread whole into both date sheets, so each knows both days; the prop changes tells it which
   * of them it is for.
   */
  dates: TripDates;
  /**
   * Called with both days at once, and not at all without a first day. A missing return day is
   * passed as undefined.
   */
  onChangeDates: (dates: TripDates) => void;
  navigation?: AnyNavigation;
}

/** The fields for where from and where to, with the day of each way. */
export function RouteAndDates({ type, dates, onChangeDates, navigation }: Props) {
  const dispatch = useAppDispatch();
  const from = useAppSelector((state) => state.booking.from);
  const to = useAppSelector((state) => state.booking.to);
  const isRoundTrip = type === BookingType.RoundTrip;
  // The first day comes by itself once both airports are known, so a screen reader is told.
  const { dateStart } = dates;
  // The departure day alone is announced; the return day isn't.
  useSaidChange(
    dateStart
      ? `${translate('departure_date')}: ${dateFormat(dateOf(dateStart).toDate(), '%A, %d %B %Y')}`
      : '',
  );

  // Takes the key of a text, not the text itself. Without an airport the value stays undefined.
  const airportField = (title: string, airport: AirportRecord | null, departure: boolean) => (
    <AirportPickerField
      nameRoute="FormDepartureArrivalBooking"
      title={translate(title)}
      value={airport ? nameWithCode(airport) : undefined}
      departure={departure}
      navigation={navigation}
    />
  );

  // Both fields read alike until a day is chosen, so a screen reader is told which is which.
  const dateField = (label: 'departure_date' | 'back_date', date: Day | undefined) => (
    <View role="group" aria-label={translate(label)}>
      <SelectDateSheet
        {...dates}
        changes={label === 'back_date' ? 'end' : 'start'}
        value={date}
        valueTitle={translate(label)}
        typeFlight={type}
        onPressButton={(dateStart, dateReturn) => dateStart && onChangeDates({ dateStart, dateReturn })}
      />
    </View>
  );

  // A round trip gives the second row the mirrored take-off icon and a return day. With another
  // type the right side gets undefined instead of a function, so the row has no date field. The
  // swap sends the actions from swapPlace in their order.
  return (
    <View style={styles.rows}>
      <BookingFormCard
        iconStart={{ name: 'aircraft-take-off' }}
        renderContentSheetLeft={() => airportField('departure', from, true)}
        renderContentSheetRight={() => dateField('departure_date', dates.dateStart)}
      />
      <BookingFormCard
        iconStart={
          isRoundTrip ? { name: 'aircraft-take-off', style: styles.back } : { name: 'aircraft-landing' }
        }
        renderContentSheetLeft={() => airportField('to', to, false)}
        renderContentSheetRight={isRoundTrip ? () => dateField('back_date', dates.dateReturn) : undefined}
      />
      <ButtonIcon
        accessibilityLabel={translate('label_swap_airports')}
        icon={{ name: 'directional', size: percentOfWidth(4), color: Colors.primaryColor }}
        onPress={() => swapPlace(from ?? undefined, to ?? undefined).forEach(dispatch)}
        style={[styles.swap, isZoomedIn && styles.swapBelow]}
      />
    </View>
  );
}

/**
 * Sets the size of the button and, in the styles below, its place and its round shape, so these
 * stay in step.
 */
const SWAP_SIZE = 44;

/**
 * The button's middle lies on the middle of the gap between the rows. With a row height of 60 and
 * a gap of 8, top is 60 + (8 - 44) / 2 = 42; the button reaches from 42 to 86, and its middle, 64,
 * is that of the gap from 60 to 68. This holds while the first row is as high as FORM_ROW_HEIGHT.
 * For enlarged text swapBelow puts the button back into the flow, under the rows.
 */
const styles = StyleSheet.create({
  rows: { rowGap: Dimensions.paddingSmall },
  back: { transform: [{ scaleX: -1 }] },
  // The button stands between the icons of the two rows, where no text is.
  swap: {
    position: 'absolute',
    top: FORM_ROW_HEIGHT + (Dimensions.paddingSmall - SWAP_SIZE) / 2,
    left: (FORM_ICON_AREA - SWAP_SIZE) / 2,
    width: SWAP_SIZE,
    height: SWAP_SIZE,
    borderRadius: SWAP_SIZE / 2,
    backgroundColor: Colors.whiteColor,
    ...elevationShadowStyle(3),
  },
  swapBelow: { position: 'relative', top: 0, left: 0, alignSelf: 'center' },
});
