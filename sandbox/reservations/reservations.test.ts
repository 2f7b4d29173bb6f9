/*
 * Books trips through the sandbox's test client, as an app would, and checks both the answers and
 * what they leave behind: seats, vouchers, holds and the request log. The usual path is that
 * flexFare finds a booking key, request builds the body, quoted has it priced and fills in the
 * amount, and the result is posted as a reservation. Pricing has to come first, because the amount
 * sent must match the one worked out for that way of paying. Where deadlines matter, the tests
 * move the system clock themselves.
 */
import { expect, test, vi } from 'vitest';
import type { insuranceQuote } from '../services/insurance';
import { card, connect, methods, payWith, sum } from '../testClient';
import type { reservationRecord } from './reservationRecord';

/**
 * Within this module the name hides TypeScript's built-in Record type.
 */
type Record = ReturnType<typeof reservationRecord>;

const client = connect();
const { call, ok } = client;

/**
 * What is in rest comes last, so it can add fields or replace the ones above.
 */
const person = (code: string, firstName: string, birthDate: string, rest: object = {}) => ({
  passengerTypeCode: { code },
  reservationProfile: { firstName, lastName: 'Trần', birthDate },
  ...rest,
});

/**
 * The baby is part of the first adult's entry, so this family counts as three passengers and takes
 * three seats. On 10 May 2032 the baby is nine months old and the child six years.
 */
const family = [
  person('ADT', 'Lan', '1990-03-01', { infants: [person('INF', 'Bi', '2031-08-09')] }),
  person('ADT', 'Minh', '1988-11-20'),
  person('CHD', 'An', '2025-06-30'),
];

/** The Flex fare on the first flight of a day. */
async function flexFare(cityPair: string, departure: string, currency = 'USD'): Promise<string> {
  const [option] = await ok('GET', `/RESTv1/travelOptions?cityPair=${cityPair}&departure=${departure}`);
  return `${option.key}.F.${currency}`;
}

async function freeSeats(bookingKey: string): Promise<string[]> {
  // Only the first map of the answer is read. The tests call this before and after a booking to
  // see whether a seat was taken or given back.
  const [map] = await ok('GET', `/mobile/seatSelectionOptions?bookingKey=${bookingKey}`);
  return map.seatOptions
    .filter((option: { selectionValidity: { available: boolean } }) => option.selectionValidity.available)
    .map(({ selectionKey }: { selectionKey: string }) => selectionKey);
}

/**
 * Everybody gets the same booking key on a journey, and passengers and journeys are numbered from
 * 1. As rest is spread last, a test can replace any default, such as typePayment or the empty
 * lists.
 */
function request(passengers: object[], bookingKeys: string[], rest: object = {}) {
  return {
    bookingInformation: { contactInformation: { name: 'Trần, Lan', email: 'lan@marenne.example' } },
    typePayment: 'international_debit_card',
    passengers,
    journeys: bookingKeys.map((bookingKey, way) => ({
      index: way + 1,
      passengerJourneyDetails: passengers.map((_, index) => ({
        passenger: { index: index + 1 },
        bookingKey,
      })),
    })),
    SeatSelections: [],
    AncillaryPurchases: [],
    paymentTransactions: null,
    insurancePolicies: null,
    ...rest,
  };
}

/** Has the booking priced for this way of paying, and puts in what is to be paid. */
async function quoted(booking: ReturnType<typeof request>, method: object, criteria: object) {
  // The first round sends the payment without an amount, because the answer is what tells it.
  const quote = await ok('PUT', '/mobile/quotations?httpMethod=post', {
    ...booking,
    paymentTransactions: payWith(method, criteria),
  });
  // A quotation takes no money, so its transaction has no key yet; the booked one further down
  // must have one.
  expect(quote.paymentTransactions[0].key).toBeNull();
  const { totalAmount } = quote.paymentTransactions[0].currencyAmounts[0];
  return { ...booking, paymentTransactions: payWith(method, criteria, totalAmount) };
}

