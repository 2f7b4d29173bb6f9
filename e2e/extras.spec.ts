/*
 * Chooses seats, bags and meals for two adults on a return trip and compares the total on the
 * screen with one worked out from the sandbox's own price functions. Extras drives the pages and
 * does that sum: it takes the booking keys from the requests the app has made, fetches the offers
 * for them, and turns readable names such as "bag-20" into the keys that carry a price. The tests
 * keep lists of what was taken for each way, and these must match the presses made before.
 */
import type { Page } from '@playwright/test';
import { sumBy } from 'es-toolkit';
import { priceOf } from '../sandbox/flights/pricing';
import type { Sandbox } from '../sandbox/sandbox';
import { servicePriceOf } from '../sandbox/services/servicePrice';
import { type App, expect, test } from './helpers/app';
import { FlightLists } from './helpers/flightLists';
import { PassengerStep } from './helpers/passengerStep';
import { dayFromNow, SearchForm } from './helpers/searchForm';
import { takeFreeSeat } from './helpers/seatMap';

/** A Sunday, on which the flights to Da Nang only have the first dish on board. */
const sunday = dayFromNow(20).day(7);

const OFFERS = '/mobile/ancillaryOptions';
const SEATS = '/mobile/seatSelectionOptions';

interface Offer {
  purchaseKey: string;
  ancillaryItem: { key: string };
}

/**
 * Row and seat together make the name by which a test knows a seat, such as "12" and "A" for
 * "12A"; selectionKey is what it is priced by.
 */
interface SeatMap {
  seatOptions: { selectionKey: string; seatMapCell: { rowIdentifier: string; seatIdentifier: string } }[];
}

/** The extras of two adults on their way to Ho Chi Minh City and back. */
class Extras {
  constructor(
    private readonly app: App,
    private readonly page: Page,
    private readonly sandbox: Sandbox,
  ) {}

  /**
   * Must come first in a test: it opens the app and ends on the page with the extras. One adult is
   * added to the one already there, and the way out is on the Thursday before the Sunday of the
   * way back.
   */
  async reach(family: string): Promise<void> {
    const { app, page } = this;
    const passengers = new PassengerStep(app, page);
    await app.openHome();
    await passengers.bring(['Adult']);
    await new SearchForm(app, page).findFlights(
      /Da Nang.*DAD/,
      /Ho Chi Minh.*SGN/,
      sunday.subtract(3, 'day'),
      sunday,
    );
    await new FlightLists(app, page).chooseThereAndBack(1, family);
    await passengers.enterAdult(1, 'Lan');
    await passengers.enterAdult(2, 'Minh');
    await app.goOn();
    await expect(this.heading).toBeVisible();
  }

  get heading() {
    return this.page.getByRole('heading', { name: 'Make your journey yours' });
  }

  /**
   * Matches by the beginning, since the button's name goes on after the service. The name becomes
   * part of a pattern, so signs with a meaning there would need escaping.
   */
  service(name: string) {
    return this.app.button(new RegExp(`^${name}`));
  }

  item(name: string) {
    return this.page.getByRole('checkbox', { name: new RegExp(`^${name}`) });
  }

  /**
   * Presses the buttons one after another. Of several with the same name the last is taken, which
   * belongs to the layer opened latest.
   */
  async press(...buttons: string[]): Promise<void> {
    for (const button of buttons)
      await this.page.getByRole('button', { name: button, exact: true }).last().click();
  }

  /**
   * Asks the sandbox directly, past the app, with the booking key as the query.
   */
  private async ask<Answer>(path: string, bookingKey: string): Promise<Answer[]> {
    const answer = await this.page.request.get(this.sandbox.url + path, { params: { bookingKey } });
    return (await answer.json()).data;
  }

  /** The keys by which seats and extras are bought, by the names that the journey uses. */
  private async purchaseKeys(bookingKey: string): Promise<Map<string, string>> {
    const [offers, maps] = await Promise.all([
      this.ask<Offer>(OFFERS, bookingKey),
      this.ask<SeatMap>(SEATS, bookingKey),
    ]);
    return new Map([
      ...offers.map(({ ancillaryItem, purchaseKey }) => [ancillaryItem.key, purchaseKey] as const),
      ...maps
        .flatMap(({ seatOptions }) => seatOptions)
        .map(
          ({ selectionKey, seatMapCell: { rowIdentifier, seatIdentifier } }) =>
            [rowIdentifier + seatIdentifier, selectionKey] as const,
        ),
    ]);
  }

