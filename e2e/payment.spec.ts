/*
 * Plays the payment of a trip in the browser and checks it from two sides: what the page shows,
 * and what reached the sandbox. Most tests let a PaymentStep walk to the payment page, read the
 * amounts there and then press Confirm. Amounts read early serve as the expected values later, so
 * the order of reading and acting matters. sandbox.requests() tells what the app sent and
 * sandbox.reservations() what came of it; the two can differ, as a refused card leaves a request
 * but no reservation.
 */
import { defaultForms } from '@/forms/definitions/defaultForms';
import { expect, test } from './helpers/app';
import { addBag } from './helpers/baggage';
import { findBooking } from './helpers/bookingLookup';
import { FlightLists } from './helpers/flightLists';
import { GOOD_CARD, PaymentStep, SILENT_CARD } from './helpers/paymentStep';
import { dayFromNow, SearchForm } from './helpers/searchForm';
import { takeFreeSeat } from './helpers/seatMap';

/**
 * Anchored at both ends, so that a longer path doesn't match and counting the matches counts the
 * bookings that were sent.
 */
const BOOKINGS = /^\/mobile\/reservations$/;
/**
 * The booking sent with this card is answered with status 402, and no reservation comes of it.
 */
const REFUSED_CARD = '4000000000000002';
/**
 * With this number the bank's page opens before anything is booked, which gives a test the chance
 * to cancel or to leave there.
 */
const CARD_WITH_CODE = '5555555555554444';

/**
 * As much of a booking's body as the voucher test reads. The cast to it checks nothing at run
 * time.
 */
interface Booking {
  paymentTransactions: {
    paymentMethod: { identifier: string };
    currencyAmounts: { totalAmount: number }[];
  }[];
}

test('a voucher pays its 50 and the card the rest, once, however often the button is pressed', async ({
  app,
  page,
  sandbox,
}) => {
  const payment = new PaymentStep(app, page);
  await payment.reach();
  // Read before any voucher is redeemed, as the base of the sums below. If the price is 80, the
  // total falls to 30 with the voucher, and a fee of 2 makes the rest 32.
  const price = await payment.amount('Flights and extras');

  // The refusal has to be on the page before the next code is typed. The field is still open then,
  // so redeem() fills it again without pressing Voucher.
  await payment.redeem('SUMMER30');
  await expect(page.getByText('This voucher has expired.')).toBeVisible();
  await payment.redeem('SEA50');
  // This wait comes first because amount() reads its row once and doesn't try again.
  await expect(payment.line('SEA50')).toContainText('-$50.00');
  // amount() keeps digits, dots and minus signs, so "-$50.00" becomes -50.
  expect(await payment.amount('Voucher')).toBe(-50);
  // Compared to within half a cent, since subtracting decimal fractions can leave a tiny
  // remainder.
  expect(await payment.amount('Total amount')).toBeCloseTo(price - 50, 2);

  const question = page.getByText('Please tick first');
  // The press is repeated until the question stands. Looking for the question first keeps a late
  // second press from landing on a page that shows it already, and the short timeouts let a failed
  // round end soon enough for another.
  await expect(async () => {
    if (!(await question.isVisible())) await app.button('Credit or debit card').click({ timeout: 3000 });
    await expect(question).toBeVisible({ timeout: 3000 });
  }).toPass();
  await app.button('Got it').click();
  // Being visible would also hold for a box that is scrolled away; this demands that the page has
  // moved to what is still to be ticked.
  await expect(page.getByRole('checkbox', { name: 'I don’t carry any of these things.' })).toBeInViewport();
  await payment.openCardForm();
  await payment.enterCard(GOOD_CARD);
  await expect(payment.line('Payment fee')).toBeVisible();
  // Fee and total are read only after the fee's line is there, because the fee is part of the
  // total.
  const fee = await payment.amount('Payment fee');
  const rest = await payment.amount('Total amount');
  expect(rest).toBeCloseTo(price + fee - 50, 2);

  // The second press follows at once, before an answer can arrive. That just one booking was sent
  // is checked below.
  await app.button('Confirm').dblclick();
  await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
  const bookings = sandbox.requests(BOOKINGS).map(({ body }) => body as Booking);
  expect(bookings).toHaveLength(1);
  // The order counts here: the card's part first, then the voucher's. The voucher stands as a
  // positive 50, though the page shows it as -50. With a rest of 32 this reads [['VI', 32], ['VO',
  // 50]].
  expect(
    bookings[0]?.paymentTransactions.map(({ paymentMethod, currencyAmounts }) => [
      paymentMethod.identifier,
      currencyAmounts[0]?.totalAmount,
    ]),
  ).toEqual([
    ['VI', rest],
    ['VO', 50],
  ]);
  // The bank has its customer confirm what it will pay.
  expect(sandbox.requests('/payerAuthentication/checkEnrollment')[0]?.body).toMatchObject({
    orderInformation: { amountDetails: { currency: 'USD', totalAmount: String(rest) } },
  });

  // Going back must not open the payment page again, where the same trip could be paid twice.
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
  await app.button('Done').click();
  await expect(app.button('Search flights')).toBeVisible();

  // Nobody comes back to the payment of a trip that is booked.
  await page.goForward();
  // Opening the travellers' choice shows that home is still there and answers to a press.
  await app.button(/^Travellers/).click();
  await expect(page.getByText('Travellers and cabin')).toBeVisible();
});

