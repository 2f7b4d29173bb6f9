/*
 * Builds the checks for requests that book, pay, price, change or insure flights. Parts that
 * several requests share are plain members, which are spread into larger sets and become a check
 * only when record wraps them. The flag isPaid runs from booking, change and whole through payment
 * down to creditCard, and decides whether card details and amounts are required. The exported
 * checks at the end of each group fix that flag. A passenger may hold infants that are passengers
 * too, so its record is built only when a value is checked.
 */
import {
  anything,
  type Check,
  day,
  days,
  either,
  flag,
  list,
  type Members,
  number,
  oneOf,
  record,
  text,
  texts,
  whatever,
} from './checks';

/** What requests about bookings hold, as the contract names it. */

const named = record({ code: text }, anything);
/**
 * Points to a passenger, a journey or a segment by key, by index or by both, since neither is
 * required alone.
 */
const keyed = record({ 'key?': text, 'index?': number });
/**
 * Turns the seven words into seven required flags, so a status has to state each of them, also
 * those that are false.
 */
const status = record({
  ...Object.fromEntries(
    'confirmed waitlist standby cancelled open finalized external'.split(' ').map((name) => [name, flag]),
  ),
});

/**
 * Both days are required, while other details of the document may come along unchecked.
 */
export const document = record({
  documentType: record(texts('code name')),
  documentInformation: record(days('birthDate expiryDate'), anything),
  'key?': text,
  'timestamp?': anything,
});

/**
 * Left as plain members, because the contact of a booking spreads them next to a required name.
 */
const contact = texts('phoneNumber? mobileNumber? email?');
const contactInformation = record({ ...contact, 'language?': named });

/** Forms may add fields of their own to the profile, and only there. */
const passenger: Check = (value, name) =>
  record({
    index: number,
    passengerTypeCode: record({ code: text }),
    reservationProfile: record(
      {
        ...texts('firstName lastName middleName? title? gender? birthDate? reference1? reference2?'),
        personalContactInformation: contactInformation,
        'businessContactInformation?': contactInformation,
        'passport?': record(texts('number')),
        'loyaltyProgram?': record(texts('number')),
        'preBoard?': flag,
        'status?': record({ active: flag, inactive: flag, denied: flag }),
      },
      anything,
    ),
    reservationStatus: status,
    fareApplicability: record({ adult: flag, child: flag, 'infant?': flag }),
    'advancePassengerInformation?': record({
      ...texts('firstName lastName middleName? title gender knownPassengerNumber? redressNumber?'),
      birthDate: day,
      'documents?': list(document),
      ...whatever('nationCountry? residentCountry? destinationAddress?'),
    }),
    'weight?': record({ amount: number }),
    'passengerServiceRequests?': list(anything),
    'infants?': list(passenger),
  })(value, name);

/**
 * The same shape serves for seats newly chosen and for those held before, as in oldSeat. Only
 * selectionKey, passenger and journey are required.
 */
const seat = record({
  ...texts('selectionKey key? seatKey? seatName? passengerKey? nameCategory?'),
  passenger: keyed,
  journey: keyed,
  'segment?': record({ 'key?': text, 'index?': number }, anything),
  ...whatever('seatCharges? segmentInfo?'),
});

/**
 * The caller says which keys an extra has and which of them may be missing; the rest is the same
 * for all extras.
 */
const extraOf = (keys: string) => ({
  ...texts(keys),
  passenger: keyed,
  journey: keyed,
  'ancillaryItem?': record({ key: text }),
  ...whatever('ancillaryCharges? ancillaryCharge? requirementLocation?'),
});
/**
 * An extra that is still to be bought can't do without its purchaseKey.
 */
const newExtra = record(extraOf('purchaseKey key?'));
/** What the reservation holds is known by its key. */
const extra = record(extraOf('purchaseKey? key? ancillaryKey?'));

const address = record({
  ...texts('address1? address2? city? postalCode?'),
  'location?': record(whatever('country? province?')),
});
/**
 * The address has to be there, but each of its members may be missing, so an empty record will do.
 */
const holder = record({
  contactInformation: record(texts('name? email? phoneNumber? mobileNumber?')),
  address,
});
/**
 * The "?" is part of the member's name, so the flag picks the name: creditCard(true) has
 * "expiryMonth", creditCard(false) has "expiryMonth?". This lets a price be asked for before the
 * card is typed in.
 */
