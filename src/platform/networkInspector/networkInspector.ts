import type { AxiosInstance, AxiosResponse, InternalAxiosRequestConfig } from 'axios';
import { redactAddress, redactBody, redactHeaders } from './redaction';

export interface RecordedRequest {
  id: number;
  method: string;
  url: string;
  startedAt: number;
  durationMs?: number;
  /** 0 when no answer came. */
  status?: number;
  requestHeaders: Record<string, string>;
  requestBody: string;
  responseHeaders: Record<string, string>;
  responseBody: string;
}

const KEPT = 200;

let recording = false;
let lastId = 0;
let requests: readonly RecordedRequest[] = [];
const listeners = new Set<() => void>();
const underWay = new WeakMap<InternalAxiosRequestConfig, number>();

function update(next: readonly RecordedRequest[]): void {
  requests = next;
  for (const listener of listeners) listener();
}

function recordStart(request: InternalAxiosRequestConfig): void {
  const url = request.url ?? '';
  lastId += 1;
  underWay.set(request, lastId);
  const entry: RecordedRequest = {
    id: lastId,
    method: (request.method ?? 'get').toUpperCase(),
    url: redactAddress(url),
    startedAt: Date.now(),
    requestHeaders: redactHeaders(request.headers.toJSON()),
    requestBody: redactBody(url, request.data),
    responseHeaders: {},
    responseBody: '',
  };
  update([entry, ...requests].slice(0, KEPT));
}

/** The body of an answer as it came: the app may change the records that it was read into. */
const answerOf = ({ request, data }: AxiosResponse) =>
  request?.responseType === '' ? request.responseText : data;

function recordEnd(request: InternalAxiosRequestConfig | undefined, response?: AxiosResponse): void {
  const id = request && underWay.get(request);
  if (!id) return;
  const end = (entry: RecordedRequest): RecordedRequest => ({
    ...entry,
    durationMs: Date.now() - entry.startedAt,
    status: response?.status ?? 0,
    responseHeaders: redactHeaders({ ...response?.headers }),
    responseBody: redactBody(entry.url, response && answerOf(response)),
  });
  update(requests.map((entry) => (entry.id === id ? end(entry) : entry)));
}

/** What the app's clients send and get back, for whoever looks into a fault on a device. Secrets are never kept. */
export const networkInspector = {
  start(): void {
    recording = true;
  },
  /** Call it before the client gets its own request hooks: those registered later run earlier. */
  watch(client: AxiosInstance): void {
    client.interceptors.request.use((request) => {
      if (recording) recordStart(request);
      return request;
    });
    client.interceptors.response.use(
      (response) => {
        // Nobody who waits for a large answer waits until it has been looked through for secrets, too.
        setTimeout(recordEnd, 0, response.config, response);
        return response;
      },
      (error) => {
        recordEnd(error?.config, error?.response);
        throw error;
      },
    );
  },
  /** Newest first; a new list after each change. */
  requests: () => requests,
  subscribe(listener: () => void): () => void {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
  clear: () => update([]),
};
