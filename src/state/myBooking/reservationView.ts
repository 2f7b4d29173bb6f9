/*
 * Turns a reservation record into the view that screens read: its journeys with their times,
 * prices and holdings, its passengers, and what is paid and still due. `mapDataReservation` first
 * drops the journeys that the traveller gave up and maps the others with `toJourneyView`, then
 * sums their prices and sets the payments against them. The passengers come last, since they are
 * mapped from the finished journey views and take the numbers over from there. Nothing is kept
 * between calls, but the result depends on the clock.
 */
import { sumBy } from 'es-toolkit';
import { App } from '@/core/airline/app';
import { now } from '@/core/backends/clock';
import type { TypeCall } from '@/core/constants/enums';
import { exact, isSamePrice, payable } from '@/core/money';
import type { Journey, Reservation, ReservationPassenger } from '@/core/records/reservation';
import { isTour } from '@/core/trips';
import { instantOf, shownEnds } from '../booking/flightTimes';
import { amountOf } from '../booking/prices';
import type { PaxCounts } from '../booking/types';
import { receivedBy } from '../payment/bookingState';
import { withOwnFlights } from '../service/ownFlights';
import { fliesOn, getActiveJourneys, isStanding } from './allowance';
import { getJourneyTotals, isInsurance } from './journeyTotals';
import { cityPairOf, displayedTimes, mapJourneyLegs, mapJourneySegments } from './journeyView';
import { type ChosenServices, mapReservationPassengers } from './passengerView';
import type { JourneyView, ReservationView } from './types';

export interface ViewContext {
  services: ChosenServices;
  /** The flow whose screens show the reservation. */
  flow?: TypeCall;
  /** Whether it is for the trip history, where a past departure closes nothing. */
  isHistory?: boolean;
}

/**
 * `journey` has to be the very object that stands in `reservation.journeys`: it is looked up by
 * identity, and a copy would get the number 0. Pass the whole reservation, also with the journeys
 * given up, because who flies on one is read from all of them.
 */
export function toJourneyView(journey: Journey, reservation: Reservation, isHistory = false): JourneyView {
  const standing = reservation.journeys.filter(isStanding);
  // With the second of three journeys given up, the first gets 1, the third 2, and the second,
  // which `indexOf` doesn't find, −1 + 1 = 0.
  const index = standing.indexOf(journey) + 1;
  const segments = mapJourneySegments(journey);
  const flights = mapJourneyLegs(journey);
  const [first] = segments;
  const last = segments.at(-1);
  // Everything below needs a first and a last segment, so a journey without any stops the mapping
  // of the whole reservation.
  if (!first || !last) throw new Error(`Journey ${journey.key} has no flights`);

  const way = { departure: first.departure, arrival: last.arrival };
  // Compares instants, not local times, so the time zone of the device doesn't matter. A departure
  // at this very moment counts as left.
  const wasDeadline = instantOf(way.departure) <= now();
  const isOfJourney = (entry: { journey?: { key: string } }) => entry.journey?.key === journey.key;
  const charges = reservation.charges.filter(isOfJourney);
  // The record is spread first, so the fields after it win: `segments`, for one, are the mapped
  // ones. In a tour every journey is a departure by `isDeparture`, while `nameType` gives
  // 'departure' to number 1 alone.
  return {
    ...journey,
    ...way,
    ...displayedTimes(way),
    ...getJourneyTotals(charges, receivedBy(reservation) > 0),
    segments,
    flights,
    // Also when the airline cancels the flight there, the one back stays the way back, and so do its services.
    isDeparture: isTour(standing) || index === 1,
    isCancelled: !isStanding(journey) || journey.isJourneyCancelled === true,
    index,
    nameType: index === 1 ? 'departure' : 'return',
    wasDeadline,
    deadline: wasDeadline && !isHistory,
    ...shownEnds(way),
    fromMinutesLocal: instantOf(way.departure) / 1000,
    cityPair: cityPairOf(way),
    aircraftModel: first.aircraftModel,
    tickedClass: journey.passengerJourneyDetails[0]?.fareClass?.description,
    flightCode: first.flightCode,
    pax: countPassengersByType(
      reservation.passengers.filter((passenger) => fliesOn(journey, passenger, reservation.journeys)),
    ),
    charges,
    seatSelections: reservation.seatSelections.filter(isOfJourney),
    ancillaryPurchases: withOwnFlights(
      reservation.ancillaryPurchases.filter(isOfJourney),
      segments.map(({ flightCode }) => flightCode),
    ),
  };
}

