/*
 * Shows one journey as a card with a coloured header, a summary and, on demand, its legs. The
 * flight and its fare come in through `data`; the legs yield the expected times and the status,
 * and the fare is looked up among the known families for its picture or name. The card's own state
 * is only whether the legs are open, and a change of the `expandedDetail` prop resets that.
 * Editing is left to the caller, who is told the index of the journey.
 */
import { useState } from 'react';
import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { tickedClass } from '@/core/airline/ticketClasses';
import { getDurationString } from '@/core/durations';
import type { FareOption, ShownEnds } from '@/core/records/flights';
import { translate, translateCount } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { delayOf, instantOf, movedBy, shownEnds } from '@/state/booking/flightTimes';
import type { PaxCounts } from '@/state/booking/types';
import { useAppSelector } from '@/state/hooks';
import { BandCard } from '@/ui/BandCard';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { InlineAlert } from '@/ui/InlineAlert';
import { Icon } from '@/ui/pictures/Icon';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';
import { StatusWord } from '@/ui/text/StatusWord';
import { translateWithPhone } from '../callUs';
import { withArrivalDay } from '../flights/arrivalDay';
import { type ShownLeg, statusOf } from '../flights/FlightLegCard';
import { FlightLegList } from '../flights/FlightLegList';
import { nameOfFamily } from '../flights/fares';
import { flightNumbers } from '../flights/flightNumbers';
import { RouteLine, type ShownRoute } from '../flights/RouteLine';

/** A flight that has been chosen, or a journey of a reservation. */
export interface ConfirmedFlight extends ShownRoute {
  from: ShownEnds['from'];
  to: ShownEnds['to'];
  key?: string;
  fromDateTime: string;
  /**
   * In order of travel: the first leg gives the departure and the status, the last one the
   * arrival.
   */
  flights: readonly ShownLeg[];
  /** Who flies on a journey of a booking. */
  pax?: PaxCounts;
  /**
   * The card prints the `totalPrice` of its own props, not this one.
   */
  totalPrice?: number;
  isJourneyCancelled?: boolean;
  /**
   * Takes the edit button away; the advice to call stands in the card instead, unless
   * `wasDeadline` is set or the journey is cancelled.
   */
  flightChangeRestriction?: boolean;
  /** Whether the flight has left. */
  wasDeadline?: boolean;
  /** Whether the flight has left; always false in the list of own trips, which calls nothing closed. */
  deadline?: boolean;
}

export interface ConfirmedJourney {
  flight: ConfirmedFlight;
  /** The fare, or just its family. */
  fareOption?: Pick<FareOption, 'fareType'> | string;
}

export interface CardConfirmFlightProps {
  data?: ConfirmedJourney;
  /**
   * Gives way to the word for a cancelled flight when the journey is cancelled.
   */
  title: string;
  /** The counts by kind of passenger, or how many there are. */
  pax: PaxCounts | number;
  backgroundHeader?: ColorValue;
  headerTitleColor?: ColorValue;
  showEdit?: boolean;
  /**
   * Leaves the button in sight but dimmed and without effect, as `hasDeparted` does.
   */
  editDisabled?: boolean;
  hasDeparted?: boolean;
  EditFlight?: (journeyIndex: number) => void;
  journeyIndex?: number;
  totalPrice?: number;
  showPrice?: boolean;
  colorPriceConfirmFlight?: ColorValue;
  showClass?: boolean;
  /**
   * Whether the legs are open at first; each later change of this prop overrules what the user has
   * toggled.
   */
  expandedDetail?: boolean;
  style?: StyleProp<ViewStyle>;
}

/**
 * Counts of 2, 1 and 0 give 3 passengers; a record without entries gives 0.
 */
const countOf = (pax: PaxCounts | number) =>
  typeof pax === 'number' ? pax : Object.values(pax).reduce((sum, count) => sum + count, 0);

/**
 * Accepts both forms of a fare, and gives undefined when no family has that key.
 */
function findFareFamily(fare: ConfirmedJourney['fareOption']) {
  const identifier = typeof fare === 'string' ? fare : fare?.fareType.identifier;
  return tickedClass.find(({ key }) => key === identifier);
}

/**
 * A delay of 0 doesn't count as a move.
 */
const hasMoved = ({ departure, arrival }: ShownLeg) => Boolean(delayOf(departure) || delayOf(arrival));

/**
 * The journey with the times that are expected by now, which its details and the boarding pass have, too. A flight lands as late
 * as it leaves, as long as nobody knows better.
 */
function withExpectedTimes(flight: ConfirmedFlight): ConfirmedFlight {
  // With a departure 20 minutes late and no word about the arrival, a leg from 10:00 to 12:00
  // becomes 10:20 to 12:20. `??` rather than `||` lets a reported arrival delay of 0 stand, so the
  // leg would still land at 12:00.
  const flights = flight.flights.map(({ departure, arrival, ...leg }) => {
    const delay = delayOf(departure);
    return {
      ...leg,
      departure: movedBy(departure, delay),
      arrival: movedBy(arrival, delayOf(arrival) ?? delay),
    };
  });
  const [first, last] = [flights[0], flights.at(-1)];
  // Without legs, or when none has moved, the journey goes back as it came, with the texts it was
  // given.
  if (!first || !last || !flight.flights.some(hasMoved)) return flight;
  // The first leg with the arrival of the last one stands for the whole journey, so that a trip
  // with a stop shows its outer ends.
  const { fromDateTime, fromTimeHours, toTimeHours } = shownEnds({ ...first, arrival: last.arrival });
  // Measured from the first departure to the last arrival, so time on the ground between legs
  // counts. The given duration remains when none can be worked out.
  const duration =
    getDurationString({ later: instantOf(last.arrival), earlier: instantOf(first.departure) }) ??
    flight.duration;
  return { ...flight, flights, fromDateTime, fromTimeHours, toTimeHours, duration };
}

