/*
 * Loads the seat maps of all flights together and lets passengers choose seats on one flight at a
 * time. The outer component owns the flight walk and the stored seats; it passes the seats and map
 * of the shown flight to an inner one, which presents them to useSeatChoice as a trip with only a
 * departure. A confirmed turn comes back through onConfirm, is merged with the seats of the other
 * flights and stored, and then the walk goes on.
 */
import { useCallback, useMemo } from 'react';
import { isFailure } from '@/state/effects';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import {
  fetchMultiCityBookingSeatSelections,
  setMultiCityBookingSelectedSeats,
} from '@/state/service/actions';
import type { SeatChoice, SeatsByTrip } from '@/state/service/types';
import { useAsk } from '@/state/useAsk';
import { MainPageService } from '../frame/MainPageService';
import type { ServiceWalk } from '../frame/useServiceWalk';
import { columnHeader } from '../seats/ColumnLabels';
import { listSegments, mapOfFlight } from '../seats/seatChoices';
import { isSamePassenger } from '../seats/seatLook';
import { useFreshMaps } from '../seats/useFreshMaps';
import { useSeatChoice } from '../seats/useSeatChoice';
import type { SeatMaps } from '../seats/useSeatMaps';
import type { ChooserProps } from './chooser';
import type { ServicedTrip, TripFlight } from './tripFlights';
import { type FlightWalk, useFlightWalk } from './useFlightWalk';

const none: readonly SeatChoice[] = [];

/**
 * Compares the flight's own number, which can differ from its position in the list once earlier
 * flights have left.
 */
const ofFlight = (seats: readonly SeatChoice[], { index }: TripFlight) =>
  seats.filter(({ journey }) => journey.index === index);

/** The seats of all flights, asked for when the chooser opens. */
function useSeatMapsOfFlights({ flights, isManaged }: ServicedTrip, held: readonly SeatChoice[]) {
  const ask = useAsk();
  const maps = useAppSelector(({ service }) => service.multiCityBooking.seats);
  const isLoading = useAppSelector(({ service }) => service.multiCityBooking.loadingSeats);

  // One request for each flight, in the order of the list. The maps are later read by that same
  // position, so the order must stay the same.
  const requestFor = (flight: TripFlight) => ({
    key: flight.fareOption.bookingKey,
    keyFlight: 'departure',
    fareType: flight.fareOption.fareType.identifier,
    // The seats that passengers hold stay available to them.
    seatChooseForce: isManaged ? ofFlight(held, flight) : undefined,
  });
  async function load(): Promise<boolean> {
    const [answer] = await ask(fetchMultiCityBookingSeatSelections(flights.map(requestFor)));
    // Tells whether the maps arrived: both a missing answer and a failure count as false.
    return answer !== undefined && !isFailure(answer);
  }
  useFreshMaps(load);

  return { maps, isLoading, retry: () => void load() };
}

interface FlightProps extends ChooserProps {
  flight: TripFlight;
  walk: FlightWalk;
  maps: SeatMaps;
  /**
   * This list and the held one are already narrowed to the shown flight by the caller.
   */
  seats: readonly SeatChoice[];
  held: readonly SeatChoice[];
  /** Told after each confirmed turn what everybody has on this flight. */
  onConfirm: (seats: readonly SeatChoice[], segmentCount: number) => void;
}

