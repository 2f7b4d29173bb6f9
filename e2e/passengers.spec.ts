import type { Page } from '@playwright/test';
import { defaultForms } from '@/forms/definitions/defaultForms';
import { expect, test } from './app';
import { PassengerStep } from './passengerStep';
import { PaymentStep } from './paymentStep';
import { dayFromNow } from './searchForm';

const LOYALTY_CHECK = /^\/api\/loyaltyIds/;
const BOOKINGS = /^\/mobile\/reservations$/;

const departure = dayFromNow(20);

const extras = (page: Page) => page.getByRole('heading', { name: 'Make your journey yours' });

const adultForm = defaultForms.bookingPassengerInformation?.adult ?? [];

const withAdultForm = (adult: unknown[]) => ({
  ...defaultForms,
  bookingPassengerInformation: { ...defaultForms.bookingPassengerInformation, adult },
});

test('a family fills in its forms, two infants swap laps, and all of it stands after a look at the flights', async ({
  app,
  page,
}) => {
  await app.openHome();
  const step = new PassengerStep(app, page);
  await step.reach(['Adult', 'Child', 'Infant', 'Infant'], departure);
  const names = ['Lan', 'Minh', 'Bao', 'An', 'Vy'];
  for (const [index, name] of names.entries()) await step.enterName(index + 1, name, 'Tran');

  await step.chooseLap(1, 'Mr Lan Tran');
  await step.chooseLap(2, 'Mr Minh Tran');
  await step.chooseLap(2, 'Mr Lan Tran');
  await expect(step.lap(1)).toHaveAccessibleName(/Mr Minh Tran$/);
  await expect(step.lap(2)).toHaveAccessibleName(/Mr Lan Tran$/);

  await step.turnBirthday(1, departure.subtract(30, 'year'));
  await app.button('Confirm').click();
  await step.textField('E-mail address', 1).fill('lan@');
  await step.passenger(3).click();
  await app.button('Back').click();
  await step.chooseFlight();

  for (const [index, name] of names.entries()) {
    await expect(step.textField('First name', index + 1)).toHaveValue(name);
  }
  await expect(step.lap(1)).toHaveAccessibleName(/Mr Minh Tran$/);
  await expect(step.lap(2)).toHaveAccessibleName(/Mr Lan Tran$/);
  await expect(step.textField('E-mail address', 1)).toHaveValue('lan@');
  await expect(step.choice('Date of birth', 1)).toHaveAccessibleName(
    new RegExp(String(departure.year() - 30)),
  );

  // A reload would lose all that, so the browser asks first.
  const asked = page.waitForEvent('dialog');
  await page.evaluate(() => setTimeout(() => location.reload()));
  const question = await asked;
  expect(question.type()).toBe('beforeunload');
  await question.dismiss();
  await expect(step.textField('First name', 1)).toHaveValue('Lan');
});

test('ages count on the day of departure, to the day', async ({ app, page }) => {
  await app.openHome();
  const step = new PassengerStep(app, page);
  await step.reach(['Child', 'Infant'], departure);
  const twelve = departure.subtract(12, 'year');
  const two = departure.subtract(2, 'year');

  for (const [position, refused, accepted] of [
    [1, twelve.add(1, 'day'), twelve],
    [2, two.add(1, 'day'), two],
    [2, twelve, twelve.add(1, 'day')],
    [3, two, two.add(1, 'day')],
  ] as const) {
    await step.turnBirthday(position, refused);
    await expect(page.getByText('doesn’t fit the traveller’s age group')).toBeVisible();
    await expect(app.button('Confirm')).toBeDisabled();
    await step.turnWheels(accepted);
    await app.button('Confirm').click();
    await expect(step.choice('Date of birth', position)).toHaveAccessibleName(
      new RegExp(accepted.format('DD MMM YYYY')),
    );
  }
});

test('the first mistake is named and takes the cursor, also in a folded form', async ({ app, page }) => {
  await app.openHome();
  const step = new PassengerStep(app, page);
  await step.reach([], departure);
  await step.enterName(1, 'Lan', '');
  await step.passenger(1).click();
  await app.button('Continue').last().click();
  await expect(page.getByText('Please enter the surname of traveller 1.')).toBeVisible();
  await app.button('Close').last().click();
  await expect(step.textField('Surname', 1)).toBeFocused();
  await expect(step.textField('Surname', 1)).toBeInViewport();
});

