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

/** The same for all that is paid outside the app, when a browser has begun the app there. */
export const isBackFromPaying = (address: string) =>
  isPaymentReturn(address) || Object.values(paypalReturns).some((back) => address.startsWith(back));

type Outcome = 'promised' | 'declined' | 'cancelled';

const outcomes: Partial<Record<string, Outcome>> = {
  [SUCCESS]: 'promised',
  [PENDING]: 'promised',
  [FAIL]: 'declined',
  failed: 'declined',
  [CANCEL]: 'cancelled',
  cancelled: 'cancelled',
};

/** What a page says of the payment when it comes back, if it says anything. */
export function findOutcome(address: string): Outcome | undefined {
  if (/[?&]paymentCancelledByUser=true\b/.test(address)) return 'cancelled';
  const [, status = ''] = /[?&](?:status_payment|paymentStatus)=(\w+)/.exec(address) ?? [];
  return outcomes[status];
}

/**
 * Runs inside a partner's page: what the page posts to its parent window reaches the app, and so does what
 * it hands to `download` (the QR image). Pages define their own `download` while loading, hence the delay.
 */
export const injectedJavascriptKovabank = `(function () {
  function postToApp(data) {
    window.ReactNativeWebView.postMessage(typeof data === 'string' ? data : JSON.stringify(data));
  }
  // In a browser the page stands in a frame of the app, which hears its messages as they are.
  if (window.parent === window) window.parent.postMessage = postToApp;
  if (document.readyState === 'complete' || document.readyState === 'interactive') {
    setTimeout(function () { window.download = postToApp; }, 500);
  }
})();
true;`;
