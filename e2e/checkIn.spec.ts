/*
 * Takes bookings from the look-up through flight, travellers, documents and extras to the boarding
 * passes, with a payment in between where something is owed. Each test sets up its booking in the
 * sandbox and walks the pages with the shared check-in steps. The sandbox's request log then shows
 * how often a purchase or a check-in was sent, which is how paying or checking in twice would be
 * noticed. Planted answers, seats taken by others and clock shifts have to come right before the
 * step that should run into them.
 */
import { App, expect } from './helpers/app';
import { addBag } from './helpers/baggage';
import { findBooking, lookUp } from './helpers/bookingLookup';
import { CheckInSteps, test } from './helpers/checkInSteps';
import { comeBack } from './helpers/comeBack';
import { GOOD_CARD, PaymentStep, SILENT_CARD } from './helpers/paymentStep';
import { takeFreeSeat } from './helpers/seatMap';
import { throwAway } from './helpers/thrownAway';

/**
 * Both are looked for in the sandbox's request log. PURCHASE is bound to the end of the path
 * alone, so it also fits a full URL when requests are intercepted.
 */
const CHECK_IN = '/mobile/oci/checkIn';
const PURCHASE = /changeSeatsAndAncillaries$/;

test('two of three travellers check in; the third chooses a seat and follows later', async ({
  app,
  page,
  sandbox,
  checkIn,
}) => {
  // Seats for two of the three: Lan and Minh can check in as they are, while Mai has to choose one
  // first.
  const { locator } = sandbox.book({ days: [1], passengers: ['adult', 'adult', 'adult'], seats: 2 });
  await checkIn.begin(locator, 'Lan Tran', 'Minh Tran');
  await checkIn.refuseExtras();
  // Going on without the tick must be refused, and the page has to scroll to the box that is
  // meant.
  await checkIn.goOn();
  await app.expectMessage('Please tick first: “We carry none');
  await expect(page.getByRole('checkbox', { name: /^We carry none/ })).toBeInViewport();
  await checkIn.confirm();
  await checkIn.expectPasses('Lan Tran', 'Minh Tran');
  await app.button('Done').click();

  await page.getByRole('tab', { name: 'Check-in' }).click();
  // The second visit starts from the look-up again, so what it shows about the first two comes
  // from the airline and not from the page left before.
  await checkIn.lookUp(locator);
  await expect(page.getByText('Checked in: 02 of 03')).toBeVisible();
  await checkIn.chooseFlight();
  await expect(app.button(/^Lan Tran.*View boarding pass/)).toBeVisible();
  await checkIn.choosePassengers('Mai Tran');
  const seat = await takeFreeSeat(page);
  await checkIn.finishWithoutExtras('Mai Tran');
  // Puts a hyphen before the last character if it isn't a digit: 12A becomes 12-A, as the pass
  // prints it.
  await expect(checkIn.pass('Mai Tran')).toContainText(seat.replace(/\D$/, '-$&'));
});

test('where no list of boarding passes ever comes, the booking says who isn’t checked in', async ({
  app,
  sandbox,
  checkIn,
}) => {
  sandbox.answer({ path: '/mobile/boardingPasses', status: 401 });
  // The list of passes is refused throughout this test, so "Checked in" for the first traveller
  // has to come from the booking itself.
  await checkIn.findBooking(
    sandbox.book({ days: [1], passengers: ['adult', 'adult'], checkedIn: [1] }).locator,
  );
  await checkIn.chooseFlight();
  await expect(app.button(/^Lan Tran.*Checked in/)).toBeVisible();
  await expect(checkIn.passenger('Minh Tran')).toContainText('Not checked in');
});

test('the steps show wherever the airline’s page has them', async ({ page, sandbox, checkIn }) => {
  const { data: pages } = await (await page.request.get(`${sandbox.url}/mobile/pages`)).json();
  const flights = pages.find(({ code }: { code: string }) => code === 'CheckInChooseFLight');
  // The sandbox's own pages are served again with just the modules of this one in reverse order,
  // so the step display can't rely on its usual place.
  flights.pageModules.reverse();
  sandbox.answer({ path: '/mobile/pages', body: { data: pages } });
  await checkIn.findBooking(sandbox.book({ days: [1] }).locator);
  await expect(page.getByRole('img', { name: /^Step 1 of/ })).toBeVisible();
});

