// Writes the fonts for browsers into public/fonts/: compressed, and only the letters of our languages. The icons also go
// into the page itself.
// To be run when an icon, a font or a language is added:
// npm install --prefix <folder> subset-font@2, then ASSET_TOOLS=<folder> node scripts/assets/webFonts.mjs
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { basename } from 'node:path';
import { tool } from './tools.mjs';

const { default: subsetFont } = await tool('subset-font');

const SOURCES = [
  'node_modules/@expo-google-fonts/be-vietnam-pro/400Regular/BeVietnamPro_400Regular.ttf',
  'node_modules/@expo-google-fonts/be-vietnam-pro/500Medium/BeVietnamPro_500Medium.ttf',
  'node_modules/@expo-google-fonts/be-vietnam-pro/600SemiBold/BeVietnamPro_600SemiBold.ttf',
  'node_modules/@expo-google-fonts/be-vietnam-pro/700Bold/BeVietnamPro_700Bold.ttf',
  'node_modules/@expo-google-fonts/lexend/500Medium/Lexend_500Medium.ttf',
  'src/assets/fonts/icomoon.ttf',
];

/** English, Vietnamese, signs, and our icons. The browser draws other letters in a font of its own. */
const RANGES = [
  [0x20, 0x7e],
  [0xa0, 0xff],
  [0x102, 0x103],
  [0x110, 0x111],
  [0x128, 0x129],
  [0x168, 0x169],
  [0x1a0, 0x1a1],
  [0x1af, 0x1b0],
  [0x1ea0, 0x1ef9],
  [0x2010, 0x203a],
  [0x20a0, 0x20bf],
  [0x2122, 0x2122],
  [0x2190, 0x2193],
  [0x2212, 0x2212],
  [0xe000, 0xf8ff],
];
const letters = RANGES.flatMap(([from, to]) =>
  Array.from({ length: to - from + 1 }, (_, i) => String.fromCodePoint(from + i)),
).join('');

/** Small capitals and the like are never shown. */
const keepFeatures = ['ccmp', 'kern', 'liga', 'locl'];

const root = new URL('../..', import.meta.url).pathname;
mkdirSync(`${root}public/fonts`, { recursive: true });
for (const source of SOURCES) {
  const options = { targetFormat: 'woff2', noHinting: true, keepFeatures };
  const font = await subsetFont(readFileSync(root + source), letters, options);
  writeFileSync(`${root}public/fonts/${basename(source, '.ttf')}.woff2`, font);
}

const page = `${root}public/index.html`;
const icons = readFileSync(`${root}public/fonts/icomoon.woff2`, 'base64');
writeFileSync(page, readFileSync(page, 'utf8').replace(/(?<=data:font\/woff2;base64,)[^)]*/, icons));
