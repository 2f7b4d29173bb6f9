// Prints how fast the app is, against the sandbox on this machine: the median of three runs, taken in turn.
// Names of measures as arguments leave out the others.
import { chromium, type Page, type Request } from '@playwright/test';
import { sumBy } from 'es-toolkit';
import { App } from '../e2e/helpers/app';
import { FlightLists } from '../e2e/helpers/flightLists';
import { PaymentStep } from '../e2e/helpers/paymentStep';
import { dayFromNow, SearchForm } from '../e2e/helpers/searchForm';
import { findRoute } from '../sandbox/flights/routes';
import { flightsOn } from '../sandbox/flights/timetable';
import { startSandbox } from '../sandbox/sandbox';

const RUNS = 3;

/** A mid-range phone on a mobile network. */
const PHONE = { cpuSlowdown: 4, latencyMs: 150, downloadBytesPerSecond: (1.6 * 1024 * 1024) / 8 };

const SEATS = '/mobile/seatSelectionOptions';
const TEST_CARD = '4111111111111111';

const { APP_DIR, CHROMIUM } = process.env;
const sandbox = await startSandbox({ appDir: APP_DIR });
const browser = await chromium.launch({
  executablePath: CHROMIUM,
  args: ['--disable-background-networking'],
});

interface Slowness {
  processor?: boolean;
  network?: boolean;
}

async function openPage({ processor, network }: Slowness = {}) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'en-US' });
  const page = await context.newPage();
  // The tool that runs this script names functions by a helper, which the page doesn't know.
  await page.addInitScript('globalThis.__name = (named) => named');
  await page.addInitScript(watch);
  const devtools = await context.newCDPSession(page);
  if (processor) await devtools.send('Emulation.setCPUThrottlingRate', { rate: PHONE.cpuSlowdown });
  if (network) {
    await devtools.send('Network.emulateNetworkConditions', {
      offline: false,
      latency: PHONE.latencyMs,
      downloadThroughput: PHONE.downloadBytesPerSecond,
      uploadThroughput: PHONE.downloadBytesPerSecond,
    });
  }
  return page;
}

interface Press {
  at: number;
  name: string;
  /** Time from the press to the next picture. */
  shownMs: number;
  /** The longest task between this press and the next one. */
  taskMs: number;
}

interface Watched {
  homeMs?: number;
  longestTaskMs: number;
  presses: Press[];
}

/** Runs in the page, before the app does. */
function watch() {
  // For each line on the console the browser would look up where the script writes it, which takes longer than the line.
  console.log = () => undefined;
  const watched: Watched = { longestTaskMs: 0, presses: [] };
  Object.assign(window, { watched });

  const lookForHome = () => {
    const isThere = document.querySelector('[aria-label="Open menu"]')?.checkVisibility();
    if (isThere) watched.homeMs = performance.now();
    else requestAnimationFrame(lookForHome);
  };
  requestAnimationFrame(lookForHome);

  const nameOf = (target: EventTarget | null) => {
    const pressed = (target as Element).closest('[role], button, input') ?? (target as Element);
    return (pressed.getAttribute('aria-label') || pressed.textContent || '').trim().slice(0, 40);
  };
  const notePress = ({ timeStamp, target }: Event) =>
    watched.presses.push({ at: timeStamp, name: nameOf(target), shownMs: 0, taskMs: 0 });
  addEventListener('click', notePress, { capture: true });

  const observe = (type: string, see: (entry: PerformanceEntry) => void) =>
    new PerformanceObserver((list) => list.getEntries().forEach(see)).observe({
      type,
      buffered: true,
      durationThreshold: 16,
    } as PerformanceObserverInit);
  observe('longtask', ({ startTime, duration }) => {
    watched.longestTaskMs = Math.max(watched.longestTaskMs, duration);
    const press = watched.presses.findLast(({ at }) => at <= startTime + duration);
    if (press) press.taskMs = Math.max(press.taskMs, duration);
  });
  observe('event', ({ name, startTime, duration }) => {
    const press = watched.presses.find(({ at }) => name === 'click' && Math.abs(at - startTime) < 1);
    if (press) press.shownMs = duration;
  });
}

const readWatched = (page: Page) => page.evaluate(() => (window as unknown as { watched: Watched }).watched);

async function measureStart(slowness: Slowness = {}) {
  const page = await openPage(slowness);
  const finished: Request[] = [];
  page.on('requestfinished', (request) => finished.push(request));
  await page.goto(sandbox.url, { waitUntil: 'commit' });
  await page.waitForFunction(() => (window as unknown as { watched: Watched }).watched?.homeMs, undefined, {
    timeout: 120_000,
  });
  const sent = async (type: string) => {
    const requests = finished.filter((request) => request.resourceType() === type);
    return sumBy(
      await Promise.all(requests.map((request) => request.sizes())),
      (size) => size.responseBodySize,
    );
  };
  const [script, font] = await Promise.all(['script', 'font'].map(sent));
  const paintMs = await page.evaluate(
    () => performance.getEntriesByName('first-contentful-paint')[0]?.startTime ?? Number.NaN,
  );
  const { homeMs = Number.NaN, longestTaskMs } = await readWatched(page);
  await page.context().close();
  return { scriptKb: (script ?? 0) / 1000, fontKb: (font ?? 0) / 1000, paintMs, homeMs, longestTaskMs };
}

