import { isCurrency, shownAmount } from '../flights/money';
import { type Answer, formOf, html, type Router, refuse, type SandboxRequest, whole } from '../http';
import { challengePage, refusalMessage, tellingPage } from '../payment/authenticationPages';
import { type Authentication, findByToken, prove, startAuthentication } from '../payment/authentications';
import { findCard } from '../payment/cards';
import type { SandboxState } from '../state';

interface CardRequest {
  paymentInformation?: { card?: { number?: string } };
  orderInformation?: { amountDetails?: { currency?: string; totalAmount?: string } };
  consumerAuthenticationInformation?: { referenceId?: string };
}

const rightCode = '123456';
const mostWrongCodes = 3;

/** The check that a card is used by its holder, with the pages of the holder's bank. */
export function registerPayerAuthenticationRoutes(router: Router, state: SandboxState): void {
  router.post('/payerAuthentication/setup', ({ body, origin, language }) => {
    const { number = '' } = (body as CardRequest | undefined)?.paymentInformation?.card ?? {};
    const card = findCard(number);
    if (!card) return refuse(400, 'CardNumberInvalid');
    const { reference, token } = startAuthentication(card, number, language, state.authentications);
    return whole({
      clientReferenceInformation: { code: `shop-${reference}` },
      consumerAuthenticationInformation: {
        referenceId: reference,
        accessToken: token,
        deviceDataCollectionUrl: `${origin}/bank/device`,
      },
    });
  });

  router.post('/payerAuthentication/checkEnrollment', ({ body, origin }) => {
    const { orderInformation, consumerAuthenticationInformation } = (body ?? {}) as CardRequest;
    const authentication = state.authentications.get(consumerAuthenticationInformation?.referenceId ?? '');
    if (!authentication) return refuse(400, 'The set-up of this check is missing.');
    const { currency = '', totalAmount } = orderInformation?.amountDetails ?? {};
    if (!isCurrency(currency) || !(Number(totalAmount) > 0)) return refuse(400, 'AmountInvalid');
    authentication.amount = shownAmount(Number(totalAmount), currency);
    return whole(enrollment(authentication, origin));
  });

  const withAuthentication =
    (answer: (authentication: Authentication, form: URLSearchParams) => Answer) =>
    (request: SandboxRequest) => {
      const form = formOf(request);
      const authentication = findByToken(form.get('JWT'), state.authentications);
      return authentication
        ? answer(authentication, form)
        : refuse(403, 'The bank doesn’t know this payment.');
    };

  router.post(
    '/bank/device',
    withAuthentication(({ reference }) => {
      const message = { MessageType: 'profile.completed', SessionId: reference, Status: true };
      return html(tellingPage(JSON.stringify(JSON.stringify(message))));
    }),
  );
  router.post(
    '/bank/challenge',
    withAuthentication((authentication) => html(challengePage(authentication))),
  );
  router.post(
    '/bank/answer',
    withAuthentication((authentication, form) => {
      const isRight = form.get('code')?.trim() === rightCode;
      const isCancelled = form.get('answer') === 'cancel';
      if (!isRight && !isCancelled) authentication.wrongCodes += 1;
      if (!isRight && !isCancelled && authentication.wrongCodes < mostWrongCodes) {
        return html(challengePage(authentication));
      }
      const isProven = isRight && !isCancelled && authentication.card.authentication === 'code';
      const result = isProven
        ? { status: 'AUTHENTICATION_SUCCESSFUL', ...prove(authentication) }
        : { status: 'AUTHENTICATION_FAILED' };
      const Location = `/payer-authentication-result?${new URLSearchParams(result)}`;
      return { status: 303, headers: { Location } };
    }),
  );
  router.get('/payer-authentication-result', () => html(tellingPage('location.href')));
}

function enrollment(authentication: Authentication, origin: string) {
  const { card, token } = authentication;
  switch (card.authentication) {
    case 'none':
      return {
        status: 'AUTHENTICATION_SUCCESSFUL',
        consumerAuthenticationInformation: { veresEnrolled: 'B' },
      };
    case 'silent': {
      const { eci, ucaf, collectionIndicator, indicator, ...proof } = prove(authentication);
      return {
        status: 'AUTHENTICATION_SUCCESSFUL',
        consumerAuthenticationInformation: {
          ...proof,
          veresEnrolled: 'Y',
          eciRaw: eci,
          ucafAuthenticationData: ucaf,
          ucafCollectionIndicator: collectionIndicator,
          ecommerceIndicator: indicator,
        },
      };
    }
    case 'refused':
      return {
        status: 'AUTHENTICATION_FAILED',
        consumerAuthenticationInformation: {
          veresEnrolled: 'N',
          cardholderMessage: refusalMessage(authentication),
        },
      };
    default:
      return {
        status: 'PENDING_AUTHENTICATION',
        consumerAuthenticationInformation: {
          veresEnrolled: 'Y',
          paresStatus: 'C',
          stepUpUrl: `${origin}/bank/challenge`,
          accessToken: token,
          // This names the size in which the bank asks its question.
          pareq: Buffer.from(JSON.stringify({ challengeWindowSize: '02' })).toString('base64'),
        },
      };
  }
}
