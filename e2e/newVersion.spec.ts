/*
 * Plays what an open app goes through when scripts it still needs can't be had. Either a new
 * version is published and the scripts of the earlier one are gone, or the connection drops
 * requests for certain scripts. The moment of publishing decides what a test shows: scripts
 * fetched before it still work in the page, and only those not yet asked for are missing. Most
 * tests therefore do part of a journey, publish, go on pressing, and then check what was kept;
 * several also compare the page's version before and after.
 */
import type { Sandbox } from '../sandbox/sandbox';
import { expect, withAccounts } from './helpers/app';
import { addBagTo } from './helpers/baggage';
import { FlightLists } from './helpers/flightLists';
import { test, versionOf } from './helpers/nextVersion';
import { PassengerStep } from './helpers/passengerStep';
import { GOOD_CARD, PaymentStep } from './helpers/paymentStep';
import { dayFromNow, SearchForm } from './helpers/searchForm';

// Skips the whole file, because the tests drop and count scripts by name, which needs a build that
// splits them.
test.skip(Boolean(process.env.APP_URL), 'The live build has all scripts in one.');

/**
 * The name goes into the pattern as it is, and anything may follow it, so 'RenderedHtml' also
 * matches a file with a hash behind that name. Characters with a meaning in patterns would have to
 * be escaped by the caller.
 */
const pathOf = (script: string) => new RegExp(`/_expo/.*${script}`);

/** Holds back what draws texts. All else that a trip needs comes with its own script. */
const holdTexts = (sandbox: Sandbox) => sandbox.answer({ path: pathOf('RenderedHtml'), drop: true });

