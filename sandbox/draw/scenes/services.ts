/*
 * Draws the pictures for services, meals and baggage sizes as SVG markup and collects them in one
 * list, grouped by picture size. A scene is a function from width and height to a string in which
 * later parts cover earlier ones. Some scenes are written out directly, while `dish` and `luggage`
 * take the varying parts first and return such a function. Airport scenes share the view from
 * `apron`, which they pass to `departureHall`, and meals share the table. Several scenes use fixed
 * coordinates that fit only the size they are listed under.
 */
import { cabinWindow, parkedAirliner } from '../aircraft';
import {
  bowl,
  chopsticks,
  coffee,
  fork,
  fruitPlatter,
  greenBowl,
  grilledRice,
  lunchBox,
  noodleSoup,
  pasta,
} from '../food';
import { cloud, expanse, glints, headlineShade, ridge, streaks, sun, swell } from '../nature';
import { coach, departureHall, person, petCarrier, seat, suitcase, umbrella } from '../objects';
import { colours } from '../palette';
import { pictures } from '../picture';
import { palm } from '../plants';
import { skyline } from '../streets';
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

/** Sea, low sun and a cloud: what the passenger sees through a window of 100 × 140. */
const windowSeat = () =>
  rect(0, 0, 100, 140, linear(['#1C7A90 0%', '#9AD2D2 50%', '#FFD9A4 70%'])) +
  sun(66, 80, 9) +
  cloud(30, 74, 62, 4, '#FFFFFF', '#FFDDBB') +
  rect(0, 92, 100, 50, fade('#FFC98A', colours.sea)) +
  glints(66, 93, 40, 16, '#FFF0C8', 4, 30);

/** The cabin wall with bins, windows and a row of seats in front of it. */
export function cabin(width: number, height: number, seats: number, scale: number): string {
  // Bins, windows and seats repeat at this distance, once more than `seats`, so that the row runs
  // past both edges. At width 800 with 3 seats the step is about 267: the first bin starts near
  // -129 and the last ends near 929. Windows and seats share the offset of 0.06 steps, which keeps
  // each window with its seat.
  const step = width / seats;
  // The lower edge of the bin zone. The bins start at y -30, which hides their rounded upper
  // corners above the picture, and end 6 above this line.
  const bins = height * 0.15;
  return (
    rect(0, 0, width, height, linear(['#CFE6E6 0%', '#FBF3E6 45%', '#E3D3BE 75%', '#8FA3A1 100%'])) +
    rect(0, 0, width, bins, fade(colours.sea, colours.deep)) +
    times(
      seats + 1,
      (index) =>
        rect(step * (index - 0.5) + 4, -30, step - 8, bins + 24, fade('#D5E8E8', '#FFFFFF'), 'rx="16"') +
        rect(
          step * index - 18 * scale,
          bins - 22 * scale,
          36 * scale,
          6 * scale,
          '#9DBBC1',
          `rx="${3 * scale}"`,
        ),
    ) +
    rect(0, bins, width, height * 0.2, linear(['#FFD08ABF 0%', '#FFE3AE00 100%'])) +
    times(seats + 1, (index) =>
      place(cabinWindow(windowSeat()), step * (index + 0.06) - 4 * scale, height * 0.245, scale * 0.92),
    ) +
    rect(0, height * 0.9, width, height * 0.1, fade('#155762', colours.night)) +
    times(seats + 1, (index) => place(seat(), step * (index + 0.06), height * 0.96, scale * 1.28))
  );
}

/**
 * `floor` is the height at which the hall floor begins, and everything here is a share of it. The
 * tarmac takes the last 14 percent, so with a floor of 300 it runs from 258 to exactly 300.
 */
const apron = (width: number, floor: number) =>
  sun(width * 0.72, floor * 0.5, 26) +
  cloud(width * 0.2, floor * 0.5, 190, 6, '#FFFFFF', '#D8EEEA') +
  ridge(width, floor * 0.86, 60, 8, '#8FC0BF', 0.5, floor) +
  rect(0, floor * 0.86, width, floor * 0.14, fade('#A9C4BE', '#7E9F9F'));

/**
 * Covers only the upper 60 percent; the caller has to paint the rest. At height 450 the sky ends
 * at 270, and `shuttle` starts its sea at 268.
 */
const cityCoast = (width: number, height: number) =>
  expanse(width, 0, height * 0.6, ['#2A8FA4 0%', '#A9DADA 60%', '#FFE3BA 100%']) +
  sun(width * 0.7, height * 0.24, 28) +
  streaks(width, 40, 90, 8, '#FFFFFF', 5, 0.5);

