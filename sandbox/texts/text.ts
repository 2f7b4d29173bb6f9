/** The languages in the order of every text. The first stands in for all that aren't here. */
export const languages = [
  { code: 'en-US', name: 'English', currency: 'USD' },
  { code: 'vi-VN', name: 'Tiếng Việt', currency: 'VND' },
] as const;

export const languageCodes = languages.map(({ code }) => code);

type InEach<Languages> = { [Index in keyof Languages]: string };

/** What something is called in each of the languages. */
export type Text = InEach<typeof languages>;

/** Texts of one area by translation key. */
export type TextTable = Record<string, Text>;

/** The language to answer in. Before the app has chosen one, a browser sends the list of its own. */
export const languageOf = (acceptLanguage = '') =>
  languageCodes.find((code) => acceptLanguage.startsWith(code.slice(0, 2))) ?? languages[0].code;

export const inLanguage = (text: Text, language: string): string =>
  text[languageCodes.indexOf(languageOf(language))] ?? text[0];

/** The languages with the asked one first: the app shows the first text of a list. */
export function languagesFrom(language: string): readonly string[] {
  const asked = languageOf(language);
  return [asked, ...languageCodes.filter((code) => code !== asked)];
}
