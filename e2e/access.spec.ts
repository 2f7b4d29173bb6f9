/*
 * Playwright tests that use the app in ways other than a finger on a large screen: by keys alone,
 * by what is said aloud, with a mouse that slips, on a small screen, with less motion. Those that
 * go by keys build a Keys over the page and walk on from wherever the focus stands, so the steps
 * depend on their order, and an expected place or title shows that the app has caught up. Whoever
 * expects something said calls listen before the app opens. The sandbox supplies bookings,
 * accounts and codes, and can delay an answer.
 */
import type { Locator } from '@playwright/test';
import { expect, test, withAccounts } from './helpers/app';
import { lookUp } from './helpers/bookingLookup';
import { CheckInSteps } from './helpers/checkInSteps';
import { Keys } from './helpers/keys';
import { PaymentStep } from './helpers/paymentStep';
import { dayFromNow, SearchForm } from './helpers/searchForm';
import { expectForEverybody } from './helpers/wcag';

/** Types what every form about a person asks for; ends on the nationality. */
async function enterPerson(keys: Keys, name: string, birthYear: string) {
  // The patterns hold on to the start of a name and mostly leave its end open, because a name can
  // go on with the value, as in "Nationality: Vietnam".
  await keys.fill(/^First name/, name);
  await keys.fill(/^Family name/, 'Tran');
  await keys.choose(/^Date of birth/);
  await keys.expectTitle('Date of birth');
  await keys.goTo(/^Year/);
  // Spreading the text gives one press for each digit: '1990' becomes 1, 9, 9, 0. Day and month
  // stay as the sheet offers them.
  await keys.press(...birthYear);
  await keys.choose(/^Confirm$/);
  // Confirm has to bring the focus back to the field, whose name now ends on the four digits of
  // the year.
  await keys.expectPlace(/^Date of birth: .*\d{4}$/);
  await chooseVietnam(keys, 'Nationality');
}

/**
 * Opens the list of countries, narrows it by typing, and picks with Space. The field's name goes
 * into a pattern as it is, so it must hold no sign that means something in a regular expression.
 * It serves both for the nationality and for the country of the card.
 */
async function chooseVietnam(keys: Keys, field: string) {
  await keys.choose(new RegExp(`^${field}`));
  await keys.expectPlace(field);
  await keys.type('viet');
  await keys.choose(/^Vietnam/, 'Space');
  await keys.expectPlace(`${field}: Vietnam`);
}