test('a bag is paid during the check-in: one payment, one check-in', async ({
  app,
  page,
  sandbox,
  checkIn,
}) => {
  const { locator } = sandbox.book({ days: [1], seats: true });
  await checkIn.begin(locator, 'Lan Tran');
  await checkIn.confirmWithBag();

  await new PaymentStep(app, page).chooseCard(GOOD_CARD);
  // The payment went through, but the check-in doesn't at first.
  sandbox.answer({ path: CHECK_IN, times: 1, status: 500 });
  // One press sends the purchase and then the check-in. The second fails once, which leaves a paid
  // bag and a traveller who isn't checked in.
  await app.button('Confirm').click();
  await expect(page.getByText('Check-in didn’t work.', { exact: false })).toBeVisible();
  await app.button('Close').click();
  // With the payment it was settled who checks in, and for which flight: only the extras are left to go back to.
  await page.goBack();
  // This second step back leads from the extras straight to the look-up, as the pages for flight
  // and travellers no longer lie between.
  await page.goBack();
  await checkIn.lookUp(locator);
  await checkIn.chooseFlight();
  await checkIn.choosePassengers('Lan Tran');
  await checkIn.finishWithoutExtras('Lan Tran');

  // The new round through the pages must not buy the bag again. The check-in counts two, the
  // failed one and the one that worked.
  expect(sandbox.requests(PURCHASE)).toHaveLength(1);
  expect(sandbox.requests(CHECK_IN)).toHaveLength(2);
  const [booking] = sandbox.reservations();
  // The second key is the free bag that belongs to the fare; it stands beside the bought one and
  // isn't a second purchase.
  expect(booking?.ancillaryPurchases.map(({ ancillaryItem }) => ancillaryItem?.key).sort()).toEqual([
    'bag-20',
    'free-bag-20',
  ]);
});

test('a bag waits for who is unticked and ticked again', async ({ app, page, sandbox, checkIn }) => {
  const { locator } = sandbox.book({ days: [1], passengers: ['adult', 'adult'], seats: true });
  await checkIn.begin(locator, 'Lan Tran', 'Minh Tran');
  await app.button(/^Baggage/).click();
  // Confirming leads from one traveller's bags to the next. Waiting for the name makes sure that
  // the tick is set for the right person.
  for (const name of ['Lan Tran', 'Minh Tran']) {
    await expect(app.button(new RegExp(name, 'i')).first()).toBeVisible();
    await page.getByRole('checkbox', { name: /^Checked bag, 20/ }).click();
    await app.button('Confirm').last().click();
  }
  const bags = app.button(/^Baggage/);
  await expect(bags).toContainText('$24.00');
  await page.goBack();
  await checkIn.choosePassengers('Lan Tran');
  // Two bags at $12.00 make $24.00. Without Minh half of it goes, but the choice is kept and
  // counts again as soon as Minh is ticked.
  await expect(bags).toContainText('$12.00');
  await page.goBack();
  await checkIn.choosePassengers('Lan Tran', 'Minh Tran');
  await expect(bags).toContainText('$24.00');
});

// The number says how often "7 + 20 kg" has to stand beside the chosen bag.
for (const [fare, said] of [
  ['Light', 2],
  // The free bag of this fare stands there by itself.
  ['Plus', 0],
] as const) {
  test(`beside a chosen bag stands what each way’s fare has, but nothing twice: ${fare}`, async ({
    app,
    page,
    sandbox,
    checkIn,
  }) => {
    const { locator } = sandbox.book({ route: 'DAD-SGN-DAD', days: [1, 2], fare, seats: true });
    const [booking] = sandbox.reservations();
    // Gives the fare another name throughout the booking. The quotes belong to the search, so a
    // value that is exactly the fare's name is replaced, while the same word within a longer text
    // stays. The allowance then can't be found by the familiar name.
    const body = JSON.parse(JSON.stringify({ data: booking }).replaceAll(`"${fare}"`, '"Eco"'));
    sandbox.answer({ path: '/mobile/oci/reservations', body });
    await checkIn.begin(locator, 'Lan Tran');
    await addBag(app);
    await expect(page.getByText('• Checked bag, 20 kg')).toBeVisible();
    await expect(page.getByText('7 + 20 kg')).toHaveCount(said);
  });
}

test('extras that were chosen go neither by “No, thank you” unasked, nor with a companion who checks in elsewhere', async ({
  app,
  page,
  sandbox,
  checkIn,
}) => {
  const { locator } = sandbox.book({ days: [1], passengers: ['adult', 'adult'], seats: true });
  await checkIn.begin(locator, 'Lan Tran', 'Minh Tran');
  await addBag(app, 2);
  await checkIn.refuseExtras();
  // Refusing all extras while a bag is chosen must ask first and name what would be lost.
  await expect(page.getByText(/^Check in without these\?/)).toContainText('Checked bag, 20 kg');
  await app.button('Keep them').click();
  await app.button(/^Baggage/).click();
  await app.button('Confirm').last().click();
  // The first confirmation has moved on from Lan to Minh, so the 30 kg bag ticked next is Minh's
  // and Lan keeps 20 kg.
  await expect(app.button(/MINH TRAN/)).toHaveAttribute('aria-current', 'true');
  await page.getByRole('checkbox', { name: /^Checked bag, 30/ }).click();
  await app.button('Confirm').last().click();
  await checkIn.goOn();

  // A second page with its own steps plays the companion's device. It checks Minh in while the
  // first page still lists both travellers.
  const other = new App(await page.context().newPage(), sandbox);
  const theirs = new CheckInSteps(other);
  await theirs.begin(locator, 'Minh Tran');
  await theirs.finishWithoutExtras('Minh Tran');

  // The page finds out at this press that Minh is checked in already. It has to stop with a
  // message before any payment, and then go on with Lan alone.
  await checkIn.confirm();
  await app.expectMessage('Somebody has checked in meanwhile');
  await checkIn.goOn();
  await new PaymentStep(app, page).payBy(GOOD_CARD);
  await checkIn.expectPasses('Lan Tran');
  const [booking] = sandbox.reservations();
  const bought = booking?.ancillaryPurchases.map(({ ancillaryItem }) => ancillaryItem?.key) ?? [];
  // Free bags have keys that begin with "free-", so the filter keeps the bought ones. Minh's 30 kg
  // bag must not be among them.
  expect(bought.filter((key) => key?.startsWith('bag'))).toEqual(['bag-20']);
});

