/** The store lies above, so it says at start how to ask it. */
let read = () => '';

export function bindLanguage(reader: () => string): void {
  read = reader;
}

/** In which the backends are asked. Some answer in all their languages at once. */
export const languageInUse = (): string => read();

/** The text in the language in use begins the list. Where there is none, the first one has to do. */
export function inUseFirst<Text extends { languageCode?: string }>(texts: readonly Text[]): Text[] {
  const language = languageInUse();
  const own = texts.find(({ languageCode }) => languageCode === language);
  return own ? [own, ...texts.filter(({ languageCode }) => languageCode !== language)] : [...texts];
}
