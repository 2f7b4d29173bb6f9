// Makes the phone input's flags and its table of dial codes in src/assets/resourcesPhoneInput/.
// npm install --prefix <folder> flag-icons@7 libphonenumber-js, then ASSET_TOOLS=<folder> node scripts/assets/phoneCountries.mjs

import { readFileSync, writeFileSync } from 'node:fs';
import { svg } from './brand.mjs';
import { writePictures } from './raster.mjs';
import { assetsPath, tool, toolPath } from './tools.mjs';

/**
 * Each code names both the drawing and the PNG, except that 'ks' is drawn from xk.svg and still
 * saved as ks.png. A code without a drawing throws.
 */
const FLAGS =
  'ad ae af ag ai al am ao ar as at au aw ax az ba bb bd be bf bg bh bi bj bl bm bn bo bq br bs bt bw by bz ca cc cd cf cg ch ci ck cl cm cn co cr cu cv cw cx cy cz de dj dk dm do dz ec ee eg eh er es et fi fj fk fm fo fr ga gb gd ge gf gg gh gi gm gn gp gq gr gt gu gw gy hk hn hr ht hu id ie il im in io iq ir is it je jm jo jp ke kg kh ki km kn kp kr ks kw ky kz la lb lc li lk lr ls lt lu lv ly ma mc md me mf mg mh mk ml mm mn mo mp mq mr ms mt mu mv mw mx my mz na nc ne nf ng ni nl no np nr nu nz om pa pe pf pg ph pk pl pm pr ps pt pw py qa re ro rs ru rw sa sb sc sd se sg sh si sj sk sl sm sn so sr ss st sv sx sy sz tc td tg th tj tk tl tm tn to tr tt tv tw tz ua ug us uy uz va vc ve vg vi vn vu wf ws ye yt za zm zw'.split(
    ' ',
  );

// Kosovo goes by two codes; the drawings know one of them.
const drawing = (code) =>
  readFileSync(toolPath(`flag-icons/flags/4x3/${code === 'ks' ? 'xk' : code}.svg`), 'utf8');

// Flags are rounded, with a hairline that keeps white ones apart from a white page.
const flag = (code) => ({
  path: `resourcesPhoneInput/flags/images/${code}.png`,
  width: 60,
  height: 45,
  svg: svg(
    60,
    45,
    `<clipPath id="frame"><rect width="60" height="45" rx="5"/></clipPath>
     <g clip-path="url(#frame)">${drawing(code).replace('<svg ', '<svg width="60" height="45" ')}</g>
     <rect x=".5" y=".5" width="59" height="44" rx="4.5" fill="none" stroke="#000" stroke-opacity=".15"/>`,
  ),
});

// map() reads the drawings before the browser starts, so a missing one stops the script with no
// flag written.
await writePictures(FLAGS.map(flag));

const { getCountries, getCountryCallingCode } = await tool('libphonenumber-js');
/**
 * Serves the sorting only; the names are not written out.
 */
const names = new Intl.DisplayNames('en', { type: 'region' });
/**
 * Ascension Island and Tristan da Cunha, which ISO counts under Saint Helena.
 */
const notCountries = ['AC', 'TA'];
/**
 * The codes stay in upper case until the last step, as the lookups expect. Vietnam ends up as
 * 'vn84', which the written file cuts after two letters.
 */
const countries = getCountries()
  .filter((code) => !notCountries.includes(code))
  .sort((a, b) => names.of(a).localeCompare(names.of(b), 'en'))
  .map((code) => code.toLowerCase() + getCountryCallingCode(code));
const PER_LINE = 18;
/**
 * Keeps one entry per line just to count the lines: 40 countries would leave positions 0, 18 and
 * 36, so three lines of 18, 18 and 4.
 */
const lines = countries
  .filter((_, position) => position % PER_LINE === 0)
  .map((_, line) => countries.slice(line * PER_LINE, (line + 1) * PER_LINE).join(' '));
// Backticks and the backslash are escaped so that they reach the written file as they are.
writeFileSync(
  assetsPath('resourcesPhoneInput/dataCountries.ts'),
  `export interface PhoneCountry {
  /** Two letters, lower case. */
  iso2: string;
  /** Digits without "+". */
  dialCode: string;
}

/** Countries with their dial codes, in the order of their English names. */
const countries = \`
${lines.join('\n')}
\`;

export const dataCountries: readonly PhoneCountry[] = countries
  .trim()
  .split(/\\s+/)
  .map((entry) => ({ iso2: entry.slice(0, 2), dialCode: entry.slice(2) }));
`,
);