test('the way back begins chosen, and only its own extras count', async ({ app, page, sandbox, checkIn }) => {
  // The way there departed two days ago and the way back leaves tomorrow, so one flight is left to
  // check in for and the test goes on without choosing it.
  const { locator } = sandbox.book({ route: 'DAD-SGN-DAD', days: [-2, 1], seats: true });
  await checkIn.findBooking(locator);
  await expect(page.getByText('Departed')).toBeVisible();
  await checkIn.goOn();
  await checkIn.choosePassengers('Lan Tran');
  await app.button(/^Priority/).click();
  await expect(page.getByRole('checkbox', { name: /^Priority/ })).toBeVisible();
  // An extra that is missing on the flown journey must not be reported as not offered for this
  // one.
  await expect(page.getByText('isn’t offered', { exact: false })).toBeHidden();
});

test('who has chosen nothing isn’t asked for what the booking owes; where it has to be paid first, they can, and are checked in', async ({
  app,
  page,
  sandbox,
  checkIn,
}) => {
  // A held booking isn't paid yet. The traveller adds nothing, so the debt may come up through the
  // airline's answer to the check-in, but not before.
  const { locator } = sandbox.book({ days: [1], status: 'held', seats: true });
  await checkIn.begin(locator, 'Lan Tran');
  await checkIn.refuseExtras();
  await checkIn.confirm();
  await expect(
    page.getByText('Something is still to be paid for this booking.', { exact: false }),
  ).toBeVisible();
  // The check-in was really tried, and no ways to pay were fetched for it until the traveller asks
  // to pay.
  expect(sandbox.requests(CHECK_IN)).toHaveLength(1);
  expect(sandbox.requests('/mobile/paymentMethods')).toHaveLength(0);
  await app.button('Pay now').click();
  await new PaymentStep(app, page).payBy(GOOD_CARD);
  // The passes follow from the payment itself; nobody has to confirm the check-in a second time.
  await checkIn.expectPasses('Lan Tran');
});

/**
 * Without an entry for where it applies, this method isn't restricted. The first case below limits
 * it to booking and mmb, which leaves the check-in out.
 */
const cards = { ...{ key: 'international_debit_card', enabled: true }, lookupIdentifiers: ['VI'] };
// The third value is what the sandbox names as ways to pay, the last the number of "Pay now"
// buttons. With cards limited to other places there is none; with a gateway alone it shows, but
// pressing it leads to the message as well.
for (const [where, methods, offered, buttons] of [
  ['no cards are taken there', [{ ...cards, applicability: { booking: true, mmb: true } }], ['VI'], 0],
  ['the fare is paid through gateways alone', [cards], ['2C2P'], 1],
] as const) {
  test(`who owes something at check-in is sent to “My booking” if ${where}`, async ({
    app,
    page,
    sandbox,
    checkIn,
  }) => {
    sandbox.setParameter('configs_payment_methods', methods);
    sandbox.answer({
      path: '/mobile/paymentMethods',
      body: { data: offered.map((identifier) => ({ identifier })) },
    });
    await checkIn.begin(sandbox.book({ days: [1], status: 'held', seats: true }).locator, 'Lan Tran');
    await checkIn.refuseExtras();
    await checkIn.confirm();
    await expect(page.getByText('Something is still to be paid', { exact: false })).toBeVisible();
    await expect(app.button('Pay now')).toHaveCount(buttons);
    if (buttons) await app.button('Pay now').click();
    await app.expectMessage('Under “My booking” you can pay');
    // In both cases the payment page must not open, since nothing on it could be used.
    await expect(page.getByRole('heading', { name: 'What you pay' })).toBeHidden();
  });
}

