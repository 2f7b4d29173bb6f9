import type { Text } from '../texts/text';

export interface Airport {
  code: string;
  /** Alpha-3 code. */
  country: string;
  latitude: number;
  longitude: number;
  timeZone: string;
  city: Text;
  name: Text;
}

function airport(
  code: string,
  country: string,
  [latitude, longitude]: [number, number],
  timeZone: string,
  city: Text,
  name: string,
  vietnameseName = name.replace(' International', ''),
): Airport {
  const names = [name, `Sân bay ${vietnameseName}`] as const;
  return { code, country, latitude, longitude, timeZone, city, name: names };
}

const vietnam = 'Asia/Ho_Chi_Minh';

export const airports: readonly Airport[] = [
  airport(
    'DAD',
    'VNM',
    [16.0439, 108.1994],
    vietnam,
    ['Da Nang', 'Đà Nẵng'],
    'Da Nang International',
    'Đà Nẵng',
  ),
  airport(
    'HAN',
    'VNM',
    [21.2212, 105.8072],
    vietnam,
    ['Hanoi', 'Hà Nội'],
    'Noi Bai International',
    'Nội Bài',
  ),
  airport(
    'SGN',
    'VNM',
    [10.8188, 106.652],
    vietnam,
    ['Ho Chi Minh City', 'TP. Hồ Chí Minh'],
    'Tan Son Nhat International, Saigon',
    'Tân Sơn Nhất, Sài Gòn',
  ),
  airport(
    'PQC',
    'VNM',
    [10.1698, 103.9931],
    vietnam,
    ['Phu Quoc', 'Phú Quốc'],
    'Phu Quoc International',
    'Phú Quốc',
  ),
  airport(
    'CXR',
    'VNM',
    [11.9982, 109.2194],
    vietnam,
    ['Nha Trang', 'Nha Trang'],
    'Cam Ranh International',
    'Cam Ranh',
  ),
  airport(
    'HPH',
    'VNM',
    [20.8194, 106.7247],
    vietnam,
    ['Hai Phong', 'Hải Phòng'],
    'Cat Bi International',
    'Cát Bi',
  ),
  airport('HUI', 'VNM', [16.4015, 107.7026], vietnam, ['Hue', 'Huế'], 'Phu Bai International', 'Phú Bài'),
  airport(
    'DLI',
    'VNM',
    [11.75, 108.367],
    vietnam,
    ['Da Lat', 'Đà Lạt'],
    'Lien Khuong International',
    'Liên Khương',
  ),
  airport('VII', 'VNM', [18.7376, 105.6708], vietnam, ['Vinh', 'Vinh'], 'Vinh International'),
  airport('UIH', 'VNM', [13.955, 109.042], vietnam, ['Quy Nhon', 'Quy Nhơn'], 'Phu Cat', 'Phù Cát'),
  airport(
    'VCA',
    'VNM',
    [10.0851, 105.7117],
    vietnam,
    ['Can Tho', 'Cần Thơ'],
    'Can Tho International',
    'Cần Thơ',
  ),
  airport(
    'BMV',
    'VNM',
    [12.6683, 108.12],
    vietnam,
    ['Buon Ma Thuot', 'Buôn Ma Thuột'],
    'Buon Ma Thuot',
    'Buôn Ma Thuột',
  ),
  airport('BKK', 'THA', [13.69, 100.7501], 'Asia/Bangkok', ['Bangkok', 'Bangkok'], 'Suvarnabhumi'),
  airport(
    'CNX',
    'THA',
    [18.7668, 98.9626],
    'Asia/Bangkok',
    ['Chiang Mai', 'Chiang Mai'],
    'Chiang Mai International',
  ),
  airport('HKT', 'THA', [8.1132, 98.3169], 'Asia/Bangkok', ['Phuket', 'Phuket'], 'Phuket International'),
  airport('SIN', 'SGP', [1.3644, 103.9915], 'Asia/Singapore', ['Singapore', 'Singapore'], 'Changi'),
  airport(
    'KUL',
    'MYS',
    [2.7456, 101.7099],
    'Asia/Kuala_Lumpur',
    ['Kuala Lumpur', 'Kuala Lumpur'],
    'Kuala Lumpur International',
  ),
  airport(
    'PEN',
    'MYS',
    [5.2971, 100.2769],
    'Asia/Kuala_Lumpur',
    ['Penang', 'Penang'],
    'Penang International',
  ),
  airport('DPS', 'IDN', [-8.7482, 115.1672], 'Asia/Makassar', ['Bali', 'Bali'], 'Ngurah Rai International'),
  airport(
    'CGK',
    'IDN',
    [-6.1256, 106.6559],
    'Asia/Jakarta',
    ['Jakarta', 'Jakarta'],
    'Soekarno-Hatta International',
  ),
  airport(
    'MNL',
    'PHL',
    [14.5086, 121.0198],
    'Asia/Manila',
    ['Manila', 'Manila'],
    'Ninoy Aquino International',
  ),
  airport(
    'PNH',
    'KHM',
    [11.5466, 104.8441],
    'Asia/Phnom_Penh',
    ['Phnom Penh', 'Phnôm Pênh'],
    'Phnom Penh International',
  ),
  airport(
    'VTE',
    'LAO',
    [17.9883, 102.5633],
    'Asia/Vientiane',
    ['Vientiane', 'Viêng Chăn'],
    'Wattay International',
  ),
  airport(
    'LPQ',
    'LAO',
    [19.8973, 102.1614],
    'Asia/Vientiane',
    ['Luang Prabang', 'Luông Pha Băng'],
    'Luang Prabang International',
  ),
  airport(
    'HKG',
    'HKG',
    [22.308, 113.9185],
    'Asia/Hong_Kong',
    ['Hong Kong', 'Hồng Kông'],
    'Hong Kong International',
  ),
  airport('TPE', 'TWN', [25.0777, 121.2328], 'Asia/Taipei', ['Taipei', 'Đài Bắc'], 'Taoyuan International'),
  airport('ICN', 'KOR', [37.4602, 126.4407], 'Asia/Seoul', ['Seoul', 'Seoul'], 'Incheon International'),
  airport('PUS', 'KOR', [35.1795, 128.9382], 'Asia/Seoul', ['Busan', 'Busan'], 'Gimhae International'),
  airport('NRT', 'JPN', [35.772, 140.3929], 'Asia/Tokyo', ['Tokyo', 'Tokyo'], 'Narita International'),
  airport('KIX', 'JPN', [34.4347, 135.244], 'Asia/Tokyo', ['Osaka', 'Osaka'], 'Kansai International'),
  airport('FUK', 'JPN', [33.5859, 130.4507], 'Asia/Tokyo', ['Fukuoka', 'Fukuoka'], 'Fukuoka'),
  airport(
    'PVG',
    'CHN',
    [31.1443, 121.8083],
    'Asia/Shanghai',
    ['Shanghai', 'Thượng Hải'],
    'Pudong International',
  ),
  airport(
    'CAN',
    'CHN',
    [23.3924, 113.2988],
    'Asia/Shanghai',
    ['Guangzhou', 'Quảng Châu'],
    'Baiyun International',
  ),
  airport('DEL', 'IND', [28.5562, 77.1], 'Asia/Kolkata', ['Delhi', 'Delhi'], 'Indira Gandhi International'),
  airport('SYD', 'AUS', [-33.9399, 151.1753], 'Australia/Sydney', ['Sydney', 'Sydney'], 'Kingsford Smith'),
  airport('MEL', 'AUS', [-37.669, 144.841], 'Australia/Melbourne', ['Melbourne', 'Melbourne'], 'Tullamarine'),
  airport('BNE', 'AUS', [-27.3842, 153.1175], 'Australia/Brisbane', ['Brisbane', 'Brisbane'], 'Brisbane'),
  airport('PER', 'AUS', [-31.9385, 115.9672], 'Australia/Perth', ['Perth', 'Perth'], 'Perth'),
  airport('CDG', 'FRA', [49.0097, 2.5479], 'Europe/Paris', ['Paris', 'Paris'], 'Charles de Gaulle'),
  airport('FRA', 'DEU', [50.0379, 8.5622], 'Europe/Berlin', ['Frankfurt', 'Frankfurt'], 'Frankfurt am Main'),
  airport('MUC', 'DEU', [48.3537, 11.775], 'Europe/Berlin', ['Munich', 'Munich'], 'Franz Josef Strauss'),
  airport('LHR', 'GBR', [51.47, -0.4543], 'Europe/London', ['London', 'Luân Đôn'], 'Heathrow'),
  airport('AMS', 'NLD', [52.3105, 4.7683], 'Europe/Amsterdam', ['Amsterdam', 'Amsterdam'], 'Schiphol'),
  airport('ZRH', 'CHE', [47.4582, 8.5555], 'Europe/Zurich', ['Zurich', 'Zürich'], 'Zurich'),
  airport('CPH', 'DNK', [55.618, 12.656], 'Europe/Copenhagen', ['Copenhagen', 'Copenhagen'], 'Kastrup'),
];

/** Every route begins or ends at one of them. */
export const hubs: ReadonlySet<string> = new Set(['DAD', 'HAN', 'SGN']);

export function findAirport(code: string): Airport | undefined {
  return airports.find((candidate) => candidate.code === code);
}

export function destinationsFrom(code: string): Airport[] {
  return airports.filter(
    (destination) => destination.code !== code && (hubs.has(code) || hubs.has(destination.code)),
  );
}

export function isDomestic(from: Airport, to: Airport): boolean {
  return from.country === to.country;
}
