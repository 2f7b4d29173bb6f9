/*
 * Pays for bookings in a browser against a sandbox of the airline, and compares what the app says
 * with the reservations that the sandbox holds. Some tests start from a booking that is already
 * held, the others make a new one through PaymentStep. The payment is then driven on the bank's
 * page inside the app or through the sheet for the one-time password. Where a test replaces an
 * answer of the sandbox, it does so before the press that sets off the request, or the app would
 * get the real answer.
 */
import type { Sandbox } from '../sandbox/sandbox';
import { type App, expect, test, withAccounts } from './helpers/app';
import { answerElsewhere, choose, goAndPay, openMethod, press } from './helpers/outsidePayment';
import { PaymentStep } from './helpers/paymentStep';

const VERIFICATION = '/api/Payments/checkTransactionVNPay';
/**
 * The two numbers differ in their last digit alone, and the sandbox decides by it: the one ending
 * in 1 is paid, the one ending in 2 is refused.
 */
const GOOD_CARD = '9700 0000 0000 0001';
const REFUSED_CARD = '9700 0000 0000 0002';

/**
 * A locator is looked up anew at each expect, so the same call serves for toBeHidden while the
 * bank is silent and for toBeVisible after its answer.
 */
const booked = ({ page }: App) => page.getByRole('heading', { name: 'You’re booked!' });

/**
 * Only the bank card has a number to type. For the QR code `card` is undefined, and the test skips
 * the field.
 */
const ways = [{ method: 'QR code' }, { method: 'Domestic bank card', card: GOOD_CARD }];

for (const { method, card } of ways) {
  // The method is part of the title because Playwright wants titles within a file to differ.
  test(`a held booking is paid by “${method}”`, async ({ app, page, sandbox }) => {
    const { locator } = sandbox.book({ status: 'held' });
    await goAndPay(app, locator, method);
    if (card) await page.frameLocator('iframe').getByLabel('Card number').fill(card);
    await press(app, 'Pay');
    // sandbox.reservations() is read once and doesn't wait, so the page has to show the end of the
    // payment first.
    await expect(app.button('Done')).toBeVisible();
    const [booking] = sandbox.reservations();
    // Paid means that the hold is gone and that there is exactly one transaction. Without any
    // booking the value is undefined, not null, and the check fails as well.
    expect(booking?.bookingInformation.hold).toBeNull();
    expect(booking?.paymentTransactions).toHaveLength(1);
  });
}

test('a refused card doesn’t touch a booking that was held before', async ({ app, page, sandbox }) => {
  const { locator } = sandbox.book({ status: 'held' });
  await goAndPay(app, locator, 'Domestic bank card');
  await page.frameLocator('iframe').getByLabel('Card number').fill(REFUSED_CARD);
  await press(app, 'Pay');
  await expect(page.getByText('The payment wasn’t completed.')).toBeVisible();
  const [booking] = sandbox.reservations();
  // expect.anything() matches all but null and undefined, so the booking must still be held as
  // well as not cancelled.
  expect(booking?.bookingInformation).toMatchObject({ cancellation: null, hold: expect.anything() });
});

test('who pays a held booking in the bank’s app and goes back sees that it is paid', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ status: 'held' });
  await goAndPay(app, locator, 'QR code');
  await answerElsewhere(app, 'stay');
  await page.goBack();
  await app.button('Leave').click();
  // Nobody told the app's page of the payment. It has to find out by itself after leaving, instead
  // of offering to pay again.
  await expect(app.button('Done')).toBeVisible();
});

test('while that money may be on its way, whoever leaves is asked before paying in another way', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ status: 'held' });
  await goAndPay(app, locator, 'QR code');
  // The bank's page must have been opened before going back, or no money could be on its way and
  // there would be nothing to ask about.
  await expect(page.locator('iframe')).toBeVisible();
  await page.goBack();
  await app.button('Leave').click();
  await choose(app, 'BCEL');
  await expect(page.getByText('Pay once more all the same?')).toBeVisible();
});

test('who gets no page to pay on hears of it, and can try again', async ({ app, page, sandbox }) => {
  const { locator } = sandbox.book({ status: 'held' });
  // Read while the booking is still unpaid. Given as the answer to the payment, it is a booking
  // without any page to pay on. It is given only once, so the second try reaches the sandbox
  // itself.
  const held = await page.request.get(`${sandbox.url}/mobile/reservations?reservationLocator=${locator}`);
  sandbox.answer({ path: /\/pay$/, times: 1, body: await held.json() });
  await goAndPay(app, locator, 'QR code');
  await expect(page.getByText('The payment wasn’t completed.')).toBeVisible();
  await app.button('Close').click();
  await choose(app, 'QR code');
  await press(app, 'Pay');
  await expect(app.button('Done')).toBeVisible();
});

