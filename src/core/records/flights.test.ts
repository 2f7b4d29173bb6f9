/*
 * Checks how flight numbers are brought to one spelling, how the original spelling survives for
 * requests, and that a journey is dropped whole when one of its flights can't be read.
 */
import { expect, test, vi } from 'vitest';
import { crashReporting } from '@/platform/crashReporting/crashReporting';
import { flightNumber, named, readTravelOptions } from './flights';

// "U2112" and "3K12" show why two characters with a digit count as an airline: a pattern of
// letters alone would leave the code in the number.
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
  // The stub answers "112" to everything, so `givenNumber` can only come from comparing that with
  // what was received.
  const read = named((received) => ({ ...(received as object), flightNumber: '112' }));
  expect(read({ flightNumber: 'MQ0112' })).toEqual({ flightNumber: '112', givenNumber: 'MQ0112' });
  expect(read({ flightNumber: '112' })).toEqual({ flightNumber: '112' });
});

test('a journey of which one flight can’t be read isn’t sold as a shorter one', () => {
  vi.spyOn(crashReporting, 'report').mockImplementation(() => undefined);
  const end = (code: string, localScheduledTime?: string) => ({ airport: { code }, localScheduledTime });
  const first = {
    flightNumber: '118',
    departure: end('DAD', '2032-05-10 08:00:00'),
    arrival: end('SGN', '2032-05-10 09:15:00'),
  };
  // Neither end has a local time, so one readable flight stands against two sent.
  const unreadable = { flightNumber: '204', departure: end('SGN'), arrival: end('SIN') };
  const found = readTravelOptions([
    { key: 'direct', flights: [first], fareOptions: [] },
    { key: 'connecting', flights: [first, unreadable], fareOptions: [] },
  ]);
  expect(found.map(({ key }) => key)).toEqual(['direct']);
});
