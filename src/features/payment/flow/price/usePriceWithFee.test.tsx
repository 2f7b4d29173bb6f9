/*
 * Runs the hook against the test backend and lets the airline answer some quotations with a busy
 * message. The hook is rendered once and its functions are called afterwards: choosing a method
 * asks for the fee, and confirming asks again where no quote has come. Answers are set up before a
 * method is chosen, since choosing sends the first question at once.
 */
import { NavigationContext } from '@react-navigation/native';
// @ts-expect-error Nobody else needs its types.
import { renderToStaticMarkup } from 'react-dom/server';
import { Provider } from 'react-redux';
import { expect, test } from 'vitest';
import { TYPE_CALL } from '@/core/constants/enums';
import { setVisibleModal } from '@/core/rootActions';
import { configureServerless } from '@/state/system/configureServerless';
import { connectTestBackend } from '@/state/testBackend';
import type { storeOf } from '@/state/trip/openTrips';
import { selectAmountDue } from '../paymentRequest';
import { changeFlight, openBooking, wish } from '../testTrip';
import { usePriceWithFee } from './usePriceWithFee';

const backend = await connectTestBackend();

const VISA = { key: 'payment-method-vi', identifier: 'VI', description: 'Visa' };
const BUSY = { data: null, message: 'The system is busy' };
const typeCall = TYPE_CALL.MY_BOOKING;

type Price = ReturnType<typeof usePriceWithFee>;

/**
 * A hook can be called only while a component renders, so this one passes the result out and draws
 * nothing.
 */
function Page({ show }: { show: (price: Price) => void }) {
  show(usePriceWithFee({ typeCall, kind: 'international_debit_card' }));
  return null;
}

/** As the page has it. */
function priceIn(store: ReturnType<typeof storeOf>): Price {
  // Static rendering runs no effects and never renders again, so this is the hook's first result.
  // Its functions still work later, because they read the store when they are called and keep the
  // chosen method in refs. A second call would start without that method.
  const shown: Price[] = [];
  renderToStaticMarkup(
    <Provider store={store}>
      <NavigationContext.Provider value={{} as never}>
        <Page show={(price) => void shown.push(price)} />
      </NavigationContext.Provider>
    </Provider>,
  );
  return shown[0] as Price;
}

test.each([true, false])(
  'nobody takes another flight at a price that a busy airline doesn’t name; who tries again reads it (newer backend: %s)',
  async (enabled) => {
    const { store, held } = await openBooking(backend, { fare: 'Light' });
    await changeFlight(store, held, 'Light');
    const state = () => store.getState();
    // Set after the trip is ready, so the choice of backend concerns the questions about the fee
    // and not the way there.
    configureServerless({ enabled, baseUrl: backend.sandbox.url });
    backend.sandbox.answer({ path: /quotation/i, body: BUSY, times: 2 });

    const price = priceIn(store);
    price.choose(VISA);
    await backend.until(() => expect(state().payment.statusGetProcessingFee).toBe(400));
    const confirm = () => price.isSeen(selectAmountDue(state(), typeCall));
    expect(await confirm()).toBe(false);
    expect(state().modal.modal).toMatchObject({ status: true, content: BUSY.message });
    store.dispatch(setVisibleModal({ status: false }));

    // The quote arrives now, but the sum handed over was read before it and no longer matches. The
    // third attempt passes the new sum and succeeds.
    expect(await confirm()).toBe(false);
    expect(selectAmountDue(state(), typeCall)).toBeGreaterThan(30);
    expect(await confirm()).toBe(true);
  },
);

test.each([true, false])(
  'the fee for a bag is asked for again where the airline was busy for a moment (newer backend: %s)',
  async (enabled) => {
    const { store, held } = await openBooking(backend, { fare: 'Light' });
    await wish(store, held, 'bag-20');
    configureServerless({ enabled, baseUrl: backend.sandbox.url });
    backend.sandbox.answer({ path: /quotation/i, body: BUSY, times: 1 });
    priceIn(store).choose(VISA);
    // One busy answer is got over without a second choice or a confirmation by the test.
    await backend.until(() => expect(store.getState().payment.statusGetProcessingFee).toBe(200));
    expect(store.getState().payment.processing_fee).toMatchObject([{ totalAmount: expect.any(Number) }]);
  },
);

test('who asks once more for the price says how they pay, too', async () => {
  const { store, held } = await openBooking(backend, { fare: 'Light' });
  await changeFlight(store, held, 'Light');
  backend.sandbox.answer({ path: /quotation/i, body: BUSY, times: 2 });
  const price = priceIn(store);
  price.choose(VISA, { ThirdParty: { ClientIP: '127.0.0.1' } });
  await backend.until(({ openTrips }) => expect(JSON.stringify(openTrips)).toContain(BUSY.message));
  // The sum of 0 doesn't matter here: the call is made for the question it sends. With the one
  // from choosing, that makes three.
  await price.isSeen(0);
  await price.isSeen(0);
  const questions = backend.sandbox.requests(/quotation/i).map(({ body }) => JSON.stringify(body));
  expect(questions.map((question) => question.includes('127.0.0.1'))).toEqual([true, true, true]);
});
