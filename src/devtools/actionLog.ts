/*
 * Keeps the latest actions in the module, outside React, and lets components follow them.
 * Recording and clearing both go through `update`, which replaces the list and then tells the
 * listeners.
 */
import { useSyncExternalStore } from 'react';

export interface RecordedAction {
  id: number;
  name: string;
  /** What came with it, as a JSON text. */
  details: string;
}

const KEPT = 50;

/**
 * Goes on counting after a clearing, so an id is never used twice as a key.
 */
let lastId = 0;
let actions: readonly RecordedAction[] = [];
const listeners = new Set<() => void>();

/**
 * The list must be a new array at each change: React compares snapshots by identity and would miss
 * one altered in place.
 */
function update(next: readonly RecordedAction[]): void {
  actions = next;
  for (const listener of listeners) listener();
}

function detailsOf(value: unknown): string {
  try {
    // `JSON.stringify` gives undefined for a function, and throws for a circular object or a
    // bigint, which then appears as plain text.
    return value === undefined ? '' : (JSON.stringify(value) ?? '');
  } catch {
    return String(value);
  }
}

/** What a story was told to do, and hasn't done. */
export function recordAction(name: string, value?: unknown): void {
  lastId += 1;
  // The newest comes first, so the cut drops the oldest: the 51st action pushes out the first.
  update([{ id: lastId, name, details: detailsOf(value) }, ...actions].slice(0, KEPT));
}

export const clearActions = () => update([]);

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export const useActions = () => useSyncExternalStore(subscribe, () => actions);
