/*
 * Plays the payment pages that a traveller is sent to: gateways open a payment, the browser shows
 * it at /pay/:id, and the answer posted there moves its step and sends the browser on. The routes
 * work together through the payment record, since an opening route stores the return addresses on
 * it and the later post reads them back. The form bank rewrites those addresses to its own result
 * pages before it sends the browser to the same /pay page. PayPal keeps its orders apart, in
 * state.paypalOrders by token, and notes only which approval was given.
 */
import { type Answer, formOf, html, type Router, refuse, type SandboxRequest, whole } from '../http';
import { keepPast } from '../manners/past';
import { gateways, isRightAmount } from '../payment/providers/gateways';
import { endPage, paymentPage, paypalPage } from '../payment/providers/pages';
import { openOrder, type PaypalOrder } from '../payment/providers/paypal';
import {
  findProviderPayment,
  type ProviderPayment,
  takeProviderPayment,
} from '../payment/providers/providerPayments';
import { known } from '../refusal';
import { receive } from '../reservations/reservation';
import type { SandboxState } from '../state';

/**
 * In milliseconds, so lifeOf gives 15 * 60,000 = 900,000 for most methods and 1,440 * 60,000 =
 * 86,400,000 for the counter code.
 */
const MINUTE = 60_000;

/** How long a payment holds: a code for a counter for as long as it takes to get there. */
const lifeOf = ({ method }: ProviderPayment) => (method.identifier === '2C2POTC' ? 24 * 60 : 15) * MINUTE;

/**
 * A 303 makes the browser fetch the address with GET, even after a posted form.
 */
const backTo = (address: string): Answer => ({ status: 303, headers: { Location: address } });
/** The answer with a page that a browser shows by itself only. */
const alone = (answer: Answer): Answer => ({
  ...answer,
  headers: {
    ...answer.headers,
    'X-Frame-Options': 'DENY',
    'Content-Security-Policy': "frame-ancestors 'none'",
  },
});

/** The same server under its other name, which is another site to a browser. */
const otherSite = (origin: string) => origin.replace('//localhost', '//127.0.0.1');

/**
 * The query wins, because the links to these pages carry the language in which the payment was
 * opened.
 */
const languageIn = ({ query, language }: SandboxRequest) => query.language ?? language;

