/*
 * Drives the app in a browser through its articles and the web pages it shows, with the sandbox
 * answering in place of a server. Tests open an address, follow what the page offers and check
 * where that leads. Those about the content of an article first fetch the sandbox's own answer,
 * put other HTML into it and register it for the same path. This has to come before the article is
 * opened, as the page would otherwise load the usual text. The table of editors becomes one test
 * for each entry.
 */
import { expect, test } from './helpers/app';
import { articleOfOldEditor, articleOfWebEditor, articleOfWordProcessor } from './helpers/editorsArticles';
import { expectForEverybody } from './helpers/wcag';

const ARTICLE = '/mobile/articles/news-cabin';

test('an article that fails to load can be asked for again, and leads to the next one', async ({
  app,
  page,
  sandbox,
}) => {
  // The failure has to be in place before the page asks for the article. It holds until the
  // answers are cleared, so that "Try again" then gets the usual article.
  sandbox.answer({ path: ARTICLE, status: 500 });
  await app.open('/NewsDetail/news-cabin');
  await expect(app.button('Try again')).toBeVisible();
  sandbox.clearAnswers();
  await app.button('Try again').click();
  await expect(page.getByText('The first aircraft with our new cabin')).toBeVisible();

  await page.getByRole('link', { name: 'A menu from the market' }).click();
  await expect(page.getByText('Chef Mai Hạnh buys')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'A MENU FROM THE MARKET' })).toBeVisible();
});

test('a link to an article that is gone says so', async ({ app, page }) => {
  await app.open('/NewsDetail/nowhere');
  await expect(page.getByText('This article is no longer here.')).toBeVisible();
  await app.button('Home').click();
  await expect(app.home).toBeVisible();
});

test('a web page that a link from outside opens is called by its address, not by a name of its own', async ({
  app,
  page,
  sandbox,
}) => {
  const address = `${sandbox.url}/site/news-cabin`;
  await app.open(`/Webview?url=${encodeURIComponent(address)}`);
  // The expected name is the host with its port, as the URL parser gives it, without the path.
  await expect(page.getByRole('heading', { name: new URL(address).host })).toBeVisible();

  // The end of an address tells whose page it is.
  const disguised = `https://marenne.example.secure-login.${'account-'.repeat(5)}evil-domain.test/x`;
  // The host is 85 characters long: 29 up to "secure-login.", 40 from the repeated "account-" and
  // 16 for the real domain. The pattern wants an ellipsis at the start and the domain whole at the
  // end, so a title cut at its end would fail.
  await app.open(`/Webview?url=${encodeURIComponent(disguised)}`);
  await expect(page.getByRole('heading', { name: /^….*EVIL-DOMAIN\.TEST$/ })).toBeVisible();
});

test('whoever is sent the address of an article from home reads it, too', async ({ app, page }) => {
  await app.openHome();
  await page
    .getByRole('link', { name: /lanterns/ })
    .first()
    .click();
  await expect(page).toHaveURL(/\/Webview\?url=/);
  // Leaving the app's document and coming back to the same address stands in for someone who was
  // sent it and never pressed the link in home.
  await page.goto('about:blank');
  await page.goBack();
  await expect(page.frameLocator('iframe').getByRole('heading').first()).toBeVisible();
});

test('a link to the app itself, within a web page, opens what it names', async ({ app, page, sandbox }) => {
  await app.open(`/Webview?url=${encodeURIComponent(`${sandbox.url}/NewsDetail/news-cabin`)}`);
  await expect(page.getByText('The first aircraft with our new cabin')).toBeVisible();
  await app.button('Back').last().click();
  await expect(app.home).toBeVisible();
});

const editors = [
  {
    editor: 'a word processor',
    html: articleOfWordProcessor,
    texts: [
      'Flights from Quy Nhon on 24 December are not operated.',
      'Your ticket stays valid.',
      'Kind of bag',
      '$12.00',
    ],
    unread: /Normal 0|Fees 2027/,
  },
  {
    editor: 'an older editor',
    html: articleOfOldEditor,
    texts: [
      'Tet holiday hours',
      'Counters open at 04:30.',
      'City',
      'Hue',
      'Bring your passport.',
      'Happy new year!',
    ],
  },
  {
    editor: 'an editor for web pages',
    html: articleOfWebEditor,
    texts: ['More about seats', 'All of them.', 'Book by Sunday', 'Pitch', '76 cm'],
    links: ['The cabin in two minutes', 'Open films.marenne.example', 'See the offers'],
    unread: /taken|display/,
  },
];