test('a trip is booked and paid by keyboard alone, and what changes is said', async ({
  app,
  page,
  sandbox,
}) => {
  // Triples the time limit, since this one test walks the whole way from the search to the paid
  // booking.
  test.slow();
  const keys = new Keys(page);
  await keys.listen();
  await app.openHome();

  // Whoever closes a sheet goes on where they were.
  await keys.choose(/^To$/);
  // Typing goes to whatever has the focus, so the sheet must have taken it before the first
  // letter.
  await keys.expectPlace('To');
  await keys.type('ho chi');
  await keys.expectSaid(/Airports found: 2/);
  await keys.choose(/^Ho Chi Minh/);
  await keys.expectPlace('Continue');
  await keys.press('Enter');
  await keys.expectPlace(/^To Ho Chi Minh/);
  await keys.expectSaid(/Departure: /);
  // Both presses count from where the focus stands: one place back from To, then Enter, which
  // opens the calendar. Anything that moved the focus in between would open something else.
  await keys.press('Shift+Tab', 'Enter');
  await keys.expectTitle('Choose a day');
  await keys.goTo(/day \d+, .*\d{4}$/);
  // The name of a day holds its price once that is known; the keys go on only then.
  await keys.expectPlace(/\$/);
  // Home leads to the first day of the week, a Monday whatever today is, so the test needs no
  // fixed date.
  await keys.press('PageDown', 'Home');
  await keys.expectPlace(/^Monday /);
  await keys.press('Enter');
  await keys.choose(/^Continue$/);
  await keys.expectPlace(/\d{4}/);
  await keys.choose(/^Travellers/);
  await keys.expectTitle('Travellers and cabin');
  // Makes it two travellers, the adult and a child, which is why two people are typed in further
  // down.
  await keys.choose(/^Increase: Child/);
  await keys.choose(/^Continue$/);
  await keys.expectPlace(/^Travellers/);
  // One way lies before Travellers, so the walk goes backwards.
  await keys.goTo(/^One way/, 'Shift+Tab');
  await keys.press('Space');

  await keys.choose(/^Search flights/);
  await keys.expectTitle('Choose your flight');
  // A flight is one button that names price, seats and times in a row, such as "Price from $89.50
  // Seats left: 4, 08:15 – ". The seats are a single digit before the comma, so "12," wouldn't
  // match.
  await keys.choose(/^Price from \$[\d.]+ Seats left: \d, \d\d:\d\d – /);
  await keys.choose(/^Light, \$[\d.]+, Seats left: \d/);
  await keys.expectSaid(/Total \$[\d.]+/);
  await keys.choose(/^Continue$/);

  await keys.expectTitle('Who is travelling?');
  // Continues with an empty form on purpose. The sheet that opens has to describe what is missing,
  // and closing it has to lead to the first field at fault, which then tells its own reason.
  await keys.choose(/^Continue$/);
  await keys.expectTitle('Please note');
  await expect(keys.place).toHaveAccessibleDescription(/first name of traveller 1/);
  await keys.choose(/^Close$/);
  await keys.expectPlace('First name');
  await expect(keys.place).toHaveAccessibleDescription('Please fill this in.');
  // The focus is on First name already. One step back lets the walk forwards in enterPerson come
  // upon that field again.
  await keys.press('Shift+Tab');
  for (const [name, birthYear] of [
    ['Lan', '1990'],
    ['Bao', '2019'],
  ] as const) {
    await enterPerson(keys, name, birthYear);
    if (name === 'Lan') await keys.fill(/^E-mail address/, 'lan@example.com');
    await keys.fill(/^Phone number/, '912345678');
  }
  await keys.choose(/^Continue$/);
  await keys.expectTitle('Extras');

  await keys.choose(/^Seats/);
  await keys.expectTitle('Add an extra');
  await keys.choose(/, available/);
  await keys.choose(/^Choose$/);
  // With the seat of the first traveller chosen, the question for the second one is said, and the
  // Enter below answers it.
  await keys.expectSaid(/Bao Tran: Choose a seat/);
  // An answer that comes sooner is the second half of a double press.
  await page.waitForTimeout(600);
  await keys.press('Enter');
  await keys.expectPlace(/^Seats/);
  await keys.choose(/^Continue$/);

  await keys.expectTitle('Payment');
  await keys.choose(/^I don’t carry any/, 'Space');
  await keys.choose(/^Credit or debit card, .*Fee: 1.5%/);
  await keys.expectTitle('Pay by card');
  // The same as with the travellers: an empty form is confirmed, and leaving the note, here by
  // Escape, has to put the focus on the first field to fill in. That is why the number can be
  // typed straight away.
  await keys.choose(/^Confirm$/);
  await keys.expectTitle('Please note');
  await keys.press('Escape');
  await keys.expectPlace('Card number');
  await keys.type('5555555555554444');
  await keys.expectSaid(/Total amount \$[\d.]+/);
  await keys.fill(/^Name on the card/, 'LAN TRAN');
  await keys.fill(/^Valid until/, '1230');
  await keys.fill(/^Security code/, '123');
  await chooseVietnam(keys, 'Country');
  await keys.choose(/^Province or city/);
  // Takes the city in either spelling, with or without the Vietnamese marks.
  await keys.choose(/^Da Nang|^Đà Nẵng/, 'Space');
  for (const [field, text] of [
    [/^Address/, '1 Bach Dang'],
    [/^City/, 'Da Nang'],
    [/^Postal code/, '550000'],
    [/^Mobile number/, '912345678'],
  ] as const)
    await keys.fill(field, text);
  await keys.choose(/^Confirm$/);
  await keys.expectTitle('Confirm with your bank');
  await new PaymentStep(app, page).enterBankCode();
  await keys.expectTitle('All done');
  // Exactly one: neither the refused attempts on the way nor a repeated press may have booked the
  // trip twice.
  expect(sandbox.reservations()).toHaveLength(1);
});

test.describe('with an invitation', () => {
  withAccounts();

  test('joining needs no pointer either', async ({ app, page, sandbox }) => {
    // Set before the app opens, so that it finds the introduction switched on when it starts.
    sandbox.setParameter('feature_onboarding', { enabled: true });
    const keys = new Keys(page);
    await keys.listen();
    // The time in the address makes a new one for each run, so that joining doesn't meet an
    // account from an earlier run.
    const email = `mai.${Date.now()}@marenne.example`;
    await app.open();
    // Before any key is pressed the focus rests on a heading, which gives the walk its starting
    // point.
    await expect(keys.place).toHaveRole('heading');
    await expect(page.getByRole('dialog', { name: 'Aurel' })).toBeVisible();
    await keys.choose(/^Close$/);
    await keys.choose(/^Log in/);
    await expect(page.getByRole('dialog', { name: 'Log in' })).toBeVisible();
    await keys.choose(/^Join now/);
    await keys.expectTitle('Join');
    await keys.choose(/^Title/);
    await keys.choose(/^Ms/, 'Space');
    await keys.expectPlace('Title: Ms');
    await enterPerson(keys, 'Mai', '1990');
    await keys.fill(/^ID or passport no./, '012345678');
    await keys.fill(/^E-mail address/, email);
    await keys.fill(/^Phone number/, '912345678');
    await keys.choose(/^I agree to the terms/, 'Space');
    await keys.choose(/^Join$/);
    await keys.fill(/^Password/, 'Wave@2027');
    await keys.fill(/^Repeat the password/, 'Wave@2027');
    await keys.choose(/^Confirm$/);
    await keys.expectPlace('Enter the code');
    await keys.type(sandbox.codeFor(email, 'registration') ?? '');
    await keys.expectTitle('Your account is ready. Please log in.');
    await keys.choose(/^Continue$/);
    await keys.fill(/^E-mail address/, email);
    await keys.fill(/^Password/, 'Wave@2027');
    // Enter in the password field sends the form; no button is looked for.
    await keys.press('Enter');
    await keys.expectSaid(/You are logged in/);
    await keys.expectPlace('My account: Mai Tran');
  });
});

