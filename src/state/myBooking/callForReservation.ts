import { readOlderReservation, readReservation } from '@/app/core/records/readReservation';
import type { Reservation } from '@/app/core/records/reservation';
import { callForRecord } from '../http';

type Requests = Pick<Parameters<typeof callForRecord>[0], 'sls' | 'api'>;

/** A request that either backend answers with a reservation. */
export const callForReservation = (requests: Requests): Promise<Reservation> =>
  callForRecord({ ...requests, read: readOlderReservation, readSls: readReservation });
