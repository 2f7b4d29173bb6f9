/*
 * Lets requests fail a set number of times and checks that the app says so, keeps what it already
 * had and recovers at the next press. The number of failures has to fit the number of requests the
 * app makes: with two, its own second attempt fails as well and the message appears, while the
 * press after that gets the real answer. A failure is set just before the step that asks, or an
 * earlier request would use it up.
 */
import { expect, test, withAccounts } from './helpers/app';
import { addBag } from './helpers/baggage';
import { findBooking } from './helpers/bookingLookup';
import { CheckInSteps } from './helpers/checkInSteps';
import { PaymentStep } from './helpers/paymentStep';

const COULD_NOT = 'This could not be loaded.';

test('who pays by card gets the provinces at the next press', async ({ app, page, sandbox }) => {
  const { locator } = sandbox.book({ status: 'held' });
  await findBooking(app, locator);
  await app.button('Pay now').click();
  await new PaymentStep(app, page).openCardForm();

  sandbox.answer({ path: /provinces/, status: 500, times: 2 });
  // Matches "Country" alone or with a chosen value after a colon, but no longer name that merely
  // begins this way.
  await app.button(/^Country(:|$)/).click();
  await page.getByRole('radio', { name: 'Vietnam' }).click();
  await app.button(/^Province or city/).click();
  await expect(page.getByText(COULD_NOT)).toBeVisible();
  await app.button('Close').click();
  await app.button(/^Province or city/).click();
  await page.getByRole('radio', { name: 'Đà Nẵng' }).click();
  await expect(app.button('Province or city: Đà Nẵng')).toBeVisible();
  // Most countries have none to choose.
  await app.button(/^Country:/).click();
  // The search field is named after the country chosen so far, so its name is "Vietnam" here and
  // "Germany" the next time.
  await page.getByRole('textbox', { name: 'Vietnam' }).fill('Germ');
  await page.getByRole('radio', { name: 'Germany' }).click();
  await expect(app.button('Province or city: No province')).toBeVisible();
  // Here the server answers with an empty list, which must end in the same "No province" as for
  // Germany.
  sandbox.answer({ path: /FRA\/provinces/, body: { data: [] } });
  await app.button(/^Country:/).click();
  await page.getByRole('textbox', { name: 'Germany' }).fill('Fran');
  await page.getByRole('radio', { name: 'France', exact: true }).click();
  await expect(app.button('Province or city')).toContainText('No province');
});

test('extras that couldn’t be loaded keep nobody from their name at check-in, and can still be had', async ({
  app,
  page,
  sandbox,
}) => {
  sandbox.setParameter('feature_health_check_questionnaire', { enabled: false });
  const { locator } = sandbox.book({ days: [1], seats: true });
  const checkIn = new CheckInSteps(app);
  await checkIn.findBooking(locator);
  sandbox.answer({ path: '/mobile/ancillaryOptions', status: 500, times: 2 });
  await checkIn.chooseFlight();
  // Choosing the flight already asks for the extras. Waiting for that request shows that the first
  // failure falls here, before the passengers are chosen.
  await expect.poll(() => sandbox.requests('/mobile/ancillaryOptions').length).toBe(1);
  await checkIn.choosePassengers('Lan Tran');
  await expect(page.getByText(COULD_NOT)).toBeVisible();
  await app.button('Close').click();
  // Both failures are used up by now, so this attempt gets the extras.
  await app.button('Try again').click();
  await addBag(app);
  // The s flag lets the dot run across line breaks between the bullet and the bag.
  await expect(page.getByText(/^• .*Checked bag, 20 kg/s)).toBeVisible();
});

test.describe('signed in', () => {
  withAccounts();

  test('trips and messages that can’t be loaded are not “none”, and stay once they were there', async ({
    app,
    page,
    sandbox,
  }) => {
    // The account must exist before the booking, which is tied to it by its email address.
    const account = await sandbox.account();
    const { locator } = sandbox.book({ owner: account.email });
    const trip = app.button(`Details: ${locator}`);
    // The data of an account is asked for once more by itself.
    const fail = (path: string) => sandbox.answer({ path, status: 500, times: 2 });
    await app.openSignedIn(account);

    fail('/mobile/users/trips');
    await page.getByRole('tab', { name: 'My booking' }).click();
    await expect(page.getByText(COULD_NOT)).toBeVisible();
    await app.button('Try again').click();
    await expect(trip).toBeVisible();
    // The same failure as before, but now the trips were loaded once: they have to stay, with a
    // notice instead of the error.
    fail('/mobile/users/trips');
    await app.button('Refresh').click();
    await expect(page.getByRole('link', { name: /^This may be out of date/ })).toBeVisible();
    await expect(trip).toBeVisible();
    await page.goBack();

    fail('/mobile/pushNotifications');
    await app.button('Messages').click();
    // The messages were there when their reader logged in.
    const outdated = page.getByRole('link', { name: /^This may be out of date/ }).last();
    await expect(outdated).toBeVisible();
    // Pressing the notice asks again, which works as the two failures are spent, and the notice
    // goes.
    await outdated.click();
    await expect(outdated).toBeHidden();
    await expect(page.getByRole('link', { name: /^Unread/ }).first()).toBeVisible();
  });
});
