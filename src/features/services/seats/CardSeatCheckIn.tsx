import { useRef } from 'react';
import { hasSeatFor } from '@/features/common/seatZones';
import type { CheckInSeatCardProps } from '@/features/common/services/serviceCard';
import { useAppSelector } from '@/state/hooks';
import { getSeatCheckin } from '@/state/service/actions';
import type { SeatsByTrip } from '@/state/service/types';
import { MainPageService } from '../frame/MainPageService';
import { useTurns } from '../frame/turns';
import { useServiceWalk, walkOn } from '../frame/useServiceWalk';
import { columnHeader } from './ColumnLabels';
import { findChoice } from './seatLook';
import { useSeatChoice } from './useSeatChoice';
import { useSeatMaps } from './useSeatMaps';

/** The card of seats for those who check in without one, flight by flight. */
export function CardSeatCheckIn(props: CheckInSeatCardProps) {
  const { item, nameType, seatsChoose, format, navigation, close } = props;
  const hasMaps = useAppSelector(({ service }) => Boolean(service.seats[nameType]));
  // The passengers as the card began: nobody's flights change places once their maps have shown that one is full.
  const passengers = useRef(props.passengers).current;
  const stored = useRef<SeatsByTrip>({ departure: [], return: [], ...seatsChoose }).current;

  const activeTrip = [nameType === 'departure', nameType === 'return'] as const;
  const ownWalk = useServiceWalk({
    activeTrip,
    positions: { [nameType]: passengers.map((_, position) => position) },
    initSelectPassenger: props.passengerCheckInIndex,
  });
  const turns = useTurns(item.key, passengers);
  const passenger = passengers[ownWalk.step.passenger];
  const segments = passenger?.segmentNotSeat ?? [];

  function requestMaps() {
    const [first] = passengers;
    if (!first) return [];
    const { journeyKey, bookingKey, reservationNumber, reservationLocator } = props;
    return [
      getSeatCheckin({
        keyFlight: nameType,
        journeyKey,
        bookingKey,
        reservationNumber,
        reservationLocator,
        passengerKey: first.passengerKey,
        passengerLastName: first.surName,
      }),
    ];
  }
  // The sheet opens for one passenger after the other; all of them see the same aircraft.
  const maps = useSeatMaps(requestMaps, { isHeld: hasMaps });

  const choice = useSeatChoice({ item, passengers, walk: ownWalk, segments, maps, stored, format });
  // A seat that they have on another flight is no choice of theirs here.
  const hasChoices = passengers.some(({ passengerKey: key, segmentNotSeat }, position) =>
    segmentNotSeat.some(({ flightCode, cityPair }, segment) =>
      findChoice(choice.seats[nameType], {
        ...{ passenger: { index: position + 1, key }, segment: segment + 1 },
        flightCode,
        cityPair,
      }),
    ),
  );
  // Where there is no map, or no seat left for them on it, nobody is held up.
  const { grid } = choice.module;
  const canChoose =
    maps.isLoading || Boolean(passenger && grid && hasSeatFor(passenger, grid, choice.seats[nameType]));
  const mustChoose = !choice.hasPressed && !hasChoices && canChoose;

  function confirm() {
    turns.finish([ownWalk.step.passenger], nameType);
    const goesOn = choice.confirm();
    props.onSeatsChooseChange(choice.latestSeats(), passengers);
    if (!goesOn) return;
    walkOn(choice.walk, {
      segmentCount: segments.length,
      hasReturn: false,
      close,
    });
  }

  return (
    <MainPageService
      pageName="CheckInChooseSeat"
      navigation={navigation}
      tabService={{
        walk: choice.walk,
        turns,
        keyCard: item.key,
        activeTrip,
        passengers,
        segments,
        seatsChoose: choice.seats[nameType],
      }}
      moduleProps={{ ChooseSeatFavorite: { ...choice.module, isCheckingIn: true } }}
      headerComponent={columnHeader(grid)}
      footerTab={{
        ...choice.footer,
        // Whoever goes on without a seat reads so.
        titleBtn: choice.hasPressed || (hasChoices && canChoose) ? choice.footer.titleBtn : undefined,
        buttonDisabled: mustChoose,
        onPressConfirm: confirm,
      }}
    />
  );
}
