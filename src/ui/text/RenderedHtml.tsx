import RenderHtml, {
  type Element,
  type MixedStyleDeclaration,
  type MixedStyleRecord,
} from '@native-html/render';
import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { safeOpenUrl } from '@/app/core/links';
import { Colors } from '@/app/core/theme/colors';
import { Fonts } from '@/app/core/theme/fonts';
import { percentOfHeight, percentOfWidth, screen } from '@/app/core/theme/screen';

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
}

/** Text from the backends that carries its own markup. Its links open outside the app. */
export function RenderedHtml({
  html,
  contentWidth = screen.width,
  baseStyle,
  tagsStyles,
  bulletColor = Colors.black,
  ignoresSizes = false,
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
      domVisitors={domVisitors}
      renderersProps={renderersProps}
    />
  );
}

const fontFamilies = Object.values(Fonts);

/** Editors paste text with the fonts of their word processor. */
const ignoredFamilies = ['fontFamily' as const];
const ignoredFonts = [...ignoredFamilies, 'fontSize' as const];

const domVisitors = {
  /** Old editors colour the cells of a table with an attribute, which the renderer doesn't read. */
  onElement({ attribs }: Element) {
    const { bgcolor, style } = attribs;
    if (bgcolor?.startsWith('#')) attribs.style = `${style ? `${style};` : ''}background-color:${bgcolor}`;
  },
};

// Each weight is a font family of its own, so "bold" has to name it.
const bold: MixedStyleDeclaration = { fontFamily: Fonts.KoHo_Bold, fontWeight: 'normal' };

const text: MixedStyleDeclaration = {
  color: Colors.black,
  fontFamily: Fonts.KoHo_Regular,
  fontSize: percentOfWidth(3.8),
  lineHeight: 22,
};

const cell: MixedStyleDeclaration = {
  flex: 1,
  padding: 6,
  borderWidth: StyleSheet.hairlineWidth,
  borderColor: Colors.border,
};

const tags: MixedStyleRecord = {
  p: { marginVertical: percentOfHeight(1) },
  b: bold,
  strong: bold,
  h1: { ...bold, fontSize: percentOfWidth(5.4), lineHeight: 30 },
  h2: { ...bold, fontSize: percentOfWidth(4.8), lineHeight: 27 },
  h3: { ...bold, fontSize: percentOfWidth(4.3), lineHeight: 25 },
  ul: { marginVertical: percentOfHeight(0.5), paddingLeft: 16 },
  // Every column is as wide as the next, so that the rows line up.
  tr: { flexDirection: 'row' },
  td: cell,
  th: { ...bold, ...cell },
  a: { color: Colors.secondaryColor, textDecorationColor: Colors.secondaryColor },
};

const openingLinks = {
  a: { onPress: (_event: unknown, href: string) => void safeOpenUrl(href) },
};
