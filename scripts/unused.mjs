// Finds what nothing needs any more: files of src/ that nobody imports, exports that only a test uses, and those that
// their own file could keep to itself. It also finds who loads a script in a way of their own.
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import ts from 'typescript';

/** Where the app begins, the build's own file among them: `metro.config.js` puts it before all others. */
const ENTRIES = ['../index.ts', '../app.config.ts', 'platform/launchScreen/firstRequest.ts'];

/** Nothing uses these now, and they stay. */
const KEPT = new Set([
  // The kit: whoever draws the next page finds them ready.
  'ui/Chip',
  'ui/themeStyles',
  'ui/buttons/ButtonIconText',
  'ui/buttons/ButtonRoundGradient',
  'ui/pictures/ViewShot',
  'app/hooks/useKeyboard',
  'app/navigation/configRoute',
  'features/common/services/ContentInfoAncillary',
  'showWarningCancel',
  'fullTextSearch',
  // The vocabulary that the airline's editors and the backends use, kept whole.
  'ROUTE_TYPE',
  'regexName',
  'regexCCV',
  'isEmail',
  'isPhone',
  'groupSelectedAncillariesByPassengerIndex',
  'getDataAncillaryChooseNotFree',
  'getChooseByPassengerKeyJourneyKey',
]);

const root = new URL('../src/', import.meta.url).pathname;
const isCode = (file) => /\.tsx?$/.test(file);
const filesOf = (folder) =>
  readdirSync(join(root, folder), { recursive: true }).map((file) => join(folder, file));
const isTest = (file) => /\.test\.tsx?$|^\.\.\/(e2e|scripts)\//.test(file) || file === 'state/testBackend.ts';

/** A phone's file and a browser's stand for one module. */
const moduleOf = (path) => path.replace(/\.tsx?$/, '').replace(/\.(native|ios|android|web)$/, '');

function targetOf(file, specifier) {
  if (specifier.startsWith('@/')) return specifier.slice(2);
  return specifier.startsWith('.') ? relative(root, join(root, dirname(file), specifier)) : undefined;
}

const nameOf = (element) => (element.propertyName ?? element.name).text;

/** What is taken of a module that loads later: `lazily(() => import('./Home'), 'Home')` and its like. */
function takenLater(call) {
  const isInside = ts.isArrowFunction(call.parent) || ts.isAwaitExpression(call.parent);
  const { expression, name, arguments: given } = isInside ? call.parent.parent : call;
  // Those of a whole area are named where its pages are registered.
  if (expression?.text === 'fromScript') return [];
  if (expression?.text === 'lazily') return [given[1].text];
  return name && ts.isObjectBindingPattern(name) ? name.elements.map(nameOf) : ['*'];
}

/** What loads later is asked for again when it fails, and is missed where it belongs: by these, and nobody else. */
const LOADERS = ['lazily', 'fromScript', 'laterScripts.load'];

function isLoadedOwnWay(call) {
  const around = ts.isArrowFunction(call.parent) && call.parent.parent;
  return !around || !LOADERS.includes(around.expression?.getText());
}

/** An area's script by the function that takes single components from it: `fromTripScript('Payment')`. */
const scripts = new Map();

const boundBy = (name) =>
  ts.isIdentifier(name)
    ? [name.text]
    : name.elements.flatMap((element) => (element.name ? boundBy(element.name) : []));

/** The names that a statement exports. */
function exportedBy(node) {
  if (ts.isExportDeclaration(node)) return node.exportClause?.elements?.map(({ name }) => name.text) ?? [];
  const isExported = node.modifiers?.some(({ kind }) => kind === ts.SyntaxKind.ExportKeyword);
  if (!isExported) return [];
  if (ts.isVariableStatement(node))
    return node.declarationList.declarations.flatMap(({ name }) => boundBy(name));
  return node.name ? [node.name.text] : [];
}

