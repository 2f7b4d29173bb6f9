/*
 * Composes the pictures for news articles, offers, the welcome popup and inbox messages. A scene
 * is a function of width and height that joins SVG fragments from back to front, so whatever comes
 * later in the sum covers what came before. Two small helpers give several scenes their sea and
 * their sand, and the list at the end pairs each scene with a name and a canvas size. Many
 * positions are fixed numbers chosen for that canvas, so a new size needs the scene checked as
 * well.
 */
import { airliner, parkedAirliner } from '../aircraft';
import { sailboat } from '../boats';
import { chopsticks, coffee, greenBowl, grilledRice, noodleSoup } from '../food';
import {
  cloud,
  expanse,
  glints,
  headlineShade,
  island,
  mirrored,
  ridge,
  streaks,
  sun,
  swell,
} from '../nature';
import { basketBoat, cableCar, type Look, person } from '../objects';
import { colours } from '../palette';
import { pictures } from '../picture';
import { palm, pine, trees } from '../plants';
import { harbourHouses, skyline } from '../streets';
import {
  blur,
  circle,
  ellipse,
  fade,
  linear,
  path,
  place,
  radial,
  randomFrom,
  rect,
  stroke,
  times,
} from '../svg';
import { brickTower, whiteLady } from '../temples';
import { hillTower } from '../towers';
import { cabin } from './services';

/** The colour of shade on sand and wood, which would turn grey under a blue one. */
const umber = '#4A2A24';

const northernHarbour = (width: number, height: number) => {
  const quay = 418;
  // Kept in a variable because the same markup is painted once as the town and once more as its
  // reflection. The quay strip reaches 2 below the waterline, so the water painted later overlaps
  // it and leaves no gap.
  const town = harbourHouses(width, quay, 12) + rect(0, quay - 10, width, 12, '#7E8A88');
  return (
    expanse(width, 0, quay, ['#2F8CA3 0%', '#A9DADA 55%', '#FFE3BE 100%']) +
    sun(250, 110, 34, '#FFF9EA', '#FFE5B5') +
    cloud(820, 150, 300, 5, '#FFFFFF', '#DCEDEA', 0.9) +
    streaks(width, 40, 120, 8, '#FFFFFF', 3, 0.5) +
    town +
    expanse(width, quay, height - quay, ['#8FB0AE 0%', '#2B7F8C 30%', '#06343F 100%']) +
    mirrored(town, quay, 0.45, 30, 0.7) +
    swell(width, quay + 8, 230, '#FFFFFF', 4, 70, 0.22) +
    sailboat(330, 462, 1.3) +
    sailboat(880, 452, 1, '#FFE9CF') +
    headlineShade(width, height, 0.62, 0.68)
  );
};

const newCabin = (width: number, height: number) =>
  cabin(width, height, 4, 1.34) + headlineShade(width, height, 0.75, 0.6);

/**
 * Light from the upper left is a white circle fading from about half opaque to clear, laid over
 * the table but under the dishes. The leaves start outside the canvas so that their cut edges
 * don't show.
 */
const marketMenu = (width: number, height: number) =>
  rect(0, 0, width, height, fade('#F9E7CB', '#D9A873')) +
  times(7, (index) => rect(0, index * 100 + 96, width, 2.5, '#A9744A', 'opacity="0.28"')) +
  circle(160, -40, 620, radial(['#FFFFFF80 0%', '#FFFFFF00 100%'])) +
  path(
    'M-40 -40C120 -70 230 40 300 -40ZM980 -30C1040 70 1180 40 1240 120L1240 -30Z',
    '#2F8F5A',
    'opacity="0.9"',
  ) +
  place(noodleSoup(), 600, 262, 1.42) +
  place(grilledRice(), 196, 300, 1.04) +
  place(greenBowl(), 1010, 296, 1.04) +
  place(chopsticks, 838, 250, 0.95, 82) +
  place(coffee, 372, 84, 0.85) +
  headlineShade(width, height, 0.85, 0.55, umber);

/**
 * Fills everything from the horizon to the bottom edge with sea, so it must come after distant
 * hills, whose feet it hides, and before any beach or near shore.
 */
const strand = (width: number, horizon: number, height: number) =>
  expanse(width, horizon, height - horizon, ['#9ADBD2 0%', '#2FA3AD 25%', '#1C8A98 100%']) +
  swell(width, horizon + 4, 110, '#FFFFFF', 7, 60, 0.4);

