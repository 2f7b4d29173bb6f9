/*
 * Lists the passengers of a booking in a folding section, and under each the trips with luggage,
 * seat and extras. Every trip reads its three texts from the store first, where services may just
 * be being chosen, and falls back to what the trip itself says. With `isFinal` the store's choices
 * are passed over.
 */
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { App } from '@/core/airline/app';
import { getParam } from '@/core/facade';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth } from '@/core/theme/screen';
import { chosenTripServices, type PassengerTrips } from '@/features/common/services/tripServices';
import { useAppSelector } from '@/state/hooks';
import type { RootState } from '@/state/rootState';
import { CollapseView } from '@/ui/CollapseView';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';

interface TripProps {
  /**
   * Together with `position` it finds this passenger's choices in the store, so both must match
   * the order and keys used there.
   */
  passengerKey: string;
  /** From 0. */
  position: number;
  /**
   * The texts shown where the store has no choice for this trip.
   */
  trip: PassengerTrips['trip'][number];
  /**
   * True once the trips themselves are complete, so that choices left in the store cannot cover
   * them.
   */
  isFinal: boolean;
}

/** Bags and extras are lists, with a line for each. */
const Service = ({ label, text, isList }: { label: string; text?: string; isList?: boolean }) =>
  text ? <AppText isDetail>{`${translate(label).trim()}:${isList ? '\n' : ' '}${text}`}</AppText> : null;

function Trip({ passengerKey, position, trip, isFinal }: TripProps) {
  // Builds its answer anew on each call, so it is kept inside the selectors and only one text of
  // it is given out.
  const changesOf = (state: RootState) =>
    isFinal ? undefined : chosenTripServices(state, passengerKey, position);
  // Single texts, so that a change elsewhere in the store draws nothing anew.
  const luggage = useAppSelector((state) => changesOf(state)?.luggage ?? trip.luggage);
  // `??` falls back for null and undefined only. An empty text from the store therefore stands,
  // and `Service` then draws no line for it.
  const seat = useAppSelector((state) => changesOf(state)?.seat ?? trip.seat);
  const extras = useAppSelector((state) => changesOf(state)?.extras ?? trip.extras);
  // A trip without a place of departure takes no room, yet keeps its position, so the trips after
  // it still find their own choices. The check follows the selectors because hooks may not be
  // skipped.
  if (!trip.from) return null;
  // Luggage and extras start on a new line under their label, as in "label:" and then the list;
  // the seat stays on the label's line.
  return (
    <View style={styles.trip}>
      <View style={styles.route}>
        <AppText style={styles.airport}>{trip.from}</AppText>
        <Image source={App.iconFlight} style={styles.plane} />
        <AppText style={styles.airport}>{trip.come}</AppText>
      </View>
      <Service label="signed_luggage" text={luggage} isList />
      <Service label="seat" text={seat} />
      <Service label="service" text={extras} isList />
    </View>
  );
}

interface Props {
  /**
   * May be absent, which counts as an empty list.
   */
  data?: readonly PassengerTrips[];
  /** The trips already say what everybody will have. */
  isFinal?: boolean;
  /**
   * Applied after the module's own style, so it can override the margin.
   */
  containerStyle?: StyleProp<ViewStyle>;
}

/** The travellers of a booking, with their luggage and seat on each way. */
export function InfoPassengerPayment({ data = [], isFinal = false, containerStyle }: Props) {
  // Where the page hands over no passengers, `data` has the module's posts.
  const passengers = data.filter(({ trip }) => trip);
  // Turned into text first, so that the parameter may come as a boolean or as the word; anything
  // else, also a missing one, hides the icons.
  const hasIcons = String(getParam('home_passengers_icons_visible')) === 'true';
  // The folding section is drawn even if no passenger is left after the filter. Trips are keyed by
  // position, which is also the number `Trip` uses to look up choices.
  return (
    <View style={[styles.module, containerStyle]}>
      <CollapseView title={translate('info_passenger')}>
        {passengers.map(({ passengerKey, icon, title, trip }) => (
          <View key={passengerKey} style={styles.passenger}>
            <View style={styles.name}>
              {hasIcons && <Icon name={icon} size={Dimensions.iconSmall} color={Colors.primaryColor} />}
              <AppText style={styles.title}>{title}</AppText>
            </View>
            <View style={styles.trips}>
              {trip.map((way, position) => (
                <Trip
                  // biome-ignore lint/suspicious/noArrayIndexKey: a trip may take the same way twice
                  key={position}
                  passengerKey={passengerKey}
                  position={position}
                  trip={way}
                  isFinal={isFinal}
                />
              ))}
            </View>
          </View>
        ))}
      </CollapseView>
    </View>
  );
}

const styles = StyleSheet.create({
  module: { margin: Dimensions.paddingDefault },
  passenger: {
    gap: 6,
    padding: Dimensions.paddingDefault,
    borderTopWidth: 1,
    borderTopColor: Colors.separator,
  },
  name: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1, fontFamily: Fonts.KoHo_SemiBold },
  trips: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  trip: { flexGrow: 1, flexBasis: '30%' },
  route: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  airport: { fontFamily: Fonts.KoHo_Medium },
  plane: {
    width: percentOfWidth(4),
    height: percentOfWidth(4),
    tintColor: Colors.flightHistoryDetail.passengerInfo.planeIconColor,
  },
});