function countPassengersByType(passengers: readonly ReservationPassenger[]): PaxCounts {
  // Infants are counted through those who carry them.
  const infant = sumBy(passengers, ({ infants }) => infants.length);
  if (!App.usePassengerTypeCode) {
    const adult = passengers.filter(({ fareApplicability }) => fareApplicability.adult).length;
    // Somebody whose fare suits both adults and children is counted above as an adult, and must
    // not be counted twice.
    const child = passengers.filter(
      ({ fareApplicability }) => !fareApplicability.adult && fareApplicability.child,
    ).length;
    return { adult, child, infant };
  }
  // Here a type that nobody has is absent, whereas the branch above writes 0. Readers have to cope
  // with both.
  const counts: PaxCounts = infant ? { infant } : {};
  for (const { passengerTypeCode } of passengers) {
    const type = App.passengerTypeCodes.find(({ code }) => code === passengerTypeCode.code);
    // A type code that the airline's settings don't know is left out of the counts.
    if (type) counts[type.key] = (counts[type.key] ?? 0) + 1;
  }
  return counts;
}

/** What has been paid. A payment without a key is only about to be made. */
const paidFor = ({ paymentTransactions }: Reservation) =>
  exact(
    sumBy(
      paymentTransactions.filter(({ key }) => key),
      ({ currencyAmounts: [amount] }) => amount?.totalAmount ?? 0,
    ),
  );

/** The reservation as the screens of payment and manage booking show it. */
export function mapDataReservation(
  reservation: Reservation,
  { services, flow, isHistory }: ViewContext,
): ReservationView {
  // Filtering keeps the same objects, which `toJourneyView` relies on to find their numbers.
  const journeys = reservation.journeys
    .filter(isStanding)
    .map((journey) => toJourneyView(journey, reservation, isHistory));
  const [departure, back] = getActiveJourneys(journeys);
  const { flownAmount = 0 } = reservation;
  // `paidFor` counts payments whatever they were for, so the price of flights already flown has to
  // be in the total as well; otherwise too little would be left to pay.
  const totalAmount = exact(sumBy(journeys, ({ totalPrice }) => totalPrice) + flownAmount);
  const isMultiCityBooking = isTour(journeys);
  const paid = paidFor(reservation);
  const { currency } = reservation.bookingInformation;
  // Compares by the currency's own measure rather than for equality: 73.0662 against 73.065 dinars
  // is settled, 29.32 against 29.26 isn't.
  const isSettled = isSamePrice(totalAmount, paid, currency);
  // `amountPassenger` counts everybody in the booking, while the `pax` of a journey counts those
  // who fly on it. An overpaid booking has 0 remaining and keeps the full `paidAmount`.
  return {
    ...reservation,
    typeCall: flow,
    isPayment: receivedBy(reservation) > 0,
    journeys,
    passengers: mapReservationPassengers({ ...reservation, journeys, isMultiCityBooking }, services),
    insurancePrice: sumBy(reservation.charges.filter(isInsurance), (charge) => amountOf(charge)),
    totalAmount,
    paidAmount: paid,
    // An airline that has rounded otherwise is owed nothing.
    remainingAmount: isSettled ? 0 : Math.max(0, payable(totalAmount - paid, currency.code)),
    bookingKey: departure?.passengerJourneyDetails[0]?.bookingKey,
    bookingKeyReturn: back?.passengerJourneyDetails[0]?.bookingKey,
    amountPassenger: countPassengersByType(reservation.passengers),
    isMultiCityBooking,
  };
}
