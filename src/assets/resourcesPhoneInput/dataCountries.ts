/**
 * Turns a compact text into a list of countries, once, when the module loads. An entry is the two
 * letters followed directly by the dial code: "af93" becomes `iso2` "af" and `dialCode` "93". A
 * dial code doesn't identify a country, as "ca1" and "us1" show, so look up by `iso2` where one
 * country is meant.
 */
export interface PhoneCountry {
  /** Two letters, lower case. */
  iso2: string;
  /** Digits without "+". */
  dialCode: string;
}

/** Countries with their dial codes, in the order of their English names. */
const countries = `
af93 ax358 al355 dz213 as1 ad376 ao244 ai1 ag1 ar54 am374 aw297 au61 at43 az994 bs1 bh973 bd880
bb1 by375 be32 bz501 bj229 bm1 bt975 bo591 ba387 bw267 br55 io246 vg1 bn673 bg359 bf226 bi257 kh855
cm237 ca1 cv238 bq599 ky1 cf236 td235 cl56 cn86 cx61 cc61 co57 km269 cg242 cd243 ck682 cr506 ci225
hr385 cu53 cw599 cy357 cz420 dk45 dj253 dm1 do1 ec593 eg20 sv503 gq240 er291 ee372 sz268 et251 fk500
fo298 fj679 fi358 fr33 gf594 pf689 ga241 gm220 ge995 de49 gh233 gi350 gr30 gl299 gd1 gp590 gu1 gt502
gg44 gn224 gw245 gy592 ht509 hn504 hk852 hu36 is354 in91 id62 ir98 iq964 ie353 im44 il972 it39 jm1
jp81 je44 jo962 kz7 ke254 ki686 xk383 kw965 kg996 la856 lv371 lb961 ls266 lr231 ly218 li423 lt370 lu352
mo853 mg261 mw265 my60 mv960 ml223 mt356 mh692 mq596 mr222 mu230 yt262 mx52 fm691 md373 mc377 mn976 me382
ms1 ma212 mz258 mm95 na264 nr674 np977 nl31 nc687 nz64 ni505 ne227 ng234 nu683 nf672 kp850 mk389 mp1
no47 om968 pk92 pw680 ps970 pa507 pg675 py595 pe51 ph63 pl48 pt351 pr1 qa974 re262 ro40 ru7 rw250
ws685 sm378 st239 sa966 sn221 rs381 sc248 sl232 sg65 sx1 sk421 si386 sb677 so252 za27 kr82 ss211 es34
lk94 bl590 sh290 kn1 lc1 mf590 pm508 vc1 sd249 sr597 sj47 se46 ch41 sy963 tw886 tj992 tz255 th66
tl670 tg228 tk690 to676 tt1 tn216 tr90 tm993 tc1 tv688 vi1 ug256 ua380 ae971 gb44 us1 uy598 uz998
vu678 va39 ve58 vn84 wf681 eh212 ye967 zm260 zw263
`;

/**
 * The text starts and ends with a line break. Without `trim` the split would give an empty entry
 * at both ends, and so two countries without letters or code. Splitting at any run of white space
 * lets the lines be wrapped anywhere between entries.
 */
export const dataCountries: readonly PhoneCountry[] = countries
  .trim()
  .split(/\s+/)
  .map((entry) => ({ iso2: entry.slice(0, 2), dialCode: entry.slice(2) }));
