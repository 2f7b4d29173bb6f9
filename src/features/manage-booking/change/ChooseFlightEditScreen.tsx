import { App } from '@/core/airline/app';
import type { ScreenProps } from '@/core/navigation/navigation';
import { MainPageMyBooking } from '../flow/MainPageMyBooking';

/** The page with the flights that the journey can be moved to. */
export const ChooseFlightEditScreen = (props: ScreenProps) => (
  <MainPageMyBooking
    {...props}
    fillsScreen
    moduleProps={{
      ModuleChooseFlightEdit: { disabled: App.featureMmb.editJourneysCapability?.departureDate === false },
    }}
  />
);
