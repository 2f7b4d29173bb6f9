import { createHash } from 'node:crypto';
import { expect, test } from 'vitest';
import { areas, dictionary } from './dictionary';
import { ownNames } from './ownNames';
import { refusals } from './refusals';

const placeholders = (text: string) => text.match(/\{\d\}/g)?.sort() ?? [];

test('every key has a text and the same placeholders in every language', () => {
  const faulty = Object.entries(dictionary).filter(([, texts]) =>
    texts.some((text) => !text.trim() || `${placeholders(text)}` !== `${placeholders(texts[0])}`),
  );
  expect(faulty).toEqual([]);
});

test('no key stands in two areas', () => {
  const keys = [...Object.values(areas), ownNames, refusals].flatMap(Object.keys);
  expect(keys.filter((key, index) => keys.indexOf(key) !== index)).toEqual([]);
});

test('what every airline’s dictionary has is settled: a new text is the app’s own', () => {
  const { names, ...settled } = areas;
  const keys = Object.values(settled).flatMap(Object.keys).sort();
  // Whoever takes one out for good writes the new digest here.
  expect(createHash('sha1').update(keys.join()).digest('hex').slice(0, 10)).toBe('235622b2d2');
});
