/*
 * Moves flights of existing bookings to other days or fares and checks price, extras, seats and
 * refusals. A test books in the sandbox, finds that booking in the app and mostly picks another
 * flight, then goes on over the extras to the payment. What the sandbox held beforehand is the
 * measure for what it holds afterwards, and its request log shows what was sent. Planted answers
 * and clock shifts have to come before the press that should meet them.
 */
import type { Page } from '@playwright/test';
import { type App, expect, test } from './helpers/app';
import { addBag, buyBagElsewhere } from './helpers/baggage';
import type { Booking } from './helpers/bookedTrip';
import { findBooking } from './helpers/bookingLookup';
import { FlightLists } from './helpers/flightLists';
import { GOOD_CARD, PaymentStep, SILENT_CARD } from './helpers/paymentStep';
import { dayFromNow } from './helpers/searchForm';
import { takeFreeSeat } from './helpers/seatMap';
import { throwAway } from './helpers/thrownAway';

/**
 * Ends after the journey's own segment, so a path that goes on with a further segment isn't
 * counted as a change.
 */
const CHANGE = /^\/mobile\/reservations\/[^/]+\/journeys\/[^/]+$/;
const HOUR = 3_600_000;

/**
 * Covers just the part of a quotation's request body that leads to the key of the new flight.
 */
interface JourneyQuotation {
  journeys: { passengerJourneyDetails: { bookingKey: string }[] }[];
}

/** The setting by which an airline takes nothing back of what is paid; few do. */
const takesNothingBack = ['feature_mmb_upgrade_downgrade', { enabled: false }] as const;

/** The extras of a booking, each with its journey. */
const extrasOf = (booking: Booking | undefined) =>
  booking?.ancillaryPurchases.map(({ ancillaryItem, journey }) => [ancillaryItem?.key, journey.key]).sort();

/** Goes on to the extras, and from there to the payment. */
async function openPayment(app: App, page: Page): Promise<PaymentStep> {
  // A flight must have been chosen before. The step is returned opened, so callers can read
  // amounts from it at once.
  await app.goOnTo('Extras on your new flight');
  const payment = new PaymentStep(app, page);
  await payment.open();
  return payment;
}

test('the way back moves by a day with its bag; the sum adds up, and the old seat is free again', async ({
  app,
  page,
  sandbox,
}) => {
  // Name and value are spread into two arguments. It is set before the booking is looked up, so
  // the prices read below are made under it.
  sandbox.setParameter(...takesNothingBack);
  const { locator } = sandbox.book({
    route: 'DAD-SGN-DAD',
    seats: true,
    extras: ['bag-20', 'meal-pork-rice'],
  });
  const [before] = sandbox.reservations();
  // In DAD-SGN-DAD the journey at index 0 is the way there and the one at index 1 the way back,
  // which is the one to be moved.
  const oldFare = before?.journeys[1]?.passengerJourneyDetails[0]?.bookingKey ?? '';
  const oldSeat = before?.seatSelections[1]?.selectionKey;
  await findBooking(app, locator);
  await new FlightLists(app, page).changeToNextDay('Return');
  const payment = await openPayment(app, page);
  await expect(page.getByText('New', { exact: true })).toBeVisible();
  // The fee stands there before anybody has to choose how to pay it.
  await expect(payment.line('Change fee')).toBeVisible();
  const total = await payment.amount('Total amount');
  // Opening the card form must not alter the sum, so the total is read once before and once after.
  await payment.openCardForm();
  expect(await payment.amount('Total amount')).toBe(total);
  await payment.enterCard(GOOD_CARD);

  const due = await payment.amount('Still to pay');
  // If the new price were 150 and 120 were paid, 30 would be due. With a new price of 100 the
  // difference is -20, which counts as 0, and the total consists of the fees alone.
  const difference = (await payment.amount('New price')) - (await payment.amount('Paid'));
  const fees = (await payment.amount('Change fee')) + (await payment.amount('Payment fee'));
  // Two digits of tolerance absorb the remainders of adding and subtracting decimal amounts.
  expect(due).toBeCloseTo(Math.max(0, difference), 2);
  expect(await payment.amount('Total amount')).toBeCloseTo(due + fees, 2);
  await app.button('Confirm').click();
  // The reservations may be read once this shows; sooner they could still be in the state before
  // the change.
  await expect(app.button('Done')).toBeVisible();

  const [after] = sandbox.reservations();
  expect(sandbox.requests(CHANGE)).toHaveLength(1);
  // The way there has to stay equal in all its parts, while the way back must carry another key.
  // The extras are compared together with their journey's key, so that key has to outlast the
  // move.
  expect(after?.journeys[0]).toEqual(before?.journeys[0]);
  expect(after?.journeys[1]?.passengerJourneyDetails[0]?.bookingKey).not.toBe(oldFare);
  expect(extrasOf(after)).toEqual(extrasOf(before));
  // Asks the sandbox directly, past the page, for the seat map of the old flight, and looks up the
  // former seat there by its key.
  const map = await page.request.get(`${sandbox.url}/mobile/seatSelectionOptions?bookingKey=${oldFare}`);
  const { data } = await map.json();
  const seat = data[0].seatOptions.find(
    ({ selectionKey }: { selectionKey: string }) => selectionKey === oldSeat,
  );
  expect(seat.selectionValidity.available).toBe(true);
});

