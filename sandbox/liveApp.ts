import type { Server } from 'node:http';
import { connect } from 'node:net';
import type { Answer, SandboxRequest } from './http';

/** The bundler's headers about encoding and connection, which aren't true any more when the text is passed on. */
const notForwarded = new Set(['content-encoding', 'content-length', 'transfer-encoding', 'connection']);

/** Passes on the app from the bundler that rebuilds it on every change, so that it has one origin with the backends. */
export async function serveLiveApp(
  appUrl: string,
  { method, path, query, headers }: SandboxRequest,
): Promise<Answer | undefined> {
  if (method !== 'GET') return undefined;
  const address = new URL(path, appUrl);
  address.search = new URLSearchParams(query).toString();
  const answer = await fetch(address, { headers: { accept: headers.accept ?? '*/*' } });
  return {
    status: answer.status,
    body: Buffer.from(await answer.arrayBuffer()),
    headers: Object.fromEntries([...answer.headers].filter(([name]) => !notForwarded.has(name))),
  };
}

/** Passes on the sockets through which the bundler tells an open page of changes. */
export function forwardSockets(server: Server, appUrl: string): void {
  const { hostname, port } = new URL(appUrl);
  server.on('upgrade', ({ method, url, rawHeaders }, socket, head) => {
    const bundler = connect(Number(port), hostname, () => {
      const lines = rawHeaders.flatMap((name, place) =>
        place % 2 ? [] : [`${name}: ${rawHeaders[place + 1]}`],
      );
      bundler.write(`${[`${method} ${url} HTTP/1.1`, ...lines].join('\r\n')}\r\n\r\n`);
      bundler.write(head);
      bundler.pipe(socket).pipe(bundler);
    });
    bundler.on('error', () => socket.destroy());
    socket.on('error', () => bundler.destroy());
  });
}
