let aheadMs = 0;

/** The present moment of the sandbox, and so of its flights, fares and bookings. */
export const now = (): number => Date.now() + aheadMs;

/** From here on the sandbox counts from another moment: what it sells depends on the day. */
export function setNow(instant: number): void {
  aheadMs = instant - Date.now();
}
