// Prints how fast the app is. Each figure is measured in one run against the sandbox on this machine.
import { gzipSync } from 'node:zlib';
import { chromium, type Page } from '@playwright/test';
import { App } from '../e2e/app';
import { FlightLists } from '../e2e/flightLists';
import { dayFromNow, SearchForm } from '../e2e/searchForm';
import { findRoute } from '../sandbox/flights/routes';
import { flightsOn } from '../sandbox/flights/timetable';
import { startSandbox } from '../sandbox/sandbox';

/** A mid-range phone on a mobile network. */
const PHONE = { cpuSlowdown: 4, latencyMs: 150, downloadBytesPerSecond: (1.6 * 1024 * 1024) / 8 };

const SEATS = '/mobile/seatSelectionOptions';

const { APP_DIR, CHROMIUM } = process.env;
const sandbox = await startSandbox({ appDir: APP_DIR });
const browser = await chromium.launch({
  executablePath: CHROMIUM,
  args: ['--disable-background-networking'],
});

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

const home = (page: Page) => page.getByRole('button', { name: 'Open menu' });

/** Runs in the page. */
function readTimings(): Promise<{ paintMs: number; longestTaskMs: number }> {
  const [paint] = performance.getEntriesByName('first-contentful-paint');
  const paintMs = paint?.startTime ?? Number.NaN;
  return new Promise((resolve) => {
    new PerformanceObserver((list) => {
      const durations = list.getEntries().map(({ duration }) => duration);
      resolve({ paintMs, longestTaskMs: Math.max(...durations) });
    }).observe({ type: 'longtask', buffered: true });
    // Without a blocking step there is nothing to observe.
    setTimeout(() => resolve({ paintMs, longestTaskMs: 0 }), 1000);
  });
}

async function measureStart(options: { asPhone?: boolean } = {}) {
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
  const timings = await page.evaluate(readTimings);
  await page.context().close();
  return { homeMs, scriptBytes, ...timings };
}

async function openSearch() {
  const page = await openPage();
  await page.goto(sandbox.url);
  await home(page).waitFor();
  return { page, form: new SearchForm(new App(page, sandbox), page) };
}

/** Starts the clock anew with each answer of the path, and reads it. */
function clockFromAnswer(page: Page, path: string): () => number {
  let answeredAt = 0;
  page.on('requestfinished', (request) => {
    if (request.url().includes(path)) answeredAt = performance.now();
  });
  return () => performance.now() - answeredAt;
}

/** The form is filled in as a traveller does it; the last answer of the search starts the clock. */
async function measureSearch() {
  sandbox.setBusy(true);
  const { page, form } = await openSearch();
  const readClock = clockFromAnswer(page, '/travelOptions?');
  await form.findFlights(/Da Nang.*DAD/, /Ho Chi Minh.*SGN/, dayFromNow(20), dayFromNow(24));
  await page
    .getByRole('button', { name: /Seats left/ })
    .first()
    .waitFor();
  const drawnMs = readClock();
  await page.context().close();
  sandbox.reset();
  return drawnMs;
}

/** The largest aircraft, from the answer to the last seat. */
async function measureSeatMap() {
  const route = findRoute('HAN-SYD');
  let day = dayFromNow(20);
  while (route && !flightsOn(route, day.format('YYYY-MM-DD')).length) day = day.add(1, 'day');
  const { page, form } = await openSearch();
  await form.findFlights(/Hanoi.*HAN/, /Sydney.*SYD/, day);
  // The first one changes aircraft on the way.
  await new FlightLists(page).flight(1).click();
  // The map waits until its screen has slid in, which is no part of the drawing.
  sandbox.answer({ path: SEATS, delayMs: 1500 });
  const readClock = clockFromAnswer(page, SEATS);
  await page.getByRole('button', { name: 'Seat map' }).first().click();
  await page.getByRole('img', { name: /^36K/ }).waitFor();
  const drawnMs = readClock();
  await page.context().close();
  sandbox.reset();
  return drawnMs;
}

const figures: { figure: string; value: string; aim: string }[] = [];
const add = (what: string, value: number, unit: string, aim = '') =>
  figures.push({ figure: what, value: `${Math.round(value)} ${unit}`, aim });

const plain = await measureStart();
add('script for the first screen, compressed', plain.scriptBytes / 1000, 'kB', 'under 500 kB');
add('first paint', plain.paintMs, 'ms');
add('home', plain.homeMs, 'ms', 'when the start-up picture ends (2000 ms)');
add('longest blocking step of the start', plain.longestTaskMs, 'ms', 'under 100 ms');

const phone = await measureStart({ asPhone: true });
add('first paint, like a phone', phone.paintMs, 'ms', 'under 2500 ms');
add('home, like a phone', phone.homeMs, 'ms');

add('fares drawn after the search answer (3 classes, 8 days, 60 flights a day)', await measureSearch(), 'ms');
add('seat map of 305 seats drawn after its answer', await measureSeatMap(), 'ms');

console.table(figures);
await browser.close();
await sandbox.close();
process.exit(0);
