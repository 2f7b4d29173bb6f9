import RenderHtml, {
  defaultHTMLElementModels,
  Element,
  type MixedStyleDeclaration,
  type MixedStyleRecord,
} from '@native-html/render';
import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { safeOpenUrl } from '@/app/core/links';
import { Colors } from '@/app/core/theme/colors';
import { Fonts } from '@/app/core/theme/fonts';
import { percentOfHeight, screen, textOfWidth } from '@/app/core/theme/screen';

import { CAPTION, CELL_PADDING, CELL_PICTURE_WIDTH, HtmlTable } from './HtmlTable';

export interface RenderedHtmlProps {
  html: string;
  /** The width that pictures may take. */
  contentWidth?: number;
  baseStyle?: MixedStyleDeclaration;
  tagsStyles?: MixedStyleRecord;
  /** The dots of lists; else they have the colour of the text. */
  bulletColor?: string;
  /** The text keeps to the sizes given here, whatever its editor has chosen. */
  ignoresSizes?: boolean;
  /** Has room to grow with the text size that the phone is set to. */
  allowFontScaling?: boolean;
}

/** Text from the backends that carries its own markup. Its links open outside the app. */
export function RenderedHtml({
  html,
  contentWidth = screen.width,
  baseStyle,
  tagsStyles,
  bulletColor = Colors.black,
  ignoresSizes = false,
  allowFontScaling = false,
}: RenderedHtmlProps) {
  const renderersProps = useMemo(
    // This size makes dots of whole points, which are round.
    () => ({ ...openingLinks, ul: { markerTextStyle: { fontSize: 14, color: bulletColor } } }),
    [bulletColor],
  );
  return (
    <RenderHtml
      contentWidth={contentWidth}
      source={{ html }}
      baseStyle={{ ...text, ...baseStyle }}
      tagsStyles={{ ...tags, ...tagsStyles }}
      systemFonts={fontFamilies}
      ignoredStyles={ignoresSizes ? ignoredFonts : ignoredFamilies}
      domVisitors={ignoresSizes ? plainVisitors : visitors}
      customHTMLElementModels={spokenLists}
      renderers={renderers}
      renderersProps={renderersProps}
      defaultTextProps={allowFontScaling ? growing : steady}
    />
  );
}

const growing = { allowFontScaling: true };
/** As all other texts of the app. */
const steady = { allowFontScaling: false };

const fontFamilies = Object.values(Fonts);

/** Editors paste text with the fonts of their word processor. */
const ignoredFamilies = ['fontFamily' as const];
const ignoredFonts = [...ignoredFamilies, 'fontSize' as const];

const TEXT_SIZE = textOfWidth(3.8);
const LINE_HEIGHT = 22;

const points = new Map([
  ['px', 1],
  ['pt', 4 / 3],
  ['em', TEXT_SIZE],
  ['rem', TEXT_SIZE],
  ['%', TEXT_SIZE / 100],
]);

/** The height of a line stays that of the usual text, unless a larger one asks for more. */
function lineHeightFor(style: string): string {
  const [, size, unit = 'px'] = /(?:^|;)\s*font-size:\s*([\d.]+)([a-z%]*)/i.exec(style) ?? [];
  const height = Number(size ?? 0) * (points.get(unit.toLowerCase()) ?? 1) * 1.4;
  return height > LINE_HEIGHT ? `;line-height:${Math.round(height)}px` : '';
}

const isInCell = (element: Element): boolean =>
  ['td', 'th'].includes(element.name) || (element.parent instanceof Element && isInCell(element.parent));

/** What the renderer doesn't read, and what editors have set for the width of a desk. */
function translate(element: Element): string {
  const { name, attribs } = element;
  if (name === 'caption') element.name = CAPTION;
  const { bgcolor, style = '' } = attribs;
  if (name === 'img') {
    if (isInCell(element)) attribs.width = String(CELL_PICTURE_WIDTH);
    return style;
  }
  const colour = bgcolor?.startsWith('#') ? `;background-color:${bgcolor}` : '';
  return style.replace(/(^|;)\s*(min-|max-)?(width|height)\s*:[^;]*/gi, '') + colour;
}

const plainVisitors = {
  onElement(element: Element) {
    element.attribs.style = translate(element);
  },
};
const visitors = {
  onElement(element: Element) {
    const style = translate(element);
    element.attribs.style = style + lineHeightFor(style);
  },
};

const renderers = { table: HtmlTable };

/** The renderer draws lists that a screen reader takes for loose texts. */
const list = { reactNativeProps: { view: { role: 'list' as const } } };
const spokenLists = {
  ul: defaultHTMLElementModels.ul.extend(list),
  ol: defaultHTMLElementModels.ol.extend(list),
  li: defaultHTMLElementModels.li.extend({ reactNativeProps: { view: { role: 'listitem' } } }),
};

// Each weight is a font family of its own, so "bold" has to name it.
const bold: MixedStyleDeclaration = { fontFamily: Fonts.KoHo_Bold, fontWeight: 'normal' };

const text: MixedStyleDeclaration = {
  color: Colors.black,
  fontFamily: Fonts.KoHo_Regular,
  fontSize: TEXT_SIZE,
  lineHeight: LINE_HEIGHT,
};

const cell: MixedStyleDeclaration = {
  flexGrow: 1,
  padding: CELL_PADDING,
  borderWidth: StyleSheet.hairlineWidth,
  borderColor: Colors.border,
};

const tags: MixedStyleRecord = {
  p: { marginVertical: percentOfHeight(1) },
  b: bold,
  strong: bold,
  h1: { ...bold, fontSize: textOfWidth(5.4), lineHeight: 30 },
  h2: { ...bold, fontSize: textOfWidth(4.8), lineHeight: 27 },
  h3: { ...bold, fontSize: textOfWidth(4.3), lineHeight: 25 },
  ul: { marginVertical: percentOfHeight(0.5), paddingLeft: 16 },
  td: cell,
  th: { ...bold, ...cell },
  a: { color: Colors.secondaryColor, textDecorationColor: Colors.secondaryColor },
};

const openingLinks = {
  a: { onPress: (_event: unknown, href: string) => void safeOpenUrl(href) },
};
