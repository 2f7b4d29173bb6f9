import { App } from '@/core/airline/app';
import { isOutOfReach } from '@/core/backends/failures';
import { TYPE_CALL } from '@/core/constants/enums';
import { tell } from '@/core/facade';
import { NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { BookingLookup } from '@/features/common/reservation/BookingLookup';
import { webCheckInAddress } from '@/features/common/webCheckIn';
import { endTrip, openTrip } from '@/frame/navigation/openTrip';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import {
  check_in_reservation,
  check_in_reservation_fail,
  check_in_reservation_success,
} from '@/state/checkIn/actions';
import type { CheckInLookup, CheckInReservation } from '@/state/checkIn/types';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { inTrip } from '@/state/trip/openTrips';
import { useAsk } from '@/state/useAsk';
import { hasLeft, inTurn } from '../passes/passTurns';
import { isOnPass } from './isOnPass';

/** Why nobody can check in for this booking here. */
function refusalFor({ journeys, isOciAllowed }: CheckInReservation): string | undefined {
  if (!journeys.length) return 'ThisReservationIsCancelled';
  // The older backend doesn't say whether an agency's booking can be checked in here: that is no refusal.
  return isOciAllowed === false ? 'oci_unsupported' : undefined;
}

/** Finds the booking that somebody wants to check in for. */
export function CheckInForm({ navigation, route }: ModuleProps) {
  const store = useAppStore();
  const ask = useAsk();
  const isDone = useAppSelector(({ checkIn }) => checkIn.tickets.length > 0);

  const knownPass = ({ reservation, lastName }: CheckInLookup) =>
    inTurn(
      store
        .getState()
        .checkIn.searchedBoardingPasses.filter(
          ({ reservationLocator, name }) => reservationLocator === reservation && isOnPass(lastName, name),
        ),
    )[0];

  /** Where the backend can't be reached, as at a gate without network, shows the passes that were loaded before. */
  function showKnownPasses(failure: unknown, lookup: CheckInLookup) {
    const { reservation, lastName, firstName } = lookup;
    const pass = knownPass(lookup);
    if (!pass || !isOutOfReach(failure)) return;
    const names = { passengerLastName: lastName, passengerFirstName: firstName };
    NavigationService.navigate(
      'BoardingPassViewer',
      { reservationLocator: reservation, ...names, journeyKey: pass.journeyKey },
      navigation,
    );
  }

  async function find(lookup: CheckInLookup) {
    // Editors also place the form on pages that no check-in follows, such as home.
    const stack = navigation?.getState().routeNames.includes('CheckInChooseFlight') ? undefined : 'CheckIn';
    if (webCheckInAddress()) {
      const page = { screen: 'CheckInWeb', params: lookup } as const;
      if (stack) endTrip(stack, () => NavigationService.navigate(stack, page, navigation));
      else NavigationService.navigate('CheckInWeb', lookup, navigation);
      return;
    }
    const pass = knownPass(lookup);
    const hasKnownPass = pass !== undefined && !hasLeft(pass);
    const [answer] = await ask(inTrip(stack, check_in_reservation({ ...lookup, hasKnownPass })));
    if (answer && check_in_reservation_fail.match(answer)) showKnownPasses(answer.payload, lookup);
    if (!answer || !check_in_reservation_success.match(answer)) return;
    const refusal = refusalFor(answer.payload);
    if (refusal) {
      tell(translate(refusal), { title: translate('error') });
      return;
    }
    openTrip(stack, store, () => {
      if (stack) NavigationService.navigate(stack, { screen: 'CheckInChooseFlight' }, navigation);
      else NavigationService.navigate('CheckInChooseFlight', undefined, navigation);
    });
  }

  return (
    <BookingLookup
      title={translate('description_checkin')}
      definition={App.formInputDefinition[App.formInputDefinitionScreens.CheckIn]}
      isDone={isDone}
      onSubmit={(names, departureAirport) => {
        const typeCall = route?.params?.typeCall ?? TYPE_CALL.CHECKIN_MORE_ANCILLARY;
        return find({ ...names, typeCall, departureAirport });
      }}
    />
  );
}
