/*
 * Draws the backdrops of the scenes, from single landmarks to whole rows of houses, as strings of
 * SVG markup. Landmarks are built around their own origin with negative y going up, and the caller
 * moves them into place. Rows instead take a width and a base line and walk from left to right,
 * drawing sizes and lit windows from a generator made from `seed`. Many shapes follow one pattern:
 * build an outline, paint it, then clip oversized detail to the same outline. No state outlives a
 * call, and the order in which pieces are joined is the order in which they cover each other.
 */
import {
  circle,
  clip,
  ellipse,
  fade,
  group,
  linear,
  type Point,
  path,
  place,
  randomFrom,
  rect,
  smooth,
  stroke,
  times,
} from './svg';

/** Landmarks stand on their origin, middle of the base, and are 200 to 300 high. */

/** Nameless towers with some windows lit; they fade into haze at the foot. */
export function skyline(
  width: number,
  base: number,
  height: number,
  seed: number,
  colour: string,
  haze: string,
  lit = '#FFE3A6',
): string {
  // Sizes, masts and windows share this one generator, so adding, dropping or reordering a draw
  // changes the buildings that follow.
  const random = randomFrom(seed);
  const fill = fade(colour, haze);
  let drawn = '';
  // The step is at the end of the body because it depends on the width drawn. Starting at -10 and
  // running until x passes `width` leaves no bare strip at either edge.
  for (let x = -10; x < width; ) {
    const wide = random(height * 0.13, height * 0.27);
    // The power applies before the multiplication and pushes heights down: a draw of 0.675 becomes
    // about 0.60 of `height`, and the lowest, 0.35, about 0.26.
    const tall = height * random(0.35, 1) ** 1.3;
    // Windows sit 7 apart and the last one ends at 7 times the column count, which cannot pass the
    // right wall. A width of 20 gives two columns.
    const columns = Math.floor(wide / 7);
    drawn += rect(x, base - tall, wide, tall, fill, 'rx="1.5"');
    if (random() > 0.7)
      drawn += rect(x + wide / 2 - 0.8, base - tall - height * 0.12, 1.6, height * 0.12, colour);
    // Stops short of the ground so that the foot stays dark in the haze. A tower 90 high gets 8
    // rows, the last ending 17 above the base; one of 18 or less gets none.
    for (let row = 0; row < tall / 9 - 2; row++) {
      for (let column = 0; column < columns; column++) {
        // A lit window takes a second draw for its opacity, so changing this threshold also alters
        // the towers after it.
        if (random() > 0.72)
          drawn += rect(
            x + 4 + column * 7,
            base - tall + 6 + row * 9,
            3,
            4,
            lit,
            `opacity="${random(0.35, 0.9)}"`,
          );
      }
    }
    // Neighbours may overlap by up to 3 or stand up to 5 apart. The walk is sure to move forward
    // only while the narrowest tower is wider than 3, which holds for a `height` above about 23.
    x += wide + random(-3, 5);
  }
  return drawn;
}

/**
 * A row of crowns without trunks, dense enough to read as a hedge. From 0 to 100 with size 20 it
 * draws 12 circles about 8.3 apart with radii between 9 and 15, so neighbours overlap. `size` must
 * be above zero because the count is divided by it.
 */
export function trees(
  from: number,
  to: number,
  base: number,
  size: number,
  seed: number,
  colours: readonly string[],
): string {
  const random = randomFrom(seed);
  return times(Math.ceil(((to - from) / size) * 2.4), (index) => {
    // Divides by the full count, so the last crown stops one step before `to`.
    const x = from + (index / Math.ceil(((to - from) / size) * 2.4)) * (to - from);
    // The draws run in the order height, radius, colour. The fallback green covers an index with
    // no entry, as with an empty list.
    return circle(
      x,
      base - random(0.1, 0.7) * size,
      size * random(0.45, 0.75),
      colours[Math.floor(random(0, colours.length))] ?? '#12604F',
    );
  });
}

/**
 * Shared by the two iron towers: fills the outline and lays crossed braces over it. `height` must
 * match the top of the outline, or the braces end too early or bunch up beyond it.
 */
function latticeTower(outline: string, height: number, fill: string, brace: string): string {
  const braces = times(34, (index) => {
    const y = -index * (height / 34);
    // Half the width of a brace, shrinking faster than a straight line as the tower narrows: 67 at
    // the foot, about 25 halfway and about 4 at the top. Dividing by 36 rather than 34 keeps the
    // base of the power above zero.
    const reach = 64 * (1 - index / 36) ** 1.7 + 3;
    return `M${-reach} ${y}L${reach} ${y - reach * 0.8}M${reach} ${y}L${-reach} ${y - reach * 0.8}`;
  });
  const shape = path(outline, fill, 'fill-rule="evenodd"');
  // The clip repeats the even-odd rule of the fill; without it the braces would show across the
  // openings.
  return (
    shape + clip(path(outline, '#000', 'clip-rule="evenodd"'), stroke(braces, brace, 1.1, 'opacity="0.45"'))
  );
}

