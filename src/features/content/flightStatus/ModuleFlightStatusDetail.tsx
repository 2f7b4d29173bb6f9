/*
 * Shows a single flight with its state in words, both of its ends, and a bar for the part already
 * flown. The route's parameters say which flight is meant, and a matching record in the store
 * replaces the passed one, so the page follows updates while it is open. `progressOf` and
 * `punctualityOf` work out the figures, and the small components below only lay them out. A
 * cancelled flight keeps its ends, but shows no punctuality, bar or durations.
 */
import { type ColorValue, StyleSheet, View } from 'react-native';
import { getParam } from '@/core/facade';
import { dateFormat, textOr, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight, percentOfWidth } from '@/core/theme/screen';
import { wallDate } from '@/state/flightStatus/flights';
import type { FlightStatusItem } from '@/state/flightStatus/types';
import { useAppSelector } from '@/state/hooks';
import { Card } from '@/ui/Card';
import { Icon } from '@/ui/pictures/Icon';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';
import { Punctuality } from './Punctuality';
import { progressOf, punctualityOf } from './progress';
import { useFlightTime } from './useFlightTime';

/**
 * Both fields have the same type, and either is enough to open the page.
 */
export interface FlightStatusDetailParams {
  flights?: FlightStatusItem;
  /** A row of the results. */
  flightIndex?: FlightStatusItem;
}

/**
 * Derived from `progressOf`, so a field that is renamed or removed there shows up here as a type
 * error.
 */
type Progress = ReturnType<typeof progressOf>;

/** "Landed 2 h ago", "Leaves in 40 min" or "In the air, arriving in 1 h 5 min". */
function describe({ timeLandedStr, timeDepartStr, timeEnroute }: Progress): string {
  // The order decides: the first text that is present wins. Landed comes before departing, and a
  // flight with neither text is taken to be in the air.
  if (timeLandedStr) return [translate('landed_over'), timeLandedStr].join(' ');
  if (timeDepartStr) return [translate('expected_to_depart'), translate('in'), timeDepartStr].join(' ');
  // Nothing is left of the flight in the minute in which it lands.
  if (!timeEnroute) return translate('flight_status_arrived');
  // The comma belongs to this sentence alone, so the parts after it are joined separately with
  // spaces.
  return `${translate('enroute')}, ${[translate('arriving'), translate('in'), timeEnroute].join(' ')}`;
}

/** A text such as "elapsed" as the beginning of a line: "Elapsed". */
function asLabel(key: string): string {
  // Lowercasing the whole text first makes "ELAPSED " come out as "Elapsed". An empty translation
  // stays empty, because `charAt(0)` then gives an empty string.
  const word = translate(key).trim().toLowerCase();
  return word.charAt(0).toUpperCase() + word.slice(1);
}

/**
 * Twelve hours in milliseconds, 43,200,000. The same number flown a day later lies 24 hours away
 * and doesn't match, while a departure time that has moved by three hours still does. A time that
 * can't be parsed gives NaN, for which the comparison is false, so such a record never matches.
 */
const HALF_A_DAY = 12 * 3_600_000;

/** A flight's number is there on other days, too, and where no planned time is known the expected one moves. */
const isSameFlight = (one: FlightStatusItem, other: FlightStatusItem) =>
  one.ident === other.ident &&
  Math.abs(Date.parse(one.departureScheduledTime) - Date.parse(other.departureScheduledTime)) < HALF_A_DAY;

/** One flight: where it is, when it leaves and lands, and how punctual it is. */
export function ModuleFlightStatusDetail({ route }: { route?: { params?: FlightStatusDetailParams } }) {
  // `flights` takes precedence when both are passed.
  const given = route?.params?.flights ?? route?.params?.flightIndex;
  // The selector returns the store's own object, so the page renders anew when that record is
  // replaced and not for changes to other flights. Without a given flight nothing matches.
  const latest = useAppSelector(({ flightStatus }) =>
    flightStatus.flightStatus.find((flight) => given && isSameFlight(flight, given)),
  );
  // Has to stay above the early return, since React needs the same hooks in the same order at
  // every render. It gives a function because the flight to ask about is settled only on the next
  // line.
  const timeFor = useFlightTime();
  // The passed record still serves when the store's list doesn't contain the flight.
  const flight = latest ?? given;
  if (!flight) return null;

  const cancelled = flight.isCancelled;
  const progress = progressOf(flight, timeFor(flight));
  const punctuality = punctualityOf(flight);
  const picture = getParam('layout_config')?.image_flight_status_result_detail;
  // The airline of the first leg comes before the flight's own. `??` falls back only on null or
  // undefined, so an empty code would be kept.
  const airline = flight.legs[0]?.flight?.airlineCode?.code ?? flight.airlineCode.code;
  // May be undefined. The filter in the heading then drops it, and the flight code stands there
  // without a dash.
  const aircraft = flight.aircraftModel?.name;

  return (
    <View style={styles.page}>
      <View style={styles.top}>
        {!!picture && <NetworkImage source={{ uri: picture }} resizeMode="cover" style={styles.picture} />}
        <View style={styles.heading}>
          <AppText accessibilityRole="header" style={styles.title}>
            {`${textOr(`airlinesCode_${airline}`, airline)} ${flight.flightNumber}`}
          </AppText>
          <AppText style={styles.quiet}>{[flight.flightCode, aircraft].filter(Boolean).join(' - ')}</AppText>
          <AppText isStrong style={{ color: cancelled ? Colors.dangerous : Colors.activeColor }}>
            {cancelled ? translate('canceled') : describe(progress)}
          </AppText>
        </View>
      </View>
      <Card style={styles.card}>
        <View style={styles.ends}>
          <FlightEnd
            code={flight.departureCode}
            place={flight.departureName}
            label={translate(progress.isActive ? 'took_off_from' : 'scheduled_to_depart')}
            wallTime={flight.estimatedDepartureTimeMoment}
            punctuality={cancelled ? undefined : punctuality.departure}
          />
          <FlightEnd
            isArrival
            code={flight.arrivalCode}
            place={flight.arrivalName}
            label={translate('landing_at')}
            wallTime={flight.estimatedArrivalTimeMoment}
            punctuality={cancelled ? undefined : punctuality.arrival}
          />
        </View>
        {!cancelled && <FlightBar share={progress.partDurationTime} />}
        {!cancelled &&
          (progress.isActive ? (
            <View>
              <Span label={asLabel('elapsed')} duration={progress.elapsedDurationStr} />
              <Span label={asLabel('remaining')} duration={progress.remaningDurationStr} />
            </View>
          ) : (
            <Span label={translate('total_travel_time')} duration={progress.totalDurationStr} />
          ))}
      </Card>
    </View>
  );
}

