import { expect, test } from 'vitest';
import { anyFlag, day, instant, type Shape, wallTime } from './shapes';

const MOMENT = '2026-03-01T01:00:00.000Z';

test.each<[Shape<unknown>, unknown, unknown]>([
  [instant, '2026-03-01T01:00:00Z', MOMENT],
  [instant, '2026-03-01T08:00:00.123+07:00', MOMENT],
  [instant, '2026-03-01 01:00:00+00:00', MOMENT],
  [instant, '2026-02-28 20:00:00 -0500', MOMENT],
  [instant, '2026-03-01 01:00:00', MOMENT],
  [instant, '2026-03-01T01:00', MOMENT],
  [instant, 'soon', undefined],
  [instant, null, undefined],
  [wallTime, '2026-03-01T08:00:00+07:00', '2026-03-01 08:00:00'],
  [wallTime, '2026-03-01 08:00', '2026-03-01 08:00:00'],
  [wallTime, '', undefined],
  [day, '2026-03-01T00:00:00+07:00', '2026-03-01'],
  [day, '01/03/2026', undefined],
  [anyFlag, 'Y', true],
  [anyFlag, 'false', false],
  [anyFlag, 0, false],
  [anyFlag, 'perhaps', undefined],
])('%o reads %j as %j', (shape, received, read) => {
  expect(shape(received)).toEqual(read);
});
