// Draws the icon font and its record: src/assets/fonts/icomoon.ttf, selection.json.
// npm install --prefix <folder> svgicons2svgfont@15 svg2ttf@6 @mdi/svg, then ASSET_TOOLS=<folder> node scripts/assets/iconFont.mjs

import { writeFileSync } from 'node:fs';
import { Readable } from 'node:stream';
import { text } from 'node:stream/consumers';
import { assetsPath, iconPath, tool } from './tools.mjs';

/**
 * Goes into both the font and selection.json, so that the two agree on the name.
 */
const FAMILY = 'icomoon';
/**
 * Lies in Unicode's private use area, so no letter of a real text falls on an icon. webFonts.mjs
 * keeps that area up to U+F8FF.
 */
const FIRST_CODE = 0xe900;

// Glyph name, drawing, degrees to turn it by. A glyph's code point is its place in this list: add new ones at the end.
// Browsers have a smaller copy of the font: run webFonts.mjs afterwards.
const GLYPHS = [
  ['add_money', 'cash-plus'],
  ['add_round', 'plus-circle-outline'],
  ['adults', 'human-male'],
  ['aircraft-take-off', 'airplane-takeoff'],
  ['arrow_drop_down', 'menu-down'],
  ['arrow_drop_up', 'menu-up'],
  ['baby', 'baby-face'],
  ['bank', 'bank'],
  ['btn_edit_gray', 'pencil'],
  ['Calendar-1', 'calendar-month'],
  ['calendar-day', 'calendar-today'],
  ['card', 'credit-card-outline'],
  ['checkbox-checked', 'checkbox-marked'],
  ['checkbox-unchecked', 'checkbox-blank-outline'],
  ['cheveron-left', 'chevron-left'],
  ['cheveron-right', 'chevron-right'],
  ['chevron-thin-down', 'chevron-down'],
  ['chevron-thin-right', 'chevron-right'],
  ['children', 'human-child'],
  ['close', 'close'],
  ['close_round', 'close-circle'],
  ['confirm', 'clipboard-check'],
  ['directional', 'swap-vertical'],
  ['down_coll', 'chevron-down'],
  ['edit_border', 'text-box-edit-outline'],
  ['edit_square', 'square-edit-outline'],
  ['exclamation-solid', 'alert-circle'],
  ['eye', 'eye'],
  ['eye-blocked', 'eye-off'],
  ['facial', 'face-recognition'],
  ['fingerprint', 'fingerprint'],
  ['Group-24', 'calendar-check'],
  ['header_press_left', 'arrow-left'],
  ['ic_email', 'email'],
  ['info', 'information-outline'],
  ['location', 'map-marker'],
  ['log-out', 'logout'],
  ['menu', 'menu'],
  ['minus', 'minus'],
  ['notifi_active', 'bell'],
  ['notifi_checkin', 'check-decagram'],
  ['one-click', 'gesture-tap'],
  ['pay', 'cash-minus'],
  ['planes_gray', 'airplane'],
  ['planes_right_black', 'airplane', 45],
  ['plus', 'plus'],
  ['promotion', 'sale'],
  ['qr_code', 'qrcode'],
  ['radio_button_checked', 'radiobox-marked'],
  ['search', 'magnify'],
  ['seat', 'seat-passenger'],
  ['shopping-cart', 'cart'],
  ['Subtract', 'home'],
  ['tag', 'tag'],
  ['tick', 'check-bold'],
  ['tick_complete', 'check-circle'],
  ['time', 'clock-outline'],
  ['up_coll', 'chevron-up'],
  ['up_plane', 'airplane-takeoff'],
  ['user', 'account'],
  ['user-circle', 'account-circle'],
  ['user_check', 'account-check'],
  ['users', 'account-group'],
  ['Vector-1', 'ticket-percent'],
  ['Vector-2', 'account-multiple'],
  ['Vector-3', 'bag-suitcase'],
  ['Vector-4', 'dots-horizontal'],
  ['aircraft-landing', 'airplane-landing'],
  ['dollar', 'currency-usd'],
  ['email', 'email-outline'],
  ['earth', 'earth'],
  ['heart', 'heart'],
  ['heart-outline', 'heart-outline'],
  ['reload', 'refresh'],
  ['dots-vertical', 'dots-vertical'],
  ['save_to_phone', 'cellphone-arrow-down'],
  ['wallet', 'wallet'],
  ['human-wheelchair', 'human-wheelchair'],
  ['playlist-add', 'playlist-plus'],
  ['lock', 'lock'],
];

/**
 * This package exports its class by name, the next one its function as the default.
 */
const { SVGIcons2SVGFontStream } = await tool('svgicons2svgfont');
const { default: svg2ttf } = await tool('svg2ttf');

/**
 * Takes glyphs in and gives the text of an SVG font out. The drawings share a square of 24 units,
 * so they are scaled alike to the height of 1024.
 */
const font = new SVGIcons2SVGFontStream({
  fontName: FAMILY,
  fontHeight: 1024,
  normalize: true,
  // Keeps the stream's progress messages off the console.
  log: () => {},
});
/**
 * Starts to collect the output before the first glyph goes in. The promise settles only after
 * font.end(), so awaiting it here would stop the script for good.
 */
const drawn = text(font);
// The code follows from the index: 'planes_right_black' is at index 44 (0x2C), so it gets 0xE92C
// and its drawing is turned by 45 degrees.
GLYPHS.forEach(([name, drawing, turn = 0], index) => {
  // Turns about 12 12, the middle of the square. Without that centre the drawing would swing
  // around the corner and partly out of view.
  const path = `<path transform="rotate(${turn} 12 12)" d="${iconPath(drawing)}"/>`;
  const glyph = Readable.from([`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24">${path}</svg>`]);
  // The font stream reads name and code from here, so this must be set before the write.
  glyph.metadata = { name, unicode: [String.fromCodePoint(FIRST_CODE + index)] };
  font.write(glyph);
});
// Without this the collected text never completes.
font.end();

// A fixed time stamp gives the same bytes at every run.
const { buffer } = svg2ttf(await drawn, { ts: 0 });
// webFonts.mjs reads this file for the browsers' copy.
writeFileSync(assetsPath('fonts/icomoon.ttf'), buffer);

/**
 * Has the layout of an IcoMoon selection, cut down to names, codes and family. The codes are
 * counted as in the loop above; if the two sums differed, a name would show another icon.
 */
const record = {
  IcoMoonType: 'selection',
  icons: GLYPHS.map(([name], index) => ({ properties: { name, code: FIRST_CODE + index } })),
  preferences: { fontPref: { metadata: { fontFamily: FAMILY } } },
};
writeFileSync(assetsPath('fonts/selection.json'), `${JSON.stringify(record, null, 2)}\n`);