test.describe('who is signed in', () => {
  withAccounts();

  test('finds a booking and changes their details by keyboard alone', async ({ app, page, sandbox }) => {
    // A booking with the sandbox's defaults, whose traveller is called Tran: the search below
    // needs that family name with the code.
    const { locator } = sandbox.book({});
    const keys = new Keys(page);
    await keys.listen();
    await app.open();
    await app.logIn(await sandbox.account({ isMember: true }));
    await keys.expectSaid(/You are logged in/);
    // From here on the keys lead to the bar at the bottom.
    await keys.goTo(/^My booking$/, 'Shift+Tab');
    await keys.press('Enter');
    await keys.choose(/^Use a code$/);
    await keys.fill(/^Booking code/, locator);
    await keys.fill(/^Family name/, 'Tran');
    await keys.press('Enter');
    await keys.expectTitle('Your trip');
    await expect(page.getByText('Your journey', { exact: true })).toBeVisible();
    await page.goBack();
    await page.goBack();
    // Two steps back, from the trip and from the form, must end on the very button that opened the
    // form.
    await keys.expectPlace('Use a code');

    await keys.goTo(/^Profile$/, 'Shift+Tab');
    await keys.press('Enter');
    await keys.choose(/^Change: Profile$/);
    // Editing opens in place and takes the focus to its first field. Saving, and Cancel further
    // down, give it back to the button that began the change.
    await keys.expectPlace(/^Title/);
    await keys.fill(/^Middle name/, 'Thi');
    await keys.choose(/^Save$/);
    await keys.expectSaid(/Saved/);
    await keys.expectPlace('Change: Profile');
    await keys.choose(/Add somebody we can call$/);
    await keys.expectPlace('Family name');
    await keys.choose(/^Cancel$/);
    await keys.expectPlace('Add somebody we can call');

    // The account closes with the session, and home goes on.
    await keys.goTo(/^My account$/, 'Shift+Tab');
    await keys.press('Enter');
    await keys.choose(/^Log out$/);
    await keys.expectSaid(/You have been logged out/);
    // The pressed button is gone together with the account, so the focus needs another place, and
    // one that can be seen.
    await expect(keys.place).toBeInViewport();
  });
});

test('the pages beside the booking keep to the rules for everybody, too', async ({ app, page, sandbox }) => {
  const { locator } = sandbox.book({ days: [1], passengers: ['adult', 'child'] });
  await app.open('/NewsDetail/news-cabin');
  await expect(page.getByText('The first aircraft with our new cabin')).toBeVisible();
  await expect(page.getByRole('list').getByRole('listitem')).toHaveCount(3);
  // Checked only after the text has shown, since a page still loading would pass with nothing on
  // it.
  await expectForEverybody(page);
  await app.button('Back').click();
  for (const entry of ['Flight status', 'Destinations']) {
    // Pages below the top one stay in the document, so the last match is the one on top. The open
    // menu is checked as a page of its own.
    await app.button('Open menu').last().click();
    await expectForEverybody(page);
    await app.button(entry).last().click();
    await expect(page.getByRole('heading', { name: entry, level: 1 })).toBeInViewport();
    await expectForEverybody(page);
  }
  // One step back for each of the two entries opened from the menu; the news page was left by its
  // own button.
  await page.goBack();
  await page.goBack();
  await page.getByRole('tab', { name: 'My booking' }).click();
  await lookUp(app, locator);
  await expect(page.getByText('Your journey', { exact: true })).toBeVisible();
  await expectForEverybody(page);

  const checkIn = new CheckInSteps(app);
  await checkIn.findBooking(locator);
  await checkIn.chooseFlight();
  await expect(checkIn.passenger('Lan Tran')).toBeVisible();
  await expectForEverybody(page);
});

