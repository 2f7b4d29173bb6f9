/*
 * Builds three landscape scenes as strings of SVG markup. Each scene function joins its shapes
 * with +, and what comes later in the string is painted over what came before, so the order runs
 * from the sky through water and land to the craft in front. One constant per scene, the horizon
 * or the quay, ties sky and water to the same height. The last statement hands the functions,
 * uncalled, to `pictures` under their picture names.
 */
import { airliner, wingView } from '../aircraft';
import {
  cloud,
  expanse,
  glints,
  headlineShade,
  island,
  mirrored,
  moon,
  ridge,
  stars,
  streaks,
  sun,
  swell,
} from '../nature';
import { pictures } from '../picture';
import { blur, clip, fade, linear, type Point, path, place, points, rect, smooth } from '../svg';
import { lanternString, sampan, townHouses } from '../town';

/** The wing over a golden coast at sunrise. */
function coastAtSunrise(width: number, height: number): string {
  const horizon = 318;
  const shore = points(
    '-20,352 120,350 250,358 318,372 282,394 196,418 214,448 330,474 430,506 420,552 350,600 372,640 440,690',
  );
  // The shift grows with y, which reads as perspective: with a shift of 46 a point at y 352 moves
  // about 8 to the right and one at y 690 about 60. Even then the first point stays left of x 0,
  // so no gap opens at the edge.
  const land = (shift: number) =>
    `${smooth(shore.map(([x, y]): Point => [x + shift * ((y - 300) / 300), y]))}L-20 700Z`;
  // The four land shapes go from the largest shift to the smallest, so each leaves a strip of the
  // one before it uncovered. The clip reuses the last shape to keep the hills off those strips;
  // only its outline counts, not the black fill.
  return (
    expanse(width, 0, horizon + 4, ['#1C6F86 0%', '#6FB5BC 40%', '#FBD9A8 72%', '#FFB866 100%']) +
    streaks(width, 120, 150, 14, '#FFE9CB', 4, 0.7) +
    sun(470, 292, 34) +
    cloud(150, 250, 250, 3, '#FFF4E2', '#F5B98A', 0.9) +
    cloud(880, 210, 330, 8, '#FFF4E2', '#F3C39B', 0.85) +
    ridge(width, horizon + 4, 46, 5, '#D79A7C', 0.7) +
    expanse(width, horizon, height - horizon, ['#FFC98A 0%', '#8FBDB2 12%', '#2B8C97 40%', '#07434A 100%']) +
    swell(width, horizon + 6, 330, '#FFFFFF', 6, 70, 0.16) +
    glints(470, horizon + 2, 250, 120, '#FFDF9A', 2, 260, 1) +
    path(land(46), '#8FE0D3', `opacity="0.45" ${blur(9)}`) +
    path(land(16), '#FFFFFF', `opacity="0.75" ${blur(1.2)}`) +
    path(land(6), fade('#FFE2AE', '#F2B96B')) +
    path(land(-34), linear(['#C9A867 0%', '#4F8F69 25%', '#176351 70%', '#0A4540 100%'])) +
    clip(
      path(land(-34), '#000'),
      ridge(520, 392, 26, 3, '#8DAA72', 0.5, 700) +
        ridge(560, 440, 44, 14, fade('#5E9A70', '#2F7D63'), 0.5, 700) +
        ridge(600, 505, 60, 6, fade('#2F8567', '#176351'), 0.5, 700) +
        ridge(640, 590, 76, 11, fade('#15604F', '#0A4540'), 0.5, 700),
    ) +
    headlineShade(width, height, 0.6, 0.62) +
    wingView('#FFE2B0')
  );
}

/** The airliner above turquoise islands. */
function overTheIslands(width: number, height: number): string {
  // The sky is given 2 more than this and the sea, added later, starts exactly here, so no seam
  // shows between them.
  const horizon = 342;
  return (
    expanse(width, 0, horizon + 2, ['#1583A0 0%', '#7CC9D6 55%', '#E9F6F0 100%']) +
    sun(1010, 92, 30, '#FFFDF2', '#FFF2C9') +
    streaks(width, 60, 120, 8, '#FFFFFF', 9, 0.4) +
    cloud(180, 318, 330, 12, '#FFFFFF', '#CFEAEC') +
    cloud(520, 330, 240, 5, '#FFFFFF', '#CFEAEC', 0.8) +
    cloud(1060, 322, 360, 7, '#FFFFFF', '#CFEAEC') +
    expanse(width, horizon, height - horizon, ['#A6E3DE 0%', '#4FC3C4 12%', '#13919F 45%', '#07505A 100%']) +
    swell(width, horizon + 6, 320, '#FFFFFF', 3, 90, 0.22) +
    island(830, 358, 120, 4, 0.25) +
    island(610, 372, 90, 9, 0.2) +
    island(250, 410, 270, 2) +
    island(960, 442, 330, 6) +
    island(560, 478, 150, 3) +
    headlineShade(width, height, 0.72, 0.6) +
    place(airliner(), 600, 190, 1.62, -7)
  );
}

/** The lantern town by the river at dusk. */
function lanternTown(width: number, height: number): string {
  const quay = 432;
  // Built once and used twice, so the reflection repeats the very same houses. The dark strip
  // added after both covers y 427 to 436, across the join at 432.
  const town = townHouses(width, quay, 3);
  return (
    expanse(width, 0, quay, ['#0A3B50 0%', '#2C6E80 40%', '#D98C74 68%', '#FFC07A 100%']) +
    stars(width, 200, 70, 5) +
    moon(930, 100, 32) +
    streaks(width, 170, 110, 12, '#FFB98F', 8, 0.5) +
    ridge(width, 330, 110, 9, '#5B6F7C', 0.4) +
    town +
    expanse(width, quay, height - quay, ['#A7654F 0%', '#2E5C68 25%', '#062F3A 100%']) +
    mirrored(town, quay, 0.55, 30, 0.75) +
    rect(0, quay - 5, width, 9, '#3B2E2E') +
    glints(930, quay + 20, 170, 60, '#FFE7BE', 12, 40, 0.5) +
    swell(width, quay + 8, 220, '#FFD9A0', 4, 70, 0.22) +
    headlineShade(width, height, 0.55, 0.62) +
    sampan(300, 505, 1.15) +
    sampan(860, 480, 0.8, true) +
    lanternString(width, 36, 70, 11, 21)
  );
}

export const homePictures = pictures(1200, 720, {
  'home-1': coastAtSunrise,
  'home-2': overTheIslands,
  'home-3': lanternTown,
});
