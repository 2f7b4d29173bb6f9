/** All tests and journeys begin at this moment: on another day other seats are taken and other fares sold out. */
const BEGIN = process.env.TEST_DAY ?? '2026-12-22T20:00:00+07:00';

export const aheadMs = Date.parse(BEGIN) - Date.now();

/** Moves the clock. Uses nothing from outside of the function, since it also runs in the browser's page. */
export function moveClock(byMs: number): void {
  const RealDate = Date;
  class MovedDate extends RealDate {
    constructor(...parts: unknown[]) {
      super(...((parts.length ? parts : [RealDate.now() + byMs]) as [number]));
    }
    static override now = () => RealDate.now() + byMs;
  }
  globalThis.Date = MovedDate as DateConstructor;
}

moveClock(aheadMs);
