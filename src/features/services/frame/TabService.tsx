/*
 * Draws the upper part of a service card: tabs for the ways there and back, and below them the
 * passengers with their seat or chosen items. What is shown follows `walk.step`, which names the
 * trip, the passenger and the flight. Presses change nothing here but call `walk`, and the new
 * step comes back with the props, while `turns` tells who is done. When the card opens, a notice
 * may say once that the service is lacking on one of the ways.
 */
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { showAlert } from '@/core/messages';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { haveNumbers, numberedFlight, numberOfChanged } from '@/features/common/flights/numberedFlight';
import type { Direction, ServiceContext } from '@/features/common/services/serviceCard';
import {
  type HeldOnTrips,
  hasLeft,
  type ServiceFlight,
  type ServicePassenger,
} from '@/features/common/services/serviceRow';
import { useAppSelector } from '@/state/hooks';
import type { SeatChoice } from '@/state/service/types';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { AppText } from '@/ui/text/AppText';
import { findChoice } from '../seats/seatLook';
import { PassengerCard, type ServiceSegment } from './PassengerCard';
import { PassengersInTurn } from './PassengerCarousel';
import type { Turns } from './turns';
import type { ActiveTrip, ServiceWalk } from './useServiceWalk';

/**
 * The three omitted fields of the context aren't needed for drawing. `checkInJourney` stays,
 * because it decides which tab can be pressed.
 */
export interface TabServiceProps
  extends Omit<ServiceContext, 'typeCall' | 'isMoreAncillary' | 'isCheckingIn'> {
  walk: ServiceWalk;
  turns: Turns;
  keyCard: string;
  /** Whether the service is offered on the way out and on the way back. */
  activeTrip: ActiveTrip;
  /** What is chosen on the shown trip by passenger position, a line each. */
  extraData?: Record<number, readonly ReactNode[] | undefined>;
  /** For seats, the flights of the shown trip, each with seats of its own, and the seats chosen on it. */
  segments?: readonly ServiceSegment[];
  /**
   * Passengers and segments count from 1 in these choices, but from 0 in `walk.step`.
   */
  seatsChoose?: readonly SeatChoice[];
  checkChooseAncillary?: HeldOnTrips;
}

/**
 * Typed as plain strings, so that `includes` accepts whatever key the card has.
 */
const withoutNotice: readonly string[] = [App.keyCardService.Priority, App.keyCardService.CardInsurance];

/**
 * The city pair comes as plain text or as an object with an identifier, depending on the kind of
 * flight.
 */
export const cityPairText = ({ cityPair }: ServiceFlight['flight']) =>
  typeof cityPair === 'string' ? cityPair : cityPair.identifier;

/** What a traveller should know before looking for the service on a flight that doesn't have it. */
function missingTripNotice(props: TabServiceProps): string | undefined {
  const { departureFlight, arrivalFlight, activeTrip, checkChooseAncillary: held } = props;
  // The way out goes first, and at most one notice results. With `activeTrip` [false, true] and a
  // departure that hasn't left, the text depends on whether the service is already held there. A
  // flight that has left is passed over, and the way back is looked at.
  if (departureFlight && !hasLeft(departureFlight) && !activeTrip[0]) {
    return held?.departureCheck ? 'chose_service_depart' : 'support_service_trip';
  }
  if (arrivalFlight && !activeTrip[1]) {
    return held?.returnCheck ? 'chose_service_return' : 'support_service_return_trip';
  }
  return undefined;
}

function useMissingTripNotice(props: TabServiceProps): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: said once, when the card opens
  useEffect(() => {
    const { passengers, keyCard, turns } = props;
    // One passenger who is done on either way is enough: the traveller has been here before and
    // needs no notice.
    const hasBegun = passengers.some(
      (_, position) => turns.isDone(position, 'departure') || turns.isDone(position, 'return'),
    );
    const notice = missingTripNotice(props);
    if (!notice || hasBegun || withoutNotice.includes(keyCard)) return;
    showAlert(translate(notice));
  }, []);
}

