import { expect, test } from 'vitest';
import { joinPhone, readPhone, splitPhone, withoutHomePrefix } from './phoneNumbers';

const vietnam = { iso2: 'vn', dialCode: '84' };
const canada = { iso2: 'ca', dialCode: '1' };

test.each([
  ['+84912345678', vietnam, 'vn', '912345678'],
  ['+66812345678', vietnam, 'th', '812345678'],
  ['+14165550123', canada, 'ca', '4165550123'],
  ['+35812345678', canada, 'fi', '12345678'],
  ['+14165550123', vietnam, 'us', '4165550123'],
  ['+447700900123', vietnam, 'gb', '7700900123'],
  ['0912345678', vietnam, 'vn', '0912345678'],
  ['+8', vietnam, 'vn', '+8'],
  ['', vietnam, 'vn', ''],
])('%s is a number of its country', (phone, expected, iso2, number) => {
  const split = splitPhone(phone, expected);
  expect(split).toMatchObject({ country: { iso2 }, number });
  if (phone.startsWith('+')) expect(joinPhone(split.country, split.number)).toBe(phone);
});

test('an empty number has no dial code', () => {
  expect(joinPhone(vietnam, '')).toBe('');
});

test.each([
  ['0912 345 678', '0912345678'],
  ['(091) 234-5678 901', '09123456789'],
  ['+84 912 345 678', '+84912345678'],
  ['0084 912 345 678', '+84912345678'],
])('%s is read however it is written', (typed, number) => {
  expect(readPhone(typed, 11)).toBe(number);
});

test('the 0 before a number goes where it can’t be dialled from abroad', () => {
  expect(withoutHomePrefix(vietnam, '0912345678')).toBe('912345678');
  expect(withoutHomePrefix({ iso2: 'it', dialCode: '39' }, '0612345678')).toBe('0612345678');
  expect(withoutHomePrefix(vietnam, '84912345678')).toBe('912345678');
  expect(withoutHomePrefix(vietnam, '841234567')).toBe('841234567');
});