async function openSearch() {
  const page = await openPage();
  const app = new App(page, sandbox);
  await app.openHome();
  return { page, app, form: new SearchForm(app, page) };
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
  const taskMs = (await readWatched(page)).presses.at(-1)?.taskMs ?? 0;
  await page.context().close();
  sandbox.reset();
  return { drawnMs, taskMs };
}

/** The largest aircraft, from the answer to the last seat. */
async function measureSeatMap() {
  const route = findRoute('HAN-SYD');
  let day = dayFromNow(20);
  while (route && !flightsOn(route, day.format('YYYY-MM-DD')).length) day = day.add(1, 'day');
  const { page, app, form } = await openSearch();
  await form.findFlights(/Hanoi.*HAN/, /Sydney.*SYD/, day);
  // The first flight of the list changes aircraft on the way.
  await new FlightLists(app, page).flight(1).click();
  // The map waits until its screen has slid in, which is no part of the drawing.
  sandbox.answer({ path: SEATS, delayMs: 1500 });
  const readClock = clockFromAnswer(page, SEATS);
  await page.getByRole('button', { name: 'Seat map' }).first().click();
  await page.getByRole('img', { name: /^36K/ }).waitFor();
  const drawnMs = readClock();
  const taskMs = (await readWatched(page)).presses.at(-1)?.taskMs ?? 0;
  await page.context().close();
  sandbox.reset();
  return { drawnMs, taskMs };
}

/** One traveller on one flight, from home to a card form that is filled in. */
async function walkBookingRoad(slowness: Slowness = {}): Promise<Press[]> {
  const page = await openPage(slowness);
  page.setDefaultTimeout(60_000);
  const payment = new PaymentStep(new App(page, sandbox), page);
  await payment.reach();
  await payment.chooseCard(TEST_CARD);
  const { presses } = await readWatched(page);
  await page.context().close();
  sandbox.reset();
  return presses;
}

function median(values: number[]): number {
  return values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? Number.NaN;
}

/** The median of each figure by itself. */
async function medians<Figures extends Record<string, number>>(
  run: () => Promise<Figures>,
): Promise<Figures> {
  const runs: Figures[] = [];
  while (runs.length < RUNS) runs.push(await run());
  const names = Object.keys(runs[0] ?? {});
  return Object.fromEntries(
    names.map((name) => [name, median(runs.map((one) => one[name] ?? 0))]),
  ) as Figures;
}

const figures: { figure: string; value: string; aim: string }[] = [];
const add = (what: string, value: number, unit: string, aim?: number) =>
  figures.push({ figure: what, value: `${Math.round(value)} ${unit}`, aim: aim ? `${aim} ${unit}` : '' });

const measures: Record<string, () => Promise<void>> = {
  async start() {
    const plain = await medians(() => measureStart());
    const phone = await medians(() => measureStart({ processor: true, network: true }));
    add('script until home, as sent', plain.scriptKb, 'kB', 420);
    add('fonts until home, as sent', plain.fontKb, 'kB', 100);
    add('first paint', plain.paintMs, 'ms', 200);
    add('first paint, like a phone', phone.paintMs, 'ms', 1500);
    // From then on the start-up picture shows for two seconds.
    add('home', plain.homeMs, 'ms', 2200);
    add('home, like a phone', phone.homeMs, 'ms', 4300);
    // The script is read in one piece, while there is nothing to press.
    add('longest task of the start', plain.longestTaskMs, 'ms', 100);
  },
  async search() {
    const { drawnMs, taskMs } = await medians(measureSearch);
    add('busy day: fares drawn after the last answer', drawnMs, 'ms');
    add('busy day: longest task', taskMs, 'ms', 100);
  },
  async seats() {
    const { drawnMs, taskMs } = await medians(measureSeatMap);
    add('map of 305 seats: drawn after its answer', drawnMs, 'ms');
    add('map of 305 seats: longest task', taskMs, 'ms', 100);
  },
  async presses() {
    const plain: Press[][] = [];
    const slow: Press[][] = [];
    for (let run = 0; run < RUNS; run += 1) {
      plain.push(await walkBookingRoad());
      slow.push(await walkBookingRoad({ processor: true }));
    }
    // Each walk presses the same, so a press is known by its place.
    const steady = (walks: Press[][]) =>
      (walks[0] ?? []).map(({ name }, place) => ({
        press: name,
        shownMs: median(walks.map((walk) => walk[place]?.shownMs ?? 0)),
        taskMs: median(walks.map((walk) => walk[place]?.taskMs ?? 0)),
      }));
    const longest = (walks: Press[][], what: 'shownMs' | 'taskMs') =>
      Math.max(...steady(walks).map((press) => press[what]));
    add('booking road: longest task', longest(plain, 'taskMs'), 'ms', 100);
    add('booking road, slow processor: slowest press to show', longest(slow, 'shownMs'), 'ms', 100);
    add('booking road, slow processor: longest task', longest(slow, 'taskMs'), 'ms', 300);
    console.log('The slowest presses of the booking road on the slow processor:');
    console.table(
      steady(slow)
        .toSorted((a, b) => Math.max(b.shownMs, b.taskMs) - Math.max(a.shownMs, a.taskMs))
        .slice(0, 12),
    );
  },
};

const wanted = process.argv.slice(2);
for (const [name, measure] of Object.entries(measures)) {
  if (!wanted.length || wanted.includes(name)) await measure();
}
console.table(figures);
await browser.close();
await sandbox.close();
process.exit(0);
