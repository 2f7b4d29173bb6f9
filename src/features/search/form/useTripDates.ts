import { useEffect } from 'react';
import { today } from '@/app/core/dates';
import { useWhileSeen } from '@/app/core/useWhileSeen';
import { useTimely } from '@/app/hooks/useTimely';
import { setBookingDate } from '@/state/booking/actions';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { useKeptState } from '@/state/resume';
import { fitToFlights, NO_DATES } from './tripDates';

/** The chosen days. They follow the route's flights, and the store follows them. */
export function useTripDates() {
  const dispatch = useAppDispatch();
  const [dates, setDates] = useKeptState('search.days', () => NO_DATES);
  const { dateStart, dateReturn } = dates;

  const from = useAppSelector((state) => state.booking.from?.airportID);
  const to = useAppSelector((state) => state.booking.to?.airportID);
  const isLoading = useAppSelector((state) => !!state.main.calendarPairsLoading[`${from}-${to}`]);
  const outboundDays = useAppSelector((state) => state.main.calendarAvailableDates[`${from}-${to}`]);
  const returnDays = useAppSelector((state) => state.main.calendarAvailableDates[`${to}-${from}`]);

  // Searches that start from a preference profile take the days from the store. Other pages search for days of
  // their own: those hold until the traveller is back at the form.
  useWhileSeen(() => {
    dispatch(setBookingDate({ dateStart: dateStart ?? '', dateReturn: dateReturn ?? '' }));
  }, [dateStart, dateReturn]);

  const presentDay = useTimely(today);
  // biome-ignore lint/correctness/useExhaustiveDependencies: what has passed is no choice
  useEffect(() => {
    if (!isLoading) setDates((held) => fitToFlights(held, outboundDays, returnDays));
  }, [isLoading, outboundDays, returnDays, presentDay]);

  const reset = () => setDates(fitToFlights(NO_DATES, outboundDays, returnDays));

  return { dates, setDates, reset };
}
