/*
 * Books, changes, pays, checks in and searches, and calls throwAway between the steps to see what
 * the page still knows when it comes back. A test enters something, throws the page away, expects
 * the same thing again and then goes on from the restored page, so a lost step also stops the ones
 * after it. What the server holds is read from the sandbox, which prepares bookings and can hold
 * back an answer. Locators are looked up afresh at each use, which is why one made before a throw
 * still serves after it.
 */
import { expect, test, withAccounts } from './helpers/app';
import { findBooking } from './helpers/bookingLookup';
import { CheckInSteps } from './helpers/checkInSteps';
import { FlightLists } from './helpers/flightLists';
import { PassengerStep } from './helpers/passengerStep';
import { GOOD_CARD, PaymentStep } from './helpers/paymentStep';
import { dayFromNow, SearchForm } from './helpers/searchForm';
import { takeFreeSeat } from './helpers/seatMap';
import { throwAway } from './helpers/thrownAway';

/**
 * The order is that of the form: index plus one is the passenger's number, so both adults have to
 * stand before the children.
 */
const family = [
  { name: 'Lan', age: 34 },
  { name: 'Minh', age: 36 },
  { name: 'An', age: 8 },
  { name: 'Bo', age: 5 },
];

test('a family books, though the browser throws the page away at each step', async ({
  app,
  page,
  sandbox,
}) => {
  test.slow();
  const people = new PassengerStep(app, page);
  const lists = new FlightLists(app, page);
  const payment = new PaymentStep(app, page);
  await app.openHome();
  await people.bring(['Adult', 'Child', 'Child']);
  const form = new SearchForm(app, page);
  await form.chooseAirport('From', /Da Nang.*DAD/);
  await form.chooseAirport('To', /Ho Chi Minh.*SGN/);
  await form.chooseDays(dayFromNow(20), dayFromNow(25));

  // The tab is thrown away twice, while they look at something else.
  await page.getByRole('tab', { name: 'My booking' }).click();
  await throwAway(page);
  await expect(page.getByRole('textbox', { name: 'Booking code' })).toBeVisible();
  await throwAway(page);
  await page.getByRole('tab', { name: 'Home' }).click();
  // One adult is there from the start; one more adult and two children were added before the two
  // throws, which makes 2 Adult and 2 Child.
  await expect(app.button(/^Travellers.*2 Adult.*2 Child/)).toBeVisible();
  await form.search();
  await lists.choose(1, 'Plus');
  // Kept until the end, where it is compared with the departure that was really booked.
  const wayOut = await lists.chosenTime();

  await throwAway(page);
  await expect(lists.fare('Plus')).toBeChecked();
  await app.goOn();
  await expect(page.getByRole('heading', { name: 'Return', exact: true })).toBeVisible();

  // Here the page goes while the return flight is still open, so the list must come back without a
  // choice and take one.
  await throwAway(page);
  await lists.choose(0, 'Light');
  await app.goOn();
  for (const [index, { name, age }] of family.entries()) {
    await people.enterPerson(index + 1, name, age);
    await people.textField('Phone number', index + 1).fill('912345678');
  }
  // Just the two adults get an e-mail address, while the loop above gives everybody a phone
  // number.
  await people.textField('E-mail address', 1).fill('lan@example.com');
  await people.textField('E-mail address', 2).fill('minh@example.com');

  await throwAway(page);
  for (const [index, { name }] of family.entries()) {
    await expect(people.textField('First name', index + 1)).toHaveValue(name);
  }
  await app.goOnTo('Make your journey yours');

  await throwAway(page);
  await app.button(/^Baggage/).click();
  await page.getByRole('checkbox', { name: /^Checked bag, 20/ }).click();
  await app.button('Confirm').last().click();
  // Confirming the bag for Lan hands the turn to Minh. Both facts, the turn and the colour of
  // Lan's finished card, are noted before the throw and expected after it.
  const second = app.button(/MINH TRAN/);
  await expect(second).toHaveAttribute('aria-current', 'true');
  const first = app.button(/LAN TRAN/);
  // Read from the page instead of written down here, so a new shade in the design doesn't break
  // the test. The computed value has the same form as the one that toHaveCSS compares.
  const green = await first.evaluate((card) => getComputedStyle(card).backgroundColor);

  await throwAway(page);
  await expect(second).toHaveAttribute('aria-current', 'true');
  await expect(first).toHaveCSS('background-color', green);
  await app.button('Close').click();
  await expect(page.getByRole('heading', { name: 'Add an extra' })).toBeHidden();
  const total = await lists.total();

  await throwAway(page);
  // This waits until the bag and its price are back. The next line reads the total once and
  // doesn't retry, so without the wait it could read a page that is still filling.
  await expect(app.button(/^Baggage.*\$/)).toBeVisible();
  expect(await lists.total()).toBe(total);
  await payment.open();
  await payment.redeem('SEA50');
  await expect(payment.line('SEA50')).toBeVisible();

  await throwAway(page);
  await expect(page.getByText(/^We don’t keep voucher codes/)).toBeVisible();
  // The voucher is the exception among the things that come back: the page says that it wasn't
  // kept, and it has to be redeemed a second time before paying.
  await payment.redeem('SEA50');
  await expect(payment.line('SEA50')).toBeVisible();
  await payment.payBy(GOOD_CARD);
  await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
  const [booked] = sandbox.reservations();
  // Characters 11 to 15 are the hours and minutes: "2027-03-01T09:40:00" gives "09:40", the form
  // in which the list showed the chosen time.
  expect(booked?.journeys[0]?.segments[0]?.departure.localScheduledTime.slice(11, 16)).toBe(wayOut);
  expect(booked?.passengers.map(({ reservationProfile }) => reservationProfile.firstName)).toHaveLength(4);

  // Whoever didn't find it again would book once more.
  await throwAway(page);
  await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
  await page.reload();
  await expect(page.getByText(booked?.locator ?? '', { exact: true })).toBeVisible();
  await app.button('Done').click();
  await expect(app.button('Search flights')).toBeInViewport();
  // A finished booking leaves no travellers behind: the search is back at 1 Adult, not at the four
  // who have just booked. The throw after it must lead to the search too, not to the booking.
  await expect(app.button(/^Travellers.*1 Adult/)).toBeVisible();
  await throwAway(page);
  await expect(app.button('Search flights')).toBeInViewport();
});

