import { ociMoreAncillariesStepTitle } from '@/core/airline/checkInSteps';
import type { ScreenProps } from '@/core/navigation/navigation';
import { MainPageCheckIn } from '../flow/MainPageCheckIn';

/** More luggage, a meal: what those who check in may still want to have. */
export const CheckInMoreAncillaryScreen = (props: ScreenProps) => (
  <MainPageCheckIn {...props} step={ociMoreAncillariesStepTitle} />
);
