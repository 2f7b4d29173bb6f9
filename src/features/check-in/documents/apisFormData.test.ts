import { expect, test } from 'vitest';
import { travelDetails } from '@/core/records/travelDocuments';
import type { ReservationPassengerView } from '@/state/myBooking/types';
import { isOtherName, toApisFormData } from './apisFormData';

const NONE = '1970-01-01';

test.each([
  ['', NONE, null],
  ['1992-10-01', NONE, '01/10/1992'],
  // The day that means "no date" elsewhere may be a real birthday.
  [NONE, NONE, '01/01/1970'],
  ['', '1992-10-01', '01/10/1992'],
])('born on "%s", with "%s" in the travel details: the form has %s', (birthday, birthDate, expected) => {
  const document = { birthDate: birthDate === NONE ? '01/01/1970' : null, expiryDate: '01/01/1970' };
  const passenger = {
    ...{ key: 'adult', birthday, reservationProfile: {} },
    advancePassengerInformation: { birthDate, documents: [document] },
  };
  expect(toApisFormData(passenger as unknown as ReservationPassengerView, 0)).toMatchObject({
    birthday: expected,
    documents: [{ birthDate: expected, expiryDate: null }],
  });
});

test('a title and a country are those that the form offers, however they are written', () => {
  const details = { title: 'MS ', gender: 'FEMALE ', nationCountry: { code: 'VNM ', name: 'Vietnam' } };
  const passenger = {
    ...{ key: 'adult', reservationProfile: {} },
    advancePassengerInformation: travelDetails({ ...details, documents: [{}] }),
  };
  expect(toApisFormData(passenger as unknown as ReservationPassengerView, 0)).toMatchObject({
    ...{ title: 'Ms', gender: 'Female', nationCountry: { code: 'VNM' } },
  });
});

test('a birth date that was put right at an earlier check-in holds', () => {
  const passenger = {
    ...{ key: 'adult', birthday: '1992-10-01', reservationProfile: {} },
    advancePassengerInformation: { birthday: '1992-10-11', documents: [] },
  };
  expect(toApisFormData(passenger as unknown as ReservationPassengerView, 0).birthday).toBe('11/10/1992');
});

test.each([
  [{ name: 'MINGH', surName: 'TRAN' }, true],
  [{ name: 'Trần', surName: 'Minh' }, true],
  [{ name: 'Minh', surName: 'Trần' }, false],
  // The ticket may leave out a middle name.
  [{ name: 'Minh', middleName: 'Van', surName: 'Tran' }, false],
])('a ticket for MINH TRAN has another name than %j: %s', (typed, expected) => {
  expect(isOtherName({ name: 'MINH', surName: 'TRAN' }, typed)).toBe(expected);
});
