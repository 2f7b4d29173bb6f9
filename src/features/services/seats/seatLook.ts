import { Colors } from '@/app/core/theme/colors';
import type { SeatCell, SeatChoice } from '@/state/service/types';
import type { SeatPassenger } from './seatRules';

export type SeatStatus = 'free' | 'taken' | 'closed' | 'chosen';

export interface SeatLook {
  status: SeatStatus;
  /** Key of the seat's colours. */
  kind: string;
}

/** Where the traveller stands in the walk through passengers and segments; both count from 0. */
export interface SeatStep {
  passenger: number;
  segment: number;
}

/** By key where both have one: the list of passengers may be a part of the reservation's. */
export const isChoiceOf = (choice: SeatChoice, position: number, passenger?: SeatPassenger): boolean =>
  choice.passenger.key && passenger?.passengerKey
    ? choice.passenger.key === passenger.passengerKey
    : choice.passenger.index === position + 1;

export const isOnSegment = ({ segment }: SeatChoice, position: number) => segment?.index === position + 1;

const taken: SeatLook = { status: 'taken', kind: 'has_people' };
const closed: SeatLook = { status: 'closed', kind: 'unavailable' };
const chosen: SeatLook = { status: 'chosen', kind: 'selected_seat' };

const kindsByQualifier = [
  ['bulkheadFront', 'bulkhead_front'],
  ['emergencyExit', 'emergency_exit'],
  ['limitedRecline', 'limited_recline'],
] as const;

/** The airline decides by its settings which kinds have a colour of their own. */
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
  step: SeatStep;
  passenger?: SeatPassenger;
  /** All choices of this trip. */
  choices: readonly SeatChoice[];
  pressedKey?: string;
  heldSeat?: SeatChoice;
  barred: ReadonlySet<string>;
}

/** A seat as the passenger sees it whose turn it is. */
export function createSeatLook({ step, passenger, choices, pressedKey, heldSeat, barred }: Choosing) {
  const isOwn = (choice: SeatChoice) => isChoiceOf(choice, step.passenger, passenger);
  const keysOf = (list: readonly SeatChoice[]) => new Set(list.map(({ selectionKey }) => selectionKey));
  const own = keysOf(choices.filter((choice) => isOwn(choice) && isOnSegment(choice, step.segment)));
  const ofOthers = keysOf(choices.filter((choice) => !isOwn(choice)));
  const shownAsHeld = choices.length ? undefined : heldSeat?.seatName;

  return (seat: SeatCell): SeatLook => {
    const { selectionKey } = seat;
    const look = lookAtSeat(seat);
    if (look.status !== 'free') return look;
    if (seat.seatName === shownAsHeld) return chosen;
    if (barred.has(selectionKey)) return closed;
    if (ofOthers.has(selectionKey)) return taken;
    return selectionKey === pressedKey || own.has(selectionKey) ? chosen : look;
  };
}
