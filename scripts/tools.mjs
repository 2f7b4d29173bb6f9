// What the commands of package.json share. This file runs before anything is installed, so it needs Node's own modules only.
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, mkdirSync, readdirSync, statSync, writeFileSync } from 'node:fs';
import { readFile, writeFile } from 'node:fs/promises';
import { createServer } from 'node:net';
import { dirname } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress } from 'node:zlib';

export const root = new URL('..', import.meta.url).pathname;

const OLDEST_NODE = [20, 19, 4];

/** Ends the command with one sentence that a person can act on. */
export function fail(sentence) {
  console.error(sentence);
  process.exit(1);
}

function checkNode() {
  const [major, minor, patch] = process.versions.node.split('.').map(Number);
  const [wantedMajor, wantedMinor, wantedPatch] = OLDEST_NODE;
  const isNewEnough =
    major > wantedMajor ||
    (major === wantedMajor && (minor > wantedMinor || (minor === wantedMinor && patch >= wantedPatch)));
  if (!isNewEnough)
    fail(`Node ${OLDEST_NODE.join('.')} or newer is needed; this is ${process.versions.node}.`);
}

const changedAt = (path) => (existsSync(path) ? statSync(path).mtimeMs : 0);

/** Installs the packages when they are missing or older than the lock file. */
export function installPackages() {
  checkNode();
  if (changedAt(`${root}node_modules/.package-lock.json`) >= changedAt(`${root}package-lock.json`)) return;
  console.log('Installing the packages …');
  const { status } = spawnSync('npm', ['ci', '--prefer-offline', '--no-audit', '--no-fund'], {
    cwd: root,
    stdio: 'inherit',
  });
  if (status !== 0) fail('The packages could not be installed; the lines above say why.');
}

/** The browser without a window, which would keep half a core busy for each journey. */
const LIGHT_BROWSER = 'chromium-headless-shell';

const findOnPath = (...names) =>
  names.map((name) => spawnSync('which', [name], { encoding: 'utf8' }).stdout?.trim()).find(Boolean);

/** Installs the system's packages, where that is possible, and finds the command that the first one brings. */
function installed(name, command = name, ...others) {
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) return undefined;
  console.log(`Installing ${name} …`);
  spawnSync('apt-get', ['update', '-qq'], { stdio: 'inherit' });
  spawnSync('apt-get', ['install', '-y', '-qq', '--no-install-recommends', name, ...others], {
    stdio: 'inherit',
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  });
  return findOnPath(command);
}

/** The browser for the journeys: CHROMIUM, or one on PATH, the light one if it is there. */
export function findChromium() {
  const named = process.env.CHROMIUM;
  if (named && !existsSync(named)) fail(`CHROMIUM names ${named}, and there is no such file.`);
  return (
    named ??
    findOnPath(LIGHT_BROWSER, 'chromium', 'chromium-browser', 'google-chrome') ??
    installed(LIGHT_BROWSER) ??
    installed('chromium') ??
    fail('No Chromium was found: install it, or name it in the variable CHROMIUM.')
  );
}

/** The driver of WebKit, Safari's engine, with the screen that it needs; nothing where they can't be had. */
export function findWebKit() {
  const find = () => findOnPath('Xvfb') && findOnPath('WebKitWebDriver');
  return find() ?? (installed('webkit2gtk-driver', 'WebKitWebDriver', 'xvfb') && find());
}

/** The port that a setting names, checked before anything is built for it. */
export async function freePort(setting, fallback) {
  const port = Number(process.env[setting] || fallback);
  if (!Number.isInteger(port) || port < 1 || port > 65535) {
    fail(`${setting} must be a port between 1 and 65535, not "${process.env[setting]}".`);
  }
  const isFree = await new Promise((resolve) => {
    const probe = createServer()
      .once('error', () => resolve(false))
      .listen(port, () => probe.close(() => resolve(true)));
  });
  if (!isFree) fail(`Port ${port} is in use: end what runs there, or choose another with ${setting}.`);
  return port;
}

const anyFreePort = () =>
  new Promise((resolve) => {
    const probe = createServer().listen(0, () => {
      const { port } = probe.address();
      probe.close(() => resolve(port));
    });
  });

const children = new Set();

/** A process that ends with this command, however that ends. */
function start(command, args, options = {}) {
  const child = spawn(command, args, { cwd: root, stdio: 'inherit', detached: true, ...options });
  children.add(child);
  child.once('exit', () => children.delete(child));
  return child;
}

function endChildren() {
  for (const { pid } of children) {
    try {
      // The whole group: tools start helpers of their own.
      process.kill(-pid, 'SIGTERM');
    } catch {
      // It has ended by itself.
    }
  }
}

process.on('exit', endChildren);
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => process.exit(0));

/** Runs to the end; fails with the command's own output above one sentence. */
export async function run(command, args, { failure, ...options } = {}) {
  const status = await new Promise((resolve) => {
    start(command, args, options)
      .once('error', () => resolve(1))
      .once('exit', resolve);
  });
  if (status !== 0 && failure) fail(failure);
  return status ?? 1;
}

const OFFLINE = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' };

export const expo = (args, env = {}) => ({
  command: 'npx',
  args: ['expo', ...args],
  env: { ...process.env, ...OFFLINE, ...env },
});

