/*
 * Picks the method records and fixed request data that a payment through an outside gateway begins
 * with, by look-up in the list it is given.
 */
import { redirectVNPay } from '@/core/constants/partnerPages';
import type { PaymentMethodRecord } from '@/core/records/payments';

const UNKNOWN_METHOD: PaymentMethodRecord = { key: '', identifier: 'Unknown', description: '' };

/** What the payment through an outside gateway starts from. Gateways take one language, whatever the app's. */
export function getDataInitPayment(
  methods: readonly PaymentMethodRecord[],
  { method, feeMethod, ipAddress }: { method: string; feeMethod: string; ipAddress: string },
) {
  const find = (wanted: string) => methods.find(({ identifier }) => identifier === wanted);
  // An identifier that isn't listed gives the `Unknown` record, so neither method is ever
  // undefined; a missing `method` takes the fee one.
  const withFee = find(feeMethod) ?? UNKNOWN_METHOD;
  return {
    paymentMethod: find(method) ?? withFee,
    paymentMethodFetchProcessingFee: withFee,
    dataMore: { IpAddress: ipAddress, ...redirectVNPay },
    paymentMethodCriteria: {
      ThirdParty: { ClientIP: ipAddress, Language: { Code: 'vi-VN', Name: 'Vietnamese' } },
    },
  };
}
