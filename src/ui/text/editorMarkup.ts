import {
  type Document,
  defaultHTMLElementModels,
  type Element,
  HTMLContentModel,
  isDomElement,
  Text,
} from '@native-html/render';
import { isUrl } from '@/core/patterns';
import { colorValue, legibleOn, READABLE, TELLABLE } from '../contrast';

/** The renderer draws no captions, so they are turned into something that it knows. */
export const CAPTION = 'p';
/** Editors put signs and small pictures into tables, not photos. */
export const CELL_PICTURE_WIDTH = 96;
/** Each weight is a font family of its own, which the style of this class names. */
export const BOLD = 'bold';

/** Elements that aren't written for readers, such as the settings of word processors. To the parser, scripts and styles are none. */
const UNREAD = ['head', 'title', 'xml', 'template', 'select', 'datalist', 'svg', 'map'];
/** Pages and films of others, which don't run in the app. */
const FOREIGN = ['iframe', 'video', 'audio', 'embed', 'object'];
/** Elements that the renderer doesn't know and that begin a line of their own. */
const BLOCKS = ['center', 'details', 'summary', 'fieldset', 'legend', 'form', 'dialog'];

const isDrawn = (tag: string): boolean =>
  Object.hasOwn(defaultHTMLElementModels, tag) &&
  defaultHTMLElementModels[tag as keyof typeof defaultHTMLElementModels].contentModel !==
    HTMLContentModel.none;

export interface MarkupOptions {
  textColor: string;
  linkColor: string;
  /** The colour on which the whole text lies. */
  ground: string;
  /** Size and height of a usual line, and the smallest letters, in points. */
  textSize: number;
  lineHeight: number;
  smallest: number;
  /** The text keeps to one size, whatever its editor has chosen. */
  ignoresSizes: boolean;
  /** Pictures are signs beside the words, which have this size unless they say another. */
  signSize?: number;
  /** Links can lead to a place in the text. */
  leadsToPlaces: boolean;
  /** Says where a link to something foreign leads. */
  nameLink: (place: string) => string;
}

/** What an element takes over from those around it. */
interface Around {
  /** The names of all places in the text to which links can lead. */
  places: ReadonlySet<string>;
  /** The colour that an editor has chosen, if any. */
  color?: string;
  ground?: string;
  isInCell?: boolean;
}

const isCell = ({ name }: Element) => name === 'td' || name === 'th';

type Style = Map<string, string>;

const readStyle = (text = ''): Style =>
  new Map(
    text
      // A semicolon may stand inside the address of a picture.
      .split(/;(?![^(]*\))/)
      .map((rule): [string, string] => {
        const colon = rule.indexOf(':');
        return [rule.slice(0, colon).trim().toLowerCase(), rule.slice(colon + 1).trim()];
      })
      .filter(([name, value]) => name && value && !name.startsWith('mso-')),
  );

const writeStyle = (style: Style) => [...style].map(([name, value]) => `${name}:${value}`).join(';');

/** Attributes of older editors name colours without the "#". */
const attributeColor = (value = '') => (/^([\da-f]{3}|[\da-f]{6})$/i.test(value) ? `#${value}` : value);

/** The colour among the values of a shorthand. */
const colorIn = (value = '') => (value.match(/[a-z]+\([^)]*\)|[^\s]+/gi) ?? []).find(colorValue);

const pointsPerUnit = { px: 1, pt: 4 / 3 };

function pointsOf(size: string, textSize: number): number | undefined {
  const [, number, unit = 'px'] = /^([\d.]+)(px|pt|r?em|%)?$/i.exec(size) ?? [];
  if (!number) return undefined;
  const relative = unit === '%' ? textSize / 100 : textSize;
  return Number(number) * (pointsPerUnit[unit.toLowerCase() as 'px'] ?? relative);
}

/** The sizes behind the numbers from 1 to 7 that older editors write. */
const namedSizes = [10, 13, 16, 18, 24, 32, 48];

function setFont(element: Element, style: Style, options: MarkupOptions) {
  const { textSize, lineHeight } = options;
  const { name, attribs } = element;
  const shorthand = style.get('font') ?? '';
  const written =
    style.get('font-size') ??
    shorthand.split(/[\s/]+/).find((value) => /^[\d.]+[a-z%]+$/i.test(value)) ??
    (name === 'font' && attribs.size ? `${namedSizes[Number(attribs.size) - 1] ?? ''}px` : '');
  const weight = style.get('font-weight') ?? shorthand;
  // Word processors bring their own fonts.
  for (const rule of ['font', 'font-family', 'font-size', 'font-weight', 'line-height']) style.delete(rule);
  if (/\b(bold|bolder|[6-9]00)\b/i.test(weight)) attribs.class = BOLD;
  if (/\bitalic\b/i.test(shorthand)) style.set('font-style', 'italic');

  const size = pointsOf(written, textSize);
  if (!size || options.ignoresSizes) return;
  style.set('font-size', `${Math.max(size, options.smallest)}px`);
  // The height of a line stays that of the usual text, unless a larger one asks for more.
  if (size * 1.4 > lineHeight) style.set('line-height', `${Math.round(size * 1.4)}px`);
}

