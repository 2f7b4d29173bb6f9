/*
 * Runs travellers through the payment gateways and banks of a sandboxed airline, and checks both
 * what the app tells them and what the reservation system has recorded. A test either books in the
 * sandbox and pays with `goAndPay`, or starts with `bookAndPay`, and then presses a button that
 * stands for the provider's answer. Three tables turn one course of events into a test for each
 * provider; the later tests cover lost answers, closed tabs, late money and second thoughts. The
 * sandbox has to be given its odd behaviour before the step that is to meet it, and its
 * reservations are read after the page has shown the outcome.
 */
import type { Sandbox } from '../sandbox/sandbox';
import { moveClock } from '../scripts/testDay';
import { App, expect, pressUntil, test } from './helpers/app';
import { addBagTo, buyBagElsewhere } from './helpers/baggage';
import { answerElsewhere, bookAndPay, choose, goAndPay, openAlone, press } from './helpers/outsidePayment';
import { PaymentStep } from './helpers/paymentStep';

/**
 * `identifier` is what the recorded transaction must carry, which often differs from the name the
 * traveller chooses by. An entry without `answer` is agreed to by a button called Pay, and one
 * without `refusesFrame` goes straight to that button.
 */
const ways = [
  { method: '2C2P', identifier: '2C2P' },
  { method: 'Cash at a counter', identifier: '2C2POTC' },
  { method: 'Tingg', identifier: 'TINGG' },
  { method: 'WaafiPay', identifier: 'WP_MWA' },
  { method: 'Nets Easy', identifier: 'NETSESY', refusesFrame: true },
  { method: 'PayMongo', identifier: 'PAYMOGO' },
  { method: 'Maya', identifier: 'MAYA' },
  { method: 'BCEL', identifier: 'BCEL' },
  { method: 'PayPal', identifier: 'PP', answer: 'Pay with PayPal' },
];

for (const { method, identifier, answer = 'Pay', refusesFrame } of ways) {
  test(`a held booking is paid with ${method}`, async ({ app, sandbox }) => {
    const { locator } = sandbox.book({ status: 'held' });
    await goAndPay(app, locator, method);
    // This has to come before the answer is pressed, and only the entry with `refusesFrame` takes
    // the step.
    if (refusesFrame) await openAlone(app);
    await press(app, answer);
    await expect(app.button('Done')).toBeVisible();
    // Copies of the text that are in the page but not shown are filtered out first, so the count
    // of 0 speaks only of what a traveller can see.
    await expect(app.page.getByText('Still to pay').filter({ visible: true })).toHaveCount(0);
    const [booking] = sandbox.reservations();
    // Comparing the whole list proves two things at once: the right method was recorded, and it
    // was recorded once. A second transaction would make the list longer and fail here.
    expect(booking?.paymentTransactions.map(({ paymentMethod }) => paymentMethod.identifier)).toEqual([
      identifier,
    ]);
    // Without a booking this would be `undefined`, which is not null, so a missing booking fails
    // as well.
    expect(booking?.bookingInformation.hold).toBeNull();
  });
}

for (const { method, answer } of [
  { method: 'Maya', answer: 'Pay' },
  { method: 'PayPal', answer: 'Pay with PayPal' },
  { method: 'BCEL', answer: 'Pay' },
]) {
  test(`a bag is added to a paid booking and paid with ${method}`, async ({ app, page, sandbox }) => {
    const { locator } = sandbox.book();
    await addBagTo(app, locator);
    await new PaymentStep(app, page).accept();
    await choose(app, method);
    await press(app, answer);
    await expect(app.button('Done')).toBeVisible();
    const [booking] = sandbox.reservations();
    // The booking starts out paid, which is the first transaction; the bag brings the second.
    expect(booking?.paymentTransactions).toHaveLength(2);
    // `every` is true of an empty list too, but a missing booking gives `undefined` and fails.
    expect(booking?.charges.every(({ key }) => key)).toBe(true);
  });
}

/**
 * Each entry pairs the answer given at the provider with the words the app has to show for it. The
 * two entries for BCEL differ in their answer, which is part of the test's title and so keeps the
 * titles apart.
 */
