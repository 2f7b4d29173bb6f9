/*
 * Measures how much compressed script is fetched until home is there, and fails above a limit with
 * a list of what grew. The test marks the moment home appears, adds up the scripts begun before
 * it, and takes them apart only when the limit is passed or an update is asked for. partsOf then
 * gives the uncompressed size of each part, and whatGrew compares these with the sizes kept in
 * KNOWN_PARTS.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { sumBy } from 'es-toolkit';
import { expect, test } from './helpers/app';

test.use({ showsStartPicture: true });

/** The kilobytes of compressed script until home. Lower it whenever less is reached. */
const LIMIT_KB = 313;

/** How large the parts of home's script were. `npm test startSize -- --update-snapshots` writes it anew. */
const KNOWN_PARTS = 'e2e/startParts.json';
/** The modules' names by their numbers, which the build for `npm test` notes. */
const MODULE_NAMES = 'dist/reports/modules.json';
/**
 * Smaller parts are left out of the list, so one that grows from 990 to 1010 counts as new and is
 * reported with its whole size, "+1.0 kB".
 */
const SMALLEST_PART = 1000;

type Parts = Record<string, number>;

/** The size before compression of each package and of each file of our own. */
function partsOf(scripts: string[]): Parts {
  const names: string[] = JSON.parse(readFileSync(MODULE_NAMES, 'utf8'));
  const parts: Parts = {};
  // The lookahead splits before each line that begins with "__d(" and leaves that text in the
  // piece. The first piece is what stands before any module, so it is dropped.
  for (const module of scripts.flatMap((script) => script.split(/^(?=__d\()/m).slice(1))) {
    // The greedy start makes this find the last such place in the module, past similar text in its
    // body: "},42,[7,9]" gives 42.
    const number = /.*\},(\d+),[[{]/s.exec(module)?.[1];
    const name = names[Number(number)] ?? 'unknown';
    const part = /node_modules\/((@[^/]+\/)?[^/]+)/.exec(name)?.[1] ?? name;
    parts[part] = (parts[part] ?? 0) + module.length;
  }
  const large = Object.entries(parts).filter(([, size]) => size >= SMALLEST_PART);
  return Object.fromEntries(large.sort(([a], [b]) => a.localeCompare(b)));
}

function whatGrew(parts: Parts): string {
  const known: Parts = JSON.parse(readFileSync(KNOWN_PARTS, 'utf8'));
  const grown = Object.entries(parts)
    .map(([part, size]) => ({ part, more: size - (known[part] ?? 0) }))
    .filter(({ more }) => more > 0)
    .sort((a, b) => b.more - a.more)
    .map(({ part, more }) => `+${(more / 1000).toFixed(1)} kB ${part}`);
  return ['Home needs more script than before, uncompressed:', ...grown].join('\n');
}

test('home needs no more script than its limit', async ({ app, page }, { config }) => {
  test.skip(Boolean(process.env.APP_URL), 'The live build is several times as large.');
  // This runs before the page's scripts and looks once per frame, so the mark is set within about
  // a frame of the menu button's arrival.
  await page.addInitScript(() => {
    const lookForHome = () => {
      if (document.querySelector('[aria-label="Open menu"]')) performance.mark('home');
      else requestAnimationFrame(lookForHome);
    };
    lookForHome();
  });
  await app.openHome();
  const scripts = await page.evaluate(() => {
    const homeAt = performance.getEntriesByName('home')[0]?.startTime ?? 0;
    const resources = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    return resources
      .filter(({ name, startTime }) => name.endsWith('.js') && startTime < homeAt)
      .map(({ name, encodedBodySize }) => ({ name, size: encodedBodySize }));
  });
  const kilobytes = sumBy(scripts, ({ size }) => size) / 1000;
  console.log(`${Math.round(kilobytes)} kB of script until home`);

  const isUpdate = ['all', 'changed'].includes(config.updateSnapshots);
  if (kilobytes <= LIMIT_KB && !isUpdate) return;
  const parts = partsOf(
    await Promise.all(scripts.map(async ({ name }) => (await page.request.get(name)).text())),
  );
  // Writing comes before the check, so the sizes are stored even when the limit is passed. An
  // update doesn't excuse the start from the limit.
  if (isUpdate) writeFileSync(KNOWN_PARTS, `${JSON.stringify(parts, null, 2)}\n`);
  expect(kilobytes, whatGrew(parts)).toBeLessThanOrEqual(LIMIT_KB);
});
