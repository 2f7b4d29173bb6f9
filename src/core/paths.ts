type Tree = { [key: string]: unknown };

/** The value at a path such as "address.country" or "documents[0].number"; nothing where the path leads nowhere. */
export const valueAt = <Value>(tree: object, path: string) =>
  (path.match(/[^.[\]]+/g) ?? []).reduce<unknown>(
    (record, key) => (record as Tree | null | undefined)?.[key],
    tree,
  ) as Value | undefined;

/** Sets what a path such as "seats.front" names, and makes the records on the way. */
export function setAt(tree: Tree, path: string, value: unknown): void {
  const keys = path.split('.');
  const last = keys.pop() ?? path;
  const place = keys.reduce((record, key) => {
    const next = Object.hasOwn(record, key) ? record[key] : undefined;
    if (next && typeof next === 'object') return next as Tree;
    const made: Tree = {};
    Object.defineProperty(record, key, { value: made, enumerable: true, writable: true, configurable: true });
    return made;
  }, tree);
  Object.defineProperty(place, last, { value, enumerable: true, writable: true, configurable: true });
}