test('a bag that was picked for one flight isn’t paid for at the check-in of another', async ({
  app,
  page,
  sandbox,
  checkIn,
}) => {
  // Both flights leave on the same day, so check-in is open for each and the traveller can switch
  // between them.
  const { locator } = sandbox.book({ route: 'DAD-SGN-DAD', days: [1, 1], seats: true });
  await checkIn.begin(locator, 'Lan Tran');
  await addBag(app);
  // Two steps back lead from the extras over the travellers to the choice of flight.
  await page.goBack();
  await page.goBack();
  await checkIn.chooseFlight(2);
  await checkIn.choosePassengers('Lan Tran');
  // This is the fare's own bag.
  await expect(app.button(/^Baggage/)).toContainText(/Your free bag(?!.*(\$|Checked bag))/);
  // No payment step follows here: the passes come right after the confirmation, so the bag picked
  // for the first flight is neither owed nor bought.
  await checkIn.goOn();
  await checkIn.confirm();
  await checkIn.expectPasses('Lan Tran');
});

test('who still owes the trip pays it on the way through the check-in, with a bag', async ({
  app,
  page,
  sandbox,
  checkIn,
}) => {
  const { locator } = sandbox.book({ days: [1], status: 'held', seats: true });
  await checkIn.begin(locator, 'Lan Tran');
  await checkIn.confirmWithBag();
  await new PaymentStep(app, page).payBy(GOOD_CARD);
  await checkIn.expectPasses('Lan Tran');
  const [booking] = sandbox.reservations();
  // The list may hold other extras as well, such as a free bag; it has to contain the bought one.
  expect(booking?.ancillaryPurchases).toContainEqual(
    expect.objectContaining({ ancillaryItem: expect.objectContaining({ key: 'bag-20' }) }),
  );
  // Fare and bag are settled by a single payment, not by one each.
  expect(booking?.paymentTransactions).toHaveLength(1);
});

test('a payment whose answer got lost isn’t asked for again: the check-in goes on', async ({
  app,
  page,
  sandbox,
  checkIn,
}) => {
  const { locator } = sandbox.book({ days: [1], seats: true });
  await checkIn.begin(locator, 'Lan Tran');
  await checkIn.confirmWithBag();
  const payment = new PaymentStep(app, page);
  await payment.chooseCard(SILENT_CARD);
  // The purchase reaches the sandbox but its answer doesn't come back. The page has to find out by
  // itself that the bag is paid and then go on to the check-in.
  await payment.confirmUnanswered();
  await checkIn.expectPasses('Lan Tran');
  // A second purchase would mean that the page had repeated a payment it merely knew nothing of.
  expect(sandbox.requests(PURCHASE)).toHaveLength(1);
});

test('who adds an extra after a payment without an answer pays for it before they are checked in', async ({
  app,
  page,
  sandbox,
  checkIn,
}) => {
  const { locator } = sandbox.book({ days: [1], seats: true, fare: 'Light' });
  await checkIn.begin(locator, 'Lan Tran');
  await checkIn.confirmWithBag();
  const payment = new PaymentStep(app, page);
  await payment.chooseCard(GOOD_CARD);
  // The line goes once the payment has arrived.
  let isOffline = false;
  await page.route(/\/mobile\//, async (route) => {
    // The purchase is passed on and carried out, but its answer is withheld. From then on every
    // matching request is aborted, this one included, so the sandbox has the money while the page
    // can't tell.
    if (PURCHASE.test(route.request().url())) {
      await route.fetch();
      isOffline = true;
    }
    await (isOffline ? route.abort() : route.continue());
  });
  await app.button('Confirm').click();
  await app.button('Close').last().click();
  // Three steps back, named by the pages they leave, end at the extras, where the open question
  // about the payment must be stated.
  for (const _ of ['card', 'ways to pay', 'last look']) await page.goBack();
  await expect(page.getByText(/^We don’t know yet whether your change/)).toBeVisible();
  // The further extra is chosen while the line is still down, so it can't have been part of the
  // first purchase.
  await app.button(/^Priority/).click();
  await page.getByRole('checkbox', { name: /^Priority/ }).click();
  await app.button('Confirm').last().click();
  // Brings the line back, after which the page can learn what became of the payment.
  await page.unroute(/\/mobile\//);
  // The message comes within some seconds. Whoever confirms the next payment before that reads it then, and what is left to
  // pay.
  const arrived = page.getByText(/^Your earlier payment for booking/);
  await expect(arrived).toBeVisible();
  await app.button('Close').last().click();
  await expect(arrived).toBeHidden();
  await checkIn.goOn();
  await checkIn.confirm();
  // The bag is known to be paid by now, but Priority isn't, so the payment has to come up before
  // any check-in.
  await expect(page.getByRole('heading', { name: 'What you pay' })).toBeVisible();
  await payment.payBy(GOOD_CARD);
  await checkIn.expectPasses('Lan Tran');
  const [booking] = sandbox.reservations();
  // One payment for the booking itself, one for the bag and one for Priority. Two would mean that
  // the extra was given away, four that something was paid twice.
  expect(booking?.paymentTransactions).toHaveLength(3);
});

