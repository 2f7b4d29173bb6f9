import { TYPE_CALL, type TypeCall } from '@/app/core/constants/enums';
import { MainPageMyBooking } from './MainPageMyBooking';
import type { FlowScreenProps } from './screenProps';

const pages: Partial<Record<TypeCall, string>> = {
  [TYPE_CALL.MY_BOOKING]: 'ServiceMyBooking',
  [TYPE_CALL.MORE_ANCILLARY]: 'ServiceMoreAncillary',
  [TYPE_CALL.HISTORY_FLIGHT]: 'ServiceHistoryFlight',
  [TYPE_CALL.MULTI_CITY_MY_BOOKING]: 'MultiCityBookingMoreAncillaries',
};

/** More services for the booking. */
export const MoreAncillaryScreen = (props: FlowScreenProps) => (
  <MainPageMyBooking {...props} pageName={pages[props.route.params?.typeCall ?? TYPE_CALL.BOOKING] ?? ''} />
);
