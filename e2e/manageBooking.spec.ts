/*
 * Checks what travellers can do with a booking that exists already: find it, pay for it, add bags
 * and seats, and see what the airline or somebody else has changed meanwhile. A test mostly puts a
 * booking into the sandbox, looks it up in the app by its code, and walks on to the extras or the
 * payment. Scripted or held answers, a moved clock and purchases made elsewhere bring about the
 * awkward moments in between. The screen is then checked, often against the sandbox, whose
 * reservations and recorded payment requests show what really happened.
 */
import type { Locator, Page } from '@playwright/test';
import { moveClock } from '../scripts/testDay';
import { expect, test, withAccounts } from './helpers/app';
import { addBag, buyBagElsewhere } from './helpers/baggage';
import { findBooking, lookUp } from './helpers/bookingLookup';
import { comeBack } from './helpers/comeBack';
import { bookAndPay, press } from './helpers/outsidePayment';
import { GOOD_CARD, PaymentStep, SILENT_CARD } from './helpers/paymentStep';
import { takeFreeSeat } from './helpers/seatMap';
import { throwAway } from './helpers/thrownAway';

/**
 * Matches both /mobile/reservations/abc/pay and
 * /mobile/reservations/abc/changeSeatsAndAncillaries, but not the reading of bookings. The tests
 * count these requests to prove that nobody pays twice, or pays at all after a warning.
 */
const PAYMENT = /^\/mobile\/reservations\/[^/]+\/(pay|changeSeatsAndAncillaries)$/;

/** What a service's card says that it costs, in dollars. */
const priceOf = async (card: Locator) => Number(/\$([\d.]+)/.exec(await card.innerText())?.[1]);

/** What the band says that is still to pay, in dollars. */
async function stillToPay(page: Page): Promise<number> {
  // The amount stands beside the label, so the text is read from their common parent. Dropping all
  // but digits and dots turns “Still to pay: $1,234.50” into 1234.5.
  const line = page.getByText('Still to pay:').locator('..');
  return Number((await line.innerText()).replace(/[^\d.]/g, ''));
}

test('a held booking is found by code and name, paid by card, and paid once', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ route: 'DAD-SGN-DAD', status: 'held' });
  await findBooking(app, locator);
  await expect(page.getByText('Not paid yet')).toBeVisible();
  const due = await stillToPay(page);
  await app.button('Pay now').click();

  const payment = new PaymentStep(app, page);
  // The page may still be loading its prices, so the amount is polled until it matches what the
  // booking's page has said.
  await expect.poll(() => payment.amount('Total amount')).toBe(due);
  await expect(page.getByText('These things stay on the ground:')).toBeVisible();
  await payment.chooseCard(GOOD_CARD);
  const total = await payment.amount('Total amount');
  // Choosing a card adds its fee. Comparing to two decimals allows for the rounding of
  // floating-point sums: 0.1 + 0.2 still counts as 0.3.
  expect(total).toBeCloseTo(due + (await payment.amount('Payment fee')), 2);
  // The second click of an impatient traveller must not send a second payment.
  await app.button('Confirm').dblclick();
  await expect(app.button('Done')).toBeVisible();

  expect(sandbox.requests(PAYMENT)).toHaveLength(1);
  await findBooking(app, locator);
  await expect(page.getByText('Paid', { exact: true })).toBeVisible();
  await expect(app.button('Pay now')).toBeHidden();
  expect(sandbox.requests(PAYMENT)).toHaveLength(1);
});

test('a flight is still to come as long as the airline says so, whatever the device’s clock shows', async ({
  app,
  page,
  sandbox,
}) => {
  // Runs before the page's own scripts. The device's clock is three days ahead and the flight
  // leaves in one, so by that clock it would be long gone.
  await page.context().addInitScript(moveClock, 3 * 24 * 3_600_000);
  const { locator } = sandbox.book({ days: [1] });
  await findBooking(app, locator);
  await expect(app.button('Change: Outbound flight')).toBeEnabled();
  await app.button(/^Direct . Details/).click();
  await expect(page.getByText(/^On time$| later than planned$/)).toBeVisible();
});

test('the airline’s own check-in opens for the flight that is still to come', async ({
  app,
  page,
  sandbox,
}) => {
  sandbox.setParameter('oci_iport_url', `${sandbox.url}/check-in/{1}/{3}`);
  // The flight there left three days ago and the way back is tomorrow, so the address has to end
  // with SGN, where the second journey starts, after the booking's code.
  const { locator } = sandbox.book({ route: 'DAD-SGN-DAD', days: [-3, 1] });
  await findBooking(app, locator);
  await app.button('Check-in').click();
  await expect(page.locator('iframe')).toHaveAttribute('src', new RegExp(`/${locator}/SGN$`));
});

