/*
 * Builds the steps that random walks through the booking app are made of, and gathers them into
 * weighted lists of `fast-check` arbitraries: for booking, for managing a booking and for checking
 * in. A step's `can` decides from the remembered trip alone, without looking at the page. Its
 * `take` then presses in the page, writes what was chosen into the trip and answers the places
 * where the walk may be now. `Traveller.take` compares the page with these, or with the present
 * place if nothing is answered, so whatever a step changes must be in the trip before it returns.
 */
import fc from 'fast-check';
import { expect, tick } from '../helpers/app';
import { buyBagElsewhere } from '../helpers/baggage';
import { FlightLists } from '../helpers/flightLists';
import { SILENT_CARD } from '../helpers/paymentStep';
import { BookedTrip, dollars, NewTrip, type RememberedTrip } from '../helpers/rememberedTrip';
import { getNextVersion, lookAround, lookForOtherDays, loseThePage, searchInVain } from './away';
import { logins } from './logins';
import { whilePaying } from './payments';
import type { Step } from './wanderer';

const REFUSED_CARD = '4000000000000002';
/**
 * What `goOnAtSecondTry` lets fail. `/mobile/quotations` matches, and so does any word before
 * `Options`, but `/mobile/reservations` doesn't.
 */
const OFFERS = /^\/(mobile|RESTv1)\/(\w+Options|quotations|paymentMethods)/;
/** The addresses of all that the backends answer. */
const ANYTHING = /^\/(mobile|RESTv1)\//;

/**
 * The headings of a road in their order. A place is an index into it, so `openExtras` answers 1
 * for EXTRAS, and a heading put in between would shift the numbers that steps answer.
 */
export const EXTRAS_ROAD = ['MY BOOKING', 'EXTRAS', 'PAYMENT', 'CREDIT OR DEBIT CARD'];
const CHANGE_ROAD = [
  'MY BOOKING',
  'Change your flight',
  'CHOOSE A FLIGHT',
  'CHANGE YOUR FLIGHT',
  'PAYMENT',
  'CREDIT OR DEBIT CARD',
];
export const CHECK_IN_ROAD = [
  'CHOOSE YOUR FLIGHT',
  'WHO IS CHECKING IN?',
  'EXTRAS',
  'CHECK EVERYTHING',
  'PAYMENT',
  'CREDIT OR DEBIT CARD',
];

/** Whether a step hasn't been taken yet, for one that is done once in a walk. */
function isNew(this: Step, { steps }: RememberedTrip): boolean {
  // `Traveller.take` notes a step as its page, a colon and its words, so only the end is compared.
  // Two steps whose words end alike would count as one.
  return !steps.some((step) => step.endsWith(this.words));
}

export const goOn: Step = {
  words: 'goes on',
  // Payment and the card form are left by steps of their own, and an unfinished page would not let
  // anybody on.
  can: (trip) => !trip.isAtPayment && !trip.isAtCard && trip.isDone,
  async take(trip, { app, page }) {
    // This page goes on by a search instead of the usual button, and the list is turned to the
    // next day before the step ends.
    if (trip.isOn('Change your flight')) {
      await app.button('Search flights').click();
      await new FlightLists(app, page).turnTo('Next day');
      return [trip.place + 1];
    }
    // These pages have to be filled in before the button leads on. As it is done here, `isDone`
    // needn't wait for a step of its own.
    if (trip.isOn('CHOOSE YOUR FLIGHT')) await tick(page.getByRole('radio', { name: /^Flight number:/ }));
    if (trip.isOn('WHO IS CHECKING IN?')) await app.tick(/^Lan Tran/i);
    if (trip.isOn('CHECK EVERYTHING')) await app.tick(/^We carry none/);
    await app.goOn();
    return [trip.place + 1];
  },
};

export const back = (isBrowser: boolean): Step => ({
  words: isBrowser ? 'goes back by the browser’s button' : 'goes back',
  // At the first place there is still a way back if a page was opened from the summary.
  can: ({ place, lookedFrom }) => place > 0 || lookedFrom.length > 0,
  async take(trip, traveller) {
    const { place, lookedFrom } = trip;
    const { app, page } = traveller;
    const goBack = () => (isBrowser ? page.goBack() : app.button('Back').first().click());
    await goBack();
    // Who would lose something is asked. They stay at first, which must leave the page as it was,
    // and only the second try leaves it.
    if (trip instanceof BookedTrip && trip.wouldLose) {
      await app.button('Stay').click();
      await traveller.look(trip);
      await goBack();
      await app.button('Leave').click();
    }
    // Both the place before and those from which the summary was opened are possible. From place 1
    // with 3 in `lookedFrom` the answer is 0 or 3; from place 0 it is just 3.
    return [...(place ? [place - 1] : []), ...lookedFrom];
  },
});