test('a family books there and back with seats, a bag and insurance, and proves that the card is theirs', async () => {
  // There on 10 May and back on the 20th. The seats and the bag below belong to the first journey
  // only, the insurance to both.
  const keys = [await flexFare('DAD-SGN', '2032-05-10'), await flexFare('SGN-DAD', '2032-05-20')];
  const [key = ''] = keys;
  const seats = (await freeSeats(key)).slice(0, 3);
  const place = (index: number) => ({ passenger: { index }, journey: { index: 1 } });
  const [policy]: NonNullable<ReturnType<typeof insuranceQuote>>[] = await ok(
    'PUT',
    '/mobile/insurancePolicyOptions?httpMethod=post',
    request(family, keys),
  );
  const booking = request(family, keys, {
    SeatSelections: seats.map((selectionKey, index) => ({ selectionKey, ...place(index + 1) })),
    AncillaryPurchases: [{ purchaseKey: `${key}:bag-20:DAD-SGN`, ...place(2) }],
    insurancePolicies: [{ purchaseKey: policy?.purchaseKey }],
  });

  // The bank asks for a code, and gives a proof for it.
  const number = '5555555555554444';
  const paymentInformation = { card: { expirationMonth: '12', expirationYear: '2039', number } };
  // The steps build on each other: setup gives the token for the device page and the referenceId
  // for the enrollment, which in turn gives the address and token of the bank's page.
  const setup = (await ok('POST', '/payerAuthentication/setup', { paymentInformation }))
    .consumerAuthenticationInformation;
  const deviceUrl = new URL(setup.deviceDataCollectionUrl).pathname;
  expect(await ok('POST', deviceUrl, { JWT: setup.accessToken }, true)).toContain('postMessage');
  // The amount has one decimal here, and the bank's page has to show it with two and a thousands
  // separator.
  const enrollment = await ok('POST', '/payerAuthentication/checkEnrollment', {
    paymentInformation,
    orderInformation: { amountDetails: { currency: 'USD', totalAmount: '1234.5' } },
    consumerAuthenticationInformation: { referenceId: setup.referenceId },
  });
  expect(enrollment.status).toBe('PENDING_AUTHENTICATION');
  const { stepUpUrl, accessToken: JWT } = enrollment.consumerAuthenticationInformation;
  const page = await ok('POST', new URL(stepUpUrl).pathname, { JWT }, true);
  expect(page).toContain('1,234.50');
  expect(page).toContain('Xác nhận');
  // A wrong code brings the page back with an alert. The same token still works for the right code
  // afterwards.
  expect(await ok('POST', '/bank/answer', { JWT, code: '000000', answer: 'confirm' }, true)).toContain(
    'alert',
  );
  // The outcome is in the redirect's location header, hence call, which gives access to the
  // headers, and not ok.
  const { headers } = await call('POST', '/bank/answer', { JWT, code: '123456', answer: 'confirm' }, true);
  const result = new URL(headers.get('location') ?? '', client.sandbox.url);
  expect(result.pathname).toBe('/payer-authentication-result');
  expect(result.searchParams.get('status')).toBe('AUTHENTICATION_SUCCESSFUL');
  // The proof may come under either name. With || an empty parameter is passed over as well as a
  // missing one.
  const proof = result.searchParams.get('cavv') || result.searchParams.get('ucaf') || '';

  // The refused attempt must not keep the seats, since the next one books the very same ones.
  const withoutProof = await quoted(booking, methods.mastercard, card(number));
  expect((await call('POST', '/mobile/reservations', withoutProof)).status).toBe(402);
  const paid = await quoted(booking, methods.mastercard, card(number, proof));
  const reservation: Record = await ok('POST', '/mobile/reservations', paid);

  const [payment] = reservation.paymentTransactions;
  expect(payment?.key).toBeTruthy();
  // The amounts are decimal fractions added up in binary, so the sum is compared to six places and
  // not exactly.
  expect(sum(reservation.charges)).toBeCloseTo(payment?.currencyAmounts[0]?.totalAmount ?? 0, 6);
  const codes = new Set(reservation.charges.map(({ chargeType }) => chargeType.code));
  // Comparing whole sets fails on an unexpected code as well as on a missing one.
  expect(codes).toEqual(new Set(['FA', 'A1', 'SC', 'IF', 'IN', 'SA', 'SR', 'PM']));
  const insurance = reservation.charges.filter(({ chargeType }) => chargeType.code === 'IN');
  expect(sum(insurance)).toBe(policy?.chargeAmount.totalAmount);
  expect(reservation.bookingInformation).toMatchObject({ hold: null, cancellation: null, lock: null });
  expect(reservation.seatSelections).toHaveLength(3);
  expect(await freeSeats(key)).not.toContain(seats[0]);

  // It is found again by whoever knows the name, however it is typed.
  const find = (name: string) =>
    call(
      'GET',
      `/mobile/reservations?reservationLocator=${reservation.locator}&passengerLastName=${name}&passengerFirstName=lan`,
    );
  // The surname was booked as Trần and the first name as Lan, so accents and capitals must not
  // matter. A wrong name gives the same 404 as a booking that doesn't exist.
  expect((await find('TRAN')).body.data.key).toBe(reservation.key);
  expect((await find('Nguyen')).status).toBe(404);

  // The log may keep the last four digits of the card, but not the whole number.
  const log = JSON.stringify(client.sandbox.requests());
  expect(log).toContain('************4444');
  expect(log).not.toContain(number);
  // The word boundaries let 987 occur inside a longer number, such as a time, without failing the
  // test.
  expect(log).not.toMatch(/\b987\b/);
});

