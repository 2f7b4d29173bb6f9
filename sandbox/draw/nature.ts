/*
 * Draws skies, water, hills and islands as strings of SVG that a scene stacks from back to front.
 * Shapes with some chance in them take a `seed` and start their own random sequence from it, so
 * they share no state and one can be changed without disturbing another. Within a shape the order
 * of the random calls matters: a new call shifts all the values that follow. Depth is mostly a
 * number from 0, far away at the top, to 1, near by at the bottom, from which length, thickness
 * and opacity follow.
 */
import { colours } from './palette';
import {
  alpha,
  blur,
  box,
  circle,
  clip,
  disc,
  ellipse,
  group,
  linear,
  type Point,
  path,
  radial,
  randomFrom,
  rect,
  ripple,
  type Stop,
  smooth,
  times,
} from './svg';

/** A surface that fills the width from `top` down: sky, sea, ground. */
export const expanse = (width: number, top: number, height: number, stops: readonly Stop[]) =>
  rect(0, top, width, height, linear(stops));

/**
 * `disc` is a colour in here and hides the imported function of that name.
 */
export function sun(
  x: number,
  y: number,
  radius: number,
  disc = '#FFF3D6',
  glow: string = colours.gold,
): string {
  // Fades to the same colour at opacity 0, so the edge of the halo has no tint of its own. A sun
  // of radius 10 gets one halo of 90 and a brighter one of 36.
  const halo = (size: number, opacity: number) =>
    circle(
      x,
      y,
      radius * size,
      radial([`${alpha(glow, opacity)} 0%`, `${alpha(glow, opacity * 0.45)} 35%`, `${alpha(glow, 0)} 100%`]),
    );
  return halo(9, 0.55) + halo(3.6, 0.7) + circle(x, y, radius, disc);
}

export const moon = (x: number, y: number, radius: number) =>
  circle(x, y, radius * 4.5, radial(['#FFF1CF80 0%', '#FFE3B026 40%', '#FFE3B000 100%'])) +
  circle(x, y, radius, '#FFF6E0');

export function stars(width: number, height: number, count: number, seed: number): string {
  const random = randomFrom(seed);
  return times(count, () => {
    // Taken first because the opacity needs it too: stars fade towards the horizon, so one
    // half-way down gets at most 0.45, and one at `height` vanishes.
    const y = random(0, height);
    return circle(
      random(0, width),
      y,
      random(0.6, 1.7),
      '#FFF8E8',
      `opacity="${random(0.3, 0.9) * (1 - y / height)}"`,
    );
  });
}

/** A heap cloud with a flat base at `y`. */
export function cloud(
  x: number,
  y: number,
  width: number,
  seed: number,
  top = '#FFFFFF',
  base = '#D5EBEE',
  opacity = 1,
): string {
  const random = randomFrom(seed);
  const count = 9;
  const tall = width * 0.32;
  // Where the cloud is highest, as a part of its width; never quite in the middle of the range by
  // rule, so clouds with different seeds lean differently.
  const crest = random(0.35, 0.65);
  const puffs = times(count, (index) => {
    const along = index / (count - 1);
    // A bell curve: 1 at the crest and close to 0 far from it. It makes the puffs there both
    // larger and higher.
    const rise = Math.exp(-(((along - crest) / 0.27) ** 2));
    const r = width * (0.055 + 0.075 * rise) * random(0.85, 1.15);
    // The centre lies at least `r` above `y`, so no puff sinks below the flat base. The first and
    // last sit at -0.42 and 0.42 of the width from the middle.
    return disc(x + width * (along * 0.84 + 0.08 - 0.5), y - r - rise * tall * random(0.35, 0.62), r);
  });
  const foot = width * 0.045;
  // Fills what the puffs leave open: a bar with round ends along the base, and a wide oval that
  // leans half-way towards the crest.
  const body =
    box(x - width * 0.43, y - foot * 2, width * 0.86, foot * 2) +
    disc(x - width * 0.43, y - foot, foot) +
    disc(x + width * 0.43, y - foot, foot) +
    disc(x + width * (crest - 0.5) * 0.5, y - tall * 0.4, width * 0.27, tall * 0.39);
  const fill = linear([`${top} 0%`, `${top} 50%`, `${alpha(base, 0.92)} 100%`]);
  // All the parts form one path, so the opacity applies once and overlaps don't show as denser
  // patches.
  return path(puffs + body, fill, `opacity="${opacity}"`);
}

