import { backendClients } from '@/app/core/clients';
import { readRecords } from '@/app/core/records/reading';
import { serviceRequest } from '@/app/core/records/serviceRequests';
import { onRequest, tellAskerAnd } from '../effects';
import { getServiceRequests, getServiceRequestsFail, getServiceRequestsOk } from './actions';

/** The special requests that travellers can make, such as a wheelchair. */
export const loadServiceRequests = onRequest(
  getServiceRequests,
  async () => {
    const { data } = await backendClients.sls.get('/restv1/serviceRequests');
    return getServiceRequestsOk(readRecords(data, serviceRequest));
  },
  tellAskerAnd(getServiceRequestsFail),
);