test('whoever wants a seat that is gone keeps the money, and the other seats stay free', async () => {
  const key = await flexFare('DAD-SGN', '2032-05-10');
  const [first = '', second = ''] = await freeSeats(key);
  const seat = (selectionKey: string, index: number) => ({
    selectionKey,
    passenger: { index },
    journey: { index: 1 },
  });
  const booking = request(family, [key], { SeatSelections: [seat(first, 1), seat(second, 2)] });
  const paid = await quoted(booking, methods.visa, card('4111111111111111'));
  // The seat goes after pricing and before booking, so the quotation succeeds and only the
  // reservation meets the conflict. The third part of the selection key names the seat.
  client.sandbox.takeSeat(key, second.split(':')[2] ?? '');
  const { status, body } = await call('POST', '/mobile/reservations', paid);
  expect([status, body.message]).toEqual([409, 'SelectedSeatIsAlreadyAssigned']);
  // The first seat was available, but nothing of a refused booking may stay behind, so it has to
  // be free still.
  expect(await freeSeats(key)).toContain(first);
});

test.each([
  ['NOSUCH1', '', 'Voucher.NotFound'],
  ['COAST100', '1111', 'Voucher.WrongPin'],
  ['SUMMER30', '', 'Voucher.Expired'],
  ['WAVE20', '', 'Voucher.AlreadyUsed'],
  ['FRIEND40', '', 'Voucher.OtherOwner'],
])(
  'the voucher %s is refused with its reason',
  async (SerialNumber, PersonalIdentificationNumber, message) => {
    // The same holder is named in every case, so the serial number and the PIN alone decide which
    // reason comes back.
    const criteria = {
      voucher: { SerialNumber, PersonalIdentificationNumber, LastName: 'Le', FirstName: 'An' },
    };
    const booking = request(family, [await flexFare('DAD-SGN', '2032-05-10')], {
      paymentTransactions: payWith(methods.voucher, criteria),
    });
    // The refusal comes with the price already, before anybody tries to book.
    expect((await call('PUT', '/mobile/quotations?httpMethod=post', booking)).body.message).toBe(message);
    // The older backend wraps the same body in an envelope and must give the same reason.
    const older = { Flag: false, Data: { orsinaData: booking } };
    expect((await call('PUT', '/api/reserve/quotations', older)).body.message).toBe(message);
  },
);

