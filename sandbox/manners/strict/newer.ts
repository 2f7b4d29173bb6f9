/*
 * Declares, route by route, which query fields, body and extra header a request may carry, as data
 * built once when the module loads. Small field groups come first, and the exported table spreads
 * them into its entries or names them there. Larger booking bodies come from the bookings module,
 * and two entries pick theirs from the query through a function. Some groups are exported because
 * the table for the older backend uses them too, so an edit to one of those changes what both
 * tables describe.
 */
import * as booking from './bookings';
import {
  anything,
  counts,
  days,
  flags,
  list,
  type Members,
  number,
  oneOf,
  record,
  text,
  texts,
} from './checks';
import type { Shapes } from './shapes';

/**
 * Shared by the two check-in lookups, which want all three values. The plain reservation lookup
 * writes its own list, because there the two passenger names may be left out.
 */
const names = texts('reservationLocator passengerLastName passengerFirstName');
/**
 * Travellers can be given as one text field or as three separate counts. All four are optional, so
 * nothing here demands either form or rules out sending both. The three flight searches spread
 * this in.
 */
const party = { ...texts('passengerCounts?'), ...counts('adultCount? childCount? infantCount?') };
/**
 * Both tables use this for their third-party payment status route, so a field added here becomes
 * part of both.
 */
export const outsideStatus = texts('paymentMethodIdentifier reservationLocator referenceNumber');
/**
 * Only the RESTv1 search takes this set. The mobile searches can't share it: they call the cabin
 * field cabinClasses and insist on currency, which is optional here. Of the four day ranges,
 * daysAfterDeparture is the one that must be present; a one-way search can leave out return and
 * both ranges around it.
 */
const search: Members = {
  ...texts('cityPair cabinClass currency? promoCode? company? reservation? journey?'),
  ...days('departure return?'),
  ...counts('daysBeforeDeparture? daysAfterDeparture daysBeforeReturn? daysAfterReturn?'),
  ...party,
};
/**
 * Everything here is optional, so a destination request with no query at all still fits. The trip
 * type is missing on purpose of the two variants built below, which describe it differently. A
 * change here reaches four routes, two in each table.
 */
const places: Members = {
  ...texts('departureAirport? currencyCode?'),
  ...days('departureDate? returnDate?'),
  ...counts('adultCount? childCount? infantCount? price?'),
};
/**
 * The older destination routes use this variant, where the trip type is a count and not a word.
 */
export const placesOnce = { ...places, ...counts('tripType?') };
/**
 * The mobile destination routes name the trip type in words: tripType=one_way fits, and so does
 * leaving it out, but no third word is listed.
 */
const placesNow = { ...places, 'tripType?': oneOf('round_trip', 'one_way') };
/**
 * Goes with four mobile routes: making a booking, changing its seats and extras, changing a flight
 * and paying a balance. The RESTv1 routes for bookings and outside payments don't list it.
 */
const paypal = 'paypal-client-metadata-id';

/** One leg for which somebody has picked a seat. */
export const checkInRow = record(
  texts('passengerKey selectionKey flightNumber airlineCode departureAirport arrivalAirport'),
);

/**
 * The inner record sits under its own card key, so both payer authentication routes read the
 * number at paymentInformation.card.number. Month, year and number are all text here, not numbers.
 */
const card = record({
  card: record(texts('expirationMonth expirationYear number type?')),
});

/**
 * Each key is the method, a space and the path with its parameter names. A query is a bare set of
 * members, so groups can be spread straight into it, while a body is a finished check and needs
 * record or list around its members. Counts are used for queries and number for bodies. Similar
 * payment fields differ between providers: totalAmount is text for checkEnrollment, a number for
 * PayPal and a record of value and currency for Maya, so copying an entry means checking each
 * field.
 */
