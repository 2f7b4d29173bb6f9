// All screens and modules about a trip, as one script: the first of them brings the others. They share most of
// what they need, and what several scripts share would have to load with the first screen.

import { addEffects } from '@/state/effects';
import { store } from '@/state/store';
import { tripEffects } from '@/state/tripEffects';

addEffects(store, tripEffects);

export { DepartureListFLight } from '@/features/booking/flights/DepartureListFLight';
export { ReturnListFlight } from '@/features/booking/flights/ReturnListFlight';
export { BookingStack } from '@/features/booking/flow/BookingStack';
export { ConfirmFlight } from '@/features/booking/flow/ConfirmFlight';
export { PageStep } from '@/features/booking/flow/PageStep';
export { PassengerInfo } from '@/features/booking/flow/PassengerInfo';
export { PassengerFormList } from '@/features/booking/passengers/PassengerFormList';
export { SendBookingCode } from '@/features/booking/passengers/SendBookingCode';
export { BookingSummaryFlow } from '@/features/booking/summary/BookingSummaryFlow';
export { BoardingPassScreen } from '@/features/check-in/passes/BoardingPassScreen';
export { BoardingPassViewer } from '@/features/check-in/passes/BoardingPassViewer';
export { ListTicketCheckIn } from '@/features/check-in/passes/ListTicketCheckIn';
export { ModuleBoardingPass } from '@/features/check-in/passes/ModuleBoardingPass';
export { HeaderBooking } from '@/features/common/bookingPage/HeaderBooking';
export { ConfirmFlightGroup } from '@/features/common/confirmFlight/ConfirmFlightGroup';
export { ChooseFlightEditScreen } from '@/features/manage-booking/change/ChooseFlightEditScreen';
export { ChooseServiceFlightEditScreen } from '@/features/manage-booking/change/ChooseServiceFlightEditScreen';
export { EditFlightScreen } from '@/features/manage-booking/change/EditFlightScreen';
export { InfoFlightEdit } from '@/features/manage-booking/change/InfoFlightEdit';
export { InfoTrip } from '@/features/manage-booking/detail/InfoTrip';
export { FormMyBookingScreen } from '@/features/manage-booking/flow/FormMyBookingScreen';
export {
  FromAncillaryMore,
  InfoTripHistory,
  MyFlight,
} from '@/features/manage-booking/flow/ManageBookingStacks';
export { MoreAncillaryScreen } from '@/features/manage-booking/flow/MoreAncillaryScreen';
export { ModuleForm } from '@/features/manage-booking/lookup/ModuleForm';
export { ModuleInfoFlightGroup } from '@/features/manage-booking/payment/ModuleInfoFlightGroup';
export { PaymentDetailPriceMyBooking } from '@/features/manage-booking/payment/PaymentDetailPriceMyBooking';
export { PaymentMyBookingScreen } from '@/features/manage-booking/payment/PaymentMyBookingScreen';
export { ModuleService } from '@/features/manage-booking/services/ModuleService';
export { ModuleHistoryFlight } from '@/features/manage-booking/trips/ModuleHistoryFlight';
export { CardCreditInternational } from '@/features/payment/card/CardCreditInternational';
export { PaymentInternational } from '@/features/payment/card/PaymentInternational';
export { ThreeDSecureStepUpIFrame } from '@/features/payment/card/ThreeDSecureStepUpIFrame';
export { CardPaymentDetailPrice } from '@/features/payment/flow/CardPaymentDetailPrice';
export { PayMethod } from '@/features/payment/flow/PayMethod';
export { Payment } from '@/features/payment/flow/Payment';
export { PaymentLater } from '@/features/payment/flow/PaymentLater';
export { ProhibitedItems } from '@/features/payment/flow/ProhibitedItems';
export { PromotionCodeAndGift } from '@/features/payment/flow/PromotionCodeAndGift';
export { BookingSuccess } from '@/features/payment/success/BookingSuccess';
export { BookingSuccessfulTitleModule } from '@/features/payment/success/BookingSuccessfulTitleModule';
export { CardInfoReservations } from '@/features/payment/success/CardInfoReservations';
export { DetailPriceBooking } from '@/features/payment/success/DetailPriceBooking';
export { InfoPassengerPayment } from '@/features/payment/success/InfoPassengerPayment';
export { Canopo } from '@/features/services/frame/Canopo';
export { ScreenService } from '@/features/services/frame/ScreenService';
export { ServiceModules } from '@/features/services/frame/ServiceModules';
export { ServiceRemain } from '@/features/services/frame/ServiceRemain';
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
export { CardSeat } from '@/features/services/seats/CardSeat';
export { CardSeatCheckIn } from '@/features/services/seats/CardSeatCheckIn';
export { SeatMapModal } from '@/features/services/seats/SeatMapModal';
export { SeatMapReadOnly } from '@/features/services/seats/SeatMapReadOnly';
export { SeatMapTab } from '@/features/services/seats/SeatMapTab';
export { SeatModule } from '@/features/services/seats/SeatModule';
