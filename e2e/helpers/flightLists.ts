import type { Locator, Page } from '@playwright/test';
import { type App, expect, pressUntil, tick } from './app';
import { swipe } from './finger';

/** The list of one day's flights with their fares. */
export class FlightLists {
  constructor(
    private readonly app: App,
    private readonly page: Page,
  ) {}

  /** The price button of a flight; pressing it shows the flight's fares. */
  flight(position: number): Locator {
    return this.page.getByRole('button', { name: /^(Price from|Your fare) .*Seats left/ }).nth(position);
  }

  fare(family: string): Locator {
    return this.page.getByRole('radio', { name: new RegExp(`^${family}, `) });
  }

  /** Shows the fares of a flight. */
  async open(position: number): Promise<void> {
    const flight = this.flight(position);
    // Until it opens, the fares of another one may show.
    await pressUntil(async () => (await flight.getAttribute('aria-expanded')) === 'true', flight);
  }

  async choose(position: number, family: string): Promise<void> {
    await this.open(position);
    await tick(this.fare(family));
  }

  /** Chooses the same place in the list and the same fare on both ways; ends on the passengers' forms. */
  async chooseThereAndBack(position: number, family: string): Promise<void> {
    await this.choose(position, family);
    await this.app.goOn();
    await expect(this.page.getByRole('heading', { name: 'Return', exact: true })).toBeVisible();
    await this.choose(position, family);
    await this.app.goOn();
  }

  /** Turns to another day, and waits until its list shows: that of the day before looks the same. */
  async turnTo(day: 'Next day' | 'Previous day'): Promise<void> {
    const date = /^\w+, \d+ \w+/;
    const shown = this.page.getByRole('tab', { name: date, selected: true });
    const [before = ''] = date.exec(await shown.innerText()) ?? [];
    await this.page.getByRole('button', { name: day }).click();
    await expect(shown).not.toContainText(before);
  }

  /** Draws a finger over the list, towards the next day or the day before. */
  async swipe(to: 'next' | 'previous'): Promise<void> {
    const [x, distance] = to === 'next' ? [330, -250] : [80, 250];
    await swipe(this.page, { x, y: 500 }, distance);
  }

  /** The chosen flight beside the way on: "Mon, 11 Jan 2027 | 07:35-08:50", with "⁺¹" behind an arrival on the next day. */
  get chosenFlight(): Locator {
    return this.page.getByText(/\| \d\d:\d\d-\d\d:\d\d(⁺¹)?$/).last();
  }

  /** When the chosen flight leaves. */
  async chosenTime(): Promise<string> {
    const [time = ''] = /\d\d:\d\d/.exec(await this.chosenFlight.innerText()) ?? [];
    return time;
  }

  /** The booking's total as the traveller reads it, in dollars. */
  async total(): Promise<number> {
    const text = await this.page
      .getByText(/^\$[\d,.]+$/)
      .first()
      .innerText();
    return Number(text.replace(/[$,]/g, ''));
  }

  /** Goes from a booking to the flights of the next day, and chooses one in the place of its own. */
  async changeToNextDay(
    flight: 'Outbound' | 'Return' | 'Flight 2/3',
    fare = 'Plus',
    position = 0,
  ): Promise<void> {
    await this.app.button(new RegExp(`^Change: ${flight}( flight)?$`)).click();
    await this.app.button('Search flights').click();
    await this.turnTo('Next day');
    await this.choose(position, fare);
  }
}
