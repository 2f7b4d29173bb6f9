// Alpha-3 code followed by alpha-2 code. ANT and XKX aren't in today's standard, but airports still use them.
const isoPairs = `
ABWAW AFGAF AGOAO AIAAI ALAAX ALBAL ANDAD ANTAN AREAE ARGAR ARMAM ASMAS ATAAQ ATFTF ATGAG AUSAU AUTAT
AZEAZ BDIBI BELBE BENBJ BFABF BGDBD BGRBG BHRBH BHSBS BIHBA BLMBL BLRBY BLZBZ BMUBM BOLBO BRABR BRBBB
BRNBN BTNBT BVTBV BWABW CAFCF CANCA CCKCC CHECH CHLCL CHNCN CIVCI CMRCM CODCD COGCG COKCK COLCO COMKM
CPVCV CRICR CUBCU CXRCX CYMKY CYPCY CZECZ DEUDE DJIDJ DMADM DNKDK DOMDO DZADZ ECUEC EGYEG ERIER ESHEH
ESPES ESTEE ETHET FINFI FJIFJ FLKFK FRAFR FROFO FSMFM GABGA GBRGB GEOGE GGYGG GHAGH GIBGI GINGN GLPGP
GMBGM GNBGW GNQGQ GRCGR GRDGD GRLGL GTMGT GUFGF GUMGU GUYGY HKGHK HMDHM HNDHN HRVHR HTIHT HUNHU IDNID
IMNIM INDIN IOTIO IRLIE IRNIR IRQIQ ISLIS ISRIL ITAIT JAMJM JEYJE JORJO JPNJP KAZKZ KENKE KGZKG KHMKH
KIRKI KNAKN KORKR KWTKW LAOLA LBNLB LBRLR LBYLY LCALC LIELI LKALK LSOLS LTULT LUXLU LVALV MACMO MAFMF
MARMA MCOMC MDAMD MDGMG MDVMV MEXMX MHLMH MKDMK MLIML MLTMT MMRMM MNEME MNGMN MNPMP MOZMZ MRTMR MSRMS
MTQMQ MUSMU MWIMW MYSMY MYTYT NAMNA NCLNC NERNE NFKNF NGANG NICNI NIUNU NLDNL NORNO NPLNP NRUNR NZLNZ
OMNOM PAKPK PANPA PCNPN PERPE PHLPH PLWPW PNGPG POLPL PRIPR PRKKP PRTPT PRYPY PSEPS PYFPF QATQA REURE
ROURO RUSRU RWARW SAUSA SDNSD SENSN SGPSG SGSGS SHNSH SJMSJ SLBSB SLESL SLVSV SMRSM SOMSO SPMPM SRBRS
SSDSS STPST SURSR SVKSK SVNSI SWESE SWZSZ SYCSC SYRSY TCATC TCDTD TGOTG THATH TJKTJ TKLTK TKMTM TLSTL
TONTO TTOTT TUNTN TURTR TUVTV TWNTW TZATZ UGAUG UKRUA UMIUM URYUY USAUS UZBUZ VATVA VCTVC VENVE VGBVG
VIRVI VNMVN VUTVU WLFWF WSMWS XKXXK YEMYE ZAFZA ZMBZM ZWEZW
`;

const countryKey = (alpha2: string) => `Country_${alpha2}`;

/** Alpha-3 to alpha-2 country code. */
export const countriesToIos2: Readonly<Record<string, string>> = Object.fromEntries(
  isoPairs
    .trim()
    .split(/\s+/)
    .map((pair) => [pair.slice(0, 3), pair.slice(3)]),
);

/** Country code of the reservation system, which has a few of its own, to the key of the country's name. */
export const mapCountry: Readonly<Record<string, string>> = {
  ...Object.fromEntries(
    Object.entries(countriesToIos2)
      .filter(([alpha3]) => alpha3 !== 'XKX')
      .map(([alpha3, alpha2]) => [alpha3, countryKey(alpha2)]),
  ),
  ANT: countryKey('ANT'),
  BES: countryKey('BQ'),
  CUW: countryKey('CW'),
  SXM: countryKey('SX'),
  CDN: countryKey('CA'),
  SPN: countryKey('PM'),
  NMP: countryKey('MP'),
  MBG: countryKey('MG'),
  FLV: countryKey('SV'),
  GBN: countryKey('GW'),
  ECE: countryKey('EC'),
  DHL: countryKey('CL'),
  NA: countryKey('N_A'),
  SJN: countryKey('SJN'),
  IAR: countryKey('IAR'),
};

/** Translation key of a country's name; a code that nobody knows stands for itself. */
export const ISO2Country = (code: string): string => mapCountry[code] ?? code;

const alpha3ByAlpha2 = new Map(Object.entries(countriesToIos2).map(([alpha3, alpha2]) => [alpha2, alpha3]));

export const convertIso2ToIso3CountryCode = (alpha2: string): string | undefined =>
  alpha3ByAlpha2.get(alpha2);
