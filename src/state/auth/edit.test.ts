/*
 * Checks that `changesIn` reports even small differences in writing, and that `withUntouched`
 * restores the original writing where nobody changed anything.
 */
import { expect, test } from 'vitest';
import { changesIn, withUntouched } from './edit';

test('who writes a name or number plainly, as in the passport, has changed it', () => {
  const before = { firstName: 'Þór', lastName: 'Nguyễn', nationalId: '12/3', addressLine: 'Alcalá 42' };
  const after = { ...before, lastName: 'Nguyen', nationalId: '123' };
  expect(changesIn({ before, after })).toEqual({ lastName: 'Nguyen', nationalId: '123' });
});

test('what nobody has changed in a form stays as it was written, also within groups', () => {
  const before = {
    id: '7',
    passport: { number: '131052-308T' },
    passengerProfile: { phone: '0912 345', city: 'Huế' },
  };
  // The held city differs from `Huế`, so the tidied `after` value wins. The passport number equals
  // the one in `before`, so its hyphen stays.
  const held = { ...before, passengerProfile: { phone: '0912 345', city: 'Hà Nội ' } };
  const after = {
    id: '7',
    passport: { number: '131052308T' },
    passengerProfile: { phone: '0912345', city: 'Hà Nội' },
  };
  expect(withUntouched({ before, after }, held)).toEqual({
    ...before,
    passengerProfile: { phone: '0912 345', city: 'Hà Nội' },
  });
});
