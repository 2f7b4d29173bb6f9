import type { AxiosInstance, AxiosResponse } from 'axios';
import { readOlderReservation, readReservation } from '@/app/core/records/readReservation';
import type { Reservation } from '@/app/core/records/reservation';
import { call, type Enveloped } from '../http';

type Send = (client: AxiosInstance) => Promise<AxiosResponse<Enveloped<unknown>>>;

/** A request that either backend answers with a reservation. */
export const callForReservation = ({ sls, api }: { sls: Send; api: Send }): Promise<Reservation> =>
  call<unknown, Reservation>({
    sls,
    adapt: readReservation,
    api: async (client) => {
      const response = await api(client);
      return { ...response, data: { data: readOlderReservation(response.data?.data) } };
    },
  });
