import { uniq } from 'es-toolkit';
import { showModal } from '@/app/core/facade';
import { format } from '@/app/core/text';
import { translate } from '@/app/core/translation';
import type { useAppStore } from '@/state/hooks';
import { earlierRisks, subjectOfAttempt } from '@/state/payment/earlier';
import { codeOf, type PaymentRecord, paymentInPlay, paymentMoved } from '@/state/payment/records';
import { persistor } from '@/state/store';
import type { PaymentKind } from './paymentRequest';

/** Of another try for the same trip, or of a booking that is paid twice otherwise. */
function warnOfRepeating(earlier: PaymentRecord, isOwn: boolean, isBooking: boolean): string {
  if (earlier.booking && !isOwn) return format(translate('trip_again'), earlier.booking.locator);
  if (codeOf(earlier)) return translate('code_again');
  return translate(isBooking ? 'booking_again' : 'payment_again');
}

interface Question {
  goOn: () => void;
  /** Whether the page that asks is still in view. */
  isHere: () => boolean;
}

function askToRepeat(
  risks: PaymentRecord[],
  inPlay: PaymentRecord | undefined,
  kind: PaymentKind,
  { goOn, isHere }: Question,
): void {
  // Nothing is paid with a mere booking, neither now nor before.
  const isBooking = kind === 'pay_later' || risks.every((earlier) => subjectOfAttempt(earlier) === 'booking');
  showModal({
    status: true,
    title: translate('title_alert'),
    content: uniq(risks.map((earlier) => warnOfRepeating(earlier, earlier === inPlay, isBooking))).join(
      '\n\n',
    ),
    titleBtnRight: translate(isBooking ? 'book_again' : 'pay_again'),
    actionRight: goOn,
    // The money may come while the traveller is thinking, and leads on.
    holds: isHere,
  });
}

/** Goes on at once, unless this may be paid already: then only if the traveller wants to pay all the same. */
export async function askBeforeRepeating(
  { getState, dispatch }: ReturnType<typeof useAppStore>,
  kind: PaymentKind,
  { goOn, isHere }: Question,
): Promise<void> {
  const elsewhere = await persistor.paymentsElsewhere();
  const present = getState();
  const risks = earlierRisks({ ...present, payments: [...present.payments, ...elsewhere] });
  if (!risks.length) {
    goOn();
    return;
  }
  const accept = () => {
    // Some may have come to their end meanwhile.
    for (const payment of getState().payments) {
      const isAccepted = risks.some(({ id }) => id === payment.id);
      if (isAccepted) dispatch(paymentMoved({ ...payment, isPaidAnyway: true }));
    }
    goOn();
  };
  askToRepeat(risks, paymentInPlay(present), kind, { goOn: accept, isHere });
}
