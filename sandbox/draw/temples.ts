/* Landmarks stand on their origin, the middle of the base, and are about 100 to 300 high. */

import { clip, ellipse, fade, linear, type Point, path, place, points, rect, stroke, times } from './svg';

/** A porcelain temple tower of the river city. */
export function prang(): string {
  const half = points(
    '74,0 70,-22 60,-24 57,-50 46,-53 43,-80 32,-84 29,-112 20,-116 19,-160 15,-196 8,-222 2,-234 1,-262',
  );
  // The right side runs from the base up to the tip, so its mirror image is reversed to run back
  // down. Without that the outline would jump from the tip to the left foot and cross itself.
  const mirror = half.map(([x, y]): Point => [-x, y]).reverse();
  const outline = `M${[...half, ...mirror].map((point) => point.join(' ')).join('L')}Z`;
  // Every third band, starting with the first, is thick and reddish; the two between are thin and
  // pale. All are 160 wide, more than the tower, and rely on the clip to be cut to its outline.
  const bands = times(26, (index) =>
    rect(
      -80,
      -8 - index * 8.6,
      160,
      index % 3 ? 1.4 : 3,
      index % 3 ? '#FFF4DA' : '#B5603F',
      `opacity="${index % 3 ? 0.6 : 0.55}"`,
    ),
  );
  // The spacing shrinks with height as the tower narrows: 12.6 at y -40 but about 9.1 at y -98.
  // Index 2 is the middle one.
  const niches = [-40, -68, -98]
    .map((y) =>
      times(5, (index) => ellipse((index - 2) * (15 + y * 0.06), y, 2.6, 6, '#5E3440', 'opacity="0.6"')),
    )
    .join('');
  return (
    path(outline, linear(['#FFE2A3 0%', '#E0A765 50%', '#9A5F55 100%'])) +
    clip(path(outline, '#000'), bands + rect(10, -270, 80, 270, '#5E3440', 'opacity="0.18"')) +
    niches
  );
}

/** A palace roof with lifted corners, `width` at the eaves. */
export function palaceRoof(width: number, height: number): string {
  const half = width / 2;
  const outline = `M${-half} -14C${-half * 0.82} -2 ${-half * 0.5} 0 0 0C${half * 0.5} 0 ${half * 0.82} -2 ${half} -14C${half * 0.8} ${-height * 0.42} ${half * 0.68} ${-height * 0.7} ${half * 0.62} ${-height}L${-half * 0.62} ${-height}C${-half * 0.68} ${-height * 0.7} ${-half * 0.8} ${-height * 0.42} ${-half} -14Z`;
  const tiles = times(Math.floor(width / 9), (index) => {
    // Runs evenly from -1 at the left to 1 at the right: a width of 370 gives 41 lines, and index
    // 20 is the upright one in the middle. The width must be at least 18, or the division is by
    // zero. Each line starts at the ridge, within 0.62 of the half width, and fans out to the
    // eaves, where the clip trims it.
    const along = (index / (Math.floor(width / 9) - 1)) * 2 - 1;
    return `M${along * half * 0.62} ${-height}Q${along * half * 0.72} ${-height * 0.4} ${along * half} 2`;
  });
  return (
    path(outline, fade('#4E6A74', '#203E4B')) +
    clip(path(outline, '#000'), stroke(tiles, '#12303A', 1.6, 'opacity="0.55"')) +
    rect(-half * 0.64, -height - 5, width * 0.64, 7, '#E6DCCB', 'rx="2"') +
    stroke(
      `M${-half} -13C${-half * 0.82} -1 ${-half * 0.5} 1.5 0 1.500C${half * 0.5} 1.5 ${half * 0.82} -1 ${half} -13`,
      '#2F8F7B',
      4,
    )
  );
}

export function palaceHall(): string {
  // `y` is the foot of the storey. It needs at least two columns, since the spacing divides by one
  // less: 290 wide with 8 columns puts them about 40.3 apart, with the outer ones flush with the
  // wall's ends.
  const storey = (y: number, width: number, height: number, columns: number) =>
    rect(-width / 2, y - height, width, height, '#7E3430') +
    rect(-width / 2, y - height, width, 9, '#2F8F7B') +
    times(columns, (index) =>
      rect(-width / 2 + (index * (width - 8)) / (columns - 1), y - height, 8, height, '#B8483A'),
    ) +
    times(columns - 1, (index) =>
      rect(
        -width / 2 + 14 + (index * (width - 8)) / (columns - 1),
        y - height + 14,
        (width - 8) / (columns - 1) - 12,
        height - 14,
        '#FFD48A',
        'opacity="0.5"',
      ),
    );
  // Built from the ground up, each part covering the top of the one below. The lower wall reaches
  // -68 and its roof sits at -62, hiding 6 of it; that roof's ridge is at -62 - 44 = -106, where
  // the upper storey starts. Changing a height means moving everything above.
  return (
    rect(-190, -14, 380, 14, '#B9AFA4') +
    storey(-14, 290, 54, 8) +
    place(palaceRoof(370, 44), 0, -62) +
    storey(-106, 210, 26, 8) +
    place(palaceRoof(290, 56), 0, -126)
  );
}

