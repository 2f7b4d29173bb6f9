/*
 * Builds the props and people of the travel scenes as strings of SVG markup. Each function joins
 * the results of the shape helpers with plus signs, and since SVG paints in document order, a
 * later piece covers an earlier one. Upward is negative y, so heights appear as negative numbers.
 * Nothing is kept between calls: the same arguments go through the same steps, and the caller
 * decides where the markup lands. A shape that needs trimmed shading is drawn twice, once as paint
 * and once as the outline given to the clip helper.
 */
import { tern } from './aircraft';
import { colours } from './palette';
import { circle, clip, ellipse, fade, linear, path, place, rect, stroke, times } from './svg';

/** In this file things stand on their origin, the middle of the base. */

export function suitcase(width: number, height: number, light: string, dark: string): string {
  // The shell ends 8 above the ground to leave room for the wheels. A case of 100 by 150 gets left
  // -50, top -158 and a corner radius of 13.
  const [left, top, round] = [-width / 2, -height - 8, width * 0.13];
  // Used for the paint and again for the clip, so that the highlights follow the same rounded
  // corners.
  const body = (fill: string) => rect(left, top, width, height, fill, `rx="${round}"`);
  // At width 100 the ribs start at -36, -23 and so on up to 29, each 5 wide. They are 16 shorter
  // than the shell, so the height must be above 16.
  const ribs = times(6, (index) =>
    rect(
      left + width * (0.14 + index * 0.13),
      top + 8,
      width * 0.05,
      height - 16,
      dark,
      `rx="${width * 0.025}" opacity="0.45"`,
    ),
  );
  // Handle and wheels come before the shell, which then hides the upper part of the wheels. The
  // tern is shifted left and up from the centre of the white disc because its offset and scale are
  // worked out from the width, as is the disc's radius.
  return (
    ellipse(0, 2, width * 0.62, width * 0.06, colours.ink, 'opacity="0.22"') +
    stroke(
      `M${-width * 0.2} ${top}v${-height * 0.24}h${width * 0.4}v${height * 0.24}`,
      '#7E979C',
      width * 0.035,
    ) +
    stroke(`M${-width * 0.2} ${top - height * 0.24}h${width * 0.4}`, colours.ink, width * 0.055) +
    [-0.36, 0.36].map((x) => circle(x * width, -5, width * 0.055, colours.ink)).join('') +
    body(linear([`${light} 0%`, `${light} 55%`, `${dark} 100%`])) +
    ribs +
    clip(
      body('#000'),
      rect(left, top, width * 0.1, height, '#FFFFFF', 'opacity="0.28"') +
        rect(width * 0.38, top, width * 0.14, height, colours.ink, 'opacity="0.12"'),
    ) +
    rect(
      -width * 0.13,
      top - height * 0.03,
      width * 0.26,
      height * 0.055,
      colours.ink,
      `rx="${height * 0.025}"`,
    ) +
    circle(0, top + height * 0.3, width * 0.17, '#FFFFFF') +
    place(tern(colours.sea), -width * 0.115, top + height * 0.3 - width * 0.07, width * 0.0023)
  );
}

/** A cabin seat from its side, facing right, 240 high. */
export const seat = () =>
  stroke('M-28 -62L-36 0M44 -62L50 0M-44 0H60', '#7E979C', 7) +
  path(
    'M-46 -72C-60 -120 -78 -180 -84 -222C-86 -240 -58 -246 -50 -230C-36 -190 -22 -140 -8 -98L-10 -66Z',
    linear([`${colours.lagoon} 0%`, `${colours.deep} 100%`], 'right'),
  ) +
  path(
    'M-84 -226C-86 -242 -58 -248 -49 -231L-40 -200C-54 -194 -68 -192 -78 -194Z',
    fade('#FFFFFF', '#D5E5E6'),
  ) +
  stroke('M-66 -186C-58 -150 -46 -112 -36 -84', colours.amber, 2.4) +
  path(
    'M-46 -94C-20 -104 40 -106 70 -100C84 -97 84 -72 70 -68C40 -62 -20 -60 -42 -66Z',
    fade('#16808E', colours.deep),
  ) +
  stroke('M-20 -84C10 -90 46 -90 70 -86', colours.amber, 2) +
  path('M-36 -140C-10 -146 40 -146 62 -142C72 -140 72 -128 62 -126L-26 -124Z', fade('#F2F6F5', '#A9C0C4')) +
  stroke('M44 -126L40 -100', '#8FA9AE', 6);