/**
 * Paints the same shoreline three times, each copy lower than the one before. The sand covers most
 * of the two earlier copies, leaving a band of shallow water about 11 high and a band of foam
 * about 5 high. The curve scales with the width, and its sides and bottom run 10 past the canvas
 * to hide the closing edges.
 */
const beach = (width: number, top: number, height: number) => {
  const edge = (shift: number) =>
    `M-10 ${top + 40 + shift}C${width * 0.25} ${top - 10 + shift} ${width * 0.5} ${top + 50 + shift} ${width * 0.72} ${top + 14 + shift}C${width * 0.85} ${top - 4 + shift} ${width} ${top + 6 + shift} ${width + 10} ${top + shift}L${width + 10} ${height + 10}L-10 ${height + 10}Z`;
  return (
    path(edge(-16), '#BFEFE6', 'opacity="0.6"') +
    path(edge(-5), '#FFFFFF', 'opacity="0.9"') +
    path(edge(0), linear(['#E9C891 0%', '#FFE6B8 12%', '#E3B67E 60%', '#A97E5C 100%']))
  );
};

function cleanBeach(width: number, height: number): string {
  const random = randomFrom(31);
  const tops = [colours.sea, colours.coral, colours.amber, '#FFFFFF', colours.lagoon];
  const poses: Look['arms'][] = ['down', 'reach', 'reach'];
  // Sorting by y paints the nearer helpers last, in front of those further up the beach. The
  // original index travels along, so clothes, pose and side follow the helper and not the place in
  // the sorted list.
  const helpers = Array.from({ length: 19 }, (_, index) => ({
    x: 50 + index * 60 + random(-18, 18),
    y: 388 + random(0, 82),
    index,
  })).sort((one, other) => one.y - other.y);
  // Drawn around its own foot at 0,0, so that it can be placed and scaled like a person.
  const sack =
    ellipse(0, 0, 17, 3, colours.ink, 'opacity="0.25"') +
    path('M-14 0C-20 -16 -12 -28 -5 -32L-9 -40L9 -40L5 -32C12 -28 20 -16 14 0Z', fade('#FFFFFF', '#A9CFD0')) +
    stroke('M-6 -32H6', colours.lagoon, 3);
  return (
    expanse(width, 0, 310, ['#2B8FA8 0%', '#A9DADA 60%', '#FFE3BA 100%']) +
    sun(330, 180, 38) +
    cloud(640, 150, 280, 11, '#FFFFFF', '#FFE6CB', 0.9) +
    ridge(1250, 306, 150, 23, '#6FAFA8', 0.5, 320) +
    place(whiteLady(), 908, 236, 0.62) +
    strand(width, 300, height) +
    glints(330, 304, 80, 70, '#FFF0C8', 4, 80) +
    beach(width, 372, height) +
    helpers
      .map(({ x, y, index }) => {
        // Helpers grow as they come nearer: about 0.66 at y 388 and 1.09 at y 470.
        const scale = 0.62 + (y - 380) / 190;
        // Shirts repeat every five helpers and poses every three, while hats fall on indexes 1, 5,
        // 9, 13 and 17, so neighbours rarely look alike.
        const look: Look = {
          top: tops[index % tops.length] ?? colours.sea,
          arms: poses[index % 3],
          hat: index % 4 === 1 ? 'cone' : undefined,
        };
        // Helpers whose index divides by three stand with arms down and get no sack; the other
        // twelve reach towards one. Even indexes are flipped and have the sack on the left, odd
        // ones on the right, so the two parity tests must change together. The offset is scaled
        // too, which keeps the sack at arm's length at any distance.
        return (
          place(person(look), x, y, scale, 0, index % 2 === 0) +
          (index % 3 ? place(sack, x + (index % 2 ? 30 : -30) * scale, y + 2, scale * 0.9) : '')
        );
      })
      .join('') +
    headlineShade(width, height, 0.8, 0.66, umber)
  );
}

/**
 * The hill is painted after the tower and its crest lies at y 398, just above the tower's foot at
 * 404, so the tower seems to rise from behind it. The airliner comes after the headline shade and
 * therefore isn't darkened by it.
 */
