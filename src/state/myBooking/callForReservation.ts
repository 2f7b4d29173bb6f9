import { readOlderReservation, readReservation } from '@/core/records/readReservation';
import type { Reservation } from '@/core/records/reservation';
import { type call, callForRecord } from '../http';

/** A request that either backend answers with a reservation. */
export const callForReservation = (requests: Parameters<typeof call>[0]): Promise<Reservation> =>
  callForRecord({ ...requests, read: readOlderReservation, readSls: readReservation });
