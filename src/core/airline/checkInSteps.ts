export interface CheckInStep {
  /** Translation key of the step's title; it also identifies the step. */
  translate: string;
  /** Glyph of the app's icon font. */
  icon: string;
}

export const ociChooseJourneyStepTitle = 'titleHeader_CheckInChooseFlight';
export const ociChoosePassengerStepTitle = 'titleHeader_CheckInChoosePassenger';
export const ociAdvancePassengerInformationStepTitle = 'titleHeader_CheckInAdvancePassengerInformation';
export const ociMoreAncillariesStepTitle = 'titleHeader_CheckInMoreAncillary';
export const ociConfirmStepTitle = 'titleHeader_CheckInConfirm';
export const ociDoneStepTitle = 'titleHeader_CheckInDone';

/** The steps of an online check-in. Start-up takes out what the airline doesn't offer. */
export const checkInSteps: CheckInStep[] = [
  { translate: ociChooseJourneyStepTitle, icon: 'planes_right_black' },
  { translate: ociChoosePassengerStepTitle, icon: 'user_check' },
  { translate: ociAdvancePassengerInformationStepTitle, icon: 'edit_border' },
  { translate: ociMoreAncillariesStepTitle, icon: 'shopping-cart' },
  { translate: ociConfirmStepTitle, icon: 'confirm' },
  { translate: ociDoneStepTitle, icon: 'tick_complete' },
];
