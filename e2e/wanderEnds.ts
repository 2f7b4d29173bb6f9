/*
 * Brings a walk to its end from whatever page it has reached, and compares the airline's bookings
 * with the remembered trip. A trip that has ended already is only compared, a check-in without
 * extras is finished without paying, and any other is paid by card. The way there is made of the
 * walk's own steps through `Traveller.take`, so each page is still checked.
 */
import { expect } from './app';
import { GOOD_CARD } from './paymentStep';
import { BookedTrip, type RememberedTrip } from './rememberedTrip';
import { PATIENCE, type Traveller } from './wanderer';
import { addBag, back, CHECK_IN_ROAD, chooseFlight, goOn, openCard, openExtras } from './wanderSteps';

/** Nothing is left to pay for, so the extras are refused this time. */
async function finishCheckIn(trip: BookedTrip, traveller: Traveller): Promise<void> {
  // Back first, as going on can't reach a page that lies behind: from PAYMENT at place 4 to EXTRAS
  // at 2.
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
    // The order matters: a flight or a bag is chosen only where nothing leads on without it.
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
  // The second sum counts, since the first was never accepted.
  const newTotal = await traveller.confirmPayment(trip);
  await expect(end).toBeVisible();
  return newTotal;
}

/** What the last page says is what the airline has, and what was paid. */
export async function finish(trip: RememberedTrip, traveller: Traveller): Promise<void> {
  // Late answers have to arrive while the walk's rules still hold; afterwards the sandbox answers
  // normally.
  await traveller.waitForAnswers();
  traveller.sandbox.clearAnswers();
  if (trip.end) {
    await traveller.expectBooked(trip, trip.end.paid);
    return;
  }
  await traveller.look(trip);
  const isCheckIn = trip instanceof BookedTrip && trip.isCheckIn;
  const isPaid = isCheckIn && !trip.extras.length;
  const total = isPaid ? 0 : await pay(trip, traveller);
  if (isPaid) await finishCheckIn(trip, traveller);
  await traveller.expectBooked(trip, total);
  // Sorted, because the order on the page doesn't matter.
  const read = async () => (await traveller.read()).extras.sort();
  if (!isCheckIn) await expect.poll(read, PATIENCE).toEqual(trip.expected(total)?.extras);
}
