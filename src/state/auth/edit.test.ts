import { expect, test } from 'vitest';
import { changesIn } from './edit';

test('a form that writes names plainly changes none in the account', () => {
  const before = { firstName: 'Þór ', lastName: 'MÜLLER', addressLine: 'Calle de Alcalá 42' };
  const after = { firstName: 'Thor', lastName: 'MULLER', addressLine: 'Calle Mayor 1' };
  expect(changesIn({ before, after })).toEqual({ addressLine: 'Calle Mayor 1' });
});
