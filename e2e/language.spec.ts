import { expect, test } from './app';

test('another language changes every text and never shows a raw key', async ({ app, page, sandbox }) => {
  await app.openHome();
  sandbox.answer({ path: '/mobile/translations', delayMs: 700 });

  // Watches the page for as long as the change takes.
  await page.evaluate(() => {
    const seen: string[] = [];
    Object.assign(globalThis, { rawKeys: seen });
    new MutationObserver(() => {
      const text = document.getElementById('root')?.textContent ?? '';
      if (/MISS:|[a-z]+_[a-z]+_[a-z]+/.test(text)) seen.push(text);
    }).observe(document.body, { childList: true, subtree: true, characterData: true });
  });
  await app.changeLanguage('Tiếng Việt', 'Continue');

  await expect(page.getByRole('button', { name: 'Mở menu' })).toBeVisible();
  await expect(page.getByText('Offers of the week')).toHaveCount(0);
  expect(await page.evaluate(() => (globalThis as unknown as { rawKeys: string[] }).rawKeys)).toEqual([]);
});

test('when the texts of the other language don’t come, the old ones stay', async ({ app, page, sandbox }) => {
  await app.openHome();
  sandbox.answer({ path: '/mobile/translations', status: 500 });
  await app.changeLanguage('Tiếng Việt', 'Continue');
  await page.waitForTimeout(1500);
  await expect(app.home).toBeVisible();
  await expect(page.getByText('MISS:')).toHaveCount(0);
});
