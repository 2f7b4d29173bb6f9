import type { ScreenProps } from '@/app/core/navigation';
import { percentOfWidth } from '@/app/core/theme/screen';
import { MainPageMyBooking } from '../flow/MainPageMyBooking';

/** Where and when to fly instead. */
export const EditFlightScreen = (props: ScreenProps) => (
  <MainPageMyBooking {...props} moduleProps={{ TextBlock: { style: { margin: percentOfWidth(3) } } }} />
);
