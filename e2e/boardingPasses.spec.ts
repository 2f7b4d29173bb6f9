/*
 * Follows boarding passes to the places where travellers look for them: the menu, the end of a
 * check-in, the trip and the list of passengers. The sandbox is given a booking with some
 * travellers checked in, or a check-in is done on the screens, and passOf then finds each pass by
 * its traveller's name. Codes are read from real pixels or from the PDF, as a scanner would do it.
 * Several tests drop the requests once a pass has been loaded, so that only a copy kept by the app
 * can still appear. `test` comes from checkInSteps, which adds the `checkIn` fixture.
 */
import { readFile } from 'node:fs/promises';
import type { Locator, Page } from '@playwright/test';
import { codeInPicture, codesInPdf } from '../sandbox/testCodes';
import { type App, expect, withAccounts } from './helpers/app';
import { findBooking, lookUp } from './helpers/bookingLookup';
import { CheckInSteps, test } from './helpers/checkInSteps';
import { comeBack } from './helpers/comeBack';
import { comeFromGoogle, renewPassword } from './helpers/logins';

/**
 * Used as an exact path for the sandbox, as the end of an address and inside a pattern for
 * page.route, so it must stay a plain path without a query.
 */
const PASSES = '/mobile/boardingPasses';

/**
 * Goes home first, so that tests can call it from a trip or from the end of a check-in.
 */
async function openPasses(app: App): Promise<void> {
  await app.home.click();
  await app.button('Boarding passes').click();
}

/**
 * One traveller has a pass for each flight, so this may find several. Tests with two flights
 * therefore take first() or count them.
 */
const passOf = (page: Page, name: string) => page.getByRole('group', { name: `Boarding pass, ${name}` });

/** Gives what a scanner reads on the screen, once the pass has come to rest. */
const codeOn = (pass: Locator) => async () =>
  codeInPicture(await pass.getByRole('img', { name: 'Code for the gate' }).screenshot());

/** Reads the pixels of a saved photo, which a browser can do better than we. */
async function asPng(page: Page, path: string): Promise<Buffer> {
  // As a data address the picture travels with the call, and the canvas may be read again
  // afterwards; a picture from a foreign address would block toDataURL.
  const address = `data:image/jpeg;base64,${(await readFile(path)).toString('base64')}`;
  // This function runs in the browser and sees nothing of the variables here, so the address is
  // handed over as an argument.
  const png = await page.evaluate(async (source) => {
    const picture = new Image();
    picture.src = source;
    // Before the picture is decoded its width and height may be 0, and the canvas would stay
    // empty.
    await picture.decode();
    const canvas = document.createElement('canvas');
    canvas.width = picture.width;
    canvas.height = picture.height;
    canvas.getContext('2d')?.drawImage(picture, 0, 0);
    return canvas.toDataURL('image/png');
  }, address);
  // Keeps what follows the first comma. In “data:image/png;base64,AAAA” the comma is at 21, so the
  // slice starts at 22 and gives “AAAA”.
  return Buffer.from(png.slice(png.indexOf(',') + 1), 'base64');
}

