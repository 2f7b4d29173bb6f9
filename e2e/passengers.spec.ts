/*
 * Fills in the travellers' forms in many ways and checks what is refused, what is kept and what
 * ends up in the reservation. PassengerStep leads to the forms and enters people by their
 * position, starting at 1; PaymentStep then books without paying, so that the sandbox has a
 * reservation or a request to compare with the entries. The shared departure day is what ages are
 * counted from. Some tests first change the form definition in the sandbox, which has to happen
 * before the app opens. The last group signs in and looks at details that come from the account.
 */
import type { Page } from '@playwright/test';
import { defaultForms } from '@/forms/definitions/defaultForms';
import { readyPeople } from '../sandbox/accounts/readyPeople';
import { expect, pressUntil, test, withAccounts } from './helpers/app';
import { PassengerStep } from './helpers/passengerStep';
import { PaymentStep } from './helpers/paymentStep';
import { dayFromNow } from './helpers/searchForm';
import { takeExitSeat, takeFreeSeat } from './helpers/seatMap';

const LOYALTY_CHECK = /^\/api\/loyaltyIds/;
/**
 * Ends at the collection itself, so requests for anything below that path don't count as bookings.
 */
const BOOKINGS = /^\/mobile\/reservations$/;

const departure = dayFromNow(20);

const extras = (page: Page) => page.getByRole('heading', { name: 'Make your journey yours' });

const adultForm = defaultForms.bookingPassengerInformation?.adult ?? [];

/**
 * Exchanges the form of one kind of traveller. The two spreads keep the other forms and the other
 * kinds, and the changed entry comes last so that it wins over the default.
 */
const withForm = (type: string, form: unknown[]) => ({
  ...defaultForms,
  bookingPassengerInformation: { ...defaultForms.bookingPassengerInformation, [type]: form },
});

test('a family fills in its forms, two infants swap laps, and all of it stands after a look at the flights', async ({
  app,
  page,
}) => {
  await app.openHome();
  const step = new PassengerStep(app, page);
  // The list is added to the one adult who is there from the start, so this makes five travellers:
  // adults at 1 and 2, a child at 3, infants at 4 and 5.
  await step.reach(['Adult', 'Child', 'Infant', 'Infant'], departure);
  const names = ['Lan', 'Minh', 'Bao', 'An', 'Vy'];
  for (const [index, name] of names.entries()) await step.enterName(index + 1, name, 'Tran');

  await step.chooseLap(1, 'Mr Lan Tran');
  await step.chooseLap(2, 'Mr Minh Tran');
  // The second infant asks for a lap that is taken. The first infant has to move to Minh's lap,
  // which has just become free, so that no adult holds two.
  await step.chooseLap(2, 'Mr Lan Tran');
  await expect(step.lap(1)).toHaveAccessibleName(/Mr Minh Tran$/);
  await expect(step.lap(2)).toHaveAccessibleName(/Mr Lan Tran$/);

  await step.turnBirthday(1, departure.subtract(30, 'year'));
  await app.button('Confirm').click();
  // Unfinished on purpose: entries that wouldn't pass a check must survive the way back too.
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
  // The timer lets evaluate return before the page tries to leave; otherwise the call would be
  // caught up in the question. Browsers ask it only on a page that the user has touched, which the
  // steps above have seen to.
  await page.evaluate(() => setTimeout(() => location.reload()));
  const question = await asked;
  expect(question.type()).toBe('beforeunload');
  // Dismissing means staying, so the form must still hold its entries.
  await question.dismiss();
  await expect(step.textField('First name', 1)).toHaveValue('Lan');
});

