import { ociMoreAncillariesStepTitle } from '@/app/core/constants/checkInSteps';
import type { ScreenProps } from '@/app/core/navigation';
import { MainPageCheckIn } from '../flow/MainPageCheckIn';

/** More luggage, a meal: what those who check in may still want to have. */
export const CheckInMoreAncillaryScreen = (props: ScreenProps) => (
  <MainPageCheckIn {...props} step={ociMoreAncillariesStepTitle} />
);
