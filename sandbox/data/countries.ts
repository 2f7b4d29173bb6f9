// Alpha-3 code followed by alpha-2 code, as ISO 3166-1 pairs them.
const pairs = `
AFGAF ALAAX ALBAL DZADZ ASMAS ANDAD AGOAO AIAAI ATAAQ ATGAG ARGAR ARMAM ABWAW AUSAU AUTAT AZEAZ
BHSBS BHRBH BGDBD BRBBB BLRBY BELBE BLZBZ BENBJ BMUBM BTNBT BOLBO BESBQ BIHBA BWABW BVTBV BRABR
IOTIO BRNBN BGRBG BFABF BDIBI CPVCV KHMKH CMRCM CANCA CYMKY CAFCF TCDTD CHLCL CHNCN CXRCX CCKCC
COLCO COMKM COGCG CODCD COKCK CRICR CIVCI HRVHR CUBCU CUWCW CYPCY CZECZ DNKDK DJIDJ DMADM DOMDO
ECUEC EGYEG SLVSV GNQGQ ERIER ESTEE SWZSZ ETHET FLKFK FROFO FJIFJ FINFI FRAFR GUFGF PYFPF ATFTF
GABGA GMBGM GEOGE DEUDE GHAGH GIBGI GRCGR GRLGL GRDGD GLPGP GUMGU GTMGT GGYGG GINGN GNBGW GUYGY
HTIHT HMDHM VATVA HNDHN HKGHK HUNHU ISLIS INDIN IDNID IRNIR IRQIQ IRLIE IMNIM ISRIL ITAIT JAMJM
JPNJP JEYJE JORJO KAZKZ KENKE KIRKI PRKKP KORKR KWTKW KGZKG LAOLA LVALV LBNLB LSOLS LBRLR LBYLY
LIELI LTULT LUXLU MACMO MDGMG MWIMW MYSMY MDVMV MLIML MLTMT MHLMH MTQMQ MRTMR MUSMU MYTYT MEXMX
FSMFM MDAMD MCOMC MNGMN MNEME MSRMS MARMA MOZMZ MMRMM NAMNA NRUNR NPLNP NLDNL NCLNC NZLNZ NICNI
NERNE NGANG NIUNU NFKNF MKDMK MNPMP NORNO OMNOM PAKPK PLWPW PSEPS PANPA PNGPG PRYPY PERPE PHLPH
PCNPN POLPL PRTPT PRIPR QATQA REURE ROURO RUSRU RWARW BLMBL SHNSH KNAKN LCALC MAFMF SPMPM VCTVC
WSMWS SMRSM STPST SAUSA SENSN SRBRS SYCSC SLESL SGPSG SXMSX SVKSK SVNSI SLBSB SOMSO ZAFZA SGSGS
SSDSS ESPES LKALK SDNSD SURSR SJMSJ SWESE CHECH SYRSY TWNTW TJKTJ TZATZ THATH TLSTL TGOTG TKLTK
TONTO TTOTT TUNTN TURTR TKMTM TCATC TUVTV UGAUG UKRUA AREAE GBRGB USAUS UMIUM URYUY UZBUZ VUTVU
VENVE VNMVN VGBVG VIRVI WLFWF ESHEH YEMYE ZMBZM ZWEZW
`;

/**
 * A country in both ISO 3166-1 letter codes. Both are needed: the tables of this sandbox are keyed
 * by the long one, while Intl knows regions by the short one.
 */
export interface Country {
  /**
   * Key of `provinces`, and the form in which airports name their country.
   */
  alpha3: string;
  /**
   * The form that `countryName` hands to Intl.DisplayNames.
   */
  alpha2: string;
}

/**
 * Cuts each five-letter pair after the third letter: 'AFGAF' becomes AFG and AF. Without the trim,
 * the line breaks at both ends of the template would yield two empty entries. Nothing checks the
 * length of a pair, so a letter too few or too many ends up in `alpha2`. The order is that of the
 * text, which is not sorted by code: DEU stands after GEO.
 */
export const countries: readonly Country[] = pairs
  .trim()
  .split(/\s+/)
  .map((pair) => ({ alpha3: pair.slice(0, 3), alpha2: pair.slice(3) }));

/**
 * Names a country in the given language from the runtime's own locale data, so no names are kept
 * here: VN in 'en' gives 'Vietnam'. A malformed language tag or region code makes Intl throw a
 * RangeError.
 */
export function countryName({ alpha2 }: Country, language: string): string {
  // A well-formed code without a known name comes back as the code itself, by Intl's default; the
  // `??` covers the undefined that the type of `of` allows.
  return new Intl.DisplayNames(language, { type: 'region' }).of(alpha2) ?? alpha2;
}

/** Provinces by country, as far as addresses need them. */
export const provinces: Record<string, readonly { code: string; name: string }[]> = {
  VNM: [
    { code: 'DN', name: 'Đà Nẵng' },
    { code: 'HN', name: 'Hà Nội' },
    { code: 'SG', name: 'TP. Hồ Chí Minh' },
    { code: 'HP', name: 'Hải Phòng' },
    { code: 'CT', name: 'Cần Thơ' },
    { code: 'HUE', name: 'Huế' },
    { code: 'KH', name: 'Khánh Hòa' },
    { code: 'LD', name: 'Lâm Đồng' },
    { code: 'QNI', name: 'Quảng Ninh' },
    { code: 'NGA', name: 'Nghệ An' },
    { code: 'GL', name: 'Gia Lai' },
    { code: 'AG', name: 'An Giang' },
  ],
  AUS: [
    { code: 'NSW', name: 'New South Wales' },
    { code: 'QLD', name: 'Queensland' },
    { code: 'SA', name: 'South Australia' },
    { code: 'TAS', name: 'Tasmania' },
    { code: 'VIC', name: 'Victoria' },
    { code: 'WA', name: 'Western Australia' },
    { code: 'ACT', name: 'Australian Capital Territory' },
    { code: 'NT', name: 'Northern Territory' },
  ],
  USA: [
    { code: 'CA', name: 'California' },
    { code: 'FL', name: 'Florida' },
    { code: 'IL', name: 'Illinois' },
    { code: 'MA', name: 'Massachusetts' },
    { code: 'NY', name: 'New York' },
    { code: 'TX', name: 'Texas' },
    { code: 'WA', name: 'Washington' },
  ],
  CAN: [
    { code: 'AB', name: 'Alberta' },
    { code: 'BC', name: 'British Columbia' },
    { code: 'ON', name: 'Ontario' },
    { code: 'QC', name: 'Québec' },
  ],
  SGP: [{ code: 'SG', name: 'Singapore' }],
};

/** What a country without provinces offers, so that a form that asks for one can be completed. */
export const withoutProvinces = { code: 'NA', name: 'Not applicable' };
