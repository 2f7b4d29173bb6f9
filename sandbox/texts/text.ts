/** The first stands in for all that aren't here. */
export const languageCodes = ['en-US', 'vi-VN'] as const;

/** One for each of the languages. */
export type Text = readonly [english: string, vietnamese: string];

/** Texts of one area by translation key. */
export type TextTable = Record<string, Text>;

/** The language to answer in. Before the app has chosen one, a browser sends the list of its own. */
export const languageOf = (acceptLanguage = '') =>
  languageCodes.find((code) => acceptLanguage.startsWith(code.slice(0, 2))) ?? languageCodes[0];

export const inLanguage = (text: Text, language: string): string =>
  text[languageCodes.indexOf(languageOf(language))] ?? text[0];

/** The languages with the asked one first: the app shows the first text of a list. */
export function languagesFrom(language: string): readonly string[] {
  const asked = languageOf(language);
  return [asked, ...languageCodes.filter((code) => code !== asked)];
}
