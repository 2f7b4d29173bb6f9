import { groupBy } from 'es-toolkit';
import type { BoardingPassTicket } from '@/core/records/boardingPasses';
import { createFullName, format, nameOnTicket, trimUnicode } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { findChangedSeats } from '@/state/checkIn/changedSeats';
import { stateOf } from '@/state/checkIn/latestPasses';
import { isOnSameWay, isSamePlace } from '@/state/checkIn/movedPasses';
import type { CheckInPassenger } from '@/state/checkIn/types';
import type { SeatChoice } from '@/state/service/types';
import { isOnPass } from '../lookup/isOnPass';

const fullName = ({ name, middleName, surName }: CheckInPassenger) =>
  createFullName(name, middleName, surName);

const plain = (name: string) => trimUnicode(name).toUpperCase();

/** What travellers have to know beside the passes after a check-in: who has none, or another seat. */
export function passNews(
  passengers: readonly CheckInPassenger[],
  picked: readonly SeatChoice[],
  passes: readonly BoardingPassTicket[],
  isWaiting: boolean,
): string[] {
  const namesOf = (among: readonly BoardingPassTicket[], isMeant = true) =>
    passengers
      .filter(({ passengerKey }) => among.some(({ key }) => key === passengerKey) === isMeant)
      .map(fullName)
      .join(', ');
  // Without any passes the page is closing, and nobody was refused.
  const refused = passes.length ? namesOf(passes, false) : '';
  const { none = [], atDesk = [], later = [] } = groupBy(passes, (pass) => stateOf(pass, passes, isWaiting));
  // An infant has the key of its adult, and mostly another name. Where passes spell names in their own way, their letters tell.
  const isInfants = (pass: BoardingPassTicket) =>
    passengers.some((adult) => {
      if (adult.passengerKey !== pass.key) return false;
      const isAdults = (one: string) =>
        plain(one) === plain(nameOnTicket(adult.name, adult.middleName, adult.surName));
      return passes.some((other) => isSamePlace(other, pass) && isAdults(other.name))
        ? !isAdults(pass.name)
        : ![adult.name, adult.surName].every((part) => isOnPass(part, pass.name));
    });
  // A later flight may have no code of its own, nor an infant whose adult has one.
  const hasNoCode = (pass: BoardingPassTicket) =>
    !passes.some(
      (other) =>
        other.BCBP &&
        isOnSameWay(other, pass) &&
        other.dateTime <= pass.dateTime &&
        (isInfants(pass) || !isInfants(other)),
    );
  const without = namesOf([...none, ...atDesk.filter(hasNoCode)]);
  return [
    ...(refused ? [format(translate('check_in_incomplete'), refused)] : []),
    ...(without ? [format(translate('check_in_no_pass'), without)] : []),
    ...Object.entries(groupBy(later, ({ flightCode }) => flightCode)).map(([flight, missing]) =>
      format(translate('check_in_pass_later'), namesOf(missing), flight),
    ),
    ...findChangedSeats(passengers, picked, passes).map(({ passenger, before, now }) =>
      now
        ? format(translate('check_in_seat_changed'), fullName(passenger), now, before)
        : format(translate('check_in_seat_open'), fullName(passenger), before),
    ),
  ];
}
