/*
 * Gives up payments for changes to a booking that was already paid, and checks that the page and
 * the reservation in the sandbox still agree. The table `ways` says how a payment is abandoned
 * with each method, and a loop turns its entries into tests that take the same path: a bag alone,
 * then a new flight with a bag, then the payment of what is left. `expectTrueBooking` compares
 * page and reservation along that path and returns the amount owed, so that a test can compare two
 * moments. The last test follows single seats through a change of one flight among three.
 */
import { sumBy } from 'es-toolkit';
import type { Sandbox } from '../sandbox/sandbox';
import { type App, expect, test } from './helpers/app';
import { addBag } from './helpers/baggage';
import { cents, placedAs } from './helpers/bookedTrip';
import { lookUp } from './helpers/bookingLookup';
import { FlightLists } from './helpers/flightLists';
import { choose, openMethod, press } from './helpers/outsidePayment';
import { PaymentStep } from './helpers/paymentStep';
import { takeExitSeat } from './helpers/seatMap';

/** Checks that the page says what the reservation system holds: the flight, and what is owed for it. */
async function expectTrueBooking({ page }: App, sandbox: Sandbox): Promise<number> {
  // Looks at the first reservation only, so a test should have made just the one.
  const [booking] = sandbox.reservations();
  if (!booking) throw new Error('There is no booking');
  // Adds up in cents and divides once at the end, which keeps rounding errors out of the sums.
  // With 15050 charged and 12000 paid, 30.5 is owed and the page must show '$30.50'; at zero or
  // below it must show 'Paid'.
  const charged = sumBy(booking.charges, ({ currencyAmounts }) => cents(currencyAmounts));
  const paid = sumBy(booking.paymentTransactions, ({ currencyAmounts }) => cents(currencyAmounts));
  const owed = (charged - paid) / 100;
  const state = page.getByText(owed > 0 ? `$${owed.toFixed(2)}` : 'Paid', { exact: true });
  await expect(state.filter({ visible: true }).first()).toBeVisible();
  const { localScheduledTime } = booking.journeys[0]?.segments[0]?.departure ?? {};
  // Cuts the time out of the date: '2026-01-05T09:30:00' gives '09:30'. Without a flight, the
  // search is for a text that isn't expected on the page, so the check fails.
  const time = page.getByText(localScheduledTime?.slice(11, 16) ?? 'no flight', { exact: true });
  await expect(time.filter({ visible: true }).first()).toBeVisible();
  return owed;
}

interface Way {
  method: string;
  /** Goes from the page with the price to the payment given up. */
  giveUp: (app: App) => Promise<void>;
  isMember?: boolean;
}

/**
 * Each `giveUp` has to close the messages that belong to its own method, because the test looks
 * for the payment methods right after the first attempt.
 */
const ways: Way[] = [
  {
    method: '2C2P',
    giveUp: async (app) => {
      await app.button('Confirm').click();
      await press(app, 'Cancel');
    },
  },
  {
    method: 'QR code',
    giveUp: async (app) => {
      await app.button('Confirm').click();
      await press(app, 'Cancel');
      await expect(app.page.getByText('The payment wasn’t completed.')).toBeVisible();
      await app.button('Close').click();
    },
  },
  {
    method: 'PayPal',
    giveUp: async (app) => {
      await app.button('Confirm').click();
      await press(app, 'Agree, but PayPal refuses');
      await expect(app.page.getByText('The payment didn’t go through.')).toBeVisible();
      await app.button('Close').click();
    },
  },
  {
    method: 'Aurel',
    isMember: true,
    // This payment is left at the one-time password, inside the app, so no button of a provider is
    // pressed.
    giveUp: async (app) => {
      await app.goOn();
      await expect(app.page.getByRole('textbox', { name: 'One-time password' })).toBeVisible();
      await app.button('Close').last().click();
      await app.button('Leave').click();
    },
  },
];

