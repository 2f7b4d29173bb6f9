import { useEffect, useState } from 'react';
import { today } from '@/core/dates';
import { useWhileSeen } from '@/core/useWhileSeen';
import { useTimely } from '@/frame/hooks/useTimely';
import { setBookingDate } from '@/state/booking/actions';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { useKeptState } from '@/state/resume';
import { fitToFlights, NO_DATES, type TripDates } from './tripDates';

/**
 * The days of the trip: the chosen ones, as far as the route has flights then. The store follows these. Another page may look for
 * flights on another route meanwhile, so what was chosen is kept beside them.
 */
export function useTripDates() {
  const dispatch = useAppDispatch();
  const [chosen, setChosen] = useKeptState('search.days', () => NO_DATES);
  const [dates, setDates] = useState(chosen);
  const { dateStart, dateReturn } = dates;

  const from = useAppSelector((state) => state.booking.from?.airportID);
  const to = useAppSelector((state) => state.booking.to?.airportID);
  const isLoading = useAppSelector((state) => !!state.main.calendarPairsLoading[`${from}-${to}`]);
  const outboundDays = useAppSelector((state) => state.main.calendarAvailableDates[`${from}-${to}`]);
  const returnDays = useAppSelector((state) => state.main.calendarAvailableDates[`${to}-${from}`]);

  // Searches that start from a preference profile take the days from the store. Other pages put days of their own there, which
  // hold until the traveller is back at the form.
  useWhileSeen(() => {
    dispatch(setBookingDate({ dateStart: dateStart ?? '', dateReturn: dateReturn ?? '' }));
  }, [dateStart, dateReturn]);

  const presentDay = useTimely(today);
  // biome-ignore lint/correctness/useExhaustiveDependencies: what has passed is no choice
  useEffect(() => {
    if (!isLoading) setDates(fitToFlights(chosen, outboundDays, returnDays));
  }, [isLoading, outboundDays, returnDays, presentDay]);

  function choose(days: TripDates) {
    setChosen(days);
    setDates(days);
  }

  const reset = () => {
    setChosen(NO_DATES);
    setDates(fitToFlights(NO_DATES, outboundDays, returnDays));
  };

  return { dates, setDates: choose, reset };
}
