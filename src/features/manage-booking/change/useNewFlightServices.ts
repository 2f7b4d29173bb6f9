import { isEmptyObject, mapValues } from 'es-toolkit';
import { useMemo, useState } from 'react';
import { App } from '@/app/core/constants/app';
import { useWhileSeen } from '@/app/core/useWhileSeen';
import { describeGivenUp, tellLeftBehind } from '@/features/common/services/givenUp';
import type { SelectedFlight } from '@/state/booking/types';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { toDataEditFlight } from '@/state/myBooking/changeFlightRequest';
import type { JourneyView, ReservationView } from '@/state/myBooking/types';
import {
  get_ancillary_ok,
  get_seat_ok,
  getAncillary,
  getInsuranceEditFlight,
  getSeatMMB,
  setAncillary,
  setNewFlightOffer,
  setSeatsChoose,
} from '@/state/service/actions';
import type { NewFlightOffer, SeatsByTrip, Services, TripKey } from '@/state/service/types';
import { broughtAlong, chosenAnew, heldOn, includes, isFree, ownSeatsOn } from '@/state/trip/carryOver';
import { wishesIn } from '@/state/trip/journeys';
import { leftBehind, nothing, withWishes } from '@/state/trip/wishes';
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
  const [hasFailed, setFailed] = useState(false);
  const offer = useAppSelector(({ service }) => service.newFlight);

  async function load() {
    setFailed(false);
    const trip: keyof SeatsByTrip = journey.isDeparture ? 'departure' : 'return';
    const keyTrip: TripKey = journey.isDeparture ? 'departureFlight' : 'arrivalFlight';
    const { bookingKey, fareType } = flight.fareOption;
    const held = heldOn(journey, reservation);
    // Chosen for another flight that was looked at before.
    const { added: wished } = wishesIn(getState());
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
    const offered = get_ancillary_ok.match(extras) ? service.ancillary[keyTrip] : undefined;
    if (!offered) {
      setFailed(true);
      return;
    }
    // Without the map no seat comes along, and the flight can be changed all the same.
    const maps = (seats && get_seat_ok.match(seats) && service.seats[trip]) || {};
    const newOffer = { bookingKey, extras: offered, seats: hasSeats ? maps : undefined };
    const added = chosenAnew(wished, flight, newOffer);
    const chosen = withWishes(broughtAlong(reservation, journey, flight, newOffer), {
      added,
      givenUp: nothing,
    });
    dispatch(setAncillary({ chooseAncillary: chosen.extras }));
    dispatch(setSeatsChoose({ seatsChoose: { departure: [], return: [], [trip]: [...chosen.seats] } }));
    dispatch(setNewFlightOffer(newOffer));
    tellLeftBehind(wished, added);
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
  const lacksSeatMap = !!offer?.seats && isEmptyObject(offer.seats);
  return { lost, lacksSeatMap, hasFailed, load };
}
