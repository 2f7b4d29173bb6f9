import { compact } from 'es-toolkit';
import type { TypeCall } from '@/app/core/constants/enums';
import { isNewBooking } from '@/app/core/constants/flows';
import { covered } from '@/app/core/facade';
import { showAlert } from '@/app/core/messages';
import type { AnyNavigation } from '@/app/core/navigation';
import { translate } from '@/app/core/translation';
import { useAppStore } from '@/state/hooks';
import { moneyIn, refusalsIn } from '@/state/payment/bookingState';
import { settleAnswered } from '@/state/payment/settle';
import type { PaymentResult } from '@/state/payment/types';
import { refreshOpenReservation } from '@/state/trip/refreshOpenReservation';
import type { BookingFinding } from './checkBooking';
import { describePayment } from './describePayment';
import { flightChange, reservationInPlay, selectAmountDue } from './paymentRequest';
import { tellOwed } from './tellOwed';
import { useHeldBooking } from './useHeldBooking';

/**
 * For an answer that brings the booking without its money: a bank has refused the card, or the price has risen. A new trip
 * is kept and paid from its booking; extras are taken out again, so that the same page can pay for them anew.
 */
export function useUnpaid(typeCall: TypeCall, navigation: AnyNavigation) {
  const store = useAppStore();
  const { getState } = store;
  const showHeldBooking = useHeldBooking(navigation);

  return async ({ data }: PaymentResult): Promise<Exclude<BookingFinding, 'changed'>> => {
    const begun = getState().paymentRecords.find(({ booking }) => booking?.locator === data.locator);
    const hasMoney = moneyIn(data) > (begun?.before.money ?? 0);
    const isRefused = selectAmountDue(getState(), typeCall) > 0 && !hasMoney;
    const before = reservationInPlay(getState(), typeCall);
    const isCertain = hasMoney || refusalsIn(data) > (before ? refusalsIn(before) : 0);
    const left = begun && (await covered(() => settleAnswered(begun, store, { booking: data, isCertain })));
    if (!left || left.stage === 'paid') return 'paid';
    const why = isRefused ? translate('declined_transaction') : undefined;
    if (left.stage === 'open' && isNewBooking(typeCall)) {
      showHeldBooking(left, why);
      return 'open';
    }
    const changed = flightChange(getState(), typeCall)?.journey;
    const isInBooking = left.stage === 'open' && left.purpose !== 'balance';
    if (isInBooking && (await covered(() => refreshOpenReservation(store))) && changed) {
      tellOwed(getState(), changed, why);
      return 'outdated';
    }
    // What a booking owed before is owed as ever.
    const text = describePayment(left.purpose === 'balance' ? { ...left, stage: 'open' } : left);
    showAlert(compact([why, text]).join(' '));
    return 'open';
  };
}