const ends = [
  { method: 'Maya', answer: 'The bank refuses', told: 'The payment was refused.' },
  // 2C2P and Tingg lead back without a word; only their record says how it ended.
  { method: '2C2P', answer: 'The bank refuses', told: 'The payment was refused.' },
  { method: 'Tingg', answer: 'Take too long', told: 'The payment took too long.' },
  { method: 'PayPal', answer: 'Agree, but PayPal refuses', told: 'The payment didn’t go through.' },
  { method: 'BCEL', answer: 'Take too long', told: 'The payment took too long.' },
  // The bank says that it was paid, and the reservation system doesn't know of it yet.
  { method: 'BCEL', answer: 'Pay, but the bank takes its time', told: 'We haven’t received your payment' },
];

for (const { method, answer, told } of ends) {
  test(`${method}, “${answer}”: nobody is told that it is paid`, async ({ app, page, sandbox }) => {
    // Set before the payment begins, so that it already applies when the provider answers. The
    // refusals run under it as well as the payment that is merely late.
    sandbox.holdPayments();
    const { locator } = sandbox.book({ status: 'held' });
    await goAndPay(app, locator, method);
    await press(app, answer);
    await expect(page.getByText(told)).toBeVisible();
    // `toBeHidden` also passes while nothing has been drawn yet. It proves something only because
    // the message was waited for first.
    await expect(app.button('Done')).toBeHidden();
    // A payment that failed or is late must not cost the traveller the booking.
    expect(sandbox.reservations()[0]?.bookingInformation).toMatchObject({ cancellation: null });
  });
}

test('whoever has just paid by a bank’s form is asked before it opens again', async ({
  app,
  page,
  sandbox,
}) => {
  sandbox.holdPayments();
  await bookAndPay(app, 'BCEL');
  await press(app, 'Pay, but the bank takes its time');
  await app.expectMessage(/We haven’t received your payment/);
  await expect(app.button('To the booking')).toBeVisible();
  await app.button('Close').last().click();
  const question = page.getByText('Pay once more all the same?');
  // The press is repeated until the question shows, since one press may come too early to be
  // taken.
  await pressUntil(() => question.isVisible(), app.button(/^BCEL/));
  // The bank's form must stay shut until the question is answered; opening it at once could lead
  // to a second payment.
  await expect(page.locator('iframe')).toBeHidden();
});

test('whose clock is some hours fast can pay at a gateway all the same', async ({ app, page, sandbox }) => {
  const { locator } = sandbox.book({ status: 'held' });
  // The shift is 28,800,000 ms, which is eight hours. An init script runs in documents loaded
  // after it was added, before their own scripts, so it has to be in place before the app is
  // opened to pay.
  await page.context().addInitScript(moveClock, 8 * 3_600_000);
  await goAndPay(app, locator, 'Maya');
  await press(app, 'Pay');
  await expect(app.button('Done')).toBeVisible();
});

test('who gives up at PayPal or leaves the bank’s page unpaid can choose again', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ status: 'held' });
  await goAndPay(app, locator, 'PayPal');
  await press(app, 'Cancel');
  await app.expectMessage('You left PayPal without paying. Please choose how to pay.');
  await choose(app, 'BCEL');
  await press(app, 'The bank refuses');
  // Nothing lies over the bank's page.
  await page.frameLocator('iframe').getByText('Nothing was paid.').click();
  // Without `exact` the name would match any button whose name merely contains the word, in
  // whatever case.
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await app.button('Leave').click();
  // Nothing was paid, so leaving leads back to the choice of methods. The second round below takes
  // the same two steps after a payment, and there they must end at Done.
  await expect(app.button(/^PayPal/)).toBeVisible();

  await choose(app, 'BCEL');
  await press(app, 'Pay, and stay on this page');
  // Waiting for these words makes sure that the payment is through before the page is left. The
  // bank's page doesn't lead back by itself here, so the app has to find out after the traveller
  // leaves.
  await expect(page.frameLocator('iframe').getByText('Paid. You can close this page.')).toBeVisible();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await app.button('Leave').click();
  await expect(app.button('Done')).toBeVisible();
});