export const requests: Shapes = {
  // What there is to know
  'GET /mobile/airports': { query: texts('departureAirport?') },
  'GET /mobile/currencies': { query: texts('countryCode? cityPair?') },
  'GET /mobile/settings': { query: texts('descriptorFilter') },
  'GET /RESTv1/companies': { query: texts('identifier includeInactive') },
  'PUT /mobile/userDevices': { body: record(texts('pnsUserId email?')) },
  'GET /mobile/flightStatuses': {
    query: { ...days('departure'), ...texts('airlineCode? flightNumber? departureAirport? arrivalAirport?') },
  },
  'GET /mobile/destinations': { query: placesNow },
  'GET /mobile/users/favoriteDestinations': { query: placesNow },
  'POST /mobile/users/favoriteDestinations': { body: record(texts('id')) },
  'GET /api/loyaltyIds/:id': { query: texts('firstName? middleName? lastName?') },

  // Flights, seats and extras
  'GET /RESTv1/travelOptions': { query: search },
  'GET /mobile/travelOptions': {
    query: {
      ...texts('cityPair currency cabinClasses promoCode?'),
      ...days('departure'),
      ...counts('daysAfterDeparture'),
      ...party,
    },
  },
  'GET /mobile/travelOptions/availableDates': {
    query: { ...texts('cityPair currency cabinClasses? company?'), ...days('departure') },
  },
  'GET /mobile/lowFareOptions': {
    query: {
      ...texts('cityPair currency cabinClasses? promoCode?'),
      ...days('departure'),
      ...counts('daysAfterDeparture'),
      ...party,
    },
  },
  'GET /mobile/seatSelectionOptions': { query: texts('bookingKey') },
  'GET /mobile/oci/seatSelectionOptions': { query: texts('bookingKey reservationLocator passengerLastName') },
  'GET /mobile/ancillaryOptions': { query: texts('bookingKey reservationKey?') },
  'PUT /mobile/insurancePolicyOptions': {
    query: texts('httpMethod reservationKey? journeyKey?'),
    // The choice rests on the httpMethod field in the query, not on the method of the request,
    // which is PUT either way. The comparison is exact: httpMethod=put gives insuredFlight, while
    // post, or PUT in capitals, gives insured. The two optional keys play no part.
    bodyFor: ({ httpMethod }) => (httpMethod === 'put' ? booking.insuredFlight : booking.insured),
  },

  // Bookings
  'GET /mobile/reservations': {
    query: texts('reservationLocator passengerLastName? passengerFirstName?'),
  },
  'GET /RESTv1/flightStatuses': { query: { ...texts('airlineCode flightNumber'), ...days('departure') } },
  'POST /mobile/reservations': { body: booking.newBooking, headers: paypal },
  'POST /RESTv1/reservations': { body: booking.newBookingPaidOutside },
  'POST /mobile/reservations/:key/changeSeatsAndAncillaries': {
    body: booking.newServices,
    headers: paypal,
  },
  'PUT /mobile/reservations/:key/journeys/:journeyKey': { body: booking.newFlight, headers: paypal },
  'PUT /mobile/reservations/:key/pay': { body: booking.balance, headers: paypal },
  'POST /RESTv1/reservations/:key/paymentTransactions': { body: booking.outsidePayment },
  'PUT /mobile/reservations/cancel': { body: record(texts('cancellationToken reason')) },
  'POST /mobile/reservations/emailItinerary': { body: record(texts('reservationLocator email')) },
  'GET /mobile/reservations/thirdPartyPaymentStatus': { query: outsideStatus },

  // Payment
  'GET /mobile/paymentMethods': { query: texts('departureBookingKey returnBookingKey?') },
  'PUT /mobile/quotations': {
    query: texts('httpMethod reservationKey? journeyKey?'),
    // The journey is tested first because a flight change may carry both keys. With reservationKey
    // and journeyKey the body is pricedFlight, with reservationKey alone it is pricedChange, and
    // with neither it is pricedBooking. Swapping the tests would send requests with both keys to
    // pricedChange. An empty key counts as absent, and httpMethod, though required in the query,
    // has no say here.
    bodyFor: ({ reservationKey, journeyKey }) =>
      journeyKey ? booking.pricedFlight : reservationKey ? booking.pricedChange : booking.pricedBooking,
  },
  'POST /payerAuthentication/setup': { body: record({ paymentInformation: card }) },
  'POST /payerAuthentication/checkEnrollment': {
    body: record({
      clientReferenceInformation: record(texts('code')),
      orderInformation: record({
        amountDetails: record(texts('currency totalAmount')),
        billTo: record(
          texts(
            'address1 locality firstName lastName phoneNumber? postalCode email country administrativeArea',
          ),
        ),
      }),
      paymentInformation: card,
      buyerInformation: record(texts('mobilePhone?')),
      consumerAuthenticationInformation: record({ transactionMode: oneOf('P'), referenceId: text }),
    }),
  },
  'POST /paypal/orders': {
    body: record({
      ...texts('currencyCode returnUrl cancelUrl'),
      totalAmount: number,
      supplementaryData: record({
        airline: list(
          record({
            passenger: record({ name: record(texts('full_name')), ...texts('date_of_birth? country_code?') }),
            flight_leg_details: list(
              record({
                ...texts('flight_number carrier_code service_class departure_time'),
                ...days('departure_date'),
                ...texts('departure_airport arrival_airport fare_basis_code'),
                stopover_code: oneOf('X', 'O'),
              }),
            ),
          }),
        ),
      }),
    }),
  },
  'POST /2c2p/paymentToken': {
    body: record({
      ...texts('paymentId description currencyCode locale frontendReturnUrl promotionCode?'),
      amount: number,
      uiParams: record({ userInfo: record(texts('name email? mobileNo? countryCode?')) }),
      'paymentChannel?': list(text),
    }),
  },
  'POST /tingg/checkout': {
    body: record({
      ...texts('msisdn? merchant_transaction_id account_number currency_code customer_first_name'),
      ...texts('customer_last_name customer_email success_redirect_url fail_redirect_url'),
      ...texts('pending_redirect_url language_code?'),
      request_amount: number,
    }),
  },
  'POST /waafipay/checkout': {
    body: record(
      texts('paymentId amount currency paymentMethod hppSuccessCallbackUrl hppFailureCallbackUrl'),
    ),
  },
  'POST /netsEasy/payment': {
    body: record({
      paymentId: text,
      order: record({ currency: text, amount: number }),
      checkout: record({
        ...texts('countryCode? termsUrl integrationType returnUrl cancelUrl'),
        merchantHandlesConsumerData: oneOf(true),
        consumer: record({
          email: text,
          shippingAddress: record(texts('addressLine1? city? country?')),
          phoneNumber: record(texts('prefix? number?')),
          privatePerson: record(texts('firstName lastName')),
        }),
      }),
    }),
  },
  'POST /paymongo/checkout': {
    body: record({
      ...texts('paymentId currency cancel_url success_url'),
      amount: number,
      billing: record({
        ...texts('email name phone?'),
        address: record(texts('city? country? line1? line2? postal_code? state?')),
      }),
      payment_method_types: list(text),
    }),
  },
  'POST /maya/checkout': {
    body: record({
      paymentId: text,
      totalAmount: record({ value: number, currency: text }),
      buyer: record({ ...texts('firstName lastName'), contact: record(texts('phone? email')) }),
      redirectUrl: record(texts('success failure cancel')),
    }),
  },

  // Check-in
  'GET /mobile/oci/reservations': { query: names },
  'GET /RESTv1/departures': { query: names },
  'PUT /mobile/reservations/:key/passengers/advancePassengerInformation/bulk': {
    // Its form may have more fields than these.
    body: list(record({ ...texts('passengerKey birthday'), 'documents?': list(booking.document) }, anything)),
  },
  'POST /mobile/oci/checkIn': {
    body: record({
      ...texts('reservationNumber reservationLocator journeyKey'),
      passengers: list(record({ key: text, 'seatSelections?': list(checkInRow) })),
    }),
  },
  'GET /mobile/boardingPasses': {
    query: texts('reservationLocator? passengerLastName? passengerFirstName?'),
  },
  'POST /mobile/boardingPasses/:departure/passengers/:passenger/passengerJourneyDetail/:detail/emailBoardingPass':
    { query: texts('email') },
  'POST /boardingPasses': {
    body: record({
      ...flags('sendEmail mergePdfs returnPdfs'),
      ...texts('emailRecipient? mergedPdfName? locale'),
      passengers: list(record(texts('passengerKey passengerJourneyDetailKey departureKey'))),
    }),
  },
};
