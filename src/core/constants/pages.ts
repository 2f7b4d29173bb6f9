import { mapValues } from 'es-toolkit';
import { TYPE_CALL, type TypeCall } from './enums';
import { flows, type PageFamily } from './flows';

type PageOfFlow = Partial<Record<TypeCall, string>>;

/** Page codes by flow, from one code for all flows of a family. */
const pages = (codes: Partial<Record<PageFamily, string>>): PageOfFlow =>
  mapValues(flows, ({ pages: family }) => codes[family]);

const inEveryFlow = (code: string): PageOfFlow => mapValues(flows, () => code);

/** Most codes end with the name of their flow; that of a new booking may be another. */
const endingWithFlow = (start: string, booking = `${start}Booking`): PageOfFlow =>
  pages({
    booking,
    myBooking: `${start}MyBooking`,
    moreAncillary: `${start}MoreAncillary`,
    history: `${start}HistoryFlight`,
  });

const infoTrip = pages({
  booking: 'DetailHistoryFlight',
  myBooking: 'InfoMyBooking',
  moreAncillary: 'InfoMoreAncillary',
  history: 'DetailHistoryFlight',
});

/** Code of the content page that a route, a way to pay or the card of a service shows, by flow, where it isn't their name. */
const pagesName: Record<string, PageOfFlow> = {
  // To read and to look up
  FlightStatusScreen: inEveryFlow('FlightStatusForm'),
  Destination: inEveryFlow('DestinationPage'),
  DestinationDetails: inEveryFlow('DestinationDetailsPage'),
  Notification: inEveryFlow('NotificationPage'),

  // The account
  myAccount: inEveryFlow('MyAccount'),
  InformationPersonal: inEveryFlow('PersonalInformation'),
  HistoryFlight: inEveryFlow('FlightHistory'),
  TransacHisDetail: inEveryFlow('TransactionHistoryDetail'),

  // A new booking
  FlightCheapest: inEveryFlow('CheapTickets'),
  Flights: inEveryFlow('OptionPremora'),
  FlightArrival: inEveryFlow('OptionPremoraReturnTrip'),
  ConfirmFlight: inEveryFlow('FlightConfirmation'),
  PassengerInfo: inEveryFlow('CustomerInformationBooking'),
  ServiceBooking: inEveryFlow('ChooseService'),
  Payment: inEveryFlow('PayPage'),

  // A booking that exists
  From: inEveryFlow('FormMyBooking'),
  FromAncillaryMore: inEveryFlow('FormMoreAncillary'),
  InfoTrip: infoTrip,
  InfoTripHistoryScreen: infoTrip,
  MoreAncillary: {
    ...pages({
      myBooking: 'ServiceMyBooking',
      moreAncillary: 'ServiceMoreAncillary',
      history: 'ServiceHistoryFlight',
    }),
    [TYPE_CALL.MULTI_CITY_MY_BOOKING]: 'MultiCityBookingMoreAncillaries',
    [TYPE_CALL.CHECKIN_MORE_ANCILLARY]: 'ServiceCheckInMoreAncillary',
  },
  EditFlight: inEveryFlow('SerchFlightEdit'),
  ChooseFLightEdit: inEveryFlow('ChooseFlightEdit'),
  ChooseServiceFlightEdit: inEveryFlow('ChooseServiceEditFlight'),
  PaymentMyBooking: pages({
    myBooking: 'PaymentMyBooking',
    moreAncillary: 'PaymentMoreAncillary',
    history: 'PaymentHistoryFlight',
  }),

  // The check-in
  CheckInScreen: inEveryFlow('Page_CheckIn'),
  CheckInChooseFlight: inEveryFlow('CheckInChooseFLight'),
  CheckInChoosePassenger: inEveryFlow('CheckInChoosePassengers'),

  // Ways to pay
  PaymentQR: endingWithFlow('PaymentQR', 'PaymentQRVNPay'),
  PaymentDebit: endingWithFlow('PaymentDomestic', 'DomesticDebitCard'),
  PaymentAurel: endingWithFlow('PaymentAurel', 'CorvidaAurelPage'),
  CardCreditInternational: endingWithFlow('PaymentInternational', 'InternationalDebit'),
  PaymentThirdParty: endingWithFlow('PaymentThirdParty', 'PaymentThirdParty'),
  PaymentPayPal: endingWithFlow('PaymentPayPal', 'PaymentPayPal'),
  PaymentExternalWithIframe: pages({
    booking: 'PaymentExternalWithIframe',
    myBooking: 'PaymentExternalWithIframe',
    moreAncillary: 'PaymentExternalWithIframeMoreAncillary',
    history: 'PaymentExternalWithIframeHistoryFlight',
  }),

  // Cards of services
  CardSeat: endingWithFlow('ChooseSeat'),
  CardDish: endingWithFlow('ChooseMeal'),
  CardShuttleBus: endingWithFlow('ChooseBus'),
  CardCheckIn: endingWithFlow('ChoosePriority'),
  CardInsurance: endingWithFlow('ChooseInsurance'),
};

/** Code of the content page of a route, a way to pay or a card, in a flow; empty where it has none there. */
export function pageOf(name: string, typeCall?: TypeCall | false): string {
  const codes = pagesName[name];
  return codes ? (codes[typeCall || TYPE_CALL.BOOKING] ?? '') : name;
}

export interface PageRoute {
  name: string;
  params?: object;
}

/** Code of the content page of an open route, whose parameters name its flow. */
export const pageOfRoute = ({ name, params }: PageRoute): string =>
  pageOf(name, (params as { typeCall?: TypeCall | false } | undefined)?.typeCall);
