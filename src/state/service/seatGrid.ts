import { groupBy, sortBy } from 'es-toolkit';
import { getParam } from '@/app/core/facade';
import type { AisleConfiguration } from '@/app/core/parameters';
import type { SeatCell, SeatMapAnswer, SeatMapGrid, SeatOption } from '@/app/core/records/services';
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

/** Aircraft of one model may be furnished differently; then each number of seats has an entry of its own. */
const findQualifiers = (model: string, seatCount: number): Record<string, string> =>
  getParam(`${model}_seat_define`) ?? getParam(`${model}_${seatCount}_seat_define`) ?? {};

function readCabin({ seatMap, seatOptions }: SeatMapAnswer, heldSeats: ReadonlySet<string>): Cabin {
  const qualifiers = findQualifiers(seatMap.aircraftModel.identifier, seatOptions.length);

  function toCell(option: SeatOption): SeatCell {
    const { seatMapCell, selectionValidity } = option;
    const { rowIdentifier, seatIdentifier } = seatMapCell;
    const seatName = `${rowIdentifier}-${seatIdentifier}`;
    const qualifier = qualifiers[rowIdentifier + seatIdentifier];
    return {
      ...option,
      seatName,
      seatMapCell: {
        ...seatMapCell,
        seatQualifiers: { ...seatMapCell.seatQualifiers, ...(qualifier && { [qualifier]: true }) },
      },
      selectionValidity: heldSeats.has(seatName)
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

const isComplete = (row: SeatRow, { columns }: Cabin) => row.seats.size === columns.length;

/** The row that shows where the aisles are. Without one the labels couldn't stand above their seats. */
function findCompleteRow(cabin: Cabin): SeatRow {
  const row = cabin.rows.find((candidate) => isComplete(candidate, cabin));
  if (!row) throw new Error('No row of the seat map has a seat in every column.');
  return row;
}

const labelColumns = (columns: readonly string[], hasGapAfter: (column: string) => boolean) =>
  columns.flatMap((column) => (hasGapAfter(column) ? [column, ''] : [column]));

type AisleRanges = AisleConfiguration['aisleConfigs'];

/** The airline says where the aisles are, for one range of rows after the other. */
function layOutByRanges(cabin: Cabin, ranges: AisleRanges): Layout {
  const aislesOf = ({ identifier }: SeatRow) => {
    const row = Number(identifier);
    const range = ranges.find(({ from_row, to_row }) => from_row <= row && row <= to_row);
    const widths = new Map(
      range?.aisle_columns.map(({ seatIdentifier, aisleWidth }) => [seatIdentifier, aisleWidth]),
    );
    return range && { widths, text: range.showSeatRowNumber ? identifier : '' };
  };

  const labelled = ranges.length ? aislesOf(findCompleteRow(cabin)) : undefined;
  return {
    listLabelHeader: labelColumns(cabin.columns, (column) => labelled?.widths.has(column) ?? false),
    seats: cabin.rows.map((row) => {
      const aisles = aislesOf(row);
      if (!aisles) return [];
      return cabin.columns.flatMap((column) => {
        const seat = row.seats.get(column);
        return seat ? [seat, ...Array<string>(aisles.widths.get(column) ?? 0).fill(aisles.text)] : [];
      });
    }),
  };
}

/** Every column gets a cell, and the row's number stands after the given columns. */
const layOutRow = ({ identifier, seats }: SeatRow, { columns }: Cabin, numberAfter: readonly string[]) =>
  columns.flatMap((column) => {
    const cell = seats.get(column) ?? {
      empty: true as const,
      seatMapCell: { seatIdentifier: column, rowIdentifier: identifier },
    };
    return numberAfter.includes(column) ? [cell, identifier] : [cell];
  });

const isOnAisle = (seat: SeatCell | undefined) => seat?.seatMapCell.seatQualifiers.aisle === true;

/** An aisle runs between two neighbouring seats that are both on an aisle. It carries the row's number. */
function layOutBySeats(cabin: Cabin): Layout {
  const { columns, rows } = cabin;
  const numberAfter = ({ seats }: SeatRow) => {
    const aisles = columns.filter((column, position) =>
      [column, columns[position + 1] ?? ''].every((side) => isOnAisle(seats.get(side))),
    );
    return aisles.length ? aisles : columns.filter((column) => seats.has(column)).slice(-1);
  };
  const labelled = numberAfter(findCompleteRow(cabin));
  return {
    listLabelHeader: labelColumns(columns, (column) => labelled.includes(column)),
    seats: rows.map((row) => layOutRow(row, cabin, numberAfter(row))),
  };
}

/** A cabin of which no aisle is known: the row's number stands behind its last seat. */
function layOutPlainly(cabin: Cabin): Layout {
  const { columns, rows } = cabin;
  return {
    listLabelHeader: [...columns, ''],
    seats: rows.map((row) => layOutRow(row, cabin, columns.slice(-1))),
  };
}

function layOut({ seatMap }: SeatMapAnswer, cabin: Cabin): Layout {
  const configurations = getParam(`configs_${seatMap.aircraftModel.identifier}_aisle`);
  const configuration = configurations?.find(({ seatMapKey }) => seatMapKey === seatMap.key);
  if (configuration) return layOutByRanges(cabin, configuration.aisleConfigs);

  const knowsAisles = cabin.rows.some(({ seats }) => [...seats.values()].some(isOnAisle));
  return knowsAisles ? layOutBySeats(cabin) : layOutPlainly(cabin);
}

/**
 * Puts the seats of each flight segment in rows. Seats that the passengers already hold on a flight stay
 * available to them, although the reservation system reports them as taken.
 */
export function buildSeatMaps(
  answer: readonly SeatMapAnswer[],
  heldSeats: readonly SeatChoice[] = [],
): SeatMapsByFlight {
  const grids = answer.map((entry): SeatMapGrid => {
    const { seatOptions, ...segment } = entry;
    const { airlineCode, flightNumber } = segment.flightSegment.flight;
    const flightCode = airlineCode.code + flightNumber;
    const heldHere = heldSeats.filter(
      ({ segmentInfo }) => !segmentInfo?.flightCode || segmentInfo.flightCode === flightCode,
    );
    const cabin = readCabin(entry, new Set(heldHere.map(({ seatName }) => seatName)));
    return { ...segment, flightCode, ...layOut(entry, cabin) };
  });
  return groupBy(grids, ({ flightCode }) => flightCode);
}

/** Whether somebody can still choose a seat on the flight, beside those that companions have. */
export function hasFreeSeat(
  { seats, flightCode }: SeatMapGrid,
  ofCompanions: readonly SeatChoice[],
): boolean {
  const taken = ofCompanions
    .filter(({ segmentInfo }) => segmentInfo?.flightCode === flightCode)
    .map(({ seatName }) => seatName);
  return seats
    .flat()
    .some((cell) => isSeat(cell) && cell.selectionValidity.available && !taken.includes(cell.seatName));
}