test('a bag and a seat are added to a paid booking, and the traveller pays just these', async ({
  app,
  page,
  sandbox,
}) => {
  sandbox.setParameter('feature_mmb_upgrade_downgrade', { enabled: false });
  const { locator } = sandbox.book({ route: 'DAD-SGN' });
  await findBooking(app, locator);
  await app.button('Extras').click();
  // The bag that comes with the fare is there, and has no price.
  await expect(page.getByText('Your free bag, 20 kg').last()).toBeVisible();
  await expect(app.button(/^Baggage/)).not.toContainText('$');
  await app.goOn();
  await expect(page.getByText('You haven’t added anything yet.')).toBeVisible();
  await app.button('Close').click();

  await addBag(app);
  await app.button(/^Seats/).click();
  const seat = await takeFreeSeat(page);
  await expect(app.button(/^Seats/)).toContainText('$');
  const extras = (await priceOf(app.button(/^Baggage/))) + (await priceOf(app.button(/^Seats/)));
  expect(extras).toBeGreaterThan(0);

  await app.goOn();
  const payment = new PaymentStep(app, page);
  // The flight is paid already, so what is due is the sum of the two cards' prices. One request
  // then carries both the bag and the seat.
  await expect.poll(() => payment.amount('Still to pay')).toBeCloseTo(extras, 2);
  await payment.payBy(GOOD_CARD);
  await expect(app.button('Done')).toBeVisible();

  expect(sandbox.requests(PAYMENT)).toHaveLength(1);
  const [booking] = sandbox.reservations();
  expect(booking?.seatSelections).toHaveLength(1);
  await app.button('Done').click();
  await page.getByRole('tab', { name: 'My booking' }).click();
  await lookUp(app, locator);
  await expect(page.getByText('Paid', { exact: true })).toBeVisible();
  await expect(page.getByText(`Seat: ${seat}`)).toBeVisible();
});

test('who hears nothing after paying for a held booking soon sees that it is paid, and pays once', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ status: 'held' });
  await findBooking(app, locator);
  await app.button('Pay now').click();
  const payment = new PaymentStep(app, page);
  await payment.chooseCard(SILENT_CARD);
  await payment.confirmUnanswered();
  // The payment itself brings no answer, yet the confirmation has to appear, and the sandbox must
  // hold one transaction.
  await expect(app.button('Done')).toBeVisible();
  expect(sandbox.reservations()[0]?.paymentTransactions).toHaveLength(1);
});

test('whose choice takes the place of a seat that somebody else has paid meanwhile reads so first', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ seats: true });
  await findBooking(app, locator);
  await app.button('Extras').click();
  await addBag(app);
  await app.button(/^Seats/).click();
  await takeFreeSeat(page);
  await app.goOn();
  const payment = new PaymentStep(app, page);
  await payment.chooseCard(GOOD_CARD);

  // A deep copy, so that row 77 appears in the scripted answer alone and the sandbox's own booking
  // stays untouched. The page has read the real seat by now; Confirm is what meets the other one.
  const [booking] = structuredClone(sandbox.reservations());
  const [seat] = booking?.seatSelections ?? [];
  if (seat) seat.seatMapCell.rowIdentifier = '77';
  sandbox.answer({ path: '/mobile/reservations', method: 'GET', body: { data: booking } });
  await app.button('Confirm').click();
  await expect(page.getByText(/^Somebody else has chosen this/)).toContainText(/Seat: 77/);
  await app.button('Close').click();
  expect(sandbox.requests(PAYMENT)).toHaveLength(0);
});

