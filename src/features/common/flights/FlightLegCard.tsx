import type { ComponentProps } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { App } from '@/core/airline/app';
import { now } from '@/core/backends/clock';
import { getDurationString } from '@/core/durations';
import { getActionsMain } from '@/core/facade';
import type { FlightEnd, TravelOptionFlight } from '@/core/records/flights';
import { format } from '@/core/text';
import { textOr, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth } from '@/core/theme/screen';
import { dateTimeOf, delayOf, expectedAt, instantOf, movedBy } from '@/state/booking/flightTimes';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { CheckDotCircle } from '@/ui/fields/CheckDotCircle';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';
import { StatusWord } from '@/ui/text/StatusWord';
import { flightNumbers } from './flightNumbers';

interface Operated {
  airlineCode?: { code: string };
}

/** A flight, or a journey shown as if it were one. */
export interface ShownLeg extends Operated, Omit<TravelOptionFlight, 'key' | 'airlineCode' | 'flightNumber'> {
  flight?: Operated;
  /** A journey's flights. */
  segments?: readonly { flight: Operated; flightCode: string }[];
  tickedClass?: string;
  isCancelled?: boolean;
  /** Whether the journey has just been exchanged for this one. */
  isEditingJourney?: boolean;
}

interface Props {
  item?: ShownLeg;
  index?: number;
  /** All legs of the journey. */
  dataRoot?: readonly unknown[];
  /** The fare family, for legs that don't name their own. */
  ticket?: { key: string };
  showClass?: boolean;
  titleTrip?: string;
  isChecked?: boolean;
  hideCheckDot?: boolean;
  onChecked?: () => void;
  style?: StyleProp<ViewStyle>;
}

const { leg: colors } = Colors.searchFlight;

const placeName = ({ airport }: FlightEnd) =>
  getActionsMain()?.getTranslatePlace(airport.code)?.airportLanguageName ?? airport.name;

/** An aircraft's name. Models are stored as "321" or "737"; people know them with the maker's letter. */
function aircraftName(name = ''): string {
  if (name.startsWith('3')) return `A${name}`;
  return name.startsWith('7') ? `B${name}` : name;
}

const airlineOf = ({ flight, airlineCode, segments }: ShownLeg) =>
  (flight?.airlineCode ?? airlineCode ?? segments?.[0]?.flight.airlineCode)?.code;

/** The state of a flight in words; nothing for one to come that nobody has asked for, or of which nothing is known yet. */
export function statusOf({
  isCancelled,
  departure,
}: ShownLeg): ComponentProps<typeof StatusWord> | undefined {
  if (isCancelled) return { tone: 'bad', children: translate('flight_cancelled') };
  if (expectedAt(departure) <= now()) return { tone: 'over', children: translate('flight_has_left') };
  const delay = delayOf(departure);
  if (delay === undefined) return undefined;
  const words = getDurationString({ later: delay, earlier: 0 });
  if (!words) return { tone: 'good', children: translate('active') };
  return delay > 0
    ? { tone: 'bad', children: `${words} ${translate('late')}` }
    : { tone: 'good', children: `${words} ${translate('early')}` };
}

const expectedTime = (end: FlightEnd, delay = delayOf(end)) =>
  delay === undefined ? undefined : dateTimeOf(movedBy(end, delay));

/** How long it takes, or took, as things stand. */
const durationOf = ({ departure, arrival, duration }: ShownLeg) =>
  delayOf(arrival) === undefined
    ? duration
    : getDurationString({ later: expectedAt(arrival), earlier: expectedAt(departure) });

function Wait({ item }: { item: ShownLeg }) {
  const { airport } = item.departure;
  const text = translate(item.layOverTime ? 'layover_time' : 'stopover_time');
  const place = `${placeName(item.departure)} (${airport.code})`;
  return (
    <View style={styles.wait}>
      <Icon name="time" size={Dimensions.iconSmall} color={Colors.gray} />
      <AppText style={styles.waitText}>{format(text, place, item.layOverTime ?? item.stopOverTime)}</AppText>
    </View>
  );
}

interface EndProps {
  title: string;
  time: string;
  place: string;
  icon: { name: string; color: string } | false;
}

function End({ title, time, place, icon }: EndProps) {
  return (
    <View style={styles.end}>
      <View style={styles.marker}>{icon && <Icon {...icon} size={Dimensions.iconSmall} />}</View>
      <View style={styles.endText}>
        <AppText style={styles.label}>{translate(title)}</AppText>
        <AppText style={styles.value}>{time}</AppText>
        <AppText style={styles.airport}>{place}</AppText>
      </View>
    </View>
  );
}

function Detail({ label, value }: { label: string; value?: string }) {
  return value ? (
    <View style={styles.detail}>
      <AppText style={styles.label}>{`${translate(label)}: `}</AppText>
      <AppText style={styles.detailValue}>{value}</AppText>
    </View>
  ) : null;
}

