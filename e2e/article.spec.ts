import { expect, test } from './app';

const ARTICLE = '/mobile/articles/news-cabin';

test('an article that fails to load can be asked for again, and leads to the next one', async ({
  app,
  page,
  sandbox,
}) => {
  sandbox.answer({ path: ARTICLE, status: 500 });
  await app.open('/NewsDetail/news-cabin');
  await expect(app.button('Try again')).toBeVisible({ timeout: 15_000 });
  sandbox.clearAnswers();
  await app.button('Try again').click();
  await expect(page.getByText('The first aircraft with our new cabin')).toBeVisible();

  await page.getByRole('link', { name: 'The new menu comes from the market' }).click();
  await expect(page.getByText('Chef Mai Hạnh buys')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'THE NEW MENU COMES FROM THE MARKET' })).toBeVisible();
});

test('a link to an article that is gone says so', async ({ app, page }) => {
  await app.open('/NewsDetail/nowhere');
  await expect(page.getByText('This article is no longer here.')).toBeVisible({ timeout: 15_000 });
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
  await expect(page.getByRole('heading', { name: new URL(address).host })).toBeVisible({ timeout: 15_000 });

  // Whose page it is, the end tells.
  const disguised = `https://marenne.example.secure-login.${'account-'.repeat(5)}evil-domain.test/x`;
  await app.open(`/Webview?url=${encodeURIComponent(disguised)}`);
  await expect(page.getByRole('heading', { name: /^….*EVIL-DOMAIN\.TEST$/ })).toBeVisible({
    timeout: 15_000,
  });
});
