import { readdirSync, readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { mapValues } from 'es-toolkit';
import ts from 'typescript';
import { expect, test } from 'vitest';
import { icons } from '@/assets/fonts/selection.json';
import { known as parameters } from '@/core/airline/parameters';
import { accountTexts } from '@/core/texts/accountTexts';
import { formTexts } from '@/core/texts/formTexts';
import { ownTexts } from '@/core/texts/ownTexts';
import {
  addTexts,
  configTranslation,
  rawTranslate,
  translate,
  translateCount,
} from '@/core/texts/translation';
import { tripTexts } from '@/core/texts/tripTexts';
import { promised } from '../../sandbox/texts/dictionary';
import { inLanguage, languageCodes } from '../../sandbox/texts/text';

const FUNCTIONS: Record<string, (key: string) => string> = {
  translate,
  rawTranslate,
  translateCount: (key) => translateCount(1, key),
};

/** Words that are joined by "_" are the key of a text, but for parameters, icons and these. */
const OTHER_WORDS = `
  access_denied access_token id_token public_profile prompt_push_notification push_permission_prompt
  add_payment_info add_to_cart remove_from_cart screen_view select_item view_item view_item_list
  wp_cc wp_mwa wp_mwba payment_third_party payment_third_party_transactional payment_tingg payment_waafipay
  other_electronic_wallets travel_options_available_dates_fetching in_app_route slide_from_bottom
  aircraft_model configs_aircraft_models_weight_required mandatory_info_required route_type verify_email_ownership
  available_flights_only current_date_adjacent max_days_after_departure_date past_selection_disabled past_trips
  email_ownership password_reset select_account param_key_link_detail primary_passenger
  bulkhead_front emergency_exit has_people limited_recline selected_seat standard_seat
`;
const notTexts = new Set([
  ...OTHER_WORDS.trim().split(/\s+/),
  ...Object.keys(parameters),
  ...icons.map(({ properties }) => properties.name),
]);

interface Word {
  file: string;
  key: string;
}

interface Asked extends Word {
  /** The function that looks the text up. */
  name: string;
}

/** The keys that an argument can be, as far as the code tells; "*" stands for what only shows while the app runs. */
function keysIn(argument: ts.Node | undefined): string[] {
  if (!argument) return [];
  if (ts.isStringLiteralLike(argument)) return [argument.text];
  if (ts.isTemplateExpression(argument))
    return [
      [argument.head, ...argument.templateSpans.map(({ literal }) => literal)]
        .map(({ text }) => text)
        .join('*'),
    ];
  if (ts.isConditionalExpression(argument)) return [argument.whenTrue, argument.whenFalse].flatMap(keysIn);
  // `title ?? 'close'`
  if (ts.isBinaryExpression(argument) && argument.operatorToken.kind !== ts.SyntaxKind.PlusToken)
    return [argument.left, argument.right].flatMap(keysIn);
  return [];
}

const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(
  (file) =>
    /(?<!\.test)\.tsx?$/.test(file) &&
    !/^(test[A-Z]|(own|trip|account)Texts|themeStyles)/.test(basename(file)),
);
const asked: Asked[] = [];
const words: Word[] = [];

for (const file of files) {
  const source = readFileSync(`src/${file}`, 'utf8');
  const parsed = ts.createSourceFile(file, source, ts.ScriptTarget.Latest);
  const visit = (node: ts.Node) => {
    if (ts.isCallExpression(node) && ts.isIdentifier(node.expression) && node.expression.text in FUNCTIONS) {
      const name = node.expression.text;
      asked.push(...keysIn(node.arguments.at(-1)).map((key) => ({ file, name, key })));
    }
    // A form's definition names what stands in its fields and above them.
    if (file.startsWith('forms/definitions/') && ts.isCallExpression(node)) {
      const maker = node.expression.getText(parsed);
      const isField = /^(field|framed|labelled|underlined)$/.test(maker);
      const texts = isField || maker === 'heading' ? keysIn(node.arguments[isField ? 1 : 0]) : [];
      asked.push(...texts.map((key) => ({ file, name: 'translate', key })));
    }
    if (ts.isStringLiteralLike(node)) words.push({ file, key: node.text });
    ts.forEachChild(node, visit);
  };
  visit(parsed);
  // Pages have their titles where they are registered, or in the list of their stack.
  if (/^(?!devtools).*(feature|Stacks?|Routes)\.tsx?$/.test(file)) {
    const titles = source.matchAll(/(?:\btitle: |\[\s*'\w+',\s*)'([^']+)'/g);
    asked.push(...[...titles].map(([, key = '']) => ({ file, name: 'translate', key })));
  }
}

addTexts(tripTexts);
addTexts(accountTexts);
addTexts(formTexts);
const own = Object.keys(ownTexts.en);

/** `pattern` is a key with "*" in it. */
const fits = (key: string, pattern: string) => new RegExp(`^${pattern.replaceAll('*', '\\w+')}$`).test(key);

/** Parts of the app that may ask before the pages have come that bring a text, if these ever do. */
test.each([
  [
    'a trip',
    tripTexts,
    /^(app|ui|forms|platform|features\/(account|content|search|web)|state\/(auth|main|system|modal|flightStatus|destination))\//,
  ],
  ['an account', accountTexts, /^(?!features\/account\/|state\/auth\/)/],
  ['a form', formTexts, /^(?!forms\/)/],
])('texts that come with the pages of %s are asked for only there', (_, { en }, others) => {
  const early = words.filter(({ file, key }) => others.test(file) && Object.hasOwn(en, key));
  expect(early).toEqual([]);
});

test.each(languageCodes)('the app brings each text in %s that not every airline has', (language) => {
  expect(Object.keys(ownTexts), 'The language lacks its table in ownTexts.ts').toContain(
    language.split('-')[0],
  );
  const texts = mapValues(promised, (text) => inLanguage(text, language));
  configTranslation(language, { [language]: texts });

  const keys = [...own, ...Object.keys(texts)];
  const isMissing = ({ name, key }: Asked) =>
    key.includes('*') ? !keys.some((one) => fits(one, key)) : key && FUNCTIONS[name]?.(key).includes('MISS:');
  expect(asked.length).toBeGreaterThan(500);
  const hint = 'These belong in src/core/texts/ownTexts.ts or one of the files like it, in every language';
  expect.soft(asked.filter(isMissing), hint).toEqual([]);

  const isKey = ({ file, key }: Word) =>
    /^[a-z][a-zA-Z\d]*(_[a-zA-Z\d]+)+$/.test(key) && !notTexts.has(key) && !file.startsWith('devtools/');
  expect
    .soft(
      words.filter((word) => isKey(word) && translate(word.key).includes('MISS:')),
      `${hint}; what is no text, in OTHER_WORDS above`,
    )
    .toEqual([]);
});

test('the app asks for each text that it brings', () => {
  const patterns = asked.filter(({ key }) => key.includes('*'));
  const isAskedFor = (key: string) =>
    words.some((word) => word.key === key) || patterns.some((pattern) => fits(key, pattern.key));
  expect(own.filter((key) => !isAskedFor(key))).toEqual([]);
});