/** One journey at a glance: when, from where to where, in which class and for how much. */
export function CardConfirmFlight({
  data,
  title,
  pax,
  backgroundHeader = Colors.accentColor,
  headerTitleColor = Colors.whiteColor,
  showEdit,
  editDisabled,
  hasDeparted,
  EditFlight,
  journeyIndex = 0,
  totalPrice,
  showPrice = true,
  colorPriceConfirmFlight,
  showClass,
  expandedDetail = false,
  style,
}: CardConfirmFlightProps) {
  const formatMoney = useAppSelector(({ main }) => main.formatMoney);
  const [showsLegs, setShowsLegs] = useState(expandedDetail);
  // The prop as last seen, to tell a change of it from a toggle by the user.
  const [given, setGiven] = useState(expandedDetail);
  // Setting state during rendering makes React start over at once, before the old state is shown.
  // `given` has to be updated too, or the condition would stay true and the rendering would never
  // end.
  if (given !== expandedDetail) {
    setGiven(expandedDetail);
    setShowsLegs(expandedDetail);
  }
  // Stands below the hooks, because React needs them to run in the same order on every render,
  // with or without data.
  if (!data) return null;

  const { flight, fareOption } = data;
  const family = findFareFamily(fareOption);
  // The airline may call a booked fare otherwise than one on offer.
  const familyName = family ? nameOfFamily(family) : typeof fareOption === 'string' && fareOption;
  const isCancelled = flight.isJourneyCancelled;
  const isChangeable = showEdit && !isCancelled;
  // Explains why there is no edit button; nothing is said once the flight has left.
  const isRestricted = isChangeable && !flight.wasDeadline && flight.flightChangeRestriction;
  const isLocked = editDisabled || hasDeparted;
  // The passengers of the journey itself come before those the caller passes for the card.
  const passengers = countOf(flight.pax ?? pax);
  const [first] = flight.flights;
  // Only the first leg is judged; a journey without legs has no status.
  const status = first && statusOf(first);
  // The details of a late flight say so, too.
  const expected = withExpectedTimes(flight);
  // The word is left out while the legs are open, so that the lateness isn't told twice.
  const isLate = status?.tone === 'bad' && !isCancelled && !showsLegs;

  return (
    <BandCard
      title={isCancelled ? translate('flight_cancelled') : title}
      color={isCancelled ? Colors.gray : backgroundHeader}
      titleColor={headerTitleColor}
      style={style}
      action={
        isChangeable &&
        !flight.flightChangeRestriction && (
          <PressableArea
            accessibilityLabel={`${translate('edit')}: ${title}`}
            disabled={isLocked}
            onPress={() => EditFlight?.(journeyIndex)}
            style={[styles.edit, isLocked && styles.locked]}
          >
            <AppText style={{ color: headerTitleColor }}>{translate('edit')}</AppText>
            <Icon name="btn_edit_gray" size={Dimensions.iconSmall} color={headerTitleColor} />
          </PressableArea>
        )
      }
    >
      {hasDeparted && (
        <InlineAlert type="warning" text={translate('mmb_unavailable_modifications_due_to_departed')} />
      )}
      {isRestricted && <InlineAlert type="warning" text={translateWithPhone('mmb_fare_not_changeable')} />}
      <View style={styles.body}>
        <View style={styles.line}>
          <AppText isStrong>{expected.fromDateTime}</AppText>
          {isLate && <StatusWord {...status} />}
        </View>
        {/* On paper and in a saved picture nobody can open the details. */}
        <AppText isDetail>
          {`${flightNumbers(flight.flights)} | ${flight.from.name} – ${flight.to.name}`}
        </AppText>
        <RouteLine
          route={withArrivalDay(expected)}
          expanded={showsLegs}
          onToggle={() => setShowsLegs(!showsLegs)}
        />
        <View style={styles.footer}>
          {family?.image ? (
            <NetworkImage source={{ uri: family.image }} contentFit="contain" style={styles.family} />
          ) : (
            <AppText style={styles.passengers}>{familyName}</AppText>
          )}
          <AppText style={styles.passengers}>{translateCount(passengers, 'passenger')}</AppText>
          {showPrice && totalPrice !== undefined && (
            <AppText style={[styles.price, { color: colorPriceConfirmFlight ?? Colors.accentColor }]}>
              {formatMoney?.func(totalPrice)}
            </AppText>
          )}
        </View>
      </View>
      {showsLegs && <FlightLegList data={flight.flights} ticket={family} showClass={showClass} />}
    </BandCard>
  );
}

/**
 * The negative margins let the edit button be 44 high for the finger while it takes up only 40 in
 * the header.
 */
const styles = StyleSheet.create({
  edit: { flexDirection: 'row', alignItems: 'center', gap: 6, height: 44, marginVertical: -2 },
  locked: { opacity: 0.5 },
  body: { gap: 8, padding: Dimensions.paddingDefault },
  line: { flexDirection: 'row', justifyContent: 'space-between' },
  footer: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  family: { width: 72, height: 24 },
  passengers: { fontSize: Dimensions.textSmall },
  price: { fontFamily: Fonts.JambonoVN_Medium, fontSize: Dimensions.textMedium },
});
