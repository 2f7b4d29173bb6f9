import { expect, test } from 'vitest';
import { joinPhone, readPhone, splitPhone } from './phoneNumbers';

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

const [hungary, russia, kazakhstan, belarus, lithuania, turkmenistan] = [
  { iso2: 'hu', dialCode: '36' },
  { iso2: 'ru', dialCode: '7' },
  { iso2: 'kz', dialCode: '7' },
  { iso2: 'by', dialCode: '375' },
  { iso2: 'lt', dialCode: '370' },
  { iso2: 'tm', dialCode: '993' },
];
const [mexico, argentina, gabon, benin, sanMarino, denmark] = [
  { iso2: 'mx', dialCode: '52' },
  { iso2: 'ar', dialCode: '54' },
  { iso2: 'ga', dialCode: '241' },
  { iso2: 'bj', dialCode: '229' },
  { iso2: 'sm', dialCode: '378' },
  { iso2: 'dk', dialCode: '45' },
];
const [ukraine, armenia, usa] = [
  { iso2: 'ua', dialCode: '380' },
  { iso2: 'am', dialCode: '374' },
  { iso2: 'us', dialCode: '1' },
];
const [singapore, emirates, italy, germany, brazil, faroes] = [
  { iso2: 'sg', dialCode: '65' },
  { iso2: 'ae', dialCode: '971' },
  { iso2: 'it', dialCode: '39' },
  { iso2: 'de', dialCode: '49' },
  { iso2: 'br', dialCode: '55' },
  { iso2: 'fo', dialCode: '298' },
];

test.each([
  ['0912 345 678', vietnam, '912345678'],
  ['(091) 234-5678 901', vietnam, '91234567890'],
  ['+84 912 345 678', vietnam, '+84912345678'],
  ['0084 912 345 678', vietnam, '+84912345678'],
  ['84912345678', vietnam, '912345678'],
  ['841234567', vietnam, '841234567'],
  ['91234567', singapore, '91234567'],
  ['65912345', singapore, '65912345'],
  ['6591234567', singapore, '91234567'],
  ['971501234567', emirates, '501234567'],
  ['0612345678', italy, '0612345678'],
  ['1 (416) 555-0123', canada, '4165550123'],
  ['4915112345678', germany, '15112345678'],
  ['04941 12345', germany, '494112345'],
  ['55912345678', brazil, '55912345678'],
  ['5511912345678', brazil, '11912345678'],
  ['298211234', faroes, '211234'],
  ['06 20 123 4567', hungary, '201234567'],
  ['06 1 234 5678', hungary, '12345678'],
  ['06 62 123 456', hungary, '62123456'],
  ['62 123 456', hungary, '62123456'],
  ['20 123 4567', hungary, '201234567'],
  ['8 (912) 345-67-89', russia, '9123456789'],
  ['8 812 555 12 34', russia, '8125551234'],
  ['812 555 12 34', russia, '8125551234'],
  ['7 912 345 67 89', russia, '9123456789'],
  ['+7 812 555 12 34', russia, '+78125551234'],
  ['8 (701) 234-56-78', kazakhstan, '7012345678'],
  ['8 029 123-45-67', belarus, '291234567'],
  ['8 29 123-45-67', belarus, '291234567'],
  ['8 612 34567', lithuania, '61234567'],
  ['0 612 34567', lithuania, '61234567'],
  ['8 65 123456', turkmenistan, '65123456'],
  ['8 (067) 123-45-67', ukraine, '671234567'],
  ['800 123 456', ukraine, '800123456'],
  ['8 91 123456', armenia, '91123456'],
  ['01 55 1234 5678', mexico, '5512345678'],
  ['044 55 1234 5678', mexico, '5512345678'],
  ['45 5123 4567', mexico, '4551234567'],
  ['011 15-1234-5678', argentina, '91112345678'],
  ['02966 15-412345', argentina, '92966412345'],
  ['011 4321-1234', argentina, '1143211234'],
  ['074 17 63 88', gabon, '74176388'],
  ['01 97 12 34 56', benin, '0197123456'],
  ['0549 882 345', sanMarino, '0549882345'],
  ['81 23 45 67', denmark, '81234567'],
  ['81234567', singapore, '81234567'],
])('%s of %o is read as %s', (typed, country, number) => {
  // At once, as it is pasted, and digit by digit.
  expect(readPhone(typed, country, 11)).toBe(number);
  expect([...typed].reduce((held, sign) => readPhone(held + sign, country, 11), '')).toBe(number);
});

test.each([
  ['(415) 555-0132 x45', usa, '4155550132'],
  ['+49 (0)30 1234567 Durchwahl 8', vietnam, '+490301234567'],
  ['+84 236 382 2107;ext=12', vietnam, '+842363822107'],
  ['tel: 0912 345 678', vietnam, '912345678'],
])('of %s only the number is dialled', (written, country, number) => {
  expect(readPhone(written, country)).toBe(number);
});