/** The sandbox, which serves the app, also answers for the sign-in service and the cards' bank. */
export const sameOrigin = {
  EXPO_PUBLIC_FIREBASE_AUTH_EMULATOR: '/',
  EXPO_PUBLIC_THREEDSECURE_DDC_ORIGINS: '/',
};

/** In the scripts that `npm run bundle` builds; each of its phones knows where the sandbox really is. */
export const SANDBOX = 'http://sandbox.test';

/** Settings of a phone's app, which has to be told where the sandbox is. */
export const forPhones = (sandbox) => ({ ...sameOrigin, EXPO_PUBLIC_BASE_SERVERLESS_URL: sandbox });

/** Keeps the script that only later ones share out of the start: the page names it, and `laterScripts` fetches it. */
async function holdSharedScript(folder) {
  const page = await readFile(`${folder}/index.html`, 'utf8');
  await writeFile(
    `${folder}/index.html`,
    page.replace(/<script (?=src="[^"]+\/__common-)/, '<script type="text/later" '),
  );
}

/**
 * With this line Chrome prepares all of a script while that loads, not each function when it is first called: on a slow phone home
 * is there half a second earlier. To other browsers it is a comment.
 */
const PREPARE_WHILE_LOADING = '//# allFunctionsCalledOnLoad\n';

/** Adds that line to the scripts that each start waits for: those that the page itself names. */
async function markStartScripts(folder) {
  const page = await readFile(`${folder}/index.html`, 'utf8');
  for (const [, name] of page.matchAll(/<script src="([^"]+)"/g)) {
    const script = folder + name;
    await writeFile(script, PREPARE_WHILE_LOADING + (await readFile(script, 'utf8')));
    if (!existsSync(`${script}.map`)) continue;
    const map = JSON.parse(await readFile(`${script}.map`, 'utf8'));
    // One line more above all others.
    await writeFile(`${script}.map`, JSON.stringify({ ...map, mappings: `;${map.mappings}` }));
  }
}

/** Puts a compressed copy beside each script: compressing so strongly takes too long for every answer. */
async function compressScripts(folder) {
  const files = readdirSync(folder, { recursive: true }).filter((name) => name.endsWith('.js'));
  const copy = async (name) =>
    writeFile(`${folder}/${name}.br`, await promisify(brotliCompress)(await readFile(`${folder}/${name}`)));
  await Promise.all(files.map(copy));
}

/**
 * Builds the app for browsers into a folder, with the settings of the environment. With
 * `takeSourceMaps` it makes source maps, too, which that function takes out of the folder.
 */
export async function exportForBrowser(folder, env = {}, takeSourceMaps = undefined) {
  const {
    command,
    args,
    env: all,
  } = expo(['export', '-p', 'web', '--output-dir', folder, ...(takeSourceMaps ? ['--source-maps'] : [])], {
    // For the phones' builds, which mark their scripts by themselves.
    SENTRY_AUTH_TOKEN: '',
    EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1',
    EXPO_UNSTABLE_TREE_SHAKING: '1',
    // Nothing that is exported changes later, so each export can be a plain value.
    EXPO_UNSTABLE_LIVE_BINDINGS: '0',
    ...env,
  });
  await run(command, args, { env: all, failure: 'The app could not be built; the lines above say why.' });
  await holdSharedScript(root + folder);
  await markStartScripts(root + folder);
  await takeSourceMaps?.(folder);
  await compressScripts(root + folder);
}

/** Builds the app that works with the sandbox alone. */
export const buildForBrowser = (folder, env) => exportForBrowser(folder, { ...sameOrigin, ...env });

/** Whether something answers at an address within a minute. */
export async function answersSoon(url) {
  for (let attempt = 0; attempt < 120; attempt += 1) {
    const answers = await fetch(url).then(
      () => true,
      () => false,
    );
    if (answers) return true;
    await new Promise((resolve) => setTimeout(resolve, 500));
  }
  return false;
}

/** Starts the local stand-in for the sign-in service and waits until it answers. Returns its address. */
export async function startSignInEmulator() {
  const port = await anyFreePort();
  const config = `${root}node_modules/.cache/sign-in-emulator-${port}.json`;
  mkdirSync(dirname(config), { recursive: true });
  const emulators = {
    auth: { host: '127.0.0.1', port },
    hub: { port: await anyFreePort() },
    logging: { port: await anyFreePort() },
    ui: { enabled: false },
  };
  writeFileSync(config, JSON.stringify({ emulators }));
  start(
    'npx',
    ['firebase', 'emulators:start', '--only', 'auth', '--project', 'demo-marenne', '--config', config],
    {
      stdio: 'ignore',
    },
  );
  const url = `http://127.0.0.1:${port}`;
  return (await answersSoon(url)) ? url : fail('The sign-in emulator did not start within a minute.');
}

/** Runs the sandbox until it ends. `isWatched` starts it anew with every change of its code. */
export function runSandbox({ port, signIn, isWatched, ...app }) {
  const { PATH, HOME, MANNERS } = process.env;
  return run('npx', ['tsx', ...(isWatched ? ['watch'] : []), 'sandbox/main.ts'], {
    env: { PATH, HOME, MANNERS, PORT: String(port), SIGN_IN_URL: signIn, ...app },
    stdio: ['ignore', 'ignore', 'inherit'],
  });
}