const creditCard = (isPaid: boolean) =>
  record({
    ...texts(isPaid ? 'number verificationNumber cardHolder' : 'number? verificationNumber? cardHolder?'),
    [isPaid ? 'expiryMonth' : 'expiryMonth?']: number,
    [isPaid ? 'expiryYear' : 'expiryYear?']: number,
    ...texts('reference? clientIP?'),
    'billing?': holder,
    'shipping?': holder,
    'transaction?': record(texts('identifier reference authorization')),
    'redirect?': anything,
    'threeDSecure?': record({
      ...texts('transactionIdentifier? universalCardholderAuthenticationField? electronicCommerceIndicator?'),
      'additionalParameters?': record(texts('commerceIndicator? collectionIndicator?')),
    }),
  });

/**
 * The flag changes two things: what the card must hold, and whether each amount needs its
 * totalAmount. The criteria may be missing altogether, for ways to pay that need no further
 * details.
 */
const payment = (isPaid: boolean): Members => ({
  paymentMethod: record({ ...texts('key identifier description?'), 'type?': anything }),
  'paymentMethodCriteria?': record({
    'creditCard?': creditCard(isPaid),
    'ThirdParty?': record({
      ...texts('ClientIP? reference?'),
      'Language?': record(texts('Code Name')),
    }),
    'voucher?': record({
      ...texts('SerialNumber PersonalIdentificationNumber? Password? LastName FirstName'),
      RedemptionAmount: number,
    }),
    'extraHeadersData?': anything,
  }),
  currencyAmounts: list(
    isPaid
      ? record({ totalAmount: number, currency: anything }, anything)
      : record({ 'totalAmount?': number, currency: anything }, anything),
  ),
  'processingCurrencyAmounts?': list(anything),
  allPassengers: oneOf(true),
  'notes?': anything,
});

/**
 * Each recipient becomes an optional member: itinerary("customerEmail") adds "customerEmail?". The
 * language and the behavior are required once emailItinerary is sent.
 */
const itinerary = (...recipients: string[]) =>
  record({
    'emailItinerary?': record({
      languageCode: text,
      behavior: oneOf('NeverSend', 'SendIfCreditCardPaymentCompletes', 'AlwaysSend'),
      ...Object.fromEntries(recipients.map((name) => [`${name}?`, anything])),
    }),
  });
/**
 * The two mailed shapes differ only in the member that names the recipients, so they can't stand
 * in for each other.
 */
const mailed = { 'velaMetadata?': itinerary('customerEmail') };
const mailedByReservationSystem = { 'velaMetadata?': itinerary('emailAddresses') };

/**
 * A booking that isn't paid yet takes one more value than these; a change takes just these in both
 * cases.
 */
const kindsOfPayment = [
  'international_debit_card',
  'aurel',
  'qr_code',
  'domestic_debit_card',
  'pay_later',
  'payment_third_party',
  'payment_third_party_transactional',
  'payment_external_3rd_party',
];

/**
 * Seats and extras are accepted under two spellings that differ in case. The extras differ in
 * their check as well: AncillaryPurchases needs a purchaseKey for each, ancillaryPurchases
 * doesn't.
 */
const booking = (isPaid: boolean): Members => ({
  bookingInformation: record({
    contactInformation: record({ name: text, ...contact, 'language?': named }),
    'email?': text,
  }),
  'typePayment?': isPaid ? oneOf(...kindsOfPayment) : oneOf(...kindsOfPayment, ''),
  passengers: list(passenger),
  journeys: list(
    record({
      index: number,
      passengerJourneyDetails: list(
        record({ passenger: record({ index: number }), bookingKey: text, reservationStatus: status }),
      ),
    }),
  ),
  'SeatSelections?': list(seat),
  'AncillaryPurchases?': list(newExtra),
  'seatSelections?': list(seat),
  'ancillaryPurchases?': list(extra),
  'paymentTransactions?': list(record(payment(isPaid))),
  'insurancePolicies?': list(record(texts('purchaseKey'))),
});

export const newBooking = record({ ...booking(true), ...mailed });
export const newBookingPaidOutside = record({ ...booking(true), ...mailedByReservationSystem });
/**
 * Has no mail settings, and is used again inside the older envelope and for insurance.
 */
export const pricedBooking = record(booking(false));
/**
 * A single payment at the top level, without the booking around it.
 */
export const outsidePayment = record({ ...payment(true), ...mailedByReservationSystem });

const returnAddresses = texts('IpAddress? SuccessURL? CancelURL? FailURL? PendingURL?');

/** The older backend gets the booking in an envelope. */
export const olderBooking = record({
  Flag: flag,
  'PaymentType?': number,
  ...returnAddresses,
  'SendMail?': flag,
  Data: record({ orsinaData: pricedBooking }),
});

