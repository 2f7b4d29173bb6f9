// The airline's colours and its sign: a tern over one wave.

export const colours = {
  deepSea: '#0B5F66',
  dark: '#07434A',
  lagoon: '#0E8AA0',
  amber: '#F9A51A',
  coral: '#FF7A59',
  sand: '#F7EBDC',
  sky: '#BFE3EA',
  ink: '#16323A',
};

export const TERN =
  'M98 27C87 25 78 27 71 32C61 17 41 7 10 8C34 14 48 25 54 38C42 45 25 46 2 38C10 43 17 47 24 51C18 55 12 59 5 64C36 63 60 57 75 42C81 36 89 30 98 27Z';
export const WAVE = 'M4 84C20 72 35 71 50 79C65 87 80 86 96 74C82 90 64 95 49 87C34 79 20 79 4 84Z';

export const svg = (width, height, content) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${content}</svg>`;

/** The bird alone, in a square of 100 units, moved and scaled into place. */
export const tern = (fill, x = 0, y = 0, size = 100) =>
  `<path transform="translate(${x} ${y}) scale(${size / 100})" fill="${fill}" d="${TERN}"/>`;

/** The whole sign, in a square of 100 units, moved and scaled into place. */
export const sign = (bird, wave, x = 0, y = 0, size = 100) =>
  `${tern(bird, x, y, size)}<path transform="translate(${x} ${y}) scale(${size / 100})" fill="${wave}" d="${WAVE}"/>`;

/** Sign and name side by side, 400 by 100 units. */
export const logo = (bird, wave, name) =>
  svg(
    400,
    100,
    `${sign(bird, wave, 0, 2, 96)}<text x="112" y="71" fill="${name}" font-family="Lexend" font-size="64" textLength="284">Marenne</text>`,
  );
