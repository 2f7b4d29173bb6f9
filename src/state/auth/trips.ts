import detectBrands from 'credit-card-type';
import { sortBy } from 'es-toolkit';
import { getCardTypes } from '@/core/airline/paymentMethods';
import { now } from '@/core/backends/clock';
import { dayjs } from '@/core/dates';
import { getParam } from '@/core/facade';
import { isSamePrice, payable } from '@/core/money';
import { readRecords } from '@/core/records/reading';
import {
  departing,
  type ListedTrip,
  listedTrip,
  olderTrip,
  type PlainTrip,
  type Trip,
  type TripJourney,
  TripStatus,
} from '@/core/records/trips';
import { isRecord } from '@/core/shapes';
import { createFullName } from '@/core/text';
import { callForAnswer, getPatiently } from '../http';
import { getHistoryFlight, getHistoryFlight_fail, getHistoryFlight_ok } from './actions';
import { onOwnRequest } from './ownRequest';

/** Bookings that were made before this are left out; without a limit all are shown. */
function earliestShown(): number {
  const months = Number.parseInt(String(getParam('configs_history_trips_lookup_months_limit') ?? ''), 10);
  return Number.isNaN(months) ? Number.NEGATIVE_INFINITY : dayjs(now()).subtract(months, 'month').valueOf();
}

const BRAND_DIGITS = 6;

/** The brand of the card that paid, among those that its payment method takes. */
function brandOf({ paymentMethodIdentifier = '', cardNumber }: ListedTrip['extraData']): string | null {
  const brands = getCardTypes(paymentMethodIdentifier);
  if (!cardNumber) return brands[0] ?? null;
  const likely = detectBrands(cardNumber.slice(0, BRAND_DIGITS)).map(({ type }) => type as string);
  return likely.find((type) => brands.includes(type)) ?? null;
}

/** The ways in a text like "GOT - ZRH, ZRH - GOT". */
const waysIn = (itinerary = '') => [...itinerary.matchAll(/([a-z]{3}) - (?=([a-z]{3}))/gi)];

/** The ends of a journey in such a text, which may leave out the way back. */
function endsIn(itinerary: string | undefined, position: number): string[] {
  const ways = waysIn(itinerary);
  const [, from = '', to = ''] = ways[position] ?? ways[0] ?? [];
  return position === 1 && !ways[1] ? [to, from] : [from, to];
}

/** A journey of a trip. Where its flights aren't listed, the trip's own summary says where and when it goes. */
function journeyOf(
  { segments, reservationStatus }: ListedTrip['journeys'][number],
  position: number,
  { reservationSummary, extraData, bookingInformation }: ListedTrip,
): TripJourney {
  const [from = '', to = ''] = endsIn(reservationSummary.itinerary, position);
  const departure = segments[0]?.departure;
  const arrival = segments.at(-1)?.arrival;
  // The trip leaves with its first journey.
  const { departureLocalScheduledTime: begins } = position ? {} : extraData;
  return {
    departure: departing({ localScheduledTime: begins, ...departure }),
    segments: [
      { departure: departure ?? { airport: { code: from } } },
      { arrival: arrival ?? { airport: { code: to } } },
    ],
    reservationStatus: {
      cancelled: Boolean(bookingInformation.cancellation) || reservationStatus.cancelled,
    },
  };
}

/** A trip in the older API's form, which is the app's own. */
function toTrip(trip: ListedTrip): PlainTrip {
  const { bookingInformation, reservationSummary, extraData } = trip;
  const { charges, payments, refunds, passenger } = reservationSummary;
  const { firstName, lastName } = passenger?.reservationProfile ?? {};
  const currency = bookingInformation.currency.code;
  const journeys = trip.journeys.length
    ? trip.journeys
    : waysIn(reservationSummary.itinerary).map(() => ({
        segments: [],
        reservationStatus: { cancelled: false },
      }));
  return {
    reservationLocator: trip.locator,
    journeys: journeys.map((journey, position) => journeyOf(journey, position, trip)),
    isCancelled: Boolean(bookingInformation.cancellation),
    totalAmount: charges?.totalAmount ?? 0,
    unpaidMoney:
      charges &&
      Math.max(0, payable(charges.totalAmount + refunds.totalAmount - payments.totalAmount, currency)),
    currency,
    createdAt: bookingInformation.creation?.time ?? '',
    currencyFormat: extraData.currencyFormat,
    cardImageName: brandOf(extraData),
    primaryPassengerName: createFullName(firstName, undefined, lastName),
    passengerCount: extraData.passengerCount ?? 1,
  };
}

const isShown =
  (earliest: number) =>
  ({
    bookingInformation: { creation, cancellation },
    reservationSummary: { payments, charges },
  }: ListedTrip) => {
    // The app cancels only what isn't paid in full. What a voucher has paid of it is free again; money may still come too late.
    const isByApp = isRecord(cancellation) && Object.values(cancellation).includes('Canceled by app');
    const isPaid = payments.totalAmount >= (charges?.totalAmount || Number.POSITIVE_INFINITY);
    const isGivenUp = Boolean(cancellation) && (payments.totalAmount === 0 || (isByApp && !isPaid));
    return !isGivenUp && !(Date.parse(creation?.time ?? '') < earliest);
  };

/**
 * The journeys of a trip in the order in which they are flown. One that was changed may stay in the list as a cancelled one, and the
 * new one stand last.
 */
function asFlown(journeys: readonly TripJourney[]): TripJourney[] {
  const standing = journeys.filter(({ reservationStatus }) => !reservationStatus.cancelled);
  const flown = standing.length ? standing : [...journeys];
  const timeOf = ({ departure }: TripJourney) => departure.scheduledTime;
  return flown.every(timeOf) ? sortBy(flown, [timeOf]) : flown;
}

function paidOrNot({ unpaidMoney, currency }: PlainTrip): TripStatus | undefined {
  if (unpaidMoney === undefined) return undefined;
  return isSamePrice(unpaidMoney, 0, { code: currency }) ? TripStatus.Paid : TripStatus.Unpaid;
}

function decorate({ isCancelled, ...trip }: PlainTrip): Trip {
  const journeys = asFlown(trip.journeys);
  const [first] = journeys;
  return {
    ...trip,
    journeys,
    status: isCancelled || first?.reservationStatus.cancelled ? TripStatus.Cancelled : paidOrNot(trip),
  };
}

const readListed = (answer: unknown) =>
  readRecords(answer, listedTrip).filter(isShown(earliestShown())).map(toTrip);

export const loadTrips = onOwnRequest(
  getHistoryFlight,
  async () => {
    const trips = await callForAnswer<PlainTrip[]>({
      sls: getPatiently('/mobile/users/trips'),
      readSls: readListed,
      api: getPatiently('/api/reserve/flightHistory'),
      read: (answer) => readRecords(answer, olderTrip),
    });
    return getHistoryFlight_ok(trips.map(decorate));
  },
  getHistoryFlight_fail,
);
