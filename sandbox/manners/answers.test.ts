import { expect, test } from 'vitest';
import { card, connect, methods, payWith } from '../testClient';
import { otherManners } from './manners';

const client = connect();
const { ok } = client;

/** What the two backends call the same requests; all else that differs stands in the road itself. */
const newer = {
  search: () => ok('GET', '/RESTv1/travelOptions?cityPair=DAD-SGN&departure=2032-05-10&daysAfterDeparture=1'),
  seats: (key: string) => ok('GET', `/mobile/seatSelectionOptions?bookingKey=${key}`),
  extras: (key: string) => ok('GET', `/mobile/ancillaryOptions?bookingKey=${key}`),
  quote: (booking: object) => ok('PUT', '/mobile/quotations?httpMethod=post', booking),
  find: (code: string) =>
    ok(
      'GET',
      `/mobile/reservations?reservationLocator=${code}&passengerLastName=Tran&passengerFirstName=Minh`,
    ),
  quoteChange: (key: string, change: object) =>
    ok('PUT', `/mobile/quotations?httpMethod=post&reservationKey=${key}`, change),
  change: (key: string, { handlingSeat, handlingAncillary, ...change }: Change) =>
    ok('POST', `/mobile/reservations/${key}/changeSeatsAndAncillaries`, {
      ...change,
      seatSelections: handlingSeat,
      ancillaryPurchases: handlingAncillary,
    }),
  checkIn: (code: string, journeyKey: string, keys: string[]) =>
    ok('POST', '/mobile/oci/checkIn', {
      reservationLocator: code,
      journeyKey,
      passengers: keys.map((key) => ({ key })),
    }),
};

interface Change {
  handlingSeat: object[];
  handlingAncillary: object[];
  paymentTransactions?: object[];
}

const older: typeof newer = {
  search: async () => {
    const search = { cityPair: 'DAD-SGN', departureTime: '05-10-2032', daysAfterDeparture: 1, adult: 2 };
    return (await ok('POST', '/api/travelOption', { ...search, currencyCode: 'USD' })).travelOptionData;
  },
  seats: (key) => ok('GET', `/api/reserve/getSeatAtBooking/${key}`),
  extras: (key) => ok('GET', `/api/ancillary/getAncillary/${key}`),
  quote: (orsinaData) => ok('PUT', '/api/reserve/quotations', { Data: { orsinaData } }),
  find: (code) =>
    ok(
      'GET',
      `/api/checkin/reservation?reservationNumber=${code}&passengerLastName=Tran&passengerFirstName=Minh`,
    ),
  quoteChange: (reservationKey, change) =>
    ok('PUT', '/api/ancillary/quotationPayment', { reservationKey, ...change }),
  change: (reservationKey, change) =>
    ok('POST', '/api/ChangeFlight/handlingAncillary', { reservationKey, ...change }),
  checkIn: (reservationLocator, journeyKey, keys) =>
    ok('PUT', '/api/checkin/checkin', {
      reservationLocator,
      journeyKey,
      listSupportCheckin: keys.map((passengerKey) => ({ passengerKey, selectionKey: '' })),
    }),
};

// biome-ignore lint/suspicious/noExplicitAny: the form of an answer is what differs here.
type Answered = any;

const listOf = (list: Answered): Answered[] => list ?? [];
const nameOf = (cell: Answered) => `${cell.rowIdentifier}${cell.seatIdentifier}`;
const dollars = (amounts: Answered[]) =>
  amounts.reduce((total, { currencyAmounts }) => total + Number(currencyAmounts[0].totalAmount), 0);

/** Two travellers book a flight, find it again, buy a bag more and check in, whatever the answers look like. */
async function road(backend: typeof newer) {
  const options: Answered[] = await backend.search();
  const option = options.find(({ departureDate, flights }) => {
    return departureDate === '2032-05-11' && Number(flights[0].flightNumber) === 112;
  });
  const { bookingKey, fareCharges } = option.fareOptions.find(
    ({ fareType }: Answered) => fareType.identifier === 'Plus',
  );
  const [map] = await backend.seats(bookingKey);
  const seat = map.seatOptions.find(({ seatMapCell }: Answered) => nameOf(seatMapCell) === '21A');
  const offers: Answered[] = await backend.extras(bookingKey);
  const bag = offers.find(({ ancillaryItem }) => ancillaryItem.key === 'bag-20');

  const people = ['Lan', 'Minh'].map((firstName) => ({
    passengerTypeCode: { code: 'ADT' },
    reservationProfile: { firstName, lastName: 'Tran', birthDate: '1990-03-01' },
  }));
  const place = (index: number) => ({ passenger: { index }, journey: { index: 1 } });
  const booking = {
    bookingInformation: { contactInformation: { email: 'lan@marenne.example' } },
    passengers: people,
    journeys: [{ index: 1, passengerJourneyDetails: people.map(() => ({ bookingKey })) }],
    SeatSelections: [{ ...place(2), selectionKey: seat.selectionKey }],
    AncillaryPurchases: [{ ...place(1), purchaseKey: bag.purchaseKey }],
  };
  const paying = (quote: Answered) => ({
    paymentTransactions: payWith(
      methods.visa,
      card('4111111111111111'),
      dollars(quote.paymentTransactions.slice(0, 1)),
    ),
  });
  const quote = await backend.quote({ ...booking, paymentTransactions: payWith(methods.visa, {}) });
  const booked = await ok('POST', '/mobile/reservations', { ...booking, ...paying(quote) });

  const found = await backend.find(booked.locator);
  const change = {
    handlingSeat: listOf(found.seatSelections),
    handlingAncillary: [
      ...listOf(found.ancillaryPurchases),
      { ...bag, passenger: found.passengers[1], journey: found.journeys[0] },
    ],
  };
  const extra = await backend.quoteChange(found.key, {
    ...change,
    paymentTransactions: payWith(methods.visa, {}),
  });
  const changed = await backend.change(found.key, { ...change, ...paying(extra) });
  return {
    fare: dollars(fareCharges.slice(0, 1)),
    names: changed.passengers
      .map(({ reservationProfile }: Answered) => reservationProfile.firstName.toLowerCase())
      .sort(),
    seats: changed.seatSelections.map(({ seatMapCell }: Answered) => nameOf(seatMapCell)),
    bags: changed.ancillaryPurchases.map(({ ancillaryItem }: Answered) => ancillaryItem.key),
    owed: Math.round(dollars(changed.charges) - dollars(changed.paymentTransactions)),
    isHeld: Boolean(changed.bookingInformation.hold?.expiryTime),
  };
}

test.each([
  ['the newer backend', newer],
  ['the older backend', older],
])('%s', async (_, backend) => {
  const usual = await road(backend);
  client.sandbox.reset();
  client.sandbox.setManners({ ...otherManners, lateMs: 0, strict: false });
  expect(await road(backend)).toEqual(usual);
});
