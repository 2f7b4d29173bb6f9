/*
 * Runs the parser on whole addresses, one test per row.
 */
import { expect, test } from 'vitest';
import { queryParameters } from './queryParameters';

// When a name repeats, the later pair overwrites the earlier, so `a=1&a=2` gives '2'; a value ends
// only at `&` or `#`, so `ab==` stays whole.
test.each([
  ['https://pay.example/back?status=ok&code=12#top', { status: 'ok', code: '12' }],
  ['https://pay.example/back#/done?status=ok', { status: 'ok' }],
  ['https://pay.example/back?a=1&a=2&t=ab==&empty=', { a: '2', t: 'ab==', empty: '' }],
  ['https://pay.example/back?name=A%20B+C', { name: 'A%20B+C' }],
  ['https://pay.example/back', {}],
])('%s', (address, parameters) => {
  expect(queryParameters(address)).toEqual(parameters);
});
