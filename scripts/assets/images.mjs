// Draws the app's own pictures into src/assets/images/.
// npm install --prefix <folder> @mdi/svg, then ASSET_TOOLS=<folder> node scripts/assets/images.mjs

import { writeFileSync } from 'node:fs';
import { badges } from './badges.mjs';
import { colours, logo, sign, svg, tern } from './brand.mjs';
import { writePictures } from './raster.mjs';
import { cloudBank, cloudySky, dusk } from './scenes.mjs';
import { assetsPath, iconPath } from './tools.mjs';

const { deepSea, dark, lagoon, amber, coral, ink } = colours;

/**
 * Sets no fill, so the path takes that of the group in icon(). A transform works from right to
 * left: 'translate(7 -1) scale(.7) rotate(45 12 12)' turns the drawing about its centre, shrinks
 * it towards the corner and then moves it, which brings the centre from 12 12 to 8.4 8.4 and on to
 * 15.4 7.4.
 */
const path = (name, transform = '') => `<path transform="${transform}" d="${iconPath(name)}"/>`;

/** A picture of one colour, so that a screen can tint it. */
const icon = (file, drawing, fill = deepSea) => ({
  path: `images/common/${file}.png`,
  width: 96,
  height: 96,
  svg: svg(24, 24, `<g fill="${fill}">${drawing}</g>`),
});

/**
 * One of the 24 units is four pixels here. In the round trip the second plane is turned by -135
 * degrees, half a turn from the first one's 45, and its centre lands at 8.4 16.6, so the two lie
 * almost opposite each other around the middle. The social signs pass ink in place of the usual
 * deepSea.
 */
const icons = [
  icon('ic_expand_square', path('fullscreen')),
  icon('ic_download', path('tray-arrow-down')),
  icon('iconFlight', path('airplane', 'rotate(45 12 12)')),
  icon(
    'ic_flight_round_trip',
    path('airplane', 'translate(7 -1) scale(.7) rotate(45 12 12)') +
      path('airplane', 'translate(0 8.2) scale(.7) rotate(-135 12 12)'),
  ),
  icon('home', path('home')),
  icon('map_marker', path('map-marker-check')),
  icon('menu', path('menu')),
  icon('plane', path('airplane')),
  icon('slider', path('tune-variant')),
  icon('suitcase', path('bag-suitcase')),
  icon('user_icon', path('account')),
  icon('arrow_right', path('arrow-right')),
  icon('ic_service_default', path('star-four-points')),
  icon('ic_seats', path('seat-recline-extra')),
  icon('ic_baggage', path('bag-checked')),
  icon('ic_meals', path('silverware-fork-knife')),
  icon('ic_media', path('headphones')),
  icon('ic_priority_checkin', path('clock-fast')),
  icon('ic_add_to_cart', path('cart-plus')),
  icon('ic_basic_luggage', path('bag-suitcase')),
  icon(
    'ic_over_luggage',
    path('bag-suitcase', 'translate(3.6 -1.2) scale(.7)') +
      path('arrow-expand-horizontal', 'translate(2.4 10.4) scale(.8)'),
  ),
  icon('social_apple', path('apple'), ink),
  icon('social_facebook', path('facebook'), ink),
  icon('social_google', path('google'), ink),
];

/** A seat from above. Its own colour lies behind the picture and shows through the cushion. */
const seat = {
  path: 'images/common/ic_seat_base.png',
  width: 120,
  height: 120,
  svg: svg(
    100,
    100,
    `<path d="M12 44V28C12 12 22 3 38 3H62C78 3 88 12 88 28V44" fill="none" stroke="${ink}" stroke-opacity=".3" stroke-width="3"/>
     <path d="M28 22H72" fill="none" stroke="${ink}" stroke-opacity=".3" stroke-width="4" stroke-linecap="round"/>
     <path d="M4 42A6 6 0 0 1 16 42V70C16 79 21 84 30 84H70C79 84 84 79 84 70V42A6 6 0 0 1 96 42V74C96 89 87 97 73 97H27C13 97 4 89 4 74Z" fill="#7E9BA1"/>`,
  ),
};

/**
 * Dashes of length 0 with round ends come out as dots 6 units wide, one every 12. The first is
 * centred at 6 and the last at 174, which leaves 3 units free at either end, half a gap. Copies
 * set side by side therefore continue the row evenly.
 */
const dottedLine = {
  path: 'images/common/dotted_line.png',
  width: 180,
  height: 12,
  svg: svg(
    180,
    12,
    `<path d="M6 6H180" stroke="${deepSea}" stroke-width="6" stroke-linecap="round" stroke-dasharray="0 12"/>`,
  ),
};

/**
 * Has a name because it is used twice: as a PNG in the list below and as public/logo.svg at the
 * end of the script.
 */
