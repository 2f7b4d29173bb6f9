/*
 * Shows the seat step of a booking or of a managed reservation, and walks through its flights and
 * passengers. The flights of the card decide which trips are active; for those it asks for seat
 * maps, and the maps, the stored seats and the walk go into useSeatChoice, which holds the choice
 * until passData hands it to the card's owner. Confirming ends a passenger's turn, settles the
 * choice and then walks on, with an offer to take the same seats for the way back where
 * findSameThere finds one.
 */
import { useEffect, useEffectEvent, useImperativeHandle } from 'react';
import { App } from '@/core/airline/app';
import { pageOf } from '@/core/constants/pages';
import type { Direction, ServiceCardProps } from '@/features/common/services/serviceCard';
import type { ServiceFlight } from '@/features/common/services/serviceRow';
import { useAppSelector } from '@/state/hooks';
import { getSeat, getSeatMMB } from '@/state/service/actions';
import { getChosenJourney } from '@/state/service/choices';
import type { SeatChoice, Services } from '@/state/service/types';
import { heldOn, ownSeatsOn } from '@/state/trip/carryOver';
import { MainPageService } from '../frame/MainPageService';
import { ofReturning, priceThere, type SameThere, showNoSameService, takeOver } from '../frame/sameService';
import { useTurnsOfCard } from '../frame/turns';
import { useServiceWalk, walkOn } from '../frame/useServiceWalk';
import { columnHeader } from './ColumnLabels';
import { copySeatsToReturn, isCopyComplete, listSegments } from './seatChoices';
import { useSeatChoice } from './useSeatChoice';
import { useSeatMaps } from './useSeatMaps';

/**
 * The field is tested with `in` first because not each kind of flight declares it; a flight
 * without it counts as not left.
 */
const hasLeft = ({ flight }: ServiceFlight) => 'wasDeadline' in flight && flight.wasDeadline;

/**
 * The seats that were paid on the flight being changed. They count on the one in its place, whatever the same seat costs there.
 */
const paidBefore = (...changed: Parameters<typeof heldOn>): SeatChoice[] =>
  heldOn(...changed).seats.map((seat) => ({ ...seat, segmentInfo: undefined }));