test('the arrow keys choose among radio buttons and lead from tab to tab', async ({ app, page }) => {
  const keys = new Keys(page);
  await app.openHome();
  await keys.goTo(/^Return$/);
  // Among radio buttons an arrow moves the focus and chooses at once, so place and checked state
  // are tested together.
  await keys.press('ArrowRight');
  await keys.expectPlace('One way');
  await expect(keys.place).toBeChecked();
  await keys.press('ArrowLeft');
  await keys.expectPlace('Return');
  await expect(keys.place).toBeChecked();

  await keys.goTo(/^Home$/, 'Shift+Tab');
  await keys.press('ArrowLeft');
  await keys.expectPlace('Check-in');
  // Among tabs the arrow has only moved the focus; the page changes when Space is pressed.
  await keys.press('Space');
  await keys.expectTitle('Check-in');
});

test('what a small screen has no room for comes into view when it is there, and is said', async ({
  app,
  page,
}) => {
  // Comes before the app opens, because the app takes its sizes from the screen once.
  await page.setViewportSize({ width: 360, height: 640 });
  const keys = new Keys(page);
  await keys.listen();
  await app.openHome();
  await app.openFromMenu('Destinations');
  await page.getByRole('button', { name: 'Search', exact: true }).click();
  await keys.expectSaid(/Destinations: \d+/);
  // On so low a screen the results begin below the form, so the search itself has to scroll to
  // them.
  await expect(page.getByRole('heading', { name: 'Suggested destinations for you' })).toBeInViewport();

  const payment = new PaymentStep(app, page);
  await payment.reach();
  await payment.payLater();
  await app.button('Done').click();
  await keys.expectSaid(/is still waiting to be paid/);
  await expect(page.getByText(/is still waiting to be paid/)).toBeInViewport();
});

test('a long search is said to load, though the closed menu has never loaded', async ({
  app,
  page,
  sandbox,
}) => {
  const keys = new Keys(page);
  await keys.listen();
  await app.openHome();
  const form = new SearchForm(app, page);
  await form.enter(/Da Nang.*DAD/, /Ho Chi Minh.*SGN/, dayFromNow(20));
  await keys.expectSaid(/Departure: /);
  // Only a delay is given, so the answer is the usual one, three seconds late, which leaves time
  // for the loading to be said. It is set after the form is filled in, just before the search.
  sandbox.answer({ path: '/RESTv1/travelOptions', delayMs: 3000 });
  await form.search();
  await keys.expectSaid(/Loading/);
});

test('a small button takes presses beside it, too: a finger is wide', async ({ app, page }) => {
  await app.openHome();
  await app.openFromMenu('Destinations');
  const more = app.button('Increase: Length of the stay');
  // A box that can't be measured counts as 44 wide, so the next line fails instead of clicking
  // somewhere by chance.
  const { x, y, width, height } = (await more.boundingBox()) ?? { x: 0, y: 0, width: 44, height: 44 };
  expect(width).toBeLessThan(44);
  const before = await more.locator('..').innerText();
  // One pixel to the right of the button: at x 300 and width 32 the click lands on 333. The text
  // around the button holds the number, and must change.
  await page.mouse.click(x + width + 1, y + height / 2);
  await expect(more.locator('..')).not.toHaveText(before);
});

test.describe('with a mouse', () => {
  test.use({ hasTouch: false });

  test('a press counts though the hand moves, on letters and on pictures', async ({ app, page }) => {
    // Presses in the middle, drifts eight pixels in steps of one, and lets go. Browsers may take
    // that for selecting text or dragging a picture, hence one try on letters and one on an image.
    // The scroll comes first, since the mouse goes by places in the visible window.
    async function pressMoving(place: Locator) {
      await place.scrollIntoViewIfNeeded();
      const { x, y, width, height } = (await place.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
      await page.mouse.move(x + width / 2, y + height / 2);
      await page.mouse.down();
      await page.mouse.move(x + width / 2 + 8, y + height / 2, { steps: 8 });
      await page.mouse.up();
    }
    await app.openHome();
    const checkIn = page.getByRole('tab', { name: 'Check-in' });
    await pressMoving(checkIn.getByText('Check-in'));
    await expect(checkIn).toHaveAttribute('aria-selected', 'true');
    await page.getByRole('tab', { name: 'Home' }).click();
    await pressMoving(page.getByRole('link', { name: /^Hanoi/ }).locator('img'));
    await expect(page.getByRole('heading', { name: 'Hanoi' })).toBeVisible();
  });
});

test('pictures rest for whoever has asked their system for less motion', async ({ app, page }) => {
  // Asked for before the app opens, so the pictures rest from the start and the button offers to
  // let them move.
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await app.openHome();
  await app.button('Let the pictures move').click();
  await expect(app.button('Stop the moving pictures')).toBeVisible();
});
