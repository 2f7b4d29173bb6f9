// Checks that every file of src/ imports only from its own layer or from one below it.
// The entry hands upwards what a lower layer needs from above. The scripts beside it, such as src/tripScript.ts, stand
// above all layers: they only say what loads together.
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';

/** From bottom to top. The longest folder that a file lies in decides. */
const LAYERS = ['assets', 'platform', 'app/core', 'state', 'ui', 'forms', 'app', 'features', 'devtools'];

const IMPORT = /(?:from|import|import\()\s*['"]([^'"]+)['"]/g;
const TYPE_ONLY = /import\s+type[^;]*?from\s*['"][^'"]+['"]/g;

const layerOf = (path) =>
  LAYERS.filter((layer) => path.startsWith(`${layer}/`)).sort((a, b) => b.length - a.length)[0];

const areaOf = (path) => path.split('/')[1];

function targetOf(file, specifier) {
  if (specifier.startsWith('@/')) return specifier.slice(2);
  return specifier.startsWith('.') ? join(dirname(file), specifier) : undefined;
}

function faultOf(file, target) {
  const from = layerOf(file);
  const to = layerOf(target);
  if (!from || !to) return undefined;
  if (LAYERS.indexOf(to) > LAYERS.indexOf(from)) return `${from} lies below ${to}`;
  if (from !== 'features' || to !== 'features') return undefined;
  const [own, other] = [areaOf(file), areaOf(target)];
  return own === other || other === 'common' ? undefined : `${own} and ${other} are separate features`;
}

const root = new URL('../src/', import.meta.url).pathname;
const files = readdirSync(root, { recursive: true }).filter((file) => /(?<!\.test)\.tsx?$/.test(file));
const faults = files.flatMap((file) => {
  const text = readFileSync(join(root, file), 'utf8').replace(TYPE_ONLY, '');
  return [...text.matchAll(IMPORT)].flatMap(([, specifier]) => {
    const target = targetOf(file, specifier);
    const fault = target && faultOf(file, relative('.', target));
    return fault ? [`src/${file} imports ${specifier}: ${fault}.`] : [];
  });
});

for (const fault of faults) console.error(fault);
process.exitCode = faults.length ? 1 : 0;
