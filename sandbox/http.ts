import type { IncomingHttpHeaders, ServerResponse } from 'node:http';
import { Refusal } from './refusal';

export interface SandboxRequest {
  method: string;
  path: string;
  query: Record<string, string>;
  /** The parts of the path that stand in place of the route's `:names`. */
  params: Record<string, string>;
  headers: IncomingHttpHeaders;
  body: unknown;
  /** The address under which the caller reached this server; links and pictures are built on it. */
  origin: string;
  language: string;
}

/** The members of a sent record, unchecked, with the types that the caller expects. */
export const fieldsOf = <Fields = Record<string, string>>({ body }: Pick<SandboxRequest, 'body'>) =>
  (body ?? {}) as Partial<Fields>;

/** The fields that somebody has filled in on a page. */
export const formOf = ({ body }: Pick<SandboxRequest, 'body'>) => new URLSearchParams(String(body ?? ''));

export interface Answer {
  /** 0 cuts the connection instead: the caller never learns what came of the request. */
  status: number;
  body?: string | Buffer;
  headers?: Record<string, string>;
}

/** Answers a request; a handler that gives back nothing has done what it was asked. */
// biome-ignore lint/suspicious/noConfusingVoidType: so that it needn't end in "return"
export type Handler = (request: SandboxRequest) => Answer | void | Promise<Answer | void>;

/** An answer with the payload as the whole body, as the reservation system sends it. */
export function whole(payload: unknown, status = 200): Answer {
  return {
    status,
    body: JSON.stringify(payload),
    headers: { 'Content-Type': 'application/json; charset=utf-8' },
  };
}

/** An answer with the payload in the envelope of the mobile backend and of the older one. */
export function data(payload: unknown): Answer {
  return whole({ data: payload });
}

export function done(): Answer {
  return { status: 204 };
}

export function text(body: string, type = 'text/plain'): Answer {
  return { status: 200, body, headers: { 'Content-Type': `${type}; charset=utf-8` } };
}

export const html = (page: string) => text(page, 'text/html');

export function refuse(status: number, message: string, details: Record<string, unknown> = {}): Answer {
  return whole({ statusCode: status, message, ...details }, status);
}

interface Route {
  method: string;
  /** The path as it was registered, with its `:names`. */
  path: string;
  segments: string[];
  handler: (request: SandboxRequest) => Promise<Answer>;
}

export class Router {
  private readonly routes: Route[] = [];

  get(path: string, handler: Handler): void {
    this.add('GET', path, handler);
  }

  post(path: string, handler: Handler): void {
    this.add('POST', path, handler);
  }

  put(path: string, handler: Handler): void {
    this.add('PUT', path, handler);
  }

  delete(path: string, handler: Handler): void {
    this.add('DELETE', path, handler);
  }

  find(method: string, path: string): (Route & { params: Record<string, string> }) | undefined {
    const segments = path.split('/');
    for (const route of this.routes) {
      const params = route.method === method ? matchSegments(route.segments, segments) : undefined;
      if (params) return { ...route, params };
    }
    return undefined;
  }

  private add(method: string, path: string, handler: Handler): void {
    this.routes.push({ method, path, segments: path.split('/'), handler: answering(handler) });
  }
}

/** Turns a refusal that a handler throws into an answer. */
const answering =
  (handler: Handler): Route['handler'] =>
  async (request) => {
    try {
      return (await handler(request)) ?? done();
    } catch (error) {
      if (error instanceof Refusal) return refuse(error.status, error.message);
      throw error;
    }
  };

function matchSegments(pattern: string[], segments: string[]): Record<string, string> | undefined {
  if (pattern.length !== segments.length) return undefined;
  const params: Record<string, string> = {};
  for (const [index, expected] of pattern.entries()) {
    const actual = segments[index] ?? '';
    if (expected.startsWith(':') && actual !== '') params[expected.slice(1)] = decodeURIComponent(actual);
    else if (expected !== actual) return undefined;
  }
  return params;
}

// Every header that the app sends. A browser refuses the whole request when one of them is missing here.
const allowedHeaders = [
  'authorization',
  'accept-language',
  'content-type',
  'uuid',
  'x-app-platform',
  'x-app-firebaseidtoken',
  'x-app-timezone',
  'x-app-version',
  'x-app-build',
  'x-app-id',
  'x-device-id',
  'x-orsina-distributionchannel',
  'x-orsina-accounttype',
  'x-apple-authorization-code',
  'x-apple-refresh-token',
  'paypal-client-metadata-id',
].join(', ');

const commonHeaders = {
  'Access-Control-Allow-Origin': '*',
  'Access-Control-Allow-Methods': 'GET, POST, PUT, DELETE, OPTIONS',
  'Access-Control-Allow-Headers': allowedHeaders,
  'Access-Control-Max-Age': '600',
  // Without this, browsers hide the date from pages of other origins, which then go by the device's own clock.
  'Access-Control-Expose-Headers': 'Date',
  'Cache-Control': 'no-store',
};

export function send(response: ServerResponse, answer: Answer): void {
  // The date comes from the clock that tests set, like every other time in the sandbox.
  const now = new Date().toUTCString();
  response.writeHead(answer.status, { ...commonHeaders, Date: now, ...answer.headers });
  response.end(answer.body);
}

/**
 * Cuts the connection in the middle of the answer. Without a beginning, a browser takes the connection for one
 * that had grown old, and by itself sends the request again on every other one that it keeps open.
 */
export function cutOff(response: ServerResponse): void {
  response.writeHead(200, { ...commonHeaders, 'Content-Length': '1' });
  response.flushHeaders();
  response.socket?.destroySoon();
}