test('a flight is changed, though the browser throws the page away at each step', async ({
  app,
  page,
  sandbox,
}) => {
  test.slow();
  const lists = new FlightLists(app, page);
  const payment = new PaymentStep(app, page);
  const { locator } = sandbox.book({ route: 'DAD-SGN-DAD', extras: ['bag-20'] });
  // A function, because the sandbox has to be asked again after the change. Journey 1 is the way
  // back, SGN to DAD, since the journeys count from zero.
  const flown = () => sandbox.reservations()[0]?.journeys[1]?.segments[0]?.departure.localScheduledTime;
  const before = flown();
  await findBooking(app, locator);

  await throwAway(page);
  await app.button('Change: Return flight').click();
  const day = app.button(/^Departure/);
  const later = dayFromNow(40);
  await day.click();
  await app.calendarDay(later).click();
  await app.button('Continue').click();
  await expect(day).toContainText(later.format('DD MMM YYYY'));

  await throwAway(page);
  // The new day was confirmed but not yet searched for, so it has to survive as an entry in the
  // form.
  await expect(day).toContainText(later.format('DD MMM YYYY'));
  await app.button('Search flights').click();
  await lists.choose(0, 'Plus');

  await throwAway(page);
  await expect(lists.fare('Plus')).toBeChecked();
  await app.goOnTo('Extras on your new flight');

  await throwAway(page);
  await payment.open();
  await payment.payBy(GOOD_CARD);
  await expect(app.button('Done')).toBeVisible();
  // The first ten characters are the date. The comparison with the old departure then shows that
  // the booking in the sandbox has changed, not just the page.
  expect(flown()?.slice(0, 10)).toBe(later.format('YYYY-MM-DD'));
  expect(flown()).not.toBe(before);

  // Nobody is asked to pay for it once more.
  await throwAway(page);
  await app.button('Done').click();
  await expect(app.button('Search flights')).toBeInViewport();
});

