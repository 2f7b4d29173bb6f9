import { useEffect, useEffectEvent, useState } from 'react';
import type { AirportRecord } from '@/core/records/reference';
import { translate } from '@/core/texts/translation';
import { getArrivalByDepartureCode, setArrival, setDeparture } from '@/state/booking/actions';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { TripAirports, type TripEnd } from './TripAirports';

interface Props {
  onDepartureAirportSelected: (airport: AirportRecord) => void;
  onArrivalAirportSelected: (airport: AirportRecord) => void;
  /** Whether the airports of the flight search are shown and changed. Where false, both stay with the owner. */
  shouldUseStoreData?: boolean;
  /** The airports that are shown in place of those of the search. */
  departureAirport?: AirportRecord | null;
  arrivalAirport?: AirportRecord | null;
  /** The end that is chosen first; without it that is the one that is missing. */
  initialEnd?: TripEnd;
}

/** Both airports of a trip, for a sheet. */
export function AirportPairPicker({
  onDepartureAirportSelected,
  onArrivalAirportSelected,
  shouldUseStoreData = true,
  departureAirport,
  arrivalAirport,
  initialEnd,
}: Props) {
  const dispatch = useAppDispatch();
  const searchedFrom = useAppSelector(({ booking }) => booking.from);
  const searchedTo = useAppSelector(({ booking }) => booking.to);
  const [from, setFrom] = useState((shouldUseStoreData ? searchedFrom : departureAirport) ?? undefined);
  const [to, setTo] = useState((shouldUseStoreData ? searchedTo : arrivalAirport) ?? undefined);

  const reportSearched = useEffectEvent(() => {
    if (!shouldUseStoreData) return;
    if (from) onDepartureAirportSelected(from);
    if (to) onArrivalAirportSelected(to);
  });
  useEffect(() => reportSearched(), []);

  function chooseOrigin(airport: AirportRecord) {
    setFrom(airport);
    setTo(undefined);
    const { airportID } = airport;
    dispatch(
      shouldUseStoreData
        ? setDeparture({ from: airport })
        : getArrivalByDepartureCode({ from: { airportID } }),
    );
    onDepartureAirportSelected(airport);
  }

  function chooseDestination(airport: AirportRecord) {
    setTo(airport);
    if (shouldUseStoreData) dispatch(setArrival({ to: airport }));
    onArrivalAirportSelected(airport);
  }

  return (
    <TripAirports
      from={from}
      to={to}
      // Where the trip can go is only known once it has an origin.
      initialEnd={from && (!to || initialEnd === 'destination') ? 'destination' : 'origin'}
      destinationTitle={translate('arrival')}
      onChooseOrigin={chooseOrigin}
      onChooseDestination={chooseDestination}
    />
  );
}
