import { mapValues } from 'es-toolkit';
import { useMemo } from 'react';
import { App } from '@/core/airline/app';
import { useWhileSeen } from '@/core/useWhileSeen';
import { describeGivenUp, tellLeftBehind } from '@/features/common/services/givenUp';
import type { SelectedFlight } from '@/state/booking/types';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { toDataEditFlight } from '@/state/myBooking/changeFlightRequest';
import type { JourneyView, ReservationView } from '@/state/myBooking/types';
import { useKeptState } from '@/state/resume';
import {
  get_seat_ok,
  getAncillary,
  getInsuranceEditFlight,
  getSeatMMB,
  setAncillary,
  setNewFlightOffer,
  setSeatsChoose,
} from '@/state/service/actions';
import type { NewFlightOffer, SeatsByTrip, Services, TripKey } from '@/state/service/types';
import {
  broughtAlong,
  chosenAnew,
  heldOn,
  includes,
  isFree,
  ownSeatsOn,
  withChosen,
} from '@/state/trip/carryOver';
import { wishesIn } from '@/state/trip/journeys';
import { leftBehind, nothing, without } from '@/state/trip/wishes';
import { useAsk } from '@/state/useAsk';

/** In words, what the new flight doesn't have. */
function describeLost(held: Services, kept: Services, { extras: offers }: NewFlightOffer): string[] {
  const { Baggage } = App.keyNameAncillary;
  const extras = mapValues(held.extras, (choices, category) => {
    // The new fare has it without being asked.
    if (category !== Baggage && !kept.extras[category]?.length && includes(offers, category)) return [];
    // The free bag of one fare takes the place of another's.
    const isReplaced = category === Baggage && kept.extras[category]?.some(isFree);
    return isReplaced ? choices.filter((choice) => !isFree(choice)) : choices;
  });
  return describeGivenUp(leftBehind({ ...held, extras }, kept));
}

/** Finds out what the new flight offers. What comes along from the old one follows from that and from the booking. */
export function useNewFlightServices(
  reservation: ReservationView,
  journey: JourneyView,
  flight: SelectedFlight,
) {
  const { getState, dispatch } = useAppStore();
  const ask = useAsk();
  /** What couldn't be found out, as the key of its text. */
  const [missing, setMissing] = useKeptState<string | undefined>('new flight', () => undefined);
  const offer = useAppSelector(({ service }) => service.newFlight);

  async function load() {
    const trip: keyof SeatsByTrip = journey.isDeparture ? 'departure' : 'return';
    const keyTrip: TripKey = journey.isDeparture ? 'departureFlight' : 'arrivalFlight';
    const { bookingKey, fareType } = flight.fareOption;
    const held = heldOn(journey, reservation);
    // Chosen for another flight that was looked at before, or for this one before the last try.
    const { added: wished, givenUp } = wishesIn(getState());
    const hasSeats = held.seats.length + wished.seats.length > 0;
    const seatMap = getSeatMMB({
      bookingKey,
      reservationKey: reservation.key,
      keyFlight: trip,
      fareType: fareType.identifier,
      seatChooseForce: ownSeatsOn(flight, journey, reservation),
    });
    // One policy covers the whole trip, from its first flight on.
    const insurance = getInsuranceEditFlight(toDataEditFlight(journey, reservation, flight));

    const [extras, seats] = await ask(
      getAncillary({ key: bookingKey, keyTrip }),
      ...(hasSeats ? [seatMap] : []),
      ...(journey.index === 1 ? [insurance] : []),
    );
    if (!extras) return;
    const { service } = getState();
    // What isn't known doesn't come along, and the flight can be changed all the same.
    const offered = service.ancillary[keyTrip];
    const maps = seats && get_seat_ok.match(seats) ? service.seats[trip] : undefined;
    const newOffer = {
      bookingKey,
      extras: offered ?? { categories: {}, defaultChooseBaggage: [] },
      seats: hasSeats ? (maps ?? {}) : undefined,
    };
    const added = chosenAnew(wished, flight, newOffer);
    // First, so that what comes along has the price that was paid, and what is given up for another one counts as that.
    dispatch(setNewFlightOffer(newOffer));
    const { heldFrom = nothing } = getState().service;
    const chosen = withChosen(without(heldFrom, givenUp), added);
    dispatch(setAncillary({ chooseAncillary: chosen.extras }));
    dispatch(setSeatsChoose({ seatsChoose: { departure: [], return: [], [trip]: [...chosen.seats] } }));
    tellLeftBehind(wished, added);
    const lacksMaps = hasSeats && !maps;
    setMissing(offered ? (lacksMaps ? 'seat_map_missing' : undefined) : 'new_extras_missing');
  }

  useWhileSeen(() => {
    if (!offer) void load();
  }, [journey.key, flight.key]);

  /** What doesn't come along, a line each; absent until it is known. */
  const lost = useMemo(() => {
    if (!offer) return undefined;
    return describeLost(
      heldOn(journey, reservation),
      broughtAlong(reservation, journey, flight, offer),
      offer,
    );
  }, [offer, reservation, journey, flight]);
  return { lost, missing, load };
}