test.describe('signed in', () => {
  withAccounts();

  test('whoever is checked in finds a pass for each traveller, whose code a scanner reads on the screen and on the saved picture', async ({
    app,
    page,
    sandbox,
  }) => {
    const { email: owner } = await app.openSignedIn();
    // checkedIn counts travellers from 1, so the third has no pass and must not appear in the list
    // below.
    const { locator } = sandbox.book({
      route: 'DAD-SGN',
      passengers: ['adult', 'adult', 'adult'],
      seats: true,
      checkedIn: [1, 2],
      owner,
    });
    await openPasses(app);
    for (const name of ['Lan Tran', 'Minh Tran']) {
      const pass = passOf(page, name);
      await expect(pass).toContainText(locator);
      // “Lan Tran” becomes LAN TRAN, is split and turned round, and gives the surname TRAN and the
      // first name LAN, the order in which the code has them.
      const [surname, first] = name.toUpperCase().split(' ').reverse();
      // The name has a field of fixed width in these codes and is filled up with spaces. “ +”
      // takes as many as there are, so names of different length fit the same pattern.
      await expect.poll(codeOn(pass)).toMatch(new RegExp(`^M1${surname}/${first} +E${locator} DADSGNMQ`));
    }
    await expect(passOf(page, 'Mai Tran')).toBeHidden();

    const pass = passOf(page, 'Minh Tran');
    // Kept from the screen first, so that the saved picture is compared with what the traveller
    // saw, and not only with a pattern.
    const shown = await codeOn(pass)();
    const download = page.waitForEvent('download');
    await pass.getByRole('button', { name: 'Save as a picture' }).click();
    // path() waits for the end of the download. The photo is a JPEG, while the reader gets PNG
    // from screenshots, so asPng converts it first.
    expect(codeInPicture(await asPng(page, await (await download).path()))).toBe(shown);
    await expect(page.getByText('Saved on this device.')).toBeVisible();
  });

  test('a guest who logs in for the passes is led on to them, also by a new password or from Google; a closed login is forgotten', async ({
    app,
    page,
    sandbox,
  }) => {
    const account = await sandbox.account();
    const password = 'Wave@2027';
    const close = page.getByTestId('popup.login.button.close');
    const heading = page.getByRole('heading', { name: 'Boarding passes' });
    // Asks for the passes as a guest and ends at the open login. Each of the three rounds below
    // starts here and needs the user to be logged out.
    const logInForPasses = async () => {
      await openPasses(app);
      await page.getByRole('dialog').getByRole('button', { name: 'Log in' }).last().click();
      await expect(close).toBeVisible();
    };
    // Booked before the app opens, for the account whose password is renewed below. The passes can
    // appear only if that same account is logged in.
    sandbox.book({ route: 'DAD-SGN', checkedIn: [1], owner: account.email });
    await app.open();
    await close.click();

    await logInForPasses();
    await page.getByRole('textbox', { name: 'E-mail address', exact: true }).fill(account.email);
    await page.getByRole('link', { name: 'Forgot your password?' }).click();
    // The wish to see the passes has to outlast the whole way through the new password. In the
    // object the later `password` replaces the account's old one.
    await renewPassword(app, sandbox, { ...account, password });
    await app.logIn({ ...account, password });
    await expect(passOf(page, 'Lan Tran')).toBeVisible();
    await page.goBack();
    await expect(app.myAccount).toBeVisible();

    await app.openFromMenu('Log out');
    await logInForPasses();
    // Closing the login gives up the wish for the passes. The login from the menu that follows
    // must therefore end at the account, which the hidden heading confirms.
    await close.click();
    await app.openFromMenu('Log in | Join');
    await app.logIn({ ...account, password });
    await expect(app.myAccount).toBeVisible();
    await expect(heading).toBeHidden();

    await app.openFromMenu('Log out');
    await logInForPasses();
    await comeFromGoogle(app, 'Bob');
    // No booking was made for this account, so its empty list is the sign that the login led on to
    // the passes.
    await expect(page.getByText('There are no boarding passes in your account.')).toBeVisible();
  });

  test('a pass is sent to the address that the traveller types', async ({ app, page, sandbox }) => {
    // The sign-in stands inside the argument and is finished before the booking is made, because
    // the booking needs the owner's address.
    sandbox.book({ route: 'DAD-SGN', checkedIn: [1], owner: (await app.openSignedIn()).email });
    await openPasses(app);
    await app.button('Send by e-mail').click();
    const address = page.getByRole('textbox', { name: 'Email' });
    // An address without a domain must be stopped in the app. Had it been sent, it would be the
    // first request below, with the wrong recipient.
    await address.fill('lan@');
    await app.button('Send').last().click();
    await expect(page.getByText('Please check the e-mail address.').first()).toBeVisible();
    await address.fill('mai@marenne.example');
    await app.pressTwice(app.button('Send').last(), 5);
    await expect(page.getByText('Your e-mail is on its way.')).toBeVisible();
    // The first request must be the good address, and `others` must be empty: pressing twice may
    // not send two e-mails.
    const [request, ...others] = sandbox.requests('/boardingPasses');
    expect(request?.body).toMatchObject({
      sendEmail: true,
      emailRecipient: 'mai@marenne.example',
      locale: 'en',
    });
    expect(others).toEqual([]);
  });

  test('passes that can’t be fetched are not said to be missing, and come at the next try', async ({
    app,
    page,
    sandbox,
  }) => {
    const { email: owner } = await app.openSignedIn();
    await openPasses(app);
    const empty = page.getByText('There are no boarding passes in your account.');
    // Seen once while the list is truly empty, which proves that the locator finds the text. Its
    // absence after the failed requests then means something.
    await expect(empty).toBeVisible();
    await app.button('To the home page').click();

    sandbox.book({ route: 'DAD-SGN', checkedIn: [1], owner });
    // The app asks once more by itself.
    sandbox.answer({ path: PASSES, status: 500, times: 2 });
    await openPasses(app);
    await expect(page.getByText('We can’t reach Marenne right now.')).toBeVisible();
    await expect(empty).toBeHidden();
    // Both failures are used up by now, so this request gets the real list.
    await app.button('Try again').click();
    await expect(passOf(page, 'Lan Tran')).toBeVisible();

    // At the gate there may be no line.
    await page.goBack();
    sandbox.answer({ path: PASSES, drop: true });
    await openPasses(app);
    await expect(passOf(page, 'Lan Tran')).toBeVisible();
    // The pass shown without a line is the copy from the visit before, and the app has to say that
    // it may be old.
    await expect(page.getByText('This may be out of date', { exact: false })).toBeVisible();
  });

  test('the passes of a check-in are in the account’s list at once, without another request', async ({
    app,
    page,
    sandbox,
  }) => {
    sandbox.setParameter('feature_health_check_questionnaire', { enabled: false });
    const { email: owner } = await app.openSignedIn();
    const { locator } = sandbox.book({ days: [1], seats: true, owner });
    const steps = new CheckInSteps(app);
    await page.getByRole('tab', { name: 'Check-in' }).click();
    await steps.lookUp(locator);
    await steps.chooseFlight();
    await steps.choosePassengers('Lan Tran');
    await steps.finishWithoutExtras('Lan Tran');
    // The passes are asked for by the look-up, and then for the booking and the account.
    await expect.poll(() => sandbox.requests(PASSES).length).toBe(3);
    await app.button('Done').click();
    // From here on no list can be fetched, so the pass must have been put into the account's list
    // by the check-in itself. The three requests above had to be over first.
    sandbox.answer({ path: PASSES, drop: true });
    await openPasses(app);
    await expect(passOf(page, 'Lan Tran')).toBeVisible();
  });

  test('whoever checks in somebody else gets the pass that is made a moment later, and has it at the gate without a line', async ({
    app,
    page,
    sandbox,
    checkIn: steps,
  }) => {
    // The booking has no owner, so it isn't among the account's own trips and its pass can't come
    // from the account's list.
    const { locator } = sandbox.book({ days: [1], seats: true });
    await app.openSignedIn();
    // Set before the check-in, so that the pass isn't there yet when the check-in ends. The app
    // has to fetch it later by itself, while its page is open.
    sandbox.setManners({ lateMs: 8000 });
    await page.getByRole('tab', { name: 'Check-in' }).click();
    await steps.lookUp(locator);
    await steps.chooseFlight();
    await steps.choosePassengers('Lan Tran');
    await steps.finishWithoutExtras('Lan Tran');
    await app.button('Done').click();
    // The pattern takes every path that begins with /mobile/, so the look-up of the booking fails,
    // too, and not only the request for the passes.
    sandbox.answer({ path: /^\/mobile\//, drop: true });
    await steps.lookUp(locator);
    await expect(passOf(page, 'Lan Tran')).toBeVisible();
  });

  test('who has seen the pass by their trip finds it in the menu, too, without a line', async ({
    app,
    page,
    sandbox,
  }) => {
    const { email: owner } = await app.openSignedIn();
    const { locator } = sandbox.book({ days: [1], seats: true, checkedIn: [1], owner });
    await page.getByRole('tab', { name: 'My booking' }).click();
    await app.button(`Details: ${locator}`).click();
    // Listens before the click, so that a quick answer isn't missed. endsWith passes over
    // addresses that have a query after the path.
    const listRead = page.waitForResponse((answer) => answer.url().endsWith(PASSES));
    await app.button('Boarding pass').click();
    // The list must have arrived before the requests are dropped below, or there would be no copy
    // for the menu to show.
    await listRead;
    await app.button('Close').click();
    sandbox.answer({ path: /^\/mobile\//, drop: true });
    await openPasses(app);
    await expect(passOf(page, 'Lan Tran')).toBeVisible();
  });
});

test('after the check-in all passes come in one PDF, and by e-mail to the first traveller’s address', async ({
  app,
  page,
  sandbox,
  checkIn: steps,
}) => {
  const { locator } = sandbox.book({ days: [1], passengers: ['adult', 'adult'], seats: true });
  await findBooking(app, locator);
  await app.button('Check-in').last().click();
  await steps.chooseFlight();
  await steps.choosePassengers('Lan Tran', 'Minh Tran');
  await steps.finishWithoutExtras('Lan Tran', 'Minh Tran');
  await app.button('Next').click();
  // A pass that is scrolled aside still counts as visible for Playwright. Only toBeInViewport
  // shows that “Next” has moved on to the second one.
  await expect(steps.pass('Minh Tran')).toBeInViewport();

  const download = page.waitForEvent('download');
  await app.button('Download all').click();
  const file = await download;
  // The dot in “Lan.s” takes any sign in place of the apostrophe, and the number before .pdf is
  // left open.
  expect(file.suggestedFilename()).toMatch(/^Lan.s Boarding Passes - \d+\.pdf$/);
  const codes = codesInPdf(await readFile(await file.path()));
  // toEqual fixes the number of codes as well as their order, so a pass that is missing or comes
  // twice in the file fails here.
  expect(codes).toEqual([expect.stringMatching(/^M1TRAN\/LAN /), expect.stringMatching(/^M1TRAN\/MINH /)]);
  await app.button('Close').click();

  await app.button('E-mail all').click();
  await expect(page.getByRole('textbox', { name: 'Email' })).toHaveValue('lan@marenne.example');
  await page.getByRole('checkbox', { name: 'All in one file' }).click();
  await app.button('Send').last().click();
  await expect(page.getByText('Your e-mail is on its way.')).toBeVisible();
  // Index 1, because the PDF was asked for at the same path before. The two empty objects match
  // any traveller, but the length of the list must agree, so both have to be in the one e-mail.
  expect(sandbox.requests('/boardingPasses')[1]?.body).toMatchObject({
    emailRecipient: 'lan@marenne.example',
    mergePdfs: true,
    passengers: [{}, {}],
  });
  await app.button('Close').click();
  await app.button('Done').click();
  await expect(page.getByRole('heading', { name: 'You’re checked in' })).toBeHidden();
});

test('a guest finds the pass again from the menu, also when check-in has closed', async ({
  app,
  page,
  sandbox,
}) => {
  // This is how it is in the last hour before departure.
  sandbox.setParameter('ConditionTimeCheckIn', { enabled: true, time_min: 47, time_max: 48 });
  const steps = new CheckInSteps(app);
  // Only the first traveller is checked in. The second shows at the end that check-in itself is
  // closed, while the pass of the first can still be opened.
  const { locator } = sandbox.book({ days: [1], passengers: ['adult', 'adult'], checkedIn: [1] });
  await app.openHome();
  await openPasses(app);
  await expect(page.getByText('you find any boarding pass', { exact: false })).toBeVisible();
  await page.getByRole('dialog').getByRole('button', { name: 'Check-in' }).click();
  await steps.lookUp(locator);
  await steps.chooseFlight();
  await app.button(/^Lan Tran.*View boarding pass/).click();
  await expect(passOf(page, 'Lan Tran')).toBeVisible();
  await app.button('Close').click();
  await expect(passOf(page, 'Lan Tran')).toBeHidden();

  // Only the passes are dropped here. The pass that was opened a moment ago must come up again
  // from the app's copy.
  sandbox.answer({ path: PASSES, drop: true });
  await app.button(/^Lan Tran.*View boarding pass/).click();
  await expect(passOf(page, 'Lan Tran')).toBeVisible();
  await app.button('Close').click();
  await steps.choosePassengers('Minh Tran');
  // Choosing a traveller who isn't checked in yet gives the hours of online check-in instead of
  // letting them go on.
  await expect(page.getByRole('dialog').getByText('Online check-in is open')).toBeVisible();
});

test('where nobody can check in here, whoever is checked in finds their pass, and the others read what to do', async ({
  app,
  page,
  sandbox,
}) => {
  const steps = new CheckInSteps(app);
  const { locator } = sandbox.book({
    route: 'UIH-SGN',
    days: [1],
    passengers: ['adult', 'adult'],
    checkedIn: [1],
  });
  // The flight can be chosen although nobody can check in for it here: what happens next depends
  // on each traveller, a pass for the first and advice to go to the airport for the second.
  await steps.findBooking(locator);
  await steps.chooseFlight();
  await app.button(/^Lan Tran.*View boarding pass/).click();
  await expect(passOf(page, 'Lan Tran')).toBeVisible();
  await app.button('Close').click();
  await steps.choosePassengers('Minh Tran');
  await expect(page.getByRole('dialog')).toContainText('airport');
});

test('a guest without a line at the gate finds the pass that was there after the check-in', async ({
  app,
  page,
  sandbox,
  checkIn: steps,
}) => {
  const { locator } = sandbox.book({ days: [1], seats: true, gate: { ownSpelling: true } });
  await steps.begin(locator, 'Lan Tran');
  await steps.finishWithoutExtras('Lan Tran');
  // Two requests here, against three for a signed-in user, as a guest has no account whose list is
  // read. Both have to be over before the requests are dropped.
  await expect.poll(() => sandbox.requests(PASSES).length).toBe(2);
  await app.button('Done').click();
  await expect(steps.lookUpField).toBeInViewport();
  sandbox.answer({ path: /^\/mobile\//, drop: true });
  await steps.lookUp(locator);
  await expect(passOf(page, 'Lan Tran')).toBeVisible();
  await expect(page.getByText('This may be out of date', { exact: false })).toBeVisible();
  // The copy takes the place of the error. Showing both would tell a traveller with a good pass
  // that nothing was found.
  await expect(page.getByText('We can’t reach Marenne right now.')).toBeHidden();

  await app.button('Close').click();
  // This booking was never looked up on the device, so there is no copy. The error must appear,
  // and not the pass of the other booking.
  await steps.lookUpField.fill('ABC123');
  await steps.goOn();
  await app.expectMessage('We can’t reach Marenne right now.');
  await expect(passOf(page, 'Lan Tran')).toBeHidden();
});

test('passes that were left open after the check-in name the gate of now, and say when the flight is cancelled', async ({
  page,
  sandbox,
  checkIn: steps,
}) => {
  const { locator } = sandbox.book({ days: [1], seats: true });
  await steps.begin(locator, 'Lan Tran');
  await steps.finishWithoutExtras('Lan Tran');
  // Set only after the passes are on the screen, so they show the old gate until they are read
  // again. The stars let any host and any query through.
  await page.route(`**${PASSES}*`, async (route) => {
    const response = await route.fetch();
    // Whatever gate the sandbox gives, each one in the answer becomes 77: "gateNumber":"5" turns
    // into "gateNumber":"77".
    const text = (await response.text()).replace(/"gateNumber":"\w+"/g, '"gateNumber":"77"');
    // Passing `response` along keeps its status and headers, so that only the text differs from a
    // real answer.
    await route.fulfill({ response, body: text });
  });
  const legs = [{ flightLegStatus: { cancelled: true } }];
  sandbox.answer({ path: '/RESTv1/flightStatuses', body: [{ legs }] });
  // Coming back to the page makes the app read passes and flight status again, so both
  // replacements have to be in place before.
  await comeBack(page);
  await expect(passOf(page, 'Lan Tran')).toContainText('77');
  await expect(passOf(page, 'Lan Tran')).toContainText('This flight is cancelled');
});

test('a pass without a code sends its traveller to the counter, and the others have theirs', async ({
  app,
  page,
  sandbox,
  checkIn: steps,
}) => {
  // The second traveller is checked in like the first but gets no code, as if the counter still
  // had to see their papers.
  const { locator } = sandbox.book({ days: [1], passengers: ['adult', 'adult'], seats: true, atDesk: [2] });
  await steps.findBooking(locator);
  await steps.chooseFlight();
  await steps.choosePassengers('Lan Tran', 'Minh Tran');
  await steps.refuseExtras();
  await steps.confirm();
  await expect.poll(codeOn(passOf(page, 'Lan Tran'))).toMatch(/^M1TRAN\/LAN /);
  await app.expectMessage('There is no boarding pass for Minh Tran yet.');
  await app.button('Next').click();
  await expect(passOf(page, 'Minh Tran')).toContainText('Please take your papers to the check-in counter');
  const download = page.waitForEvent('download');
  await app.button('Download all').click();
  // A single code in the file: the traveller without one must neither spoil the download for the
  // other nor add an empty code to it.
  expect(codesInPdf(await readFile(await (await download).path()))).toEqual([
    expect.stringMatching(/^M1TRAN\/LAN /),
  ]);
});

test('whoever was checked in before opens the pass from the list of passengers', async ({
  app,
  page,
  sandbox,
}) => {
  const steps = new CheckInSteps(app);
  const { locator } = sandbox.book({
    days: [1],
    passengers: ['adult', 'adult'],
    seats: true,
    checkedIn: [2],
  });
  await steps.findBooking(locator);
  await steps.chooseFlight();
  await app.button(/^Minh Tran.*View boarding pass/).click();
  const pass = passOf(page, 'Minh Tran');
  await expect.poll(codeOn(pass)).toMatch(/^M1TRAN\/MINH /);
  // Opening one traveller's pass must not bring up the other, who isn't checked in.
  await expect(passOf(page, 'Lan Tran')).toBeHidden();
  await app.button('Close').click();
  await expect(pass).toBeHidden();
  // Closing the pass leads back to the list, where the other traveller can still be chosen.
  await expect(steps.passenger('Lan Tran')).toBeVisible();
});

test('whose pass is refused keeps nobody else of their booking from theirs', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({
    days: [1],
    passengers: ['adult', 'adult'],
    checkedIn: [1, 2],
    gate: { namesAskerOnly: true },
  });
  await findBooking(app, locator);
  // Set after the look-up, which may ask for passes, too, and would use up the refusal. Only one
  // request is refused, so the second traveller's pass must come in spite of the first answer.
  sandbox.answer({ path: PASSES, times: 1, status: 400 });
  await app.button('Boarding pass').click();
  await expect(passOf(page, 'Minh Tran')).toBeVisible();
});

test('who is checked in both ways finds the pass of the flight at hand first', async ({
  app,
  page,
  sandbox,
}) => {
  const steps = new CheckInSteps(app);
  const { locator } = sandbox.book({ route: 'DAD-SGN-DAD', days: [1, 2], seats: true, checkedIn: [1] });
  // The keys for the check-in below exist only in the sandbox's own record, so they are read from
  // there.
  const [booking] = sandbox.reservations();
  const data = {
    reservationNumber: booking?.number,
    reservationLocator: locator,
    journeyKey: booking?.journeys[1]?.key,
    passengers: [{ key: booking?.passengers[0]?.key }],
  };
  // Checks the traveller in for the way back, journeys[1], straight at the sandbox. This saves a
  // walk through the screens, which aren't the matter here.
  await page.request.post(`${sandbox.url}/mobile/oci/checkIn`, { data });
  await steps.findBooking(locator);
  await steps.chooseFlight(2);
  await app.button(/^Lan Tran.*View boarding pass/).click();
  // Both passes have to be there before their order is looked at; with a single one, first() would
  // say nothing about it.
  await expect(passOf(page, 'Lan Tran')).toHaveCount(2);
  // The pattern needs SGN before DAD, which is the way back chosen above. The pass of the outward
  // flight has them the other way round.
  await expect(passOf(page, 'Lan Tran').first()).toHaveText(/SGN.*DAD/);
});

test('whoever changes aircraft finds the pass of the next flight first, on the page left open and in the list', async ({
  app,
  page,
  sandbox,
  checkIn: steps,
}) => {
  const { locator } = sandbox.book({ route: 'DAD-SYD', days: [1], documents: true, seats: true });
  // The journey changes aircraft at HAN and so has two segments. The departure of the first one is
  // what the clock is moved by.
  const [first] = sandbox.reservations()[0]?.journeys[0]?.segments ?? [];
  const passes = passOf(page, 'Lan Tran');
  await steps.begin(locator, 'Lan Tran');
  await steps.refuseExtras();
  await steps.confirm();
  await expect(passes.first()).toHaveText(/DAD.*HAN/);
  // Two hours are 2 × 3,600,000 = 7,200,000 ms. By then the first flight has left, and the pass
  // for HAN to SYD is the one that is needed.
  const twoHoursLater = Date.parse(first?.departure.scheduledTime ?? '') + 2 * 3_600_000;
  // passTime takes a span and not a moment, so the present time is taken off: with a departure 20
  // hours ahead, the clock moves by 22 hours.
  await app.passTime(twoHoursLater - Date.now());
  await comeBack(page);
  await expect(passes.first()).toHaveText(/HAN.*SYD/);
  // Being first in the order isn't enough. The page that was left open must also have moved to
  // that pass.
  await expect(passes.first()).toBeInViewport();
  await app.button('Done').click();
  // The same order is checked once more on the other way in, where the passes are opened from the
  // list of passengers.
  await steps.lookUp(locator);
  await steps.chooseFlight();
  await app.button(/^Lan Tran.*View boarding pass/).click();
  await expect(passes.first()).toHaveText(/HAN.*SYD/);
});

test('whoever still stands at the gate after the planned time finds their pass by the booking', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ days: [1], seats: true, checkedIn: [1] });
  const [flight] = sandbox.reservations()[0]?.journeys[0]?.segments ?? [];
  const planned = Date.parse(flight?.departure.scheduledTime ?? '');
  await app.openHome();
  // Moves the clock to 15 minutes, or 900,000 ms, after the planned departure. The booking must
  // still offer its pass then, as a late flight may not have left.
  await app.passTime(planned + 15 * 60_000 - Date.now());
  await page.getByRole('tab', { name: 'My booking' }).click();
  await lookUp(app, locator);
  await app.button('Boarding pass').click();
  await expect(passOf(page, 'Lan Tran')).toBeVisible();
});

/** How people have set their browsers and screens. */
const screens: Record<string, (page: Page) => Promise<unknown>> = {
  'a browser that darkens pages': async (page) => {
    // This browser prefers dark colours, too, and says so.
    await page.emulateMedia({ colorScheme: 'dark' });
    // Playwright has no setting of its own for this, so it goes through the DevTools protocol,
    // which works only in Chromium.
    return (await page.context().newCDPSession(page)).send('Emulation.setAutoDarkModeOverride', {
      enabled: true,
    });
  },
  'colours of one’s own': (page) => page.emulateMedia({ forcedColors: 'active', colorScheme: 'dark' }),
  'a screen at 200 %': async (page) =>
    (await page.context().newCDPSession(page)).send('Emulation.setDeviceMetricsOverride', {
      ...{ width: 195, height: 422, deviceScaleFactor: 4, mobile: false },
    }),
};

// Each entry becomes a test of its own. At 200 % the page has 195 × 422 points of 4 × 4 pixels,
// that is 780 × 1688 pixels, as many as 390 × 844 points would have at a factor of 2.
for (const [name, set] of Object.entries(screens)) {
  test(`a scanner reads the pass on ${name}`, async ({ app, page, sandbox }) => {
    // Comes before the app is used, so that the pass is drawn under these settings from the start.
    await set(page);
    const steps = new CheckInSteps(app);
    const { locator } = sandbox.book({ days: [1], seats: true, checkedIn: [1] });
    await steps.findBooking(locator);
    await steps.chooseFlight();
    await app.button(/^Lan Tran.*View boarding pass/).click();
    const code = passOf(page, 'Lan Tran').getByRole('img', { name: 'Code for the gate' });
    // The screenshot below takes only what is in the window, and on the small screen the code may
    // lie further down.
    await code.scrollIntoViewIfNeeded();
    // Takes the whole window and not just the picture of the code, so that its surroundings count
    // as well: a code on a darkened page needs a light edge to be read.
    await expect.poll(async () => codeInPicture(await page.screenshot())).toMatch(/^M1TRAN\/LAN /);
  });
}

test('a printed boarding pass has its gate and its code uncovered', async ({ page, sandbox, checkIn }) => {
  await checkIn.begin(sandbox.book({ days: [1], seats: true }).locator, 'Lan Tran');
  await checkIn.finishWithoutExtras('Lan Tran');
  // Switches to the print styles only after the check-in, whose steps need the page as it is on a
  // screen.
  await page.emulateMedia({ media: 'print' });
  // A trial click does all of Playwright's checks without clicking. It fails if another element
  // lies over the gate, which a check for visibility wouldn't notice.
  await passOf(page, 'Lan Tran').getByText('Gate', { exact: true }).click({ trial: true });
  // Paper isn't limited to the window, so the code is looked for on the full page.
  await expect
    .poll(async () => codeInPicture(await page.screenshot({ fullPage: true })))
    .toMatch(/^M1TRAN\/LAN /);
});
