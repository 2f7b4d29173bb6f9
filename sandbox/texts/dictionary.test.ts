import { expect, test } from 'vitest';
import { areas, dictionary } from './dictionary';
import { isPromised } from './promised';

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

test('what other airlines don’t have is a name of this one, or why it refuses something', () => {
  const own = { ...areas.ownNames, ...areas.refusals };
  const others = Object.keys(dictionary).filter((key) => !isPromised(key) && !Object.hasOwn(own, key));
  expect(others).toEqual([]);
});
