import { App } from '@/app/core/constants/app';
import type { ScreenProps } from '@/app/core/navigation';
import { MainPageMyBooking } from '../flow/MainPageMyBooking';

/** The flights that the journey can be moved to. */
export const ChooseFlightEditScreen = (props: ScreenProps) => (
  <MainPageMyBooking
    {...props}
    fillsScreen
    moduleProps={{
      ModuleChooseFlightEdit: { disabled: App.featureMmb.editJourneysCapability?.departureDate === false },
    }}
  />
);
