// Brings the app up in a browser with everything it needs. `--live` rebuilds on every change.
import {
  answersSoon,
  buildForBrowser,
  expo,
  freePort,
  installPackages,
  run,
  startSignInEmulator,
} from './tools.mjs';

const DEFAULT_PORT = 8080;
const DEFAULT_LIVE_PORT = 8081;
const live = process.argv.includes('--live');

const port = await freePort('PORT', DEFAULT_PORT);
const livePort = live ? await freePort('LIVE_PORT', DEFAULT_LIVE_PORT) : undefined;
installPackages();

const signIn = await startSignInEmulator();
const sandboxAddress = `http://localhost:${port}`;
const address = live ? `http://localhost:${livePort}` : sandboxAddress;

if (!live) {
  console.log('Building the app, which takes about a minute …');
  await buildForBrowser('dist/web');
}

const { PATH, HOME } = process.env;
const running = [
  run('npx', ['tsx', 'sandbox/main.ts'], {
    env: { PATH, HOME, PORT: String(port), SIGN_IN_URL: signIn, ...(live ? {} : { APP_DIR: 'dist/web' }) },
    stdio: ['ignore', 'ignore', 'inherit'],
  }),
];
if (live) {
  const { command, args, env } = expo(['start', '--web', '--port', String(livePort)], {
    // The app comes from another port than the backends, so it is told where these are.
    EXPO_PUBLIC_BASE_SERVERLESS_URL: sandboxAddress,
    EXPO_PUBLIC_FIREBASE_AUTH_EMULATOR: sandboxAddress,
    EXPO_PUBLIC_THREEDSECURE_DDC_ORIGINS: sandboxAddress,
    CI: '',
  });
  running.push(run(command, args, { env }));
}

answersSoon(address).then((answers) => {
  if (answers) console.log(`\nMarenne Air is at ${address}\nPress Ctrl+C to end it.`);
});
// One without the other is of no use.
process.exit(await Promise.race(running));
