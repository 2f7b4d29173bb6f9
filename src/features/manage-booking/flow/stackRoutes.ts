import type { StackRoute } from '@/features/common/reservation/FlowStack';
import { cardRoutes, paymentRoutes } from '@/features/common/reservation/paymentRoutes';

/** Moves a journey to another flight. */
export const stackEditFlight: StackRoute[] = [
  ['EditFlight', 'labelFooter_my_flight'],
  ['ChooseFLightEdit', 'titleHeader_Booking'],
  ['ChooseServiceFlightEdit', 'change_flight'],
];

/** Pays for a booking that exists. Paying later belongs to new bookings alone. */
export const defaultStackPaymentMyBooking: StackRoute[] = [
  ['PaymentMyBooking', 'titleHeader_Payment'],
  ...paymentRoutes,
  ...cardRoutes,
  ['BookingSuccess', 'titleHeader_BookingSuccess', { headerLeft: () => null }],
];

/** The booking itself, and more services for it. */
export const defaultStackMoreAncillary = (title: string, detailRoute = 'InfoTrip'): StackRoute[] => [
  [detailRoute, title],
  ['MoreAncillary', 'labelFooter_ancillary'],
];
