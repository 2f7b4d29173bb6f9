import { Image, StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { translate, translateCount } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { isZoomedIn, screen, textOfWidth } from '@/core/theme/screen';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';
import { LineDash } from '@/ui/pictures/LineDash';
import { AppText } from '@/ui/text/AppText';

export interface ShownRoute {
  from: { code: string };
  to: { code: string };
  fromTimeHours: string;
  toTimeHours: string;
  duration: string;
  flights: readonly unknown[];
  /** The number of landings, the last one included. */
  numberOfStops?: number;
}

interface Props {
  route: ShownRoute;
  /** Whether the flights of the journey are shown below. */
  expanded: boolean;
  onToggle: () => void;
}

/** Whether there is room for words beside the price. On a small phone the arrow alone leads to the details. */
const hasRoom = screen.width >= 380 && !isZoomedIn;

/** How many planes are drawn: more don't fit between the airports. */
const MOST_PLANES = 3;

const Plane = () => <Image source={App.iconFlight} style={styles.plane} />;

function Planes({ count }: { count: number }) {
  const shown =
    count > MOST_PLANES ? ['plane', 'more', 'plane'] : Array.from({ length: count }, () => 'plane');
  return (
    <View style={styles.planes} aria-hidden>
      {shown.map((kind, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the planes are all alike
        <View key={position} style={styles.stretch}>
          {position > 0 && <LineDash widthDash={3} heightDash={1} styleContainer={styles.dots} />}
          {kind === 'plane' ? <Plane /> : <AppText>…</AppText>}
        </View>
      ))}
    </View>
  );
}

/** How often a journey stops, in words. Some flights land under way without another flight number. */
function stopsText({ flights, numberOfStops = 1 }: ShownRoute): string {
  const stops = Math.max(flights.length, numberOfStops) - 1;
  return stops > 0 ? translateCount(stops, 'point_stop') : translate('direct_flight');
}

/** The times of a flight, which tell it apart from the others of the day for who doesn't see it beside them. */
export const timesOf = ({ fromTimeHours, toTimeHours }: ShownRoute) => `${fromTimeHours} – ${toTimeHours}`;

/** A journey in one line: from where to where, when, with how many stops. */
export function RouteLine({ route, expanded, onToggle }: Props) {
  const details = `${stopsText(route)} | ${translate('detail')}`;
  return (
    <View style={styles.row}>
      <View>
        {/* On a list the airports are the same on each card; what tells the flights apart is their times. */}
        <AppText isDetail>{route.from.code}</AppText>
        <AppText style={styles.time}>{route.fromTimeHours}</AppText>
      </View>
      <View style={styles.middle}>
        <AppText style={styles.duration}>{route.duration}</AppText>
        <Planes count={route.flights.length} />
        <PressableArea
          accessibilityLabel={`${details}, ${timesOf(route)}`}
          aria-expanded={expanded}
          onPress={onToggle}
          style={styles.detail}
        >
          <AppText numberOfLines={1} style={styles.small}>
            {hasRoom ? details : stopsText(route)}
          </AppText>
          <Icon name={expanded ? 'up_coll' : 'down_coll'} size={Dimensions.iconTiny} color={Colors.gray} />
        </PressableArea>
      </View>
      <View style={styles.end}>
        <AppText isDetail>{route.to.code}</AppText>
        <AppText style={styles.time}>{route.toTimeHours}</AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  middle: { flex: 1, alignItems: 'center' },
  end: { alignItems: 'flex-end' },
  time: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textMedium },
  duration: { fontFamily: Fonts.KoHo_SemiBold, fontSize: Dimensions.textSmall },
  planes: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', height: 20 },
  stretch: { flexDirection: 'row', alignItems: 'center' },
  dots: { width: 28, marginHorizontal: 4 },
  plane: { width: 16, height: 16, tintColor: Colors.fareOption.airplaneIconColor },
  // This is high enough to be pressed, without moving the lines around it.
  detail: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    minHeight: 44,
    marginVertical: -13,
    // The line is wider than its column: below the times there is room to both sides.
    marginHorizontal: -8,
    paddingHorizontal: 2,
  },
  small: { fontSize: textOfWidth(3), color: Colors.gray },
});
