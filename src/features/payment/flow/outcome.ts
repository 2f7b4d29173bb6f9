import { main } from '@/core/device';

const { SUCCESS, CANCEL, FAIL, PENDING } = main.payment_status_webview;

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
export function readOutcome(address: string): Outcome | undefined {
  if (/[?&]paymentCancelledByUser=true\b/.test(address)) return 'cancelled';
  const [, status = ''] = /[?&](?:status_payment|paymentStatus)=(\w+)/.exec(address) ?? [];
  return outcomes[status];
}
