/*
 * Plays the bank: it shows the payment page, carries out what is posted from it, and answers the
 * app when it asks how a payment stands. Being paid at the bank and having arrived at the airline
 * are two states. The posted form works on the first through `payAtBank`, and the checking routes
 * call `takeBankPayment` before they ask `hasArrived`. `withPayment` finds the payment for each
 * route.
 */
import { checkCode, useUp as spend } from '../accounts/codes';
import { signedIn } from '../accounts/session';
import {
  type Answer,
  data,
  fieldsOf,
  formOf,
  type Handler,
  html,
  type Router,
  refuse,
  type SandboxRequest,
} from '../http';
import { keepPast } from '../manners/past';
import {
  type BankPayment,
  findBankPayment,
  hasArrived,
  type Outcome,
  payAtBank,
  sendWalletCode,
  takeBankPayment,
} from '../payment/bank/bankPayments';
import { bankPage, paidPage } from '../payment/bank/pages';
import { known, Refusal } from '../refusal';
import { receive } from '../reservations/reservation';
import { reservationRecord } from '../reservations/reservationRecord';
import type { SandboxState } from '../state';

/** What the bank does; the cards of its own have it in their number. */
type Course = 'pay' | 'refuse' | 'late' | 'stay' | 'cancel' | 'back';

/**
 * The keys are bare digits, because the form's card number loses everything else before it is
 * looked up.
 */
const cards: Record<string, Course> = {
  '9700000000000001': 'pay',
  '9700000000000002': 'refuse',
  '9700000000000003': 'late',
  '9700000000000004': 'stay',
};

/** Codes for the wallet that the mailbox never shows. */
const walletWithoutMoney = '000002';
/**
 * This one skips the code check. The payment is taken all the same, but the answer is a bare
 * status in place of the reservation.
 */
const walletWithoutAnswer = '000004';

/** The pages of the travellers' bank, and what it tells the airline about their payments. */
export function registerBankPaymentRoutes(router: Router, state: SandboxState): void {
  // Looks the payment up by the ID in the path, then by `TransactionID`, then by `transactionID`,
  // and hands it to `answer`.
  const withPayment =
    (answer: (payment: BankPayment, request: SandboxRequest) => ReturnType<Handler>) =>
    (request: SandboxRequest) => {
      const { transactionID, TransactionID = transactionID } = fieldsOf(request);
      return answer(
        known(findBankPayment(state, request.params.id ?? TransactionID), 'PaymentNotFound'),
        request,
      );
    };

  router.get(
    '/bank/payments/:id',
    withPayment((payment, { query, language }) => html(bankPage(payment, query.language ?? language))),
  );

  router.post(
    '/bank/payments/:id',
    withPayment((payment, request) => {
      const language = request.query.language ?? request.language;
      const form = formOf(request);
      const answer = form.get('answer') as Course;
      const card = form.get('card')?.replace(/\D/g, '');
      // The card decides only when the answer is 'pay' and a card was sent: '9700 0000 0000 0003'
      // becomes 'late'. A number that isn't listed gives undefined, and the page is shown again
      // with the payment untouched.
      const course = answer === 'pay' && card !== undefined ? cards[card] : answer;
      if (!course) return html(bankPage(payment, language, true));
      const back = (outcome: Outcome): Answer => ({
        status: 303,
        headers: { Location: payment.returnTo[outcome] },
      });
      switch (course) {
        case 'pay':
          payAtBank(payment, state);
          return back(payment.isPaid || hasArrived(payment) ? 'success' : 'fail');
        case 'stay':
          payAtBank(payment, state);
          return html(paidPage(language));
        case 'late':
          // Isn't awaited: the traveller goes back as pending at once, and the payment follows
          // when the promise resolves. `Date.now()` is read then, not now.
          void state.latePayment().then(() => {
            keepPast(state, Date.now());
            payAtBank(payment, state);
          });
          return back('pending');
        case 'back':
          return back(hasArrived(payment) ? 'success' : 'fail');
        default:
          // Refusals and cancellations both close the payment. Where refused ones are kept, the
          // reservation gets an entry of 0 units beside the sum that was asked.
          payment.isClosed = true;
          if (state.manners.keepsRefused)
            receive(payment.reservation, [{ method: payment.method, units: 0, asked: payment.units }]);
          return back(course === 'cancel' ? 'cancel' : 'fail');
      }
    }),
  );

  // Goes by arrival, not by `isPaid`, so the routes below must take the payment first.
  const paidReservation = (payment: BankPayment, request: SandboxRequest) =>
    hasArrived(payment)
      ? data(reservationRecord(payment.reservation, request))
      : refuse(402, 'PaymentNotSuccess');
  router.post(
    '/api/Payments/checkTransactionVNPay',
    withPayment((payment, request) => {
      if (payment.isPaid) takeBankPayment(payment);
      return paidReservation(payment, request);
    }),
  );

  router.post(
    '/api/user/verifyOTPKovabank',
    withPayment((payment, request) => {
      signedIn(request, state);
      const { OTP } = fieldsOf(request);
      // Comes before `checkCode`, which would look for this code among the mails.
      if (OTP === walletWithoutMoney) throw new Refusal(402, 'AccountHasInsufficientBalance');
      if (OTP !== walletWithoutAnswer) {
        const { payer } = payment;
        spend(state.mails, checkCode(state.mails, payer?.email ?? '', 'walletPayment', OTP, Date.now()));
      }
      takeBankPayment(payment);
      return OTP === walletWithoutAnswer ? { status: 0 } : paidReservation(payment, request);
    }),
  );
  router.post(
    '/api/user/resendOTP',
    withPayment((payment) => sendWalletCode(payment, state)),
  );
}
