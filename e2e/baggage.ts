import type { App } from './app';

/** From a list of extras and back to it, with 20 kg more for the first traveller. */
export async function addBag(app: App): Promise<void> {
  await app.button(/^Baggage/).click();
  await app.page.getByRole('checkbox', { name: /^Checked bag, 20/ }).click();
  await app.button('Confirm').click();
}
