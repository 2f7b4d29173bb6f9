/*
 * Shows the card of one service as a page and stores the choice that the card hands over. The
 * route's params are narrowed to the passengers without infants and to the flights that somebody
 * still flies on, then passed to the card. When the page is about to be removed, a listener calls
 * the card's `passData`, whose choice arrives in `community` or `onSeatsChooseChange`. Both
 * compare the store with its state at the opening, so that what was replaced meanwhile is merged
 * through `chosenOn`.
 */
import { isEqual } from 'es-toolkit';
import { useEffect, useRef, useState } from 'react';
import type { AncillaryServiceDefinition } from '@/core/airline/parameters';
import type { ChosenLeg } from '@/core/constants/enums';
import { NavigationService, type ScreenProps } from '@/core/navigation/navigation';
import { toPascalCase } from '@/core/text';
import { rawTranslate, translate } from '@/core/texts/translation';
import { positionsOn } from '@/features/common/services/reservationServices';
import type { Direction, ServiceCardHandle, ServiceContext } from '@/features/common/services/serviceCard';
import { findServiceCard } from '@/features/common/services/serviceCards';
import type { ServiceFlight, ServiceRow } from '@/features/common/services/serviceRow';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { chooseInsurance, setAncillary, setSeatsChoose } from '@/state/service/actions';
import { filterInfantPass } from '@/state/service/choices';
import type { AncillaryChoice, SeatChoice, SeatsByTrip } from '@/state/service/types';
import { openReservation } from '@/state/trip/openReservation';
import { chosenOn } from '@/state/trip/wishes';
import { Background } from '@/ui/Background';
import { HeaderBottomSheet } from '@/ui/sheets/HeaderBottomSheet';
import { busy, WhileLoading } from '@/ui/WhileLoading';

export interface ServiceScreenParams extends Partial<ServiceContext> {
  /** The service. Whoever only looks at seats brings no more than its definition. */
  item: ServiceRow | AncillaryServiceDefinition;
  /** Whether to show the seats of a fare instead of a card. */
  isSeatMapModal?: boolean;
  flightType?: ChosenLeg;
  noFooter?: boolean;
  /** The translation key of the page's title. */
  headerTitle?: string;
}

/** Gives what stores the choices that cards hand over. What they began with may have been read anew since. */
function useChoices() {
  const { dispatch, getState } = useAppStore();
  // The initializer runs on the first render only and the value is never set again. It is the base
  // for the comparisons below; with a fresh read in its place, changes made since the opening
  // would go unnoticed.
  const [opened] = useState(() => getState().service);

  function extrasNow(key: string, choice: AncillaryChoice[]): AncillaryChoice[] {
    const { chooseAncillary } = getState().service;
    // Compared by reference: the same array, or undefined on both sides, means that nobody
    // replaced the units since the opening, and the card's choice can stand as it is.
    if (chooseAncillary[key] === opened.chooseAncillary[key]) return choice;
    const extras = (units: AncillaryChoice[] = []) => ({ extras: { [key]: units }, seats: [] });
    const before = extras(opened.chooseAncillary[key]);
    return chosenOn(extras(chooseAncillary[key]), before, extras(choice)).extras[key] ?? [];
  }

  // Settles each direction by itself: if only the return seats were replaced since the opening,
  // the departure seats are taken from the choice unmerged.
  function seatsNow(trip: Direction, choice: SeatsByTrip): SeatChoice[] {
    const { seatsChoose } = getState().service;
    if (seatsChoose[trip] === opened.seatsChoose[trip]) return choice[trip];
    const seats = (from: SeatsByTrip) => ({ extras: {}, seats: from[trip] });
    return [...chosenOn(seats(seatsChoose), seats(opened.seatsChoose), seats(choice)).seats];
  }

  return {
    community(key: string, choice: AncillaryChoice[] | boolean) {
      const { chooseAncillary, insurance } = getState().service;
      if (typeof choice === 'boolean') {
        // With `true` the insurance held in the store is chosen. With `false`, or if the store has
        // none, an empty object is stored.
        dispatch(chooseInsurance({ data: (choice && insurance) || {} }));
        return;
      }
      const extras = extrasNow(key, choice);
      // Leaving without a change dispatches nothing. An empty choice for a key without an entry
      // does get stored, since [] isn't equal to undefined.
      if (isEqual(chooseAncillary[key], extras)) return;
      dispatch(setAncillary({ chooseAncillary: { ...chooseAncillary, [key]: extras } }));
    },
    onSeatsChooseChange(choice: SeatsByTrip) {
      const seats = { departure: seatsNow('departure', choice), return: seatsNow('return', choice) };
      if (!isEqual(seats, getState().service.seatsChoose)) dispatch(setSeatsChoose({ seatsChoose: seats }));
    },
  };
}

/** The page around the card of one service. What was confirmed in it stays, whichever way it is left. */
export function ScreenService({ route, navigation }: ScreenProps<'ScreenService'>) {
  const { item, typeCall, headerTitle, isSeatMapModal, ...params } = route.params;
  const format = useAppSelector(({ main }) => main.formatMoney?.func) ?? String;
  const choices = useChoices();
  const card = useRef<ServiceCardHandle>(null);
  // A ref, because the listener below is registered once and has to read the value at the moment
  // of leaving. Only the header's button sets it; the card's own `close` leaves it false.
  const isCrossed = useRef(false);

  useEffect(
    () => navigation.addListener('beforeRemove', () => card.current?.passData(isCrossed.current)),
    [navigation],
  );

  const reservation = useAppSelector(openReservation);
  // Positions count from 0 in this list, so infants have to go before `positionsOn` is asked, and
  // the card must get the same list.
  const passengers = filterInfantPass(params.passengers ?? []);
  const whoFliesOn = (flight: ServiceFlight | null | undefined) =>
    flight ? positionsOn(flight, passengers, reservation) : [];
  const row = item as ServiceRow;
  // If nobody is left for the way back, `back` is [], so the card gets no `arrivalFlight` and
  // `hasReturn` is false, whatever the params say. Without any passengers `served` is false, and
  // spreading it leaves the params' flights as they came.
  const departure = whoFliesOn(params.departureFlight);
  const back = whoFliesOn(params.arrivalFlight);
  // Whoever is left to choose may have given up a flight that others are checked in for.
  const served = passengers.length > 0 && {
    departureFlight: departure.length ? params.departureFlight : undefined,
    arrivalFlight: back.length ? params.arrivalFlight : undefined,
    item: {
      ...row,
      hasDepart: row.hasDepart && departure.length > 0,
      hasReturn: row.hasReturn && back.length > 0,
    },
  };

  const close = () => NavigationService.goBack(navigation);
  const Card = findServiceCard(item?.key, isSeatMapModal);

  return (
    <Background>
      <HeaderBottomSheet
        title={headerTitle ? translate(headerTitle) : rawTranslate('choose_ancillary_service_title')}
        hasCloseButton
        marginTopIOS
        onPress={() => {
          // Has to come before `close`, as the listener reads the flag while the page goes.
          isCrossed.current = true;
          close();
        }}
      />
      <WhileLoading meanwhile={busy}>
        {Card && (
          <Card
            {...params}
            {...choices}
            ref={card}
            pageName={`Ancillary${toPascalCase(item?.key ?? '')}`}
            item={row}
            {...served}
            passengers={passengers}
            positions={{ departure, return: back }}
            typeCall={typeCall || undefined}
            navigation={navigation}
            format={format}
            close={close}
          />
        )}
      </WhileLoading>
    </Background>
  );
}
