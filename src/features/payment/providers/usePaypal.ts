import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { showAlert } from '@/core/messages';
import { covered } from '@/core/overlay';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { updateCountryIso2Code } from '@/state/main/actions';
import { setPaypalOrder } from '@/state/payment/actions';
import { selectAmountDue } from '../flow/paymentRequest';
import { tellEnd, useOutsidePayment, useProvider } from '../flow/useOutsidePayment';
import { findAlpha2Code, openPaypalOrder, payerOf, readReturn, toPaypalOrder } from './paypalOrder';
import { useWayOut } from './useWayOut';

const SCREEN = { name: 'PaymentPayPal', kind: 'payment_third_party_transactional' } as const;

interface Params {
  paymentMethodType: string;
  /** PayPal's word that the traveller has agreed, when they come back to an app that has begun anew meanwhile. */
  token?: string;
}

/** Has the traveller agree to the payment at PayPal first; the reservation is made and paid with that in one request. */
export function usePaypal({ paymentMethodType: methodKey, token }: Params) {
  const { getState, dispatch } = useAppStore();
  const way = { ...SCREEN, method: useProvider(methodKey).method };
  const { payment, criteria, conclude, reserve, ...outside } = useOutsidePayment(way, (made) =>
    conclude(made, leave),
  );
  const { typeCall } = payment;
  const [page, setPage] = useState<string>();
  const [isOrdering, setOrdering] = useState(false);
  const { leave } = useWayOut(payment, { isGuarded: Boolean(page), warning: 'leave_paypal' });
  const agreed = useRef(token);

  /** Orders name countries by codes of two letters, which the reservation system doesn't send along. */
  const findCountry = useEffectEvent(async () => {
    const state = getState();
    const { country } = payerOf(state, typeCall);
    if (!country || state.main.countries.find(({ code }) => code === country)?.iso2CountryCode) return;
    const iso2Code = await covered(() => findAlpha2Code(country)).catch(() => undefined);
    if (iso2Code) dispatch(updateCountryIso2Code({ countryCode: country, iso2Code }));
  });
  useEffect(() => void findCountry(), []);

  async function order(): Promise<void> {
    const amount = selectAmountDue(getState(), typeCall);
    if (amount <= 0) {
      await pay();
      return;
    }
    setOrdering(true);
    try {
      const approval = await covered(() => openPaypalOrder(toPaypalOrder(getState(), typeCall)));
      // The page comes next, and with it what has to be known on the way back.
      dispatch(setPaypalOrder({ amount, methodKey }));
      setPage(approval);
    } catch {
      tellEnd(translate('paypal_payment_error'));
    }
    setOrdering(false);
  }

  /** Pays the sum to which the traveller has agreed. For another one they are asked once more, but only when they want to. */
  async function payAgreed(reference: string): Promise<void> {
    const { payment: paymentState, main } = getState();
    const present = selectAmountDue(getState(), typeCall);
    const before = paymentState.paypalOrder?.amount;
    dispatch(setPaypalOrder(undefined));
    if (present === before) {
      await pay(reference);
      return;
    }
    const [now, then] = [present, before ?? 0].map((amount) => main.formatMoney?.func(amount) ?? '');
    tellEnd(format(translate('paypal_other_price'), then ?? '', now ?? ''));
  }

  const confirm = () =>
    outside.confirm(() => {
      const reference = agreed.current;
      agreed.current = undefined;
      return reference ? payAgreed(reference) : order();
    });

  async function pay(reference?: string): Promise<void> {
    const { paypalMetadataId } = getState().payment;
    const isMade = await reserve({
      ThirdParty: { ...criteria.ThirdParty, reference },
      ...(paypalMetadataId && { extraHeadersData: { 'PayPal-Client-Metadata-Id': paypalMetadataId } }),
    });
    // The traveller has been told why, and may choose another way.
    if (!isMade) leave();
  }

  function mayLoad(address: string): boolean {
    const answer = readReturn(address);
    if (!answer) return true;
    setPage(undefined);
    if (answer === 'cancelled') {
      leave();
      showAlert(translate('paypal_left'));
    } else void payAgreed(answer.token);
    return false;
  }

  // Whoever has agreed pays as soon as the price is known, with the vouchers that the page below asks for anew.
  const isPriced = useAppSelector(({ booking }) => !booking.voucher_loading) && !payment.isBusy;
  const goOn = useEffectEvent(() => void (agreed.current && confirm()));
  useEffect(() => {
    if (isPriced) goOn();
  }, [isPriced]);

  useEffect(() => () => void dispatch(setPaypalOrder(undefined)), [dispatch]);

  return { payment, page, isOrdering, confirm, mayLoad };
}
