import { serviceRequest } from '@/core/records/serviceRequests';
import { onRequest, tellAskerAnd } from '../effects';
import { callForRecords, getPatiently } from '../http';
import { getServiceRequests, getServiceRequestsFail, getServiceRequestsOk } from './actions';

/** The special requests that travellers can make, such as a wheelchair. */
export const loadServiceRequests = onRequest(
  getServiceRequests,
  async () =>
    getServiceRequestsOk(
      await callForRecords({ sls: getPatiently('/restv1/serviceRequests'), read: serviceRequest }),
    ),
  tellAskerAnd(getServiceRequestsFail),
);
