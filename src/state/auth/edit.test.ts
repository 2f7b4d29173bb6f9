import { expect, test } from 'vitest';
import { changesIn } from './edit';

test('who writes a name or number plainly, as in the passport, has changed it', () => {
  const before = { firstName: 'Þór', lastName: 'Nguyễn', nationalId: '12/3', addressLine: 'Alcalá 42' };
  const after = { ...before, lastName: 'Nguyen', nationalId: '123' };
  expect(changesIn({ before, after })).toEqual({ lastName: 'Nguyen', nationalId: '123' });
});
