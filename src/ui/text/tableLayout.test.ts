/*
 * Lays out small tables and turns the resulting tree back into flat strings, so that an expected
 * table can be written as one list. Cells from `cellOf` need 10 points each, so three columns in a
 * room of 30 get exactly 10 and their edges fall on 0, 10 and 20.
 */
import { expect, test } from 'vitest';
import { layOutTable, type TablePart } from './tableLayout';

type Cell = [name: string, colSpan?: number, rowSpan?: number];

const cellOf = ([name, colSpan = 1, rowSpan = 1]: Cell) => ({
  name,
  colSpan,
  rowSpan,
  minWidth: 10,
  fullWidth: 20,
});

/** Each cell with its left edge and its width, from top to bottom. */
function read(part: TablePart<ReturnType<typeof cellOf>>, left = 0): string[] {
  // A gap, as at the end of a short row, has a width but no cell.
  if (!part.parts) return part.cell ? [`${part.cell.name} ${left}+${part.width}`] : [];
  let edge = left;
  return part.parts.flatMap((inner) => {
    const cells = read(inner, edge);
    // Parts below each other share one left edge; only those of a row move it on.
    if (part.direction === 'row') edge += inner.width;
    return cells;
  });
}

test.each<[string, Cell[][], string[]]>([
  [
    'reaches down',
    [
      [['Bag', 1, 2], ['Online'], ['10']],
      [['Counter'], ['25']],
    ],
    ['Bag 0+10', 'Online 10+10', '10 20+10', 'Counter 10+10', '25 20+10'],
  ],
  [
    'reaches across, above a short row',
    [[['All fares', 3]], [['Light'], ['Flex']], [['1'], ['2'], ['3']]],
    ['All fares 0+30', 'Light 0+10', 'Flex 10+10', '1 0+10', '2 10+10', '3 20+10'],
  ],
  [
    'interlocks with others on all sides',
    [
      [
        ['a', 2],
        ['b', 1, 2],
      ],
      [['c', 1, 2], ['d']],
      [['e', 2]],
    ],
    ['a 0+20', 'b 20+10', 'c 0+10', 'd 10+10', 'e 10+20'],
  ],
])('a merged cell that %s leaves the others in their columns', (_, rows, cells) => {
  const table = layOutTable(
    rows.map((row) => row.map(cellOf)),
    30,
  );
  expect(table && read(table)).toEqual(cells);
});

test('columns share the room by what there is to read, and never break a word', () => {
  const cells = [
    { colSpan: 1, rowSpan: 1, minWidth: 40, fullWidth: 60 },
    { colSpan: 1, rowSpan: 1, minWidth: 40, fullWidth: 100 },
  ];
  const widths = (room: number) => {
    const table = layOutTable([cells], room);
    return table?.parts?.map(({ width }) => width);
  };
  // The minimum widths take 80 of the 160; the other 80 are split 20 to 60, by what each column
  // still lacks.
  expect(widths(160)).toEqual([60, 100]);
  expect(widths(50)).toEqual([40, 40]);
});
