/*
 * Derives what an account sees of its trips from the reservations in the state, without changing
 * them. Ownership is decided in one place, ownBookings, on which both the history of searches and
 * the list of trips are built. The trip records are complete; asListed then takes away the
 * journeys that the list doesn't show, so it has to come after tripRecords.
 */
import { currencies } from '../data/currencies';
import { toAmount } from '../flights/money';
import { sumOf } from '../reservations/charges';
import { currencyOf, type Reservation, receivedOf } from '../reservations/reservation';
import { reservationRecord } from '../reservations/reservationRecord';
import type { Reader } from '../services/extraOptions';
import type { SandboxState } from '../state';
import type { Account } from './accounts';

/**
 * Addresses are compared without regard to case. A reservation without an owner belongs to nobody,
 * as undefined never equals an address.
 */
export const ownBookings = ({ reservations }: SandboxState, { email }: Account) =>
  reservations.filter(({ owner }) => owner?.toLowerCase() === email.toLowerCase());

/**
 * One pair for each journey, from the first departure to the last arrival. Flights from DAD to HAN
 * and on to SGN give DAD and SGN; the stop is left out.
 */
const endsOf = ({ fares }: Reservation) =>
  fares.map(({ itinerary }) => ({
    departureAirportCode: itinerary[0].from.code,
    arrivalAirportCode: (itinerary.at(-1) ?? itinerary[0]).to.code,
  }));

/** The pairs of airports between which the traveller has flown, each once, as both backends add them to the profile. */
export function pastSearches(state: SandboxState, account: Account) {
  const pairs = ownBookings(state, account).flatMap(endsOf);
  // The map keeps one entry for each key such as DAD-SGN, at the place where it first occurred.
  // The way back has the key SGN-DAD and so counts as a pair of its own.
  const cityPairHistory = [...new Map(pairs.map((pair) => [Object.values(pair).join('-'), pair])).values()];
  return { userData: { cityPairHistory } };
}

/** The bookings of an account as its list of trips shows them. */
export const tripRecords = (state: SandboxState, account: Account, reader: Reader) =>
  ownBookings(state, account).map((reservation) => {
    const { number, locator, bookingInformation, journeys, extraData } = reservationRecord(
      reservation,
      reader,
    );
    const currency = currencyOf(reservation);
    // All totals of a trip share the currency of its reservation.
    const total = (units: number) => ({ totalAmount: toAmount(units, currency) });
    return {
      number,
      locator,
      bookingInformation,
      journeys,
      reservationSummary: {
        itinerary: endsOf(reservation)
          .map((ends) => Object.values(ends).join(' - '))
          .join(', '),
        charges: total(sumOf(reservation.lines, currency)),
        payments: total(receivedOf(reservation)),
        refunds: total(0),
        passenger: reservation.passengers[0],
      },
      extraData: {
        ...extraData,
        departureLocalScheduledTime: journeys[0]?.segments[0]?.departure.localScheduledTime,
        currencyFormat: currencies.find(({ code }) => code === currency)?.format,
        passengerCount: reservation.passengers.flatMap(({ infants = [] }) => [1, ...infants]).length,
        paymentMethodIdentifier: reservation.payments[0]?.method.identifier,
      },
    };
  });

/**
 * Taken from the function's result, so the type follows when a member is added there.
 */
type TripRecord = ReturnType<typeof tripRecords>[number];

/**
 * The first flight decides for the whole journey, even if a connecting flight is still to come.
 * Without segments the date is NaN, and as a comparison with NaN is false, the journey counts as
 * not begun.
 */
export const hasBegun = ({ segments }: TripRecord['journeys'][number]) =>
  Date.parse(segments[0]?.departure.scheduledTime ?? '') < Date.now();

/** A trip as the list has it: without journeys once it is cancelled, and without the flights of journeys that have begun. */
export const asListed = ({ journeys, ...trip }: TripRecord) => ({
  ...trip,
  journeys: trip.bookingInformation.cancellation
    ? []
    : journeys.map((journey) => (hasBegun(journey) ? { segments: [] } : journey)),
});
