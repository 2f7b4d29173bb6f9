/*
 * Composes one picture for each travel destination as SVG text, painted from back to front: sky,
 * distant shapes, landmarks, water, then the headline shade. Most city scenes pass their near bank
 * through a shared helper that paints it, covers everything below the shore with water and lays a
 * broken reflection on top. Only what is handed to that helper is mirrored; anything added before
 * or after it has no reflection.
 */
import { sailboat } from '../boats';
import { dragonBridge, footbridge, harbourBridge } from '../bridges';
import {
  cloud,
  expanse,
  glints,
  headlineShade,
  island,
  mirrored,
  moon,
  ridge,
  snowPeak,
  stars,
  streaks,
  sun,
  swell,
} from '../nature';
import { pictures } from '../picture';
import { blossomBranch, palm, trees } from '../plants';
import { mansardRow, skyline } from '../streets';
import { clip, fade, linear, path, place, points, rect, type Stop, times } from '../svg';
import { lakeTower, palaceHall, prang } from '../temples';
import {
  budTower,
  bundledTower,
  eiffelTower,
  hillTower,
  operaHouse,
  skyPark,
  superTree,
  tokyoTower,
} from '../towers';
import { sampan } from '../town';

/**
 * Gradient stops from top to bottom, each a colour and an offset. Da Nang and Saigon share this
 * sky, so a change here shows in both.
 */
const evening: Stop[] = ['#0F5E78 0%', '#6FAFB3 45%', '#FFD3A0 75%', '#FFAE73 100%'];
const morning: Stop[] = ['#3E9DB2 0%', '#A9DADF 50%', '#FFEBD0 100%'];
const blueHour: Stop[] = ['#083A50 0%', '#2B7488 50%', '#E39C86 82%', '#FFC68A 100%'];
/**
 * The default surface for scenes that pass none of their own. It opens with a warm tone that
 * carries the evening sky into the water.
 */
const water: Stop[] = ['#E5A97F 0%', '#4F9299 18%', '#12626E 55%', '#06343F 100%'];

/** A city on the far bank and again, broken by waves, in the water before it. */
const byTheWater = (
  width: number,
  height: number,
  shore: number,
  city: string,
  surface: readonly Stop[] = water,
) =>
  city +
  expanse(width, shore, height - shore, surface) +
  mirrored(city, shore, 0.42, 24, 0.7) +
  swell(width, shore + 6, height - shore, '#FFFFFF', 5, 50, 0.2);

/**
 * The skyline and the bridge go in as one city string, so both are reflected. The skyline's base
 * equals the shore, 392, which makes the reflection meet the buildings. The sun and the ridge stay
 * outside and get glints or nothing.
 */
const daNang = (width: number, height: number) =>
  expanse(width, 0, 400, evening) +
  streaks(width, 90, 130, 10, '#FFF0D8', 3, 0.6) +
  sun(590, 250, 34) +
  ridge(width, 372, 130, 14, '#7E9C9E', 0.5, 400) +
  byTheWater(
    width,
    height,
    392,
    skyline(width, 392, 92, 8, '#2D6C7B', '#7E9C9E') + place(dragonBridge(), 400, 338, 0.98),
  ) +
  glints(590, 400, 150, 70, '#FFE0A6', 6, 80) +
  headlineShade(width, height, 0.6, 0.66);

/**
 * The tower is drawn twice on purpose: once inside the city so that it's mirrored, and again after
 * the water so that its foot isn't covered. Both copies must keep the same position and scale,
 * 450, 382 and 1.25, or the tower would show double.
 */
