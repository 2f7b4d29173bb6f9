import { ociMoreAncillariesStepTitle } from '@/app/core/constants/checkInSteps';
import { MainPageCheckIn } from '../flow/MainPageCheckIn';
import type { CheckInScreenProps } from '../flow/screenProps';

/** More luggage, a meal: what those who check in may still want to have. */
export const CheckInMoreAncillaryScreen = (props: CheckInScreenProps) => (
  <MainPageCheckIn {...props} step={ociMoreAncillariesStepTitle} />
);
