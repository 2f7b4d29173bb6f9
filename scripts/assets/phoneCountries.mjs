// Makes the phone input's flags and its table of dial codes in src/assets/resourcesPhoneInput/.
// npm install --prefix <folder> flag-icons@7 libphonenumber-js, then ASSET_TOOLS=<folder> node scripts/assets/phoneCountries.mjs

import { readFileSync, writeFileSync } from 'node:fs';
import { svg } from './brand.mjs';
import { writePictures } from './raster.mjs';
import { assetsPath, tool, toolPath } from './tools.mjs';

const FLAGS =
  'ad ae af ag ai al am ao ar as at au aw ax az ba bb bd be bf bg bh bi bj bl bm bn bo bq br bs bt bw by bz ca cc cd cf cg ch ci ck cl cm cn co cr cu cv cw cx cy cz de dj dk dm do dz ec ee eg eh er es et fi fj fk fm fo fr ga gb gd ge gf gg gh gi gm gn gp gq gr gt gu gw gy hk hn hr ht hu id ie il im in io iq ir is it je jm jo jp ke kg kh ki km kn kp kr ks kw ky kz la lb lc li lk lr ls lt lu lv ly ma mc md me mf mg mh mk ml mm mn mo mp mq mr ms mt mu mv mw mx my mz na nc ne nf ng ni nl no np nr nu nz om pa pe pf pg ph pk pl pm pr ps pt pw py qa re ro rs ru rw sa sb sc sd se sg sh si sj sk sl sm sn so sr ss st sv sx sy sz tc td tg th tj tk tl tm tn to tr tt tv tw tz ua ug us uy uz va vc ve vg vi vn vu wf ws ye yt za zm zw'.split(
    ' ',
  );

// Kosovo goes by two codes; the drawings know one of them.
const drawing = (code) =>
  readFileSync(toolPath(`flag-icons/flags/4x3/${code === 'ks' ? 'xk' : code}.svg`), 'utf8');

// Rounded, with a hairline that keeps white flags apart from a white page.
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

await writePictures(FLAGS.map(flag));

const imports = FLAGS.map((code) => `import ${code.toUpperCase()} from './images/${code}.png';`);
const entries = FLAGS.map((code) => `  ${code}: ${code.toUpperCase()},`);
writeFileSync(
  assetsPath('resourcesPhoneInput/flags/flags.ts'),
  `import type { ImageSourcePropType } from 'react-native';
${imports.join('\n')}

/** Flag by lower-case two-letter country code. */
export const flags: Record<string, ImageSourcePropType | undefined> = {
${entries.join('\n')}
};
`,
);

const { getCountries, getCountryCallingCode } = await tool('libphonenumber-js');
const names = new Intl.DisplayNames('en', { type: 'region' });
const notCountries = ['AC', 'TA'];
const countries = getCountries()
  .filter((code) => !notCountries.includes(code))
  .sort((a, b) => names.of(a).localeCompare(names.of(b), 'en'))
  .map((code) => `  { iso2: '${code.toLowerCase()}', dialCode: '${getCountryCallingCode(code)}' },`);
writeFileSync(
  assetsPath('resourcesPhoneInput/dataCountries.ts'),
  `export interface PhoneCountry {
  /** Two letters, lower case. */
  iso2: string;
  /** Digits without "+". */
  dialCode: string;
}

/** In the order of their English names. */
export const dataCountries: readonly PhoneCountry[] = [
${countries.join('\n')}
];
`,
);
