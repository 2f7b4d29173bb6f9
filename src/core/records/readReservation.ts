import { isEqual, partition, sumBy, uniqWith } from 'es-toolkit';
import { anyFlag, isRecord, saysNothing } from '../shapes';
import { isReservationMmbAllowed, isReservationOciAllowed } from './agencies';
import { asReceived } from './payments';
import { type Reservation, reservation } from './reservation';
import { withOwnKeys } from './reservationKeys';
import { withPlaces } from './reservationPlaces';

type Answered = NonNullable<ReturnType<typeof reservation>>;

/** One that doesn't say until when is a hold, too. Whether it still stands is said by the booking's money. */
function holdIn(answer: unknown, { bookingInformation }: Answered) {
  const { hold } = (answer as { bookingInformation: Record<string, unknown> }).bookingInformation;
  return bookingInformation.hold ?? (isRecord(hold) ? {} : undefined);
}

/** Some cancel all that a booking holds, and say nothing of the booking itself. */
const cancellationIn = ({ bookingInformation, journeys }: Answered) =>
  bookingInformation.cancellation ??
  ((journeys.length > 0 && journeys.every(({ reservationStatus }) => reservationStatus.cancelled)) ||
    undefined);

/** Of what has been flown some airlines keep no flights. What is still to come can be shown without it. */
function withoutFlown({ journeys, charges }: Answered): Pick<Reservation, 'journeys' | 'flownAmount'> {
  const [shown, flown] = partition(
    journeys,
    ({ segments, reservationStatus }) => segments.length > 0 || reservationStatus.cancelled,
  );
  if (!shown.some(({ segments }) => segments.length)) return { journeys };
  const paidFor = charges.filter(({ journey }) => flown.some(({ key }) => key === journey?.key));
  return {
    journeys: shown,
    flownAmount: sumBy(paidFor, ({ currencyAmounts: [amount] }) => amount?.totalAmount ?? 0),
  };
}

/** As the reservation system itself answers a booking: until it is paid, its seats are still open. */
export function readNewReservation(answer: unknown): Reservation {
  const read = reservation(answer);
  if (!read) throw new Error(`The answer is no reservation: it has ${Object.keys(answer ?? {})}`);
  const { extraData, ...record } = read;
  const { currency } = read.bookingInformation;
  const hold = holdIn(answer, read);
  const known = withOwnKeys({
    ...record,
    ...extraData,
    ...withoutFlown(read),
    bookingInformation: {
      ...read.bookingInformation,
      currency: currency.code ? currency : { ...currency, ...read.charges[0]?.currencyAmounts[0]?.currency },
      hold,
      cancellation: cancellationIn(read),
    },
    // One that stands there for each traveller is still one.
    paymentTransactions: uniqWith(read.paymentTransactions, isEqual).map((payment) =>
      asReceived(payment, hold?.expiryTime !== undefined),
    ),
    isMmbAllowed: isReservationMmbAllowed(read),
    isOciAllowed: isReservationOciAllowed(read),
  });
  return { ...known, ...withPlaces(known) };
}

/** Elsewhere a seat selection that is still open was never completed. */
export function readReservation(answer: unknown): Reservation {
  const read = readNewReservation(answer);
  return {
    ...read,
    seatSelections: read.seatSelections.filter(({ reservationStatus }) => !reservationStatus?.open),
  };
}

/** Nothing where the airline knows no such booking, and has no other word for that. */
export const readReservationIfAny = (answer: unknown): Reservation | undefined =>
  saysNothing(answer) ? undefined : readReservation(answer);

const withOtherNames = (answer: unknown) => {
  const { locator, number, ...record } = (answer ?? {}) as Record<string, unknown>;
  return { ...record, locator: number, number: locator };
};

/** The older API has the two names of a booking the other way round. */
export function readOlderReservation(answer: unknown): Reservation {
  const { isMmbAllowed, isOciAllowed } = (answer ?? {}) as Record<string, unknown>;
  return {
    ...readNewReservation(withOtherNames(answer)),
    // Only it knows what may be done with a booking; mostly it doesn't say.
    isMmbAllowed: anyFlag(isMmbAllowed),
    isOciAllowed: anyFlag(isOciAllowed),
  };
}

/** What it answers to a payment may have them either way: the code of the booking that was paid for tells which. */
export function readPaidReservation(answer: unknown, code: string | undefined): Reservation {
  const { number } = (answer ?? {}) as { number?: unknown };
  return readReservation(number === code ? withOtherNames(answer) : answer);
}
