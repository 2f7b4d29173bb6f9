/*
 * Offers the flights of one leg of a multi-city trip in the shared list frame and opens the step
 * after it once that frame calls for the next one. The leg's position picks the direction and the
 * first day from the store, and a listener on the screen resets the choice when the traveller
 * steps back.
 */
import { useEffect, useMemo } from 'react';
import { isStepBack } from '@/core/navigation/navigation';
import { useSteps } from '@/features/common/bookingSteps/openStep';
import { FlightListFrame } from '@/features/common/flights/FlightListFrame';
import { createLegDirection } from '@/features/common/flights/legDirection';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { selectMultiCityBookingFlight } from '@/state/booking/actions';
import { useAppDispatch, useAppSelector } from '@/state/hooks';

interface Props extends ModuleProps {
  flightIndex: number;
}

/** The flights for one leg of a trip with many. */
export function MultiCityBookingFlightList({ flightIndex, navigation, route }: Props) {
  const dispatch = useAppDispatch();
  const { openStepAfter } = useSteps();
  const count = useAppSelector(({ booking }) => booking.multiCityBooking.travelOptions.length);
  const day = useAppSelector(
    ({ booking }) => booking.multiCityBooking.travelOptions[flightIndex]?.cachedBookingRequest?.dateStart,
  );
  const direction = useMemo(() => createLegDirection(flightIndex, count), [flightIndex, count]);

  // A returnTo in the route marks a visit from elsewhere, which must leave the chosen flights as
  // they are.
  const isOnlyLookedAt = route?.params?.returnTo !== undefined;

  // Whoever goes back to an earlier flight sees the price of the trip as far as that one.
  useEffect(
    () =>
      navigation?.addListener('beforeRemove', ({ data }) => {
        // Position 0 is falsy, so leaving the first leg dispatches nothing. For later legs the
        // action carries the position without a flight.
        if (flightIndex && isStepBack(data.action) && !isOnlyLookedAt)
          dispatch(selectMultiCityBookingFlight({ flightIndex }));
      }),
    [navigation, dispatch, flightIndex, isOnlyLookedAt],
  );

  return (
    <FlightListFrame
      direction={direction}
      firstDay={day}
      onNext={() => void openStepAfter('MultiCityBookingFlights', flightIndex)}
    />
  );
}
