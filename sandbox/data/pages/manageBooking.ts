import { type Page, page } from '../page';

const details = ['FlightConfirmationModule', 'FareDetails'];
const payment = [
  'ModuleInfoFlightGroup',
  'ModuleInfoPassengerPayment',
  'PaymentDetailPriceMyBooking',
  'PayMethod',
];

export const manageBookingPages: readonly Page[] = [
  page('FormMyBooking', ['ModuleForm']),
  page('InfoMyBooking', details),
  page('ServiceMyBooking', ['ModuleService']),
  page('PaymentMyBooking', payment),
  page('MyBookingSuccess', ['MyBookingSuccessTitle', 'ReservationInfomation', ...details]),

  page('FormMoreAncillary', ['FormMoreAncillary']),
  page('InfoMoreAncillary', details),
  page('ServiceMoreAncillary', ['ModuleService']),
  page('MultiCityBookingMoreAncillaries', ['MultiCityBookingAncillaryList']),
  page('PaymentMoreAncillary', payment),
  page('MoreAncillarySuccess', ['MoreAncillarySuccessTitle', 'ReservationInfomation', ...details]),

  page('DetailHistoryFlight', details),
  page('ServiceHistoryFlight', ['ModuleService']),
  page('PaymentHistoryFlight', payment),
  page('HistoryFlightSuccess', ['HistoryFlightSuccessTitle', 'ReservationInfomation', ...details]),

  page('SerchFlightEdit', ['ModuleSerchFlightEdit']),
  page('ChooseFlightEdit', ['ModuleChooseFlightEdit']),
  page('ChooseServiceEditFlight', ['InfoFlightEdit', 'ModuleChooseServiceEditFlight']),
];
