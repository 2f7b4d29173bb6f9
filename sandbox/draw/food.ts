/*
 * Draws dishes, fruit and cutlery as strings of SVG. Small things such as `leaf`, `citrus` or
 * `prawn` are drawn once around their own origin and then set in place, singly, by `strewn` or in
 * a ring by `around`. `grains` and `noodles` scatter many strokes by a random sequence that starts
 * from a fixed seed. A dish hands its layers, lowest first, to `plate` or `bowl`, which put the
 * shadow and the crockery beneath them. Neither cuts its content off, so each dish has to stay
 * within the rim by itself.
 */
import { colours } from './palette';
import {
  blur,
  circle,
  clip,
  ellipse,
  fade,
  linear,
  path,
  place,
  radial,
  randomFrom,
  rect,
  stroke,
  times,
} from './svg';

/** Food seen from straight above; a plate has a radius of 150 around its origin. */

const around = (count: number, radius: number, draw: (index: number) => string, from = 0) =>
  times(count, (index) => {
    // The angle is counted in degrees from the right and turned into radians for the sine and
    // cosine.
    const angle = ((from + (index * 360) / count) * Math.PI) / 180;
    // The thing is moved and turned by the same angle, so its own x axis points away from the
    // centre: a slice drawn to the right ends up as a spoke.
    return place(
      draw(index),
      Math.cos(angle) * radius,
      Math.sin(angle) * radius,
      1,
      from + (index * 360) / count,
    );
  });

/** Draws a thing in several places, turned by so many degrees. */
const strewn = (thing: string, ...places: [x: number, y: number, turn?: number][]) =>
  places.map(([x, y, turn]) => place(thing, x, y, 1, turn)).join('');

/**
 * Shifted to the lower right and blurred, so it shows only past the edge of what is drawn over it.
 * It therefore has to come first.
 */
const shadow = (radius: number) => circle(10, 16, radius, '#062F3A', `opacity="0.35" ${blur(10)}`);

export const plate = (content: string) =>
  shadow(150) +
  circle(0, 0, 150, fade('#FFFFFF', '#DCE8E8')) +
  circle(0, 0, 118, fade('#E3ECEB', '#FFFFFF')) +
  circle(0, 0, 139, 'none', `stroke="${colours.lagoon}" stroke-width="2.5" opacity="0.7"`) +
  content;

/**
 * The glaze shows as a rim from 139 to 150, and the inside begins at 132. A filling of radius 130,
 * as in the soup, leaves that edge visible.
 */
export const bowl = (content: string, glaze: string = colours.sea) =>
  shadow(150) +
  circle(0, 0, 150, fade(glaze, colours.deep)) +
  circle(0, 0, 139, '#FFF8EC') +
  circle(0, 0, 132, radial(['#F7EBDC 0%', '#EAD9C0 85%', '#B9A58C 100%'])) +
  content;

/**
 * Grows from its stem at the origin to the right, which is why turning it swings the tip and keeps
 * the stem in place.
 */
const leaf = (size: number, colour = '#2F9D5F') =>
  path(
    `M0 0C${size * 0.3} ${-size * 0.42} ${size * 0.8} ${-size * 0.36} ${size} 0C${size * 0.8} ${size * 0.36} ${size * 0.3} ${size * 0.42} 0 0Z`,
    colour,
  ) + stroke(`M0 0H${size * 0.85}`, '#E3F3CF', size * 0.035, 'opacity="0.6"');

const sprig = (size: number) => [-50, 0, 50].map((turn) => place(leaf(size), 0, 0, 1, turn)).join('');

/**
 * The outer corners of a segment span about 38 of its 45 degrees, so the pale layer beneath shows
 * through as the skins between them.
 */
const citrus = (radius: number, skin: string, flesh: string) =>
  circle(0, 0, radius, skin) +
  circle(0, 0, radius * 0.88, '#FFF9E3') +
  times(8, (index) =>
    place(
      path(
        `M3 0L${radius * 0.76} ${-radius * 0.26}Q${radius * 0.84} 0 ${radius * 0.76} ${radius * 0.26}Z`,
        flesh,
      ),
      0,
      0,
      1,
      index * 45,
    ),
  );

const boiledEgg =
  ellipse(0, 0, 27, 22, '#FFFFFF') +
  ellipse(0, 1, 27, 22, 'none', 'stroke="#E3D5BD" stroke-width="1.5"') +
  circle(3, 0, 12.5, radial(['#FFC23D 0%', '#F29A1F 100%']));

/**
 * The same curve twice: flesh, then stripes of 2 with gaps of 8. The butt ends keep the stripes
 * apart, as round ones would add 7.5 on either side and fill the gaps.
 */
