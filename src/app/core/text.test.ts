import { expect, it } from 'vitest';
import { format, trimUnicode } from './text';

it('fills placeholders from arguments or one list and leaves those without a value', () => {
  expect(format('{0} to {1}', 'DAD', 'HAN')).toBe('DAD to HAN');
  expect(format('{1} from {0}, {2}', ['DAD', 0])).toBe('0 from DAD, {2}');
  expect(format('{0}', '$&')).toBe('$&');
});

it.each([
  ['Đà Nẵng, đường Trần Phú', 'Da Nang, duong Tran Phu'],
  ['Łukasz O’Neil-Sørensen', "Lukasz O'Neil-Sorensen"],
  ['Strauß, Æbelø', 'Strauss, AEbelo'],
])('%s is written with plain letters', (text, plain) => {
  expect(trimUnicode(text)).toBe(plain);
});