test('when the flight there is cancelled, the way back still moves with the bag that it has', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ route: 'DAD-SGN-DAD', extras: ['bag-20'] });
  const [before] = sandbox.reservations();
  // Keeps the date of a timestamp: 2027-02-14T08:00 becomes 2027-02-14. The pattern below then
  // cancels flights asked for with that day, and a return on another day still gets its ordinary
  // status.
  const day = before?.journeys[0]?.segments[0]?.departure.localScheduledTime.slice(0, 10);
  sandbox.answer({
    path: new RegExp(`/flightStatuses.*${day}`),
    body: [{ legs: [{ flightLegStatus: { cancelled: true } }] }],
  });
  // The cancelled status is planted before this look-up, so the booking shows it from the start.
  await findBooking(app, locator);
  await expect(page.getByText('This flight is cancelled')).toBeVisible();
  await new FlightLists(app, page).changeToNextDay('Return');
  const payment = await openPayment(app, page);
  await payment.payBy(GOOD_CARD);
  await expect(app.button('Done')).toBeVisible();
  await expect(page.getByText('This flight is cancelled').last()).toBeVisible();
  expect(extrasOf(sandbox.reservations()[0])).toEqual(extrasOf(before));
});

test('a change that is given up halfway leaves the booking as it was, and its extras can still be bought', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ seats: true });
  const before = sandbox.reservations();
  await findBooking(app, locator);
  await new FlightLists(app, page).changeToNextDay('Outbound');
  await openPayment(app, page);
  // Three steps back from the payment, each confirmed by its heading before the next one. Without
  // these waits, steps could run into each other and hide a page that was skipped.
  for (const heading of ['Extras on your new flight', 'Outbound', 'Your flight']) {
    await page.goBack();
    await expect(page.getByRole('heading', { name: heading, exact: true }).last()).toBeVisible();
  }
  // The fourth step back leaves the change altogether and returns to the booking.
  await page.goBack();
  expect(sandbox.reservations()).toEqual(before);
  await app.button('Extras').click();
  // The seat that they hold is still theirs.
  const { rowIdentifier, seatIdentifier } = before[0]?.seatSelections[0]?.seatMapCell ?? {};
  // Row 12 and seat A would match "12-A", and also allow one character after the hyphen. If the
  // booking had no seat, the pattern would contain "undefined" and find nothing.
  await expect(page.getByText(new RegExp(`${rowIdentifier}-.?${seatIdentifier}`))).toBeVisible();
  expect(sandbox.requests(CHANGE)).toHaveLength(0);
});

test('a flight within the time limit stays as it is, also when the clock runs out on the page', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ days: [2] });
  await findBooking(app, locator);
  await new FlightLists(app, page).changeToNextDay('Outbound');
  // The flight is chosen while a change is still allowed. Then 60 hours pass with the page open,
  // so the limit has to be checked again at the press and not just when the page loads.
  await app.passTime(60 * HOUR);
  await app.goOn();
  await expect(page.getByText('This can be changed until 1 h before the planned departure.')).toBeVisible();
  await app.button('Close').click();
  await page.goBack();
  // The search is a second way into the change and must refuse with the same words.
  await app.button('Search flights').click();
  await expect(page.getByText('This can be changed until 1 h before the planned departure.')).toBeVisible();
});

test('a change whose answer is lost is told as such, and made and paid once', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({});
  await findBooking(app, locator);
  await new FlightLists(app, page).changeToNextDay('Outbound');
  const payment = await openPayment(app, page);
  await payment.chooseCard(SILENT_CARD);
  // The change gets no answer here, yet the page has to arrive at "Done" by finding out what
  // became of it.
  await payment.confirmUnanswered();
  await expect(app.button('Done')).toBeVisible();
  const [reservation] = sandbox.reservations();
  // Two charges of this code would mean that the change was made twice.
  expect(reservation?.charges.filter(({ chargeType }) => chargeType.code === 'MD')).toHaveLength(1);
});

