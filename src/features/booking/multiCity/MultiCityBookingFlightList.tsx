import { useEffect, useMemo } from 'react';
import { toDay } from '@/app/core/dates';
import { NavigationService } from '@/app/core/navigation';
import type { ModuleProps } from '@/app/pages/moduleProps';
import { FlightListFrame } from '@/features/common/flights/FlightListFrame';
import { usePaymentMethods } from '@/features/common/usePaymentMethods';
import { selectMultiCityBookingFlight } from '@/state/booking/actions';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { createLegDirection, isOverlapping } from './legDirection';

interface Props extends ModuleProps {
  flightIndex: number;
}

/** A step back, by whatever means; the summary closes several screens at once, and their flights stay chosen. */
const isStepBack = ({ type, payload }: { type: string; payload?: object }) =>
  type === 'GO_BACK' || type === 'RESET' || (type === 'POP' && Reflect.get(payload ?? {}, 'count') === 1);

/** The flights for one leg of a trip with many. */
export function MultiCityBookingFlightList({ flightIndex, navigation }: Props) {
  const { getState, dispatch } = useAppStore();
  const count = useAppSelector(({ booking }) => booking.multiCityBooking.travelOptions.length);
  const day = useAppSelector(
    ({ booking }) => booking.multiCityBooking.travelOptions[flightIndex]?.cachedBookingRequest?.dateStart,
  );
  const direction = useMemo(() => createLegDirection(flightIndex, count), [flightIndex, count]);
  const askForPaymentMethods = usePaymentMethods();

  // Whoever goes back to an earlier flight sees the price of the trip as far as that one.
  useEffect(
    () =>
      navigation?.addListener('beforeRemove', ({ data }) => {
        if (isStepBack(data.action)) dispatch(selectMultiCityBookingFlight({ flightIndex }));
      }),
    [navigation, dispatch, flightIndex],
  );

  function goOn() {
    const state = getState();
    const flights = state.booking.multiCityBooking.selectedFlights;
    const chosen = flights[flightIndex];
    // The flight before may have been changed after this one was chosen.
    if (!chosen || isOverlapping(chosen.flight, state, flightIndex)) return;
    if (flightIndex + 1 < count) {
      NavigationService.push('MultiCityBookingFlights', { flightIndex: flightIndex + 1 }, navigation);
      return;
    }
    const keys = flights.flatMap((flight) => flight?.key ?? []);
    void askForPaymentMethods(keys, () =>
      NavigationService.navigate(
        'PassengerInfo',
        { pageName: 'MultiCityBookingPassengerInformation' },
        navigation,
      ),
    );
  }

  return <FlightListFrame direction={direction} firstDay={day ? toDay(day) : undefined} onNext={goOn} />;
}
