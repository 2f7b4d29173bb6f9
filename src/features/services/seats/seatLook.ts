import type { SeatCell } from '@/core/records/services';
import { Colors } from '@/core/theme/colors';
import type { SeatChoice } from '@/state/service/types';

export type SeatStatus = 'free' | 'taken' | 'closed' | 'chosen';

export interface SeatLook {
  status: SeatStatus;
  /** The key of the seat's colours. */
  kind: string;
  /** The traveller of the same journey who has taken it. */
  companion?: string;
}

/** Whether two are the same passenger. Those of a reservation are known by key, for the list may be a part of them only. */
export const isSamePassenger = (one: SeatChoice['passenger'], other: SeatChoice['passenger']): boolean =>
  one.key && other.key ? one.key === other.key : one.index === other.index;

/** One passenger on one flight of the trip; both count from 1. */
export interface SeatTurn {
  passenger: SeatChoice['passenger'];
  segment: number;
  flightCode?: string;
  cityPair?: string;
}

/**
 * Whether a seat was chosen on the flight of a turn. At check-in everybody has a list of their own, of the flights without a
 * seat: its numbers tell nothing of others. Where planes are changed, both parts may have one flight number.
 */
const isOnFlight = ({ segment, segmentInfo }: SeatChoice, turn: SeatTurn) =>
  segmentInfo?.flightCode && turn.flightCode
    ? segmentInfo.flightCode === turn.flightCode &&
      (!segmentInfo.cityPair || !turn.cityPair || segmentInfo.cityPair === turn.cityPair)
    : segment?.index === turn.segment;

export const findChoice = (choices: readonly SeatChoice[], turn: SeatTurn) =>
  choices.find((choice) => isSamePassenger(choice.passenger, turn.passenger) && isOnFlight(choice, turn));

/** The seats that companions have on the flight. */
export const choicesOfOthers = (choices: readonly SeatChoice[], turn: SeatTurn) =>
  choices.filter((choice) => !isSamePassenger(choice.passenger, turn.passenger) && isOnFlight(choice, turn));

const taken: SeatLook = { status: 'taken', kind: 'has_people' };
const closed: SeatLook = { status: 'closed', kind: 'unavailable' };
const chosen: SeatLook = { status: 'chosen', kind: 'selected_seat' };

const kindsByQualifier = [
  ['bulkheadFront', 'bulkhead_front'],
  ['emergencyExit', 'emergency_exit'],
  ['limitedRecline', 'limited_recline'],
] as const;

/** The kind under which a seat has its colour. The airline decides by its settings which kinds have one of their own. */
function kindOf({ seatMapCell }: SeatCell): string {
  const own = kindsByQualifier.find(
    ([qualifier, kind]) => seatMapCell.seatQualifiers[qualifier] && Colors.seat[kind],
  );
  return own?.[1] ?? 'standard_seat';
}

/** A seat as everybody sees it. */
export function lookAtSeat(seat: SeatCell): SeatLook {
  if (seat.selectionValidity.reserved) return taken;
  return seat.selectionValidity.available ? { status: 'free', kind: kindOf(seat) } : closed;
}

interface Choosing {
  turn: SeatTurn;
  /** All choices of this trip. */
  choices: readonly SeatChoice[];
  pressedKey?: string;
  barred: ReadonlySet<string>;
  nameOf?: (passenger: SeatChoice['passenger']) => string | undefined;
}

/** A seat as the passenger sees it whose turn it is. */
export function createSeatLook({ turn, choices, pressedKey, barred, nameOf }: Choosing) {
  const ownName = findChoice(choices, turn)?.seatName;
  // A map that was read again has other keys for the same seats.
  const ofOthers = new Map(
    choicesOfOthers(choices, turn).map(({ seatName, passenger }) => [
      seatName,
      { ...taken, companion: nameOf?.(passenger) },
    ]),
  );

  return (seat: SeatCell): SeatLook => {
    const { selectionKey } = seat;
    const look = lookAtSeat(seat);
    if (look.status !== 'free') return look;
    if (seat.seatName === ownName) return chosen;
    if (barred.has(selectionKey)) return closed;
    return ofOthers.get(seat.seatName) ?? (selectionKey === pressedKey ? chosen : look);
  };
}
