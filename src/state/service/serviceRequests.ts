import { backendClients } from '@/app/core/clients';
import { onRequest, tellAnd } from '../effects';
import { getServiceRequests, getServiceRequestsFail, getServiceRequestsOk } from './actions';
import type { ServiceRequest } from './types';

/** The special requests that travellers can make, such as a wheelchair. */
export const loadServiceRequests = onRequest(
  getServiceRequests,
  async () => {
    const { data } = await backendClients.sls.get<ServiceRequest[]>('/restv1/serviceRequests');
    return getServiceRequestsOk(data);
  },
  tellAnd(getServiceRequestsFail),
);
