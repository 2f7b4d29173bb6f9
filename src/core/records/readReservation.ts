import { isEqual, partition, sumBy, uniqWith } from 'es-toolkit';
import { anyFlag, isRecord, saysNothing } from '../shapes';
import { isReservationMmbAllowed, isReservationOciAllowed } from './agencies';
import { asReceived } from './payments';
import { type Reservation, reservation } from './reservation';
import { withOwnKeys } from './reservationKeys';
import { withPlaces } from './reservationPlaces';

type Answered = NonNullable<ReturnType<typeof reservation>>;

/** The booking's hold. An empty record is a hold, too, without an end; the booking's money says whether it still stands. */
function holdIn(answer: unknown, { bookingInformation }: Answered) {
  const { hold } = (answer as { bookingInformation: Record<string, unknown> }).bookingInformation;
  return bookingInformation.hold ?? (isRecord(hold) ? {} : undefined);
}

/** Whether a booking is cancelled. Some airlines cancel all that it holds, and say nothing of the booking itself. */
const cancellationIn = ({ bookingInformation, journeys }: Answered) =>
  bookingInformation.cancellation ??
  ((journeys.length > 0 && journeys.every(({ reservationStatus }) => reservationStatus.cancelled)) ||
    undefined);

/** Leaves out ways that have been flown and of which the airline keeps no flights, as long as there are others to show. */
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

/** Reads the answer to a booking just made. Its seat selections are still open until it is paid. */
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
    // A payment that is listed once for each traveller is still one.
    paymentTransactions: uniqWith(read.paymentTransactions, isEqual).map((payment) =>
      asReceived(payment, hold?.expiryTime !== undefined),
    ),
    isMmbAllowed: isReservationMmbAllowed(read),
    isOciAllowed: isReservationOciAllowed(read),
  });
  return { ...known, ...withPlaces(known) };
}

/** Reads a booking that was made before: a seat selection that is still open there was never completed. */
export function readReservation(answer: unknown): Reservation {
  const read = readNewReservation(answer);
  return {
    ...read,
    seatSelections: read.seatSelections.filter(({ reservationStatus }) => !reservationStatus?.open),
  };
}

/** A booking, or nothing where an empty answer says that the airline knows no such booking. */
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
    // Only the older API itself knows what may be done with a booking, and mostly it doesn't say.
    isMmbAllowed: anyFlag(isMmbAllowed),
    isOciAllowed: anyFlag(isOciAllowed),
  };
}

/** The older API may answer a payment with the two names either way round: the code of the paid booking tells which it is. */
export function readPaidReservation(answer: unknown, code: string | undefined): Reservation {
  const { number } = (answer ?? {}) as { number?: unknown };
  return readReservation(number === code ? withOtherNames(answer) : answer);
}
