import { readNewReservation, readReservation } from '@/app/core/records/readReservation';

export { callForReservation } from './callForReservation';

/** The payments' own requests still ask for these, until they have the readers themselves. */
// biome-ignore lint/suspicious/noExplicitAny: it is read where it arrives
export type ServerReservation = any;
export const transformServerlessReservationsData = readReservation;
export const transformServerlessRestv1ReservationsData = readNewReservation;
