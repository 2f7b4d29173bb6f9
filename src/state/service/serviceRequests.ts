import { backendClients } from '@/app/core/clients';
import { readRecords } from '@/app/core/records/reading';
import type { ServiceRequest } from '@/app/core/records/services';
import { or, record, type Shape, text } from '@/app/core/shapes';
import { onRequest, tellAskerAnd } from '../effects';
import { getServiceRequests, getServiceRequestsFail, getServiceRequestsOk } from './actions';

const readServiceRequest: Shape<ServiceRequest> = record({
  key: text,
  code: text,
  description: or(text, ''),
});

/** The special requests that travellers can make, such as a wheelchair. */
export const loadServiceRequests = onRequest(
  getServiceRequests,
  async () => {
    const { data } = await backendClients.sls.get('/restv1/serviceRequests');
    return getServiceRequestsOk(readRecords(data, readServiceRequest));
  },
  tellAskerAnd(getServiceRequestsFail),
);
