/*
 * Turns the stored state of a booking into the nested records that the backends answer with.
 * reservationRecord reads one Reservation and hands its fares, passengers, lines and payments to
 * small builders; the older form is made from its finished result. The parts refer to one another
 * by keys composed of the booking's own key and positions counted from 1, so a builder needs no
 * lookup to point at a passenger or journey. No builder assigns to the reservation, but who counts
 * as checked in depends on the clock at the moment of the call.
 */
import { olderDocuments } from '../checkIn/travelDocuments';
import { currencies } from '../data/currencies';
import { bookingKeyOf, type Fare } from '../flights/bookingKey';
import { wallTime } from '../flights/days';
import { fareClassKey } from '../flights/fareFamilies';
import { amountRecord } from '../flights/money';
import { passengerTypes } from '../flights/passengers';
import { airline, type Flight } from '../flights/timetable';
import { stopRecord } from '../flights/travelOptions';
import { findExtraOffer, olderItemRecord, optionRecord, type Reader } from '../services/extraOptions';
import { findSeatSelection } from '../services/seatSelections';
import type { RequestedPassenger } from './bookingRequest';
import type { Charge } from './charges';
import { typeOf } from './passengers';
import {
  currencyOf,
  isCheckedIn,
  type Line,
  linesOf,
  type Reservation,
  seatKeyOf,
  showsAfterMs,
} from './reservation';

/** The booking as the reservation system shows it. */
export function reservationRecord(reservation: Reservation, reader: Reader) {
  const { key, number, locator, passengers, fares, lines, cancellation, cancellationToken } = reservation;
  // One place for each passenger on each journey: two fares and three passengers give six. A
  // cancelled journey keeps its places, as its fare stays in the list.
  const places = fares.flatMap((_, way) =>
    passengers.map((__, position) => ({ passenger: position + 1, journey: way + 1 })),
  );
  // However many insurance lines there are, the first one's service stands for the policy.
  const [policy] = linesOf(reservation, 'IN');
  // A line can appear twice: among the charges, and again with its details if its code is SA or
  // SR. As a charge it shows its key only once paidBy is set; as a seat or an extra it shows the
  // key in either case.
  return {
    key,
    number,
    locator,
    bookingInformation: bookingInformation(reservation),
    journeys: fares.map((fare, way) => journeyRecord(fare, way + 1, reservation, reader)),
    passengers: passengers.map((passenger, position) => passengerRecord(passenger, position + 1, key)),
    charges: lines.map((line) => chargeRecord(line, key, line.paidBy ? line.key : null)),
    seatSelections: linesOf(reservation, 'SA').map((line) => seatRecord(line, key)),
    ancillaryPurchases: linesOf(reservation, 'SR').map((line) => extraRecord(line, key, reader)),
    paymentTransactions: paymentRecords(reservation),
    passengerLegDetails: places
      .filter(
        ({ passenger }) =>
          !reservation.gate?.tellsByDepartures && !reservation.gate?.leavesOut?.includes(passenger),
      )
      .flatMap((place) => {
        const { apartMs, passesAheadMs = 0 } = reservation.gate ?? {};
        // Flights that open one by one have a record each.
        const flights = apartMs ? fares[place.journey - 1]?.itinerary : undefined;
        // Without apartMs the list [0] gives exactly one record for each place. With it, a journey
        // of two flights gives two, which differ in nothing but their check-in status.
        return (flights ?? [0]).map((_, flight) => {
          // A check-in counts only if it is at least this old, and its end is delayed just the
          // same. With passesAheadMs 1000, lateMs 2000 and apartMs 5000, the second flight (1)
          // follows after 1000 + 2000 + 5000 = 8000 ms. Without apartMs, lateMs plays no part
          // here.
          const agoMs = passesAheadMs + (flights ? showsAfterMs(reservation, flight) : 0);
          return {
            ...placeRecord(place, key),
            travelStatus: { checkedIn: isCheckedIn(reservation, place, agoMs) },
          };
        });
      }),
    // The app takes even an empty list for a policy.
    ...(policy && { insurancePolicies: [{ key: `${key}-policy`, purchaseKey: policy.service }] }),
    extraData: {
      hasRestrictedBookingStatus: reservation.isRestricted ?? false,
      cancellationToken: cancellation ? null : cancellationToken,
    },
  };
}

