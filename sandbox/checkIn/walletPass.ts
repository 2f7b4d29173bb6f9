import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { strToU8, zipSync } from 'fflate';
import type { BoardingPass } from './boardingPasses';

const icon = new Uint8Array(readFileSync(join(__dirname, '../pictures/icon-checkin.png')));

const nameOf = ({ passenger: { profile } }: BoardingPass) => `${profile.firstName} ${profile.lastName}`;
const flightOf = ({ departure: { flightStatus } }: BoardingPass) =>
  flightStatus.airlineCode.code + flightStatus.flightNumber;
const serialOf = ({ departure, passenger }: BoardingPass) => `${passenger.key}-${departure.key}`;

/** A pass for Apple's wallet, without the airline's signature: a real wallet wouldn't take it. */
function appleFile(pass: BoardingPass): Uint8Array {
  const { departure, passenger } = pass;
  const { departure: start, arrival, gateNumber } = departure.flightStatusLeg;
  const seat = passenger.passengerJourneyDetail.seatSelection?.seatMapCell;
  const { BCBP: message } = passenger.extraData;
  const field = (key: string, label: string, value: string) => ({ key, label, value });
  const record = {
    formatVersion: 1,
    passTypeIdentifier: 'pass.air.marenne.boarding',
    teamIdentifier: 'MARENNEAIR',
    organizationName: 'Marenne Air',
    description: `${flightOf(pass)} ${start.airport.code} – ${arrival.airport.code}`,
    serialNumber: serialOf(pass),
    barcodes: message ? [{ format: 'PKBarcodeFormatQR', message, messageEncoding: 'iso-8859-1' }] : [],
    boardingPass: {
      transitType: 'PKTransitTypeAir',
      headerFields: [field('gate', 'Gate', gateNumber)],
      primaryFields: [field('from', 'From', start.airport.code), field('to', 'To', arrival.airport.code)],
      secondaryFields: [field('passenger', 'Passenger', nameOf(pass))],
      auxiliaryFields: [
        field('flight', 'Flight', flightOf(pass)),
        field('departure', 'Departure', start.localEstimatedTime.slice(0, 16)),
        field('seat', 'Seat', seat ? seat.rowIdentifier + seat.seatIdentifier : '-'),
      ],
    },
  };
  const files = { 'pass.json': strToU8(JSON.stringify(record)), 'icon.png': icon };
  const manifest = Object.fromEntries(
    Object.entries(files).map(([name, content]) => [name, createHash('sha1').update(content).digest('hex')]),
  );
  return zipSync({ ...files, 'manifest.json': strToU8(JSON.stringify(manifest)) });
}

const base64 = (content: Uint8Array) => Buffer.from(content).toString('base64');

/** One pass, or all of them packed into one file. */
function appleFiles(passes: readonly BoardingPass[]) {
  const [first, ...others] = passes.map(appleFile);
  if (!first) return [];
  if (!others.length) return [{ data: base64(first), contentType: 'application/vnd.apple.pkpass' }];
  const bundle = Object.fromEntries([first, ...others].map((file, position) => [`${position}.pkpass`, file]));
  return [{ data: base64(zipSync(bundle)), contentType: 'application/vnd.apple.pkpasses' }];
}

/** The last part of a wallet's save link, which holds the passes themselves; here without a signature. */
function saveToken(passes: readonly BoardingPass[]): string {
  const flightObjects = passes.map((pass) => ({
    id: serialOf(pass),
    classId: pass.departure.key,
    passengerName: nameOf(pass),
    reservationInfo: { confirmationCode: pass.passenger.reservation.locator },
    barcode: pass.passenger.extraData.BCBP && { type: 'QR_CODE', value: pass.passenger.extraData.BCBP },
  }));
  const claims = {
    iss: 'wallet@marenne.example',
    aud: 'google',
    typ: 'savetowallet',
    payload: { flightObjects },
  };
  const encode = (part: object) => Buffer.from(JSON.stringify(part)).toString('base64url');
  return `${encode({ alg: 'none', typ: 'JWT' })}.${encode(claims)}.`;
}

export const walletData = (passes: readonly BoardingPass[]) => ({
  googlePayJWT: saveToken(passes),
  encodedApplePassData: appleFiles(passes),
});