test('whose seat on the new flight is sold meanwhile reads so, pays nothing, and keeps the old flight', async ({
  app,
  page,
  sandbox,
}) => {
  sandbox.setParameter(...takesNothingBack);
  const { locator } = sandbox.book({});
  const before = sandbox.reservations();
  await findBooking(app, locator);
  await new FlightLists(app, page).changeToNextDay('Outbound');
  await app.goOn();
  await app.button(/^Seats/).click();
  const seat = await takeFreeSeat(page);
  const payment = new PaymentStep(app, page);
  await payment.open();
  await payment.chooseCard(GOOD_CARD);
  // The pages show no key of the new flight, so it is read from the body of the latest quotation
  // request. at(-1) takes the newest, as there may have been several.
  const quoted = sandbox.requests(/quotations/).at(-1)?.body as JourneyQuotation | undefined;
  // The seat goes after the card is filled in and before the confirmation, so the page learns of
  // it from the answer to that press.
  sandbox.takeSeat(quoted?.journeys[0]?.passengerJourneyDetails[0]?.bookingKey ?? '', seat);
  await app.button('Confirm').click();
  await expect(page.getByText('this seat has just been taken')).toBeVisible();
  await app.button('Close').click();
  // Equality of the whole list covers flight, seats and payments at once.
  expect(sandbox.reservations()).toEqual(before);
});

test('what is bought for the old flight on another device changes nothing about the price of a new one that costs no more', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ fare: 'Plus' });
  await findBooking(app, locator);
  // From Plus to Light the fare goes down, so a bag paid for the old flight must not appear as
  // money due for the new one.
  await new FlightLists(app, page).changeToNextDay('Outbound', 'Light');
  const payment = await openPayment(app, page);
  await payment.chooseCard(GOOD_CARD);
  const total = await payment.amount('Total amount');
  await buyBagElsewhere(page, sandbox);
  // After this press the fee has to be asked for again, which may fail.
  sandbox.answer({ path: /quotations/, status: 503, times: 1 });
  // This press runs into the one planted 503. Closing the message and going on asks again, which
  // now succeeds and brings up the full price.
  await app.button('Confirm').click();
  await app.button('Close').click();
  await app.goOn();
  await expect(page.getByText('We now know the full price.')).toBeVisible();
  await app.button('Close').click();
  // Polled, because the amount may still be refreshed after the message is closed.
  await expect.poll(() => payment.amount('Total amount')).toBe(total);
  // The details of the card form must outlive the failed attempt, so nobody has to type them
  // again.
  await expect(page.getByRole('textbox', { name: 'Address', exact: true })).toHaveValue('1 Bach Dang');
  await app.button('Confirm').click();
  await expect(app.button('Done')).toBeVisible();
  // The last payment is the one of this change; those before it belong to the booking and to the
  // bag bought elsewhere.
  const paid = sandbox.reservations()[0]?.paymentTransactions.at(-1)?.currencyAmounts[0]?.totalAmount;
  expect(paid).toBe(total);
});

test('who wants to leave after the flight home reads that it has to be changed first', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({
    ...{ route: 'DAD-SGN-DAD', days: [10, 12] },
    passengers: ['adult', 'infant'],
  });
  const reason = page.getByText('change your return flight first').last();
  await findBooking(app, locator);
  await app.button('Change: Outbound flight').click();
  await expect(page.getByRole('heading', { name: 'Change your flight' })).toBeVisible();
  // The infant counts as a traveller, so the page must say two and must not say one anywhere.
  await expect(page.getByText('2 Travellers').last()).toBeVisible();
  await expect(page.getByText('1 Traveller', { exact: true })).toHaveCount(0);
  await app.button(/^Departure/).click();
  await expect(reason).toBeVisible();
  await app.button('Close').last().click();
  await app.button('Search flights').click();
  const lists = new FlightLists(app, page);
  // The flight there is on day 10 and the one home on day 12. Three days forward reach day 13,
  // which lies after the return.
  for (let day = 1; day <= 3; day += 1) await lists.turnTo('Next day');
  await expect(reason).toBeVisible();
});