test('who can’t get a seat is named, and the others have their passes', async ({
  page,
  sandbox,
  checkIn,
}) => {
  // One seat for two travellers on a full flight: Lan has it, and none is left for Minh.
  const { locator } = sandbox.book({ days: [1], passengers: ['adult', 'adult'], seats: 1, full: true });
  await checkIn.begin(locator, 'Lan Tran', 'Minh Tran');
  await checkIn.refuseExtras();
  await checkIn.confirm();
  await expect(page.getByText(/^Minh Tran could not be checked in\./)).toBeVisible();
  await page.getByRole('button', { name: 'Close' }).click();
  // The name has to stay readable beside the passes after the message is closed.
  await expect(page.getByText('Not checked in: Minh Tran')).toBeVisible();
  await checkIn.expectPasses('Lan Tran');
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(checkIn.lookUpField).toBeVisible();
});

test('who holds the others back is named, nobody is checked in without the others unasked, and they can go on without them', async ({
  app,
  page,
  sandbox,
  checkIn,
}) => {
  // The second traveller, Minh, makes the sandbox refuse the whole group and not just Minh.
  const gate = { refusesAllFor: [2] };
  const passengers = ['adult', 'adult', 'child'] as const;
  const { locator } = sandbox.book({ days: [1], passengers, seats: true, gate });
  await checkIn.begin(locator, 'Lan Tran', 'Minh Tran', 'Mai Tran');
  await checkIn.refuseExtras();
  await checkIn.confirm();
  const refusal = page.getByRole('dialog');
  await expect(refusal).toContainText('Minh Tran');
  // The two who are merely held back must not be named, or they would look for a fault of their
  // own.
  await expect(refusal).not.toContainText(/Lan|Mai/);
  await app.button('Close').click();
  // Still one request: the page may not send the others by itself once Minh is refused.
  expect(sandbox.requests(CHECK_IN)).toHaveLength(1);

  // Two steps back lead over the extras to the travellers, where all three can be chosen anew.
  await page.goBack();
  await page.goBack();
  for (const name of ['Lan Tran', 'Mai Tran'])
    await expect(checkIn.passenger(name)).toContainText('Not checked in');
  await checkIn.choosePassengers('Lan Tran', 'Mai Tran');
  await checkIn.finishWithoutExtras('Lan Tran', 'Mai Tran');
  await expect(page.getByText('Not checked in: Minh Tran')).toBeVisible();
});

test('whoever has a pass is checked in before the booking knows it; once the counter has undone that, they take another seat', async ({
  app,
  page,
  sandbox,
  checkIn,
}) => {
  const pass = checkIn.pass('Lan Tran');
  // Writes a seat as the pass does, so 7C is looked for as 7-C.
  const onPass = (seat: string) => seat.replace(/\D$/, '-$&');
  // For 300 seconds the pass is there while the booking doesn't yet say that anybody is checked
  // in.
  const { locator } = sandbox.book({ days: [1], gate: { passesAheadMs: 300_000 } });
  await checkIn.begin(locator, 'Lan Tran');
  const first = await takeFreeSeat(page);
  await checkIn.finishWithoutExtras('Lan Tran');
  await app.button('Done').click();

  // One minute is less than those five, so the booking still knows nothing and the pass alone has
  // to prove the check-in.
  await app.passTime(60_000);
  await checkIn.lookUp(locator);
  await checkIn.chooseFlight();
  await app.button(/^Lan Tran.*Checked in.*View boarding pass/).click();
  await expect(pass).toContainText(onPass(first));
  await app.button('Close').click();
  await page.goBack();
  await page.goBack();

  // The counter takes the check-in back, and the seat then goes to somebody else. Both have to
  // happen before the next look-up, so the traveller is offered a new choice and can't simply
  // return to the old seat.
  sandbox.undoCheckIn(locator);
  const [booking] = sandbox.reservations();
  sandbox.takeSeat(booking?.journeys[0]?.passengerJourneyDetails[0]?.bookingKey ?? '', first);
  await checkIn.lookUp(locator);
  await checkIn.chooseFlight();
  await checkIn.choosePassengers('Lan Tran');
  const second = await takeFreeSeat(page);
  expect(second).not.toBe(first);
  await checkIn.finishWithoutExtras('Lan Tran');
  // The count runs over the whole test, earlier looks included. Waiting for a sixth request gives
  // the page time to ask repeatedly, so a pass for the first seat seen on the way doesn't decide
  // the test.
  await expect.poll(() => sandbox.requests('/mobile/boardingPasses').length).toBeGreaterThan(5);
  await expect(pass).toContainText(onPass(second));
  // The first seat was given away on purpose, but the traveller chose another, so a warning about
  // it would be wrong.
  await expect(page.getByText('was no longer free', { exact: false })).toBeHidden();
});

