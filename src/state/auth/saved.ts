import { delay } from 'es-toolkit';
import type { Answer } from '@/core/backends/clients';
import { isBareMessage, isOutage, refusalOf, saysDone } from '@/core/backends/failures';
import { ToastError, tellAsSaid } from '@/core/messages';
import { contentOf, inPlaceOfRecord } from '@/core/records/reading';
import { isSameValue } from './edit';
import type { ownChanges } from './ownChanges';

const LONGEST_WAIT_MS = 10_000;
const MOST_LOOKS = 10;
/** How often a password is tried at most: too many tries lock its owner out. */
export const MOST_TRIES = 4;

/** Reads something until it shows a change, or for a while. */
export async function readUntil<Read>(
  fetchNow: () => Promise<Read>,
  isDone: (now: Read) => boolean,
  mostLooks = MOST_LOOKS,
): Promise<Read> {
  for (let looks = 1; ; looks += 1) {
    const now = await fetchNow();
    if (isDone(now) || looks === mostLooks) return now;
    await delay(LONGEST_WAIT_MS / mostLooks);
  }
}

/** Whether an answer is the id of what was saved. */
const isId = (content: unknown) => typeof content === 'string' && /^\S*\d\S*$/.test(content);

/** What is said in place of what was saved, as an error; nothing where there is no word, or a mark says that it is done. */
export function wordsIn(answer: Answer) {
  const said = inPlaceOfRecord(answer);
  const isDone = saysDone(said) || isId(contentOf(answer));
  return refusalOf(said)?.reasons.length && !isDone ? said : undefined;
}

/**
 * Fails where a change was answered by words alone and doesn't show. Words may say "Update successfully" or "Invalid phone number":
 * a change that shows is made, whatever was said. One that doesn't is up to the traveller, who reads the words.
 */
export async function failUnlessShown(
  answer: Answer,
  look: () => Promise<boolean>,
  mostLooks?: number,
): Promise<void> {
  const words = wordsIn(answer);
  if (!words) return;
  const until = Date.now() + LONGEST_WAIT_MS;
  const lookOn = () =>
    look().catch((error: unknown) => {
      // The next reading may tell.
      if (isOutage(error) && Date.now() < until) return false;
      throw error;
    });
  const isShown = isBareMessage(words) && (await readUntil(lookOn, Boolean, mostLooks).catch(() => false));
  if (!isShown) throw words;
}

/**
 * Looks whether a list shows its change. A backend may write it in another way than it was sent, so anything new will do, but for
 * the traveller's own changes of a moment ago, which may have been missing until now.
 */
export const lookIn =
  <One extends object>(
    { over }: ReturnType<typeof ownChanges<One>>,
    before: readonly One[],
    fetchStored: () => Promise<One[]>,
    isDone: (now: One[]) => boolean,
  ) =>
  async (): Promise<boolean> => {
    const stored = await fetchStored();
    const now = over(stored);
    const isKnown = (one: One) => before.some((known) => isSameValue(one, known));
    return isDone(stored) || now.length !== before.length || !now.every(isKnown);
  };

/** Says why a change isn't made; words that are neither a yes nor a no stand as they were said. */
export function tellUnsaved(error: unknown): void {
  if (isBareMessage(error)) tellAsSaid(error, 'change_not_shown');
  else ToastError(error);
}

export const tellUnsavedAnd =
  <Outcome>(failed: (error: unknown) => Outcome) =>
  (error: unknown): Outcome => {
    tellUnsaved(error);
    return failed(error);
  };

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
