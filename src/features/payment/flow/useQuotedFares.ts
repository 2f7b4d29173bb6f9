import { sumBy } from 'es-toolkit';
import type { TypeCall } from '@/app/core/constants/enums';
import { isNewBooking } from '@/app/core/constants/flows';
import { isSamePrice } from '@/app/core/money';
import { useWhileSeen } from '@/app/core/useWhileSeen';
import { askForPresentFares, chosenPrices, holdsPrices } from '@/features/common/flights/presentFares';
import { askForPresentExtras, tellNewPricesOfExtras } from '@/features/common/services/presentExtras';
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

/** What has changed its price since it was read is read again and told, and the whole price asked for anew. */
export function useQuotedFares(typeCall: TypeCall, quote: () => void): void {
  const store = useAppStore();
  const ask = useAsk();
  const isOther = useAppSelector(({ payment }) => isNewBooking(typeCall) && isQuotedOtherwise(payment));

  async function hasOtherPrices(): Promise<boolean> {
    const prices = chosenPrices(store.getState());
    const fares = await ask(...askForPresentFares(store.getState(), () => true));
    if (!fares.length) return false;
    if (!holdsPrices(store, prices)) return true;
    const extras = await ask(...askForPresentExtras(store.getState()));
    return extras.length > 0 && tellNewPricesOfExtras(store);
  }
  useWhileSeen(() => {
    if (!isOther) return;
    void hasOtherPrices().then((isChanged) => {
      if (isChanged) quote();
    });
  }, [isOther]);
}
