import type { App } from './app';

export async function lookUp(
  { page }: App,
  locator: string,
  surname = 'Tran',
  action = 'Search',
): Promise<void> {
  await page.getByRole('textbox', { name: 'Booking code' }).fill(locator.toLowerCase());
  await page.getByRole('textbox', { name: 'Family name' }).fill(surname);
  await page.getByRole('button', { name: action, exact: true }).click();
}

/** Goes from home to a booking, by its code. Whoever has only just paid may read there first that the money has arrived. */
export async function findBooking(app: App, locator: string, surname?: string): Promise<void> {
  const news = app.page.getByText(/^Your payment for booking .* has arrived/);
  await app.page.addLocatorHandler(news, () => app.button('Close').last().click());
  await app.openHome();
  await app.page.getByRole('tab', { name: 'My booking' }).click();
  await lookUp(app, locator, surname);
  await app.page.removeLocatorHandler(news);
}
