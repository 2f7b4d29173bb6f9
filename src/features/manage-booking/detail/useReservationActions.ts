/*
 * Builds the handlers behind a reservation's buttons, all bound to the reservation of the current
 * render. Guards yield a text or undefined and are chained with `||`, so the first reason found is
 * the one `ensureAllowed` shows, and later ones stay unmentioned. After that a handler asks the
 * backend where it needs to, and navigates last. The journey under change is shared through the
 * store: `changeJourney` sets it, while `payNow` and the offers request clear it.
 */
import { App } from '@/core/airline/app';
import { TYPE_CALL, type TypeCall } from '@/core/constants/enums';
import { showModal } from '@/core/facade';
import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { translateWithPhone } from '@/features/common/callUs';
import { usePaymentMethods } from '@/features/common/usePaymentMethods';
import { webCheckInAddress } from '@/features/common/webCheckIn';
import { endTrip, openTrip } from '@/frame/navigation/openTrip';
import {
  check_in_reservation,
  check_in_reservation_success,
  searchBoardingPasses,
  searchBoardingPassesFail,
} from '@/state/checkIn/actions';
import { checkInPhase } from '@/state/checkIn/ensureCheckInOpen';
import { useAppStore } from '@/state/hooks';
import { setEditFlight } from '@/state/myBooking/actions';
import { getUpcomingActiveJourneys, notCheckedIn } from '@/state/myBooking/allowance';
import type { ReservationView } from '@/state/myBooking/types';
import type { RootState } from '@/state/rootState';
import { resetChooseAncillary } from '@/state/service/actions';
import { inTrip } from '@/state/trip/openTrips';
import { useAsk } from '@/state/useAsk';
import {
  cancelled,
  ensureAllowed,
  journeyTimeUp,
  notPaid,
  servicesTimeUp,
  someoneCheckedIn,
  unclear,
} from './guards';
import type { NextStep } from './nextStep';
import { useServiceOffers } from './useServiceOffers';

interface Context {
  reservation: ReservationView;
  typeCall: TypeCall | undefined;
  navigation: AnyNavigation;
}

/** Whether the next flight's check-in still has extras: it sells them up to its end, but not where it asks for documents. */
function sellsAtCheckIn(
  { journeys, isMultiCityBooking, isOciAllowed }: ReservationView,
  state: RootState,
): boolean {
  // May be undefined when no journey is upcoming; the `!!next` below then makes the answer false.
  const [next] = getUpcomingActiveJourneys(journeys);
  // Some check in at the airport alone.
  if (isOciAllowed === false || next?.isSupportedOCI === false) return false;
  const pair = state.main.cityPairs.find(({ identifier }) => identifier === next?.cityPair);
  const sells = App.featureOCIBuyAncillaries.enabled && !isMultiCityBooking && !webCheckInAddress();
  // A city pair that isn't found passes the route test, since undefined differs from 'INT'; the
  // check-in phase still has to be 'open'.
  return sells && pair?.routeType?.identifier !== 'INT' && !!next && checkInPhase(next, state) === 'open';
}