interface EndProps {
  isArrival?: boolean;
  code: string;
  place: string;
  label: string;
  wallTime: string;
  /**
   * Left out for a cancelled flight, in which case the end shows no punctuality. The type is taken
   * from the departure but serves the arrival as well.
   */
  punctuality?: ReturnType<typeof punctualityOf>['departure'];
}

/**
 * `isArrival` changes nothing but the alignment, so that the two columns mirror each other at the
 * card's edges.
 */
function FlightEnd({ isArrival, code, place, label, wallTime, punctuality }: EndProps) {
  // One date feeds both formats below, so day and time of day can't disagree.
  const time = wallDate(wallTime);
  return (
    <View style={[styles.end, isArrival && styles.arrival]}>
      <AppText style={styles.code}>{code}</AppText>
      <AppText style={isArrival && styles.right}>{place}</AppText>
      <AppText style={[styles.quiet, styles.label]}>{label}</AppText>
      <AppText style={[styles.airport, isArrival && styles.right]}>{place}</AppText>
      <AppText style={styles.date}>{dateFormat(time, '%a, %d %b %Y')}</AppText>
      <AppText style={styles.time}>{dateFormat(time, '%H:%M')}</AppText>
      {punctuality && <Punctuality {...punctuality} />}
    </View>
  );
}

/**
 * The duration is nested in the outer text, so both flow as one line and only the duration is
 * strong. An undefined duration leaves just the label and its colon.
 */
const Span = ({ label, duration }: { label: string; duration?: string }) => (
  <AppText>
    {`${label}: `}
    <AppText isStrong>{duration}</AppText>
  </AppText>
);

/**
 * Expects a share from 0 to 1. The line behind the plane grows by the share and the one ahead by
 * the rest: at 0.25 they divide the free width 1 to 3, and the plane stands a quarter of the way
 * along.
 */
function FlightBar({ share }: { share: number }) {
  const mark = (name: string, color: ColorValue) => (
    <Icon name={name} size={Dimensions.iconSmall} color={color} />
  );
  // Hidden from screen readers, as the bar is a picture of what the texts around it say in words.
  return (
    <View aria-hidden style={styles.bar}>
      {mark('radio_button_checked', Colors.accentColor)}
      <View style={styles.track}>
        <View style={[styles.covered, { flexGrow: share }]} />
        <Icon name="planes_right_black" size={16} color={Colors.accentColor} />
        <View style={[styles.ahead, { flexGrow: 1 - share }]} />
      </View>
      {mark('location', Colors.primaryColor)}
    </View>
  );
}

/**
 * A `flexBasis` of 0 on both parts of the track makes their widths depend on the share alone. Both
 * ends have `flex: 1` for a similar reason: a long airport name then wraps within its half and
 * doesn't squeeze the other one.
 */
const styles = StyleSheet.create({
  page: { gap: 16, padding: Dimensions.paddingDefault },
  top: { flexDirection: 'row', alignItems: 'center', gap: Dimensions.paddingDefault },
  picture: {
    width: percentOfWidth(30),
    height: percentOfHeight(10),
    borderRadius: Dimensions.borderRadius,
  },
  heading: { flex: 1, gap: 4 },
  title: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textHeader },
  quiet: { color: Colors.gray },
  card: { gap: 16, padding: Dimensions.paddingDefault },
  ends: { flexDirection: 'row', justifyContent: 'space-between', gap: Dimensions.paddingDefault },
  end: { flex: 1 },
  arrival: { alignItems: 'flex-end' },
  right: { textAlign: 'right' },
  code: { fontFamily: Fonts.JambonoVN_Medium, fontSize: Dimensions.textUltraBig },
  label: { marginTop: 12, fontSize: Dimensions.textSmall },
  airport: { color: Colors.primaryColor, fontFamily: Fonts.KoHo_SemiBold },
  date: { marginTop: 12 },
  time: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textHeader },
  bar: { flexDirection: 'row', alignItems: 'center', gap: Dimensions.paddingSmall },
  track: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 4 },
  covered: { flexBasis: 0, height: 4, borderRadius: 2, backgroundColor: Colors.activeColor },
  ahead: { flexBasis: 0, height: 2, backgroundColor: Colors.primaryColor },
});
