import { debounce } from 'es-toolkit';
import { type Answer, backendClients, type Client } from '@/app/core/clients';
import { App } from '@/app/core/constants/app';
import { contentOf, readRecords, recordIn } from '@/app/core/records/reading';
import type { Shape } from '@/app/core/shapes';
import { oneAnswer } from './startAnswers';

type Send = (client: Client) => Promise<Answer>;

/** Sends a request that both backends know, in the form of the one that is switched on. */
export const call = ({ sls, api }: { sls: Send; api: Send }): Promise<Answer> =>
  App.serverlessEnabled ? sls(backendClients.sls) : api(backendClients.api);

/** For how long a page waits while nothing comes: it then says so, and asks anew. */
export const LONGEST_SILENCE_MS = 20_000;

/** Reads an address for as long as something comes: a slow line isn't a lost one. */
export const reading =
  (address: string, longestSilence = LONGEST_SILENCE_MS): Send =>
  (client) =>
    oneAnswer(client, address, async (adapter) => {
      const silence = new AbortController();
      const wait = debounce(() => silence.abort(), longestSilence);
      wait();
      try {
        const { signal } = silence;
        return await client.get(address, { timeout: 0, signal, onDownloadProgress: wait, adapter });
      } finally {
        wait.cancel();
      }
    });

interface Question<Read> {
  /** An address stands for the request that reads it. */
  sls: string | Send;
  api: string | Send;
  /** The older API's records are the app's own. */
  read: Shape<Read>;
  /** Makes them of the serverless ones, where these are others. */
  readSls?: Shape<Read>;
}

async function ask<Read>({ sls, api, read, readSls = read }: Question<Read>) {
  const [send, shape] = App.serverlessEnabled ? [sls, readSls] : [api, read];
  const client = App.serverlessEnabled ? backendClients.sls : backendClients.api;
  const answer = await (typeof send === 'string' ? reading(send) : send)(client);
  return [answer, shape] as const;
}

/** Reads a list of records that both backends know, each record by itself. */
export async function callForRecords<Read>(question: Question<Read>): Promise<Read[]> {
  const [answer, read] = await ask(question);
  return readRecords(contentOf(answer), read);
}

/** Reads one record that both backends know, and that has to be there. */
export const callForRecord = async <Read>(question: Question<Read>): Promise<Read> =>
  recordIn(...(await ask(question)));

/** Has both backends save something. They may answer with the record as it is now, or only that it is done. */
export async function callToSave<Read>(question: Question<Read>): Promise<Read | undefined> {
  const [answer, read] = await ask(question);
  return read(contentOf(answer));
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
  (address: string, values: Query = {}): Send =>
  (client) =>
    client.get(address + query(values));
