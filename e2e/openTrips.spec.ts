/*
 * Keeps three unfinished payments open at once and finishes them in the reverse order of their
 * beginning: first the check-in, then the held booking, then the tour. Each is left by way of home
 * without being closed, so it has to keep its own price, currency and passengers while the others
 * go on above it. Prices are noted on the way in and compared on the way out. At the end the
 * sandbox's reservations show whether anything slipped from one into another.
 */
import { expect, test } from './helpers/app';
import { addBag } from './helpers/baggage';
import { lookUp } from './helpers/bookingLookup';
import { CheckInSteps } from './helpers/checkInSteps';
import { PassengerStep } from './helpers/passengerStep';
import { GOOD_CARD, PaymentStep } from './helpers/paymentStep';
import { SearchForm } from './helpers/searchForm';
import { SeveralStops, threeFlights } from './helpers/severalStops';

/** Begins a tour of two adults on three flights, in dong, with a bag on the first one; still to be paid. */
async function beginTour(app: ConstructorParameters<typeof SeveralStops>[0]): Promise<void> {
  const { page } = app;
  const tour = new SeveralStops(app, page);
  const people = new PassengerStep(app, page);
  await tour.start();
  await tour.enterAll(threeFlights);
  // The second adult and the currency are chosen before the search, so that the flights are
  // already offered for two people and in dong.
  await people.bring(['Adult']);
  await app.button(/^Currency/).click();
  await page.getByRole('radio', { name: /VND/ }).click();
  await app
    .button(/Continue|Confirm/)
    .last()
    .click();
  await new SearchForm(app, page).search();
  await tour.chooseFlights(3, 'Light');
  await people.enterAdult(1, 'Hoa');
  await people.enterAdult(2, 'Minh');
  await app.goOn();
  await addBag(app, 6);
}

test('a tour, a held booking and a check-in are open at once, and each is finished as it was begun', async ({
  app,
  page,
  sandbox,
}) => {
  // Triples the time limit, as three whole journeys run in one test.
  test.slow();
  sandbox.setParameter('feature_health_check_questionnaire', { enabled: false });
  const held = sandbox.book({ status: 'held', passengers: ['adult', 'child'] });
  const flying = sandbox.book({ days: [1], seats: true });
  const payment = new PaymentStep(app, page);
  const checkIn = new CheckInSteps(app);
  const total = app.button(/^Total /);
  const confirm = () => app.button('Confirm').last().click();

  await app.openHome();
  await beginTour(app);
  await expect(total).toContainText('₫');
  // Keeps the whole label and not just a number, so the later comparison also notices another
  // currency.
  const tourPrice = (await total.getAttribute('aria-label')) ?? '';

  await app.home.last().click();
  await app.button('My booking').last().click();
  await lookUp(app, held.locator);
  await app.button('Pay now').click();
  const due = await payment.amount('Total amount');
  // A sum of zero would make the comparison after the check-in say very little.
  expect(due).toBeGreaterThan(0);

  await app.home.last().click();
  await app.button('Check-in').last().click();
  await checkIn.lookUp(flying.locator);
  await checkIn.chooseFlight();
  await checkIn.choosePassengers('Lan Tran');
  await checkIn.confirmWithBag();
  await payment.chooseCard(GOOD_CARD);
  // Only the bag is to be paid here. The bound catches a sum taken over from one of the two
  // payments that lie open below.
  expect(await payment.amount('Total amount')).toBeLessThan(20);
  await confirm();
  await checkIn.expectPasses('Lan Tran');
  await app.button('Done').click();

  // Leaves the finished check-in by one step back, which has to uncover the payment of the held
  // booking and not home.
  await page.goBack();
  // Asks repeatedly, because the page may need a moment to come back with its sum.
  await expect.poll(() => payment.amount('Total amount')).toBe(due);
  await payment.chooseCard(GOOD_CARD);
  await confirm();
  await expect(app.button(held.locator)).toBeVisible();
  await app.button('Done').click();

  // The tour is uncovered last and must show the very label noted at the start, though two
  // payments in another currency were made in between.
  await expect(total).toHaveAttribute('aria-label', tourPrice);
  await expect(app.button(/^Baggage.*₫/)).toBeVisible();
  await payment.open();
  await payment.chooseCard(GOOD_CARD);
  await confirm();
  await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();

  // Reduces each reservation to what could have been mixed up. Names are put in capitals so that
  // their spelling doesn't matter, and one charge without a key is enough to count as unpaid.
  const booked = sandbox
    .reservations()
    .map(({ journeys, passengers, ancillaryPurchases, bookingInformation, charges }) => ({
      flights: journeys.length,
      names: passengers.map(({ reservationProfile }) => reservationProfile.firstName?.toUpperCase()).join(),
      bags: ancillaryPurchases.filter(({ ancillaryItem }) => ancillaryItem?.key === 'bag-20').length,
      currency: bookingInformation.currency.code,
      isPaid: charges.every(({ key }) => key),
    }));
  // The two bookings made by the sandbox come first, in the order they were set up, and the tour
  // last, as it became a reservation only when paid. The bag in the first row must be 0: the other
  // two journeys each bought one.
  expect(booked).toEqual([
    { flights: 1, names: 'LAN,MINH', bags: 0, currency: 'USD', isPaid: true },
    { flights: 1, names: 'LAN', bags: 1, currency: 'USD', isPaid: true },
    { flights: 3, names: 'HOA,MINH', bags: 1, currency: 'VND', isPaid: true },
  ]);
});