for (const { method, giveUp, isMember = false } of ways) {
  test.describe(`given up by “${method}”`, () => {
    // Options set with `test.use` hold for a whole group, which is why each method gets a
    // `describe` of its own.
    test.use({ invitesToSignIn: isMember });
    test.skip(isMember && !process.env.SIGN_IN_URL, 'Nobody can sign in without the sign-in emulator.');

    test('an extra is taken out again; another flight stays, and the traveller knows it', async ({
      app,
      page,
      sandbox,
    }) => {
      const { locator } = sandbox.book({ seats: true, fare: 'Light' });
      // Taken before anything is added, as the state to which the reservation must return.
      const [before] = sandbox.reservations();
      if (isMember) {
        const account = await sandbox.account({ email: `lan.${Date.now()}@marenne.example`, isMember });
        await app.openSignedIn(account);
        await page.getByRole('tab', { name: 'My booking' }).click();
        await app.button('Use a code').click();
      } else {
        await app.openHome();
        await page.getByRole('tab', { name: 'My booking' }).click();
      }
      await lookUp(app, locator);

      await app.button('Extras').click();
      await addBag(app);
      await app.goOn();
      const payment = new PaymentStep(app, page);
      await payment.accept();
      await openMethod(app, method);
      await giveUp(app);
      // Another way to pay is still open.
      await expect(app.button(/^PayPal/)).toBeVisible();
      // Polled, because the page can offer the methods again before the reservation is restored.
      // Arrays must match in length too, so a second seat would fail here.
      await expect
        .poll(() => sandbox.reservations()[0])
        .toMatchObject({
          ancillaryPurchases: before?.ancillaryPurchases,
          seatSelections: [{ selectionKey: before?.seatSelections[0]?.selectionKey }],
        });
      await page.goBack();
      await page.goBack();
      // The bag is still chosen.
      await app.button('Leave').click();
      // Nothing is owed: the bag is still chosen on the page but no longer charged.
      expect(await expectTrueBooking(app, sandbox)).toBe(0);

      await new FlightLists(app, page).changeToNextDay('Outbound', 'Plus', 1);
      await app.goOnTo('Extras on your new flight');
      await addBag(app);
      await payment.open();
      await payment.accept();
      await openMethod(app, method);
      await expect(page.getByText(/^Your flight changes to .* as soon as/)).toBeVisible();
      await giveUp(app);
      await expect(page.getByText(/^Your booked flight is now/)).toBeVisible();
      await app.button('Close').last().click();
      const owed = await expectTrueBooking(app, sandbox);
      // The flight stays, but nobody has to keep what was added to it.
      await app.button('Take out unpaid extras').click();
      await app.button('Remove them').click();
      await expect(app.button('Take out unpaid extras')).toBeHidden();
      // What is left must lie between the two bounds: above zero because the new flight is still
      // unpaid, and below `owed` because the bag is gone. From 50 down to 30 would pass, 50 and 50
      // would not.
      const left = await expectTrueBooking(app, sandbox);
      expect(left).toBeGreaterThan(0);
      expect(left).toBeLessThan(owed);

      await app.button('Pay now').click();
      await payment.accept();
      await choose(app, 'BCEL');
      await press(app, 'Pay');
      await expect(app.button('Done')).toBeVisible();
    });
  });
}

test('on a trip with several flights, the seat that goes is the one that wasn’t paid, and the paid one comes back', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({
    route: 'DAD-SGN-HAN-DAD',
    days: [10, 13, 17],
    fare: 'Light',
    seats: true,
  });
  // Reads the reservation anew at each call, which is what lets `expect.poll` use it. A seat in
  // row 12 with the letter A goes to `placedAs` as '12A'; sorting makes the order of the
  // selections irrelevant.
  const seatsNow = () =>
    sandbox
      .reservations()[0]
      ?.seatSelections.map((seat) => {
        const { rowIdentifier, seatIdentifier } = seat.seatMapCell;
        return placedAs(`${rowIdentifier}${seatIdentifier}`, seat);
      })
      .sort();
  const before = seatsNow();
  await app.openHome();
  await page.getByRole('tab', { name: 'My booking' }).click();
  await lookUp(app, locator);
  await new FlightLists(app, page).changeToNextDay('Flight 2/3', 'Plus', 1);
  await app.goOnTo('Extras on your new flight');
  await app.button(/^Seats/).click();
  await takeExitSeat(page);
  const payment = new PaymentStep(app, page);
  await payment.open();
  await payment.accept();
  await openMethod(app, 'QR code');
  await app.button('Confirm').click();
  await press(app, 'Cancel');
  await app.button('Close').click();
  await app.button('Close').last().click();
  // Makes sure that the seats did change. Otherwise the comparison at the end would pass without
  // anything having been put back.
  expect(seatsNow()).not.toEqual(before);
  await app.button('Take out unpaid extras').click();
  await app.button('Remove them').click();
  await expect.poll(seatsNow).toEqual(before);
});
