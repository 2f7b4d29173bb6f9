import { showModal } from '@/core/facade';
import { coveredSaying } from '@/core/overlay';
import { translate } from '@/core/texts/translation';
import type { useAppStore } from '@/state/hooks';
import { giveUpPayment } from '@/state/payment/giveUp';
import { isUnheard } from '@/state/payment/move';
import type { PaymentRecord } from '@/state/payment/types';

export const answersToGivingUp = () => ({
  titleBtnLeft: translate('keep_it'),
  titleBtnRight: translate('give_up_payment'),
});

interface GivingUp {
  question: string;
  answers: { titleBtnLeft: string; titleBtnRight: string };
  /** Ends it, with where the payment stands afterwards. */
  end: (left: PaymentRecord) => void;
}

/**
 * Asks before a payment is given up. Nobody loses what they may have paid for: it is looked at first. Of a card that was
 * refused without a word nobody knows, so who still wishes so hears that it may be charged.
 */
export function askToGiveUp(
  store: ReturnType<typeof useAppStore>,
  payment: PaymentRecord,
  { question, answers, end }: GivingUp,
): void {
  const ask = (content: string, goOn: () => Promise<void>) =>
    showModal({ content, ...answers, actionRight: () => void goOn() });
  async function giveUp(known: PaymentRecord, isInsisting = false): Promise<void> {
    const look = () => giveUpPayment(known, store, isInsisting);
    const left = await coveredSaying(translate('money_looked_for'), look);
    if (left.stage === 'open' && !isInsisting && left.sources.some(isUnheard))
      ask(translate('card_may_be_charged'), () => giveUp(left, true));
    else end(left);
  }
  ask(question, () => giveUp(payment));
}