const prawn =
  stroke('M-22 10C-20 -16 12 -22 22 2', '#F58A5C', 15) +
  stroke('M-22 10C-20 -16 12 -22 22 2', '#FFC3A0', 15, 'stroke-dasharray="2 8" style="stroke-linecap:butt"') +
  path('M20 0L34 6L28 14L18 10Z', '#E8633F');

const cucumber =
  circle(0, 0, 17, '#3E9A58') +
  circle(0, 0, 14.5, '#D9F0BE') +
  around(6, 6, () => ellipse(0, 0, 3, 1.4, '#A9D28C'));

const chilli =
  path('M-14 -3C-4 -8 10 -6 18 4C8 4 -6 6 -14 3Z', '#E23F32') + stroke('M-14 0L-19 -2', '#2F9D5F', 3);

/** Many small strokes inside a circle: rice, sesame, crumbs. */
function grains(
  radius: number,
  count: number,
  seed: number,
  shades: readonly string[],
  length = 6,
  width = 3,
): string {
  // Every value comes from this one sequence, so an extra call in the loop shifts all the grains
  // after it.
  const random = randomFrom(seed);
  return times(count, () => {
    // The square root spreads the grains evenly over the area. Without it they would crowd in the
    // middle: a random 0.25 gives half the radius, and the circle of half the radius holds just a
    // quarter of the area.
    const [angle, reach] = [random(0, 6.283), Math.sqrt(random()) * radius];
    // Drawn around its own middle so that it turns on the spot. An empty list of shades gives
    // white.
    const grain = rect(
      -length / 2,
      -width / 2,
      length,
      width,
      shades[Math.floor(random(0, shades.length))] ?? '#FFFFFF',
      `rx="${width / 2}"`,
    );
    // Only the centres stay within `radius`; a long grain can stick out by half its length. Half a
    // turn is enough, because a bar looks the same after 180 degrees.
    return place(grain, Math.cos(angle) * reach, Math.sin(angle) * reach, 1, random(0, 180));
  });
}

/** Noodles as bundles of nested waves. */
function noodles(radius: number, seed: number, light: string, dark: string, bundles = 9): string {
  const random = randomFrom(seed);
  const bundle = () => {
    // Chosen once per bundle, so its seven strands run side by side instead of crossing.
    const [bend, reach] = [random(18, 46), radius * random(0.6, 0.95)];
    return times(7, (index) => {
      // Runs from -19.5 to 19.5 in steps of 6.5. At a width of 5.4 a gap of about 1 stays between
      // strands.
      const y = (index - 3) * 6.5;
      return stroke(
        `M${-reach} ${y}C${-reach * 0.4} ${y - bend} ${reach * 0.3} ${y + bend} ${reach} ${y - bend * 0.3}`,
        index % 2 ? light : dark,
        5.4,
      );
    });
  };
  // Bundles reach well over the edge, so the circle trims them. The dark disc beneath fills the
  // holes that they leave.
  return clip(
    circle(0, 0, radius, '#000'),
    circle(0, 0, radius, dark) +
      times(bundles, () =>
        place(bundle(), random(-0.45, 0.45) * radius, random(-0.65, 0.65) * radius, 1, random(0, 180)),
      ),
  );
}

const porkSlice =
  path('M-13 -44C8 -50 18 -44 17 -34L15 38C13 48 -8 48 -13 38Z', linear(['#C9753A 0%', '#8E4426 100%'])) +
  stroke('M-10 -26L14 -34M-10 -8L14 -16M-10 10L14 2M-10 28L14 20', '#5A2A1E', 3.4, 'opacity="0.75"');

/**
 * The five slices of pork step by 17 to the right and 13 up, from 22, 34 to 90, -18, each lying
 * over the one before.
 */
export const grilledRice = () =>
  plate(
    place(
      circle(0, 0, 62, '#F3EADB') + grains(60, 620, 4, ['#FFFFFF', '#FBF6EA', '#EFE6D5'], 9, 4),
      -34,
      -22,
    ) +
      times(5, (index) => place(porkSlice, 22 + index * 17, 34 - index * 13, 0.9, 24)) +
      strewn(cucumber, [-78, 62], [-52, 71], [-26, 80]) +
      strewn(boiledEgg, [-6, -82, -20]) +
      strewn(sprig(34), [50, -62, -40]) +
      strewn(chilli, [10, 82, 12]),
  );

