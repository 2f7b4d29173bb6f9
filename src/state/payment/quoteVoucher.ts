import { pick } from 'es-toolkit';
import { failureOf, isOutage, refusalOf } from '@/core/backends/failures';
import { paymentTransaction } from '@/core/records/payments';
import { recordIn, recordsOf } from '@/core/records/reading';
import { partial } from '@/core/shapes';
import type { VoucherQuote } from '../booking/types';
import { onRequest } from '../effects';
import { trackLatest, whileWanted } from '../latest';
import { checkVoucher, voucherFail, voucherOk } from './actions';
import { callForBookingQuotation } from './processingFees';

const quotation = partial({ paymentTransactions: recordsOf(paymentTransaction) });

/** What an answer says that refuses a voucher: the reason, or another `paymentMethod`, where no vouchers are taken. */
function refusedVoucher(error: unknown): VoucherQuote | undefined {
  const refusal = refusalOf(error);
  return refusal && { ...refusal.body, message: refusal.reasons[0] };
}

const beginCheck = trackLatest();

/** Has the booking priced with the voucher as its only payment: the answer is what the voucher pays. */
export const quoteVoucher = onRequest(
  checkVoucher,
  ({ payload: { data: request, paymentMethodCriteria } }, { getState }) => {
    const isLatest = beginCheck();
    // Another trip has no use for the answer.
    const isWanted = () => isLatest() && getState().booking.voucher_loading;
    return whileWanted(isWanted, async () => {
      const { paymentTransactions = [] } = recordIn(await callForBookingQuotation(request), quotation);
      // The voucher goes out with the booking, for which the rest of the answer may have no meaning.
      const vouchers = paymentTransactions.map((paid) => ({
        ...pick(paid, ['paymentMethod', 'currencyAmounts']),
        paymentMethodCriteria,
      }));
      return voucherOk({ vouchers });
    });
  },
  (error) =>
    voucherFail({
      voucher: refusedVoucher(error),
      isUnsure: isOutage(error) || failureOf(error) === 'unread',
    }),
);
