/*
 * Makes article pages as HTML strings and answers with the font files that their styles ask for.
 * The table of faces ties the two together: a page declares one font rule for each weight in it,
 * each pointing at /site/fonts/ and the weight under the given origin, and the font function turns
 * such a weight back into a file of the installed font package. A weight added to the table
 * therefore appears in every page at once, so its folder and file have to exist in the package.
 */
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { type Article, pageUrl } from './data/article';
import { htmlPage } from './html';
import type { Answer } from './http';
import { inLanguage, languageOf, languages } from './texts/text';

/** The app's own typeface, by weight. */
const faces: Record<string, string> = { 400: '400Regular', 700: '700Bold' };

/**
 * The origin is written into the address, so a page made for one origin loads its fonts from
 * there. Until the font has arrived, swap lets the text show in a fallback face.
 */
const fontFace = (weight: string, origin: string) =>
  `@font-face { font-family: "Be Vietnam Pro"; font-weight: ${weight}; font-display: swap; src: url("${origin}/site/fonts/${weight}"); }`;

/**
 * Reads the file anew on each call. Weight 700 leads to the folder 700Bold and the file
 * BeVietnamPro_700Bold.ttf; a weight outside the table, such as 500, gives undefined, while a file
 * that can't be read rejects the promise.
 */
export async function siteFont(weight: string): Promise<Answer | undefined> {
  const face = faces[weight];
  if (!face) return undefined;
  // Counted from this file's own folder, so moving the file to another depth breaks the path.
  const folder = join(__dirname, '../node_modules/@expo-google-fonts/be-vietnam-pro');
  // Clients may keep the font for a year without asking again, so another font under the same
  // weight may go unnoticed by those that have it.
  return {
    status: 200,
    body: await readFile(join(folder, face, `BeVietnamPro_${face}.ttf`)),
    headers: { 'Content-Type': 'font/ttf', 'Cache-Control': 'public, max-age=31536000, immutable' },
  };
}

/** An article as the airline's web site shows it inside the app's web view. */
export function articlePage(article: Article, language: string, origin: string): string {
  const title = inLanguage(article.title, language);
  // Links lead to the same article in the other languages. The page's own language is compared by
  // what languageOf makes of it, not by the raw argument.
  const links = languages
    .filter(({ code }) => code !== languageOf(language))
    .map(({ code, name }) => `<a href="${pageUrl(origin, article.id, code)}">${name}</a>`);
  // Without a picture nothing is written, which avoids an image with a broken address.
  const picture = article.picture ? `<img src="${origin}/pictures/${article.picture}" alt="">` : '';
  // The article's text is optional too: without it the page still has its title and the language
  // links. The text goes in as markup, not as plain text.
  return htmlPage({
    language,
    title,
    style: `${Object.keys(faces)
      .map((weight) => fontFace(weight, origin))
      .join('\n')}
body { margin: 0 auto; max-width: 640px; font: 16px/1.6 "Be Vietnam Pro", system-ui, sans-serif; color: #16323a; background: #fff; }
img { display: block; width: 100%; }
main { padding: 8px 20px 40px; }
h1 { font-size: 26px; line-height: 1.25; color: #0b5f66; }
a { color: #0b788c; }
h3 { margin-bottom: 0; color: #0b5f66; }
table { border-collapse: collapse; width: 100%; }`,
    body: `${picture}<main><h1>${title}</h1>${article.html ? inLanguage(article.html, language) : ''}
<p>${links.join(' ')}</p></main>`,
  });
}
