import type { Aircraft, Cabin } from '../flights/aircraft';

/** The kind of a seat, by which it is priced and coloured. */
export type SeatKind = 'front' | 'exit' | 'upright' | 'standard';

export interface Seat {
  /** The seat's name, "12A". */
  name: string;
  row: number;
  letter: string;
  cabin: Cabin;
  kind: SeatKind;
  aisle: boolean;
}

/** The emergency exits; the rules for who may sit there name the same rows for every aircraft. */
export const exitRows: readonly number[] = [12, 13];

export function seatsOf({ sections, exitRows: exits = exitRows }: Aircraft): Seat[] {
  const lastRow = Math.max(...sections.map((section) => section.lastRow));
  return sections.flatMap(({ cabin, firstRow, lastRow: end, letters }, index) => {
    const rows = Array.from({ length: end - firstRow + 1 }, (_, offset) => firstRow + offset);
    const isCabinStart = sections[index - 1]?.cabin !== cabin;
    const kindOf = (row: number): SeatKind => {
      if (exits.includes(row)) return 'exit';
      if (isCabinStart && row === firstRow) return 'front';
      // In front of an exit and of the rear wall the backs stay upright.
      return row + 1 === exits[0] || row === lastRow ? 'upright' : 'standard';
    };
    return rows.flatMap((row) =>
      [...letters].flatMap((letter, position) => {
        if (letter === ' ') return [];
        const aisle = letters[position - 1] === ' ' || letters[position + 1] === ' ';
        return { name: `${row}${letter}`, row, letter, cabin, kind: kindOf(row), aisle };
      }),
    );
  });
}
