import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';

const features = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter((file) => /feature\.ts$/i.test(file))
  .map((file) => readFileSync(`src/${file}`, 'utf8'))
  .join('\n');

test('everything that an area’s script brings is registered', () => {
  const brought = ['trip', 'account', 'content'].flatMap((area) =>
    [...readFileSync(`src/${area}Script.ts`, 'utf8').matchAll(/export \{([^}]+)\}/g)].flatMap(
      ([, names = '']) =>
        names
          .split(',')
          .map((name) => name.trim())
          .filter(Boolean),
    ),
  );
  expect(brought.filter((name) => !features.includes(`('${name}')`))).toEqual([]);
});
