/*
 * Builds a table of page codes, keyed first by name and then by flow, and looks codes up in it. A
 * flow names its page family in `flows`, and `pages` spreads one code per family over the flows
 * that belong to it. The table is built once, while the module loads, from what `flows` holds at
 * that moment. `MoreAncillary` spreads its families first and then overrides two single flows, an
 * order that must stay or the overrides are lost. `pageOfRoute` reads the table with the flow that
 * a route carries in its params.
 */
import { TYPE_CALL, type TypeCall } from './enums';
import { flows, type PageFamily } from './flows';

/**
 * Partial, since a flow may have no page under a name; readers have to expect undefined.
 */
type PageOfFlow = Partial<Record<TypeCall, string>>;

/**
 * The arguments are all plain strings, so the compiler doesn't notice two that are swapped.
 * Without `booking`, flows of that family keep their key with the value undefined, which
 * `pageOfRoute` turns into an empty text.
 */
function pages(myBooking: string, moreAncillary: string, history: string, booking?: string): PageOfFlow {
  // The Record type demands a key for each family, so a family added to `PageFamily` doesn't
  // compile until it gets a code here.
  const codes: Record<PageFamily, string | undefined> = { myBooking, moreAncillary, history, booking };
  // Walks over the flows, not the families, so several flows can share one code. For `infoTrip`, a
  // flow whose family is `moreAncillary` gets 'InfoMoreAncillary'.
  return Object.fromEntries(Object.entries(flows).map(([flow, { pages: family }]) => [flow, codes[family]]));
}

/**
 * Fills the `booking` family too, so no flow is left without the code.
 */
const inEveryFlow = (code: string) => pages(code, code, code, code);

/**
 * One object stands under two names in the table, so a change here reaches both. Flows of the
 * `booking` family show the same page as those of `history`.
 */
const infoTrip = pages('InfoMyBooking', 'InfoMoreAncillary', 'DetailHistoryFlight', 'DetailHistoryFlight');

/**
 * Code of the content page that a route, a way to pay or the card of a service shows, by flow. Those without an entry
 * show no page.
 */
export const pagesName: Record<string, PageOfFlow> = {
  // To read and to look up
  News: inEveryFlow('News'),
  NewsDetail: inEveryFlow('NewsDetail'),
  FAQ: inEveryFlow('FAQ'),
  FAQDetail: inEveryFlow('FAQDetail'),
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
  MultiCityBookingFlights: inEveryFlow('MultiCityBookingFlights'),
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
    ...pages('ServiceMyBooking', 'ServiceMoreAncillary', 'ServiceHistoryFlight'),
    [TYPE_CALL.MULTI_CITY_MY_BOOKING]: 'MultiCityBookingMoreAncillaries',
    [TYPE_CALL.CHECKIN_MORE_ANCILLARY]: 'ServiceCheckInMoreAncillary',
  },
  EditFlight: inEveryFlow('SerchFlightEdit'),
  ChooseFLightEdit: inEveryFlow('ChooseFlightEdit'),
  ChooseServiceFlightEdit: inEveryFlow('ChooseServiceEditFlight'),
  PaymentMyBooking: pages('PaymentMyBooking', 'PaymentMoreAncillary', 'PaymentHistoryFlight'),

  // The check-in
  CheckInScreen: inEveryFlow('Page_CheckIn'),
  CheckInChooseFlight: inEveryFlow('CheckInChooseFLight'),
  CheckInChoosePassenger: inEveryFlow('CheckInChoosePassengers'),
  CheckInAdvancePassengerInformation: inEveryFlow('CheckInAdvancePassengerInformation'),
  CheckInConfirm: inEveryFlow('CheckInConfirm'),
  CheckInDone: inEveryFlow('CheckInDone'),
  BoardingPass: inEveryFlow('BoardingPass'),

  // Ways to pay
  PaymentQR: pages(
    'PaymentQRMyBooking',
    'PaymentQRMoreAncillary',
    'PaymentQRHistoryFlight',
    'PaymentQRVNPay',
  ),
  PaymentDebit: pages(
    'PaymentDomesticMyBooking',
    'PaymentDomesticMoreAncillary',
    'PaymentDomesticHistoryFlight',
    'DomesticDebitCard',
  ),
  PaymentAurel: pages(
    'PaymentAurelMyBooking',
    'PaymentAurelMoreAncillary',
    'PaymentAurelHistoryFlight',
    'CorvidaAurelPage',
  ),
  CardCreditInternational: pages(
    'PaymentInternationalMyBooking',
    'PaymentInternationalMoreAncillary',
    'PaymentInternationalHistoryFlight',
    'InternationalDebit',
  ),
  Paylater: inEveryFlow('Paylater'),
  PaymentThirdParty: pages(
    'PaymentThirdPartyMyBooking',
    'PaymentThirdPartyMoreAncillary',
    'PaymentThirdPartyHistoryFlight',
    'PaymentThirdParty',
  ),
  PaymentPayPal: pages(
    'PaymentPayPalMyBooking',
    'PaymentPayPalMoreAncillary',
    'PaymentPayPalHistoryFlight',
    'PaymentPayPal',
  ),
  PaymentExternalWithIframe: pages(
    'PaymentExternalWithIframe',
    'PaymentExternalWithIframeMoreAncillary',
    'PaymentExternalWithIframeHistoryFlight',
    'PaymentExternalWithIframe',
  ),

  // Cards of services
  CardSeat: pages(
    'ChooseSeatMyBooking',
    'ChooseSeatMoreAncillary',
    'ChooseSeatHistoryFlight',
    'ChooseSeatBooking',
  ),
  CardDish: pages(
    'ChooseMealMyBooking',
    'ChooseMealMoreAncillary',
    'ChooseMealHistoryFlight',
    'ChooseMealBooking',
  ),
  CardShuttleBus: pages(
    'ChooseBusMyBooking',
    'ChooseBusMoreAncillary',
    'ChooseBusHistoryFlight',
    'ChooseBusBooking',
  ),
  CardCheckIn: pages(
    'ChoosePriorityMyBooking',
    'ChoosePriorityMoreAncillary',
    'ChoosePriorityHistoryFlight',
    'ChoosePriorityBooking',
  ),
  CardInsurance: pages(
    'ChooseInsuranceMyBooking',
    'ChooseInsuranceMoreAncillary',
    'ChooseInsuranceHistoryFlight',
    'ChooseInsuranceBooking',
  ),
};

export interface PageRoute {
  name: string;
  params?: object;
}

/** Code of the content page that the route shows in its flow; empty when there is none. */
export function pageOfRoute({ name, params }: PageRoute): string {
  // The cast checks nothing: `params` may hold anything, and a `typeCall` that is no known flow
  // simply finds no entry. The empty object keeps a route without params from throwing.
  const { typeCall } = (params ?? {}) as { typeCall?: TypeCall | false };
  // `||` rather than `??`, because `typeCall` may be false, which has to fall back to the booking
  // flow just as a missing one does. A name outside the table stops at `?.` and ends as the empty
  // text.
  return pagesName[name]?.[typeCall || TYPE_CALL.BOOKING] ?? '';
}
