import { covered, showModal } from '@/app/core/facade';
import { format } from '@/app/core/text';
import { translate } from '@/app/core/translation';
import type { EffectApi } from '@/state/effects';
import { paymentInPlay } from '@/state/payment/records';
import { settlePayment } from '@/state/payment/settle';
import type { PaymentRecord } from '@/state/payment/types';
import { subjectOf } from '../flow/describePayment';

/** Tells how a payment ended, and goes on when that has been read. */
export const tellEnd = (content: string, goOn?: () => void, button = 'close') =>
  showModal({
    status: true,
    title: translate('title_alert'),
    content,
    titleBtnLeft: translate(button),
    actionLeft: goOn,
    isShowBtnRight: false,
  });

/** The provider says that it was paid, and the reservation system doesn't know of it yet, or has ended the booking. */
export function tellUnconfirmed(payment: PaymentRecord | undefined, locator: string, goOn: () => void): void {
  const hasEnded = payment?.stage === 'ended' && subjectOf(payment) === 'trip';
  const text = hasEnded ? 'paid_after_the_end' : 'alert_external_3rd_party_payment_issue';
  tellEnd(format(translate(text), locator), goOn);
}

/** The same, as it is found now. */
export async function tellUnpaid(store: EffectApi, locator: string, goOn: () => void): Promise<void> {
  const payment = paymentInPlay(store.getState());
  tellUnconfirmed(payment && (await covered(() => settlePayment(payment, store, 'seen'))), locator, goOn);
}
