/*
 * Draws the airline's bird, its airliner and the views from a cabin as strings of SVG, built up by
 * joining smaller strings. What is joined later is painted on top, so the order of the parts
 * decides what hides what. Outlines that are needed twice, once to be filled and once to cut off
 * what lies on them, are kept in constants. `tern` supplies the bird for the tail and the winglet,
 * and `parkedAirliner` puts its wheels under a complete `airliner`. Vertical positions grow
 * downwards, so negative ones lie above the origin.
 */
import { colours } from './palette';
import { circle, clip, ellipse, fade, group, linear, path, place, rect, stroke, times } from './svg';

/** The airline's bird, about 100 wide, flying to the right. */
export const tern = (fill: string) =>
  path(
    'M97 33L84 27C78 24 73 25 69 27C71 17 78 7 92 -2C74 2 59 13 52 28C40 17 22 11 1 13C21 18 34 27 42 38C32 42 20 43 5 42L19 47L9 55C28 54 45 50 59 44C71 40 80 37 85 33Z',
    fill,
  );

/** The airliner from its right side, 400 long, nose to the right, around its own middle. */
export function airliner(): string {
  // Used both as the painted body and as the clip for the livery, so a change to it moves the edge
  // of both.
  const hull =
    'M194 6C192 -5 176 -20 143 -20L-112 -20C-146 -20 -172 -18 -197 -14C-201 -13 -201 -8 -197 -7C-166 3 -132 20 -92 20L141 20C173 20 195 15 194 6Z';
  const skin = linear(['#FFFFFF 0%', '#F4FAFA 45%', '#C6DDE1 75%', '#8FB4BC 100%']);
  // Reaches far below the hull, down to 40, and relies on the clip to trim it. The amber line
  // repeats its upper edge, so the two curves must change together.
  const belly = 'M196 8C150 14 60 4 -20 6C-90 8 -130 2 -176 -22L-210 -22L-210 40L200 40Z';
  const livery =
    path(belly, linear([`${colours.lagoon} 0%`, `${colours.sea} 60%`, `${colours.deep} 100%`])) +
    stroke('M196 8C150 14 60 4 -20 6C-90 8 -130 2 -176 -22', colours.amber, 2.4);
  // There are 34 places, 6.9 apart, from -104 to 123.7. Places 11 and 22 stay empty, which leaves
  // wider gaps near -28 and 48 and splits the row into three groups.
  const windows = times(34, (index) =>
    index === 11 || index === 22 ? '' : rect(-104 + index * 6.9, -8.5, 3.1, 4.6, '#24525D', 'rx="1.5"'),
  );
  // Each number is a door's left edge. The doors end at -110 and begin at 134, so they stay clear
  // of the row of windows.
  const doors = [-117, 134]
    .map((x) => rect(x, -11.5, 7, 14, 'none', 'rx="2" stroke="#9DBBC1" stroke-width="0.9"'))
    .join('');
  const cockpit =
    path('M158 -13.500L173 -9.500L177 -5.500L160 -6.500Z', '#173D47') +
    stroke('M167.5 -11L169 -6', '#DCE9EA', 1);
  const fin =
    'M-116 -19C-132 -24 -146 -42 -163 -72C-165 -76 -168 -78 -172 -78L-191 -78C-195 -78 -196 -76 -195 -72L-183 -15Z';
  // The amber band and the bird run over the edge of the fin, so both are clipped to it. The bird
  // is about 43 wide here and turned by -8 degrees, which lifts its beak.
  const tail =
    path(fin, fade(colours.sea, colours.lagoon)) +
    clip(
      path(fin, '#000'),
      path('M-205 -22C-175 -26 -150 -30 -112 -16L-112 -8L-205 -8Z', colours.amber) +
        place(tern('#FFFFFF'), -191, -66, 0.43, -8),
    );
  const farWing = path('M52 -14L8 -44L-6 -45L10 -14Z', '#A9C6CC');
  const farTailplane = path('M-150 -15L-186 -27L-196 -27L-178 -13Z', '#9FBEC5');
  const tailplane = path('M-146 -8L-196 5C-200 6 -202 3 -199 1L-176 -10Z', fade('#F2F8F8', '#A9C6CC'));
  const engine =
    path(
      'M70 20C82 18 89 22 89 31C89 40 82 44 70 43L38 40C28 38 24 35 22 32C26 27 32 22 42 21Z',
      linear(['#FFFFFF 0%', '#D3E5E8 50%', '#7FA5AE 100%']),
    ) +
    path('M70 20C82 18 89 22 89 31C89 40 82 44 70 43C74 36 74 27 70 20Z', colours.sea) +
    ellipse(86, 31, 2.6, 9, '#0A2F38');
  const wing =
    path(
      'M62 9C40 6 12 6 -12 10L-88 54C-92 57 -96 60 -101 61L-92 63C-86 63 -80 61 -74 58L54 17C62 14 66 11 62 9Z',
      linear(['#EAF3F4 0%', '#C3D9DE 50%', '#8DB0B8 100%']),
    ) +
    path(
      'M-76 58.500C-86 62 -94 61 -99 57L-112 38C-113 36 -110 35 -108 37L-94 53C-90 56 -84 56 -80 54Z',
      colours.sea,
    ) +
    stroke('M-10 14L-78 55', '#7C9FA8', 1, 'opacity="0.7"');
  // Painted from the far side to the near one: the hull covers the roots of the far wing, the far
  // tailplane and the fin, and the near wing comes last to cover the top of the engine.
  return (
    farWing +
    farTailplane +
    tail +
    path(hull, skin) +
    clip(path(hull, '#000'), livery) +
    windows +
    doors +
    cockpit +
    tailplane +
    engine +
    wing
  );
}

