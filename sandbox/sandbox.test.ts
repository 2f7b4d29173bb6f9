/*
 * Exercises a running sandbox over HTTP, the way an app would, and through the control methods
 * that it offers to tests. One sandbox serves the whole file and is reset before each test, so
 * rules, parameters and logged requests don't leak from one to the next. Tests that need a second
 * sandbox or a built app start their own and close it themselves.
 */
import { mkdir, mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Sandbox, startSandbox } from './sandbox';

let sandbox: Sandbox;

beforeAll(async () => {
  // No port is given, so any free one is taken and addresses must be built from `sandbox.url`.
  sandbox = await startSandbox();
});
beforeEach(() => sandbox.reset());
afterAll(() => sandbox.close());

async function get(path: string, language = 'en-US') {
  const response = await fetch(sandbox.url + path, { headers: { 'accept-language': language } });
  // `JSON.parse` throws on an empty text, so an empty body is read as null.
  return { status: response.status, body: JSON.parse((await response.text()) || 'null') };
}

interface Parameter {
  key: string;
  value: unknown;
}

/**
 * Gives undefined when the key isn't in the list, which the tests use to see that a parameter was
 * taken out.
 */
async function parameter(key: string): Promise<unknown> {
  const { body } = await get('/mobile/parameters');
  return (body.data as Parameter[]).find((candidate) => candidate.key === key)?.value;
}

test('answers all that the app asks for at start', async () => {
  const inEnvelope = [
    '/mobile/parameters',
    '/mobile/countries',
    '/mobile/languages',
    '/mobile/translations',
    '/mobile/airports',
    '/mobile/airports?departureAirport=SYD',
    '/mobile/pages',
    '/mobile/currencies?countryCode=',
  ];
  // These answer with the list itself as the body, without `data` around it.
  const whole = ['/RESTv1/cabinClasses', '/RESTv1/cityPairs', '/restv1/serviceRequests'];
  // The path is passed as the message, so a failure names the address that came back empty.
  for (const path of inEnvelope) expect((await get(path)).body.data.length, path).toBeGreaterThan(0);
  for (const path of whole) expect((await get(path)).body.length, path).toBeGreaterThan(0);
  expect(await parameter('feature_serverless')).toEqual({ enabled: true, baseUrl: sandbox.url });
});

