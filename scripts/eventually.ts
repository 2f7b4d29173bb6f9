import { vi } from 'vitest';

/** How long a check may take to pass: a busy machine takes its time. What holds is found at once all the same. */
const PATIENCE_MS = 15_000;

/** Waits until a check passes; the check is the assertion. Tests wait by no other way, so that red means broken. */
export const eventually = (check: () => void): Promise<void> =>
  vi.waitFor(check, { timeout: PATIENCE_MS, interval: 10 });
