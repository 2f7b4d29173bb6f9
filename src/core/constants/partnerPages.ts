import { main } from '../device';
import { SETTING } from '../settings';

/** Where a gateway's page comes back to. Whoever shows the page watches for this address. */
export const PAYMENT_EXTERNAL_THIRD_PARTY_RETURN_URL = `${SETTING.returnUrl}/confirm-and-pay`;

const { SUCCESS, CANCEL, FAIL, PENDING } = main.payment_status_webview;
const returnWith = (status: string) => `${SETTING.returnUrl}?status_payment=${status}`;

/** Return addresses of a QR payment. */
export const redirectVNPay = {
  SuccessURL: returnWith(SUCCESS),
  CancelURL: returnWith(CANCEL),
  FailURL: returnWith(FAIL),
  PendingURL: returnWith(PENDING),
};

/** Where PayPal sends its customers back to: after they have agreed, and after a change of mind. */
export const paypalReturns = {
  returnUrl: `${SETTING.returnUrl}/paypal-payment-result`,
  cancelUrl: `${SETTING.returnUrl}/paypal-payment-cancel`,
};

/** Whether an address is one where a bank's or gateway's page comes back to. Outside a browser no page is there. */
export const isPaymentReturn = (address: string) =>
  address.startsWith(PAYMENT_EXTERNAL_THIRD_PARTY_RETURN_URL) ||
  (address.startsWith(SETTING.returnUrl) && /[?&]status_payment=/.test(address));

/** Whether a browser has begun the app at an address to which a payment outside leads back, PayPal's included. */
export const isBackFromPaying = (address: string) =>
  isPaymentReturn(address) || Object.values(paypalReturns).some((back) => address.startsWith(back));