/**
 * The booking as the older backend shows it, which has the two names of a booking the other way round, and papers and articles
 * of its own form.
 */
export function olderReservationRecord(reservation: Reservation, reader: Reader) {
  // Building on the finished record means that a field added there shows up here as well, unless
  // it is replaced below.
  const record = reservationRecord(reservation, reader);
  return {
    ...record,
    locator: record.number,
    number: record.locator,
    passengers: record.passengers.map(({ advancePassengerInformation: details, ...passenger }) => ({
      ...passenger,
      advancePassengerInformation: details && { ...details, documents: olderDocuments(details) },
    })),
    ancillaryPurchases: record.ancillaryPurchases.map(({ ancillaryItem, ...purchase }) => ({
      ...purchase,
      ancillaryItem: ancillaryItem && olderItemRecord(ancillaryItem),
    })),
  };
}

/** A charge as the reservation system shows it. Without a key it is still to be paid. */
export function chargeRecord(charge: Charge, owner: string, key: string | null = null) {
  // A key that the charge itself may carry is not read: the caller decides through the parameter
  // whether it counts as settled.
  const { code, amount } = charge;
  return { key, ...placeRecord(charge, owner), chargeType: { code }, currencyAmounts: [amount] };
}

/** A passenger and a journey, both counted from 1. */
interface Place {
  passenger: number;
  journey: number;
}

/**
 * The owner has to be the key of the booking itself, or these references match none of its
 * passengers and journeys.
 */
function placeRecord({ passenger, journey }: Place, owner: string) {
  return { passenger: { key: passengerKey(owner, passenger) }, journey: { key: journeyKey(owner, journey) } };
}

/** A passenger's key. Keys are unique over all bookings; `owner` is the booking's own. */
export const passengerKey = (owner: string, index: number) => `${owner}-passenger-${index}`;
/**
 * The index is the place among the fares, which cancelJourney leaves as they are, so the key of a
 * later journey doesn't shift.
 */
export const journeyKey = (owner: string, index: number) => `${owner}-journey-${index}`;
/**
 * Passenger 3 on journey 2 of "reservation-1" gets "reservation-1-journey-2-passenger-3".
 */
export const journeyDetailKey = (owner: string, { passenger, journey }: Place) =>
  `${journeyKey(owner, journey)}-passenger-${passenger}`;

function bookingInformation(reservation: Reservation) {
  const { contact, agency, holdUntil, cancellation, createdAt } = reservation;
  // A currency missing from the table leaves code and format undefined instead of failing.
  const currency = currencies.find(({ code }) => code === currencyOf(reservation));
  // An absent hold or cancellation is an explicit null, while an absent agency is left out
  // altogether. The hold is null again as soon as receive finds nothing more to pay, or cancel has
  // run.
  return {
    contactInformation: contact,
    currency: { code: currency?.code, format: currency?.format },
    ...(agency && { agency: { iataNumber: agency } }),
    hold: holdUntil === undefined ? null : { expiryTime: new Date(holdUntil).toISOString() },
    cancellation: cancellation
      ? { reason: cancellation.reason, time: new Date(cancellation.time).toISOString() }
      : null,
    lock: null,
    creation: { time: new Date(createdAt).toISOString() },
  };
}

/** Airports whose gates can't read a code yet. */
const withoutOnlineCheckIn = new Set(['UIH']);

