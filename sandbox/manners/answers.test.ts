/*
 * Checks that the sandbox's manners change how its answers look and not what they say. One walk,
 * `road`, takes travellers from search to check-in through either of two interchangeable sets of
 * requests and boils the answers down to plain facts. These facts must be the same with usual and
 * with changed manners, while the raw texts from `samples` must differ. Later tests cover numeric
 * ids, refusals sent with status 200 and answers made of a sentence alone. All of them share one
 * client and its sandbox, so bookings and manners are set up before the requests that depend on
 * them.
 */
import { expect, test } from 'vitest';
import { card, connect, methods, payWith } from '../testClient';
import { type Manners, otherManners } from './manners';

const client = connect();
const { ok, call } = client;

// biome-ignore lint/suspicious/noExplicitAny: the form of an answer is what differs here.
type Answered = any;

/**
 * The names are this test's own: the newer requests send the lists as `seatSelections` and
 * `ancillaryPurchases`, the older ones as `handlingSeat` and `handlingAncillary`.
 */
interface Change {
  seats: object[];
  extras: object[];
  paymentTransactions: object[];
}

/** The requests of this test to the newer backends; `older` has the same for the older one. */
const newer = {
  search: (day: string) => ok('GET', `/RESTv1/travelOptions?cityPair=DAD-SGN&departure=${day}`),
  seats: (key: string) => ok('GET', `/mobile/seatSelectionOptions?bookingKey=${key}`),
  extras: (key: string) => ok('GET', `/mobile/ancillaryOptions?bookingKey=${key}`),
  quote: (booking: object) => ok('PUT', '/mobile/quotations?httpMethod=post', booking),
  find: (code: string) => ok('GET', `/mobile/reservations?reservationLocator=${code}&passengerLastName=Tran`),
  // Takes the same content as `change`, so that the quoted amount belongs to exactly what is
  // bought afterwards.
  quoteChange: (key: string, { seats: seatSelections, extras: ancillaryPurchases, ...paying }: Change) =>
    ok('PUT', `/mobile/quotations?httpMethod=post&reservationKey=${key}`, {
      seatSelections,
      ancillaryPurchases,
      ...paying,
    }),
  change: (key: string, { seats: seatSelections, extras: ancillaryPurchases, ...paying }: Change) =>
    ok('POST', `/mobile/reservations/${key}/changeSeatsAndAncillaries`, {
      seatSelections,
      ancillaryPurchases,
      ...paying,
    }),
  // The payment is lifted out of the journey here and stands beside `journeys`, whereas
  // `changeFlight` sends both in one flat record.
  quoteFlight: (key: string, journeyKey: string, { paymentTransactions, ...journey }: Answered) =>
    ok('PUT', `/mobile/quotations?httpMethod=put&reservationKey=${key}&journeyKey=${journeyKey}`, {
      journeys: [{ key: journeyKey, ...journey }],
      paymentTransactions,
    }),
  changeFlight: (key: string, journeyKey: string, change: object) =>
    ok('PUT', `/mobile/reservations/${key}/journeys/${journeyKey}`, { key: journeyKey, ...change }),
  checkIn: (reservationLocator: string, journeyKey: string, keys: string[]) =>
    ok('POST', '/mobile/oci/checkIn', {
      reservationLocator,
      journeyKey,
      passengers: keys.map((key) => ({ key })),
    }),
};

/**
 * The type holds both sets to the same calls, so that `road` can run on either without knowing
 * which one it has.
 */
const older: typeof newer = {
  search: async (day) => {
    // This backend wants the year last: "2032-05-11" splits into 2032 and [05, 11] and is sent as
    // "05-11-2032".
    const [year, ...monthAndDay] = day.split('-');
    const departureTime = [...monthAndDay, year].join('-');
    const body = { cityPair: 'DAD-SGN', departureTime, currencyCode: 'USD', adult: 2 };
    // The options are unwrapped here, because the newer search gives the bare list.
    return (await ok('POST', '/api/travelOption', body)).travelOptionData;
  },
  seats: (key) => ok('GET', `/api/reserve/getSeatAtBooking/${key}`),
  extras: (key) => ok('GET', `/api/ancillary/getAncillary/${key}`),
  quote: (orsinaData) => ok('PUT', '/api/reserve/quotations', { Data: { orsinaData } }),
  find: (code) => ok('GET', `/api/checkin/reservation?reservationNumber=${code}&passengerLastName=Tran`),
  quoteChange: (reservationKey, { seats: handlingSeat, extras: handlingAncillary, ...paying }) =>
    ok('PUT', '/api/ancillary/quotationPayment', {
      reservationKey,
      handlingSeat,
      handlingAncillary,
      ...paying,
    }),
  change: (reservationKey, { seats: handlingSeat, extras: handlingAncillary, ...paying }) =>
    ok('POST', '/api/ChangeFlight/handlingAncillary', {
      reservationKey,
      handlingSeat,
      handlingAncillary,
      ...paying,
    }),
  quoteFlight: (reservationKey, journeyKey, change) =>
    ok('PUT', '/api/reserve/quotations', { reservationKey, journeyKey, ...change }),
  changeFlight: (reservationKey, journeyKey, change) =>
    ok('PUT', '/api/ChangeFlight/changeJourney', { reservationKey, journeyKey, ...change }),
  checkIn: (reservationLocator, journeyKey, keys) =>
    ok('PUT', '/api/checkin/checkin', {
      reservationLocator,
      journeyKey,
      listSupportCheckin: keys.map((passengerKey) => ({ passengerKey, selectionKey: '' })),
    }),
};

