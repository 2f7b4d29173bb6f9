// Uses the app at random, as travellers do, with new steps in each walk: `npm run wander -- 30 3` for 30 minutes, three
// walks at once. What a failed walk prints behind "Again" repeats it. APP_DIR names a build that is to be taken as it is.
import { existsSync, mkdirSync, readFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { buildForBrowser, findChromium, installPackages, root, run, startSignInEmulator } from './tools.mjs';

const REPORT = 'dist/reports/wander.json';
const KINDS = ['one-way', 'return', 'tour', 'cheapest', 'booked', 'check-in'];
const WALKS_IN_A_ROW = 6;

const wanted = process.argv.slice(2);
/**
 * A kind as the first word means a repeat: `tour 123` becomes one walk with that seed, in one
 * round with one worker.
 */
const isAgain = KINDS.includes(wanted[0]);
const [minutes, atOnce] = isAgain ? [0, 1] : [Number(wanted[0] ?? 10), Number(wanted[1] ?? 2)];

installPackages();
const CHROMIUM = findChromium();
const { APP_DIR = 'dist/wander' } = process.env;
if (!process.env.APP_DIR) await buildForBrowser(APP_DIR);
mkdirSync(dirname(root + REPORT), { recursive: true });
const SIGN_IN_URL = await startSignInEmulator();

const newSeed = () => Math.floor(Math.random() * 2 ** 31);
/**
 * With three at once this makes 18 walks, and as the kinds take turns, each of the six comes up
 * three times with a seed of its own.
 */
const newWalks = () =>
  Array.from({ length: atOnce * WALKS_IN_A_ROW }, (_, at) => `${KINDS[at % KINDS.length]} ${newSeed()}`);

async function walk(walks) {
  const names = { APP_DIR, CHROMIUM, SIGN_IN_URL, PLAYWRIGHT_JSON_OUTPUT_NAME: REPORT };
  // The walks travel in one variable, parted by commas: `one-way 5,return 9`.
  const env = { ...process.env, ...names, WALKS: walks.join() };
  const options = ['--reporter=list,json', `--workers=${atOnce}`];
  await run('npx', ['playwright', 'test', 'e2e/wander/wander.spec.ts', ...options], { env });
  // A run that ends before it has written any report counts as no walks instead of stopping the
  // command.
  const report = existsSync(root + REPORT) ? JSON.parse(readFileSync(root + REPORT, 'utf8')) : { suites: [] };
  return report.suites.flatMap(({ specs }) => specs).flatMap(({ title, tests }) => ({ title, ...tests[0] }));
}

const until = Date.now() + minutes * 60_000;
const done = [];
// The time is looked at only between rounds: a repeat, with 0 minutes, still gets its one round,
// and the last round may run past the end.
do done.push(...(await walk(isAgain ? [wanted.join(' ')] : newWalks())));
while (Date.now() < until);

/**
 * Each annotation of a walk holds a number of steps as text, hence the conversion before adding.
 */
const steps = done
  .flatMap(({ annotations }) => annotations)
  .reduce((sum, { description }) => sum + Number(description), 0);
const named = (status) => done.filter((one) => one.status === status).map(({ title }) => title);
const failed = named('unexpected');
console.log(`\n${done.length} walks, ${steps} steps, ${failed.length} failed`);
for (const title of failed) console.log(`  ${title}`);
for (const title of named('flaky')) console.log(`  ${title} (not when it was repeated)`);
// Walks that passed when repeated are listed above but don't make the command fail.
process.exit(failed.length ? 1 : 0);
