/*
 * Fetches insurance quotes, for a booking or for a flight change, and stores the first policy
 * offered. Both requests describe the same call twice, once for each backend, because the two
 * expect different addresses and bodies. Their answers are read as the same record and end in the
 * same action.
 */
import { pick } from 'es-toolkit';
import { App } from '@/core/airline/app';
import { type InsuranceQuote, insuranceQuote } from '@/core/records/services';
import { onRequest } from '../effects';
import { aside, callForRecords, query } from '../http';
import { get_insurance_fail, getInsurance, getInsuranceEditFlight, setInsurance } from './actions';

const POLICIES = '/mobile/insurancePolicyOptions';

/** One policy covers everybody: the first that is offered. */
function offerInsurance([policy]: InsuranceQuote[]) {
  // With no policy offered the data is an empty object, yet the action is still sent and still
  // carries the enabled opt-in.
  const data = policy ? pick(policy, ['chargeAmount', 'purchaseKey']) : {};
  return setInsurance({ data, insuranceOptIn: App.insuranceOptIn.enabled });
}

const quoteInsurance = onRequest(
  getInsurance,
  async ({ payload }) => {
    // Not every payload has a reservation number, so the check with "in" also narrows the type.
    const reservationNumber = 'reservationNumber' in payload ? payload.reservationNumber : null;
    const policies = await callForRecords({
      // The request itself is a PUT; the method meant for the policy service travels in the query.
      // This backend gets only the inner data, the other one the whole payload.
      sls: (client) =>
        client.put(`${POLICIES}${query({ httpMethod: 'post' })}`, payload.Data.orsinaData, aside),
      api: (client) => client.put(`/api/reserve/insurance${query({ reservationNumber })}`, payload, aside),
      read: insuranceQuote,
    });
    return offerInsurance(policies);
  },
  get_insurance_fail,
);

const quoteInsuranceForChange = onRequest(
  getInsuranceEditFlight,
  async ({ payload }) => {
    const { reservationKey, journeyKey, passengerJourneyDetails } = payload;
    const change = query({ httpMethod: 'put', reservationKey, journeyKey });
    const policies = await callForRecords({
      sls: (client) => client.put(`${POLICIES}${change}`, { journeys: [{ passengerJourneyDetails }] }, aside),
      api: (client) => client.put('/api/ChangeFlight/insurancePolicyOptions', payload, aside),
      read: insuranceQuote,
    });
    return offerInsurance(policies);
  },
  get_insurance_fail,
);

export const insuranceEffects = [quoteInsurance, quoteInsuranceForChange];
