import { sortBy } from 'es-toolkit';
import { useImperativeHandle, useRef } from 'react';
import type { AncillaryOption } from '@/core/records/services';
import type { Direction, ServiceCardProps } from '@/features/common/services/serviceCard';
import type { ServicePassenger } from '@/features/common/services/serviceRow';
import { useAppSelector } from '@/state/hooks';
import { useKeptState } from '@/state/resume';
import { createItem, getChosenJourney, partitionDataService } from '@/state/service/choices';
import type { AncillaryChoice, Services } from '@/state/service/types';
import { isFree } from '@/state/trip/carryOver';
import {
  ofReturning,
  priceThere,
  type SameThere,
  sameServiceFun,
  showNoSameService,
  takeOver,
} from '../frame/sameService';
import { useTurns } from '../frame/turns';
import { type ServiceWalk, useServiceWalk, walkOn } from '../frame/useServiceWalk';
import type { PassengerUnits } from './itemUnits';

type ChoicesByTrip = Record<Direction, AncillaryChoice[]>;

const none: AncillaryChoice[] = [];

/** The units passenger by passenger. */
const inOrder = (units: readonly AncillaryChoice[]) => sortBy(units, [({ passenger }) => passenger.index]);

/** The choices by way. Journeys of a multi-city trip have more numbers than two; their cards show one journey at a time. */
function splitByTrip(choices: AncillaryChoice[], passengers: readonly ServicePassenger[]): ChoicesByTrip {
  if (passengers.some(({ isMultiCityBooking }) => isMultiCityBooking)) {
    return { departure: choices, return: [] };
  }
  const [departure, back] = partitionDataService(choices);
  return { departure, return: back };
}

/**
 * Whether a choice is a passenger's. Those of a reservation are known by key, for those who have checked in no longer count.
 */
export const isOwner =
  ({ passengerKey }: ServicePassenger, position: number) =>
  ({ passenger }: AncillaryChoice) =>
    passengerKey && passenger.key ? passenger.key === passengerKey : passenger.index === position + 1;

interface Options {
  /** Whether the traveller may mean the same for the way back, where it replaces what is chosen. */
  offersCopy?: (choices: ChoicesByTrip) => boolean;
}

/**
 * What a card of items keeps while it is open: the confirmed choices of everybody on both trips, and what
 * the present passenger has pressed since their turn began.
 */