test('whoever chooses a bag keeps another one that was bought elsewhere meanwhile', async ({
  app,
  page,
  sandbox,
}) => {
  sandbox.setParameter('feature_mmb_upgrade_downgrade', { enabled: false });
  const { locator } = sandbox.book({ extras: ['bag-20'] });
  await findBooking(app, locator);
  await app.button('Extras').click();
  // The booking is read anew as soon as somebody is back there.
  const answer = sandbox.hold('/mobile/reservations');
  await expect(app.button(/^Baggage/)).toBeVisible();
  await page.goBack();
  await app.button('Extras').click();
  await app.button(/^Baggage/).click();
  await page.getByRole('checkbox', { name: /^Checked bag, 30/ }).click();
  await buyBagElsewhere(page, sandbox);
  // Listening starts before the answer is let go, or a quick response would be missed. Confirm
  // comes after it, so that the app can know of the other bag by then.
  const read = page.waitForResponse(/\/mobile\/reservations\?/);
  answer();
  await read;
  await app.button('Confirm').last().click();
  // Nobody is asked whether to give something up, for nothing is.
  await app.goOnTo('What you pay');
  await expect(new PaymentStep(app, page).line('Still to pay')).toContainText('$18.00');
});

test('whose seat is sold before it is paid for keeps the booking as it was, and takes another one', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book();
  const [before] = sandbox.reservations();
  await findBooking(app, locator);
  await app.button('Extras').click();
  await app.button(/^Seats/).click();
  const seat = await takeFreeSeat(page);
  const payment = new PaymentStep(app, page);
  await payment.open();
  await payment.chooseCard(GOOD_CARD);
  // Sold after it was chosen and before Confirm, so that the refusal meets a traveller who is
  // about to pay.
  sandbox.takeSeat(before?.journeys[0]?.passengerJourneyDetails[0]?.bookingKey ?? '', seat);
  await app.button('Confirm').click();
  await expect(page.getByText('this seat has just been taken')).toBeVisible();
  await app.button('Close').click();
  // The failed try must leave neither a seat nor a payment behind in the booking.
  expect(sandbox.reservations()).toEqual([before]);

  // Twice, past the payment to the extras. The map there has to offer a different seat now.
  await page.goBack();
  await page.goBack();
  await app.button(/^Seats/).click();
  expect(await takeFreeSeat(page)).not.toBe(seat);
  await payment.open();
  await payment.payBy(GOOD_CARD);
  await expect(app.button('Done')).toBeVisible();
});

test('who comes back to an open booking after the flight there sees that it has left, and gets a bag for the way back', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ route: 'DAD-SGN-DAD', days: [3, 8], fare: 'Light' });
  await findBooking(app, locator);
  await expect(app.button('Change: Outbound flight')).toBeVisible();
  // Four days on, the flight of day 3 has left and that of day 8 is still to come, so the notice
  // appears once and a bag can still be added.
  await app.passTime(4 * 24 * 3_600_000);
  await comeBack(page);
  await expect(page.getByText('This flight has left')).toHaveCount(1);
  await app.button('Extras').click();
  await addBag(app);
  await app.goOnTo('What you pay');
});

test('whoever loads the page of a booking anew sees the times to which the airline has moved it', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book();
  await findBooking(app, locator);
  await expect(page.getByText('07:35')).toBeVisible();
  const [booking] = sandbox.reservations();
  // Moves the time throughout the booking by way of its JSON text, which also makes a copy. The
  // space before 07:35 limits this to times written after a date, as in “2027-03-09 07:35”.
  const body = { data: JSON.parse(JSON.stringify(booking).replaceAll(' 07:35', ' 08:05')) };
  sandbox.answer({ path: '/mobile/reservations', method: 'GET', body });
  await throwAway(page);
  await expect(page.getByText('08:05')).toBeVisible();
});

test('a wrong name finds nothing, a cancelled booking says so, and one that is held says what has to be paid first', async ({
  app,
  page,
  sandbox,
}) => {
  const held = sandbox.book({ status: 'held' });
  const gone = sandbox.book({ status: 'cancelled' });
  await findBooking(app, held.locator, 'Nguyen');
  await app.expectMessage('We can’t find this booking');

  await lookUp(app, held.locator);
  // A held booking shows its extras and changes, but locked until it is paid.
  for (const name of ['Extras', 'Change: Outbound flight']) await expect(app.button(name)).toBeDisabled();
  await expect(page.getByText(/make a new booking.*please pay first/)).toBeVisible();
  await page.goBack();
  await lookUp(app, gone.locator);
  await expect(page.getByText('This booking is cancelled.')).toBeVisible();
});

