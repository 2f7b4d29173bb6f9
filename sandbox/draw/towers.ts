/* Landmarks stand on their origin, the middle of the base, and are about 100 to 300 high. */

import { circle, clip, ellipse, fade, group, linear, path, place, points, rect, stroke, times } from './svg';

function latticeTower(outline: string, height: number, fill: string, brace: string): string {
  const braces = times(34, (index) => {
    const y = -index * (height / 34);
    const reach = 64 * (1 - index / 36) ** 1.7 + 3;
    return `M${-reach} ${y}L${reach} ${y - reach * 0.8}M${reach} ${y}L${-reach} ${y - reach * 0.8}`;
  });
  const shape = path(outline, fill, 'fill-rule="evenodd"');
  return (
    shape + clip(path(outline, '#000', 'clip-rule="evenodd"'), stroke(braces, brace, 1.1, 'opacity="0.45"'))
  );
}

export function eiffelTower(): string {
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
  const outline =
    'M-46 0C-30 -50 -18 -96 -13 -140C-8 -190 -5 -220 -3 -262L3 -262C5 -220 8 -190 13 -140C18 -96 30 -50 46 0L31 0C26 -20 14 -34 0 -34C-14 -34 -26 -20 -31 0ZM-14 -44L14 -44L7 -96L-7 -96Z';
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

export function operaHouse(): string {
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
  const sails: [number, number, boolean][] = [
    [104, 0.62, false],
    [62, 0.92, false],
    [8, 1.22, false],
    [-64, 1, false],
    [-88, 0.6, true],
  ];
  const hall = sails.map(([x, scale, flip]) => place(sail(flip ? 1 : 0), x, -16, scale, 0, flip)).join('');
  return (
    group(place(hall, -120, -4, 0.72)) +
    hall +
    path('M-230 -18L196 -18L206 0L-240 0Z', fade('#B98D7C', '#6F5560')) +
    stroke('M-226 -12L198 -12M-232 -6L202 -6', '#5A4654', 1, 'opacity="0.5"')
  );
}

/** Three leaning hotel towers that carry one long garden. */
export function skyPark(): string {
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
    return `M${x * 0.1} -70C${x * 0.18} -98 ${x * 0.5} -112 ${x} -${124 - Math.abs(x) * 0.06}`;
  });
  return (
    path('M-9 0C-5 -30 -5 -60 -7 -84L7 -84C5 -60 5 -30 9 0Z', fade(glow, colour)) +
    stroke(branches, glow, 2) +
    stroke('M-60 -120Q0 -132 60 -120M-38 -110Q0 -118 38 -110', glow, 1.6)
  );
}

export function hillTower(): string {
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

/** Bundled square tubes of different heights below one spire. */
export function bundledTower(): string {
  const tubes = points('-34,120 -22,176 24,150 -11,226 12,204 0,258');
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
  const outline = 'M-26 0C-32 -70 -26 -160 4 -226C22 -170 32 -80 24 0Z';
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
