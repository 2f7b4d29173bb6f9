import { sumBy } from 'es-toolkit';
import type { TypeCall } from '@/app/core/constants/enums';
import { isNewBooking } from '@/app/core/constants/flows';
import { isSamePrice } from '@/app/core/money';
import { useWhileSeen } from '@/app/core/useWhileSeen';
import { askForPresentFares, chosenPrices, holdsPrices } from '@/features/common/flights/presentFares';
import { useAppSelector, useAppStore } from '@/state/hooks';
import type { PaymentState } from '@/state/payment/types';
import { useAsk } from '@/state/useAsk';

/** Whether the airline names another price than the one that the trip adds up to. */
const isQuotedOtherwise = ({ totalQuotation, totalPrice, processing_fee, currency }: PaymentState) =>
  Boolean(totalQuotation) &&
  !isSamePrice(
    totalQuotation ?? 0,
    totalPrice + sumBy(processing_fee, ({ totalAmount }) => totalAmount),
    currency?.code,
  );

/** A fare that has changed since it was read is read again and told, and the whole price asked for anew. */
export function useQuotedFares(typeCall: TypeCall, quote: () => void): void {
  const store = useAppStore();
  const ask = useAsk();
  const isOther = useAppSelector(({ payment }) => isNewBooking(typeCall) && isQuotedOtherwise(payment));
  useWhileSeen(() => {
    if (!isOther) return;
    const prices = chosenPrices(store.getState());
    void ask(...askForPresentFares(store.getState(), () => true)).then((answers) => {
      if (answers.length && !holdsPrices(store, prices)) quote();
    });
  }, [isOther]);
}