/** Gives each text the colour that its editor has seen, and one that can be read where that can't. */
function setColors(element: Element, style: Style, around: Around, options: MarkupOptions): Around {
  const { name, attribs } = element;
  const isOwnGround = colorIn(style.get('background-color') ?? style.get('background'));
  const ground = isOwnGround ?? colorIn(attributeColor(attribs.bgcolor)) ?? around.ground;
  const own = colorIn(style.get('color') ?? (name === 'font' ? attributeColor(attribs.color) : ''));
  const isLink = name === 'a' && Boolean(attribs.href);
  const color = own ?? (isLink ? undefined : around.color);

  for (const rule of ['background', 'background-color', 'color']) style.delete(rule);
  // Only the cells of a table are drawn, so they get the colour of the table and of their row.
  if (ground && (isCell(element) || ground !== around.ground)) style.set('background-color', ground);
  if (color || ground) {
    const usual = isLink ? options.linkColor : options.textColor;
    // A pale colour may be an editor's choice, but the app's own have to be readable.
    const least = color ? TELLABLE : READABLE;
    style.set('color', legibleOn(ground ?? options.ground, color ?? usual, least));
  }
  return {
    places: around.places,
    color: own ?? around.color,
    ground,
    isInCell: isCell(element) || around.isInCell,
  };
}

/** A film or a page of others is named by its title, or else by where it is. */
function linkTo(element: Element, nameLink: MarkupOptions['nameLink']): boolean {
  const { attribs, children } = element;
  const source = children.find(
    (child): child is Element => isDomElement(child) && Boolean(child.attribs.src),
  );
  const address = attribs.src || attribs.data || source?.attribs.src || '';
  const href = address.replace(/^\/\//, 'https://');
  if (!isUrl(href)) return false;
  element.name = 'a';
  element.attribs = { href };
  element.children = [new Text(attribs.title || nameLink(new URL(href).host))];
  return true;
}

/** Editors mark a place by an empty link, which isn't drawn. What is around it takes its name over. */
function placesIn(around: Document | Element): string[] {
  return around.children.flatMap((child) => {
    if (!isDomElement(child)) return [];
    const { id, name, href } = child.attribs;
    const place = id ?? (child.name === 'a' && !href ? name : undefined);
    if (place && child.name === 'a' && isDomElement(around)) around.attribs.id ??= place;
    return [...(place ? [place] : []), ...placesIn(child)];
  });
}

function tidyElement(element: Element, around: Around, options: MarkupOptions): void {
  const { href = '' } = element.attribs;
  // A link that leads nowhere doesn't look like one.
  if (element.name === 'a' && href.startsWith('#') && !around.places.has(href.slice(1))) {
    element.name = 'span';
    delete element.attribs.href;
  }
  const { name } = element;
  // A name that the renderer doesn't know hides the element with all that is in it.
  if (UNREAD.includes(name) || (FOREIGN.includes(name) && !linkTo(element, options.nameLink))) return;
  const { attribs } = element;
  const style = readStyle(attribs.style);
  if (name === 'img') {
    // A picture fits the page by itself, unless it has to be wider. By a share, the renderer would take its full size for
    // the page's.
    for (const [rule, value] of style)
      if (/^min-/.test(rule) || (/^max-/.test(rule) && value.includes('%'))) style.delete(rule);
    attribs.style = writeStyle(style);
    const { signSize } = options;
    if (signSize) {
      for (const side of ['width', 'height'])
        attribs[side] = String(parseInt(attribs[side] ?? '', 10) || signSize);
    } else if (around.isInCell) attribs.width = String(CELL_PICTURE_WIDTH);
    return;
  }
  // Sizes that editors have set for a screen as wide as a desk.
  const deskSizes = isCell(element)
    ? /^((min|max)-)?(width|height)$|^padding/
    : /^((min|max)-)?(width|height)$/;
  for (const rule of style.keys()) if (deskSizes.test(rule)) style.delete(rule);
  const align = name === 'center' ? name : attribs.align;
  if (align && name !== 'table' && !style.has('text-align')) style.set('text-align', align.toLowerCase());
  setFont(element, style, options);
  const inside = setColors(element, style, around, options);
  attribs.style = writeStyle(style);

  if (name === 'caption') element.name = CAPTION;
  else if (!isDrawn(element.name)) element.name = BLOCKS.includes(name) ? 'div' : 'span';
  tidyChildren(element, inside, options);
}

function tidyChildren(
  { children }: Pick<Document, 'children'>,
  around: Around,
  options: MarkupOptions,
): void {
  for (const child of children) if (isDomElement(child)) tidyElement(child, around, options);
}

/** Puts what word processors and editors of all ages have written into what the renderer draws. */
export const tidyMarkup = (document: Document, options: MarkupOptions): void =>
  tidyChildren(document, { places: new Set(options.leadsToPlaces ? placesIn(document) : []) }, options);
