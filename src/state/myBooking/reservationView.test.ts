/*
 * Checks what the booking's view says about money, flight numbers and travellers, by building
 * small records and running them through `mapDataReservation`. Each record starts from `record`,
 * and a test replaces whole top-level fields of it, so that the rest stays valid. The dates lie in
 * 2020 or 2040, because the view compares departures with the clock: the first have left, the
 * others haven't. One test also sends the same booking through check-in and its reducer, to hold
 * all readers to the same flight numbers.
 */
import { expect, test } from 'vitest';
import type { CurrencyAmount } from '@/core/records/amounts';
import type { FlightEnd } from '@/core/records/flights';
import type { Journey, Reservation, ReservationCharge } from '@/core/records/reservation';
import { check_in_reservation_success } from '../checkIn/actions';
import { checkInReducer } from '../checkIn/reducer';
import { mapDataCheckInReservation } from '../checkIn/reservation';
import type { CheckInState } from '../checkIn/types';
import { pay_ok } from '../payment/actions';
import type { PaymentResult } from '../payment/types';
import { createAppStore } from '../store';
import { allHoldings } from '../trip/held';
import { mapDataReservation } from './reservationView';
import type { ReservationView } from './types';

/**
 * With no effects, nothing runs beside the reducers. What the `service` slice holds at the start
 * serves as the chosen services in every test here, and nothing is dispatched to this store.
 */
const services = createAppStore({ effects: [] }).getState().service;

/**
 * The offset is written out in `scheduledTime`, so the instant is the same in whatever time zone
 * the tests run. The local time goes without one.
 */
const end = (code: string, time: string): FlightEnd => ({
  airport: { code, name: code },
  scheduledTime: `${time}+07:00`,
  localScheduledTime: time,
});

/**
 * A flight of 90 minutes with one segment and one leg. `changes` is spread last, so a test can
 * replace any field, also the travellers, of whom there is otherwise just `lan`.
 */
function journey(key: string, day: string, changes: Partial<Journey> = {}): Journey {
  // Segment and leg share these ends, so the times of the journey, the segment and the leg agree.
  const way = { departure: end('DAD', `${day} 08:00:00`), arrival: end('SGN', `${day} 09:30:00`) };
  const flight = { airlineCode: { code: 'MQ' }, flightNumber: '120' };
  return {
    key,
    reservationStatus: { cancelled: false },
    segments: [{ key: `${key}-1`, flight, ...way, legs: [{ ...way, flight }] }],
    passengerJourneyDetails: [{ key, bookingKey: `fare of ${key}`, passenger: { key: 'lan' } }],
    ...changes,
  };
}

/**
 * Holds a total and no base amount or tax, hence the cast. Tests that read the parts of a price
 * put their own `currencyAmounts` in its place.
 */
const charge = (journeyKey: string, code: string, totalAmount: number): ReservationCharge => ({
  journey: { key: journeyKey },
  chargeType: { code },
  currencyAmounts: [{ totalAmount } as CurrencyAmount],
});

/**
 * Passing `null` as the key makes a payment that is only about to be made. Leaving the key out
 * gives 'paid', which counts.
 */
const payment = (totalAmount: number, key: string | null = 'paid') => ({
  key,
  paymentMethod: { key: 'vi', identifier: 'VI', description: 'Visa' },
  currencyAmounts: [{ totalAmount, currency: { code: 'USD' } }],
});

/** The way there is over, the first way back was cancelled by the traveller, the second by the airline. */
const record = (changes: Partial<Reservation>) =>
  ({
    number: '701',
    locator: 'ABC234',
    bookingInformation: { currency: { code: 'USD' } },
    journeys: [
      journey('there', '2020-05-01'),
      journey('given back', '2040-05-08', { reservationStatus: { cancelled: true } }),
      journey('grounded', '2040-05-09', { isJourneyCancelled: true }),
    ],
    passengers: [],
    charges: [charge('there', 'FA', 100.1), charge('given back', 'FA', 70), charge('grounded', 'MD', 5.2)],
    seatSelections: [],
    ancillaryPurchases: [],
    paymentTransactions: [],
    passengerLegDetails: [],
    ...changes,
  }) as unknown as Reservation;

// The total is 100.1 + 5.2 = 105.3 in each row: the 70 belongs to the flight that the traveller
// gave up and drops out, while the one grounded by the airline still counts. 105.3 − 100.2 in
// plain floating point isn't exactly 5.1, so the second row fails if the rounding goes. In the
// last row 94.7 too much is paid, which leaves 0 due rather than a negative amount.
test.each([
  ['nothing is paid', [], 105.3, 0],
  ['a part is paid, to the cent', [payment(100.2)], 5.1, 100.2],
  ['a payment is only about to be made', [payment(105.3, null)], 105.3, 0],
  ['too much is paid', [payment(200)], 0, 200],
])('when %s, the rest is due', (_, paymentTransactions, remainingAmount, paidAmount) => {
  const view = mapDataReservation(record({ paymentTransactions }), { services });
  expect(view).toMatchObject({ totalAmount: 105.3, remainingAmount, paidAmount });
});

