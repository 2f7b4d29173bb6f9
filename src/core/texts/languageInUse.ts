/** The store lies above, so it says at start how to ask it. */
let read = () => '';

export function bindLanguage(reader: () => string): void {
  read = reader;
}

/** The language in which the backends are asked. Some answer in all their languages at once. */
export const languageInUse = (): string => read();

/** The text in the language in use begins the list. Where there is none, the first one has to do. */
export function inUseFirst<Text extends { languageCode?: string }>(texts: readonly Text[]): Text[] {
  const language = languageInUse();
  const own = texts.find(({ languageCode }) => languageCode === language);
  return own ? [own, ...texts.filter(({ languageCode }) => languageCode !== language)] : [...texts];
}

/**
 * Texts of which the first is whole in the language in use. Editors translate the words and leave all else, such as links, in the
 * language in which they wrote first, so it is taken from there. `together` gives what is of no use without its other half.
 */
export function wholeInUse<Text extends { languageCode?: string }>(
  texts: Text[],
  together: (own: Text, first: Text) => Partial<Text>,
): Text[] {
  const [first] = texts;
  const [own, ...others] = inUseFirst(texts);
  if (!first || !own || own === first) return texts;
  return [{ ...first, ...own, ...together(own, first) }, ...others];
}
