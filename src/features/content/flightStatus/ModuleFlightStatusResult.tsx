/*
 * Lists the flights held in the store as a table whose rows lead to the detail page. For each row,
 * the time from `useFlightTime` goes into `statesOf`, which picks the words and colour of both
 * ends, while `punctualityOf` supplies any delay. `FlightEnd` then draws the departure and the
 * arrival from these. The heading names the airports from the same part of the store, which the
 * route tab fills in.
 */
import type { ComponentProps } from 'react';
import { type ColorValue, StyleSheet, View } from 'react-native';
import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import type { FlightStatusItem } from '@/state/flightStatus/types';
import { useAppSelector } from '@/state/hooks';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Card } from '@/ui/Card';
import { AppText } from '@/ui/text/AppText';
import { Heading } from '@/ui/text/Heading';
import { Punctuality } from './Punctuality';
import { punctualityOf } from './progress';
import { useFlightTime } from './useFlightTime';

interface State {
  text: string;
  color: ColorValue;
}

const CANCELLED: State = { text: 'Cancelled', color: Colors.dangerous };

/**
 * `now` is the time allowed for this flight, which can lag behind the clock. With a landing at
 * 20:30 and no reading since, a clock at 20:31 still gives 20:29 here, so the flight isn't called
 * arrived until the airline has been asked again.
 */
function statesOf(flight: FlightStatusItem, now: number): { departure: State; arrival: State } {
  if (flight.isCancelled) return { departure: CANCELLED, arrival: CANCELLED };
  // A flight counts as departed only after its take-off time, but as arrived from the very moment
  // of landing. A time that can't be parsed gives NaN, which fails both comparisons and leaves the
  // estimated wording.
  const hasLeft = Date.parse(flight.offTime) < now;
  const hasLanded = Date.parse(flight.inTime) <= now;
  // One colour serves both ends and depends on the landing alone, so a departed flight keeps the
  // active colour while it is in the air.
  const color = hasLanded ? Colors.gray : Colors.activeColor;
  return {
    departure: { text: translate(hasLeft ? 'flight_status_departed' : 'estimated_departure'), color },
    arrival: { text: translate(hasLanded ? 'flight_status_arrived' : 'estimated_arrival'), color },
  };
}

/** "From DAD - To SGN", with the ends that were searched for. */
function routeOf(departure: string | undefined, arrival: string | undefined): string {
  // An end that wasn't set is dropped before joining, so a departure alone reads "From DAD" with
  // no dash after it.
  const from = departure && `${translate('from')} ${departure}`;
  const to = arrival && `${translate('arrival')} ${arrival}`;
  return [from, to].filter(Boolean).join(' - ');
}

/** The flights that a search has found. */
export function ModuleFlightStatusResult({ navigation }: { navigation?: AnyNavigation }) {
  const { flightStatus, departure, arrival } = useAppSelector((state) => state.flightStatus);
  const timeFor = useFlightTime();
  // This return has to stay below the hooks above, since React needs the same hooks to run on
  // every render.
  if (!flightStatus.length) return null;
  const title = `${translate('flight_result')}:`;

  return (
    <View style={styles.page}>
      {(departure || arrival) && (
        <View>
          <Heading>{title}</Heading>
          <AppText>{routeOf(departure, arrival)}</AppText>
        </View>
      )}
      <Card style={styles.table}>
        <View aria-hidden style={[styles.row, styles.band]}>
          <AppText style={[styles.number, styles.title]}>
            {translate('flight_status_flight_number_table_header')}
          </AppText>
          <AppText style={[styles.end, styles.title]}>{translate('departure')}</AppText>
          <AppText style={[styles.end, styles.title]}>{translate('arrival')}</AppText>
        </View>
        {flightStatus.map((flight, position) => {
          // The time is worked out per flight, because one row may be held back before its landing
          // while another already follows the clock.
          const states = statesOf(flight, timeFor(flight));
          // A cancelled flight gets no punctuality, so no delay appears beside the word for its
          // cancellation.
          const punctuality = flight.isCancelled ? undefined : punctualityOf(flight);
          return (
            <PressableArea
              key={`${flight.ident} ${flight.offTime}`}
              accessibilityRole="link"
              onPress={() =>
                NavigationService.navigate(
                  'FlightStatusDetail',
                  { flightIndex: flight, flights: undefined },
                  navigation,
                )
              }
              style={[styles.row, position > 0 && styles.line]}
            >
              <AppText style={[styles.number, styles.ident]}>{flight.ident}</AppText>
              <FlightEnd
                place={`${flight.departureName} (${flight.departureCode})`}
                state={states.departure}
                time={flight.departureTime}
                punctuality={punctuality?.departure}
              />
              <FlightEnd
                place={`${flight.arrivalName} (${flight.arrivalCode})`}
                state={states.arrival}
                time={flight.arrivalTime}
                punctuality={punctuality?.arrival}
              />
            </PressableArea>
          );
        })}
      </Card>
    </View>
  );
}

/**
 * One end of a flight, ready to show; `punctuality` is missing for cancelled flights.
 */
interface EndProps {
  place: string;
  state: State;
  time: string;
  punctuality?: ComponentProps<typeof Punctuality>;
}

/**
 * Passes on only delays: an end that is early or on time shows its time without a further word,
 * although `Punctuality` could write both.
 */
const FlightEnd = ({ place, state, time, punctuality }: EndProps) => (
  <View style={styles.end}>
    <AppText>{place}</AppText>
    <AppText style={[styles.state, { color: state.color }]}>{state.text}</AppText>
    <AppText isStrong>{time}</AppText>
    {punctuality?.late && <Punctuality {...punctuality} />}
  </View>
);

/**
 * The header band and the rows share `row`, `number` and `end`, which keeps the columns in line: a
 * fifth of the width for the number, the rest split evenly between the two ends. Change these for
 * both together.
 */
const styles = StyleSheet.create({
  page: { gap: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
  table: { overflow: 'hidden' },
  row: {
    flexDirection: 'row',
    gap: Dimensions.paddingSmall,
    padding: Dimensions.paddingDefault,
  },
  line: { borderTopWidth: 1, borderColor: Colors.separator },
  band: { alignItems: 'center', minHeight: 40, backgroundColor: Colors.primaryColor },
  title: { color: Colors.textOnPrimary, fontFamily: Fonts.KoHo_SemiBold },
  number: { width: '20%' },
  ident: { color: Colors.tabFlightStatus.results.flightNumberColor, fontFamily: Fonts.KoHo_Bold },
  end: { flex: 1, gap: 4 },
  state: { fontFamily: 'monospace', fontSize: Dimensions.textSmall },
});