/**
 * Ties a passenger to the fare that bookingKey stands for; the changes, quotations and insurance
 * requests below share it.
 */
const journeyDetail = record({
  bookingKey: text,
  passenger: keyed,
  'key?': text,
  ...whatever('fareClass? cabinClass? reservationStatus?'),
});
/**
 * One record with optional members, unlike the insurancePolicies of a booking, which are a list.
 */
const policy = record({
  'purchaseKey?': text,
  ...whatever('chargeAmount? totalOld? paymentTransactions?'),
});

/** Travellers as the app shows them. */
const traveller = record({
  passengerKey: text,
  ...whatever(
    'key? advancePassengerInformation? title? gender? surName? middleName? name? birthday? email? phoneNumber? ' +
      'mobileNumber? addressLine? nationality? province? postalCode? cityAddress? reservationProfile? infoTrip? ' +
      'selectedAncillary? seatChoose? segmentNotSeat? dataDetail? multiCityBookingSelectedAncillaries? ' +
      'multiCityBookingSelectedSeats? isMultiCityBooking?',
  ),
});

/**
 * Only reservationKey is required, as each kind of change sends a different part of the rest. The
 * flag reaches nothing but the payments.
 */
const change = (isPaid: boolean): Members => ({
  reservationKey: text,
  ...texts('reservationCode? purchaseKey? typeCall?'),
  ...returnAddresses,
  'typePayment?': oneOf(...kindsOfPayment),
  'paymentTransactions?': list(record(payment(isPaid))),
  'insurancePolicies?': policy,
  'Insurance?': policy,
  'passengers?': list(traveller),
  'remainingAmount?': number,
  'extraHeadersData?': anything,
  'oldAncillary?': list(extra),
  'oldSeat?': list(seat),
  'passengerJourneyDetails?': list(journeyDetail),
  'JourneyIndex?': number,
  ...texts('DepartureAirport? ArrivalAirport?'),
  'OldBaggage?': list(extra),
});
/**
 * These two lists are required where they are spread in, while the ones in chosen are optional.
 * The names differ in case, so neither replaces the other when both are spread into one record.
 */
const services: Members = { seatSelections: list(seat), ancillaryPurchases: list(extra) };
const chosen: Members = { 'Ancillaries?': list(extra), 'SeatSelections?': list(seat) };
const whole = (isPaid: boolean): Members => ({
  ...change(isPaid),
  ...chosen,
  'PaymentType?': number,
  'journeyKey?': text,
  'handlingAncillary?': list(extra),
  'handlingSeat?': list(seat),
});

export const newServices = record({ ...change(true), ...chosen, ...services, ...mailed });
/**
 * The key at the top level is required in addition to reservationKey, and no other change asks for
 * it.
 */
export const newFlight = record({ ...change(true), ...services, ...mailed, key: text });
export const balance = record({ ...whole(true), ...mailed });
/**
 * Has the same members as olderChange, but lets card details and amounts be missing.
 */
export const pricedChange = record(whole(false));
export const olderChange = record(whole(true));

/**
 * Quotes flights by journey, each with its own key, seats, extras and policy, before there is a
 * reservation to name.
 */
export const pricedFlight = record({
  journeys: list(
    record({
      key: text,
      passengerJourneyDetails: list(journeyDetail),
      ...services,
      'insurancePolicies?': policy,
    }),
  ),
  'paymentTransactions?': list(record(payment(false))),
});
export const insuredFlight = record({
  journeys: list(record({ passengerJourneyDetails: list(journeyDetail) })),
});
/**
 * Describes one journey of a reservation directly, where insuredFlight has a list of journeys.
 */
export const olderInsuredFlight = record({
  ...texts('journeyKey reservationKey reservationCode?'),
  passengerJourneyDetails: list(journeyDetail),
  'JourneyIndex?': number,
});
/**
 * Chooses the check by the member Data: { Data: … } is read as an envelope, anything else as a
 * change. The tests in front of "in" are needed, because that operator throws on null or a text.
 */
export const olderQuotation: Check = (value, name) =>
  (value && typeof value === 'object' && 'Data' in value ? olderBooking : olderChange)(value, name);
/**
 * Takes either a whole booking in its envelope, or the number and locator of a reservation with an
 * empty orsinaData.
 */
export const olderInsurance = either(
  olderBooking,
  record({
    ...texts('reservationNumber reservationLocator'),
    Data: record({ orsinaData: record({}) }),
    'fallNotClear?': flag,
  }),
);

/**
 * The empty record is for insurance requests that bring no booking of their own.
 */
export const insured = either(pricedBooking, record({}));
