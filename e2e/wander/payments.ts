import fc from 'fast-check';
import { expect } from '../helpers/app';
import { answerElsewhere, press } from '../helpers/outsidePayment';
import { GOOD_CARD } from '../helpers/paymentStep';
import { BookedTrip, type RememberedTrip } from '../helpers/rememberedTrip';
import type { Step, Traveller } from './wanderer';

/** A gateway whose page has a way home of its own. */
const WITH_WAY_HOME = '2C2P';
const GATEWAYS = [WITH_WAY_HOME, 'Maya'];
const QR_CODE = 'QR code';

/** Whether they can pay outside the app: at check-in only cards are taken. */
const canPayOutside = (trip: RememberedTrip) =>
  trip.isAtPayment && !(trip instanceof BookedTrip && trip.isCheckIn);

const isMoved = (trip: RememberedTrip) => trip instanceof BookedTrip && trip.moved !== undefined;

/** Checks that nothing of it stays with the airline but another flight, which the traveller reads. */
async function expectGivenUp(trip: RememberedTrip, traveller: Traveller): Promise<undefined> {
  if (isMoved(trip)) {
    await traveller.closeMessage(/^(Your booked flight is now|The new flight of booking)/);
    trip.end = { paid: 0, isOwed: true };
  } else await traveller.expectBooked(trip);
}

/** Opens the page of the bank or gateway; answers how much it asks for. */
async function openOutside(trip: RememberedTrip, traveller: Traveller, way: string): Promise<number> {
  const { app, page, payment } = traveller;
  await payment.openWay(way, app.button('Confirm'));
  const total = await traveller.confirmPayment(trip);
  await expect(page.locator('iframe')).toBeVisible();
  trip.isUnsure = trip.lostTry !== undefined;
  return total;
}

async function leaveBy({ app }: Traveller, button: 'Back' | 'To the home page'): Promise<void> {
  // Once the bank takes its time, the page itself says where to go, too.
  await app.button(button).last().click();
  await app.button('Leave').click();
}

/** Gives up a payment, and is back before the ways to pay, with everything that was chosen. */
const giveUp = (way: string, how: 'Cancel' | 'The bank refuses'): Step => ({
  words: `opens ${way} to pay, and presses “${how}”`,
  can: canPayOutside,
  async take(trip, traveller) {
    await openOutside(trip, traveller, way);
    await press(traveller.app, how);
    if (way === QR_CODE) await traveller.closeMessage('The payment wasn’t completed.');
    else if (how === 'The bank refuses') await traveller.closeMessage('The payment was refused.');
    return expectGivenUp(trip, traveller);
  },
});

/** Leaves a booking unpaid, which the airline holds until they give it up themselves. */
const leaveUnpaid = (way?: string): Step => ({
  words: `${way ? `opens ${way} to pay, loads the page anew` : 'wants to pay, goes home'} and gives it up`,
  // Home can only give up extras, and a flight that was booked by it.
  can: (trip) => canPayOutside(trip) && !(isMoved(trip) && !trip.extras.length),
  async take(trip, traveller) {
    const { app, page } = traveller;
    await openOutside(trip, traveller, way ?? WITH_WAY_HOME);
    if (way) await page.reload();
    else {
      await leaveBy(traveller, 'To the home page');
      await traveller.closeMessage(/^You have begun to pay/);
    }
    await page.getByRole('link', { name: /^(Give it up|Take out unpaid extras)$/ }).click();
    await app.button(/^(Give it up|Remove them)$/).click();
    trip.extras = [];
    if (isMoved(trip)) return expectGivenUp(trip, traveller);
    await traveller.closeMessage(/wasn’t paid, so it has ended|is as it was before/);
    trip.end = {};
    return undefined;
  },
});

