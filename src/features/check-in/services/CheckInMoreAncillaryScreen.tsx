import { ociMoreAncillariesStepTitle } from '@/core/airline/checkInSteps';
import type { ScreenProps } from '@/core/navigation/navigation';
import { MainPageCheckIn } from '../flow/MainPageCheckIn';

/** The step that offers travellers more luggage or a meal before they check in. */
export const CheckInMoreAncillaryScreen = (props: ScreenProps) => (
  <MainPageCheckIn {...props} step={ociMoreAncillariesStepTitle} />
);