test('a voucher pays its part once, and the card the rest', async () => {
  const booking = request(family, [await flexFare('DAD-SGN', '2032-05-10')]);
  const criteria = { voucher: { SerialNumber: 'sea50' } };
  // For a voucher, quoted fills in what it contributes and not the price of the trip, hence 50
  // below.
  const [voucher] = (await quoted(booking, methods.voucher, criteria)).paymentTransactions;
  expect(voucher?.currencyAmounts[0]?.totalAmount).toBe(50);
  const [main] = (await quoted(booking, methods.visa, card('4111111111111111'))).paymentTransactions;
  // The full price when the card pays alone, from which the voucher's 50 is taken off below.
  const total = main?.currencyAmounts[0]?.totalAmount ?? 0;
  const pay = (byCard: number) =>
    call('POST', '/mobile/reservations', {
      ...booking,
      paymentTransactions: [...payWith(methods.visa, card('4111111111111111'), byCard), voucher],
    });
  // Card and voucher together would pay 50 too much. The refusal must not use up the voucher,
  // because the next attempt spends it.
  expect((await pay(total)).body.message).toBe('AmountInvalid');
  // Rounding to cents removes what binary subtraction leaves: 100.1 - 50 gives 50.099999999999994,
  // which becomes 50.1.
  expect((await pay(Math.round((total - 50) * 100) / 100)).status).toBe(200);
  expect((await pay(Math.round((total - 50) * 100) / 100)).body.message).toBe('Voucher.AlreadyUsed');
});

test('the last flight of a day is sold until check-in closes, at a bank, too; “Pay later” ends three hours before', async () => {
  const search = 'cityPair=DAD-SGN&departure=2032-05-10';
  const options = await ok('GET', `/RESTv1/travelOptions?${search}`);
  const { key, flights } = options.at(-1);
  const fare = `${key}.F.USD`;
  // The flight search gives times without a zone; the added Z has them read as UTC.
  const departure = Date.parse(`${flights[0].departure.scheduledTime}Z`);
  const booking = request([family[1] ?? {}], [fare]);
  // Both bodies are priced before offered moves the clock, so that later only the time of booking
  // differs.
  const ready = await quoted(booking, methods.visa, card('4111111111111111'));
  const atBank = await quoted(booking, methods.maya, { ThirdParty: {} });

  // Puts the clock so many minutes before departure and leaves it there, so the bookings after a
  // call happen at that moment too.
  const offered = async (minutesBefore: number) => {
    vi.setSystemTime(departure - minutesBefore * 60_000);
    const listed = await ok('GET', `/RESTv1/travelOptions?${search}`);
    const { availableDates } = await ok('GET', `/mobile/travelOptions/availableDates?${search}`);
    const ways = await ok('GET', `/mobile/paymentMethods?departureBookingKey=${fare}`);
    return {
      isListed: listed.length > 0,
      isInCalendar: availableDates.includes('2032-05-10'),
      canWait: ways.some(({ identifier }: { identifier: string }) => identifier === 'PL'),
    };
  };
  // The checks stand one minute on either side of the two limits: 181 and 179 around three hours
  // for paying later, 61 and 59 around one hour for the sale itself.
  expect(await offered(181)).toEqual({ isListed: true, isInCalendar: true, canWait: true });
  expect(await offered(179)).toEqual({ isListed: true, isInCalendar: true, canWait: false });
  expect(await offered(61)).toEqual({ isListed: true, isInCalendar: true, canWait: false });
  expect((await call('POST', '/mobile/reservations', ready)).status).toBe(200);
  const { bookingInformation }: Record = await ok('POST', '/mobile/reservations', atBank);
  // A payment at a bank is awaited until 3,600,000 ms, or 60 minutes, before departure. Booked at
  // 61 minutes, it has one minute left.
  expect(bookingInformation.hold).toEqual({ expiryTime: new Date(departure - 3_600_000).toISOString() });
  expect(await offered(59)).toEqual({ isListed: false, isInCalendar: false, canWait: false });
  // The very body that was accepted at 61 minutes is refused at 59.
  const { message } = (await call('POST', '/mobile/reservations', ready)).body;
  expect(message).toBe('Check-in for this flight has closed.');
});