test.describe('a new version is published, and the scripts of the one before are gone', () => {
  test('while somebody is at home: what they press opens, and the search is as they left it', async ({
    app,
    page,
    sandbox,
    nextVersion,
  }) => {
    await app.openHome();
    const before = await versionOf(page);
    const form = new SearchForm(app, page);
    await new PassengerStep(app, page).bring(['Child']);
    await form.chooseAirport('From', /Da Nang.*DAD/);
    await form.chooseAirport('To', /Ho Chi Minh.*SGN/);
    await form.chooseDays(dayFromNow(20), dayFromNow(25));
    // The form is filled by now, but the flights haven't been asked for. Publishing after the
    // search would leave nothing to fetch from the new version.
    sandbox.publish(nextVersion, { keepsEarlier: false });

    await form.search();
    await expect(new FlightLists(app, page).flight(0)).toBeVisible();
    // The flights are shown by another version than the one the form was filled in with, so what
    // the form holds after going back has outlived a new start.
    expect(await versionOf(page)).not.toBe(before);
    await page.goBack();
    await expect(app.button(/^Travellers.*1 Adult.*1 Child/)).toBeVisible();
    await expect(app.button(/^From.*DAD/)).toBeVisible();
    await expect(page.getByRole('group', { name: 'Departure' })).toContainText(dayFromNow(20).format('D'));
  });

  test('while somebody chooses flights: their choice stays, and they book it', async ({
    app,
    page,
    sandbox,
    nextVersion,
  }) => {
    await app.openHome();
    const before = await versionOf(page);
    // Held back before the search, so that the page of flights can't fetch this script while the
    // old version is still there. Otherwise nothing would be missing later.
    holdTexts(sandbox);
    await new SearchForm(app, page).findFlights(/Da Nang.*DAD/, /Ho Chi Minh.*SGN/, dayFromNow(20));
    sandbox.publish(nextVersion, { keepsEarlier: false });
    // The hold ends only after publishing. The other way round, the page could fetch the old
    // script in the gap between the two.
    sandbox.clearAnswers();

    const lists = new FlightLists(app, page);
    await lists.choose(1, 'Plus');
    const chosen = await lists.chosenTime();
    await app.goOn();
    const passengers = new PassengerStep(app, page);
    // The new version takes a moment to start, so its number is asked for until it differs. A
    // single look could still read the old page.
    await expect.poll(() => versionOf(page)).not.toBe(before);
    await expect(passengers.passenger(1)).toBeVisible();
    await passengers.enterAdult(1, 'Lan');
    await app.goOnTo('Make your journey yours');
    const payment = new PaymentStep(app, page);
    await payment.open();
    await payment.payBy(GOOD_CARD);
    await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
    const flown = sandbox.reservations()[0]?.journeys[0]?.segments[0]?.departure.localScheduledTime;
    // Characters 0 to 9 are the day and character 10 is the T, so `slice(11, 16)` leaves hours and
    // minutes, such as 08:30. If there were no reservation, `flown` would be undefined and this
    // check would fail.
    expect(flown?.slice(11, 16)).toBe(chosen);
  });

  test('what is missing on a page can be had at once, by a press', async ({
    app,
    page,
    sandbox,
    nextVersion,
  }) => {
    await app.openHome();
    holdTexts(sandbox);
    await new SearchForm(app, page).findFlights(/Da Nang.*DAD/, /Ho Chi Minh.*SGN/, dayFromNow(20));
    sandbox.publish(nextVersion, { keepsEarlier: false });
    sandbox.clearAnswers();
    const lists = new FlightLists(app, page);
    await lists.choose(0, 'Plus');
    // Starts to listen before the press. A load that happened before the waiting began would be
    // missed, and the await below would run into its time limit.
    const loaded = page.waitForEvent('load');
    await page
      .getByRole('link', { name: /^This comes with the new version/ })
      .first()
      .click();
    await loaded;
    // The fare was chosen before the page loaded anew, so a checked fare means that the choice was
    // carried across.
    await expect(lists.fare('Plus')).toBeChecked();
    await expect(page.getByRole('link', { name: /^This comes with the new version/ })).toHaveCount(0);
  });

  test('while somebody types names: they stay, whatever is looked at meanwhile', async ({
    app,
    page,
    sandbox,
    nextVersion,
  }) => {
    const passengers = new PassengerStep(app, page);
    await app.openHome();
    const before = await versionOf(page);
    await passengers.reach(['Adult']);
    await passengers.enterAdult(1, 'Lan');
    await passengers.enterName(2, 'Minh', 'Le');
    // Two travellers are partly entered, and nothing has been sent yet. What is read back at the
    // end can only come from what the app itself kept.
    sandbox.publish(nextVersion, { keepsEarlier: false });
    await app.button('Open menu').last().click();
    await app.button('News').click();
    await app.button('Direct to Copenhagen').click();
    await expect(page.getByRole('heading', { name: 'Direct to Copenhagen' }).last()).toBeVisible();
    expect(await versionOf(page)).not.toBe(before);
    await page.goBack();
    await expect(passengers.textField('First name', 1)).toHaveValue('Lan');
    await expect(passengers.choice('Nationality', 1)).toContainText('Vietnam');
    await expect(passengers.textField('First name', 2)).toHaveValue('Minh');
  });

  test('while somebody looks for a booking: the way back stays, and the code is for nobody else', async ({
    app,
    page,
    sandbox,
    nextVersion,
  }) => {
    const code = page.getByRole('textbox', { name: 'Booking code' });
    await app.openHome();
    const before = await versionOf(page);
    await page.getByRole('tab', { name: 'My booking' }).click();
    await code.fill('PAID01');
    sandbox.publish(nextVersion, { keepsEarlier: false });
    await app.home.last().click();
    await app.button('News').click();
    await app.button('Direct to Copenhagen').click();
    await expect.poll(() => versionOf(page)).not.toBe(before);
    await expect(page.getByRole('heading', { name: 'Direct to Copenhagen' }).last()).toBeVisible();
    await page.goBack();
    await expect(code).toBeInViewport();
    // The way back leads to this field, but the code typed before is not carried over, unlike the
    // travellers' names in the test before.
    await expect(code).toHaveValue('');
    // The second step back has to reach the search at home, which shows that the new start kept
    // the whole way and not just the last page.
    await page.goBack();
    await expect(app.button('Search flights')).toBeInViewport();
  });

  test('while somebody fills in the card form: they pay as if nothing had happened', async ({
    app,
    page,
    sandbox,
    nextVersion,
  }) => {
    const payment = new PaymentStep(app, page);
    await payment.reach();
    // The card form is opened before publishing, so it is already on the page when the old scripts
    // vanish.
    await payment.openCardForm();
    const before = await versionOf(page);
    sandbox.publish(nextVersion, { keepsEarlier: false });

    await payment.enterCard(GOOD_CARD);
    await expect(payment.line('Payment fee')).toBeVisible();
    await app.button('Confirm').click();
    await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
    // Here the version must stay the same, in contrast to the tests above: the payment is finished
    // in the page where it was begun.
    expect(await versionOf(page)).toBe(before);
    // Exactly one reservation shows that the payment neither got lost nor was made twice.
    expect(sandbox.reservations()).toHaveLength(1);
  });

  test('while the card form for a bag is still empty: it stays, though the flags of its countries are missing', async ({
    app,
    page,
    sandbox,
    nextVersion,
  }) => {
    const payment = new PaymentStep(app, page);
    await addBagTo(app, sandbox.book({ seats: true, fare: 'Light' }).locator);
    await payment.openCardForm();
    sandbox.publish(nextVersion, { keepsEarlier: false });
    await payment.enterCard(GOOD_CARD);
    await app.button('Confirm').click();
    await expect(app.button('Done')).toBeVisible();
  });
});

