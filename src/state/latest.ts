/**
 * For requests that replace each other, whose answers may come in another order. Called for each of them, it
 * gives back whether that one is still the latest of its kind.
 */
export function trackLatest() {
  const latest = new Map<string, symbol>();
  return (kind = '') => {
    const request = Symbol(kind);
    latest.set(kind, request);
    return () => latest.get(kind) === request;
  };
}
