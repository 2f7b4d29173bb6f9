import type { TypeCall } from './enums';
import { flows, type PageFamily } from './flows';

type PageOfFlow = Partial<Record<TypeCall, string>>;

function pages(myBooking: string, moreAncillary: string, history: string, booking?: string): PageOfFlow {
  const codes: Record<PageFamily, string | undefined> = { myBooking, moreAncillary, history, booking };
  return Object.fromEntries(Object.entries(flows).map(([flow, { pages: family }]) => [flow, codes[family]]));
}

/** Code of the CMS page that a screen shows, by screen and flow. Screens without an entry show no page. */
export const pagesName: Record<string, PageOfFlow> = {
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
  Paylater: pages('Paylater', 'Paylater', 'Paylater', 'Paylater'),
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
  InfoTrip: pages('InfoMyBooking', 'InfoMoreAncillary', 'DetailHistoryFlight', 'DetailHistoryFlight'),
  PaymentMyBooking: pages('PaymentMyBooking', 'PaymentMoreAncillary', 'PaymentHistoryFlight'),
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