test('whoever pays later has a day for it; then the booking ends and its seats are free again', async () => {
  const key = await flexFare('DAD-SGN', '2032-05-10');
  const [selectionKey = ''] = await freeSeats(key);
  const booking = request(family, [key], {
    typePayment: 'pay_later',
    SeatSelections: [{ selectionKey, passenger: { index: 1 }, journey: { index: 1 } }],
  });
  // No payment is sent along, so the whole price stays open and the booking gets a deadline.
  const held: Record = await ok('POST', '/mobile/reservations', booking);
  expect(held.bookingInformation.hold).toEqual({ expiryTime: '2032-05-02T08:00:00.000Z' });
  // The second booking leaves out the seat, which the first one holds already.
  const other: Record = await ok('POST', '/mobile/reservations', { ...booking, SeatSelections: [] });
  // The open charges serve as the amount to begin with; the quotation for this booking then tells
  // the total for the card, and that is what gets paid.
  const transactions = payWith(methods.visa, card('4111111111111111'), sum(other.charges));
  const { paymentTransactions } = await ok(
    'PUT',
    `/mobile/quotations?httpMethod=post&reservationKey=${other.key}`,
    { paymentTransactions: transactions },
  );
  const [{ totalAmount }] = paymentTransactions[0].currencyAmounts;
  const pay = { paymentTransactions: payWith(methods.visa, card('4111111111111111'), totalAmount) };
  // Once nothing is owed, receive drops the deadline, which is why this booking outlives the
  // other.
  expect((await ok('PUT', `/mobile/reservations/${other.key}/pay`, pay)).bookingInformation.hold).toBeNull();

  // One second past the deadline of the unpaid booking.
  vi.setSystemTime(Date.parse('2032-05-02T08:00:01Z'));
  const find = ({ locator }: Record): Promise<Record> =>
    ok('GET', `/mobile/reservations?reservationLocator=${locator}`);
  expect((await find(held)).bookingInformation.cancellation).toBeTruthy();
  expect((await find(other)).bookingInformation.cancellation).toBeNull();
  // Ending the hold goes through cancel, which releases the selected seats along with the places
  // on the flight.
  expect(await freeSeats(key)).toContain(selectionKey);
});

test('wrong ages, refused cards and lost answers', async () => {
  const key = await flexFare('DAD-SGN', '2032-05-10');
  // Born in June 2010, this passenger is 21 on the day of the flight and can't travel as a child.
  const grownChild = [family[1] ?? {}, person('CHD', 'An', '2010-06-30')];
  const book = async (passengers: object[], number: string) =>
    call(
      'POST',
      '/mobile/reservations',
      await quoted(request(passengers, [key]), methods.visa, card(number)),
    );
  // Pricing goes through in spite of the wrong age, and the booking itself is refused; quoted
  // would throw otherwise.
  expect((await book(grownChild, '4111111111111111')).body.message).toContain('date of birth');
  expect((await book(family, '4000000000000002')).body.message).toContain('do not honor');
  // Here the call itself fails, as when a connection breaks, instead of answering with an error
  // status.
  await expect(book(family, '4000000000000119')).rejects.toThrow();
  // Nobody has heard of the booking, but it was made.
  const booked = await call('GET', '/RESTv1/reservations/reservation-1');
  // No hold means that nothing is awaited any more: the payment went through although its answer
  // was lost.
  expect(booked.body.bookingInformation.hold).toBeNull();
});
