import { isEqual } from 'es-toolkit';
import { crashReporting } from '@/platform/crashReporting/crashReporting';
import type { EffectApi } from '../effects';
import { persistor } from '../store';
import { paymentMoved } from './records';
import type { PaymentRecord } from './types';

/** Stores where a payment stands now. Reports of later failures tell how it came there, and not whose it is. */
export function moveOn({ getState, dispatch }: EffectApi, payment: PaymentRecord, reason: string): void {
  const before = getState().paymentRecords.find(({ id }) => id === payment.id);
  if (isEqual(before, payment)) return;
  crashReporting.note(
    `Payment (${payment.purpose}): ${before?.stage ?? 'new'} → ${payment.stage}, ${reason}`,
  );
  if (payment.stage === 'paid') persistor.keepPaid(payment);
  dispatch(paymentMoved(payment));
}
