/**
 * Makes markup of a text. What only looks like a tag was typed to be read, such as the code "<SUMMER27>". A text without any tag
 * keeps its own lines.
 */
export function asMarkup(text: string, knownTags: object): string {
  let hasTags = false;
  const markup = text.replace(/<(\/?)([a-z][^\s<>/]*)/gi, (start, _, name: string) => {
    const isTag = Object.hasOwn(knownTags, name.toLowerCase()) || text.includes(`</${name}`);
    hasTags ||= isTag;
    return isTag ? start : start.replace('<', '&lt;');
  });
  return hasTags ? markup : markup.trim().replace(/\r?\n/g, '<br>');
}
