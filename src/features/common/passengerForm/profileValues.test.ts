/*
 * Checks how an account's details are laid over a passenger's form and how the two are compared
 * afterwards. `withProfile` builds the filled or emptied form, `isSamePerson` compares two whole
 * forms, and `isOwnDetail` ties one value to the account's owner. The last test follows a
 * passenger on into the booking request.
 */
import { describe, expect, test, vi } from 'vitest';
import { App } from '@/core/airline/app';
import { InputType } from '@/core/constants/inputType';
import { toOrsina } from '@/state/booking/bookingRequest';
import { initDataPassengers } from '@/state/booking/passengerForms';
import type { PassengerFormData } from '@/state/booking/types';
import { isOwnDetail, isSamePerson, withProfile } from './profileValues';

/**
 * Shared by the tests, which spread it or pass it to `withProfile`; both make a new object, so no
 * test alters it for the next.
 */
const [blank] = initDataPassengers({ adult: 1 }) as [PassengerFormData];

describe('details of an account in a passenger’s form', () => {
  test('they replace the person, and nothing else', () => {
    const filled = withProfile(
      { ...blank, followAdult: 3, weight: 60 },
      {
        userTitle: 'Mrs',
        firstName: 'Lan',
        lastName: 'Tran',
        birthDate: '1990-03-05',
        userCountry: { code: 'SGP', name: 'Singapore' },
        phoneNumber: '+6561234567',
        phoneNumberCode: 'my',
        userLoyaltyNumber: 'AUREL123456',
      },
    );
    // The mobile number has no code of its own, so the home country SGP gives 'sg', while the
    // explicit 'my' wins for the phone. The nationality is missing and falls back to the home
    // country as well.
    expect(filled).toMatchObject({
      title: 'Mrs',
      name: 'Lan',
      surName: 'Tran',
      birthday: '05/03/1990',
      nationality: { code: 'SGP', name: 'Singapore' },
      phoneNumberCode: 'my',
      mobileNumberCode: 'sg',
      loyaltyNumber: 'AUREL123456',
      mapInfo: true,
      followAdult: 3,
      weight: 60,
    });
  });

  test.each([
    ['ESP', 'IRL', 'IRL'],
    ['ESP', undefined, 'ESP'],
  ])('who lives in %s and is known as %s travels as %s', (home, nationality, travelsAs) => {
    // A nationality without a code counts as none, so in the second row ESP stands for both.
    const profile = { userCountry: { code: home }, nationality: { code: nationality } };
    expect(withProfile(blank, profile)).toMatchObject({
      country: { code: home },
      nationality: { code: travelsAs },
    });
  });

  test('a number that is known without its dial code isn’t one from the traveller’s own country', () => {
    const nationality = { code: 'DEU' };
    const codeBefore = (phoneNumber: string) =>
      withProfile(blank, { nationality, phoneNumber }).phoneNumberCode;
    // While no number is known, the nationality decides: DEU gives 'de'. A number without its code
    // passes the nationality over, and with no home country either, the default is left, which
    // isn't put into small letters.
    expect([codeBefore(''), codeBefore('0905550123')]).toEqual(['de', 'VN']);
  });

  test('without an account the form is a stranger’s', () => {
    const typed = { ...blank, title: 'Ms', name: 'Lan', email: 'lan@example.com', mapInfo: true };
    expect(withProfile(typed)).toMatchObject({
      title: 'Mr',
      name: '',
      email: '',
      phoneNumberCode: 'VN',
      mapInfo: false,
    });
  });
});

