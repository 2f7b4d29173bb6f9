/*
 * Builds plants as strings of SVG markup for the scenes to join into their pictures. Each function
 * works out its shapes from a foot, base line or origin and a size, and returns text without
 * keeping any state between calls. Where shapes vary, the numbers come from a generator made from
 * the caller's seed, so adding, dropping or reordering a draw changes the shapes that follow it.
 */
import {
  circle,
  ellipse,
  type Point,
  path,
  place,
  points,
  randomFrom,
  rect,
  smooth,
  stroke,
  times,
} from './svg';

export function trees(
  from: number,
  to: number,
  base: number,
  size: number,
  seed: number,
  colours: readonly string[],
): string {
  const random = randomFrom(seed);
  // Crowns stand at most size / 2.4 apart, about 0.42 of size, while the smallest radius is 0.45
  // of size, so neighbours overlap into one hedge. From -20 to 830 at size 56 gives 37 crowns.
  // Size must be above zero because it divides.
  return times(Math.ceil(((to - from) / size) * 2.4), (index) => {
    const x = from + (index / Math.ceil(((to - from) / size) * 2.4)) * (to - from);
    return circle(
      x,
      base - random(0.1, 0.7) * size,
      size * random(0.45, 0.75),
      colours[Math.floor(random(0, colours.length))] ?? '#12604F',
    );
  });
}

/** A flowering branch reaching in from a corner at its origin, growing to the right and down. */
export function blossomBranch(petal: string, heart: string, seed: number): string {
  const random = randomFrom(seed);
  // Five petals at 72 degree steps close the circle, and the heart covers the point where they
  // meet.
  const flower =
    times(5, (index) => place(ellipse(0, -6.5, 4.6, 6.5, petal), 0, 0, 1, index * 72)) +
    circle(0, 0, 2.6, heart);
  const twigs: Point[][] = [
    points('-20,30 70,44 150,34 240,62 330,58'),
    points('100,40 150,80 170,124 214,150'),
    points('200,50 250,22 300,8'),
    points('30,36 60,90 64,140'),
  ];
  // The first point of a twig is skipped, since that is where it starts or joins another. The 11
  // points left carry 7 flowers each, 77 in all.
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

export function palm(
  x: number,
  y: number,
  height: number,
  lean: number,
  colour: string,
  seed: number,
): string {
  const random = randomFrom(seed);
  const [topX, topY] = [x + lean, y - height];
  const thick = height * 0.014;
  const trunk = `M${x - thick * 1.5} ${y}Q${x + lean * 0.15 - thick} ${y - height * 0.55} ${topX - thick * 0.6} ${topY}L${topX + thick * 0.6} ${topY}Q${x + lean * 0.15 + thick} ${y - height * 0.55} ${x + thick * 1.5} ${y}Z`;
  // The frond is a parabola from the crown: y grows downward, so the drop, weighted by t squared,
  // bends the tip down. Near-horizontal fronds come out longer and sag more than upright ones.
  const frond = (angle: number) => {
    const length = height * random(0.4, 0.48) * (0.75 + 0.25 * Math.abs(Math.cos(angle)));
    const [dx, dy] = [Math.cos(angle) * length, Math.sin(angle) * length * 0.9];
    const drop = length * (0.12 + 0.45 * Math.abs(Math.cos(angle)));
    const at = (t: number): Point => [topX + dx * t, topY + dy * t + drop * t * t];
    const leaflets = times(26, (index) => {
      const t = 0.1 + (index / 26) * 0.9;
      const [px, py] = at(t);
      // The slope of the frond curve at t, so leaflets stay in line with the bend.
      const along = Math.atan2(dy + 2 * drop * t, dx);
      // Leaflets are longest near t = 0.46 and shorten towards both ends.
      const leaf = length * 0.17 * Math.sin(Math.PI * (0.14 + t * 0.78));
      const tip = (turn: number) =>
        `M${px} ${py}l${Math.cos(along + turn) * leaf} ${Math.sin(along + turn) * leaf + leaf * 0.25}`;
      return tip(0.75) + tip(-0.75);
    });
    const spine = smooth([0, 0.25, 0.5, 0.75, 1].map(at));
    return stroke(spine, colour, height * 0.011) + stroke(leaflets, colour, height * 0.0065);
  };
  const angles = [0.45, -0.15, -0.6, -1.05, -2.1, -2.55, -3, -3.6];
  return (
    path(trunk, colour) +
    angles.map((angle) => frond(angle + random(-0.1, 0.1))).join('') +
    circle(topX, topY + thick, thick * 1.7, colour)
  );
}

export function pine(x: number, y: number, height: number, colour: string): string {
  const half = height * 0.2;
  const tiers = [0, 1, 2, 3, 4].map((tier) => {
    // Each tier is 0.27 of the height deep but starts only 0.17 below the last, so the tiers
    // overlap without gaps. At height 100 their half-widths grow from 8 to 21.6.
    const [top, wide] = [y - height + tier * height * 0.17, half * (0.4 + tier * 0.17)];
    return `M${x} ${top}Q${x + wide * 0.4} ${top + height * 0.2} ${x + wide} ${top + height * 0.27}Q${x} ${top + height * 0.23} ${x - wide} ${top + height * 0.27}Q${x - wide * 0.4} ${top + height * 0.2} ${x} ${top}Z`;
  });
  return (
    rect(x - height * 0.012, y - height * 0.2, height * 0.024, height * 0.2, '#4A3530') +
    path(tiers.join(''), colour)
  );
}
