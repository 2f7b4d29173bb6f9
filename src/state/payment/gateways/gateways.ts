/*
 * Turns a request to pay into the route and body for one gateway, and that gateway's answer into
 * the common shape with `webPaymentUrl`. `findGateway` looks the gateway up by its identifier, has
 * `readPayment` gather the facts, and passes them to the entry's `toRequest`. Nothing is sent
 * here: the caller posts the body and hands the answer to `toResponse`, which needs the entry's
 * `pageField` to find the page.
 */
import { countriesToIos2 } from '@/core/constants/countries';
import { PAYMENT_EXTERNAL_THIRD_PARTY_RETURN_URL } from '@/core/constants/partnerPages';
import { convertDecimalCurrencyAmountToSmallestUnits } from '@/core/money';
import { type ExternalPaymentResponse, externalPaymentResponse } from '@/core/records/payments';
import { renamed } from '@/core/records/reading';
import { SETTING } from '@/core/settings';
import { nameOnTicket } from '@/core/text';
import { splitPhoneNumberIntoDialCodeAndPhoneNumber } from '@/core/values';
import { awaitedIn } from '../answered';
import type { ExternalPaymentTokenRequest } from '../types';
import { gatewayConfigs } from './gatewaySettings';

type PaymentStatus = 'success' | 'failed' | 'expired' | 'cancelled';

/**
 * Gives `…?paymentStatus=failed` for `failed`, so the constant must not have a query already.
 */
const returnUrl = (status: PaymentStatus) =>
  `${PAYMENT_EXTERNAL_THIRD_PARTY_RETURN_URL}?paymentStatus=${status}`;

/** What the gateways want to know, each in its own words. */
function readPayment({ data, promoCode }: ExternalPaymentTokenRequest) {
  const amount = awaitedIn(data)?.currencyAmounts[0];
  const profile = data.passengers[0]?.reservationProfile;
  // No sum, or no first passenger, ends it here, before the caller posts anything. A total of 0
  // passes, since the check is on the amount object.
  if (!amount || !profile) throw new Error('error_try_again');
  const { address, personalContactInformation: contact } = profile;
  // With `||`, an empty code counts as missing as well, and the next place is tried.
  const country = address?.location?.country?.code || profile.nationCountry?.code || '';
  const phone = contact?.mobileNumber || contact?.phoneNumber || '';
  const { email, language } = data.bookingInformation.contactInformation;
  const currency = amount.currency.code;
  // The sum goes along in two forms: Nets Easy and PayMongo are sent `minorUnits`, the others
  // `amount`. Mixing them up would ask for a hundred times too much or too little in a currency
  // with cents.
  return {
    paymentId: data.velaMetadata?.externalPayment?.paymentId,
    locator: data.locator,
    promoCode,
    amount: amount.totalAmount,
    minorUnits: convertDecimalCurrencyAmountToSmallestUnits(amount.totalAmount, currency),
    currency,
    profile,
    fullName: nameOnTicket(profile.firstName, profile.middleName, profile.lastName),
    address,
    country,
    twoLetterCountry: countriesToIos2[country],
    email,
    language: language?.code,
    phone,
    phoneParts: splitPhoneNumberIntoDialCodeAndPhoneNumber(phone),
  };
}

type Payment = ReturnType<typeof readPayment>;

interface Gateway {
  route: string;
  /**
   * Gets the identifier too, because one gateway may serve several methods with settings of their
   * own.
   */
  toRequest: (payment: Payment, identifier: string) => object;
  /** Where the answer has the address of the page to pay on. */
  pageField: string;
}

/** Ways to pay that a gateway is to offer. An empty list might tell it that there are none, so none is sent then. */
function channelsOf(identifier: string): string[] | undefined {
  const { paymentMethodTypes: channels = [] } = gatewayConfigs(identifier) ?? {};
  // An undefined value drops out of the JSON body, so the gateway sees no such field.
  return channels.length ? channels : undefined;
}

/**
 * Shared by `2c2p` and `2c2potc`, which differ only in the channels set for each identifier.
 * `is2C2P` compares with this very object, so a copy for one of them would no longer count as
 * 2C2P.
 */
const twoC2P: Gateway = {
  route: '/2c2p/paymentToken',
  toRequest: (payment, identifier) => ({
    paymentId: payment.paymentId,
    description: `Reservation ${payment.locator}`,
    amount: payment.amount,
    currencyCode: payment.currency,
    locale: payment.language ?? 'en',
    frontendReturnUrl: PAYMENT_EXTERNAL_THIRD_PARTY_RETURN_URL,
    uiParams: {
      userInfo: {
        name: payment.fullName,
        email: payment.email,
        mobileNo: payment.phone,
        countryCode: payment.twoLetterCountry,
      },
    },
    paymentChannel: channelsOf(identifier),
    promotionCode: payment.promoCode,
  }),
  pageField: 'webPaymentUrl',
};

const tingg: Gateway = {
  route: '/tingg/checkout',
  // The payment's id serves as transaction and as account number. A pending payment comes back as
  // `expired`, and the language is the passenger's, not that of the booking's contact.
  toRequest: (payment) => ({
    msisdn: payment.phone,
    merchant_transaction_id: payment.paymentId,
    account_number: payment.paymentId,
    currency_code: payment.currency,
    customer_first_name: payment.profile.firstName,
    customer_last_name: payment.profile.lastName,
    customer_email: payment.email,
    request_amount: payment.amount,
    success_redirect_url: returnUrl('success'),
    fail_redirect_url: returnUrl('failed'),
    pending_redirect_url: returnUrl('expired'),
    language_code: payment.profile.personalContactInformation?.language?.code,
  }),
  pageField: 'checkoutUrl',
};