test('whose flight the airline has cancelled reads so, and whom to call, and isn’t asked for money', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book();
  const held = sandbox.book({ status: 'held' });
  const body = [{ legs: [{ flightLegStatus: { cancelled: true } }] }];
  // Serves both bookings, the paid one and the held one, so each of them reads as cancelled by the
  // airline.
  sandbox.answer({ path: '/RESTv1/flightStatuses', body });
  await findBooking(app, locator);
  await expect(page.getByText('To change this booking, please call us')).toBeVisible();
  await app.button('Extras').click();
  await expect(page.getByRole('dialog').getByText('This flight is cancelled')).toBeVisible();
  await app.button('Close').click();
  await page.goBack();
  await lookUp(app, held.locator);
  await expect(page.getByText('To change this booking, please call us')).toBeVisible();
  // Counted after the page's notice has appeared, as an empty page would pass too. The held
  // booking would otherwise ask for its money here.
  await expect(page.getByText(/Still to pay|please pay (for it )?first|Pay now/)).toHaveCount(0);
});

test.describe('signed in', () => {
  withAccounts();

  test('a traveller finds the trip in the list and opens it', async ({ app, page, sandbox }) => {
    const account = await sandbox.account();
    const { email } = account;
    const { locator } = sandbox.book({ route: 'DAD-SGN-DAD', owner: email });
    const flown = sandbox.book({ days: [-20], owner: email });
    await app.openSignedIn(account);
    await app.openFromMenu('My booking');

    await expect(page.getByRole('heading', { name: 'Coming up' })).toBeVisible();
    await expect(page.getByRole('heading', { name: 'Past trips' })).toBeVisible();
    // The code is typed in small letters, and the list has to find it all the same, and leave the
    // flown trip out.
    await page.getByRole('textbox', { name: 'Find by booking code' }).fill(locator.toLowerCase());
    await expect(page.getByText(flown.locator)).toBeHidden();
    await app.button(`Details: ${locator}`).click();
    await expect(page.getByText('Paid', { exact: true }).last()).toBeVisible();
    await expect(app.button('Extras')).toBeEnabled();
  });

  test('a trip that was paid on a gateway’s page is in the list, and the code of another one goes on to the look-up', async ({
    app,
    page,
    sandbox,
  }) => {
    await app.openSignedIn();
    await bookAndPay(app, 'Maya');
    await press(app, 'Pay');
    await app.button('Done').click();
    const [booked] = sandbox.reservations();
    await app.openFromMenu('My booking');
    await expect(app.button(`Details: ${booked?.locator}`)).toBeVisible();

    // Booked without an owner, so it isn't in the account's list and its code leads on to the
    // look-up by name.
    const { locator } = sandbox.book();
    await page.getByRole('textbox', { name: 'Find by booking code' }).fill(locator);
    await expect(page.getByText('None of your trips here has this code.')).toBeVisible();
    await app.button('Use a code').last().click();
    await page.getByRole('textbox', { name: 'Family name' }).fill('Tran');
    await app.button('Search').last().click();
    await expect(page.getByText(locator, { exact: true }).last()).toBeVisible();
  });

  test('the code that somebody has looked for goes with them when they log out', async ({ app, page }) => {
    await app.openSignedIn();
    await app.openFromMenu('My booking');
    await page.getByRole('textbox', { name: 'Find by booking code' }).fill('ABC234');
    await app.button('Use a code').last().click();
    const code = page.getByRole('textbox', { name: 'Booking code' }).last();
    // The code has to have reached the form first, or finding it gone after the logout would mean
    // little.
    await expect(code).toHaveValue('ABC234');
    await app.logOut();
    await page.getByRole('tab', { name: 'My booking' }).click();
    await expect(code).toHaveValue('');
  });

  test('whoever comes back to the trips after days finds what they have flown in the past, with nothing to change about it', async ({
    app,
    page,
    sandbox,
  }) => {
    const account = await sandbox.account();
    const { locator } = sandbox.book({ fare: 'Light', days: [1], owner: account.email });
    await app.openSignedIn(account);
    await page.getByRole('tab', { name: 'My booking' }).click();
    await expect(page.getByRole('heading', { name: 'Coming up' })).toBeVisible();
    // The flight was a day away, so three days later it lies two days back and moves from “Coming
    // up” to “Past trips”.
    await app.passTime(3 * 24 * 3_600_000);
    await comeBack(page);
    await expect(page.getByRole('heading', { name: 'Past trips' })).toBeVisible();
    await app.button(`Details: ${locator}`).click();
    // Waited for first, since toBeHidden also passes for things that haven't been drawn yet.
    await expect(page.getByRole('heading', { name: 'Outbound flight' })).toBeVisible();
    await expect(page.getByText('can’t be changed any more')).toBeHidden();
    for (const name of ['Extras', 'Check-in']) await expect(app.button(name)).toBeHidden();
  });
});
