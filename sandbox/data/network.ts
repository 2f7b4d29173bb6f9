/*
 * Turns a text table of airports into objects once, when the module loads, and answers questions
 * about the network from them. Routes are not stored anywhere here: they follow from the set of
 * hubs, so a new line in the table is at once connected to each hub. Lookups and filters walk the
 * array in the order of the table, which is therefore also the order of the destinations they
 * return.
 */
import type { Text } from '../texts/text';

export interface Airport {
  code: string;
  /** Alpha-3 code. */
  country: string;
  /**
   * Decimal degrees, negative south of the equator.
   */
  latitude: number;
  /**
   * Decimal degrees, negative west of Greenwich, as for LHR with -0.4543.
   */
  longitude: number;
  /**
   * IANA name, as Intl takes it.
   */
  timeZone: string;
  city: Text;
  name: Text;
}

/** The airports: code, country, time zone, latitude and longitude, then city and airport, each "English = Vietnamese". */
const lines = `
DAD VNM Asia/Ho_Chi_Minh 16.0439 108.1994 Da Nang = Đà Nẵng | Da Nang International = Đà Nẵng
HAN VNM Asia/Ho_Chi_Minh 21.2212 105.8072 Hanoi = Hà Nội | Noi Bai International = Nội Bài
SGN VNM Asia/Ho_Chi_Minh 10.8188 106.652 Ho Chi Minh City = TP. Hồ Chí Minh | Tan Son Nhat International, Saigon = Tân Sơn Nhất, Sài Gòn
PQC VNM Asia/Ho_Chi_Minh 10.1698 103.9931 Phu Quoc = Phú Quốc | Phu Quoc International = Phú Quốc
CXR VNM Asia/Ho_Chi_Minh 11.9982 109.2194 Nha Trang | Cam Ranh International
HPH VNM Asia/Ho_Chi_Minh 20.8194 106.7247 Hai Phong = Hải Phòng | Cat Bi International = Cát Bi
HUI VNM Asia/Ho_Chi_Minh 16.4015 107.7026 Hue = Huế | Phu Bai International = Phú Bài
DLI VNM Asia/Ho_Chi_Minh 11.75 108.367 Da Lat = Đà Lạt | Lien Khuong International = Liên Khương
VII VNM Asia/Ho_Chi_Minh 18.7376 105.6708 Vinh | Vinh International
UIH VNM Asia/Ho_Chi_Minh 13.955 109.042 Quy Nhon = Quy Nhơn | Phu Cat = Phù Cát
VCA VNM Asia/Ho_Chi_Minh 10.0851 105.7117 Can Tho = Cần Thơ | Can Tho International = Cần Thơ
BMV VNM Asia/Ho_Chi_Minh 12.6683 108.12 Buon Ma Thuot = Buôn Ma Thuột | Buon Ma Thuot = Buôn Ma Thuột
BKK THA Asia/Bangkok 13.69 100.7501 Bangkok | Suvarnabhumi
CNX THA Asia/Bangkok 18.7668 98.9626 Chiang Mai | Chiang Mai International
HKT THA Asia/Bangkok 8.1132 98.3169 Phuket | Phuket International
SIN SGP Asia/Singapore 1.3644 103.9915 Singapore | Changi
KUL MYS Asia/Kuala_Lumpur 2.7456 101.7099 Kuala Lumpur | Kuala Lumpur International
PEN MYS Asia/Kuala_Lumpur 5.2971 100.2769 Penang | Penang International
DPS IDN Asia/Makassar -8.7482 115.1672 Bali | Ngurah Rai International
CGK IDN Asia/Jakarta -6.1256 106.6559 Jakarta | Soekarno-Hatta International
MNL PHL Asia/Manila 14.5086 121.0198 Manila | Ninoy Aquino International
PNH KHM Asia/Phnom_Penh 11.5466 104.8441 Phnom Penh = Phnôm Pênh | Phnom Penh International
VTE LAO Asia/Vientiane 17.9883 102.5633 Vientiane = Viêng Chăn | Wattay International
LPQ LAO Asia/Vientiane 19.8973 102.1614 Luang Prabang = Luông Pha Băng | Luang Prabang International
HKG HKG Asia/Hong_Kong 22.308 113.9185 Hong Kong = Hồng Kông | Hong Kong International
TPE TWN Asia/Taipei 25.0777 121.2328 Taipei = Đài Bắc | Taoyuan International
ICN KOR Asia/Seoul 37.4602 126.4407 Seoul | Incheon International
PUS KOR Asia/Seoul 35.1795 128.9382 Busan | Gimhae International
NRT JPN Asia/Tokyo 35.772 140.3929 Tokyo | Narita International
KIX JPN Asia/Tokyo 34.4347 135.244 Osaka | Kansai International
FUK JPN Asia/Tokyo 33.5859 130.4507 Fukuoka | Fukuoka
PVG CHN Asia/Shanghai 31.1443 121.8083 Shanghai = Thượng Hải | Pudong International
CAN CHN Asia/Shanghai 23.3924 113.2988 Guangzhou = Quảng Châu | Baiyun International
DEL IND Asia/Kolkata 28.5562 77.1 Delhi | Indira Gandhi International
SYD AUS Australia/Sydney -33.9399 151.1753 Sydney | Kingsford Smith
MEL AUS Australia/Melbourne -37.669 144.841 Melbourne | Tullamarine
BNE AUS Australia/Brisbane -27.3842 153.1175 Brisbane | Brisbane
PER AUS Australia/Perth -31.9385 115.9672 Perth | Perth
CDG FRA Europe/Paris 49.0097 2.5479 Paris | Charles de Gaulle
FRA DEU Europe/Berlin 50.0379 8.5622 Frankfurt | Frankfurt am Main
MUC DEU Europe/Berlin 48.3537 11.775 Munich | Franz Josef Strauss
LHR GBR Europe/London 51.47 -0.4543 London = Luân Đôn | Heathrow
AMS NLD Europe/Amsterdam 52.3105 4.7683 Amsterdam | Schiphol
ZRH CHE Europe/Zurich 47.4582 8.5555 Zurich = Zürich | Zurich
CPH DNK Europe/Copenhagen 55.618 12.656 Copenhagen | Kastrup
IST TUR Europe/Istanbul 41.2753 28.7519 İstanbul | İstanbul
KWI KWT Asia/Kuwait 29.2266 47.9689 Kuwait City = Thành phố Kuwait | Kuwait International
`;