// Small debts must survive while mere rounding doesn't. In the first row 29.32 less 29.26 leaves
// 0.06 to pay, but in the fourth 73.0662 against 73.065 counts as settled. Three times 33.3333 is
// 99.9999 and falls due as 100, and 666.7 yen as 667. The negative charge of −100 lowers the total
// to 233.3, of which 200 is paid.
test.each([
  { code: 'KWD', charged: [24.355, 4.905, 0.06], paid: [29.26], owed: 0.06 },
  { code: 'KWD', charged: [24.355, 4.905, 0.06], paid: [29.26, 0.06], owed: 0 },
  { code: 'KWD', charged: [33.3333, 33.3333, 33.3333], paid: [], owed: 100 },
  // The airline has rounded each part by itself.
  { code: 'KWD', charged: [24.3554, 24.3554, 24.3554], paid: [73.065], owed: 0 },
  { code: 'JPY', charged: [12_000, 333.4, 333.3], paid: [12_000], owed: 667 },
  { code: 'USD', charged: [333.1, 0.2, -100], paid: [200], owed: 33.3 },
  // A bag of 8.10 euros is paid, also where prices are written without cents.
  { code: 'EUR', format: '#,##0 €', charged: [119.49, 8.1], paid: [119.49], owed: 8.1 },
])('$charged $code less $paid leaves $owed to pay', ({ code, format = '', charged, paid, owed }) => {
  const bookingInformation = { currency: { code, format } } as Reservation['bookingInformation'];
  // All charges lie on a flight that stands, since those of a flight given up wouldn't reach the
  // total.
  const charges = charged.map((amount) => charge('there', 'A1', amount));
  const paymentTransactions = paid.map((amount) => payment(amount));
  const view = mapDataReservation(record({ bookingInformation, charges, paymentTransactions }), { services });
  // `toBe` allows no tolerance, so a remainder such as 8.0999 would fail.
  expect(view.remainingAmount).toBe(owed);
});

// The fee of 9 is recorded on the first flight, so it has to reach the booking's total, 100 + 9.
// The flight's own price leaves it out through `isForAll` and stays 100.
test('a fee for the whole booking is owed, and makes no other flight cheaper', () => {
  const charges = [charge('there', 'FA', 100), { ...charge('there', 'A1', 9), isForAll: true }];
  const view = mapDataReservation(record({ charges }), { services });
  expect(view.remainingAmount).toBe(109);
  expect(view.journeys[0]?.totalAmountNoInsurance).toBe(100);
});

// The flight that was given back is gone from the list and leaves no gap in the numbers, so the
// grounded one is 2. It still gives no `bookingKeyReturn`, although its record has a booking key:
// a flight that the airline has cancelled isn't active.
test('only flights that still go can be managed', () => {
  const view = mapDataReservation(record({}), { services });
  expect(view.journeys.map(({ key, index, deadline }) => [key, index, deadline])).toEqual([
    ['there', 1, true],
    ['grounded', 2, false],
  ]);
  expect(view).toMatchObject({ bookingKey: 'fare of there', bookingKeyReturn: undefined });
  // For the history the flight has still left, as `wasDeadline` says, but that closes nothing. The
  // duration is matched by its minutes alone, the 30 of 1 hour 30, which leaves its wording free.
  const [past] = mapDataReservation(record({}), { services, isHistory: true }).journeys;
  expect(past).toMatchObject({ wasDeadline: true, deadline: false, duration: expect.stringContaining('30') });
});

// A flight cancelled by the airline keeps its number 1. If it were left out of the count, the one
// back would move up to 1 and turn into the way there.
test('the way back stays one when the flight there is cancelled', () => {
  const journeys = [
    journey('there', '2040-05-01', { isJourneyCancelled: true }),
    journey('back', '2040-05-08'),
  ];
  const view = mapDataReservation(record({ journeys }), { services });
  expect(view.journeys).toMatchObject([
    { key: 'there', isDeparture: true, isCancelled: true },
    { key: 'back', isDeparture: false, isCancelled: false },
  ]);
});

/**
 * Has both a type code and `fareApplicability`, so it can be counted whichever of the two the
 * airline's settings go by.
 */
const lan = {
  key: 'lan',
  reservationProfile: { firstName: 'Lan', lastName: 'Tran' },
  passengerTypeCode: { code: 'ADT' },
  infants: [],
  fareApplicability: { adult: true },
};
const givenUp = { reservationStatus: { cancelled: true } };

