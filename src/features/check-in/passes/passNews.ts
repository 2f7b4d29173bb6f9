import { type BoardingPassTicket, isComing } from '@/app/core/records/boardingPasses';
import { format } from '@/app/core/text';
import { translate } from '@/app/core/translation';
import { createFullName } from '@/app/core/values';
import { findChangedSeats } from '@/state/checkIn/changedSeats';
import type { CheckInPassenger } from '@/state/checkIn/types';
import type { SeatChoice } from '@/state/service/types';

const fullName = ({ name, middleName, surName }: CheckInPassenger) =>
  createFullName(name, middleName, surName);

/** What those who were to be checked in have to know beside their passes: that they have none, or another seat. */
export function passNews(
  passengers: readonly CheckInPassenger[],
  picked: readonly SeatChoice[],
  passes: readonly BoardingPassTicket[],
  isWaiting: boolean,
): string[] {
  const namesOf = (isMeant: (own: BoardingPassTicket[]) => boolean) =>
    passengers
      .filter(({ passengerKey }) => isMeant(passes.filter(({ key }) => key === passengerKey)))
      .map(fullName)
      .join(', ');
  // Without any the page is closing.
  const refused = passes.length ? namesOf(({ length }) => !length) : '';
  const without = isWaiting ? '' : namesOf((own) => own.some(isComing));
  return [
    ...(refused ? [format(translate('check_in_incomplete'), refused)] : []),
    ...(without ? [format(translate('check_in_no_pass'), without)] : []),
    ...findChangedSeats(passengers, picked, passes).map(({ passenger, before, now }) =>
      now
        ? format(translate('check_in_seat_changed'), fullName(passenger), now, before)
        : format(translate('check_in_seat_open'), fullName(passenger), before),
    ),
  ];
}