test('a voucher with more to give than the trip costs pays for a bag that is added, too', async ({
  app,
  page,
}) => {
  const payment = new PaymentStep(app, page);
  await payment.reach();
  // The PIN can only be filled in once the voucher form is open. redeem() then finds the code
  // field visible and doesn't press Voucher again.
  await page.getByRole('button', { name: 'Voucher' }).click();
  await page.getByRole('textbox', { name: 'PIN' }).fill('2468');
  await payment.redeem('COAST100');
  const price = await payment.amount('Flights and extras');
  // Polled, as the voucher's line may follow the price a moment later. The voucher gives no more
  // than the trip costs: for a price of 60 it stands at -60, not at -100.
  await expect.poll(() => payment.amount('Voucher')).toBe(-price);

  // Back to the extras and on again without redeeming anew, so the voucher has to be remembered
  // and reckoned afresh.
  await page.goBack();
  await addBag(app);
  await payment.open();
  // The voucher ends at 100. A trip of 60 with a bag for 30 is paid with 90; a trip of 80 with the
  // same bag would be paid with 100, not 110.
  const paid = Math.min(100, await payment.amount('Flights and extras'));
  // Without this, the next check would also pass if the bag had never reached the price.
  expect(paid).toBeGreaterThan(price);
  await expect(payment.line('COAST100')).toContainText(`-$${paid.toFixed(2)}`);
});

test('a trip that a voucher pays for whole is booked by one press', async ({ app, page, sandbox }) => {
  const payment = new PaymentStep(app, page);
  await payment.reach();
  await page.getByRole('button', { name: 'Voucher' }).click();
  await page.getByRole('textbox', { name: 'PIN' }).fill('2468');
  await payment.redeem('COAST100');
  // No card form is opened from here on: ticking the box and going on is enough.
  await expect(page.getByText('Nothing to pay')).toBeVisible();
  await payment.accept();
  await app.goOn();
  await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
  // The voucher's transaction stands alone, with none for a card beside it.
  expect(sandbox.reservations()[0]?.paymentTransactions).toHaveLength(1);
});

test('a seat that costs nothing is added to a booking by one press', async ({ app, page, sandbox }) => {
  // Booked straight in the sandbox, so the test begins with an existing booking and needs only its
  // locator.
  const { locator } = sandbox.book({ fare: 'Flex' });
  await findBooking(app, locator);
  await app.button('Extras').click();
  await app.button(/^Seat/).click();
  await takeFreeSeat(page);
  await app.goOn();
  await expect(page.getByText('Nothing to pay')).toBeVisible();
  await new PaymentStep(app, page).accept();
  await app.goOn();
  await expect(app.button('Done')).toBeVisible();
  // A seat or a payment that was added twice would show in these two counts.
  expect(sandbox.reservations()[0]?.seatSelections).toHaveLength(1);
  expect(sandbox.reservations()[0]?.paymentTransactions).toHaveLength(1);
});

test('a card pays with no more of an address than the airline asks for, and the receipt goes where it is wanted', async ({
  app,
  page,
  sandbox,
}) => {
  // Takes the nationality from the first row and the postal code from the third, and skips the
  // second. The empty defaults keep a missing row from throwing here.
  const [{ nationality } = {}, , { postalCode } = {}] = defaultForms.paymentCreditCardBillingDetails ?? [];
  // The e-mail field takes over the whole definition of the postal code except for its label.
  const email = { ...postalCode, label: 'email' };
  const form = [{ nationality }, { postalCode: { ...postalCode, required: false } }, { email }];
  // Has to be set before reach() opens the app. The other forms stay as they are; only the one for
  // billing is replaced.
  sandbox.setParameter('form_input_definition', { ...defaultForms, paymentCreditCardBillingDetails: form });
  const payment = new PaymentStep(app, page);
  await payment.reach();
  await payment.openCardForm();
  await payment.chooseCountry();
  await payment.enterCardDetails(GOOD_CARD);
  await page.getByRole('textbox', { name: 'E-mail address' }).fill('office@marenne.example');
  await expect(payment.line('Payment fee')).toBeVisible();
  await app.button('Confirm').click();
  await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
  // toMatchObject passes over fields that aren't named, but an array must have the same length, so
  // this also demands a single transaction.
  expect(sandbox.requests(BOOKINGS)[0]?.body).toMatchObject({
    paymentTransactions: [
      {
        paymentMethodCriteria: {
          creditCard: { billing: { contactInformation: { email: 'office@marenne.example' } } },
        },
      },
    ],
  });
});

