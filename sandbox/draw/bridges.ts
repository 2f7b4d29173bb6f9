/*
 * Draws three bridges as strings of SVG, each around an origin of its own that the caller then
 * places. Curves are worked out as points first and turned into paths by `smooth`, so that arches,
 * rails and posts can share the same formula and meet exactly. Later strings cover earlier ones,
 * which hides the ends of beams and piers.
 */
import { circle, fade, type Point, path, place, points, rect, smooth, stroke, times } from './svg';

export function harbourBridge(colour: string): string {
  // A parabola that is `rise` high in the middle and returns to -52 at x = ±230 whatever the rise.
  // With 118 its top is at -170, with 84 at -136, so both arches spring from the same points.
  const arch = (rise: number, x: number) => -52 - rise * (1 - (x / 230) ** 2);
  const chord = (rise: number) =>
    Array.from(
      { length: 13 },
      (_, index): Point => [-230 + index * (460 / 12), arch(rise, -230 + index * (460 / 12))],
    );
  // Each step draws an upright from the upper arch and a slanting strut to the lower one. The last
  // x is 220, and 220 + 19 would overshoot the arch, so `next` stops at 228.
  const struts = times(24, (index) => {
    const x = -220 + index * (440 / 23);
    const next = Math.min(x + 19, 228);
    return `M${x} ${arch(118, x)}L${x} ${Math.max(arch(84, x), -52) === -52 ? -52 : -50}M${x} ${arch(118, x)}L${next} ${arch(84, next)}`;
  });
  const pylon = (x: number) =>
    path(`M${x - 15} 0L${x - 13} -92L${x + 13} -92L${x + 15} 0Z`, fade('#D8B49C', '#8E7680'));
  // The pylons come last because they cover the ends of both arches at ±230.
  return (
    stroke(smooth(chord(118)), colour, 6) +
    stroke(smooth(chord(84)), colour, 5) +
    stroke(struts, colour, 1.8) +
    rect(-420, -54, 840, 8, colour) +
    [-244, 244].map(pylon).join('')
  );
}

/** A red wooden footbridge, from its origin to the right. */
export function footbridge(width: number): string {
  // Half a sine wave: -14 at both ends and -48 in the middle. `width` must not be 0, since it
  // divides.
  const deck = (x: number) => -34 * Math.sin((Math.PI * x) / width) - 14;
  const posts = Array.from({ length: 19 }, (_, index) => (index / 18) * width);
  const line = (lift: number) => smooth(posts.map((x): Point => [x, deck(x) - lift]));
  // Every third of the 19 posts goes down to 12, which makes seven legs including both ends.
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

/** The road bridge that carries a golden dragon; 800 wide, deck at the origin. */
export function dragonBridge(): string {
  const spine = points(
    '-330,-46 -290,-62 -240,-38 -190,0 -140,18 -90,-10 -30,-96 20,-122 75,-92 130,-14 175,14 222,-14 262,-76 300,-100',
  );
  // Stroked four times below. The widths 25 and 21 leave a dark rim of 2 on each side, and the
  // dashes make the scales. Those need butt ends: round ones would add 10.5 at each end and close
  // the gaps of 9.
  const body = smooth(spine);
  const gold = fade('#FFDD8C', '#F09A1A');
  const mane = [
    'M-6 -12C-26 -18 -40 -34 -48 -54C-28 -46 -12 -36 2 -22Z',
    'M-12 -4C-34 -6 -52 -16 -64 -32C-42 -30 -24 -24 -8 -14Z',
    'M-16 6C-34 8 -52 4 -66 -6C-48 -10 -30 -10 -14 -4Z',
    'M-14 14C-28 22 -44 24 -58 20C-44 12 -30 6 -16 4Z',
  ].join('');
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
  // The piers start at 8 and the deck reaches down to 12, so the deck hides their tops. The head
  // goes last, over the end of the spine at 300, -100.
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
