import type { ScreenProps } from '@/core/navigation/navigation';
import { percentOfWidth } from '@/core/theme/screen';
import { MainPageMyBooking } from '../flow/MainPageMyBooking';

/** The page that asks where and when to fly instead. */
export const EditFlightScreen = (props: ScreenProps) => (
  <MainPageMyBooking {...props} moduleProps={{ TextBlock: { style: { margin: percentOfWidth(3) } } }} />
);
