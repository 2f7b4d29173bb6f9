import { colours } from './palette';
import {
  alpha,
  circle,
  ellipse,
  fade,
  group,
  path,
  place,
  radial,
  randomFrom,
  rect,
  stroke,
  times,
} from './svg';

const lanternColours = ['#FF7A59', '#F9A51A', '#E8503F', '#FFC24D', '#1FA6A0'] as const;

/** A lit silk lantern hanging from its origin, about 50 tall. */
export function lantern(colour: string): string {
  const silk = radial(['#FFF3C9 0%', `${colour} 55%`, `${colour} 100%`]);
  return (
    circle(
      0,
      24,
      62,
      radial([`${alpha(colour, 0.5)} 0%`, `${alpha(colour, 0.14)} 50%`, `${alpha(colour, 0)} 100%`]),
    ) +
    stroke('M0 0L0 8', '#5B3A2E', 1.5) +
    ellipse(0, 24, 19, 16, silk) +
    [6, 13]
      .map((rx) => ellipse(0, 24, rx, 16, 'none', 'stroke="#7E2F22" stroke-width="0.8" opacity="0.5"'))
      .join('') +
    rect(-7, 6, 14, 4, '#6E3A2A', 'rx="1.5"') +
    rect(-7, 38, 14, 4, '#6E3A2A', 'rx="1.5"') +
    stroke('M-3 42L-3 54M0 42L0 58M3 42L3 54', colour, 1.3)
  );
}

/** Lanterns on a line that sags from one edge of the picture to the other. */
export function lanternString(width: number, y: number, sag: number, count: number, seed: number): string {
  const random = randomFrom(seed);
  const hang = (x: number) => y + sag * 4 * (x / width) * (1 - x / width);
  return (
    stroke(`M-10 ${y}Q${width / 2} ${y + sag * 2} ${width + 10} ${y}`, '#12303A', 2) +
    times(count, (index) => {
      const x = ((index + 0.5) / count) * width;
      return place(
        lantern(lanternColours[Math.floor(random(0, 5))] ?? colours.coral),
        x,
        hang(x),
        random(0.85, 1.25),
        random(-4, 4),
      );
    })
  );
}

/** A curved tile roof over `width`, its ridge `height` above the eaves at the origin. */
export function tileRoof(width: number, height: number, fill = fade('#8A4B3A', '#5A2E2A')): string {
  const half = width / 2;
  const rows = times(
    Math.floor(width / 7),
    (index) => `M${-half * 0.86 + index * 7 * 0.86} ${-height}L${-half + index * 7} -1`,
  );
  return (
    path(
      `M${-half - 8} 2C${-half * 0.95} ${-height * 0.3} ${-half * 0.9} ${-height * 0.7} ${-half * 0.86} ${-height}L${half * 0.86} ${-height}C${half * 0.9} ${-height * 0.7} ${half * 0.95} ${-height * 0.3} ${half + 8} 2Z`,
      fill,
    ) +
    stroke(rows, '#3E201F', 1.2, 'opacity="0.35"') +
    rect(-half * 0.9, -height - 4, width * 0.9, 5, '#4A2725', 'rx="2"')
  );
}

/** A row of old merchants' houses, doors lit, standing on `base`. */
export function townHouses(width: number, base: number, seed: number): string {
  const random = randomFrom(seed);
  const walls = ['#E9A94B', '#D9923F', '#EDBB67', '#C9823C', '#E3A05A'];
  const lit = fade('#FFE9AE', '#FFB84D');
  const houses: string[] = [];
  for (let x = -30; x < width; ) {
    const wide = random(112, 168);
    const storeys = random() > 0.35 ? 2 : 1;
    const tall = storeys * 62 + random(0, 12);
    const wall = walls[Math.floor(random(0, walls.length))] ?? '#E9A94B';
    const bays = wide > 140 ? 3 : 2;
    const bay = wide / bays;
    const opening = (index: number, top: number, high: number, glow: boolean) =>
      rect(x + bay * (index + 0.5) - 13, top, 26, high, glow ? lit : '#59362D', 'rx="2"') +
      stroke(
        `M${x + bay * (index + 0.5)} ${top}v${high}M${x + bay * (index + 0.5) - 13} ${top + high * 0.4}h26`,
        '#6B3E2C',
        2,
      );
    houses.push(
      rect(x, base - tall, wide, tall, fade(wall, '#9C5D38')) +
        times(bays, (index) => opening(index, base - 48, 48, random() > 0.25)) +
        (storeys === 2 ? times(bays, (index) => opening(index, base - tall + 16, 32, random() > 0.35)) : '') +
        (storeys === 2 ? place(tileRoof(wide + 4, 13), x + wide / 2, base - 56) : '') +
        place(tileRoof(wide + 10, random(30, 42)), x + wide / 2, base - tall + 2) +
        times(bays + 1, (index) =>
          place(
            lantern(lanternColours[Math.floor(random(0, 5))] ?? colours.coral),
            x + bay * index,
            base - 55,
            0.42,
          ),
        ),
    );
    x += wide + 2;
  }
  return houses.join('');
}

/** A rowing boat with a lantern at the bow, its waterline at (x, y). */
export function sampan(x: number, y: number, scale: number, flip = false): string {
  const rower =
    path('M-62 -8C-64 -30 -58 -42 -50 -42C-42 -42 -38 -28 -38 -8Z', '#173D47') +
    path('M-70 -46L-50 -62L-30 -46C-40 -42 -60 -42 -70 -46Z', '#E8C78B') +
    stroke('M-42 -30L-8 8', '#2A1E1C', 3);
  const hull = path(
    'M-100 -14C-70 -4 60 -4 104 -18C96 4 70 12 40 12L-60 12C-84 12 -96 2 -100 -14Z',
    fade('#6B4332', '#2A1B1C'),
  );
  const light = ellipse(40, 26, 90, 10, radial(['#FFC86B99 0%', '#FFC86B00 100%']));
  return place(
    group(
      light +
        rower +
        stroke('M62 -8L62 -52', '#2A1E1C', 2.5) +
        place(lantern('#F9A51A'), 62, -52, 0.6) +
        place(lantern('#FF7A59'), 20, -34, 0.5) +
        hull,
    ),
    x,
    y,
    scale,
    0,
    flip,
  );
}
