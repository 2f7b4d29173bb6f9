/*
 * Checks `asMarkup` on pairs of input and expected markup.
 */
import { expect, test } from 'vitest';
import { asMarkup } from './asMarkup';

test.each([
  [
    'Your code: <SUMMER27>\n\nUntil Sunday.\r\nBags < 7 kg & more ',
    'Your code: &lt;SUMMER27><br><br>Until Sunday.<br>Bags < 7 kg & more',
  ],
  ['<p>Your code:\n<SUMMER27></p>', '<p>Your code:\n&lt;SUMMER27></p>'],
  ['One<br>two<BR/>three', 'One<br>two<BR/>three'],
  ['<o:p>From a word processor</o:p>\n', '<o:p>From a word processor</o:p>\n'],
  ['', ''],
])('%j is drawn as %j', (text, markup) => {
  // Only `br` and `p` are known here; `o:p` stays a tag because its closing tag follows.
  expect(asMarkup(text, { br: {}, p: {} })).toBe(markup);
});
