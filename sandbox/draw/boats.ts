/*
 * Draws a small boat whose hull straddles its origin, so `y` marks the waterline.
 */
import { path, place } from './svg';

export const sailboat = (x: number, y: number, scale: number, sail = '#FFFFFF') =>
  place(
    path('M2 -8L2 -62C20 -44 28 -26 30 -8Z', sail) +
      path('M-2 -8L-2 -52C-14 -36 -20 -22 -22 -8Z', sail, 'opacity="0.85"') +
      path('M-28 -5L34 -5L24 5L-18 5Z', '#173D47'),
    x,
    y,
    scale,
  );
