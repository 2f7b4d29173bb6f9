/*
 * Walks the main journeys with `feature_serverless` switched off, which makes the app use the
 * airline's older backend. The hook before each test sets that parameter, so it is in place when
 * the app first opens. The hook after each test reads the sandbox's log of requests, so a journey
 * that looks right on the page still fails if the app asked for something this backend refused.
 * Only the last test switches between the backends itself, and it ends on the older one.
 */
import type { Page } from '@playwright/test';
import { type App, expect, test, withAccounts } from './helpers/app';
import { findBooking } from './helpers/bookingLookup';
import { CheckInSteps } from './helpers/checkInSteps';
import { join } from './helpers/logins';
import { openMethod } from './helpers/outsidePayment';
import { PassengerStep } from './helpers/passengerStep';
import { GOOD_CARD, PaymentStep } from './helpers/paymentStep';

// The airline can serve the app from its older backend. The main roads of each area, once more.

const OLDER = { enabled: false };

test.beforeEach(({ sandbox }) => sandbox.setParameter('feature_serverless', OLDER));

/** Checks that nothing was asked that this backend doesn't know. It may refuse a token that is an hour old. */
test.afterEach(({ sandbox }) => {
  // A request without a status counts as 0 here and so isn't taken for a failure. Of the statuses
  // from 400 up, only 401 is let through.
  const failed = sandbox.requests(/^\/api\//).filter(({ status = 0 }) => status >= 400 && status !== 401);
  // Compares lists of texts rather than a number, so that a failure names each refused request
  // with its status, method and path.
  expect(failed.map(({ status, method, path }) => `${status} ${method} ${path}`)).toEqual([]);
  // With no request to `/api/` at all, the check above would pass too. Asking for the language
  // keys proves that the app did talk to this backend.
  expect(sandbox.requests('/api/language/getKeysByLanguage').length).toBeGreaterThan(0);
});

const booked = ({ page }: App) => page.getByRole('heading', { name: 'You’re booked!' });
/**
 * Names match by part and in any case unless `exact` is set. 'Password' would then also find
 * 'Present password' and 'Repeat the password'.
 */
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });

test('messages, news, flights of today and places to go, in either language', async ({ app, page }) => {
  await app.openHome();
  await app.button('Messages').click();
  await page.getByRole('link', { name: 'Unread: New: direct flights to Copenhagen' }).click();
  await page.getByRole('link', { name: 'Twelve new pilots from the coast' }).click();
  await expect(page.getByText('received their wings')).toBeVisible();

  await app.openHome();
  await app.openFromMenu('Flight status');
  // Home has a button "From", too.
  await expect(page.getByRole('heading', { name: 'Is your flight on time?' })).toBeVisible();
  await app.button('From').click();
  await page.getByText('Da Nang - DAD').click();
  await app.button('To').click();
  await page.getByText('Busan - PUS').click();
  await app.button('Search').click();
  await expect(page.getByRole('link', { name: /MQ414/ })).toBeVisible();

  await app.openHome();
  await app.changeLanguage('Tiếng Việt', 'Continue');
  // From here on the app speaks Vietnamese, so buttons and texts are looked for by their
  // Vietnamese names.
  await page.getByRole('button', { name: 'Mở menu' }).click();
  await page.getByText('Điểm đến').last().click();
  await expect(page.getByRole('link', { name: /Hà Nội/ })).toBeVisible();
});

test('a card pays a flight, and its booking can be found', async ({ app, page, sandbox }) => {
  const payment = new PaymentStep(app, page);
  await payment.reach();
  await payment.payBy(GOOD_CARD);
  await expect(booked(app)).toBeVisible();
  const [booking] = sandbox.reservations();
  await findBooking(app, booking?.locator ?? '');
  await expect(page.getByText('Paid', { exact: true })).toBeVisible();
  // This backend doesn't say what may be done with it.
  await expect(page.getByRole('link', { name: /^Call us \+84/ })).toBeVisible();
});