const goOnAndBack: Step = {
  words: 'goes on, and back before the answer',
  // Whoever is asked whether to leave, and stays, is led on.
  can: (trip) =>
    goOn.can(trip) &&
    back(true).can(trip) &&
    !trip.isOn('CHECK EVERYTHING') &&
    !(trip instanceof BookedTrip && trip.wouldLose),
  // Here `goOn` and `back` are taken directly, without the look at the page that `Traveller.take`
  // puts after a step, as no page is certain between them.
  async take(trip, traveller) {
    // Kept because `trip.place` is raised below, while the walk may well end where it began.
    const begun = trip.place;
    return traveller.during({ path: ANYTHING, delayMs: 1500 }, async () => {
      await goOn.take(trip, traveller);
      const places = await back(true).take(trip, traveller);
      await traveller.waitForAnswers();
      // The next page may have been there already, and then the way back begins from it.
      trip.place += 1;
      // Places up to the new one are no longer ahead. Begun at 2 with 3 and 5 in `lookedFrom`, the
      // trip stands at 3 and keeps 5, and the answer is 2, 1, 3 or 5.
      trip.lookedFrom = trip.lookedFrom.filter((from) => from > trip.place);
      return [begun, ...(places ?? [])];
    });
  },
};

const goOnAtSecondTry: Step = {
  words: 'goes on, which fails at first',
  // `CHECK EVERYTHING` and the search for another flight are left out, so that going on can simply
  // be taken again.
  can: (trip) => goOn.can(trip) && !trip.isOn('CHECK EVERYTHING', 'Change your flight'),
  async take(trip, traveller) {
    const { page } = traveller;
    const message = page.getByRole('dialog').getByRole('button', { name: 'Close' });
    const next = page.getByRole('heading', { name: trip.road[trip.place + 1], exact: true });
    const tryAgain = traveller.app.button('Try again').last();
    await traveller.during({ path: OFFERS, status: 500, times: 1 }, async () => {
      await goOn.take(trip, traveller);
      // The rule has to hold until the app has shown something, since `during` clears it as soon
      // as this work is done.
      await expect(message.or(next).first()).toBeVisible();
    });
    // `isVisible` answers at once and doesn't wait, so the page has to be at rest before the three
    // questions below.
    await traveller.waitForAnswers();
    await traveller.waitWhileCovered();
    if (await message.isVisible()) await traveller.closeMessage();
    if (await tryAgain.isVisible()) await tryAgain.click();
    // The next page may have opened in spite of the failure, or after the second try. Otherwise
    // they are still on the old page and go on once more.
    return (await next.isVisible()) ? [trip.place + 1] : goOn.take(trip, traveller);
  },
};

const openFlight = (flight: number): Step => ({
  words: `opens flight ${flight + 1} from the summary`,
  // Only a flight that was chosen already can be opened again. A number beyond the trip's flights
  // gives undefined, too, and the step is passed over.
  can: (trip) => trip instanceof NewTrip && !trip.isAtCard && trip.flights[flight] !== undefined,
  async take(trip, traveller) {
    if (!(trip instanceof NewTrip)) return undefined;
    await traveller.changeFromSummary(trip, /^Change: (Outbound flight|Return flight|Flight \d)/, flight);
    // A way back may lead to where the summary was opened. With two flights, opening the first
    // from the names at place 2 adds 2 and answers 0.
    if (flight !== trip.place) trip.lookedFrom.push(trip.place);
    return [flight];
  },
});

const openNames: Step = {
  words: 'opens the names from the summary',
  can: (trip) =>
    trip instanceof NewTrip && !trip.isAtCard && trip.isDone && !trip.flights.includes(undefined),
  async take(trip, traveller) {
    if (!(trip instanceof NewTrip)) return undefined;
    await traveller.changeFromSummary(trip, /^Change: .* Tran$/);
    // The flights take the first places of a new trip, so the names come right after: at place 2
    // for two flights.
    const names = trip.flights.length;
    if (names !== trip.place) trip.lookedFrom.push(trip.place);
    return [names];
  },
};

