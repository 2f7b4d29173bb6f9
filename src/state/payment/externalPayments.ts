import { delay } from 'es-toolkit';
import { backendClients } from '@/app/core/clients';
import { External3rdPartyPaymentStep as Step } from '@/app/core/constants/enums';
import { createRegexFromString } from '@/app/core/patterns';
import type { BookingState } from '../booking/types';
import { on, onRequest, tellAnd } from '../effects';
import {
  checkExternal3rdPartyPaymentResult,
  checkExternal3rdPartyPaymentResultFail,
  checkExternal3rdPartyPaymentResultSuccess,
  getExternal3rdPartyPaymentToken,
  getExternal3rdPartyPaymentTokenFail,
  getExternal3rdPartyPaymentTokenSuccess,
} from './actions';
import { findGateway, gatewayConfigs, is2C2P } from './gateways';
import { readGateway } from './readings';

/** Some promotions hold at the gateway, too: it learns of a code that has lowered the fare. */
function promotionFor(identifier: string, { departureFlight, promoCode }: BookingState): string | undefined {
  if (!is2C2P(identifier) || !promoCode || !departureFlight?.fareOption.promoCodeApplied) return undefined;
  const pattern = gatewayConfigs(identifier)?.promotionCodePattern;
  return pattern && createRegexFromString(pattern).test(promoCode) ? promoCode : undefined;
}

/** Has the gateway make the page on which the traveller pays. */
export const openPaymentPage = onRequest(
  getExternal3rdPartyPaymentToken,
  async ({ payload }, { getState }) => {
    const promoCode = promotionFor(payload.paymentMethodIdentifier, getState().booking);
    const { route, body, toResponse } = findGateway({ ...payload, promoCode });
    const { data } = await backendClients.sls.post(route, body);
    const response = toResponse(data);
    if (!response.webPaymentUrl) throw new Error('The gateway has opened no page');
    return getExternal3rdPartyPaymentTokenSuccess(response);
  },
  tellAnd(getExternal3rdPartyPaymentTokenFail),
);

const FINAL_STEPS: readonly string[] = [Step.Paid, Step.Declined, Step.Halted, Step.Cancelled];
const WAITS = 12;
const WAIT_MS = 5000;
const TIMEOUT = 'timeout_transaction';

/** Asks until the gateway knows how the payment ended, or for a good minute. Whoever still waits is told there. */
export const followExternalPayment = on(
  checkExternal3rdPartyPaymentResult,
  async ({ payload: { paymentId } }, { dispatch }) => {
    for (let waits = 0; waits < WAITS; waits += 1) {
      const result = await readGateway(paymentId);
      if (result && FINAL_STEPS.includes(result.paymentStep)) {
        return dispatch(checkExternal3rdPartyPaymentResultSuccess(result));
      }
      await delay(WAIT_MS);
    }
    return dispatch(checkExternal3rdPartyPaymentResultFail(TIMEOUT));
  },
);
