// All screens and modules about a trip, as one script: the first of them brings the others. They share most of
// what they need, and what several scripts share comes with every page after home.

import { addTexts } from '@/core/texts/translation';
import { tripTexts } from '@/core/texts/tripTexts';
import { logOutElsewhere } from '@/features/common/leaving/logOutElsewhere';
import { prepareSheets } from '@/features/common/sheetParts';
import { preloadForms } from '@/forms/DefinedForm';
import { addEffects } from '@/state/effects';
import { bindLogOutElsewhere } from '@/state/persistence';
import { store } from '@/state/store';
import { tripEffects } from '@/state/tripEffects';
import { RenderedHtml } from '@/ui/text/HtmlText';

// Runs once, when something first imports from this script, and before that importer gets its
// screen. The modules of the import and the export lists, those further down included, are
// evaluated ahead of this line, because both kinds of declaration are hoisted. A module among them
// that translated a text at its top level would therefore do so before tripTexts are added. Texts
// have to be looked up while drawing, as ActivityIndicator does with label_loading inside its
// function.
addTexts(tripTexts);
// The store is imported ready-made, so the effects of the trip pages join it here instead of being
// part of it from the start. Importing tripEffects has by now run bindTripRules, so followHoldings
// and priceOfTrip are bound before any of these effects is added. The list is flat: the groups for
// services, payment, bookings, check-in and boarding passes are spread into it, and a group put in
// without the spread would arrive as an array where an effect belongs.
addEffects(store, tripEffects);
// Hands the function over without calling it. That way persistence, in the state folder, can get
// code from the features folder without importing it, and this script is where the two meet;
// bindTripRules is given its functions in the same manner. Until this line has run, persistence
// hasn't got the function from here, so code that also runs on pages without this script can't
// count on it. Parentheses after the name would log out while loading and bind the result instead.
bindLogOutElsewhere(logOutElsewhere);
// The result is dropped and nothing below waits for it, so whatever it starts may still be under
// way when the screens are handed out. An error thrown at once is another matter: here or in the
// calls around it, it ends the evaluation of the module, and with it the import of each screen in
// the list, boarding passes as much as payment. A module's failure is remembered, too, so by the
// rules of the language a second import gives the same error, not another try.
preloadForms();
// Belongs to the set-up that comes with this script, not with the single screens. Importing
// Payment or SeatModule from its own path would evaluate that module but run none of these calls,
// unless something else had loaded the script. A new trip screen that needs the texts or effects
// therefore goes into the export list and is taken from here. The calls run once for the script,
// not once for each visit, so what has to happen anew on a page belongs in its screen.
prepareSheets();
// Texts with markup are drawn from the start: arriving later, they would push down what a traveller is about to press.
void RenderedHtml.preload();

