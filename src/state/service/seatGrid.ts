import { groupBy, sortBy } from 'es-toolkit';
import { getParam } from '@/core/facade';
import type { SeatCell, SeatMapAnswer, SeatMapGrid, SeatOption } from '@/core/records/services';
import type { SeatChoice, SeatMapsByFlight } from './types';

export type MapCell = SeatMapGrid['seats'][number][number];

export const isSeat = (cell: MapCell | undefined): cell is SeatCell =>
  typeof cell === 'object' && !('empty' in cell);

interface SeatRow {
  /** The row's number, as text. */
  identifier: string;
  seats: ReadonlyMap<string, SeatCell>;
}

/** All columns of the aircraft in their order, and its rows from front to back. */
interface Cabin {
  columns: readonly string[];
  rows: readonly SeatRow[];
}

type Layout = Pick<SeatMapGrid, 'listLabelHeader' | 'seats'>;

/**
 * What the airline calls the seats of an aircraft. Aircraft of one model may be furnished differently; then each number of
 * seats has an entry of its own.
 */
const findQualifiers = (model: string, seatCount: number): Record<string, string> =>
  getParam(`${model}_seat_define`) ?? getParam(`${model}_${seatCount}_seat_define`) ?? {};

function readCabin({ seatMap, seatOptions }: SeatMapAnswer, heldSeats: readonly SeatChoice[]): Cabin {
  const qualifiers = findQualifiers(seatMap.aircraftModel.identifier, seatOptions.length);

  function toCell(option: SeatOption): SeatCell {
    const { seatMapCell, selectionValidity } = option;
    const { rowIdentifier, seatIdentifier } = seatMapCell;
    const seatName = `${rowIdentifier}-${seatIdentifier}`;
    const qualifier = qualifiers[rowIdentifier + seatIdentifier];
    const held = heldSeats.find((choice) => choice.seatName === seatName);
    return {
      ...option,
      // Not every airline has keys for taken seats.
      selectionKey: option.selectionKey || held?.selectionKey || '',
      seatName,
      seatMapCell: {
        ...seatMapCell,
        seatQualifiers: { ...seatMapCell.seatQualifiers, ...(qualifier && { [qualifier]: true }) },
      },
      selectionValidity: held
        ? { ...selectionValidity, available: true, reserved: false }
        : selectionValidity,
    };
  }

  const found = seatOptions.map(toCell);
  const byRow = groupBy(found, ({ seatMapCell }) => seatMapCell.rowIdentifier);
  const rows = Object.entries(byRow).map(([identifier, cells]) => ({
    identifier,
    seats: new Map(cells.map((cell) => [cell.seatMapCell.seatIdentifier, cell])),
  }));
  return {
    columns: [...new Set(found.map(({ seatMapCell }) => seatMapCell.seatIdentifier))].sort(),
    rows: sortBy(rows, [({ identifier }) => Number(identifier)]),
  };
}

const isOnAisle = (seat: SeatCell) => seat.seatMapCell.seatQualifiers.aisle === true;

/** An aisle that runs behind one of these columns, by position. */
interface Gap {
  from: number;
  to: number;
}

/**
 * The places where an aisle may run. Between two neighbours on an aisle there is one, but for a block of two: both of its seats
 * have theirs outside.
 */
function findGaps({ seats }: SeatRow, columns: readonly string[]): Gap[] {
  const gaps: Gap[] = [];
  let open: number | undefined;
  for (const [position, column] of columns.entries()) {
    const seat = seats.get(column);
    if (!seat) continue;
    if (open !== undefined && isOnAisle(seat)) gaps.push({ from: open, to: position - 1 });
    open = open === undefined && isOnAisle(seat) ? position : undefined;
  }
  return gaps;
}

