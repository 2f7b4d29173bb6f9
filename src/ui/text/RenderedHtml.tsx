import RenderHtml, {
  type Document,
  defaultHTMLElementModels,
  type MixedStyleDeclaration,
  type MixedStyleRecord,
} from '@native-html/render';
import { useMemo } from 'react';
import { Platform, StyleSheet } from 'react-native';
import { openLink } from '@/core/navigation/openLink';
import { pageAt } from '@/core/navigation/ownPages';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight, screen, textOfWidth } from '@/core/theme/screen';
import { textColorOn } from '../contrast';
import { closeLayers } from '../sheets/Modal';
import { asMarkup } from './asMarkup';
import { BOLD, tidyMarkup } from './editorMarkup';
import { CELL_PADDING, HtmlTable } from './HtmlTable';

export interface RenderedHtmlProps {
  html: string;
  /** The width that pictures may take. */
  contentWidth?: number;
  baseStyle?: MixedStyleDeclaration;
  tagsStyles?: MixedStyleRecord;
  /** The colour of the dots of lists; without it they have that of the text. */
  bulletColor?: string;
  /** The text keeps to the sizes given here, whatever its editor has chosen. */
  ignoresSizes?: boolean;
  /** The size of pictures that are signs beside the words and don't say how large they are. */
  signSize?: number;
  /** Has room to grow with the text size that the phone is set to. */
  allowFontScaling?: boolean;
}

/** Text from the backends that carries its own markup. Its links open outside the app, but for the app's own pages. */
export function RenderedHtml({
  html,
  contentWidth = screen.width,
  baseStyle,
  tagsStyles,
  bulletColor = Colors.black,
  ignoresSizes = false,
  signSize,
  allowFontScaling = false,
}: RenderedHtmlProps) {
  const renderersProps = useMemo(
    // This size makes dots of whole points, which are round.
    () => ({ ...openingLinks, ul: { markerTextStyle: { fontSize: 14, color: bulletColor } } }),
    [bulletColor],
  );
  // The renderer begins anew with each other record.
  const source = useMemo(() => ({ html: asMarkup(html, defaultHTMLElementModels) }), [html]);
  const textColor = String(baseStyle?.color ?? text.color);
  const visitors = useMemo(
    () => ({
      onDocument: (document: Document) =>
        tidyMarkup(document, {
          textColor,
          linkColor: Colors.secondaryColor,
          // Light letters lie on something dark.
          ground: textColorOn(textColor) === Colors.whiteColor ? Colors.whiteColor : Colors.black,
          textSize: TEXT_SIZE,
          lineHeight: LINE_HEIGHT,
          smallest: Dimensions.textSmall,
          ignoresSizes,
          signSize,
          leadsToPlaces: Platform.OS === 'web',
          nameLink: (place) => format(translate('open_place'), place),
        }),
    }),
    [textColor, ignoresSizes, signSize],
  );
  return (
    <RenderHtml
      contentWidth={contentWidth}
      source={source}
      baseStyle={{ ...text, ...baseStyle }}
      tagsStyles={{ ...tags, ...tagsStyles }}
      classesStyles={classes}
      systemFonts={fontFamilies}
      domVisitors={visitors}
      customHTMLElementModels={models}
      renderers={renderers}
      renderersProps={renderersProps}
      defaultTextProps={allowFontScaling ? growing : steady}
    />
  );
}

const growing = { allowFontScaling: true };
/** Keeps a text at its size, whatever the phone is set to, as all other texts of the app. */
const steady = { allowFontScaling: false };

/** The names of the font families alone: the renderer looks for a single name. */
const fontFamilies = Object.values(Fonts).map((names) => names.replace(/,.*/, ''));

const TEXT_SIZE = textOfWidth(3.8);
const LINE_HEIGHT = 22;

const renderers = { table: HtmlTable };

/** The renderer draws lists that a screen reader takes for loose texts. */
const list = { reactNativeProps: { view: { role: 'list' as const } } };
/** Gives an element the name by which links within the text lead to it. */
const place = {
  getReactNativeProps: ({ id }: { id: string | null }) => (id ? { native: { id } } : undefined),
};
const { h1, h2, h3, h4, h5, h6, p, div, ul, ol, li } = defaultHTMLElementModels;
const models = {
  ul: ul.extend(list),
  ol: ol.extend(list),
  li: li.extend({ reactNativeProps: { view: { role: 'listitem' } } }),
  h1: h1.extend(place),
  h2: h2.extend(place),
  h3: h3.extend(place),
  h4: h4.extend(place),
  h5: h5.extend(place),
  h6: h6.extend(place),
  p: p.extend(place),
  div: div.extend(place),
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

const classes = { [BOLD]: bold };

/** Scrolls to the place that a link within a text names. Other texts may have one of the same name: the nearest is meant. */
function showPlace(link: Element, name: string): void {
  const place = `#${CSS.escape(name)}`;
  let around = link.parentElement;
  while (around && !around.querySelector(place)) around = around.parentElement;
  around?.querySelector(place)?.scrollIntoView();
}

const openingLinks = {
  a: {
    onPress({ target }: { target: unknown }, href: string) {
      const [, place] = /^(?:about:[^#]*)?#(.+)/.exec(href) ?? [];
      if (place) return showPlace(target as Element, decodeURIComponent(place));
      if (pageAt(href)) closeLayers();
      openLink(href, { isInApp: false });
    },
  },
};