/** The ways there and back, each by the name of its tab. */
export function waysOf({ departureFlight, arrivalFlight, activeTrip }: TabServiceProps) {
  // The order matters, as numbered titles are given by place in this list. If there is only a way
  // back, it is number 0 of 1 and not 1 of 2.
  const ways: { key: Direction; title: string; isOffered: boolean }[] = [];
  if (departureFlight) ways.push({ key: 'departure', title: translate('trip'), isOffered: activeTrip[0] });
  if (arrivalFlight) ways.push({ key: 'return', title: translate('return_trip'), isOffered: activeTrip[1] });
  // A way that is absent adds nothing to the flights asked about. Without numbers the translated
  // titles stay.
  if (!haveNumbers([departureFlight, arrivalFlight].flatMap((way) => way?.flight ?? []))) return ways;
  return ways.map((way, position) => ({ ...way, title: numberedFlight(position, ways.length) }));
}

/** The flight that services are chosen for, the passenger whose turn it is, and what they have so far. */
export function TabService(props: TabServiceProps) {
  const { walk, departureFlight, arrivalFlight, passengers, checkInJourney } = props;
  const { trip, passenger: current, segment: currentSegment } = walk.step;
  useMissingTripNotice(props);
  // Where this is defined, it stands on the tabs in place of their titles.
  const number = useAppSelector(({ myBooking }) => numberOfChanged(myBooking));

  const flight = trip === 'departure' ? departureFlight : arrivalFlight;
  // Services other than seats bring no segments, so the whole way counts as a single one. Without
  // a flight the list is empty, `segment` is undefined and no passengers are drawn.
  const segments = props.segments ?? (flight ? [{ cityPair: cityPairText(flight.flight) }] : []);
  const segment = segments[currentSegment];
  // Turns places into the numbers of the stored choices: position 0 on segment 1 looks for
  // passenger index 1 and segment 2. Without a matching choice the seat is undefined.
  const seatOf = (position: number, { passengerKey: key }: ServicePassenger) =>
    findChoice(props.seatsChoose ?? [], {
      passenger: { index: position + 1, key },
      segment: currentSegment + 1,
      flightCode: segment?.flightCode,
      cityPair: segment?.cityPair,
    })?.seatName;

  const tabs = waysOf(props);
  // Outside check-in both ways are served. In a check-in with `isDeparture` true, 'return' gives
  // true === false, so that tab is disabled; the tab of the journey itself can be pressed even if
  // the service isn't offered there.
  const isServed = (key: Direction) =>
    !checkInJourney || checkInJourney.isDeparture === (key === 'departure');

  // `onPrevious` and `onNext` are undefined at the ends, since the list has no element before the
  // first or after the last segment. The current passenger gets no `onPress`, and pressing the
  // current tab does nothing.
  return (
    <View>
      <View style={styles.tabs} role={tabs.length ? 'tablist' : undefined}>
        {tabs.map(({ key, title, isOffered }) => (
          <PressableArea
            key={key}
            accessibilityRole="tab"
            aria-selected={key === trip}
            disabled={!isServed(key) || !(isOffered || checkInJourney)}
            onPress={() => key !== trip && walk.showTrip(key)}
            style={[styles.tab, key === trip && styles.tabActive]}
          >
            <AppText style={[styles.title, key !== trip && styles.titleInactive]}>{number ?? title}</AppText>
          </PressableArea>
        ))}
      </View>
      {segment && (
        <PassengersInTurn passengers={passengers} walk={walk}>
          {(passenger, position) => (
            <PassengerCard
              key={position}
              passenger={passenger}
              isCurrent={position === current}
              isDone={props.turns.isDone(position, trip)}
              segment={segment}
              seat={seatOf(position, passenger)}
              labels={props.extraData?.[position]}
              onPress={position === current ? undefined : () => walk.showPassenger(position)}
              onPrevious={segments[currentSegment - 1] && (() => walk.showSegment(currentSegment - 1))}
              onNext={segments[currentSegment + 1] && (() => walk.showSegment(currentSegment + 1))}
            />
          )}
        </PassengersInTurn>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', backgroundColor: Colors.whiteColor },
  tab: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    borderBottomWidth: 2,
    borderBottomColor: '#ECECEC',
  },
  tabActive: { borderBottomColor: Colors.primaryColor },
  title: { fontFamily: Fonts.KoHo_SemiBold, fontSize: Dimensions.textMedium, color: Colors.black },
  titleInactive: { color: Colors.gray },
});
