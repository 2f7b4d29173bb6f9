// Source maps lead from a crash report to the line of the source. Travellers don't get them.
import {
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { createRequire } from 'node:module';
import { basename } from 'node:path';
import { root, run } from './tools.mjs';

const KEPT_IN = 'dist/sourceMaps';
/** Source maps are kept as long as a server keeps the scripts of earlier versions. */
const KEPT_FOR_MS = 7 * 24 * 3_600_000;

/** The name that reports from browsers give this version. */
function releaseName() {
  const { getConfig } = createRequire(import.meta.url)('expo/config');
  const { version, extra } = getConfig(root).exp;
  return `web@${version}+${extra.buildNumber}`;
}

/** Sends the source maps. A build that can't, for want of a network or a project, is as good as any other. */
async function send(folder) {
  const settings = `${root}.env.local`;
  if (existsSync(settings)) process.loadEnvFile(settings);
  const { SENTRY_AUTH_TOKEN, SENTRY_ORG, SENTRY_PROJECT } = process.env;
  if (!SENTRY_AUTH_TOKEN || !SENTRY_ORG || !SENTRY_PROJECT) {
    console.log(`\nThe source maps are in ${KEPT_IN}: no project for crash reports is set.`);
    return;
  }
  const args = ['--release', releaseName(), '--url-prefix', '~/', folder];
  const status = await run('npx', ['--no', 'sentry-cli', 'sourcemaps', 'upload', ...args]);
  if (status !== 0) console.warn(`\nThe source maps are in ${KEPT_IN}: they could not be sent.`);
}

/** Sends the maps of a finished build to the crash reports' service and takes them out of its folder. */
export async function takeSourceMaps(folder) {
  await send(folder);
  mkdirSync(root + KEPT_IN, { recursive: true });
  for (const name of readdirSync(root + KEPT_IN)) {
    const file = `${root}${KEPT_IN}/${name}`;
    if (Date.now() - statSync(file).mtimeMs > KEPT_FOR_MS) rmSync(file);
  }
  for (const name of readdirSync(root + folder, { recursive: true })) {
    const file = `${root}${folder}/${name}`;
    if (name.endsWith('.map')) renameSync(file, `${root}${KEPT_IN}/${basename(name)}`);
    else if (name.endsWith('.js')) {
      const code = readFileSync(file, 'utf8');
      writeFileSync(file, code.replace(/\n\/\/# sourceMappingURL=.*/, ''));
    }
  }
}
