import { fade, path, place, rect, stroke } from './svg';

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
