/*
 * Keeps the unconfirmed choice of one passenger on one flight apart from the confirmed choices in
 * the store, and builds the tabs, footer and chooser props from both. Pressing changes only the
 * local units; confirming writes them to the store, clears them and moves the walk on. Changing
 * flight or passenger through the tabs clears them without storing.
 */
import type { AncillaryOption } from '@/core/records/services';
import { serviceTitle } from '@/features/common/services/serviceDefinitions';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { useKeptState } from '@/state/resume';
import { setMultiCityBookingSelectedAncillaries } from '@/state/service/actions';
import { createItem } from '@/state/service/choices';
import type { AncillaryChoice } from '@/state/service/types';
import type { FooterTabProps } from '../frame/FooterTab';
import { countByName, itemName, priceOfUnits } from '../items/itemTexts';
import type { PassengerUnits } from '../items/itemUnits';
import { isOwner } from '../items/useItemChoice';
import type { ChooserProps } from './chooser';
import type { FlightTabsProps } from './MultiCityBookingAncillaryTab';
import { useFlightWalk } from './useFlightWalk';

const none: AncillaryChoice[] = [];

/** The choices of bags, meals and the like; what is pressed is kept until it is confirmed or the chooser closes. */
export function useFlightItems({ item, trip, format, close }: ChooserProps) {
  const dispatch = useAppDispatch();
  const { flights, passengers, isManaged } = trip;
  const stored = useAppSelector(({ service }) => service.multiCityBooking.chosenAncillaries);
  const held = useAppSelector(({ service }) => service.multiCityBooking.chosenAncillariesCache?.[item.key]);
  const offers = useAppSelector(({ service }) => service.multiCityBooking.ancillaries);

  const choices = stored[item.key] ?? none;
  // Undefined means that nothing was pressed, so the stored units show; an empty list means that
  // all were refused. The ?? below keeps the two apart.
  const [pressed, setPressed] = useKeptState<AncillaryChoice[] | undefined>('card.pressed', () => undefined);
  const { walk, goOn } = useFlightWalk(item.key, trip);
  const { flight: flightPosition, passenger: position } = walk.step;
  const flight = flights[flightPosition];

  // Builds a test for one passenger on the shown flight. Without such a passenger or flight it
  // matches nothing.
  function isOf(passenger: number) {
    const owner = passengers[passenger];
    const isOwn = owner ? isOwner(owner, passenger) : () => false;
    return (choice: AncillaryChoice) => choice.journey.index === flight?.index && isOwn(choice);
  }
  const isOwn = isOf(position);
  const chosen: PassengerUnits = {
    units: pressed ?? choices.filter(isOwn),
    held: (held ?? none).filter(isOwn),
    isManaged,
  };
  // The current passenger's label follows what is pressed, the others' what is stored.
  const unitsOf = (passenger: number) =>
    passenger === position ? chosen.units : choices.filter(isOf(passenger));

  // Whoever moves on without confirming has chosen nothing.
  const restart = (show: (to: number) => void) => (to: number) => {
    // Cleared along with the move, or the units pressed by one passenger would appear as those of
    // the next.
    setPressed(undefined);
    show(to);
  };

  function confirm() {
    // Swaps only this passenger's units on this flight. If nothing was pressed, the stored units
    // are put back; after a refusal none are, which removes them.
    const next = [...choices.filter((choice) => !isOwn(choice)), ...chosen.units];
    dispatch(setMultiCityBookingSelectedAncillaries({ ...stored, [item.key]: next }));
    setPressed(undefined);
    // The walk used here isn't wrapped by restart, so the pressed units have to be cleared above.
    // No segment count is given, so one confirmation covers the whole flight.
    goOn(close);
  }

  // Covers only the units of the current turn, not the whole trip; a price of 0 is left out of the
  // footer.
  const price = priceOfUnits(chosen.units);
  const footer: FooterTabProps = {
    titleFooter: serviceTitle(item),
    imgLogo: item.uri,
    price: price ? format(price) : undefined,
    onPressConfirm: confirm,
  };
  const flightTabs: FlightTabsProps = {
    trip,
    walk: { ...walk, showFlight: restart(walk.showFlight), showPassenger: restart(walk.showPassenger) },
    // Equal units are counted together, so two of the same name and place give one line ending in
    // "x 2".
    labelsOf: (passenger) =>
      countByName(unitsOf(passenger)).map(
        ({ name, place, count }) => `${itemName({ name })}${place} x ${count}`,
      ),
  };

  return {
    flightTabs,
    footer,
    /** Names whose turn it is: it changes with the traveller who chooses, and with the flight. */
    turn: `${flightPosition} ${position}`,
    /** What the shown flight offers. */
    offer: offers.find(({ journeyIndex }) => journeyIndex === flight?.index)?.ancillaries,
    isHeld: isManaged && (held?.length ?? 0) > 0,
    // An empty list rather than undefined, which would bring the stored units back. The store
    // changes only on confirming.
    refuse: () => setPressed([]),
    chooser: {
      chosen,
      choose: setPressed,
      format,
      createUnit: (option: AncillaryOption) =>
        createItem(
          option,
          { position, passengerKey: passengers[position]?.passengerKey },
          { index: flight?.index ?? 1, key: flight?.journeyKey },
        ),
    },
  };
}