function insurance(width: number, height: number): string {
  const random = randomFrom(7);
  const rain = times(150, () => {
    const [x, y] = [random(-20, width), random(-20, height * 0.9)];
    // Leaves out drops that start under the umbrella, between x 215 and 585 and below y 110. A
    // drop at 300, 200 is 100 from the middle and goes; one at 200, 200 is 200 away and stays.
    // Only drops that stay draw a third random number for their opacity, so moving this area also
    // changes the drops that follow.
    const sheltered = Math.abs(x - 400) < 185 && y > 110;
    return sheltered ? '' : stroke(`M${x} ${y}l-7 24`, '#E3F6F8', 2, `opacity="${random(0.25, 0.7)}"`);
  });
  // The clouds are turned by 180 degrees about the origin and moved to the right corner, so they
  // hang from the top edge: a point at 160, 10 lands at 640, -10 when the width is 800.
  return (
    rect(0, 0, width, height, linear(['#0B4A58 0%', '#3E8F9C 60%', '#9CC9C6 100%'])) +
    place(
      times(6, (index) => cloud(index * 160, 10, 340, 4 + index, '#2F6E7C', '#3E7F8E')),
      width,
      0,
      1,
      180,
    ) +
    ridge(width, 370, 110, 5, '#2F7A86', 0.5, 460) +
    rect(0, 362, width, 90, fade('#1F6B76', colours.night)) +
    rain +
    circle(400, 270, 240, radial(['#FFE3AEBF 0%', '#FFE3AE33 60%', '#FFE3AE00 100%'])) +
    place(umbrella('#FF9A7A', colours.coral), 400, 206, 1.14) +
    place(suitcase(92, 124, '#FFC24D', '#E58A12'), 345, 402) +
    place(person({ top: '#FFFFFF', legs: colours.deep }), 450, 404, 1.45) +
    place(person({ top: colours.amber, legs: '#3E6F7C' }), 496, 406, 0.95)
  );
}

function priority(width: number, height: number): string {
  const floor = 290;
  // A post stands on its origin with the ball 94 above it, before scaling. The rope's curve
  // touches down just below each ball: the first post has its ball at 306 - 94 × 0.66, about 244,
  // and the rope begins at 250. Moving or scaling a post means moving that point of the curve too.
  const post = (x: number, y: number, scale: number) =>
    place(
      ellipse(0, 0, 19, 5, '#0A3A42') + rect(-3.5, -92, 7, 92, '#DFAF66') + circle(0, -94, 7, '#FFD981'),
      x,
      y,
      scale,
    );
  /** The rope beside the carpet, from its far end to the near one. */
  const rope =
    stroke('M72 250Q95 286 118 270Q163 317 208 300Q275 358 342 341', colours.coral, 5) +
    post(72, 306, 0.66) +
    post(118, 343, 0.86) +
    post(208, 390, 1.06) +
    post(342, 447, 1.26);
  // The rope's x values count from the middle of the carpet, so placing it at 400 twice, once
  // flipped, gives both sides: x 72 becomes 472 and 328. The flipped one goes behind the passenger
  // and the other is painted last.
  return (
    departureHall(width, height, floor, apron(width, floor) + place(parkedAirliner(), 400, 204, 1.42)) +
    path('M338 293L462 293L700 450L100 450Z', fade('#14909C', colours.deep)) +
    path('M346 293L351 293L140 450L118 450ZM449 293L454 293L682 450L660 450Z', colours.amber) +
    place(rope, 400, 0, 1, 0, true) +
    place(person({ top: colours.coral, legs: '#FFF1DC' }), 392, 384, 1.25) +
    place(suitcase(34, 48, '#FFC24D', '#E58A12'), 430, 386) +
    place(rope, 400, 0)
  );
}

/**
 * Each band starts slightly before the one above it ends, such as the road at 344 under a strip
 * that reaches 346, so no background shows between them.
 */
const shuttle = (width: number, height: number) =>
  cityCoast(width, height) +
  ridge(width, 262, 110, 12, '#7FB5B3', 0.5, 300) +
  skyline(width, 272, 66, 19, '#5E9CA5', '#A9CFC8') +
  expanse(width, 268, 90, ['#9ADBD2 0%', '#1C8A98 100%']) +
  swell(width, 272, 50, '#FFFFFF', 3, 40, 0.5) +
  rect(0, 326, width, 20, fade('#F7DDAE', '#D9B27E')) +
  rect(0, 344, width, 110, fade('#4A7680', '#123F4B')) +
  times(8, (index) => rect(index * 120 - 30, 412, 64, 5, '#FFE9C2', 'rx="2" opacity="0.7"')) +
  palm(90, 340, 230, 26, '#0F5E57', 4) +
  palm(720, 340, 250, -34, '#0F5E57', 9) +
  place(coach(), 400, 386, 1.18);

/** A laid table seen from above. */
const table = (width: number, height: number, top: string, bottom: string, content: string) =>
  rect(0, 0, width, height, fade(top, bottom)) +
  circle(width * 0.18, 0, width * 0.7, radial(['#FFFFFF59 0%', '#FFFFFF00 100%'])) +
  path(
    `M${width} ${height * 0.5}C${width * 0.8} ${height * 0.6} ${width * 0.85} ${height * 0.85} ${width * 0.66} ${height}L${width} ${height}Z`,
    '#FFFFFF',
    'opacity="0.1"',
  ) +
  content;