/** A cat's head, 80 wide, looking over the edge of something. */
const cat = (fur: string) =>
  ellipse(0, -30, 42, 36, fur) +
  [-1, 1]
    .map(
      (side) =>
        path(`M${side * 40} -34L${side * 36} -80L${side * 8} -62Z`, fur) +
        path(`M${side * 32} -52L${side * 31} -68L${side * 18} -58Z`, '#FFB59E') +
        ellipse(side * 16, -32, 5, 6.5, colours.ink) +
        circle(side * 16 + 2, -34, 1.8, colours.white) +
        stroke(`M${side * 26} -18L${side * 54} -22M${side * 26} -13L${side * 54} -10`, colours.white, 1.6),
    )
    .join('') +
  path('M-5 -20H5L0 -14Z', colours.coral) +
  stroke('M0 -14C-2 -8 -9 -8 -11 -12M0 -14C2 -8 9 -8 11 -12', colours.ink, 2);

/** A soft carrier with a passenger of its own, 200 wide. */
export const petCarrier = () =>
  ellipse(0, 2, 116, 9, colours.ink, 'opacity="0.22"') +
  stroke('M-70 -96C-70 -170 70 -170 70 -96', colours.deep, 9) +
  place(cat('#F2A65A'), 0, -96, 1) +
  rect(-104, -104, 208, 104, fade('#17A0A8', colours.sea), 'rx="22"') +
  rect(-80, -82, 160, 56, colours.deep, 'rx="14" opacity="0.55"') +
  times(9, (index) => stroke(`M${-64 + index * 16} -80V-28`, '#BFE3EA', 1.4, 'opacity="0.5"')) +
  times(3, (index) => stroke(`M-78 ${-68 + index * 14}H78`, '#BFE3EA', 1.4, 'opacity="0.5"')) +
  rect(-104, -110, 208, 14, colours.amber, 'rx="7"');

/**
 * The origin is the middle of the dome's rim, not the foot. The pole runs from -148 down to a hook
 * that reaches about 170 below the origin, so a standing umbrella has to be placed that much
 * higher.
 */
export function umbrella(light: string, dark: string): string {
  // The rim has five scallops that meet at x -92, -32, 32 and 92. The pale panel and the seam
  // below end on those same points, so they have to move together with the rim.
  const dome =
    'M-150 0C-146 -92 -70 -132 0 -132C70 -132 146 -92 150 0C132 -18 108 -18 92 0C74 -20 48 -20 32 0C16 -16 -16 -16 -32 0C-48 -20 -74 -20 -92 0C-108 -18 -132 -18 -150 0Z';
  return (
    stroke('M0 -148L0 150C0 176 38 176 38 150', '#5B3A2E', 7) +
    path(dome, fade(light, dark)) +
    path(
      'M-32 0C-34 -60 -20 -112 0 -132C20 -112 34 -60 32 0C16 -16 -16 -16 -32 0Z',
      '#FFFFFF',
      'opacity="0.22"',
    ) +
    stroke('M-92 0C-88 -62 -50 -112 0 -132C50 -112 88 -62 92 0', dark, 2, 'opacity="0.6"') +
    circle(0, -134, 6, colours.amber)
  );
}

