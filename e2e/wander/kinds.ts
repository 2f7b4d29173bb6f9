/*
 * Sets up the starting point of each kind of walk and pairs it with the steps that may follow. New
 * bookings go through `choose`, which searches in one of three ways, takes the first flight of
 * each list and stops at the names. The other two kinds put a paid booking into the sandbox first
 * and then look it up in the app. In both cases `begin` returns a trip that has to match the page
 * the browser is on.
 */
import type { Sandbox } from '../../sandbox/sandbox';
import { expect } from '../helpers/app';
import { findBooking } from '../helpers/bookingLookup';
import { BookedTrip, holdings, NewTrip } from '../helpers/rememberedTrip';
import { SearchForm } from '../helpers/searchForm';
import { SeveralStops } from '../helpers/severalStops';
import { FIRST_DAY } from './away';
import { CHECK_IN_ROAD, EXTRAS_ROAD, goOn, whileBooking, whileCheckingIn, whileManaging } from './steps';
import type { Traveller } from './wanderer';

/**
 * With `FIRST_DAY` 20 days ahead, these are 20, 23 and 26 days from now.
 */
const days = [0, 3, 6].map((later) => FIRST_DAY.add(later, 'day'));
const [DAD, SGN, HAN] = [/Da Nang.*DAD/, /Ho Chi Minh.*SGN/, /Hanoi.*HAN/];

const firstLists = {
  async plain({ app, page }: Traveller, count: number) {
    // `count` is the number of lists, so a return passes two days and one way just the first.
    await new SearchForm(app, page).findFlights(DAD, SGN, ...days.slice(0, count));
  },
  async cheapest({ app, page }: Traveller) {
    const form = new SearchForm(app, page);
    await form.enter(DAD, SGN, FIRST_DAY);
    await app.tick('Show me the cheapest days');
    await form.search();
    // No other day is picked here, so the flights are those of `FIRST_DAY`, which `choose` then
    // remembers as `cheapDay`.
    await app.goOn();
  },
  async tour({ app, page }: Traveller) {
    const tour = new SeveralStops(app, page);
    const stops = [DAD, SGN, HAN, DAD];
    await tour.start();
    await tour.enterAll(days.map((day, at) => ({ from: stops[at] ?? DAD, to: stops[at + 1] ?? DAD, day })));
    await new SearchForm(app, page).search();
  },
};

/** A walk that begins with the names, after the first flight of each list. */
const choose = (search: keyof typeof firstLists, ...lists: string[]) => ({
  steps: whileBooking,
  async begin(traveller: Traveller) {
    const { app } = traveller;
    await app.openHome();
    await firstLists[search](traveller, lists.length);
    const trip = new NewTrip([...lists, 'WHO IS TRAVELLING?', 'EXTRAS', 'PAYMENT', 'PAY BY CARD']);
    // `lookForOtherDays` can be taken just when this is set, and tries the day after it.
    if (search === 'cheapest') trip.cheapDay = FIRST_DAY;
    for (const at of lists.keys()) {
      await traveller.look(trip, [at]);
      await traveller.chooseFlight(trip, 0, 0);
      await app.goOn();
    }
    await traveller.people.enterAdult(1, trip.name);
    // The names follow the lists on the road, so a return finds them at index 2.
    await traveller.look(trip, [lists.length]);
    return trip;
  },
});

/** Makes a booking with a bag on each flight, paid before. */
function bookBefore({ sandbox }: Traveller, wish: Parameters<Sandbox['book']>[0], road: string[]) {
  // `wish` comes last, so it could replace the fare or the bag.
  const { locator } = sandbox.book({ fare: 'Light', extras: ['bag-20'], ...wish });
  return { locator, trip: new BookedTrip(road, holdings(sandbox.reservations()[0])) };
}

/** How a walk begins, and what can happen on it. */
export const kinds = {
  'one-way': choose('plain', 'Outbound'),
  return: choose('plain', 'Outbound', 'Return'),
  tour: choose('tour', 'Flight 1/3', 'Flight 2/3', 'Flight 3/3'),
  cheapest: choose('cheapest', 'Outbound'),
  booked: {
    steps: whileManaging,
    async begin(traveller: Traveller) {
      const { trip, locator } = bookBefore(traveller, { route: 'DAD-SGN-DAD' }, EXTRAS_ROAD);
      await findBooking(traveller.app, locator);
      await expect(traveller.app.button('Extras')).toBeVisible();
      traveller.readSlowly();
      return trip;
    },
  },
  'check-in': {
    steps: whileCheckingIn,
    async begin(traveller: Traveller) {
      traveller.sandbox.setParameter('feature_health_check_questionnaire', { enabled: false });
      const { trip, locator } = bookBefore(traveller, { days: [1], seats: true }, CHECK_IN_ROAD);
      await traveller.checkIn.findBooking(locator);
      await traveller.look(trip);
      // Goes on twice, past the flight and the passengers; the two words merely count.
      for (const _ of ['flight', 'passengers']) await traveller.take(goOn, trip);
      return trip;
    },
  },
};
