import { TYPE_CALL } from '@/app/core/constants/enums';
import { flows } from '@/app/core/constants/flows';
import { MainPageMyBooking } from './MainPageMyBooking';
import type { FlowScreenProps } from './screenProps';

/** More services for the booking. */
export function MoreAncillaryScreen(props: FlowScreenProps) {
  const { servicesPage = '' } = flows[props.route.params?.typeCall ?? TYPE_CALL.BOOKING];
  return <MainPageMyBooking {...props} pageName={servicesPage} />;
}