/** The seats of one flight. */
function SeatsOfFlight(props: FlightProps) {
  const { flight, walk, maps, seats, held, onConfirm, item, trip, flow, navigation, format } = props;
  const { passengers } = trip;
  const segments = useMemo(() => listSegments(flight), [flight]);
  // Filed under departure to agree with the trip named in ownWalk; the return stays empty. The
  // memo keeps the same object until the seats change.
  const stored = useMemo<SeatsByTrip>(() => ({ departure: [...seats], return: [] }), [seats]);
  // On this flight a seat is chosen as on a trip that has no other.
  const ownWalk: ServiceWalk = {
    step: { trip: 'departure', passenger: walk.step.passenger, segment: walk.step.segment },
    positions: walk.positions,
    // There is no second trip to show here. Flights are changed by showFlight, which reaches the
    // tabs with the rest of the walk.
    showTrip: () => undefined,
    showPassenger: walk.showPassenger,
    showSegment: walk.showSegment,
  };
  const choice = useSeatChoice({
    item,
    passengers,
    walk: ownWalk,
    segments,
    maps,
    stored,
    heldSeats: { departure: [...held], return: [] },
    // The flight's real number goes with the choice, since ofFlight and the merge in onConfirm
    // find seats by it.
    journeyOf: () => ({ index: flight.index, key: flight.journeyKey }),
    format,
  });

  function labelsOf(position: number) {
    // Positions count from 0, but stored passengers and segments from 1: position 0 on segment 0
    // looks for passenger 1 and segment index 1.
    const owner = { index: position + 1, key: passengers[position]?.passengerKey };
    return choice.seats.departure
      .filter(
        ({ passenger, segment }) =>
          isSamePassenger(passenger, owner) && segment?.index === walk.step.segment + 1,
      )
      .map(({ seatName }) => seatName);
  }

  function confirm() {
    // Confirm first, then read latestSeats(): the seats in choice.seats belong to this render and
    // wouldn't show what confirming changes.
    choice.confirm();
    onConfirm(choice.latestSeats().departure, segments.length);
  }

  return (
    <MainPageService
      pageName={`ChooseSeat${flow}`}
      navigation={navigation}
      flightTabs={{
        trip,
        walk: { ...walk, showPassenger: choice.walk.showPassenger, showSegment: choice.walk.showSegment },
        segments,
        labelsOf,
      }}
      moduleProps={{ ChooseSeatFavorite: choice.module }}
      headerComponent={columnHeader(choice.module.grid)}
      footerTab={{ ...choice.footer, onPressConfirm: confirm }}
    />
  );
}

/** The chooser of a seat for everybody on each of many flights. */
export function MultiCityBookingSeatChooser(props: ChooserProps) {
  const { item, trip, close } = props;
  const dispatch = useAppDispatch();
  const seats = useAppSelector(({ service }) => service.multiCityBooking.chosenSeats);
  const held = useAppSelector(({ service }) => service.multiCityBooking.chosenSeatsCache) ?? none;
  const { walk, goOn } = useFlightWalk(item.key, trip);
  const { maps, isLoading, retry } = useSeatMapsOfFlights(trip, held);

  const position = walk.step.flight;
  // The first argument, the trip, is ignored because the position already picks the flight. While
  // loading there is no grid, so a map from an earlier request isn't shown.
  const gridOf = useCallback<SeatMaps['gridOf']>(
    (_, flight) => (isLoading ? undefined : mapOfFlight(maps[position], flight)),
    [maps, isLoading, position],
  );
  const flight = trip.flights[position];
  // Stands before the early return because hooks must run in the same order on each render; hence
  // the empty list when there is no flight.
  const ofThisFlight = useMemo(() => (flight ? ofFlight(seats, flight) : none), [seats, flight]);
  if (!flight) return null;

  // The key mounts a new component for another flight, so its component state isn't carried over.
  return (
    <SeatsOfFlight
      key={flight.key}
      {...props}
      flight={flight}
      walk={walk}
      maps={{ isLoading, hasFailed: () => !isLoading && !maps[position], gridOf, retry }}
      seats={ofThisFlight}
      held={ofFlight(held, flight)}
      onConfirm={(confirmed, segmentCount) => {
        // Only this flight's seats are replaced. Confirming on flight 2 keeps all seats with index
        // 1 and takes the confirmed list as the whole of flight 2.
        const ofOthers = seats.filter(({ journey }) => journey.index !== flight.index);
        dispatch(setMultiCityBookingSelectedSeats([...ofOthers, ...confirmed]));
        // With two segments, a turn on segment 0 leads to segment 1, then to the next passenger,
        // then to the next flight; after the last the chooser closes.
        goOn(close, segmentCount);
      }}
    />
  );
}