/**
 * Makes one entry for each way to pay; they differ in nothing but `paymentMethod`.
 */
const waafiPay = (paymentMethod: string): Gateway => ({
  route: '/waafipay/checkout',
  // This gateway gets its sum as text: 12.5 is sent as "12.5".
  toRequest: (payment) => ({
    paymentId: payment.paymentId,
    amount: String(payment.amount),
    currency: payment.currency,
    paymentMethod,
    hppSuccessCallbackUrl: returnUrl('success'),
    hppFailureCallbackUrl: returnUrl('failed'),
  }),
  pageField: 'directPaymentLink',
});

const netsEasy: Gateway = {
  route: '/netsEasy/payment',
  // Sends the country code as the reservation has it, not the two-letter one, and puts it in place
  // of a missing city. Without phone parts, prefix and number are left out.
  toRequest: ({ profile, address, country, phoneParts, ...payment }) => ({
    paymentId: payment.paymentId,
    order: { currency: payment.currency, amount: payment.minorUnits },
    checkout: {
      countryCode: country,
      termsUrl: SETTING.netsEasyTermsUrl,
      merchantHandlesConsumerData: true,
      integrationType: 'HostedPaymentPage',
      returnUrl: returnUrl('success'),
      cancelUrl: returnUrl('failed'),
      consumer: {
        email: payment.email,
        shippingAddress: { addressLine1: address?.address1, city: address?.city || country, country },
        phoneNumber: { prefix: phoneParts?.dialCode, number: phoneParts?.phoneNumber },
        privatePerson: { firstName: profile.firstName, lastName: profile.lastName },
      },
    },
  }),
  pageField: 'hostedPaymentPageUrl',
};

const payMongo: Gateway = {
  route: '/paymongo/checkout',
  // Settings are read under `paymongo`, while the method is found by `paymogo`; making the two
  // spellings alike would lose one or the other.
  toRequest: ({ address, ...payment }) => ({
    paymentId: payment.paymentId,
    billing: {
      email: payment.email,
      name: payment.fullName,
      phone: payment.phoneParts?.phoneNumber,
      address: {
        city: address?.city || address?.location?.country?.name,
        country: payment.twoLetterCountry,
        line1: address?.address1,
        line2: address?.address2,
        postal_code: address?.postalCode,
        state: address?.location?.province?.name,
      },
    },
    currency: payment.currency,
    amount: payment.minorUnits,
    cancel_url: returnUrl('failed'),
    success_url: returnUrl('success'),
    payment_method_types: gatewayConfigs('paymongo')?.paymentMethodTypes ?? [],
  }),
  pageField: 'checkoutUrl',
};

const maya: Gateway = {
  route: '/maya/checkout',
  // Cancelling has a status of its own here, where Nets Easy and PayMongo return with `failed`.
  toRequest: ({ profile, ...payment }) => ({
    paymentId: payment.paymentId,
    totalAmount: { value: payment.amount, currency: payment.currency },
    buyer: {
      firstName: profile.firstName,
      lastName: profile.lastName,
      contact: { phone: payment.phoneParts?.phoneNumber, email: payment.email },
    },
    redirectUrl: {
      success: returnUrl('success'),
      failure: returnUrl('failed'),
      cancel: returnUrl('cancelled'),
    },
  }),
  pageField: 'redirectUrl',
};

/** The gateways, by the identifier of the payment method in lower case. */
const gateways = new Map<string, Gateway>([
  ['2c2p', twoC2P],
  ['2c2potc', twoC2P],
  ['tingg', tingg],
  ['wp_cc', waafiPay('CREDIT_CARD')],
  ['wp_mwa', waafiPay('MWALLET_ACCOUNT')],
  ['wp_mwba', waafiPay('MWALLET_BANKACCOUNT')],
  // The reservation system spells these two identifiers like this.
  ['netsesy', netsEasy],
  ['paymogo', payMongo],
  ['maya', maya],
]);

/** For tests. @public */
export const gatewayIdentifiers = [...gateways.keys()];

/** Whether a gateway's page shows a code, which is paid at a counter or in a shop. */
export const isPaidByCode = (identifier: string) => identifier.toLowerCase() === '2c2potc';

/**
 * An unknown identifier finds undefined, which is not 2C2P either.
 */
export const is2C2P = (identifier: string) => gateways.get(identifier.toLowerCase()) === twoC2P;

/** Where a gateway's page for this payment is asked for, and how its answer is read. */
export function findGateway(request: ExternalPaymentTokenRequest) {
  const identifier = request.paymentMethodIdentifier;
  const gateway = gateways.get(identifier.toLowerCase());
  if (!gateway) throw new Error('error_try_again');
  const { route, toRequest, pageField } = gateway;
  // The body is built at once, so missing facts throw here and not after something was sent.
  return {
    route,
    body: toRequest(readPayment(request), identifier),
    // For Maya, `redirectUrl` in the answer becomes `webPaymentUrl`; for 2C2P the name stays. An
    // answer that can't be read gives an empty object, which `openPaymentPage` refuses for want of
    // a page.
    toResponse: (answer: unknown): ExternalPaymentResponse =>
      renamed({ [pageField]: 'webPaymentUrl' }, externalPaymentResponse)(answer) ?? {},
  };
}