test('a member number that the club doesn’t know is pointed out; without it the journey goes on', async ({
  app,
  page,
  sandbox,
}) => {
  await app.openHome();
  const step = new PassengerStep(app, page);
  await step.reach([], departure);
  await step.enterAdult(1, 'Lan');
  const memberNumber = step.textField('Aurel member number', 1);
  await memberNumber.fill('A/../../x');
  await app.button('Continue').last().click();
  await expect(page.getByText('Please check the details of traveller Lan Tran.')).toBeVisible();
  expect(sandbox.requests(LOYALTY_CHECK)).toMatchObject([
    { path: '/api/loyaltyIds/A%2F..%2F..%2Fx', query: { firstName: 'Lan', lastName: 'Tran' } },
  ]);

  await app.button('Close').last().click();
  await expect(memberNumber).toBeFocused();
  await expect(memberNumber).toHaveAttribute('aria-invalid', 'true');
  await memberNumber.fill('');
  await app.button('Continue').last().click();
  await expect(extras(page)).toBeVisible();
});

test('what the airline asks for besides, and who wants no e-mail, stands in the reservation', async ({
  app,
  page,
  sandbox,
}) => {
  const favouriteDrink = { enabled: true, inputType: 'text', placeholder: 'favourite_drink' };
  // An editor's slip takes nothing else away.
  const slip = [null, { hologram: { enabled: true, inputType: 'hologram', validationRegex: '/[/' } }];
  sandbox.setParameter('form_input_definition', withAdultForm([...adultForm, ...slip, { favouriteDrink }]));
  await app.openHome();
  const step = new PassengerStep(app, page);
  await step.reach([], departure);
  await step.enterAdult(1, 'Lan');
  await step.textField('Aurel member number', 1).fill('AUREL123456');
  await page.getByRole('textbox', { name: /favourite_drink/ }).fill('Tea');
  await page.getByRole('checkbox', { name: 'By e-mail' }).press('Space');
  await app.button('Continue').last().click();
  await expect(extras(page)).toBeVisible();

  const payment = new PaymentStep(app, page);
  await payment.open();
  await payment.accept();
  await app.button('Pay later').click();
  await app.button('Confirm').click();
  await expect.poll(() => sandbox.requests(BOOKINGS)).toHaveLength(1);
  expect(sandbox.requests(BOOKINGS)[0]?.body).toMatchObject({
    passengers: [
      { reservationProfile: { favouriteDrink: 'Tea', loyaltyProgram: { number: 'AUREL123456' } } },
    ],
    velaMetadata: { emailItinerary: { behavior: 'NeverSend' } },
  });
});

test('a form can be filled in without a mouse', async ({ app, page }) => {
  await app.openHome();
  const step = new PassengerStep(app, page);
  await step.reach([], departure);
  const { keyboard } = page;
  await step.textField('First name', 1).focus();
  for (const text of ['Lan', '', 'Tran']) {
    await keyboard.type(text);
    await keyboard.press(text === 'Tran' ? 'Tab' : 'Enter');
  }
  await expect(step.choice('Date of birth', 1)).toBeFocused();
  await keyboard.press('Tab');
  await keyboard.press('Enter');
  await expect(page.getByRole('textbox', { name: 'Nationality' })).toBeFocused();
  await keyboard.type('viet');
  await page.getByRole('radio', { name: 'Vietnam' }).press('Space');
  await expect(app.button('Nationality: Vietnam')).toBeFocused();
  await keyboard.press('Tab');
  await expect(step.textField('Aurel member number', 1)).toBeFocused();
});

test('documents are asked for on the way abroad only', async ({ app, page, sandbox }) => {
  const documents = adultForm.flatMap((row) => row.documents ?? []);
  const inputs = documents.map((field) => ({ documents: { ...field, enabled: true } }));
  const abroad = { enabled: true, inputType: 'apis', label: 'travel_documents', inputs };
  sandbox.setParameter('form_input_definition', withAdultForm([...adultForm, { abroad }]));
  await app.openHome();
  const step = new PassengerStep(app, page);
  await step.reach([], departure, /Brisbane.*BNE/);
  await expect(page.getByRole('textbox', { name: 'Document number' })).toBeVisible();
});
