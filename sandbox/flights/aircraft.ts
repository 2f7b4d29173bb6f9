export type Cabin = 'Y' | 'W' | 'C';

/** Rows that look the same. A row number that is in no section doesn't exist on board. */
export interface Section {
  cabin: Cabin;
  firstRow: number;
  lastRow: number;
  /** The letters of a row's seats, with a blank for each aisle. */
  letters: string;
}

export interface Aircraft {
  identifier: string;
  name: string;
  sections: readonly Section[];
  /** The number of seats by cabin, 0 for a cabin that the aircraft lacks. */
  seats: Record<Cabin, number>;
  /** Whether the aircraft's seat maps leave out aisles and exits; the app then knows them from its parameters. */
  plainSeatMap?: boolean;
  /** Rows at an emergency exit, where the aircraft lacks one of the usual ones. */
  exitRows?: readonly number[];
}

export const regional: Aircraft = {
  ...aircraft('AT76', 'ATR 72-600', [
    { cabin: 'Y', firstRow: 1, lastRow: 3, letters: 'AC DF' },
    { cabin: 'Y', firstRow: 5, lastRow: 18, letters: 'AC DF' },
  ]),
  plainSeatMap: true,
};

export const shortHaul = aircraft('A321', 'Airbus A321neo', [
  { cabin: 'C', firstRow: 1, lastRow: 2, letters: 'AC DF' },
  { cabin: 'W', firstRow: 3, lastRow: 6, letters: 'ABC DEF' },
  { cabin: 'Y', firstRow: 7, lastRow: 34, letters: 'ABC DEF' },
]);

/** The shorter aircraft, with one exit over the wing: on the longer one a traveller's old seat may be at an exit. */
export const shortHaulInTheEvening: Aircraft = {
  ...aircraft('A320', 'Airbus A320neo', [
    { cabin: 'C', firstRow: 1, lastRow: 2, letters: 'AC DF' },
    { cabin: 'W', firstRow: 3, lastRow: 6, letters: 'ABC DEF' },
    { cabin: 'Y', firstRow: 7, lastRow: 30, letters: 'ABC DEF' },
  ]),
  exitRows: [12],
};

export const longHaul = aircraft('A339', 'Airbus A330-900', [
  { cabin: 'C', firstRow: 1, lastRow: 4, letters: 'AC DG HK' },
  { cabin: 'W', firstRow: 5, lastRow: 9, letters: 'AC DEG HK' },
  { cabin: 'Y', firstRow: 12, lastRow: 34, letters: 'ABC DEFG HJK' },
  { cabin: 'Y', firstRow: 35, lastRow: 36, letters: 'AC DEFG HK' },
]);

/** The largest aircraft. In some rows seats are missing from its three blocks: doors, a galley and the narrow tail take room. */
export const jumbo = aircraft('B77W', 'Boeing 777-300ER', [
  { cabin: 'C', firstRow: 1, lastRow: 6, letters: 'A DG K' },
  { cabin: 'W', firstRow: 7, lastRow: 9, letters: 'AC DEG HK' },
  { cabin: 'Y', firstRow: 11, lastRow: 11, letters: ' DEFG ' },
  { cabin: 'Y', firstRow: 12, lastRow: 12, letters: 'BC DEFG HJ' },
  { cabin: 'Y', firstRow: 13, lastRow: 13, letters: 'ABC  HJK' },
  { cabin: 'Y', firstRow: 14, lastRow: 38, letters: 'ABC DEFG HJK' },
  { cabin: 'Y', firstRow: 39, lastRow: 41, letters: 'AC DEFG HK' },
]);

function aircraft(identifier: string, name: string, sections: readonly Section[]): Aircraft {
  const seats = { Y: 0, W: 0, C: 0 };
  for (const { cabin, firstRow, lastRow, letters } of sections) {
    seats[cabin] += (lastRow - firstRow + 1) * letters.replaceAll(' ', '').length;
  }
  return { identifier, name, sections, seats };
}
