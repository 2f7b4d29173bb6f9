import {
  type CustomBlockRenderer,
  type TNode,
  TNodeRenderer,
  type TText,
  useContentWidth,
} from '@native-html/render';
import { useMemo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CAPTION, CELL_PICTURE_WIDTH } from './editorMarkup';
import { layOutTable, type TableCell, type TablePart } from './tableLayout';

interface HtmlCell extends TableCell {
  node: TNode;
}

/** Room beside the text of a cell. */
export const CELL_PADDING = 6;

/** Width of a bold letter, as a share of the text size. */
const LETTER_WIDTH = 0.68;
const LONGEST_WORD = 160;
const WIDEST_COLUMN = 260;
/** A text with more lines than this makes its column wider: it is rather read by scrolling. */
const MOST_LINES = 3;
const MOST_SPANNED = 100;

const textOf = (node: TNode): string =>
  node.type === 'text'
    ? (node as TText).data
    : node.children.map(textOf).join(node.type === 'block' ? ' ' : '');

const hasPicture = ({ tagName, children }: TNode): boolean => tagName === 'img' || children.some(hasPicture);

const spanOf = (value: string | undefined) =>
  Math.min(Math.max(Math.trunc(Number(value)) || 1, 1), MOST_SPANNED);

function toCell(node: TNode): HtmlCell {
  const text = textOf(node).trim();
  const letter = (node.styles.nativeTextFlow.fontSize ?? 15) * LETTER_WIDTH;
  const longest = Math.max(0, ...text.split(/\s+/).map(({ length }) => length));
  const picture = hasPicture(node) ? CELL_PICTURE_WIDTH : 0;
  const around = 2 * CELL_PADDING + 2;
  return {
    node,
    colSpan: spanOf(node.attributes.colspan),
    rowSpan: spanOf(node.attributes.rowspan),
    minWidth:
      Math.max(picture, Math.min(Math.max(longest, text.length / MOST_LINES) * letter, LONGEST_WORD)) +
      around,
    fullWidth: Math.max(picture, Math.min(text.length * letter, WIDEST_COLUMN)) + around,
  };
}

/** Rows stand in the table itself, or in its head, body and foot. */
const rowsOf = ({ children }: TNode): HtmlCell[][] =>
  children.flatMap((node) => {
    if (node.tagName === 'tr') return [node.children.filter(isCell).map(toCell)];
    return ['thead', 'tbody', 'tfoot'].includes(node.tagName ?? '') ? rowsOf(node) : [];
  });

const isCell = ({ tagName }: TNode) => tagName === 'td' || tagName === 'th';

function Part({ part }: { part: TablePart<HtmlCell> }) {
  const { width } = part;
  if (!part.parts) {
    return (
      <View style={[styles.part, { width }]}>
        {part.cell && <TNodeRenderer tnode={part.cell.node} renderIndex={0} renderLength={1} />}
      </View>
    );
  }
  return (
    <View style={[styles.part, { width, flexDirection: part.direction }]}>
      {part.parts.map((inner, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the table doesn't change
        <Part key={position} part={inner} />
      ))}
    </View>
  );
}

/** A table with merged cells and columns that line up. One that is too wide scrolls sideways. */
export const HtmlTable: CustomBlockRenderer = ({ tnode }) => {
  const room = useContentWidth();
  const table = useMemo(() => layOutTable(rowsOf(tnode), room), [tnode, room]);
  const caption = tnode.children.find(({ tagName }) => tagName === CAPTION);
  return (
    <View style={styles.table}>
      {caption && <TNodeRenderer tnode={caption} renderIndex={0} renderLength={1} />}
      {table && (
        <ScrollView horizontal>
          <Part part={table} />
        </ScrollView>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  table: { marginVertical: 8 },
  part: { flexGrow: 1 },
});