/** The airline's green coach, 380 long, driving to the right. */
export function coach(): string {
  // Serves as paint and as clip outline, so the stripes cannot drift from the bodywork when the
  // shape is edited.
  const body =
    'M-190 -30L-190 -118C-190 -134 -180 -142 -166 -142L150 -142C170 -142 180 -130 184 -112L192 -66L192 -30C192 -22 186 -18 180 -18L-178 -18C-186 -18 -190 -22 -190 -30Z';
  // Six windows at a pitch of 50: the first starts at -178 and the last ends at 117, just short of
  // the windscreen at 126.
  const panes = times(
    6,
    (index) =>
      rect(-178 + index * 50, -126, 45, 44, linear(['#BFE3EA 0%', '#3E7F8E 100%']), 'rx="5"') +
      path(
        `M${-168 + index * 50} -84L${-150 + index * 50} -124h10L${-158 + index * 50} -84Z`,
        '#FFFFFF',
        'opacity="0.3"',
      ),
  );
  // The hub sits on the lower edge of the body at -18, and with a radius of 27 the tyre reaches 9
  // below the origin.
  const wheel = (x: number) =>
    circle(x, -18, 27, '#0A3A42') +
    circle(x, -18, 21, '#16323A') +
    circle(x, -18, 11, '#C9D8DA') +
    circle(x, -18, 4, '#16323A');
  // The stripes run from -200 to 200, wider than the body, and need the clip. The wheels come last
  // because the body has no arches cut out for them.
  return (
    ellipse(0, 8, 205, 9, colours.ink, 'opacity="0.35"') +
    path(body, linear(['#19A08F 0%', '#0F8078 50%', `${colours.deep} 100%`])) +
    clip(
      path(body, '#000'),
      path('M-200 -46C-90 -70 40 -34 200 -62L200 -52C60 -24 -80 -58 -200 -34Z', colours.amber) +
        path('M-200 -34C-80 -58 60 -24 200 -52L200 0L-200 0Z', '#FFFFFF', 'opacity="0.16"'),
    ) +
    panes +
    path('M126 -126L150 -126C160 -126 166 -118 169 -106L177 -70L126 -70Z', fade('#D5EEF1', '#3E7F8E')) +
    place(tern('#FFFFFF'), -40, -76, 0.46) +
    rect(181, -52, 10, 12, '#FFE9AE', 'rx="4"') +
    rect(-191, -60, 6, 16, colours.coral, 'rx="2"') +
    wheel(-118) +
    wheel(118)
  );
}

/**
 * Only `top` is required; the defaults in `person` fill in the rest, except that no hat is drawn
 * when `hat` is left out.
 */
export interface Look {
  top: string;
  legs?: string;
  hair?: string;
  /**
   * Each value is a key of `poses` in `person`, so a new pose needs an entry there as well.
   */
  arms?: 'down' | 'up' | 'reach';
  /**
   * Picks an entry of `hats` in `person`; a new kind must be added in both places.
   */
  hat?: 'cone' | 'cap';
}

/** A person seen from behind, 100 high. */
export function person({ top, legs = '#21465A', hair = '#2B2328', arms = 'down', hat }: Look): string {
  const skin = '#D9A07A';
  // Arms and sleeves start at the same shoulders, 11 to either side at -70, and must keep to one
  // line so that the sleeve covers the upper arm. In `reach` the left arm is the one from `down`,
  // and only the right one changes.
  const poses = {
    down: {
      arms: 'M-11 -70C-16 -60 -17 -50 -16 -42M11 -70C16 -60 17 -50 16 -42',
      sleeves: 'M-11 -70L-15 -59M11 -70L15 -59',
    },
    up: {
      arms: 'M-11 -70C-18 -80 -20 -90 -19 -100M11 -70C18 -80 20 -90 19 -100',
      sleeves: 'M-11 -70L-17 -81M11 -70L17 -81',
    },
    reach: {
      arms: 'M-11 -70C-16 -60 -17 -50 -16 -42M11 -70C20 -62 26 -54 30 -44',
      sleeves: 'M-11 -70L-15 -59M11 -70L18 -63',
    },
  };
  // Both hats are built on every call and at most one is used. They are fitted to the head, a disc
  // of radius 8.5 centred at -88.
  const hats = {
    cone: path('M-17 -88L0 -104L17 -88C8 -85 -8 -85 -17 -88Z', '#F0D29A'),
    cap: path('M-11 -92C-13 -102 13 -102 11 -92Z', '#FFFFFF') + rect(-10, -93, 20, 4, '#16323A', 'rx="2"'),
  };
  // Sleeves lie over the bare arms, and the torso then covers the shoulder ends of both and the
  // tops of the legs. Seen from behind, the head is a plain disc of hair.
  return (
    ellipse(0, 1, 18, 3, colours.ink, 'opacity="0.25"') +
    stroke('M-5 -42L-6 -3M5 -42L6 -3', legs, 8) +
    stroke(poses[arms].arms, skin, 5) +
    stroke(poses[arms].sleeves, top, 7) +
    path('M-12 -72C-8 -77 8 -77 12 -72L11 -38L-11 -38Z', top) +
    rect(-3, -81, 6, 8, skin) +
    circle(0, -88, 8.5, hair) +
    (hat ? hats[hat] : '')
  );
}

