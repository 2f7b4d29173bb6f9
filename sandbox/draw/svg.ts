/** Small building blocks for SVG markup. Gradients, filters and clips are kept once each and referred to by id. */

export type Point = readonly [x: number, y: number];
/** Reads points that are written as in SVG: "0,0 12.5,-3". */
export const points = (list: string): Point[] =>
  list
    .split(' ')
    .map((pair) => pair.split(',').map(Number))
    .map(([x = 0, y = 0]) => [x, y]);

/** A colour and its place along the gradient, as in CSS: '#FFCF7A 40%'. */
export type Stop = string;

/** The colour with an opacity from 0 to 1. */
export const alpha = (colour: string, opacity: number) =>
  `${colour}${Math.round(opacity * 255)
    .toString(16)
    .padStart(2, '0')}`;

const definitions = new Map<string, string>();

function define(markup: string): string {
  const known = definitions.get(markup);
  if (known) return `url(#${known})`;
  const id = `d${definitions.size}`;
  definitions.set(markup, id);
  return `url(#${id})`;
}

const stopMarkup = (stops: readonly Stop[]) =>
  stops
    .map((stop) => stop.split(' '))
    .map(([colour, offset]) => `<stop offset="${offset}" stop-color="${colour}"/>`)
    .join('');

/** A gradient from top to bottom, or from left to right. */
export function linear(stops: readonly Stop[], direction: 'down' | 'right' = 'down'): string {
  const end = direction === 'down' ? 'x2="0" y2="1"' : 'x2="1" y2="0"';
  return define(`<linearGradient id="@" x1="0" y1="0" ${end}>${stopMarkup(stops)}</linearGradient>`);
}

/** A gradient with one colour at the top and another at the bottom. */
export const fade = (top: string, bottom: string) => linear([`${top} 0%`, `${bottom} 100%`]);

export function radial(stops: readonly Stop[], [cx, cy]: Point = [0.5, 0.5]): string {
  return define(`<radialGradient id="@" cx="${cx}" cy="${cy}" r="0.5">${stopMarkup(stops)}</radialGradient>`);
}

export function blur(radius: number): string {
  const area = 'x="-50%" y="-50%" width="200%" height="200%"';
  return `filter="${define(`<filter id="@" ${area}><feGaussianBlur stdDeviation="${radius}"/></filter>`)}"`;
}

/** Breaks a mirrored shore into the long flat waves of calm water. */
export function ripple(strength: number, seed = 1): string {
  return `filter="${define(
    `<filter id="@" x="-5%" y="-5%" width="110%" height="110%"><feTurbulence type="fractalNoise" baseFrequency="0.006 0.09" numOctaves="2" seed="${seed}"/><feDisplacementMap in="SourceGraphic" scale="${strength}" xChannelSelector="R" yChannelSelector="G"/><feGaussianBlur stdDeviation="0.8"/></filter>`,
  )}"`;
}

/** Shows `content` only inside `shape`. */
export function clip(shape: string, content: string): string {
  return `<g clip-path="${define(`<clipPath id="@">${shape}</clipPath>`)}">${content}</g>`;
}

export const rect = (x: number, y: number, width: number, height: number, fill: string, more = '') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${fill}" ${more}/>`;

export const circle = (cx: number, cy: number, r: number, fill: string, more = '') =>
  `<circle cx="${cx}" cy="${cy}" r="${r}" fill="${fill}" ${more}/>`;

export const ellipse = (cx: number, cy: number, rx: number, ry: number, fill: string, more = '') =>
  `<ellipse cx="${cx}" cy="${cy}" rx="${rx}" ry="${ry}" fill="${fill}" ${more}/>`;

export const path = (d: string, fill: string, more = '') => `<path d="${d}" fill="${fill}" ${more}/>`;

export const stroke = (d: string, colour: string, width: number, more = '') =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;

export const group = (content: string, attributes = '') => `<g ${attributes}>${content}</g>`;

/** Places a drawing made around its own origin. */
export const place = (content: string, x: number, y: number, scale = 1, rotate = 0, flip = false) =>
  `<g transform="translate(${x} ${y}) rotate(${rotate}) scale(${flip ? -scale : scale} ${scale})">${content}</g>`;

/** An ellipse as part of a path; many of them in one path make one soft shape. */
export const disc = (cx: number, cy: number, rx: number, ry = rx) =>
  `M${cx - rx} ${cy}a${rx} ${ry} 0 1 0 ${rx * 2} 0a${rx} ${ry} 0 1 0 ${-rx * 2} 0Z`;

/** A box as part of a path, wound like `disc` so that overlaps stay filled. */
export const box = (x: number, y: number, width: number, height: number) =>
  `M${x} ${y}v${height}h${width}v${-height}Z`;

const round = (value: number) => Math.round(value * 10) / 10;

/** A soft line through all points. */
export function smooth(points: readonly Point[]): string {
  const at = (index: number) => points[Math.min(Math.max(index, 0), points.length - 1)] as Point;
  const curves = points.slice(1).map((end, index) => {
    const [before, start, after] = [at(index - 1), at(index), at(index + 2)];
    const first = [start[0] + (end[0] - before[0]) / 6, start[1] + (end[1] - before[1]) / 6];
    const second = [end[0] - (after[0] - start[0]) / 6, end[1] - (after[1] - start[1]) / 6];
    return `C${[...first, ...second, ...end].map(round).join(' ')}`;
  });
  return `M${at(0).join(' ')}${curves.join('')}`;
}

/** Random numbers that are the same for the same seed, so that a picture drawn again is the same file. */
export function randomFrom(seed: number): (from?: number, to?: number) => number {
  let state = seed * 2654435761;
  return (from = 0, to = 1) => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return from + (((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296) * (to - from);
  };
}

export const times = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => draw(index)).join('');

/** The whole file for one picture, with the definitions that it refers to. */
export function svgDocument(
  width: number,
  height: number,
  content: string,
  viewBox = `0 0 ${width} ${height}`,
): string {
  const defs = [...definitions]
    .filter(([, id]) => content.includes(`url(#${id})`))
    .map(([markup, id]) => markup.replace('"@"', `"${id}"`))
    .join('');
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${viewBox}"><defs>${defs}</defs>${content}</svg>`;
}
