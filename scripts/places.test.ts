import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';

const read = (files: RegExp) =>
  readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => files.test(file))
    .map((file) => readFileSync(`src/${file}`, 'utf8'))
    .join('\n');

const features = read(/feature\.ts$/i);

test.each(['trip', 'account', 'content'])('everything that the script %s brings is registered', (area) => {
  const script = readFileSync(`src/${area}Script.ts`, 'utf8');
  const brought = [...script.matchAll(/export \{([^}]+)\}/g)].flatMap(
    ([, names]) => names?.match(/\w+/g) ?? [],
  );
  expect(brought).not.toEqual([]);
  expect(brought.filter((name) => !features.includes(`('${name}')`))).toEqual([]);
});

test('a page that opens within a stack stands in the list of one', () => {
  const stacks = read(/(Stacks?|Routes|tabs)\.tsx?$/);
  // Other places than a stack have braces of their own, or one of these words.
  const pages = [...features.matchAll(/(\w+): \{\s*screen: ([^{}]+)\}/g)]
    .filter(([, , page]) => !/(above|isTab|tabOf): /.test(page ?? ''))
    .map(([, name]) => name);
  expect(pages.length).toBeGreaterThan(20);
  expect(pages.filter((name) => !stacks.includes(`'${name}'`))).toEqual([]);
});

test('whoever makes a build finds all its settings explained', () => {
  const settings = read(/\.tsx?$/).match(/(?<=process\.env\.)EXPO_PUBLIC_\w+/g) ?? [];
  expect(settings).not.toEqual([]);
  const explained = readFileSync('.env.example', 'utf8');
  const setByBuild = readFileSync('metro.config.js', 'utf8');
  const isPlain = (name: string) => explained.includes(`${name}=`) || setByBuild.includes(`${name}: `);
  expect(settings.filter((name) => !isPlain(name))).toEqual([]);
});
