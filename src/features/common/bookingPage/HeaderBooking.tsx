/*
 * Draws the header of the booking steps from the store: kind of trip, passengers, places, the
 * total as a button to the summary, and the row of steps. The page adds only its progress, the
 * flight it is about and its navigation. Trip and steps are `Foldable`, which draw nothing while
 * the header is folded, so the total is the line that stays. They read the fold from a context, so
 * the header folds only inside `WithHeaderFold`.
 */
import { StyleSheet, View } from 'react-native';
import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { translate, translateCount } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { elevationShadowStyle } from '@/core/theme/shadows';
import { BookingType, getFlightTypes } from '@/core/trips';
import { selectLegAirport, selectTripAirport } from '@/state/booking/tripAirports';
import { useAppSelector } from '@/state/hooks';
import type { RootState } from '@/state/rootState';
import { journeysOf } from '@/state/trip/journeys';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';
import { useSaidChange } from '@/ui/useSaidChange';
import { getStringPassenger } from '../passengers';
import { Foldable } from './headerFold';
import { ProgressSteps } from './ProgressSteps';

const { headerBooking } = Colors;

interface PlaceProps {
  icon: string;
  color: string;
  label: string;
  airport?: string;
}

/**
 * Takes no room until its airport is known. `label` is the key of a text and is translated here.
 */
function Place({ icon, color, label, airport }: PlaceProps) {
  if (!airport) return null;
  return (
    <View style={styles.place}>
      <Icon name={icon} size={Dimensions.textSmall} color={color} />
      <AppText style={styles.placeText}>{`${translate(label)} ${airport}`}</AppText>
    </View>
  );
}

/** Where the trip goes; of many flights the one whose turn it is, or else how many there are. */
function Places({ flightIndex }: Pick<Props, 'flightIndex'>) {
  const isMultiCity = useAppSelector(({ booking }) => booking.type === BookingType.MultiCity);
  const flightCount = useAppSelector(({ booking }) => booking.multiCityBooking.travelOptions.length);
  // Makes the selector for one end. The hooks have to run at every render, before the early return
  // below, so a missing `flightIndex` is read as 0 here; the airports found that way are not
  // shown.
  const airportOf = (end: 'from' | 'to') => (state: RootState) =>
    isMultiCity ? selectLegAirport(state, flightIndex ?? 0, end) : selectTripAirport(state, end);
  const from = useAppSelector(airportOf('from'));
  const to = useAppSelector(airportOf('to'));

  // Compares with `undefined` because 0 is a valid index: a check for a falsy value would show the
  // count in place of the first flight.
  if (isMultiCity && flightIndex === undefined) {
    return <AppText style={styles.count}>{translateCount(flightCount, 'city_pairs')}</AppText>;
  }
  const { iconFromColor, iconToColor } = headerBooking;
  return (
    <>
      <Place icon="radio_button_checked" color={iconFromColor} label="departure" airport={from} />
      <Place icon="location" color={iconToColor} label="arrival" airport={to} />
    </>
  );
}

interface Props {
  /**
   * Goes to `ProgressSteps`, which lights every step whose number is not above it. With 2, the
   * icons numbered 0 and 2 are lit; with 1, only the first, as no icon has that number; without a
   * value, none.
   */
  progressNumber?: number;
  /** The flight that the page is about, from 0, where the trip has many. */
  flightIndex?: number;
  navigation?: AnyNavigation;
}

/**
 * The header of a booking: what is being booked, for how much, and how far the traveller has come. It stays in sight at every
 * step.
 */
export function HeaderBooking({ progressNumber, flightIndex, navigation }: Props) {
  const pax = useAppSelector(({ booking }) => booking.pax);
  const type = useAppSelector(({ booking }) => booking.type);
  // The selector gives a yes or no, so going from one journey to two doesn't by itself draw the
  // header again.
  const hasFare = useAppSelector((state) => journeysOf(state).length > 0);
  const total = useAppSelector(({ payment }) => payment.totalPrice);
  const formatMoney = useAppSelector(({ main }) => main.formatMoney);

  // Trips of many cities have a text of their own; the others put the label of their type behind
  // "flight_".
  const kind = type === BookingType.MultiCity ? 'multi_city' : `flight_${getFlightTypes()[type]?.label}`;
  const trip = translate(kind).toLocaleUpperCase();
  const amount = formatMoney?.func(total);
  // The total is passed on only once there is a journey, the same condition that enables the
  // button and shows "view" in it.
  useSaidChange(hasFare ? `${translate('total')} ${amount}` : '');

  // The two `line` names must differ, since the measured heights are stored under them. Lines of
  // 40 and 29 give way by 69 together; under one name the later would replace the earlier, and the
  // page would begin partly behind the header.
  return (
    <View style={styles.header}>
      <Foldable line="trip" style={styles.trip}>
        <AppText style={styles.title}>{`${trip} | ${getStringPassenger(pax)}`}</AppText>
        <Places flightIndex={flightIndex} />
      </Foldable>
      <PressableArea
        accessibilityLabel={`${translate('total')} ${amount}, ${translate('view')}`}
        disabled={!hasFare}
        onPress={() => NavigationService.navigate('BookingSummaryFlow', undefined, navigation)}
        style={styles.total}
      >
        <AppText style={styles.totalLabel}>{translate('total')}</AppText>
        <AppText style={styles.amount}>{amount}</AppText>
        {hasFare && <AppText style={styles.view}>{translate('view')}</AppText>}
      </PressableArea>
      <Foldable line="steps" style={styles.steps}>
        <ProgressSteps reached={progressNumber} />
      </Foldable>
    </View>
  );
}

/**
 * The page below is pulled up behind the header by a negative margin, so `zIndex` and the solid
 * background keep it from showing over or through these lines. `trip` and `steps` make their
 * distance with padding because the height measured in `onLayout` includes padding but not margin:
 * as a margin, those 3 points would be missing from the room that the page leaves. The radius of
 * `total` is half its least height, which makes its ends round.
 */
const styles = StyleSheet.create({
  header: {
    zIndex: 1,
    paddingHorizontal: Dimensions.paddingDefault,
    paddingVertical: 6,
    backgroundColor: Colors.whiteColor,
    ...elevationShadowStyle(3),
  },
  trip: { gap: 3, paddingBottom: 3 },
  steps: { paddingTop: 3 },
  title: {
    // This height leaves room for the accents of Vietnamese capitals.
    lineHeight: Dimensions.textSmall * 1.6,
    fontFamily: Fonts.KoHo_Bold,
    fontSize: Dimensions.textSmall,
    color: headerBooking.textColor,
  },
  place: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  count: { fontSize: Dimensions.textSmall, color: headerBooking.placeTextColor },
  placeText: { flex: 1, fontSize: Dimensions.textSmall, color: headerBooking.placeTextColor },
  total: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 12,
    borderRadius: 22,
    backgroundColor: headerBooking.totalPrice.buttonColor,
  },
  totalLabel: { fontSize: Dimensions.textSmall, color: headerBooking.totalPrice.totalTextColor },
  amount: {
    flex: 1,
    fontFamily: Fonts.JambonoVN_Medium,
    fontSize: Dimensions.textMedium,
    color: headerBooking.totalPrice.totalAmountColor,
  },
  view: {
    fontFamily: Fonts.KoHo_SemiBold,
    textDecorationLine: 'underline',
    color: headerBooking.totalPrice.viewButtonColor,
  },
});