const haNoi = (width: number, height: number) =>
  expanse(width, 0, 400, ['#4C9AA6 0%', '#B5D8D3 50%', '#FFE3BE 100%']) +
  sun(250, 170, 36, '#FFF6DF', '#FFDDA0') +
  skyline(width, 360, 110, 21, '#8DB8B8', '#D3DCCB', '#FFF2CF') +
  trees(-20, 830, 372, 56, 4, ['#6FA38D', '#5E977F', '#7FAF97']) +
  byTheWater(
    width,
    height,
    384,
    trees(-20, 300, 384, 40, 9, ['#2F7A62', '#3E8A6D', '#256B57']) +
      trees(560, 830, 384, 44, 3, ['#2F7A62', '#3E8A6D', '#256B57']) +
      place(lakeTower(), 450, 382, 1.25),
    ['#B9CDB5 0%', '#4F9290 30%', '#073B44 100%'],
  ) +
  place(lakeTower(), 450, 382, 1.25) +
  place(footbridge(390), -60, 404, 1) +
  trees(-30, 60, 416, 34, 5, ['#14584C', '#1B6654', '#0F4F48']) +
  headlineShade(width, height, 0.6, 0.68);

/**
 * The paler skyline is painted before the near bank and isn't mirrored, which keeps it in the
 * distance. The sky runs 10 below the shore and is then covered by water.
 */
const saiGon = (width: number, height: number) =>
  expanse(width, 0, 410, evening) +
  sun(330, 300, 40) +
  cloud(160, 190, 240, 5, '#FFF0DC', '#F5BE93', 0.85) +
  cloud(690, 140, 200, 9, '#FFF0DC', '#F5BE93', 0.7) +
  skyline(width, 400, 150, 17, '#7FA7A8', '#F0BE93') +
  byTheWater(
    width,
    height,
    400,
    skyline(width, 400, 112, 31, '#2E7080', '#5F9298') +
      place(bundledTower(), 545, 400, 1.12) +
      place(budTower(), 220, 400, 0.98) +
      trees(-10, 820, 402, 18, 6, ['#1B5F55', '#237060']),
  ) +
  glints(330, 410, 130, 70, '#FFE0A6', 3, 90) +
  sampan(610, 470, 0.7) +
  headlineShade(width, height, 0.6, 0.68);

/**
 * Open sea without a mirrored bank. The white path is the sand's outline moved up by 10, so only a
 * strip of foam stays visible once the sand is painted over it; reshape both together. Sand and
 * palms end below the canvas. A positive lean sends a palm to the right, so the outer ones bend
 * towards the middle.
 */
const phuQuoc = (width: number, height: number) =>
  expanse(width, 0, 330, ['#2C8CA3 0%', '#9AD2D2 50%', '#FFE0B0 80%', '#FFC184 100%']) +
  streaks(width, 60, 150, 10, '#FFF3DE', 6, 0.6) +
  sun(470, 262, 38) +
  expanse(width, 320, 280, ['#FFD29A 0%', '#7ED3CB 14%', '#2BA6AE 50%', '#0B6D78 100%']) +
  island(640, 332, 210, 7, 0.1) +
  island(240, 326, 120, 3, 0.3) +
  glints(470, 326, 160, 80, '#FFF0C8', 5, 130) +
  swell(width, 330, 150, '#FFFFFF', 4, 40, 0.35) +
  sailboat(385, 372, 0.6, '#FFF4E2') +
  path(
    'M-10 470C180 440 360 500 560 486C680 478 760 500 810 512L810 610L-10 610Z',
    '#FFFFFF',
    'opacity="0.75"',
  ) +
  path(
    'M-10 480C180 450 360 510 560 496C680 488 760 510 810 522L810 610L-10 610Z',
    linear(['#FFE6B8 0%', '#D9A873 50%', '#7A6A58 100%']),
  ) +
  palm(110, 620, 460, 90, '#0B4B4C', 3) +
  palm(40, 620, 330, -20, '#0E5854', 8) +
  palm(740, 620, 400, -80, '#0B4B4C', 5) +
  headlineShade(width, height, 0.6, 0.72, '#4A2A24');

/**
 * The point parser is used here for pairs of x and scale, not for coordinates. The pairs lie
 * evenly about x 400, at 212 and 110 to each side, and the large centre tower is painted after
 * them so that it stands in front.
 */