/**
 * The shadow has the tray's size but lies 8 to the right and 12 down. The inner line is inset by
 * 12 on each side, hence 676 by 360 inside 700 by 384.
 */
const mealOnTray = (width: number, height: number) =>
  table(
    width,
    height,
    '#0F7480',
    colours.deep,
    rect(58, 42, 700, 384, '#052A33', `rx="44" opacity="0.4" ${blur(12)}`) +
      rect(50, 30, 700, 384, fade('#FFF6E9', '#E9D6BC'), 'rx="44"') +
      rect(62, 42, 676, 360, 'none', 'rx="34" stroke="#D9BF9C" stroke-width="2"') +
      place(noodleSoup(), 300, 222, 1.06) +
      place(bowl(place(fruitPlatter(), 0, 0, 0.84), colours.coral), 585, 142, 0.56) +
      place(coffee, 580, 318, 1.05) +
      place(chopsticks, 102, 222, 0.85, 88),
  );

/**
 * The first call fixes the look and the second, with the size, draws it. The cutlery goes under
 * the food, which is centred.
 */
const dish =
  (top: string, bottom: string, draw: () => string, cutlery: string, scale = 1.22) =>
  (width: number, height: number) =>
    table(width, height, top, bottom, cutlery + place(draw(), width / 2, height / 2, scale));

/**
 * These positions are fixed for the 600 by 450 meal pictures and do not follow the size as the
 * dish does.
 */
const withFork = place(fork, 62, 230, 1.05, -4);
const withChopsticks = place(chopsticks, 546, 220, 1.1, 84);

type Case = [x: number, width: number, height: number, light: string, dark: string];
/**
 * Cases are painted in list order, so a later one covers an earlier one where they overlap.
 */
const luggage = (cases: Case[]) => (width: number, height: number) =>
  departureHall(width, height, height * 0.7, apron(width, height * 0.7)) +
  cases
    .map(([x, wide, tall, light, dark]) => place(suitcase(wide, tall, light, dark), x, height * 0.9))
    .join('');

/**
 * `as const` makes each pair a tuple of exactly two, which the type checker needs to accept
 * `...teal` as the last two entries of a `Case` or arguments of `suitcase`.
 */
const teal = ['#17A0A8', colours.sea] as const;
const amber = ['#FFC24D', '#E58A12'] as const;
const coral = ['#FF9A7A', '#E8583F'] as const;

const baggage = (width: number, height: number) =>
  departureHall(width, height, 300, apron(width, 300) + place(parkedAirliner(), 560, 218, 1.05, 0, true)) +
  place(suitcase(128, 178, ...teal), 250, 404) +
  place(suitcase(104, 136, ...coral), 372, 412) +
  place(suitcase(76, 92, ...amber), 470, 418) +
  headlineShade(width, height, 0.35, 0.8);

const petOnBoard = (width: number, height: number) =>
  departureHall(width, height, height * 0.74, apron(width, height * 0.74)) +
  place(petCarrier(), width * 0.5, height * 0.93, 1.02) +
  place(suitcase(74, 100, ...coral), width * 0.7, height * 0.95);

const seatByTheWindow = (width: number, height: number) =>
  cabin(width, height, 3, 1) + headlineShade(width, height, 0.4, 0.75);

export const servicePictures = [
  ...pictures(800, 240, { 'service-pet': petOnBoard }),
  ...pictures(800, 450, {
    'service-seat': seatByTheWindow,
    'service-bag': baggage,
    'service-meal': mealOnTray,
    'service-insurance': insurance,
    'service-priority': priority,
    'service-shuttle': shuttle,
  }),
  ...pictures(600, 450, {
    'meal-1': dish('#12808C', colours.deep, grilledRice, withFork),
    'meal-2': dish('#F7E3C4', '#E3BE8C', noodleSoup, withChopsticks),
    'meal-3': dish('#1A8A86', '#0B4F55', pasta, withFork),
    'meal-4': dish('#F9E9D2', '#EAC9A0', greenBowl, withChopsticks),
    'meal-5': dish('#BFE3EA', '#6FB9C4', lunchBox, '', 1.2),
    'meal-6': dish('#FFC9AE', '#F58F6E', fruitPlatter, withFork),
    'bag-20': luggage([[300, 130, 172, ...teal]]),
    'bag-30': luggage([
      [250, 146, 212, ...teal],
      [386, 92, 112, ...amber],
    ]),
    'bag-40': luggage([
      [196, 150, 220, ...teal],
      [348, 138, 190, ...coral],
      [468, 84, 104, ...amber],
    ]),
  }),
];
