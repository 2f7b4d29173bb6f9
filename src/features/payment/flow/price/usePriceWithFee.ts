import { sumBy } from 'es-toolkit';
import { useRef } from 'react';
import { isNewBooking } from '@/core/constants/flows';
import { showAlert, ToastError } from '@/core/messages';
import { isSamePrice } from '@/core/money';
import type { PaymentMethodRecord } from '@/core/records/payments';
import { translate } from '@/core/texts/translation';
import { useWhileSeen } from '@/core/useWhileSeen';
import { askForPresentFares, chosenPrices, ensureSamePrices } from '@/features/common/flights/presentFares';
import { askForPresentExtras, tellNewPricesOfExtras } from '@/features/payment/flow/presentExtras';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { pro_fee_ok } from '@/state/payment/actions';
import { FeeQuoteStatus, type PaymentState } from '@/state/payment/types';
import { useAsk } from '@/state/useAsk';
import { type PaymentChoice, type PaymentCriteria, quoteAction, selectAmountDue } from '../paymentRequest';
import { needsFeeQuote } from '../paymentRules';

/** Whether the airline names another price than the one that the trip adds up to. */
const isQuotedOtherwise = ({ totalQuotation, totalPrice, processing_fee, currency }: PaymentState) =>
  Boolean(totalQuotation) &&
  !isSamePrice(
    totalQuotation ?? 0,
    totalPrice + sumBy(processing_fee, ({ totalAmount }) => totalAmount),
    currency,
  );

/** The full price, with the fee for paying in the chosen way; nobody confirms a sum that leaves it out. */
export function usePriceWithFee(way: Pick<PaymentChoice, 'typeCall' | 'kind' | 'dataMore'>) {
  const { typeCall, kind } = way;
  const store = useAppStore();
  const { getState, dispatch } = store;
  const ask = useAsk();
  const chosen = useRef<PaymentMethodRecord>(undefined);
  /** The method whose fee is charged, with what the airline may price it by. */
  const charging = useRef<{ method: PaymentMethodRecord; criteria?: PaymentCriteria }>(undefined);

  const feeQuestion = (charged: NonNullable<typeof charging.current>) =>
    quoteAction(getState(), { ...way, ...charged });

  function choose(method?: PaymentMethodRecord, criteria?: PaymentCriteria, feeMethod = method): void {
    const isOther = feeMethod?.identifier !== charging.current?.method.identifier;
    chosen.current = method;
    charging.current = feeMethod && { method: feeMethod, criteria };
    if (charging.current && isOther) dispatch(feeQuestion(charging.current));
  }

  /** Asks for the fee again where it isn't known any more: it is forgotten with the payment that it was asked for. */
  function renew(): void {
    const { statusGetProcessingFee: status } = getState().payment;
    const isUnknown = status !== FeeQuoteStatus.Quoted && status !== FeeQuoteStatus.Fetching;
    if (charging.current && isUnknown) dispatch(feeQuestion(charging.current));
  }

  // Fares and extras with another price by now are read again and told, and the whole price is asked for anew.
  const isOther = useAppSelector(({ payment }) => isNewBooking(typeCall) && isQuotedOtherwise(payment));
  async function hasOtherPrices(): Promise<boolean> {
    const prices = chosenPrices(getState());
    const fares = await ask(...askForPresentFares(getState(), () => true));
    if (!fares.length) return false;
    if (!ensureSamePrices(store, prices)) return true;
    const extras = await ask(...askForPresentExtras(getState()));
    return extras.length > 0 && tellNewPricesOfExtras(store);
  }
  useWhileSeen(() => {
    if (!isOther) return;
    void hasOtherPrices().then((isChanged) => {
      if (isChanged && charging.current) dispatch(feeQuestion(charging.current));
    });
  }, [isOther]);

  async function isKnown(): Promise<boolean> {
    const state = getState();
    const isQuoted = state.payment.statusGetProcessingFee === FeeQuoteStatus.Quoted;
    if (!needsFeeQuote(state, typeCall, kind) || (chosen.current && isQuoted)) return true;
    if (charging.current) {
      const [answer] = await ask(feeQuestion(charging.current));
      if (!answer) return false;
      if (pro_fee_ok.match(answer)) return true;
    }
    const { message } = getState().payment;
    ToastError({ message }, { title: translate('title_alert') });
    return false;
  }

  /** Whether the price is the one that the traveller has seen; if not, the page shows it from now on. */
  async function isSeen(shown: number): Promise<boolean> {
    if (!(await isKnown())) return false;
    const isSame = selectAmountDue(getState(), typeCall) === shown;
    if (!isSame) showAlert(translate('payment_price_known'));
    return isSame;
  }

  return { method: () => chosen.current, choose, renew, isSeen };
}
