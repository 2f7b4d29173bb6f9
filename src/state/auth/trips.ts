import detectBrands from 'credit-card-type';
import { getCardTypes } from '@/app/core/constants/paymentMethods';
import { dayjs } from '@/app/core/dates';
import { getParam } from '@/app/core/facade';
import { roundMoney } from '@/app/core/money';
import { type Trip, type TripJourney, TripStatus } from '@/app/core/records/account';
import { isReservationMmbAllowed, isReservationOciAllowed } from '@/app/core/records/agencies';
import type { Reservation, ReservationPassenger } from '@/app/core/records/reservation';
import { createFullName } from '@/app/core/values';
import { callForRecords } from '../http';

import { getHistoryFlight, getHistoryFlight_fail, getHistoryFlight_ok } from './actions';
import { onOwnRequest } from './ownRequest';

type Stop = NonNullable<TripJourney['segments'][number]['departure']>;

interface Sum {
  totalAmount: number;
}

export interface ServerlessTrip {
  number: string;
  locator: string;
  bookingInformation: Pick<Reservation['bookingInformation'], 'agency'> & {
    creation: { time: string };
    cancellation?: unknown;
    currency: { code: string };
  };
  reservationSummary: {
    /** "DAD - SGN" */
    itinerary?: string;
    charges: Sum;
    payments: Sum;
    refunds: Sum;
    passenger: Pick<ReservationPassenger, 'reservationProfile'>;
  };
  extraData: {
    departureLocalScheduledTime?: string;
    currencyFormat?: string;
    hasRestrictedBookingStatus?: boolean;
    paymentMethodIdentifier?: string;
    passengerCount: number;
    cardNumber?: string;
  };
  journeys: { segments: { departure?: Stop; arrival?: Stop }[] }[];
}

/** Bookings that were made earlier are left out; without a limit all are shown. */
function earliestShown(): number {
  const months = Number.parseInt(String(getParam('configs_history_trips_lookup_months_limit') ?? ''), 10);
  return Number.isNaN(months) ? Number.NEGATIVE_INFINITY : dayjs().subtract(months, 'month').valueOf();
}

const BRAND_DIGITS = 6;

/** The brand of the card that paid, among those that its payment method takes. */
function brandOf({ paymentMethodIdentifier = '', cardNumber }: ServerlessTrip['extraData']): string | null {
  const brands = getCardTypes(paymentMethodIdentifier);
  if (!cardNumber) return brands[0] ?? null;
  const likely = detectBrands(cardNumber.slice(0, BRAND_DIGITS)).map(({ type }) => type as string);
  return likely.find((type) => brands.includes(type)) ?? null;
}

function journeyOf(
  { segments }: ServerlessTrip['journeys'][number],
  { reservationSummary, extraData, bookingInformation }: ServerlessTrip,
): TripJourney {
  const [from, to] = /([a-z]{3}) - ([a-z]{3})/i.exec(reservationSummary.itinerary ?? '')?.slice(1) ?? [];
  const departure = segments[0]?.departure;
  const arrival = segments.at(-1)?.arrival;
  return {
    departure: {
      scheduledTime: departure?.scheduledTime,
      localScheduledTime: departure?.localScheduledTime ?? extraData.departureLocalScheduledTime,
    },
    segments: [
      { departure: departure ?? { airport: { code: from ?? '' } } },
      { arrival: arrival ?? { airport: { code: to ?? '' } } },
    ],
    reservationStatus: { cancelled: Boolean(bookingInformation.cancellation) },
  };
}

type UndecoratedTrip = Omit<Trip, 'flights' | 'status'>;

/** A trip in the older API's form; none for one that isn't shown. */
const toTrip =
  (earliest: number) =>
  (trip: ServerlessTrip): UndecoratedTrip | null => {
    const { bookingInformation, reservationSummary, extraData } = trip;
    const { creation, cancellation, currency } = bookingInformation;
    const { charges, payments, refunds, passenger } = reservationSummary;
    const isGivenUp = Boolean(cancellation) && payments.totalAmount === 0;
    if (Date.parse(creation.time) < earliest || isGivenUp) return null;
    const { firstName, lastName } = passenger.reservationProfile;
    return {
      reservationNumber: trip.number,
      reservationLocator: trip.locator,
      journeys: trip.journeys.map((journey) => journeyOf(journey, trip)),
      totalAmount: charges.totalAmount,
      unpaidMoney: Math.max(0, roundMoney(charges.totalAmount + refunds.totalAmount - payments.totalAmount)),
      currency: currency.code,
      createdAt: creation.time,
      currencyFormat: extraData.currencyFormat,
      isMmbAllowed: isReservationMmbAllowed(trip),
      isOciAllowed: isReservationOciAllowed(trip),
      hasRestrictedBookingStatus: extraData.hasRestrictedBookingStatus,
      cardImageName: brandOf(extraData),
      primaryPassengerName: createFullName(firstName, undefined, lastName),
      passengerCount: extraData.passengerCount,
    };
  };

function decorate(trip: UndecoratedTrip): Trip {
  const [first] = trip.journeys;
  const from = first?.segments[0]?.departure?.airport.code ?? '';
  const to = first?.segments.at(-1)?.arrival?.airport.code ?? '';
  const paid = trip.unpaidMoney === 0 ? TripStatus.Paid : TripStatus.Unpaid;
  return {
    ...trip,
    flights: `${from} - ${to}`,
    status: first?.reservationStatus.cancelled ? TripStatus.Cancelled : paid,
  };
}

export const loadTrips = onOwnRequest(
  getHistoryFlight,
  async () => {
    const trips = await callForRecords({
      sls: (client) => client.get('/mobile/users/trips'),
      adapt: toTrip(earliestShown()),
      api: (client) => client.get('/api/reserve/flightHistory'),
      read: (trip) => decorate(trip as UndecoratedTrip),
    });
    return getHistoryFlight_ok(trips);
  },
  getHistoryFlight_fail,
);
