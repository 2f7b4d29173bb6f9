import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox';
import { type App, expect } from './app';
import { PassengerStep } from './passengerStep';

/** Says who is there on the page that stands in for Google and Facebook. */
export async function sayWhoIsThere(popup: Page, email: string, firstName = 'Lan'): Promise<void> {
  await popup.getByLabel('E-mail address').fill(email);
  await popup.getByLabel('First name').fill(firstName);
  await popup.getByLabel('Family name').fill('Tran');
  await popup.getByRole('button', { name: 'Continue' }).click();
}

/** Lets somebody come from Google who was never here before, from the login card. */
export async function comeFromGoogle(app: App, firstName: string): Promise<void> {
  const opening = app.page.waitForEvent('popup');
  await app.button('Or continue with Google').click();
  const email = `${firstName.toLowerCase()}.${Date.now()}@marenne.example`;
  await sayWhoIsThere(await opening, email, firstName);
}

/** Sets a new password by the code from an e-mail, from the page that asks for the address back to the login card. */
export async function renewPassword(
  app: App,
  sandbox: Sandbox,
  { email, password }: { email: string; password: string },
): Promise<void> {
  const field = (name: string) => app.page.getByRole('textbox', { name, exact: true });
  await app.button('Confirm').click();
  await expect(field('Enter the code')).toBeVisible();
  await field('Enter the code').fill(sandbox.codeFor(email, 'passwordReset') ?? '');
  await field('Password').fill(password);
  await field('Repeat the password').fill(password);
  await app.button('Confirm').click();
  await app.goOn();
}

/** Lets somebody new join, from the login card to the code that is sent to the address, if it gets one. */
export async function join(
  app: App,
  { email, password }: { email: string; password: string },
): Promise<void> {
  const { page } = app;
  const field = (name: string) => page.getByRole('textbox', { name, exact: true });
  await page.getByRole('link', { name: 'Join now' }).click();
  await app
    .button(/^Title/)
    .last()
    .click();
  await page.getByRole('radio', { name: 'Ms' }).click();
  await new PassengerStep(app, page).enterPerson(1, 'Mai', 30);
  await field('ID or passport no.').fill('012345678');
  await field('E-mail address').fill(email);
  await field('Phone number').fill('912345678');
  await page.getByRole('checkbox', { name: 'I agree to the terms of use.' }).click();
  await app.button('Join').click();
  await field('Password').fill(password);
  await field('Repeat the password').fill(password);
  await app.button('Confirm').click();
}
