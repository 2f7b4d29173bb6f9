import { mapValues } from 'es-toolkit';
import { useMemo } from 'react';
import { App } from '@/core/airline/app';
import { LONGEST_READING_MS } from '@/core/backends/clients';
import { useWhileSeen } from '@/core/useWhileSeen';
import { describeGivenUp, tellLeftBehind } from '@/features/common/services/givenUp';
import type { SelectedFlight } from '@/state/booking/types';
import { isFailure } from '@/state/effects';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { toDataEditFlight } from '@/state/myBooking/changeFlightRequest';
import type { JourneyView, ReservationView } from '@/state/myBooking/types';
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
  isReplacedBy,
  ownSeatsOn,
  withChosen,
} from '@/state/trip/carryOver';
import { wishesIn } from '@/state/trip/journeys';
import { leftBehind, nothing, without, withWishes } from '@/state/trip/wishes';
import { useAsk } from '@/state/useAsk';

/** Tells in words what the new flight doesn't have. */
function describeLost(
  held: Services,
  kept: Services,
  { extras: offers }: NewFlightOffer,
  { passengers }: ReservationView,
): string[] {
  const { Baggage } = App.keyNameAncillary;
  const extras = mapValues(held.extras, (choices, category) => {
    // A service that the new fare includes isn't lost.
    if (category !== Baggage && !kept.extras[category]?.length && includes(offers, category)) return [];
    // The free bag of one fare takes the place of another's, and of a paid one where only one can be had.
    const freeBags = category === Baggage ? (kept.extras[category] ?? []).filter(isFree) : [];
    return choices.filter((bag) => !freeBags.some((free) => isFree(bag) || isReplacedBy(free)(bag)));
  });
  return describeGivenUp(leftBehind({ ...held, extras }, kept), passengers);
}

/** Finds out what the new flight offers. What comes along from the old one follows from that and from the booking. */
export function useNewFlightServices(
  reservation: ReservationView,
  journey: JourneyView,
  flight: SelectedFlight,
) {
  const { getState, dispatch } = useAppStore();
  const ask = useAsk();
  const offer = useAppSelector(({ service }) => service.newFlight);

  async function load() {
    const trip: keyof SeatsByTrip = journey.isDeparture ? 'departure' : 'return';
    const keyTrip: TripKey = journey.isDeparture ? 'departureFlight' : 'arrivalFlight';
    const { bookingKey, fareType } = flight.fareOption;
    const held = heldOn(journey, reservation);
    // Wishes were chosen for another flight that was looked at before, or for this one before the last try.
    const { added, givenUp } = wishesIn(getState());
    const wished = withWishes(getState().service.newFlight?.waiting ?? nothing, { added, givenUp: nothing });
    const hasSeats = held.seats.length + wished.seats.length > 0;
    const askForServices = () => [
      getAncillary({ key: bookingKey, keyTrip, isQuiet: true }),
      ...(hasSeats
        ? [
            getSeatMMB({
              bookingKey,
              reservationKey: reservation.key,
              keyFlight: trip,
              fareType: fareType.identifier,
              seatChooseForce: ownSeatsOn(flight, journey, reservation),
            }),
          ]
        : []),
    ];
    // One policy covers the whole trip, from its first flight on.
    const insurance = getInsuranceEditFlight(toDataEditFlight(journey, reservation, flight));

    const services = askForServices();
    const askedAt = Date.now();
    let answers = await ask(...services, ...(journey.index === 1 ? [insurance] : []));
    const hasFailed = answers.slice(0, services.length).some(isFailure);
    // One lost request must not cost anybody a paid bag. Extras that are asked for anew take the seat map away. Who has waited
    // as long as for any answer is told, and may try again.
    if (hasFailed && Date.now() - askedAt < LONGEST_READING_MS) answers = await ask(...askForServices());
    const [extras, seats] = answers;
    if (!extras) return;
    const { service } = getState();
    // Services of which nothing is known can't come along, and the flight can be changed all the same.
    const offered = service.ancillary[keyTrip];
    const maps = seats && get_seat_ok.match(seats) ? service.seats[trip] : undefined;
    const lacksMaps = hasSeats && !maps;
    const waiting = { extras: offered ? {} : wished.extras, seats: lacksMaps ? [...wished.seats] : [] };
    const newOffer: NewFlightOffer = {
      bookingKey,
      extras: offered ?? { categories: {}, defaultChooseBaggage: [] },
      seats: hasSeats ? (maps ?? {}) : undefined,
      missing: offered ? (lacksMaps ? 'seat_map_missing' : undefined) : 'new_extras_missing',
      waiting,
    };
    const sold = chosenAnew(wished, flight, newOffer);
    // The offer is stored first, so that what comes along has the price that was paid, and what is given up for another one
    // counts as that.
    dispatch(setNewFlightOffer(newOffer));
    const { heldFrom = nothing } = getState().service;
    const chosen = withChosen(without(heldFrom, givenUp), sold);
    dispatch(setAncillary({ chooseAncillary: chosen.extras }));
    dispatch(setSeatsChoose({ seatsChoose: { departure: [], return: [], [trip]: [...chosen.seats] } }));
    tellLeftBehind(without(wished, waiting), sold);
  }

  useWhileSeen(() => {
    if (!offer) void load();
  }, [journey.key, flight.key]);

  /** What doesn't come along, a line each; absent until it is known. */
  const lost = useMemo(() => {
    if (!offer) return undefined;
    return [
      ...describeLost(
        heldOn(journey, reservation),
        broughtAlong(reservation, journey, flight, offer),
        offer,
        reservation,
      ),
      ...describeGivenUp(offer.waiting ?? nothing, reservation.passengers),
    ];
  }, [offer, reservation, journey, flight]);
  return { lost, missing: offer?.missing, load };
}
