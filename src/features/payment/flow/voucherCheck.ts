/*
 * Builds the request that prices the booking at hand against a voucher, from the state and the
 * three typed values. It sends nothing itself; the caller gets the data.
 */
import { toOrsina } from '@/state/booking/bookingRequest';
import type { PaymentMethodRecord } from '@/state/booking/types';
import type { RootState } from '@/state/store';

export interface VoucherEntry {
  /** The serial number. */
  giftCode: string;
  password: string;
  pinCode: string;
}

/** Has the booking priced as if the voucher paid all of it: the answer tells how much it does pay. */
export function voucherCheck(
  { booking, service, payment }: RootState,
  paymentMethod: PaymentMethodRecord,
  { giftCode, password, pinCode }: VoucherEntry,
) {
  // With no passengers owner is undefined, and both names go out undefined.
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
  // The one transaction claims the whole price: with a total of 120, totalAmount is 120 at
  // exchange rate 1, while RedemptionAmount stays 0.
  const data = toOrsina({
    departureFlight: booking.departureFlight,
    arrivalFlight: booking.arrivalFlight,
    passengers: booking.passengers,
    seats: { ...service.seatsChoose },
    ancillaries: service.chooseAncillary,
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
  // The criteria are the same object that went into the transaction above.
  return { data, paymentMethodCriteria };
}
