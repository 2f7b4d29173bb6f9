import type { StackOf } from '@/core/navigation/routes';
import { fromTripScript } from '@/features/common/lazyScripts';
import type { CheckInWebParams } from '@/features/common/webCheckIn';
import type { Feature } from '@/frame/registry';
import type { JourneyView } from '@/state/myBooking/types';

declare module '@/core/navigation/routes' {
  interface Routes {
    CheckIn: StackOf<Pick<Routes, 'CheckInWeb' | 'CheckInChooseFlight'>>;
    CheckInTab: undefined;

    CheckInScreen: undefined;
    CheckInWeb: CheckInWebParams;
    CheckInChooseFlight: undefined;
    CheckInChoosePassenger: { journey: JourneyView; bookingCode: string };
    CheckInAdvancePassengerInformation: { typeCall: string };
    CheckInConfirm: undefined;
  }
}

const CheckInStack = fromTripScript('CheckInStack');

/** Travellers check in from a day or two before departure, and leave with their boarding passes. */
export const checkInFeature = {
  pages: {
    CheckIn: { screen: CheckInStack, isStack: true, main: {} },
    CheckInTab: { screen: CheckInStack, isStack: true, link: true },
    CheckInScreen: { screen: fromTripScript('CheckInScreen'), link: 'CheckInTab/CheckInScreen' },
    CheckInWeb: { screen: fromTripScript('CheckInWeb'), link: 'CheckInTab' },
    CheckInChooseFlight: { screen: fromTripScript('CheckInChooseFlight'), link: 'CheckInTab' },
    CheckInChoosePassenger: { screen: fromTripScript('CheckInChoosePassenger'), link: 'CheckInTab' },
    CheckInAdvancePassengerInformation: {
      screen: fromTripScript('CheckInAdvancePassengerInformation'),
      link: 'CheckInTab',
    },
    CheckInConfirm: { screen: fromTripScript('CheckInConfirm'), link: 'CheckInTab' },
  },
  modules: {
    CheckIn: fromTripScript('CheckInForm'),
    ListFlightCheckIn: fromTripScript('ListFlightCheckIn'),
    InfoConfirmCheckIn: fromTripScript('InfoConfirmCheckIn'),
    ProgressCheckInHeader: fromTripScript('ProgressCheckInHeader'),
    ListPassengersCheckIn: fromTripScript('ListPassengersCheckIn'),
    CheckInAdvancePassengerInformationForm: fromTripScript('CheckInAdvancePassengerInformationForm'),
    ModuleCheckInService: fromTripScript('ModuleCheckInService'),
    CheckInProhibitedItems: fromTripScript('CheckInProhibitedItems'),
  },
} satisfies Feature;
