import { range, sum, zip } from 'es-toolkit';

export interface TableCell {
  colSpan: number;
  rowSpan: number;
  /** Width of what must stand on one line; `fullWidth` is that of all of the text, in points. */
  minWidth: number;
  fullWidth: number;
}

interface Placed<Cell> {
  cell: Cell;
  row: number;
  column: number;
  rowSpan: number;
  colSpan: number;
}

/** A cell, nothing, or smaller parts beside or below each other: merged cells can't be written as plain rows. */
export type TablePart<Cell> = { width: number } & (
  | { cell?: Cell; parts?: undefined }
  | { direction: 'row' | 'column'; parts: TablePart<Cell>[] }
);

/** Gives each cell its place, as browsers do: it moves on where a cell from above reaches down. */
function place<Cell extends TableCell>(rows: readonly (readonly Cell[])[]): Placed<Cell>[] {
  const taken = new Set<string>();
  return rows.flatMap((cells, row) => {
    let column = 0;
    return cells.map((cell) => {
      while (taken.has(`${row} ${column}`)) column += 1;
      const rowSpan = Math.min(cell.rowSpan, rows.length - row);
      const placed = { cell, row, column, rowSpan, colSpan: cell.colSpan };
      for (const down of range(rowSpan)) {
        for (const right of range(cell.colSpan)) taken.add(`${row + down} ${column + right}`);
      }
      column += cell.colSpan;
      return placed;
    });
  });
}

/** The width of each column. None is narrower than its longest word; room that is left goes to columns with more to read. */
function measureColumns<Cell extends TableCell>(placed: readonly Placed<Cell>[], room: number): number[] {
  const count = Math.max(...placed.map(({ column, colSpan }) => column + colSpan));
  const widest = (column: number, measure: 'minWidth' | 'fullWidth') =>
    Math.max(0, ...placed.map((at) => (at.column === column && at.colSpan === 1 ? at.cell[measure] : 0)));
  const own = range(count).map((column) => widest(column, 'minWidth'));
  const widths = own.map((width, position) => {
    const shares = placed.map(({ cell, column, colSpan }) =>
      column <= position && position < column + colSpan
        ? (cell.minWidth - sum(own.slice(column, column + colSpan))) / colSpan
        : 0,
    );
    return width + Math.max(0, ...shares);
  });
  const spare = Math.max(0, room - sum(widths));
  const wishes = widths.map((width, column) => Math.max(1, widest(column, 'fullWidth') - width));
  return zip(widths, wishes).map(([width, wish]) => width + (spare * wish) / sum(wishes));
}

type Area = Record<'top' | 'bottom' | 'left' | 'right', number>;

const within = <Cell>(placed: readonly Placed<Cell>[], { top, bottom, left, right }: Area) =>
  placed.filter(({ row, column }) => row >= top && row < bottom && column >= left && column < right);

/** The lines between two edges that no cell crosses, with the edges. */
const freeLines = (from: number, to: number, spans: { start: number; length: number }[]) =>
  range(from, to + 1).filter(
    (line) => !spans.some(({ start, length }) => start < line && line < start + length),
  );

const linesAcross = <Cell>(placed: readonly Placed<Cell>[], area: Area) =>
  freeLines(
    area.top,
    area.bottom,
    within(placed, area).map(({ row, rowSpan }) => ({ start: row, length: rowSpan })),
  );

/** Columns that can be cut into rows together stay together, so that their rows stay in line. */
function linesDown<Cell>(placed: readonly Placed<Cell>[], area: Area): number[] {
  const spans = within(placed, area).map(({ column, colSpan }) => ({ start: column, length: colSpan }));
  const lines = freeLines(area.left, area.right, spans);
  const kept: number[] = [];
  for (const [position, line] of lines.entries()) {
    const left = kept.at(-1);
    const right = lines[position + 1];
    const isInside = left !== undefined && right !== undefined;
    if (!isInside || linesAcross(placed, { ...area, left, right }).length <= 2) kept.push(line);
  }
  return kept;
}

function divide<Cell>(
  placed: readonly Placed<Cell>[],
  columns: readonly number[],
  area: Area,
): TablePart<Cell> {
  const { left, right } = area;
  const width = sum(columns.slice(left, right));
  const inside = within(placed, area);
  const [first] = inside;
  if (inside.length <= 1 && (!first || first.colSpan === right - left)) return { width, cell: first?.cell };

  const part = (smaller: Partial<Area>) => divide(inside, columns, { ...area, ...smaller });
  const across = linesAcross(inside, area);
  if (across.length > 2) {
    const parts = across.slice(1).map((line, position) => part({ top: across[position], bottom: line }));
    return { width, direction: 'column', parts };
  }
  const down = linesDown(inside, area);
  if (down.length > 2) {
    const parts = down.slice(1).map((line, position) => part({ left: down[position], right: line }));
    return { width, direction: 'row', parts };
  }
  // Cells that interlock on all sides: they keep their columns and give up reaching down.
  const flat = inside.map((at) => ({ ...at, rowSpan: 1 }));
  return divide(flat, columns, area);
}

/** The parts of a table with their widths; undefined for one without cells. */
export function layOutTable<Cell extends TableCell>(
  rows: readonly (readonly Cell[])[],
  room: number,
): TablePart<Cell> | undefined {
  const placed = place(rows);
  if (!placed.length) return undefined;
  const columns = measureColumns(placed, room);
  return divide(placed, columns, { top: 0, bottom: rows.length, left: 0, right: columns.length });
}