// Two ways for a provider to open no page: the connection breaks off, or an answer comes that has
// nothing in it.
for (const { method, failure, answer } of [
  { method: 'Maya', failure: { path: '/maya/checkout', drop: true }, answer: 'Pay' },
  { method: 'PayPal', failure: { path: '/paypal/orders', body: {} }, answer: 'Pay with PayPal' },
]) {
  test(`${method} is asked again when it opens no page, and the payment is sent once`, async ({
    app,
    sandbox,
  }) => {
    const { locator } = sandbox.book({ status: 'held' });
    // Only the first request fails. For Maya the call receives the path, `drop: true` and `times:
    // 1`, so the request after Confirm is answered as usual.
    sandbox.answer({ ...failure, times: 1 });
    await goAndPay(app, locator, method);
    await app.button('Close').click();
    await app.button('Confirm').click();
    await press(app, answer);
    await expect(app.button('Done')).toBeVisible();
    // The pattern counts requests whose path ends in the payment of one reservation:
    // `/reservations/ABC/pay` counts, a longer path doesn't. The failed opening must not have sent
    // a payment of its own.
    expect(sandbox.requests(/\/reservations\/[^/]+\/(paymentTransactions|pay)$/)).toHaveLength(1);
  });
}

for (const { method, answer, hasWindows } of [
  { method: 'PayPal', answer: 'Pay with PayPal', hasWindows: true },
  { method: 'PayPal', answer: 'Pay with PayPal', hasWindows: false },
  { method: 'PayMongo', answer: 'Pay', hasWindows: true },
]) {
  // Both entries for PayPal need titles of their own. PayMongo has windows too but gets the second
  // wording, because only PayPal is answered in a window beside the app.
  const where = hasWindows && method === 'PayPal' ? 'while the app loads anew' : 'in the whole tab';
  test(`a new trip goes on where it was after a payment with ${method} ${where}`, async ({
    app,
    page,
    sandbox,
  }) => {
    // Null is what a browser returns when it blocks a new window, so the app has to go on to
    // PayPal in its own tab.
    if (!hasWindows) await page.addInitScript('window.open = () => null');
    const questions: string[] = [];
    // Once something listens for dialogs, Playwright no longer closes them by itself, and an
    // unanswered one would stop the page. Each is noted by its type and then accepted.
    page.on('dialog', (dialog) => {
      questions.push(dialog.type());
      void dialog.accept();
    });
    await bookAndPay(app, method);
    if (!hasWindows) {
      await page.getByRole('button', { name: answer }).click();
      // The browser doesn't ask whether to leave the page that the app itself leaves.
      expect(questions).toEqual([]);
    } else if (method === 'PayPal') {
      // The window may have opened before this line is reached, and an event that has passed can't
      // be waited for. The open pages are therefore looked at first, and the event is the second
      // choice.
      const paypal = page.context().pages()[1] ?? (await page.waitForEvent('popup'));
      // Loading anew wipes what the app held in memory while PayPal is still open. The Back button
      // shows that the app is up again before PayPal answers.
      await page.reload();
      await expect(app.button('Back')).toBeVisible();
      await paypal.getByRole('button', { name: answer }).click();
    } else await press(app, answer);
    await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
    // Coming back must neither book the trip a second time nor pay for it twice.
    expect(sandbox.reservations()).toHaveLength(1);
    expect(sandbox.reservations()[0]?.paymentTransactions).toHaveLength(1);
  });
}

