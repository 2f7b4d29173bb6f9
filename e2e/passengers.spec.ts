import type { FormDefinition } from '@/app/core/records/form';
import { defaultForms } from '@/forms/definitions/defaultForms';
import { expect, test } from './app';
import { PassengerStep } from './passengerStep';
import { dayFromNow } from './searchForm';

const LOYALTY_CHECK = /^\/api\/loyaltyIds/;

const departure = dayFromNow(20);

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

test('a member number reaches the loyalty club whole, whatever is typed', async ({ app, page, sandbox }) => {
  await app.openHome();
  const step = new PassengerStep(app, page);
  await step.reach([], departure);
  await step.enterName(1, 'Lan', 'Tran');
  await step.textField('Aurel member number', 1).fill('A/../../x');
  await app.button('Continue').last().click();
  await expect.poll(() => sandbox.requests(LOYALTY_CHECK)).toHaveLength(1);
  expect(sandbox.requests(LOYALTY_CHECK)[0]).toMatchObject({
    path: '/api/loyaltyIds/A%2F..%2F..%2Fx',
    query: { firstName: 'Lan', lastName: 'Tran' },
  });
});

test('a member with complete details goes on to the extras', async ({ app, page }) => {
  await app.openHome();
  const step = new PassengerStep(app, page);
  await step.reach([], departure);
  await step.enterName(1, 'Lan', 'Tran');
  await step.turnBirthday(1, departure.subtract(30, 'year'));
  await app.button('Confirm').click();
  await step.choice('Nationality', 1).click();
  await page.getByRole('radio', { name: 'Vietnam' }).click();
  await step.textField('Aurel member number', 1).fill('AUREL123456');
  await step.textField('E-mail address', 1).fill('lan@example.com');
  await step.textField('Phone number', 1).fill('912345678');
  await app.button('Continue').last().click();
  await expect(page.getByText('Extras').first()).toBeVisible();
});

test('the airline can ask for more, and for documents on the way abroad', async ({ app, page, sandbox }) => {
  const { adult = [] } = defaultForms.bookingPassengerInformation ?? {};
  const more: FormDefinition = [
    { favouriteDrink: { enabled: true, inputType: 'text', placeholder: 'favourite_drink' } },
    {
      abroad: {
        enabled: true,
        inputType: 'apis',
        label: 'travel_documents',
        inputs: adult
          .filter((row) => 'documents' in row)
          .map(({ documents }) => ({ documents: { ...documents, enabled: true } })),
      },
    },
  ];
  sandbox.setParameter('form_input_definition', {
    ...defaultForms,
    bookingPassengerInformation: {
      ...defaultForms.bookingPassengerInformation,
      adult: [...adult, ...more],
    },
  });
  await app.openHome();
  const step = new PassengerStep(app, page);
  await step.reach([], departure, /Bangkok.*BKK/);
  await expect(page.getByRole('textbox', { name: /favourite_drink/ })).toBeVisible();
  await expect(page.getByRole('textbox', { name: 'Document number' })).toBeVisible();
});
