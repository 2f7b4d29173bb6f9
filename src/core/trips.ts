/** The trip type of a search. */
export const BookingType = { RoundTrip: 0, OneWay: 1, MultiCity: 2 } as const;
export type BookingType = (typeof BookingType)[keyof typeof BookingType];

/** Whether a trip is more than there and back: its journeys are numbered, whatever page they show on. */
export const isTour = ({ length }: readonly unknown[]) => length > 2;

/** Whether journeys have numbers for titles: "DAD-SGN" and "SGN-BKK", too, are no way out and way back. */
export function areNumbered(cityPairs: readonly string[]): boolean {
  const [start] = cityPairs[0]?.split('-') ?? [];
  const [, end] = cityPairs[1]?.split('-') ?? [];
  return isTour(cityPairs) || Boolean(start && end && start !== end);
}

export interface FlightType {
  /** Translation key. */
  label: string;
  value: BookingType;
}

/** The position of an entry equals its value: readers look a type up by its position. */
const typeFlights: readonly FlightType[] = [
  { label: 'round_trip', value: BookingType.RoundTrip },
  { label: 'one_way', value: BookingType.OneWay },
  { label: 'multi_city', value: BookingType.MultiCity },
];

let offeredTypes = typeFlights;

/** The trip types that the search form offers. Always ask again: start-up may take some away. */
export const getFlightTypes = (): readonly FlightType[] => offeredTypes;

export function setFlightTypes(types: readonly FlightType[]): void {
  offeredTypes = types;
}

/** How many days around the chosen date are searched. */
export const daysFind = {
  daysBeforeDeparture: 2,
  daysAfterDeparture: 5,
  daysBeforeReturn: 2,
  daysAfterReturn: 5,
  /** Days that are loaded on demand behind the last one. */
  daysAfterDepartureMore: 5,
  daysAfterReturnMore: 5,
};
