import { compact, uniq } from 'es-toolkit';
import { showModal } from '@/core/facade';
import { covered } from '@/core/overlay';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { tabLocks } from '@/platform/tabLocks/tabLocks';
import type { useAppStore } from '@/state/hooks';
import { chosenFares, earlierPayments, earlierRisks, subjectOfRequest } from '@/state/payment/earlier';
import { isRefused } from '@/state/payment/gateways/atGateways';
import type { PaymentKind } from '@/state/payment/kinds';
import { codeOf, isInPlay, mayBePaid, paymentMoved, withoutPaid } from '@/state/payment/records';
import type { PaymentRecord } from '@/state/payment/types';
import type { RootState } from '@/state/rootState';
import { persistor } from '@/state/store';
import { openReservation } from '@/state/trip/openReservation';
import { describePayment } from './describePayment';

interface Question {
  goOn: () => void;
  /** Whether the page that asks is still in view. */
  isHere: () => boolean;
}

/** Bookings that are being paid in another tab right now: this one, or one for the same new trip. */
async function findPaidElsewhere(state: RootState): Promise<string[]> {
  const bookings = earlierPayments(state).map(({ booking }) => booking?.locator);
  const locators = uniq(compact([openReservation(state)?.locator, ...bookings]));
  const isPaid = await Promise.all(locators.map(tabLocks.isHeldElsewhere));
  return locators.filter((_, position) => isPaid[position]);
}

/** Warns of another try for the same trip, or of paying for a booking twice. */
function warnOfRepeating(state: RootState, earlier: PaymentRecord, isBooking: boolean): string {
  if (earlier.booking && !isInPlay(state, earlier)) {
    const kept = mayBePaid(earlier) ? undefined : describePayment(earlier);
    return kept ?? format(translate('trip_again'), earlier.booking.locator);
  }
  if (codeOf(earlier)) return translate('code_again');
  return translate(isBooking ? 'booking_again' : 'payment_again');
}

/** What the traveller has to know before they go on, and whether only a booking is made twice then. */
async function findWarnings(state: RootState, risks: PaymentRecord[], kind: PaymentKind) {
  const open = openReservation(state)?.locator;
  const paidElsewhere = await findPaidElsewhere(state);
  const isBookedElsewhere = !open && (await tabLocks.isHeldElsewhere(chosenFares(state)));
  const others = risks.filter(({ booking }) => !booking || !paidElsewhere.includes(booking.locator));
  // Nothing is paid with a mere booking, neither now nor before.
  const isBooking =
    kind === 'pay_later' ||
    (!paidElsewhere.length && risks.every((earlier) => subjectOfRequest(earlier) === 'booking'));
  const warnings = [
    ...(isBookedElsewhere ? [translate('booked_in_other_tab')] : []),
    ...paidElsewhere.map((locator) =>
      locator === open ? translate('paid_in_other_tab') : format(translate('trip_again'), locator),
    ),
    ...others.map((earlier) => warnOfRepeating(state, earlier, isBooking)),
  ];
  return { warnings: uniq(warnings), isBooking };
}

/** Goes on at once, unless this may be paid already: then only if the traveller wants to pay all the same. */
export async function askBeforeRepeating(
  { getState, dispatch }: ReturnType<typeof useAppStore>,
  kind: PaymentKind,
  { goOn, isHere }: Question,
): Promise<void> {
  const payments = await persistor.allPayments();
  const booking = openReservation(getState());
  // A tab that was closed in between doesn't know what the booking shows.
  const state = { ...getState(), paymentRecords: booking ? withoutPaid(payments, booking) : payments };
  const earlier = earlierRisks(state);
  // Only travellers with earlier payments have to wait for the gateways here, and hardly anybody has any.
  const isHarmless = async (payment: PaymentRecord) => mayBePaid(payment) && (await isRefused(payment));
  const areHarmless = earlier.length ? await covered(() => Promise.all(earlier.map(isHarmless))) : [];
  const risks = earlier.filter((_, position) => !areHarmless[position]);
  const { warnings, isBooking } = await findWarnings(state, risks, kind);
  if (!warnings.length) {
    goOn();
    return;
  }
  showModal({
    title: translate('title_alert'),
    content: warnings.join('\n\n'),
    titleBtnRight: translate(isBooking ? 'book_again' : 'pay_again'),
    actionRight: () => {
      // Some payments may have come to their end meanwhile.
      for (const payment of getState().paymentRecords) {
        const isAccepted = risks.some(({ id }) => id === payment.id);
        if (isAccepted) dispatch(paymentMoved({ ...payment, isPaidAnyway: true }));
      }
      goOn();
    },
    // The money may come while the traveller is thinking, and leads on.
    holds: isHere,
  });
}