/**
 * The iron ends at 278, the height passed to the lattice, and the mast goes on to 304. The
 * platforms are painted afterwards because they stick out past the outline.
 */
export function eiffelTower(): string {
  // One outer contour and three inner ones: the arch at the foot and two openings above it. The
  // even-odd rule turns the inner ones into holes, whatever direction they are drawn in.
  const outline =
    'M-62 0C-48 -34 -40 -50 -36 -62C-27 -88 -21 -104 -17 -118C-9 -165 -4.5 -220 -2.5 -278L2.5 -278C4.5 -220 9 -165 17 -118C21 -104 27 -88 36 -62C40 -50 48 -34 62 0ZM-37 0C-35 -30 -20 -46 0 -46C20 -46 35 -30 37 0ZM-18 -69L18 -69L8 -112L-8 -112ZM-6.5 -125L6.5 -125L0 -178Z';
  const fill = linear(['#8A5B52 0%', '#6B4548 60%', '#4A3540 100%']);
  return (
    latticeTower(outline, 278, fill, '#F3C9A2') +
    rect(-40, -68, 80, 7, '#593A40', 'rx="1"') +
    rect(-20, -122, 40, 6, '#593A40', 'rx="1"') +
    rect(-5, -282, 10, 6, '#7A5150', 'rx="1"') +
    rect(-0.9, -304, 1.8, 24, '#7A5150')
  );
}

export function tokyoTower(): string {
  // Here the arch between the legs belongs to the outer contour, and only the opening from -44 to
  // -96 is a separate hole.
  const outline =
    'M-46 0C-30 -50 -18 -96 -13 -140C-8 -190 -5 -220 -3 -262L3 -262C5 -220 8 -190 13 -140C18 -96 30 -50 46 0L31 0C26 -20 14 -34 0 -34C-14 -34 -26 -20 -31 0ZM-14 -44L14 -44L7 -96L-7 -96Z';
  // Nothing clips these bands, so `half` has to be fitted by hand to the width of the tower at
  // that height.
  const band = (y: number, half: number) => rect(-half, y, half * 2, 9, '#FFF4EA');
  return (
    latticeTower(outline, 262, fade('#F0583F', '#D8452F'), '#FFE2D0') +
    band(-240, 4.2) +
    band(-180, 8.5) +
    rect(-21, -140, 42, 15, '#FFF4EA', 'rx="2"') +
    rect(-21, -134, 42, 4, '#37505C') +
    rect(-9, -214, 18, 8, '#FFF4EA', 'rx="2"') +
    rect(-1.2, -300, 2.4, 40, '#F0583F')
  );
}

/** Fuji with its snow, `width` at the foot. */
export function snowPeak(width: number, height: number, rock: string, snow: string): string {
  const half = width / 2;
  // Both slopes mirror each other. The curve across the summit has its control point at 0.95 of
  // the height, which makes a crater dipping to 0.975.
  const outline = `M${-half} 0C${-half * 0.5} ${-height * 0.16} ${-half * 0.26} ${-height * 0.62} ${-half * 0.11} ${-height}Q0 ${-height * 0.95} ${half * 0.11} ${-height}C${half * 0.26} ${-height * 0.62} ${half * 0.5} ${-height * 0.16} ${half} 0Z`;
  // The lower edge of the snow, as shares of half the width. Even points hang low, at 0.46 to 0.58
  // of the height, and odd ones sit at 0.65 to 0.74, which gives the zigzag. The sines vary the
  // teeth without a seed: at height 100 the first two points lie at -46 and about -67.
  const cap: Point[] = [-0.4, -0.3, -0.24, -0.16, -0.09, -0.02, 0.05, 0.12, 0.19, 0.26, 0.4].map(
    (x, index) => [
      x * half,
      -height *
        (index % 2
          ? 0.74 - 0.09 * Math.abs(Math.sin(index * 2.3))
          : 0.46 + 0.12 * Math.abs(Math.sin(index * 1.7))),
    ],
  );
  const line = cap.map((point) => point.join(' ')).join('L');
  // The snow runs up to 1.1 times the height and out to the full width, and the clip cuts it back
  // to the slopes.
  return (
    path(outline, rock) +
    clip(path(outline, '#000'), path(`M${line}L${half} ${-height * 1.1}L${-half} ${-height * 1.1}Z`, snow))
  );
}

/**
 * Rows of shells on a podium. The whole group is drawn twice, first at 0.72 and further left as
 * the hall behind, then at full size in front.
 */
