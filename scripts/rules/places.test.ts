import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { readParameter } from '@/core/airline/parameters';
import { InputType } from '@/core/constants/inputType';
import type { UserProfile } from '@/core/records/account';
import { activeRows } from '@/forms/definition';
import { defaultForms } from '@/forms/definitions/defaultForms';
import {
  transformServerlessUpdateUserProfileRequestData as toProfile,
  transformSignUpRequestData as toSignUp,
} from '@/state/auth/profileRequests';
import { serverlessProfile } from '@/state/auth/userProfile';
import type { Post } from '../../sandbox/data/article';
import { pages } from '../../sandbox/data/pages';
import { parameters } from '../../sandbox/data/parameters';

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

/** Only an account's forms are looked at: the fields of a booking all go out by themselves. */
test.each([
  ['signUp', toSignUp],
  ['personalInformation', toProfile],
  ['contactInformation', toProfile],
] as const)('what the form %s asks for is sent by profileRequests.ts', (form, toRequest) => {
  const fields = activeRows(defaultForms[form]).flat();
  const places: unknown[] = [InputType.Country, InputType.Province];
  const entries = fields.map(({ name, field }) => [
    name,
    places.includes(field.inputType) ? { code: `<${name}>` } : `<${name}>`,
  ]);
  const request = JSON.stringify(toRequest(Object.fromEntries(entries), 'en'));
  expect(fields).not.toEqual([]);
  expect(fields.filter(({ name }) => !request.includes(`<${name}>`))).toEqual([]);
});

const samples: Record<string, unknown> = {
  [InputType.Title]: 'Ms',
  [InputType.Gender]: 'Female',
  [InputType.DateOfBirth]: '1990-05-03',
  [InputType.Country]: { code: 'VNM' },
  [InputType.NationCountry]: { code: 'VNM' },
  [InputType.Province]: { code: 'DN' },
};

/** What isn't read back is gone after the next start. */
test.each(['personalInformation', 'contactInformation'] as const)(
  'what the form %s has saved is read by userProfile.ts',
  (form) => {
    const fields = activeRows(defaultForms[form]).flat();
    const entered = fields.map(({ name, field }) => [name, samples[field.inputType ?? ''] ?? `<${name}>`]);
    const reservationProfile = toProfile(Object.fromEntries(entered), 'en');
    const profile: Partial<UserProfile> = { ...serverlessProfile({ reservationProfile }) };
    expect(fields.map(({ name }) => name).filter((name) => !profile[name as keyof UserProfile])).toEqual([]);
  },
);

test('no pattern looks behind itself: iPhones before iOS 16.4 could load nothing of its script', () => {
  const sources = read(/(?<!\.test)\.tsx?$/);
  expect(sources.match(/.*\(\?<[=!].*/g)).toBeNull();
});

test('whoever makes a build finds all its settings explained', () => {
  const settings = read(/\.tsx?$/).match(/(?<=process\.env\.)EXPO_PUBLIC_\w+/g) ?? [];
  expect(settings).not.toEqual([]);
  const explained = readFileSync('.env.example', 'utf8');
  const setByBuild = readFileSync('metro.config.js', 'utf8');
  const isPlain = (name: string) => explained.includes(`${name}=`) || setByBuild.includes(`${name}: `);
  expect(settings.filter((name) => !isPlain(name))).toEqual([]);
});

/** The app leaves out without a word what it doesn't know, since another airline may have it. In the sandbox it is a slip. */
test('the app knows the modules, links and parameters of the sandbox', () => {
  const words = new Set(read(/(?<!\.test)\.tsx?$/).match(/\w+/g));
  const slots = pages.flatMap((page) => page.slots);
  const linksIn = ({ article: { link }, children = [] }: Post): string[] => [
    ...(link && 'screen' in link ? link.screen.split('/') : []),
    ...children.flatMap(linksIn),
  ];
  const links = slots.flatMap(({ posts = [] }) => posts.flatMap(linksIn));
  expect(links).not.toEqual([]);
  expect([...slots.map(({ code }) => code), ...links].filter((name) => !words.has(name))).toEqual([]);

  const set = parameters('');
  // A parameter without a shape is handed on as it is, which is meant only where another parameter names it.
  const anything = Symbol();
  const named = JSON.stringify(Object.values(set));
  // Parameters that are named after a gateway are read where somebody pays.
  const ofGateway = /^payment_(third_party_configs|extra_data_mapping_rule)_/;
  const isKnown = (key: string) =>
    readParameter(key, anything) !== anything || ofGateway.test(key) || named.includes(`"${key}"`);
  expect(Object.keys(set).filter((key) => !isKnown(key))).toEqual([]);
});

test.each(['README.md', 'sandbox/README.md', 'docs/workarounds.md'])(
  'the files that %s names are there',
  (name) => {
    const files = ['src', 'sandbox', 'scripts', 'docs', 'e2e', 'public']
      .flatMap((top) =>
        readdirSync(top, { recursive: true, encoding: 'utf8' }).map((file) => `${top}/${file}`),
      )
      .concat(readdirSync('.'))
      .join('/\n');
    const named = [...readFileSync(name, 'utf8').matchAll(/`(\w[\w./-]*(?:\/|\.[cm]?[jt]sx?))`/g)];
    expect(named.length).toBeGreaterThan(10);
    // Folders on the way may be left out.
    const isThere = (path: string) =>
      new RegExp(`(^|/)${path.replaceAll('.', '\\.').replaceAll('/', '/(.+/)?')}`, 'm').test(files);
    expect(named.flatMap(([, path = '']) => (isThere(path) ? [] : path))).toEqual([]);
  },
);
