// Prints how fast the app is. Each figure is measured in one run against the sandbox on this machine.
import { gzipSync } from 'node:zlib';
import { chromium } from '@playwright/test';
import { tsImport } from 'tsx/esm/api';
import { buildForBrowser, findChromium, installPackages, root } from './tools.mjs';

/** A mid-range phone on a mobile network. */
const PHONE = { cpuSlowdown: 4, latencyMs: 150, downloadBytesPerSecond: (1.6 * 1024 * 1024) / 8 };

installPackages();
const executablePath = findChromium();
const APP_DIR = `${root}dist/bench`;
await buildForBrowser(APP_DIR);
const { startSandbox } = await tsImport('../sandbox/sandbox.ts', import.meta.url);
const sandbox = await startSandbox({ appDir: APP_DIR });
const browser = await chromium.launch({ executablePath, args: ['--disable-background-networking'] });

async function openPage({ asPhone = false } = {}) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'en-US' });
  const page = await context.newPage();
  if (asPhone) {
    const devtools = await context.newCDPSession(page);
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: PHONE.cpuSlowdown });
    await devtools.send('Network.emulateNetworkConditions', {
      offline: false,
      latency: PHONE.latencyMs,
      downloadThroughput: PHONE.downloadBytesPerSecond,
      uploadThroughput: PHONE.downloadBytesPerSecond,
    });
  }
  return page;
}

const home = (page) => page.getByRole('button', { name: 'Open menu' });

async function measureStart(options) {
  const page = await openPage(options);
  let scriptBytes = 0;
  page.on('response', async (response) => {
    if (!response.url().endsWith('.js')) return;
    scriptBytes += gzipSync(await response.body().catch(() => Buffer.alloc(0))).length;
  });
  const start = performance.now();
  await page.goto(sandbox.url, { waitUntil: 'commit' });
  await home(page).waitFor({ timeout: 120_000 });
  const homeMs = performance.now() - start;
  const { paintMs, longestTaskMs } = await page.evaluate(
    () =>
      new Promise((resolve) => {
        const paint = performance.getEntriesByName('first-contentful-paint')[0];
        new PerformanceObserver((list, observer) => {
          observer.disconnect();
          const longest = Math.max(0, ...list.getEntries().map(({ duration }) => duration));
          resolve({ paintMs: paint?.startTime ?? Number.NaN, longestTaskMs: longest });
        }).observe({ type: 'longtask', buffered: true });
        setTimeout(() => resolve({ paintMs: paint?.startTime ?? Number.NaN, longestTaskMs: 0 }), 1000);
      }),
  );
  await page.context().close();
  return { homeMs, paintMs, longestTaskMs, scriptBytes };
}

const figures = [];
const add = (what, value, unit, aim) =>
  figures.push({ figure: what, value: `${Math.round(value)} ${unit}`, aim });

const plain = await measureStart({});
add('script for the first screen, compressed', plain.scriptBytes / 1000, 'kB', 'under 500 kB');
add('first paint', plain.paintMs, 'ms', '');
add('home', plain.homeMs, 'ms', 'when the start-up picture ends (2000 ms)');
add('longest blocking step of the start', plain.longestTaskMs, 'ms', 'under 100 ms');

const phone = await measureStart({ asPhone: true });
add('first paint, like a phone', phone.paintMs, 'ms', 'under 2500 ms');
add('home, like a phone', phone.homeMs, 'ms', '');

console.table(figures);
await browser.close();
await sandbox.close();
process.exit(0);
