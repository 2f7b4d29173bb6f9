import { percentOfWidth } from '@/app/core/theme/screen';
import { MainPageMyBooking } from '../flow/MainPageMyBooking';
import type { FlowScreenProps } from '../flow/screenProps';

/** Where and when to fly instead. */
export const EditFlightScreen = (props: FlowScreenProps) => (
  <MainPageMyBooking {...props} moduleProps={{ TextBlock: { style: { margin: percentOfWidth(3) } } }} />
);