test('whoever takes the infant over gives back a seat at the exit, reads why, and chooses another', async ({
  app,
  page,
  sandbox,
}) => {
  const step = new PassengerStep(app, page);
  const payment = new PaymentStep(app, page);
  const seats = app.button(/^Seats/);
  const exitSeats = page.getByRole('checkbox', { name: /exit row.*, available$/ });
  await app.openHome();
  await step.reach(['Adult', 'Infant'], departure);
  await step.enterAdult(1, 'Lan');
  await step.enterAdult(2, 'Minh');
  await step.enterPerson(3, 'Bao', 1);
  // With the infant on Minh's lap, Lan is free to take a seat at the exit.
  await step.chooseLap(1, 'Mr Minh Tran');
  await app.goOn();
  await seats.click();
  await takeExitSeat(page);
  await page.goBack();
  // A price on the button shows that the seat was taken before the infant changes laps.
  await expect(seats).toContainText('$');

  await page.goBack();
  await step.chooseLap(1, 'Mr Lan Tran');
  await app.goOn();
  await expect(page.getByText(/^Lan Tran can’t keep seat 1[23]\w, DAD-SGN: .* infant/)).toBeVisible();
  await app.button('Choose another seat').click();
  // Now that Lan holds the infant, no seat at the exit may be offered as available.
  await expect(exitSeats).toHaveCount(0);
  const seat = await takeFreeSeat(page);
  await page.goBack();
  await payment.open();
  await payment.payLater();
  await expect.poll(() => sandbox.reservations()).toHaveLength(1);
  const held = sandbox.reservations()[0]?.seatSelections.map(({ seatMapCell }) => seatMapCell);
  // Row and letter are joined, so row 20 and letter C would give 20C. The comparison with a list
  // of one also shows that the seat at the exit is no longer held.
  expect(held?.map(({ rowIdentifier, seatIdentifier }) => rowIdentifier + seatIdentifier)).toEqual([seat]);
});

test('a form moves by the finger alone, also when the header above it folds', async ({ app, page }) => {
  await app.openHome();
  const step = new PassengerStep(app, page);
  await step.reach(['Adult'], departure);
  const field = step.choice('Date of birth', 1);
  // A field without a box gives NaN, which is close to no number, so the check below fails instead
  // of passing by chance.
  const top = async () => (await field.boundingBox())?.y ?? Number.NaN;
  // The wheel acts where the mouse is, so it has to be over the form first.
  await field.hover();
  const before = await top();
  // The second number is the distance from the start, not from the last step: 120 down, then 60
  // back up, leaves 120 - 60 = 60.
  for (const [distance, moved] of [
    [120, 120],
    [-60, 60],
  ] as const) {
    await page.mouse.wheel(0, distance);
    // The line in the header goes on the way down and returns on the way up. Waiting for it means
    // that the position is measured with the header folded or unfolded.
    await expect(page.getByRole('main').getByText('ONE-WAY TRIP')).toBeVisible({ visible: distance < 0 });
    // With no decimals the difference must be under half a pixel, so a shift by the height of the
    // header would be noticed.
    expect(before - (await top())).toBeCloseTo(moved, 0);
  }
});