const overSeoul = (width: number, height: number) =>
  expanse(width, 0, height, ['#1F8098 0%', '#9AD0D2 35%', '#FFE0B8 62%', '#FFC796 100%']) +
  sun(960, 250, 44) +
  streaks(width, 130, 190, 12, '#FFFFFF', 6, 0.6) +
  ridge(width, 420, 150, 18, '#A3C9C6', 0.8, height) +
  ridge(width, 450, 110, 27, '#7FB0B1', 0.8, height) +
  skyline(width, 500, 130, 33, '#5E98A3', '#B9CDC3', '#FFF1CF') +
  place(hillTower(), 250, 404, 0.9) +
  path('M20 540C120 460 180 402 250 398C330 402 410 470 520 540Z', fade('#3E8A78', '#1B5F5A')) +
  trees(60, 480, 500, 38, 9, ['#2F7A68', '#3E8A78', '#256B5C', '#E2954A']) +
  skyline(width, 580, 112, 72, '#1F6070', '#1B5463') +
  rect(0, 572, width, 110, fade('#1B5463', colours.night)) +
  headlineShade(width, height, 0.85, 0.62) +
  place(airliner(), 640, 160, 1.3, -9);

const newPilots = (width: number, height: number) => {
  // The shared look, with arms up. Pilots who keep their caps on override the arms and add the hat
  // through a spread copy, leaving this object unchanged.
  const uniform: Look = { top: '#123B4A', legs: '#123B4A', arms: 'up' };
  const cap =
    path('M-13 0C-15 -13 15 -13 13 0Z', '#FFFFFF') +
    rect(-12, -1, 24, 5, colours.ink, 'rx="2.5"') +
    circle(0, -4, 2, colours.amber);
  const random = randomFrom(14);
  // Both loops test index % 3 === 1: pilots 1, 4, 7 and 10 wear a cap, and the other eight have
  // one in the air above them. Change the test in one loop and a pilot would have two caps or
  // none. The people run from x 160 to 1040, centred on a canvas 1200 wide.
  return (
    expanse(width, 0, 430, ['#1B7088 0%', '#8CC6C6 45%', '#FFDDAF 75%', '#FFBE85 100%']) +
    sun(600, 330, 74, '#FFF4DA') +
    streaks(width, 100, 190, 14, '#FFF0DC', 9, 0.6) +
    ridge(width, 410, 70, 16, '#8FAFA8', 0.5, 440) +
    rect(0, 404, width, 272, linear(['#C9B79C 0%', '#6F8F8E 25%', '#0B3A44 100%'])) +
    place(parkedAirliner(), 600, 312, 2.3) +
    ellipse(600, 428, 460, 12, colours.ink, `opacity="0.3" ${blur(6)}`) +
    times(12, (index) =>
      place(
        person(index % 3 === 1 ? { ...uniform, arms: 'down', hat: 'cap' } : uniform),
        160 + index * 80,
        488 + (index % 2) * 12,
        1.28,
      ),
    ) +
    times(12, (index) =>
      index % 3 === 1
        ? ''
        : place(cap, 175 + index * 80 + random(-22, 22), random(90, 235), 1.3, random(-40, 40)),
    ) +
    headlineShade(width, height, 0.75, 0.68)
  );
};

/**
 * Drawn at 800 by 600 and again at 1104 by 480. The palm's foot at y 620 lies below both canvases,
 * so the trunk runs off the bottom edge. The sea starts at 300 and covers the last 12 of the
 * hills, which gives them a straight waterline.
 */
const bayOfDaNang = (width: number, height: number) =>
  expanse(width, 0, 300, ['#1F86A0 0%', '#9FD6D8 60%', '#FFE8C6 100%']) +
  sun(200, 110, 34, '#FFFBEF', '#FFE9B8') +
  cloud(360, 170, 220, 6, '#FFFFFF', '#DDF0EE', 0.9) +
  path(
    'M250 310C330 270 390 226 470 196C530 170 600 150 660 168C720 186 770 220 830 236L830 312Z',
    fade('#4FA98A', '#1B6B5C'),
  ) +
  path('M380 312C470 262 560 250 640 266C710 278 770 262 830 280L830 312Z', fade('#2F8A70', '#14584C')) +
  place(whiteLady(), 612, 164, 0.95) +
  strand(width, 300, height) +
  sailboat(150, 328, 0.5) +
  beach(width, 386, height) +
  place(basketBoat(colours.lagoon), 270, 462, 1.25) +
  place(basketBoat(colours.coral), 440, 488, 1.5) +
  palm(84, 620, 420, 60, '#0C4F4E', 6) +
  headlineShade(width, height, 0.65, 0.76, umber);