test('who is answered by a sentence alone reads it where nothing comes of it, and otherwise has the pass', async ({
  app,
  page,
  sandbox,
  checkIn,
}) => {
  // The sandbox now answers a check-in with a sentence instead of details. The page can't read
  // success from it and has to judge by whether passes come.
  sandbox.setManners({ savedInWords: true });
  const { locator } = sandbox.book({ days: [1], passengers: ['adult', 'adult'], seats: 1, full: true });
  // Lan has the one seat of this full flight, so Minh, who goes first, can't get any and must see
  // the airline's words.
  await checkIn.begin(locator, 'Minh Tran');
  await checkIn.refuseExtras();
  await checkIn.confirm();
  await app.expectMessage('No seat is left.');
  // Whoever was ticked stays so.
  await page.goBack();
  await page.goBack();
  await expect(checkIn.passenger('Minh Tran')).toBeChecked();
  await checkIn.choosePassengers('Lan Tran');
  // Here the same kind of answer stands for success, so the sentence must not be shown as a
  // failure.
  await checkIn.finishWithoutExtras('Lan Tran');
});

test('whom the airline leaves out is sent to the counter after half a minute, and can try again', async ({
  app,
  page,
  sandbox,
  checkIn,
}) => {
  const gate = { leavesOut: [2] };
  const { locator } = sandbox.book({ days: [1], passengers: ['adult', 'adult'], seats: true, gate });
  // The clock is replaced before the check-in begins, so that the timer behind the repeated looks
  // is created under it and can be moved forward.
  await page.clock.install();
  await checkIn.begin(locator, 'Lan Tran', 'Minh Tran');
  await checkIn.refuseExtras();
  await checkIn.confirm();
  const pass = checkIn.pass('Minh Tran');
  await expect(pass).toContainText('Your boarding pass is on its way');
  const looks = () => sandbox.requests('/mobile/boardingPasses').length;
  // Six rounds of 5 seconds make the half minute. After round 1 more than one look must have been
  // made, after round 6 more than six. Waiting for each keeps the clock from running ahead of a
  // request that is still open.
  for (let look = 1; look <= 6; look += 1) {
    await page.clock.fastForward(5000);
    await expect.poll(looks).toBeGreaterThan(look);
  }
  await app.expectMessage('There is no boarding pass for Minh Tran yet.');
  await expect(pass).toContainText('Please take your papers to the check-in counter');
  // Lan's pass must stay complete while Minh's is given up.
  await expect(checkIn.pass('Lan Tran').getByRole('img', { name: 'Code for the gate' })).toBeAttached();
  await app.button('Done').click();
  await checkIn.lookUp(locator);
  await checkIn.chooseFlight();
  await checkIn.choosePassengers('Minh Tran');
  // Reaching the extras shows that Minh counts as not checked in and can go through the steps once
  // more.
  await expect(app.button('No, thank you')).toBeVisible();
});

test('where planes are changed and the second pass comes later, the first one shows and the flight without is named, also when looked up again', async ({
  app,
  page,
  sandbox,
  checkIn,
}) => {
  // Two flights with a change of planes; the second pass becomes available 600 seconds, or ten
  // minutes, after the first.
  const { locator } = sandbox.book({
    ...{ route: 'SIN-HAN', days: [1], connecting: true, documents: true, seats: true },
    gate: { apartMs: 600_000 },
  });
  // Skips the first segment, as the flight whose pass is late is the one to be named in the
  // messages.
  const [, second] = sandbox.reservations()[0]?.journeys[0]?.segments ?? [];
  const flight = `MQ${second?.flight.flightNumber}`;
  const codes = checkIn.pass('Lan Tran').getByRole('img', { name: 'Code for the gate' });
  await page.clock.install();
  await checkIn.begin(locator, 'Lan Tran');
  await checkIn.refuseExtras();
  await checkIn.confirm();
  const next = checkIn.pass(`Lan Tran, ${flight}`);
  await expect(next).toContainText('Your boarding pass is on its way');
  const looks = () => sandbox.requests('/mobile/boardingPasses').length;
  // Again 6 times 5 seconds, far less than the ten minutes, so the wait ends with one pass still
  // missing.
  for (let look = 1; look <= 6; look += 1) {
    await page.clock.fastForward(5000);
    await expect.poll(looks).toBeGreaterThan(look);
  }
  await app.expectMessage(`The boarding pass for Lan Tran on flight ${flight} isn’t there yet.`);
  await expect(next).toContainText('It shows here once it is');
  // Exactly one code: the first flight's pass must show even though the second is absent.
  await expect(codes).toHaveCount(1);
  await app.button('Done').click();

  await checkIn.lookUp(locator);
  await checkIn.chooseFlight();
  // After a new look-up the missing pass is named among the travellers too, although Lan counts as
  // checked in.
  await expect(page.getByRole('checkbox', { name: `The boarding pass for ${flight}` })).toBeVisible();
  await app.button(/^Lan Tran.*Checked in.*View boarding pass/).click();
  await expect(codes).toHaveCount(1);
  await expect(next).toContainText('Your boarding pass is on its way');
  // Passes the ten minutes set above. Coming back to the page then has to bring the second code
  // beside the first.
  await app.passTime(600_000);
  await comeBack(page);
  await expect(codes).toHaveCount(2);
});

