import { readFile } from 'node:fs/promises';
import { extname, join, resolve, sep } from 'node:path';
import type { Answer, SandboxRequest } from './http';

const picturesDir = join(__dirname, 'pictures');
const forAYear = 'public, max-age=31536000, immutable';

const contentTypes: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};

export async function servePicture({ method, path }: SandboxRequest): Promise<Answer | undefined> {
  const name = /^\/pictures\/([\w.-]+)$/.exec(path)?.[1];
  if (method !== 'GET' || !name) return undefined;
  return serveFile(join(picturesDir, name), forAYear);
}

/** A file of the built app, or its page for an address that only the app itself knows. */
export async function serveApp(appDir: string, request: SandboxRequest): Promise<Answer | undefined> {
  if (request.method !== 'GET') return undefined;
  const root = resolve(appDir);
  const file = resolve(root, `.${decodeURIComponent(request.path)}`);
  if (file !== root && !file.startsWith(root + sep)) return undefined;
  // The build puts a hash of the content into the names below /_expo/.
  const cache = request.path.startsWith('/_expo/') ? forAYear : 'no-cache';
  const asksForPage = Boolean(request.headers.accept?.includes('text/html')) || request.path === '/';
  return (
    (await serveFile(file, cache)) ??
    (asksForPage ? serveFile(join(root, 'index.html'), 'no-cache') : undefined)
  );
}

async function serveFile(file: string, cacheControl: string): Promise<Answer | undefined> {
  try {
    return {
      status: 200,
      body: await readFile(file),
      headers: {
        'Content-Type': contentTypes[extname(file)] ?? 'application/octet-stream',
        'Cache-Control': cacheControl,
      },
    };
  } catch {
    return undefined;
  }
}
