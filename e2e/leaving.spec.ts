/*
 * Leaves bookings and forms half done, by going back or through the menu, and checks when the app
 * asks first. “Stay” has to keep what was entered and “Leave” has to let it go. Each test also
 * covers a way out that should cost nothing or bring no question, or looks at what remains after
 * the answer. The last two tests need the sign-in emulator, as an account is part of their story.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './helpers/app';
import { addBag } from './helpers/baggage';
import { findBooking } from './helpers/bookingLookup';
import { renewPassword } from './helpers/logins';
import { PassengerStep } from './helpers/passengerStep';
import { GOOD_CARD, PaymentStep } from './helpers/paymentStep';
import { dayFromNow, SearchForm } from './helpers/searchForm';

/**
 * One name per passenger, in order: the adult who is there from the start and the three that the
 * tests add. The place in the list plus one is the number of the passenger's fields.
 */
const family = ['Lan', 'Minh', 'Bao', 'An'];

/**
 * Asks about a booking; forms have a question of their own, which begins with “Leave this page?”.
 */
const question = (page: Page) => page.getByText(/^Leave this booking\?/);

async function enterFamily(step: PassengerStep): Promise<void> {
  for (const [index, name] of family.entries()) await step.enterName(index + 1, name, 'Tran');
}

async function expectFamily(step: PassengerStep): Promise<void> {
  for (const [index, name] of family.entries()) {
    await expect(step.textField('First name', index + 1)).toHaveValue(name);
  }
}

test('who goes back to the cheapest days goes on with the family’s names, and is asked before other days cost them', async ({
  app,
  page,
}) => {
  const step = new PassengerStep(app, page);
  const form = new SearchForm(app, page);
  await app.openHome();
  await step.bring(['Adult', 'Adult', 'Adult']);
  await form.enter(/Da Nang.*DAD/, /Ho Chi Minh.*SGN/, dayFromNow(20));
  await page.getByRole('checkbox', { name: 'Show me the cheapest days' }).click();
  await form.search();
  await app.goOn();
  await step.chooseFlight();
  await enterFamily(step);
  const chooseDay = (ahead: number) =>
    page.getByRole('radio', { name: dayFromNow(ahead).format('DD dddd') }).click();
  // One step back for each screen named here, which ends at the choice of days.
  for (const _ of ['passengers', 'flights']) await page.goBack();
  // Choosing another day doesn't ask yet; the question comes with going on, when the flights would
  // change.
  await chooseDay(21);
  await app.goOn();
  await expect(question(page)).toBeVisible();
  await app.button('Stay').click();
  await expect(question(page)).toBeHidden();

  // The day that was searched first, so the flights stay the same and the names have to be there
  // still.
  await chooseDay(20);
  for (const _ of ['days', 'flights']) await app.goOn();
  await expectFamily(step);
  for (const _ of ['passengers', 'flights']) await page.goBack();
  // Now the same change is made and accepted, after which the first name has to be empty.
  await chooseDay(21);
  await app.goOn();
  await app.button('Leave').click();
  await step.chooseFlight();
  await expect(step.textField('First name', 1)).toHaveValue('');
});

test('flights that were chosen don’t go unasked, though nobody has typed a name yet', async ({
  app,
  page,
}) => {
  await app.openHome();
  // The empty list adds nobody: one adult, with flights chosen and no name typed.
  await new PassengerStep(app, page).reach([]);
  await app.openFromMenu('Book a flight');
  await expect(question(page)).toBeVisible();
  await app.button('Leave').click();
  await expect(app.button('Search flights')).toBeInViewport();
});

test('a booking that is managed asks only about what was chosen for it', async ({ app, page, sandbox }) => {
  const { locator } = sandbox.book({ seats: true });
  const extras = app.button('Extras');
  await findBooking(app, locator);
  await extras.click();
  await expect(app.button(/^Baggage/)).toBeVisible();
  // Nothing has been chosen yet, so this step back has to lead out without a question.
  await page.goBack();
  await expect(extras).toBeInViewport();
  await extras.click();
  await addBag(app);
  await page.goBack();
  await expect(question(page)).toBeVisible();
  await app.button('Stay').click();
  // The price beside the baggage shows that the bag is still chosen after “Stay”.
  await expect(app.button(/^Baggage.*\$/)).toBeVisible();
  await app.openFromMenu('Flight status');
  await expect(question(page)).toBeVisible();
  await app.button('Leave').click();
  await expect(page.getByRole('tab', { name: 'Flight number' })).toBeVisible();
});

