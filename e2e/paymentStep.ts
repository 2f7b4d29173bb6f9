import type { Locator, Page } from '@playwright/test';
import { type App, expect } from './app';
import { PassengerStep } from './passengerStep';

/** The only one that the sandbox's bank accepts. */
export const BANK_CODE = '123456';

/** The last step of a booking. */
export class PaymentStep {
  constructor(
    private readonly app: App,
    private readonly page: Page,
  ) {}

  /** From home to the payment page, for one traveller on the first flight of a day. */
  async reach(): Promise<void> {
    const { app, page } = this;
    const passengers = new PassengerStep(app, page);
    await passengers.reach([]);
    await passengers.enterAdult(1, 'Lan');
    await app.button('Continue').last().click();
    await expect(page.getByRole('heading', { name: 'Make your journey yours' })).toBeVisible();
    await this.open();
  }

  /** From the extras on. */
  async open(): Promise<void> {
    await this.app.button('Continue').last().click();
    await expect(this.page.getByRole('heading', { name: 'What you pay' })).toBeVisible();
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

  /** On the page of the card's bank, which stands in a frame of its own inside the app's. */
  async answerBank(code: string, answer: 'Confirm' | 'Cancel'): Promise<void> {
    const bank = this.page.frameLocator('iframe').frameLocator('iframe');
    await bank.getByRole('textbox').fill(code);
    await bank.getByRole('button', { name: answer }).click();
  }

  /** Opens the form, fills it in and waits until its total stands. */
  async chooseCard(number: string): Promise<void> {
    await this.accept();
    await this.app.button('Credit or debit card').click();
    await this.enterCard(number);
    await expect(this.line('Payment fee')).toBeVisible();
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
