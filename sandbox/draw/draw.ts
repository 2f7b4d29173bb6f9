/**
 * Draws the sandbox's pictures into sandbox/pictures.
 *
 *   npx tsx sandbox/draw/draw.ts            all of them
 *   npx tsx sandbox/draw/draw.ts home news  those whose names start so
 *
 * The variable CHROMIUM gives the browser's path where the test runner hasn't installed its own.
 */
import { mkdir } from 'node:fs/promises';
import { resolve } from 'node:path';
import { chromium, type Page } from '@playwright/test';
import { icons } from './icons';
import { articlePictures } from './scenes/articles';
import { clubPictures } from './scenes/club';
import { destinationPictures } from './scenes/destinations';
import { homePictures } from './scenes/home';
import { servicePictures } from './scenes/services';
import { svgDocument } from './svg';

const pictures = [
  ...homePictures,
  ...destinationPictures,
  ...articlePictures,
  ...servicePictures,
  ...clubPictures,
];
const folder = resolve(__dirname, '../pictures');

async function show(page: Page, svg: string, width: number, height: number) {
  await page.setViewportSize({ width, height });
  await page.setContent(`<style>body{margin:0}svg{display:block}</style>${svg}`);
}

async function drawAll(starts: string[]) {
  const isWanted = ({ name }: { name: string }) =>
    !starts.length || starts.some((start) => name.startsWith(start));
  await mkdir(folder, { recursive: true });
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
  const page = await browser.newPage();
  for (const { name, width, height, draw } of pictures.filter(isWanted)) {
    await show(page, svgDocument(width, height, draw(width, height)), width, height);
    await page.screenshot({ path: `${folder}/${name}.jpg`, type: 'jpeg', quality: 80 });
  }
  for (const { name, draw } of icons.filter(isWanted)) {
    await show(page, svgDocument(96, 96, draw(), '0 0 32 32'), 96, 96);
    await page.screenshot({ path: `${folder}/${name}.png`, omitBackground: true });
  }
  await browser.close();
}

void drawAll(process.argv.slice(2));
