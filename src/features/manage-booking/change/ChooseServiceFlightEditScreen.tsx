import { MainPageMyBooking } from '../flow/MainPageMyBooking';
import type { FlowScreenProps } from '../flow/screenProps';

/** What comes along to the new flight, and what the change costs. */
export const ChooseServiceFlightEditScreen = (props: FlowScreenProps) => (
  <MainPageMyBooking {...props} pageName="ChooseServiceEditFlight" />
);
