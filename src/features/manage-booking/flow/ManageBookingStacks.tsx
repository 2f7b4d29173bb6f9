import type { ComponentProps } from 'react';
import { TYPE_CALL } from '@/core/constants/enums';
import { FlowStack, type StackRoute } from '@/features/common/reservation/FlowStack';
import { cardRoutes, paymentRoutes } from '@/features/common/reservation/paymentRoutes';
import { FormMoreAncillaryScreen } from './plainScreens';

type Props = ComponentProps<typeof FlowStack>;

/** The pages that move a journey to another flight. */
const stackEditFlight: StackRoute[] = [
  ['EditFlight', 'change_flight'],
  ['ChooseFLightEdit', 'titleHeader_Booking'],
  ['ChooseServiceFlightEdit', 'change_flight'],
];

/** The pages that pay for a booking that exists. Paying later belongs to new bookings alone. */
const defaultStackPaymentMyBooking: StackRoute[] = [
  ['PaymentMyBooking', 'titleHeader_Payment'],
  ...paymentRoutes,
  ...cardRoutes,
  ['BookingSuccess', 'titleHeader_BookingSuccess', { headerLeft: () => null }],
];

/** The pages of the booking itself, and of more services for it. */
const defaultStackMoreAncillary = (title: string, detailRoute = 'InfoTrip'): StackRoute[] => [
  [detailRoute, title],
  ['MoreAncillary', 'labelFooter_ancillary'],
];

/** The check-in, which opens above the booking that it is for, with headers of its own, and leads back there. */
const checkIn: StackRoute = ['CheckIn', 'titleHeader_CheckIn', { headerShown: false }];

/** One way into a booking. Its pages are the same everywhere; the flow tells them where they are. */
const ReservationStack = ({ routes, ...props }: Props) => (
  <FlowStack {...props} routes={[...routes, ...stackEditFlight, ...defaultStackPaymentMyBooking, checkIn]} />
);

const myFlight: StackRoute[] = [
  ['From', 'labelFooter_my_flight'],
  ...defaultStackMoreAncillary('detail_flight'),
];

/** The way into a booking by its code and a name. */
export const MyFlight = () => <ReservationStack typeCall={TYPE_CALL.MY_BOOKING} routes={myFlight} />;

const ancillaryMore: StackRoute[] = [
  ['FromAncillaryMore', 'labelFooter_ancillary'],
  ...defaultStackMoreAncillary('labelFooter_ancillary'),
];

/** The way into a booking by its code and a name, to buy more services. */
export const FromAncillaryMore = () => (
  <ReservationStack
    typeCall={TYPE_CALL.MORE_ANCILLARY}
    routes={ancillaryMore}
    screens={{ FromAncillaryMore: FormMoreAncillaryScreen }}
  />
);

const tripHistory = defaultStackMoreAncillary('detail_flight', 'InfoTripHistoryScreen');

/** The way into a booking from the traveller's own trips. */
export const InfoTripHistory = () => (
  <ReservationStack typeCall={TYPE_CALL.HISTORY_FLIGHT} routes={tripHistory} />
);
