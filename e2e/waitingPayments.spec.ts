/*
 * Leaves payments unfinished, by a reload, by another tab or for a counter, and checks what the
 * app tells the traveller afterwards. The tests go up to the provider's page, which stands in an
 * `iframe`, or up to a card payment, and then interrupt it. From there the sandbox steers the
 * outcome: it holds requests back until a test releases them, prepares answers, or takes a payment
 * straight from `page.request`, past the app. The reservation in the sandbox is then compared with
 * the notice on the page. Steps are ordered with care, since a hold that comes too early would
 * stop the preparations, and one that comes too late would miss its request.
 */
import type { Page } from '@playwright/test';
import { sumBy } from 'es-toolkit';
import type { Sandbox } from '../sandbox/sandbox';
import { type App, expect, test } from './helpers/app';
import { addBagTo } from './helpers/baggage';
import { cents } from './helpers/bookedTrip';
import { findBooking } from './helpers/bookingLookup';
import { answerElsewhere, bookAndPay, choose, goAndPay, press } from './helpers/outsidePayment';
import { GOOD_CARD, PaymentStep } from './helpers/paymentStep';

/** Gives up the waiting payment in another tab, too; the first tab is in front again afterwards. */
async function giveUpInOtherTab(page: Page, url: string): Promise<void> {
  const otherTab = await page.context().newPage();
  await otherTab.goto(url);
  await otherTab.getByRole('link', { name: 'Give it up' }).click();
  await otherTab.getByRole('button', { name: 'Give it up' }).click();
  await expect(otherTab.getByText(/wasn’t paid, so it has ended/)).toBeVisible();
  await page.bringToFront();
}

test('a page that loads anew while something is paid costs nothing: home names the booking, and lets it go', async ({
  app,
  page,
  sandbox,
}) => {
  const payment = new PaymentStep(app, page);
  await payment.reach();
  await payment.redeem('SEA50');
  await payment.accept();
  await choose(app, 'Maya');
  await expect(page.locator('iframe')).toBeVisible();
  // The booking exists as soon as the provider's page shows, before anything is paid, so its
  // locator can be read here.
  const [booking] = sandbox.reservations();
  await page.reload();
  await expect(page.getByText(`You have begun to pay for booking ${booking?.locator}`)).toBeVisible();

  // The voucher of the waiting payment is spoken for until then.
  await payment.reach();
  await payment.redeem('SEA50');
  await expect(page.getByText(`Your voucher SEA50 is part of booking ${booking?.locator}`)).toBeVisible();
  await app.openHome();
  await page.getByRole('link', { name: 'Give it up' }).click();
  await app.button('Give it up').click();
  const ended = page.getByText(`Booking ${booking?.locator} wasn’t paid, so it has ended.`);
  await expect(ended).toBeVisible();
  await app.button('Close').click();
  await expect(page.getByRole('link', { name: 'Give it up' })).toBeHidden();
  // The end of the booking is checked in the reservation too, not just in the words on the page.
  expect(sandbox.reservations()[0]?.bookingInformation.cancellation).toBeTruthy();
  // A third purchase shows that giving up the payment has set the voucher free: it takes its 50
  // dollars off once more.
  await payment.reach();
  await payment.redeem('SEA50');
  await expect(payment.line('SEA50')).toContainText('-$50.00');
});

test('who is refused once and pays with another card on the same page has the booking, also after a reload', async ({
  app,
  page,
  sandbox,
}) => {
  await bookAndPay(app, 'Maya');
  // Read before the reload, which removes the frame and with it the provider's address.
  const provider = (await page.locator('iframe').getAttribute('src')) ?? '';
  await press(app, 'Refuse this card, and ask for another');
  await page.reload();
  const begun = page.getByText(/^You have begun to pay for booking/);
  await expect(begun).toBeVisible();
  // The app has heard of the refusal by now.
  await expect.poll(() => sandbox.requests(/externalPayments/).length).toBeGreaterThan(1);
  // Sends the answer straight to the provider, so the app has no part in it and must find out
  // about the payment by itself.
  await page.request.post(provider, { form: { answer: 'stay' } });
  await expect(page.getByText(/^Your payment for booking \w+ has arrived/)).toBeVisible();
  // With `hold` null the booking no longer waits for money, and with `cancellation` null the
  // earlier refusal hasn't ended it.
  expect(sandbox.reservations()[0]?.bookingInformation).toMatchObject({ hold: null, cancellation: null });
});

test('who opens their new booking from its notice waits until the airline finds it', async ({
  app,
  page,
  sandbox,
}) => {
  // Set before the booking is made, so that the delay applies to it.
  sandbox.setManners({ lateMs: 8000 });
  await bookAndPay(app, 'Maya');
  await expect(page.locator('iframe')).toBeVisible();
  await page.reload();
  await page.getByRole('link', { name: 'To the booking' }).click();
  await expect(app.button('Pay now')).toBeVisible();
});

