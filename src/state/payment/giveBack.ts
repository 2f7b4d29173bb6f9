import { cancelPayment } from '../booking/actions';
import type { PaymentResult } from './types';

/** Ends a new booking that isn't going to be paid, so that its seats can be booked again. */
export const giveBack = ({ locator, cancellationToken = '' }: PaymentResult['data']) =>
  cancelPayment({ reservationCode: locator, cancellationToken, cancellationReason: 'Canceled by app' });
