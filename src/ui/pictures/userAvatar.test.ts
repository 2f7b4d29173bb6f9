/*
 * Checks which letters stand for a name, and which picture addresses may carry the access token.
 */
import { expect, test } from 'vitest';
import { needsFacebookToken, withFacebookToken } from './facebookPhoto';
import { initialsOf } from './initials';

// Names are trimmed and split at runs of white space, so a double space makes no empty word.
// Spaces alone leave one empty word, which gives no letter.
test.each([
  [{ displayName: 'Lê Thị  Ánh' }, 'LÁ'],
  [{ displayName: ' Minh ' }, 'M'],
  [{ displayName: '   ' }, ''],
  [{ firstName: 'ánh' }, 'Á'],
  [{ firstName: 'Ann', lastName: 'lee' }, 'AL'],
])('%j has the initials "%s"', (name, initials) => {
  expect(initialsOf(name)).toBe(initials);
});

test('only pictures of the configured domain get the access token', () => {
  // Only the host counts: scheme and path are cut off before the comparison, which leaves
  // graph.facebook.com.
  const domain = 'https://graph.facebook.com/v3';
  expect(needsFacebookToken('https://graph.facebook.com/1/picture', domain)).toBe(true);
  expect(needsFacebookToken('https://eu.graph.facebook.com/1/picture', domain)).toBe(true);
  // The host fits, but anything except https is refused.
  expect(needsFacebookToken('http://graph.facebook.com/1/picture', domain)).toBe(false);
  expect(needsFacebookToken('https://evil.example/graph.facebook.com', domain)).toBe(false);
  expect(needsFacebookToken('https://notgraph.facebook.com.evil.example/', domain)).toBe(false);
  expect(needsFacebookToken('https://graph.facebook.com/1/picture', undefined)).toBe(false);
  expect(withFacebookToken('https://graph.facebook.com/1?type=large', 't')).toMatch(
    /type=large&access_token=t$/,
  );
});
