/*
 * Feeds an autocomplete with airports from the booking state; the airport's ID is the value and
 * its name the label.
 */
import { type ComponentProps, useMemo } from 'react';
import { useAppSelector } from '@/state/hooks';
import { Autocomplete } from '@/ui/fields/Autocomplete';

type Props = Omit<ComponentProps<typeof Autocomplete>, 'data' | 'isSearch'>;

/** One of the airports that flights leave from, by its code. */
export function AutoCompleteAirport(props: Props) {
  const departures = useAppSelector(({ booking }) => booking.departures);
  // Just the first entry of departures is read. While there is none, the list is empty, and the
  // memo keeps one array until departures changes.
  const airports = useMemo(
    () =>
      (departures[0]?.list ?? []).map(({ airportName, airportID }) => ({
        label: airportName,
        value: airportID,
      })),
    [departures],
  );
  return <Autocomplete {...props} data={airports} isSearch />;
}