test.describe('by voucher, and PayPal in the whole tab', () => {
  test.beforeEach(async ({ app, page }) => {
    await page.addInitScript('window.open = () => null');
    const payment = new PaymentStep(app, page);
    await payment.reach();
    await payment.redeem('SEA50');
    // The discount has to stand in the price before it is accepted, as that price is what PayPal
    // is asked for.
    await expect(payment.line('SEA50')).toContainText('-$50.00');
    await payment.accept();
    await choose(app, 'PayPal');
  });
  const agree = { name: 'Pay with PayPal' };
  // Takes the newest reservation, because the second test below books another one first. With no
  // reservation at all the result is `undefined`, which equals neither expected list.
  const paid = (sandbox: Sandbox) =>
    sandbox
      .reservations()
      .at(-1)
      ?.paymentTransactions.map(({ paymentMethod }) => paymentMethod.identifier);

  test('both pay what was agreed to', async ({ page, sandbox }) => {
    await page.getByRole('button', agree).click();
    await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
    // The order counts: PayPal is recorded before the voucher.
    expect(paid(sandbox)).toEqual(['PP', 'VO']);
  });

  test('when the voucher is spent meanwhile, its owner reads what is to be paid now, and is asked', async ({
    app,
    page,
    sandbox,
  }) => {
    // PayPal's page has to be open before the voucher is spent elsewhere; otherwise the app could
    // notice in time and ask for the full price from the start.
    await expect(page.getByRole('button', agree)).toBeVisible();
    sandbox.book();
    await buyBagElsewhere(page, sandbox);
    await page.getByRole('button', agree).click();
    await app.expectMessage(/^At PayPal you have agreed to pay \$[\d.]+, but the price is/);
    await app.button('Confirm').click();
    // Confirming the new price leads to PayPal again, so the traveller has to agree a second time.
    await page.getByRole('button', agree).click();
    await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
    expect(paid(sandbox)).toEqual(['PP']);
  });
});

test('a payment that the bank’s page calls paid in a tab of its own can’t be given up, though the airline learns of it later', async ({
  app,
  page,
  sandbox,
}) => {
  await bookAndPay(app, 'QR code');
  await expect(page.locator('iframe')).toBeVisible();
  // The new tab belongs to the same browser context and so shares its stored data with the first
  // one, which is how it can know of the payment under way.
  const other = new App(await page.context().newPage(), sandbox);
  await other.open('/?status_payment=success');
  await page.close();
  await other.button('Close').click();
  await expect(other.page.getByRole('dialog')).toHaveCount(0);
  // Moves the time on by 31 seconds; `turnTimeBack` at the end of the test belongs to this call.
  await other.passTime(31_000);
  await other.page.getByRole('link', { name: 'Give it up' }).click();
  await other.button('Give it up').click();
  await expect(other.page.getByRole('dialog').getByText(/^Your payment for booking/)).toBeVisible();
  // Read only after the dialog has shown, when the app has already decided against giving the
  // booking up.
  expect(sandbox.reservations()[0]?.bookingInformation.cancellation).toBeNull();
  other.turnTimeBack();
});

test('an answer that gets lost after the payment is told as such; then the app finds out by itself', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ status: 'held' });
  await goAndPay(app, locator, 'PayPal');
  // The press is handed over as a function, so that the helper decides when the answer gets lost.
  await new PaymentStep(app, page).confirmUnanswered(() => press(app, 'Agree, but the answer gets lost'));
  await expect(app.button('Done')).toBeVisible();
  expect(sandbox.reservations()[0]?.paymentTransactions).toHaveLength(1);
});

test('a new booking that is given up at the gateway is given back; the bank takes the next one', async ({
  app,
  page,
  sandbox,
}) => {
  await bookAndPay(app, '2C2P');
  await press(app, 'Cancel');
  // The booking is given back in the background, so the sandbox is asked repeatedly until a
  // cancellation stands there.
  await expect.poll(() => sandbox.reservations()[0]?.bookingInformation.cancellation).toBeTruthy();
  // The gateway's page, with a button of the same name, closes only then.
  await expect(app.button(/^PayPal/)).toBeVisible();
  await choose(app, 'BCEL');
  await press(app, 'Pay');
  await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
  // The cancelled booking is still the first in the list, so the one that was paid is at index 1.
  expect(sandbox.reservations()[1]?.bookingInformation.hold).toBeNull();
});