/** Thin veils that lie across the sky near the horizon. */
export function streaks(
  width: number,
  top: number,
  height: number,
  count: number,
  colour: string,
  seed: number,
  opacity = 0.5,
): string {
  const random = randomFrom(seed);
  return group(
    times(count, () =>
      ellipse(
        random(0, width),
        top + random(0, height),
        random(0.08, 0.26) * width,
        random(1.5, 6),
        colour,
        `opacity="${random(0.3, 1) * opacity}"`,
      ),
    ),
    blur(2.5),
  );
}

/** A mountain range or line of hills; `rough` runs from 0 (dunes) to 1 (crags). */
export function ridge(
  width: number,
  base: number,
  height: number,
  seed: number,
  fill: string,
  rough = 0.5,
  foot = base + height,
): string {
  const random = randomFrom(seed);
  // Low and high points take turns, so there are always three valleys and three peaks to start
  // from.
  let line = Array.from({ length: 6 }, (_, index) => (index % 2 ? random(0.5, 1) : random(0.05, 0.5)));
  let jitter = 0.3 * rough;
  for (let pass = 0; pass < 4; pass++) {
    // Puts a shifted midpoint between neighbours; the last value has none and stays alone. Four
    // passes turn 6 points into 11, 21, 41 and 81.
    line = line.flatMap((value, index) => {
      const next = line[index + 1];
      return next === undefined ? [value] : [value, (value + next) / 2 + random(-jitter, jitter)];
    });
    // Smaller steps get smaller shifts: with `rough` at 1 they go from 0.3 to 0.144, 0.069 and
    // 0.033. Otherwise the fine points would be as wild as the peaks.
    jitter *= 0.48;
  }
  // Runs from -20 to `width` + 20, so the ends of the line stay outside the picture.
  const points = line.map(
    (value, index): Point => [(index / (line.length - 1)) * (width + 40) - 20, base - value * height],
  );
  return path(`${smooth(points)}L${width + 20} ${foot}L-20 ${foot}Z`, fill);
}

/** Light on the water below a sun, a moon or a lamp: narrow and dense far away, wide and loose near by. */
export function glints(
  x: number,
  top: number,
  height: number,
  spread: number,
  colour: string,
  seed: number,
  count = 70,
  opacity = 0.8,
): string {
  const random = randomFrom(seed);
  return times(count, () => {
    // The power pulls values towards 0, so more glints lie far away: 0.5 becomes 0.35.
    const near = random() ** 1.5;
    const reach = spread * (0.25 + near * 0.75);
    // Two random numbers added up favour the middle, which makes the path of light densest below
    // the lamp.
    const offset = (random() + random() - 1) * reach;
    // Glints shorten towards the side. At the very edge 1 - 1 / 1.3 leaves 0.23, so the length
    // stays positive. `spread` must not be 0, as `reach` divides here.
    const length = (6 + near * 60) * random(0.4, 1) * (1 - Math.abs(offset) / (reach * 1.3));
    return rect(
      x + offset - length / 2,
      top + near * height,
      length,
      1 + near * 3,
      colour,
      `rx="${0.5 + near * 1.5}" opacity="${opacity * (1 - near * 0.75) * random(0.4, 1)}"`,
    );
  });
}

/** Faint swell lines that keep a sea from looking like a sheet of paper. */
export function swell(
  width: number,
  top: number,
  height: number,
  colour: string,
  seed: number,
  count = 60,
  opacity = 0.25,
): string {
  const random = randomFrom(seed);
  return times(count, () => {
    const near = random() ** 1.4;
    const length = (20 + near * 130) * random(0.5, 1);
    // Starts up to 60 left of the picture, so that lines also cross its left edge.
    return rect(
      random(-60, width),
      top + near * height,
      length,
      0.8 + near * 2,
      colour,
      `rx="1.5" opacity="${random(0.3, 1) * opacity}"`,
    );
  });
}

