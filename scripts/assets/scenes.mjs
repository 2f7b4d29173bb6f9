// Skies and coast, in flat layers of the airline's colours.

import { colours, svg, tern } from './brand.mjs';

/**
 * A colour changed in brand.mjs reaches these scenes at the next run of images.mjs. The hex values
 * written out below, such as the middle stops of the evening sky, do not follow and have to be
 * matched by eye.
 */
const { deepSea, dark, lagoon, amber, coral, sky } = colours;

/**
 * Runs from top to bottom of the shape it fills, not of the picture. The sea's shape goes from 714
 * to 844, so its stop at 0.3 lies at 753; the sky's covers all 844, so its last stop at 0.86 lies
 * near 726, just below the waterline. Stops are given from the top down, with opacity 1 unless a
 * third value is set. The id must match the url(#...) of the fill and be unique within its
 * drawing.
 */
const gradient = (id, stops) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1">${stops
    .map(
      ([offset, colour, opacity = 1]) =>
        `<stop offset="${offset}" stop-color="${colour}" stop-opacity="${opacity}"/>`,
    )
    .join('')}</linearGradient>`;

/** The splash: dark enough for white text down to the last light above the hills. */
export const dusk = svg(
  390,
  844,
  `<defs>
     ${gradient('air', [
       [0, dark],
       [0.42, deepSea],
       [0.62, '#1D6B7C'],
       [0.74, '#5B6F86'],
       [0.81, '#B97F80'],
       [0.86, '#F0A27C'],
     ])}
     ${gradient('sea', [
       [0, '#4C8288'],
       [0.3, '#1F6A72'],
       [1, dark],
     ])}
   </defs>
   <path d="M0 0H390V844H0Z" fill="url(#air)"/>
   <circle cx="276" cy="704" r="34" fill="${amber}"/>
   <path d="M0 700C40 684 66 664 102 672C146 682 170 708 236 716H0Z" fill="#235F6B"/>
   <path d="M390 684C360 682 346 708 300 716H390Z" fill="#235F6B"/>
   <path d="M0 714H390V844H0Z" fill="url(#sea)"/>
   <g stroke="${amber}" stroke-linecap="round" stroke-width="3" stroke-opacity=".75">
     <path d="M250 724H302M262 735H292M256 746H282M268 758H288"/>
   </g>
   <path d="M0 770C70 748 130 756 196 774S320 800 390 776V844H0Z" fill="${deepSea}"/>
   <path d="M0 806C80 790 150 800 220 812S330 824 390 808V844H0Z" fill="${dark}"/>
   ${tern('#fff', 250, 96, 84)}
   ${tern('rgba(255,255,255,.55)', 196, 168, 34)}
   ${tern('rgba(255,255,255,.4)', 160, 142, 24)}`,
);

/** White clouds with nothing behind them, to lie over a picture's lower edge. */
export const cloudBank = svg(
  390,
  169,
  `<path d="M0 92C22 66 58 66 76 84C92 44 150 38 172 74C196 54 232 60 244 84C262 56 318 50 336 84C352 72 376 74 390 88V169H0Z" fill="#fff" fill-opacity=".5"/>
   <path d="M0 122C16 98 52 96 68 114C88 88 130 88 146 112C164 94 198 96 210 116C232 82 290 82 306 114C326 98 362 98 390 118V169H0Z" fill="#fff"/>`,
);

/** A bright sky that ends in white cloud. */
export const cloudySky = svg(
  390,
  203,
  `<defs>${gradient('day', [
    [0, lagoon],
    [1, sky],
  ])}</defs>
   <path d="M0 0H390V203H0Z" fill="url(#day)"/>
   <circle cx="318" cy="52" r="22" fill="${coral}" fill-opacity=".9"/>
   ${tern('#fff', 58, 24, 62)}
   <path d="M0 118C24 90 62 92 80 110C98 72 152 68 174 102C198 82 232 88 246 110C266 82 318 78 338 110C354 98 376 100 390 112V203H0Z" fill="#fff" fill-opacity=".5"/>
   <path d="M0 150C16 126 52 124 68 142C88 116 130 116 146 140C164 122 198 124 210 144C232 110 290 110 306 142C326 126 362 126 390 146V203H0Z" fill="#fff"/>`,
);
