import { readdirSync, readFileSync } from 'node:fs';
import ts from 'typescript';
import { expect, test } from 'vitest';
import { addTexts, configTranslation, rawTranslate, translate, translateCount } from '@/app/core/translation';
import { tripTexts } from '@/app/core/tripTexts';
import { dictionary } from '../sandbox/texts/dictionary';

const FUNCTIONS: Record<string, (key: string) => string> = {
  translate,
  rawTranslate,
  translateCount: (key) => translateCount(1, key),
};

/** The keys that an argument can be, as far as they are written there. */
function keysIn(argument: ts.Node | undefined): string[] {
  if (!argument) return [];
  if (ts.isStringLiteralLike(argument)) return [argument.text];
  if (ts.isConditionalExpression(argument)) return [argument.whenTrue, argument.whenFalse].flatMap(keysIn);
  // `title ?? 'close'`
  if (ts.isBinaryExpression(argument) && argument.operatorToken.kind !== ts.SyntaxKind.PlusToken)
    return [argument.left, argument.right].flatMap(keysIn);
  return [];
}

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
    ts.forEachChild(node, visit);
  };
  visit(ts.createSourceFile(file, readFileSync(`src/${file}`, 'utf8'), ts.ScriptTarget.Latest));
  return found;
});

/** Parts of the app that may ask before the pages of a trip have come, if they ever do. */
const WITHOUT_TRIP =
  /^(app|ui|forms|platform|features\/(account|content|search|web)|state\/(auth|main|system|modal|flightStatus|destination))\//;

test('texts that come with the pages of a trip are asked for only there', () => {
  const early = texts.filter(({ file, key }) => WITHOUT_TRIP.test(file) && Object.hasOwn(tripTexts.en, key));
  expect(early).toEqual([]);
});

test.each(['en-US', 'vi-VN'])('every text that the app asks for by name is there in %s', (language) => {
  const side = language === 'en-US' ? 0 : 1;
  const known = Object.fromEntries(Object.entries(dictionary).map(([key, pair]) => [key, pair[side]]));
  configTranslation(language, { [language]: known });
  addTexts(tripTexts);
  const missing = texts.filter(({ name, key }) => key && FUNCTIONS[name]?.(key).includes('MISS:'));
  expect(texts.length).toBeGreaterThan(500);
  expect(missing).toEqual([]);
});
