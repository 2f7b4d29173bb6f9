import { failureOf } from '@/core/backends/failures';

/**
 * Sends a change of which nobody may have to ask twice. When its answer doesn't come, `find` looks whether it has arrived
 * all the same; it gives back nothing when it hasn't. A refusal is an answer, and what never left needs none.
 */
export async function orFindOut<Answer>(
  send: () => Promise<Answer>,
  find: () => Promise<Answer | undefined>,
): Promise<Answer> {
  try {
    return await send();
  } catch (error) {
    const isClear = ['refused', 'unsent'].includes(failureOf(error));
    const found = isClear ? undefined : await find().catch(() => undefined);
    if (found === undefined) throw error;
    return found;
  }
}
