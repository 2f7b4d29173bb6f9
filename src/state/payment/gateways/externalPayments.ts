import { delay } from 'es-toolkit';
import { backendClients } from '@/core/backends/clients';
import { External3rdPartyPaymentStep as Step } from '@/core/constants/enums';
import { createRegexFromString } from '@/core/patterns';
import type { ExternalPaymentResponse } from '@/core/records/payments';
import type { BookingState } from '../../booking/types';
import { type EffectApi, on, onRequest, tellAnd } from '../../effects';
import {
  checkExternal3rdPartyPaymentResult,
  checkExternal3rdPartyPaymentResultFail,
  checkExternal3rdPartyPaymentResultSuccess,
  getExternal3rdPartyPaymentToken,
  getExternal3rdPartyPaymentTokenFail,
  getExternal3rdPartyPaymentTokenSuccess,
} from '../actions';
import { isExpected } from '../records';
import { fetchFromGateway } from '../requests';
import { moveOn } from '../trail';
import type { ExternalPaymentTokenRequest } from '../types';
import { gatewayConfigs } from './gatewaySettings';
import { findGateway, is2C2P, isPaidByCode } from './gateways';

/** The code that has lowered the fare, if its promotion holds at the gateway, too. */
function promotionFor(identifier: string, { departureFlight, promoCode }: BookingState): string | undefined {
  if (!is2C2P(identifier) || !promoCode || !departureFlight?.fareOption.promoCodeApplied) return undefined;
  const pattern = gatewayConfigs(identifier)?.promotionCodePattern;
  return pattern && createRegexFromString(pattern).test(promoCode) ? promoCode : undefined;
}

/** Notes that somebody may pay on a gateway's page now. One with a code is left before that, and has to be found again. */
function expectMoneyFrom(
  { data, paymentMethodIdentifier }: ExternalPaymentTokenRequest,
  { webPaymentUrl: page, paymentExpiry: until }: ExternalPaymentResponse,
  api: EffectApi,
): void {
  // The payment is found by its booking: a new price may have made the pages forget which one is theirs.
  const payment = api.getState().paymentRecords.find(({ booking }) => booking?.locator === data.locator);
  if (!payment) return;
  const gatewayPaymentId = data.velaMetadata?.externalPayment?.paymentId;
  const earlier = payment.sources.filter((source) => source.gatewayPaymentId !== gatewayPaymentId);
  const code = page && isPaidByCode(paymentMethodIdentifier) ? { page, until } : undefined;
  const source = { begun: Date.now(), state: 'open' as const, gatewayPaymentId, code };
  const opened = { ...payment, sources: [...earlier, source], leftAt: Date.now() };
  moveOn(api, opened, 'a gateway has opened its page');
}

/** Has the gateway make the page on which the traveller pays. */
export const openPaymentPage = onRequest(
  getExternal3rdPartyPaymentToken,
  async ({ payload }, api) => {
    const promoCode = promotionFor(payload.paymentMethodIdentifier, api.getState().booking);
    const { route, body, toResponse } = findGateway({ ...payload, promoCode });
    const { data } = await backendClients.sls.post(route, body);
    const response = toResponse(data);
    if (!response.webPaymentUrl) throw new Error('The gateway has opened no page');
    expectMoneyFrom(payload, response, api);
    return getExternal3rdPartyPaymentTokenSuccess(response);
  },
  tellAnd(getExternal3rdPartyPaymentTokenFail),
);

const FINAL_STEPS: readonly string[] = [Step.Paid, Step.Declined, Step.Halted, Step.Cancelled];
const WAITS = 12;
const WAIT_MS = 5000;
const TIMEOUT = 'timeout_transaction';

/** Asks a gateway until it knows how a payment ended, or for a good minute. The page that waits tells the traveller. */
export const followExternalPayment = on(
  checkExternal3rdPartyPaymentResult,
  async ({ payload: { paymentId } }, { getState, dispatch }) => {
    for (let waits = 0; waits < WAITS; waits += 1) {
      const result = await fetchFromGateway(paymentId);
      // After a page that says "paid", a refusal may be that of the try before.
      const isOutdated = waits < WAITS / 2 && result?.paymentStep !== Step.Paid && isExpected(getState());
      if (result && FINAL_STEPS.includes(result.paymentStep) && !isOutdated) {
        return dispatch(checkExternal3rdPartyPaymentResultSuccess(result));
      }
      await delay(WAIT_MS);
    }
    return dispatch(checkExternal3rdPartyPaymentResultFail(TIMEOUT));
  },
);
