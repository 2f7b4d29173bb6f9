/** What the app sends to have a booking priced, and then made. */
export interface BookingRequest {
  bookingInformation?: { contactInformation?: ContactInformation };
  typePayment?: string;
  passengers: readonly RequestedPassenger[];
  journeys: readonly { passengerJourneyDetails: readonly { bookingKey: string }[] }[];
  SeatSelections: readonly RequestedSeat[];
  AncillaryPurchases: readonly RequestedExtra[];
  insurancePolicies: readonly { purchaseKey: string }[];
  paymentTransactions: readonly RequestedPayment[];
}

export interface ContactInformation {
  name?: string;
  email?: string;
  phoneNumber?: string;
  mobileNumber?: string;
  language?: { code: string };
}

export interface RequestedPassenger {
  passengerTypeCode: { code: string };
  reservationProfile: { firstName?: string; lastName?: string; birthDate?: string; [field: string]: unknown };
  advancePassengerInformation?: object | null;
  /** The infant on this passenger's lap. */
  infants?: readonly RequestedPassenger[];
  [field: string]: unknown;
}

/** The passenger and the way that a choice is for; both are counted from 1. */
interface Place {
  passenger: { index: number };
  journey: { index: number };
}

export type RequestedSeat = Place & { selectionKey: string };
export type RequestedExtra = Place & { purchaseKey: string };

export interface RequestedPayment {
  paymentMethod?: { key?: string; identifier?: string; description?: string };
  paymentMethodCriteria?: {
    creditCard?: CreditCard;
    voucher?: VoucherCriteria;
    /** The payer's provider, with a reference to what they have already agreed to. */
    ThirdParty?: { reference?: string };
  } | null;
  currencyAmounts?: readonly { totalAmount: number }[];
}

export interface CreditCard {
  number?: string;
  expiryMonth?: number;
  /** The year in two digits. */
  expiryYear?: number;
  verificationNumber?: string;
  threeDSecure?: { universalCardholderAuthenticationField?: string } | null;
}

export interface VoucherCriteria {
  SerialNumber?: string;
  PersonalIdentificationNumber?: string;
  FirstName?: string;
  LastName?: string;
}

/**
 * Reads a booking's request. The older backend gets the same record two levels down. Lists that the app leaves out are empty.
 */
export function readBookingRequest(body: unknown): BookingRequest {
  const wrapped = body as { Data?: { orsinaData?: Partial<BookingRequest> } } | undefined;
  const request = wrapped?.Data?.orsinaData ?? ((body ?? {}) as Partial<BookingRequest>);
  return {
    ...request,
    passengers: request.passengers ?? [],
    journeys: request.journeys ?? [],
    SeatSelections: request.SeatSelections ?? [],
    AncillaryPurchases: request.AncillaryPurchases ?? [],
    insurancePolicies: request.insurancePolicies ?? [],
    paymentTransactions: request.paymentTransactions ?? [],
  };
}