const cableCars = (width: number, height: number) => {
  // A parabola that is lowest on screen at x 400, where it gives 190, and reaches 120 at x 0 and
  // 800. It serves the middle car alone: at 398, less 48, it gives about 142, close to the drawn
  // rope. The rope has its own path, so moving it means moving the cars as well.
  const cable = (x: number) => 150 + ((x - 400) / 400) ** 2 * -70 + 40;
  return (
    expanse(width, 0, 370, ['#1B6F88 0%', '#8CC6C4 45%', '#FFD7A0 75%', '#FF9F70 100%']) +
    sun(270, 310, 50, '#FFF1CF', '#FFC27A') +
    streaks(width, 110, 170, 12, '#FFE9CB', 12, 0.6) +
    expanse(width, 360, 240, ['#FFB483 0%', '#6FB5AE 20%', '#17808C 55%', '#064049 100%']) +
    glints(270, 364, 200, 100, '#FFE6B5', 9, 150) +
    island(600, 398, 330, 5) +
    island(130, 386, 150, 8, 0.15) +
    island(370, 456, 130, 2) +
    path('M586 330L594 116L606 116L614 330Z', fade('#FFFFFF', '#9DBBBC')) +
    rect(572, 112, 56, 8, '#EAF1F0', 'rx="3"') +
    stroke('M-10 40Q300 200 600 112Q720 120 810 70', '#16323A', 2.5) +
    place(cableCar(colours.coral), 150, 100.5, 1.15) +
    place(cableCar(colours.amber), 398, cable(398) - 48, 1.3) +
    place(cableCar(colours.lagoon), 716, 106, 1) +
    headlineShade(width, height, 0.6, 0.7)
  );
};

const pineHills = (width: number, height: number) => {
  const random = randomFrom(8);
  // Spreads the trees evenly from 20 left of the canvas to 20 right of it, then shifts each a
  // little. The division by count - 1 puts the last tree on the far end and needs a count of at
  // least 2. The rows share one generator, so changing the count of a far row also reshapes the
  // nearer ones.
  const forest = (count: number, y: number, size: number, colour: string) =>
    times(count, (index) =>
      pine(
        (index / (count - 1)) * (width + 40) - 20 + random(-8, 8),
        y + random(-12, 12),
        size * random(0.75, 1.2),
        colour,
      ),
    );
  // Flower beds made with the tree function at a small size. They have seeds of their own, 12 and
  // 13, and so leave the forest's sequence untouched.
  const hydrangeas = times(2, (row) =>
    trees(-10, width + 10, 574 + row * 26, 30, 12 + row, ['#9F86C9', '#7F93D4', '#D991A9', '#B59ADB']),
  );
  const villa =
    rect(-44, -46, 88, 46, fade('#FFF3DC', '#E3C29C')) +
    path('M-56 -44L-18 -84L20 -84L56 -44Z', fade('#D8633F', '#A9483A')) +
    rect(18, -96, 12, 30, '#B9705A') +
    [-30, -4, 22].map((x) => rect(x, -34, 13, 17, '#FFD27A', 'stroke="#8A5A44" stroke-width="2"')).join('');
  // Depth comes from order and size: pines of 62, 104 and then 190, each row darker than the last,
  // with streaks between the ridges. The villa goes in before the last row, so the front pines can
  // stand before it.
  return (
    expanse(width, 0, 480, ['#3E95A8 0%', '#B5DAD6 40%', '#FFE6CB 70%', '#FFE6CB 100%']) +
    sun(540, 150, 38, '#FFFBEF', '#FFDDA8') +
    ridge(width, 270, 120, 4, '#A3CCC8', 0.4, 480) +
    ridge(width, 320, 100, 13, '#7FB5AD', 0.4, 480) +
    streaks(width, 300, 40, 10, '#FFFFFF', 4, 0.8) +
    ridge(width, 380, 90, 22, '#4F9487', 0.3, 480) +
    forest(34, 372, 62, '#3E8577') +
    streaks(width, 360, 30, 10, '#FFFFFF', 8, 0.7) +
    ridge(width, 440, 70, 6, '#2F7568', 0.2, 620) +
    forest(22, 452, 104, '#1F6459') +
    rect(0, 440, width, 170, fade('#1F6459', '#0B3F42')) +
    place(villa, 347, 470, 1.05) +
    forest(9, 540, 190, '#0F4A47') +
    hydrangeas +
    headlineShade(width, height, 0.6, 0.74)
  );
};

