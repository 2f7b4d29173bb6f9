import { expect, test } from 'vitest';
import { areas, dictionary } from './dictionary';

const placeholders = (text: string) => text.match(/\{\d\}/g)?.sort() ?? [];

test('every key has a text and the same placeholders in both languages', () => {
  const faulty = Object.entries(dictionary).filter(
    ([, [english, vietnamese]]) =>
      !english.trim() || !vietnamese.trim() || `${placeholders(english)}` !== `${placeholders(vietnamese)}`,
  );
  expect(faulty).toEqual([]);
});

test('no key stands in two areas', () => {
  const keys = Object.values(areas).flatMap(Object.keys);
  expect(keys.filter((key, index) => keys.indexOf(key) !== index)).toEqual([]);
});
