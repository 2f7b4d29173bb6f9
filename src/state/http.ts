import type { AxiosInstance, AxiosResponse } from 'axios';
import { debounce } from 'es-toolkit';
import { backendClients } from '@/app/core/clients';
import { App } from '@/app/core/constants/app';
import { readRecords, withoutNothing } from '@/app/core/records/reading';
import type { Shape } from '@/app/core/shapes';

/** How the serverless API and the older one wrap what they answer. */
export interface Enveloped<T> {
  data: T;
}

type Send<T> = (client: AxiosInstance) => Promise<AxiosResponse<Enveloped<T>>>;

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

/** For how long a page waits while nothing comes: it then says so, and asks anew. */
export const LONGEST_SILENCE_MS = 20_000;

/** Reads an address for as long as something comes: a slow line isn't a lost one. */
export const reading =
  // biome-ignore lint/suspicious/noExplicitAny: whoever asks reads the answer by a shape
    (address: string, longestSilence = LONGEST_SILENCE_MS): Send<any> =>
    async (client) => {
      const silence = new AbortController();
      const wait = debounce(() => silence.abort(), longestSilence);
      wait();
      try {
        return await client.get(address, { timeout: 0, signal: silence.signal, onDownloadProgress: wait });
      } finally {
        wait.cancel();
      }
    };

const sending = (request: string | Send<unknown>): Send<unknown> =>
  typeof request === 'string' ? reading(request) : request;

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

/** Reads one record that both backends know, in the same way. Nothing is a record that says nothing. */
export async function callForRecord<Wire, Read>({
  sls,
  adapt,
  api,
  read,
}: {
  sls: Send<unknown>;
  adapt?: (record: Partial<Wire>) => unknown;
  api: Send<unknown>;
  read: Shape<Read>;
}): Promise<Read> {
  const said = (received: unknown) => withoutNothing(received) ?? {};
  const answer = await call<unknown, unknown>({
    sls,
    adapt: (received) => (adapt ? adapt(said(received) as Partial<Wire>) : received),
    api,
  });
  const record = read(said(answer));
  if (record === undefined) throw new TypeError('The answer lacks what it needs');
  return record;
}

interface Forms {
  sls: Send<unknown>;
  // biome-ignore lint/suspicious/noExplicitAny: each caller knows what it adapts
  adapt?: (answer: any) => unknown;
  api: Send<unknown>;
}

type QueryValue = string | number | boolean | null | undefined;
type Query = Record<string, QueryValue>;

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
export function query(values: Query): string {
  const pairs = Object.entries(values)
    .filter((entry): entry is [string, Exclude<QueryValue, undefined>] => entry[1] !== undefined)
    .map(
      ([key, value]) => `${encodeURIComponent(key)}=${value === null ? '' : encodeQueryValue(key, value)}`,
    );
  return pairs.length ? `?${pairs.join('&')}` : '';
}

/** The request for what stands under an address. */
export const get =
  (address: string, values: Query = {}): Send<unknown> =>
  (client) =>
    client.get(address + query(values));
