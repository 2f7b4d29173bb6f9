import { mapValues, omitBy, pickBy } from 'es-toolkit';
import { getMoneyByCode } from '@/core/money';
import { anyRecord, like } from '@/core/shapes';
import { type TravelOptionCalendar, VOUCHER_LEFT_OUT, type VoucherQuote } from '../booking/types';
import { type EmptyRecord, isFilled } from '../emptyRecord';
import { isPaid } from '../payment/bookingState';
import { isInDoubt } from '../payment/records';
import { FeeQuoteStatus, type PaymentRecord } from '../payment/types';
import type { OpenTrip, RootState } from '../rootState';
import { openReservation } from './openReservation';

type OpenTrips = RootState['openTrips'];

/**
 * A calendar without its fares: those of a busy week are a text of 13 MB. The lists ask again for the days that they don't
 * have.
 */
const withoutFares = <Calendar extends TravelOptionCalendar | EmptyRecord | null | undefined>(
  calendar: Calendar,
): Calendar =>
  isFilled<TravelOptionCalendar>(calendar)
    ? { ...calendar, data: mapValues(calendar.data, () => null) }
    : calendar;

/**
 * A voucher without its code, which is as good as money: only that there was one is kept, and its owner is asked for it once
 * more. But whoever agrees to a sum at PayPal right now finds the same sum when they come back.
 */
const withoutCode = (quote: VoucherQuote | null): VoucherQuote | null =>
  Array.isArray(quote) && quote.length > 0 ? { message: VOUCHER_LEFT_OUT } : quote;

/** What an open trip needs to go on after a restart. A form that has been open isn't filled by the account any more. */
const tripToKeep = ({ booking, myBooking, ...trip }: OpenTrip, hasForms: boolean): OpenTrip => ({
  ...trip,
  booking: {
    ...booking,
    passengersFormEdited: booking.passengersFormEdited || hasForms,
    voucher_data: trip.payment.paypalOrder ? booking.voucher_data : withoutCode(booking.voucher_data),
    travelOptionDeparture: withoutFares(booking.travelOptionDeparture),
    travelOptionReturn: withoutFares(booking.travelOptionReturn),
    multiCityBooking: {
      ...booking.multiCityBooking,
      travelOptions: booking.multiCityBooking.travelOptions.map(withoutFares),
    },
  },
  myBooking: { ...myBooking, travelOptions: withoutFares(myBooking.travelOptions) },
});

const isFor =
  ({ payment, booking }: OpenTrip) =>
  ({ id, tripId }: PaymentRecord) =>
    id === payment.paymentId || (tripId !== undefined && tripId === booking.tripId);

/** The open trips that have pages; one without has been given up. What is being paid now is home's to tell after a restart. */
export const tripsToKeep = (
  { openTrips, paymentRecords: payments }: Pick<RootState, 'openTrips' | 'paymentRecords'>,
  pages: ReadonlySet<string>,
): OpenTrips =>
  mapValues(
    pickBy(openTrips, (trip, stack) => {
      const isBeingPaid = trip && payments.filter(isFor(trip)).some(({ stage }) => stage === 'sent');
      return pages.has(stack) && !isBeingPaid;
    }),
    (trip) => trip && tripToKeep(trip, pages.has('PassengerInfo')),
  );

/**
 * Whether a trip is booked, or its payment has begun: home says what has become of it. Who got no answer looks for an e-mail,
 * as they were told to, and needs the trip again when there is none.
 */
const isBegun = (trip: OpenTrip, payments: RootState['paymentRecords']) =>
  (trip.payment.payment !== null && !openReservation(trip)) ||
  payments.filter(isFor(trip)).some((payment) => !isInDoubt(payment));

/**
 * The trip without what was asked before the restart, for which nobody waits any more, and without the way to pay that had a
 * fee.
 */
const withoutQuestions = ({ booking, service, payment, ...trip }: OpenTrip): OpenTrip => ({
  ...trip,
  payment: {
    ...payment,
    ...{ processing_fee: [], routing_fee: [], travelInsuranceFee: undefined, totalQuotation: undefined },
    statusGetProcessingFee: FeeQuoteStatus.Idle,
  },
  booking: { ...booking, findFlightLoading: false, isFetchingCityPairs: false, voucher_loading: false },
  service: {
    ...service,
    loadingSeatMap: false,
    awaitedSeatMaps: 0,
    multiCityBooking: { ...service.multiCityBooking, loadingSeats: false },
  },
});

/** The fields that say who flies, and where. Without one that can't be read it would be another trip. */
const heart = new Set(['pax', 'type', 'passengers', 'multiCityBooking', 'reservation']);

/** A slice as it was kept. What can't be read of it is as at the beginning, and takes nothing else along. */
function readSlice<Slice extends object>(initial: Slice, kept: unknown): Slice | undefined {
  const held: Record<string, unknown> = anyRecord(kept) ?? {};
  const read = mapValues(initial, (member, name) => like(member)(held[String(name)]));
  const known = omitBy(read, (value) => value === undefined);
  const isLost = (name: string) => heart.has(name) && !(name in known);
  return Object.keys(initial).some(isLost) ? undefined : { ...held, ...initial, ...known };
}

function readTrip(initial: OpenTrip, kept: OpenTrip | undefined): OpenTrip | undefined {
  const { formatMoney, checkInSteps, ...slices } = initial;
  const read = mapValues(slices, (slice, name) => readSlice<object>(slice, kept?.[name]));
  if (!kept?.booking?.pax || Object.values(read).includes(undefined)) return undefined;
  return {
    ...(read as typeof slices),
    formatMoney: kept.formatMoney ?? formatMoney,
    checkInSteps: like(checkInSteps)(kept.checkInSteps) ?? checkInSteps,
  };
}

/** Whether a new trip is booked. After one the search form is `final`, too, and so is whatever begins with what it holds. */
const isBooked = ({ booking }: OpenTrip) => booking.final && booking.tripId !== undefined;

/** Whether nothing is left to do for a trip. Without `payments` it doesn't matter what was begun. */
export const isDone = (trip: OpenTrip, payments: RootState['paymentRecords'] | undefined) =>
  isBooked(trip) || (payments !== undefined && isBegun(trip, payments));

/** Whether a trip is surely paid, and by whoever is there now: nobody else reads of it. */
export const isPaidBy = (owner: string, { payment: { payment } }: OpenTrip) =>
  payment?.record?.owner === owner && isPaid(payment);

/** The kept trips that can go on. A trip of today begins as `initial`. */
export function readKeptTrips(
  kept: OpenTrips,
  initial: OpenTrip,
  isOver: (trip: OpenTrip, stack: string) => boolean,
): OpenTrips {
  const read = mapValues(kept, (trip) => readTrip(initial, trip));
  return mapValues(
    pickBy(read, (trip, stack) => trip !== undefined && !isOver(trip, stack)),
    (trip) =>
      trip && {
        ...withoutQuestions(trip),
        // A text can't hold how money is written.
        formatMoney: getMoneyByCode(trip.formatMoney?.code, trip.formatMoney?.format) ?? null,
      },
  );
}