test('who leaves a gateway’s page a moment before it returns has paid, though the airline learns of it later', async ({
  app,
  page,
  sandbox,
}) => {
  await bookAndPay(app, '2C2P');
  sandbox.setManners({ lateMs: 20_000, centsOff: true });
  await answerElsewhere(app, 'stay');
  await app.button('To the home page').click();
  await app.button('Leave').click();
  await expect(page.getByRole('dialog').getByText(/^You have begun to pay for booking/)).toBeVisible();
  await app.button('Close').click();
  await expect(app.home).toBeVisible();
  await expect(page.getByText(/Everything is booked/)).toBeVisible();
  await app.button('Close').click();
  await expect(page.getByRole('link', { name: 'Give it up' })).toBeHidden();
  // No hold means that the late payment was counted, and no cancellation means that leaving didn't
  // give the booking up.
  expect(sandbox.reservations()[0]?.bookingInformation).toMatchObject({ hold: null, cancellation: null });
});

test('who goes home from another tab is asked over the bank’s page, and only once', async ({ app, page }) => {
  await bookAndPay(app, 'BCEL');
  const bank = page.getByRole('heading', { name: 'Pay at your bank' });
  await expect(page.locator('iframe')).toBeVisible();
  await app.home.last().click();
  await app.button('My booking').last().click();
  await expect(bank).toBeHidden();
  await page.getByRole('tab', { name: 'Home' }).click();
  await expect(page.getByText('Leave this page?')).toBeVisible();
  // Being visible would not be enough, since that also holds for something scrolled off the
  // screen. The bank's page must really lie behind the question.
  await expect(bank).toBeInViewport();
  await app.button('Leave').click();
  await expect(page.getByRole('dialog').getByText(/^You have begun to pay for booking/)).toBeVisible();
  await app.button('Close').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // With no dialog left, this text can only be the note in the page itself: the traveller is still
  // told, but not asked again.
  await expect(page.getByText(/^You have begun to pay for booking/)).toBeInViewport();
});

test('who pays and closes the gateway’s page has a booking', async ({ app, page, sandbox }) => {
  await bookAndPay(app, '2C2P');
  await press(app, 'Pay, and stay on this page');
  await expect(page.frameLocator('iframe').getByText('Paid. You can close this page.')).toBeVisible();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(page.getByText('Leave this page?')).toBeVisible();
  await app.button('Leave').click();
  await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
  expect(sandbox.reservations()).toHaveLength(1);
});

test('who has written down the code for the counter keeps the booking after leaving', async ({
  app,
  page,
  sandbox,
}) => {
  await bookAndPay(app, 'Cash at a counter');
  await page.getByLabel('Save this page as a picture', { exact: true }).click();
  // A picture would be empty in a browser.
  await expect(page.getByText('Please take a screenshot, or write down what you need to pay.')).toBeVisible();
  await app.button('Close').click();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await app.button('Leave').click();
  // Another way to pay is for the same booking, whose page has the code.
  await app.button('To the booking').click();
  await app.button('Pay now').click();
  await expect(page.getByText('Still to pay', { exact: true })).toBeVisible();
  await new PaymentStep(app, page).accept();
  await choose(app, 'BCEL');
  // The code for the counter could still be paid, so the app asks before it opens a second way to
  // pay.
  await app.button('Pay again').click();
  await press(app, 'Pay');
  await expect(app.button('Done')).toBeVisible();
  // Both ways to pay belong to one booking; a second reservation would mean that the trip was
  // booked anew.
  expect(sandbox.reservations()).toHaveLength(1);
  expect(sandbox.reservations()[0]?.bookingInformation).toMatchObject({ cancellation: null, hold: null });
});

test('money that comes after the bank’s page was left ends in a booking', async ({ app, page, sandbox }) => {
  await bookAndPay(app, 'QR code');
  await answerElsewhere(app, 'late');
  await app.button('Back').click();
  await app.button('Leave').click();
  await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
  expect(sandbox.reservations()).toHaveLength(1);
});

test('who leaves a gateway’s page is asked before paying again: nobody knows yet whether they have paid', async ({
  app,
  page,
  sandbox,
}) => {
  // With payments held back the app can't learn how the first one ended, and that doubt is what
  // brings up the question.
  sandbox.holdPayments();
  const { locator } = sandbox.book({ status: 'held' });
  await goAndPay(app, locator, 'Maya');
  await expect(page.locator('iframe')).toBeVisible();
  await app.button('Back').click();
  await app.button('Leave').click();
  await choose(app, 'BCEL');
  await expect(page.getByText('Pay once more all the same?')).toBeVisible();
});