test.describe('a new booking by voucher and QR code', () => {
  // Leaves each test of this group on the bank's page, with the booking made and the voucher taken
  // off. The voucher's line is awaited before accepting, so that the payment can't start from the
  // full price.
  test.beforeEach(async ({ app, page }) => {
    const payment = new PaymentStep(app, page);
    await payment.reach();
    await payment.redeem('SEA50');
    await expect(payment.line('SEA50')).toContainText('-$50.00');
    await payment.accept();
    await choose(app, 'QR code');
  });

  test('whoever cancels at the bank can pay again', async ({ app, page, sandbox }) => {
    await press(app, 'Cancel');
    await expect(page.getByText('The payment wasn’t completed.')).toBeVisible();
    await app.button('Close').click();
    // The message on the page and the cancellation in the sandbox needn't come at the same moment,
    // so this polls. The booking must be given back before the next one is made.
    await expect.poll(() => sandbox.reservations()[0]?.bookingInformation.cancellation).toBeTruthy();
    await choose(app, 'QR code');

    // The wait begins before the press, without an await. Begun afterwards, it could miss a quick
    // download.
    const download = page.waitForEvent('download');
    await press(app, 'Save the QR code');
    expect((await download).suggestedFilename()).toMatch(/\.png$/);
    await app.button('Close').click();
    await press(app, 'Pay');
    await expect(booked(app)).toBeVisible();
    // Index 0 is the booking that was cancelled above, index 1 the one made by the second payment.
    expect(sandbox.reservations()[1]?.bookingInformation.hold).toBeNull();
  });

  test('whoever pays and closes the bank’s page has a booking', async ({ app, page, sandbox }) => {
    await press(app, 'Pay, and stay on this page');
    await expect(page.frameLocator('iframe').getByText('Paid. You can close this page.')).toBeVisible();
    await app.button('Back').click();
    await app.button('Leave').click();
    await expect(booked(app)).toBeVisible();
    // One reservation shows that leaving after the payment neither lost the booking nor made a
    // second.
    expect(sandbox.reservations()).toHaveLength(1);
  });

  test('a payment whose end nobody knows is asked for again, and never sent again', async ({
    app,
    page,
    sandbox,
  }) => {
    // The bank gives no clear word six times. After that the sandbox answers by itself, and asking
    // again can bring out that the money has come.
    sandbox.answer({ path: VERIFICATION, times: 6, status: 402, body: { message: 'PaymentNotSuccess' } });
    await press(app, 'Pay');
    await expect(page.getByText('We are waiting for your bank’s word.')).toBeVisible();
    // toBeHidden holds at once for something that isn't there yet, so it tells something only
    // after the waiting message has appeared.
    await expect(booked(app)).toBeHidden();
    await app.button('Close').click();
    await app.button('Confirm').click();
    await expect(booked(app)).toBeVisible();
    expect(sandbox.reservations()).toHaveLength(1);
  });

  test('a payment that takes long is neither cancelled nor called paid', async ({ app, page, sandbox }) => {
    // Holds the payments back until the returned function is called, which is why it comes before
    // the press. The message can be closed in between, and the booking must still turn up after
    // pay().
    const pay = sandbox.holdPayments();
    await press(app, 'Pay, but the bank takes its time');
    await expect(page.getByText('We are waiting for your bank’s word.')).toBeVisible();
    await app.button('Close').click();
    await expect(booked(app)).toBeHidden();
    pay();
    await expect(booked(app)).toBeVisible();
    expect(sandbox.reservations()).toHaveLength(1);
  });
});

