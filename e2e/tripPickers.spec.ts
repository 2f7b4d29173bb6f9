/*
 * Tries the pickers for airports and days in the search form. The first two tests let the sandbox
 * fail at first and then press the button that tries again; the second does the rest by keyboard.
 * The third sets two days and changes one at a time, checking that the other stays.
 */
import { expect, test } from './helpers/app';
import { dayFromNow, SearchForm } from './helpers/searchForm';

test('airports are found without accents, and only those that the origin serves are offered', async ({
  app,
  page,
  sandbox,
}) => {
  sandbox.setParameter('feature_destination_suggestion', undefined);
  await app.openHome();
  await app.changeLanguage('Tiếng Việt', 'Continue');
  await app.button(/^Từ/).first().click();
  await expect(page.locator('input:focus')).toBeVisible();
  await page.keyboard.type('da nang');
  await expect(app.button(/DAD/)).toHaveCount(1);

  // Prepared before the origin is chosen, because that choice asks for the airports again. It
  // fails once, so the retry gets a real answer.
  sandbox.answer({ path: '/mobile/airports', times: 1, status: 500 });
  await app.button(/DAD/).click();
  await app.button('Thử lại').click();
  await expect(app.button(/SGN/)).toBeVisible();
  // The origin's own field still names it; the list below doesn't.
  await expect(app.button(/DAD/)).toHaveCount(1);
});

test('days are chosen with the keyboard alone, after a failed load too', async ({ app, page, sandbox }) => {
  sandbox.setParameter('feature_destination_suggestion', undefined);
  await app.openHome();
  await app.button(/^From/).first().click();
  await app.button(/DAD/).click();
  // Four requests fail, and later ones are answered as usual. It has to be set before SGN is
  // chosen, which completes the route whose dates are loaded.
  sandbox.answer({ path: '/mobile/travelOptions/availableDates', times: 4, status: 500 });
  await app.button(/SGN/).click();
  await app.button('Continue').click();

  await app.button('Choose a day').first().click();
  await app.button('Try again').click();
  // Matches names that end in a day and a year, such as "Monday, March 8, 2027", and leaves out
  // the days that can't be chosen.
  const days = app.button(/ \d+, .*\d{4}$/).and(page.locator(':enabled'));
  await expect(days.first()).toBeVisible();
  await app.button('Close').focus();
  await page.keyboard.press('Tab');
  await expect(days.first()).toBeFocused();
  // The first Enter takes the departure, the arrow moves to another day, and the second Enter
  // takes the return.
  for (const key of ['Enter', 'ArrowDown', 'Enter']) await page.keyboard.press(key);
  await expect(app.button(/, Departure/)).toBeVisible();
  await expect(app.button(/, Return/)).toBeVisible();
});

test('each date field changes its own day, and so does each day above the calendar', async ({
  app,
  page,
}) => {
  await app.openHome();
  const form = new SearchForm(app, page);
  await form.chooseAirport('From', /DAD/);
  await form.chooseAirport('To', /SGN/);
  await form.chooseDays(dayFromNow(10), dayFromNow(14));
  const field = (name: string) => page.getByRole('group', { name }).getByRole('button');

  await field('Return').click();
  await app.calendarDay(dayFromNow(12)).click();
  await app.button('Continue').click();
  await expect(field('Departure')).toContainText(dayFromNow(10).format('DD MMM YYYY'));
  await expect(field('Return')).toContainText(dayFromNow(12).format('DD MMM YYYY'));

  await field('Departure').click();
  // The calendar was opened from Departure, but this switches it to Return. So day 13 replaces day
  // 12, and the departure stays at day 10.
  await page.getByRole('radio', { name: /^Return \d/ }).click();
  await app.calendarDay(dayFromNow(13)).click();
  await app.button('Continue').click();
  await expect(field('Departure')).toContainText(dayFromNow(10).format('DD MMM YYYY'));
  await expect(field('Return')).toContainText(dayFromNow(13).format('DD MMM YYYY'));
});
