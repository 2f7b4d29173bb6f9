// Plain badges that name a card brand or a wallet, all of one size.

import { colours, svg } from './brand.mjs';

/**
 * The drawing is 72 by 48 units and the file 144 by 96 pixels, so one unit is two pixels. The
 * frame starts at 1 because its stroke reaches 0.75 beyond the rectangle and would be cut at 0.
 * Content comes after the frame and so lies on top.
 */
const badge = (file, content, background = '#fff') => ({
  path: `images/common/cards/${file}.png`,
  width: 144,
  height: 96,
  svg: svg(
    72,
    48,
    `<rect x="1" y="1" width="70" height="46" rx="7" fill="${background}" stroke="#C9D6D9" stroke-width="1.5"/>${content}`,
  ),
});

/**
 * y is the baseline, not the middle of the letters. `more` goes into the tag as raw attributes.
 */
const word = (text, fill, size, y = 30, more = '') =>
  `<text x="36" y="${y}" fill="${fill}" font-family="Lexend" font-size="${size}" text-anchor="middle" ${more}>${text}</text>`;

/**
 * The letter is centred at half the width of 15: x = 28.5 puts it at 36, the badge's middle.
 */
const letterStripe = (letter, x, fill) =>
  `<rect x="${x}" y="10" width="15" height="28" rx="4" fill="${fill}"/>
   <text x="${x + 7.5}" y="29" fill="#fff" font-family="Lexend" font-size="13" text-anchor="middle">${letter}</text>`;

/**
 * The first argument becomes the file name under images/common/cards/.
 */
export const badges = [
  badge('visa', word('VISA', '#1A3A8F', 22, 32, 'font-style="italic"')),
  badge(
    'mastercard',
    `<circle cx="28" cy="20" r="12" fill="#E5372B"/><circle cx="44" cy="20" r="12" fill="#F5A623" fill-opacity=".88"/>${word('mastercard', colours.ink, 8.5, 42)}`,
  ),
  badge('american-express', word('AMERICAN', '#fff', 11, 22) + word('EXPRESS', '#fff', 11, 35), '#2470B8'),
  badge(
    'jcb',
    letterStripe('J', 11, '#1B5FAE') + letterStripe('C', 28.5, '#C8293A') + letterStripe('B', 46, '#2C8C48'),
  ),
  badge(
    'upi',
    `<path d="M18 8H30L25 28H13Z" fill="#D5303E"/><path d="M32 8H44L39 28H27Z" fill="#1F5A94"/><path d="M46 8H58L53 28H41Z" fill="#1C8286"/>${word('UnionPay', colours.ink, 10, 41)}`,
  ),
  badge('paypal', word('PayPal', '#1B3F8B', 17, 30, 'font-style="italic"')),
  badge(
    'unknown',
    `<rect x="14" y="11" width="44" height="27" rx="4" fill="none" stroke="#8FA6AB" stroke-width="2.5"/><path d="M14 17H58V23H14Z" fill="#8FA6AB"/><path d="M20 31H32" stroke="#8FA6AB" stroke-width="2.5" stroke-linecap="round"/>`,
  ),
];