/** The airliner on the ground, its wheels 53 below the origin. */
export const parkedAirliner = () =>
  [-8, 152]
    .map(
      (x) =>
        stroke(`M${x} 16V46`, '#8FA9AE', 3.5) +
        circle(x - 4, 47, 6, colours.ink) +
        circle(x + 4, 47, 6, colours.ink),
    )
    .join('') + airliner();

/** The wing as a passenger sees it, from the root at the lower right to the tip at the upper left; 1200 × 675. */
export function wingView(light: string): string {
  // Runs on to 1230, past the picture's width of 1200, so that no edge shows at the right.
  const surface =
    'M1230 655L1230 408C1060 392 840 366 668 338C650 335 640 338 646 345C700 392 960 540 1230 655Z';
  const metal = linear(['#F6E7D3 0%', '#B9C9CC 35%', '#5F8791 75%', '#2C5662 100%']);
  const panels =
    stroke('M1230 560C1020 480 830 410 690 352', '#33606B', 2, 'opacity="0.55"') +
    stroke('M1230 452C1060 428 860 392 690 350', '#FFFFFF', 1.5, 'opacity="0.5"') +
    ['M1075 397L1010 520', 'M930 377L868 452', 'M806 358L770 398']
      .map((line) => stroke(line, '#33606B', 1.5, 'opacity="0.4"'))
      .join('');
  const winglet =
    'M700 350C668 342 648 330 637 306L604 214C602 207 609 205 614 209C640 232 668 282 690 318C698 331 716 338 738 346Z';
  // `light` colours the front edges of wing and winglet, so the caller can match them to the sky.
  // The winglet follows the wing to hide the joint at the tip.
  return (
    path(surface, metal) +
    clip(path(surface, '#000'), panels) +
    stroke('M1230 408C1060 392 840 366 700 343', light, 4.5) +
    path(winglet, linear([`${colours.lagoon} 0%`, `${colours.sea} 70%`, `${colours.deep} 100%`])) +
    stroke('M604 212L637 306C644 324 656 334 672 341', light, 3) +
    clip(path(winglet, '#000'), place(tern('#FFFFFF'), 626, 252, 0.42, 38))
  );
}

/** A cabin window with its frame and half-drawn blind around a view of 100 × 140 (origin at the upper left). */
export function cabinWindow(view: string): string {
  // Serves only as a clip, so it needs no fill: whatever `view` draws outside it disappears.
  const pane = '<rect x="0" y="0" width="100" height="140" rx="46"/>';
  // The blind lies inside the same clip as the view and takes the rounded corners from it. It
  // covers the top 30 of 140, and its darker lower edge runs from 28 to 31.
  return (
    rect(-20, -20, 140, 180, fade('#FFFFFF', '#D8E4E4'), 'rx="64"') +
    rect(-9, -9, 118, 158, fade('#B9CBCD', '#F7FAFA'), 'rx="54"') +
    clip(pane, group(view) + rect(0, 0, 100, 30, '#EEF3F2') + rect(0, 28, 100, 3, '#C5D3D4')) +
    circle(50, 133, 1.2, '#FFFFFF')
  );
}