export function operaHouse(): string {
  // `lean` changes only the colour of the narrow shaded side; the mirroring itself is done by
  // `place`.
  const sail = (lean: number) =>
    path(
      'M0 0C2 -42 26 -82 66 -96C64 -60 56 -26 52 0Z',
      linear(['#FFFFFF 0%', '#FBEBD6 60%', '#E6C7AC 100%']),
    ) +
    stroke(
      'M14 0C18 -36 36 -72 64 -94M28 0C32 -32 46 -66 65 -94M41 0C44 -30 54 -62 66 -95',
      '#D9B698',
      1,
      'opacity="0.7"',
    ) +
    path('M52 0C56 -26 64 -60 66 -96C70 -60 70 -24 68 0Z', lean ? '#8A6F70' : '#A98880');
  // Position, scale and mirroring. Later shells cover earlier ones, so the order decides the
  // overlaps. The largest, at 1.22, reaches about 133 above the origin.
  const sails: [number, number, boolean][] = [
    [104, 0.62, false],
    [62, 0.92, false],
    [8, 1.22, false],
    [-64, 1, false],
    [-88, 0.6, true],
  ];
  const hall = sails.map(([x, scale, flip]) => place(sail(flip ? 1 : 0), x, -16, scale, 0, flip)).join('');
  // The podium comes after the shells and starts at -18, which hides their feet at -16.
  return (
    group(place(hall, -120, -4, 0.72)) +
    hall +
    path('M-230 -18L196 -18L206 0L-240 0Z', fade('#B98D7C', '#6F5560')) +
    stroke('M-226 -12L198 -12M-232 -6L202 -6', '#5A4654', 1, 'opacity="0.5"')
  );
}

export function harbourBridge(colour: string): string {
  // A parabola that meets the deck level of -52 at x -230 and 230. With a rise of 118 the crown is
  // at -170, and halfway out, at 115, the arch is at -140.5.
  const arch = (rise: number, x: number) => -52 - rise * (1 - (x / 230) ** 2);
  // Thirteen points from end to end. Both chords start and finish on the same two points because
  // the rise cancels out there.
  const chord = (rise: number) =>
    Array.from(
      { length: 13 },
      (_, index): Point => [-230 + index * (460 / 12), arch(rise, -230 + index * (460 / 12))],
    );
  const struts = times(24, (index) => {
    const x = -220 + index * (440 / 23);
    // Each diagonal drops to the lower chord 19 further right. The limit of 228 keeps the last
    // one, which starts at 220, inside the 230 where the arch ends.
    const next = Math.min(x + 19, 228);
    return `M${x} ${arch(118, x)}L${x} ${Math.max(arch(84, x), -52) === -52 ? -52 : -50}M${x} ${arch(118, x)}L${next} ${arch(84, next)}`;
  });
  // The pylons stand at 244 on either side, just beyond the arch, and are painted last to cover
  // the deck there.
  const pylon = (x: number) =>
    path(`M${x - 15} 0L${x - 13} -92L${x + 13} -92L${x + 15} 0Z`, fade('#D8B49C', '#8E7680'));
  return (
    stroke(smooth(chord(118)), colour, 6) +
    stroke(smooth(chord(84)), colour, 5) +
    stroke(struts, colour, 1.8) +
    rect(-420, -54, 840, 8, colour) +
    [-244, 244].map(pylon).join('')
  );
}

/** Three leaning hotel towers that carry one long garden. */
export function skyPark(): string {
  // The floors of light widen with the tower: 31 wide at the top and 43.8 in the lowest of the 17
  // rows. Every third row is brighter.
  const tower = (x: number) =>
    path(
      `M${x - 27} 0C${x - 20} -60 ${x - 15} -110 ${x - 15} -168L${x + 17} -168C${x + 17} -110 ${x + 20} -60 ${x + 25} 0Z`,
      fade('#4E8795', '#1D4C5C'),
    ) +
    times(17, (row) =>
      rect(
        x - 15 - row * 0.5,
        -160 + row * 9,
        31 + row * 0.8,
        2.6,
        '#FFDF9F',
        `opacity="${row % 3 ? 0.55 : 0.85}"`,
      ),
    );
  // The garden deck reaches down to -166 and so covers the tower tops at -168. It ends at 164,
  // well past the last tower, which makes the overhang on the right.
  return (
    [-82, 0, 82].map(tower).join('') +
    path(
      'M-122 -184C-60 -178 80 -178 164 -190C158 -174 130 -166 100 -166L-96 -166C-110 -166 -120 -174 -122 -184Z',
      fade('#FFF1D8', '#B9A8A0'),
    ) +
    times(14, (index) => circle(-104 + index * 17, -186 - (index % 3), 4.6, '#2F8F6B'))
  );
}

