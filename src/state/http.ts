import { AxiosError, type AxiosInstance, type AxiosResponse } from 'axios';
import { backendClients } from '@/app/core/clients';
import { App } from '@/app/core/constants/app';
import type { Shape } from '@/app/core/shapes';
import { crashReporting } from '@/platform/crashReporting/crashReporting';

/** How the serverless API and the older one wrap what they answer. */
export interface Enveloped<T> {
  data: T;
}

type Send<T> = (client: AxiosInstance) => Promise<AxiosResponse<Enveloped<T>>>;

/** An answer that lacks its list doesn't say that there is nothing: it counts as none. */
export function listIn<T>(answer: readonly T[] | null | undefined): T[] {
  if (!Array.isArray(answer)) throw new AxiosError('The answer lacks its list');
  return answer;
}

/** `null` says no more than a missing member. What holds none stays as it is. */
function withoutNulls(received: unknown): unknown {
  if (typeof received !== 'object' || received === null) return received;
  const entries = Object.entries(received);
  const kept = entries.flatMap(([key, value]) =>
    value === null ? [] : [[key, withoutNulls(value)] as const],
  );
  if (kept.length === entries.length && kept.every(([, value], place) => value === entries[place]?.[1])) {
    return received;
  }
  return Array.isArray(received) ? kept.map(([, value]) => value) : Object.fromEntries(kept);
}

/** What can be used of a list. The rest is left out, and we hear of it: one slip must not take away everything. */
export function readEach<Received, Read>(
  list: readonly Received[],
  read: (received: Received) => Read | undefined,
): Read[] {
  const faults: unknown[] = [];
  const found = list.flatMap((received) => {
    try {
      const record = read(received);
      if (record !== undefined) return [record];
      faults.push(`it lacks what it needs: ${Object.keys(received ?? {})}`);
    } catch (error) {
      faults.push(error);
    }
    return [];
  });
  if (faults.length) {
    crashReporting.report(
      new Error(`${faults.length} of ${list.length} records can't be used; ${faults[0]}`),
    );
  }
  return found;
}

/** A backend's list, each record read by itself. One that is `null` is none. */
export const readRecords = <Read>(answer: unknown, read: Shape<Read>): Read[] =>
  readEach(withoutNulls(listIn(answer as unknown[])) as unknown[], read);

/**
 * Sends a request that both backends know, in the form of the one that is switched on. The older API's
 * records are the app's own; `adapt` makes them from the serverless ones.
 */
export function call<Wire, T>(forms: {
  sls: Send<Wire>;
  adapt: (answer: Wire) => T;
  api: Send<T>;
}): Promise<T>;
export function call<T>(forms: { sls: Send<T>; api: Send<T> }): Promise<T>;
export async function call({ sls, adapt, api }: Forms): Promise<unknown> {
  if (!App.serverlessEnabled) return (await api(backendClients.api)).data?.data;
  const answer = (await sls(backendClients.sls)).data?.data;
  return adapt ? adapt(answer) : answer;
}

/** The longest wait for what fills a page: it then says so, and asks anew. */
export const PAGE_LIMIT = { timeout: 20_000 };

const sending = (request: string | Send<unknown>): Send<unknown> =>
  typeof request === 'string' ? (client) => client.get(request, PAGE_LIMIT) : request;

/**
 * Reads a list of records that both backends know, each record by itself. `read` gets the older API's form; `adapt` makes
 * it from the serverless one where the two differ. An address stands for the request that reads it.
 */
export async function callForRecords<Wire, Read>({
  sls,
  adapt,
  api,
  read,
}: {
  sls: string | Send<unknown>;
  adapt?: (record: Wire) => unknown;
  api: string | Send<unknown>;
  read: Shape<Read>;
}): Promise<Read[]> {
  const answer = await call<unknown, unknown>({
    sls: sending(sls),
    adapt: (received) => (adapt ? readRecords(received, adapt as Shape<unknown>) : received),
    api: sending(api),
  });
  return readRecords(answer, read);
}

interface Forms {
  sls: Send<unknown>;
  // biome-ignore lint/suspicious/noExplicitAny: each caller knows what it adapts
  adapt?: (answer: any) => unknown;
  api: Send<unknown>;
}

type QueryValue = string | number | boolean | null | undefined;

/** Writes "/countries/VNM/provinces" from path`/countries/${code}/provinces`, each value as one segment. */
export function path(texts: TemplateStringsArray, ...values: (string | number)[]): string {
  return String.raw({ raw: texts }, ...values.map(encodeURIComponent));
}

/** Passenger counts read "ADT:2,INF:1" on the way, too. */
const encodeQueryValue = (key: string, value: string | number | boolean) => {
  const encoded = encodeURIComponent(value);
  return key === 'passengerCounts' ? encoded.replaceAll('%3A', ':').replaceAll('%2C', ',') : encoded;
};

/** Writes "?a=1&b=": an absent value leaves its key out, null sends the key with an empty value. */
export function query(values: Record<string, QueryValue>): string {
  const pairs = Object.entries(values)
    .filter((entry): entry is [string, Exclude<QueryValue, undefined>] => entry[1] !== undefined)
    .map(
      ([key, value]) => `${encodeURIComponent(key)}=${value === null ? '' : encodeQueryValue(key, value)}`,
    );
  return pairs.length ? `?${pairs.join('&')}` : '';
}
