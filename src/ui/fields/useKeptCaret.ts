import { type RefObject, useLayoutEffect, useRef } from 'react';
import type { TextInput } from 'react-native';

const isSign = (character: string) => /[\p{L}\p{N}]/u.test(character);

/**
 * A field that writes what is typed in a form of its own ("4111-1111") makes a browser put the cursor at the
 * end. The returned function, called with what was typed, keeps it behind the same letter or digit.
 */
export function useKeptCaret(textBox: RefObject<TextInput | null>) {
  const last = useRef<{ typed: string; signsBefore: number }>(undefined);
  const browserBox = () => textBox.current as unknown as Partial<HTMLInputElement> | null;

  useLayoutEffect(() => {
    const change = last.current;
    last.current = undefined;
    const box = browserBox();
    const text = box?.value ?? '';
    if (!change || text === change.typed) return;
    let caret = 0;
    for (let left = change.signsBefore; left > 0 && caret < text.length; caret++) {
      if (isSign(text.charAt(caret))) left--;
    }
    box?.setSelectionRange?.(caret, caret);
  });

  return (typed: string) => {
    const caret = browserBox()?.selectionStart;
    if (typeof caret !== 'number' || caret === typed.length) return;
    last.current = { typed, signsBefore: [...typed.slice(0, caret)].filter(isSign).length };
  };
}
