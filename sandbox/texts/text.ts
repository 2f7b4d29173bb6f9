export const languageCodes = ['en-US', 'vi-VN'] as const;

export type Text = readonly [english: string, vietnamese: string];

/** Texts of one area by translation key. */
export type TextTable = Record<string, Text>;

/** The language to answer in. Before the app has chosen one, a browser sends the list of its own. */
export function languageOf(acceptLanguage: string | undefined): string {
  return acceptLanguage?.startsWith('vi') ? languageCodes[1] : languageCodes[0];
}

export function inLanguage(text: Text, language: string): string {
  return language.startsWith('vi') ? text[1] : text[0];
}

/** The languages with the asked one first: the app shows the first text of a list. */
export function languagesFrom(language: string): readonly string[] {
  return language.startsWith('vi') ? [...languageCodes].reverse() : languageCodes;
}
