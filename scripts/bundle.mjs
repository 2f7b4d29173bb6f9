// Builds the scripts of the Android and iOS apps, compiles them as the phones do, and takes a trip with each app.
import { readdirSync } from 'node:fs';
import {
  expo,
  fail,
  findChromium,
  forPhones,
  installPackages,
  root,
  run,
  SANDBOX,
  startSignInEmulator,
} from './tools.mjs';

const FOLDER = 'dist/phones';
const COMPILERS = { linux: 'linux64-bin', darwin: 'osx-bin', win32: 'win64-bin' };

installPackages();
// Shows the web pages inside the apps.
const CHROMIUM = findChromium();

const { command, args, env } = expo(
  ['export', '-p', 'android', '-p', 'ios', '--no-bytecode', '--no-minify', '--output-dir', FOLDER],
  { ...forPhones(SANDBOX), PHONE_TEST: '1' },
);
await run(command, args, { env, failure: 'The phone apps could not be built; the lines above say why.' });

function scriptOf(platform) {
  const folder = `${FOLDER}/_expo/static/js/${platform}/`;
  const script = readdirSync(root + folder).find((file) => file.endsWith('.js'));
  return script ? folder + script : fail(`The ${platform} app has no script.`);
}
const scripts = ['android', 'ios'].map(scriptOf);

const compiler = `${root}node_modules/hermes-compiler/hermesc/${COMPILERS[process.platform]}/hermesc`;
for (const script of scripts) {
  await run(compiler, ['-emit-binary', '-w', '-O0', '-out', script.replace(/js$/, 'hbc'), script], {
    failure: `The phones' engine refuses ${script}; the lines above say why.`,
  });
}

await run('npx', ['tsx', 'scripts/phone/book.mjs', ...scripts], {
  // The airline's own, where the journeys in the browser take place, too.
  env: { ...process.env, CHROMIUM, SIGN_IN_URL: await startSignInEmulator(), TZ: 'Asia/Ho_Chi_Minh' },
  failure: 'A traveller got stuck in the phone apps; the lines above say where.',
});
process.exit(0);
