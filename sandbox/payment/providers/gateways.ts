import { toUnits } from '../../flights/money';
import { currencyOf } from '../../reservations/reservation';
import type { SandboxState } from '../../state';
import { asAsked } from '../payments';
import type { ProviderPayment } from './providerPayments';

type Outcome = 'success' | 'failed' | 'expired' | 'cancelled';

/** What a shop asks a gateway for, whatever the gateway calls it. */
interface PageRequest {
  paymentId: unknown;
  amount: unknown;
  backTo: Partial<Record<Outcome, string>>;
}

export interface Gateway {
  path: string;
  /**
   * How the gateway's page behaves in a frame, as many real ones do: it refuses to stand there, or leaves it with the first
   * press.
   */
  inFrame?: 'refuses' | 'leaves';
  /** Whether the gateway takes the amount in the smallest units of its currency. */
  countsUnits?: boolean;
  // biome-ignore lint/suspicious/noExplicitAny: six companies' own forms, each read here only
  read: (body: any) => PageRequest;
  /** The field of the answer that has the address of the page to pay on. */
  pageField: string;
}

/** A gateway that has a single address to go back to, and says there only when its customer gave up. */
const twoC2P: Gateway = {
  path: '/2c2p/paymentToken',
  read: ({ paymentId, amount, frontendReturnUrl: back }) => ({
    paymentId,
    amount,
    backTo: { success: back, failed: back, expired: back, cancelled: `${back}?paymentCancelledByUser=true` },
  }),
  pageField: 'webPaymentUrl',
};

export const gateways: readonly Gateway[] = [
  twoC2P,
  {
    path: '/tingg/checkout',
    read: (body) => ({
      paymentId: body.merchant_transaction_id,
      amount: body.request_amount,
      backTo: {
        success: body.success_redirect_url,
        failed: body.fail_redirect_url,
        expired: body.pending_redirect_url,
      },
    }),
    pageField: 'checkoutUrl',
  },
  {
    path: '/waafipay/checkout',
    read: (body) => ({
      paymentId: body.paymentId,
      amount: body.amount,
      backTo: { success: body.hppSuccessCallbackUrl, failed: body.hppFailureCallbackUrl },
    }),
    pageField: 'directPaymentLink',
  },
  {
    path: '/netsEasy/payment',
    inFrame: 'refuses',
    countsUnits: true,
    read: ({ paymentId, order, checkout }) => ({
      paymentId,
      amount: order.amount,
      backTo: { success: checkout.returnUrl, failed: checkout.cancelUrl },
    }),
    pageField: 'hostedPaymentPageUrl',
  },
  {
    path: '/paymongo/checkout',
    inFrame: 'leaves',
    countsUnits: true,
    read: (body) => ({
      paymentId: body.paymentId,
      amount: body.amount,
      backTo: { success: body.success_url, failed: body.cancel_url },
    }),
    pageField: 'checkoutUrl',
  },
  {
    path: '/maya/checkout',
    read: ({ paymentId, totalAmount, redirectUrl }) => ({
      paymentId,
      amount: totalAmount.value,
      backTo: { success: redirectUrl.success, failed: redirectUrl.failure, cancelled: redirectUrl.cancel },
    }),
    pageField: 'redirectUrl',
  },
];

/** Whether the shop asks for what the reservation system awaits. */
export function isRightAmount(
  { countsUnits }: Gateway,
  amount: unknown,
  { units, reservation }: ProviderPayment,
  state: SandboxState,
): boolean {
  const sent = countsUnits ? Number(amount) : toUnits(Number(amount), currencyOf(reservation));
  return asAsked(sent, units, state) === units;
}
