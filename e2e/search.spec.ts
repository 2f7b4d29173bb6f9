import type { Locator, Page } from '@playwright/test';
import dayjs from 'dayjs';
import { type App, expect, test } from './app';

const SEARCH = '/RESTv1/travelOptions';

const dayFromNow = (days: number) => dayjs().add(days, 'day');
const wayOut = dayFromNow(20);
const wayBack = dayFromNow(24);

/** The search form of the home page, as a traveller uses it. */
class SearchForm {
  constructor(
    private readonly app: App,
    private readonly page: Page,
  ) {}

  async search(): Promise<void> {
    await this.app.button('Search flights').click();
  }

  /** The only message that shows, read and closed. */
  async expectMessage(text: string): Promise<void> {
    await expect(this.page.getByText(text)).toBeVisible();
    await this.app.button('Close').last().click();
    await expect(this.page.getByText(text)).toBeHidden();
  }

  async chooseAirport(field: 'From' | 'To', name: RegExp): Promise<void> {
    await this.app
      .button(new RegExp(`^${field}`))
      .first()
      .click();
    await this.app.button(name).last().click();
    await this.app.button('Continue').click();
  }

  async chooseDays(...days: dayjs.Dayjs[]): Promise<void> {
    await this.page.getByRole('group', { name: 'Departure' }).getByRole('button').click();
    for (const day of days) await this.day(day).click();
    await this.app.button('Continue').click();
  }

  private day(day: dayjs.Dayjs): Locator {
    return this.app.button(new RegExp(`, ${day.format('DD MMMM YYYY')}`));
  }
}

test('a search says what is missing, one thing after the other, before it asks for flights', async ({
  app,
  page,
  sandbox,
}) => {
  const availableDates = [wayOut, wayBack].map((day) => day.format('YYYY-MM-DD'));
  sandbox.answer({
    path: '/mobile/travelOptions/availableDates',
    body: { data: { availableDates, baseFares: {} } },
  });
  await app.openHome();
  const form = new SearchForm(app, page);

  await form.search();
  await form.expectMessage('Where do you want to leave from?');
  await form.chooseAirport('From', /Da Nang.*DAD/);
  await form.search();
  await form.expectMessage('Where do you want to go?');
  await form.chooseAirport('To', /Hanoi.*HAN/);
  await form.search();
  await form.expectMessage('When do you want to leave?');
  await form.chooseDays(wayOut);
  await form.search();
  await form.expectMessage('When do you want to come back?');

  expect(sandbox.requests(SEARCH)).toHaveLength(0);
});

test('two adults, a child and an infant search there and back', async ({ app, page, sandbox }) => {
  await app.openHome();
  const form = new SearchForm(app, page);
  await form.chooseAirport('From', /Da Nang.*DAD/);
  await form.chooseAirport('To', /Hanoi.*HAN/);
  await form.chooseDays(wayOut, wayBack);

  await app.button(/^Travellers/).click();
  for (const type of ['Adult', 'Child', 'Infant']) await app.button(`Increase: ${type}`).click();
  await app.button('Continue').click();
  await expect(app.button(/2 Adult, 1 Child, 1 Infant/)).toBeVisible();
  await page.getByLabel('Promotion code').fill('summer ');
  await form.search();

  await expect(page.getByText('Choose your flight').first()).toBeVisible();
  const requests = sandbox.requests(SEARCH);
  expect(requests.map(({ query }) => query.cabinClass).sort()).toEqual(['C', 'Y']);
  for (const { query } of requests) {
    expect(query).toMatchObject({
      cityPair: 'DAD-HAN',
      departure: wayOut.format('YYYY-MM-DD'),
      return: wayBack.format('YYYY-MM-DD'),
      currency: 'USD',
      promoCode: 'SUMMER',
      passengerCounts: 'ADT:2,CHD:1,INF:1',
    });
  }
});
