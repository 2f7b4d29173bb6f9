import { expect, test } from './app';
import { PassengerStep } from './passengerStep';
import { throwAway } from './thrownAway';

test('who looks for a passport elsewhere finds the half-filled booking again', async ({ app, page }) => {
  const people = new PassengerStep(app, page);
  await app.openHome();
  await people.reach(['Child']);
  await people.enterName(1, 'Lan', 'Tran');
  await people.enterName(2, 'An', 'Tran');

  await throwAway(page);
  await expect(people.textField('First name', 1)).toHaveValue('Lan');
  await expect(people.textField('First name', 2)).toHaveValue('An');

  // A new address is a new visit.
  await app.openHome();
  await expect(app.button('Search flights')).toBeInViewport();
});
