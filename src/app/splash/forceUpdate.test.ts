/*
 * Two tables check `findUpdate`: the first whether a release is offered at all, the second how its
 * `force` flag is read. The version decides before the build, so 2.2.0 with build 1 gets no offer
 * of 2.1 with build 99.
 */
import { expect, test } from 'vitest';
import { findUpdate } from './forceUpdate';

const release = (appVersion: string, buildNumber: number | string, force: boolean | string = false) => ({
  appVersion,
  buildNumber,
  force,
});

// "2.1" has to equal "2.1.0", and build 10 has to beat "9", which a comparison as text would get
// wrong.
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
