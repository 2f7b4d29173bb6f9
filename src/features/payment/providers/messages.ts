import { covered, showModal } from '@/app/core/facade';
import { format } from '@/app/core/text';
import { translate } from '@/app/core/translation';
import type { EffectApi } from '@/state/effects';
import { paymentInPlay } from '@/state/payment/records';
import { settlePayment } from '@/state/payment/settle';
import { describePayment } from '../flow/describePayment';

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

/** The provider says that it was paid, and the airline doesn't know of it yet, or has ended the booking. */
export async function tellUnpaid(store: EffectApi, locator: string, goOn: () => void): Promise<void> {
  const payment = paymentInPlay(store.getState());
  const seen = payment && (await covered(() => settlePayment(payment, store, 'seen')));
  const ended = seen?.stage === 'ended' && describePayment(seen);
  tellEnd(ended || format(translate('alert_external_3rd_party_payment_issue'), locator), goOn);
}
