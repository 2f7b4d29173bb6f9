/*
 * Checks that a start survives an answer that is empty, null or broken, whichever address gives
 * it. Each kind of slip has a test that opens the app once and then, path by path, arms the
 * sandbox, empties the storage and reloads. Home is accepted, and so is a failure message with a
 * button to try again.
 */
import { expect, test } from './helpers/app';

/** What the app asks for until home is there. */
const PATHS = [
  '/mobile/parameters',
  '/mobile/languages',
  '/mobile/translations',
  '/mobile/pages',
  '/mobile/airports',
  '/mobile/currencies',
  '/mobile/countries',
  '/RESTv1/cabinClasses',
  '/RESTv1/cityPairs',
  '/restv1/serviceRequests',
  '/mobile/settings',
  '/api/businessRules',
  /\/posts$/,
];

const LOAD_FAILED = /We can’t reach Marenne right now|We could not load the data/;

for (const slip of ['empty', 'null', 'broken'] as const) {
  test(`home opens, or says why not, with "${slip}" in any answer of the start`, async ({
    app,
    page,
    sandbox,
  }) => {
    test.slow();
    // The tab has a name in whichever language is left.
    const home = page.getByRole('tab').first();
    const failure = page.getByText(LOAD_FAILED);
    await app.open();
    // The added /./ matches any path, so in the last step all answers slip together.
    for (const path of [...PATHS, /./]) {
      await test.step(String(path), async () => {
        sandbox.clearAnswers();
        sandbox.answer({ path, slip });
        await page.evaluate(() => localStorage.clear());
        await page.reload();
        await expect(home.or(failure).first()).toBeVisible();
        if (await failure.isVisible()) await expect(app.button('Try again')).toBeVisible();
      });
    }
  });
}
