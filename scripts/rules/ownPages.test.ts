import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import ts from 'typescript';
import { expect, test } from 'vitest';

/** Actions by which only the owner of an account asks for something, or changes it. */
const OWN_ACTIONS =
  /\b(getHistoryFlight|getUserProfilePreferences|(create|update|delete|setDefault)UserProfilePreferences|updateProfile|getEmergency|(add|update)Emergency|changeLoggedInUserPassword|deleteUserAccount|get_transaction_history|redirectChangePassword|unLink)\(/;

const IMPORT = /from '(@\/features\/|\.{1,2}\/)([^']+)'/g;
const read = (file: string) => readFileSync(join('src', file), 'utf8');
const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((file) =>
  /(?<!\.test|\.native)\.tsx?$/.test(file),
);

const fileOf = (path: string) => files.find((file) => file === `${path}.ts` || file === `${path}.tsx`);

/** A file with all that it draws from its own area and from what areas share. */
function withImports(file: string, seen = new Set<string>()): Set<string> {
  if (seen.has(file)) return seen;
  seen.add(file);
  for (const [, from = '', path = ''] of read(file).matchAll(IMPORT)) {
    const next = fileOf(from === '@/features/' ? `features/${path}` : join(dirname(file), from, path));
    if (next) withImports(next, seen);
  }
  return seen;
}

/** Component → file, as the areas' scripts list them. */
const components = new Map(
  ['tripScript', 'accountScript', 'contentScript'].flatMap((script) =>
    [...read(`${script}.ts`).matchAll(/export \{([^}]+)\} from '@\/([^']+)'/g)].flatMap(
      ([, names = '', path = '']) =>
        names.split(',').flatMap((name): [string, string][] => {
          const file = fileOf(path);
          return name.trim() && file ? [[name.trim(), file]] : [];
        }),
    ),
  ),
);

/** The pages below a piece of code: the component of each, and whose it is, in whatever order that is written. */
function pagesIn(node: ts.Node): { component: string; whose: string | undefined }[] {
  const members = ts.isObjectLiteralExpression(node) ? node.properties.filter(ts.isPropertyAssignment) : [];
  const written = new Map(members.map(({ name, initializer }) => [name.getText(), initializer.getText()]));
  const [, component] = /^from\w+\('(\w+)'\)$/.exec(written.get('screen') ?? '') ?? [];
  const below: ReturnType<typeof pagesIn> = [];
  ts.forEachChild(node, (child) => void below.push(...pagesIn(child)));
  return component ? [{ component, whose: written.get('of')?.slice(1, -1) }, ...below] : below;
}

/** The components of pages that are registered as belonging to somebody, or to nobody. */
const registered = (isWanted: (whose: string | undefined) => boolean) =>
  files
    .filter((file) => /eature\.ts$/.test(file))
    .flatMap((file) => pagesIn(ts.createSourceFile(file, read(file), ts.ScriptTarget.Latest, true)))
    .flatMap(({ component, whose }) => (isWanted(whose) ? component : []));

test('what belongs to an account stands on pages that close with its session, and on no other', () => {
  const isOwn = (name: string) => {
    const file = components.get(name);
    return file !== undefined && [...withImports(file)].some((each) => OWN_ACTIONS.test(read(each)));
  };
  const forEverybody = registered((whose) => !whose);
  expect(forEverybody.length).toBeGreaterThan(40);
  expect(forEverybody.filter(isOwn)).toEqual([]);
  expect(registered((whose) => whose === 'account').filter(isOwn).length).toBeGreaterThan(2);
});
