import { expect, test, vi } from 'vitest';
import type { ModalRequest } from '@/core/dialog';
import { actionsMainInit } from '@/core/facade';
import { findUpdate, offerUpdate } from './forceUpdate';

const release = (appVersion: string, buildNumber: number | string, force: boolean | string = false) => ({
  appVersion,
  buildNumber,
  force,
});

test.each([
  ['an older version', release('2.2', 1), '2.1.9', '50', true],
  ['the same version with an older build', release('2.1', 10), '2.1.0', '9', true],
  ['the same version and build', release('2.1', '9'), '2.1.0', '9', false],
  ['a newer version with a lower build number', release('2.1', 99), '2.2.0', '1', false],
  ['a build number that is none', release('9', 'next'), '2.1.0', '9', false],
  ['an installed version that is none', release('9', 1), 'dev', '9', false],
])('%s', (_, required, appVersion, appBuildNumber, isOffered) => {
  expect(findUpdate(required, { appVersion, appBuildNumber }) !== undefined).toBe(isOffered);
});

test.each([
  ['TRUE', true],
  [true, true],
  ['no', false],
  [false, false],
])('force given as %s', (force, expected) => {
  expect(findUpdate(release('3', 1, force), { appVersion: '1.0.0', appBuildNumber: '1' })?.force).toBe(
    expected,
  );
});

test.each([true, false])('an update leaves a way past it unless it is forced: %s', (force) => {
  const dispatch = vi.fn();
  actionsMainInit({ pages: [], params: [], departures: [], dispatch });
  const goOn = vi.fn();
  offerUpdate({ appVersion: '9.1', buildNumber: 1, force }, goOn);
  const dialog: ModalRequest = dispatch.mock.lastCall?.[0].payload;
  expect(dialog).toMatchObject({
    isShowBtnLeft: !force,
    dismissOnActionCompleted: !force,
    comesFirst: true,
  });
  dialog.actionRight?.();
  expect(goOn).toHaveBeenCalledTimes(force ? 0 : 1);
});
