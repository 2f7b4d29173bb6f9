import {
  amount,
  anyFlag,
  anyNumber,
  anyRecord,
  anyText,
  anything,
  codeIfAny,
  evenAbsent,
  instant,
  isSo,
  or,
  partial,
  type Read,
  record,
  type Shape,
  wallTime,
  words,
} from '../shapes';
import { madeFrom, recordsOf } from './reading';

/**
 * The time of a trip, as it came where it can't be read: such a trip counts as over, other than one without a time. A database's
 * "0001-01-01" is no time.
 */
const anyTime: Shape<string> = (received) => instant(received) ?? /^[^0].*/.exec(words(received))?.[0];

const times = { scheduledTime: anyTime, localScheduledTime: wallTime };

const end = record({ airport: record({ code: anyText }, { name: anyText }) }, times);

const segments = recordsOf(partial({ departure: end, arrival: end }));

const reservationStatus = or(record({ cancelled: isSo }), { cancelled: false });

const sum = or(record({ totalAmount: amount }), { totalAmount: 0 });

/** A trip as the serverless API lists it. */
export const listedTrip = record(
  {
    locator: anyText,
    bookingInformation: evenAbsent(
      record({ currency: codeIfAny }, { creation: partial({ time: instant }), cancellation: anything }),
    ),
    reservationSummary: evenAbsent(
      record(
        { payments: sum, refunds: sum },
        {
          charges: record({ totalAmount: anyNumber }),
          itinerary: anyText,
          passenger: partial({ reservationProfile: partial({ firstName: anyText, lastName: anyText }) }),
        },
      ),
    ),
    extraData: or(
      partial({
        departureLocalScheduledTime: wallTime,
        currencyFormat: anyText,
        paymentMethodIdentifier: anyText,
        passengerCount: anyNumber,
        cardNumber: anyText,
      }),
      {},
    ),
    journeys: recordsOf(record({ segments, reservationStatus })),
  },
  { number: anyText },
);
export type ListedTrip = Read<typeof listedTrip>;

interface Times {
  scheduledTime?: string;
  localScheduledTime?: string;
}

/** When a trip departs. Of old trips only the time at the airport is known, which is near enough to tell what is over. */
export const departing = ({ scheduledTime, localScheduledTime }: Times): Times => ({
  scheduledTime: instant(scheduledTime) ?? instant(localScheduledTime) ?? scheduledTime,
  localScheduledTime,
});

/** A journey. It departs with its first flight, which tells the times where the journey itself doesn't. */
const journey = madeFrom(
  record({
    departure: or(partial(times), {}),
    segments,
    reservationStatus,
  }),
  ({ departure, ...said }) => {
    return { ...said, departure: departing({ ...said.segments[0]?.departure, ...departure }) };
  },
);
export type TripJourney = Read<typeof journey>;

const plainTrip = record(
  {
    reservationLocator: anyText,
    journeys: recordsOf(journey),
    totalAmount: amount,
    currency: words,
    createdAt: or(instant, ''),
    /** Card brand of the payment. */
    cardImageName: or<string | null>(anyText, null),
    primaryPassengerName: words,
    passengerCount: or(anyNumber, 1),
  },
  {
    /** Absent where nobody says what the trip costs. */
    unpaidMoney: anyNumber,
    currencyFormat: anyText,
    /** Present where the trip's journeys don't say whether they are cancelled. */
    isCancelled: anyFlag,
  },
);
/** A trip without a word on whether it is paid. */
export type PlainTrip = Read<typeof plainTrip>;

export const TripStatus = { Cancelled: 0, Paid: 1, Unpaid: 2 } as const;

export type TripStatus = (typeof TripStatus)[keyof typeof TripStatus];

export interface Trip extends PlainTrip {
  /** Absent where nobody says whether it is paid. */
  status?: TripStatus;
}

/** The older API has the app's own form. Where it names the code as bookings do, that is their number. */
export const olderTrip: Shape<PlainTrip> = (received) => {
  const { number: reservationLocator, ...said } = anyRecord<{ number?: unknown }>(received) ?? {};
  const trip = plainTrip({ reservationLocator, ...said });
  // The older API names an open sum only where there is one.
  return trip && { unpaidMoney: 0, ...trip };
};