  /** Checks that the booking's total is what the airline charges for both fares and these items, to the cent. */
  async expectTotal({ out = [], back = [] }: { out?: string[]; back?: string[] } = {}): Promise<void> {
    // Both ways are asked for at once. A key holds its day: "MQ112-20270111…".
    const dayIn = (bookingKey: string) => bookingKey.split('-')[1] ?? '';
    // The same key may have been asked for more than once and in either order. Sorted by day, the
    // first is the way out and the last the way back: "20270111…" comes before "20270114…", as
    // text in this form sorts like dates.
    const asked = this.sandbox
      .requests(OFFERS)
      .map(({ query }) => query.bookingKey ?? '')
      .sort((one, other) => dayIn(one).localeCompare(dayIn(other)));
    const amounts = [];
    for (const [bookingKey, items] of [
      [asked.at(0) ?? '', out],
      [asked.at(-1) ?? '', back],
    ] as const) {
      const keys = await this.purchaseKeys(bookingKey);
      // The fare is for both adults together, while an extra counts once per mention, so two
      // travellers with the same dish need it twice in the list.
      amounts.push(
        priceOf(bookingKey, { adult: 2, child: 0, infant: 0 })?.totalAmount,
        ...items.map((item) => servicePriceOf(keys.get(item) ?? '')?.totalAmount),
      );
    }
    // A name without a price makes the sum NaN, and the check fails instead of counting the item
    // as free.
    const total = sumBy(amounts, (amount) => amount ?? Number.NaN);
    await expect(this.app.button(`Total $${total.toFixed(2)}, View`)).toBeVisible();
  }
}

test('each extra adds what the airline charges; a dish that the way back lacks can be replaced there', async ({
  app,
  page,
  sandbox,
}) => {
  const extras = new Extras(app, page, sandbox);
  await extras.reach('Light');
  await extras.expectTotal();

  await extras.service('Seats').click();
  const out = [await takeFreeSeat(page), await takeFreeSeat(page)];
  // Neither is free there, so nobody asks for the same ones.
  await expect(page.getByRole('tab', { name: 'Return' })).toHaveAttribute('aria-selected', 'true');
  // One seat for the way back, so that three seats are paid for and the second traveller has none
  // there.
  const back = [await takeFreeSeat(page)];
  await extras.press('No, thank you');
  await extras.expectTotal({ out, back });

  await extras.service('Baggage').click();
  await extras.item('Checked bag, 20').click();
  // Up and down again must leave a single bag in the total.
  await app.button('Increase: Checked bag').click();
  await app.button('Decrease: Checked bag').click();
  // One Confirm for each traveller, the second without a bag; Yes takes the choice over to the way
  // back, hence "bag-20" in both lists.
  await extras.press('Confirm', 'Confirm', 'Yes');
  out.push('bag-20');
  back.push('bag-20');
  await extras.expectTotal({ out, back });

  await extras.service('Meals').click();
  await extras.item('Grilled pork').click();
  await extras.press('Confirm');
  await extras.item('Garden bowl').click();
  await extras.press('Confirm', 'Yes');
  await expect(page.getByText('Not everything is offered on your return flight')).toBeVisible();
  await extras.press('Close');
  await expect(page.getByRole('tab', { name: 'Return' })).toHaveAttribute('aria-selected', 'true');
  // The first traveller's dish exists on the way back and was taken over; the second's does not
  // exist there and has to be chosen anew.
  await expect(extras.item('Grilled pork')).toBeChecked();
  await expect(extras.item('Garden bowl')).toBeHidden();

  await extras.press('Confirm');
  await extras.item('Grilled pork').click();
  await extras.press('Confirm');
  // The way out keeps both dishes, while the way back has the pork twice.
  await extras.expectTotal({
    out: [...out, 'meal-pork-rice', 'meal-garden-bowl'],
    back: [...back, 'meal-pork-rice', 'meal-pork-rice'],
  });
});

test('the free bag of a fare is chosen from the start and costs nothing', async ({ app, page, sandbox }) => {
  const extras = new Extras(app, page, sandbox);
  await extras.reach('Plus');
  await expect(extras.service('Baggage')).toContainText('$0.00');
  await extras.expectTotal();

  await extras.service('Baggage').click();
  await expect(extras.item('Your free bag')).toBeChecked();
  await extras.item('Checked bag, 30').click();
  // No keeps the way back separate, so its two travellers are confirmed on their own and stay with
  // the free bags. The 30 kg bag comes on top of the free one on the way out.
  await extras.press('Confirm', 'Confirm', 'No', 'Confirm', 'Confirm');
  await extras.expectTotal({
    out: ['free-bag-20', 'free-bag-20', 'bag-30'],
    back: ['free-bag-20', 'free-bag-20'],
  });
});