export const noodleSoup = () =>
  bowl(
    circle(0, 0, 130, radial(['#F5B65A 0%', '#DB8A35 80%', '#B5652A 100%'])) +
      place(noodles(104, 12, '#FFF0C9', '#F0D294'), -4, 4) +
      place(prawn, -46, -42, 1.25, -20) +
      place(prawn, 2, -62, 1.25, 20) +
      place(prawn, -62, 14, 1.2, -70) +
      place(boiledEgg, 46, -22, 1.25, 30) +
      place(citrus(25, '#5FAE4A', '#C9E58A'), 58, 46) +
      place(sprig(40), -20, 66, 1, 80) +
      place(sprig(32), 8, 14, 1, -60) +
      place(chilli, 10, 84, 1.1, -30) +
      grains(96, 36, 8, ['#7E4A28', '#A9652F'], 7, 5),
  );

/**
 * The highlight is measured in parts of the radius and sits at the upper left. It turns with the
 * tomato, so different turns keep the ones on the pasta from looking alike.
 */
const tomato = (radius: number) =>
  circle(0, 0, radius, radial(['#FF8A66 0%', '#D8392B 100%'])) +
  ellipse(radius * -0.27, radius * -0.33, radius * 0.27, radius * 0.17, '#FFFFFF', 'opacity="0.6"');

export const pasta = () =>
  plate(
    noodles(92, 21, '#FFE7A9', '#F0C66B', 12) +
      path(
        'M-58 -6C-60 -46 -14 -62 14 -50C54 -48 68 -8 46 20C36 54 -16 56 -34 38C-52 32 -60 14 -58 -6Z',
        radial(['#EE5A3C 0%', '#C93A28 100%']),
      ) +
      grains(48, 70, 6, ['#F58A5C', '#B12F24', '#FFB089'], 12, 7) +
      strewn(tomato(15), [-24, -18, 20], [26, -12, 140], [4, 24, 260]) +
      strewn(sprig(42), [0, -4, -70]) +
      grains(70, 46, 9, ['#FFFBEA', '#FFF1C4'], 12, 3.5),
  );

/** Six vegetables around a spoonful of seeds. */
export function greenBowl(): string {
  const avocado = path(
    'M-8 -38C8 -34 14 0 8 38C0 30 -6 -10 -8 -38Z',
    linear(['#E9EFA0 0%', '#B9D368 70%', '#4E8F3E 100%'], 'right'),
  );
  // Listed clockwise from the right, one every 60 degrees, so these six close the circle and a
  // seventh would cover the first. The vegetables are drawn around their own middle, which
  // `sector` moves 76 outwards.
  const sectors: [ground: string, vegetable: string][] = [
    ['#DDE8A6', strewn(avocado, [-36, 0], [-22, 0], [-8, 0], [6, 0], [20, 0], [34, 0])],
    ['#F58A2A', grains(70, 70, 11, ['#FF9A3D', '#F07F22', '#FFB25E'], 40, 6)],
    ['#F7EBDC', grains(60, 420, 5, ['#FFFFFF', '#E9DCC2', '#D9C6A2'], 8, 4)],
    ['#7E2F6B', grains(64, 150, 3, ['#A9488E', '#C976AE', '#6B2359'], 26, 4)],
    ['#E9C98F', grains(66, 36, 2, ['#FFF2D2', '#F6DDA8', '#EFD095'], 22, 20)],
    ['#3E8F4A', grains(70, 90, 8, ['#8CCB5E', '#6FB54A', '#A9DB7C'], 17, 14)],
  ];
  const sector = ([ground, vegetable]: [string, string], index: number) => {
    // A wedge of slightly more than 60 degrees, since 73 / 126 is the tangent of 30.1, so
    // neighbours meet without a gap. Its radius of 146 is cut to 130 by the clip around all of
    // them.
    const shape = 'M0 0L126 -73A146 146 0 0 1 126 73Z';
    return place(
      path(shape, ground) + clip(path(shape, '#000'), place(vegetable, 76, 0)),
      0,
      0,
      1,
      index * 60,
    );
  };
  // The disc of seeds goes over the middle, where the six points meet.
  return bowl(
    clip(circle(0, 0, 130, '#000'), sectors.map(sector).join('')) +
      circle(0, 0, 27, radial(['#FFF6E3 0%', '#F0D9B0 100%'])) +
      grains(22, 40, 7, ['#16323A', '#C99A5A'], 5, 2.6) +
      strewn(sprig(26), [0, 0, -90]),
    colours.lagoon,
  );
}