/** The card of seats for everybody on every flight, first for the way out. */
export function CardSeat(card: ServiceCardProps) {
  const { item, passengers, departureFlight, arrivalFlight, positions, typeCall, format, close } = card;
  const stored = useAppSelector(({ service }) => service.seatsChoose);
  const held = useAppSelector(({ service }) => service.seatsChooseCache);
  const { reservation, journeyChooseEdit, flightSelected } = useAppSelector(({ myBooking }) => myBooking);
  const turns = useTurnsOfCard(passengers);

  // A way out that has left stays on the card but can't be walked through, while a return is
  // active as soon as there is one.
  const activeTrip = [Boolean(departureFlight && !hasLeft(departureFlight)), Boolean(arrivalFlight)] as const;
  const ownWalk = useServiceWalk({ activeTrip, positions });
  const segments = { departure: listSegments(departureFlight), return: listSegments(arrivalFlight) };
  const journeyOf = (trip: Direction) => getChosenJourney({ ...card, trip, journeyChooseEdit });

  // Builds the request for one trip's maps. Only with a reservation, a journey being edited and a
  // selected flight together is it the managed request, which carries the reservation key and the
  // passengers' own seats there; if one is missing, it is the plain request with the held seats of
  // that trip.
  function mapOf(keyFlight: Direction, { fareOption }: ServiceFlight) {
    const { bookingKey, fareType } = fareOption;
    const common = { keyFlight, fareType: fareType.identifier };
    if (!reservation || !journeyChooseEdit || !flightSelected) {
      return getSeat({ ...common, key: bookingKey, seatChooseForce: held[keyFlight] });
    }
    const seatChooseForce = ownSeatsOn(flightSelected, journeyChooseEdit, reservation);
    return getSeatMMB({ ...common, bookingKey, reservationKey: reservation.key, seatChooseForce });
  }
  // The way out is asked for only while it is active, so a flight that has left gets no request.
  const maps = useSeatMaps(() => [
    ...(departureFlight && activeTrip[0] ? [mapOf('departure', departureFlight)] : []),
    ...(arrivalFlight ? [mapOf('return', arrivalFlight)] : []),
  ]);

  const { trip, passenger: position } = ownWalk.step;
  // heldSeats is empty without a reservation. While a journey is changed, it has just the seats
  // paid before, under the trip being shown; otherwise it is the held seats of both trips.
  const choice = useSeatChoice({
    item,
    passengers,
    walk: ownWalk,
    segments: segments[trip],
    maps,
    stored,
    heldSeats:
      reservation && (journeyChooseEdit ? { [trip]: paidBefore(journeyChooseEdit, reservation) } : held),
    journeyOf,
    format,
  });
  const { firstLost } = choice;
  // Reads the newest lost seat and walk without making them dependencies. The effect below
  // therefore runs when seats begin to be lost, not on each render, and doesn't pull the user back
  // again while some remain lost.
  const openFirstLost = useEffectEvent(() => firstLost && ownWalk.show(firstLost));
  const hasLost = firstLost !== undefined;
  useEffect(() => {
    if (hasLost) openFirstLost();
  }, [hasLost]);
  // Without a dependency list the handle is renewed after each render, so passData doesn't answer
  // from an old choice.
  useImperativeHandle(card.ref, () => ({
    passData: () => card.onSeatsChooseChange(choice.latestSeats()),
  }));

  function findSameThere(): SameThere | undefined {
    // This runs in the same press as choice.confirm(), when choice.seats is still the value of the
    // last render; hence latestSeats.
    const { departure: onWayOut, return: forReturn } = choice.latestSeats();
    const departure = ofReturning(onWayOut, card);
    const copies = copySeatsToReturn(departure, {
      segments: segments.return,
      grids: segments.return.map((flight) => maps.gridOf('return', flight)),
      journey: journeyOf('return'),
    });
    const services = (seats: readonly SeatChoice[] = []): Services => ({ extras: {}, seats });
    const taken = takeOver({
      owned: [services(held.return)],
      before: services(forReturn),
      copy: services(copies),
    });
    return (
      taken && {
        price: priceThere(taken, services(forReturn), format),
        choose: () => {
          // Passenger indexes start at 1 and turns count from 0, so the passenger with index 1
          // ends turn 0.
          turns.finish(
            copies.map(({ passenger }) => passenger.index - 1),
            'return',
          );
          choice.keep({ departure: onWayOut, return: [...taken.seats] });
          const counts = { departure: segments.departure.length, return: segments.return.length };
          // The card closes only when the copies are complete; otherwise the user is told and led
          // to the return to choose the rest.
          if (isCopyComplete(departure, copies, counts)) close();
          else {
            showNoSameService();
            choice.walk.showTrip('return');
          }
        },
      }
    );
  }

  function confirm() {
    turns.finish([position], trip);
    // A false answer stops here, so neither the walk nor the offer for the return goes ahead.
    if (!choice.confirm()) return;
    walkOn(choice.walk, {
      segmentCount: segments[trip].length,
      hasReturn: activeTrip[1],
      sameThere: findSameThere(),
      close,
    });
  }

  // Must stay below the hooks, which React needs in the same order on each render.
  if (!departureFlight && !arrivalFlight) return null;
  return (
    <MainPageService
      pageName={pageOf('CardSeat', typeCall)}
      navigation={card.navigation}
      tabService={{
        walk: choice.walk,
        turns,
        keyCard: App.keyCardService.CardSeat,
        departureFlight,
        arrivalFlight,
        activeTrip,
        passengers,
        segments: segments[trip],
        seatsChoose: choice.seats[trip],
        checkChooseAncillary: item.checkChooseSeats,
      }}
      moduleProps={{
        ChooseSeatFavorite: { ...choice.module, isEditingJourney: Boolean(journeyChooseEdit) },
      }}
      headerComponent={columnHeader(choice.module.grid)}
      noFooter={card.noFooter}
      footerTab={{ ...choice.footer, onPressConfirm: confirm }}
    />
  );
}