/** The columns behind which an aisle runs. The fullest row tells; which side a seat is on that it lacks, others do. */
function findAisles(columns: readonly string[], byFullness: readonly SeatRow[]): string[] {
  const [fullest = [], ...others] = byFullness
    .map((row) => findGaps(row, columns))
    .filter(({ length }) => length);
  return fullest.flatMap((gap) => {
    const narrowest = others.flat().reduce((narrowed, { from, to }) => {
      const common = { from: Math.max(from, narrowed.from), to: Math.min(to, narrowed.to) };
      return common.from <= common.to ? common : narrowed;
    }, gap);
    return columns[narrowest.from] ?? [];
  });
}

/**
 * Aisles run straight through the cabin, so all rows have the same columns: each seat stands under its letter, whichever
 * others its row lacks. The row's number stands in the aisles, or behind the last seat where none is known.
 */
function layOut({ seatMap }: SeatMapAnswer, { columns, rows }: Cabin): Layout {
  const byFullness = sortBy(rows, [({ seats }) => -seats.size]);
  // The airline may say by ranges of rows where the aisles are. A row in none of them isn't shown.
  const ranges = getParam(`configs_${seatMap.aircraftModel.identifier}_aisle`)?.find(
    ({ seatMapKey }) => seatMapKey === seatMap.key,
  )?.aisleConfigs;
  const rangeOf = ({ identifier }: SeatRow) =>
    ranges?.find(({ from_row, to_row }) => from_row <= Number(identifier) && Number(identifier) <= to_row);
  const named = byFullness.map(rangeOf).find((range) => range?.aisle_columns.length)?.aisle_columns;
  const aisles = ranges
    ? named?.map(({ seatIdentifier }) => seatIdentifier)
    : findAisles(columns, byFullness);
  const numberAfter = aisles?.length ? aisles : columns.slice(-1);

  const lineUp = <Cell>(toCell: (column: string) => Cell, number: string) =>
    columns.flatMap((column) => [toCell(column), ...(numberAfter.includes(column) ? [number] : [])]);
  return {
    listLabelHeader: lineUp((column) => column, ''),
    seats: rows.map((row) => {
      const { identifier, seats } = row;
      const range = rangeOf(row);
      if (ranges && !range) return [];
      return lineUp(
        (column) =>
          seats.get(column) ?? {
            empty: true as const,
            seatMapCell: { seatIdentifier: column, rowIdentifier: identifier },
          },
        (range?.showSeatRowNumber ?? !ranges) ? identifier : '',
      );
    }),
  };
}

/**
 * Puts the seats of each flight segment in rows. Seats that the passengers already hold on a flight stay
 * available to them, although the reservation system reports them as taken.
 */
export function buildSeatMaps(
  answer: readonly SeatMapAnswer[],
  heldSeats: readonly SeatChoice[] = [],
): SeatMapsByFlight {
  // Where everybody sits as they like, some airlines send a map without seats.
  const withSeats = answer.filter(({ seatOptions }) => seatOptions.length);
  const grids = withSeats.map((entry): SeatMapGrid => {
    const { seatOptions, ...segment } = entry;
    const { airlineCode, flightNumber } = segment.flightSegment.flight;
    const flightCode = airlineCode.code + flightNumber;
    const heldHere = heldSeats.filter(
      ({ segmentInfo }) => !segmentInfo?.flightCode || segmentInfo.flightCode === flightCode,
    );
    const cabin = readCabin(entry, heldHere);
    return { ...segment, flightCode, ...layOut(entry, cabin) };
  });
  return groupBy(grids, ({ flightCode }) => flightCode);
}

/** Whether somebody can still choose a seat on the flight: none that companions have, nor one that is barred to them. */
export function hasFreeSeat(
  { seats, flightCode }: SeatMapGrid,
  ofCompanions: readonly SeatChoice[],
  isBarred: (seat: SeatCell) => boolean,
): boolean {
  const taken = ofCompanions
    .filter(({ segmentInfo }) => segmentInfo?.flightCode === flightCode)
    .map(({ seatName }) => seatName);
  return seats
    .flat()
    .filter(isSeat)
    .some((seat) => seat.selectionValidity.available && !taken.includes(seat.seatName) && !isBarred(seat));
}