/**
 * Splits "English = Vietnamese" into a pair. Without the " = " the second name falls back to
 * `inVietnamese`, which is the whole input unless the caller gives another: 'Bangkok' becomes
 * Bangkok in both languages.
 */
const bothNames = (names: string, inVietnamese = names): Text => {
  const [english = '', vietnamese = inVietnamese] = names.split(' = ');
  return [english, vietnamese];
};

/**
 * The trim matters: a blank first or last line would become an airport with an empty code and NaN
 * as its coordinates.
 */
export const airports: readonly Airport[] = lines
  .trim()
  .split('\n')
  .map((line) => {
    // The separator includes its spaces; a line without it would leave the airport's name empty.
    const [place = '', names = ''] = line.split(' | ');
    // The first five fields contain no spaces, so whatever follows them belongs to the city. For
    // DAD the rest is 'Da', 'Nang', '=', 'Đà', 'Nẵng', which is joined again below before the
    // names are split.
    const [code = '', country = '', timeZone = '', latitude, longitude, ...city] = place.split(' ');
    // Where the table gives no Vietnamese name, the English one serves without ' International',
    // since 'Sân bay' is put before it: 'Chiang Mai International' becomes 'Sân bay Chiang Mai'.
    const [name, vietnameseName] = bothNames(names, names.replace(' International', ''));
    return {
      code,
      country,
      latitude: Number(latitude),
      longitude: Number(longitude),
      timeZone,
      city: bothNames(city.join(' ')),
      name: [name, `Sân bay ${vietnameseName}`],
    };
  });

/** The airline's main airports: every route begins or ends at one of them. */
export const hubs: ReadonlySet<string> = new Set(['DAD', 'HAN', 'SGN']);

/**
 * Codes must match exactly, capitals included. An unknown code gives undefined, which callers have
 * to handle, as `cityOf` does by throwing.
 */
export function findAirport(code: string): Airport | undefined {
  return airports.find((candidate) => candidate.code === code);
}

/**
 * From a hub, all other airports; from elsewhere, only the hubs: SYD leads to DAD, HAN and SGN.
 * The code itself is not looked up, so an unknown one also gets the three hubs.
 */
export function destinationsFrom(code: string): Airport[] {
  return airports.filter(
    (destination) => destination.code !== code && (hubs.has(code) || hubs.has(destination.code)),
  );
}

export function isDomestic(from: Airport, to: Airport): boolean {
  return from.country === to.country;
}
