/*
 * Drives check-in in the browser through the seat step: by keyboard for three passengers, then
 * with seats kept, given up, lost to somebody else, or without a seat map. Each test books its own
 * flight in the sandbox and lets CheckInSteps walk through the pages. The seat that takeFreeSeat
 * returns is what later pages and boarding passes are compared with. Where a seat is to be lost,
 * the sandbox gives it away after the pick and before the confirmation, as the order decides which
 * case is tested.
 */
import { expect, test, tick } from './helpers/app';
import { CheckInSteps } from './helpers/checkInSteps';
import { Keys } from './helpers/keys';
import { takeFreeSeat } from './helpers/seatMap';

test('after the health questions everybody is asked for a seat in turn, by keyboard, too', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ days: [1], passengers: ['adult', 'adult', 'adult'] });
  const checkIn = new CheckInSteps(app);
  const keys = new Keys(page);
  await keys.listen();
  await checkIn.findBooking(locator);
  await checkIn.chooseFlight();
  // The order matters: the loop expects the health questions in this order, and the seat question
  // moves from the first of these names to the second.
  const names = ['Lan Tran', 'Minh Tran', 'Mai Tran'];
  await keys.choose(/^Continue$/);
  for (const name of names) {
    await keys.expectTitle(`${name} - Health questions`);
    await keys.choose(/^No$/, 'Space');
    await keys.choose(/^I have read everything$/);
  }
  // The title is awaited both before and after the count of dialogs. The first wait shows that the
  // seat question has come, the second that it is still there once only one dialog is left, so
  // that the keys below can't land in one that is closing.
  await keys.expectTitle('Choose a seat');
  // The dialog before has gone by now.
  await expect(page.getByRole('dialog')).toHaveCount(1);
  await keys.expectTitle('Choose a seat');

  // The way to the seats leads over everybody's cards.
  await keys.goTo(/MAI TRAN/);
  await keys.choose(/, available$/, 'Space');
  await keys.choose(/^Choose$/);
  // One choice has been made, Lan's, so the question has to pass to the second passenger without
  // anybody opening it.
  await keys.expectSaid(/Minh Tran: Choose a seat/);
});

test('a new seat belongs to whoever checks in, and is free for the others once they are unticked', async ({
  app,
  page,
  sandbox,
}) => {
  sandbox.setParameter('feature_health_check_questionnaire', { enabled: false });
  const { locator } = sandbox.book({ days: [1], passengers: ['adult', 'adult'] });
  const checkIn = new CheckInSteps(app);
  const [lan, minh] = [checkIn.passenger('Lan Tran'), checkIn.passenger('Minh Tran')];
  // Waits for the offer that follows the seats before going back. Without the wait, the step back
  // could start from the seat page and end one page too early.
  const goBack = async () => {
    await expect(app.button('No, thank you')).toBeVisible();
    await page.goBack();
  };
  await checkIn.begin(locator, 'Lan Tran');
  const seat = await takeFreeSeat(page);
  // Puts a hyphen before the last character if that is no digit: 12A becomes 12-A, as the pages
  // write it.
  const label = `Seat: ${seat.replace(/\D$/, '-$&')}`;
  await goBack();
  await expect(lan).toContainText(label);
  // A look at the flight costs nobody their seat.
  await page.goBack();
  // Lan's entry has to vanish first; otherwise the check after goOn could be met by the page that
  // was just left.
  await expect(lan).toBeHidden();
  await checkIn.goOn();
  await expect(lan).toContainText(label);
  // Unticking hides the seat but doesn't forget it: ticked again, Lan has the same one.
  await lan.click();
  await expect(lan).not.toContainText('Seat');
  await tick(lan);
  await expect(lan).toContainText(label);

  await checkIn.choosePassengers('Minh Tran');
  // Minh gets the very seat that Lan had, which shows that an unticked passenger's pick no longer
  // blocks it.
  expect(await takeFreeSeat(page)).toBe(seat);
  await goBack();
  // Lan comes back after Minh took the seat, so it stays with Minh and Lan has none. The next free
  // seat picked is therefore Lan's.
  await lan.click();
  await expect(minh).toContainText(label);
  await expect(lan).not.toContainText('Seat');
  await checkIn.goOn();
  const another = await takeFreeSeat(page);
  await app.button('Confirm').last().click();
  await checkIn.finishWithoutExtras('Lan Tran', 'Minh Tran');
  await expect(checkIn.pass('Lan Tran')).toContainText(another.replace(/\D$/, '-$&'));
  await expect(checkIn.pass('Minh Tran')).toContainText(seat.replace(/\D$/, '-$&'));
});