// Check-in opens 48 hours before departure, so seven days ahead is too early; a flight of
// yesterday is past the end.
for (const [when, days] of [
  ['early', [7]],
  ['late', [-1]],
] as const) {
  test(`too ${when}: the traveller reads when check-in is open`, async ({ page, sandbox, checkIn }) => {
    const { locator } = sandbox.book({ days, seats: true });
    // Whoever has flown was checked in; this traveller has stayed at home.
    sandbox.undoCheckIn(locator);
    await checkIn.findBooking(locator);
    await checkIn.chooseFlight();
    await expect(page.getByText('from 48 h to 1 h before the planned departure')).toBeVisible();
  });
}

for (const where of ['last page', 'page of the card']) {
  test(`nobody pays for a bag once check-in has closed, though the ${where} was open before`, async ({
    app,
    page,
    sandbox,
    checkIn,
  }) => {
    const { locator } = sandbox.book({ days: [1], seats: true });
    await checkIn.begin(locator, 'Lan Tran');
    await addBag(app);
    await checkIn.goOn();
    const isAtCard = where !== 'last page';
    if (isAtCard) {
      await checkIn.confirm();
      await new PaymentStep(app, page).chooseCard(GOOD_CARD);
    }
    // For a flight on the next day, 24 hours go beyond the last hour before departure, when
    // check-in closes. The page stays open meanwhile and can't rely on what it checked earlier.
    await app.passTime(24 * 3_600_000);
    // The two pages have different buttons. At the card the press would pay at once, on the last
    // page it would lead to the payment.
    await (isAtCard ? app.button('Confirm').click() : checkIn.confirm());
    await expect(page.getByText('from 48 h to 1 h before the planned departure')).toBeVisible();
    if (!isAtCard) await expect(page.getByRole('heading', { name: 'What you pay' })).toBeHidden();
    // The time has to be checked before the purchase is sent; afterwards there would be a paid bag
    // and no check-in.
    expect(sandbox.requests(PURCHASE)).toHaveLength(0);
  });
}

test('a flight abroad asks for the passports that are missing; whoever goes back for somebody else types none twice', async ({
  app,
  page,
  sandbox,
  checkIn,
}) => {
  const { locator } = sandbox.book({
    // This trip abroad begins with a flight at home.
    ...{ route: 'DAD-SGN-SIN', days: [1, 2], seats: true },
    passengers: ['adult', 'adult'],
  });
  await checkIn.findBooking(locator);
  // Flight 2 is the one abroad, so it is the one that needs documents.
  await checkIn.chooseFlight(2);
  await checkIn.choosePassengers('Lan Tran');
  // Nothing is filled in yet, so going on must be refused with the name of the traveller
  // concerned.
  await checkIn.goOn();
  await expect(page.getByText('Please check the details of traveller Lan Tran.')).toBeVisible();
  await app.button('Close').click();

  await checkIn.enterPassport();
  await checkIn.goOn();
  await expect(page.getByRole('checkbox', { name: /^We carry none/ })).toBeVisible();
  // Three steps back, named by the pages they leave, end at the choice of flight.
  for (const _ of ['documents', 'passengers', 'flights']) await page.goBack();
  await expect(page.getByRole('heading', { name: 'Choose your flight' })).toBeInViewport();
  // Nor is it asked again after a look at the flight, for which the browser had to load the page anew.
  await throwAway(page);
  // After the reload the tick and the passport can't come from the page's memory; they have to be
  // restored from what was kept.
  await checkIn.goOn();
  await expect(checkIn.passenger('Lan Tran')).toBeChecked();
  await expect(checkIn.passenger('Minh Tran')).not.toBeChecked();
  await checkIn.choosePassengers('Lan Tran', 'Minh Tran');
  const numbers = page.getByRole('textbox', { name: 'Document number' });
  // The fields follow the order of the travellers. Lan's number has to stand there again, while
  // the newly added Minh starts empty.
  await expect(numbers.first()).toHaveValue('C4120345');
  await expect(numbers.last()).toHaveValue('');
  await checkIn.enterPassport(2);
  // Her field stands behind Lan's, and the one in her passport.
  await page.getByRole('textbox', { name: 'First name' }).nth(2).fill('Mingh');
  // The name now differs from the booked one. This doesn't stop the check-in: a message says that
  // the booked name stays, and the passes are expected under it.
  await checkIn.goOn();
  await app.expectMessage('keep the name Minh Tran');
  await checkIn.confirm();
  await checkIn.expectPasses('Lan Tran', 'Minh Tran');
});

