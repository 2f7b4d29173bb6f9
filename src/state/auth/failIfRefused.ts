import { xorWith } from 'es-toolkit';
import type { Answer } from '@/app/core/clients';
import { contentOf } from '@/app/core/records/reading';
import { saysNothing } from '@/app/core/shapes';
import { isSameValue } from './edit';
import { wordIn } from './loginAnswers';
import { readUntil } from './ownChanges';

/** What is said in place of what was saved. */
function wordsAlone(answer: Answer) {
  const content = contentOf(answer);
  if (typeof content === 'string') return wordIn({ message: content });
  return wordIn(saysNothing(content) ? answer.data : content);
}

/**
 * Words alone may say "Your changes are saved" or "Invalid phone number". What an account holds by then tells which: what is
 * still as it was `before` has been refused.
 */
export async function failIfRefused<One>(
  answer: Answer,
  before: readonly One[],
  fetchNow: () => Promise<One[]>,
  isDone: (now: One[]) => boolean,
): Promise<void> {
  const words = wordsAlone(answer);
  if (!words) return;
  const now = await readUntil(fetchNow, isDone);
  if (!isDone(now) && !xorWith(now, before, isSameValue).length) throw words;
}