test('the notice leads to the booking also when somebody else has just paid for it', async ({
  app,
  page,
  sandbox,
}) => {
  await bookAndPay(app, 'Maya');
  await expect(page.locator('iframe')).toBeVisible();
  const provider = (await page.locator('iframe').getAttribute('src')) ?? '';
  await page.reload();
  const toBooking = page.getByRole('link', { name: 'To the booking' });
  await expect(toBooking).toBeVisible();
  // Else home may find out first, and the notice gives way to the news.
  sandbox.hold(/externalPayments/);
  await page.request.post(provider, { form: { answer: 'stay' } });
  await toBooking.click();
  await expect(page.getByText('Paid', { exact: true })).toBeVisible();
});

test('a voucher that an unpaid try still holds is missed beside the price, until it is free and counts again', async ({
  app,
  page,
  sandbox,
}) => {
  const payment = new PaymentStep(app, page);
  await payment.reach();
  await payment.redeem('SEA50');
  await expect(payment.line('Voucher').last()).toContainText('-$50.00');
  await payment.accept();
  await choose(app, 'QR code');
  await expect(page.locator('iframe')).toBeVisible();
  await app.button('Back').click();
  await app.button('Leave').click();
  // A locator searches again whenever it is used, so this one can serve both for the notice
  // appearing and for its going away.
  const missed = page.getByText(/^Your voucher SEA50 is part of booking/);
  await expect(missed).toBeVisible();
  // The first tab is merely brought to the front afterwards. It gets no reload and no click, so
  // the price has to correct itself.
  await giveUpInOtherTab(page, sandbox.url);
  await expect(missed).toBeHidden();
  await expect(payment.line('Voucher').last()).toContainText('-$50.00');
});

// One test is made for each of the two methods, with the same steps and the same message expected.
for (const method of ['BCEL', 'Maya']) {
  test(`who pays with ${method} for a booking that was given up in another tab reads that it has ended`, async ({
    app,
    page,
    sandbox,
  }) => {
    await bookAndPay(app, method);
    await expect(page.locator('iframe')).toBeVisible();
    await giveUpInOtherTab(page, sandbox.url);
    // Presses Pay on a provider's page that was opened before the booking ended, which is how a
    // traveller would come to pay too late.
    await press(app, 'Pay');
    await expect(page.getByText(/has ended meanwhile, so nothing could be paid for it/)).toBeVisible();
    await app.button('Close').last().click();
    await expect(app.button(/^PayPal/)).toBeVisible();
  });
}

test('who pays at a counter takes the code along, finds it again, and hears when the money is there', async ({
  app,
  page,
  sandbox,
}) => {
  const payment = new PaymentStep(app, page);
  await payment.reach();
  await payment.accept();
  await choose(app, 'Cash at a counter');
  await expect(page.locator('iframe')).toBeVisible();
  await app.button('To the home page').click();
  await expect(page.getByText(/^Leave this page\? What you pay for with your code is kept/)).toBeVisible();
  await app.button('Leave').click();
  const locator = sandbox.reservations()[0]?.locator ?? '';
  // A pattern rather than a plain text, because the time after 'until' isn't known here.
  await expect(page.getByText(new RegExp(`Booking ${locator} is kept for you until`))).toBeVisible();
  await app.button('Close').click();
  await page.getByRole('link', { name: 'Show the code' }).click();
  // The provider's page comes back to the app, which is there already.
  await press(app, 'Cancel');
  await expect(page.locator('iframe')).toBeHidden();
  await page.getByRole('link', { name: 'Show the code' }).click();
  await answerElsewhere(app, 'stay');
  // Returning to the app is what must bring the news, as the money came in while the provider's
  // page was open.
  await page.goBack();
  await expect(page.getByText(`Your payment for booking ${locator} has arrived.`)).toBeVisible();
  await app.button('Close').click();
  await expect(page.getByRole('link', { name: 'Show the code' })).toBeHidden();
  expect(sandbox.reservations()[0]?.bookingInformation).toMatchObject({ hold: null, cancellation: null });
});

/** Begins to pay for a bag of a booking that is paid, up to the provider's page. */
async function beginToPayBag(app: App, sandbox: Sandbox, method: string): Promise<string> {
  const { locator } = sandbox.book({ seats: true, fare: 'Light' });
  await addBagTo(app, locator);
  await new PaymentStep(app, app.page).accept();
  await choose(app, method);
  // Callers leave the page next. Waiting for the frame ensures that the payment has really begun
  // by then.
  await expect(app.page.locator('iframe')).toBeVisible();
  return locator;
}

