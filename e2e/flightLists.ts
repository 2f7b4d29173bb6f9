import type { Locator, Page } from '@playwright/test';
import { expect } from './app';

/** The list of one day's flights with their fares. */
export class FlightLists {
  constructor(private readonly page: Page) {}

  /** The price button of a flight; pressing it shows the flight's fares. */
  flight(position: number): Locator {
    return this.page.getByRole('button', { name: /^From .*Seats left/ }).nth(position);
  }

  fare(family: string): Locator {
    return this.page.getByRole('radio', { name: family, exact: true });
  }

  async choose(position: number, family: string): Promise<void> {
    await this.flight(position).click();
    await this.fare(family).click();
    await expect(this.fare(family)).toBeChecked();
  }

  async next(): Promise<void> {
    await this.page.getByRole('button', { name: 'Continue' }).last().click();
  }

  /** The booking's total as the traveller reads it, in dollars. */
  async total(): Promise<number> {
    const text = await this.page
      .getByText(/^\$[\d,.]+$/)
      .first()
      .innerText();
    return Number(text.replace(/[$,]/g, ''));
  }
}
