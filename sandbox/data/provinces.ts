/**
 * Turns compact lists of provinces into codes and names as the module loads, and looks them up by
 * the three-letter code of a country. Entries are split at a comma followed by white space, so
 * lines may break after a comma, and each entry is cut at its first space: 'NSW New South Wales'
 * gives the code NSW and the name New South Wales. A name with a comma and a space in it would be
 * torn in two.
 */
export interface Province {
  /**
   * Unique only within its country: CT is Cần Thơ in VNM, but Connecticut in USA.
   */
  code: string;
  name: string;
}

/** Reads a list of provinces: the code of each, then its name. */
const read = (list: string): Province[] =>
  list
    .trim()
    .split(/,\s+/)
    .map((entry) => ({
      code: entry.slice(0, entry.indexOf(' ')),
      name: entry.slice(entry.indexOf(' ') + 1),
    }));

/** Provinces by country, for countries where an address isn't complete without one. */
const provinces: Record<string, readonly Province[]> = {
  VNM: read(`
AG An Giang, BN Bắc Ninh, CB Cao Bằng, CM Cà Mau, CT Cần Thơ, DB Điện Biên, DL Đắk Lắk, DN Đà Nẵng,
DNA Đồng Nai, DT Đồng Tháp, GL Gia Lai, HN Hà Nội, HP Hải Phòng, HT Hà Tĩnh, HUE Huế, HY Hưng Yên,
KH Khánh Hòa, LC Lai Châu, LCA Lào Cai, LD Lâm Đồng, LS Lạng Sơn, NB Ninh Bình, NGA Nghệ An, PT Phú Thọ,
QNG Quảng Ngãi, QNI Quảng Ninh, QT Quảng Trị, SG TP. Hồ Chí Minh, SL Sơn La, TH Thanh Hóa, TN Tây Ninh,
TNG Thái Nguyên, TQ Tuyên Quang, VL Vĩnh Long`),
  AUS: read(`
ACT Australian Capital Territory, NSW New South Wales, NT Northern Territory, QLD Queensland,
SA South Australia, TAS Tasmania, VIC Victoria, WA Western Australia`),
  USA: read(`
AL Alabama, AK Alaska, AZ Arizona, AR Arkansas, CA California, CO Colorado, CT Connecticut, DE Delaware,
DC District of Columbia, FL Florida, GA Georgia, HI Hawaii, ID Idaho, IL Illinois, IN Indiana, IA Iowa,
KS Kansas, KY Kentucky, LA Louisiana, ME Maine, MD Maryland, MA Massachusetts, MI Michigan, MN Minnesota,
MS Mississippi, MO Missouri, MT Montana, NE Nebraska, NV Nevada, NH New Hampshire, NJ New Jersey,
NM New Mexico, NY New York, NC North Carolina, ND North Dakota, OH Ohio, OK Oklahoma, OR Oregon,
PA Pennsylvania, RI Rhode Island, SC South Carolina, SD South Dakota, TN Tennessee, TX Texas, UT Utah,
VT Vermont, VA Virginia, WA Washington, WV West Virginia, WI Wisconsin, WY Wyoming`),
  CAN: read(`
AB Alberta, BC British Columbia, MB Manitoba, NB New Brunswick, NL Newfoundland and Labrador,
NS Nova Scotia, NT Northwest Territories, NU Nunavut, ON Ontario, PE Prince Edward Island, QC Québec,
SK Saskatchewan, YT Yukon`),
  SGP: read('SG Singapore'),
};

/** The only choice for countries without provinces, so that a form that asks for one can be completed. */
const withoutProvinces = { code: 'NA', name: 'Not applicable' };

/**
 * Expects codes like 'VNM'; 'VN' isn't a key and counts as a country without provinces.
 */
export function provincesOf(country: string): readonly Province[] {
  // The type promises a list for every string, but a key that is missing gives undefined, which
  // the fallback turns into a list of one.
  return provinces[country] ?? [withoutProvinces];
}