const bangkok = (width: number, height: number) =>
  expanse(width, 0, 410, ['#2A7488 0%', '#C9B99C 40%', '#FFC27C 75%', '#FF9D68 100%']) +
  sun(400, 230, 62, '#FFF0CB') +
  streaks(width, 120, 180, 12, '#FFE7C2', 7, 0.55) +
  skyline(width, 396, 120, 12, '#D59A78', '#F2B07E') +
  byTheWater(
    width,
    height,
    398,
    points('188,0.62 612,0.62 290,0.5 510,0.5')
      .map(([x = 0, scale = 1]) => place(prang(), x, 396, scale))
      .join('') +
      place(prang(), 400, 396, 1.22) +
      trees(-20, 150, 400, 34, 3, ['#2C5F55', '#38705F']) +
      trees(660, 830, 400, 34, 8, ['#2C5F55', '#38705F']),
    ['#F2A26C 0%', '#8F8071 25%', '#1F5D67 60%', '#06343F 100%'],
  ) +
  sampan(250, 476, 0.9) +
  headlineShade(width, height, 0.6, 0.68);

/**
 * The trees have their base at 402 and their crowns can hang below it, but the water painted from
 * 400 down trims them to a straight bank.
 */
const singapore = (width: number, height: number) =>
  expanse(width, 0, 410, blueHour) +
  stars(width, 170, 40, 4) +
  moon(130, 90, 24) +
  streaks(width, 210, 100, 8, '#FFC7A6', 3, 0.5) +
  skyline(width, 398, 190, 44, '#3C7486', '#C99384') +
  byTheWater(
    width,
    height,
    400,
    place(skyPark(), 400, 398, 1.22) +
      place(superTree('#4A2F5E', '#FF9A7A'), 90, 400, 1.25) +
      place(superTree('#4A2F5E', '#FFC27A'), 172, 400, 0.95) +
      place(superTree('#4A2F5E', '#FF9A7A'), 724, 400, 1.05) +
      trees(-20, 820, 402, 20, 6, ['#124E4E', '#1A6159']),
    ['#B98478 0%', '#2E6879 20%', '#052C39 100%'],
  ) +
  headlineShade(width, height, 0.5, 0.68);

/**
 * The peak, the tower and the paler skyline come before the near bank, so its buildings hide the
 * tower's foot and only the bank is reflected. The pink trees are the ordinary tree function with
 * other colours. The blossom branch is added after the water, as the nearest thing in view.
 */
const tokyo = (width: number, height: number) =>
  expanse(width, 0, 500, ['#4BA3B7 0%', '#C4DFE0 50%', '#FFD9C6 85%', '#FFC3A8 100%']) +
  sun(610, 150, 34, '#FFF8EA', '#FFD9B8') +
  place(snowPeak(760, 250, fade('#5F93A6', '#C7C9CB'), '#FFFFFF'), 330, 400) +
  streaks(width, 320, 50, 12, '#FFFFFF', 4, 0.8) +
  skyline(width, 450, 130, 15, '#7FA9B3', '#E6C4B8') +
  place(tokyoTower(), 560, 446, 1.16) +
  byTheWater(
    width,
    height,
    464,
    skyline(width, 462, 92, 28, '#2F6B7B', '#4A7C88') +
      trees(-20, 820, 466, 26, 6, ['#F2A6A6', '#F7BDB6', '#E98F94', '#F9CCC2']),
    ['#C99A9C 0%', '#2E6F7D 30%', '#06343F 100%'],
  ) +
  place(blossomBranch('#FFD3D0', '#E8586A', 5), 0, 0, 1.02) +
  headlineShade(width, height, 0.6, 0.72);

/**
 * Nine rows of trees, 24 apart from y 262 to 454, cover the hill, and the clip cuts them to its
 * outline so that no crown sticks out past the slope. Lower rows overlap the higher ones, and a
 * seed per row keeps the rows from repeating. The tower is painted earlier, so the hilltop hides
 * its foot.
 */
