/*
 * Searches with the option for the cheapest days, picks a day for the way back and checks that the
 * outbound price shown there reappears in the list of flights. The choice must also survive going
 * back.
 */
import { expect, test } from './helpers/app';
import { dayFromNow, SearchForm } from './helpers/searchForm';

test('lets the price decide when to fly; the flights cost what the days said', async ({ app, page }) => {
  await app.openHome();
  const form = new SearchForm(app, page);
  await form.enter(/Da Nang.*DAD/, /Ho Chi Minh.*SGN/, dayFromNow(20), dayFromNow(24));
  await page.getByRole('checkbox', { name: 'Show me the cheapest days' }).click();
  await form.search();

  const outbound = page.getByRole('radiogroup').first();
  const back = page.getByRole('radiogroup').last();
  await expect(page.getByRole('radiogroup')).toHaveCount(2);
  // The return may not come before the departure.
  const firstOfMonth = back.getByRole('radio').first();
  // The first day offered lies before the departure, so choosing it brings up a message.
  await firstOfMonth.click();
  await expect(page.getByText(/return/i).last()).toBeVisible();
  await app.button('Close').click();

  const february = page.getByRole('tab', { name: /^02-/ }).last();
  await february.click();
  await expect(february).toHaveAttribute('aria-selected', 'true');
  // Counting starts at 0, so this is the tenth day of the tab.
  const cheapest = back.getByRole('radio').nth(9);
  await cheapest.click();
  await expect(cheapest).toBeChecked();
  // The field above says the same day.
  const day = (await cheapest.innerText()).match(/\b\d\d\b(?=\s+\w+$)/)?.[0];
  // The day is the two digits before the last word of the tile; 10 has to give "10 Feb 2027".
  await expect(page.getByText(`${day} Feb 2027`)).toBeVisible();
  // Takes the first dollar amount with two decimals from the chosen outbound day.
  const price = /\$\d+\.\d\d/.exec(
    (await outbound.getByRole('radio', { checked: true }).textContent()) ?? '',
  )?.[0];
  await app.button('Continue').click();
  await expect(page.getByRole('radiogroup')).toHaveCount(0);
  await expect(page.getByText(String(price)).filter({ visible: true }).first()).toBeVisible();
  await page.goBack();
  await expect(cheapest).toBeChecked();
});
