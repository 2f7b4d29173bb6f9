import { useState } from 'react';
import { dataClassifySeat, dataClassifySeatCheckIn } from '@/core/airline/seatLegends';
import type { SeatCell } from '@/core/records/services';
import { format as fillIn } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { readSeatZones, type SeatPassenger, withLap } from '@/features/common/seatZones';
import { useAppSelector } from '@/state/hooks';
import type { SeatChoice } from '@/state/service/types';
import { InlineAlert } from '@/ui/InlineAlert';
import { EmergencyExitSeatModal } from './EmergencyExitSeatModal';
import { SeatGrid } from './SeatGrid';
import type { SeatMapReadOnlyProps } from './SeatMapReadOnly';
import { SeatNotice } from './SeatNotice';
import { choicesOfOthers, createSeatLook, type SeatTurn } from './seatLook';
import { findBarredSeats, lowestSeatPrice } from './seatRules';
import { useScreenSettled } from './useScreenSettled';

export interface SeatModuleProps extends SeatMapReadOnlyProps {
  onRetry: () => void;
  turn: SeatTurn;
  passenger?: SeatPassenger;
  /** The seat that this passenger of a managed reservation has on the flight. */
  heldSeat?: SeatChoice;
  /** The seats that others have taken meanwhile, with whose they were. */
  lostSeats: readonly string[];
  /** All choices of the trip, whoever they are for. */
  choices: readonly SeatChoice[];
  nameOf: (passenger: SeatChoice['passenger']) => string | undefined;
  /** The seat that is pressed, but not confirmed yet. */
  pressedSeat?: SeatCell;
  isEditingJourney?: boolean;
  isCheckingIn?: boolean;
  /** Presses a seat. The pressed seat again, or none, gives it back. */
  onPressSeat: (seat?: SeatCell) => void;
}

/** The seat map to choose from. What is chosen belongs to the card around it. */
export function SeatModule(props: SeatModuleProps) {
  const { grid, turn, heldSeat, choices, pressedSeat, isEditingJourney, onPressSeat } = props;
  const format = useAppSelector(({ main }) => main.formatMoney?.func) ?? String;
  const companions = useAppSelector(({ booking }) => booking.passengers);
  const isSettled = useScreenSettled();
  const [zones] = useState(readSeatZones);
  const [exitSeat, setExitSeat] = useState<{ seat: SeatCell; before?: SeatCell }>();

  const pressedKey = pressedSeat?.selectionKey;
  const passenger = props.passenger && withLap(props.passenger, companions);
  const ofOthers = choicesOfOthers(choices, turn);
  const traveller = { passenger, zones, heldSeat, isEditingJourney, ofOthers };
  const barred = grid ? findBarredSeats(grid, traveller) : new Set<string>();
  const keepsDearerSeat = grid && lowestSeatPrice(grid, traveller) > 0;
  const lookOf = createSeatLook({ turn, choices, pressedKey, barred, nameOf: props.nameOf });

  function press(seat: SeatCell) {
    const isChosen = lookOf(seat).status === 'chosen';
    onPressSeat(seat);
    // Whoever takes the same seat again, or gives it back, has read the conditions.
    if (seat.seatMapCell.seatQualifiers.emergencyExit && !isChosen)
      setExitSeat({ seat, before: pressedSeat });
  }

  return (
    <>
      {props.lostSeats.length > 0 && (
        <InlineAlert type="warning" text={fillIn(translate('seats_lost'), props.lostSeats.join(', '))} />
      )}
      {keepsDearerSeat && <InlineAlert type="info" text={translate('paid_seat_stays')} />}
      <SeatGrid
        grid={isSettled ? grid : undefined}
        isLoading={props.isLoading || !isSettled}
        notice={<SeatNotice hasFailed={props.hasFailed} onRetry={props.onRetry} />}
        legend={props.isCheckingIn ? dataClassifySeatCheckIn : dataClassifySeat}
        showHeader={props.showHeader}
        lookOf={lookOf}
        format={format}
        onPress={press}
      />
      <EmergencyExitSeatModal
        seat={exitSeat?.seat}
        format={format}
        onKeep={() => setExitSeat(undefined)}
        onGiveBack={() => {
          setExitSeat(undefined);
          onPressSeat(exitSeat?.before);
        }}
      />
    </>
  );
}