test('who looks for the bank’s code elsewhere reads that nothing was charged, and home names a card that is being charged', async ({
  app,
  page,
  sandbox,
}) => {
  const payment = new PaymentStep(app, page);
  await payment.reach();
  await payment.payBy('5555555555554444');
  await expect(payment.bank.getByRole('textbox')).toBeVisible();
  await throwAway(page);
  // The page is thrown away while the bank still waits for its code, so no payment has been
  // completed and the card can be chosen anew below.
  await expect(page.getByText(/^Your bank hasn’t confirmed the payment/)).toBeVisible();
  await app.button('Close').click();

  await payment.chooseCard(GOOD_CARD);
  // The answer must be held before Confirm is pressed, and the poll waits until the request has
  // arrived. Thrown away sooner, the page might never have sent the payment, and there would be
  // nothing unconfirmed for home to name.
  const answer = sandbox.hold('/mobile/reservations');
  await app.button('Confirm').click();
  await expect.poll(() => sandbox.requests('/mobile/reservations').length).toBeGreaterThan(0);
  await throwAway(page);
  answer();
  await expect(page.getByText(/Your payment isn’t confirmed yet/)).toBeVisible();
  await expect(app.button('Search flights')).toBeVisible();
});

test('two check in for a flight abroad, though the browser throws the page away at each step', async ({
  app,
  page,
  sandbox,
}) => {
  test.slow();
  sandbox.setParameter('feature_health_check_questionnaire', { enabled: false });
  const checkIn = new CheckInSteps(app);
  const { locator } = sandbox.book({
    ...{ route: 'DAD-SGN-SIN', days: [1, 2] },
    passengers: ['adult', 'adult'],
  });
  await checkIn.findBooking(locator);
  // The route has two flights, tomorrow and the day after; the last radio is the one from SGN to
  // SIN, the flight abroad.
  const flight = page.getByRole('radio', { name: /^Flight number:/ }).last();
  await flight.click();

  await throwAway(page);
  await expect(flight).toBeChecked();
  await checkIn.goOn();
  await checkIn.passenger('Minh Tran').click();

  await throwAway(page);
  await expect(checkIn.passenger('Lan Tran')).toBeChecked();
  // The click before the throw took Minh's tick away. That he is still without it shows that the
  // choice came back and not the state in which the step opens; the next click adds him again.
  await expect(checkIn.passenger('Minh Tran')).not.toBeChecked();
  await checkIn.passenger('Minh Tran').click();
  await checkIn.goOn();
  const seat = await takeFreeSeat(page);

  await throwAway(page);
  // Puts a hyphen before the letter at the end, as the passenger's row writes it: "12A" becomes
  // "12-A".
  await expect(checkIn.passenger('Lan Tran')).toContainText(seat.replace(/\D$/, '-$&'));
  await checkIn.goOn();
  await app.button('Confirm').last().click();
  await takeFreeSeat(page);
  await checkIn.enterPassport(1);
  await checkIn.enterPassport(2);

  await throwAway(page);
  const numbers = page.getByRole('textbox', { name: 'Document number' });
  await expect(numbers.first()).toHaveValue('C4120345');
  await expect(numbers.last()).toHaveValue('C4120345');
  await checkIn.goOn();
  await expect(page.getByRole('checkbox', { name: /^We carry none/ })).toBeVisible();

  await throwAway(page);
  await checkIn.confirm();
  await checkIn.expectPasses('Lan Tran', 'Minh Tran');
});

