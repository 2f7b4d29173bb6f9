/**
 * Tracks requests that replace each other, since their answers may come in another order. What this gives back is called for each
 * request, and says later whether that one is still the latest of its kind.
 */
export function trackLatest() {
  const latest = new Map<string, symbol>();
  return (kind = '') => {
    const request = Symbol(kind);
    latest.set(kind, request);
    return () => latest.get(kind) === request;
  };
}

/** The outcome of a request. Once it isn't wanted any more, its answer is dropped, and so is its failure. */
export async function whileWanted<Outcome>(
  isWanted: () => boolean,
  request: () => Promise<Outcome>,
): Promise<Outcome | undefined> {
  try {
    const outcome = await request();
    return isWanted() ? outcome : undefined;
  } catch (error) {
    if (isWanted()) throw error;
    return undefined;
  }
}