/**
 * Works for a row given as number or text, and with blanks around it: "21 " and "A" make "21A".
 */
const nameOf = (cell: Answered) => `${cell.rowIdentifier}${cell.seatIdentifier}`.replace(/ /g, '');
/**
 * Amounts may arrive as texts, and without `Number` the sum would become a joined string. Only the
 * first currency of each amount counts, and an empty list gives 0.
 */
const sumOf = (amounts: Answered[]) =>
  amounts.reduce((total, { currencyAmounts }) => total + Number(currencyAmounts[0].totalAmount), 0);

/** The payment in a request, first without an amount, to be quoted, and then with the quoted one. */
const paying = (quote?: Answered) => ({
  paymentTransactions: payWith(
    methods.visa,
    card('4111111111111111'),
    quote && sumOf(quote.paymentTransactions),
  ),
});

/** Two travellers book a flight, find it again, buy a bag more, take another flight and check in for a third. */
async function road(backend: typeof newer) {
  const fareOn = async (day: string, number: number) => {
    const options: Answered[] = await backend.search(day);
    // The flight number may come as 112, "112" or "MQ112"; all three end up as the number 112.
    const option = options.find(
      ({ flights: [flight] }) => Number(`${flight.flightNumber}`.replace('MQ', '')) === number,
    );
    return option.fareOptions.find(({ fareType }: Answered) => fareType.identifier.trim() === 'Plus');
  };
  const { bookingKey, fareCharges } = await fareOn('2032-05-11', 112);
  const [{ seatOptions }] = await backend.seats(bookingKey);
  const seat = seatOptions.find(({ seatMapCell }: Answered) => nameOf(seatMapCell) === '21A');
  const offers: Answered[] = await backend.extras(bookingKey);
  const bag = offers.find(({ ancillaryItem }) => ancillaryItem.key === 'bag-20');

  const people = ['Lan', 'Minh'].map((firstName) => ({
    passengerTypeCode: { code: 'ADT' },
    reservationProfile: { firstName, lastName: 'Tran', birthDate: '1990-03-01' },
  }));
  // Passengers and journeys of a booking not yet made have no keys, so they are named by their
  // place, counted from 1: the seat goes to Minh, the bag to Lan.
  const place = (index: number) => ({ passenger: { index }, journey: { index: 1 } });
  const booking = {
    passengers: people,
    journeys: [{ index: 1, passengerJourneyDetails: people.map(() => ({ bookingKey })) }],
    SeatSelections: [{ ...place(2), selectionKey: seat.selectionKey }],
    AncillaryPurchases: [{ ...place(1), purchaseKey: bag.purchaseKey }],
  };
  // Quoted first without an amount, then booked with the sum of the quoted payments. The booking
  // itself goes to the same address in both walks.
  const quote = await backend.quote({ ...booking, ...paying() });
  const booked = await ok('POST', '/mobile/reservations', { ...booking, ...paying(quote) });
  // Blanks around the locator would otherwise end up in the address of the next request.
  const locator = booked.locator.trim();

  const found = await backend.find(locator);
  // The offer from before the booking is reused, with its passenger and journey replaced by those
  // of the booking. Whoever comes second in the answer gets the bag; the facts at the end don't
  // tell whose it is.
  const another = { ...bag, passenger: found.passengers[1], journey: found.journeys[0] };
  // Lists the seats and bags that the booking already has together with the new bag.
  const wanted = { seats: found.seatSelections, extras: [...found.ancillaryPurchases, another] };
  const quoted = await backend.quoteChange(found.key, { ...wanted, ...paying() });
  await backend.change(found.key, { ...wanted, ...paying(quoted) });

  // Read again after the purchase, so that the flight change starts from the booking as it now
  // stands.
  const held = await backend.find(locator);
  const [journey] = held.journeys;
  const fare = await fareOn('2032-05-12', 114);
  // Each traveller's detail keeps its other members. The new booking key must come after the
  // spread, or the old one would win.
  const change = {
    passengerJourneyDetails: journey.passengerJourneyDetails.map((detail: object) => ({
      ...detail,
      bookingKey: fare.bookingKey,
    })),
  };
  const priced = await backend.quoteFlight(held.key, journey.key, { ...change, ...paying() });
  const fees = priced.charges.filter((charge: Answered) => charge.journey.key === journey.key);
  const changed = await backend.changeFlight(held.key, journey.key, { ...change, ...paying(priced) });

  // Check-in uses a separate booking made directly in the sandbox, as the flights above have fixed
  // dates.
  const { locator: code } = client.sandbox.book({ days: [1], passengers: ['adult', 'child'] });
  const soon = await backend.find(code);
  const keys = soon.passengers.map(({ key }: Answered) => key);
  const [departure] = await backend.checkIn(code, soon.journeys[0].key, keys);
  const passes = departure.passengers.map(({ reservation }: Answered) => reservation.reservationSummary);

  const [{ segments }] = changed.journeys;
  // Only facts that survive a change of form are kept. The price is rounded and the payment may be
  // off by less than 0.05, so stray cents don't matter. Names are trimmed, put in lower case and
  // sorted. A hold that is missing, null or empty counts as none. Passes are told by the place of
  // their passenger in `keys`, since the keys themselves may differ from run to run; both
  // travellers checked in gives [0, 1].
  return {
    price: Math.round(sumOf(fareCharges)),
    seats: held.seatSelections.map(({ seatMapCell }: Answered) => nameOf(seatMapCell)),
    bags: held.ancillaryPurchases.map(({ ancillaryItem }: Answered) => ancillaryItem.key),
    fees: sumOf(fees),
    names: changed.passengers
      .map(({ reservationProfile }: Answered) => reservationProfile.firstName.trim().toLowerCase())
      .sort(),
    leaves: segments[0].departure.localScheduledTime.trim(),
    isPaid: Math.abs(sumOf(changed.charges) - sumOf(changed.paymentTransactions)) < 0.05,
    isHeld: Boolean(changed.bookingInformation.hold?.expiryTime),
    checkedIn: passes.map(({ passenger }: Answered) => keys.indexOf(passenger.key)).sort(),
  };
}

