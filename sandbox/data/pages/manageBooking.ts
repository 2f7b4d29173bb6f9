import { type Page, page } from '../page';
import { prohibitedItems } from './prohibitedItems';

const details = ['FlightConfirmationModule', 'FareDetails'];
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
  page('PaymentMyBooking', payment),
  page('MyBookingSuccess', ['MyBookingSuccessTitle', 'ReservationInfomation', ...details]),

  page('FormMoreAncillary', ['FormMoreAncillary']),
  page('InfoMoreAncillary', ['MoreAncillaryHeader', ...details]),
  page('ServiceMoreAncillary', ['MoreAncillaryHeader', 'ModuleService']),
  page('MultiCityBookingMoreAncillaries', ['MultiCityBookingAncillaryList']),
  page('PaymentMoreAncillary', payment),
  page('MoreAncillarySuccess', ['MoreAncillarySuccessTitle', 'ReservationInfomation', ...details]),

  page('DetailHistoryFlight', ['HistoryFlightHeader', ...details]),
  page('ServiceHistoryFlight', ['HistoryFlightHeader', 'ModuleService']),
  page('PaymentHistoryFlight', payment),
  page('HistoryFlightSuccess', ['HistoryFlightSuccessTitle', 'ReservationInfomation', ...details]),

  page('SerchFlightEdit', ['InfoFlightEdit', 'ModuleSerchFlightEdit']),
  page('ChooseFlightEdit', ['ModuleChooseFlightEdit']),
  page('ChooseServiceEditFlight', ['ModuleChooseServiceEditFlight']),
];
