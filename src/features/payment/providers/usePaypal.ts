import { useEffect, useEffectEvent, useState } from 'react';
import { covered } from '@/app/core/facade';
import { translate } from '@/app/core/translation';
import { useAppStore } from '@/state/hooks';
import { updateCountryIso2Code } from '@/state/main/actions';
import { isPaid } from '@/state/payment/bookingState';
import type { PaymentResult } from '@/state/payment/types';
import { selectAmountDue } from '../flow/paymentRequest';
import { tellEnd, tellUnpaid } from './messages';
import { findAlpha2Code, openPaypalOrder, payerOf, readReturn, toPaypalOrder } from './paypalOrder';
import { useProviderPayment } from './useProviderPayment';
import { useWayOut } from './useWayOut';

const SCREEN = { name: 'PaymentPayPal', kind: 'payment_third_party_transactional' } as const;

/** Has the traveller agree to the payment at PayPal first; the reservation is made and paid with that in one request. */
export function usePaypal(methodKey: string) {
  const { getState, dispatch } = useAppStore();
  const provider = useProviderPayment(SCREEN, methodKey);
  const { payment, setUp, findBegun, finishIfPaid } = provider;
  const { typeCall } = payment;
  const [page, setPage] = useState<string>();
  const [isOrdering, setOrdering] = useState(false);
  const { leave } = useWayOut(provider, { isGuarded: Boolean(page) });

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
    setOrdering(true);
    try {
      setPage(await covered(() => openPaypalOrder(toPaypalOrder(getState(), typeCall))));
    } catch {
      tellEnd(translate('paypal_payment_error'));
    }
    setOrdering(false);
  }

  async function pay(token?: string): Promise<void> {
    const { paypalMetadataId } = getState().payment;
    const { ThirdParty } = setUp.paymentMethodCriteria;
    const made = await payment.pay({
      ThirdParty: { ...ThirdParty, reference: token },
      ...(paypalMetadataId && { extraHeadersData: { 'PayPal-Client-Metadata-Id': paypalMetadataId } }),
    });
    // The traveller has been told why, and may choose another way.
    if (!made) leave();
    else await finish(made);
  }

  async function finish(made: PaymentResult): Promise<void> {
    if (isPaid(made)) {
      payment.succeed();
      return;
    }
    if (!(await finishIfPaid())) await tellUnpaid({ getState, dispatch }, made.data.locator, leave);
  }

  function confirm(): void {
    const begun = findBegun();
    if (begun) void finish(begun);
    else if (selectAmountDue(getState(), typeCall) > 0) void payment.confirm(() => void order());
    else void payment.confirm(() => void pay());
  }

  function mayLoad(address: string): boolean {
    const answer = readReturn(address);
    if (!answer) return true;
    setPage(undefined);
    if (answer === 'cancelled') leave();
    else void pay(answer.token);
    return false;
  }

  return { payment, page, isOrdering, confirm, mayLoad };
}
