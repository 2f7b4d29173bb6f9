// Brings the app onto a phone, or into the simulator, together with everything it needs.
import { existsSync } from 'node:fs';
import { homedir, networkInterfaces } from 'node:os';
import {
  expo,
  fail,
  forPhones,
  freePort,
  installPackages,
  run,
  runSandbox,
  startSignInEmulator,
} from './tools.mjs';

const DEFAULT_PORT = 8080;
const [platform, ...options] = process.argv.slice(2);

/** Where the phone finds this machine in the network that both are in. */
function addressHere() {
  const found = Object.values(networkInterfaces())
    .flat()
    .find(({ family, internal }) => family === 'IPv4' && !internal);
  return found?.address ?? fail('This machine is in no network: join the one of the phone.');
}

/** Where Android Studio puts the SDK. Gradle looks for it in the environment alone. */
const usualSdk = [`${homedir()}/Library/Android/sdk`, `${homedir()}/Android/Sdk`].find(existsSync);
if (usualSdk && !process.env.ANDROID_SDK_ROOT) process.env.ANDROID_HOME ||= usualSdk;

const port = await freePort('PORT', DEFAULT_PORT);
const sandbox = `http://${process.env.ADDRESS || addressHere()}:${port}`;
installPackages();

const signIn = await startSignInEmulator();
console.log(`The phone will look for the sandbox at ${sandbox}`);

const { command, args, env } = expo([`run:${platform}`, ...options], { ...forPhones(sandbox), CI: '' });
const running = [runSandbox({ port, signIn }), run(command, args, { env })];
// The app without its backend is of no use, nor is the other way round: when one ends, so does the command.
process.exit(await Promise.race(running));