test('ages count on the day of departure, to the day', async ({ app, page }) => {
  await app.openHome();
  const step = new PassengerStep(app, page);
  // Makes three travellers: the adult at 1, the child at 2 and the infant at 3.
  await step.reach(['Child', 'Infant'], departure);
  const twelve = departure.subtract(12, 'year');
  const two = departure.subtract(2, 'year');

  // Each row gives a position, the nearest birthday that is refused and the nearest one that is
  // accepted. For a departure on 10 May 2030, whoever was born on 10 May 2018 is twelve that day
  // and an adult, while 11 May 2018 still makes a child. In the same way, 10 May 2028 makes a
  // child and 11 May 2028 an infant. The child stands here twice, once for each end of its range.
  for (const [position, refused, accepted] of [
    [1, twelve.add(1, 'day'), twelve],
    [2, two.add(1, 'day'), two],
    [2, twelve, twelve.add(1, 'day')],
    [3, two, two.add(1, 'day')],
  ] as const) {
    await step.turnBirthday(position, refused);
    await expect(page.getByText('doesn’t fit the traveller’s age group')).toBeVisible();
    await expect(app.button('Confirm')).toBeDisabled();
    // The wheels are still open after the refusal, so they are only turned on to the neighbouring
    // day.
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
  // The family name stays empty and is the mistake to be found.
  await step.enterName(1, 'Lan', '');
  // Folds the form, so the cursor can reach the field only if the app unfolds it again.
  await step.passenger(1).click();
  await app.goOn();
  await expect(page.getByText('Please enter the family name of traveller 1.')).toBeVisible();
  await app.button('Close').last().click();
  await expect(step.textField('Family name', 1)).toBeFocused();
  await expect(step.textField('Family name', 1)).toBeInViewport();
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
  // Put into an address as it is, this would lead to another path. The request below shows the
  // slashes encoded, so the whole entry stays one segment.
  await memberNumber.fill('A/../../x');
  await app.goOn();
  await expect(page.getByText('Please check the details of traveller Lan Tran.')).toBeVisible();
  // The list must match in length as well, so the club has been asked exactly once.
  expect(sandbox.requests(LOYALTY_CHECK)).toMatchObject([
    { path: '/api/loyaltyIds/A%2F..%2F..%2Fx', query: { firstName: 'Lan', lastName: 'Tran' } },
  ]);

  await app.button('Close').last().click();
  await expect(memberNumber).toBeFocused();
  await expect(memberNumber).toHaveAttribute('aria-invalid', 'true');
  // An empty number is allowed, so nothing but the phone number can hold the journey up from here
  // on.
  await memberNumber.fill('');

  const phone = step.textField('Phone number', 1);
  // Too short to be accepted, which shows that the other entries are still checked once the member
  // number is gone.
  await phone.fill('12');
  await app.goOn();
  await app.expectMessage('Please check the details of traveller Lan Tran.');
  await expect(phone).toBeInViewport();
  await phone.fill('912345678');
  await app.goOn();
  await expect(extras(page)).toBeVisible();
});

test('what the airline asks for besides, and who wants no e-mail, stands in the reservation', async ({
  app,
  page,
  sandbox,
}) => {
  // The placeholder leads to the label by which the field is found further down, Voucher, while
  // the entry is sent under the key favouriteDrink.
  const favouriteDrink = { enabled: true, inputType: 'text', placeholder: 'voucher' };
  // An editor's slip takes nothing else away.
  const slip = [null, { hologram: { enabled: true, inputType: 'hologram', validationRegex: '/[/' } }];
  // The faulty rows, an empty one and one with an unknown type and a pattern that doesn't compile,
  // stand before favouriteDrink. That field shows up only if the rows behind a faulty one are
  // still read.
  sandbox.setParameter(
    'form_input_definition',
    withForm('adult', [...adultForm, ...slip, { favouriteDrink }]),
  );
  await app.openHome();
  const step = new PassengerStep(app, page);
  await step.reach([], departure);
  // Keyboards put a blank behind each word that they suggest.
  await step.enterAdult(1, 'Lan  Anh ');
  await step.textField('Aurel member number', 1).fill('AUREL123456 ');
  await page.getByRole('textbox', { name: /^Voucher/ }).fill('Tea');
  // Takes the tick away, which the reservation shows below as NeverSend.
  await page.getByRole('checkbox', { name: 'By e-mail' }).press('Space');
  const phone = step.textField('Phone number', 1);
  // Typed with the country code in front while +84 is still chosen. Once Singapore is picked, the
  // leading 65 is recognised as its code and leaves the field, so it isn't sent twice: 6591234567
  // becomes 91234567 and goes out as +6591234567.
  await phone.fill('6591234567');
  await app.button('Country code: +84').click();
  await page.getByRole('textbox', { name: 'Country code' }).fill('singa');
  await page.getByRole('radio', { name: /^Singapore/ }).click();
  await expect(phone).toHaveValue('91234567');
  await app.goOn();
  await expect(extras(page)).toBeVisible();

  const payment = new PaymentStep(app, page);
  await payment.open();
  await payment.payLater();
  // The request may come a moment after the click, so the count is polled before the body is read.
  await expect.poll(() => sandbox.requests(BOOKINGS)).toHaveLength(1);
  // Names only what matters here; further fields in the request don't disturb the comparison.
  expect(sandbox.requests(BOOKINGS)[0]?.body).toMatchObject({
    passengers: [
      {
        reservationProfile: {
          firstName: 'Lan Anh',
          favouriteDrink: 'Tea',
          loyaltyProgram: { number: 'AUREL123456' },
          personalContactInformation: { phoneNumber: '+6591234567' },
        },
      },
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
  // The empty text stands for a field between the two names that is passed over with Enter. After
  // the family name it is Tab that leads on, so both keys are tried.
  for (const text of ['Lan', '', 'Tran']) {
    await keyboard.type(text);
    await keyboard.press(text === 'Tran' ? 'Tab' : 'Enter');
  }
  await expect(step.choice('Date of birth', 1)).toBeFocused();
  await keyboard.press('Tab');
  // Opens the list of countries, whose search field must take the cursor by itself.
  await keyboard.press('Enter');
  await expect(page.getByRole('textbox', { name: 'Nationality' })).toBeFocused();
  await keyboard.type('viet');
  await page.getByRole('radio', { name: 'Vietnam' }).press('Space');
  // The closed list has to give the cursor back to its button; otherwise the next Tab would start
  // from somewhere else.
  await expect(app.button('Nationality: Vietnam')).toBeFocused();
  await keyboard.press('Tab');
  await expect(step.textField('Aurel member number', 1)).toBeFocused();
});

test('documents are asked for on the way abroad only', async ({ app, page, sandbox }) => {
  // Rows without documents add nothing, so this collects just the document fields of the default
  // form. They are then switched on and put into a row of their own.
  const documents = adultForm.flatMap((row) => row.documents ?? []);
  const inputs = documents.map((field) => ({ documents: { ...field, enabled: true } }));
  const abroad = { enabled: true, inputType: 'apis', label: 'travel_documents', inputs };
  sandbox.setParameter('form_input_definition', withForm('adult', [...adultForm, { abroad }]));
  await app.openHome();
  const step = new PassengerStep(app, page);
  // The pattern picks the destination, here one abroad.
  await step.reach([], departure, /Brisbane.*BNE/);
  await expect(page.getByRole('textbox', { name: 'Document number' })).toBeVisible();
});

test('a child’s passport takes its details from the form above, and can be filled in on', async ({
  app,
  page,
  sandbox,
}) => {
  const childForm = defaultForms.bookingPassengerInformation?.child ?? [];
  // Switches on the rows for documents and passes the others through unchanged.
  const withPassport = childForm.map((row) =>
    row.documents ? { documents: { ...row.documents, enabled: true } } : row,
  );
  sandbox.setParameter('form_input_definition', withForm('child', withPassport));
  await app.openHome();
  const step = new PassengerStep(app, page);
  await step.reach(['Child'], departure);
  await step.enterPerson(2, 'Bao', 8);
  await page.getByRole('checkbox', { name: 'Use the details above' }).click();
  // The third field of that name on the page belongs to the passport: the first is the adult's,
  // the second the child's own.
  await expect(step.textField('First name', 3)).toHaveValue('Bao');
  await expect(step.textField('Family name', 3)).toHaveValue('Tran');
  // The child's birth year lies in this century, so a year that begins with 20 must have been
  // filled in.
  await expect(step.choice('Date of birth', 3)).toHaveAccessibleName(/ 20\d\d$/);
  await expect(app.button('Country: Vietnam')).toBeVisible();
  await page.getByRole('textbox', { name: 'Document number' }).fill('C4120345');
  // Correcting a copied name must not empty the number that was typed by hand.
  await step.textField('First name', 3).fill('Bo');
  await expect(page.getByRole('textbox', { name: 'Document number' })).toHaveValue('C4120345');
});

test.describe('a member', () => {
  withAccounts();

  test('is booked by passport and number, whatever they look like, and so is whoever comes along', async ({
    app,
    page,
    sandbox,
  }) => {
    const step = new PassengerStep(app, page);
    const payment = new PaymentStep(app, page);
    await app.open();
    // The undefined address comes after the spread, so it replaces the one of the ready person.
    await app.logIn(await sandbox.account({ ...readyPeople.maire, email: undefined }));
    await expect(app.myAccount).toBeVisible();
    await step.reach(['Adult'], departure);
    await expect(step.textField('Aurel member number', 1)).toHaveValue('7781000002');
    // Numbers are typed as at home, and have that country's code until then.
    await step.choice('Nationality', 2).click();
    await page.getByRole('textbox', { name: 'Nationality' }).fill('Germ');
    await page.getByRole('radio', { name: 'Germany' }).click();
    await expect(app.button('Country code: +49')).toBeVisible();
    // The name has letters outside A to Z that can be rewritten: the message further down already
    // calls the traveller Isil.
    await step.enterAdult(2, 'Işıl');
    // This character has no counterpart in A to Z, so the name is refused and stands unchanged in
    // the message.
    await step.textField('Family name', 2).fill('王');
    // The digits are Arabic-Indic and read 912 345 678. The reservation must hold them as plain
    // digits without blanks, +84912345678.
    await step.textField('Phone number', 2).fill('٩١٢ ٣٤٥ ٦٧٨');
    await app.goOn();
    await app.expectMessage('Please check the details of traveller Isil 王.');
    await expect(page.getByText('Please use the letters A to Z')).toBeVisible();
    // The account's own number is as good as ever.
    await expect(page.getByText('Please check this entry.')).toBeHidden();
    // Can be spelled in plain letters: Þ becomes Th and the accents go, which gives Thorsdottir.
    await step.textField('Family name', 2).fill('Þórsdóttir');
    await app.goOn();
    await expect(extras(page)).toBeVisible();

    await payment.open();
    await payment.payLater();
    await expect.poll(() => sandbox.reservations()).toHaveLength(1);
    const [booked] = sandbox.reservations();
    // The apostrophe in the account's name is kept. Nationality and country of residence differ on
    // purpose, so mixing them up would show.
    expect(booked?.passengers.map(({ reservationProfile }) => reservationProfile)).toMatchObject([
      {
        ...{ firstName: 'Maire', lastName: "O'Brien", loyaltyProgram: { number: '7781000002' } },
        ...{ nationCountry: { code: 'IRL' }, address: { location: { country: { code: 'ESP' } } } },
      },
      {
        ...{ firstName: 'Isil', lastName: 'Thorsdottir' },
        personalContactInformation: { phoneNumber: '+84912345678' },
      },
    ]);
  });

  test('books for a friend, whatever becomes of the account’s details meanwhile', async ({
    app,
    page,
    sandbox,
  }) => {
    const step = new PassengerStep(app, page);
    const payment = new PaymentStep(app, page);
    const fromAccount = page.getByRole('checkbox', { name: 'Use the details of my account' });
    const phone = step.textField('Phone number', 1);
    /** Changes the phone number in the account, and comes back again. */
    const changePhone = async (number: string) => {
      await app.home.last().click();
      await app
        .button(/ANN BERG/i)
        .last()
        .click();
      await page.getByRole('tab', { name: 'Profile' }).click();
      await app.button('Change: Contact').click();
      await page.getByRole('textbox', { name: 'Phone number', exact: true }).last().fill(number);
      await app.button('Save').click();
      await expect(page.getByText(`+84${number}`)).toBeVisible();
      // Goes back twice, once for each page that was opened on the way. The words only name the
      // page being left.
      for (const _ of ['profile', 'account']) await page.goBack();
      await expect(fromAccount).toBeInViewport();
    };

    await app.open();
    await app.logIn(await sandbox.account({ profile: { firstName: 'Ann', lastName: 'Berg' } }));
    await expect(app.myAccount).toBeVisible();
    await step.reach([], departure);
    await expect(fromAccount).toBeChecked();
    await changePhone('911111111');
    // The box is still ticked, so the form follows the account.
    await expect(phone).toHaveValue('911111111');

    await phone.fill('922222222');
    // An entry typed by hand unties the form from the account, and the next change there must
    // leave 922222222 alone.
    await expect(fromAccount).not.toBeChecked();
    await changePhone('933333333');
    await expect(phone).toHaveValue('922222222');
    await fromAccount.click();
    // Ticking the box again fetches the account's present number, not the one it had when the form
    // was opened.
    await expect(phone).toHaveValue('933333333');
    // Whoever only wanted to see the account's details has their own entries again.
    await pressUntil(async () => (await phone.inputValue()) === '922222222', fromAccount);

    await step.enterAdult(1, 'Hoa');
    // The form now holds a friend's details, so this change must reach neither the name nor the
    // number.
    await changePhone('944444444');
    await expect(step.textField('First name', 1)).toHaveValue('Hoa');
    await app.goOn();
    await expect(extras(page)).toBeVisible();
    await payment.open();
    await payment.payLater();
    await expect.poll(() => sandbox.reservations()).toHaveLength(1);
    const [booked] = sandbox.reservations();
    // The number is the one entered along with Hoa, and none of the four that were set in the
    // account or typed before.
    expect(booked?.passengers[0]?.reservationProfile).toMatchObject({
      firstName: 'Hoa',
      personalContactInformation: { email: 'lan@example.com', phoneNumber: '+84912345678' },
    });
  });
});
