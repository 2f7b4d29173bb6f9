import { pick } from 'es-toolkit';
import { App } from '@/app/core/constants/app';
import { onRequest } from '../effects';
import { call, type Enveloped, query } from '../http';
import { get_insurance_fail, getInsurance, getInsuranceEditFlight, setInsurance } from './actions';
import type { InsuranceQuote } from './types';

type Answer = Enveloped<InsuranceQuote[]>;

const POLICIES = '/mobile/insurancePolicyOptions';

/** The longest wait for an offer that travellers may not even want. */
const patience = { timeout: 10_000 };

/** One policy covers everybody: the first that is offered. */
function offerInsurance([policy]: InsuranceQuote[] = []) {
  const data = policy ? pick(policy, ['chargeAmount', 'purchaseKey']) : {};
  return setInsurance({ data, insuranceOptIn: App.insuranceOptIn.enabled });
}

const quoteInsurance = onRequest(
  getInsurance,
  async ({ payload }) => {
    const reservationNumber = 'reservationNumber' in payload ? payload.reservationNumber : null;
    const policies = await call({
      sls: (client) =>
        client.put<Answer>(`${POLICIES}${query({ httpMethod: 'post' })}`, payload.Data.orsinaData, patience),
      api: (client) =>
        client.put<Answer>(`/api/reserve/insurance${query({ reservationNumber })}`, payload, patience),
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
    const policies = await call({
      sls: (client) =>
        client.put<Answer>(`${POLICIES}${change}`, { journeys: [{ passengerJourneyDetails }] }, patience),
      api: (client) => client.put<Answer>('/api/ChangeFlight/insurancePolicyOptions', payload, patience),
    });
    return offerInsurance(policies);
  },
  get_insurance_fail,
);

export const insuranceEffects = [quoteInsurance, quoteInsuranceForChange];