test('every picture, page and article that the content names can be opened', async () => {
  // Goes from pages to their modules to the posts of each, and picks addresses out of the JSON
  // text, up to the next quotation mark. That finds them at any depth, also inside HTML.
  const { body } = await get('/mobile/pages');
  const addresses = new Set<string>();
  for (const page of body.data) {
    for (const { moduleId } of page.pageModules) {
      const posts = JSON.stringify((await get(`/mobile/modules/${moduleId}/posts`, 'vi-VN')).body);
      for (const [address] of posts.matchAll(/http:[^"]+/g)) addresses.add(address);
    }
  }
  addresses.delete('');
  // Without this lower bound the test would pass if the pattern found nothing at all.
  expect(addresses.size).toBeGreaterThan(40);
  const missing = [];
  // Failures are gathered first, so the message lists all missing addresses at once.
  for (const address of addresses) if (!(await fetch(address)).ok) missing.push(address);
  expect(missing).toEqual([]);
});

test('content begins with the language that was asked for', async () => {
  const title = async (language: string) =>
    (await get('/mobile/articles/hanoi', language)).body.data.contents[0].title;
  expect([await title('en-US'), await title('vi-VN')]).toEqual(['Hanoi', 'Hà Nội']);
});

test('a rule fails one request, the next one is answered as usual', async () => {
  // The rule is used up by the first request. The log holds both, with the status that was really
  // sent.
  sandbox.answer({ path: '/mobile/countries', times: 1, status: 503, body: { message: 'closed' } });
  expect(await get('/mobile/countries')).toEqual({ status: 503, body: { message: 'closed' } });
  expect((await get('/mobile/countries')).status).toBe(200);
  expect(sandbox.requests(/countries$/).map(({ status }) => status)).toEqual([503, 200]);
});

test('a rule can cut the connection or only hold an answer back', async () => {
  // The pattern is matched against the path with its query, so other countries would still get an
  // answer.
  sandbox.answer({ path: /^\/mobile\/currencies\?countryCode=VN/, drop: true });
  await expect(get('/mobile/currencies?countryCode=VN')).rejects.toThrow();
  sandbox.answer({ path: '/mobile/languages', delayMs: 60 });
  const start = performance.now();
  expect((await get('/mobile/languages')).body.data).toHaveLength(2);
  // The answer is held for 60 ms but only 50 are demanded, which leaves room for inexact timers.
  expect(performance.now() - start).toBeGreaterThan(50);
});

test('two sandboxes keep their parameters apart, and a reset brings the usual ones back', async () => {
  const other = await startSandbox();
  other.setParameter('maxTotalPassengers', 2);
  expect(await parameter('maxTotalPassengers')).toBe(9);
  await other.close();

  sandbox.setParameter('maxTotalPassengers', undefined);
  expect(await parameter('maxTotalPassengers')).toBeUndefined();
  sandbox.reset();
  expect(await parameter('maxTotalPassengers')).toBe(9);
});

test('the controls work by request, too', async () => {
  // Without a body `JSON.stringify` gives undefined, so GET and DELETE send none, as `fetch`
  // requires for GET.
  const control = (method: string, path: string, body?: unknown) =>
    fetch(`${sandbox.url}/__sandbox/${path}`, { method, body: JSON.stringify(body) });
  // JSON has no regular expressions, so the pattern travels as text between slashes. This one
  // covers `/mobile/airports`.
  await control('POST', 'answers', { path: '/^/mobile/air/', status: 500 });
  expect((await get('/mobile/airports')).status).toBe(500);
  await control('DELETE', 'answers');
  expect((await get('/mobile/airports')).status).toBe(200);
  await control('PUT', 'parameters/LimitDestination', 3);
  expect(await parameter('LimitDestination')).toBe(3);
  const { data } = await (await control('GET', 'requests?path=/mobile/airports')).json();
  // The two are the 500 and the 200 from above: clearing the answers leaves the log alone, and
  // requests to the controls aren't recorded.
  expect(data).toHaveLength(2);
});

test('a message that was read stays read', async () => {
  const unread = async () =>
    (await get('/mobile/pushNotifications')).body.data.filter(({ read }: { read: boolean }) => !read);
  const before = await unread();
  // Needs at least one unread message in a fresh state.
  await fetch(`${sandbox.url}/mobile/pushNotifications/${before[0].id}/read`, { method: 'PUT' });
  expect(await unread()).toHaveLength(before.length - 1);
});

test('serves the built app, with its page for every address that only the app knows and the scripts of earlier versions', async () => {
  const appDir = await mkdtemp(join(tmpdir(), 'app-'));
  await writeFile(join(appDir, 'index.html'), '<title>App</title>');
  await writeFile(join(appDir, 'app.js'), 'start()');
  const withApp = await startSandbox({ appDir });
  // Gives the text of a good answer and the bare status of any other, so one `expect` covers both.
  const ask = async (path: string, accept: string) => {
    const response = await fetch(withApp.url + path, { headers: { accept } });
    return response.ok ? response.text() : response.status;
  };
  expect(await ask('/app.js', '*/*')).toBe('start()');
  expect(await ask('/NewsDetail/42', 'text/html')).toBe('<title>App</title>');
  expect(await ask('/mobile/unknown', 'application/json')).toBe(404);
  // Plain dots would be resolved by `fetch` before sending. With encoded slashes the path arrives
  // as written, and must not lead out of the folder.
  expect(await ask('/..%2f..%2fetc%2fhostname', '*/*')).toBe(404);

  const nextDir = await mkdtemp(join(tmpdir(), 'app-'));
  await writeFile(join(nextDir, 'index.html'), '<title>Next</title>');
  await mkdir(join(appDir, '_expo'));
  await writeFile(join(appDir, '_expo/page-1.js'), 'draw()');
  withApp.publish(nextDir);
  expect(await ask('/', 'text/html')).toBe('<title>Next</title>');
  // The earlier build stays behind the new one, but only its script under `_expo` is still found;
  // its `app.js` is not.
  expect(await ask('/_expo/page-1.js', '*/*')).toBe('draw()');
  expect(await ask('/app.js', '*/*')).toBe(404);
  withApp.publish(nextDir, { keepsEarlier: false });
  expect(await ask('/_expo/page-1.js', '*/*')).toBe(404);

  const policy = (await fetch(withApp.url)).headers.get('content-security-policy') ?? '';
  expect(policy).toContain("frame-ancestors 'self'");
  // The pattern stops at a semicolon, so it looks at the script directive alone.
  expect(policy).not.toMatch(/script-src[^;]*unsafe/);
  await withApp.close();
  for (const dir of [appDir, nextDir]) await rm(dir, { recursive: true });
});
