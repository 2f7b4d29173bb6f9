import { expect, test } from 'vitest';
import { areas, bareDictionary, dictionary } from './dictionary';

const placeholders = (text: string) => text.match(/\{\d\}/g)?.sort() ?? [];

test('every key has a text and the same placeholders in every language', () => {
  const faulty = Object.entries(dictionary).filter(([, texts]) =>
    texts.some((text) => !text.trim() || `${placeholders(text)}` !== `${placeholders(texts[0])}`),
  );
  expect(faulty).toEqual([]);
});

test('no key stands in two areas', () => {
  const keys = Object.values(areas).flatMap(Object.keys);
  expect(keys.filter((key, index) => keys.indexOf(key) !== index)).toEqual([]);
});

test('what other airlines don’t have is a name of this one, or a nicer form of another text', () => {
  const others = Object.keys(dictionary).filter((key) => !Object.hasOwn(bareDictionary, key));
  expect(others.filter((key) => !/_(one|other)$/.test(key))).toEqual([]);
});
