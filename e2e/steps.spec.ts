/*
 * Goes through a booking forwards, backwards and across, and checks that what was chosen, what is
 * shown and what gets booked still agree. The page helpers bring a test to some step,
 * Summary.change leads from there to a single choice, and going back or on must end at the right
 * place with the right things kept. Where a test pays, payByCard compares the total on the page
 * with the charges of the booking in the sandbox. That function expects exactly one booking, so a
 * test can pay only once.
 */
import type { Locator } from '@playwright/test';
import type { Sandbox } from '../sandbox/sandbox';
import { type App, expect, test } from './helpers/app';
import { addBag } from './helpers/baggage';
import { type Booking, cents } from './helpers/bookedTrip';
import { FlightLists } from './helpers/flightLists';
import { PassengerStep } from './helpers/passengerStep';
import { GOOD_CARD, PaymentStep } from './helpers/paymentStep';
import { dayFromNow, SearchForm } from './helpers/searchForm';
import { takeFreeSeat } from './helpers/seatMap';
import { SeveralStops, threeFlights } from './helpers/severalStops';

const OFFERS = '/mobile/ancillaryOptions';

/** The page "Your journey", from which every choice can be changed. */
class Summary {
  constructor(private readonly app: App) {}

  /**
   * Opens the summary by the button with the total, finds the pencil for the choice and returns
   * once the summary has gone. It can be called from any step that shows the total, and the choice
   * must be named as the summary names it, such as "Flight 1" or "Lan Tran".
   */
  async change(choice: string): Promise<void> {
    // A locator is looked up only when it is used, so both can be prepared before the summary is
    // open.
    const pencil = this.app.button(`Change: ${choice}`).first();
    // What was bought stands in a part that opens.
    const bought = this.app.button(/^Extras \$[1-9]/).first();
    await this.app
      .button(/^Total/)
      .last()
      .click();
    await expect(this.app.page.getByRole('heading', { name: /^your journey$/i })).toBeVisible();
    // isVisible in the next line answers at once without waiting, so one of the two has to be
    // there before it is asked. Otherwise a summary still being drawn would look like one with a
    // closed part.
    await expect(pencil.or(bought).first()).toBeVisible();
    if (!(await pencil.isVisible())) await bought.click();
    await pencil.click();
    // Without this wait the caller's next action could still meet the summary instead of the page
    // that was asked for.
    await expect(this.app.page.getByRole('heading', { name: /^your journey$/i })).toBeHidden();
  }
}

/** The flights of a booking as the airline has them, each "DAD 07:35 Light". */
const flightsOf = ({ journeys }: Booking) =>
  journeys.map(({ segments: [first], passengerJourneyDetails: [detail] }) =>
    [
      first?.departure.airport.code,
      first?.departure.localScheduledTime.slice(11, 16),
      detail?.fareClass.description,
    ].join(' '),
  );

/** Goes on from the passengers to the payment, without any more extras. */
async function goToPayment(app: App): Promise<void> {
  await app.goOnTo('Make your journey yours');
  await new PaymentStep(app, app.page).open();
}