test('whoever pays later reads until when, and can go on with the next trip', async ({
  app,
  page,
  sandbox,
}) => {
  const payment = new PaymentStep(app, page);
  await payment.reach();
  const price = await payment.amount('Flights and extras');
  await payment.payLater();

  // Time runs on between booking and reading, so a minute less than the full day is right as well.
  await expect(page.getByText(/We keep your seats for another (24 h|23 h 59 min)/)).toBeVisible();
  await expect(page.getByText(/\d\d:\d\d \(your time\)/)).toBeVisible();
  // Exactly the price from before: paying later adds no fee.
  expect(await payment.amount('Total amount')).toBe(price);
  expect(sandbox.requests(BOOKINGS)).toHaveLength(1);

  // The wait starts before the press and is awaited after it; a download that began earlier than
  // the wait would be missed.
  const download = page.waitForEvent('download');
  await app.button('Save as a picture').click();
  expect((await download).suggestedFilename()).toMatch(/\.jpg$/);
  await expect(page.getByText('Saved on this device.')).toBeVisible();
  await app.button('Close').click();

  await app.button('Done').click();
  const search = new SearchForm(app, page);
  // A new search from home: the unpaid trip must not stand in the way of the next one.
  await search.chooseDays(dayFromNow(23));
  await search.search();
  const flights = new FlightLists(app, page);
  await flights.choose(0, 'Light');
  await app.goOn();
  await expect(page.getByText('Where shall we send your booking?')).toBeVisible();
});

test('whoever pays a part by voucher, and the rest later, reads how much that is and until when, wherever they look', async ({
  app,
  page,
  sandbox,
}) => {
  const payment = new PaymentStep(app, page);
  await payment.reach();
  await payment.redeem('SEA50');
  await expect(payment.line('SEA50')).toBeVisible();
  // What is left after the voucher. The later pages have to show this very sum, with no fee added.
  const rest = await payment.amount('Total amount');
  await payment.payLater();

  await expect(page.getByText(/We keep your seats for another (24 h|23 h 59 min)/)).toBeVisible();
  expect(await payment.amount('Still to pay')).toBe(rest);
  await app.button('Done').click();
  const { locator = '' } = sandbox.reservations()[0] ?? {};
  await expect(page.getByText(`Booking ${locator} is still waiting to be paid`)).toBeVisible();
  await page.getByRole('link', { name: 'To the booking' }).click();
  // The sum may stand in more than one place, and Playwright refuses a check on a locator that
  // matches several elements; hence first().
  await expect(page.getByText(`$${rest.toFixed(2)}`, { exact: true }).first()).toBeVisible();
  await expect(app.button('Pay now')).toBeVisible();
});

test('without an answer the traveller hears that the booking may exist, and is asked before paying again', async ({
  app,
  page,
  sandbox,
}) => {
  const payment = new PaymentStep(app, page);
  await payment.reach();
  // The reservation is made, but the app never hears of it.
  await payment.payBy(SILENT_CARD);

  await expect(page.getByRole('dialog').getByText('isn’t confirmed yet')).toBeVisible();
  await app.button('Close').click();
  // A second Confirm may only lead to the question. The single request counted at the end proves
  // that it sent nothing.
  await app.button('Confirm').click();
  await expect(page.getByText('Pay once more all the same?')).toBeVisible();
  await expect(app.button('Pay again')).toBeVisible();
  // Where there is no e-mail, the trip is needed again.
  await page.reload();
  await expect(page.getByRole('heading', { name: 'What you pay' })).toBeVisible();
  expect(sandbox.requests(BOOKINGS)).toHaveLength(1);
  expect(sandbox.reservations()).toHaveLength(1);
});

test('whose fare is sold out meanwhile takes another one, and pays for it as they are', async ({
  app,
  page,
  sandbox,
}) => {
  const payment = new PaymentStep(app, page);
  await payment.reach();
  await payment.chooseCard(GOOD_CARD);
  // Booked past the app once the card is filled in, so the fare was still on sale when it was
  // chosen. The day has to be the one that reach() looks for, or Confirm would simply go through.
  sandbox.book({ days: [20], fare: 'Light', passengers: Array(7).fill('adult') });
  await app.button('Confirm').click();
  await app.button('Search again').click();
  const lists = new FlightLists(app, page);
  await expect(lists.fare('Plus')).toBeVisible();
  // No other fare is chosen in the traveller's place, so there is no way on until they take one.
  await expect(app.button('Continue')).toBeHidden();
  await lists.fare('Plus').click();
  // Nothing is typed on this page: the traveller entered before has to be there still.
  await app.goOnTo('Who is travelling?');
  await app.goOnTo('Make your journey yours');
  await payment.open();
  await payment.payBy(GOOD_CARD);
  await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
});

