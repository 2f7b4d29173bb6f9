/*
 * Describes the booking pages from search results to confirmation, with a separate set for
 * journeys of several cities. Both sets reuse modules such as 'PaymentDetail' under different
 * headers, so the app meets the same module code on more than one page.
 */
import { type Page, page } from '../page';
import { prohibitedItems } from './prohibitedItems';

/**
 * The two payment pages hold the same `prohibitedItems`, so a change to it shows on both. In each
 * it stands before 'PayMethod', so that the notice comes ahead of the choice of payment.
 */
export const bookingPages: readonly Page[] = [
  page('CheapTickets', ['ModuleFlightCheapest']),
  page('OptionPremora', ['BookingHeader', 'FlightListBooking']),
  page('OptionPremoraReturnTrip', ['BookingHeader', 'ReturnTripListBooking']),
  page('FlightConfirmation', ['BookingHeader', 'FlightConfirmationModule']),
  page('CustomerInformationBooking', [
    'BookingHeader',
    'SendBookingCode',
    'CustomerInformationBookingSystem',
  ]),
  page('ChooseService', ['BookingHeader', 'ServiceListBooking']),
  page('PayPage', [
    'BookingHeader',
    'ChooseMoreServices',
    'CanopoModule',
    'PromotionCodeAndGift',
    'PaymentDetail',
    prohibitedItems,
    'PayMethod',
  ]),
  page('BookingSuccessfulPage', [
    'BookingSuccessfulTitleModule',
    'ReservationInfomation',
    'FlightConfirmationModule',
    'FareDetails',
  ]),

  page('MultiCityBookingFlights', ['MultiCityBookingHeader', 'MultiCityBookingFlightList']),
  page('MultiCityBookingPassengerInformation', [
    'MultiCityBookingHeader',
    'SendBookingCode',
    'CustomerInformationBookingSystem',
  ]),
  page('MultiCityBookingAncillaries', ['MultiCityBookingHeader', 'MultiCityBookingAncillaryList']),
  page('MultiCityBookingPayment', [
    'MultiCityBookingHeader',
    'PromotionCodeAndGift',
    'PaymentDetail',
    prohibitedItems,
    'PayMethod',
  ]),
];
