/*
 * Parses the code under src/ with the TypeScript compiler and collects the text keys that are
 * written out in calls of the translation functions. The list is gathered once, while this file
 * loads, and both groups of tests read it. One checks that texts which arrive with later pages
 * aren't asked for by code that can run before them. The other puts each key through the real
 * function, in English and in Vietnamese, and looks for the mark of a missing text.
 */
import { readdirSync, readFileSync } from 'node:fs';
import ts from 'typescript';
import { expect, test } from 'vitest';
import { accountTexts } from '@/app/core/accountTexts';
import { addTexts, configTranslation, rawTranslate, translate, translateCount } from '@/app/core/translation';
import { tripTexts } from '@/app/core/tripTexts';
import { dictionary } from '../sandbox/texts/dictionary';

const FUNCTIONS: Record<string, (key: string) => string> = {
  translate,
  rawTranslate,
  // The count comes first here and the key last, which is why the search below reads the last
  // argument of a call.
  translateCount: (key) => translateCount(1, key),
};

/** The keys that an argument can be, as far as they are written there. */
function keysIn(argument: ts.Node | undefined): string[] {
  if (!argument) return [];
  if (ts.isStringLiteralLike(argument)) return [argument.text];
  // Either branch may be shown, so `isOpen ? 'close' : 'open'` gives both keys; nested choices are
  // followed in the same way.
  if (ts.isConditionalExpression(argument)) return [argument.whenTrue, argument.whenFalse].flatMap(keysIn);
  // `title ?? 'close'`
  if (ts.isBinaryExpression(argument) && argument.operatorToken.kind !== ts.SyntaxKind.PlusToken)
    return [argument.left, argument.right].flatMap(keysIn);
  // A variable, a sum of strings or a template with values in it gives no key, so such calls go
  // unchecked.
  return [];
}

/**
 * The lookbehind drops `Home.test.ts` and keeps `Home.ts` and `Home.tsx`.
 */
const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((file) =>
  /(?<!\.test)\.tsx?$/.test(file),
);
const texts = files.flatMap((file) => {
  const found: { file: string; name: string; key: string }[] = [];
  const visit = (node: ts.Node) => {
    if (ts.isCallExpression(node) && ts.isIdentifier(node.expression) && node.expression.text in FUNCTIONS) {
      const name = node.expression.text;
      found.push(...keysIn(node.arguments.at(-1)).map((key) => ({ file, name, key })));
    }
    // Goes on into the arguments of a matching call too, since one translation can stand inside
    // another.
    ts.forEachChild(node, visit);
  };
  visit(ts.createSourceFile(file, readFileSync(`src/${file}`, 'utf8'), ts.ScriptTarget.Latest));
  return found;
});

/** Parts of the app that may ask before the pages have come that bring a text, if these ever do. */
test.each([
  [
    'a trip',
    tripTexts,
    /^(app|ui|forms|platform|features\/(account|content|search|web)|state\/(auth|main|system|modal|flightStatus|destination))\//,
  ],
  ['an account', accountTexts, /^(?!features\/account\/|state\/auth\/)/],
])('texts that come with the pages of %s are asked for only there', (_, { en }, others) => {
  const early = texts.filter(({ file, key }) => others.test(file) && Object.hasOwn(en, key));
  expect(early).toEqual([]);
});

test.each(['en-US', 'vi-VN'])('every text that the app asks for by name is there in %s', (language) => {
  // Each entry of the dictionary is a pair: English at 0, Vietnamese at 1.
  const side = language === 'en-US' ? 0 : 1;
  const known = Object.fromEntries(Object.entries(dictionary).map(([key, pair]) => [key, pair[side]]));
  configTranslation(language, { [language]: known });
  addTexts(tripTexts);
  addTexts(accountTexts);
  const missing = texts.filter(({ name, key }) => key && FUNCTIONS[name]?.(key).includes('MISS:'));
  // Without this, a search that found nothing would pass the next check, as an empty list has no
  // missing keys.
  expect(texts.length).toBeGreaterThan(500);
  expect(missing).toEqual([]);
});