test('the check-in of a booking leads back to it, and nobody leaves while it is being sent', async ({
  app,
  page,
  sandbox,
  checkIn,
}) => {
  const booking = page.getByText('Your journey', { exact: true });
  const { locator } = sandbox.book({ days: [1], seats: true });
  await findBooking(app, locator);
  await app.button('Check-in').last().click();
  await expect(page.getByRole('radio', { name: /^Flight number:/ })).toBeVisible();
  // Leaving at the first page leads back to the booking, not to an empty look-up.
  await page.goBack();
  await expect(booking).toBeVisible();
  // A press that comes sooner is the second half of a double press.
  await page.waitForTimeout(600);
  await app.button('Check-in').last().click();
  await checkIn.chooseFlight();
  await checkIn.choosePassengers('Lan Tran');
  // The menu asks before it leads away.
  await app.home.last().click();
  await app.button('Flight status').last().click();
  await expect(page.getByText('This check-in isn’t finished yet.')).toBeVisible();
  // Staying must keep the flight and the traveller, because the test goes on with the extras
  // without choosing them again.
  await app.button('Stay').click();
  await checkIn.refuseExtras();
  // Holds back the answer to the check-in until the returned function is called, which keeps the
  // request open as long as the test needs.
  const answer = sandbox.hold(CHECK_IN);
  await checkIn.confirm();
  // Waits until the request is out. A step back before that would merely leave a page on which
  // nothing is being sent.
  await expect.poll(() => sandbox.requests(CHECK_IN)).toHaveLength(1);
  await page.goBack();
  // The step back during the sending must have had no effect: once the answer is released, the
  // passes appear as usual.
  answer();
  await checkIn.expectPasses('Lan Tran');
  await app.button('Done').click();
  await expect(booking).toBeVisible();
});

test('the check-in of another booking begins anew, though one is open already', async ({
  app,
  page,
  sandbox,
  checkIn,
}) => {
  // Two bookings with the same traveller and day, so the locator is what tells them apart at the
  // end.
  const [first, second] = [1, 2].map(() => sandbox.book({ days: [1], seats: true }).locator);
  await findBooking(app, first ?? '');
  await app.button('Check-in').last().click();
  await checkIn.chooseFlight();
  await checkIn.choosePassengers('Lan Tran');
  await expect(app.button('No, thank you')).toBeVisible();
  await page.getByRole('button', { name: 'Open menu' }).last().click();
  await app.button('Check-in').last().click();
  // The open check-in of the first booking has to be given up explicitly before the menu leads to
  // a new look-up.
  await app.button('Leave').click();
  await expect(checkIn.lookUpField).toBeVisible();
  // Two steps back, first from the look-up and then from the booking, end where another booking
  // can be found.
  for (const _ of ['look-up', 'booking']) await page.goBack();
  await lookUp(app, second ?? '');
  await app.button('Check-in').last().click();
  await checkIn.chooseFlight();
  // Had the abandoned check-in been picked up again, the first locator would stand here.
  await expect(page.getByText(second ?? '').last()).toBeVisible();
});

test('who looks at the check-in in between keeps what was chosen for a new booking', async ({
  app,
  page,
  checkIn,
}) => {
  await new PaymentStep(app, page).reachExtras();
  await app.button(/^Meals/).click();
  await page.getByRole('checkbox').first().click();
  await app.button('Confirm').last().click();
  // The price shows that a meal is really chosen, which makes the same check after the return
  // meaningful.
  await expect(app.button(/^Meals/)).toContainText('$');
  await app.home.last().click();
  await app.button('Check-in').last().click();
  await expect(checkIn.lookUpField).toBeVisible();
  // Going back has to lead to the extras of the unfinished booking with the meal still in place;
  // the visit to the check-in may not clear them.
  await app.button('Back').last().click();
  await expect(app.button(/^Meals/)).toContainText('$');
});

test.describe('health questions', () => {
  // Turns the questions on for the tests in this group; the others in the file go on without them.
  test.use({ asksAboutHealth: true });

  test('must be answered, and a wrong answer stops only until it is put right', async ({
    app,
    page,
    sandbox,
    checkIn,
  }) => {
    const { locator } = sandbox.book({ days: [1], seats: true });
    await checkIn.begin(locator, 'Lan Tran');
    // Pressed before any answer is given, so the question itself has to say what is missing.
    await app.button('I have read everything').click();
    await expect(page.getByText('Please answer this question.')).toBeVisible();
    await page.getByRole('radio', { name: 'Yes' }).click();
    // "Yes" is an answer but not one to go on with. It must stop the traveller with a message that
    // offers a way back to the question.
    await app.button('I have read everything').click();
    await expect(page.getByText('Please talk to us first')).toBeVisible();
    await app.button('Answer again').click();
    await page.getByRole('radio', { name: 'No' }).click();
    await app.button('I have read everything').click();
    // This button belongs to the extras, so seeing it proves that the corrected answer opened the
    // way.
    await expect(app.button('No, thank you')).toBeVisible();
  });
});
