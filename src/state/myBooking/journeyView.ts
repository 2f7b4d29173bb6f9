/*
 * Turns the journeys of a reservation into flat lists for display, with one entry for each segment
 * or for each leg. Both lists share one step that puts in the translated airport names, the
 * printable times, the duration and the flight's codes. A leg also takes its flight number and
 * cancelled mark from the segment it belongs to, and its wait from the leg listed before it.
 */
import { getDurationString } from '@/core/durations';
import { getActionsMain } from '@/core/facade';
import type { FlightEnd } from '@/core/records/flights';
import type { FlightLeg, Journey, Segment } from '@/core/records/reservation';
import { dateTimeOf, instantOf, waitBetween } from '../booking/flightTimes';
import type { DisplayedTimes, LegView, SegmentView } from './types';

/** One end of a flight, with the airport's name in the app's language. */
function toShownEnd(end: FlightEnd): FlightEnd {
  const { code, name } = end.airport;
  // Where the main actions or a translated name are missing, the name that came with the airport
  // stays.
  const shownName = getActionsMain()?.getTranslatePlace(code)?.airportLanguageName;
  return { ...end, airport: { ...end.airport, name: shownName ?? name } };
}

type Way = Pick<FlightLeg, 'departure' | 'arrival'>;

export function displayedTimes({ departure, arrival }: Way): DisplayedTimes {
  const span = { later: instantOf(arrival), earlier: instantOf(departure) };
  return {
    dateTimeDeparture: dateTimeOf(departure),
    dateTimeArrival: dateTimeOf(arrival),
    duration: getDurationString(span) ?? '',
  };
}

export const cityPairOf = ({ departure, arrival }: Way) =>
  `${departure.airport.code}-${arrival.airport.code}`;

/** What segments and their legs show alike. */
const toShownWay = ({ departure, arrival }: Way, { flight }: Segment) => ({
  departure: toShownEnd(departure),
  arrival: toShownEnd(arrival),
  ...displayedTimes({ departure, arrival }),
  cityPair: cityPairOf({ departure, arrival }),
  aircraftModel: flight.aircraftModel,
  flightCode: `${flight.airlineCode.code}${flight.flightNumber}`,
  airlineCode: flight.airlineCode,
});

/**
 * The shown way is spread last, so that its translated ends replace the segment's own departure
 * and arrival.
 */
export const mapJourneySegments = ({ segments }: Pick<Journey, 'segments'>): SegmentView[] =>
  segments.map((segment) => ({ ...segment, ...toShownWay(segment, segment) }));

function toLegView(leg: FlightLeg, segment: Segment, previous: LegView | undefined): LegView {
  const way = toShownWay(leg, segment);
  return {
    ...leg,
    ...way,
    flightNumber: segment.flight.flightNumber,
    isCancelled: segment.flight.isCancelled,
    ...waitBetween(previous, way),
  };
}

export function mapJourneyLegs({ segments }: Pick<Journey, 'segments'>): LegView[] {
  const views: LegView[] = [];
  for (const segment of segments) {
    // The list runs on across segments, so the first leg of a second segment is measured against
    // the last leg of the first. Only the very first leg has no predecessor.
    for (const leg of segment.legs) views.push(toLegView(leg, segment, views.at(-1)));
  }
  return views;
}
