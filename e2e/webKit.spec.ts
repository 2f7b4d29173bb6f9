/*
 * Books a one-way trip from the first search to the payment in WebKit, driven by a helper of its
 * own instead of Playwright's page, and then asks the sandbox for the booking. Each press needs
 * the page or sheet that the one before it opened, so the order can't be changed. Without the
 * variable WEBKIT the test is skipped.
 */
import { expect, test } from './helpers/app';
import { GOOD_CARD } from './helpers/paymentStep';
import { dayFromNow } from './helpers/searchForm';
import { WebKit } from './helpers/webKit';

const { WEBKIT = '' } = process.env;

test('with Safari’s engine a seat is chosen, and a card pays for the trip', async ({ sandbox }, testInfo) => {
  // Skipping ends the test here, before a browser is started.
  test.skip(!WEBKIT, 'The variable WEBKIT names no driver.');
  // Outside the `try`, as there is nothing to close if the start fails.
  const browser = await WebKit.start(WEBKIT);
  /** A sheet has to lie where it can be seen: nobody can scroll to one that doesn't. */
  const answer = async (role: 'button' | 'radio', name: RegExp) => {
    // Pressing alone wouldn't show that the sheet is in view, so that is asked first.
    await browser.see(role, name);
    await browser.press(role, name);
  };
  try {
    await browser.open(sandbox.url);
    await browser.press('button', /^Search flights/);
    await answer('button', /^Close$/);

    await browser.press('button', /^To/);
    await browser.press('button', /^Ho Chi Minh/);
    await answer('button', /^Continue$/);
    // The first message waits for its script, and thus comes in another way.
    await browser.press('button', /^Search flights/);
    // The destination is chosen by now but no day, and the search answers with a message again.
    await answer('button', /^Close$/);
    await browser.press('radio', /^One way/);
    await browser.press('button', /^Departure/);
    await browser.see('button', /^Close$/);
    const day = dayFromNow(20);
    // The space before the day and the comma after it keep 5 from matching 15 or 25. Month and
    // year at the end tell apart equal days of other months.
    await browser.press('button', new RegExp(`^[^,]* ${day.format('D')}, .*${day.format('MMMM YYYY')}$`));
    await answer('button', /^Continue$/);
    await browser.press('button', /^Search flights/);

    await browser.press('button', /^Price from .*Seats left/);
    await browser.press('radio', /^Plus, /);
    await browser.press('button', /^Continue$/);

    await browser.type(/^First name/, 'Lan');
    await browser.type(/^Family name/, 'Tran');
    await browser.press('button', /^Date of birth/);
    await browser.choose(/^Year/, '1996');
    await answer('button', /^Confirm$/);
    await browser.type(/^E-mail address/, 'lan@example.com');
    await browser.type(/^Phone number/, '912345678');
    await browser.press('button', /^Nationality/);
    await answer('radio', /^Vietnam/);
    await browser.press('button', /^Continue$/);

    await browser.press('button', /^Seats/);
    // The first part passes over seats whose name speaks of an exit row, and the end takes only
    // those that are available.
    await browser.press('checkbox', /^(?!.*exit row).*, available$/);
    await answer('button', /^Choose$/);
    await browser.press('button', /^Continue$/);

    await browser.press('checkbox', /^I don’t carry any of these things/);
    await browser.press('button', /^Credit or debit card/);
    // Matches the bare name or one followed by a colon and a value, but no longer word or name
    // that begins alike.
    await browser.press('button', /^Country(:|$)/);
    await answer('radio', /^Vietnam/);
    await browser.press('button', /^Province or city/);
    await answer('radio', /^Đà Nẵng/);
    for (const [field, text] of Object.entries({
      'Card number': GOOD_CARD,
      'Name on the card': 'LAN TRAN',
      'Valid until': '1230',
      'Security code': '123',
      Address: '1 Bach Dang',
      City: 'Da Nang',
      'Postal code': '550000',
      'Mobile number': '912345678',
    })) {
      await browser.type(new RegExp(`^${field}`), text);
    }
    await browser.press('button', /^Confirm$/);
    await browser.see('heading', /^You’re booked!$/);
    // The arrays must have exactly these lengths: one booking with one seat and one payment. The
    // empty objects leave their contents open.
    expect(sandbox.reservations()).toMatchObject([{ seatSelections: [{}], paymentTransactions: [{}] }]);
  } finally {
    // Runs after a failure, too, so that the browser doesn't stay open.
    await browser.close(testInfo.outputPath('last.png'));
  }
});