test('a passport that is known isn’t asked for once more at check-in, only the companion’s', async ({
  app,
  page,
  sandbox,
}) => {
  sandbox.setParameter('feature_health_check_questionnaire', { enabled: false });
  // Two adults travel, but a document is on record for one. The first number must therefore be
  // there already, and only the second passport is typed in.
  const { locator } = sandbox.book({
    route: 'DAD-SIN',
    days: [1],
    passengers: ['adult', 'adult'],
    seats: true,
    documents: 1,
  });
  const checkIn = new CheckInSteps(app);
  await checkIn.begin(locator, 'Lan Tran', 'Minh Tran');
  const numbers = page.getByRole('textbox', { name: 'Document number' });
  // Waits until the known number has been filled in. Eight word characters in a row are enough;
  // which number it is doesn't matter here.
  await expect(numbers.first()).toHaveValue(/\w{8}/);
  await checkIn.enterPassport(2);
  await checkIn.goOn();
  await checkIn.confirm();
  await checkIn.expectPasses('Lan Tran', 'Minh Tran');
});

test.describe('who has an account', () => {
  withAccounts();

  test('pays from the wallet of the club, and has the booking among the trips', async ({
    app,
    page,
    sandbox,
  }) => {
    const account = await sandbox.account({ isMember: true });
    await app.openSignedIn(account);
    // The account fills the form in.
    await new PassengerStep(app, page).reach([]);
    await app.goOnTo('Make your journey yours');
    const payment = new PaymentStep(app, page);
    await payment.open();
    await payment.accept();
    await openMethod(app, 'Aurel');
    await app.goOn();
    const password = field(page, 'One-time password');
    await expect(password).toBeVisible();
    // The code is read only after the field is in view, because the app must have asked for one
    // before the sandbox can tell it.
    await password.fill(sandbox.codeFor(account.email, 'walletPayment') ?? '');
    await app.button('Confirm').last().click();
    await expect(booked(app)).toBeVisible();
    await app.button('Done').click();
    await page.getByRole('tab', { name: 'My booking' }).click();
    await expect(page.getByText(sandbox.reservations()[0]?.locator ?? '', { exact: true })).toBeVisible();
  });

  test('joins, logs in, tells another number and chooses another password', async ({ app, page }) => {
    // The present time makes the address new in each run, so joining doesn't meet an account from
    // an earlier one.
    const account = { email: `mai.${Date.now()}@marenne.example`, password: 'Wave@2027' };
    await app.open();
    await join(app, account);
    await app.button('Continue').click();

    await app.logIn(account);
    await app.myAccount.click();
    await page.getByRole('link', { name: 'Change password' }).click();
    await field(page, 'Present password').fill(account.password);
    await field(page, 'Password').fill('Coast@2028');
    await field(page, 'Repeat the password').fill('Coast@2028');
    await app.button('Confirm').click();
    await expect(page.getByText('Your password has been changed.')).toBeVisible();
    await app.button('Close').last().click();
    await page.getByRole('tab', { name: 'Profile' }).click();
    await expect(page.getByText('012345678')).toBeVisible();
    await app.button('Change: Contact').click();
    await field(page, 'Phone number').fill('987654321');
    await app.button('Save').click();
    await expect(page.getByText(/987654321/)).toBeVisible();
  });

  test('stays logged in, and finds the same trips, whichever backend the next start is with, hours later', async ({
    app,
    page,
    sandbox,
  }) => {
    const account = await sandbox.account();
    const { locator } = sandbox.book({ owner: account.email });
    const newer = { enabled: true, baseUrl: sandbox.url };
    sandbox.setParameter('feature_serverless', newer);
    await app.openSignedIn(account);
    // Waits until the session has been stored. The loop below opens the app anew, and without a
    // stored session it would find nobody logged in.
    await app.expectKept('session');
    for (const backend of [OLDER, newer, OLDER]) {
      // Parameter and answers are set before home opens, as the app picks its backend at the
      // start. The outage pattern spares `/mobile/parameters`: for the older backend everything
      // else under `/mobile/` answers 503, but the app can still learn which one to use.
      sandbox.setParameter('feature_serverless', backend);
      // An outage like this is why an airline would turn back to the older backend.
      if (backend === OLDER) sandbox.answer({ path: /^\/mobile\/(?!parameters)/, status: 503 });
      else sandbox.clearAnswers();
      await app.openHome();
      await expect(app.myAccount).toHaveAccessibleName('My account: Lan Tran');
      // No dialog may be open, so neither the change of backend nor the hours gone by may lead to
      // a question or a new login.
      await expect(page.getByRole('dialog')).toHaveCount(0);
      await page.getByRole('tab', { name: 'My booking' }).click();
      await expect(page.getByText(locator, { exact: true })).toBeVisible();
      // 3,600,000 milliseconds are one hour. It passes at the end of each round, so the second and
      // third starts meet a session that has grown older by one and two hours.
      await app.passTime(3_600_000);
    }
  });
});
