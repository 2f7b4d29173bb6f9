/*
 * Draws a strip of numbered flight tabs and, below it, the cards of the passengers with what each
 * has chosen. It keeps no state of its own: the step in the walk decides which tab is selected,
 * which card is current and which part of the flight is named. Presses go back through the walk's
 * show functions, and the next render follows the changed step. Callers can therefore wrap those
 * functions, for instance to drop an unconfirmed choice before the step changes.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth } from '@/core/theme/screen';
import { numberedFlight } from '@/features/common/flights/numberedFlight';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { AppText } from '@/ui/text/AppText';
import type { ServiceSegment } from '../frame/PassengerCard';
import { PassengerCard } from '../frame/PassengerCard';
import { PassengerCarousel, PassengersInTurn } from '../frame/PassengerCarousel';
import { cityPairText } from '../frame/TabService';
import type { ServicedTrip } from './tripFlights';
import type { FlightWalk } from './useFlightWalk';

export interface FlightTabsProps {
  trip: ServicedTrip;
  walk: FlightWalk;
  /** For seats, the parts of the shown flight, each with seats of its own. */
  segments?: readonly ServiceSegment[];
  /** What a passenger has chosen on the shown flight, a line each. */
  labelsOf: (passenger: number) => readonly ReactNode[];
}

/**
 * Worked out once, when the module loads. The carousel and the tab style both use it, so that a
 * tab is as wide as the carousel is told.
 */
const FLIGHT_WIDTH = percentOfWidth(30);

/** The bar that tells which of many flights it is, whose turn, and what they have so far. */
export function MultiCityBookingAncillaryTab({ trip, walk, segments, labelsOf }: FlightTabsProps) {
  const { flights, count, passengers } = trip;
  const { step } = walk;
  // The step holds a position in the list, not the flight's number, so an empty or shortened list
  // may have nothing there.
  const shown = flights[step.flight];
  if (!shown) return null;
  // A missing or empty list becomes one part that spans the whole flight, so there is at least one
  // part to show.
  const parts = segments?.length ? segments : [{ cityPair: cityPairText(shown.flight) }];
  const segment = parts[step.segment] ?? parts[0];

  // The arrows exist only where a neighbouring part does. With two parts and segment 0, parts[-1]
  // is undefined and only onNext is set; at segment 1 it is the other way round.
  return (
    <View>
      <View role="tablist" style={styles.flights}>
        <PassengerCarousel current={step.flight} onShow={walk.showFlight} width={FLIGHT_WIDTH}>
          {flights.map((flight, position) => {
            // Selection compares positions, while the label uses the flight's own number: if the
            // first of three flights has left, position 0 holds index 2 and is labelled by
            // numberedFlight(1, 3). Pressing the current tab does nothing, as showFlight would set
            // the segment back to 0.
            const isCurrent = position === step.flight;
            return (
              <PressableArea
                key={flight.key}
                accessibilityRole="tab"
                aria-selected={isCurrent}
                onPress={() => isCurrent || walk.showFlight(position)}
                style={[styles.flight, isCurrent && styles.current]}
              >
                <AppText style={[styles.title, !isCurrent && styles.inactive]}>
                  {numberedFlight(flight.index - 1, count)}
                </AppText>
              </PressableArea>
            );
          })}
        </PassengerCarousel>
      </View>
      {segment && (
        <PassengersInTurn passengers={passengers} walk={walk}>
          {(passenger, position) => (
            <PassengerCard
              key={position}
              passenger={passenger}
              isCurrent={position === step.passenger}
              isDone={walk.isDone(position)}
              segment={parts.length > 1 ? segment : { cityPair: segment.cityPair }}
              labels={labelsOf(position)}
              onPress={position === step.passenger ? undefined : () => walk.showPassenger(position)}
              onPrevious={parts[step.segment - 1] && (() => walk.showSegment(step.segment - 1))}
              onNext={parts[step.segment + 1] && (() => walk.showSegment(step.segment + 1))}
            />
          )}
        </PassengersInTurn>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  flights: { backgroundColor: Colors.whiteColor },
  flight: {
    alignItems: 'center',
    justifyContent: 'center',
    width: FLIGHT_WIDTH,
    minHeight: 44,
    borderBottomWidth: 2,
    borderBottomColor: Colors.separator,
  },
  current: { borderBottomColor: Colors.primaryColor },
  title: { fontFamily: Fonts.KoHo_SemiBold, fontSize: Dimensions.textMedium },
  inactive: { color: Colors.gray },
});
