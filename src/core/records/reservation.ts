import { sortBy } from 'es-toolkit';
import {
  anyFlag,
  anyText,
  anything,
  coded,
  codeIfAny,
  evenAbsent,
  givenKey,
  instant,
  isSo,
  keyIfAny,
  or,
  partial,
  type Read,
  record,
  type Shape,
  words,
} from '../shapes';
import { currencyAmount } from './amounts';
import { flightEnd, flightNumber, named } from './flights';
import type { KnownKeys } from './ownKeys';
import { bookedPayment, type PaymentTransaction } from './payments';
import { madeFrom, recordsOf, telling } from './reading';
import { ancillaryItem, type OwnFlight, requirementLocation, serviceCharge } from './services';
import { travelDetails } from './travelDocuments';
import { contactInformation, reservationProfile } from './travellers';

const reference = record({ key: givenKey });
export type Reference = Read<typeof reference>;

/** The passenger, journey or segment to which something belongs. Where it isn't said, `withPlaces` finds out. */
const place = or(reference, { key: '' });

const leg = record({ departure: flightEnd, arrival: flightEnd }, { flight: record({ airlineCode: coded }) });
export type FlightLeg = Read<typeof leg>;

const flight = named(
  record(
    { airlineCode: codeIfAny, flightNumber: or(flightNumber, '') },
    { aircraftModel: partial({ identifier: anyText, name: anyText }) },
  ),
);

export interface SegmentFlight extends Read<typeof flight> {
  isCancelled?: boolean;
}

/** Ways in the order in which they are flown: airlines may list the one that was changed last behind the others. */
const inFlownOrder = <Way extends object>(
  read: Shape<Way>,
  departureOf: (way: Way) => FlightLeg['departure'] | undefined,
) => madeFrom(recordsOf(read), (ways) => sortBy(ways, [(way) => departureOf(way)?.scheduledTime ?? '']));

/** A flight of a journey. The record of a nonstop one may have no legs, and any that has legs may lack ends of its own. */
const segment = madeFrom(
  record(
    {
      key: keyIfAny,
      flight: evenAbsent(flight),
      legs: inFlownOrder(leg, ({ departure }) => departure),
    },
    { departure: flightEnd, arrival: flightEnd },
  ),
  (read) => {
    const { flight, legs } = read;
    const { departure = legs[0]?.departure, arrival = legs.at(-1)?.arrival } = read;
    if (!departure || !arrival) return undefined;
    const flown: FlightLeg[] = legs.length ? legs : [{ departure, arrival }];
    return { ...read, departure, arrival, legs: flown.map((one) => ({ flight, ...one })) };
  },
);

export interface Segment extends Read<typeof segment> {
  flight: SegmentFlight;
}

const journeyDetail = record(
  { key: keyIfAny, passenger: place },
  {
    bookingKey: givenKey,
    fareClass: partial({ key: givenKey, code: anyText, description: anyText }),
    cabinClass: coded,
  },
);
export type PassengerJourneyDetail = Read<typeof journeyDetail>;

const journey = telling(
  record(
    {
      key: keyIfAny,
      reservationStatus: or(record({ cancelled: isSo }), { cancelled: false }),
      segments: inFlownOrder(segment, ({ departure }) => departure),
      passengerJourneyDetails: recordsOf(journeyDetail),
    },
    {
      /** Check-in only: without it the journey has to be checked in at the airport. */
      isSupportedOCI: anyFlag,
    },
  ),
  ({ key, segments }) => key || segments.length,
);

export interface Journey extends Read<typeof journey> {
  segments: Segment[];
  /** Check-in only: somebody still has to give travel documents. */
  advancePassengerInformationRequired?: boolean;
  /** Whether the fare class allows a change; absent when that couldn't be found out. */
  flightChangeRestriction?: boolean;
  /** One of its flights is cancelled. */
  isJourneyCancelled?: boolean;
}

const passenger = telling(
  record(
    {
      key: keyIfAny,
      reservationProfile: evenAbsent(reservationProfile),
      passengerTypeCode: codeIfAny,
      fareApplicability: or(record({ adult: isSo, child: isSo }), { adult: false, child: false }),
      /** The infants on this passenger's lap. */
      infants: recordsOf(record({ passengerTypeCode: codeIfAny }, { key: givenKey, reservationProfile })),
    },
    {
      reservationOwner: anyFlag,
      advancePassengerInformation: travelDetails,
    },
  ),
  ({ key, reservationProfile: { firstName, lastName } }) => key || firstName || lastName,
);
export type ReservationPassenger = Read<typeof passenger>;

