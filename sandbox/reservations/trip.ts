import { bookingKeyOf, type Fare, findFare } from '../flights/bookingKey';
import { seatsLeft } from '../flights/seatsLeft';
import { findExtraOffer } from '../services/extraOptions';
import { insuranceQuote } from '../services/insurance';
import { findSeatSelection } from '../services/seatSelections';
import type { SandboxState } from '../state';
import type { BookingRequest, RequestedExtra, RequestedPassenger, RequestedSeat } from './bookingRequest';
import { Refusal } from './refusal';

/** Who flies where, with what. Everything that it costs can be worked out from this. */
export interface Trip {
  passengers: readonly RequestedPassenger[];
  fares: readonly [Fare, ...Fare[]];
  seats: readonly RequestedSeat[];
  extras: readonly RequestedExtra[];
  /** Key of the policy that covers everybody on all ways. */
  insurance?: string;
}

/** The trip of a request, or a refusal when something in it isn't on sale as it stands there. */
export function readTrip(request: BookingRequest): Trip {
  const [first, ...others] = request.journeys.map(({ passengerJourneyDetails }) => {
    const keys = new Set(passengerJourneyDetails.map(({ bookingKey }) => bookingKey));
    const fare = keys.size === 1 ? findFare([...keys][0] ?? '') : undefined;
    if (!fare || passengerJourneyDetails.length !== request.passengers.length) {
      throw new Refusal(400, 'Every passenger needs the same fare, and it must be on sale.');
    }
    return fare;
  });
  if (!first) throw new Refusal(400, 'There is no flight in this booking.');
  const trip: Trip = {
    passengers: request.passengers,
    fares: [first, ...others],
    seats: request.SeatSelections,
    extras: request.AncillaryPurchases,
    insurance: request.insurancePolicies[0]?.purchaseKey,
  };
  checkServices(trip);
  return trip;
}

/** What must hold only when the trip is really booked: enough seats, and flights that can be caught. */
export function checkOnSale({ fares, passengers }: Trip, { soldSeats }: SandboxState, now: number): void {
  let arrival = now;
  for (const { itinerary, family } of fares) {
    if (itinerary[0].departure <= arrival) throw new Refusal(400, 'Journeyisexpired');
    if (seatsLeft(itinerary, family, soldSeats) < passengers.length) {
      throw new Refusal(409, 'The fare is sold out.');
    }
    arrival = (itinerary.at(-1) ?? itinerary[0]).arrival;
  }
}

/** A seat or an extra belongs to one fare, so it can't be taken over to another flight or price. */
function checkServices({ passengers, fares, seats, extras, insurance }: Trip): void {
  const fareKeys = fares.map(bookingKeyOf);
  const fits = ({ passenger, journey }: RequestedSeat | RequestedExtra, serviceKey: string) =>
    passengers[passenger.index - 1] !== undefined && fareKeys[journey.index - 1] === serviceKey.split(':')[0];
  const allFit =
    seats.every((seat) => fits(seat, seat.selectionKey) && findSeatSelection(seat.selectionKey)) &&
    extras.every((extra) => fits(extra, extra.purchaseKey) && findExtraOffer(extra.purchaseKey));
  if (!allFit) throw new Refusal(400, 'A seat or an extra doesn’t belong to these flights.');

  // The policy's key says whom and what it covers.
  if (insurance !== undefined && insurance !== insuranceQuote(passengers.length, fareKeys)?.purchaseKey) {
    throw new Refusal(400, 'The insurance was offered for another trip.');
  }
}