/** A lunch box with a sleeping rice bird. */
export function lunchBox(): string {
  // `x` and `y` give the upper left corner, but the content is drawn around the cell's middle: the
  // cell at 30, -112 of 142 × 106 puts it at 101, -59.
  const cell = (x: number, y: number, width: number, height: number, fill: string, content: string) =>
    rect(x, y, width, height, fill, 'rx="20"') + place(content, x + width / 2, y + height / 2);
  const star = path(
    'M0 -24L7 -8L24 -7L11 4L15 21L0 12L-15 21L-11 4L-24 -7L-7 -8Z',
    fade('#FFD36B', '#F2A63A'),
    'stroke="#D98A2B" stroke-width="2" stroke-linejoin="round"',
  );
  const bird =
    grains(90, 60, 4, ['#A9D98A', '#8CCB6E'], 22, 10) +
    ellipse(0, 6, 62, 52, '#FFFFFF') +
    grains(46, 230, 9, ['#FFFFFF', '#F3EDE0'], 8, 4) +
    stroke('M-28 -6Q-20 2 -12 -6M12 -6Q20 2 28 -6', colours.ink, 3.4) +
    path('M-8 6L8 6L0 17Z', colours.amber) +
    strewn(ellipse(0, 0, 9, 6, '#FFB3A0'), [-36, 12], [36, 12]);
  const orange = citrus(24, '#F58A1F', '#FFB84D');
  return (
    rect(-188, -124, 380, 262, '#062F3A', `rx="40" opacity="0.35" ${blur(10)}`) +
    rect(-195, -135, 390, 270, fade('#FF9A7A', colours.coral), 'rx="40"') +
    rect(-183, -123, 366, 246, '#FFE3D3', 'rx="32"') +
    cell(-172, -112, 192, 224, '#BFE3A6', bird) +
    cell(30, -112, 142, 106, '#FFF3D6', strewn(star, [-36, -14, -36], [34, -18, 34], [0, 22])) +
    cell(30, 6, 66, 106, '#E6F3D8', strewn(tomato(17), [0, -32], [0, 0], [0, 32])) +
    cell(106, 6, 66, 106, '#FFF3D6', strewn(orange, [0, -26], [0, 24]))
  );
}

export function fruitPlatter(): string {
  // Three wedges with a common tip form rind, pale layer and flesh. On the platter the tip lies 50
  // from the centre and the rind reaches 138, inside the plate's 150.
  const melon =
    path('M0 0L84 -32Q92 0 84 32Z', '#2F8F5A') +
    path('M0 0L77 -29Q84 0 77 29Z', '#EAF6D5') +
    path('M0 0L71 -27Q77 0 71 27Z', '#F2503F') +
    strewn(ellipse(0, 0, 3.6, 2, '#3A1B1E'), [34, -5], [48, 9], [54, -12], [62, 4]);
  const dragonFruit =
    circle(0, 0, 30, '#E8468A') + circle(0, 0, 26, '#FFFFFF') + grains(23, 46, 5, ['#23282E'], 2.6, 2.4);
  const kiwi =
    circle(0, 0, 22, '#8A6A3F') +
    circle(0, 0, 20, '#8CC63F') +
    circle(0, 0, 7, '#F1F5D0') +
    around(12, 11, () => ellipse(0, 0, 2.6, 1.3, '#23282E'));
  const mango = rect(-5, -20, 10.5, 40, linear(['#FFD04D 0%', '#F79A1E 100%']), 'rx="4"');
  // The ring of five takes dragon fruit for the even places and kiwi for the odd ones, so three of
  // one and two of the other. It is painted after the melon and covers the tips of the slices.
  return plate(
    around(7, 50, () => melon, 12) +
      around(5, 66, (index) => (index % 2 ? kiwi : dragonFruit), 20) +
      strewn(mango, [-30, 2, 12], [-18, 4, 12], [-6, 7, 12]) +
      strewn(citrus(23, '#F58A1F', '#FFB84D'), [30, -16]) +
      strewn(sprig(26), [6, 22, 40]),
  );
}

export const chopsticks =
  stroke('M-150 -8L150 -3', '#7E3F2E', 7) +
  stroke('M-150 9L150 8', '#8E4A36', 7) +
  stroke('M-150 -8L-110 -7M-150 9L-110 9', colours.amber, 7);

export const fork =
  stroke('M0 150L0 -20', '#DDE7E8', 9) +
  path(
    'M-17 -96L-17 -44C-17 -22 17 -22 17 -44L17 -96L11 -96L11 -50L4 -50L4 -96L-4 -96L-4 -50L-11 -50L-11 -96Z',
    '#EDF3F3',
  );

/**
 * The handle starts at 38, under the cup's edge at 44, so it must be drawn before the cup.
 */
export const coffee =
  shadow(52) +
  circle(0, 0, 62, fade('#FFFFFF', '#D5E2E2')) +
  rect(38, -9, 40, 18, '#F4F8F8', 'rx="9"') +
  circle(0, 0, 44, '#FFFFFF') +
  circle(0, 0, 38, radial(['#A9683C 0%', '#5A2F20 100%'])) +
  path('M0 18C-22 2 -16 -16 0 -6C16 -16 22 2 0 18Z', '#F3D9B5', 'opacity="0.85"');
