// Turns SVG drawings into PNG files with Chromium. Text can be set in Lexend, the airline's headline face.

import { mkdirSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { dirname } from 'node:path';
import { chromium } from '@playwright/test';
import { findChromium } from '../tools.mjs';
import { assetsPath } from './tools.mjs';

const require = createRequire(import.meta.url);
const lexend = readFileSync(require.resolve('@expo-google-fonts/lexend/600SemiBold/Lexend_600SemiBold.ttf'));

const page = (svg) => `
  <style>
    @font-face { font-family: Lexend; src: url(data:font/ttf;base64,${lexend.toString('base64')}) }
    body { margin: 0 }
    body > svg { display: block; width: 100vw; height: 100vh }
  </style>
  ${svg}`;

/** Writes pictures, each { path, width, height, svg }; the path is relative to src/assets. */
export async function writePictures(pictures) {
  const browser = await chromium.launch({ executablePath: findChromium() });
  const tab = await browser.newPage();
  for (const { path, width, height, svg } of pictures) {
    const file = assetsPath(path);
    mkdirSync(dirname(file), { recursive: true });
    await tab.setViewportSize({ width, height });
    await tab.setContent(page(svg));
    await tab.evaluate(() => document.fonts.ready);
    await tab.screenshot({ path: file, omitBackground: true });
  }
  await browser.close();
}
