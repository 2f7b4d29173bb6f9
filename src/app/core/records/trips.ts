import { anyFlag, anyText, instant, number, or, partial, record, type Shape, wallTime } from '../shapes';
import type { Trip, TripEnd, TripJourney } from './account';
import { recordsOf } from './reading';
import { event } from './readReservation';

const isSo = or(anyFlag, false);
const coded = record({ code: anyText });

const end: Shape<TripEnd> = record(
  { airport: record({ code: anyText }, { name: anyText }) },
  { scheduledTime: instant, localScheduledTime: wallTime },
);

const segments = recordsOf(partial({ departure: end, arrival: end }));

/** A part that isn't named comes to nothing. */
const sum = or(record({ totalAmount: or(number, 0) }), { totalAmount: 0 });

/** A trip as the serverless API lists it. */
export const listedTrip = record(
  {
    locator: anyText,
    bookingInformation: record(
      { currency: coded },
      {
        creation: partial({ time: instant }),
        cancellation: event,
        agency: record({ iataNumber: anyText }),
      },
    ),
    reservationSummary: record(
      { charges: sum, payments: sum, refunds: sum },
      {
        itinerary: anyText,
        passenger: partial({ reservationProfile: partial({ firstName: anyText, lastName: anyText }) }),
      },
    ),
    extraData: or(
      partial({
        departureLocalScheduledTime: wallTime,
        currencyFormat: anyText,
        hasRestrictedBookingStatus: anyFlag,
        paymentMethodIdentifier: anyText,
        passengerCount: number,
        cardNumber: anyText,
      }),
      {},
    ),
    journeys: recordsOf(record({ segments })),
  },
  { number: anyText },
);

export type ListedTrip = NonNullable<ReturnType<typeof listedTrip>>;

/** A trip before it is said whether it is paid. */
export type PlainTrip = Omit<Trip, 'flights' | 'status'>;

const journey: Shape<TripJourney> = record({
  departure: or(partial({ scheduledTime: instant, localScheduledTime: wallTime }), {}),
  segments,
  reservationStatus: or(record({ cancelled: isSo }), { cancelled: false }),
});

const named: Shape<PlainTrip> = record(
  {
    reservationLocator: anyText,
    reservationNumber: or(anyText, ''),
    journeys: recordsOf(journey),
    totalAmount: or(number, 0),
    unpaidMoney: or(number, 0),
    currency: or(anyText, ''),
    createdAt: or(instant, ''),
    isMmbAllowed: or(anyFlag, true),
    isOciAllowed: or(anyFlag, true),
    cardImageName: or<string | null>(anyText, null),
    primaryPassengerName: or(anyText, ''),
    passengerCount: or(number, 1),
  },
  { currencyFormat: anyText, hasRestrictedBookingStatus: anyFlag },
);

const exchanged = partial({ number: anyText, locator: anyText });

/** The older API has the app's own form. Where it names the code and the number as bookings do, they are exchanged. */
export const olderTrip: Shape<PlainTrip> = (received) => {
  const { number: locator, locator: count } = exchanged(received) ?? {};
  return named({ reservationLocator: locator, reservationNumber: count, ...(received as object) });
};