function journeyRecord(fare: Fare, index: number, reservation: Reservation, reader: Reader) {
  const { key: owner, passengers, cancellation, cancelledJourneys } = reservation;
  const key = journeyKey(owner, index);
  // A journey is cancelled with the whole booking or by itself. Whatever isn't cancelled counts as
  // confirmed, even while its payment is awaited.
  const cancelled = cancellation !== undefined || cancelledJourneys.has(index);
  const { family, itinerary } = fare;
  // Only the airport where the journey starts decides about online check-in, not one where planes
  // are changed. All passengers share the fare, because it is kept for the journey and not for
  // each person.
  return {
    key,
    index,
    reservationStatus: { cancelled, confirmed: !cancelled },
    isSupportedOCI: !withoutOnlineCheckIn.has(itinerary[0].from.code),
    segments: itinerary.map((flight) => segmentRecord(flight, reader)),
    passengerJourneyDetails: passengers.map((_, position) => ({
      key: journeyDetailKey(owner, { passenger: position + 1, journey: index }),
      bookingKey: bookingKeyOf(fare),
      passenger: { key: passengerKey(owner, position + 1) },
      fareClass: { key: fareClassKey(family), code: family.code, description: family.identifier },
      cabinClass: { code: family.cabin },
    })),
  };
}

function segmentRecord(
  { key, number, from, to, departure, arrival, aircraft }: Flight,
  { language }: Reader,
) {
  // The offset holds only because the wall time is asked for in UTC; another zone there would make
  // it false. The field comes after the spread so that it replaces a scheduledTime from
  // stopRecord.
  const stop = (airport: Flight['from'], instant: number) => ({
    ...stopRecord(airport, instant, language),
    // A reservation says in which zone this time is, unlike the flight search.
    scheduledTime: `${wallTime(instant, 'UTC')}+00:00`,
  });
  const way = { departure: stop(from, departure), arrival: stop(to, arrival) };
  const flight = {
    airlineCode: { code: airline },
    flightNumber: number,
    aircraftModel: { name: aircraft.name, identifier: aircraft.identifier },
  };
  // Each flight is one segment with a single leg that repeats its stops. A cancelled journey
  // doesn't change the leg's status; that shows in reservationStatus alone.
  return { key, ...way, flight, legs: [{ ...way, flight, flightLegStatus: { cancelled: false } }] };
}

function passengerRecord(passenger: RequestedPassenger, index: number, owner: string) {
  const type = typeOf(passenger);
  const { advancePassengerInformation } = passenger;
  // The key follows the spread, so that one sent along with the passenger can't replace it.
  // Exactly the flag of the passenger's own type is true, and infants is a list even if none were
  // named.
  return {
    ...passenger,
    key: passengerKey(owner, index),
    fareApplicability: Object.fromEntries(passengerTypes.map((candidate) => [candidate, candidate === type])),
    advancePassengerInformation: advancePassengerInformation && {
      ...advancePassengerInformation,
      key: `${owner}-travel-details-${index}`,
    },
    infants: passenger.infants ?? [],
  };
}

function seatRecord(line: Line, owner: string) {
  const selectionKey = seatKeyOf(line);
  // The line stores just the selection key and the price; flight, row and letter are found again
  // from that key.
  const selection = findSeatSelection(selectionKey);
  return {
    key: line.key,
    selectionKey,
    ...placeRecord(line, owner),
    segment: { key: selection?.flight.key },
    seatMapCell: { rowIdentifier: String(selection?.seat.row), seatIdentifier: selection?.seat.letter },
    seatCharges: [{ chargeType: { code: line.code }, currencyAmounts: [line.amount] }],
    reservationStatus: { open: false },
  };
}

function extraRecord(line: Line, key: string, reader: Reader) {
  const offer = findExtraOffer(line.service ?? '');
  // If no offer is found, item and location stay undefined while key, place and price still come
  // from the line. The older form checks for that before it converts the item.
  const option = offer && optionRecord(offer, reader);
  return {
    key: line.key,
    purchaseKey: line.service,
    ...placeRecord(line, key),
    ancillaryItem: option?.ancillaryItem,
    ancillaryCharges: [{ chargeType: { code: line.code }, currencyAmounts: [line.amount] }],
    requirementLocation: option?.requirementLocation,
  };
}

export function paymentRecords(reservation: Reservation) {
  const currency = currencyOf(reservation);
  // A payment under review is listed here, yet receivedOf doesn't count it, so the balance stays
  // open. What cancelJourney pays back appears as a payment of its own with a negative amount.
  return reservation.payments.map(({ key, method, units, review }) => ({
    key,
    ...(review && { status: 'Pending' }),
    paymentMethod: method,
    currencyAmounts: [amountRecord({ base: units }, currency)],
  }));
}
