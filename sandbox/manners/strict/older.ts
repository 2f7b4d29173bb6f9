/*
 * Builds the table of what requests to the older backend may carry, in the same form as the newer
 * one. The account entries are spread in first, so an entry written below would replace an account
 * entry with the same key. Seat rows, payment status fields and destination fields are borrowed
 * from the newer table, and quotationPayment uses the same pricedChange body as the newer
 * quotations, so edits there are felt here. Keys and field names keep the routes' own spelling,
 * including trailing slashes and capitals: sendMail takes ReservationCode, but cancelBooking takes
 * reservationCode.
 */
import { olderAccountRequests } from './accounts';
import * as booking from './bookings';
import { anything, days, flag, list, number, record, text, texts, whatever } from './checks';
import { checkInRow, outsideStatus, placesOnce } from './newer';
import type { Shapes } from './shapes';

/**
 * Unlike the group of the same name in the newer table, this one asks for reservationNumber, not
 * reservationLocator, so the two can't be merged. It serves the reservation and reservationCheckin
 * lookups; reservationDetail takes a locator alone.
 */
const names = texts('reservationNumber passengerLastName passengerFirstName');
/**
 * Deleting a device takes just these fields, while registering one spreads them beside email,
 * language and platform. Making a field required here therefore makes it required for both.
 */
const device = texts('playerId userId?');
/**
 * Only the travelOption search body spreads these in, and it takes them as numbers under singular
 * names. A body with adult 2 and child 1 fits without infant. The lowestFares body lists
 * adultCount, childCount and infantCount itself, with a different check, so a change here doesn't
 * reach it.
 */
const travellers = { 'adult?': number, 'child?': number, 'infant?': number };

/** What the older backend takes. */
export const olderRequests: Shapes = {
  ...olderAccountRequests,
  'GET /api/currency/permittedCurrenciesByCountry': { query: texts('countryCode?') },
  'GET /api/currency': { query: texts('cityPair') },
  'GET /api/setting': { query: texts('descriptorFilter') },
  'POST /api/notification/device': {
    body: record({ ...device, ...texts('email? languageCode?'), 'devicePlatform?': anything }),
  },
  'POST /api/notification/device/deleteByPlayerId': { body: record(device) },
  'POST /api/notification/:playerId': {
    body: record({ page: number, limit: number, ...texts('dateFrom playerId?') }),
  },
  'POST /api/article/SearchAllArticleByTag': {
    body: record({ limit: number, page: number, 'searchTag?': text }),
  },
  'POST /api/article/showAllTag': { body: record({ limit: number, page: number }) },
  'POST /api/article/relatedNews': { body: record(whatever('articleId tag? moduleTypeCode?')) },
  'POST /api/flightCheck/': {
    body: record({ ...texts('FlightCode? Origin? Destination?'), ...days('Departure') }),
  },
  'GET /api/destination': { query: placesOnce },
  'GET /api/destination/favorites/': { query: placesOnce },

  'POST /api/travelOption': {
    body: record({
      ...texts('cityPair currencyCode promoCode? departureTime cabinClass returnTime?'),
      ...travellers,
      daysAfterDeparture: number,
      dateStart: number,
      typeData: number,
      ...whatever('daysBeforeDeparture? daysBeforeReturn? daysAfterReturn? dateReturn?'),
      ...whatever('maxDateDeparture? maxDateReturn? dateCheckStart? dateCheckEnd? type? flightIndex?'),
    }),
  },
  'GET /api/travelOption/availableDates': {
    query: { ...texts('cityPair currency cabinClass?'), ...days('departure') },
  },
  'POST /api/travelOption/lowestFares': {
    body: record({
      ...texts('cityPair currencyCode promoCode? departureTime'),
      ...whatever('adultCount? childCount? infantCount?'),
    }),
  },
  'GET /api/reserve/getSeatAtBookingEdit': { query: texts('travelBookingKey reservationKey') },
  'PUT /api/reserve/insurance': { query: texts('reservationNumber?'), body: booking.olderInsurance },
  'PUT /api/ChangeFlight/insurancePolicyOptions': { body: booking.olderInsuredFlight },

  'GET /api/checkin/reservation': { query: names },
  'GET /api/checkin/reservationDetail': { query: texts('reservationLocator') },
  'GET /api/checkin/reservationCheckin': { query: names },
  'GET /api/reserve/sendMail': { query: texts('ReservationCode Email') },
  'DELETE /api/cancelBooking': { query: texts('reservationCode') },
  'PUT /api/reserve/quotations': { body: booking.olderQuotation },
  'PUT /api/ancillary/quotationPayment': { body: booking.pricedChange },
  'GET /api/paymentMethod': { query: texts('bookingKeyDeparture bookingKeyArrival?') },
  'POST /api/ChangeFlight/handlingAncillary': { body: booking.olderChange },
  'PUT /api/ChangeFlight/changeJourney': { body: booking.olderChange },
  'GET /api/payments/thirdPartyPaymentStatus': { query: outsideStatus },
  'POST /api/user/verifyOTPKovabank': {
    body: record({ ...texts('OTP TransactionID'), 'SendMail?': flag, currency: anything }),
  },
  'POST /api/user/resendOTP': { body: record(texts('TransactionID')) },
  'POST /api/Payments/checkTransactionVNPay': {
    body: record({ ...texts('keySuccess transactionID'), 'SendMail?': flag }),
  },

  'POST /api/checkin/seatCheckin/': {
    body: record(
      texts(
        'keyFlight bookingKey reservationNumber reservationLocator journeyKey passengerKey? passengerLastName',
      ),
    ),
  },
  'PUT /api/checkin/checkin': {
    body: record({
      ...texts('reservationNumber reservationLocator journeyKey'),
      listSupportCheckin: list(checkInRow),
    }),
  },
  'POST /api/checkin/checkinDCS': { body: record(texts('ReservationCode JourneyKey')) },
  'POST /api/checkin/sendMailBP': {
    body: record(texts('ReceiverEmail departureKey PassengerKey passengerJourneyDetailKey')),
  },
};
