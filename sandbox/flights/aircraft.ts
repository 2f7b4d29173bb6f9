export type Cabin = 'Y' | 'W' | 'C';

export interface Aircraft {
  identifier: string;
  name: string;
  /** A cabin that the aircraft lacks has no seats. */
  seats: Record<Cabin, number>;
}

export const shortHaul: Aircraft = {
  identifier: 'A321',
  name: 'Airbus A321neo',
  seats: { Y: 168, W: 24, C: 8 },
};

export const longHaul: Aircraft = {
  identifier: 'A339',
  name: 'Airbus A330-900',
  seats: { Y: 241, W: 35, C: 24 },
};
