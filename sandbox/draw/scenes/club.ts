/*
 * Draws the club cards as one shared scene, with a set of colours for each tier. The outer call
 * takes the colours and returns the function of width and height that is handed on with the card
 * size.
 */
import { glints, island, streaks, sun, swell } from '../nature';
import { colours } from '../palette';
import { pictures } from '../picture';
import { linear, rect, stroke } from '../svg';

interface Light {
  sky: readonly string[];
  water: readonly string[];
  /**
   * Colours only the glints on the water; the sun's disc is drawn without it.
   */
  sun: string;
}

/**
 * Water starts here, while the sky runs 2 further down, so no seam shows between them.
 */
const HORIZON = 210;

/** The club's bird over calm water, in the light of the tier. */
const card =
  ({ sky, water, sun: glow }: Light) =>
  (width: number, height: number): string =>
    rect(0, 0, width, HORIZON + 2, linear(sky)) +
    streaks(width, 60, 110, 9, colours.white, 4) +
    sun(610, 168, 26) +
    island(190, HORIZON + 2, 150, 4) +
    rect(0, HORIZON, width, height - HORIZON, linear(water)) +
    swell(width, HORIZON + 6, height - HORIZON, colours.white, 3, 46, 0.12) +
    glints(610, HORIZON + 2, 180, 70, glow, 2, 120, 1) +
    stroke('M690 92C712 66 738 70 756 96C772 72 800 62 826 80', colours.white, 7);

export const clubPictures = pictures(900, 540, {
  'tier-coral': card({
    sky: ['#8E2F1B 0%', '#E0704B 60%', '#FFCF7A 100%'],
    water: ['#F2A06B 0%', '#B23A1E 35%', '#5B1D12 100%'],
    sun: colours.gold,
  }),
  'tier-lagoon': card({
    sky: ['#07434A 0%', '#0E8AA0 60%', '#BFE3EA 100%'],
    water: ['#7CC9C6 0%', '#0B5F66 40%', '#052D33 100%'],
    sun: colours.sand,
  }),
  'tier-ocean': card({
    sky: ['#051C26 0%', '#16323A 55%', '#55707A 100%'],
    water: ['#55707A 0%', '#16323A 35%', '#04141B 100%'],
    sun: colours.white,
  }),
});
