/*
 * Changes the language in the middle of things and checks that the texts follow while what the
 * traveller has entered stays. The translations are delayed or cut off after home has opened, so
 * that just the change is affected and not the first load. Names, dates and airports are then
 * compared in the form that each language gives them.
 */
import { expect, test } from './helpers/app';
import { PassengerStep } from './helpers/passengerStep';
import { dayFromNow, SearchForm } from './helpers/searchForm';

test('another language changes every text and never shows a raw key', async ({ app, page, sandbox }) => {
  await app.openHome();
  sandbox.answer({ path: '/mobile/translations', delayMs: 700 });

  // Watches the page for as long as the change takes.
  await page.evaluate(() => {
    // The list is put on the global object so that a later `evaluate` can read what was seen in
    // between.
    const seen: string[] = [];
    Object.assign(globalThis, { rawKeys: seen });
    new MutationObserver(() => {
      const text = document.getElementById('root')?.textContent ?? '';
      // Looks for “MISS:” or for three lowercase words joined by underscores: “a_b_c” counts as a
      // raw key, “a_b” does not. Looking at the page after the change alone would miss a key that
      // shows for a moment.
      if (/MISS:|[a-z]+_[a-z]+_[a-z]+/.test(text)) seen.push(text);
    }).observe(document.body, { childList: true, subtree: true, characterData: true });
  });
  await app.changeLanguage('Tiếng Việt', 'Continue');

  await expect(page.getByRole('button', { name: 'Mở menu' })).toBeVisible();
  await expect(page.getByText('Offers of the week')).toHaveCount(0);
  expect(await page.evaluate(() => (globalThis as unknown as { rawKeys: string[] }).rawKeys)).toEqual([]);
  await app.button('Thông báo').click();
  await expect(page.getByText('Biển đang gọi')).toBeVisible();
});

test('a language that can’t be had changes nothing; once it is there, it leaves the search as it was', async ({
  app,
  page,
}) => {
  await app.openHome();
  const form = new SearchForm(app, page);
  const departure = dayFromNow(20);
  // These come on top of the adult who is there from the start, which makes the two adults and one
  // child expected at the end.
  await new PassengerStep(app, page).bring(['Adult', 'Child']);
  await form.chooseAirport('From', /Da Nang.*DAD/);
  await form.chooseAirport('To', /Ho Chi Minh.*SGN/);
  await form.chooseDays(dayFromNow(20), dayFromNow(25));
  await page.context().setOffline(true);
  await app.changeLanguage('Tiếng Việt', 'Continue');
  // Waits for the failure before the connection returns; otherwise the change might still succeed.
  await expect(app.button('Try again')).toBeVisible();
  await page.context().setOffline(false);
  await app.button('Close').last().click();
  await expect(app.button(/^EN/)).toBeVisible();
  await expect(app.button(/^Currency:/)).toBeVisible();
  await expect(page.getByText('MISS:')).toHaveCount(0);
  await expect(app.button(/^To.*SGN/)).toBeVisible();
  await expect(page.getByRole('group', { name: 'Departure' })).toContainText(departure.format('DD MMM YYYY'));
  // Opens the list of airports to see that its names are still English too, then closes it without
  // choosing.
  await app
    .button(/^From.*DAD/)
    .first()
    .click();
  await expect(app.button(/^Da Nang.*DAD/)).toBeVisible();
  await app.button('Close').last().click();

  await app.changeLanguage('Tiếng Việt', 'Continue');
  await expect(page.getByRole('button', { name: 'Mở menu' })).toBeVisible();
  await expect(app.button(/^Từ Đà Nẵng \(DAD\)/)).toBeVisible();
  await expect(app.button(/^Đến .*\(SGN\)/)).toBeVisible();
  // The same day is written differently: 5 March is “05 Mar” with its year in English, and 5/3
  // with its year in Vietnamese.
  await expect(page.getByRole('group', { name: 'Ngày đi' })).toContainText(departure.format('D/M/YYYY'));
  await expect(app.button(/^Hành khách.*2 người lớn.*1 trẻ em/)).toBeVisible();
});

test('in Vietnamese a name that is typed in the order of papers stands in the right fields', async ({
  app,
  page,
}) => {
  await app.openHome();
  await new SearchForm(app, page).enter(/Da Nang.*DAD/, /Ho Chi Minh.*SGN/, dayFromNow(20));
  await app.changeLanguage('Tiếng Việt', 'Continue');
  await app.button('Tìm chuyến bay').click();
  await app
    .button(/^Giá từ/)
    .first()
    .click();
  await page.getByRole('radio', { name: /^Light/ }).click();
  await app.button('Tiếp tục').last().click();

  await page.getByRole('textbox', { name: 'Họ', exact: true }).click();
  // Only the first field is clicked. Enter has to lead on to the next one, so a wrong order of
  // fields would put “Mai” somewhere else.
  for (const part of ['Phạm', 'Thị Ngọc', 'Mai']) {
    await page.keyboard.type(part);
    await page.keyboard.press('Enter');
  }
  await expect(page.getByRole('textbox', { name: 'Tên', exact: true })).toHaveValue('Mai');
  await app.button('Tiếp tục').last().click();
  // The question about the birthday repeats the whole name, without the accents that were typed.
  await expect(page.getByText('ngày sinh của hành khách Pham Thi Ngoc Mai')).toBeVisible();
});
