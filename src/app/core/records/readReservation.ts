import { anyFlag, anyText, instant, mapOf, number, or, partial, record, type Shape } from '../shapes';
import { isReservationMmbAllowed, isReservationOciAllowed } from './agencies';
import { currencyAmount } from './amounts';
import { flightEnd, flightNumber } from './flights';
import type { BankForm, PaymentTransaction } from './payments';
import { recordsOf, saysNothing, withoutNothing } from './reading';
import type {
  AncillaryPurchase,
  FlightLeg,
  Infant,
  Journey,
  PassengerJourneyDetail,
  PassengerLegDetail,
  Reservation,
  ReservationCharge,
  ReservationPassenger,
  SeatSelection,
  Segment,
} from './reservation';
import { withOwnKeys } from './reservationKeys';
import { ancillaryItem, requirementLocation, serviceCharge } from './services';
import { contactInformation, reservationProfile, travelDocument } from './travellers';

const reference = record({ key: anyText });
const coded = record({ code: anyText });
const isSo = or(anyFlag, false);

/** Whatever it is, its presence counts. */
export const event: Shape<unknown> = (received) =>
  Array.isArray(received) && !received.length ? undefined : received || undefined;

const leg: Shape<FlightLeg> = record(
  { departure: flightEnd, arrival: flightEnd },
  { flight: record({ airlineCode: coded }), flightLegStatus: record({ cancelled: isSo }) },
);

const flown = record({
  key: anyText,
  flight: record(
    { airlineCode: coded, flightNumber },
    { aircraftModel: partial({ identifier: anyText, name: anyText }) },
  ),
  departure: flightEnd,
  arrival: flightEnd,
  legs: recordsOf(leg),
});

/** A flight without a stop may do without legs. */
const segment: Shape<Segment> = (received) => {
  const read = flown(received);
  if (!read) return undefined;
  const { flight, departure, arrival, legs } = read;
  return {
    ...read,
    legs: legs.length ? legs.map((one) => ({ flight, ...one })) : [{ flight, departure, arrival }],
  };
};

const journeyDetail: Shape<PassengerJourneyDetail> = record(
  { key: or(anyText, ''), bookingKey: anyText, passenger: reference },
  {
    fareClass: partial({ key: anyText, code: anyText, description: anyText }),
    cabinClass: coded,
    fareType: record({ identifier: anyText }, { description: anyText }),
  },
);

const journey: Shape<Journey> = record(
  {
    key: anyText,
    reservationStatus: or(record({ cancelled: isSo }), { cancelled: false }),
    segments: recordsOf(segment),
    passengerJourneyDetails: recordsOf(journeyDetail),
  },
  { isSupportedOCI: anyFlag },
);

const passengerTypeCode = or(coded, { code: '' });

const infant: Shape<Infant> = record({ passengerTypeCode }, { key: anyText, reservationProfile });

const passenger: Shape<ReservationPassenger> = record(
  {
    key: anyText,
    reservationProfile,
    passengerTypeCode,
    fareApplicability: or(record({ adult: isSo, child: isSo }), { adult: false, child: false }),
    infants: recordsOf(infant),
  },
  {
    index: number,
    reservationOwner: anyFlag,
    advancePassengerInformation: record({ documents: recordsOf(travelDocument) }, { key: anyText }),
  },
);

export const reservationCharge: Shape<ReservationCharge> = record(
  { chargeType: coded, currencyAmounts: recordsOf(currencyAmount) },
  { key: anyText, journey: reference, passenger: reference },
);

const seatSelection: Shape<SeatSelection> = record(
  {
    key: or(anyText, ''),
    selectionKey: or(anyText, ''),
    passenger: reference,
    segment: reference,
    journey: reference,
    seatMapCell: record({ rowIdentifier: anyText, seatIdentifier: anyText }),
    seatCharges: recordsOf(serviceCharge),
  },
  { reservationStatus: record({ open: isSo }) },
);

const ancillaryPurchase: Shape<AncillaryPurchase> = record(
  {
    key: or(anyText, ''),
    passenger: reference,
    journey: reference,
    ancillaryItem,
    ancillaryCharges: recordsOf(serviceCharge),
  },
  { requirementLocation },
);

const bankForm: Shape<BankForm> = record({ postURL: anyText, postParameters: or(mapOf(anyText), {}) });

const name = or(anyText, '');
const noMethod = { key: '', identifier: '', description: '' };

export const paymentTransaction: Shape<PaymentTransaction> = record(
  {
    paymentMethod: or(record({ key: name, identifier: name, description: name }), noMethod),
    currencyAmounts: recordsOf(currencyAmount),
  },
  { key: anyText, paymentMethodCriteria: partial({ thirdParty: bankForm }) },
);

const legDetail: Shape<PassengerLegDetail> = record({
  passenger: reference,
  journey: reference,
  travelStatus: or(record({ checkedIn: isSo }), { checkedIn: false }),
});

const bookingInformation: Shape<Reservation['bookingInformation']> = record(
  {
    contactInformation: or(contactInformation, {}),
    currency: record({ code: anyText, format: or(anyText, '') }),
  },
  {
    agency: record({ iataNumber: anyText }),
    hold: partial({ expiryTime: instant }),
    cancellation: event,
    lock: event,
  },
);

const reservation = record(
  {
    key: anyText,
    locator: anyText,
    number: or(anyText, ''),
    bookingInformation,
    journeys: recordsOf(journey),
    passengers: recordsOf(passenger),
    charges: recordsOf(reservationCharge),
    seatSelections: recordsOf(seatSelection),
    ancillaryPurchases: recordsOf(ancillaryPurchase),
    paymentTransactions: recordsOf(paymentTransaction),
    passengerLegDetails: recordsOf(legDetail),
  },
  {
    extraData: partial({ hasRestrictedBookingStatus: anyFlag, cancellationToken: anyText }),
    velaMetadata: partial({ externalPayment: record({ paymentId: anyText }) }),
    redirect_url: anyText,
    transactionID: anyText,
  },
);

/** As the reservation system itself answers a booking: until it is paid, its seats are still open. */
export function readNewReservation(answer: unknown): Reservation {
  const read = reservation(withoutNothing(answer));
  if (!read) throw new Error(`The answer is no reservation: it has ${Object.keys(answer ?? {})}`);
  // What the platform adds to the reservation system's record.
  const { extraData, ...record } = read;
  return withOwnKeys({
    ...record,
    ...extraData,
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
  saysNothing(withoutNothing(answer)) ? undefined : readReservation(answer);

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
