import { cp, mkdtemp, readdir, readFile, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { test as base } from './app';

/** The hash that the build puts into a script's name. */
const HASH = /-[0-9a-f]{32}(?=\.js)/g;
const otherHash = (hash: string) => `-${[...hash.slice(1)].reverse().join('')}`;

/** Makes the same app under the names that its scripts would have after a change. */
async function makeNextVersion(appDir: string): Promise<{ dir: string; remove: () => Promise<void> }> {
  const dir = await mkdtemp(join(tmpdir(), 'next-version-'));
  await cp(appDir, dir, { recursive: true, filter: (file) => !/\.(js|js\.br|html)$/.test(file) });
  for (const file of await readdir(appDir, { recursive: true })) {
    if (!/\.(js|html)$/.test(file)) continue;
    const text = await readFile(join(appDir, file), 'utf8');
    await writeFile(join(dir, file.replace(HASH, otherHash)), text.replace(HASH, otherHash));
  }
  return { dir, remove: () => rm(dir, { recursive: true }) };
}

/** The test with a folder in which the next version lies. */
export const test = base.extend<object, { nextVersion: string }>({
  nextVersion: [
    async ({ appDir }, use) => {
      const { dir, remove } = await makeNextVersion(appDir ?? '');
      await use(dir);
      await remove();
    },
    { scope: 'worker' },
  ],
});

/** The scripts with which the app has begun. */
export const versionOf = (page: Page) => page.locator('script[defer][src*="/index-"]').getAttribute('src');
