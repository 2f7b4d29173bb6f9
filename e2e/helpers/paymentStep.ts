import type { FrameLocator, Locator, Page } from '@playwright/test';
import { type App, expect, pressUntil } from './app';
import { PassengerStep } from './passengerStep';

export const GOOD_CARD = '4111111111111111';
/** A card whose bank pays, but the answer gets lost. */
export const SILENT_CARD = '4000000000000119';

/** The last step of a booking. */
export class PaymentStep {
  constructor(
    private readonly app: App,
    private readonly page: Page,
  ) {}

  /** Goes from home to the extras, for one traveller on the first flight of a day. */
  async reachExtras(): Promise<void> {
    const { app, page } = this;
    await app.openHome();
    const passengers = new PassengerStep(app, page);
    await passengers.reach([]);
    await passengers.enterAdult(1, 'Lan');
    await app.goOnTo('Make your journey yours');
  }

  /** Goes from home to the payment page, without any extras. */
  async reach(): Promise<void> {
    await this.reachExtras();
    await this.open();
  }

  /** Goes on from the extras to the payment page. */
  async open(): Promise<void> {
    await this.app.goOnTo('What you pay');
  }

  async accept(): Promise<void> {
    await this.app.tick('I don’t carry any of these things.');
  }

  /** The amount beside a label of the price details, in dollars. */
  async amount(label: string): Promise<number> {
    const row = this.line(label);
    return Number((await row.innerText()).replace(label, '').replace(/[^\d.-]/g, ''));
  }

  line(label: string): Locator {
    const text = this.page.getByText(label, { exact: true }).filter({ visible: true }).last();
    // A translated text has further elements around it.
    return text.locator('xpath=ancestor-or-self::div[1]/..');
  }

  async redeem(code: string): Promise<void> {
    const field = this.page.getByRole('textbox', { name: 'Voucher code' });
    if (!(await field.isVisible())) await this.app.button('Voucher').click();
    await field.fill(code);
    // What was wrong with the code before goes with it, and the button moves up.
    await expect(field).not.toHaveAttribute('aria-invalid', 'true');
    await this.app.button('Confirm').last().click();
  }

  /** The page of the card's bank stands in a frame of its own, inside the app's. */
  get bank(): FrameLocator {
    return this.page.frameLocator('iframe').frameLocator('iframe');
  }

  async enterBankCode(): Promise<void> {
    await this.bank.getByRole('textbox').fill('123456');
    await this.bank.getByRole('button', { name: 'Confirm' }).click();
  }

  /**
   * Pays for a booking. The answer gets lost, and the traveller reads so until the app has found out by itself what has
   * become of it, which is when the booking can be read again.
   */
  async confirmUnanswered(confirm = () => this.app.button('Confirm').click()): Promise<void> {
    const { page } = this;
    const message = page.getByText(/^No answer came back\. Your payment isn’t confirmed yet/);
    // That the answer is lost may be heard here only after the app has asked again.
    let isSent = false;
    page.on('request', (request) => {
      isSent ||= request.method() !== 'GET' && /\/reservations/.test(request.url());
    });
    // Once the app has found out, the message goes at once.
    let goOn = () => {};
    const isRead = new Promise<void>((resolve) => {
      goOn = resolve;
    });
    await page.route(/\/mobile\/reservations\?/, async (route) => {
      if (isSent) await isRead;
      await route.continue();
    });
    await confirm();
    await expect(message).toBeVisible();
    goOn();
    await expect(message).toBeHidden();
  }

  /** Opens the page of a way to pay, on which `inside` shows. */
  async openWay(name: string, inside: Locator): Promise<void> {
    await this.accept();
    await pressUntil(() => inside.isVisible(), this.app.button(name));
  }

  /** Books without paying: the airline holds the seats. */
  async payLater(): Promise<void> {
    const confirm = this.app.button('Confirm');
    await this.openWay('Pay later', confirm);
    await confirm.last().click();
  }

  async openCardForm(): Promise<void> {
    await this.openWay('Credit or debit card', this.country);
  }

  /** Opens the form, fills it in and waits until its total stands. */
  async chooseCard(number: string): Promise<void> {
    await this.openCardForm();
    await this.enterCard(number);
    await expect(this.line('Payment fee')).toBeVisible();
  }

  async payBy(card: string): Promise<void> {
    await this.chooseCard(card);
    await this.app.button('Confirm').click();
  }

  /** The field of the country, whose name says which one is chosen. */
  private get country(): Locator {
    return this.app.button(/^Country(:|$)/);
  }

  async enterCardNumber(number: string): Promise<void> {
    await this.page.getByRole('textbox', { name: 'Card number', exact: true }).fill(number);
  }

  async chooseCountry(): Promise<void> {
    await this.country.click();
    await this.page.getByRole('radio', { name: 'Vietnam' }).click();
  }

  private async fill(entries: Record<string, string>): Promise<void> {
    for (const [label, text] of Object.entries(entries)) {
      await this.page.getByRole('textbox', { name: label, exact: true }).fill(text);
    }
  }

  /** Types what stands on the card. */
  async enterCardDetails(number: string): Promise<void> {
    await this.enterCardNumber(number);
    await this.fill({ 'Name on the card': 'LAN TRAN', 'Valid until': '1230', 'Security code': '123' });
  }

  /** Types what stands on the card, and the address to which it belongs. */
  async enterCard(number: string): Promise<void> {
    await this.chooseCountry();
    await this.app.button(/^Province or city/).click();
    await this.page.getByRole('radio').first().click();
    await this.enterCardDetails(number);
    await this.fill({
      Address: '1 Bach Dang',
      City: 'Da Nang',
      'Postal code': '550000',
      'Mobile number': '912345678',
    });
  }
}
