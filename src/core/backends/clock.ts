import type { AxiosError, AxiosInstance, AxiosResponse } from 'axios';

const MINUTE = 60_000;
/** A device counts as right if it is off by less than this, which is longer than any answer takes. */
const USUAL_MS = 2 * MINUTE;

/** The device's time when the app began. It changes only where the device has slept, or somebody has set its clock. */
const startOfRun = () => Date.now() - performance.now();

/** The newest time that an answer has told, when it did, and how far the device's clock was behind it. */
let heard = { time: Number.NEGATIVE_INFINITY, running: 0, behind: 0, start: startOfRun() };

/**
 * The time at the airline, by which flights leave, check-in opens and holds end: a device may be hours off, or a day. How
 * long something takes on this device is measured with `Date.now()`.
 */
export function now(): number {
  // Who puts the clock right while the app is open moves it by just what it was off.
  const isPutRight = Math.abs(startOfRun() - heard.start - heard.behind) < MINUTE;
  return Date.now() + (isPutRight ? 0 : heard.behind);
}

/** Whether a browser may have kept an answer: the time in a kept one says nothing about now. */
const isForLater = (date: number, { expires, 'cache-control': rules }: AxiosResponse['headers']) =>
  /max-age=0*[1-9]/.test(String(rules)) || Date.parse(String(expires)) > date;

/**
 * Each answer says when it was given, unless the browser hides that, and a proxy adds for how long it has kept it. Caches
 * don't always tell, so an older time never takes the place of a newer one. And where one backend says the same as the
 * device, another one's clock is wrong: two don't agree by chance.
 */
export function hearTime({ headers }: Pick<AxiosResponse, 'headers'>): void {
  const date = Date.parse(String(headers.date));
  const time = date + Number(headers.age ?? 0) * 1000;
  if (Number.isNaN(time) || isForLater(date, headers)) return;
  const [running, start] = [performance.now(), startOfRun()];
  const behind = time - Date.now();
  const agrees = Math.abs(behind) < USUAL_MS;
  const wasRight = heard.time > 0 && heard.behind === 0 && Math.abs(start - heard.start) < MINUTE;
  const isOlder = time < heard.time + running - heard.running - USUAL_MS;
  if (agrees || !(wasRight || isOlder)) heard = { time, running, behind: agrees ? 0 : behind, start };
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
