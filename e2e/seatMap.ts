import type { Page } from '@playwright/test';

/** Takes the first free seat for whoever's turn it is, also in place of another; its name is "7A". */
export async function takeFreeSeat(page: Page): Promise<string> {
  const seat = page.getByRole('checkbox', { name: /, available$/ }).first();
  const [name = ''] = (await seat.getAttribute('aria-label'))?.split(',') ?? [];
  await seat.click();
  await page.getByRole('button', { name: /^(Choose|Change to this)$/ }).click();
  return name;
}