/** Payment gateways, a bank that takes posted forms, and PayPal. */
export function registerPaymentProviderRoutes(router: Router, state: SandboxState): void {
  const paymentOf = (id: unknown) => known(findProviderPayment(state, id), 'PaymentNotFound');
  for (const gateway of gateways) {
    // What differs between gateways comes from the gateway object: its path, how it reads the
    // body, and the field under which it names the page.
    router.post(gateway.path, ({ body, origin, language }) => {
      const { paymentId, amount, backTo: addresses } = gateway.read(body);
      const payment = paymentOf(paymentId);
      // Checked before the payment is touched, so a wrong amount leaves its addresses and frame
      // setting as they were.
      if (!isRightAmount(gateway, amount, payment, state)) return refuse(400, 'AmountInvalid');
      payment.backTo = addresses;
      payment.inFrame = gateway.inFrame;
      // The expiry is told to the caller and stored nowhere here.
      return whole({
        [gateway.pageField]: `${origin}/pay/${payment.id}?${new URLSearchParams({ language })}`,
        paymentExpiry: new Date(Date.now() + lifeOf(payment)).toISOString(),
      });
    });
  }
  // Lets a caller follow the step without a browser coming back, as after "late" or "stay" below.
  router.get('/externalPayments/:id', ({ params }) => {
    const { id: paymentId, step: paymentStep } = paymentOf(params.id);
    return whole({ paymentId, paymentStep });
  });

  // Finds the payment for a page: by the id in the path or, on the form bank's end pages, whose
  // paths have none, by the reference in the query.
  const onPage =
    (show: (payment: ProviderPayment, request: SandboxRequest) => Answer) => (request: SandboxRequest) =>
      show(paymentOf(request.params.id ?? request.query.reference), request);
  router.get(
    '/pay/:id',
    onPage((payment, request) => {
      const page = html(paymentPage(payment, languageIn(request)));
      return payment.inFrame === 'refuses' ? alone(page) : page;
    }),
  );
  router.post(
    '/pay/:id',
    onPage((payment, request) => {
      // Defaults resolve from left to right, so expired and cancelled fall back to the failed
      // address: with only success "/a" and failed "/b" given, both become "/b".
      const { success = '', failed = '', expired = failed, cancelled = failed } = payment.backTo;
      switch (formOf(request).get('answer')) {
        case 'pay':
          takeProviderPayment(payment);
          return backTo(success);
        case 'late':
          // The browser goes to the success address at once while the step says Processing. The
          // promise isn't awaited, as that would hold back the answer; the payment is taken when
          // it resolves, with the clock read anew.
          payment.step = 'Processing';
          void state.latePayment().then(() => {
            keepPast(state, Date.now());
            takeProviderPayment(payment);
          });
          return backTo(success);
        case 'stay':
          // The payment is taken, but the browser stays on the end page and no return address is
          // called.
          takeProviderPayment(payment);
          return html(endPage(payment, true, languageIn(request)));
        case 'again':
          // Declined isn't the end here: the page is shown once more, and a later post from it can
          // still pay.
          payment.step = 'Declined';
          return html(paymentPage(payment, languageIn(request), true));
        case 'expire':
          return backTo(expired);
        case 'cancel':
          payment.step = 'Cancelled';
          return backTo(cancelled);
        default:
          // Any other answer, or none, counts as a refusal.
          payment.step = 'Declined';
          // The refused attempt is kept on the reservation as a payment of nothing: one over 500
          // units is written with units 0 and asked 500.
          if (state.manners.keepsRefused)
            receive(payment.reservation, [{ method: payment.method, units: 0, asked: payment.units }]);
          return backTo(failed);
      }
    }),
  );

  // The bank gets its customers by a form, and shows them by itself how the payment ended.
  router.post('/formBank', ({ body, origin }) => {
    const form = formOf({ body });
    const payment = paymentOf(form.get('reference_number'));
    const end = (result: string) =>
      `${origin}/formBank/payment-result?${new URLSearchParams({ txtOrsinaResultDesc: result, reference: payment.id })}`;
    // Must be set before the redirect, since the post to /pay/:id takes its addresses from here.
    // All of them lead back to this bank, with the reference that onPage needs.
    payment.backTo = {
      success: end('SUCCESS'),
      failed: end('FAILED'),
      cancelled: end('CANCELLED'),
      expired: `${origin}/formBank/timeout?${new URLSearchParams({ reference: payment.id })}`,
    };
    return backTo(`/pay/${payment.id}?${new URLSearchParams({ language: form.get('language') ?? '' })}`);
  });
  // Serves both end pages. The timeout address carries no result, so it shows as not paid.
  const showEnd = onPage((payment, request) =>
    html(endPage(payment, request.query.txtOrsinaResultDesc === 'SUCCESS', languageIn(request))),
  );
  router.get('/formBank/payment-result', showEnd);
  router.get('/formBank/timeout', showEnd);

  // Some gateways send their customers back by a form, which the app's page doesn't take.
  router.post('/confirm-and-pay', ({ query }) => backTo(`/confirm-and-pay?${new URLSearchParams(query)}`));

  router.post('/paypal/orders', ({ body, origin, language }) => {
    const { token } = openOrder(body as Parameters<typeof openOrder>[0], state.paypalOrders);
    return whole({
      id: token,
      approveUrl: `${otherSite(origin)}/paypal/approve/${token}?language=${language}`,
    });
  });
  // The counterpart of onPage for PayPal orders, found by their token.
  const onOrder =
    (show: (order: PaypalOrder, request: SandboxRequest) => Answer) => (request: SandboxRequest) =>
      show(known(state.paypalOrders.get(request.params.token ?? ''), 'PaymentNotFound'), request);
  router.get(
    '/paypal/approve/:token',
    onOrder((order, request) => alone(html(paypalPage(order, languageIn(request))))),
  );
  router.post(
    '/paypal/approve/:token',
    onOrder((order, request) => {
      const answer = formOf(request).get('answer');
      // An unlisted answer means cancelling, and leaves the approval as it was. A refusal goes to
      // the return address like a consent does; it shows in order.approval alone.
      if (answer !== 'pay' && answer !== 'refuse' && answer !== 'silent') return backTo(order.cancelUrl);
      order.approval = answer;
      return backTo(`${order.returnUrl}?${new URLSearchParams({ token: order.token })}`);
    }),
  );
}
