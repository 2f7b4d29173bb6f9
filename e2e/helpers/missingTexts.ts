declare global {
  /** Tells the journey that a text is missing. */
  function tellMissingText(text: string): void;
}

/** Finds each text that no table has, as soon as a page shows or speaks it. Runs in the page. */
export function findMissingTexts(): void {
  const MISSING = 'MISS:';
  const SPOKEN = ['aria-label', 'placeholder', 'title'];
  const told = new Set<string>();

  const spoken = () =>
    SPOKEN.flatMap((name) =>
      Array.from(
        document.querySelectorAll(`[${name}*="${MISSING}"]`),
        (element) => element.getAttribute(name) ?? '',
      ),
    );
  function shown(): string[] {
    // Pages change often, and hardly ever lack a text.
    if (!document.body.textContent?.includes(MISSING)) return [];
    const found: string[] = [];
    const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    while (texts.nextNode()) found.push(texts.currentNode.textContent ?? '');
    return found.filter((text) => text.includes(MISSING));
  }

  let isLooking = false;
  new MutationObserver(() => {
    if (isLooking) return;
    isLooking = true;
    requestAnimationFrame(() => {
      isLooking = false;
      for (const text of [...shown(), ...spoken()]) {
        if (!told.has(text)) tellMissingText(text);
        told.add(text);
      }
    });
  }).observe(document, { childList: true, characterData: true, attributeFilter: SPOKEN, subtree: true });
}
