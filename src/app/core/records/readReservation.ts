import { isEqual, partition, sumBy, uniqWith } from 'es-toolkit';
import { anyFlag, isRecord, saysNothing } from '../shapes';
import { isReservationMmbAllowed, isReservationOciAllowed } from './agencies';
import { asReceived } from './payments';
import { type Reference, type Reservation, reservation } from './reservation';
import { withOwnKeys } from './reservationKeys';
import type { ServiceCharge } from './services';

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

const totalOf = ([price]: readonly ServiceCharge[]) => price?.currencyAmounts[0]?.totalAmount;

/**
 * Not every airline says whose something is, or on which way. What has no place isn't shown, and would be given up with the
 * next change: so it gets the first that it can have.
 */
function withPlaces({ passengers: [owner], ...read }: Answered) {
  const ways = read.journeys.filter(
    ({ segments, reservationStatus }) => segments.length > 0 && !reservationStatus.cancelled,
  );
  const place = (said: Reference | undefined, ...found: (Reference | undefined)[]): Reference =>
    said?.key ? said : { key: found.find((one) => one?.key)?.key ?? '' };
  const ofExtras = read.charges.filter(({ chargeType }) => chargeType.code === 'SR');

  /** Its flight tells, or what was charged for it. */
  function wayOf({
    requirementLocation,
    passenger,
    ancillaryCharges,
  }: Answered['ancillaryPurchases'][number]) {
    const { flightNumber } = requirementLocation?.flight ?? {};
    const flown = ways.find(({ segments }) =>
      segments.some(({ flight }) => flight.flightNumber === flightNumber),
    );
    if (flown) return flown;
    const paid = ofExtras.findIndex(
      (charge) => charge.passenger?.key === passenger.key && totalOf([charge]) === totalOf(ancillaryCharges),
    );
    return paid < 0 ? undefined : ofExtras.splice(paid, 1)[0]?.journey;
  }

  return {
    charges: read.charges.map((charge) => ({ ...charge, journey: place(charge.journey, ways[0]) })),
    seatSelections: read.seatSelections.map((seat) => {
      const flown = ways.find(({ segments }) => segments.some(({ key }) => key === seat.segment.key));
      const journey = place(seat.journey, flown, ways[0]);
      const [first] = ways.find(({ key }) => key === journey.key)?.segments ?? [];
      return {
        ...seat,
        journey,
        segment: place(seat.segment, first),
        passenger: place(seat.passenger, owner),
      };
    }),
    ancillaryPurchases: read.ancillaryPurchases.map((extra) => ({
      ...extra,
      journey: extra.journey.key ? extra.journey : place(extra.journey, wayOf(extra), ways[0]),
      passenger: place(extra.passenger, owner),
    })),
  };
}

/** As the reservation system itself answers a booking: until it is paid, its seats are still open. */
export function readNewReservation(answer: unknown): Reservation {
  const said = reservation(answer);
  if (!said) throw new Error(`The answer is no reservation: it has ${Object.keys(answer ?? {})}`);
  const read = { ...said, ...withPlaces(said) };
  const { extraData, ...record } = read;
  const { currency } = read.bookingInformation;
  const hold = holdIn(answer, read);
  return withOwnKeys({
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
