import { App } from '@/app/core/constants/app';
import { contentOf } from '@/app/core/records/reading';
import { readOlderReservation, readReservation } from '@/app/core/records/readReservation';
import type { Reservation } from '@/app/core/records/reservation';
import { call, callForRecord } from '../http';

type Requests = Parameters<typeof call>[0];

/** A request that either backend answers with a reservation. */
export const callForReservation = (requests: Requests): Promise<Reservation> =>
  callForRecord({ ...requests, read: readOlderReservation, readSls: readReservation });

/** The same for one that changes it, and may charge for that: words in place of the reservation don't undo it. */
export async function callToChange(requests: Requests): Promise<Reservation> {
  const content = contentOf(await call(requests));
  return App.serverlessEnabled ? readReservation(content) : readOlderReservation(content);
}
