interface Name {
  displayName?: string;
  firstName?: string;
  lastName?: string;
}

/** First letters of the first and last word of a name. */
export function initialsOf({ displayName, firstName = '', lastName = '' }: Name): string {
  const words = displayName ? displayName.trim().split(/\s+/) : [firstName, lastName];
  const letters = words.length > 1 ? [words[0], words.at(-1)] : words;
  return letters.map((word = '') => (Array.from(word.trim())[0] ?? '').toLocaleUpperCase()).join('');
}
