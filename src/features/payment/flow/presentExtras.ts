/*
 * Brings the seats and extras of a trip up to their present prices before they are paid for. One
 * half builds the requests for offers and seat maps and leaves it to the caller to dispatch them.
 * The other half compares the choices with what the store holds when it is called, so the answers
 * must have arrived by then. It writes the renewed choices back and shows one alert for what has
 * become dearer.
 */
import type { Store } from '@reduxjs/toolkit';
import { compact, mapValues, sumBy } from 'es-toolkit';
import { showAlert } from '@/core/messages';
import { isSamePrice } from '@/core/money';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { BookingType } from '@/core/trips';
import { describeGivenUp } from '@/features/common/services/givenUp';
import { amountOf } from '@/state/booking/prices';
import type { RootState } from '@/state/rootState';
import {
  fetchMultiCityBookingAncillaries,
  fetchMultiCityBookingSeatSelections,
  getAncillary,
  getSeat,
} from '@/state/service/actions';
import type { AncillaryChoice, SeatChoice } from '@/state/service/types';
import { isFree, moveSeat, sellAnew } from '@/state/trip/carryOver';
import { chooseServices } from '@/state/trip/chooseServices';
import { journeysOf, servicesOf } from '@/state/trip/journeys';

type TripStore = Pick<Store<RootState>, 'getState' | 'dispatch'>;

const isTour = ({ booking }: RootState) => booking.type === BookingType.MultiCity;

/** The requests for what the chosen seats and extras of a new booking cost by now. */
export function askForPresentExtras(state: RootState) {
  const { extras, seats } = servicesOf(state);
  // Free extras are never priced again below, so a category counts only when at least one of its
  // choices costs something. An empty category doesn't count either, because `every` is true for
  // an empty list.
  const hasExtras = Object.values(extras).some((choices) => !choices.every(isFree));
  const fares = journeysOf(state).map(({ index, flight: { fareOption } }) => ({
    isOut: index === 1,
    key: fareOption.bookingKey,
    fareClass: fareOption.fareType.identifier,
  }));
  const offers = fares.map(({ isOut, ...fare }) => ({
    ...fare,
    bookingKey: fare.key,
    keyTrip: isOut ? ('departureFlight' as const) : ('arrivalFlight' as const),
  }));
  const maps = fares.map(({ isOut, key, fareClass: fareType }) => ({
    key,
    fareType,
    keyFlight: isOut ? ('departure' as const) : ('return' as const),
  }));
  // A multi-city trip asks for all its flights in one request; other trips send one request for
  // each flight.
  const [askForOffers, askForMaps] = isTour(state)
    ? [[fetchMultiCityBookingAncillaries(offers)], [fetchMultiCityBookingSeatSelections(maps)]]
    : [offers.map((offer) => getAncillary(offer)), maps.map((map) => getSeat(map))];
  return [...(hasExtras ? askForOffers : []), ...(seats.length ? askForMaps : [])];
}

const priceOf = (choice: AncillaryChoice | SeatChoice) =>
  amountOf('seatName' in choice ? choice.seatCharges : choice.ancillaryCharge);

/** What the trip's flights sell by now in place of a choice. What they don't sell any more stays: the airline says so. */
function presentOffers(state: RootState) {
  const { service, booking } = state;
  const journeys = journeysOf(state);
  const journeyOf = ({ journey }: AncillaryChoice | SeatChoice) =>
    journeys.find(({ index }) => index === journey.index);
  // Journeys count from 1 but the multi-city maps from 0: journey 2 reads `seats[1]`. Other trips
  // keep their maps by direction, with journey 1 as the departure.
  const mapsOf = (index: number) =>
    isTour(state)
      ? service.multiCityBooking.seats[index - 1]
      : service.seats[index === 1 ? 'departure' : 'return'];
  // Prices that only differ by a rounding aren't new.
  const isSame = (one: AncillaryChoice | SeatChoice, other: AncillaryChoice | SeatChoice) =>
    isSamePrice(priceOf(one), priceOf(other), booking.currency);

  return {
    extra(choice: AncillaryChoice, category: string): AncillaryChoice {
      const offers = journeyOf(choice)?.offers;
      const [now] = offers && !isFree(choice) ? sellAnew(choice, category, offers) : [];
      if (!now) return choice;
      // At the same price only the purchase key is renewed and the old charge stays to the last
      // digit, so the later subtraction gives exactly 0. At another price the whole new offer
      // takes the place of the choice.
      return isSame(choice, now) ? { ...choice, purchaseKey: now.purchaseKey } : now;
    },
    seat(choice: SeatChoice): SeatChoice {
      const journey = journeyOf(choice);
      const maps = journey && mapsOf(journey.index);
      const [now] = maps ? moveSeat(choice, journey.flight, maps) : [];
      if (!now) return choice;
      const { selectionKey, seatCharges } = now;
      // A seat keeps its other fields in either case; its charges are replaced only when the price
      // really differs.
      return { ...choice, selectionKey, ...(!isSame(choice, now) && { seatCharges }) };
    },
  };
}

/** Says which chosen seats and extras cost more by now, and takes the present prices. Gives back whether any has changed. */
export function tellNewPricesOfExtras(store: TripStore): boolean {
  const state = store.getState();
  const offers = presentOffers(state);
  const before = servicesOf(state);
  const extras = mapValues(before.extras, (choices, category) =>
    choices.map((choice) => offers.extra(choice, category)),
  );
  const seats = before.seats.map(offers.seat);
  chooseServices(store, { extras, seats: (chosen) => chosen.map(offers.seat) });
  // Old and new choices are paired by position: extras category by category, then seats. Both
  // lists must be flattened in this order and keep their length, or prices of different choices
  // would be subtracted.
  const known = [...Object.values(before.extras).flat(), ...before.seats];
  const rises = [...Object.values(extras).flat(), ...seats].map(
    (now, at) => priceOf(now) - priceOf(known[at] ?? now),
  );
  // Looks a choice up by identity, so it works only for the objects from `before`, not for their
  // renewed copies.
  const isDearer = (choice: AncillaryChoice | SeatChoice) => (rises[known.indexOf(choice)] ?? 0) > 0;
  // Falls don't offset rises: with +5 and -3 the alert names 5, not 2.
  const more = sumBy(rises, (rise) => Math.max(0, rise));
  if (more) {
    const dearer = {
      extras: mapValues(before.extras, (choices) => choices.filter(isDearer)),
      seats: before.seats.filter(isDearer),
    };
    const amount = state.main.formatMoney?.func(more) ?? '';
    showAlert(
      [format(translate('extras_price_changed'), amount), ...compact(describeGivenUp(dearer))].join('\n'),
    );
  }
  // A fall counts as a change too, although it shows no alert.
  return rises.some((rise) => rise !== 0);
}