test('a flight in spring can be moved to next week, also after a reload', async ({ app, page, sandbox }) => {
  const { locator } = sandbox.book({ days: [110] });
  const title = page.getByRole('heading', { name: 'Change your flight' });
  await findBooking(app, locator);
  await app.button('Change: Outbound flight').click();
  await expect(title).toBeVisible();
  // The page has to find its way back to this change from the address and what it has stored, not
  // from memory.
  await throwAway(page);
  await expect(title).toBeVisible();
  await app.button(/^Departure/).click();
  const nextWeek = app.calendarDay(dayFromNow(7));
  // The calendar opens at the booked day, and draws only the months nearby.
  await page.mouse.move(200, 500);
  // From day 110 back to day 7 lie more than three months, and a day can't be pressed before its
  // month is drawn. Each round scrolls up and tries the press for one second; the short limit lets
  // a failed round end soon, so the scrolling goes on.
  await expect(async () => {
    await page.mouse.wheel(0, -3000);
    await nextWeek.click({ timeout: 1000 });
  }).toPass();
  await app.button('Continue').last().click();
  await app.button('Search flights').click();
  await new FlightLists(app, page).choose(0, 'Plus');
  await expect(page.getByText(dayFromNow(7).format('ddd, DD MMM YYYY')).last()).toBeVisible();
});

test('where nobody knows which seats are free on the new flight, it can be taken without one', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ seats: true });
  // The lost seat must be the first item listed after the sentence; \s+ allows for the line break
  // between them.
  const lost = page.getByText(/^If you continue now, this doesn’t come along:\s+• Seat/);
  await findBooking(app, locator);
  await new FlightLists(app, page).changeToNextDay('Outbound');
  // No number of times is given, so the second try below meets the same refusal. It is planted
  // once the flight is chosen, right before the extras ask for seats.
  sandbox.answer({ path: /seatSelectionOptions/, status: 400 });
  await app.goOn();
  await expect(lost).toBeVisible();
  // The page may have asked more than once already, so the retry is proved by a rise above this
  // count and not by a fixed number.
  const asked = sandbox.requests(/seatSelectionOptions/).length;
  await page.getByRole('link', { name: /Try again$/ }).click();
  await expect.poll(() => sandbox.requests(/seatSelectionOptions/).length).toBeGreaterThan(asked);
  await expect(lost).toBeVisible();
  const payment = new PaymentStep(app, page);
  await payment.open();
  await payment.payBy(GOOD_CARD);
  await expect(app.button('Done')).toBeVisible();
  // The old seat must not be carried over to a flight on which nobody could confirm it.
  expect(sandbox.reservations()[0]?.seatSelections).toEqual([]);
});

test('one lost request costs nobody a bag; where more are lost, paid and wished bags wait for another try', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ fare: 'Light', extras: ['bag-40'] });
  const lists = new FlightLists(app, page);
  const baggage = app.button(/^Baggage/);
  const tryAgain = page.getByRole('link', { name: /Try again$/ });
  // The number decides the outcome: one failure has to be made good by the page's own repeat,
  // while two in a row leave the extras unknown and bring up the notice.
  const loseExtras = (times: number) => sandbox.answer({ path: /ancillaryOptions/, status: 503, times });
  await findBooking(app, locator);
  await lists.changeToNextDay('Outbound', 'Light');
  loseExtras(1);
  await app.goOn();
  // What is paid comes along, and isn't a price any more.
  await expect(page.getByText(/Checked bag, 40 kg/).last()).toBeVisible();
  // The 40 kg bag is paid, so no price may stand here until the new 20 kg bag adds its $12.00.
  await expect(baggage).not.toContainText('$');
  await addBag(app);
  await expect(baggage).toContainText('$12.00');

  await page.goBack();
  await lists.choose(1, 'Light');
  loseExtras(2);
  await app.goOn();
  // The notice must name both bags, the paid one of 40 kg before the wished one of 20 kg. The s
  // flag lets the dot run across the lines of the list.
  await expect(page.getByText(/^If you continue now.*40 kg\s.*20 kg$/s)).toBeVisible();
  // Leaving this page and returning must not drop the two bags, although their offers are still
  // unknown.
  await page.goBack();
  await app.goOn();
  await tryAgain.click();
  // The price of the wished bag is back after the retry without anybody choosing it again.
  await expect(baggage).toContainText('$12.00');
  await expect(tryAgain).toBeHidden();
});

/** Lets the airline sell one bag to each. */
const sellOneBag = (page: Page) =>
  page.route(/ancillaryOptions/, async (route) => {
    // Fetches the sandbox's own answer and rewrites two limits in each item, so keys and prices
    // stay those of the sandbox. The route has to be in place before the extras are first loaded.
    const response = await route.fetch();
    const json = await response.json();
    for (const { ancillaryItem: item } of json.data) {
      item.purchaseConditions.maximumPerPassengerCount = 1;
      item.ancillaryCategory.purchaseConditions.allowMultipleItems = false;
    }
    await route.fulfill({ response, json });
  });

