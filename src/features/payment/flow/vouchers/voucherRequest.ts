import { whyFailed } from '@/core/messages';
import type { PaymentMethodRecord, PaymentTransaction } from '@/core/records/payments';
import { toOrsina } from '@/state/booking/bookingRequest';
import type { RootState } from '@/state/rootState';
import { journeysOf } from '@/state/trip/journeys';
import { insurancePoliciesOf } from '../paymentRequest';

export interface VoucherEntry {
  /** The serial number. */
  giftCode: string;
  password: string;
  pinCode: string;
}

/** What was typed for a voucher that is applied. */
export function entryOf(voucher: PaymentTransaction | undefined): VoucherEntry {
  const criteria = voucher?.paymentMethodCriteria?.voucher as
    | Partial<ReturnType<typeof voucherRequest>['paymentMethodCriteria']['voucher']>
    | undefined;
  return {
    giftCode: criteria?.SerialNumber ?? '',
    password: criteria?.Password ?? '',
    pinCode: criteria?.PersonalIdentificationNumber ?? '',
  };
}

/** Has the booking priced as if the voucher paid all of it: the answer tells how much it does pay. */
export function voucherRequest(
  state: RootState,
  paymentMethod: PaymentMethodRecord,
  { giftCode, password, pinCode }: VoucherEntry,
) {
  const { booking, payment } = state;
  const [owner] = booking.passengers;
  const paymentMethodCriteria = {
    voucher: {
      SerialNumber: giftCode,
      PersonalIdentificationNumber: pinCode,
      Password: password,
      LastName: owner?.surName,
      FirstName: owner?.name,
      RedemptionAmount: 0,
    },
  };
  const data = toOrsina({
    journeys: journeysOf(state),
    passengers: booking.passengers,
    insurancePolicies: insurancePoliciesOf(state),
    paymentTransactions: [
      {
        paymentMethod,
        paymentMethodCriteria,
        currencyAmounts: [
          { totalAmount: payment.totalPrice, currency: payment.currency ?? { code: '' }, exchangeRate: 1 },
        ],
        allPassengers: true,
        notes: '',
      },
    ],
  });
  return { data, paymentMethodCriteria };
}

/** Why a voucher was refused: "Voucher.Expired" → the text under "Voucher_Expired", if there is one; a sentence as it is. */
export const whyRefused = (refused: { message?: string } | null) =>
  whyFailed({ message: refused?.message?.replace(/^([^.\s]+)\.(?=\S+$)/, '$1_') });
