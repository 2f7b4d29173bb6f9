// What the asset scripts share: their folders, the drawing tools kept outside the checkout, and icon drawings.

import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join, resolve } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';

const ASSETS = fileURLToPath(new URL('../../src/assets/', import.meta.url));
const TOOLS = process.env.ASSET_TOOLS;
if (!TOOLS) {
  throw new Error(
    'Set ASSET_TOOLS to the folder where the tools named at the top of this script are installed.',
  );
}

export const assetsPath = (path) => join(ASSETS, path);

export const toolPath = (path) => resolve(TOOLS, 'node_modules', path);

export const tool = (name) => import(pathToFileURL(createRequire(toolPath('_')).resolve(name)));

/** The path data of a Material Design icon, drawn in a square of 24 units. */
export function iconPath(name) {
  const svg = readFileSync(toolPath(`@mdi/svg/svg/${name}.svg`), 'utf8');
  return svg.match(/ d="([^"]+)"/)[1];
}
