/*
 * Pays with cards that the airline takes its time over, and checks that the app calls the payment
 * unconfirmed until the outcome is known. `beforeEach` makes the review outlast a test,
 * `unconfirmed` finds the dialog shown meanwhile, and `endReviews` brings the decision at the
 * moment a test chooses. Trips, bags and check-in are each followed through both states. The last
 * test turns the review off and has the refusal come in words alone.
 */
import type { Page } from '@playwright/test';
import { type App, expect } from './helpers/app';
import { addBagTo } from './helpers/baggage';
import { test } from './helpers/checkInSteps';
import { GOOD_CARD, PaymentStep } from './helpers/paymentStep';

// Some airlines look at a card for some minutes before they book or refuse it. Until then nobody knows, and nobody says more.

const REFUSED_CARD = '4000000000000002';

/** Notes words that show, wherever a traveller is, and however short. */
async function notePassingWords(page: Page, words: RegExp): Promise<string[]> {
  const read: string[] = [];
  // The function stays available to the page across page loads, while the list lives in the test.
  // The caller gets that same list and sees it grow, so it has to be read at the end.
  await page.exposeFunction('noteText', (text: string) => void read.push(text));
  // The script is sent to the browser as text and can't reach the variables out here. The pattern
  // therefore travels as its source, loses its flags and gets `i` anew: `/refused|declined/` also
  // finds “Declined”.
  await page.addInitScript((source) => {
    const pattern = new RegExp(source, 'i');
    const { noteText } = window as unknown as { noteText: (text: string) => void };
    // An observer sees words that are gone again before an ordinary expectation would look for
    // them.
    new MutationObserver((changes) => {
      for (const node of changes.flatMap(({ addedNodes }) => Array.from(addedNodes))) {
        const text = node instanceof HTMLElement ? node.textContent : '';
        if (pattern.test(text)) noteText(text);
      }
    }).observe(document, { childList: true, subtree: true });
  }, words.source);
  return read;
}

const unconfirmed = ({ page }: App) =>
  page.getByRole('dialog').getByText(/^Your payment for booking \w+ isn’t confirmed yet\./);

/**
 * A missing booking gives `undefined` and not 0, so it can't pass for a booking without bags.
 */
const bagsIn = (booking: { ancillaryPurchases: { ancillaryItem?: { key: string } }[] } | undefined) =>
  booking?.ancillaryPurchases.filter(({ ancillaryItem }) => ancillaryItem?.key === 'bag-20').length;

test.beforeEach(({ sandbox }) => {
  // That is 600,000 ms, or ten minutes. No decision comes by itself within a test; it waits for
  // `endReviews`.
  sandbox.setManners({ reviewMs: 10 * 60_000 });
});

test('a new trip whose card is looked at is kept, never called refused, and told once it is paid', async ({
  app,
  page,
  sandbox,
}) => {
  // Has to come before the app is opened, since an init script doesn't reach a document that is
  // already loaded.
  const refusals = await notePassingWords(page, /refused|declined/);
  const payment = new PaymentStep(app, page);
  await payment.reach();
  await payment.payBy(GOOD_CARD);
  await expect(unconfirmed(app)).toContainText(/The booking is kept for you until /);
  await app.button('To the booking').click();
  await app.button('Pay now').click();
  await payment.chooseCard(GOOD_CARD);
  // This second attempt only brings up the warning. It is closed without paying, so a single
  // transaction is expected at the end.
  await app.button('Confirm').click();
  await expect(
    page.getByText(/^An earlier payment isn’t confirmed yet, and may still go through/),
  ).toBeVisible();
  await app.button('Close').click();

  await app.openHome();
  await expect(page.getByText(/^Your payment for booking \w+ isn’t confirmed yet/)).toBeVisible();
  sandbox.endReviews();
  await app.expectMessage(/^Your payment for booking \w+ has arrived/);
  expect(sandbox.reservations()).toHaveLength(1);
  expect(sandbox.reservations()[0]?.paymentTransactions).toHaveLength(1);
  expect(refusals).toEqual([]);
});

test('a new trip whose card is refused after all waits for another one, until a time that is named', async ({
  app,
  page,
  sandbox,
}) => {
  const payment = new PaymentStep(app, page);
  await payment.reach();
  await payment.payBy(REFUSED_CARD);
  await expect(unconfirmed(app)).toBeVisible();
  await app.button('Close').click();
  // The first dialog is closed before the decision falls, so the refusal has to come to the
  // traveller unasked.
  sandbox.endReviews();
  const refused = page.getByRole('dialog').getByText(/^The payment was refused\./);
  await expect(refused).toContainText('is still waiting to be paid.');
  await expect(refused).toContainText(/You have until .* to pay/);
  expect(sandbox.reservations()[0]?.bookingInformation.cancellation).toBeNull();
});

// `as const` keeps each entry a fixed triple, so that `card` is typed as a card and `news` as a
// pattern, not each as a mixture of all three.
for (const [end, card, news] of [
  ['is paid', GOOD_CARD, /^Your payment for booking \w+ has arrived/],
  ['is refused after all', REFUSED_CARD, /^The payment was refused\./],
] as const) {
  test(`a bag whose card is looked at stays in the booking while nobody knows, and ${end}`, async ({
    app,
    page,
    sandbox,
  }) => {
    const { locator } = sandbox.book({ fare: 'Light' });
    await addBagTo(app, locator);
    await new PaymentStep(app, page).payBy(card);
    await expect(unconfirmed(app)).toBeVisible();
    await app.button('Close').click();
    await app.openHome();
    await expect(page.getByText(`Your payment for booking ${locator} isn’t confirmed yet.`)).toBeVisible();
    expect(bagsIn(sandbox.reservations()[0])).toBe(1);
    sandbox.endReviews();
    await expect(page.getByText(news)).toBeVisible();
    // The one bag seen during the review stays if the card was good, and is taken out again if it
    // was refused.
    expect(bagsIn(sandbox.reservations()[0])).toBe(card === GOOD_CARD ? 1 : 0);
  });
}

test('at check-in nobody is asked anything while the card for a bag is looked at, and all check in afterwards', async ({
  app,
  page,
  sandbox,
  checkIn,
}) => {
  const { locator } = sandbox.book({ days: [1], fare: 'Light', seats: true });
  await checkIn.begin(locator, 'Lan Tran');
  await checkIn.confirmWithBag();
  await new PaymentStep(app, page).payBy(GOOD_CARD);
  await expect(unconfirmed(app)).toBeVisible();
  await app.button('Close').click();
  // The decision comes after the check-in was left, so the traveller is sent back to begin it
  // again.
  sandbox.endReviews();
  await app.expectMessage(/has arrived.*please open the check-in again/);
  await checkIn.begin(locator, 'Lan Tran');
  await checkIn.finishWithoutExtras('Lan Tran');
});

test('a refusal in mere words is quoted, and nobody says that it is one', async ({ app, page, sandbox }) => {
  // A review time of 0 undoes what `beforeEach` has set, so the answer comes at once.
  sandbox.setManners({ reviewMs: 0, quietRefusals: 'words' });
  const payment = new PaymentStep(app, page);
  await payment.reach();
  await payment.payBy(REFUSED_CARD);
  await expect(page.getByRole('dialog').getByText(/Your payment isn’t confirmed yet/)).toBeVisible();
  expect(sandbox.reservations()).toEqual([]);
});
