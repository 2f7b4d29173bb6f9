// Brings the app up in a browser with everything it needs. `--live` rebuilds on every change.
import {
  answersSoon,
  buildForBrowser,
  expo,
  freePort,
  installPackages,
  run,
  runSandbox,
  sameOrigin,
  startSignInEmulator,
} from './tools.mjs';

const DEFAULT_PORT = 8080;
const DEFAULT_LIVE_PORT = 8081;
const live = process.argv.includes('--live');

const port = await freePort('PORT', DEFAULT_PORT);
const livePort = live ? await freePort('LIVE_PORT', DEFAULT_LIVE_PORT) : undefined;
installPackages();

const signIn = await startSignInEmulator();
const address = `http://localhost:${port}`;
const app = live ? { APP_URL: `http://localhost:${livePort}` } : { APP_DIR: 'dist/web' };

if (!live) {
  console.log('Building the app, which takes about a minute …');
  await buildForBrowser('dist/web');
}

const running = [runSandbox({ port, signIn, isWatched: live, ...app })];
if (live) {
  const { command, args, env } = expo(['start', '--web', '--port', String(livePort)], {
    ...sameOrigin,
    CI: '',
  });
  running.push(run(command, args, { env }));
}

answersSoon(app.APP_URL ?? address).then((answers) => {
  if (answers) console.log(`\nMarenne Air is at ${address}\nPress Ctrl+C to end it.`);
});
// The app without its backend is of no use, nor is the other way round: when one ends, so does the command.
process.exit(await Promise.race(running));
