import { delay } from 'es-toolkit';
import type { Answer } from '@/app/core/clients';
import { contentOf } from '@/app/core/records/reading';
import { saysNothing } from '@/app/core/shapes';
import { isSameValue } from './edit';
import { wordIn } from './loginAnswers';
import type { ownChanges } from './ownChanges';

const MOST_LOOKS = 10;
const BETWEEN_LOOKS_MS = 1000;

/** What is there once it shows a change, or after a while without it. */
async function readUntil<Read>(fetchNow: () => Promise<Read>, isDone: (now: Read) => boolean): Promise<Read> {
  for (let looks = 1; ; looks += 1) {
    const now = await fetchNow();
    if (isDone(now) || looks === MOST_LOOKS) return now;
    await delay(BETWEEN_LOOKS_MS);
  }
}

/** "Profile updated successfully", "Your changes are saved". */
const YES =
  /^((?!no|un)[\w'’-]+ ){0,4}((is|are|was|were|has been|have been) )?(successfully )?(saved|updated|changed|created|added|deleted|removed|received|accepted|completed|done|successful)( successfully)?\W*$|thành công|^đã (lưu|cập nhật|xóa|nhận|hoàn tất)/i;
const NO =
  /\b(no|not|cannot|can|must|only|never|until|once|after|before|if|unable|to be)\b|n['’]t\b|fail|không|chưa|thất bại/i;

/** What is said in place of what was saved. It may be the id of that. */
function wordsAlone(answer: Answer) {
  const content = contentOf(answer);
  if (typeof content === 'string')
    return /^\S*\d\S*$/.test(content) ? undefined : wordIn({ message: content });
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
  if (!words || (YES.test(words.message) && !NO.test(words.message))) return;
  // Whoever can't look has heard of no failure.
  const now = await readUntil(fetchNow, isDone).catch(() => undefined);
  const isAsBefore =
    now?.length === before.length && now.every((one) => before.some((known) => isSameValue(one, known)));
  if (now && !isDone(now) && isAsBefore) throw words;
}

/**
 * The list after a change: as it was sent where it can't be read. What is new in it gets its id from the backend, so it has
 * to show there first.
 */
export async function settle<One extends object>(
  { hold, idOf }: ReturnType<typeof ownChanges<One>>,
  before: readonly One[],
  after: One[],
  fetchNow: () => Promise<One[]>,
): Promise<One[]> {
  hold(before, after);
  const isNamed = after.every((one) => idOf(one) !== undefined);
  const addedTo = (now: One[]) => now.filter((one) => !before.some((known) => idOf(known) === idOf(one)));
  try {
    const now = await readUntil(fetchNow, (read) => isNamed || addedTo(read).length > 0);
    if (!isNamed) hold([], addedTo(now));
    return now;
  } catch {
    return after;
  }
}
