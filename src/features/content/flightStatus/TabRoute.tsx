/*
 * Collects two airports and a day and turns them into a query by route. All three values belong to
 * the parent, so a choice goes up through a setter and returns as a prop. The airports are also
 * copied to the store, where the heading of the results finds them.
 */
import { translate } from '@/core/texts/translation';
import { useWhileSeen } from '@/core/useWhileSeen';
import { set_arrival_flight_status, set_departure_flight_status } from '@/state/flightStatus/actions';
import { useAppDispatch } from '@/state/hooks';
import { explain } from '../explain';
import { FlightStatusArrivalPicker, FlightStatusDeparturePicker } from './AirportFields';
import { SearchCard } from './SearchCard';
import { SelectDateFlightStatus } from './SelectDateFlightStatus';
import type { TabProps } from './tabProps';

/**
 * An airport is undefined until it is chosen, and the arrival becomes so again when the departure
 * changes.
 */
interface Props extends TabProps {
  departureAirport?: string;
  arrivalAirport?: string;
  onChangeDeparture: (code: string | undefined) => void;
  onChangeArrival: (code: string | undefined) => void;
}

/** Looks for the flights of a day between two airports. */
export function TabRoute({
  departureAirport,
  arrivalAirport,
  onChangeDeparture,
  onChangeArrival,
  departureDate,
  onChangeDepartureDate,
  onSearch,
}: Props) {
  const dispatch = useAppDispatch();
  // The list of results names the ends, and there may be two of these forms.
  useWhileSeen(() => {
    // Runs again when either airport changes, so the store follows the choice itself and not the
    // moment of searching.
    dispatch(set_departure_flight_status(departureAirport));
    dispatch(set_arrival_flight_status(arrivalAirport));
  }, [departureAirport, arrivalAirport]);

  function chooseDeparture(code: string | undefined) {
    // After DAD to SGN, choosing HAN as departure leaves the arrival empty, and `search` refuses
    // until a new one is picked.
    onChangeDeparture(code);
    // What was chosen may not be reached from the new airport.
    onChangeArrival(undefined);
  }

  function search() {
    // Both ends are required; past this line they are also plain strings for the query's type.
    if (!departureAirport || !arrivalAirport) return explain('check_arrival');
    onSearch({
      FlightCode: '',
      Departure: departureDate,
      Origin: departureAirport,
      Destination: arrivalAirport,
    });
  }

  return (
    <SearchCard title={translate('quickly_easily_flight')} onSearch={search}>
      <FlightStatusDeparturePicker value={departureAirport} onChange={chooseDeparture} />
      <FlightStatusArrivalPicker from={departureAirport} value={arrivalAirport} onChange={onChangeArrival} />
      <SelectDateFlightStatus
        titleSheet={translate('select_date')}
        dateStart={departureDate}
        onDateChange={onChangeDepartureDate}
      />
    </SearchCard>
  );
}
