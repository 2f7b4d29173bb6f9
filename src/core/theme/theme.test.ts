/*
 * Loads the theme modules afresh for each mocked device and checks the sizes they work out at
 * load: the app column, the status bar height and the limits of the header.
 */
import { expect, it, vi } from 'vitest';

async function themeOn(os: 'ios' | 'web', width: number, height: number, hasDynamicIsland = false) {
  // Sizes are fixed when a module loads, so without this reset a second import would return the
  // first device's values.
  vi.resetModules();
  vi.doMock('react-native', () => ({
    Dimensions: { get: () => ({ width, height }) },
    Platform: { OS: os, isPad: false, isTV: false },
    StatusBar: {},
  }));
  vi.doMock('@/platform/identity/identity', () => ({ identity: { isTablet: false, hasDynamicIsland } }));
  const { screen, getStatusBarHeight } = await import('./screen');
  const { Dimensions } = await import('./dimensions');
  return { screen, getStatusBarHeight, heightHeader: Dimensions.heightHeader };
}

it('draws the app as a phone-sized column in a desktop window', async () => {
  expect(await themeOn('web', 1920, 1080)).toMatchObject({
    screen: { width: 430, height: 932 },
    getStatusBarHeight: 0,
  });
});

it.each([
  { height: 667, island: false, statusBar: 0 },
  { height: 812, island: false, statusBar: 32 },
  { height: 852, island: true, statusBar: 55 },
])('leaves $statusBar points for the cut-out of an iPhone $height points high', async (phone) => {
  const theme = await themeOn('ios', 375, phone.height, phone.island);
  expect(theme.getStatusBarHeight).toBe(phone.statusBar);
});

it('keeps the header between 40 and 60 points', async () => {
  // 6.5 percent of 500 is 32.5, raised to 40; of 1000 it is 65, cut to 60.
  expect((await themeOn('ios', 320, 500)).heightHeader).toBe(40);
  expect((await themeOn('ios', 430, 1000)).heightHeader).toBe(60);
});