/** Answers in which each manner has something to change, as an English reader gets them. */
async function samples(): Promise<string> {
  // The samples need some variety: a held booking for manners about holds, and a locator that
  // isn't found, because `reasons` rewrites refusals only.
  const bookings = [client.sandbox.book({ status: 'held' }), client.sandbox.book()];
  const texts = [
    ...bookings.map(({ locator }) => `/mobile/reservations?reservationLocator=${locator}`),
    '/mobile/reservations?reservationLocator=NONE01',
    '/mobile/ancillaryOptions?bookingKey=MQ112-20320510.F.USD',
    '/mobile/articles/hanoi',
    '/mobile/pushNotifications',
  ].map(async (path) => {
    // The answers stay raw text, so that a mere change in the order of members counts as a
    // difference too.
    const headers = { 'accept-language': 'en-US' };
    return (await fetch(client.sandbox.url + path, { headers })).text();
  });
  // The proofs are taken out: each booking has one of its own.
  return (await Promise.all(texts)).join('\n').replace(/"cancellationToken":"[^"]+"/g, '');
}

/**
 * Each entry becomes a test of its own, so that a failure names the manner. `quietRefusals` and
 * `savedInWords` replace whole answers and have their own tests below.
 */
const alone: Partial<Manners>[] = [
  { newKeys: true },
  { otherOrder: true },
  { nothing: 'text' },
  { nothing: 'absent' },
  { nothing: 'null' },
  { nothing: 'empty' },
  { numbersAsTexts: true },
  { untimedHolds: true },
  { times: 'iso' },
  { times: 'offset' },
  { times: 'bare' },
  { centsOff: true },
  { patterns: 'comma' },
  { patterns: 'whole' },
  { patterns: 'front' },
  { oldSpelling: true },
  { letteredFlights: true },
  { soldByFlight: true },
  { switches: 'numbers' },
  { switches: 'letters' },
  { padded: true },
  { numericIds: true },
  { fixedLanguages: true },
  { reasons: 'numbered' },
  { reasons: 'list' },
  { reasons: 'record' },
  { reasons: 'error' },
];

