/*
 * Draws three kinds of building rows, each as one string of SVG shapes standing on the line `base`
 * and growing upwards from it. Each loop starts left of the picture and adds buildings until x
 * passes `width`, so the row is cut by both edges. Sizes and lit windows come from one seeded
 * generator per call, so adding, removing or reordering a random call changes everything drawn
 * after it.
 */
import { fade, path, randomFrom, rect, times } from './svg';

/** Nameless towers with some windows lit; they fade into haze at the foot. */
export function skyline(
  width: number,
  base: number,
  height: number,
  seed: number,
  colour: string,
  haze: string,
  lit = '#FFE3A6',
): string {
  const random = randomFrom(seed);
  const fill = fade(colour, haze);
  let drawn = '';
  for (let x = -10; x < width; ) {
    const wide = random(height * 0.13, height * 0.27);
    // The power pushes heights down, so tall towers are rare: a draw of 0.7 gives about 0.63 of
    // `height`, and the lowest draw of 0.35 about 0.26.
    const tall = height * random(0.35, 1) ** 1.3;
    // The last window ends at 7 × columns from the tower's left side, which rounding down keeps
    // within `wide`.
    const columns = Math.floor(wide / 7);
    drawn += rect(x, base - tall, wide, tall, fill, 'rx="1.5"');
    if (random() > 0.7)
      drawn += rect(x + wide / 2 - 0.8, base - tall - height * 0.12, 1.6, height * 0.12, colour);
    // Stops short of the foot: a tower 50 high gets 4 rows, the last ending 37 below its top. At
    // 18 or less there are none.
    for (let row = 0; row < tall / 9 - 2; row++) {
      for (let column = 0; column < columns; column++) {
        if (random() > 0.72)
          drawn += rect(
            x + 4 + column * 7,
            base - tall + 6 + row * 9,
            3,
            4,
            lit,
            `opacity="${random(0.35, 0.9)}"`,
          );
      }
    }
    // A negative gap lets neighbours overlap by up to 3.
    x += wide + random(-3, 5);
  }
  return drawn;
}

/** Mansard roofs and tall windows along a quay. */
export function mansardRow(width: number, base: number, seed: number): string {
  const random = randomFrom(seed);
  let drawn = '';
  for (let x = -20; x < width; ) {
    const wide = random(70, 110);
    const tall = random(62, 82);
    drawn += rect(x, base - tall, wide, tall, fade('#F6DCC0', '#C9A394'));
    drawn += path(
      `M${x - 2} ${base - tall}L${x + 6} ${base - tall - 24}L${x + wide - 6} ${base - tall - 24}L${x + wide + 2} ${base - tall}Z`,
      '#5E7480',
    );
    const windows = Math.floor(wide / 16);
    // Row 0 sits in the roof, 17 above the wall, and is shorter. The last row ends 59 below the
    // wall's top, which fits because walls are at least 62 high.
    for (let row = 0; row < 4; row++) {
      for (let column = 0; column < windows; column++) {
        const left = x + (wide / windows) * (column + 0.5) - 3;
        drawn += rect(
          left,
          base - tall - 17 + row * 21,
          6,
          row ? 13 : 10,
          random() > 0.7 ? '#FFD48A' : '#7E7480',
          'rx="1"',
        );
      }
    }
    drawn += rect(x + wide * 0.2, base - tall - 36, 8, 14, '#A9766A');
    x += wide + 1;
  }
  return drawn;
}

/** Tall narrow merchants' houses in bright paint, as they stand along northern harbours. */
export function harbourHouses(width: number, base: number, seed: number): string {
  const random = randomFrom(seed);
  const paints = ['#F2A63A', '#E8633F', '#2F8F9A', '#F7DDAE', '#C9483A', '#4FA9AE', '#FFC56B', '#E3826B'];
  let drawn = '';
  let paint = 0;
  for (let x = -24; x < width; ) {
    const wide = random(74, 104);
    const tall = random(150, 205);
    const gable = random(34, 52);
    const [columns, rows] = [wide > 90 ? 4 : 3, 5];
    // The index counts along the rows: with 4 columns, 7 is the last window of the second row. The
    // windows are made before the wall but joined after it, so they lie on top.
    const windows = times(columns * rows, (index) => {
      const left = x + (wide / columns) * ((index % columns) + 0.5) - 6;
      const top = base - tall + 12 + Math.floor(index / columns) * ((tall - 14) / rows);
      return rect(
        left,
        top,
        12,
        19,
        random() > 0.55 ? '#FFE9AE' : '#29505C',
        'stroke="#FFF8EC" stroke-width="2"',
      );
    });
    drawn +=
      path(
        `M${x - 3} ${base - tall}L${x + wide * 0.22} ${base - tall - gable}L${x + wide * 0.78} ${base - tall - gable}L${x + wide + 3} ${base - tall}Z`,
        fade('#B85A42', '#8A4038'),
      ) +
      rect(x, base - tall, wide, tall, fade(paints[paint % paints.length] ?? '#F2A63A', '#B9705A')) +
      rect(
        x + wide / 2 - 9,
        base - tall - gable * 0.62,
        18,
        20,
        '#FFE9AE',
        'stroke="#FFF8EC" stroke-width="2.5"',
      ) +
      rect(x + wide * 0.26, base - tall - gable - 14, 9, 18, '#8A4038') +
      windows;
    // Paints go in turn and ignore the seed; the ninth house has the first one's colour, and
    // neighbours always differ.
    paint += 1;
    x += wide + 1;
  }
  return drawn;
}
