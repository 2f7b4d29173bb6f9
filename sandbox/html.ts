import { languageOf } from './texts/text';

/** Makes a text that came with a request safe to stand in HTML. */
export const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

interface HtmlPage {
  language: string;
  title: string;
  style: string;
  /** The page's content, as HTML made here: it isn't escaped. */
  body: string;
}

/** A page that people read in a browser or in the app's web view. */
export const htmlPage = ({ language, title, style, body }: HtmlPage) => `<!doctype html>
<html lang="${languageOf(language).slice(0, 2)}">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escapeHtml(title)}</title>
<style>
${style}
</style>
</head>
<body>
${body}
</body>
</html>`;
