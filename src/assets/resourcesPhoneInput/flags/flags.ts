import type { ImageSourcePropType } from 'react-native';
import AD from './images/ad.png';
import AE from './images/ae.png';
import AF from './images/af.png';
import AG from './images/ag.png';
import AI from './images/ai.png';
import AL from './images/al.png';
import AM from './images/am.png';
import AO from './images/ao.png';
import AR from './images/ar.png';
import AS from './images/as.png';
import AT from './images/at.png';
import AU from './images/au.png';
import AW from './images/aw.png';
import AX from './images/ax.png';
import AZ from './images/az.png';
import BA from './images/ba.png';
import BB from './images/bb.png';
import BD from './images/bd.png';
import BE from './images/be.png';
import BF from './images/bf.png';
import BG from './images/bg.png';
import BH from './images/bh.png';
import BI from './images/bi.png';
import BJ from './images/bj.png';
import BL from './images/bl.png';
import BM from './images/bm.png';
import BN from './images/bn.png';
import BO from './images/bo.png';
import BQ from './images/bq.png';
import BR from './images/br.png';
import BS from './images/bs.png';
import BT from './images/bt.png';
import BW from './images/bw.png';
import BY from './images/by.png';
import BZ from './images/bz.png';
import CA from './images/ca.png';
import CC from './images/cc.png';
import CD from './images/cd.png';
import CF from './images/cf.png';
import CG from './images/cg.png';
import CH from './images/ch.png';
import CI from './images/ci.png';
import CK from './images/ck.png';
import CL from './images/cl.png';
import CM from './images/cm.png';
import CN from './images/cn.png';
import CO from './images/co.png';
import CR from './images/cr.png';
import CU from './images/cu.png';
import CV from './images/cv.png';
import CW from './images/cw.png';
import CX from './images/cx.png';
import CY from './images/cy.png';
import CZ from './images/cz.png';
import DE from './images/de.png';
import DJ from './images/dj.png';
import DK from './images/dk.png';
import DM from './images/dm.png';
import DO from './images/do.png';
import DZ from './images/dz.png';
import EC from './images/ec.png';
import EE from './images/ee.png';
import EG from './images/eg.png';
import EH from './images/eh.png';
import ER from './images/er.png';
import ES from './images/es.png';
import ET from './images/et.png';
import FI from './images/fi.png';
import FJ from './images/fj.png';
import FK from './images/fk.png';
import FM from './images/fm.png';
import FO from './images/fo.png';
import FR from './images/fr.png';
import GA from './images/ga.png';
import GB from './images/gb.png';
import GD from './images/gd.png';
import GE from './images/ge.png';
import GF from './images/gf.png';
import GG from './images/gg.png';
import GH from './images/gh.png';
import GI from './images/gi.png';
import GM from './images/gm.png';
import GN from './images/gn.png';
import GP from './images/gp.png';
import GQ from './images/gq.png';
import GR from './images/gr.png';
import GT from './images/gt.png';
import GU from './images/gu.png';
import GW from './images/gw.png';
import GY from './images/gy.png';
import HK from './images/hk.png';
import HN from './images/hn.png';
import HR from './images/hr.png';
import HT from './images/ht.png';
import HU from './images/hu.png';
import ID from './images/id.png';
import IE from './images/ie.png';
import IL from './images/il.png';
import IM from './images/im.png';
import IN from './images/in.png';
import IO from './images/io.png';
import IQ from './images/iq.png';
import IR from './images/ir.png';
import IS from './images/is.png';
import IT from './images/it.png';
import JE from './images/je.png';
import JM from './images/jm.png';
import JO from './images/jo.png';
import JP from './images/jp.png';
import KE from './images/ke.png';
import KG from './images/kg.png';
import KH from './images/kh.png';
import KI from './images/ki.png';
import KM from './images/km.png';
import KN from './images/kn.png';
import KP from './images/kp.png';
import KR from './images/kr.png';
import KS from './images/ks.png';
import KW from './images/kw.png';
import KY from './images/ky.png';
import KZ from './images/kz.png';
import LA from './images/la.png';
import LB from './images/lb.png';
import LC from './images/lc.png';
import LI from './images/li.png';
import LK from './images/lk.png';
import LR from './images/lr.png';
import LS from './images/ls.png';
import LT from './images/lt.png';
import LU from './images/lu.png';
import LV from './images/lv.png';
import LY from './images/ly.png';
import MA from './images/ma.png';
import MC from './images/mc.png';
import MD from './images/md.png';
import ME from './images/me.png';
import MF from './images/mf.png';
import MG from './images/mg.png';
import MH from './images/mh.png';
import MK from './images/mk.png';
import ML from './images/ml.png';
import MM from './images/mm.png';
import MN from './images/mn.png';
import MO from './images/mo.png';
import MP from './images/mp.png';
import MQ from './images/mq.png';
import MR from './images/mr.png';
import MS from './images/ms.png';
import MT from './images/mt.png';
import MU from './images/mu.png';
import MV from './images/mv.png';
import MW from './images/mw.png';
import MX from './images/mx.png';
import MY from './images/my.png';
import MZ from './images/mz.png';
import NA from './images/na.png';
import NC from './images/nc.png';
import NE from './images/ne.png';
import NF from './images/nf.png';
import NG from './images/ng.png';
import NI from './images/ni.png';
import NL from './images/nl.png';
import NO from './images/no.png';
import NP from './images/np.png';
import NR from './images/nr.png';
import NU from './images/nu.png';
import NZ from './images/nz.png';
import OM from './images/om.png';
import PA from './images/pa.png';
import PE from './images/pe.png';
import PF from './images/pf.png';
import PG from './images/pg.png';
import PH from './images/ph.png';
import PK from './images/pk.png';
import PL from './images/pl.png';
import PM from './images/pm.png';
import PR from './images/pr.png';
import PS from './images/ps.png';
import PT from './images/pt.png';
import PW from './images/pw.png';
import PY from './images/py.png';
import QA from './images/qa.png';
import RE from './images/re.png';
import RO from './images/ro.png';
import RS from './images/rs.png';
import RU from './images/ru.png';
import RW from './images/rw.png';
import SA from './images/sa.png';
import SB from './images/sb.png';
import SC from './images/sc.png';
import SD from './images/sd.png';
import SE from './images/se.png';
import SG from './images/sg.png';
import SH from './images/sh.png';
import SI from './images/si.png';
import SJ from './images/sj.png';
import SK from './images/sk.png';
import SL from './images/sl.png';
import SM from './images/sm.png';
import SN from './images/sn.png';
import SO from './images/so.png';
import SR from './images/sr.png';
import SS from './images/ss.png';
import ST from './images/st.png';
import SV from './images/sv.png';
import SX from './images/sx.png';
import SY from './images/sy.png';
import SZ from './images/sz.png';
import TC from './images/tc.png';
import TD from './images/td.png';
import TG from './images/tg.png';
import TH from './images/th.png';
import TJ from './images/tj.png';
import TK from './images/tk.png';
import TL from './images/tl.png';
import TM from './images/tm.png';
import TN from './images/tn.png';
import TO from './images/to.png';
import TR from './images/tr.png';
import TT from './images/tt.png';
import TV from './images/tv.png';
import TW from './images/tw.png';
import TZ from './images/tz.png';
import UA from './images/ua.png';
import UG from './images/ug.png';
import US from './images/us.png';
import UY from './images/uy.png';
import UZ from './images/uz.png';
import VA from './images/va.png';
import VC from './images/vc.png';
import VE from './images/ve.png';
import VG from './images/vg.png';
import VI from './images/vi.png';
import VN from './images/vn.png';
import VU from './images/vu.png';
import WF from './images/wf.png';
import WS from './images/ws.png';
import YE from './images/ye.png';
import YT from './images/yt.png';
import ZA from './images/za.png';
import ZM from './images/zm.png';
import ZW from './images/zw.png';