export const chooseFlight = (position: number, fare: number): Step => ({
  words: `takes flight ${position + 1} of the list with fare ${fare + 1}`,
  // A new trip shows a list at each place below its number of flights; a booked one only on the
  // road of a change.
  can: (trip) =>
    trip.isOn('CHOOSE A FLIGHT') || (trip instanceof NewTrip && trip.place < trip.flights.length),
  async take(trip, traveller) {
    await traveller.chooseFlight(trip, position, fare);
  },
});

const rename = (name: string): Step => ({
  words: `types the name ${name}`,
  can: (trip) => trip.isOn('WHO IS TRAVELLING?'),
  async take(trip, { people }) {
    await people.textField('First name', 1).fill(name);
    trip.name = name;
  },
});

export const addBag = (flight: number, kilos: number): Step => ({
  words: `takes a bag of ${kilos} kg for flight ${flight + 1}`,
  // `served` holds the flights that can have extras, in the order of the tabs in the sheet.
  can: (trip) =>
    flight < trip.served.length && !trip.isFull(`${trip.served[flight]} Checked bag, ${kilos} kg`),
  async take(trip, traveller) {
    const { app, page } = traveller;
    const what = `Checked bag, ${kilos} kg`;
    const bag = page.getByRole('checkbox', { name: what });
    await traveller.chooseExtra('Baggage', flight, async () => {
      const price = dollars((await bag.getAttribute('aria-label')) ?? '');
      trip.takeExtra({ from: trip.served[flight] ?? '', what, price });
      // The first bag of this weight ticks its box, and each further one raises the number. The
      // trip gets one entry for each bag.
      await ((await bag.isChecked()) ? app.button(`Increase: ${what}`) : bag).click();
    });
  },
});

const removeBag: Step = {
  words: 'takes back the bag that was chosen last',
  // The last bag may belong to a flight that isn't served any more, and then there is no tab to
  // take it back from.
  can: ({ served, extras }) => served.includes(extras.findLast(({ what }) => /bag/.test(what))?.from ?? ''),
  async take(trip, traveller) {
    const bag = trip.extras.findLast(({ what }) => /bag/.test(what));
    if (!bag) return;
    await traveller.chooseExtra('Baggage', trip.served.indexOf(bag.from), () =>
      traveller.app.button(`Decrease: ${bag.what}`).click(),
    );
    // Compared by identity: of two equal bags only the one that was taken back goes.
    trip.extras = trip.extras.filter((extra) => extra !== bag);
  },
};

const takeSeat = (flight: number): Step => ({
  words: `takes another seat on flight ${flight + 1}`,
  can: (trip) => flight < trip.served.length && !(trip instanceof BookedTrip && trip.isCheckIn),
  async take(trip, traveller) {
    const { app, page } = traveller;
    const from = trip.served[flight] ?? '';
    await traveller.chooseExtra('Seats', flight, async () => {
      const seat = page.getByRole('checkbox', { name: /, (free|available)$/ }).first();
      // Read before the press, because the locator finds seats by this label and could find
      // another one once it changes.
      const label = (await seat.getAttribute('aria-label')) ?? '';
      await seat.click();
      await app.button(/^(Choose|Change to this)$/).click();
      // The new seat replaces the earlier one of this flight. Its bags stay, and so does all that
      // belongs to other flights.
      trip.extras = trip.extras.filter((extra) => extra.from !== from || /bag/.test(extra.what));
      trip.takeExtra({ from, what: label.split(',')[0] ?? '', price: dollars(label) });
    });
  },
});

export const openCard: Step = {
  words: 'opens the form for a card',
  can: ({ isAtPayment }) => isAtPayment,
  async take({ place }, { payment }) {
    await payment.openCardForm();
    return [place + 1];
  },
};

const tryBadCard: Step = {
  words: 'pays by a card that is refused',
  // A method and no arrow function, since `isNew` needs the step itself as `this`.
  can(trip) {
    return trip.isAtCard && isNew.call(this, trip);
  },
  async take(trip, traveller) {
    await traveller.fillInCard(REFUSED_CARD);
    await traveller.confirmPayment(trip);
    await traveller.closeMessage();
  },
};

