import { join } from 'node:path';
import PDFDocument from 'pdfkit';
import { toQR } from 'toqr';
import { colours, TERN, WAVE } from '../../scripts/assets/brand.mjs';
import { findAirport } from '../data/network';
import { inLanguage, type Text } from '../texts/text';
import type { BoardingPass } from './boardingPasses';

const texts = {
  title: ['Boarding pass', 'Thẻ lên máy bay'],
  passenger: ['Passenger', 'Hành khách'],
  date: ['Date', 'Ngày'],
  departure: ['Departure', 'Khởi hành'],
  flight: ['Flight', 'Chuyến bay'],
  seat: ['Seat', 'Ghế'],
  gate: ['Gate', 'Cửa'],
  sequence: ['Sequence', 'Thứ tự'],
  booking: ['Booking', 'Mã đặt chỗ'],
  cabin: ['Cabin', 'Khoang'],
  note: [
    'Please bring your identity card or passport, and be at the gate 30 minutes before departure. It closes 15 minutes before.',
    'Vui lòng mang theo giấy tờ tùy thân và có mặt tại cửa ra máy bay 30 phút trước giờ bay. Cửa đóng trước giờ bay 15 phút.',
  ],
  desk: [
    'We look at your papers first: please go to the desk, where you get the code for the gate.',
    'Chúng tôi cần xem giấy tờ của bạn trước: vui lòng đến quầy để nhận mã lên máy bay.',
  ],
} satisfies Record<string, Text>;

const fontFolder = join(__dirname, '../../node_modules/@expo-google-fonts');
/** The app's own typefaces, which have every Vietnamese letter. */
const fonts = {
  plain: join(fontFolder, 'be-vietnam-pro/400Regular/BeVietnamPro_400Regular.ttf'),
  strong: join(fontFolder, 'be-vietnam-pro/600SemiBold/BeVietnamPro_600SemiBold.ttf'),
  headline: join(fontFolder, 'lexend/500Medium/Lexend_500Medium.ttf'),
};

// The page's size in points: half a sheet of A4.
const PAGE = { width: 420, height: 595 };
const MARGIN = 32;
const INNER = PAGE.width - 2 * MARGIN;
const CODE = 190;

type Pdf = PDFKit.PDFDocument;
type Align = 'left' | 'center' | 'right';

/** A PDF with one page for each pass. */
export function passPdf(passes: readonly BoardingPass[], language: string): Promise<Buffer> {
  const pdf = new PDFDocument({
    size: [PAGE.width, PAGE.height],
    margin: 0,
    autoFirstPage: false,
    info: { Title: inLanguage(texts.title, language), Author: 'Marenne Air' },
  });
  const parts: Buffer[] = [];
  const whole = new Promise<Buffer>((resolve, reject) => {
    pdf.on('data', (part: Buffer) => parts.push(part));
    pdf.on('end', () => resolve(Buffer.concat(parts)));
    pdf.on('error', reject);
  });
  for (const pass of passes) drawPage(pdf.addPage(), pass, language);
  pdf.end();
  return whole;
}

/** "2 Jan 2027", in Vietnamese "2/1/2027". In numbers it would be the first of February to an American. */
const writtenDay = (day: string, language: string) =>
  language.startsWith('vi')
    ? day.split('-').map(Number).reverse().join('/')
    : new Date(day).toLocaleDateString('en-GB', { dateStyle: 'medium', timeZone: 'UTC' });

function drawPage(pdf: Pdf, { departure, passenger }: BoardingPass, language: string): void {
  const { flightStatus, flightStatusLeg: leg } = departure;
  const { profile, reservation, passengerJourneyDetail: detail } = passenger;
  const [day = '', time = ''] = leg.departure.localEstimatedTime.split(' ');
  const seat = detail.seatSelection?.seatMapCell;
  const name = [profile.firstName, profile.middleName, profile.lastName].filter(Boolean).join(' ');

  const write = (text: string, x: number, y: number, size: number, font: keyof typeof fonts, align: Align) =>
    pdf
      .font(fonts[font])
      .fontSize(size)
      .text(text, x, y, { width: PAGE.width - MARGIN - x, align });
  const fact = (key: keyof typeof texts, value: string, column: number, y: number) => {
    const x = MARGIN + (column * INNER) / 3;
    pdf.fillColor(colours.deepSea);
    write(inLanguage(texts[key], language).toUpperCase(), x, y, 8, 'strong', 'left');
    pdf.fillColor('black');
    write(value, x, y + 11, 15, 'plain', 'left');
  };
  const place = (code: string, align: Align) => {
    const city = findAirport(code)?.city;
    write(city ? inLanguage(city, language) : '', MARGIN, 92, 11, 'plain', align);
    write(code, MARGIN, 104, 38, 'headline', align);
  };

  pdf.rect(0, 0, PAGE.width, 68).fill(colours.deepSea);
  drawSign(pdf, MARGIN, 14, 40);
  pdf.fillColor('white');
  write('Marenne', MARGIN + 48, 20, 22, 'headline', 'left');
  write(inLanguage(texts.title, language).toUpperCase(), MARGIN, 28, 11, 'strong', 'right');

  pdf.fillColor('black');
  place(leg.departure.airport.code, 'left');
  place(leg.arrival.airport.code, 'right');

  fact('passenger', name.toUpperCase(), 0, 166);
  fact('date', writtenDay(day, language), 0, 206);
  fact('departure', time.slice(0, 5), 1, 206);
  fact('flight', flightStatus.airlineCode.code + flightStatus.flightNumber, 2, 206);
  fact('seat', seat ? `${seat.rowIdentifier}-${seat.seatIdentifier}` : '-', 0, 246);
  fact('gate', leg.gateNumber, 1, 246);
  fact('sequence', String(detail.boardingSequenceNumber), 2, 246);
  fact('booking', reservation.locator, 0, 286);
  fact('cabin', detail.cabinClass.description, 1, 286);

  const { BCBP: code } = passenger.extraData;
  if (code) drawCode(pdf, code, (PAGE.width - CODE) / 2, 338);
  pdf.fillColor(colours.ink);
  if (!code) write(inLanguage(texts.desk, language), MARGIN, 400, 15, 'strong', 'center');
  write(inLanguage(texts.note, language), MARGIN, 548, 9, 'plain', 'center');
}

function drawSign(pdf: Pdf, x: number, y: number, size: number): void {
  pdf
    .save()
    .translate(x, y)
    .scale(size / 100);
  pdf.path(TERN).fill('white').path(WAVE).fill(colours.amber);
  pdf.restore();
}

function drawCode(pdf: Pdf, text: string, left: number, top: number): void {
  const modules = toQR(text);
  const side = Math.sqrt(modules.length);
  const size = CODE / side;
  modules.forEach((isDark, position) => {
    const [column, row] = [position % side, Math.floor(position / side)];
    if (isDark) pdf.rect(left + column * size, top + row * size, size, size);
  });
  pdf.fill('black');
}