const whiteLogo = logo('#fff', '#fff', '#fff');
/**
 * 960 by 240 keeps the four to one of the 400 by 100 drawing. Another ratio would leave empty
 * strips, as the browser fits a drawing into the picture without distorting it.
 */
const logos = [
  { path: 'images/logo_airline.png', width: 960, height: 240, svg: whiteLogo },
  { path: 'images/logo_airline_color.png', width: 960, height: 240, svg: logo(deepSea, amber, deepSea) },
];

/**
 * The sign is centred by giving (100 - size) / 2 for x and y: a size of 66 goes to 17, one of 50
 * to 25. At 50 it spans 25 to 75, inside the middle two thirds. Pictures without a background
 * shape stay transparent, because the screenshots leave out the page's white.
 */
const appIcons = [
  {
    path: 'images/app/icon.png',
    width: 1024,
    height: 1024,
    svg: svg(100, 100, `<path fill="${deepSea}" d="M0 0H100V100H0Z"/>${sign('#fff', amber, 17, 17, 66)}`),
  },
  // Android cuts its icons out of the middle two thirds.
  {
    path: 'images/app/adaptive_icon.png',
    width: 1024,
    height: 1024,
    svg: svg(100, 100, sign('#fff', amber, 25, 25, 50)),
  },
  {
    path: 'images/app/monochrome_icon.png',
    width: 1024,
    height: 1024,
    svg: svg(100, 100, sign('#fff', '#fff', 25, 25, 50)),
  },
  {
    path: '../../public/favicon.png',
    width: 64,
    height: 64,
    svg: svg(
      100,
      100,
      `<rect width="100" height="100" rx="22" fill="${deepSea}"/>${sign('#fff', amber, 11, 11, 78)}`,
    ),
  },
  {
    path: 'images/app/splash_icon.png',
    width: 600,
    height: 600,
    svg: svg(100, 100, sign('#fff', amber, 20, 20, 60)),
  },
];

/**
 * The three scenes are drawn 390 units wide and saved at double size: 844 units of height become
 * 1688 pixels, 169 become 338 and 203 become 406. Whoever changes a scene's height in scenes.mjs
 * must change it here too.
 */
const decoration = [
  { path: 'images/bg_splash.png', width: 780, height: 1688, svg: dusk },
  { path: 'images/bg_cloud.png', width: 780, height: 338, svg: cloudBank },
  { path: 'images/bg_cloud2.png', width: 780, height: 406, svg: cloudySky },
  {
    path: 'images/Slogan.png',
    width: 720,
    height: 200,
    svg: svg(
      360,
      100,
      `<text x="180" y="46" fill="${deepSea}" font-family="Lexend" font-size="33" text-anchor="middle">The coast is calling</text>
       <path d="M120 74C140 62 160 62 180 70C200 78 220 78 240 66C222 84 200 86 180 77C160 68 140 70 120 74Z" fill="${amber}"/>`,
    ),
  },
  // The right end of a sheet's coloured title bar.
  {
    path: 'images/BottomSmallView.png',
    width: 608,
    height: 180,
    svg: svg(
      304,
      90,
      `<path d="M0 90C60 90 80 40 140 40S230 74 304 30V90Z" fill="#fff" fill-opacity=".1"/>
       <path d="M60 90C120 92 140 62 190 62S260 84 304 58V90Z" fill="#fff" fill-opacity=".14"/>
       ${tern('rgba(255,255,255,.28)', 132, 6, 56)}`,
    ),
  },
  // A ribbon's end, and the fold below its other end.
  {
    path: 'images/endLogo.png',
    width: 192,
    height: 192,
    svg: svg(
      100,
      100,
      `<circle cx="50" cy="50" r="47" fill="#fff"/><circle cx="50" cy="50" r="42" fill="${deepSea}"/>${sign('#fff', amber, 22, 21, 56)}`,
    ),
  },
  {
    path: 'images/vector.png',
    width: 48,
    height: 48,
    svg: svg(10, 10, `<path d="M0 0H10V10Z" fill="${dark}"/>`),
  },
  {
    path: 'images/ic_special_offer.png',
    width: 105,
    height: 105,
    svg: svg(24, 24, `<path fill="${coral}" d="${iconPath('sale')}"/>`),
  },
  {
    path: 'images/canopo.png',
    width: 360,
    height: 96,
    svg: svg(
      150,
      40,
      `<path transform="translate(2 2) scale(1.5)" fill="${lagoon}" d="${iconPath('leaf')}"/>
       <text x="44" y="29" fill="${deepSea}" font-family="Lexend" font-size="25">Canopo</text>`,
    ),
  },
];

// One browser draws the whole list in turn, so if two entries had the same path the later would
// stay. A picture that fails ends the script before the logo below is written.
await writePictures([...icons, seat, dottedLine, ...logos, ...appIcons, ...decoration, ...badges]);
// Each start in a browser loads it, and the drawing is a sixth of the picture.
writeFileSync(assetsPath('../../public/logo.svg'), whiteLogo);