export { ModuleFlightCheapest } from '@/features/booking/cheapest/ModuleFlightCheapest';
export { DepartureListFLight } from '@/features/booking/flights/DepartureListFLight';
export { ReturnListFlight } from '@/features/booking/flights/ReturnListFlight';
export { BookingStack } from '@/features/booking/flow/BookingStack';
export { ConfirmFlight } from '@/features/booking/flow/ConfirmFlight';
export { PassengerInfo } from '@/features/booking/flow/PassengerInfo';
export { MultiCityBookingFlightList } from '@/features/booking/multiCity/MultiCityBookingFlightList';
export { MultiCityBookingFlights } from '@/features/booking/multiCity/MultiCityBookingFlights';
export { AccountPreferencesScreen } from '@/features/booking/onePress/AccountPreferencesScreen';
export { PassengerFormList } from '@/features/booking/passengers/PassengerFormList';
export { SendBookingCode } from '@/features/booking/passengers/SendBookingCode';
export { BookingSummaryFlow } from '@/features/booking/summary/BookingSummaryFlow';
export { CheckInConfirm, CheckInProhibitedItems } from '@/features/check-in/confirm/CheckInConfirm';
export { InfoConfirmCheckIn } from '@/features/check-in/confirm/InfoConfirmCheckIn';
export { ProhibitedItems } from '@/features/check-in/confirm/ProhibitedItems';
export { CheckInAdvancePassengerInformation } from '@/features/check-in/documents/CheckInAdvancePassengerInformation';
export { CheckInAdvancePassengerInformationForm } from '@/features/check-in/documents/CheckInAdvancePassengerInformationForm';
export { CheckInStack } from '@/features/check-in/flow/CheckInStack';
export { ProgressCheckInHeader } from '@/features/check-in/flow/ProgressCheckInHeader';
export { CheckInChooseFlight } from '@/features/check-in/journey/CheckInChooseFlight';
export { ListFlightCheckIn } from '@/features/check-in/journey/ListFlightCheckIn';
export { CheckInForm } from '@/features/check-in/lookup/CheckInForm';
export { CheckInScreen } from '@/features/check-in/lookup/CheckInScreen';
export { CheckInWeb } from '@/features/check-in/lookup/CheckInWeb';
export { CheckInChoosePassenger } from '@/features/check-in/passengers/CheckInChoosePassenger';
export { ListPassengersCheckIn } from '@/features/check-in/passengers/ListPassengersCheckIn';
export { BoardingPassScreen } from '@/features/check-in/passes/BoardingPassScreen';
export { BoardingPassViewer } from '@/features/check-in/passes/BoardingPassViewer';
export { CheckInDoneScreen } from '@/features/check-in/passes/CheckInDoneScreen';
export { ListTicketCheckIn } from '@/features/check-in/passes/ListTicketCheckIn';
export { ModuleBoardingPass } from '@/features/check-in/passes/ModuleBoardingPass';
export { ModuleCheckInService } from '@/features/check-in/services/ModuleCheckInService';
export { HeaderBooking } from '@/features/common/bookingPage/HeaderBooking';
export { MainPageBooking } from '@/features/common/bookingPage/MainPageBooking';
export { ConfirmFlightGroup } from '@/features/common/confirmFlight/ConfirmFlightGroup';
export { ChooseFlightEditScreen } from '@/features/manage-booking/change/ChooseFlightEditScreen';
export { EditFlightScreen } from '@/features/manage-booking/change/EditFlightScreen';
export { InfoFlightEdit } from '@/features/manage-booking/change/InfoFlightEdit';
export { ModuleChooseFlightEdit } from '@/features/manage-booking/change/ModuleChooseFlightEdit';
export { ModuleChooseServiceEditFlight } from '@/features/manage-booking/change/ModuleChooseServiceEditFlight';
export { ModuleSerchFlightEdit } from '@/features/manage-booking/change/ModuleSerchFlightEdit';
export { InfoTrip } from '@/features/manage-booking/detail/InfoTrip';
export { FormMyBookingScreen } from '@/features/manage-booking/flow/FormMyBookingScreen';
export {
  FromAncillaryMore,
  InfoTripHistory,
  MyFlight,
} from '@/features/manage-booking/flow/ManageBookingStacks';
export {
  ChooseServiceFlightEditScreen,
  MoreAncillaryScreen,
} from '@/features/manage-booking/flow/plainScreens';
export { ModuleForm } from '@/features/manage-booking/lookup/ModuleForm';
export { ModuleInfoFlightGroup } from '@/features/manage-booking/payment/ModuleInfoFlightGroup';
export { PaymentMyBookingScreen } from '@/features/manage-booking/payment/PaymentMyBookingScreen';
export { ModuleService } from '@/features/manage-booking/services/ModuleService';
export { ModuleHistoryFlight } from '@/features/manage-booking/trips/ModuleHistoryFlight';
export { ModalAurelOTP } from '@/features/payment/bank/ModalAurelOTP';
export { PaymentAurel } from '@/features/payment/bank/PaymentAurel';
export { PaymentDebit } from '@/features/payment/bank/PaymentDebit';
export { PaymentInstallment } from '@/features/payment/bank/PaymentInstallment';
export { PaymentQR } from '@/features/payment/bank/PaymentQR';
export { CardCreditInternational } from '@/features/payment/card/CardCreditInternational';
export { PaymentInternational } from '@/features/payment/card/PaymentInternational';
export { ThreeDSecureStepUpIFrame } from '@/features/payment/card/ThreeDSecureStepUpIFrame';
export { PayMethod } from '@/features/payment/flow/PayMethod';
export { Payment } from '@/features/payment/flow/Payment';
export { PaymentLater } from '@/features/payment/flow/PaymentLater';
export { CardPaymentDetailPrice } from '@/features/payment/flow/price/CardPaymentDetailPrice';
export { PromotionCodeAndGift } from '@/features/payment/flow/vouchers/PromotionCodeAndGift';
export { PaymentExternalWithIframe } from '@/features/payment/providers/PaymentExternalWithIframe';
export { PaymentPayPal } from '@/features/payment/providers/PaymentPayPal';
export { PaymentThirdParty } from '@/features/payment/providers/PaymentThirdParty';
export { BookingSuccess } from '@/features/payment/success/BookingSuccess';
export { BookingSuccessfulTitleModule } from '@/features/payment/success/BookingSuccessfulTitleModule';
export { CardInfoReservations } from '@/features/payment/success/CardInfoReservations';
export { DetailPriceBooking } from '@/features/payment/success/DetailPriceBooking';
export { InfoPassengerPayment } from '@/features/payment/success/InfoPassengerPayment';
export { PaymentCode } from '@/features/payment/waiting/PaymentCode';
export { WaitingPayments } from '@/features/payment/waiting/WaitingPayments';
export { ScreenService } from '@/features/services/frame/ScreenService';
export { TabService } from '@/features/services/frame/TabService';
export { BaseAncillaries } from '@/features/services/items/BaseAncillaries';
export { BusModule } from '@/features/services/items/BusModule';
export { CardBaseAncillary } from '@/features/services/items/CardBaseAncillary';
export { CardCheckIn } from '@/features/services/items/CardCheckIn';
export { CardDish } from '@/features/services/items/CardDish';
export { CardInsurance } from '@/features/services/items/CardInsurance';
export { CardShuttleBus } from '@/features/services/items/CardShuttleBus';
export { InsuranceModule } from '@/features/services/items/InsuranceModule';
export { LuggagesModule } from '@/features/services/items/LuggagesModule';
export { MealsModule } from '@/features/services/items/MealsModule';
export { PriorityModule } from '@/features/services/items/PriorityModule';
export { Canopo } from '@/features/services/list/Canopo';
export { ServiceModules } from '@/features/services/list/ServiceModules';
export { ServiceRemain } from '@/features/services/list/ServiceRemain';
export { MultiCityBookingAncillaryBaseScreen } from '@/features/services/multiCity/MultiCityBookingAncillaryBaseScreen';
export { MultiCityBookingAncillaryList } from '@/features/services/multiCity/MultiCityBookingAncillaryList';
export { MultiCityBookingAncillaryTab } from '@/features/services/multiCity/MultiCityBookingAncillaryTab';
export { CardSeat } from '@/features/services/seats/CardSeat';
export { CardSeatCheckIn } from '@/features/services/seats/CardSeatCheckIn';
export { SeatMapModal } from '@/features/services/seats/SeatMapModal';
export { SeatMapReadOnly } from '@/features/services/seats/SeatMapReadOnly';
export { SeatMapTab } from '@/features/services/seats/SeatMapTab';
export { SeatModule } from '@/features/services/seats/SeatModule';