/** The reflection in the water of what stands on a shore at `y`. */
export const mirrored = (content: string, y: number, opacity = 0.45, strength = 26, squeeze = 0.8) =>
  group(
    group(content, `transform="translate(0 ${y * (1 + squeeze)}) scale(1 ${-squeeze})"`),
    `opacity="${opacity}" ${ripple(strength)}`,
  );

/** A limestone island with its lagoon, as seen from above and far away. */
export function island(x: number, y: number, width: number, seed: number, haze = 0): string {
  const random = randomFrom(seed);
  const flat = width * 0.1;
  // Three ovals from wide and faint to small and solid: outer water, shallows and sand. The blur
  // grows with the width, so islands of any size look equally soft.
  const lagoon =
    ellipse(x, y + flat * 0.5, width * 0.82, flat * 2, '#7FE3D8', `opacity="0.4" ${blur(width * 0.025)}`) +
    ellipse(
      x + width * 0.04,
      y + flat * 0.35,
      width * 0.64,
      flat * 1.35,
      '#9BEBDD',
      `opacity="0.65" ${blur(width * 0.012)}`,
    ) +
    ellipse(x, y + flat * 0.1, width * 0.53, flat * 0.78, '#FFF0CF');
  // The two outer humps come first and are lower; the two near the middle are painted over them.
  // For a width of 100 that means heights of 12 to 22.5 and then 20 to 37.5.
  const humps = [-0.3, 0.28, -0.08, 0.12].map((offset, index) => {
    const tall = width * random(0.16, 0.3) * (index > 1 ? 1.25 : 0.75);
    const wide = width * random(0.13, 0.19);
    const centre = x + offset * width;
    // Both ends lie a little below `y`, and closing the path draws a straight foot between them,
    // which the bushes partly cover.
    const outline = smooth([
      [centre - wide, y + flat * 0.3],
      [centre - wide * 0.86, y - tall * 0.5],
      [centre - wide * 0.35, y - tall * 0.95],
      [centre + wide * 0.25, y - tall],
      [centre + wide * 0.75, y - tall * 0.6],
      [centre + wide, y + flat * 0.3],
    ]);
    const lit = linear(['#58B58A 0%', '#2B8A6B 50%', '#13614F 100%']);
    return path(`${outline}Z`, lit);
  });
  const bushes = times(16, () => {
    const along = random(-0.44, 0.44);
    return circle(
      x + along * width,
      y + flat * random(0.05, 0.35),
      width * random(0.018, 0.034),
      random() > 0.5 ? '#1E7A60' : '#2F9470',
    );
  });
  // The haze applies to the group as a whole, so the humps don't show through each other.
  return group(lagoon + humps.join('') + bushes, haze ? `opacity="${1 - haze}"` : '');
}

/** Darkens the foot of a picture, where a white headline may stand. */
export const headlineShade = (
  width: number,
  height: number,
  strength = 0.7,
  from = 0.5,
  colour: string = colours.night,
) =>
  rect(
    0,
    height * from,
    width,
    height * (1 - from) + 1,
    linear([
      `${alpha(colour, 0)} 0%`,
      `${alpha(colour, strength * 0.7)} 55%`,
      `${alpha(colour, strength)} 100%`,
    ]),
  );

/** Fuji with its snow, `width` at the foot. */
export function snowPeak(width: number, height: number, rock: string, snow: string): string {
  const half = width / 2;
  const outline = `M${-half} 0C${-half * 0.5} ${-height * 0.16} ${-half * 0.26} ${-height * 0.62} ${-half * 0.11} ${-height}Q0 ${-height * 0.95} ${half * 0.11} ${-height}C${half * 0.26} ${-height * 0.62} ${half * 0.5} ${-height * 0.16} ${half} 0Z`;
  // Even places lie at 0.46 to 0.58 of the height and odd ones at 0.65 to 0.74, which gives the
  // snow its jagged edge. The sines vary the teeth without a seed, so they are the same each time.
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
  // The snow is a shape that reaches above the summit and out to both sides; the clip trims it to
  // the slopes.
  return (
    path(outline, rock) +
    clip(path(outline, '#000'), path(`M${line}L${half} ${-height * 1.1}L${-half} ${-height * 1.1}Z`, snow))
  );
}
