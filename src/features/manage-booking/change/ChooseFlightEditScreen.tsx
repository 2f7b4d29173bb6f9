import { App } from '@/app/core/constants/app';
import { MainPageMyBooking } from '../flow/MainPageMyBooking';
import type { FlowScreenProps } from '../flow/screenProps';

/** The flights that the journey can be moved to. */
export const ChooseFlightEditScreen = (props: FlowScreenProps) => (
  <MainPageMyBooking
    {...props}
    fillsScreen
    moduleProps={{
      ModuleChooseFlightEdit: { disabled: App.featureMmb.editJourneysCapability?.departureDate === false },
    }}
  />
);
