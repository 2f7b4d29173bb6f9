import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CardImages } from '@/assets/images/cardImages';
import { nameWithCode } from '@/core/airportName';
import { now } from '@/core/backends/clock';
import { getMoneyByCode } from '@/core/money';
import { type Trip, type TripJourney, TripStatus } from '@/core/records/trips';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { isZoomedIn } from '@/core/theme/screen';
import { areNumbered } from '@/core/trips';
import { dayOf } from '@/state/booking/flightTimes';
import { useAppSelector } from '@/state/hooks';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Card } from '@/ui/Card';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';
import { Fact } from '@/ui/text/Fact';
import { type StatusTone, StatusWord, statusColors } from '@/ui/text/StatusWord';
import { minutesUntil } from './sections';

interface Props {
  trip: Trip;
  /** Whether the trip is under way: some of its journeys have left, and some haven't. */
  isCurrentTrip?: boolean;
  onPress: (trip: Trip) => void;
}

const states: Record<TripStatus, { text: string; tone: StatusTone; icon?: string }> = {
  [TripStatus.Cancelled]: { text: 'canceled', tone: 'bad' },
  [TripStatus.Paid]: { text: 'paid', tone: 'good', icon: 'notifi_checkin' },
  [TripStatus.Unpaid]: { text: 'unpaid', tone: 'open' },
};

const cityPairOf = ({ segments }: TripJourney) =>
  `${segments[0]?.departure?.airport.code ?? ''}-${segments.at(-1)?.arrival?.airport.code ?? ''}`;

function kindOf(journeys: readonly TripJourney[]): string {
  if (areNumbered(journeys.map(cityPairOf))) return 'multi_city';
  return journeys.length === 2 ? 'flight_round_trip' : 'flight_one_way';
}

const TripFact = ({ label, ...fact }: { icon: string; label: string; value: string }) => (
  <View style={styles.fact}>
    <Fact {...fact} label={translate(label)} />
  </View>
);

const Line = ({ children }: { children: ReactNode }) => <View style={styles.line}>{children}</View>;

/** Gives what writes a route. An airport that comes without a name has the one of the airline's list. */
function useRoute() {
  const airports = useAppSelector(({ booking }) => booking.departures[0]?.list);
  const nameOf = (code: string, name?: string) => {
    const listed = airports?.find(({ airportID }) => airportID === code);
    return name || !listed ? `${name ?? ''} (${code})` : nameWithCode(listed);
  };
  return ({ segments }: TripJourney) => {
    const ends = [segments[0]?.departure?.airport, segments.at(-1)?.arrival?.airport];
    return ends.map((airport) => nameOf(airport?.code ?? '', airport?.name)).join(' — ');
  };
}

/** The day of a departure by the clock at its airport, wherever the traveller is. */
const departureDay = ({ departure: { localScheduledTime } }: TripJourney) =>
  localScheduledTime ? dayOf({ localScheduledTime }) : '';

/** One of the traveller's trips. */
export function TripCard({ trip, isCurrentTrip = false, onPress }: Props) {
  const { journeys, reservationLocator, cardImageName } = trip;
  const routeOf = useRoute();
  const time = now();
  const hasLeft = ({ departure }: TripJourney) => isCurrentTrip && minutesUntil(departure, time) < 0;
  // The next journey that has a time: of a way that is long flown some airlines list none any more.
  const next = journeys.find((journey) => !hasLeft(journey) && departureDay(journey)) ?? journeys[0];
  const state = trip.status === undefined ? undefined : states[trip.status];
  const money = getMoneyByCode(trip.currency, trip.currencyFormat);

  return (
    <Card style={styles.card}>
      <Line>
        <TripFact icon="calendar-day" label="departure_date" value={next ? departureDay(next) : ''} />
        <TripFact icon="qr_code" label="code_reservation_abbreviation" value={reservationLocator} />
      </Line>
      <View style={styles.part}>
        <View style={styles.kind}>
          <Icon name="planes_right_black" size={16} color={Colors.primaryColor} />
          <AppText isDetail>{`${translate('flying')} (${translate(kindOf(journeys))})`}</AppText>
        </View>
        {journeys.map((journey, position) => (
          <View
            // biome-ignore lint/suspicious/noArrayIndexKey: a trip may lead along the same way twice
            key={position}
            style={styles.journey}
          >
            {journeys.length > 1 && <AppText style={styles.number}>{position + 1}</AppText>}
            <AppText style={[styles.route, hasLeft(journey) && styles.left]}>{routeOf(journey)}</AppText>
            {hasLeft(journey) && <AppText isDetail>{translate('flight_has_left')}</AppText>}
          </View>
        ))}
      </View>
      {state && (
        <Line>
          <TripFact
            icon="tag"
            label="money"
            value={money?.func(trip.totalAmount) ?? String(trip.totalAmount)}
          />
          <View style={styles.state}>
            {state.icon && <Icon name={state.icon} size={16} color={statusColors[state.tone]} />}
            <StatusWord tone={state.tone}>{translate(state.text)}</StatusWord>
            {cardImageName && CardImages[cardImageName] && (
              <Image
                accessibilityLabel=""
                source={CardImages[cardImageName]}
                contentFit="contain"
                style={styles.brand}
              />
            )}
          </View>
        </Line>
      )}
      <Line>
        <TripFact icon="user-circle" label="represent" value={trip.primaryPassengerName} />
        <TripFact icon="users" label="label_passengers" value={String(trip.passengerCount)} />
      </Line>
      <PressableArea
        accessibilityLabel={`${translate('detail_see')}: ${reservationLocator}`}
        onPress={() => onPress(trip)}
        style={styles.action}
      >
        <AppText style={styles.actionText}>{translate('detail_see')}</AppText>
        <Icon name="chevron-thin-right" size={12} color={Colors.primaryColor} />
      </PressableArea>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: Dimensions.paddingDefault, marginBottom: Dimensions.paddingDefault },
  line: {
    flexDirection: isZoomedIn ? 'column' : 'row',
    alignItems: isZoomedIn ? 'stretch' : 'center',
    gap: Dimensions.paddingDefault,
    padding: Dimensions.paddingDefault,
    borderBottomWidth: 1,
    borderBottomColor: Colors.separator,
  },
  part: {
    gap: 4,
    padding: Dimensions.paddingDefault,
    borderBottomWidth: 1,
    borderBottomColor: Colors.separator,
  },
  fact: { flex: isZoomedIn ? undefined : 1 },
  kind: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  journey: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  left: { fontFamily: Fonts.KoHo_Regular, color: Colors.gray },
  number: {
    width: 20,
    lineHeight: 20,
    borderRadius: 10,
    overflow: 'hidden',
    textAlign: 'center',
    fontSize: Dimensions.textSmall,
    color: Colors.whiteColor,
    backgroundColor: Colors.primaryColor,
  },
  route: { flex: 1, fontFamily: Fonts.KoHo_SemiBold },
  state: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  brand: { width: 32, height: 20 },
  action: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 44,
  },
  actionText: { fontFamily: Fonts.KoHo_SemiBold, color: Colors.primaryColor },
});
