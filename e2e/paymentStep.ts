import type { Locator, Page } from '@playwright/test';
import { type App, expect } from './app';
import { PassengerStep } from './passengerStep';
import { dayFromNow } from './searchForm';

/** The last step of a booking. */
export class PaymentStep {
  constructor(
    private readonly app: App,
    private readonly page: Page,
  ) {}

  /** From home to the payment page, for one traveller on the first flight of a day. */
  async reach(): Promise<void> {
    const { app, page } = this;
    const departure = dayFromNow(20);
    const passengers = new PassengerStep(app, page);
    await passengers.reach([], departure);
    await passengers.enterName(1, 'Lan', 'Tran');
    await passengers.turnBirthday(1, departure.subtract(30, 'year'));
    await app.button('Confirm').click();
    await passengers.choice('Nationality', 1).click();
    await page.getByRole('radio', { name: 'Vietnam' }).click();
    await passengers.textField('E-mail address', 1).fill('lan@example.com');
    await passengers.textField('Phone number', 1).fill('912345678');
    await app.button('Continue').last().click();
    await expect(page.getByRole('heading', { name: 'Make your journey yours' })).toBeVisible();
    await app.button('Continue').last().click();
    await expect(page.getByRole('heading', { name: 'What you pay' })).toBeVisible();
  }

  async accept(): Promise<void> {
    await this.page.getByRole('checkbox', { name: 'I don’t carry any of these things.' }).click();
  }

  /** The amount beside a label of the price details, in dollars. */
  async amount(label: string): Promise<number> {
    const row = this.line(label);
    return Number((await row.innerText()).replace(label, '').replace(/[^\d.-]/g, ''));
  }

  line(label: string): Locator {
    return this.page.getByText(label, { exact: true }).last().locator('..');
  }

  async redeem(code: string): Promise<void> {
    const field = this.page.getByRole('textbox', { name: 'Voucher code' });
    if (!(await field.isVisible())) await this.app.button('Voucher').click();
    await field.fill(code);
    await this.app.button('Confirm').last().click();
  }

  async enterCard(number: string): Promise<void> {
    const { app, page } = this;
    const entries = {
      'Card number': number,
      'Name on the card': 'LAN TRAN',
      'Valid until': '1230',
      'Security code': '123',
      Address: '1 Bach Dang',
      City: 'Da Nang',
      'Postal code': '550000',
      'Mobile number': '912345678',
    };
    await page.getByRole('button', { name: 'Country', exact: true }).click();
    await page.getByRole('radio', { name: 'Vietnam' }).click();
    await app.button(/^Province or city/).click();
    await page.getByRole('radio').first().click();
    for (const [label, text] of Object.entries(entries)) {
      await page.getByRole('textbox', { name: label, exact: true }).fill(text);
    }
  }
}
