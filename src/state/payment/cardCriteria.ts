import { pickBy } from 'es-toolkit';
import { now } from '@/core/backends/clock';
import { parseDate } from '@/core/dates';
import { luhnCheck, regexExpiryDate, regexFullName } from '@/core/patterns';
import type { PaymentMethodRecord } from '@/core/records/payments';
import type { CodedPlace } from '@/core/records/travellers';
import { translate } from '@/core/texts/translation';

/** What the card form holds, with the billing details that the airline asks for. */
export interface CardForm {
  /** Found from the card's number. */
  paymentMethod?: PaymentMethodRecord;
  cardNumber: string;
  nameCard: string;
  /** "MM/YY" */
  dayExpiry: string;
  cvv: string;
  address?: string;
  city?: string;
  /** The country of the billing address. */
  nationality?: CodedPlace;
  province?: CodedPlace;
  postalCode?: string;
  email?: string;
  phoneNumber?: string;
  mobileNumber?: string;
  /** The device's public address. */
  ipAddress?: string;
}

/** The numbers that the billing form asks for. */
export interface CollectedPhones {
  phoneNumber: boolean;
  mobileNumber: boolean;
}

/** The bank's proof that it has recognised the card's holder. */
export interface CardAuthentication {
  xid?: string;
  cavv?: string;
  ucaf?: string;
  eci?: string;
  indicator?: string;
  collectionIndicator?: string;
}

const toThreeDSecure = ({ xid, cavv, ucaf, eci, indicator, collectionIndicator }: CardAuthentication) => ({
  transactionIdentifier: xid,
  universalCardholderAuthenticationField: cavv || ucaf,
  electronicCommerceIndicator: eci,
  additionalParameters: { commerceIndicator: indicator, collectionIndicator },
});

/** The card as a payment carries it. */
export function createCriteriaInternational(
  card: CardForm,
  collected: CollectedPhones,
  authentication?: CardAuthentication,
) {
  const [expiryMonth, expiryYear] = card.dayExpiry.split('/').map(Number);
  const payer = {
    contactInformation: {
      name: card.nameCard,
      email: card.email,
      ...(collected.phoneNumber && { phoneNumber: card.phoneNumber }),
      ...(collected.mobileNumber && { mobileNumber: card.mobileNumber }),
    },
    address: {
      address1: card.address,
      address2: '',
      city: card.city,
      location: { country: card.nationality, province: card.province },
      postalCode: card.postalCode,
    },
  };
  return {
    creditCard: {
      number: card.cardNumber,
      expiryMonth,
      expiryYear,
      verificationNumber: card.cvv,
      cardHolder: card.nameCard,
      reference: 'Credit Card Reference',
      billing: payer,
      shipping: payer,
      clientIP: card.ipAddress,
      // The reservation system wants these three filled; it reads nothing from them.
      transaction: {
        identifier: 'Transation Id',
        reference: 'Transaction Reference',
        authorization: 'Transaction Authorization',
      },
      redirect: null,
      threeDSecure: authentication ? toThreeDSecure(authentication) : null,
    },
  };
}

/** A card is good until its last month is over. */
const hasExpired = (dayExpiry: string) =>
  parseDate(dayExpiry, 'MM/YY')?.endOf('month').isBefore(now()) ?? true;

type CardDetails = Pick<CardForm, 'cardNumber' | 'nameCard' | 'dayExpiry' | 'cvv' | 'paymentMethod'>;

/** What is wrong with each of the card's fields, from top to bottom. */
export function cardErrors(card: CardDetails): Partial<Record<keyof CardDetails, string>> {
  const numberError = () => {
    if (!card.cardNumber) return 'card_number_empty';
    if (!luhnCheck(card.cardNumber)) return 'card_number_invalid';
    return card.paymentMethod ? undefined : 'card_not_detect';
  };
  const nameError = () => {
    if (!card.nameCard) return 'card_holder_empty';
    return regexFullName.test(card.nameCard) ? undefined : 'card_holder_fullname_prompt';
  };
  const expiryError = () => {
    if (!regexExpiryDate.test(card.dayExpiry)) return 'format_card_expiry';
    return hasExpired(card.dayExpiry) ? 'card_expiry' : undefined;
  };
  return pickBy(
    {
      cardNumber: numberError(),
      nameCard: nameError(),
      dayExpiry: expiryError(),
      cvv: card.cvv ? undefined : 'ccv_empty',
    },
    (message) => message !== undefined,
  );
}

const billingMessages = {
  nationality: 'nationality_empty',
  address: 'address_empty',
  city: 'city_empty',
  postalCode: 'postal_code_empty',
  mobileNumber: 'check_mobileNumber',
};

/** What is wrong in the billing form, in the traveller's words; the topmost thing only. */
export function checkValidateBillingDetails(errors: Partial<Record<string, unknown>>): string | null {
  const failed = Object.entries(billingMessages).find(([field]) => errors[field]);
  return failed ? translate(failed[1]) : null;
}
