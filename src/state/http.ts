import type { AxiosRequestConfig } from 'axios';
import { debounce } from 'es-toolkit';
import { App } from '@/core/airline/app';
import { type Answer, backendClients, type Client, LONGEST_READING_MS } from '@/core/backends/clients';
import { contentOf, readRecords, recordIn } from '@/core/records/reading';
import { oneAnswer } from './startAnswers';

type Send = (client: Client) => Promise<Answer>;

/** Options of a reading that is sent with a body, as the older API wants many. */
export const fetchOptions = { timeout: LONGEST_READING_MS };

/** Options of a request that helps, but isn't needed to go on. */
export const aside = { timeout: 10_000 };

/** How long a page waits while nothing comes: then it says so, and asks anew. */
export const LONGEST_SILENCE_MS = 20_000;

/** Waits for an answer for as long as something comes: a slow line isn't a lost one. */
export async function patiently(
  request: (options: AxiosRequestConfig) => Promise<Answer>,
  longestSilence = LONGEST_READING_MS,
): Promise<Answer> {
  const silence = new AbortController();
  const wait = debounce(() => silence.abort(), longestSilence);
  wait();
  try {
    return await request({ timeout: 0, signal: silence.signal, onDownloadProgress: wait });
  } finally {
    wait.cancel();
  }
}

/** Fetches what stands under an address. */
export const fetching =
  (address: string, longestSilence = LONGEST_SILENCE_MS): Send =>
  (client) =>
    oneAnswer(client, address, (adapter) =>
      patiently((options) => client.get(address, { ...options, adapter }), longestSilence),
    );

/** An address alone stands for the request that fetches it. */
type Request = string | Send;

/** Most requests have a form for each backend, of which one is switched on. Other requests are known to one backend alone. */
type Requests = Record<'sls' | 'api', Request> | { sls: Request } | { api: Request } | { velaApi: Request };

const send = (request: Request, client: Client) =>
  (typeof request === 'string' ? fetching(request) : request)(client);

/** Sends a request of whose answer nothing is read, or that is read in a way of its own. */
export function call(requests: Requests): Promise<Answer> {
  if ('velaApi' in requests) return send(requests.velaApi, backendClients.velaApi);
  const isOlder = 'api' in requests && !('sls' in requests && App.serverlessEnabled);
  return isOlder ? send(requests.api, backendClients.api) : send(requests.sls, backendClients.sls);
}

type Question<Read> = Requests & {
  /** Reads the older API's records, which are the app's own. */
  read: (content: unknown) => Read;
  /** Reads the serverless records, where they differ from the older ones. */
  readSls?: (content: unknown) => Read;
};

async function ask<Read>({ read, readSls = read, ...requests }: Question<Read>) {
  const shape = App.serverlessEnabled ? readSls : read;
  return [await call(requests), shape] as const;
}

/** Fetches a list, each record read by itself. */
export async function callForRecords<Read>(question: Question<Read | undefined>): Promise<Read[]> {
  const [answer, read] = await ask(question);
  return readRecords(contentOf(answer), read);
}

/** Fetches one record, which has to be there. */
export const callForRecord = async <Read>(question: Question<Read | undefined>): Promise<Read> =>
  recordIn(...(await ask(question)));

/** Fetches any other answer. After a save that is the record as it is now, or only the news that it is done. */
export async function callForAnswer<Read>(question: Question<Read>): Promise<Read> {
  const [answer, read] = await ask(question);
  return read(contentOf(answer));
}

type QueryValue = string | number | boolean | null | undefined;
type Query = Record<string, QueryValue>;

/** Writes "/countries/VNM/provinces" from path`/countries/${code}/provinces`, each value as one segment. */
export function path(texts: TemplateStringsArray, ...values: (string | number)[]): string {
  return String.raw({ raw: texts }, ...values.map(encodeURIComponent));
}

/** Encodes a value, but lets passenger counts read "ADT:2,INF:1" on the way, too. */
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

/** Fetches an answer that the backend has to work out first, so that it may take its time to begin. */
export const getPatiently =
  (address: string, values: Query = {}, longestSilence = LONGEST_READING_MS): Send =>
  (client) =>
    patiently((options) => client.get(address + query(values), options), longestSilence);