/** A steel tree whose crown opens like a bowl. */
export function superTree(colour: string, glow: string): string {
  const branches = times(15, (index) => {
    const x = (index - 7) * 8.5;
    // The minus before the last number is plain text, so the number after it has to stay positive.
    // The tips lie at -124 in the middle and about -120 at the outer branches, where x is 59.5.
    return `M${x * 0.1} -70C${x * 0.18} -98 ${x * 0.5} -112 ${x} -${124 - Math.abs(x) * 0.06}`;
  });
  return (
    path('M-9 0C-5 -30 -5 -60 -7 -84L7 -84C5 -60 5 -30 9 0Z', fade(glow, colour)) +
    stroke(branches, glow, 2) +
    stroke('M-60 -120Q0 -132 60 -120M-38 -110Q0 -118 38 -110', glow, 1.6)
  );
}

/** A museum like an open lotus. */
export function lotusHall(): string {
  // Turn and scale of each petal, outermost pair first, so that the upright middle ones lie in
  // front. All share one foot at the origin.
  const petals: [number, number][] = [
    [-62, 0.8],
    [62, 0.8],
    [-38, 0.95],
    [38, 0.95],
    [-14, 1.05],
    [14, 1.05],
  ];
  return petals
    .map(([turn, scale]) =>
      place(
        path('M-8 0C-14 -24 -12 -46 0 -62C12 -46 14 -24 8 0Z', fade('#FFFFFF', '#B7CFD3')),
        0,
        0,
        scale,
        turn,
      ),
    )
    .join('');
}