test('a card that was typed for what a booking still owes is asked for before the menu leads away', async ({
  app,
  page,
  sandbox,
}) => {
  const payment = new PaymentStep(app, page);
  // The card form asks with other words than a booking does.
  const form = page.getByText(/^Leave this page\?/);
  const { locator } = sandbox.book({ status: 'held' });
  await findBooking(app, locator);
  await app.button('Pay now').click();
  await payment.openCardForm();
  await payment.enterCardNumber(GOOD_CARD);
  await app.openFromMenu('Flight status');
  await expect(form).toBeVisible();
  await app.button('Stay').click();
  // Only checks that something is still there, as the field may group the digits in its own way.
  await expect(page.getByRole('textbox', { name: 'Card number', exact: true })).not.toHaveValue('');
  await app.openFromMenu('Flight status');
  await app.button('Leave').click();
  await expect(page.getByRole('tab', { name: 'Flight number' })).toBeVisible();
});

test.describe('who logs in on the way', () => {
  test.use({ invitesToSignIn: true });
  test.skip(!process.env.SIGN_IN_URL, 'Nobody can sign in without the sign-in emulator.');

  test('is back in the booking with the whole family, though they have looked at “Join” and forgotten the password', async ({
    app,
    page,
    sandbox,
  }) => {
    const account = await sandbox.account();
    const password = 'Wave@2027';
    const step = new PassengerStep(app, page);
    const address = page.getByRole('textbox', { name: 'E-mail address', exact: true });
    await app.open();
    await page.getByTestId('popup.login.button.close').click();
    await step.reach(['Adult', 'Adult', 'Adult']);
    await enterFamily(step);
    await app.openFromMenu('Log in | Join');
    await address.fill(account.email);
    await page.getByRole('link', { name: 'Join now' }).click();
    await expect(page.getByRole('heading', { name: 'Join' })).toBeVisible();
    await expect(address).toHaveValue(account.email);
    // One typed field is enough for the form to ask before it is left. The address alone came over
    // from the login.
    await page.getByRole('textbox', { name: 'Family name' }).fill('Tran');
    await page.goBack();
    await expect(page.getByText(/^Leave this page\?/)).toBeVisible();
    await app.button('Leave').click();

    await page.getByRole('link', { name: 'Forgot your password?' }).click();
    await expect(address).toHaveValue(account.email);
    // The new password takes the place of the one in `account`, and the login below has to use the
    // same one.
    await renewPassword(app, sandbox, { ...account, password });
    await expect(address).toHaveValue(account.email);
    await app.logIn({ ...account, password });
    await expect(page.getByRole('checkbox', { name: 'Use the details of my account' })).toBeVisible();
    // The names were typed before the login and have to outlast both it and the details that the
    // account offers.
    await expectFamily(step);
  });

  test('is asked about a friend’s name, not about what the account has filled in', async ({
    app,
    page,
    sandbox,
  }) => {
    const step = new PassengerStep(app, page);
    await app.open();
    await app.logIn(await sandbox.account());
    await step.reach([]);
    // Waits until the account has filled in the name; going back sooner would test an empty form.
    await expect(step.textField('First name', 1)).not.toHaveValue('');
    for (const _ of ['passengers', 'flights']) await page.goBack();
    // Reaching the search without an answer shows that no question stood in the way.
    await expect(app.button('Search flights')).toBeInViewport();

    await app.button('Search flights').click();
    await step.chooseFlight();
    // A name that differs from the account's is the traveller's own work, so the same way back now
    // has to ask.
    await step.textField('First name', 1).fill('Hoa');
    for (const _ of ['passengers', 'flights']) await page.goBack();
    await expect(question(page)).toBeVisible();
  });
});
