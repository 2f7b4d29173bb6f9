import type { AxiosError, AxiosInstance, AxiosResponse } from 'axios';

const MINUTE = 60_000;
/** Longer than any answer takes. */
const USUAL_MS = 2 * MINUTE;

/** Stays as it is unless the device has slept, or somebody has set its clock. */
const startOfRun = () => Date.now() - performance.now();

let heard = { behind: 0, start: startOfRun() };

/**
 * The time at the airline, by which flights leave, check-in opens and holds end: a device may be hours off, or a day. How
 * long something takes on this device is measured with `Date.now()`.
 */
export function now(): number {
  // Who puts the clock right while the app is open moves it by just what it was off.
  const isPutRight = Math.abs(startOfRun() - heard.start - heard.behind) < MINUTE;
  return Date.now() + (isPutRight ? 0 : heard.behind);
}

/** Each answer says when it was given, unless the browser hides that; what a cache has kept may be old. */
export function hearTime({ headers }: Pick<AxiosResponse, 'headers'>): void {
  const behind = Date.parse(String(headers.date)) - Date.now();
  const isKept = headers.age !== undefined || /max-age=0*[1-9]/.test(String(headers['cache-control']));
  if (Number.isNaN(behind) || isKept) return;
  heard = { behind: Math.abs(behind) < USUAL_MS ? 0 : behind, start: startOfRun() };
}

export const keepTime = (client: AxiosInstance) =>
  client.interceptors.response.use(
    (response) => {
      hearTime(response);
      return response;
    },
    (error: AxiosError) => {
      if (error.response) hearTime(error.response);
      throw error;
    },
  );
