/*
 * Checks the app's start from outside: what it asks the backend for, in which language, what it
 * keeps for the next start, and how it recovers when answers fail, hang or make no sense. The
 * tests arm the sandbox before the app is opened or reloaded, then compare the page with the
 * requests that the sandbox has recorded. Where a test looks at a second start, it notes the
 * number of requests before the reload and judges only what came after. State passes from one
 * start to the next through the localStorage entry "root".
 */
import { pickBy } from 'es-toolkit';
import { type Sandbox, startSandbox } from '../sandbox/sandbox';
import { known } from '../src/core/airline/parameters';
import { expect, test } from './helpers/app';

test.use({ showsStartPicture: true });

const TRY_AGAIN = 'Try again';
/** The words for a failed start, as the backend has them, and as the app does before it has any texts. */
const LOAD_FAILED = /We can’t reach Marenne right now|We could not load the data/;

test('a first launch reaches home in the first language, after the start-up picture was seen', async ({
  app,
  page,
}) => {
  // The clock starts before the page is opened, so the two seconds include loading. Only a start
  // that is too quick fails here, a slow one doesn't.
  const start = Date.now();
  await app.openHome();
  expect(Date.now() - start).toBeGreaterThanOrEqual(2000);
  await expect(page.getByText('MISS:')).toHaveCount(0);
});

/** The questions asked since, each with its language. One that stands there twice was asked twice. */
const questionsTo = ({ requests }: Sandbox, since = 0) =>
  requests()
    .slice(since)
    .filter(({ method, path }) => method === 'GET' && /^\/(mobile|RESTv1|restv1|api|ip)\b/.test(path))
    .map(({ path, query, headers }) => `${headers['accept-language']} ${path}?${new URLSearchParams(query)}`);

/**
 * The question mark belongs to the match: questionsTo puts one after each path, also when the
 * query is empty. "en-US /mobile/pages?" is therefore found only if the pages were asked for
 * without any parameters.
 */
const EARLY = ['/mobile/parameters?', '/mobile/pages?', '/mobile/translations?', '/mobile/countries?'];

test('the start asks for nothing twice, and in its language, also when an answer comes late', async ({
  app,
  page,
  sandbox,
}) => {
  // While the texts are awaited for five seconds, whatever else needs them has time to ask a
  // second time, which would show as a duplicate.
  sandbox.answer({ path: '/mobile/translations', delayMs: 5000 });
  const expectEachOnce = (language: string, since?: number) => {
    const questions = questionsTo(sandbox, since);
    // A set drops what is repeated, so two equal questions make the left list longer than the
    // right one, and the failure shows which question it was. Sorting takes the order of arrival
    // out of the comparison.
    expect(questions.toSorted()).toEqual([...new Set(questions)].toSorted());
    expect(questions).toEqual(expect.arrayContaining(EARLY.map((address) => `${language} ${address}`)));
  };
  await app.openHome();
  expectEachOnce('en-US');
  // Who asks is said by the page's own requests as by the app's, the first of which come once home is drawn.
  await expect.poll(() => sandbox.requests('/mobile/settings').length).toBeGreaterThan(0);
  const [early, later] = ['/mobile/countries', '/mobile/settings'].map((path) => sandbox.requests(path)[0]);
  // Keeps the headers whose names begin with "x-", except those that go on with "device". The
  // count that follows is needed because toMatchObject would accept an empty object, and the
  // comparison would then prove nothing.
  const whoAsks = pickBy(later?.headers ?? {}, (_, name) => /^x-(?!device)/.test(name));
  expect(Object.keys(whoAsks)).toHaveLength(5);
  expect(early?.headers).toMatchObject(whoAsks);

  await app.changeLanguage('Tiếng Việt', 'Continue');
  await expect(app.button('Mở menu')).toBeVisible();
  // The language has to be in the storage before the reload, or the next start would have nothing
  // to read it from.
  await app.expectKept('root', 'vi-VN');
  // Serves as the index from which questionsTo reads: with 40 requests so far, slice(40) leaves
  // just those of the reload. Without it the same questions from the first start would count as
  // repeated.
  const before = sandbox.requests().length;
  await page.reload();
  await expect(app.button('Mở menu')).toBeVisible();
  expectEachOnce('vi-VN', before);
});

