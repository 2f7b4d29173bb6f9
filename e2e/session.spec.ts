/*
 * Follows travellers with an account through logging in, logging out and being logged out by the
 * airline, in one tab or two. A second page in the same browser context shares the storage of the
 * first and thereby its session. The airline ends a session by answering 401, which the sandbox
 * gives until it is told otherwise. The tests then look at what stays on the screen and in the
 * browser: a person's own typing has to survive, but the next person must find none of it.
 */
import { moveClock } from '../scripts/testDay';
import { App, expect, test, withAccounts } from './helpers/app';
import { lookUp } from './helpers/bookingLookup';
import { CheckInSteps } from './helpers/checkInSteps';
import { comeBack, LATER_MS } from './helpers/comeBack';
import { comeFromGoogle } from './helpers/logins';
import { PassengerStep } from './helpers/passengerStep';
import { GOOD_CARD, PaymentStep } from './helpers/paymentStep';
import { throwAway } from './helpers/thrownAway';

withAccounts();

test('two tabs have one traveller: who logs out or in in one does so in the other', async ({
  app,
  page,
  sandbox,
}) => {
  const ann = await sandbox.account({ profile: { firstName: 'Ann', lastName: 'Berg' } });
  const bob = await sandbox.account({ profile: { firstName: 'Bob', lastName: 'Moor' } });
  await app.openSignedIn(ann);
  // Same context, same storage: the second tab has to know Ann without a login of its own.
  const otherPage = await page.context().newPage();
  const other = new App(otherPage, sandbox);
  await other.openHome();
  await expect(other.myAccount).toHaveAccessibleName('My account: Ann Berg');
  await other.myAccount.click();
  await expect(otherPage.getByText(ann.email)).toBeVisible();

  await page.bringToFront();
  await app.openFromMenu('Log out');
  await expect(other.button('Log in').first()).toBeVisible();
  await expect(otherPage.getByText(ann.email)).toBeHidden();

  await app.button('Log in').first().click();
  await app.logIn(bob);
  await expect(app.myAccount).toHaveAccessibleName('My account: Bob Moor');
  await expect(other.myAccount).toHaveAccessibleName('My account: Bob Moor');
  await other.myAccount.click();
  await expect(otherPage.getByText(bob.email)).toBeVisible();
  // A fresh start must find Bob in what is stored, and not Ann, who was there first.
  await page.reload();
  await expect(app.myAccount).toHaveAccessibleName('My account: Bob Moor');
  // What is encrypted may spell a short name by chance, but never in quotes.
  const kept = await page.evaluate(() => JSON.stringify(localStorage));
  // Stored texts that are JSON themselves are escaped once more here, so Ann may be followed by \"
  // instead of a plain quote; \\*" covers both.
  expect(kept).not.toMatch(/(Ann|Berg)\\*"|\+84\d{6}|079190001234/);
});

test('who books after somebody has logged out books for themselves, and a login on the way changes nothing else', async ({
  app,
  page,
  sandbox,
}) => {
  const ann = await sandbox.account({ profile: { firstName: 'Ann', lastName: 'Berg' } });
  const step = new PassengerStep(app, page);
  const payment = new PaymentStep(app, page);
  await app.openSignedIn(ann);
  const promotion = page.getByRole('textbox', { name: 'Promotion code' });
  await promotion.fill('COAST10');
  await step.reach(['Adult']);
  // Filled in from the account, which is why only the second traveller is typed.
  await expect(step.textField('First name', 1)).toHaveValue('Ann');
  await step.enterAdult(2, 'Carl');
  await app.openFromMenu('Log out');
  await expect(page.getByText(/^Log out now\?/)).toBeVisible();
  // With a trip under way the menu asks first, and "Stay" must leave everything as it was typed.
  await app.button('Stay').click();
  await expect(step.textField('First name', 2)).toHaveValue('Carl');
  await app.goOnTo('Make your journey yours');
  await payment.open();
  await payment.redeem('SEA50');
  await expect(payment.line('SEA50')).toBeVisible();
  await app.openFromMenu('Log out');
  // Searched inside the dialog, so that no other button of the same name is pressed.
  await page.getByRole('dialog').getByRole('button', { name: 'Log out' }).click();
  // The form stays open but is emptied for both travellers, also for Carl, who was typed by hand.
  await expect(step.textField('First name', 1)).toHaveValue('');
  await expect(step.textField('First name', 2)).toHaveValue('');

  await step.enterAdult(1, 'Bob');
  await step.enterAdult(2, 'Dora');
  await app.home.click();
  await app.button('Log in | Join').click();
  await comeFromGoogle(app, 'Bob');
  // The account is offered here instead of being written over Bob and Dora.
  await expect(page.getByRole('checkbox', { name: 'Use the details of my account' })).toBeVisible();
  await expect(step.textField('First name', 2)).toHaveValue('Dora');
  await app.goOnTo('Make your journey yours');
  await payment.open();
  await payment.payLater();
  await expect(page.getByText('You’re booked!')).toBeVisible();
  const [booked] = sandbox.reservations();
  // The i lets the names be stored in capitals. Nothing of the trip before the logout, not even
  // its voucher, may be in the reservation.
  expect(JSON.stringify(booked)).toMatch(/Bob.*Dora/i);
  expect(JSON.stringify(booked)).not.toMatch(/Ann|Berg|Carl|SEA50/i);
  await app.openFromMenu('Log out');
  await expect(page.getByText('You’re booked!')).toBeHidden();
  await expect(app.button('Log in').first()).toBeVisible();
  // The code typed at the start belonged to Ann, so it must not wait for the next one on this
  // computer.
  await expect(promotion).toHaveValue('');
});

test('whoever logs in goes on with the booking in view; a refused session leaves the check-in as it is', async ({
  app,
  page,
  sandbox,
}) => {
  const ann = await sandbox.account({ profile: { firstName: 'Ann', lastName: 'Berg' } });
  const { locator } = sandbox.book({ days: [1] });
  await app.open();
  await page.getByTestId('popup.login.button.close').click();
  await page.getByRole('tab', { name: 'My booking' }).click();
  await lookUp(app, locator);
  await expect(page.getByText(locator).first()).toBeVisible();
  await app.home.last().click();
  await app.button('Log in | Join').click();
  await app.logIn(ann);
  await expect(app.button('Log in')).toBeHidden();
  await expect(page.getByText(locator).first()).toBeVisible();

  const checkIn = new CheckInSteps(app);
  await app.button('Check-in').click();
  const refused = { status: 401, body: { message: 'TokenInvalid' } };
  // The seats are refused once but the profile each time. The session can't be saved that way,
  // while the check-in can go on as soon as the message is closed.
  sandbox.answer({ path: '/mobile/oci/seatSelectionOptions', ...refused, times: 1 });
  sandbox.answer({ path: '/mobile/users/profile', ...refused });
  await checkIn.chooseFlight();
  await expect(page.getByText('You have been logged out')).toBeVisible();
  await app.button('Close').click();
  await checkIn.choosePassengers('Lan Tran');
  await expect(page.getByText(locator).last()).toBeVisible();
});

test('whoever is logged out by the airline finds what they had typed: in a booking at once, in the account after a login', async ({
  app,
  page,
  sandbox,
}) => {
  const ann = await sandbox.account({ profile: { firstName: 'Ann', lastName: 'Berg' } });
  const step = new PassengerStep(app, page);
  // For a regular expression Playwright ignores exact; it matters for names given as text.
  const field = (name: string | RegExp) => page.getByRole('textbox', { name, exact: true }).last();
  const message = page.getByRole('heading', { name: 'You have been logged out' });
  // Ends the session from the airline's side. The answers are cleared only after the message is
  // there: cleared sooner, the profile might be read without a refusal, and left in place they
  // would also refuse the next login.
  const beLoggedOut = async () => {
    sandbox.answer({ path: '/mobile/users/profile', status: 401, body: { message: 'TokenInvalid' } });
    // Whoever comes back to the app after a while has their profile read.
    await comeBack(page, LATER_MS);
    await expect(message).toBeVisible();
    sandbox.clearAnswers();
  };
  await app.openSignedIn(ann);
  await step.reach(['Adult', 'Child']);
  await step.enterName(2, 'Carl', 'Berg');
  await step.enterName(3, 'Dora', 'Berg');
  await beLoggedOut();
  await app.button('Close').last().click();
  // Names typed for a booking don't wait for a login; they have to be there as soon as the message
  // is closed, and again after the tab was thrown away.
  await expect(step.textField('First name', 1)).toHaveValue('Ann');
  await expect(step.textField('First name', 2)).toHaveValue('Carl');
  await throwAway(page);
  await expect(step.textField('First name', 3)).toHaveValue('Dora');

  await app.openSignedIn(ann);
  await app.myAccount.click();
  await page.getByRole('tab', { name: 'Profile' }).click();
  await app.button('Change: Profile').click();
  await field(/^Middle name/).fill('Thi');
  await app.button('Add somebody we can call').click();
  await field('Family name').fill('Moor');
  await beLoggedOut();
  // Until the login nothing of Ann's profile may be seen, though the changes she hadn't saved are
  // still to come back to her.
  await expect(page.getByText('Ann', { exact: true })).toHaveCount(0);
  await app.button('Log in').last().click();
  await expect(message).toBeHidden();
  await app.logIn(ann);
  // Neither field was saved before the session ended, so the values can only come from what was
  // kept for Ann.
  await expect(field(/^Middle name/)).toHaveValue('Thi');
  await expect(field('Family name')).toHaveValue('Moor');
});

test('who comes next to a shared computer finds no names of whom the airline has logged out, also after a reload', async ({
  app,
  page,
  sandbox,
}) => {
  const ann = await sandbox.account({ profile: { firstName: 'Ann', lastName: 'Berg' } });
  const next = await sandbox.account({ profile: { firstName: 'Mai', lastName: 'Moor' } });
  const step = new PassengerStep(app, page);
  await app.openSignedIn(ann);
  await step.reach(['Adult']);
  await step.enterName(2, 'Carl', 'Berg');
  sandbox.answer({ path: '/mobile/users/profile', status: 401, body: { message: 'TokenInvalid' } });
  await comeBack(page, LATER_MS);
  await expect(page.getByRole('heading', { name: 'You have been logged out' })).toBeVisible();
  sandbox.clearAnswers();
  await throwAway(page);
  // Carl is still there, as nobody else has logged in yet. The login of Mai is what has to remove
  // him.
  await expect(step.textField('First name', 2)).toHaveValue('Carl');
  await app.openFromMenu('Log in');
  await app.logIn(next);
  await expect(step.textField('First name', 1)).toHaveValue('Mai');
  // Mai takes the first place with her own name, and the second one has to be empty.
  await expect(step.textField('First name', 2)).toHaveValue('');
});

test('whose session ends while they pay at check-in reads that it is paid', async ({
  app,
  page,
  sandbox,
}) => {
  sandbox.setParameter('feature_health_check_questionnaire', { enabled: false });
  const ann = await sandbox.account({ profile: { firstName: 'Ann', lastName: 'Berg' } });
  const { locator } = sandbox.book({ days: [1], seats: true });
  await app.openSignedIn(ann);
  const checkIn = new CheckInSteps(app);
  await page.getByRole('tab', { name: 'Check-in' }).click();
  await checkIn.lookUp(locator);
  await checkIn.chooseFlight();
  await checkIn.choosePassengers('Lan Tran');
  await checkIn.confirmWithBag();
  await new PaymentStep(app, page).chooseCard(GOOD_CARD);
  const otherPage = await page.context().newPage();
  const other = new App(otherPage, sandbox);
  await other.openHome();
  await other.home.click();
  // Keeps back the answer to the payment until the returned function is called, so that the
  // session can end in between.
  const answer = sandbox.hold(/changeSeatsAndAncillaries$/);
  await page.bringToFront();
  await app.button('Confirm').click();
  // The logout must come after the payment was sent; otherwise it would be tested that nobody can
  // pay without a session.
  await expect.poll(() => sandbox.requests(/changeSeatsAndAncillaries$/).length).toBe(1);
  await otherPage.bringToFront();
  await other.button('Log out').click();
  await expect(other.button('Log in').first()).toBeVisible();
  await page.bringToFront();
  // Only now does the payment succeed, in a tab whose session is gone. The page has to say both
  // that the money has arrived and that the check-in is still to be done.
  answer();
  await expect(page.getByText(`Your payment for booking ${locator} has arrived.`)).toBeVisible();
  await expect(page.getByText('You aren’t checked in yet')).toBeVisible();
  await app.button('Close').click();
  await expect(checkIn.lookUpField).toBeVisible();
});

test('where the sign-in service never answers, whoever is logged in finds home soon, and their boarding passes', async ({
  app,
  page,
  sandbox,
}) => {
  const { email: owner } = await app.openSignedIn();
  sandbox.book({ days: [1], seats: true, checkedIn: [1], owner });
  // The page is reloaded next, so the session has to be stored by now.
  await app.expectKept('session');
  // From here on the sign-in service is asked but stays silent, until speak() lets its answers go.
  const speak = sandbox.hold(/^\/(identitytoolkit|securetoken)\./);
  const openPasses = async () => {
    await page.reload();
    // The account shows within ten seconds, unless the machine is busy; the sign-in library itself waits for thirty.
    await expect(app.myAccount).toBeVisible({ timeout: 25_000 });
    await app.openFromMenu('Boarding passes');
  };
  const pass = page.getByRole('group', { name: 'Boarding pass, Lan Tran' });
  await openPasses();
  await expect(pass).toBeVisible({ timeout: 25_000 });

  // By then the last word for them has run out, and only the service has another.
  await page.context().addInitScript(moveClock, 2 * 3_600_000);
  await openPasses();
  await expect(app.button('Try again')).toBeVisible({ timeout: 50_000 });
  speak();
  // The passes could not be shown without the service; now that it answers, one press has to be
  // enough.
  await app.button('Try again').click();
  await expect(pass).toBeVisible();
});
