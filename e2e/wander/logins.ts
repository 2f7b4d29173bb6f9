/*
 * Offers logging in, and declining to log out, as steps that can fall anywhere in a walk where the
 * menu allows it. Each way in `ways` starts from the login card that `logIn` has opened and ends
 * with the traveller logged in, and `logIn` then waits for the login button to go.
 */
import fc from 'fast-check';
import { expect } from '../helpers/app';
import { comeFromGoogle, join, renewPassword } from '../helpers/logins';
import { NewTrip } from '../helpers/rememberedTrip';
import type { Step, Traveller } from './wanderer';

const PASSWORD = 'Wave@2027';

/** The ways to log in, from the login card. */
const ways = {
  'with a password': async ({ app, sandbox }: Traveller) => app.logIn(await sandbox.account()),
  'through Google': ({ app }: Traveller) => comeFromGoogle(app, 'Hoa'),
  'with a new password': async ({ app, page, sandbox }: Traveller) => {
    // The sandbox's account with its password replaced: `renewPassword` is given the new one, and
    // the login after it uses the same.
    const account = { ...(await sandbox.account()), password: PASSWORD };
    await page.getByRole('link', { name: 'Forgot your password?' }).click();
    await page.getByRole('textbox', { name: 'E-mail address', exact: true }).fill(account.email);
    await renewPassword(app, sandbox, account);
    await app.logIn(account);
  },
  'after joining': async ({ app, page, sandbox }: Traveller) => {
    // The time in the address gives each joining an account of its own.
    const account = { email: `mai.${Date.now()}@marenne.example`, password: PASSWORD };
    await join(app, account);
    const code = page.getByRole('textbox', { name: 'Enter the code', exact: true });
    await expect(code).toBeVisible();
    await code.fill(sandbox.codeFor(account.email, 'registration') ?? '');
    await app.button('Continue').last().click();
    await app.logIn(account);
  },
};

type Way = keyof typeof ways;

/** Logs in, and is back where they were, with everything that was chosen. */
const logIn = (way: Way): Step => ({
  words: `logs in ${way}`,
  can: (trip) =>
    !trip.isAtCard &&
    // These pages have no menu.
    !trip.isOn('CHOOSE YOUR FLIGHT', 'WHO IS CHECKING IN?', 'CHECK EVERYTHING') &&
    !trip.isLoggedIn &&
    // In an old version the login itself may ask for the new one.
    !trip.hasNextVersion,
  async take(_, traveller) {
    const { app } = traveller;
    await traveller.openLogin();
    await ways[way](traveller);
    await expect(app.button('Log in')).toBeHidden();
  },
});

const stayLoggedIn: Step = {
  words: 'wants to log out, but not to lose the trip',
  // Answering “Stay” keeps them logged in, so this may come up again in the same walk.
  can: (trip) => trip instanceof NewTrip && !trip.isAtCard && trip.isLoggedIn,
  async take(_, { app }) {
    await app.openFromMenu('Log out');
    await app.button('Stay').click();
  },
};

/**
 * `stayLoggedIn` fills two of six places, so it is drawn a third of the time. After a login it is
 * the one step here that can still be taken.
 */
export const logins = fc.constantFrom(...(Object.keys(ways) as Way[]).map(logIn), stayLoggedIn, stayLoggedIn);
