/*
 * Checks when passNews sends an adult to the counter for want of a code. The infant travels under
 * the adult's key, so name and departure alone tell the two passes apart. Each row gives one
 * adult, the passes that came back, and whether the counter is to be mentioned.
 */
import { expect, test } from 'vitest';
import type { BoardingPassTicket } from '@/core/records/boardingPasses';
import { configTranslation } from '@/core/texts/translation';
import type { CheckInPassenger } from '@/state/checkIn/types';
import { passNews } from './passNews';

/**
 * Both are texts in the passes' own format, which passNews compares as text to find the earlier
 * flight. In the passes below the time also serves as the flight code, and it decides the
 * departure: SIN for the first, SGN for the second.
 */
const [first, second] = ['2032-05-14 08:00:00', '2032-05-14 12:00:00'];

/** A pass that the airline has made, with its code for the gate or without one. */
const pass = (name: string, BCBP: string, dateTime = first) =>
  ({
    ...{ name, BCBP, dateTime, key: 'adult', journeyKey: 'way', departureKey: 'made', seat: '7A' },
    ...{
      from: dateTime === first ? 'SIN' : 'SGN',
      to: 'HAN',
      flightCode: dateTime,
      reservationLocator: 'ABC234',
    },
  }) as BoardingPassTicket;

// In the second row the letters of “An” also occur in “Anh Tran”; the adult is told apart because
// another pass from the same place bears exactly the adult's name.
test.each<[string, [string, string], BoardingPassTicket[], boolean]>([
  [
    'with a code isn’t, whatever the infant lacks',
    ['Mai', 'Tran'],
    [pass('Mai Tran', 'M1'), pass('Bao Tran', '')],
    false,
  ],
  [
    'without one is, though the infant has one',
    ['An', 'Tran'],
    [pass('An Tran', ''), pass('Anh Tran', 'M1')],
    true,
  ],
  [
    'without one is, also where the next flight spells the name otherwise',
    ['Mai', 'Tran'],
    [pass('MAI TRANMS', ''), pass('BAO TRANMSTR', 'M1'), pass('Mai Tran', '', second)],
    true,
  ],
  [
    'who lacks the code of a later flight alone isn’t, however that spells the name',
    ['Mai', 'Tran'],
    [pass('MAI TRANMS', 'M1'), pass('Mai Tran', '', second)],
    false,
  ],
])('an adult %s sent to the counter', (_, [name, surName], passes, isSent) => {
  configTranslation('en-US', { 'en-US': { check_in_no_pass: 'counter {0}' } });
  const adult = {
    passengerKey: 'adult',
    name,
    middleName: '',
    surName,
    seatChoose: [],
  } as unknown as CheckInPassenger;
  // The text set above puts “counter” into the news about a missing code, so finding that word
  // shows that this news was given.
  expect(passNews([adult], [], passes, false).some((news) => news.includes('counter'))).toBe(isSent);
});