/** One flight of a journey with its times, or a whole journey to choose from. */
export function FlightLegCard(props: Props) {
  const { item, index = 0, dataRoot, ticket, showClass = true, titleTrip, style } = props;
  if (!item) return null;
  const isLast = !dataRoot || index === dataRoot.length - 1;
  const airline = airlineOf(item);
  const status = statusOf(item);
  // A flight lands as late as it leaves, as long as nobody knows better. With a change of planes a short delay is caught up.
  const isCaughtUp = (item.segments?.length ?? 1) > 1 && expectedAt(item.departure) < instantOf(item.arrival);
  const delay = delayOf(item.arrival) ?? (isCaughtUp ? undefined : delayOf(item.departure));
  const landsAt = expectedTime(item.arrival, delay);

  const card = (
    <>
      {index > 0 && <Wait item={item} />}
      {titleTrip && (
        <View style={styles.line}>
          <AppText style={styles.trip}>{`${titleTrip}: ${item.cityPair}`}</AppText>
          {item.isEditingJourney && <AppText style={styles.badge}>{translate('New')}</AppText>}
        </View>
      )}
      <View style={styles.line}>
        {props.onChecked && !props.hideCheckDot && <CheckDotCircle isChecked={props.isChecked} />}
        <Image source={App.iconFlight} style={styles.plane} />
        <AppText style={styles.flightNumber}>
          {`${translate('flight_number')}: `}
          <AppText style={styles.flightCode}>
            {item.segments ? flightNumbers(item.segments) : item.flightCode}
          </AppText>
        </AppText>
        {status && <StatusWord {...status} />}
      </View>
      <View>
        <View style={styles.connection} />
        <End
          title="start_flight"
          time={expectedTime(item.departure) ?? item.dateTimeDeparture}
          place={placeName(item.departure)}
          icon={index === 0 && { name: 'radio_button_checked', color: colors.departureIconColor }}
        />
        <End
          title="to"
          time={`${landsAt ?? item.dateTimeArrival}  (${translate('time_local')})`}
          place={placeName(item.arrival)}
          icon={isLast && { name: 'location', color: colors.arrivalIconColor }}
        />
      </View>
      <View style={styles.details}>
        {showClass && <Detail label="ticket_class" value={item.tickedClass ?? ticket?.key} />}
        <Detail label="time" value={durationOf(item)} />
        <Detail label="flight" value={aircraftName(item.aircraftModel?.name)} />
        <Detail label="operator" value={airline && textOr(`airlinesCode_${airline}`, airline)} />
      </View>
    </>
  );

  return props.onChecked ? (
    <PressableArea
      accessibilityRole="radio"
      aria-checked={props.isChecked}
      onPress={props.onChecked}
      style={[styles.card, style]}
    >
      {card}
    </PressableArea>
  ) : (
    <View style={[styles.card, style]}>{card}</View>
  );
}

const MARKER = 24;

const styles = StyleSheet.create({
  card: { gap: 8, padding: Dimensions.paddingDefault },
  wait: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    padding: 8,
    borderRadius: Dimensions.borderRadius,
    backgroundColor: Colors.ltGray,
  },
  waitText: { flex: 1, fontSize: Dimensions.textSmall },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  trip: { flex: 1, fontFamily: Fonts.KoHo_Bold },
  badge: {
    paddingHorizontal: 8,
    borderRadius: 8,
    overflow: 'hidden',
    color: Colors.whiteColor,
    backgroundColor: Colors.activeColor,
    fontSize: Dimensions.textSmall,
  },
  plane: { width: percentOfWidth(4.5), height: percentOfWidth(4.5), tintColor: colors.planeIconColor },
  flightNumber: { flex: 1, fontSize: Dimensions.textSmall },
  flightCode: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textSmall, color: colors.locatorColor },
  connection: {
    position: 'absolute',
    left: MARKER / 2 - 0.5,
    top: 20,
    bottom: 40,
    width: 1,
    backgroundColor: Colors.border,
  },
  end: { flexDirection: 'row', gap: 6, paddingVertical: 4 },
  marker: { width: MARKER, alignItems: 'center' },
  endText: { flex: 1 },
  label: { fontSize: Dimensions.textSmall, color: colors.labelColor },
  value: { fontFamily: Fonts.KoHo_SemiBold, color: colors.valueColor },
  airport: { fontSize: Dimensions.textSmall, color: colors.airportColor },
  details: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 2 },
  detail: { flexDirection: 'row', alignItems: 'center' },
  detailValue: {
    fontFamily: Fonts.KoHo_SemiBold,
    fontSize: Dimensions.textSmall,
    color: colors.valueColor,
  },
});
