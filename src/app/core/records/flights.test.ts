/*
 * Pins how flight numbers are reduced to one comparable form, and when the given spelling is kept
 * beside them.
 */
import { expect, test } from 'vitest';
import { flightNumber, named } from './flights';

// An airline code may hold a digit: "U2112" is expected to give "112", and "3K12" to give "12".
test.each([
  ['112', '112'],
  [112, '112'],
  ['0112', '112'],
  ['MQ112', '112'],
  ['MQ 0112', '112'],
  ['mq-112', '112'],
  ['U2112', '112'],
  ['3K12', '12'],
  ['EZY2112', '2112'],
  ['112A', '112A'],
])('the number %s is that of flight %s', (received, number) => {
  expect(flightNumber(received)).toBe(number);
});

test('what requests name is kept as it was given', () => {
  const read = named((received) => ({ ...(received as object), flightNumber: '112' }));
  expect(read({ flightNumber: 'MQ0112' })).toEqual({ flightNumber: '112', givenNumber: 'MQ0112' });
  expect(read({ flightNumber: '112' })).toEqual({ flightNumber: '112' });
});