const MAP = '/mobile/oci/seatSelectionOptions';

test('who loses the seat that they have picked reads so, with the one that they have now', async ({
  app,
  page,
  sandbox,
}) => {
  sandbox.setParameter('feature_health_check_questionnaire', { enabled: false });
  // The passes tell who sits where, and come a moment later.
  const gate = { lateMs: 2000 };
  const { locator } = sandbox.book({ days: [1], passengers: ['adult', 'adult'], gate });
  const checkIn = new CheckInSteps(app);
  await checkIn.begin(locator, 'Lan Tran', 'Minh Tran');
  // The picks follow the order of the passengers: the first is Lan's, the second Minh's. Only the
  // second is given away below.
  const kept = await takeFreeSeat(page);
  const lost = await takeFreeSeat(page);
  await checkIn.refuseExtras();
  // The booking key is read from the app's own request for the seat map, so this has to come after
  // the map was loaded, and before confirm for the loss to show in the passes.
  sandbox.takeSeat(sandbox.requests(MAP)[0]?.query.bookingKey ?? '', lost);
  await checkIn.confirm();
  const asWritten = (seat: string) => seat.replace(/\D$/, '-$&');
  const news = page.getByText(/^Minh Tran has seat/);
  await expect(news).toHaveText(
    new RegExp(`^Minh Tran has seat \\d+-[A-K] now: ${asWritten(lost)} was no longer free.$`),
  );
  // Which seat Minh gets instead isn't known beforehand, so it is read from the sentence: "has
  // seat 14-C now" yields 14-C. It has its hyphen already and needs no asWritten.
  const seat = /seat (\S+) now/.exec(await news.innerText())?.[1] ?? 'none';
  await app.button('Close').last().click();
  await expect(checkIn.pass('Lan Tran')).toContainText(asWritten(kept));
  await expect(checkIn.pass('Minh Tran')).toContainText(seat);
});

test('who is refused because somebody was faster finds that seat taken, and checks in with another', async ({
  app,
  page,
  sandbox,
}) => {
  sandbox.setParameter('feature_health_check_questionnaire', { enabled: false });
  const { locator } = sandbox.book({ days: [1] });
  const checkIn = new CheckInSteps(app);
  await checkIn.begin(locator, 'Lan Tran');
  const lost = await takeFreeSeat(page);
  await checkIn.refuseExtras();
  sandbox.takeSeat(sandbox.requests(MAP)[0]?.query.bookingKey ?? '', lost);
  const body = { message: 'SelectedSeatIsAlreadyAssigned' };
  // Only one check-in is refused, so that the second attempt, with another seat, can succeed. The
  // seat is taken in the sandbox as well, since the refusal alone would leave it free on the map.
  sandbox.answer({ path: '/mobile/oci/checkIn', times: 1, status: 409, body });
  await checkIn.confirm();
  const news = page.getByText('Someone was faster', { exact: false });
  await expect(news).toBeVisible();
  await app.button('Close').last().click();
  await page.goBack();
  await page.goBack();
  await checkIn.goOn();
  // The news was closed with its dialog, yet has to be there again at the seats, where another one
  // is to be picked.
  await expect(news).toBeVisible();
  const another = await takeFreeSeat(page);
  await checkIn.finishWithoutExtras('Lan Tran');
  await expect(checkIn.pass('Lan Tran')).toContainText(another.replace(/\D$/, '-$&'));
});

test('a seat map that can’t be had is no matter to who has a seat, and the others may go on without', async ({
  app,
  page,
  sandbox,
}) => {
  sandbox.setParameter('feature_health_check_questionnaire', { enabled: false });
  // One seat for two passengers: Lan has it, Minh has none.
  const { locator } = sandbox.book({ days: [1], passengers: ['adult', 'adult'], seats: 1 });
  sandbox.answer({ path: MAP, status: 500 });
  const checkIn = new CheckInSteps(app);
  await checkIn.begin(locator, 'Lan Tran');
  await expect(app.button('No, thank you')).toBeVisible();
  // A check for something hidden passes at once on a page still loading. It says something only
  // because the button above has shown that the step after the seats is reached.
  await expect(page.getByText('We can’t reach Marenne right now.')).toBeHidden();
  await page.goBack();
  await checkIn.choosePassengers('Lan Tran', 'Minh Tran');
  await expect(page.getByText('We can’t reach Marenne right now.')).toBeVisible();
  // With Minh along, the failed map is reported, and Confirm still leads on without a seat.
  await app.button('Confirm').last().click();
  await checkIn.finishWithoutExtras('Lan Tran', 'Minh Tran');
});