/** An infant may stand among the passengers, too, beside whoever carries it. */
const withoutCarried = (passengers: ReservationPassenger[]) =>
  passengers.filter(
    ({ key, passengerTypeCode: { code } }) =>
      !passengers.some(({ infants }) =>
        infants.some((infant) => infant.key === key && infant.passengerTypeCode.code === code),
      ),
  );

export const reservationCharge = telling(
  record(
    { chargeType: codeIfAny, currencyAmounts: recordsOf(currencyAmount) },
    {
      /** Absent until the charge is paid. */
      key: givenKey,
      journey: reference,
      passenger: reference,
    },
  ),
  ({ chargeType, currencyAmounts }) => chargeType.code || currencyAmounts.length,
);
export interface ReservationCharge extends Read<typeof reservationCharge> {
  /** The charge names no way: it is a fee for the whole booking, or a tax on one of its flights. */
  isForAll?: boolean;
}

const seatSelection = telling(
  record(
    {
      key: keyIfAny,
      selectionKey: keyIfAny,
      passenger: place,
      segment: place,
      journey: place,
      seatMapCell: evenAbsent(record({ rowIdentifier: words, seatIdentifier: words })),
      seatCharges: recordsOf(serviceCharge),
    },
    {
      /** The selection is open until it is completed. */
      reservationStatus: record({ open: isSo }),
    },
  ),
  ({ key, seatMapCell }) => key || seatMapCell.seatIdentifier,
);
export type SeatSelection = Read<typeof seatSelection>;

const ancillaryPurchase = telling(
  record(
    {
      key: keyIfAny,
      passenger: place,
      journey: place,
      ancillaryItem: evenAbsent(ancillaryItem),
      ancillaryCharges: recordsOf(serviceCharge),
    },
    { requirementLocation },
  ),
  ({ key, ancillaryItem }) => key || ancillaryItem.key,
);

export interface AncillaryPurchase extends Read<typeof ancillaryPurchase> {
  ownFlight?: OwnFlight;
}

const legDetail = record({
  passenger: reference,
  journey: reference,
  /** Absent where nothing says so. */
  travelStatus: or(partial({ checkedIn: anyFlag }), {}),
});
export type PassengerLegDetail = Read<typeof legDetail>;

const bookingInformation = record(
  {
    contactInformation: or(contactInformation, {}),
    currency: evenAbsent(record({ code: words, format: words })),
  },
  {
    agency: record({ iataNumber: anyText }),
    /** While the reservation waits for its payment. */
    hold: partial({ expiryTime: instant }),
    /** Present in a booking that is cancelled; `lock` in one that is locked. */
    cancellation: anything,
    lock: anything,
  },
);

/** What the platform adds to the reservation system's record. */
const additions = partial({ hasRestrictedBookingStatus: anyFlag, cancellationToken: givenKey });

export const reservation = record(
  {
    key: keyIfAny,
    locator: anyText,
    number: words,
    /** Demanded, since nobody could tell without it whether the booking stands. */
    bookingInformation,
    journeys: inFlownOrder(journey, ({ segments }) => segments[0]?.departure),
    passengers: madeFrom(recordsOf(passenger), withoutCarried),
    charges: recordsOf(reservationCharge),
    seatSelections: recordsOf(seatSelection),
    ancillaryPurchases: recordsOf(ancillaryPurchase),
    paymentTransactions: recordsOf(bookedPayment),
    passengerLegDetails: recordsOf(legDetail),
  },
  {
    extraData: additions,
    velaMetadata: partial({ externalPayment: record({ paymentId: givenKey }) }),
    /** The address of a bank's own page for the payment. */
    redirect_url: anyText,
    /** What the bank knows the payment by, on its page or where it sends a code. */
    transactionID: givenKey,
  },
);

/** A booking as the app knows it. All keys in it are the app's own; `keys` leads to the backend's. */
export interface Reservation
  extends Omit<Read<typeof reservation>, 'extraData' | 'paymentTransactions' | 'charges'>,
    Read<typeof additions> {
  charges: ReservationCharge[];
  paymentTransactions: PaymentTransaction[];
  journeys: Journey[];
  /** What was charged for ways that are left out. */
  flownAmount?: number;
  /** Why its payment was refused, where the airline says so beside it. */
  refusal?: string;
  keys: KnownKeys;
  isMmbAllowed?: boolean;
  isOciAllowed?: boolean;
  /** It can't be told to whom, or to which way, something in the booking belongs. */
  isUnclear?: boolean;
}
