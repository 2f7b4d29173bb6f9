import type { SeatCell, SeatMapGrid } from '@/core/records/services';
import { isSeat, type MapCell } from '@/state/service/seatGrid';

/** Whether a cell is an aisle, which may carry the row's number. */
export const isGap = (cell: MapCell | undefined): cell is string => typeof cell === 'string';

/** The seat's name as it is printed above it: "12A". */
export const seatLabel = ({ seatMapCell }: SeatCell) =>
  seatMapCell.rowIdentifier + seatMapCell.seatIdentifier;

export type SeatPlace = 'window' | 'aisle' | 'middle';

export function placeOf(row: readonly MapCell[], position: number): SeatPlace {
  const isPlace = (cell: MapCell) => !isGap(cell);
  if (!row.slice(0, position).some(isPlace) || !row.slice(position + 1).some(isPlace)) return 'window';
  return isGap(row[position - 1]) || isGap(row[position + 1]) ? 'aisle' : 'middle';
}

/** The seat that an arrow key leads to from another one; aisles and missing seats are passed over. */
export function findNeighbour(
  rows: SeatMapGrid['seats'],
  from: SeatCell,
  direction: { rows: number; columns: number },
): SeatCell | undefined {
  let row = rows.findIndex((cells) => cells.includes(from));
  let column = rows[row]?.indexOf(from) ?? -1;
  const letter = from.seatMapCell.seatIdentifier;
  while (row >= 0 && column >= 0 && row < rows.length) {
    row += direction.rows;
    column += direction.columns;
    const cells = rows[row] ?? [];
    if (direction.columns && column >= cells.length) return undefined;
    const next = direction.columns
      ? cells[column]
      : cells.find((cell) => isSeat(cell) && cell.seatMapCell.seatIdentifier === letter);
    if (isSeat(next)) return next;
  }
  return undefined;
}
