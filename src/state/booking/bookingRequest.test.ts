/*
 * Checks the request that `toOrsina` builds: which adult carries which infant, who is put on the
 * flights, and how papers, dates, weights and empty fields are written. The tests start from the
 * blank forms of `initDataPassengers` and change only the fields they are about. `followAdult`
 * counts adults from 0 while the request counts travellers from 1, so the numbers that belong
 * together are one apart.
 */
import { expect, test } from 'vitest';
import { toOrsina } from './bookingRequest';
import { initDataPassengers } from './passengerForms';
import type { SelectedFlight } from './types';

/**
 * The request takes only the `key` of a chosen flight, so the cast can leave out the rest.
 */
const flight = (key: string) => ({ key }) as SelectedFlight;

test('infants travel in the record of their adult, and only who has a seat is on the flights', () => {
  // The forms become travellers 1 and 2 (adults), 3 (child) and 4 (infant). `followAdult: 1` means
  // the second adult, hence `[2, [4]]` below.
  const passengers = initDataPassengers({ adult: 2, child: 1, infant: 1 }).map((form) =>
    form.key === 'infant' ? { ...form, followAdult: 1 } : form,
  );
  const { orsinaData } = toOrsina({
    journeys: [
      { index: 1, flight: flight('out') },
      { index: 2, flight: flight('back') },
    ],
    passengers,
  }).Data;
  expect(
    orsinaData.passengers.map(({ index, infants }) => [index, infants?.map((infant) => infant.index)]),
  ).toEqual([
    [1, undefined],
    [2, [4]],
    [3, undefined],
  ]);
  // Traveller 4 appears on neither journey, because the details are made from the passenger
  // records and an infant has none of its own.
  expect(
    orsinaData.journeys.map(({ index, passengerJourneyDetails: details }) => [
      index,
      details[0]?.bookingKey,
      details.map(({ passenger }) => passenger.index),
    ]),
  ).toEqual([
    [1, 'out', [1, 2, 3]],
    [2, 'back', [1, 2, 3]],
  ]);
});

// The first list names an adult for each infant, the second gives the infants expected with each
// adult. Two adults take 1 and 2, so infants start at 3. In the second row infant 4 gets the adult
// it names, and infant 3, whose adult 7 doesn't exist, takes the free lap. In the third, infant 5
// finds both laps taken and joins the first adult.
test.each<[string, number[], (number[] | undefined)[]]>([
  ['two infants name the same adult', [0, 0], [[3], [4]]],
  ['an infant names an adult who doesn’t fly', [7, 0], [[4], [3]]],
  ['there are more infants than laps', [0, 1, 1], [[3, 5], [4]]],
])('nobody is left behind when %s', (_, adults, laps) => {
  // `shift` empties the list while the forms are mapped, so it works on a copy and leaves the
  // table's row whole.
  const infants = [...adults];
  const passengers = initDataPassengers({ adult: 2, infant: adults.length }).map((form) =>
    form.key === 'infant' ? { ...form, followAdult: infants.shift() ?? 0 } : form,
  );
  const { orsinaData } = toOrsina({ passengers }).Data;
  expect(orsinaData.passengers.map(({ infants }) => infants?.map(({ index }) => index))).toEqual(laps);
});

test('papers that an airline asks for reach the reservation', () => {
  const [form] = initDataPassengers({ child: 1 });
  const passengers = form ? [{ ...form, passportNumber: 'B1234567', reference1: '048123' }] : [];
  // The passport number moves into an object of its own; `reference1` stays text and so keeps its
  // leading zero.
  expect(toOrsina({ passengers }).Data.orsinaData.passengers[0]?.reservationProfile).toMatchObject({
    passport: { number: 'B1234567' },
    reference1: '048123',
  });
});

test('dates go out in the reservation system’s form', () => {
  const [form] = initDataPassengers({ adult: 1 });
  const request = (birthday: string | null) =>
    toOrsina({ passengers: form ? [{ ...form, birthday }] : [] }).Data.orsinaData.passengers[0];
  // The form writes the day first, so `03/04/1990` is 3 April. Day and month differ, or a mix-up
  // of the two would go unnoticed.
  expect(request('03/04/1990')).toMatchObject({
    reservationProfile: { birthDate: '1990-04-03' },
    advancePassengerInformation: { birthDate: '1990-04-03' },
  });
  // Without a birthday the two records part ways: the profile sends an empty text, the advance
  // information a fixed date.
  expect(request(null)).toMatchObject({
    reservationProfile: { birthDate: '' },
    advancePassengerInformation: { birthDate: '1970-01-01' },
  });
});

test('what nobody has chosen stays out of the request, and a typed weight is a number', () => {
  const [form] = initDataPassengers({ adult: 1 });
  // The cast to `object` below hides these values from the type check, so that a form can hold
  // empty texts and a weight as text.
  const typed = { country: '', nationality: '', passengerServiceRequests: '', weight: '70' };
  const passengers = form ? [{ ...form, ...(typed as object) }] : [];
  const [sent] = toOrsina({ passengers }).Data.orsinaData.passengers;
  expect(sent?.weight).toEqual({ amount: 70 });
  expect(sent).toMatchObject({
    passengerServiceRequests: undefined,
    reservationProfile: { nationCountry: undefined, address: { location: { country: undefined } } },
  });
});