test('a bag that is paid at a counter is kept until the same time wherever the traveller looks, with its code', async ({
  app,
  page,
  sandbox,
}) => {
  const locator = await beginToPayBag(app, sandbox, 'Cash at a counter');
  await app.button('Back').click();
  await app.button('Leave').click();
  const message = page.getByRole('dialog').getByText(`What you have added to booking ${locator} is kept`);
  // Keeps the whole sentence, including its time. Looking for the same sentence later proves that
  // the time is unchanged without having to know it.
  const text = await message.innerText();
  await app.button('Close').click();
  // The dialog must be gone first, or its own copy of the sentence could satisfy the next check.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByText(text)).toBeVisible();
  await page.getByRole('link', { name: 'Show the code' }).click();
  await expect(page.locator('iframe')).toBeVisible();
  await app.openHome();
  await expect(page.getByText(text)).toBeVisible();
});

test('a bag whose payment is left by the house stays until its traveller gives it up', async ({
  app,
  page,
  sandbox,
}) => {
  const locator = await beginToPayBag(app, sandbox, '2C2P');
  await app.button('To the home page').click();
  await app.button('Leave').click();
  await expect(
    page.getByRole('dialog').getByText(`You have begun to pay for what you have added to booking ${locator}`),
  ).toBeVisible();
  // Counts the bags in the reservation at the moment of the call, so the same function shows the
  // bag before and its absence after.
  const bags = () =>
    sandbox
      .reservations()[0]
      ?.ancillaryPurchases.filter(({ ancillaryItem }) => ancillaryItem?.key === 'bag-20');
  // Leaving for the home page doesn't take the bag out, as the payment may still be completed.
  expect(bags()).toHaveLength(1);
  await app.button('Close').click();
  await page.getByRole('link', { name: 'Take out unpaid extras' }).click();
  await app.button('Remove them').click();
  await expect(page.getByText(`booking ${locator} is as it was before`)).toBeVisible();
  expect(bags()).toEqual([]);
});

test('the links of a notice that need two lines take the taps that are meant for them', async ({
  app,
  page,
  sandbox,
}) => {
  await beginToPayBag(app, sandbox, '2C2P');
  await app.button('To the home page').click();
  await app.button('Leave').click();
  await app.button('Close').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  const link = page.getByRole('link', { name: 'To the booking' });
  const hide = page.getByRole('link', { name: 'Hide this notice' });
  // `boundingBox` gives null for an element that isn't visible, hence the check that follows.
  const [upper, lower] = await Promise.all([link.boundingBox(), hide.boundingBox()]);
  if (!upper || !lower) throw new Error('There is no notice');
  // Secures the premise: only when the links stand on two lines can the area of the upper one
  // reach into the lower.
  expect(lower.y).toBeGreaterThan(upper.y);
  // A finger has 44 points around the middle of each, but for its own width.
  await page.touchscreen.tap(upper.x + 10, upper.y + upper.height / 2 + 20);
  // The tap fell 20 points below the middle of the upper link, inside the 22 that half of 44
  // allows. For a link at 300 with a height of 20 that is 330, ten points below its edge, and it
  // must still open the booking.
  await expect(app.button('Pay now')).toBeVisible();
  await page.goBack();
  // The notice is still there after going back, so the tap didn't hide it.
  await expect(hide).toBeVisible();
});

// The two methods are confirmed through different requests, so each entry names the path that has
// to be held back.
for (const { method, path } of [
  { method: 'Maya', path: '/mobile/reservations' },
  { method: 'BCEL', path: '/mobile/reservations/thirdPartyPaymentStatus' },
]) {
  test(`who has paid with ${method} reads what is awaited until the booking is confirmed`, async ({
    app,
    page,
    sandbox,
  }) => {
    await bookAndPay(app, method);
    // Begins after `bookAndPay`, whose own requests must still be answered. The returned function
    // lets the held request go, and until then the page can only say that it is waiting.
    const confirm = sandbox.hold(path);
    await press(app, 'Pay');
    await expect.poll(() => sandbox.requests(path)).not.toHaveLength(0);
    await expect(page.getByRole('progressbar')).toHaveAccessibleName(/^We are waiting for your payment/);
    confirm();
    await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
  });
}

test('while a bank takes its time, the traveller can leave the page', async ({ app, page, sandbox }) => {
  const { locator } = sandbox.book({ status: 'held' });
  await goAndPay(app, locator, 'Maya');
  // Both are prepared before the button is pressed, so the app hears nothing but 'Processing' and
  // has no result that could end the waiting for it.
  sandbox.answer({ path: /externalPayments/, body: { paymentStep: 'Processing' } });
  sandbox.holdPayments();
  await press(app, 'Pay, but the bank takes its time');
  await expect(page.getByText('We are waiting for your payment')).toBeVisible();
  await app.button('Close').press('Enter');
  await expect(app.button(/^PayPal/)).toBeVisible();
});