/**
 * Both towers are the same drawing; the smaller one is painted first and reads as further away.
 * One row of trees goes in behind them and another in front, which hides their feet.
 */
const brickTowers = (width: number, height: number) =>
  expanse(width, 0, 390, ['#2489A1 0%', '#A3D8D6 55%', '#FFE3B8 100%']) +
  sun(170, 160, 38, '#FFF9E6', '#FFE0A6') +
  cloud(330, 120, 210, 14, '#FFFFFF', '#E9F0E6', 0.9) +
  ridge(width, 372, 100, 19, '#8FC0BC', 0.5, 400) +
  strand(width, 366, height) +
  island(120, 392, 150, 6, 0.1) +
  sailboat(270, 440, 0.75, '#FFE9CF') +
  path(
    'M300 610C350 480 420 392 520 366C620 346 740 352 830 340L830 610Z',
    linear(['#5FAE84 0%', '#2A7F69 40%', '#0B4548 100%']),
  ) +
  trees(380, 820, 402, 34, 5, ['#2F8F6B', '#3E9E78', '#1F7460']) +
  place(brickTower(), 690, 366, 0.92) +
  place(brickTower(), 550, 376, 1.28) +
  trees(470, 820, 424, 30, 11, ['#256F5C', '#2F8468', '#1B6150']) +
  palm(390, 470, 190, -26, '#0F5A52', 5) +
  headlineShade(width, height, 0.6, 0.68);

/**
 * The two palms stand below the bottom edge at y 1030 and lean inwards, putting their crowns at
 * 150,470 and 680,560 to frame the view. The sky runs to 620 although the sea starts at 606, so no
 * gap can open at the horizon.
 */
const welcome = (width: number, height: number) =>
  expanse(width, 0, 620, ['#0E5E78 0%', '#5FABB3 35%', '#FFDDB0 70%', '#FFB47C 100%']) +
  sun(400, 500, 104, '#FFF3D6') +
  streaks(width, 230, 280, 16, '#FFF0DC', 5, 0.6) +
  cloud(130, 330, 260, 8, '#FFF6E9', '#FFD1A6', 0.95) +
  cloud(680, 400, 280, 3, '#FFF6E9', '#FFD1A6', 0.95) +
  ridge(width, 610, 90, 17, '#B98F86', 0.5, 640) +
  expanse(width, 606, 394, ['#FFC48E 0%', '#7FBDB3 14%', '#1C8290 45%', '#06343F 100%']) +
  glints(400, 610, 280, 150, '#FFEBC2', 7, 230) +
  island(170, 650, 230, 4) +
  island(650, 672, 270, 9) +
  sailboat(470, 716, 0.9, '#FFF4E2') +
  palm(60, 1030, 560, 90, '#083F45', 6) +
  palm(770, 1030, 470, -90, '#083F45', 3) +
  headlineShade(width, height, 0.7, 0.72) +
  place(airliner(), 400, 200, 1.52, -12);

/**
 * Two scenes serve twice under different names. At a height of 480 the harbour still has 62 of
 * water below its quay at 418, so raising the inbox crop or lowering the quay would squeeze it
 * out.
 */
export const articlePictures = [
  ...pictures(1200, 675, {
    'news-1': northernHarbour,
    'news-2': newCabin,
    'news-3': marketMenu,
    'news-4': cleanBeach,
    'news-5': overSeoul,
    'news-6': newPilots,
  }),
  ...pictures(800, 600, {
    'offer-1': bayOfDaNang,
    'offer-2': cableCars,
    'offer-3': pineHills,
    'offer-4': brickTowers,
  }),
  ...pictures(800, 1000, { 'popup-welcome': welcome }),
  // Messages show their pictures whole, in a wide and low place.
  ...pictures(1104, 480, { 'inbox-coast': bayOfDaNang, 'inbox-harbour': northernHarbour }),
];
