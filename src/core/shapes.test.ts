/*
 * Feeds the readers of outside values with the forms that backends send, and compares what comes
 * out. A table pairs a shape and an input with the expected reading, where `undefined` means that
 * the value doesn't fit. Two further tests cover rules that hold across shapes: how empty values
 * are treated inside a record, and when a record is copied.
 */
import { expect, test } from 'vitest';
import {
  anyFlag,
  anyNumber,
  anyText,
  anything,
  day,
  givenKey,
  html,
  instant,
  isSo,
  listOf,
  oneOf,
  partial,
  record,
  type Shape,
  wallTime,
} from './shapes';

const MOMENT = '2026-03-01T01:00:00.000Z';

// Neighbouring rows mark where a rule ends. "1.234,500" is 1234.5, because a comma behind grouped
// points starts the decimals, while "1.234" has a single point and stays 1.234. "0,125" is
// refused: thousands can't begin with 0, and a decimal comma takes one or two digits. Among the
// moments, 20:00 at -0500 is 01:00 UTC on the next day, and the fraction .123 is dropped.
test.each<[Shape<unknown>, unknown, unknown]>([
  [instant, '2026-03-01T01:00:00Z', MOMENT],
  [instant, '2026-03-01T08:00:00.123+07:00', MOMENT],
  [instant, '2026-03-01 01:00:00+00:00', MOMENT],
  [instant, '2026-02-28 20:00:00 -0500', MOMENT],
  [instant, '2026-03-01 01:00:00', MOMENT],
  [instant, '2026-03-01T01:00', MOMENT],
  [instant, 1772326800, MOMENT],
  [instant, '1772326800000', MOMENT],
  [instant, 'soon', undefined],
  [instant, '0001-01-01T00:00:00', undefined],
  [wallTime, '2026-03-01T08:00:00+07:00', '2026-03-01 08:00:00'],
  [wallTime, ' 2026-03-01 08:00 ', '2026-03-01 08:00:00'],
  [day, '2026-03-01T00:00:00+07:00', '2026-03-01'],
  [day, '01/03/2026', undefined],
  [day, '0000-00-00', undefined],
  [anyFlag, 'Y ', true],
  [anyFlag, 'false', false],
  [anyFlag, 0, false],
  [anyFlag, 'perhaps', undefined],
  [anyText, 'Baggage   ', 'Baggage'],
  [anyText, '\ufeff\u00a0O&#39;Brien', "O'Brien"],
  [anyText, 0, '0'],
  [
    html,
    ' <p style="font-family: &quot;Open Sans&quot;">R&amp;D</p>',
    '<p style="font-family: &quot;Open Sans&quot;">R&amp;D</p>',
  ],
  [html, '&lt;p&gt;Salt &amp;amp; pepper&lt;/p&gt;', '<p>Salt &amp; pepper</p>'],
  [html, '5 &lt; 7', '5 &lt; 7'],
  [givenKey, 'BAG20  ', 'BAG20  '],
  [anyNumber, ' 84.24 ', 84.24],
  [anyNumber, '-1,234,567.50', -1234567.5],
  [anyNumber, '1\u00a0234,50', 1234.5],
  [anyNumber, '1.234,50', 1234.5],
  [anyNumber, '1.234,500', 1234.5],
  [anyNumber, '-1.234.567', -1234567],
  [anyNumber, "1'234.50", 1234.5],
  [anyNumber, '1.234', 1.234],
  [anyNumber, '0,125', undefined],
  [anyNumber, 'N/A', undefined],
  [anyNumber, true, undefined],
  [oneOf('Paid', 'Declined'), 'PAID', 'Paid'],
  [listOf(anyText), [null, 'VND', ''], ['VND']],
  [listOf(record({ code: anyText })), { code: 'VND' }, [{ code: 'VND' }]],
  [record({ code: anyText }), [{ code: 'VND' }], { code: 'VND' }],
  [record({ code: anyText }), { code: ' ' }, undefined],
  [anything, { time: null, reason: '' }, undefined],
  [anything, 'N', undefined],
  [anything, { refunded: false, fee: 0 }, { refunded: false, fee: 0 }],
  [anything, { time: MOMENT }, { time: MOMENT }],
])('%o reads %j as %j', (shape, received, read) => {
  expect(shape(received)).toEqual(read);
});

test('nothing is the same in each of its forms', () => {
  const shapes = {
    anyText,
    anyFlag,
    anything,
    day,
    givenKey,
    instant,
    anyNumber,
    wallTime,
    code: partial({}),
  };
  for (const nothing of [undefined, null, '', '  ', {}, []]) {
    // The member `a` has no shape, so it must come through untouched while the empty members
    // beside it disappear.
    const read = partial(shapes)({
      ...Object.fromEntries(Object.keys(shapes).map((name) => [name, nothing])),
      a: 1,
    });
    expect(read, JSON.stringify(nothing)).toEqual({ a: 1 });
    // `isSo` supplies false where `anyFlag` finds no answer.
    expect(isSo(nothing)).toBe(false);
  }
});

test('a record that has nothing to put right isn’t copied, and one that has stays as it was', () => {
  const price = record({ amount: anyNumber, currency: record({ code: anyText }) });
  const right = { amount: 1, currency: { code: 'VND' } };
  // `toBe` compares identity: the nested currency must come back as the same object too, or the
  // outer record would count as changed and be copied.
  expect(price(right)).toBe(right);
  // Freezing makes a write to the input throw, so turning "1" into 1 has to happen on a copy.
  const wrong = Object.freeze({ amount: '1', currency: { code: 'VND' } });
  expect(price(wrong)).toEqual(right);
});
