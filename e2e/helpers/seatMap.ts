import type { Page } from '@playwright/test';
import { expect } from './app';

/** Takes the first free seat for whoever's turn it is, also in place of another, but none at an exit; its name is "7A". */
export async function takeFreeSeat(page: Page): Promise<string> {
  const seat = page.getByRole('checkbox', { name: /^(?!.*exit row).*, available$/ }).first();
  const take = page.getByRole('button', { name: /^(Choose|Change to this)$/ });
  let name = '';
  // The map of the way before may still be there for a moment, and nobody is so quick.
  await expect(async () => {
    [name = ''] = (await seat.getAttribute('aria-label'))?.split(',') ?? [];
    if (!(await take.isVisible())) await seat.click({ timeout: 3000 });
    await expect(take).toBeVisible({ timeout: 3000 });
  }).toPass();
  await take.click();
  // The next one's turn has begun, or the map has closed.
  await expect(take).toBeHidden();
  return name;
}

/** Takes the first free seat at an emergency exit, whose conditions have to be accepted. */
export async function takeExitSeat(page: Page): Promise<void> {
  const question = page.getByText('Seat at an emergency exit');
  const take = page.getByRole('button', { name: /^(Choose|Change to this)$/ });
  await page
    .getByRole('checkbox', { name: /exit row.*, available$/ })
    .first()
    .click();
  await expect(question).toBeVisible();
  await take.last().click();
  await expect(question).toBeHidden();
  await take.click();
  await expect(take).toBeHidden();
}
