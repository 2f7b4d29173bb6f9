import { mapValues } from 'es-toolkit';
import { useEffect } from 'react';
import { toDay } from '@/app/core/dates';
import { useWhileSeen } from '@/app/core/useWhileSeen';
import { useTimely } from '@/app/hooks/useTimely';
import { setBookingDate } from '@/state/booking/actions';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { useKeptState } from '@/state/resume';
import { fitToFlights, NO_DATES, type TripDates } from './tripDates';

/** As they are read back from a text. */
const toDates = (dates: TripDates): TripDates => mapValues(dates, (date) => date && new Date(date));

/** The chosen days. They follow the route's flights, and the store follows them. */
export function useTripDates() {
  const dispatch = useAppDispatch();
  const [dates, setDates] = useKeptState('search.dates', () => NO_DATES, toDates);
  const { dateStart, dateReturn } = dates;

  const from = useAppSelector((state) => state.booking.from?.airportID);
  const to = useAppSelector((state) => state.booking.to?.airportID);
  const isLoading = useAppSelector((state) => !!state.main.calendarPairsLoading[`${from}-${to}`]);
  const outboundDays = useAppSelector((state) => state.main.calendarAvailableDates[`${from}-${to}`]);
  const returnDays = useAppSelector((state) => state.main.calendarAvailableDates[`${to}-${from}`]);

  // Searches that start from a preference profile take the days from the store. Other pages search for days of
  // their own: those hold until the traveller is back at the form.
  useWhileSeen(() => {
    dispatch(
      setBookingDate({ dateStart: dateStart?.getTime() ?? 0, dateReturn: dateReturn?.getTime() ?? 0 }),
    );
  }, [dateStart, dateReturn]);

  const today = useTimely(() => toDay(Date.now()));
  // biome-ignore lint/correctness/useExhaustiveDependencies: what has passed is no choice
  useEffect(() => {
    if (!isLoading) setDates((held) => fitToFlights(held, outboundDays, returnDays));
  }, [isLoading, outboundDays, returnDays, today]);

  const reset = () => setDates(fitToFlights(NO_DATES, outboundDays, returnDays));

  return { dates, setDates, reset };
}
