import { backendClients } from '@/core/backends/clients';
import { countriesToIos2 } from '@/core/constants/countries';
import { getParam } from '@/core/facade';
import { anyText, codeIfAny, givenText, or, partial, type Read, record, type Shape } from '@/core/shapes';
import { CYBS_TransactionModes } from './cybersource';

/** What the form holds when it is sent; the card's data never leave this folder but to the payment service. */
export interface CardHolder {
  cardNumber: string;
  /** One of `CYBS_CardTypes`; the payment service finds it out by itself, too. */
  cardType?: string;
  nameCard: string;
  /** "MM/YY" */
  dayExpiry: string;
  address?: string;
  city?: string;
  nationality?: { code: string };
  province?: { code: string };
  postalCode?: string;
  phoneNumber: string;
  mobileNumber: string;
  email: string;
}

export interface SetUp {
  deviceDataCollectionUrl: string;
  accessToken: string;
  referenceId: string;
  clientReference: string;
}

const begun = record({
  consumerAuthenticationInformation: record({
    deviceDataCollectionUrl: anyText,
    accessToken: anyText,
    referenceId: anyText,
  }),
  clientReferenceInformation: codeIfAny,
});

const enrollment = record({
  status: anyText,
  consumerAuthenticationInformation: or(
    partial({
      veresEnrolled: anyText,
      paresStatus: anyText,
      cavv: anyText,
      xid: anyText,
      eciRaw: anyText,
      ucafAuthenticationData: anyText,
      ucafCollectionIndicator: anyText,
      ecommerceIndicator: anyText,
      stepUpUrl: anyText,
      accessToken: anyText,
      // An empty request is one without a size.
      pareq: givenText,
      cardholderMessage: anyText,
    }),
    {},
  ),
});
export type Enrollment = Read<typeof enrollment>;

/** Reads an answer, or throws: without what was asked for nobody knows whether the card may be used. */
function readOf<Read>(read: Shape<Read>, answer: unknown): Read {
  const found = read(answer);
  if (!found) throw new TypeError('The payment service leaves out what it is asked for');
  return found;
}

function cardOf({ cardNumber, cardType, dayExpiry }: CardHolder) {
  const [expirationMonth = '', year = ''] = dayExpiry.split('/');
  return { expirationMonth, expirationYear: `20${year}`, number: cardNumber, type: cardType };
}

export async function setUpPayerAuthentication(holder: CardHolder): Promise<SetUp> {
  const { data } = await backendClients.velaApi.post('/payerAuthentication/setup', {
    paymentInformation: { card: cardOf(holder) },
  });
  const { consumerAuthenticationInformation, clientReferenceInformation } = readOf(begun, data);
  return { ...consumerAuthenticationInformation, clientReference: clientReferenceInformation.code };
}

/** Where the card's holder lives, for the countries whose banks want to know it. */
function regionOf({ nationality, province }: CardHolder) {
  const asked = getParam('configs_3ds_administrative_area_required_countries') ?? [];
  if (!nationality || !asked.includes(nationality.code)) return { country: '', administrativeArea: '' };
  return {
    country: countriesToIos2[nationality.code] ?? '',
    administrativeArea: province?.code ?? '',
  };
}

export interface Due {
  currency: string;
  amount: number;
  /** The billing form asks for a mobile number, not for any phone. */
  usesMobileNumber: boolean;
}

export async function checkEnrollment(
  holder: CardHolder,
  { referenceId, clientReference }: SetUp,
  { currency, amount, usesMobileNumber }: Due,
): Promise<Enrollment> {
  const names = holder.nameCard.trim().split(/\s+/);
  const phone = usesMobileNumber ? holder.mobileNumber : holder.phoneNumber;
  const { data } = await backendClients.velaApi.post('/payerAuthentication/checkEnrollment', {
    ...(clientReference && { clientReferenceInformation: { code: clientReference } }),
    orderInformation: {
      amountDetails: { currency, totalAmount: String(amount) },
      billTo: {
        address1: holder.address,
        locality: holder.city,
        firstName: names[0],
        lastName: names.at(-1),
        phoneNumber: phone,
        postalCode: holder.postalCode,
        email: holder.email,
        ...regionOf(holder),
      },
    },
    paymentInformation: { card: cardOf(holder) },
    buyerInformation: { mobilePhone: phone },
    consumerAuthenticationInformation: { transactionMode: CYBS_TransactionModes.Mobile_Device, referenceId },
  });
  return readOf(enrollment, data);
}
