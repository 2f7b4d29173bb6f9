/*
 * Checks what the browser's back button does throughout the app: which pages and sheets count as a
 * step, what a step back closes and what it has to leave as it was. Tests walk to a place with the
 * helpers, go back and look at what is in view. Several start from about:blank, so that arriving
 * there again proves that the app has left no surplus entries in the history. Others slow down the
 * browser or hold an answer, to bring about an order of events that would otherwise be rare.
 */
import type { Locator } from '@playwright/test';
import { expect, test, withAccounts } from './helpers/app';
import { findBooking, lookUp } from './helpers/bookingLookup';
import { CheckInSteps } from './helpers/checkInSteps';
import { FlightLists } from './helpers/flightLists';
import { goAndPay } from './helpers/outsidePayment';
import { PassengerStep } from './helpers/passengerStep';
import { dayFromNow, SearchForm } from './helpers/searchForm';
import { takeFreeSeat } from './helpers/seatMap';
import { SeveralStops } from './helpers/severalStops';

test('the browser’s back button leads from an opened link to home, also after a reload', async ({
  app,
  page,
}) => {
  const article = page.getByText('Marenne Air now flies from Hanoi');
  // Gives the history a known entry below the app. After the link is opened the steps back should
  // be article, home, about:blank, although home itself was not visited.
  await page.goto('about:blank');
  await app.open('/NewsDetail/news-copenhagen');
  await expect(article).toBeVisible();
  // The reload starts the app anew on an entry that it has already prepared. Were home put below
  // the article a second time, the last step back would end there and not at about:blank.
  await page.reload();
  await expect(article).toBeVisible();
  await expect(page).toHaveURL(/\/NewsDetail\/news-copenhagen$/);
  await page.goBack();
  await expect(app.home).toBeInViewport();
  await expect(page).toHaveURL(/:\d+\/$/);
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test('back from a page of the side menu is home', async ({ app, page }) => {
  await app.openHome();
  await app.home.click();
  await app.button('News').click();
  await app.button('A quieter cabin takes off').click();
  await expect(app.button('News').first()).not.toBeInViewport();
  await expect(app.home).not.toBeInViewport();
  await page.goBack();
  await expect(app.home).toBeInViewport();
});

test('a page whose script can’t be had says so, and opens when the connection is back', async ({
  app,
  page,
  context,
}) => {
  await app.openHome();
  const banner = page.getByRole('link', { name: 'The coast is closer now' }).first();
  await expect(banner).toBeVisible();
  // Home is loaded by now, but the script of the banner's page still has to be fetched, and that
  // is what fails.
  await context.setOffline(true);
  await banner.click();
  await expect(page.getByText(/We can’t reach Marenne/)).toBeVisible();
  await context.setOffline(false);
  // Nothing is pressed in between: the page has to try again by itself once the connection
  // returns.
  await expect(page.locator('iframe')).toBeVisible();
});

test('back closes what lies above home, and then leaves the app', async ({ app, page }) => {
  await page.goto('about:blank');
  await app.openHome();
  const day = dayFromNow(20);
  const tour = new SeveralStops(app, page);
  // Each pair holds what opens a sheet and something to be seen inside it. Locators look for their
  // element when they are used, so they can be built before the tour has been started.
  const sheets: [opener: Locator, inside: Locator][] = [
    [app.button(/^Travellers/), app.button('Increase: Child')],
    [app.button(/^Currency/), page.getByRole('radio', { name: /VND/ })],
    [tour.flight(2).getByRole('button', { name: /^From/ }), page.getByText('City/Airport code')],
    [tour.flight(1).getByRole('button', { name: /^Departure/ }), app.calendarDay(day)],
  ];
  await tour.start();
  // Fills in the first flight, so that the loop can tell a step back that closes a sheet from one
  // that also loses the form.
  await tour.enter(1, { from: /^Da Nang/, to: /^Hanoi/, day });
  for (const [opener, inside] of sheets) {
    await opener.click();
    await expect(inside).toBeInViewport();
    await page.goBack();
    await expect(inside).toBeHidden();
    await expect(tour.flight(1)).toContainText('Hanoi');
  }
  // A sheet that a button has closed is no step either.
  await app.button(/^Travellers/).click();
  await app.button('Continue').click();
  await expect(page.getByRole('dialog')).toBeHidden();
  // Going forward must not bring the closed sheet back, and afterwards a single step back has to
  // leave the app.
  await page.goForward();
  await expect(page.getByRole('dialog')).toBeHidden();
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test('a step of the app’s own that a busy browser takes late closes nothing', async ({ app, page }) => {
  // Init scripts run before the scripts of the page, so this listener is the first to hear of a
  // popstate and can withhold it from the app's own. The history has already moved by then; just
  // the news of it comes 1.5 seconds late, as a copy with the same state.
  await page.addInitScript(() => {
    const isLate = new WeakSet<Event>();
    const delayed = (event: PopStateEvent) => {
      // The copy passes through here as well. Without this mark it would be withheld and copied
      // again, without end.
      if (isLate.has(event)) return;
      event.stopImmediatePropagation();
      const late = new PopStateEvent('popstate', { state: event.state });
      isLate.add(late);
      setTimeout(() => dispatchEvent(late), 1500);
    };
    addEventListener('popstate', delayed, { capture: true });
  });
  await app.openHome();
  const airports = app.button('Continue');
  await app.button(/^From/).first().click();
  await airports.click();
  await expect(airports).toBeHidden();
  await app.button(/^To/).first().click();
  await expect(airports).toBeVisible();
  // Longer than the delay of 1500 ms, so the popstate from closing the first sheet has arrived
  // while the second one is open. Checking earlier would prove nothing.
  await page.waitForTimeout(2500);
  await expect(airports).toBeVisible({ timeout: 1000 });
});

test('a message that opens while a busy browser still clears the last one away stays', async ({
  app,
  page,
}) => {
  await app.openHome();
  // React draws by itself what isn't the answer to a press, whenever the browser finds time.
  await page.evaluate(() => {
    // React's scheduler wakes itself through a MessageChannel where the browser is its host, so
    // holding each post back for 700 ms delays that work. The arrow function keeps the port as
    // "this" for the original method.
    const post = MessagePort.prototype.postMessage;
    MessagePort.prototype.postMessage = function (message: unknown) {
      setTimeout(() => post.call(this, message), 700);
    };
  });
  const search = app.button('Search flights');
  const message = page.getByRole('dialog');
  await search.click();
  for (const _ of ['second', 'third', 'fourth']) {
    await message.getByRole('button', { name: 'Close' }).click();
    // 600 ms is less than the 700 ms of delay, so the next press falls in the time when the closed
    // message is still being cleared away.
    await page.waitForTimeout(600);
    // A real click would wait until nothing covers the button, and with that miss the moment. The
    // dispatched event reaches it at once.
    await search.dispatchEvent('click');
    // Leaves time for several delayed rounds, so that a late clean-up which took the new message
    // with it would show.
    await page.waitForTimeout(3000);
    await expect(message).toBeVisible({ timeout: 1000 });
  }
});

test('back closes what lies above the passengers, and then leads to the flights', async ({ app, page }) => {
  const step = new PassengerStep(app, page);
  await app.openHome();
  await step.reach([]);
  await step.enterName(1, 'Lan', 'Tran');
  // Three kinds of layer: the message about missing entries, which Continue brings up, the choice
  // of a date and the summary of the price.
  const sheets: [opener: Locator, inside: Locator][] = [
    [app.button('Continue').last(), page.getByText(/^Please check the/)],
    [step.choice('Date of birth', 1), page.getByRole('combobox', { name: 'Year' })],
    [app.button(/^Total/), page.getByRole('heading', { name: 'Your journey' })],
  ];
  for (const [opener, inside] of sheets) {
    await opener.click();
    await expect(inside).toBeInViewport();
    await page.goBack();
    await expect(inside).toBeHidden();
    // The name is still there, so the step back has closed the layer alone and not the passengers'
    // page beneath it.
    await expect(step.textField('First name', 1)).toHaveValue('Lan');
  }
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Outbound' })).toBeInViewport();
});

test('what closes a booking with names in it asks first, over their page, and nothing else does', async ({
  app,
  page,
}) => {
  const step = new PassengerStep(app, page);
  const name = step.textField('First name', 1);
  const question = page.getByText(/^Leave this booking\?/);
  await app.openHome();
  await step.reach([]);
  await name.fill('Lan');
  // Looking at another page leaves the booking open, so no question may come up, and one step back
  // returns to the names.
  await app.openFromMenu('Flight status');
  await expect(page.getByRole('tab', { name: 'Flight number' })).toBeVisible();
  await page.goBack();
  await expect(name).toBeInViewport();

  // Both ways end at home, where the booking would be closed. They are functions because each has
  // to be walked afresh when its turn comes.
  const waysHome = [
    () => app.openFromMenu('Book a flight'),
    async () => {
      await app.openFromMenu('My booking');
      await page.getByRole('tab', { name: 'Home' }).click();
    },
  ];
  for (const goHome of waysHome) {
    await goHome();
    await expect(question).toBeVisible();
    await page.getByRole('button', { name: 'Stay' }).click();
    await expect(question).toBeHidden();
    await expect(name).toBeInViewport();
    await expect(name).toHaveValue('Lan');
  }

  // Other flights would take the place of the trip.
  await app.openFromMenu('Destinations');
  await app.destination(/^Hanoi/).click();
  await app.button('Find flights').click();
  await expect(question).toBeVisible();
  await page.getByRole('button', { name: 'Stay' }).click();
  await expect(question).toBeHidden();
  // Nothing was closed by "Stay", so two pages still lie above the passengers: the destination and
  // the list it was chosen from.
  for (const _ of ['destination', 'destinations']) await page.goBack();
  await expect(name).toBeInViewport();
  await expect(name).toHaveValue('Lan');

  // Leaving comes last, since it gives up the booking that all the checks before rely on.
  await app.openFromMenu('Book a flight');
  await app.button('Leave').click();
  await expect(app.button('Search flights')).toBeInViewport();
});

test('back leaves the health questions open, and closes the seats with what was chosen', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ days: [1], passengers: ['adult', 'adult'], seats: false });
  const steps = new CheckInSteps(app);
  await steps.findBooking(locator);
  await steps.chooseFlight();
  await steps.choosePassengers('Lan Tran', 'Minh Tran');
  const seats = page.getByRole('checkbox', { name: /, available$/ });
  // Each of the two adults has questions of their own. Going back must not skip them, so the same
  // question has to be there still, and the answer then leads on to the next passenger or to the
  // seats.
  for (const name of ['Lan', 'Minh']) {
    const question = page.getByText(`${name} Tran - Health questions`);
    await expect(question).toBeVisible();
    await page.goBack();
    await expect(question).toBeVisible();
    await page.getByRole('radio', { name: 'No' }).click();
    await app.button('I have read everything').click();
  }
  await takeFreeSeat(page);
  await page.goBack();
  await expect(seats.first()).toBeHidden();
  // The step back has closed the seats but not undone the choice of passengers below them.
  await expect(steps.passenger('Lan Tran')).toBeChecked();
});

test('the pages of a bank are no steps once the traveller has left them', async ({ app, page, sandbox }) => {
  const { locator } = sandbox.book({ status: 'held' });
  await goAndPay(app, locator, 'Domestic bank card');
  const bank = page.frameLocator('iframe').getByRole('button', { name: 'Pay', exact: true });
  // Runs in the window of the frame, as the button belongs to that document. A new hash there adds
  // an entry to the history that the whole tab shares, so two now lie above the payment.
  for (const hash of ['#help', '#terms']) {
    await bank.evaluate((_, to) => window.location.assign(to), hash);
  }
  await app.button('Back').last().click();
  const question = page.getByRole('dialog');
  await expect(question).toBeVisible();
  // The first step back closes just the question. The second one asks it again, which is why
  // "Leave" can be pressed after it.
  await page.goBack();
  await expect(question).toBeHidden();
  await page.goBack();
  await app.button('Leave').click();
  await expect(app.button('QR code')).toBeInViewport();
  // A single step has to reach the booking. Had the bank's two entries been left in the history,
  // this would end on one of them.
  await page.goBack();
  await expect(app.button('Pay now')).toBeInViewport();
});

test('from its check-in one comes back to a booking, and from there to where it was looked up', async ({
  app,
  page,
  sandbox,
}) => {
  // The flight leaves a day from now, so that check-in can be offered for it.
  const { locator } = sandbox.book({ days: [1] });
  await findBooking(app, locator);
  await app.button('Check-in').click();
  await expect(page.getByRole('radio', { name: /^Flight number:/ })).toBeVisible();
  await page.goBack();
  await expect(app.button('Extras')).toBeInViewport();
  // The way here was home, look-up, booking, check-in, and each step back undoes one of these.
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Find your booking' })).toBeInViewport();
  await expect(page.getByRole('tab', { name: 'My booking' })).toBeInViewport();
  await page.goBack();
  await expect(app.button('Search flights')).toBeInViewport();
});

test('whoever looks something up from a booking comes back to it', async ({ app, page, sandbox }) => {
  await page.goto('about:blank');
  await findBooking(app, sandbox.book().locator);
  // The detour runs over home, a menu entry and the list of questions before a topic is opened.
  await app.home.last().click();
  await app.button('Good to know').last().click();
  await page.getByText('Questions and answers').last().click();
  const questions = page.getByRole('link', { name: 'Baggage' });
  await questions.click();
  await expect(app.button(/Can I take liquids on board/)).toBeVisible();
  await page.goBack();
  await expect(questions).toBeInViewport();
  // From the list a single step leads to the booking: home and the menu passed on the way don't
  // count as steps.
  await page.goBack();
  await expect(app.button('Extras')).toBeInViewport();
  // From there the way back is as short as without the look.
  for (const _ of ['booking', 'look-up']) await page.goBack();
  await expect(app.button('Search flights')).toBeInViewport();
  // Below the booking lie the look-up, home and then about:blank, just as before the detour.
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test.describe('who is signed in', () => {
  withAccounts();

  test('comes from the trips back to home', async ({ app, page }) => {
    await page.goto('about:blank');
    await app.openSignedIn();
    await page.getByRole('tab', { name: 'My booking' }).click();
    await expect(page.getByRole('tab', { name: 'My trips', selected: true })).toBeVisible();
    await page.goBack();
    await expect(app.button('Search flights')).toBeInViewport();
    // Home is the one entry between the trips and about:blank, so signing in must not have left a
    // step of its own.
    await page.goBack();
    await expect(page).toHaveURL('about:blank');
  });
});

test('a trip stays as its fares were found, whatever is looked for in between', async ({ app, page }) => {
  await app.openHome();
  await new SearchForm(app, page).findFlights(/Da Nang/, /Ho Chi Minh City/, dayFromNow(20));
  await new FlightLists(app, page).choose(0, 'Light');
  const total = app.button(/^Total \$/);
  // Noted before anything is changed, as the amount to compare with at the end.
  const amount = await total.getAttribute('aria-label');
  await app.home.last().click();
  await app.button('Destinations').last().click();
  // One more adult and another currency are what would change the total, if the trip took its
  // values from the search form.
  await app.button('Increase: Adult').click();
  await app.button(/USD/).last().click();
  await page.getByRole('radio', { name: /VND/ }).click();
  await app.goOn();
  // Waits until fares in the new currency are shown. Going back sooner might leave before the
  // change could have had any effect.
  await expect(app.button(/VND/).last()).toBeVisible();
  await page.goBack();
  // An attribute can be null as far as the types go, so an empty text stands in for it.
  await expect(total).toHaveAttribute('aria-label', amount ?? '');
  await expect(page.getByText('ONE-WAY TRIP | 1 Adult')).toBeVisible();
});

test('whoever looks up another booking comes back to the trip', async ({ app, page, sandbox }) => {
  const { locator } = sandbox.book({ route: 'DAD-SGN' });
  await app.openHome();
  await new SearchForm(app, page).findFlights(/Da Nang/, /Ho Chi Minh City/, dayFromNow(20));
  await new FlightLists(app, page).choose(0, 'Light');
  await app.home.last().click();
  await app.button('My booking').click();
  await lookUp(app, locator);
  await expect(app.button('Extras')).toBeVisible();
  for (const _ of ['booking', 'look-up']) await page.goBack();
  // A digit from 1 to 9 after the dollar sign rules out a total of $0, which a page that had lost
  // its trip could show.
  await expect(app.button(/^Total \$[1-9]/)).toBeInViewport();
});

test('a trip keeps its currency when home learns late that the route is sold in another', async ({
  app,
  page,
  sandbox,
}) => {
  await app.openHome();
  const path = /currencies\?cityPair/;
  const dong = { code: 'VND', description: 'Vietnamese Dong', format: '#,##0 ₫' };
  // Requests for the currencies of a route wait from here on until tellHome is called, and then
  // learn that dong is the one on offer.
  const tellHome = sandbox.hold(path, { body: { data: [dong] } });
  // Listening starts before the answer is let go and is awaited after it. Were it started later,
  // the response could already have passed.
  const told = page.waitForResponse(path);
  const deal = app.button(/^From: .*Price/).first();
  await page.mouse.move(200, 400);
  // Turning the wheel doesn't wait for the scrolling to end, so it is repeated in small steps
  // until the deal appears.
  await expect(async () => {
    await page.mouse.wheel(0, 500);
    await expect(deal).toBeVisible({ timeout: 1000 });
  }).toPass();
  await deal.click();
  await page.getByText('One way', { exact: true }).click();
  // In the evening today’s last flights may have gone.
  await new SearchForm(app, page).chooseDays(dayFromNow(1));
  await app.button('Search flights').click();
  await new FlightLists(app, page).choose(0, 'Light');
  const total = app.button(/^Total /);
  // Has to be read while the answer is still held, or the comparison would be with a total that
  // has already changed.
  const amount = await total.getAttribute('aria-label');
  tellHome();
  await (await told).finished();
  // The response has arrived in full, but the app still has to act on it. Waiting for an idle
  // moment gives it the chance to; otherwise the check could pass just because it came too early.
  await page.evaluate(() => new Promise((resolve) => requestIdleCallback(resolve)));
  await expect(total).toHaveAttribute('aria-label', amount ?? '');
});
