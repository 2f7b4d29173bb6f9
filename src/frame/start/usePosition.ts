import { minBy } from 'es-toolkit';
import { useEffect } from 'react';
import { getParam } from '@/core/facade';
import { distanceBetweensTwoLoLa } from '@/core/geo';
import type { AirportRecord } from '@/core/records/reference';
import { deviceLocation } from '@/platform/location/location';
import { permissions } from '@/platform/permissions/permissions';
import { suggestDeparture } from '@/state/booking/suggestDeparture';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { fetchCurrency } from '@/state/main/actions';

interface Position {
  latitude: number;
  longitude: number;
}

const isPlaced = ({ airportLatitude, airportLongitude }: AirportRecord) =>
  Number.isFinite(airportLatitude) && Number.isFinite(airportLongitude);

const nearestAirport = (airports: AirportRecord[], { latitude, longitude }: Position) =>
  minBy(airports.filter(isPlaced), ({ airportLatitude, airportLongitude }) =>
    distanceBetweensTwoLoLa(latitude, longitude, airportLatitude, airportLongitude),
  );

/**
 * Finds out where the traveller is: the nearest airport becomes the departure, and the country decides which currencies
 * are offered. The answer may come long after the app has opened, since a browser asks the traveller first.
 */
export function usePosition(): void {
  const store = useAppStore();
  const hasParams = useAppSelector((state) => state.main.params.length > 0);
  const hasAirports = useAppSelector((state) => Boolean(state.booking.departures[0]?.list.length));

  useEffect(() => {
    // Another backend may have taken over since the country was found.
    const { countryCode = '' } = store.getState().main;
    if (hasParams) store.dispatch(fetchCurrency({ countryCode }));
  }, [hasParams, store]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the airports are there
  useEffect(() => {
    if (!hasAirports) return;
    const { defaultSearchDepartureAirport } = getParam('feature_destination_suggestion') ?? {};
    suggestDeparture(store, (airports) =>
      airports.find(({ airportID }) => airportID === defaultSearchDepartureAirport),
    );

    async function locate(): Promise<void> {
      if (!(await permissions.requestLocation())) return;
      const position = await deviceLocation.currentPosition();
      suggestDeparture(store, (airports) => nearestAirport(airports, position));
      const countryCode = await deviceLocation.countryCode(position);
      if (countryCode) store.dispatch(fetchCurrency({ countryCode }));
    }
    locate().catch(() => undefined);
  }, [hasAirports]);
}
