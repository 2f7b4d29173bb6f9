/*
 * Checks that names, letters and digits come out in their plain form and that placeholders are
 * filled. Most cases are tables of input and expected text. The names alone hang on shared state:
 * they ask the reader that `bindLanguage` keeps, so their test binds a language before it calls
 * them.
 */
import { expect, it, test } from 'vitest';
import {
  accountName,
  createFullName,
  digitsOf,
  format,
  nameOnTicket,
  trimUnicode,
  withPlainDigits,
} from './text';
import { bindLanguage } from './texts/languageInUse';

it('fills placeholders from arguments or one list and leaves those without a value', () => {
  expect(format('{0} to {1}', 'DAD', 'HAN')).toBe('DAD to HAN');
  // The 0 has to appear as "0": `format` falls back by `??`, so only null and undefined leave a
  // placeholder standing.
  expect(format('{1} from {0}, {2}', ['DAD', 0])).toBe('0 from DAD, {2}');
  expect(format('{0}', '$&')).toBe('$&');
});

test.each([
  ['Đà Nẵng, đường Trần Phú', 'Da Nang, duong Tran Phu'],
  ['Łukasz O’Neil-Sørensen', "Lukasz O'Neil-Sorensen"],
  ['Strauß, Æbelø', 'Strauss, Aebelo'],
  ['Işıl İÇÖZ, Əliyev, Đurđević, Għar', 'Isil ICOZ, Eliyev, Durdevic, Ghar'],
  ['Þór Guðmundsson, ÞÓR', 'Thor Gudmundsson, THOR'],
  ['O´Brien O`Brien Oʼbrien O‘Brien', "O'Brien O'Brien O'brien O'Brien"],
  ['Kaʻiulani, Siân Ŵyn, Ɗan Ƙasa', "Ka'iulani, Sian Wyn, Dan Kasa"],
  ['Gal·la, Anne‑Marie – Ana\u00a0Lia', 'Galla, Anne-Marie - Ana Lia'],
  ['Zoe\u0308 \u200bLi\u200f, ＬＡＮ', 'Zoe Li, LAN'],
  ['4½ 서울 がん', '4½ 서울 がん'],
])('%s is written with plain letters', (text, plain) => {
  expect(trimUnicode(text)).toBe(plain);
});

test('every letter of a European, Turkic or Vietnamese alphabet can be written plainly', () => {
  // Latin-1, Latin Extended-A and Latin Extended Additional.
  const blocks = [
    [0xc0, 0xff],
    [0x100, 0x17f],
    [0x1e00, 0x1e9b],
    [0x1ea0, 0x1ef9],
  ] as const;
  const letters = blocks.flatMap(([first, last]) =>
    Array.from({ length: last - first + 1 }, (_, at) => String.fromCharCode(first + at)),
  );
  // The test for `\p{L}` drops "×" and "÷", which lie among the letters of the first block. The
  // apostrophe is allowed because "ŉ" becomes "'n".
  const left = letters.filter((letter) => /\p{L}/u.test(letter) && !/^[A-Za-z']+$/.test(trimUnicode(letter)));
  expect(left).toEqual([]);
});

test.each([
  '0123456789',
  '٠١٢٣٤٥٦٧٨٩',
  '۰۱۲۳۴۵۶۷۸۹',
  '०१२३४५६७८९',
  '０１２３４５６７８９',
  '๐๑๒๓๔๕๖๗๘๙',
  '𝟘𝟙𝟚𝟛𝟜𝟝𝟞𝟟𝟠𝟡',
])('%s are ten digits', (digits) => {
  // "½" is a number but no decimal digit, so it stays. "𝟘" follows ten bold digits directly:
  // `plainDigit` counts 10 before it, and 10 % 10 gives 0.
  expect(withPlainDigits(`A${digits}½`)).toBe('A0123456789½');
  expect(digitsOf([...digits].join(' – '))).toBe('0123456789');
});

test.each([
  ['en-US', 'Quynh Thi Nguyen', 'Quynh Nguyen'],
  ['vi-VN', 'Nguyen Thi Quynh', 'Nguyen Quynh'],
])('in %s a name reads %s, and on tickets as ever', (language, whole, short) => {
  bindLanguage(() => language);
  const names = { firstName: 'Quynh', middleName: 'Thi', lastName: 'Nguyen' };
  expect(createFullName('Quynh', 'Thi', 'Nguyen')).toBe(whole);
  expect(nameOnTicket('Quynh', 'Thi', 'Nguyen')).toBe('Quynh Thi Nguyen');
  expect(accountName({ ...names, displayName: 'Quynh Thi Nguyen' })).toBe(whole);
  // The middle name is tried first, then none. Only the second try matches here, so "Thi" stays
  // out in both languages.
  expect(accountName({ ...names, displayName: 'Quynh Nguyen' })).toBe(short);
  expect(accountName({ ...names, displayName: 'Captain Q' })).toBe('Captain Q');
});
