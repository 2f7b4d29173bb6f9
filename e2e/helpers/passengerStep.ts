import type { Locator, Page } from '@playwright/test';
import type dayjs from 'dayjs';
import { type App, expect } from './app';
import { FlightLists } from './flightLists';
import { dayFromNow, SearchForm } from './searchForm';

/** The travellers beside the first adult. */
type FurtherPassenger = 'Adult' | 'Child' | 'Infant';

/** The step of a booking that asks who is travelling. */
export class PassengerStep {
  constructor(
    private readonly app: App,
    private readonly page: Page,
  ) {}

  /** Goes from home to this step, through the search and the cheapest fare of the first flight. */
  async reach(
    further: FurtherPassenger[],
    departure = dayFromNow(20),
    to = /Ho Chi Minh.*SGN/,
  ): Promise<void> {
    const { app, page } = this;
    await this.bring(further);
    await new SearchForm(app, page).findFlights(/Da Nang.*DAD/, to, departure);
    await this.chooseFlight();
  }

  async bring(further: FurtherPassenger[]): Promise<void> {
    const { app } = this;
    await app.button(/^Travellers/).click();
    for (const type of further) await app.button(`Increase: ${type}`).click();
    await app.button('Continue').click();
  }

  async chooseFlight(): Promise<void> {
    const lists = new FlightLists(this.app, this.page);
    await lists.choose(0, 'Light');
    await this.app.goOn();
    await expect(this.passenger(1)).toBeVisible();
  }

  /** The header that folds a passenger's form; the first passenger has number 1. */
  passenger(number: number): Locator {
    return this.app.button(new RegExp(`^${number}\\. `));
  }

  /** The n-th text field of a name. Forms ask for much the same, so it mostly belongs to the n-th passenger. */
  textField(label: string, number: number): Locator {
    return this.page.getByRole('textbox', { name: label, exact: true }).nth(number - 1);
  }

  choice(label: string, position: number): Locator {
    return this.app.button(new RegExp(`^${label}`)).nth(position - 1);
  }

  /** The adult with whom the n-th infant travels. */
  lap(infant: number): Locator {
    return this.choice('Flying with', infant);
  }

  async chooseLap(infant: number, adult: string): Promise<void> {
    await this.lap(infant).click();
    await this.page.getByRole('radio', { name: adult }).click();
    await expect(this.lap(infant)).toHaveAccessibleName(new RegExp(`${adult}$`));
  }

  async enterName(number: number, first: string, last: string): Promise<void> {
    await this.textField('First name', number).fill(first);
    await this.textField('Family name', number).fill(last);
  }

  /** Types what everybody's form asks for. */
  async enterPerson(number: number, first: string, age: number): Promise<void> {
    await this.enterName(number, first, 'Tran');
    await this.turnBirthday(number, dayFromNow(0).subtract(age, 'year'));
    await this.app.button('Confirm').click();
    await expect(this.app.button('Confirm')).toBeHidden();
    await this.choice('Nationality', number).click();
    await this.page.getByRole('radio', { name: 'Vietnam' }).click();
  }

  /** Types all that the form of an adult asks for. */
  async enterAdult(number: number, first: string): Promise<void> {
    await this.enterPerson(number, first, 30);
    await this.textField('E-mail address', number).fill('lan@example.com');
    await this.textField('Phone number', number).fill('912345678');
  }

  /** Turns the wheels of the date, and leaves the panel open. */
  async turnBirthday(number: number, day: dayjs.Dayjs): Promise<void> {
    await this.choice('Date of birth', number).click();
    await this.turnWheels(day);
  }

  async turnWheels(day: dayjs.Dayjs): Promise<void> {
    await this.page.getByRole('combobox', { name: 'Year' }).selectOption(day.format('YYYY'));
    await this.page.getByRole('combobox', { name: 'Month' }).selectOption({ index: day.month() });
    await this.page.getByRole('combobox', { name: 'Day' }).selectOption({ index: day.date() - 1 });
  }
}