/** What can be done with a reservation. Each action checks first whether it still may. */
export function useReservationActions({ reservation, typeCall, navigation }: Context) {
  const store = useAppStore();
  const { dispatch } = store;
  const ask = useAsk();
  const askForPaymentMethods = usePaymentMethods();
  const askForOffers = useServiceOffers();

  async function buyMore() {
    // Taken once and used twice: an empty list refuses the purchase, a filled one goes to the next
    // screen as those who can still be served.
    const passengers = notCheckedIn(reservation);
    const tooLate = servicesTimeUp(reservation);
    // Asked only when the time limit has passed. With a limit of 180 minutes and 120 left,
    // `tooLate` holds a text; if check-in still sells, that text is dropped from the chain below
    // and the traveller is sent to check-in instead.
    const isAtCheckIn = tooLate !== undefined && sellsAtCheckIn(reservation, store.getState());
    const refusal =
      cancelled(reservation) ||
      unclear(reservation) ||
      (isAtCheckIn ? undefined : tooLate) ||
      notPaid(reservation) ||
      (passengers.length ? undefined : translateWithPhone('mmb_all_pax_checked_in'));
    if (!ensureAllowed(refusal)) return;
    if (isAtCheckIn) {
      showModal({
        title: translate('title_alert'),
        content: translate('check_in_sells'),
        titleBtnLeft: translate('close'),
        titleBtnRight: translate('labelFooter_check_in'),
        // `checkIn` runs its own guards again, as time may pass while the modal is open.
        actionRight: () => void checkIn(),
      });
      return;
    }
    // Without usable offers the screen isn't opened.
    if (!(await askForOffers(reservation))) return;
    NavigationService.navigate('MoreAncillary', { typeCall, nonCheckedInPassengers: passengers }, navigation);
  }

  async function payNow() {
    // Being unpaid is no obstacle here, unlike in the other guarded actions.
    if (!ensureAllowed(cancelled(reservation))) return;
    const { bookingKey = '', bookingKeyReturn, journeys, isMultiCityBooking } = reservation;
    // Multi-city bookings give a list with the key of each journey's first passenger detail; a
    // journey without one adds nothing, because `flatMap` flattens the empty array away. Other
    // bookings give a departure and return pair.
    const keys = isMultiCityBooking
      ? journeys.flatMap(({ passengerJourneyDetails: [detail] }) => detail?.bookingKey ?? [])
      : { bookingKeyDeparture: bookingKey, bookingKeyArrival: bookingKeyReturn };
    // This way leads to what is owed alone.
    dispatch(resetChooseAncillary());
    dispatch(setEditFlight(undefined));
    await askForPaymentMethods(keys, () =>
      NavigationService.navigate('PaymentMyBooking', { from: 'InfoTrip', isPaymentNow: true }, navigation),
    );
  }

  async function checkIn() {
    if (!ensureAllowed(cancelled(reservation) || notPaid(reservation))) return;
    const [first] = reservation.passengers;
    const { journeys } = reservation;
    // Falls back to the first journey when none is upcoming, so that the lookup still has an
    // airport if there is any journey at all.
    const next = getUpcomingActiveJourneys(journeys)[0] ?? journeys[0];
    const lookup = {
      reservation: reservation.locator.toUpperCase(),
      lastName: first?.surName.toUpperCase() ?? '',
      firstName: first?.name.toUpperCase() ?? '',
      typeCall: TYPE_CALL.CHECKIN_MORE_ANCILLARY,
      departureAirport: next?.departure.airport.code ?? '',
    };
    // With a web address set, the lookup travels as screen parameters and the request below is
    // never sent.
    if (webCheckInAddress()) {
      endTrip('CheckIn', () =>
        NavigationService.navigate('CheckIn', { screen: 'CheckInWeb', params: lookup }, navigation),
      );
      return;
    }
    const [answer] = await ask(inTrip('CheckIn', check_in_reservation(lookup)));
    // Judges the booking that has just come back as well, since it may have been cancelled after
    // the one on screen was loaded.
    if (answer && check_in_reservation_success.match(answer) && ensureAllowed(cancelled(answer.payload))) {
      openTrip('CheckIn', store, () =>
        NavigationService.navigate('CheckIn', { screen: 'CheckInChooseFlight' }, navigation),
      );
    }
  }

  async function showPasses(checkedIn: NextStep['checkedIn']) {
    const searches = checkedIn.map(({ journeyKey, passenger: { passengerKey, surName, name } }) => ({
      passengerKey,
      journeyKey,
      names: {
        reservationLocator: reservation.locator,
        passengerLastName: surName,
        passengerFirstName: name,
      },
    }));
    // Goes one by one and reads the store afresh each time, as an earlier answer may already have
    // brought a later traveller's pass.
    for (const { passengerKey, journeyKey, names } of searches) {
      // Some lists name only whoever asks. What is known already opens without a line, too.
      const isKnown = store
        .getState()
        .checkIn.searchedBoardingPasses.some(
          (pass) => pass.key === passengerKey && pass.journeyKey === journeyKey,
        );
      if (isKnown) continue;
      const answers = await ask(searchBoardingPasses(names));
      // No answers at all ends the action without opening the viewer, whereas the break below
      // still opens it with what is there.
      if (!answers.length) return;
      // Nobody waits for each traveller's search on a line that is down. Who is refused keeps no pass from the others.
      if (answers.some((answer) => searchBoardingPassesFail.match(answer) && answer.meta.isOutOfReach)) break;
    }
    // The viewer opens on the first traveller listed, whether or not that one's search succeeded.
    const [first] = searches;
    if (!first) return;
    const { names, journeyKey } = first;
    NavigationService.navigate('BoardingPassViewer', { ...names, journeyKey }, navigation);
  }

  /** Leads to the change of a journey; `position` counts from 0. */
  function changeJourney(position: number) {
    // A position outside the list gives undefined. Where the limit is counted per journey,
    // `journeyTimeUp` then reckons with a departure at 0 and refuses.
    const journey = reservation.journeys[position];
    const refusal =
      cancelled(reservation) ||
      unclear(reservation) ||
      journeyTimeUp(reservation, journey) ||
      someoneCheckedIn(reservation) ||
      notPaid(reservation);
    if (!ensureAllowed(refusal)) return;
    // Set before navigating, so the journey is in the store when the screen opens.
    dispatch(setEditFlight(journey));
    NavigationService.navigate('EditFlight', { typeCall }, navigation);
  }

  return { buyMore, payNow, checkIn, showPasses, changeJourney };
}