test('what the airline has preset stays until an account knows better, and a child is no “Mr”', () => {
  const vietnam = { code: 'VNM', name: 'Vietnam' };
  const child = [{ nationality: { enabled: true, inputType: InputType.Country, defaultValue: vietnam } }];
  // `presetsOf` reads this getter at each call, under the form's own key, so the mock has to stand
  // before `withProfile` runs.
  vi.spyOn(App, 'formInputDefinition', 'get').mockReturnValue({ bookingPassengerInformation: { child } });
  const [young] = initDataPassengers({ child: 1 }) as [PassengerFormData];
  expect(withProfile(young)).toMatchObject({ title: 'Master', nationality: vietnam });
  const irish = { nationality: { code: 'IRL' } };
  // The account's values are spread after the presets, and empty ones are dropped first, so IRL
  // replaces VNM here while the call without a profile kept it.
  expect(withProfile(young, irish)).toMatchObject({ title: 'Master', ...irish });
});

test('fields write the details in their own way; only the traveller makes somebody else of them', () => {
  const filled = withProfile(blank, { firstName: 'Ánh', userCountry: { code: 'VNM' } });
  // Differs from `filled` in three ways that don't count: the accent, an empty middle name instead
  // of none, and a place that has gained a name. Places are compared by code alone.
  const written = { ...filled, name: 'Anh', middleName: '', nationality: { code: 'VNM', name: 'Vietnam' } };
  expect(isSamePerson(written, filled)).toBe(true);
  expect(isSamePerson({ ...written, phoneNumber: '+84912345678' }, filled)).toBe(false);
});

test('an account’s number is its owner’s alone', () => {
  const account = { firstName: 'Þór', lastName: 'O’Brien', userLoyaltyNumber: '7781000002' };
  const typed = { ...blank, name: 'Thor', surName: "O'Brien ", loyaltyNumber: '7781000002' };
  expect(isOwnDetail(account, typed, 'loyaltyNumber')).toBe(true);
  // Thor Thor against a lone Thor: each name in the form is found in the account, so the
  // repetition does no harm.
  expect(isOwnDetail({ ...account, lastName: '' }, { ...typed, surName: 'Thor' }, 'loyaltyNumber')).toBe(
    true,
  );
  const ravi = { ...account, firstName: 'Ravi A/L', middleName: 'Kumar', lastName: 'Krishnan' };
  // "Ravi A/L" splits into ravi, a, l and "Ravi AL" into ravi, al, yet both join to the same
  // letters. The bare "Ravi" passes as a subset of the account's names.
  for (const name of ['Ravi AL Kumar', 'Ravi']) {
    expect(isOwnDetail(ravi, { ...typed, name, surName: 'Krishnan' }, 'loyaltyNumber')).toBe(true);
  }
  expect(isOwnDetail(ravi, { ...typed, name: 'Anita', surName: 'Krishnan' }, 'loyaltyNumber')).toBe(false);
  const son = { ...typed, name: 'Ravi', surName: 'Krishnan', birthday: '02/05/2001' };
  // The names alone would pass as a subset, but 01/03/1970 isn't 02/05/2001. Birthdays count only
  // when both are known.
  expect(isOwnDetail({ ...ravi, birthDate: '1970-03-01' }, son, 'loyaltyNumber')).toBe(false);
  expect(isOwnDetail({ ...ravi, birthDate: '2001-05-02' }, son, 'loyaltyNumber')).toBe(true);
  expect(isOwnDetail(account, { ...typed, name: 'Lan' }, 'loyaltyNumber')).toBe(false);
  expect(isOwnDetail(account, { ...typed, loyaltyNumber: '7781000003' }, 'loyaltyNumber')).toBe(false);
  // `codeMember` isn't among the fields that `personOf` returns, so it is refused before any value
  // or name is compared.
  expect(isOwnDetail(account, { ...typed, codeMember: '' }, 'codeMember')).toBe(false);
});

test('what an airline asks for in a field of its own reaches the reservation', () => {
  const passenger = { ...blank, name: 'Lan', surName: 'Tran', favouriteDrink: 'Tea' };
  const { passengers } = toOrsina({ passengers: [passenger] }).Data.orsinaData;
  expect(passengers[0]?.reservationProfile).toMatchObject({ firstName: 'Lan', favouriteDrink: 'Tea' });
});