test.describe('on a device that speaks French, which the airline doesn’t', () => {
  test.use({ locale: 'fr-FR' });

  test('where the airline lists another language first, one answer brings all texts, and nothing of the start stays', async ({
    app,
    page,
    sandbox,
  }) => {
    const listed = await page.request.get(`${sandbox.url}/mobile/languages`);
    const { data } = await listed.json();
    // The list comes straight from the sandbox and is turned round, so the language that stood
    // last is now first. The Vietnamese menu button below shows that this one was taken, and not
    // English.
    sandbox.answer({ path: '/mobile/languages', body: { data: data.toReversed() } });
    await app.open();
    await expect(app.button('Mở menu')).toBeVisible();
    // A second request would mean that the start had first fetched texts in a language it then
    // gave up.
    expect(sandbox.requests('/mobile/translations')).toHaveLength(1);
    expect(await page.evaluate(() => globalThis.firstRequests)).toBeUndefined();
  });
});

test.describe('on a device that speaks Vietnamese', () => {
  test.use({ locale: 'vi-VN' });

  test('the first launch does, too', async ({ app }) => {
    await app.open();
    await expect(app.button('Mở menu')).toBeVisible();
  });
});

test('what fails once while the app’s script loads is asked for again by itself', async ({
  app,
  sandbox,
}) => {
  // Each path fails for one request only and answers normally from the second on. As the test
  // never presses a button, home can appear only if the app repeats the request itself.
  for (const path of ['/mobile/parameters', '/mobile/pages', '/RESTv1/cabinClasses'])
    sandbox.answer({ path, times: 1, status: 500 });
  await app.openHome();
});

test.describe('with its backend at another address', () => {
  // Without HTTPS the page may ask nobody but its own server.
  test.use({ bypassCSP: true });

  test('the next start asks that one alone, and for nothing twice', async ({ app, page, sandbox }) => {
    const elsewhere = await startSandbox();
    // Both backends name the same address, so the app learns it whichever of them it asks first.
    for (const { setParameter } of [sandbox, elsewhere]) {
      setParameter('feature_serverless', { enabled: true, baseUrl: elsewhere.url });
      setParameter('feature_onboarding', { enabled: false });
    }
    await app.openHome();
    // The reload mustn't come before the new address is kept, as the next start can use it from
    // its first request only if it is in the storage.
    await app.expectKept('root', elsewhere.url);
    // The last question of this page, a second after home is drawn.
    await expect.poll(() => elsewhere.requests('/RESTv1/cityPairs').length).toBe(1);
    // Each backend records its own requests, so each needs its own starting point: before[0] for
    // the old one, before[1] for the new one.
    const before = [sandbox, elsewhere].map(({ requests }) => requests().length);
    await page.reload();
    await expect(app.home).toBeVisible();
    // Of all that questionsTo lets through, only the question for /ip may still go to the old
    // backend. It reads "en-US /ip?", so its ending is enough to leave it out.
    expect(questionsTo(sandbox, before[0]).filter((question) => !question.endsWith(' /ip?'))).toEqual([]);
    const questions = questionsTo(elsewhere, before[1]);
    expect(questions.toSorted()).toEqual([...new Set(questions)].toSorted());
    expect(questions).toEqual(expect.arrayContaining(EARLY.map((address) => `en-US ${address}`)));
    await elsewhere.close();
  });
});

test('a reload keeps language and currency and asks for the parameters once', async ({
  app,
  page,
  sandbox,
}) => {
  // Reads the storage anew at each call, as polling needs. A missing entry or one without "system"
  // gives an empty object, so the poll goes on instead of failing on the first look.
  const kept = () => page.evaluate(() => JSON.parse(localStorage.getItem('root') ?? '{}').system ?? {});
  const choices = { language: 'en-US', currency: { code: 'USD' } };
  await app.openHome();
  await expect.poll(kept).toMatchObject(choices);
  const before = sandbox.requests('/mobile/parameters').length;
  await page.reload();
  await expect(app.home).toBeVisible();
  // Counted against the number before the reload, because a first launch may have asked for the
  // parameters more than once.
  expect(sandbox.requests('/mobile/parameters')).toHaveLength(before + 1);
  await expect.poll(kept).toMatchObject(choices);
});

for (const path of ['/mobile/countries', '/mobile/translations', '/mobile/pages', '/RESTv1/cabinClasses']) {
  test(`when ${path} fails, the traveller reads why and can try again`, async ({ app, page, sandbox }) => {
    // A first launch learns meanwhile which backend to use, and loads everything once more by itself.
    await app.openHome();
    await app.expectKept('root', sandbox.url);
    // Without "times" the failure lasts until clearAnswers, so a repeat by the app itself fails as
    // well and the message has to appear.
    sandbox.answer({ path, status: 500 });
    await page.reload();
    await expect(page.getByText(LOAD_FAILED)).toBeVisible();

    // The answers must be cleared before the click, or the new attempt would meet the same
    // failure.
    sandbox.clearAnswers();
    await app.button(TRY_AGAIN).click();
    await expect(app.home).toBeVisible();
  });
}