/** What the backends answer with these manners. Each walk begins with a clean slate, so that the same seat is free for all. */
async function toldWith(manners: Partial<Manners>) {
  const told = [];
  // One after another, since all walks share the sandbox's state. The samples come first: the
  // callers take the first result as text and the other two as facts.
  for (const tell of [samples, () => road(newer), () => road(older)]) {
    client.sandbox.reset();
    client.sandbox.setManners(manners);
    told.push(await tell());
  }
  return told;
}

// In the combined run `savedInWords` must be off: check-in would answer with a sentence alone, and
// `road` reads the boarding passes from that answer.
test.each([
  ...alone.map((manners) => [JSON.stringify(manners), manners] as const),
  [
    'all at once',
    { ...otherManners, savedInWords: false, lateMs: 0, strict: false, unpriced: false },
  ] as const,
])('with %s answers look otherwise and say the same', async (_, manners) => {
  const [usualTexts, ...usual] = await toldWith({});
  const [texts, ...facts] = await toldWith(manners);
  // Without this, a manner that changes nothing at all would pass unnoticed.
  expect(texts).not.toBe(usualTexts);
  expect(facts).toEqual(usual);
});

test('who has numbers for ids wants them back as such', async () => {
  client.sandbox.setManners({ numericIds: true });
  const [{ id }] = await ok('GET', '/mobile/pushNotifications');
  expect(id).toBeTypeOf('number');
  // The number goes back as part of the path. The sandbox has to turn it into its own id again, or
  // the notification would stay unread.
  await call('PUT', `/mobile/pushNotifications/${id}/read`);
  expect((await ok('GET', '/mobile/pushNotifications'))[0]).toMatchObject({ id, read: true });
});

// Each row gives the form, then what marks a refused payment, then what marks a booking that isn't
// found. With "words" the two differ in kind: a path ending in `/pay` concerns a record and gets
// the message alone, while `/emailItinerary` doesn't and gets a status code in the body as well.
test.each([
  ['status', { statusCode: 402 }, { statusCode: 404 }],
  ['success', { success: false }, { success: false }],
  ['code', { code: 402 }, { code: 404 }],
  ['words', {}, { statusCode: 404 }],
] as const)(
  'a refusal with status 200 says what it is by its %s',
  async (quietRefusals, card402, place404) => {
    const { locator, key } = client.sandbox.book({ status: 'held' });
    client.sandbox.setManners({ quietRefusals });
    const paymentTransactions = payWith(methods.visa, card('4000000000000002'), 1);
    const message = 'Processor answered 05: do not honor';
    const refused = await call('PUT', `/mobile/reservations/${key}/pay`, { paymentTransactions });
    expect(refused).toMatchObject({ status: 200 });
    // `toEqual` also rejects surplus members, so a status code left in the "words" form would fail
    // here.
    expect(refused.body).toEqual({ data: null, message, ...card402 });
    // The added X makes a locator that belongs to no booking.
    const sent = await call('POST', '/mobile/reservations/emailItinerary', {
      reservationLocator: `${locator}X`,
      email: 'lan@marenne.example',
    });
    expect(sent.body).toEqual({ data: null, message: 'reservation_not_found', ...place404 });
  },
);

test.each([
  ['en-US', ['Update successfully', 'This profile was deleted in the meantime.', 'Check-in successfully']],
  ['vi-VN', ['Cập nhật thành công', 'Hồ sơ này đã bị xóa trong lúc đó.', 'Check-in thành công']],
])('in %s a sentence alone answers who changes an account or checks in', async (language, sentences) => {
  const { email } = await client.sandbox.account();
  const headers = { 'accept-language': language, Authorization: `Bearer older-${email}` };
  client.sandbox.setManners({ savedInWords: true });
  const { locator } = client.sandbox.book({ days: [1] });
  const [{ key: journeyKey }] = (await ok('GET', `/mobile/reservations?reservationLocator=${locator}`))
    .journeys;
  // Requests here need a language and a signed-in account. Without a body, `JSON.stringify` gives
  // undefined and nothing is sent along, as GET requires.
  const send = async (method: string, path: string, body?: object) => {
    const answer = await fetch(client.sandbox.url + path, { method, headers, body: JSON.stringify(body) });
    return answer.json();
  };
  // The order matches that of the sentences above. The preference "none" doesn't exist, which
  // brings up the sentence about a deleted profile.
  const said = [
    await send('PUT', '/mobile/users/updateProfile', { firstName: 'Mai' }),
    await send('DELETE', '/mobile/users/profilePreferences/none'),
    await send('POST', '/mobile/oci/checkIn', { reservationLocator: locator, journeyKey }),
  ];
  expect(said).toEqual(sentences.map((message) => ({ data: null, message })));
  // The sentence only replaces the answer: the new name has been saved, and reading the profile
  // still gives full data.
  expect((await send('GET', '/api/user/userprofile')).data.firstName).toBe('Mai');
});