export function useItemChoice(card: ServiceCardProps, { offersCopy = () => true }: Options = {}) {
  const { item, passengers, departureFlight, arrivalFlight, isCheckingIn = false, community, close } = card;
  const stored = useAppSelector(({ service }) => service.chooseAncillary[item.key]) ?? none;
  const held = useAppSelector(({ service }) => service.chooseAncillaryCache[item.key]) ?? none;
  const offers = useAppSelector(({ service }) => service.ancillary);
  const hasReservation = useAppSelector(({ myBooking }) => Boolean(myBooking.reservation));
  const editedJourney = useAppSelector(({ myBooking }) => myBooking.journeyChooseEdit);
  const journeyChooseEdit = isCheckingIn ? undefined : editedJourney;

  const [choices, setChoices] = useKeptState('card.items', () => splitByTrip(stored, passengers));
  // The card is asked for its choice in the moment in which it closes, before it is drawn again.
  const latest = useRef({ choices, confirmed: choices });
  function keep(next: ChoicesByTrip, isConfirmed = true) {
    latest.current = { choices: next, confirmed: isConfirmed ? next : latest.current.confirmed };
    setChoices(next);
  }
  useImperativeHandle(card.ref, () => ({
    passData(isCrossed) {
      const kept = latest.current[isCrossed ? 'confirmed' : 'choices'];
      community(item.key, [...kept.departure, ...kept.return]);
    },
  }));

  const [pressed, setPressed] = useKeptState<AncillaryChoice[] | undefined>('card.pressed', () => undefined);
  const turns = useTurns(item.key, passengers);
  const ownWalk = useServiceWalk({
    activeTrip: [item.hasDepart, item.hasReturn],
    positions: card.positions,
    checkInJourney: card.checkInJourney,
    firstTrip: card.firstTrip,
  });
  const { trip, passenger: position } = ownWalk.step;
  const walk: ServiceWalk = {
    ...ownWalk,
    showTrip: (next) => {
      setPressed(undefined);
      ownWalk.showTrip(next);
    },
    showPassenger: (next) => {
      if (next === position) return;
      setPressed(undefined);
      ownWalk.showPassenger(next);
    },
  };

  const passenger = passengers[position];
  const isOwn = passenger ? isOwner(passenger, position) : () => false;
  const confirmed = choices[trip].filter(isOwn);
  const chosen: PassengerUnits = {
    units: pressed ?? confirmed,
    held: splitByTrip(held, passengers)[trip].filter(isOwn),
    isManaged: isCheckingIn || hasReservation,
  };

  const journeyOf = (of: Direction) => getChosenJourney({ ...card, trip: of, journeyChooseEdit });
  const replaceOwn = (units: readonly AncillaryChoice[]): ChoicesByTrip => ({
    ...choices,
    [trip]: inOrder([...choices[trip].filter((choice) => !isOwn(choice)), ...units]),
  });
  const finishTurn = () => turns.finish([position], trip);

  function findSameThere({ departure, return: forReturn }: ChoicesByTrip): SameThere | undefined {
    const copy = sameServiceFun({
      departure: ofReturning(departure, card),
      returnOptions: offers.arrivalFlight?.categories[item.key] ?? [],
      passengers,
      journey: journeyOf('return'),
    });
    const services = (units: AncillaryChoice[]): Services => ({ extras: { [item.key]: units }, seats: [] });
    const taken = takeOver({
      owned: [splitByTrip(held, passengers).return, forReturn.filter(isFree)].map(services),
      before: services(forReturn),
      copy: services(copy.choices),
    });
    return (
      taken && {
        price: priceThere(taken, services(forReturn), card.format),
        choose: () => {
          turns.finish(
            copy.choices.map((choice) => choice.passenger.index - 1),
            'return',
          );
          keep({ departure, return: inOrder(taken.extras[item.key] ?? []) });
          if (copy.isComplete) close();
          else {
            showNoSameService();
            walk.showTrip('return');
          }
        },
      }
    );
  }

  return {
    walk,
    /** What the shown trip offers. */
    offer: trip === 'departure' ? offers.departureFlight : offers.arrivalFlight,
    hasOffers: Boolean(offers.departureFlight || offers.arrivalFlight),
    chosen,
    /** Whether something is pressed, but not confirmed yet. */
    isPending: pressed !== undefined,
    /** What the passenger had of the service when their turn began. */
    confirmed,
    /** Whether the passenger has confirmed a choice, or wants none. */
    isDone: turns.isDone(position, trip),
    /** Whether the reservation holds some of the service, whoever it is for. */
    isHeld: chosen.isManaged && held.length > 0,
    editedJourneyKey: journeyChooseEdit?.key,
    unitsOf: (of: number): readonly AncillaryChoice[] => {
      const other = passengers[of];
      if (of === position || !other) return chosen.units;
      return choices[trip].filter(isOwner(other, of));
    },
    createUnit: (option: AncillaryOption) =>
      createItem(option, { position, passengerKey: passenger?.passengerKey }, journeyOf(trip)),
    choose: setPressed,
    refuse: () => {
      finishTurn();
      keep(replaceOwn([]), false);
      setPressed(undefined);
    },
    /** Confirms the turn; `units` are what the passenger then has, where that isn't what they have pressed. */
    confirm: (units: readonly AncillaryChoice[] = chosen.units) => {
      finishTurn();
      const next = replaceOwn(units);
      keep(next);
      setPressed(undefined);

      walkOn(walk, {
        hasReturn: item.hasReturn && Boolean(arrivalFlight) && !isCheckingIn,
        sameThere: offersCopy(next) ? findSameThere(next) : undefined,
        close,
      });
    },
    tabService: {
      walk,
      turns,
      keyCard: item.key,
      departureFlight,
      arrivalFlight,
      activeTrip: [item.hasDepart, item.hasReturn] as const,
      passengers,
      checkChooseAncillary: item.checkChooseAncillary,
      checkInJourney: card.checkInJourney,
    },
  };
}
