/*
 * Drives the app through Playwright to check what a traveller sees when a payment or a booking
 * takes an unexpected turn: an answer that gets lost, a session that ends in another tab, a flight
 * that changes before the bag is paid for. The page helpers do the clicking, while the sandbox
 * plays the backend. Its scripted answers and accounts set the scene, and its list of reservations
 * tells afterwards what was really booked, paid or cancelled.
 */
import { App, expect, test, withAccounts } from './helpers/app';
import { addBagTo } from './helpers/baggage';
import { choose, openMethod, press } from './helpers/outsidePayment';
import { PassengerStep } from './helpers/passengerStep';
import { GOOD_CARD, PaymentStep, SILENT_CARD } from './helpers/paymentStep';

const PERHAPS_PAID = /Your payment isn’t confirmed yet/;

test('after a try without an answer, every other way to pay goes on as usual, and none of them hides it', async ({
  app,
  page,
  sandbox,
}) => {
  const payment = new PaymentStep(app, page);
  await payment.reach();
  await payment.chooseCard(GOOD_CARD);
  // Has to be set before Confirm is clicked. With times: 1 the later bookings for Maya and the QR
  // code get their usual answers. The lost one still counts as paid in the sandbox, as the first
  // entry of the list at the end shows.
  sandbox.answer({ path: '/mobile/reservations', method: 'POST', times: 1, drop: 'late' });
  await app.button('Confirm').click();
  await expect(page.getByRole('dialog').getByText(PERHAPS_PAID)).toBeVisible();
  await app.button('Close').last().click();
  await page.goBack();

  // A gateway's page that is left gives the booking back at once.
  await choose(app, 'Maya');
  await app.button('Pay again').click();
  await press(app, 'Cancel');
  await expect(app.button(/^PayPal/)).toBeVisible();
  // A function, so that expect.poll reads the reservations anew at each try. The list keeps the
  // order of booking: the unanswered card payment stays, while the one made for Maya turns to
  // cancelled.
  const cancelled = () =>
    sandbox.reservations().map(({ bookingInformation }) => Boolean(bookingInformation.cancellation));
  await expect.poll(cancelled).toEqual([false, true]);

  await choose(app, 'QR code');
  await app.button('Pay again').click();
  await press(app, 'Pay');
  await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
  await app.button('Done').click();
  await expect(app.home).toBeVisible();
  await expect(page.getByText(PERHAPS_PAID)).toBeVisible();
  // The closed pages leave the browser's history a moment later, which can end a reload.
  await expect(() => page.reload()).toPass();
  // The notice has to outlive the reload, and the successful QR payment must neither remove nor
  // double it.
  await expect(page.getByText(PERHAPS_PAID)).toHaveCount(1);
  await page.getByRole('link', { name: 'Hide this notice' }).click();
  await expect(page.getByText(PERHAPS_PAID)).toBeHidden();
  // One transaction for the card without an answer, none for the cancelled Maya booking, one for
  // the QR code.
  const paid = sandbox.reservations().map(({ paymentTransactions }) => paymentTransactions.length);
  expect(paid).toEqual([1, 0, 1]);
});

