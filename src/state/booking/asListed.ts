import type { AirportGroup, AirportRecord } from '@/core/records/reference';

/** A chosen airport under the name that it has in a list: another language names all of them anew. */
export const asListed =
  (groups: readonly AirportGroup[]) =>
  <Airport extends AirportRecord | null | undefined>(airport: Airport): Airport | AirportRecord =>
    groups.flatMap(({ list }) => list).find(({ airportID }) => airportID === airport?.airportID) ?? airport;
