import { MainPageMyBooking } from './MainPageMyBooking';
import type { FlowScreenProps } from './screenProps';

export const FormMoreAncillaryScreen = (props: FlowScreenProps) => (
  <MainPageMyBooking {...props} pageName="FormMoreAncillary" />
);
