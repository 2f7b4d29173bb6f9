import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';

const features = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter((file) => /feature\.ts$/i.test(file))
  .map((file) => readFileSync(`src/${file}`, 'utf8'))
  .join('\n');

test.each(['trip', 'account', 'content'])('everything that the script %s brings is registered', (area) => {
  const script = readFileSync(`src/${area}Script.ts`, 'utf8');
  const brought = [...script.matchAll(/export \{([^}]+)\}/g)].flatMap(
    ([, names]) => names?.match(/\w+/g) ?? [],
  );
  expect(brought).not.toEqual([]);
  expect(brought.filter((name) => !features.includes(`('${name}')`))).toEqual([]);
});