test.describe('from the wallet of the club', () => {
  withAccounts();

  test('who logs in only now pays with the newest password, also when the answer gets lost', async ({
    app,
    page,
    sandbox,
  }) => {
    const account = await sandbox.account({ email: `an.${Date.now()}@marenne.example`, isMember: true });
    const invitation = page.getByTestId('popup.login.button.close');
    // The invitation to log in may cover the page at any step, and Playwright runs this handler
    // when it does. It may run only once, because the real login has the same close button and
    // must stay open for app.logIn.
    await page.addLocatorHandler(invitation, () => invitation.click(), { times: 1 });
    const payment = new PaymentStep(app, page);
    await payment.reach();
    await payment.accept();
    await openMethod(app, 'Aurel');
    await app.goOn();
    await app.logIn(account);

    const password = page.getByRole('textbox', { name: 'One-time password' });
    // Makes sure that the code is wrong: if the right one happens to be 111111, 222222 is typed,
    // otherwise 111111.
    await password.fill(sandbox.codeFor(account.email, 'walletPayment') === '111111' ? '222222' : '111111');
    await app.button('Confirm').last().click();
    await app.expectMessage('This code isn’t right.');
    await page.getByRole('link', { name: 'Send a new one' }).click();
    await expect.poll(() => sandbox.requests('/api/user/resendOTP').length).toBe(1);

    // With this password the money goes, and nobody hears of it.
    await password.pressSequentially('000004');
    await app.button('Confirm').last().click();
    await expect(booked(app)).toBeVisible();
    expect(sandbox.reservations()).toHaveLength(1);
  });

  /** Makes a member's new booking, up to the field for the password. */
  async function reachPassword(app: App, sandbox: Sandbox) {
    const { email } = await app.openSignedIn(await sandbox.account({ isMember: true }));
    const payment = new PaymentStep(app, app.page);
    await payment.reach();
    await payment.accept();
    await openMethod(app, 'Aurel');
    await app.goOn();
    const password = app.page.getByRole('textbox', { name: 'One-time password' });
    // Callers go back or close the sheet at once, so it has to be open when this returns.
    await expect(password).toBeVisible();
    return { password, email };
  }

  test('whoever goes back from the sheet for the password, and from its page, has nothing booked', async ({
    app,
    page,
    sandbox,
  }) => {
    const { password } = await reachPassword(app, sandbox);
    await page.goBack();
    // The first step back closes only the sheet. The second one leaves the page and so ends the
    // booking.
    await expect(password).toBeHidden();
    await page.goBack();
    await expect(page.getByText(/wasn’t paid, so it has ended/)).toBeVisible();
  });

  test('who closes that sheet while the airline can’t cancel is led to the booking that is left', async ({
    app,
    sandbox,
  }) => {
    await reachPassword(app, sandbox);
    // With the cancellation refused, the unpaid booking stays. The app must lead to it rather than
    // make another, hence the single reservation at the end.
    sandbox.answer({ path: '/mobile/reservations/cancel', status: 409 });
    await app.button('Close').last().click();
    await app.button('Pay another way').click();
    await expect(app.page.getByText('Still to pay', { exact: true })).toBeVisible();
    expect(sandbox.reservations()).toHaveLength(1);
  });

  test('whoever closes the sheet for the password can pay right there once more', async ({
    app,
    page,
    sandbox,
  }) => {
    const { password, email } = await reachPassword(app, sandbox);
    await app.button('Close').last().click();
    await expect(password).toBeHidden();
    // Read once, without polling: the booking must already be given back when the sheet has
    // disappeared.
    expect(sandbox.reservations()[0]?.bookingInformation.cancellation).toBeTruthy();
    await app.goOn();
    await expect(password).toBeVisible();
    await password.fill(sandbox.codeFor(email, 'walletPayment') ?? '');
    // While the wallet pays nobody gives the booking back by leaving.
    sandbox.answer({ path: '/api/user/verifyOTPKovabank', delayMs: 5000 });
    await app.button('Confirm').last().click();
    await page.goBack();
    await page.goBack();
    await expect(booked(app)).toBeVisible();
    // The first was cancelled with the closed sheet, the second is the one paid during the two
    // steps back.
    expect(sandbox.reservations()).toHaveLength(2);
  });

  test('who has paid before the booking shows it reads so, and is asked for no other password', async ({
    app,
    page,
    sandbox,
  }) => {
    const account = await sandbox.account({ email: `binh.${Date.now()}@marenne.example`, isMember: true });
    const { locator } = sandbox.book({ status: 'held', owner: account.email });
    // Fetched before the payment, this still shows the booking as held. As the answer to the
    // password it stands for a payment that the booking doesn't show yet.
    const held = await page.request.get(`${sandbox.url}/mobile/reservations?reservationLocator=${locator}`);
    sandbox.answer({ path: '/api/user/verifyOTPKovabank', body: await held.json() });
    await app.openSignedIn(account);
    await page.getByRole('tab', { name: 'My booking' }).click();
    await app.button(`Details: ${locator}`).click();
    await app.button('Pay now').click();
    await new PaymentStep(app, page).accept();
    await openMethod(app, 'Aurel');
    await app.goOn();
    // Any six digits will do here, since the answer to them is fixed above.
    await page.getByRole('textbox', { name: 'One-time password' }).fill('123456');
    await app.button('Confirm').last().click();
    const awaited = page.getByText('We are waiting for your bank’s word.');
    await expect(awaited).toBeVisible();
    await app.button('Close').click();
    // Without this wait the last check could be met by the old message, still on its way out.
    await expect(awaited).toBeHidden();
    await app.goOn();
    await expect(awaited).toBeVisible();
  });
});
