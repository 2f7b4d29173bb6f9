import { createHash } from 'node:crypto';
import { readFile } from 'node:fs/promises';
import { basename, extname, join, resolve, sep } from 'node:path';
import { acceptedEncodings } from './compress';
import type { Answer, SandboxRequest } from './http';

const picturesDir = join(__dirname, 'pictures');
const forAYear = 'public, max-age=31536000, immutable';

/** Hashes of the two scripts in the frames that talk to a card's bank. A browser's console names a new one. */
const frameScripts = [
  "'sha256-TfnEi+XwCQBgd1fRGh3GVZCdhqU00RcJ8pGpXva8o/I='",
  "'sha256-QkN31LZ2lotnRvv0KuRNgqRzPreFr64W9ipUJTv6Ca8='",
];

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

/**
 * Headers that keep other pages' scripts and frames away from the page that takes card numbers. Every server of the app has to
 * send them. Banks and payment services stand in frames, so any secure page may be framed.
 */
const pageProtection = {
  'Content-Security-Policy': [
    "default-src 'self'",
    `script-src 'self' ${frameScripts.join(' ')}`,
    "style-src 'self' 'unsafe-inline'",
    "img-src 'self' https: data: blob:",
    "font-src 'self' data:",
    "connect-src 'self' https: data:",
    "frame-src 'self' https: data:",
    "form-action 'self' https:",
    "object-src 'none'",
    "base-uri 'none'",
    // A payment page in a frame comes back to the app's own address.
    "frame-ancestors 'self'",
  ].join('; '),
  'Referrer-Policy': 'strict-origin-when-cross-origin',
  'Strict-Transport-Security': 'max-age=31536000',
};

/**
 * The card's bank stands in a frame without an address of its own, where Firefox doesn't know who `'self'` is. Servers with HTTPS
 * allow it all the same.
 */
const protectionAt = (origin: string) => ({
  ...pageProtection,
  'Content-Security-Policy': pageProtection['Content-Security-Policy'].replace(
    "frame-src 'self'",
    `frame-src 'self' ${origin}`,
  ),
});

/**
 * The header that keeps a page which has opened the app from steering it. "signed-in.html" goes without: the windows of Google
 * and Facebook come back to it, and with this header the app couldn't read there what they say.
 */
const aloneInItsWindow = { 'Cross-Origin-Opener-Policy': 'same-origin-allow-popups' };

export async function servePicture(request: SandboxRequest): Promise<Answer | undefined> {
  const { method, path } = request;
  const name = /^\/pictures\/([\w.-]+)$/.exec(path)?.[1];
  if (method !== 'GET' || !name) return undefined;
  return serveFile(join(picturesDir, name), forAYear, request);
}

/** Whether a file may be kept for good: in these folders the build puts a hash of the content into the names. */
const isNamedByContent = (path: string) => /^\/(_expo|assets)\//.test(path);

function fileIn(appDir: string, path: string): string | undefined {
  const root = resolve(appDir);
  const file = resolve(root, `.${decodeURIComponent(path)}`);
  return file === root || file.startsWith(root + sep) ? file : undefined;
}

/**
 * A file of the built app, or its page for an address that only the app itself knows. Browsers with an earlier version open
 * still get the scripts of that one. Any other missing file has no answer here: a browser would keep a page sent in place of a
 * script for as long as the script.
 */
export async function serveApp(
  [newest = '', ...earlier]: readonly string[],
  request: SandboxRequest,
): Promise<Answer | undefined> {
  const { method, path, headers } = request;
  if (method !== 'GET') return undefined;
  const isLasting = isNamedByContent(path);
  for (const appDir of isLasting ? [newest, ...earlier] : [newest]) {
    const file = fileIn(appDir, path);
    const answer = file && (await serveFile(file, isLasting ? forAYear : 'no-cache', request));
    if (answer) return answer;
  }
  const asksForPage = Boolean(headers.accept?.includes('text/html')) || path === '/';
  return asksForPage ? serveFile(join(newest, 'index.html'), 'no-cache', request) : undefined;
}

/** Sends a file, compressed where the build has such a copy. A browser that has kept the same file is only told so. */
async function serveFile(
  file: string,
  cacheControl: string,
  request: SandboxRequest,
): Promise<Answer | undefined> {
  const isPacked = acceptedEncodings(request).includes('br');
  try {
    const packed = isPacked ? await readFile(`${file}.br`).catch(() => undefined) : undefined;
    const body = packed ?? (await readFile(file));
    const tag = `"${createHash('sha1').update(body).digest('base64url')}"`;
    const isKept = request.headers['if-none-match'] === tag;
    return {
      status: isKept ? 304 : 200,
      body: isKept ? undefined : body,
      headers: {
        'Content-Type': contentTypes[extname(file)] ?? 'application/octet-stream',
        'Cache-Control': cacheControl,
        ETag: tag,
        'X-Content-Type-Options': 'nosniff',
        ...(extname(file) === '.html' && protectionAt(request.origin)),
        ...(basename(file) === 'index.html' && aloneInItsWindow),
        ...(packed && { 'Content-Encoding': 'br' }),
      },
    };
  } catch {
    return undefined;
  }
}
