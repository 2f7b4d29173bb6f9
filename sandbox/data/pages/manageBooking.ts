/*
 * Puts together the pages on which travellers look at, extend, change and pay for a booking they
 * already have, each as a page code with its modules in order. The MyBooking, MoreAncillary and
 * HistoryFlight flows repeat the same steps of details, services, payment and success, with a
 * header of their own on top. The module lists for details and payment are spread into these
 * pages, so a change to either list reaches all three flows at once.
 */
import { type Page, page } from '../page';
import { prohibitedItems } from './prohibitedItems';

const details = ['FlightConfirmationModule', 'FareDetails'];
/**
 * A ready-made slot may stand among plain module codes. It comes before PayMethod, so that
 * travellers pass it on their way to paying.
 */
const payment = [
  'ModuleInfoFlightGroup',
  'ModuleInfoPassengerPayment',
  'PaymentDetailPriceMyBooking',
  prohibitedItems,
  'PayMethod',
];

export const manageBookingPages: readonly Page[] = [
  page('FormMyBooking', ['ModuleForm']),
  page('InfoMyBooking', ['MyBookingHeader', ...details]),
  page('ServiceMyBooking', ['MyBookingHeader', 'ModuleService']),
  page('PaymentMyBooking', ['MyBookingHeader', ...payment]),
  page('MyBookingSuccess', ['MyBookingSuccessTitle', 'ReservationInfomation', ...details]),

  page('FormMoreAncillary', ['FormMoreAncillary']),
  page('InfoMoreAncillary', ['MoreAncillaryHeader', ...details]),
  page('ServiceMoreAncillary', ['MoreAncillaryHeader', 'ModuleService']),
  page('MultiCityBookingMoreAncillaries', ['MoreAncillaryHeader', 'MultiCityBookingAncillaryList']),
  page('PaymentMoreAncillary', ['MoreAncillaryHeader', ...payment]),
  page('MoreAncillarySuccess', ['MoreAncillarySuccessTitle', 'ReservationInfomation', ...details]),

  page('DetailHistoryFlight', ['HistoryFlightHeader', ...details]),
  page('ServiceHistoryFlight', ['HistoryFlightHeader', 'ModuleService']),
  page('PaymentHistoryFlight', ['HistoryFlightHeader', ...payment]),
  page('HistoryFlightSuccess', ['HistoryFlightSuccessTitle', 'ReservationInfomation', ...details]),

  page('SerchFlightEdit', ['MyBookingHeader', 'InfoFlightEdit', 'ModuleSerchFlightEdit']),
  page('ChooseFlightEdit', ['MyBookingHeader', 'ModuleChooseFlightEdit']),
  page('ChooseServiceEditFlight', ['MyBookingHeader', 'ModuleChooseServiceEditFlight']),
];