test('a first launch without network says so and recovers', async ({ app, page, sandbox }) => {
  // Only the addresses for data are cut off. The page and its script still arrive, as otherwise
  // there would be no app to say anything.
  sandbox.answer({ path: /^\/(mobile|RESTv1|api)\//, drop: true });
  await app.open();
  await expect(app.button(TRY_AGAIN)).toBeVisible();
  await expect(page.getByText('MISS:')).toHaveCount(0);

  sandbox.clearAnswers();
  await app.button(TRY_AGAIN).click();
  await expect(app.home).toBeVisible();
});

test('state that can’t be read counts as none', async ({ app, page, sandbox }) => {
  // An init script runs before the page's own scripts, so the app finds this entry at its very
  // first read. The text breaks off after "language", which makes JSON.parse throw.
  await page.addInitScript(() => localStorage.setItem('root', '{"system":{"language":'));
  await app.openHome();
  expect(sandbox.requests('/mobile/translations').length).toBeGreaterThan(0);
});

test('a backend that doesn’t answer is left for the built-in one, also where it was kept', async ({
  app,
  page,
  sandbox,
}) => {
  const nowhere = { enabled: true, baseUrl: 'https://localhost:1' };
  const keptAddress = () =>
    page.evaluate(() => JSON.parse(localStorage.getItem('root') ?? '{}').system?.serverlessConfigs.baseUrl);
  await app.openHome();
  await expect.poll(keptAddress).toBe(sandbox.url);

  sandbox.setParameter('feature_serverless', nowhere);
  // Puts the dead address into the storage as well and leaves the rest of the state as it was. If
  // there is no "root" at all, JSON.parse('') throws and the test stops here, rather than going on
  // with a state it has made up.
  await page.evaluate((serverlessConfigs) => {
    const { system, ...kept } = JSON.parse(localStorage.getItem('root') ?? '');
    localStorage.setItem('root', JSON.stringify({ ...kept, system: { ...system, serverlessConfigs } }));
  }, nowhere);
  // The first launch begins with the dead address in the storage, the second with what the first
  // has left there. The parameter names the dead address both times, so the app must not take it
  // up again.
  for (let launch = 1; launch <= 2; launch += 1) {
    await page.reload();
    await expect(app.home).toBeVisible();
    await expect.poll(keptAddress).toBeUndefined();
  }
});

test('home opens whatever the airline has made of its parameters', async ({ app, sandbox }) => {
  test.slow();
  for (const value of ['a text', 704, [null], {}, { enabled: true }]) {
    // Every known parameter gets the same unfitting value at once: a text, a number, a list with
    // null, an object without content, and one that is enabled but has no details. The one for
    // signing in is set after the loop, which would otherwise overwrite it.
    for (const key of Object.keys(known)) sandbox.setParameter(key, value);
    // The invitation to sign in would lay itself over home.
    sandbox.setParameter('feature_authentication', { enabled: false });
    await test.step(JSON.stringify(value), () => app.openHome());
  }
});

test('a release for phones keeps nobody out of the page, which is the newest anyway', async ({
  app,
  sandbox,
}) => {
  sandbox.setParameter('force_update', {
    android: { appVersion: '99.1', buildNumber: 1, force: true },
  });
  await app.openHome();
});

test('fonts and pictures that never arrive hold nobody up for long, and icons are there', async ({
  app,
  page,
  sandbox,
}) => {
  sandbox.answer({ path: /^\/(fonts\/|pictures\/|logo\.svg)/, delayMs: 600_000 });
  // The browser itself waits for the pictures, the traveller doesn't.
  await page.goto(sandbox.url, { waitUntil: 'commit' });
  // Playwright clicks only what is visible and not covered by something else, so this also shows
  // that the start-up picture is gone. The 15 seconds are far below the ten minutes for which the
  // pictures are held back.
  await app.home.click({ timeout: 15_000 });
  expect(await page.evaluate(() => document.fonts.check('12px icomoon'))).toBe(true);
});

test('a start that gets no answer offers to try again', async ({ app, page, sandbox }) => {
  // The answer is 90 seconds away, so the message has to come from the app's own limit for waiting
  // and not from a failed request.
  sandbox.answer({ path: '/mobile/countries', delayMs: 90_000 });
  // The message mustn't lie below the start-up picture.
  sandbox.answer({ path: '/logo.svg', delayMs: 600_000 });
  await page.goto(sandbox.url, { waitUntil: 'commit' });
  await expect(page.getByText(LOAD_FAILED)).toBeVisible();
  sandbox.clearAnswers();
  await app.button(TRY_AGAIN).click();
  await expect(app.home).toBeVisible();
});