test('a refused card and a check given up at the bank cost nothing; another card pays for the same trip', async ({
  app,
  page,
  sandbox,
}) => {
  const payment = new PaymentStep(app, page);
  await payment.reach();
  await payment.chooseCard(REFUSED_CARD);
  // Read with the fee included, to be compared once the last card is in.
  const total = await payment.amount('Total amount');
  await app.button('Confirm').click();
  await app.expectMessage('Your bank refused the payment. Please try another card.');

  // Only the number is replaced; the rest of the form has to outlast the refusal.
  await payment.enterCardNumber(CARD_WITH_CODE);
  await app.button('Confirm').click();
  await payment.bank.getByRole('button', { name: 'Cancel' }).click();
  await expect(page.getByText('Your bank couldn’t confirm that it’s you.')).toBeVisible();
  await app.button('Close').click();
  // The same card once more: a cancelled check must not block the next one.
  await app.button('Confirm').click();
  await expect(payment.bank.getByRole('textbox')).toBeVisible();
  await page.goBack();
  const question = page.getByText('Leave your bank’s page? Then nothing is paid.');
  await expect(question).toBeVisible();
  await app.button('Leave').click();
  await expect(question).toBeHidden();
  // Neither the refusal, nor the cancelled check, nor the one that was left has booked anything.
  expect(sandbox.reservations()).toEqual([]);

  await payment.enterCardNumber(GOOD_CARD);
  await expect.poll(() => payment.amount('Total amount')).toBe(total);
  await app.button('Confirm').click();
  await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
  // Four presses of Confirm, but two bookings sent: the refused one and the paid one. The two
  // checks that were broken off ended before a booking went out.
  expect(sandbox.requests(BOOKINGS).map(({ status }) => status)).toEqual([402, 200]);
});

test('whoever loses a seat at the last moment chooses another, and pays for everything else as it was', async ({
  app,
  page,
  sandbox,
}) => {
  // The reason may stand beside a number of the airline's own.
  sandbox.setManners({ reasons: 'numbered' });
  const payment = new PaymentStep(app, page);
  const seats = app.button(/^Seats/);
  await payment.reachExtras();
  await seats.click();
  const lost = await takeFreeSeat(page);
  await addBag(app);
  await payment.open();
  await payment.chooseCard(GOOD_CARD);
  // Gives the seat to somebody else after the map showed it as free. The booking key comes from
  // the app's own request for the seats, so it's the same flight that loses it.
  sandbox.takeSeat(sandbox.requests('/mobile/seatSelectionOptions')[0]?.query.bookingKey ?? '', lost);
  await app.button('Confirm').click();
  await app.button('Choose another seat').click();
  await expect(page.getByRole('alert').filter({ hasText: 'Someone was faster' })).toBeVisible();
  const found = await takeFreeSeat(page);
  await payment.open();
  await payment.openCardForm();
  // Only what is secret has to be typed again.
  await expect(page.getByRole('textbox', { name: 'Address', exact: true })).toHaveValue('1 Bach Dang');
  await expect(page.getByRole('textbox', { name: 'Card number', exact: true })).toHaveValue('');
  await payment.enterCard(GOOD_CARD);
  await app.button('Confirm').click();
  await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();

  const [booking] = sandbox.reservations();
  // Joins the values of a cell to the name that takeFreeSeat() returns: 8 and A become "8A".
  const seatNames = booking?.seatSelections.map(({ seatMapCell }) => Object.values(seatMapCell).join(''));
  // The lost seat must not stay beside the new one, and below, the bag must be there exactly once.
  expect(seatNames).toEqual([found]);
  expect(booking?.ancillaryPurchases.map(({ ancillaryItem }) => ancillaryItem?.name)).toEqual([
    'Checked bag 20kg',
  ]);
});

test('whoever comes next to a shared computer finds nothing of the booking in the look-ups', async ({
  app,
  page,
}) => {
  const payment = new PaymentStep(app, page);
  await payment.reach();
  await payment.payBy(GOOD_CARD);
  await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
  // The trip is kept a moment later.
  await page.waitForFunction(() => Object.keys(localStorage).some((key) => key.startsWith('tab.')));
  // Clears what the app holds in memory, so a field that is filled in afterwards could only have
  // got its text from what was stored.
  await page.reload();
  await app.button('Done').click();
  await page.getByRole('tab', { name: 'My booking' }).click();
  for (const name of ['Booking code', 'Family name']) {
    await expect(page.getByRole('textbox', { name, exact: true })).toHaveValue('');
  }
});