// An entry's own pattern replaces the default one, it doesn't add to it: only the older editor is
// checked for stray "<" and "undefined".
for (const { editor, html, texts, links = [], unread = /<|undefined/ } of editors) {
  test(`all that ${editor} has written can be read`, async ({ app, page, sandbox }) => {
    // Fetched before the answer is replaced, so everything but the HTML keeps the shape that the
    // sandbox gives it.
    const { data } = await (await page.request.get(sandbox.url + ARTICLE)).json();
    for (const content of data.contents) content.content = html;
    sandbox.answer({ path: ARTICLE, body: { data } });
    await app.open('/NewsDetail/news-cabin');
    // Without exact, "City" would match any longer text that contains it, and a locator that finds
    // several elements fails the check.
    for (const text of texts) await expect(page.getByText(text, { exact: true })).toBeVisible();
    for (const name of links) await expect(page.getByRole('link', { name })).toBeVisible();
    // A count of zero is also true of a page that is still empty, so this has to follow the checks
    // for visible texts.
    await expect(page.getByText(unread)).toHaveCount(0);
    // This link leads to a place that the article doesn't have.
    await expect(page.getByRole('link', { name: 'More about' })).toHaveCount(0);
    // Letters in the colour of what lies behind them are found here, too.
    await expectForEverybody(page);
  });
}

test('a link within an article leads to its heading', async ({ app, page, sandbox }) => {
  const { data } = await (await page.request.get(sandbox.url + ARTICLE)).json();
  // Sixty paragraphs before the heading keep it out of view at first, and sixty after it leave
  // room to scroll it up.
  const text = '<p>Much to read.</p>'.repeat(60);
  for (const content of data.contents) {
    content.content = `<p><a href="#fees">To the fees</a></p>${text}<h2><a name="fees"></a>What it costs</h2>${text}`;
  }
  sandbox.answer({ path: ARTICLE, body: { data } });
  await app.open('/NewsDetail/news-cabin');
  const heading = page.getByText('What it costs');
  await expect(heading).not.toBeInViewport();
  await page.getByRole('link', { name: 'To the fees' }).click();
  await expect(heading).toBeInViewport();
});

test('links to articles open them, however an editor has written them', async ({ app, page, sandbox }) => {
  const { data } = await (await page.request.get(sandbox.url + ARTICLE)).json();
  // The second form has no leading slash. Resolved the usual way against /NewsDetail/news-cabin it
  // would become /NewsDetail/NewsDetail/news-menu, which is no article.
  const links = ['/NewsDetail/news-menu', 'NewsDetail/news-menu', `${sandbox.url}/NewsDetail/news-menu`];
  for (const content of data.contents) {
    content.content = links.map((href, place) => `<p><a href="${href}">Menu ${place}</a></p>`).join('');
  }
  sandbox.answer({ path: ARTICLE, body: { data } });
  // The keys are 0, 1 and 2, the same numbers that stand in the names of the links and, further
  // down, in the titles of the messages.
  for (const place of links.keys()) {
    await app.open('/NewsDetail/news-cabin');
    await page.getByRole('link', { name: `Menu ${place}` }).click();
    await expect(page.getByText('Chef Mai Hạnh buys')).toBeVisible();
    await page.goBack();
    await expect(page.getByRole('link', { name: `Menu ${place}` })).toBeVisible();
  }

  const localizedInfo = links.map((actionLink, place) => [
    {
      languageCode: 'en-US',
      title: `Message ${place}`,
      message: 'Menu',
      actionLinkType: 'in_app_route',
      actionLink,
    },
  ]);
  const createdAt = new Date().toISOString();
  const messages = localizedInfo.map((info, id) => ({ id: `${id}`, createdAt, localizedInfo: info }));
  // The null and the empty object come first on purpose: entries without content must not keep the
  // three real messages from being listed.
  sandbox.answer({ path: '/mobile/pushNotifications', body: { data: [null, {}, ...messages] } });
  await app.openHome();
  await app.button('Messages').click();
  for (const place of links.keys()) {
    await page.getByRole('link', { name: `Message ${place}` }).click();
    await expect(page.getByText('Chef Mai Hạnh buys')).toBeVisible();
    await page.goBack();
  }
});
