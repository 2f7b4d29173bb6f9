/*
 * Once the departure airports are there, this sets the preset one as departure, then asks for the
 * device's position and replaces it with the nearest. The country found on the way is the hook's
 * result and goes into the currency request.
 */
import { useEffect, useState } from 'react';
import { getParam } from '@/app/core/facade';
import { distanceBetweensTwoLoLa } from '@/app/core/geo';
import type { AirportRecord } from '@/app/core/records/reference';
import { deviceLocation } from '@/platform/location/location';
import { permissions } from '@/platform/permissions/permissions';
import { setDeparture } from '@/state/booking/actions';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { fetchCurrency } from '@/state/main/actions';

interface Position {
  latitude: number;
  longitude: number;
}

function nearestAirport(
  airports: AirportRecord[],
  { latitude, longitude }: Position,
): AirportRecord | undefined {
  const distanceTo = ({ airportLatitude, airportLongitude }: AirportRecord) =>
    distanceBetweensTwoLoLa(latitude, longitude, airportLatitude, airportLongitude);
  // On equal distances the earlier airport stays. An empty list gives undefined.
  return airports.reduce<AirportRecord | undefined>(
    (nearest, airport) => (nearest && distanceTo(nearest) <= distanceTo(airport) ? nearest : airport),
    undefined,
  );
}

/**
 * Finds out where the traveller is: the country decides which currencies are offered, the nearest airport
 * becomes the departure. Without a position the currencies are loaded all the same.
 */
export function usePosition(): string {
  const dispatch = useAppDispatch();
  const airports = useAppSelector((state) => state.booking.departures[0]?.list);
  const [countryCode, setCountryCode] = useState('');
  // As a dependency this flips only between an empty and a filled list, so a new array of airports
  // doesn't locate the traveller again.
  const hasAirports = Boolean(airports?.length);

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the airports are there
  useEffect(() => {
    if (!airports?.length) return;
    const { defaultSearchDepartureAirport } = getParam('feature_destination_suggestion') ?? {};
    const preset = airports.find(({ airportID }) => airportID === defaultSearchDepartureAirport);
    // Dispatched before the first wait, so the preset stands while the position is sought, and
    // stays when permission is refused or the position fails.
    if (preset) dispatch(setDeparture({ from: preset }));

    async function locate(): Promise<string> {
      if (!(await permissions.requestLocation())) return '';
      const position = await deviceLocation.currentPosition();
      // Comes before the country is looked up, so a failure there still leaves the nearest airport
      // as departure.
      dispatch(setDeparture({ from: nearestAirport(airports ?? [], position) ?? null }));
      return await deviceLocation.countryCode(position);
    }
    locate()
      .catch(() => '')
      .then((code) => {
        // A refusal or an error arrives here as an empty code, so both steps below run in either
        // case.
        setCountryCode(code);
        dispatch(fetchCurrency({ countryCode: code }));
      });
  }, [hasAirports]);

  return countryCode;
}