/** A round woven boat, half seen from above. */
export const basketBoat = (rim: string) =>
  ellipse(0, 4, 62, 9, colours.ink, 'opacity="0.25"') +
  path('M-56 -24C-54 4 -30 8 0 8C30 8 54 4 56 -24Z', fade('#B98350', '#6B4332')) +
  stroke('M-50 -10C-30 0 30 0 50 -10M-40 2C-20 7 20 7 40 2', '#5A382C', 1.4, 'opacity="0.6"') +
  ellipse(0, -24, 56, 13, '#4A2F2A') +
  ellipse(0, -24, 56, 13, 'none', `stroke="${rim}" stroke-width="5"`) +
  stroke('M-34 -20L46 -44', '#E8C78B', 4);

/** A hall with a glass front towards the apron; `outside` is drawn behind the glass. */
export function departureHall(width: number, height: number, floor: number, outside: string): string {
  // The shift of the light patches below uses 1.5, the middle index of four panes, so a different
  // number here needs a new middle there.
  const panes = 4;
  // The origin is the top left corner. `outside` is not clipped, but the floor painted later hides
  // what falls below `floor`. With a width of 800 the first light patch runs from 14 to 186 at the
  // glass and from -54 to 146 at the bottom, while the last one leans equally far to the right, so
  // the light fans out.
  return (
    rect(0, 0, width, height, fade('#2A8B98', '#CFEAE6')) +
    outside +
    times(panes + 1, (index) => rect((index * width) / panes - 4, 0, 8, floor, fade('#0E4A55', '#2F6F7A'))) +
    rect(0, floor * 0.16, width, 6, '#1B5A66') +
    path(
      `M0 0L${width} 0L${width} ${floor * 0.09}C${width * 0.7} ${floor * 0.03} ${width * 0.3} ${floor * 0.03} 0 ${floor * 0.09}Z`,
      colours.deep,
    ) +
    rect(0, floor, width, height - floor, linear(['#E9D9C2 0%', '#A9AFA4 35%', '#2B5A64 100%'])) +
    times(panes, (index) =>
      path(
        `M${(index * width) / panes + 14} ${floor}h${width / panes - 28}l${(index - 1.5) * 36 + 14} ${height - floor}h${-width / panes}Z`,
        '#FFFFFF',
        'opacity="0.16"',
      ),
    ) +
    rect(0, floor - 5, width, 8, '#0E4A55')
  );
}

/** A cabin that hangs from its origin on the cable. */
export const cableCar = (colour: string) =>
  stroke('M0 0L0 16', '#16323A', 3) +
  rect(-21, 16, 42, 36, fade(colour, '#0B4F55'), 'rx="9"') +
  rect(-16, 22, 32, 15, '#FFE9C2', 'rx="3"') +
  stroke('M0 22V37', '#16323A', 1.6);