/** Loses the answer to a payment: the app finds out that it was paid, and checks in. */
const loseAnswer: Step = {
  words: 'pays by card, and hears nothing',
  can: (trip) => trip instanceof BookedTrip && trip.isCheckIn && trip.isAtCard && !trip.elsewhere.length,
  async take(trip, traveller) {
    await traveller.fillInCard(SILENT_CARD);
    // An end stops the walk: `check` refuses all further steps, `Traveller.take` skips its look,
    // and `finish` compares this sum with the booking.
    trip.end = { paid: await traveller.confirmPayment(trip) };
    await traveller.closeMessage();
    await traveller.checkIn.expectPasses('Lan Tran');
  },
};

export const openExtras: Step = {
  words: 'opens the extras',
  can: (trip) => trip.isOn('MY BOOKING'),
  async take(trip, { app }) {
    // Changed before the answer, which is a place on the new road.
    trip.road = EXTRAS_ROAD;
    await app.button('Extras').click();
    return [1];
  },
};

const openChange = (flight: number): Step => ({
  words: `wants the first flight of the next day for flight ${flight + 1}`,
  can: (trip) => trip.isOn('MY BOOKING'),
  async take(trip, traveller) {
    const { app, page } = traveller;
    trip.road = CHANGE_ROAD;
    await app
      .button(/^Change: /)
      .nth(flight)
      .click();
    await app.button('Search flights').click();
    await new FlightLists(app, page).turnTo('Next day');
    // Three pages are passed in one step, so the list at place 2 is looked at here, before a
    // flight is taken from it.
    await traveller.look(trip, [2]);
    await traveller.chooseFlight(trip, 0, 0);
  },
});

const buyElsewhere: Step = {
  words: 'buys a bag of 40 kg for flight 1 on another device',
  // Once at most, as `pay` in the end reckons with a single purchase from elsewhere.
  can: (trip) => trip instanceof BookedTrip && trip.elsewhere.length === 0,
  async take(trip, { page, sandbox }) {
    const price = await buyBagElsewhere(page, sandbox);
    if (trip instanceof BookedTrip) trip.elsewhere = [{ from: 'DAD', what: 'Checked bag, 40 kg', price }];
  },
};

const flight = fc.nat(2);
const kilos = fc.constantFrom(20, 30);
const anyFlight = fc.tuple(fc.nat(3), fc.nat(1)).map((args) => chooseFlight(...args));
/**
 * `fc.commands` draws evenly from its list, so an entry that stands there several times comes up
 * more often.
 */
const often = (times: number, step: fc.Arbitrary<Step>) => Array.from({ length: times }, () => step);

/**
 * Of these 22 entries 7 go on and 4 go back, so that walks get somewhere. Draws that don't fit the
 * trip, such as a third flight where there is one, are passed over by `can`.
 */
const anywhere = [
  ...often(7, fc.constant(goOn)),
  ...often(4, fc.boolean().map(back)),
  ...often(
    2,
    fc.tuple(flight, kilos).map((args) => addBag(...args)),
  ),
  ...often(2, fc.constant(openCard)),
  ...[tryBadCard, goOnAndBack, goOnAtSecondTry, removeBag].map((step) => fc.constant(step)),
  fc.constantFrom(loseThePage, loseThePage, getNextVersion),
  logins,
  flight.map(takeSeat),
];

export const whileBooking = [
  ...anywhere,
  ...whilePaying,
  ...often(3, flight.map(openFlight)),
  anyFlight,
  fc.constantFrom('Hoa', 'Minh', 'Mai').map(rename),
  fc.constantFrom(openNames, lookAround),
  fc.constantFrom('Stay', 'Leave').map(lookForOtherDays),
  fc.constantFrom('there are none', 'stays', 'goes back before the answer').map(searchInVain),
];

export const whileManaging = [
  ...anywhere,
  ...whilePaying,
  fc.constantFrom(openExtras, openExtras, buyElsewhere),
  ...often(2, fc.nat(1).map(openChange)),
  anyFlight,
];

/**
 * Neither flights nor the steps of `whilePaying` are drawn here.
 */
export const whileCheckingIn = [
  ...anywhere,
  ...often(2, fc.constant(loseAnswer)),
  fc.constantFrom(goOn, goOn, buyElsewhere),
];
