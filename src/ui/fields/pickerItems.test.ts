import { expect, test } from 'vitest';
import { searchItems } from './pickerItems';

const items = [
  { label: 'Đà Nẵng', value: 'VN-DN' },
  { label: 'Hà Nội', value: 'VN-HN', detail: '24' },
  { label: 'Singapore', value: 'SGP' },
];

test.each([
  ['', ['VN-DN', 'VN-HN', 'SGP']],
  ['da nang', ['VN-DN']],
  ['NẴNG', ['VN-DN']],
  ['hanoi', ['VN-HN']],
  ['Singa pore', ['SGP']],
  ['sgp', ['SGP']],
  ['vn-', ['VN-DN', 'VN-HN']],
  ['24', ['VN-HN']],
  ['paris', []],
])('"%s" finds %j', (text, found) => {
  expect(searchItems(items, text).map(({ value }) => value)).toEqual(found);
});
