import { defineConfig } from '@playwright/test';

/** `npm test` builds the app and names the browser before it runs these. */
export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.spec.ts',
  fullyParallel: true,
  // Of the number of cores.
  workers: process.env.WORKERS ? Number(process.env.WORKERS) : '100%',
  // A busy machine may take its time; nothing waits longer than it has to.
  timeout: 600_000,
  expect: { timeout: 60_000, toPass: { timeout: 60_000 } },
  forbidOnly: Boolean(process.env.CI),
  // A busy machine can hold up a page under a press. What passes only then is listed as flaky.
  retries: 1,
  reporter: [['list'], ['json', { outputFile: 'dist/reports/journeys.json' }]],
  use: {
    // Without a limit, a press on something that has gone from the page waits until the whole journey has timed out.
    actionTimeout: 60_000,
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: 'en-US',
    timezoneId: 'Asia/Ho_Chi_Minh',
    screenshot: 'only-on-failure',
    // Recording takes as much of the processor as the journey itself, so only what has failed once is recorded.
    trace: 'on-first-retry',
    launchOptions: {
      executablePath: process.env.CHROMIUM,
      args: [
        '--disable-background-networking',
        // No page is open long enough to gain what it costs to optimise its scripts.
        '--js-flags=--single-threaded --no-opt --no-maglev',
      ],
      // What was pressed shows it before it acts, and nobody presses the next thing sooner.
      slowMo: 40,
    },
  },
});