/** A porcelain temple tower of the river city. */
export function prang(): string {
  // The right-hand profile from the foot upwards, as distance from the axis and height. The short
  // steps between neighbouring pairs are the ledges.
  const half: Point[] = [
    [74, 0],
    [70, -22],
    [60, -24],
    [57, -50],
    [46, -53],
    [43, -80],
    [32, -84],
    [29, -112],
    [20, -116],
    [19, -160],
    [15, -196],
    [8, -222],
    [2, -234],
    [1, -262],
  ];
  // Reversed so that the outline climbs the right side and comes down the left. In the original
  // order the sides would cross. `map` has already made a new array, so `half` keeps its order.
  const mirror = half.map(([x, y]): Point => [-x, y]).reverse();
  const outline = `M${[...half, ...mirror].map((point) => point.join(' ')).join('L')}Z`;
  // Bands 160 wide are broader than the foot of 148 and rely on the clip below. Every third one is
  // thicker and red.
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
  // The spacing shrinks with height, from 12.6 at -40 to about 9.1 at -98. The niches thus stay
  // inside the narrowing wall and need no clip.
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
  // The middle of the eaves is at 0 and the corners rise to -14. The ridge is 0.62 of the width.
  const outline = `M${-half} -14C${-half * 0.82} -2 ${-half * 0.5} 0 0 0C${half * 0.5} 0 ${half * 0.82} -2 ${half} -14C${half * 0.8} ${-height * 0.42} ${half * 0.68} ${-height * 0.7} ${half * 0.62} ${-height}L${-half * 0.62} ${-height}C${-half * 0.68} ${-height * 0.7} ${-half * 0.8} ${-height * 0.42} ${-half} -14Z`;
  const tiles = times(Math.floor(width / 9), (index) => {
    // Runs from -1 at the left edge to 1 at the right. That takes at least two lines, so `width`
    // must be 18 or more; 370 gives 41 lines.
    const along = (index / (Math.floor(width / 9) - 1)) * 2 - 1;
    // Lines fan out from the ridge and end 2 below the eaves, where the clip trims them.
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
  // `y` is the foot of the storey. The first and last posts are flush with the walls: at width 290
  // with 8 columns they start at -145 and 137. Fewer than two columns would divide by zero.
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
  // The levels fit together by hand. The lower wall tops out at -68 and its roof sits at -62,
  // covering 6 of it. That roof is 44 high, which puts the upper storey at -106, and the second
  // roof overlaps in the same way.
  return (
    rect(-190, -14, 380, 14, '#B9AFA4') +
    storey(-14, 290, 54, 8) +
    place(palaceRoof(370, 44), 0, -62) +
    storey(-106, 210, 26, 8) +
    place(palaceRoof(290, 56), 0, -126)
  );
}

export function hillTower(): string {
  // Stripes of 7 at a pitch of 14 leave equal white gaps. They must follow the white mast in the
  // markup or it would hide them.
  const stripes = times(5, (index) => rect(-1.6, -236 + index * 14, 3.2, 7, '#F0583F'));
  return (
    path('M-7 0L-4 -120L4 -120L7 0Z', fade('#FFFFFF', '#B9CACD')) +
    path('M-20 -118L-24 -146L24 -146L20 -118Z', fade('#F4FAFA', '#8FB0B7')) +
    rect(-23, -140, 46, 6, '#2F5562') +
    rect(-21.5, -129, 43, 4, '#2F5562') +
    rect(-14, -158, 28, 12, '#DDE9EA', 'rx="2"') +
    rect(-4, -178, 8, 20, '#DDE9EA') +
    rect(-1.6, -240, 3.2, 62, '#FFFFFF') +
    stripes
  );
}

/** The small old tower on the islet of the northern capital's lake. */
export function lakeTower(): string {
  const wall = fade('#D9C59C', '#8D8A74');
  // A window with a half-round top whose radius is half its width, so `height` must be at least
  // that much. `y` is the sill.
  const arch = (x: number, y: number, width: number, height: number) =>
    path(
      `M${x - width / 2} ${y}L${x - width / 2} ${y - height + width / 2}A${width / 2} ${width / 2} 0 0 1 ${x + width / 2} ${y - height + width / 2}L${x + width / 2} ${y}Z`,
      '#FFC873',
      'opacity="0.9"',
    );
  // Arches are centred in equal shares of 0.92 of the width. With three on a width of 108 they
  // stand at about -33, 0 and 33; a single one lands in the middle.
  const tier = (y: number, width: number, height: number, arches: number) =>
    rect(-width / 2, y - height, width, height, wall) +
    rect(-width / 2 - 4, y - height - 4, width + 8, 5, '#6F7264', 'rx="1"') +
    times(arches, (index) =>
      arch(((index + 0.5) / arches - 0.5) * width * 0.92, y - 4, width / arches / 2.1, height * 0.68),
    );
  // A tier's cornice rises 4 above its wall, so the next foot is the sum of both: 52 and 4 give
  // -56, and 40 and 4 more give -100. A changed height moves everything above it.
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

/** A red wooden footbridge, from its origin to the right. */
export function footbridge(width: number): string {
  // Half a sine wave: -14 at both ends and -48 in the middle. `width` must not be zero.
  const deck = (x: number) => -34 * Math.sin((Math.PI * x) / width) - 14;
  const posts = Array.from({ length: 19 }, (_, index) => (index / 18) * width);
  // Shifts the deck curve straight up, so the rails keep the same upright distance from it along
  // the whole bridge.
  const line = (lift: number) => smooth(posts.map((x): Point => [x, deck(x) - lift]));
  // Every third of the 19 posts also gets a leg, seven in all, down to 12 below the origin. Legs
  // come first so that the deck covers their tops.
  return (
    stroke(
      posts
        .filter((_, index) => index % 3 === 0)
        .map((x) => `M${x} ${deck(x)}L${x} 12`)
        .join(''),
      '#8E2F2A',
      5,
    ) +
    stroke(line(0), '#B23A30', 8) +
    stroke(posts.map((x) => `M${x} ${deck(x)}L${x} ${deck(x) - 24}`).join(''), '#D8452F', 3) +
    stroke(line(24), '#E8583F', 4) +
    stroke(line(13), '#D8452F', 2)
  );
}

/** Bundled square tubes of different heights below one spire. */
export function bundledTower(): string {
  // Centre and height of each tube. They are 16 wide but stand closer than that, so the order
  // matters: the tallest comes last and lies in front, and the spire starts at its top, -258.
  const tubes: [number, number][] = [
    [-34, 120],
    [-22, 176],
    [24, 150],
    [-11, 226],
    [12, 204],
    [0, 258],
  ];
  return (
    tubes
      .map(
        ([x, height]) =>
          rect(
            x - 8,
            -height,
            16,
            height,
            linear(['#FFE6BE 0%', '#8FB0B4 50%', '#2D6070 100%']),
            'stroke="#2D6070" stroke-width="0.6"',
          ) +
          times(Math.floor(height / 9), (row) =>
            rect(x - 6, -height + 5 + row * 9, 12, 2, '#FFD990', `opacity="${row % 4 ? 0.35 : 0.75}"`),
          ),
      )
      .join('') + path('M-3 -258L0 -300L3 -258Z', '#FFE6BE')
  );
}

/** A tower like a lotus bud with a helicopter deck. */
export function budTower(): string {
  // The tip lies at x 4, right of the middle, and the shaded side below starts from that same
  // point.
  const outline = 'M-26 0C-32 -70 -26 -160 4 -226C22 -170 32 -80 24 0Z';
  // Floor lines and shade are clipped to the bud. The helicopter deck stays outside the clip
  // because it reaches out to x 44, past the wall.
  return (
    path(outline, linear(['#E6F3F2 0%', '#5E99A5 50%', '#1F5264 100%'])) +
    clip(
      path(outline, '#000'),
      times(26, (row) => rect(-40, -220 + row * 8.6, 80, 1.6, '#FFE3A6', 'opacity="0.5"')) +
        path('M4 -226C6 -150 6 -60 2 0L40 0L40 -226Z', '#0B3B4A', 'opacity="0.25"'),
    ) +
    ellipse(24, -150, 20, 4.5, '#DDEBEB') +
    ellipse(24, -148, 15, 4, '#4A7C88')
  );
}

/** The road bridge that carries a golden dragon; 800 wide, deck at the origin. */
export function dragonBridge(): string {
  // The path of the body from tail to head. Negative heights arch over the deck and positive ones
  // dip across it. The tail fin and the head are placed by hand at the two ends, so moving an end
  // point means moving them too.
  const spine: Point[] = [
    [-330, -46],
    [-290, -62],
    [-240, -38],
    [-190, 0],
    [-140, 18],
    [-90, -10],
    [-30, -96],
    [20, -122],
    [75, -92],
    [130, -14],
    [175, 14],
    [222, -14],
    [262, -76],
    [300, -100],
  ];
  const body = smooth(spine);
  const gold = fade('#FFDD8C', '#F09A1A');
  const mane = [
    'M-6 -12C-26 -18 -40 -34 -48 -54C-28 -46 -12 -36 2 -22Z',
    'M-12 -4C-34 -6 -52 -16 -64 -32C-42 -30 -24 -24 -8 -14Z',
    'M-16 6C-34 8 -52 4 -66 -6C-48 -10 -30 -10 -14 -4Z',
    'M-14 14C-28 22 -44 24 -58 20C-44 12 -30 6 -16 4Z',
  ].join('');
  // Drawn around its own origin at the neck and placed near the end of the spine. The mane comes
  // first so that the face covers its roots.
  const head =
    path(mane, '#F58A2A') +
    path('M0 -22C-2 -40 -14 -54 -32 -62C-10 -62 10 -48 14 -24Z', '#FFE9B8') +
    path(
      'M-18 10C-16 -12 -4 -26 14 -25C22 -30 32 -28 34 -20C44 -18 52 -20 58 -26C68 -26 74 -18 72 -8C60 -4 46 -2 34 0C28 6 30 10 36 13C46 14 56 13 64 9C62 20 50 26 36 26C18 28 -4 26 -18 10Z',
      gold,
    ) +
    path('M34 0C28 6 30 10 36 13C46 14 56 13 64 9L62 5C54 8 44 8 40 5C46 2 56 0 68 -6Z', '#B8402F') +
    stroke('M66 -22C78 -34 90 -34 98 -26M62 8C74 18 84 18 92 10', '#FFDD8C', 2.4) +
    circle(20, -15, 4.4, '#FFFFFF') +
    circle(21.5, -15, 2.6, '#16323A');
  const piers = [-190, 0, 190]
    .map((x) => path(`M${x - 22} 8L${x - 12} 66L${x + 12} 66L${x + 22} 8Z`, fade('#C9D7D6', '#4D7480')))
    .join('');
  // One curve is stroked four times: 25 wide for a dark edge, 21 for the gold, 7 for a highlight
  // moved up by 5, and dashes for the scales. The dashes need butt caps, since round ones would
  // lengthen each 1.6 dash by 21 and fill the gaps of 9.
  return (
    piers +
    rect(-420, 0, 840, 12, fade('#EDF3F1', '#6D919A')) +
    stroke(body, '#C97A12', 25) +
    stroke(body, '#F9A51A', 21) +
    stroke(body, '#FFD981', 7, 'transform="translate(0 -5)" opacity="0.9"') +
    stroke(
      body,
      '#B56A10',
      21,
      'stroke-dasharray="1.6 9" stroke-linecap="butt" style="stroke-linecap:butt" opacity="0.65"',
    ) +
    path('M-330 -46C-350 -50 -366 -66 -372 -84C-356 -76 -344 -74 -326 -58Z', '#F9A51A') +
    rect(-420, 2, 840, 4, '#FFFFFF', 'opacity="0.7"') +
    place(head, 312, -104, 0.95)
  );
}

/**
 * Starts at the lower left corner and runs to the right, with see-through arches that show
 * whatever was drawn behind.
 */
export function stoneBridge(width: number, arches: number, height: number): string {
  const span = width / arches;
  // Each opening takes the middle 0.8 of its span. With spans of 100 and a height of 60 the first
  // runs from 10 to 90, the curve starts at -15 and its crown is at -45.
  const holes = Array.from({ length: arches }, (_, index) => {
    const x = index * span + span * 0.1;
    return `M${x} 0L${x} ${-height * 0.25}A${span * 0.4} ${height * 0.5} 0 0 1 ${x + span * 0.8} ${-height * 0.25}L${x + span * 0.8} 0Z`;
  }).join('');
  // The even-odd rule cuts the openings out of the wall. One more lamp than arches puts one at
  // each end and one over each pier.
  return (
    path(
      `M0 0L0 ${-height}L${width} ${-height}L${width} 0Z${holes}`,
      fade('#F1D3B4', '#9C7C7C'),
      'fill-rule="evenodd"',
    ) +
    rect(-4, -height - 6, width + 8, 7, '#FBE6CB', 'rx="2"') +
    times(
      arches + 1,
      (index) =>
        rect(index * span - 1, -height - 30, 2, 26, '#4A3540') +
        circle(index * span, -height - 32, 4, '#FFE7A8'),
    )
  );
}

/** Mansard roofs and tall windows along a quay. */
export function mansardRow(width: number, base: number, seed: number): string {
  const random = randomFrom(seed);
  let drawn = '';
  // Starts left of the edge and stops once x passes `width`, so the row is cut off by the picture
  // rather than ending inside it.
  for (let x = -20; x < width; ) {
    const wide = random(70, 110);
    const tall = random(62, 82);
    drawn += rect(x, base - tall, wide, tall, fade('#F6DCC0', '#C9A394'));
    drawn += path(
      `M${x - 2} ${base - tall}L${x + 6} ${base - tall - 24}L${x + wide - 6} ${base - tall - 24}L${x + wide + 2} ${base - tall}Z`,
      '#5E7480',
    );
    const windows = Math.floor(wide / 16);
    // Row 0 is the dormers in the roof, shorter than the rest. The lowest row ends 59 below the
    // eaves, within the smallest wall height of 62.
    for (let row = 0; row < 4; row++) {
      for (let column = 0; column < windows; column++) {
        // Centres a window 6 wide in its share of the front, so the columns spread out evenly on
        // wider houses.
        const left = x + (wide / windows) * (column + 0.5) - 3;
        drawn += rect(
          left,
          base - tall - 17 + row * 21,
          6,
          row ? 13 : 10,
          random() > 0.7 ? '#FFD48A' : '#7E7480',
          'rx="1"',
        );
      }
    }
    drawn += rect(x + wide * 0.2, base - tall - 36, 8, 14, '#A9766A');
    x += wide + 1;
  }
  return drawn;
}

/**
 * Takes its position and scale directly instead of leaving them to the caller. The hull spans -5
 * to 5, so `y` is the middle of the hull.
 */
export const sailboat = (x: number, y: number, scale: number, sail = '#FFFFFF') =>
  place(
    path('M2 -8L2 -62C20 -44 28 -26 30 -8Z', sail) +
      path('M-2 -8L-2 -52C-14 -36 -20 -22 -22 -8Z', sail, 'opacity="0.85"') +
      path('M-28 -5L34 -5L24 5L-18 5Z', '#173D47'),
    x,
    y,
    scale,
  );

/** A slender river boat with a roof and a high bow. */
export const longtail = (x: number, y: number, scale: number) =>
  place(
    path(
      'M-110 -10C-60 0 50 0 96 -14C112 -20 122 -34 128 -50C128 -26 112 4 84 8L-84 8C-98 6 -106 -2 -110 -10Z',
      fade('#9C5A3A', '#3A2228'),
    ) +
      rect(-72, -42, 112, 6, '#F9A51A', 'rx="3"') +
      stroke('M-62 -36L-62 -6M-26 -36L-26 -3M10 -36L10 -3M34 -36L34 -4', '#3A2228', 2.5) +
      stroke('M118 -34L112 -16M121 -36L118 -14', '#FF7A59', 3),
    x,
    y,
    scale,
  );

/** A flowering branch reaching in from a corner at its origin, growing to the right and down. */
export function blossomBranch(petal: string, heart: string, seed: number): string {
  const random = randomFrom(seed);
  // Built once and reused for all blossoms. The petals stand 72 degrees apart, so a random turn
  // between 0 and 72 already covers every distinct position.
  const flower =
    times(5, (index) => place(ellipse(0, -6.5, 4.6, 6.5, petal), 0, 0, 1, index * 72)) +
    circle(0, 0, 2.6, heart);
  // The first twig is the main branch and is stroked twice as thick as the others, which start
  // close to it.
  const twigs: Point[][] = [
    [
      [-20, 30],
      [70, 44],
      [150, 34],
      [240, 62],
      [330, 58],
    ],
    [
      [100, 40],
      [150, 80],
      [170, 124],
      [214, 150],
    ],
    [
      [200, 50],
      [250, 22],
      [300, 8],
    ],
    [
      [30, 36],
      [60, 90],
      [64, 140],
    ],
  ];
  // Seven blossoms scatter around each point except the first of a twig, which keeps the joints
  // bare. That makes 11 points and 77 blossoms, all painted over the wood.
  const flowers = twigs.flatMap((twig) =>
    twig
      .slice(1)
      .flatMap(([x, y]) =>
        Array.from({ length: 7 }, () =>
          place(flower, x + random(-26, 26), y + random(-20, 20), random(0.75, 1.35), random(0, 72)),
        ),
      ),
  );
  return (
    twigs.map((twig, index) => stroke(smooth(twig), '#4A3036', index ? 4 : 8)).join('') + flowers.join('')
  );
}

/** Tall narrow merchants' houses in bright paint, as they stand along northern harbours. */
export function harbourHouses(width: number, base: number, seed: number): string {
  const random = randomFrom(seed);
  const paints = ['#F2A63A', '#E8633F', '#2F8F9A', '#F7DDAE', '#C9483A', '#4FA9AE', '#FFC56B', '#E3826B'];
  let drawn = '';
  // Counts houses and steps through the paints in turn, so two neighbours do not share a colour.
  let paint = 0;
  for (let x = -24; x < width; ) {
    const wide = random(74, 104);
    const tall = random(150, 205);
    const gable = random(34, 52);
    const [columns, rows] = [wide > 90 ? 4 : 3, 5];
    // Splits one running index into column and row: with 3 columns, index 7 is column 1 of row 2.
    // The windows are drawn from the generator here, before the next house takes its sizes.
    const windows = times(columns * rows, (index) => {
      const left = x + (wide / columns) * ((index % columns) + 0.5) - 6;
      const top = base - tall + 12 + Math.floor(index / columns) * ((tall - 14) / rows);
      return rect(
        left,
        top,
        12,
        19,
        random() > 0.55 ? '#FFE9AE' : '#29505C',
        'stroke="#FFF8EC" stroke-width="2"',
      );
    });
    // The attic window starts at 0.62 of the gable, which keeps its 20 units above the eaves even
    // for the lowest gable of 34. The chimney overlaps the roof by 4 so that no gap shows.
    drawn +=
      path(
        `M${x - 3} ${base - tall}L${x + wide * 0.22} ${base - tall - gable}L${x + wide * 0.78} ${base - tall - gable}L${x + wide + 3} ${base - tall}Z`,
        fade('#B85A42', '#8A4038'),
      ) +
      rect(x, base - tall, wide, tall, fade(paints[paint % paints.length] ?? '#F2A63A', '#B9705A')) +
      rect(
        x + wide / 2 - 9,
        base - tall - gable * 0.62,
        18,
        20,
        '#FFE9AE',
        'stroke="#FFF8EC" stroke-width="2.5"',
      ) +
      rect(x + wide * 0.26, base - tall - gable - 14, 9, 18, '#8A4038') +
      windows;
    paint += 1;
    x += wide + 1;
  }
  return drawn;
}

/** An old wooden sailing ship at its berth, sails furled. */
export const schooner = (hull: string) =>
  stroke('M-50 -20L-50 -180M34 -20L34 -206M-50 -70L20 -62M34 -74L108 -62', '#4A2F2A', 5) +
  stroke(
    'M-50 -180L-112 -22M-50 -180L34 -60M34 -206L-50 -60M34 -206L150 -30M-50 -178L34 -204',
    '#4A2F2A',
    1.3,
    'opacity="0.8"',
  ) +
  stroke('M-46 -76L18 -69M38 -80L104 -69', '#FFF1DC', 9) +
  path(
    'M-124 -26C-60 -14 70 -14 152 -34C140 -6 120 12 96 14L-90 14C-110 10 -120 -6 -124 -26Z',
    fade(hull, '#123B46'),
  ) +
  stroke('M-122 -20C-60 -8 70 -8 148 -27', '#FFF1DC', 3.5);

/** A brick tower of the old coastal kingdom. */
export function brickTower(): string {
  // Foot, width and height of each tier. A cornice adds 6, so the first tier of 78 puts the next
  // foot at -84. The same sum gives -120, -152 and finally -180, where the crown begins.
  const tiers: [number, number, number][] = [
    [0, 92, 78],
    [-84, 74, 30],
    [-120, 56, 26],
    [-152, 38, 22],
  ];
  const brick = linear(['#F0A070 0%', '#C9683F 60%', '#8E4636 100%'], 'right');
  // `side` mirrors the small corner horns on each cornice. The doorway comes last, a pale frame
  // with a dark opening inside it, because the courses of brick would otherwise run across it.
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
  const marble = linear(['#FFFFFF 0%', '#F4F6F2 60%', '#B9CFD0 100%'], 'right');
  // The robe is painted after the hood and overlaps its lower edge by 4. The face and the folds
  // follow, since they lie on top of both.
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

/**
 * Hangs down from its origin on the cable, unlike the standing landmarks: the hanger takes the
 * first 16 units and the cabin ends at 52. The function of the same name in objects.ts has the
 * same body, and an edit here does not reach it.
 */
export const cableCar = (colour: string) =>
  stroke('M0 0L0 16', '#16323A', 3) +
  rect(-21, 16, 42, 36, fade(colour, '#0B4F55'), 'rx="9"') +
  rect(-16, 22, 32, 15, '#FFE9C2', 'rx="3"') +
  stroke('M0 22V37', '#16323A', 1.6);