const payFromBooking = (way: string): Step => ({
  words: `opens ${way} to pay, loads the page anew, and pays from the booking`,
  can: canPayOutside,
  async take(trip, traveller) {
    const { app, page, payment } = traveller;
    await openOutside(trip, traveller, way);
    await page.reload();
    await page.getByRole('link', { name: 'To the booking' }).click();
    await app.button('Pay now').click();
    await payment.openCardForm();
    await traveller.fillInCard(GOOD_CARD);
    // The page may still be open somewhere.
    trip.end = { paid: await traveller.confirmPayment({ isUnsure: true }) };
    await expect(app.button('Done')).toBeVisible();
  },
});

const payLate = (way: string, how: 'Back' | 'To the home page' | 'reload'): Step => ({
  words: `pays by ${way}, which takes its time, and leaves its page: ${how}`,
  can: canPayOutside,
  async take(trip, traveller) {
    const { app, page } = traveller;
    trip.end = { paid: await openOutside(trip, traveller, way) };
    await answerElsewhere(app, 'late');
    if (how === 'reload') await page.reload();
    else await leaveBy(traveller, how);
    if (how === 'Back') await expect(app.button('Done')).toBeVisible();
    else await traveller.closeMessage(/^Your payment for booking \w+ has arrived\./);
  },
});

const PAYING = /\/reservations(\/[^/?]+\/(changeSeatsAndAncillaries|journeys\/[^/?]+|pay))?$/;
const CARD = 'Credit or debit card';

/** Pays and hears nothing. What is booked by then, if anything, isn't known to them, so they may pay once more. */
const hearNothing = (way: string, arrives: boolean): Step => ({
  words: `pays by ${way}, and hears nothing: ${arrives ? 'the answer' : 'the request'} is lost`,
  can(trip) {
    if (!trip.isAtPayment || trip.isUnsure) return false;
    if (trip instanceof BookedTrip) return way === CARD || !trip.isCheckIn;
    // Nobody else can have the same seats.
    return !arrives || trip.extras.every(({ what }) => /bag/.test(what));
  },
  async take(trip, traveller) {
    const { app, payment } = traveller;
    const isCard = way === CARD;
    if (isCard) {
      await payment.openCardForm();
      await traveller.fillInCard(GOOD_CARD);
    } else await payment.openWay(way, app.button('Confirm'));
    // What a booking has by then the app finds out by itself, and the message goes.
    const isFound = arrives && isCard && trip instanceof BookedTrip;
    const paid = await traveller.during(
      { path: PAYING, drop: arrives ? 'late' : true, times: 1 },
      async () => {
        const total = await traveller.confirmPayment(trip);
        if (isFound) await expect(app.button('Done')).toBeVisible();
        else await traveller.closeMessage(/^No answer came back/);
        return total;
      },
    );
    if (trip instanceof BookedTrip && !isCard) {
      await app.button('Back').first().click();
      return arrives ? expectGivenUp(trip, traveller) : undefined;
    }
    if (isFound) {
      trip.end = { paid };
      return undefined;
    }
    trip.isUnsure = true;
    // Other ways only book at first.
    if (!(trip instanceof BookedTrip)) {
      trip.isWarned = true;
      trip.lostTry = isCard ? 'payment' : (trip.lostTry ?? 'booking');
    }
    const unheard = arrives && trip.expected(isCard ? paid : 0);
    if (unheard) trip.unheard.push(unheard);
    await app.button('Back').first().click();
    return undefined;
  },
});

const gateway = fc.constantFrom(...GATEWAYS);
const any = fc.constantFrom(...GATEWAYS, QR_CODE);

export const whilePaying = [
  fc.tuple(any, fc.constantFrom('Cancel', 'The bank refuses')).map((args) => giveUp(...args)),
  fc.tuple(any, fc.constantFrom('Back', 'reload')).map((args) => payLate(...args)),
  fc.constantFrom(payLate(WITH_WAY_HOME, 'To the home page'), leaveUnpaid()),
  gateway.map(leaveUnpaid),
  any.map(payFromBooking),
  fc
    .tuple(fc.constantFrom(CARD, CARD, ...GATEWAYS, QR_CODE), fc.boolean())
    .map((args) => hearNothing(...args)),
];
