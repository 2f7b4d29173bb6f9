import type { Page } from '@playwright/test';
import dayjs from 'dayjs';
import { type App, expect } from './app';

export const dayFromNow = (days: number) => dayjs().add(days, 'day');

/** The search form of the home page, as a traveller uses it. */
export class SearchForm {
  constructor(
    private readonly app: App,
    private readonly page: Page,
  ) {}

  async search(): Promise<void> {
    await this.app.button('Search flights').click();
  }

  async chooseAirport(field: 'From' | 'To', name: RegExp): Promise<void> {
    await this.app
      .button(new RegExp(`^${field}`))
      .first()
      .click();
    // The field behind the picker may name the same airport.
    await expect(this.app.button('Continue')).toBeVisible();
    await this.app.button(name).last().click();
    await this.closePicker();
  }

  async chooseDays(...days: dayjs.Dayjs[]): Promise<void> {
    await this.page.getByRole('group', { name: 'Departure' }).getByRole('button').click();
    for (const day of days) await this.app.calendarDay(day).click();
    await this.closePicker();
  }

  /** Closes a picker, and waits until it has gone: on its way out it would take the next choice. */
  private async closePicker(): Promise<void> {
    await this.app.button('Continue').click();
    await expect(this.app.button('Continue')).toBeHidden();
  }

  /** Opens the profiles of a traveller with an account, for a flight from Da Nang to Ho Chi Minh City. */
  async openProfiles(): Promise<void> {
    await this.chooseAirport('From', /Da Nang/);
    await this.chooseAirport('To', /Ho Chi Minh City/);
    await this.page.getByText('One way', { exact: true }).click();
    await this.chooseDays(dayFromNow(20));
    await this.page.getByText('Use my travel profile').click();
  }

  /** Fills the form in. Without a second day it is one way. */
  async enter(from: RegExp, to: RegExp, ...days: dayjs.Dayjs[]): Promise<void> {
    await this.chooseAirport('From', from);
    await this.chooseAirport('To', to);
    if (days.length === 1) await this.page.getByText('One way', { exact: true }).click();
    await this.chooseDays(...days);
  }

  /** Looks for flights; ends on the list of those for the way out. */
  async findFlights(from: RegExp, to: RegExp, ...days: dayjs.Dayjs[]): Promise<void> {
    await this.enter(from, to, ...days);
    await this.search();
    await expect(this.page.getByRole('heading', { name: 'Outbound', exact: true })).toBeVisible();
  }
}