// Numbers run on without gaps over what the traveller hasn't given up: with the second of three
// gone, the third becomes 2. In the last row the airline cancelled the flight, so it keeps 1 and
// the other stays 2.
test.each([
  ['four flights, the first given up', [givenUp, {}, {}, {}], [1, 2, 3]],
  ['three flights, the second given up', [{}, givenUp, {}], [1, 2]],
  ['the way there given up', [givenUp, {}], [1]],
  ['the way there cancelled by the airline', [{ isJourneyCancelled: true }, {}], [1, 2]],
])('%s: a flight and the seat on it have one number, whoever reads the booking', (_, changes, numbers) => {
  const journeys = changes.map((change, way) => journey(`flight ${way}`, `2040-05-0${way + 1}`, change));
  // A seat on each flight, also on the one given up. That seat must not turn up among the
  // holdings, or the comparison below finds one too many.
  const seatSelections = journeys.map(({ key }) => ({
    passenger: lan,
    journey: { key },
    segment: { key: `${key}-1` },
    seatMapCell: {},
    seatCharges: [],
  }));
  const reservation = record({ journeys, passengers: [lan], seatSelections } as unknown as Reservation);
  const paid = mapDataReservation(reservation, { services });
  const found = mapDataCheckInReservation(reservation, { services });
  // Feeds check-in its own view first and then the one from the payment, as when somebody pays
  // during check-in. The explicit `undefined` is the state to begin with, from which the reducer
  // makes its initial one; without that argument `reduce` would take the first action for the
  // state.
  const checkIn = [check_in_reservation_success(found), pay_ok({ data: paid } as PaymentResult)].reduce(
    checkInReducer,
    undefined as unknown as CheckInState,
  );
  for (const view of [paid, found, checkIn.reservation as ReservationView]) {
    const flights = view.journeys.map(({ key, index }) => ({ key, index }));
    expect(flights.map(({ index }) => index)).toEqual(numbers);
    // Compares key and number together and in order, so a seat with the right number on the wrong
    // flight fails, too.
    expect(allHoldings(view).seats.map((seat) => seat.journey)).toEqual(flights);
  }
});

// The record may charge an infant's fare to the adult or to the infant. Either way the adult's
// trip comes to 100 + 9 = 109.
test.each(['lan', 'bi'])('what an infant costs stands with the adult, charged to “%s”', (payer) => {
  const cost = (key: string, amount: number) => ({
    ...charge('there', 'FA', amount),
    passenger: { key },
    currencyAmounts: [{ baseAmount: amount, totalAmount: amount }],
  });
  // The infant stands within the adult's `infants` and not in the list of passengers, so the view
  // has no entry of its own for it.
  const carrying = { ...lan, infants: [{ ...lan, key: 'bi', passengerTypeCode: { code: 'INF' } }] };
  const charges = [cost('lan', 100), cost(payer, 9)];
  const reservation = record({ passengers: [carrying], charges } as unknown as Reservation);
  const [adult] = mapDataReservation(reservation, { services }).passengers;
  expect(adult?.dataDetail[0]?.data.totalTrip).toBe(109);
});

// The service costs 50 and 5 of tax, which must show as two lines under a total of 55. The
// discount of 0 gets no line.
test('a service that is no extra has a line of its own in what its traveller pays', () => {
  const amounts = [{ baseAmount: 50, discountAmount: 0, taxAmount: 5, totalAmount: 55 } as CurrencyAmount];
  const help = { ...charge('there', 'SR', 55), passenger: { key: 'lan' }, currencyAmounts: amounts };
  const reservation = record({ passengers: [lan], charges: [help] } as unknown as Reservation);
  const [adult] = mapDataReservation(reservation, { services }).passengers;
  const extras = adult?.dataDetail[0]?.data.data.at(-1);
  expect(extras?.totalService).toBe(55);
  expect(extras?.dataChild.map(({ price }) => price)).toEqual([50, 5]);
});

// The way back names `lan` alone in both cases, yet means different things. Where the way there
// names two, `minh` isn't on the way back; where it names `lan` alone as well, the one name stands
// for everybody. So a journey can't be read without the others.
test('whoever has given up the way back isn’t on it; where one traveller is named for all, everybody flies', () => {
  const passengers = ['lan', 'minh'].map((key) => ({
    key,
    passengerTypeCode: { code: 'ADT' },
    reservationProfile: { firstName: key, lastName: 'Tran' },
    infants: [],
  }));
  const waysOf = (thereFor: readonly string[]) => {
    const passengerJourneyDetails = thereFor.map((key) => ({ key, bookingKey: 'fare', passenger: { key } }));
    const journeys = [
      journey('there', '2040-05-01', { passengerJourneyDetails }),
      journey('back', '2040-05-08'),
    ];
    const view = mapDataReservation(record({ journeys, passengers } as unknown as Reservation), { services });
    // A way that somebody doesn't fly may still have an entry in `trip`, with an empty `from`, so
    // only filled ones count.
    const ways = view.passengers.map(({ infoTrip }) => infoTrip.trip.filter(({ from }) => from).length);
    return [...ways, ...view.journeys.map(({ pax }) => pax?.adult)];
  };
  // First the ways of `lan` and `minh`, then the adults on the flight there and on the one back.
  expect(waysOf(['lan', 'minh'])).toEqual([2, 1, 2, 1]);
  expect(waysOf(['lan'])).toEqual([2, 2, 2, 2]);
});
