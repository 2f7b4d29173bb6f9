import type { Locator, Page } from '@playwright/test';
import { type App, test as base, expect, pressUntil } from './app';
import { addBag } from './baggage';
import { PassengerStep } from './passengerStep';
import { dayFromNow } from './searchForm';

/** The steps of a check-in, from the look-up to the boarding passes. */
export class CheckInSteps {
  private readonly page: Page;

  constructor(private readonly app: App) {
    this.page = app.page;
  }

  /** Opens the booking's flights; `locator` as the traveller knows it. */
  async findBooking(locator: string): Promise<void> {
    await this.app.openHome();
    await this.page.getByRole('tab', { name: 'Check-in' }).click();
    await this.lookUp(locator);
  }

  get lookUpField(): Locator {
    return this.page.getByRole('textbox', { name: 'Booking code' });
  }

  async lookUp(locator: string): Promise<void> {
    await this.lookUpField.fill(locator.toLowerCase());
    await this.page.getByRole('textbox', { name: 'Family name' }).fill('Tran');
    await this.goOn();
  }

  /** Chooses a flight by its place among those of the booking, from 1. */
  async chooseFlight(number = 1): Promise<void> {
    await this.page
      .getByRole('radio', { name: /^Flight number:/ })
      .nth(number - 1)
      .click();
    await this.goOn();
  }

  passenger(name: string): Locator {
    return this.page.getByRole('checkbox', { name: new RegExp(`^${name}`, 'i') });
  }

  /** Ticks these travellers alone: at first everybody is ticked who can check in. */
  async choosePassengers(...names: string[]): Promise<void> {
    for (const name of names) await expect(this.passenger(name)).toBeVisible();
    for (const box of await this.passenger('.* Tran').all()) {
      const text = (await box.innerText()).toLowerCase();
      const isMeant = names.some((name) => text.startsWith(name.toLowerCase()));
      await pressUntil(async () => (await box.isChecked()) === isMeant, box);
    }
    await this.goOn();
  }

  /** Goes from home to the extras, for the first flight of a booking. */
  async begin(locator: string, ...names: string[]): Promise<void> {
    await this.findBooking(locator);
    await this.chooseFlight();
    await this.choosePassengers(...names);
  }

  /** Types the passport of the n-th traveller whose form asks for one, from 1. */
  async enterPassport(traveller = 1): Promise<void> {
    const { app, page } = this;
    const own = traveller - 1;
    await page.getByRole('textbox', { name: 'Document number' }).nth(own).fill('C4120345');
    await page.getByRole('textbox', { name: 'Place of issue' }).nth(own).fill('Da Nang');
    await app
      .button(/^Issued by/)
      .nth(own)
      .click();
    const vietnam = page.getByRole('radio', { name: 'Vietnam' });
    await expect(vietnam).toBeVisible();
    // It may lie where the field was pressed just now.
    await pressUntil(async () => !(await vietnam.isVisible()), vietnam);
    await app
      .button(/^Valid until/)
      .nth(own)
      .click();
    await new PassengerStep(app, page).turnWheels(dayFromNow(900));
    await page.getByRole('dialog').getByRole('button', { name: 'Confirm' }).click();
  }

  /** Confirms the last look; what may not be carried has to be accepted. */
  async confirm(): Promise<void> {
    await this.app.tick(/^We carry none/);
    // "Done" takes the button's place.
    await this.app.pressTwice(this.app.button('Continue').last());
  }

  /** Goes on from the extras, with a bag that is still to be paid. */
  async confirmWithBag(): Promise<void> {
    await addBag(this.app);
    await this.goOn();
    await this.confirm();
  }

  async goOn(): Promise<void> {
    await this.app.goOn();
  }

  async refuseExtras(): Promise<void> {
    await this.app.button('No, thank you').click();
  }

  /** Goes from the extras to the passes of those who check in. */
  async finishWithoutExtras(...names: string[]): Promise<void> {
    await this.refuseExtras();
    await this.confirm();
    await this.expectPasses(...names);
  }

  pass(name: string): Locator {
    return this.page.getByRole('group', { name: `Boarding pass, ${name}` });
  }

  async expectPasses(...names: string[]): Promise<void> {
    await expect(this.page.getByRole('heading', { name: 'You’re checked in' })).toBeVisible();
    await expect(this.page.getByRole('group', { name: /^Boarding pass, / })).toHaveCount(names.length);
    for (const name of names) {
      await expect(this.pass(name).getByRole('img', { name: 'Code for the gate' })).toBeAttached();
    }
  }
}

/** The test for journeys that check in. They are asked about their health only where that matters. */
export const test = base.extend<{ checkIn: CheckInSteps; asksAboutHealth: boolean }>({
  asksAboutHealth: [false, { option: true }],
  checkIn: async ({ app, sandbox, asksAboutHealth }, use) => {
    if (!asksAboutHealth) sandbox.setParameter('feature_health_check_questionnaire', { enabled: false });
    await use(new CheckInSteps(app));
  },
});