/** The names that a statement imports, or hands on; `*` for all. */
function importedBy({ importClause, exportClause }) {
  const bindings = importClause ? importClause.namedBindings : exportClause;
  const own = importClause?.name ? ['default'] : [];
  return [...own, ...(bindings?.elements?.map(nameOf) ?? (own.length ? [] : ['*']))];
}

/** What a file exports, and what it takes from others. */
function read(file) {
  const text = readFileSync(join(root, file), 'utf8');
  const source = ts.createSourceFile(file, text, ts.ScriptTarget.Latest, true);
  const uses = [];
  const fromScripts = [];
  const ownWays = [];
  const use = ({ text: specifier }, names) => {
    const target = targetOf(file, specifier);
    // Without a name: the file itself.
    if (target) uses.push(...['', ...names].map((name) => `${moduleOf(target)}#${name}`));
    return target;
  };

  function visit(node) {
    if (node.moduleSpecifier) use(node.moduleSpecifier, importedBy(node));
    if (ts.isImportTypeNode(node)) use(node.argument.literal, node.qualifier ? [node.qualifier.text] : ['*']);
    if (ts.isCallExpression(node)) {
      const [argument] = node.arguments;
      const { kind, text: called } = node.expression;
      if (kind === ts.SyntaxKind.ImportKeyword) {
        const target = use(argument, takenLater(node));
        if (isLoadedOwnWay(node)) ownWays.push(argument.text);
        const { name } = node.parent.parent.parent;
        if (node.parent.parent.expression?.text === 'fromScript') scripts.set(name.text, target);
      } else if (/^from\w+Script$/.test(called)) fromScripts.push([called, argument.text]);
    }
    ts.forEachChild(node, visit);
  }
  visit(source);
  return { file, text, uses, fromScripts, ownWays, exports: source.statements.flatMap(exportedBy) };
}

const files = ['.', '../e2e', '../scripts'].flatMap(filesOf).filter(isCode);
const modules = [...files, ...ENTRIES.filter((file) => file.startsWith('.'))].map(read);

/** What the app takes, or what the tests take. */
const takenBy = (readers) =>
  new Set(
    readers.flatMap(({ uses, fromScripts }) => [
      ...uses,
      ...fromScripts.map(([from, name]) => `${moduleOf(scripts.get(from))}#${name}`),
    ]),
  );
const used = takenBy(modules.filter(({ file }) => !isTest(file)));
const tested = takenBy(modules.filter(({ file }) => isTest(file)));

const kept = new Set();
const isKept = (name) => KEPT.has(name) && kept.add(name);

function faultOf({ file, text }, name) {
  const key = `${moduleOf(file)}#${name}`;
  if (used.has(key) || isKept(name)) return [];
  const isUsedInside = text.split(new RegExp(`\\b${name}\\b`)).length > 2;
  if (!isUsedInside) return [`src/${file}: nothing uses ${name}.`];
  // Types may be exported for whoever reads them.
  const isType = new RegExp(`^export (interface|type) ${name}\\b`, 'm').test(text);
  return tested.has(key) || isType ? [] : [`src/${file}: only the file itself uses ${name}.`];
}

const faults = modules.flatMap((module) => {
  const { file, exports } = module;
  const name = moduleOf(file);
  if (isTest(file) || ENTRIES.includes(file) || file.endsWith('.d.ts')) return [];
  if (!used.has(`${name}#`)) return isKept(name) ? [] : [`src/${file}: nothing imports it.`];
  return used.has(`${name}#*`) ? [] : exports.flatMap((exported) => faultOf(module, exported));
});

for (const { file, ownWays } of modules) {
  if (isTest(file)) continue;
  for (const name of ownWays) {
    faults.push(`src/${file}: import('${name}') stands in none of ${LOADERS.join(', ')}.`);
  }
}

for (const name of KEPT) {
  if (!kept.has(name))
    faults.push(`scripts/unused.mjs: ${name} is used, or gone, and needn't be kept any more.`);
}

for (const fault of faults) console.error(fault);
process.exitCode = faults.length ? 1 : 0;
