import axios, { type AxiosAdapter, AxiosHeaders } from 'axios';
import { type Answer, type Client, isForEverybody } from '@/core/backends/clients';
import { languageInUse } from '@/core/texts/languageInUse';

interface Question {
  language: string;
  /** The request that a browser's page has sent before the app's script was there. */
  sent?: XMLHttpRequest;
  answer?: Promise<Answer>;
}

/** What was asked, by backend and address, as long as the app starts. */
let questions: Map<string, Question> | undefined;

export const beginStart = () => {
  questions = globalThis.firstRequests ?? new Map();
};

/** Ends the start: from now on everything is asked for anew. */
export const endStart = () => {
  questions = undefined;
  globalThis.firstRequests = undefined;
};

/** The address whose answer has the texts of all languages. */
const TEXTS = '/mobile/translations';

/** Waits for the request that the page has sent. When that fails, the app's own goes out as usual. */
const takingOver =
  (sent: XMLHttpRequest): AxiosAdapter =>
  async (config) => {
    await new Promise((resolve) => {
      if (sent.readyState === XMLHttpRequest.DONE) resolve(undefined);
      sent.onloadend = resolve;
      sent.onprogress = ({ loaded, lengthComputable }) =>
        config.onDownloadProgress?.({ loaded, bytes: loaded, lengthComputable });
      config.signal?.addEventListener?.('abort', () => sent.abort());
    });
    const { status, statusText, responseText: data } = sent;
    if (status !== 200) return axios.getAdapter(axios.defaults.adapter)(config);
    const headers = AxiosHeaders.from(sent.getAllResponseHeaders());
    return { status, statusText, data, headers, config, request: sent };
  };

/**
 * Asks only once for what the start asks twice: its lists, the second time once it knows the backend. One answer does for both,
 * if backend and language are the same; while there is no language yet, any will do.
 */
export function oneAnswer(
  { defaults: { baseURL } }: Client,
  address: string,
  ask: (adapter?: AxiosAdapter) => Promise<Answer>,
): Promise<Answer> {
  if (!questions || !isForEverybody({ method: 'get', url: address })) return ask();
  // Only the airline's own backends are told the language.
  const language = baseURL && address !== TEXTS ? languageInUse() : '';
  const key = `${baseURL} ${address}`;
  const known = questions.get(key);
  const question = known && (!language || known.language === language) ? known : { language };
  questions.set(key, question);
  question.answer ??= ask(question.sent && takingOver(question.sent)).catch((error) => {
    questions?.delete(key);
    throw error;
  });
  return question.answer;
}
