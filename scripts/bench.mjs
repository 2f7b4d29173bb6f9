// Builds the app and prints how fast it is. `npm run bench -- start` measures the start alone; the others are
// search, seats and presses.
import { buildForBrowser, findChromium, installPackages, run } from './tools.mjs';

const APP_DIR = 'dist/bench';

installPackages();
const CHROMIUM = findChromium();
await buildForBrowser(APP_DIR);
const env = { ...process.env, APP_DIR, CHROMIUM };
process.exit(await run('npx', ['tsx', 'scripts/measure.mts', ...process.argv.slice(2)], { env }));
