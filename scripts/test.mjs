// Runs every test: the rules in Node, then the journeys through the built app: all in Chromium, one in WebKit.
import { existsSync, mkdirSync, readFileSync } from 'node:fs';
import {
  buildForBrowser,
  findChromium,
  findWebKit,
  installPackages,
  root,
  run,
  startSignInEmulator,
} from './tools.mjs';

const RULES = 'dist/reports/rules.json';
const JOURNEYS = 'dist/reports/journeys.json';
const MODULE_NAMES = 'dist/reports/modules.json';

installPackages();
/**
 * findChromium ends the command when it finds no browser, so CHROMIUM is set from here on. WEBKIT
 * may stay undefined, which only leads to the notice near the end.
 */
const CHROMIUM = findChromium();
const WEBKIT = findWebKit();
mkdirSync(`${root}dist/reports`, { recursive: true });

const readReport = (path) =>
  existsSync(root + path) ? JSON.parse(readFileSync(root + path, 'utf8')) : undefined;

/**
 * Not awaited yet, so both builds run beside the tests of the rules. A build that fails ends the
 * whole command by itself, through the `failure` sentence that exportForBrowser hands to run.
 */
const building = Promise.all([
  buildForBrowser('dist/test', { MODULE_NAMES }),
  buildForBrowser('dist/developer', { EXPO_PUBLIC_STORYBOOK_ENABLED: 'true' }),
]);
const rulesStatus = await run('npx', [
  'vitest',
  'run',
  '--reporter=default',
  '--reporter=json',
  `--outputFile.json=${RULES}`,
]);
await building;

const SIGN_IN_URL = await startSignInEmulator();
const journeysStatus = await run('npx', ['playwright', 'test', ...process.argv.slice(2)], {
  env: { ...process.env, CHROMIUM, WEBKIT, APP_DIR: 'dist/test', SIGN_IN_URL },
});

const rules = readReport(RULES);
const journeys = readReport(JOURNEYS)?.stats;
const flaky = journeys?.flaky ?? 0;
/**
 * A journey that passed at its second try counts as passed: 40 rules, 10 expected and 1 flaky
 * journey print "51 passed (1 at the second try)".
 */
const passed = (rules?.numPassedTests ?? 0) + (journeys?.expected ?? 0) + flaky;
const failed = (rules?.numFailedTests ?? 0) + (journeys?.unexpected ?? 0);
if (!WEBKIT) {
  console.log('\nThe journey in WebKit was left out: install WebKitWebDriver (webkit2gtk-driver) and Xvfb.');
}
console.log(`\n${passed} passed${flaky ? ` (${flaky} at the second try)` : ''}, ${failed} failed`);
// The first status that isn't 0 wins, so the command succeeds only when both runs did.
process.exit(rulesStatus || journeysStatus);
