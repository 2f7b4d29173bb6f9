/*
 * Takes a traveller's main journeys through the app while the sandbox follows a second set of
 * manners, once for each of two backends. The manners, and for the older backend a switched-off
 * parameter, are set before each test. The step helpers then drive the pages, and the sandbox's
 * reservations show what was really booked. Because changes may show late here, the tests wait
 * with news before they look something up again. Steps that run for the newer backend alone stand
 * behind isNewer.
 */
import { otherManners } from '../sandbox/manners/manners';
import { type App, expect, test, withAccounts } from './helpers/app';
import { addBag } from './helpers/baggage';
import type { Booking } from './helpers/bookedTrip';
import { findBooking } from './helpers/bookingLookup';
import { CheckInSteps } from './helpers/checkInSteps';
import { FlightLists } from './helpers/flightLists';
import { GOOD_CARD, PaymentStep } from './helpers/paymentStep';

// The sandbox is one of many airlines that the app may talk to. The main roads once more, with one that says, orders and
// knows everything otherwise.

const paid = ({ page }: App) => page.getByText('Paid', { exact: true });
/**
 * Gives the keys of the bags bought for one flight, by default the first journey. A purchase
 * without a key yields an empty list and drops out of the flatMap. A missing booking gives
 * undefined, not [], so an expectation of [] still fails when there is no reservation.
 */
const bagsOf = (booking: Booking | undefined, flight = booking?.journeys[0]?.key) =>
  booking?.ancillaryPurchases.flatMap(({ ancillaryItem, journey }) =>
    journey.key === flight ? (ancillaryItem?.key ?? []) : [],
  );
/** Waits until what was done shows everywhere. */
const news = ({ page }: App) => page.waitForTimeout(otherManners.lateMs);

for (const backend of ['newer', 'older']) {
  const isNewer = backend === 'newer';

  test.describe(`another airline, by its ${backend} backend`, () => {
    // Triples the time limit, since the journeys are long and news adds fixed waits to them.
    test.slow();
    test.beforeEach(({ sandbox }) => {
      sandbox.setManners(otherManners);
      if (!isNewer) sandbox.setParameter('feature_serverless', { enabled: false });
    });

    test('a flight is found, booked with a bag, paid, found again and changed', async ({
      app,
      page,
      sandbox,
    }) => {
      const payment = new PaymentStep(app, page);
      await payment.reachExtras();
      await addBag(app);
      await payment.open();
      await payment.payBy(GOOD_CARD);
      await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
      const [booking] = sandbox.reservations();
      expect(bagsOf(booking)).toEqual(['bag-20']);

      // Without this wait the look-up could still find the booking as it was before the payment.
      await news(app);
      await findBooking(app, booking?.locator ?? '');
      await expect(paid(app)).toBeVisible();
      if (isNewer) {
        await new FlightLists(app, page).changeToNextDay('Outbound');
        await app.goOnTo('Extras on your new flight');
        await payment.open();
        await payment.payBy(GOOD_CARD);
        await expect(app.button('Done')).toBeVisible();
        const [changed] = sandbox.reservations();
        // The changed reservation can hold the cancelled journey beside the new one, so the flight
        // is picked by its status and not by its place. Its key goes to bagsOf below, whose
        // default would take the first journey.
        const flown = changed?.journeys.find(({ reservationStatus }) => !reservationStatus.cancelled);
        expect(flown?.segments[0]?.departure).not.toEqual(booking?.journeys[0]?.segments[0]?.departure);
        // The new fare brings one of its own.
        expect(bagsOf(changed, flown?.key)).toContain('bag-20');
      }
    });

    test('a bag is added to a booking, and its travellers check in', async ({ app, page, sandbox }) => {
      sandbox.setParameter('feature_health_check_questionnaire', { enabled: false });
      const { locator } = sandbox.book({
        days: [1],
        fare: 'Light',
        passengers: ['adult', 'adult'],
        seats: true,
      });
      // The older backend doesn't say what may be added.
      if (isNewer) {
        await findBooking(app, locator);
        await app.button('Extras').click();
        await addBag(app, 2);
        await app.goOn();
        await new PaymentStep(app, page).payBy(GOOD_CARD);
        await expect(app.button('Done')).toBeVisible();
        await news(app);
      }

      const checkIn = new CheckInSteps(app);
      await checkIn.begin(locator, 'Lan Tran', 'Minh Tran');
      await checkIn.finishWithoutExtras('Lan Tran', 'Minh Tran');
      // Nothing was bought on the older backend, so the list must be empty there, while the
      // reservation itself must still exist.
      expect(bagsOf(sandbox.reservations()[0])).toEqual(isNewer ? ['bag-20'] : []);
    });

    test.describe('who has an account', () => {
      withAccounts();

      test('logs in, changes the profile twice within a moment, and finds their trip', async ({
        app,
        page,
        sandbox,
      }) => {
        const account = await sandbox.account();
        const { locator } = sandbox.book({ owner: account.email });
        await app.openSignedIn(account);
        await app.myAccount.click();
        await page.getByRole('tab', { name: 'Profile' }).click();
        // Returns once the button for changing is back, so the next call finds the profile closed
        // again.
        const save = async (name: string, entry: string) => {
          await app.button('Change: Profile').click();
          await page.getByRole('textbox', { name, exact: true }).fill(entry);
          await app.button('Save').click();
          await expect(app.button('Change: Profile')).toBeVisible();
        };
        await save('First name', 'Linh');
        // Follows without a call to news, so the first change may not show everywhere yet. The
        // second must not bring the old first name back.
        await save('Family name', 'Vo');
        await expect(page.getByText('LINH', { exact: true }).last()).toBeVisible();
        await news(app);
        // After the reload nothing that the page held in memory can stand in for the saved name.
        await page.reload();
        await expect(app.myAccount).toHaveAccessibleName(/^My account: Linh Vo$/i);

        await app.myAccount.click();
        await page.getByRole('tab', { name: 'My trips' }).click();
        await page.getByText(locator).click();
        await expect(paid(app)).toBeVisible();
      });
    });
  });
}