test.describe('on a device that several people use', () => {
  withAccounts();

  test('what a traveller may have paid waits for them, and for nobody else', async ({
    app,
    page,
    sandbox,
  }) => {
    const account = await sandbox.account();
    const payment = new PaymentStep(app, page);
    /** Pays by a card, with the traveller's names filled in. */
    const payBy = async (card: string) => {
      await new PassengerStep(app, page).reach([]);
      await app.goOnTo('Make your journey yours');
      await payment.open();
      await payment.payBy(card);
    };
    await app.openSignedIn(account);
    await payBy(SILENT_CARD);
    await app.button('Close').last().click();
    await app.openHome();
    await expect(page.getByText(PERHAPS_PAID)).toBeVisible();
    // The notice belongs to the account: it goes at the logout and is back once the same account
    // logs in.
    await app.logOut();
    await expect(page.getByText(PERHAPS_PAID)).toBeHidden();
    await app.openSignedIn(account);
    await expect(page.getByText(PERHAPS_PAID)).toBeVisible();

    await payBy(GOOD_CARD);
    // The second run gets this warning before it books, so the sandbox still holds just the
    // reservation of the silent card.
    await expect(page.getByText(/^An earlier payment isn’t confirmed yet/)).toBeVisible();
    expect(sandbox.reservations()).toHaveLength(1);
  });

  test('who logs out from the page with their code reads before where it waits for them, and it does', async ({
    app,
    page,
  }) => {
    const account = await app.openSignedIn();
    await new PassengerStep(app, page).reach([]);
    await app.goOnTo('Make your journey yours');
    const payment = new PaymentStep(app, page);
    await payment.open();
    await payment.accept();
    await choose(app, 'Cash at a counter');
    await expect(page.locator('iframe')).toBeVisible();
    await app.openFromMenu('Log out');
    await expect(page.getByText(/^Log out now\? The code .* shows again on the home page/)).toBeVisible();
    await app.button('Log out').last().click();
    await expect(page.getByText(/Pay with your code before then/)).toBeVisible();
    await app.button('Close').click();
    const code = page.getByRole('link', { name: 'Show the code' });
    // A hidden link proves nothing while the page is still loading, so the login button has to
    // show up first.
    await expect(app.button('Log in').first()).toBeVisible();
    await expect(code).toBeHidden();
    await app.openSignedIn(account);
    await expect(code).toBeVisible();
  });

  test('whose session ends in another tab goes on paying at the bank, and has the booking', async ({
    app,
    page,
    sandbox,
  }) => {
    await app.openSignedIn();
    await new PassengerStep(app, page).reach([]);
    await app.goOnTo('Make your journey yours');
    const payment = new PaymentStep(app, page);
    await payment.open();
    await payment.accept();
    await choose(app, 'Maya');
    await expect(page.locator('iframe')).toBeVisible();
    // Tabs of one browser context share cookies and storage, so the logout there also ends the
    // session of the first tab, while the gateway's frame is open in it.
    const otherTab = await page.context().newPage();
    const other = new App(otherTab, sandbox);
    await other.openHome();
    await other.logOut();
    await page.bringToFront();
    await press(app, 'Pay');
    await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
  });

  test('a guest’s booking can be put away by whoever logs in next, but not given up', async ({
    app,
    page,
    sandbox,
  }) => {
    const account = await sandbox.account({ profile: { firstName: 'Minh', lastName: 'Le' } });
    const invitation = page.getByTestId('popup.login.button.close');
    // The invitation to log in may cover the page at some moment of the guest's way. Playwright
    // closes it when it turns up before a step, and drops the handler after that one time.
    await page.addLocatorHandler(invitation, () => invitation.click(), { times: 1 });
    const payment = new PaymentStep(app, page);
    await payment.reach();
    await payment.payLater();
    await app.button('Done').click();
    const notice = page.getByText(/is still waiting to be paid/);
    await expect(notice).toBeVisible();
    await expect(page.getByRole('link', { name: 'Give it up' })).toBeVisible();

    await app.button('Log in').first().click();
    await app.logIn(account);
    await expect(page.getByRole('link', { name: 'Give it up' })).toBeHidden();
    await page.getByRole('link', { name: 'Hide this notice' }).click();
    await expect(notice).toBeHidden();
    await app.logOut();
    // Hiding the notice while logged in put it away for that account, not for the guest, who finds
    // it again after the logout.
    await expect(notice).toBeVisible();
    // Fails without a reservation too, as undefined isn't null.
    expect(sandbox.reservations()[0]?.bookingInformation.cancellation).toBeNull();
  });
});

test('who wants a bag for a flight that somebody else has just changed reads so, and goes on from the booking', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ seats: true, fare: 'Light' });
  await addBagTo(app, locator);
  // The card is chosen first, so the page already holds the booking as it was when the change
  // below goes past it to the sandbox.
  await new PaymentStep(app, page).chooseCard(GOOD_CARD);

  const [booking] = sandbox.reservations();
  const [journey] = booking?.journeys ?? [];
  if (!booking || !journey) throw new Error('There is no booking');
  const { departure, arrival } = journey.segments[0] ?? {};
  // One day is 86,400,000 ms. The first ten characters of the ISO string are its date, so
  // 2027-03-10T07:35:00.000Z gives 2027-03-10.
  const nextDay = new Date(Date.parse(departure?.scheduledTime ?? '') + 86_400_000)
    .toISOString()
    .slice(0, 10);
  const cityPair = `${departure?.airport.code}-${arrival?.airport.code}`;
  const offers = await page.request.get(`${sandbox.url}/RESTv1/travelOptions`, {
    params: { cityPair, departure: nextDay },
  });
  const [{ key }] = await offers.json();
  const passengerJourneyDetails = [{ passenger: { index: 1 }, bookingKey: `${key}.F.USD` }];
  const change = `${sandbox.url}/mobile/reservations/${booking.key}/journeys/${journey.key}`;
  const changed = await page.request.put(change, { data: { passengerJourneyDetails } });
  expect(changed.ok()).toBe(true);

  await app.button('Confirm').click();
  await expect(page.getByText(`Booking ${locator} has been changed meanwhile`)).toBeVisible();
  await app.button('Close').last().click();
  await app.button('Pay now').click();
  await new PaymentStep(app, page).accept();
  await openMethod(app, 'BCEL');
  await app.button('Confirm').click();
  await press(app, 'Pay');
  await expect(app.button('Done')).toBeVisible();
});
