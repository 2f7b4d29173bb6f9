/** What several slices hold until there is something to hold; its fields read as absent. */
export type EmptyRecord = Record<string, never>;

export function isFilled<T extends object>(record: T | EmptyRecord | null | undefined): record is T {
  return !!record && Object.keys(record).length > 0;
}
