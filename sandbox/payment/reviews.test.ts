/*
 * Checks what a booking shows while the airline still looks at a card, and after that look has
 * ended. The helpers book a trip or add a bag through the same requests as a client: first a
 * quotation, then a payment of exactly the quoted amount. The tests then move the clock and read
 * the reservation again, so the order of `pass`, `look` and `endReviews` matters.
 */
import { expect, test, vi } from 'vitest';
import type { Manners } from '../manners/manners';
import type { reservationRecord } from '../reservations/reservationRecord';
import { card, connect, methods, payWith, sum } from '../testClient';

const client = connect();
const { ok } = client;

const GOOD = '4111111111111111';
const REFUSED = '4000000000000002';
const MINUTE = 60_000;

type Booking = ReturnType<typeof reservationRecord>;

const pass = (ms: number) => vi.setSystemTime(Date.now() + ms);
/**
 * A payment without a status counts by its amount: true when money stands there, false when it is
 * zero, as after a refusal.
 */
const statusesOf = ({ paymentTransactions }: Booking) =>
  paymentTransactions.map(({ status, currencyAmounts: [amount] }) => status ?? Boolean(amount?.totalAmount));
const look = (key: string): Promise<Booking> => ok('GET', `/RESTv1/reservations/${key}`);

/**
 * Asks for the price without an amount, then returns the same payment with the quoted sum. That
 * sum includes the processing fee, which `settle` expects to the unit.
 */
async function quoted(address: string, request: object, number: string) {
  const [{ currencyAmounts }] = (
    await ok('PUT', address, { ...request, paymentTransactions: payWith(methods.visa, card(number)) })
  ).paymentTransactions;
  return payWith(methods.visa, card(number), currencyAmounts[0].totalAmount);
}

async function book(number: string): Promise<Booking> {
  const [{ key }] = await ok('GET', '/RESTv1/travelOptions?cityPair=DAD-SGN&departure=2032-05-10');
  const reservationProfile = { firstName: 'Lan', lastName: 'Tran', birthDate: '1990-03-01' };
  const request = {
    passengers: [{ passengerTypeCode: { code: 'ADT' }, reservationProfile }],
    journeys: [{ index: 1, passengerJourneyDetails: [{ bookingKey: `${key}.F.USD` }] }],
  };
  const voucher = { voucher: { SerialNumber: 'SEA50' } };
  const [main] = await quoted('/mobile/quotations?httpMethod=post', request, number);
  // The voucher brings 50 dollars and the card the rest. Counting in cents keeps the two parts
  // equal to the quote: 123.45 becomes 12345 - 5000 = 7345, so 73.45.
  const rest = Math.round((main?.currencyAmounts[0]?.totalAmount ?? 0) * 100 - 5000) / 100;
  return ok('POST', '/mobile/reservations', {
    ...request,
    paymentTransactions: [
      ...payWith(methods.visa, card(number), rest),
      ...payWith(methods.voucher, voucher, 50),
    ],
  });
}

async function addBag(number: string): Promise<Booking> {
  const { key } = client.sandbox.book({ fare: 'Light' });
  const { journeys, passengers } = await look(key);
  const { bookingKey } = journeys[0]?.passengerJourneyDetails[0] ?? {};
  const bag = { purchaseKey: `${bookingKey}:bag-20:DAD-SGN`, passenger: passengers[0], journey: journeys[0] };
  const change = { ancillaryPurchases: [bag], seatSelections: [] };
  const address = `/mobile/quotations?httpMethod=post&reservationKey=${key}`;
  const paymentTransactions = await quoted(address, change, number);
  return ok('POST', `/mobile/reservations/${key}/changeSeatsAndAncillaries`, {
    ...change,
    paymentTransactions,
  });
}

/**
 * Rounds to whole cents, so that a tiny floating-point remainder doesn't count as a debt.
 */
const isOwed = ({ charges, paymentTransactions }: Booking) =>
  Math.round((sum(charges) - sum(paymentTransactions)) * 100) > 0;

test.each<[string, Partial<Manners>, (string | boolean)[]]>([
  ['lists it', {}, ['Pending', true]],
  ['lists what was made', { payments: 'made', heldRefusals: true }, [true]],
])(
  'an airline that looks at cards first and %s: a trip is held, and then booked or refused',
  async (_, manners, listed) => {
    client.sandbox.setManners({ reviewMs: 3 * MINUTE, ...manners });
    const good = await book(GOOD);
    expect(statusesOf(good)).toEqual(listed);
    expect(good.bookingInformation.hold).not.toBeNull();
    // The voucher is spent as soon as the first booking is made, though its card is still being
    // looked at.
    await expect(book(GOOD)).rejects.toThrow('Voucher.AlreadyUsed');
    pass(2 * MINUTE);
    expect(await look(good.key)).toMatchObject({
      charges: good.charges,
      bookingInformation: good.bookingInformation,
    });
    // Now exactly three minutes have passed, and a look ends at its `until`, not after it. The
    // card's money counts, its fee joins the charges, and the hold goes because nothing is owed.
    pass(MINUTE);
    const paid = await look(good.key);
    expect(statusesOf(paid)).toEqual([true, true]);
    expect([paid.bookingInformation.hold, isOwed(paid)]).toEqual([null, false]);
  },
);

test('extras stand in the booking and are owed, until a test says what comes of the card', async () => {
  client.sandbox.setManners({ reviewMs: 3 * MINUTE, lateMs: 4000 });
  const [good, refused] = [await addBag(GOOD), await addBag(REFUSED)];
  for (const one of [good, refused]) {
    expect(one.ancillaryPurchases).toHaveLength(1);
    // The first payment is that of the trip, the second that of the bag. A card that will be
    // refused looks no different yet, as its refusal waits in the review.
    expect(statusesOf(one)).toEqual([true, 'Pending']);
  }
  // One minute is too short for the look to end by itself, so what changes below comes from
  // `endReviews`. The result shows only after the 4000 ms of `lateMs`.
  pass(MINUTE);
  client.sandbox.endReviews();
  expect(statusesOf(await look(good.key))).toEqual([true, 'Pending']);
  pass(4000);
  const [paid, owing] = [await look(good.key), await look(refused.key)];
  expect([statusesOf(paid), isOwed(paid)]).toEqual([[true, true], false]);
  // The refused payment stays listed with zero, and the bag stays charged, so its price is still
  // owed.
  expect([statusesOf(owing), isOwed(owing)]).toEqual([[true, false], true]);
});
