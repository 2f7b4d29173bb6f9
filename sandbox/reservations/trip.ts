import { bookingKeyOf, type Fare, findFare } from '../flights/bookingKey';
import { saleEnd } from '../flights/deadlines';
import { seatsLeft } from '../flights/seatsLeft';
import { Refusal } from '../refusal';
import { findExtraOffer, isOnlyBag } from '../services/extraOptions';
import { insuranceQuote } from '../services/insurance';
import { findSeatSelection } from '../services/seatSelections';
import type { SandboxState } from '../state';
import type { BookingRequest, RequestedPassenger } from './bookingRequest';
import type { Charge, Choice } from './charges';

export type Fares = readonly [Fare, ...Fare[]];

/** Passengers, flights and extras. Everything that a trip costs can be worked out from this. */
export interface Trip {
  passengers: readonly RequestedPassenger[];
  /** The fare of each journey. */
  fares: Fares;
  seats: readonly Choice[];
  extras: readonly Choice[];
  /** The key of the policy that covers everybody on all ways. */
  insurance?: string;
}

/** Reads the trip of a request, or refuses it when something in it isn't on sale as it stands there. */
export function readTrip(request: BookingRequest): Trip {
  const { passengers } = request;
  const [first, ...others] = request.journeys.map((journey) => readFare(journey, passengers.length));
  if (!first) throw new Refusal(400, 'There is no flight in this booking.');
  const place = ({ passenger, journey }: { passenger: { index: number }; journey: { index: number } }) => ({
    passenger: passenger.index,
    journey: journey.index,
  });
  const trip: Trip = {
    passengers,
    fares: [first, ...others],
    seats: request.SeatSelections.map((seat) => ({ ...place(seat), service: seat.selectionKey })),
    extras: request.AncillaryPurchases.map((extra) => ({ ...place(extra), service: extra.purchaseKey })),
    insurance: request.insurancePolicies[0]?.purchaseKey,
  };
  checkServices(trip);
  checkBags(trip.extras);
  // The policy's key says whom and what it covers.
  const offered = insuranceQuote(passengers.length, trip.fares.map(bookingKeyOf))?.purchaseKey;
  if (trip.insurance !== undefined && trip.insurance !== offered) {
    throw new Refusal(400, 'The insurance was offered for another trip.');
  }
  return trip;
}

/** Reads the fare of a journey, which names it once for each passenger. */
export function readFare(
  { passengerJourneyDetails }: { passengerJourneyDetails: readonly { bookingKey: string }[] },
  travellers: number,
): Fare {
  const keys = new Set(passengerJourneyDetails.map(({ bookingKey }) => bookingKey));
  const fare = keys.size === 1 ? findFare([...keys][0] ?? '') : undefined;
  if (!fare || passengerJourneyDetails.length !== travellers) {
    throw new Refusal(400, 'Every passenger needs the same fare, and it must be on sale.');
  }
  return fare;
}

/** Refuses flights that can't be caught, one after the other. That must hold only when somebody really buys. */
export function checkOrder(fares: readonly Fare[], now: number): void {
  let arrival = now;
  for (const { itinerary } of fares) {
    if (itinerary[0].departure <= arrival) throw new Refusal(400, 'Journeyisexpired');
    arrival = (itinerary.at(-1) ?? itinerary[0]).arrival;
  }
}

/** Refuses a flight that was chosen in time and is bought too late. */
export function checkOnSale({ itinerary }: Fare, now: number): void {
  if (saleEnd(itinerary) <= now) throw new Refusal(400, 'Check-in for this flight has closed.');
}

export function checkSeatsLeft(
  { itinerary, family }: Fare,
  travellers: number,
  { soldSeats }: SandboxState,
): void {
  if (seatsLeft(itinerary, family, soldSeats) < travellers) throw new Refusal(409, 'The fare is sold out.');
}

/** Refuses a second bag where there is room for one. */
export function checkBags(extras: readonly Pick<Charge, 'passenger' | 'journey' | 'service'>[]): void {
  const places = extras.flatMap(({ passenger, journey, service = '' }) => {
    const offer = findExtraOffer(service);
    return offer && isOnlyBag(offer) ? [[passenger, journey, service.split(':').at(-1)].join()] : [];
  });
  if (new Set(places).size < places.length) throw new Refusal(400, 'There is room for one bag only.');
}

/** Refuses seats and extras of other fares: each belongs to one, so it can't be taken over to another flight or price. */
export function checkServices({
  passengers,
  fares,
  seats,
  extras,
}: Pick<Trip, 'passengers' | 'fares' | 'seats' | 'extras'>): void {
  const fareKeys = fares.map(bookingKeyOf);
  const fits = ({ passenger, journey, service }: Choice) =>
    passengers[passenger - 1] !== undefined && fareKeys[journey - 1] === service.split(':')[0];
  const allFit =
    seats.every((seat) => fits(seat) && findSeatSelection(seat.service)) &&
    extras.every((extra) => fits(extra) && findExtraOffer(extra.service));
  if (!allFit) throw new Refusal(400, 'A seat or an extra doesn’t belong to these flights.');
}