/** Pays what the page says, and gives back the only booking that was made. */
async function payByCard(app: App, sandbox: Sandbox): Promise<Booking> {
  const payment = new PaymentStep(app, app.page);
  await payment.chooseCard(GOOD_CARD);
  // The amount must be read before Confirm, which leads away from this page.
  const total = await payment.amount('Total amount');
  await app.button('Confirm').last().click();
  await expect(app.page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
  // Everything after the first booking is collected in "others", so a payment that booked twice
  // fails, just as one that booked nothing.
  const [booking, ...others] = sandbox.reservations();
  if (!booking) throw new Error('Nothing was booked');
  expect(others).toEqual([]);
  // The comparison is made in whole cents because the product isn't exact: 19.99 * 100 gives
  // 1998.9999999999998, which rounds to 1999.
  expect(cents(booking.charges.flatMap(({ currencyAmounts }) => currencyAmounts))).toBe(
    Math.round(total * 100),
  );
  return booking;
}

test('who corrects a name and goes on from the summary is booked by the new one, with bag and insurance', async ({
  app,
  page,
  sandbox,
}) => {
  const payment = new PaymentStep(app, page);
  const people = new PassengerStep(app, page);
  const summary = new Summary(app);
  await payment.reachExtras();
  await addBag(app);
  await app.button(/^Travel insurance/).click();
  await page.getByRole('radio', { name: 'Yes, insure our journey' }).click();
  await app.button('Confirm').last().click();
  await expect(page.getByRole('heading', { name: 'Add an extra' })).toBeHidden();
  // Taken while bag and insurance are both included and compared after the name has been
  // corrected. An extra that got lost or was charged twice on the way would change it.
  const total = await app
    .button(/^Total/)
    .last()
    .getAttribute('aria-label');

  await page.goBack();
  // The name is left empty on purpose: the summary must still open and lead to the baggage while
  // the form is incomplete.
  await people.textField('Family name', 1).fill('');
  await summary.change('Baggage');
  await app.button('Close').last().click();
  await people.enterName(1, 'Hoa', 'Nguyen');
  await page.goBack();
  await summary.change('Travel insurance');
  await app.button('Confirm').last().click();
  await expect(app.button(/^Total/).last()).toHaveAttribute('aria-label', total ?? '');
  await payment.open();
  const booking = await payByCard(app, sandbox);
  expect(
    booking.passengers.map(({ reservationProfile: { firstName, lastName } }) => [firstName, lastName]),
  ).toEqual([['Hoa', 'Nguyen']]);
  // The whole list is compared, so a second bag would fail as well as a missing one.
  expect(booking.ancillaryPurchases.map(({ ancillaryItem }) => ancillaryItem?.key)).toEqual(['bag-20']);
  expect(booking.insurancePolicies).toHaveLength(1);
});

test('three flights never become two, wherever the summary leads from', async ({ app, page, sandbox }) => {
  const trip = new SeveralStops(app, page);
  const people = new PassengerStep(app, page);
  const lists = new FlightLists(app, page);
  const summary = new Summary(app);
  await app.openHome();
  await trip.start();
  await trip.enterAll(threeFlights);
  await new SearchForm(app, page).search();
  await trip.chooseFlights(3, 'Light');
  await people.enterAdult(1, 'Lan');
  await app.goOn();
  await addBag(app, 3);

  await page.goBack();
  // Jumps from the passengers to the first and then to the last flight. Each time the list has to
  // know that it is one of three, and a single step back from there must find the passenger's name
  // still filled in.
  await summary.change('Flight 1');
  await trip.expectList(1, 3);
  await summary.change('Flight 3');
  await trip.expectList(3, 3);
  await page.goBack();
  await expect(people.textField('First name', 1)).toHaveValue('Lan');
  await summary.change('Baggage');
  await expect(page.getByRole('tab', { selected: true })).toHaveText('Flight 1/3');
  await app.button('Close').last().click();

  // Only the number of steps matters here. The words name the page that each step leaves, and the
  // list of flight 2 is what remains.
  for (const _ of ['extras', 'passengers', 'flight 3']) await page.goBack();
  await trip.expectList(2, 3);
  // The way to the passenger leads past flight 3, which is open again after stepping back. The app
  // must ask for it and show its list, instead of going on with two flights.
  await summary.change('Lan Tran');
  await app.expectMessage('Choose your flight: Flight 3/3');
  await trip.expectList(3, 3);
  await lists.choose(1, 'Light');
  await app.goOn();
  await expect(people.passenger(1)).toBeVisible();
  await goToPayment(app);
  const { journeys } = await payByCard(app, sandbox);
  // The airports show the number of flights and their order at once, so a booking that lost or
  // swapped one can't pass.
  expect(journeys.map(({ segments: [flight] }) => flight?.departure.airport.code)).toEqual([
    'DAD',
    'SGN',
    'HAN',
  ]);
});

test('flights and fares that don’t go together are refused, also on the way over the summary', async ({
  app,
  page,
  sandbox,
}) => {
  const form = new SearchForm(app, page);
  const lists = new FlightLists(app, page);
  const people = new PassengerStep(app, page);
  const summary = new Summary(app);
  await app.openHome();
  // Both flights are on the same day, which makes it possible for the return to leave before the
  // outbound has arrived.
  await form.findFlights(/Da Nang.*DAD/, /Ho Chi Minh.*SGN/, dayFromNow(20), dayFromNow(20));
  await lists.choose(0, 'Light');
  await app.goOn();
  await expect(page.getByRole('heading', { name: 'Return', exact: true })).toBeVisible();
  await lists.choose(3, 'Light');
  await app.goOn();
  await people.enterAdult(1, 'Lan');

  await summary.change('Outbound flight');
  // This outbound flight gets in too late for the return that was chosen before. Going to the
  // passenger by the summary must find that out just as the ordinary way on would.
  await lists.choose(4, 'Light');
  await summary.change('Lan Tran');
  await app.expectMessage('Your return flight leaves too soon after you arrive. Please choose a later one.');
  await summary.change('Outbound flight');
  // Now the times fit but the fares don't: Business out, Light back. The return has to be chosen
  // again in Business before the passengers can be reached.
  await lists.choose(0, 'Business');
  // The time is noted from the list while the choice is on the page, to be compared later with the
  // booking. The return's time is taken in the same way.
  const out = await lists.chosenTime();
  await summary.change('Lan Tran');
  await app.expectMessage('Sold out for the fare of your outbound flight');
  await lists.choose(3, 'Business');
  const back = await lists.chosenTime();
  await app.goOn();
  await expect(people.passenger(1)).toBeVisible();
  await goToPayment(app);
  expect(flightsOf(await payByCard(app, sandbox))).toEqual([`DAD ${out} Business`, `SGN ${back} Business`]);
});

test('who looks at chosen flights again goes back to where they were, and leaves the booking only on purpose', async ({
  app,
  page,
}) => {
  const form = new SearchForm(app, page);
  const lists = new FlightLists(app, page);
  const people = new PassengerStep(app, page);
  const summary = new Summary(app);
  // The exact match keeps "Return" from finding longer headings that contain the word. The cast is
  // needed because map gives an array of unknown length, whose elements might count as undefined.
  const [outbound, wayBack, extras, payment] = [
    'Outbound',
    'Return',
    'Make your journey yours',
    'What you pay',
  ].map((name) => page.getByRole('heading', { name, exact: true })) as [Locator, Locator, Locator, Locator];
  await app.openHome();
  await form.findFlights(/Da Nang.*DAD/, /Ho Chi Minh.*SGN/, dayFromNow(20), dayFromNow(23));
  await lists.chooseThereAndBack(0, 'Light');
  await people.enterAdult(1, 'Lan');
  await goToPayment(app);

  // Two changes in a row must not pile up: one step back from the return flight leads to the
  // payment, where the first change began, and not to the outbound list.
  await summary.change('Outbound flight');
  await summary.change('Return flight');
  await expect(wayBack).toBeInViewport();
  await page.goBack();
  await expect(payment).toBeInViewport();
  // Going on from the outbound list still leads to the return list, but Back then ends the detour
  // and shows the payment again, this time by the app's own button.
  await summary.change('Outbound flight');
  await app.goOn();
  await expect(wayBack).toBeInViewport();
  await app.button('Back').last().click();
  await expect(payment).toBeInViewport();
  await summary.change('Lan Tran');
  await people.enterName(1, 'Hoa', 'Nguyen');
  await page.goBack();
  await expect(payment).toBeInViewport();

  // With the detours over, each step back must find the ordinary order again: extras, passengers,
  // return, outbound. A page left over from a detour would turn up in between.
  await page.goBack();
  await expect(extras).toBeInViewport();
  await page.goBack();
  await expect(people.textField('First name', 1)).toHaveValue('Hoa');
  await page.goBack();
  await expect(wayBack).toBeInViewport();
  // The return list is already in front, so asking for it again mustn't add a step. A single step
  // back has to reach the outbound list.
  await summary.change('Return flight');
  await page.goBack();
  await expect(outbound).toBeInViewport();
  // Beyond the outbound list the booking itself would be left, so the app asks. Stay keeps the
  // list, and only Leave leads to the search.
  await page.goBack();
  await app.button('Stay').click();
  await expect(outbound).toBeInViewport();
  await app.button('Back').last().click();
  await app.button('Leave').click();
  await expect(app.button('Search flights')).toBeInViewport();
});

test('a child that has another age on another day’s flight is found before anybody pays', async ({
  app,
  page,
}) => {
  const people = new PassengerStep(app, page);
  const summary = new Summary(app);
  const lists = new FlightLists(app, page);
  const payment = page.getByRole('heading', { name: 'What you pay' });
  const departure = dayFromNow(20);
  await app.openHome();
  await people.reach(['Child'], departure);
  await people.enterAdult(1, 'Lan');
  await people.enterPerson(2, 'Minh', 8);
  await people.textField('Phone number', 2).fill('912345678');
  // Sets a birthday that falls one day after the flight, twelve years on. The child is 11 on the
  // day first chosen and 12 on the next, so moving the flight by one day is enough to change the
  // age.
  await people.turnBirthday(2, departure.add(1, 'day').subtract(12, 'year'));
  await app.button('Confirm').click();
  await goToPayment(app);

  await summary.change('Outbound flight');
  await lists.turnTo('Next day');
  await lists.choose(0, 'Light');
  // Leaving the list leads to the check of the ages and not to the payment. The message names the
  // traveller, and closing it must bring the date of birth into view.
  await page.goBack();
  await expect(page.getByText('Please check the date of birth of traveller Minh Tran.')).toBeVisible();
  await app.button('Close').last().click();
  await expect(people.choice('Date of birth', 2)).toBeInViewport();
  await expect(page.getByText('doesn’t fit the traveller’s age group')).toBeVisible();
  await summary.change('Outbound flight');
  // Back on the first day the same date of birth fits again, so the payment is reached without
  // anybody correcting it.
  await lists.turnTo('Previous day');
  await lists.choose(0, 'Light');
  await app.goOn();
  await goToPayment(app);
  await expect(payment).toBeInViewport();
});

test('extras that the airline leaves out of the way open for whoever asks for them', async ({
  app,
  page,
  sandbox,
}) => {
  // With the step for extras switched off, the payment follows the passengers directly, and
  // baggage and seats are opened from there.
  sandbox.setParameter('configs_seat_and_ancillary_services_step', { enabled: false });
  const payment = new PaymentStep(app, page);
  const passengers = new PassengerStep(app, page);
  const heading = page.getByRole('heading', { name: 'What you pay' });
  await app.openHome();
  await passengers.reach([]);
  await passengers.enterAdult(1, 'Lan');
  await payment.open();

  await app.button('Baggage').last().click();
  await page.getByRole('checkbox', { name: /^Checked bag, 20/ }).click();
  await app.button('Confirm').click();
  await payment.open();
  // The bag is added and then taken away again, which is why the booking at the end must have no
  // purchases at all.
  await new Summary(app).change('Baggage');
  await app.button(/^Decrease/).click();
  await app.button('Confirm').click();
  await app.button('Seats').click();
  const lost = await takeFreeSeat(page);
  await page.goBack();
  await expect(heading).toBeInViewport();

  await payment.chooseCard(GOOD_CARD);
  // Someone else takes the chosen seat once the card has been entered, so Confirm is the first to
  // meet the loss. The booking key comes from the query with which the app asked for the seats.
  sandbox.takeSeat(sandbox.requests('/mobile/seatSelectionOptions')[0]?.query.bookingKey ?? '', lost);
  await app.button('Confirm').click();
  await app.button('Choose another seat').click();
  await expect(page.getByText('Someone was faster')).toBeVisible();
  const found = await takeFreeSeat(page);
  await payment.open();
  const booking = await payByCard(app, sandbox);
  expect(booking.ancillaryPurchases).toEqual([]);
  // Joins the values of the cell in the order in which they stand, which has to spell the seat the
  // way takeFreeSeat returns it. The list must hold the second seat alone, so the lost one can't
  // have stayed beside it.
  expect(booking.seatSelections.map(({ seatMapCell }) => Object.values(seatMapCell).join(''))).toEqual([
    found,
  ]);
});

test('an insurance stays with another fare, at its new price; who can’t have it any more is told', async ({
  app,
  page,
  sandbox,
}) => {
  const lists = new FlightLists(app, page);
  const payment = new PaymentStep(app, page);
  const summary = new Summary(app);
  // The total is the base and the tax together: 7 + 0.7 = 7.7.
  const chargeAmount = { baseAmount: 7, taxAmount: 0.7, totalAmount: 7.7, currency: { code: 'USD' } };
  const insured = page.getByRole('radio', { name: 'Yes, insure our journey' });
  // Changes only the fare of the first flight in the list and expects to be back at the payment
  // after one step. What becomes of the insurance is left for the caller to check.
  const changeFare = async (family: string) => {
    await summary.change('Outbound flight');
    await lists.choose(0, family);
    await page.goBack();
    await expect(page.getByRole('heading', { name: 'What you pay' })).toBeInViewport();
  };
  await payment.reachExtras();
  await app.button(/^Travel insurance/).click();
  await insured.click();
  await app.button('Confirm').last().click();
  await payment.open();

  // Each use answers a single request, so the offer at the new price is used up before the empty
  // one is armed. Both must be set before the fare is changed, as the change is what makes the app
  // ask.
  const answers = { path: /^\/mobile\/insurancePolicyOptions/, times: 1 };
  sandbox.answer({ ...answers, body: { data: [{ purchaseKey: 'dearer', chargeAmount }] } });
  await changeFare('Plus');
  await expect(app.button(/^Total \$88.50/)).toBeVisible();
  // An empty list means that this fare has no insurance on offer. The app has to say that it was
  // dropped, and the booking must not contain it.
  sandbox.answer({ ...answers, body: { data: [] } });
  await changeFare('Light');
  await expect(page.getByText('Your travel insurance has been left out')).toBeVisible();
  await app.button('Close').last().click();
  // A booking may come without any list of policies, which counts here as an empty one.
  expect((await payByCard(app, sandbox)).insurancePolicies ?? []).toEqual([]);
});

test('a look at another fare costs nobody their extras; a bag comes along to another flight, and what doesn’t is told', async ({
  app,
  page,
}) => {
  const lists = new FlightLists(app, page);
  const payment = new PaymentStep(app, page);
  const summary = new Summary(app);
  const heading = page.getByRole('heading', { name: 'What you pay' });
  await payment.reachExtras();
  await addBag(app);
  await app.button(/^Seats/).click();
  const seat = await takeFreeSeat(page);
  await payment.open();
  const total = await payment.amount('Flights and extras');

  await summary.change('Outbound flight');
  // Both fares are tried before the list is left, so the choice ends where it began. The total has
  // to be the old one, with bag and seat still in it.
  await lists.choose(0, 'Plus');
  await lists.choose(0, 'Light');
  await page.goBack();
  await expect(heading).toBeInViewport();
  await expect.poll(() => payment.amount('Flights and extras')).toBe(total);

  const told = page.getByText('This doesn’t come along:');
  // Takes the second flight in the given fare and expects the message to name exactly one thing.
  // After that name the pattern allows no further bullet up to the end, so a second loss would
  // fail the test.
  const takeOther = async (fare: string, lost: string) => {
    await summary.change('Outbound flight');
    await lists.choose(1, fare);
    await page.goBack();
    await expect(told).toHaveText(new RegExp(`along:\\s*• ${lost}[^•]*$`));
    await app.button('Close').last().click();
    await expect(heading).toBeInViewport();
  };
  await takeOther('Light', `Seat: ${seat}`);
  // The seat is gone from this amount while the bag is still in it. It is polled because the page
  // may be drawn before the new price is there.
  await expect.poll(() => payment.amount('Flights and extras')).toBe(75.52);
  // This fare has a bag of its own.
  await takeOther('Plus', 'Checked bag, 20 kg');
  await expect.poll(() => payment.amount('Flights and extras')).toBe(82.96);
});

test('a bag comes along to another flight also for whoever steps back while the extras of the way back are awaited', async ({
  app,
  page,
}) => {
  const lists = new FlightLists(app, page);
  const people = new PassengerStep(app, page);
  await app.openHome();
  await new SearchForm(app, page).findFlights(/Da Nang/, /Ho Chi Minh/, dayFromNow(20), dayFromNow(24));
  await lists.chooseThereAndBack(0, 'Light');
  await people.enterAdult(1, 'Lan');
  await app.goOnTo('Make your journey yours');
  await app.button(/^Baggage/).click();
  await page
    .getByRole('checkbox', { name: /^Checked bag, 20/ })
    .first()
    .click();
  await app.button('Confirm').last().click();
  await app.button('Yes').click();
  // The price is part of the pattern, so it finds the button only while a bag is really chosen,
  // and the same locator can serve again at the end.
  const bag = app.button(/^Baggage.*\$24/);
  await expect(bag).toBeVisible();

  await page.goBack();
  await expect(people.passenger(1)).toBeVisible();
  // Steps back over the return to the outbound list, so that both flights can be exchanged for
  // others in the usual order.
  for (const title of ['Return', 'Outbound']) {
    await page.goBack();
    await expect(page.getByRole('heading', { name: title, exact: true })).toBeVisible();
  }
  await lists.chooseThereAndBack(1, 'Light');
  await expect(people.passenger(1)).toBeVisible();
  const asked: string[] = [];
  // Counts the requests for extras and leaves the second one without any answer, as its route is
  // neither continued nor fulfilled. The first and those from the third on are passed along, so a
  // later attempt can succeed.
  await page.route(/ancillaryOptions/, async (route) => {
    asked.push(route.request().url());
    if (asked.length !== 2) await route.fallback();
  });
  // The waiting has to begin before the click, or a quick answer could come and go unnoticed.
  const answer = page.waitForResponse(/ancillaryOptions/);
  await app.goOn();
  await answer;
  // At this point the extras of one flight have arrived and those of the other are still awaited.
  // Stepping back at exactly this moment must not lose the bag.
  await expect.poll(() => asked.length).toBe(2);
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Return', exact: true })).toBeVisible();
  await app.goOn();
  await app.goOnTo('Make your journey yours');
  // The bag chosen for the first pair of flights has to be there for the second pair, although its
  // move was interrupted.
  await expect(bag).toBeVisible();
});

test('who goes on from another flight and back before the answer stands where they were, and nowhere else later', async ({
  app,
  page,
  sandbox,
}) => {
  const trip = new SeveralStops(app, page);
  const people = new PassengerStep(app, page);
  await app.openHome();
  await trip.start();
  await trip.enterAll(threeFlights);
  await new SearchForm(app, page).search();
  await trip.chooseFlights(3, 'Light');
  await people.enterAdult(1, 'Lan');
  await goToPayment(app);
  // The detour begins at the payment, which makes that page the place to return to after flight 3
  // has been exchanged.
  await new Summary(app).change('Flight 3');
  await new FlightLists(app, page).choose(1, 'Light');
  await app.goOn();
  await expect(people.passenger(1)).toBeVisible();

  const asked = () => sandbox.requests(OFFERS).length;
  const before = asked();
  // Holds the offers back for a second and a half, which leaves time to step back before they
  // arrive.
  sandbox.answer({ path: OFFERS, delayMs: 1500 });
  await app.goOn();
  // Only when the new request has gone out is there an answer on its way that the step back can
  // overtake.
  await expect.poll(asked).toBeGreaterThan(before);
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'What you pay', exact: true })).toBeInViewport();
});
