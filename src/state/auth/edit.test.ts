import { expect, test } from 'vitest';
import { changesIn } from './edit';

test('a form that writes names and numbers plainly changes none in the account', () => {
  const before = {
    firstName: 'Þór ',
    lastName: 'MÜLLER',
    nationalId: '131052-308T',
    addressLine: 'Alcalá 42',
  };
  const after = {
    firstName: 'Thor',
    lastName: 'MULLER',
    nationalId: '131052308T',
    addressLine: 'Calle Mayor 1',
  };
  expect(changesIn({ before, after })).toEqual({ addressLine: 'Calle Mayor 1' });
});
