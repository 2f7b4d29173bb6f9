import { useMemo, useRef } from 'react';
import type { AncillaryServiceDefinition } from '@/core/airline/parameters';
import type { SeatCell, SeatMapGrid } from '@/core/records/services';
import { createFullName } from '@/core/text';
import { translate } from '@/core/texts/translation';
import type { Direction } from '@/features/common/services/serviceCard';
import type { ServicePassenger } from '@/features/common/services/serviceRow';
import { useKeptState } from '@/state/resume';
import { createSeatChoice } from '@/state/service/choices';
import { getChosenSeatTitle, getSeatNames } from '@/state/service/choiceTexts';
import { isSeat } from '@/state/service/seatGrid';
import type { SeatChoice, SeatsByTrip } from '@/state/service/types';
import type { FooterTabProps } from '../frame/FooterTab';
import type { ServiceWalk } from '../frame/useServiceWalk';
import type { SeatModuleProps } from './SeatModule';
import { chooseSeat, findLostSeats, type SeatSegment, withoutLostSeats } from './seatChoices';
import { findChoice, isSamePassenger } from './seatLook';
import { seatPrice } from './seatTexts';
import type { SeatMaps } from './useSeatMaps';

interface Choosing {
  item: AncillaryServiceDefinition;
  passengers: readonly ServicePassenger[];
  walk: ServiceWalk;
  /** The flights of the shown trip. */
  segments: readonly SeatSegment[];
  maps: SeatMaps;
  /** The seats that were chosen before. */
  stored: SeatsByTrip;
  /** The seats that the passengers of a managed reservation already have. */
  heldSeats?: Partial<SeatsByTrip>;
  journeyOf?: (trip: Direction) => SeatChoice['journey'];
  format: (amount: number) => string;
}

const findSeat = (grid: SeatMapGrid | undefined, seatName: string | undefined) =>
  grid?.seats
    .flat()
    .filter(isSeat)
    .find((seat) => seat.seatName === seatName);

/**
 * What a seat card keeps while it is open: the confirmed seats of everybody, and the one that the present
 * passenger has pressed.
 */
export function useSeatChoice(choosing: Choosing) {
  const { item, passengers, segments, maps, stored, heldSeats, journeyOf, format } = choosing;
  const { gridOf } = maps;
  const { trip, passenger: position, segment } = choosing.walk.step;

  const [changed, setChanged] = useKeptState<SeatsByTrip | undefined>('card.seats', () => undefined);
  const before = changed ?? stored;
  const seats = useMemo(() => {
    const keepOf = (of: Direction) => withoutLostSeats(before[of], (flight) => gridOf(of, flight));
    return { departure: keepOf('departure'), return: keepOf('return') };
  }, [before, gridOf]);
  // The card is asked for its choice in the moment in which it closes, before it is drawn again.
  const latest = useRef(seats);
  latest.current = seats;
  function keep(next: SeatsByTrip) {
    latest.current = next;
    setChanged(next);
  }

  const passenger = passengers[position];
  const flight = segments[segment];
  const turn = {
    passenger: { index: position + 1, key: passenger?.passengerKey },
    segment: segment + 1,
    flightCode: flight?.flightCode,
    cityPair: flight?.cityPair,
  };
  const heldSeat = findChoice(heldSeats?.[trip] ?? [], turn);
  const grid = gridOf(trip, flight);
  const [pressed, setPressed] = useKeptState<SeatCell | undefined>(
    'card.pressed',
    () => undefined,
    // The conditions of an exit seat may not have been accepted yet.
    (seat) => (seat?.seatMapCell.seatQualifiers.emergencyExit ? undefined : seat),
  );
  // The pressed seat as it is by now: others may take it as long as it isn't confirmed.
  const found = findSeat(grid, pressed?.seatName);
  const pressedSeat = found?.selectionValidity.available ? found : undefined;
  const choice = findChoice(seats[trip], turn);
  const lost = (['departure', 'return'] as const).flatMap((way) =>
    findLostSeats(stored[way], seats[way], (of) => gridOf(way, of)).flatMap((seat) => {
      const owner = passengers.findIndex(({ passengerKey: key }, index) =>
        isSamePassenger(seat.passenger, { index: index + 1, key }),
      );
      // A booked seat is its owner's, also where the map doesn't say so.
      if (seat.seatKey || owner < 0) return [];
      const { name, middleName, surName } = passengers[owner] ?? {};
      return {
        whose: `${getSeatNames([seat])} (${createFullName(name, middleName, surName)})`,
        step: { trip: way, passenger: owner, segment: (seat.segment?.index ?? 1) - 1 },
      };
    }),
  );

  const restart =
    <Arguments extends unknown[]>(move: (...to: Arguments) => void) =>
    (...to: Arguments) => {
      setPressed(undefined);
      move(...to);
    };
  const walk: ServiceWalk = {
    ...choosing.walk,
    showTrip: restart(choosing.walk.showTrip),
    showPassenger: restart(choosing.walk.showPassenger),
    showSegment: restart(choosing.walk.showSegment),
  };

  function titleOfButton(): string {
    if (!pressedSeat) return choice ? 'confirm' : 'no_thanks';
    if (choice?.seatName === pressedSeat.seatName) return 'reject_choose';
    return choice ? 'choose_again' : 'choose';
  }

  // Whoever has a seat sees which it is before pressing anything.
  const shownSeat = pressedSeat ?? findSeat(grid, choice?.seatName);
  const price = shownSeat && seatPrice(shownSeat);
  const footer: Omit<FooterTabProps, 'onPressConfirm'> = {
    titleFooter: shownSeat ? getChosenSeatTitle(shownSeat).hasNameSeat : translate('choose_seat'),
    chosen: shownSeat ? undefined : choice?.seatName,
    price: price ? format(price) : undefined,
    imgLogo: item.uri,
    titleBtn: translate(titleOfButton()),
  };

  const module: SeatModuleProps = {
    grid,
    isLoading: maps.isLoading,
    hasFailed: maps.hasFailed(trip),
    onRetry: maps.retry,
    turn,
    passenger,
    heldSeat,
    lostSeats: lost.map(({ whose }) => whose),
    choices: seats[trip],
    nameOf: (owner) =>
      passengers.find(({ passengerKey: key }, index) => isSamePassenger(owner, { index: index + 1, key }))
        ?.name,
    pressedSeat,
    onPressSeat: (seat) => setPressed(seat?.selectionKey === pressedSeat?.selectionKey ? undefined : seat),
  };

  return {
    walk,
    footer,
    module,
    seats,
    hasPressed: pressedSeat !== undefined,
    /** The turn of the first who has lost a seat to somebody faster, as long as nothing is chosen here. */
    firstLost: changed || pressedSeat ? undefined : lost[0]?.step,
    /** The seats of everybody, which are right also between a choice and the next drawing. */
    latestSeats: () => latest.current,
    keep,
    /** Takes the pressed seat, or gives it back; says whether the walk goes on. */
    confirm(): boolean {
      if (!pressedSeat) return true;
      const place = {
        ...turn,
        trip,
        segmentInfo: flight,
        journey: journeyOf?.(trip),
        mapKey: grid?.key,
      };
      const { choices, isGivenBack } = chooseSeat(seats[trip], createSeatChoice(pressedSeat, place));
      keep({ ...seats, [trip]: choices });
      setPressed(undefined);
      return !isGivenBack;
    },
  };
}