/** Flag by lower-case two-letter country code. */
export const flags: Record<string, ImageSourcePropType | undefined> = {
  ad: AD,
  ae: AE,
  af: AF,
  ag: AG,
  ai: AI,
  al: AL,
  am: AM,
  ao: AO,
  ar: AR,
  as: AS,
  at: AT,
  au: AU,
  aw: AW,
  ax: AX,
  az: AZ,
  ba: BA,
  bb: BB,
  bd: BD,
  be: BE,
  bf: BF,
  bg: BG,
  bh: BH,
  bi: BI,
  bj: BJ,
  bl: BL,
  bm: BM,
  bn: BN,
  bo: BO,
  bq: BQ,
  br: BR,
  bs: BS,
  bt: BT,
  bw: BW,
  by: BY,
  bz: BZ,
  ca: CA,
  cc: CC,
  cd: CD,
  cf: CF,
  cg: CG,
  ch: CH,
  ci: CI,
  ck: CK,
  cl: CL,
  cm: CM,
  cn: CN,
  co: CO,
  cr: CR,
  cu: CU,
  cv: CV,
  cw: CW,
  cx: CX,
  cy: CY,
  cz: CZ,
  de: DE,
  dj: DJ,
  dk: DK,
  dm: DM,
  do: DO,
  dz: DZ,
  ec: EC,
  ee: EE,
  eg: EG,
  eh: EH,
  er: ER,
  es: ES,
  et: ET,
  fi: FI,
  fj: FJ,
  fk: FK,
  fm: FM,
  fo: FO,
  fr: FR,
  ga: GA,
  gb: GB,
  gd: GD,
  ge: GE,
  gf: GF,
  gg: GG,
  gh: GH,
  gi: GI,
  gm: GM,
  gn: GN,
  gp: GP,
  gq: GQ,
  gr: GR,
  gt: GT,
  gu: GU,
  gw: GW,
  gy: GY,
  hk: HK,
  hn: HN,
  hr: HR,
  ht: HT,
  hu: HU,
  id: ID,
  ie: IE,
  il: IL,
  im: IM,
  in: IN,
  io: IO,
  iq: IQ,
  ir: IR,
  is: IS,
  it: IT,
  je: JE,
  jm: JM,
  jo: JO,
  jp: JP,
  ke: KE,
  kg: KG,
  kh: KH,
  ki: KI,
  km: KM,
  kn: KN,
  kp: KP,
  kr: KR,
  ks: KS,
  kw: KW,
  ky: KY,
  kz: KZ,
  la: LA,
  lb: LB,
  lc: LC,
  li: LI,
  lk: LK,
  lr: LR,
  ls: LS,
  lt: LT,
  lu: LU,
  lv: LV,
  ly: LY,
  ma: MA,
  mc: MC,
  md: MD,
  me: ME,
  mf: MF,
  mg: MG,
  mh: MH,
  mk: MK,
  ml: ML,
  mm: MM,
  mn: MN,
  mo: MO,
  mp: MP,
  mq: MQ,
  mr: MR,
  ms: MS,
  mt: MT,
  mu: MU,
  mv: MV,
  mw: MW,
  mx: MX,
  my: MY,
  mz: MZ,
  na: NA,
  nc: NC,
  ne: NE,
  nf: NF,
  ng: NG,
  ni: NI,
  nl: NL,
  no: NO,
  np: NP,
  nr: NR,
  nu: NU,
  nz: NZ,
  om: OM,
  pa: PA,
  pe: PE,
  pf: PF,
  pg: PG,
  ph: PH,
  pk: PK,
  pl: PL,
  pm: PM,
  pr: PR,
  ps: PS,
  pt: PT,
  pw: PW,
  py: PY,
  qa: QA,
  re: RE,
  ro: RO,
  rs: RS,
  ru: RU,
  rw: RW,
  sa: SA,
  sb: SB,
  sc: SC,
  sd: SD,
  se: SE,
  sg: SG,
  sh: SH,
  si: SI,
  sj: SJ,
  sk: SK,
  sl: SL,
  sm: SM,
  sn: SN,
  so: SO,
  sr: SR,
  ss: SS,
  st: ST,
  sv: SV,
  sx: SX,
  sy: SY,
  sz: SZ,
  tc: TC,
  td: TD,
  tg: TG,
  th: TH,
  tj: TJ,
  tk: TK,
  tl: TL,
  tm: TM,
  tn: TN,
  to: TO,
  tr: TR,
  tt: TT,
  tv: TV,
  tw: TW,
  tz: TZ,
  ua: UA,
  ug: UG,
  us: US,
  uy: UY,
  uz: UZ,
  va: VA,
  vc: VC,
  ve: VE,
  vg: VG,
  vi: VI,
  vn: VN,
  vu: VU,
  wf: WF,
  ws: WS,
  ye: YE,
  yt: YT,
  za: ZA,
  zm: ZM,
  zw: ZW,
};
