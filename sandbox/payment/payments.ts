import { fromDollars, toUnits } from '../flights/money';
import type { RequestedPayment } from '../reservations/bookingRequest';
import { Refusal } from '../reservations/refusal';
import type { SandboxState } from '../state';
import { isAuthenticated } from './authentications';
import { chargeCard } from './cards';
import { processingFee } from './fees';
import { serialOf, voucherDollars } from './vouchers';

export interface Payment {
  method: NonNullable<RequestedPayment['paymentMethod']>;
  /** In smallest units; the processing fee is part of it. */
  units: number;
}

interface Bill {
  total: number;
  currency: string;
  /** Somebody who pays later pays nothing now, or a part by voucher. */
  mayStayOpen?: boolean;
}

interface Settlement {
  payments: Payment[];
  fee: number;
  /** The money is taken, but nobody will hear of it. */
  silent: boolean;
}

/** Identifier of the method that stands for paying later. */
const payLater = 'PL';

/** Takes the money for a bill: exactly what was quoted, or a refusal and nothing at all. */
export function settle(
  transactions: readonly RequestedPayment[],
  { total, currency, mayStayOpen = false }: Bill,
  state: SandboxState,
  now: number,
): Settlement {
  const paying = transactions.filter(({ paymentMethod }) => paymentMethod?.identifier !== payLater);
  const spent = new Set(state.spentVouchers);
  let fee = 0;
  let silent = false;
  const payments = paying.map(({ paymentMethod = {}, paymentMethodCriteria, currencyAmounts }) => {
    const units = toUnits(currencyAmounts?.[0]?.totalAmount ?? 0, currency);
    const { creditCard, voucher } = paymentMethodCriteria ?? {};
    if (voucher) {
      if (units > fromDollars(voucherDollars(voucher, spent), currency))
        throw new Refusal(400, 'AmountInvalid');
      spent.add(serialOf(voucher));
    } else if (creditCard) {
      const proven = (proof: string | undefined) => isAuthenticated(proof, state.authentications);
      silent = chargeCard(creditCard, paymentMethod.identifier, proven, now).silent ?? false;
      fee += processingFee(paymentMethod.identifier, total);
    } else {
      throw new Refusal(400, 'PaymentNotSuccess');
    }
    return { method: paymentMethod, units };
  });

  const paid = payments.reduce((sum, { units }) => sum + units, 0);
  if (paid !== total + fee && !(mayStayOpen && paid < total)) throw new Refusal(400, 'AmountInvalid');
  state.spentVouchers = spent;
  return { payments, fee, silent };
}