const seoul = (width: number, height: number) =>
  expanse(width, 0, 450, morning) +
  sun(180, 130, 34, '#FFFBEF', '#FFE3B5') +
  ridge(width, 330, 130, 31, '#A8CCCE', 0.8, 430) +
  skyline(width, 385, 100, 51, '#84B0B5', '#D5D9CE', '#FFF5DC') +
  place(hillTower(), 590, 246, 0.86) +
  clip(
    path('M280 460C420 340 500 250 592 240C690 250 760 330 830 372L830 460Z', '#000'),
    times(9, (row) =>
      trees(
        260,
        840,
        262 + row * 24,
        30,
        40 + row,
        row % 2 ? ['#D98A4A', '#C9733F', '#B9803F'] : ['#E2A054', '#D0793F', '#7F8F55'],
      ),
    ),
  ) +
  trees(-20, 820, 448, 42, 7, ['#C9663D', '#E2954A', '#2F7A62', '#A84E38']) +
  expanse(width, 440, 170, ['#D8C6A8 0%', '#7F8F84 35%', '#0B3A44 100%']) +
  path('M250 480L350 480L470 610L130 610Z', '#FFF0D8', 'opacity="0.18"') +
  place(palaceHall(), 300, 478, 1.2) +
  headlineShade(width, height, 0.6, 0.74);

/**
 * The bridge and the opera house are passed in together and both get reflections. The sailboats
 * follow the water, so they float on top of it unmirrored.
 */
const sydney = (width: number, height: number) =>
  expanse(width, 0, 400, ['#2B8FA8 0%', '#A8D8DA 55%', '#FFE2BC 85%', '#FFCB9A 100%']) +
  sun(650, 130, 34, '#FFF9EA', '#FFE5B5') +
  cloud(200, 160, 250, 8, '#FFFFFF', '#E9DCCB', 0.9) +
  skyline(width, 392, 100, 62, '#8FB7BB', '#E8CFB4', '#FFF5DC') +
  byTheWater(
    width,
    height,
    394,
    place(harbourBridge('#3F6B78'), 210, 394, 1.02) + place(operaHouse(), 545, 396, 1.05),
    ['#A8CFC6 0%', '#2F97A2 25%', '#063E4B 100%'],
  ) +
  sailboat(120, 462, 0.9) +
  sailboat(235, 440, 0.55, '#FFE9CF') +
  headlineShade(width, height, 0.6, 0.68);

/**
 * The second row of houses is built with its base at 0 and then moved to 640,400. Trees from 380
 * to 660 fill the gap between the rows and hide the foot of the tower behind them. The embankment
 * spans 396 to 426, so it reaches 2 below the shore at 424 and leaves no seam.
 */
const paris = (width: number, height: number) =>
  expanse(width, 0, 420, ['#3F8FA3 0%', '#A9CFD0 40%', '#FFD9BC 72%', '#FFB594 100%']) +
  sun(250, 270, 38) +
  streaks(width, 90, 170, 14, '#FFF0E2', 5, 0.6) +
  ridge(width, 390, 40, 6, '#D9A99A', 0.2, 420) +
  place(eiffelTower(), 500, 392, 1.2) +
  byTheWater(
    width,
    height,
    424,
    mansardRow(390, 400, 5) +
      place(mansardRow(200, 0, 8), 640, 400) +
      trees(380, 660, 402, 30, 4, ['#3E7D68', '#4F8E74', '#2F6B5B']) +
      rect(0, 396, width, 30, fade('#F1D3B4', '#9C7C7C')),
    ['#D99C86 0%', '#5A8A92 25%', '#063642 100%'],
  ) +
  headlineShade(width, height, 0.6, 0.7);

/**
 * The scenes set their landmarks at fixed coordinates for this canvas of 800 by 600, so another
 * size would need their numbers moved too.
 */
export const destinationPictures = pictures(800, 600, {
  'dest-dad': daNang,
  'dest-han': haNoi,
  'dest-sgn': saiGon,
  'dest-phu-quoc': phuQuoc,
  'dest-bangkok': bangkok,
  'dest-singapore': singapore,
  'dest-tokyo': tokyo,
  'dest-seoul': seoul,
  'dest-sydney': sydney,
  'dest-paris': paris,
});
