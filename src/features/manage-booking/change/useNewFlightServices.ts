import { mapValues } from 'es-toolkit';
import { useCallback, useEffect, useState } from 'react';
import { App } from '@/app/core/constants/app';
import { describeGivenUp } from '@/features/common/services/givenUp';
import { reduceFlightToSegments } from '@/state/booking/segments';
import type { SelectedFlight } from '@/state/booking/types';
import { useAppStore } from '@/state/hooks';
import { toDataEditFlight } from '@/state/myBooking/changeFlightRequest';
import type { JourneyView, ReservationView } from '@/state/myBooking/types';
import {
  get_ancillary_ok,
  get_seat_ok,
  getAncillary,
  getInsuranceEditFlight,
  getSeatMMB,
  setDataChooseCache,
} from '@/state/service/actions';
import { findFreeLuggage } from '@/state/service/ancillaryGroups';
import { createFreeAncillaryForAllPass } from '@/state/service/choices';
import type { AncillaryGroups, SeatsByTrip, TripKey } from '@/state/service/types';
import { useAsk } from '@/state/useAsk';
import { carryOver, heldOn, includes, isFree, type JourneyServices, withFreeLuggage } from './carryOver';

const takeOffs = (journey: Parameters<typeof reduceFlightToSegments>[0]) =>
  reduceFlightToSegments(journey)
    .map(({ flightCode, departure }) => `${flightCode} ${departure.localScheduledTime}`)
    .join();

/** Only the fare changes: the passengers' own seats are taken by nobody else. */
const isSameFlight = (journey: JourneyView, { flight }: SelectedFlight) =>
  takeOffs(journey) === takeOffs(flight);

/** In words, what the new flight doesn't have. */
function describeLost(held: JourneyServices, kept: JourneyServices, offers: AncillaryGroups): string[] {
  const { Baggage } = App.keyNameAncillary;
  const extras = mapValues(held.extras, (choices, category) => {
    // The new fare has it without being asked.
    if (category !== Baggage && !kept.extras[category]?.length && includes(offers, category)) return [];
    // The free bag of one fare takes the place of another's.
    const isReplaced = category === Baggage && kept.extras[category]?.some(isFree);
    return isReplaced ? choices.filter((choice) => !isFree(choice)) : choices;
  });
  return describeGivenUp({ ...held, extras }, kept);
}

interface Carried {
  /** What doesn't come along, a line each; absent until it is known. */
  lost?: string[];
  hasFailed?: boolean;
}

/** Finds out what the new flight offers, and begins with what comes along from the old one. */
export function useNewFlightServices(
  reservation: ReservationView,
  journey: JourneyView,
  flight: SelectedFlight,
) {
  const { getState, dispatch } = useAppStore();
  const ask = useAsk();
  const [state, setState] = useState<Carried>({});

  const load = useCallback(async () => {
    setState({});
    const trip: keyof SeatsByTrip = journey.isDeparture ? 'departure' : 'return';
    const keyTrip: TripKey = journey.isDeparture ? 'departureFlight' : 'arrivalFlight';
    const { bookingKey, fareType } = flight.fareOption;
    const held = heldOn(journey, reservation);
    const seatMap = getSeatMMB({
      bookingKey,
      reservationKey: reservation.key,
      keyFlight: trip,
      fareType: fareType.identifier,
      seatChooseForce: isSameFlight(journey, flight) ? [...held.seats] : [],
    });
    // One policy covers the whole trip, from its first flight on.
    const insurance = getInsuranceEditFlight(toDataEditFlight(journey, reservation, flight));

    const [offer, seats] = await ask(
      getAncillary({ key: bookingKey, keyTrip }),
      ...(held.seats.length ? [seatMap] : []),
      ...(journey.index === 1 ? [insurance] : []),
    );
    if (!offer) return;
    const { service } = getState();
    const extras = service.ancillary[keyTrip];
    const hasSeats = !held.seats.length || (seats && get_seat_ok.match(seats));
    if (!get_ancillary_ok.match(offer) || !extras || !hasSeats) {
      setState({ hasFailed: true });
      return;
    }
    const luggage = createFreeAncillaryForAllPass(
      findFreeLuggage(extras, fareType.identifier),
      { index: journey.index, key: journey.key },
      reservation.passengers,
    );
    const offered = { extras, seats: service.seats[trip] ?? {} };
    const kept = withFreeLuggage(carryOver(held, flight, offered), luggage);
    const seatsChoose = { departure: [], return: [], [trip]: [...kept.seats] };
    dispatch(setDataChooseCache({ chooseAncillary: kept.extras, seatsChoose }));
    setState({ lost: describeLost(held, kept, extras) });
  }, [reservation, journey, flight, getState, dispatch, ask]);

  useEffect(() => void load(), [load]);
  return { ...state, load };
}
