/*
 * Guards the merged dictionary against mistakes that its types let through: blank texts,
 * placeholders that differ between languages, and keys that stand in two tables. It also pins the
 * set of shared keys with a digest, and checks that the lists of extras and services agree with
 * each other and with the texts. The tests share no state and can run in any order.
 */
import { createHash } from 'node:crypto';
import { expect, test } from 'vitest';
import { serviceParameters } from '../data/serviceParameters';
import { extras } from '../services/extras';
import { areas, dictionary } from './dictionary';
import { ownNames } from './ownNames';
import { refusals } from './refusals';

/**
 * Sorted, because word order may put {1} before {0} in one language. Repeats count: a text with
 * {0} twice doesn't match one that has it once.
 */
const placeholders = (text: string) => text.match(/\{\d\}/g)?.sort() ?? [];

test('every key has a text and the same placeholders in every language', () => {
  const faulty = Object.entries(dictionary).filter(([, texts]) =>
    texts.some((text) => !text.trim() || `${placeholders(text)}` !== `${placeholders(texts[0])}`),
  );
  expect(faulty).toEqual([]);
});

test('no key stands in two areas', () => {
  // Looks at the separate tables, since merging them into the dictionary lets a later key silently
  // replace an earlier one.
  const keys = [...Object.values(areas), ownNames, refusals].flatMap(Object.keys);
  expect(keys.filter((key, index) => keys.indexOf(key) !== index)).toEqual([]);
});

test('what every airline’s dictionary has is settled: a new text is the app’s own', () => {
  // The keys in names come from lists of countries, currencies and extras, so those lists can grow
  // without touching the digest. Sorting the rest lets a key move to another area, and rewording a
  // text changes nothing either.
  const { names, ...settled } = areas;
  const keys = Object.values(settled).flatMap(Object.keys).sort();
  // Whoever takes a key out for good writes the new digest here.
  expect(
    createHash('sha1').update(keys.join()).digest('hex').slice(0, 10),
    'A new text that the app asks for belongs in src/core/texts/ownTexts.ts, one that only this airline’s data names in ownNames.ts',
  ).toBe('235622b2d2');
});

test('each kind of extra stands in the list of services, and each service has its texts', () => {
  const services = serviceParameters('').ancillary_services_definition as { key: string; title: string }[];
  const kinds = new Set(extras.map(({ category }) => category));
  // The contribution to the climate is given on a page of its own.
  kinds.delete('Canopo');
  expect([...kinds].filter((kind) => !services.some(({ key }) => key === kind))).toEqual([]);

  const snake = (name: string) => name.toLowerCase().replaceAll(' ', '_');
  const keys = services.flatMap(({ key, title }) => [title, `ancillary_item_card_subtitle_${snake(key)}`]);
  expect(keys.filter((key) => !(key in dictionary))).toEqual([]);
});