test.describe('where home invites guests to log in', () => {
  withAccounts();

  test('nobody is invited over the booking that comes back', async ({ app, page }) => {
    const people = new PassengerStep(app, page);
    const invitation = page.getByTestId('popup.login.button.close');
    await app.open();
    // Closed once at the start. The point of the test is that it doesn't come up again after the
    // throw, neither over the restored form nor over home.
    await invitation.click();
    await people.reach([]);
    await people.enterName(1, 'Lan', 'Tran');
    await throwAway(page);
    await expect(people.textField('First name', 1)).toHaveValue('Lan');
    await app.openFromMenu('Book a flight');
    await app.button('Leave').click();
    // Has to come before the check on the invitation: toBeHidden is content at once with something
    // that isn't there yet, so home must first be in view.
    await expect(app.button('Search flights')).toBeInViewport();
    await expect(invitation).toBeHidden();
  });
});

test('who looks for a passport elsewhere, or follows a link, finds the half-filled booking again', async ({
  app,
  page,
  sandbox,
}) => {
  const people = new PassengerStep(app, page);
  await app.openHome();
  await people.reach(['Child']);
  await people.enterName(1, 'Lan', 'Tran');
  await people.enterName(2, 'An', 'Tran');

  await throwAway(page);
  await expect(people.textField('First name', 1)).toHaveValue('Lan');
  await expect(people.textField('First name', 2)).toHaveValue('An');

  // Loads another address in the same tab, as a followed link would. The booking is left half
  // filled, and Back must find the second traveller as well.
  await page.goto(`${sandbox.url}/NewsDetail/news-menu`);
  await expect(page.getByText(/^Chef Mai/)).toBeVisible();
  await app.button('Back').click();
  await expect(people.textField('First name', 2)).toHaveValue('An');

  // A new address is a new visit.
  await app.openHome();
  await expect(app.button('Search flights')).toBeInViewport();
});

test('who compares the cheapest days finds the one that they chose, and behind it the search', async ({
  app,
  page,
}) => {
  const form = new SearchForm(app, page);
  const cheapest = page.getByRole('checkbox', { name: 'Show me the cheapest days' });
  await app.openHome();
  await form.enter(/Da Nang.*DAD/, /Ho Chi Minh.*SGN/, dayFromNow(20));
  await cheapest.click();
  await form.search();
  await page.getByRole('tab', { name: /^02-/ }).click();
  const day = page.getByRole('radio', { name: /11/ });
  await day.click();
  await expect(day).toBeChecked();

  await throwAway(page);
  await expect(day).toBeChecked();
  // The radio tells just the number of the day; this text shows that the month under the tab "02-"
  // came back with it.
  await expect(page.getByText('11 Feb 2027')).toBeVisible();
  // The history has to survive as well: one step back from the restored days leads to the search,
  // with the box still ticked.
  await page.goBack();
  await expect(app.button('Search flights')).toBeInViewport();
  await expect(cheapest).toBeChecked();
});

test('who looks for a place to go, or for a flight, finds what they had entered', async ({ app, page }) => {
  await app.openHome();
  await app.openFromMenu('Destinations');
  const budget = page.getByRole('textbox', { name: /budget/i });
  const places = () => page.getByRole('link', { name: /USD/ }).allInnerTexts();
  await app.button('Increase: Child').click();
  await app.button(/^Increase: Length of the stay/i).click();
  await budget.fill('120');
  await app.button('Search').last().click();
  // Results come late, so the list is awaited before it is noted. Noted while empty, it would
  // later equal a list that had come back with nothing.
  await expect.poll(places).not.toEqual([]);
  const found = await places();
  await throwAway(page);
  await expect(budget).toHaveValue(/120/);
  // Stands for the child added above.
  await expect(app.button('Decrease: Child')).toBeEnabled();
  await expect.poll(places).toEqual(found);

  await app.openHome();
  await app.openFromMenu('Flight status');
  await page.getByRole('tab', { name: 'Flight number' }).click();
  const number = page.getByRole('textbox').last();
  await number.fill('118');
  await throwAway(page);
  await expect(number).toHaveValue('118');
});
