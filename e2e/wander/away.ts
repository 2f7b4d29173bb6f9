import type { Dayjs } from 'dayjs';
import { expect } from '../helpers/app';
import { NewTrip } from '../helpers/rememberedTrip';
import { dayFromNow } from '../helpers/searchForm';
import { throwAway } from '../helpers/thrownAway';
import type { Step } from './wanderer';

// What leads away from a trip, or ends its page; all of it but what was given up on purpose is there again afterwards.

export const FIRST_DAY = dayFromNow(20);

export const loseThePage: Step = {
  words: 'looks for the passport, while the browser throws the page away',
  can: () => true,
  async take({ isAtCard, place }, { page }) {
    await throwAway(page);
    // The form for a card keeps nothing.
    return isAtCard ? [place - 1] : undefined;
  },
};

export const getNextVersion: Step = {
  words: 'goes on while a new version takes the place of this one',
  can: (trip) => !trip.hasNextVersion,
  async take(_, traveller) {
    await traveller.publishNextVersion();
  },
};

/** Goes back with all flights chosen, from the first list to the days that led there. */
export const lookForOtherDays = (answer: 'Stay' | 'Leave'): Step => ({
  words: `goes back to the cheapest days and tries another one, but is asked: ${answer}`,
  can: (trip) =>
    trip instanceof NewTrip && trip.cheapDay !== undefined && !trip.place && !trip.lookedFrom.length,
  async take(trip, traveller) {
    if (!(trip instanceof NewTrip) || !trip.cheapDay) return undefined;
    const { app, page, people } = traveller;
    const other = trip.cheapDay.add(1, 'day');
    const goOnWith = async (day: Dayjs) => {
      await page.getByRole('radio', { name: day.format('DD dddd') }).click();
      await app.goOn();
    };
    await page.goBack();
    await goOnWith(other);
    await app.button(answer).click();
    if (answer === 'Stay') {
      await goOnWith(trip.cheapDay);
      return undefined;
    }
    trip.beginAnew(other);
    await traveller.look(trip);
    await traveller.chooseFlight(trip, 0, 0);
    await app.goOn();
    // A member's own name is there already.
    if (!trip.isLoggedIn) await expect(people.textField('First name', 1)).toHaveValue('');
    await people.enterAdult(1, trip.name);
    return [1];
  },
});

export const lookAround: Step = {
  words: 'opens the flight status from the menu, and comes back',
  can: (trip) => trip instanceof NewTrip,
  async take(_, traveller) {
    const { app, page } = traveller;
    await app.home.last().click();
    await app.button('Flight status').last().click();
    await expect(page.getByRole('heading', { name: 'Flight status' })).toBeVisible();
    await traveller.waitWhileCovered();
    await page.goBack();
  },
};

/** Looks for flights in vain: only those that they want take the place of the booking. */
export const searchInVain = (reason: 'there are none' | 'stays' | 'goes back before the answer'): Step => ({
  words: `looks for flights to Hanoi, but ${reason}`,
  can: (trip) => trip instanceof NewTrip,
  async take(_, traveller) {
    const { app, page, sandbox } = traveller;
    await app.openFromMenu('Destinations');
    await app.destination(/^Hanoi/).click();
    await expect(app.button('Find flights')).toBeVisible();
    await traveller.waitWhileCovered();
    const path = '/RESTv1/travelOptions';
    await traveller.during({ path, ...(reason === 'there are none' && { body: [] }) }, async () => {
      const answer = reason === 'goes back before the answer' ? sandbox.hold(path) : undefined;
      await app.button('Find flights').click();
      if (!answer)
        await app
          .button(/^(Close|Stay)$/)
          .last()
          .click();
      for (const _ of ['destination', 'destinations']) {
        await page.goBack();
        await traveller.letNewVersionStart();
      }
      answer?.();
      await traveller.waitForAnswers();
    });
  },
});
