/*
 * Clicks through a multi-city search in the browser, from the form to the lists of flights. Each
 * `Leg` holds what to pick for one card, and cards and lists alike are counted from 1. `start`
 * comes first and waits for the first card; `enterAll` leaves the form unsent, so the caller has
 * to search before `chooseFlights`.
 */
import type { Locator, Page } from '@playwright/test';
import type dayjs from 'dayjs';
import { type App, expect } from './app';
import { FlightLists } from './flightLists';
import { dayFromNow } from './searchForm';

export interface Leg {
  from: RegExp;
  to: RegExp;
  day: dayjs.Dayjs;
}

/** A tour that ends where it began. */
export const threeFlights: readonly Leg[] = [
  { from: /Da Nang.*DAD/, to: /Ho Chi Minh.*SGN/, day: dayFromNow(20) },
  { from: /Ho Chi Minh.*SGN/, to: /Hanoi.*HAN/, day: dayFromNow(23) },
  { from: /Hanoi.*HAN/, to: /Da Nang.*DAD/, day: dayFromNow(26) },
];

/** A trip with many flights, from the search form to the passengers. */
export class SeveralStops {
  constructor(
    private readonly app: App,
    private readonly page: Page,
  ) {}

  async start(): Promise<void> {
    await this.page.getByText('Multi-city', { exact: true }).click();
    await expect(this.flight(1)).toBeVisible();
  }

  /** The card of one flight; the first has number 1. */
  flight(number: number): Locator {
    // Without `exact`, "Flight 1" would match "Flight 10" as well.
    return this.page.getByRole('group', { name: `Flight ${number}`, exact: true });
  }

  async enter(number: number, { from, to, day }: Leg): Promise<void> {
    const { app } = this;
    await this.flight(number).getByRole('button', { name: /^From/ }).click();
    // The card behind the picker may name the same airport, so the last match is taken.
    await app.button(from).last().click();
    // The same picker goes on to the destination; no second field is opened.
    await app.button(to).last().click();
    await app.button('Continue').click();
    await this.chooseDay(number, day);
  }

  async chooseDay(number: number, day: dayjs.Dayjs): Promise<void> {
    const { app } = this;
    await this.flight(number)
      .getByRole('button', { name: /^(Choose a day|Departure)/ })
      .click();
    await app.calendarDay(day).click();
    await app.button('Continue').click();
  }

  async enterAll(legs: readonly Leg[]): Promise<void> {
    for (const [position, leg] of legs.entries()) {
      // The first two legs need no new card: three legs press this once, at position 2.
      if (position > 1) await this.app.button('Add a flight').click();
      await this.enter(position + 1, leg);
    }
  }

  async expectList(number: number, count: number): Promise<void> {
    await expect(this.page.getByRole('heading', { name: `Flight ${number}/${count}` })).toBeVisible();
  }

  /** Chooses the first flight of each list; ends on the passengers' forms. */
  async chooseFlights(count: number, family: string): Promise<void> {
    const lists = new FlightLists(this.app, this.page);
    for (let number = 1; number <= count; number += 1) {
      // Waiting for "Flight 2/3" keeps the second choice from landing on the first list.
      await this.expectList(number, count);
      await lists.choose(0, family);
      await this.app.goOn();
    }
  }
}