// In the first case the new bag is simply added. In the second one bag is the limit, so the 20 kg
// bag takes the place of the paid 40 kg. Both must end with bag-20 alone.
for (const [name, extras] of [
  ['a bag for a new flight', []],
  ['a bag in the place of a paid one', ['bag-40']],
] as const) {
  test(`${name} outlives a look at another flight`, async ({ app, page, sandbox }) => {
    if (extras.length) await sellOneBag(page);
    const { locator } = sandbox.book({ fare: 'Light', extras });
    await findBooking(app, locator);
    await new FlightLists(app, page).changeToNextDay('Outbound', 'Light');
    await app.goOn();
    await addBag(app);
    const baggage = app.button(/^Baggage/);
    await expect(baggage).toContainText('$12.00');
    // The bag was chosen for the flight picked first. Another one is picked now, and the choice
    // with its price has to move over to it.
    await page.goBack();
    await new FlightLists(app, page).choose(1, 'Light');
    await app.goOn();
    await expect(baggage).toContainText('$12.00');
    const payment = new PaymentStep(app, page);
    await payment.open();
    await payment.payBy(GOOD_CARD);
    await expect(app.button('Done')).toBeVisible();
    // The exact list shows that the bag was bought once and, in the second case, that bag-40 is
    // gone.
    expect(
      sandbox.reservations()[0]?.ancillaryPurchases.map(({ ancillaryItem }) => ancillaryItem?.key),
    ).toEqual(['bag-20']);
  });
}

test('where there is room for one bag, the paid one moves to another flight without the free one of its fare', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ route: 'HAN-HPH', extras: ['bag-30'] });
  const [before] = sandbox.reservations();
  await findBooking(app, locator);
  await new FlightLists(app, page).changeToNextDay('Outbound');
  const payment = await openPayment(app, page);
  await payment.payBy(GOOD_CARD);
  await expect(app.button('Done')).toBeVisible();
  const [after] = sandbox.reservations();
  // Proves that the flight was really moved; without this, equal extras would also be found in a
  // booking that nobody touched.
  expect(after?.journeys[0]?.segments).not.toEqual(before?.journeys[0]?.segments);
  // A free bag added by the new fare would make this list longer than the one before.
  expect(extrasOf(after)).toEqual(extrasOf(before));
});

test.describe('a flight that can’t be changed here says so, and whom to call', () => {
  // The middle entry goes to the sandbox as it is and makes the booking one that can't be changed;
  // the last is the sentence expected for it.
  for (const [name, wish, reason] of [
    ['its fare allows no more changes', { fare: 'Light', days: [1] }, 'This fare can’t be changed any more'],
    ['the booking is restricted', { restricted: true }, 'To change this booking, please call us'],
  ] as const) {
    test(name, async ({ app, page, sandbox }) => {
      const { locator } = sandbox.book(wish);
      await findBooking(app, locator);
      await expect(page.getByText(reason)).toBeVisible();
      await expect(page.getByText('+84 236 555 0120')).toBeVisible();
      // Checked after the reason has appeared. On a page still loading, a missing button would
      // prove nothing.
      await expect(app.button(/^Change:/)).toBeHidden();
    });
  }
});

test('a better fare brings its free bag along', async ({ app, page, sandbox }) => {
  const { locator } = sandbox.book({ route: 'DAD-SGN-DAD', seats: true });
  await findBooking(app, locator);
  await new FlightLists(app, page).changeToNextDay('Return', 'Flex');
  await openPayment(app, page);
  // Nobody picks a bag in this test, so it can come from the Flex fare alone.
  await expect(page.getByText('Your free bag, 30 kg').last()).toBeVisible();
});

test('a cheaper flight on a fare with free changes costs nothing and needs no card', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ fare: 'Flex' });
  await findBooking(app, locator);
  await new FlightLists(app, page).changeToNextDay('Outbound', 'Light');
  const payment = await openPayment(app, page);
  await expect(
    page.getByText(/^Please note: the new price is \$[\d.]+ below what you have paid/),
  ).toBeVisible();
  // A lower price gives nothing to pay by card, so the terms are accepted directly and the step
  // goes on without a payment form.
  await payment.accept();
  await expect(app.button('Credit or debit card')).toHaveCount(0);
  await app.goOn();
  await expect(app.button('Done')).toBeVisible();
  // The one payment is that of the original booking; the change must not add another, not even one
  // of zero.
  expect(sandbox.reservations()[0]?.paymentTransactions).toHaveLength(1);
  // Once for the page, and once for the press.
  expect(sandbox.requests(/quotations/).length).toBeLessThan(4);
});