test.describe('with an account', () => {
  withAccounts();

  test('who logs in when the sign-in library has gone with its version starts the new one, and logs in there', async ({
    app,
    page,
    sandbox,
    nextVersion,
  }) => {
    const account = await sandbox.account();
    await app.open();
    await expect(page.getByTestId('popup.login.button.close')).toBeVisible();
    // The second script is what draws dialogs, and comes right after home.
    await expect.poll(() => sandbox.requests(pathOf('/index-')).length).toBe(2);
    sandbox.publish(nextVersion, { keepsEarlier: false });
    await app.logIn(account);
    await app.button('Start the new version').click();
    // The password typed before belongs to the old page and must not come along, so the login is
    // entered a second time in full.
    await expect(page.getByRole('textbox', { name: 'Password', exact: true })).toHaveValue('');
    await app.logIn(account);
    await expect(app.myAccount).toBeVisible();
  });
});

/** The scripts that a booking needs after the first page, in the order in which they come. */
const LATER_SCRIPTS = ['tripScript', 'RenderedHtml', 'formScript', 'FlagPicture'];

test('a connection that drops at each script of a booking holds nobody up for long', async ({
  app,
  page,
  sandbox,
}) => {
  // The first two requests for each script are dropped, and the third gets through.
  for (const script of LATER_SCRIPTS) sandbox.answer({ path: pathOf(script), drop: true, times: 2 });
  const payment = new PaymentStep(app, page);
  await payment.reach();
  await payment.payBy(GOOD_CARD);
  await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
  for (const script of LATER_SCRIPTS) {
    // A dropped request has no status above zero. The list [false, false, true] means two lost
    // tries, one that succeeded and no needless fourth. The script's name is passed along so that
    // a failure says which one it was.
    expect(
      sandbox.requests(pathOf(script)).map(({ status }) => status > 0),
      script,
    ).toEqual([false, false, true]);
  }
});

test('a page whose own script comes long before what it shares with others opens all the same', async ({
  app,
  page,
  sandbox,
}) => {
  // Six drops, against two per script in the test before, keep the shared script away long after
  // the page's own one has arrived.
  sandbox.answer({ path: pathOf('__common'), drop: true, times: 6 });
  await app.openHome();
  await page.getByRole('tab', { name: 'My booking' }).click();
  await expect(page.getByRole('textbox', { name: 'Booking code' })).toBeVisible();
});

test('where the connection stays away, only what is missing says so, and comes with it', async ({
  app,
  page,
  sandbox,
}) => {
  // A locator is looked up anew at each use, so it can be set up before the text exists and also
  // tell later that it has gone.
  const missing = page.getByText('This could not be loaded.');
  await app.openHome();
  holdTexts(sandbox);
  await new SearchForm(app, page).findFlights(/Da Nang.*DAD/, /Ho Chi Minh.*SGN/, dayFromNow(20));
  const lists = new FlightLists(app, page);
  await lists.choose(0, 'Light');
  await expect(missing.first()).toBeVisible();
  await expect(lists.fare('Light')).toBeChecked();
  sandbox.clearAnswers();
  // Nothing is pressed after the connection is back, so the page has to ask again by itself for
  // the message to vanish.
  await expect(missing).toHaveCount(0);
});