/** The small old tower on the islet of the northern capital's lake. */
export function lakeTower(): string {
  const wall = fade('#D9C59C', '#8D8A74');
  // Straight sides topped by a half circle whose radius is half the width. The height includes the
  // curve, so it must be more than half the width.
  const arch = (x: number, y: number, width: number, height: number) =>
    path(
      `M${x - width / 2} ${y}L${x - width / 2} ${y - height + width / 2}A${width / 2} ${width / 2} 0 0 1 ${x + width / 2} ${y - height + width / 2}L${x + width / 2} ${y}Z`,
      '#FFC873',
      'opacity="0.9"',
    );
  // Arches are centred in equal shares of 92 percent of the width: three on a tier of 108 stand at
  // about -33, 0 and 33, while a single one stands at 0.
  const tier = (y: number, width: number, height: number, arches: number) =>
    rect(-width / 2, y - height, width, height, wall) +
    rect(-width / 2 - 4, y - height - 4, width + 8, 5, '#6F7264', 'rx="1"') +
    times(arches, (index) =>
      arch(((index + 0.5) / arches - 0.5) * width * 0.92, y - 4, width / arches / 2.1, height * 0.68),
    );
  // Each tier starts where the ledge below ends, 4 above its wall: 52 + 4 = 56, then 56 + 40 + 4 =
  // 100.
  return (
    ellipse(0, 4, 120, 13, '#2E5A43') +
    ellipse(0, 0, 100, 10, '#4F8259') +
    tier(0, 108, 52, 3) +
    tier(-56, 80, 40, 3) +
    tier(-100, 50, 30, 1) +
    path('M-34 -132C-24 -138 -16 -146 -12 -156L12 -156C16 -146 24 -138 34 -132Z', '#6F7264') +
    path('M-12 -156L-16 -162L16 -162L12 -156Z', '#565B50')
  );
}

/** A brick tower of the old coastal kingdom. */
export function brickTower(): string {
  // Foot, width and height of each tier. The ledge adds 6, so the next foot follows from the last:
  // -84 - 30 - 6 = -120. The last tier ends at -180, where the pointed cap begins.
  const tiers: [number, number, number][] = [
    [0, 92, 78],
    [-84, 74, 30],
    [-120, 56, 26],
    [-152, 38, 22],
  ];
  const brick = linear(['#F0A070 0%', '#C9683F 60%', '#8E4636 100%'], 'right');
  // The doorway comes last so that it covers the brick lines. Those start 6 above each foot and
  // repeat every 7, so a tier of 78 gets 11, the highest at 76.
  return (
    rect(-62, -8, 124, 10, '#9A5F4A') +
    tiers
      .map(
        ([y, wide, tall]) =>
          rect(-wide / 2, y - tall, wide, tall, brick) +
          rect(-wide / 2 - 6, y - tall - 6, wide + 12, 7, '#D98A5F', 'rx="1"') +
          [-1, 1]
            .map((side) =>
              path(`M${side * (wide / 2 + 2)} ${y - tall - 6}l${side * -4} -15l${side * -6} 15Z`, '#D98A5F'),
            )
            .join('') +
          times(Math.floor(tall / 7), (row) =>
            rect(-wide / 2, y - 6 - row * 7, wide, 1, '#7E3A2C', 'opacity="0.3"'),
          ),
      )
      .join('') +
    path('M-16 -180C-14 -200 -4 -206 0 -220C4 -206 14 -200 16 -180Z', '#D98A5F') +
    path('M-17 0L-17 -40C-17 -56 -6 -62 0 -70C6 -62 17 -56 17 -40L17 0Z', '#E3A078') +
    path('M-10 0L-10 -36C-10 -46 -4 -50 0 -54C4 -50 10 -46 10 -36L10 0Z', '#4A2830')
  );
}

/** The white statue that looks over the bay. */
export const whiteLady = () => {
  // The gradient is fitted to each shape that uses it, so veil and robe both go from light at
  // their own left edge to shade at their right. The face follows the veil to lie on top of it.
  const marble = linear(['#FFFFFF 0%', '#F4F6F2 60%', '#B9CFD0 100%'], 'right');
  return (
    path('M-26 2C-22 -8 -13 -6 -9 0C-6 -9 6 -9 9 0C13 -6 22 -8 26 2L19 9L-19 9Z', '#FFFFFF') +
    path('M-8 -68C-11 -82 -8 -96 0 -98C8 -96 11 -82 8 -68Z', marble) +
    path(
      'M-19 0C-13 -18 -14 -34 -16 -48C-17 -62 -11 -68 -6 -72L6 -72C11 -68 17 -62 16 -48C14 -34 13 -18 19 0Z',
      marble,
    ) +
    ellipse(0, -82, 4.6, 7, '#D9E3DF') +
    stroke(
      'M-5 -66C-9 -54 -4 -50 0 -52C4 -50 9 -54 5 -66M-4 -46C-6 -30 -6 -16 -9 -2M4 -46C6 -30 6 -16 9 -2',
      '#A9C2C4',
      1.3,
    )
  );
};
