import { expect } from '../helpers/app';
import { GOOD_CARD } from '../helpers/paymentStep';
import { BookedTrip, type RememberedTrip } from '../helpers/rememberedTrip';
import { FIRST_DAY } from './away';
import { addBag, back, CHECK_IN_ROAD, chooseFlight, goOn, openCard, openExtras } from './steps';
import { PATIENCE, type Traveller } from './wanderer';

/** Ends a check-in. Nothing is left to pay for, so the extras are refused this time. */
async function finishCheckIn(trip: BookedTrip, traveller: Traveller): Promise<void> {
  while (trip.place > CHECK_IN_ROAD.indexOf('EXTRAS')) await traveller.take(back(false), trip);
  while (!trip.isOn('EXTRAS')) await traveller.take(goOn, trip);
  await traveller.checkIn.refuseExtras();
  await traveller.checkIn.confirm();
  await traveller.checkIn.expectPasses('Lan Tran');
}

/** Pays from wherever they are, and answers how much. */
async function pay(trip: RememberedTrip, traveller: Traveller): Promise<number> {
  const { page } = traveller;
  while (!trip.isAtCard) {
    const step = [openCard, goOn, chooseFlight(1, 0), addBag(0, 30), openExtras].find((one) => one.can(trip));
    if (!step) throw new Error(`No way leads on from ${trip.page}`);
    await traveller.take(step, trip);
  }
  await traveller.fillInCard(GOOD_CARD);
  const total = await traveller.confirmPayment(trip);
  const end = page.getByRole('heading', { name: /^(You’re booked!|All done|You’re checked in)$/i }).first();
  const newPrice = page.getByText('We now know the full price.');
  await expect(end.or(newPrice)).toBeVisible();
  if (await end.isVisible()) return total;
  // What was bought on another device changes it.
  expect(trip).toHaveProperty('elsewhere.length', 1);
  await traveller.closeMessage();
  const newTotal = await traveller.confirmPayment(trip);
  await expect(end).toBeVisible();
  return newTotal;
}

/** Pays for a flight that was booked without being paid. */
async function payOwed(traveller: Traveller): Promise<number> {
  const { app, page, payment } = traveller;
  await app.openHome();
  await page.getByRole('link', { name: 'To the booking' }).click();
  await app.button('Pay now').click();
  await payment.openCardForm();
  await traveller.fillInCard(GOOD_CARD);
  const total = await traveller.confirmPayment({ isUnsure: false });
  await expect(app.button('Done')).toBeVisible();
  return total;
}

/** Checks that the last page says what the airline has, and what was paid. */
async function finishTrip(trip: RememberedTrip, traveller: Traveller): Promise<void> {
  await traveller.waitForAnswers();
  traveller.sandbox.clearAnswers();
  if (trip.end) {
    await traveller.expectBooked(trip, trip.end.paid);
    if (trip.end.isOwed) await traveller.expectBooked(trip, await payOwed(traveller));
    return;
  }
  await traveller.look(trip);
  const isCheckIn = trip instanceof BookedTrip && trip.isCheckIn;
  const isPaid = isCheckIn && !trip.extras.length;
  const total = isPaid ? 0 : await pay(trip, traveller);
  if (isPaid) await finishCheckIn(trip, traveller);
  await traveller.expectBooked(trip, total);
  const read = async () => (await traveller.read()).extras.sort();
  if (!isCheckIn) await expect.poll(read, PATIENCE).toEqual(trip.expected(total)?.extras);
}

/**
 * Ends a walk. What may have been paid keeps warning at home, whatever its traveller does next; all else has come to its end.
 */
export async function finish(trip: RememberedTrip, traveller: Traveller, isBookingAgain: boolean) {
  await finishTrip(trip, traveller);
  const { app, page, people, payment, sandbox } = traveller;
  const warnings = page.getByRole('link', { name: 'Hide this notice' });
  await app.openHome();
  await traveller.waitForAnswers();
  if (!trip.isWarned) return expect(warnings).toHaveCount(0);
  await expect(warnings).not.toHaveCount(0);
  const before = await warnings.count();
  if (isBookingAgain) {
    await people.reach([], FIRST_DAY.add(10, 'day'));
    await people.enterAdult(1, 'Hoa');
    await app.goOnTo('Make your journey yours');
    await payment.open();
    await payment.payBy(GOOD_CARD);
    await app.button('Done').click();
  } else if (!trip.isLoggedIn) {
    await traveller.openLogin();
    await app.logIn(await sandbox.account());
    await expect(app.myAccount).toBeVisible();
    await expect(warnings).toHaveCount(before);
    await app.logOut();
  }
  await expect(warnings).toHaveCount(before);
}
