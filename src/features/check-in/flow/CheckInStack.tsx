import { TYPE_CALL } from '@/core/constants/enums';
import { FlowStack, type StackRoute, withoutMenu } from '@/features/common/reservation/FlowStack';
import { cardRoutes } from '@/features/common/reservation/paymentRoutes';
import { CheckInPaymentScreen } from '../confirm/CheckInPaymentScreen';
import { CheckInMoreAncillaryScreen } from '../services/CheckInMoreAncillaryScreen';

const routes: StackRoute[] = [
  ['CheckInScreen', 'titleHeader_CheckIn'],
  ['CheckInChooseFlight', 'titleHeader_CheckInChooseFlight', withoutMenu],
  ['CheckInChoosePassenger', 'titleHeader_CheckInChoosePassenger', withoutMenu],
  ['CheckInAdvancePassengerInformation', 'titleHeader_CheckInAdvancePassengerInformation', withoutMenu],
  ['MoreAncillary', 'labelFooter_ancillary'],
  ['CheckInConfirm', 'titleHeader_CheckInConfirm', withoutMenu],
  ['PaymentMyBooking', 'titleHeader_Payment'],
  ...cardRoutes,
  [
    'CheckInDone',
    'titleHeader_CheckInDone',
    { ...withoutMenu, headerLeft: () => null, gestureEnabled: false },
  ],
  ['CheckInWeb', 'titleHeader_CheckIn', withoutMenu],
];

/** Pages with a screen of the check-in's own; managing a booking has others under the same names. */
const screens = { MoreAncillary: CheckInMoreAncillaryScreen, PaymentMyBooking: CheckInPaymentScreen };

/** The pages of the check-in, from the look-up to the boarding passes. */
export const CheckInStack = () => (
  <FlowStack typeCall={TYPE_CALL.CHECKIN_MORE_ANCILLARY} routes={routes} screens={screens} />
);