test('who reloads before the answer reads that they may have paid', async ({ app, page, sandbox }) => {
  const payment = new PaymentStep(app, page);
  await payment.reach();
  await payment.chooseCard(GOOD_CARD);
  // Holds back only the POST that makes the booking. Nothing releases it in this test, so the app
  // can't learn how the payment went.
  sandbox.hold('/mobile/reservations', { method: 'POST' });
  await app.button('Confirm').click();
  // The request must have been sent before the reload. Otherwise nothing would have been paid for,
  // and there would be nothing to warn of.
  await expect.poll(() => sandbox.requests('/mobile/reservations').length).toBeGreaterThan(0);
  await page.reload();
  await expect(page.getByText('Your payment isn’t confirmed yet')).toBeVisible();
  await page.getByRole('link', { name: 'Hide this notice' }).click();
  await expect(page.getByText('Your payment isn’t confirmed yet')).toBeHidden();
});

test('who reloads right after the answer reads that they have paid', async ({ app, page, sandbox }) => {
  const payment = new PaymentStep(app, page);
  await payment.reach();
  await payment.chooseCard(GOOD_CARD);
  // Listens before the click, so that a quick answer isn't missed. Both the method and the end of
  // the address are compared, since other requests may share one of them.
  const answered = page.waitForResponse(
    (response) => response.request().method() === 'POST' && response.url().endsWith('/mobile/reservations'),
  );
  await app.button('Confirm').click();
  await answered;
  await page.reload();
  const locator = sandbox.reservations()[0]?.locator ?? '';
  // A quick browser has opened the page that says so by then.
  const told = page.getByText(`Your payment for booking ${locator} has arrived.`);
  // Either outcome will do. `first` is needed because both texts may be present, and an assertion
  // on more than one match would fail.
  await expect(told.or(page.getByText(locator, { exact: true })).first()).toBeVisible();
});

test('a card that takes its time is still awaited after a reload, and told when it has paid', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ seats: true, fare: 'Light' });
  await addBagTo(app, locator);
  await new PaymentStep(app, page).chooseCard(GOOD_CARD);
  const pay = sandbox.hold(/changeSeatsAndAncillaries$/);
  await app.button('Confirm').click();
  // Exactly one request is expected, as a second could mean a second payment.
  await expect.poll(() => sandbox.requests(/changeSeatsAndAncillaries$/).length).toBe(1);
  await page.reload();
  await expect(page.getByText(`We don’t know yet whether your change to booking ${locator}`)).toBeVisible();
  // Lets the held payment finish only after the reload, so its result reaches a page that didn't
  // send the request.
  pay();
  await expect(page.getByText(`Your payment for booking ${locator} has arrived.`)).toBeVisible();
  // One transaction is from the booking itself and one is for the bag; a third would mean that the
  // bag was paid twice.
  expect(sandbox.reservations()[0]?.paymentTransactions).toHaveLength(2);
});

test('who confirms what somebody else has paid meanwhile reads so, and pays nothing', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ status: 'held', fare: 'Light' });
  const [{ key, charges } = { key: '', charges: [] }] = sandbox.reservations();
  await findBooking(app, locator);
  await app.button('Pay now').click();
  // The card is chosen while the booking is still unpaid, so the page is out of date once the
  // voucher below has paid.
  await new PaymentStep(app, page).chooseCard(GOOD_CARD);
  const voucher = { SerialNumber: 'COAST100', PersonalIdentificationNumber: '2468' };
  // Covers the whole price, so that nothing remains to be paid: charges of 8000 and 2550 cents
  // give 105.5.
  const totalAmount = sumBy(charges, ({ currencyAmounts }) => cents(currencyAmounts)) / 100;
  const transaction = {
    paymentMethod: { identifier: 'VO' },
    paymentMethodCriteria: { voucher },
    currencyAmounts: [{ totalAmount }],
  };
  const paid = await page.request.put(`${sandbox.url}/mobile/reservations/${key}/pay`, {
    data: { paymentTransactions: [transaction] },
  });
  // The locator in the answer shows that the payment was accepted. Without this check, a refused
  // voucher would surface only later, as a puzzling failure.
  expect(await paid.text()).toContain(locator);
  await app.button('Confirm').click();
  await expect(page.getByText(`Booking ${locator} has been paid meanwhile`)).toBeVisible();
  await app.button('Close').click();
  await expect(app.button('Confirm')).toBeHidden();
  // Only the voucher's transaction is there, so the press on Confirm charged nothing to the card.
  expect(sandbox.reservations()[0]?.paymentTransactions).toHaveLength(1);
});
