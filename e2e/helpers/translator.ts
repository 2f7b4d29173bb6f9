/**
 * Does to a page what a browser's translator does, for as long as it is open: each text gives way to two nested elements
 * with other words, a moment after it was read, and so does what comes later. The words differ by soft hyphens alone,
 * which journeys read past. Runs in the page.
 */
export function translateForEver(): void {
  const UNTIL_ANSWERED_MS = 80;
  const inOtherWords = (text: string) => text.replace(/\p{L}(?=\p{L})/gu, '$&\u00ad');

  function translate(text: Text) {
    const isWanted = !text.parentElement?.closest('font, head, script, style, [translate="no"]');
    if (!isWanted || !/\p{L}{2}/u.test(text.data)) return;
    const words = inOtherWords(text.data);
    setTimeout(() => {
      const [outer, inner] = [document.createElement('font'), document.createElement('font')];
      for (const font of [outer, inner]) font.style.verticalAlign = 'inherit';
      inner.textContent = words;
      outer.append(inner);
      text.replaceWith(outer);
    }, UNTIL_ANSWERED_MS);
  }

  function translateIn(part: Node) {
    if (part instanceof Text) translate(part);
    const texts = document.createTreeWalker(part, NodeFilter.SHOW_TEXT);
    while (texts.nextNode()) translate(texts.currentNode as Text);
  }

  new MutationObserver((changes) => {
    for (const { type, target, addedNodes } of changes) {
      if (type === 'characterData') translateIn(target);
      else addedNodes.forEach(translateIn);
    }
  }).observe(document, { childList: true, characterData: true, subtree: true });
}
