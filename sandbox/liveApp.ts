import type { Server } from 'node:http';
import { connect } from 'node:net';
import type { Answer, SandboxRequest } from './http';

/** Says in its headers that it answers in another encoding than it does here, where the text is plain again. */
const notForwarded = new Set(['content-encoding', 'content-length', 'transfer-encoding', 'connection']);

/** The app from the bundler that rebuilds it on every change, so that it has one origin with the backends. */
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

/** The bundler tells the open page of changes through a socket. */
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
