import type { ActionCreatorWithPayload, PayloadAction } from '@reduxjs/toolkit';
import type { TypeCall } from '@/app/core/constants/enums';
import { on, reportDefect } from '../effects';
import type { RootState } from '../rootState';
import { pay_fail, pay_ok } from './actions';
import { showPaymentFailure } from './payFailure';
import type { PaymentResult } from './types';

interface Payment<Request> {
  send: (request: Request, state: RootState) => Promise<PaymentResult>;
  /** The flow of a new booking. */
  flowOf?: (request: Request) => TypeCall;
  /** Whether it only books: the money comes later. */
  isForLater?: (request: Request) => boolean;
}

/** Sends a paying request exactly once: never repeated here, whatever the answer. */
export const paying = <Request>(
  creator: ActionCreatorWithPayload<Request>,
  { send, flowOf, isForLater }: Payment<Request>,
) =>
  on(creator, async ({ payload }: PayloadAction<Request>, { getState, dispatch }) => {
    const outcome = await send(payload, getState()).then(pay_ok, (error: unknown) => {
      reportDefect(error);
      showPaymentFailure(error, flowOf?.(payload), isForLater?.(payload));
      return pay_fail(error);
    });
    dispatch(outcome);
    return outcome;
  });
