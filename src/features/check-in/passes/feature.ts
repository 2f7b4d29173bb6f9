import { fromTripScript } from '@/features/common/lazyScripts';
import type { Feature } from '@/frame/registry';
import type { BoardingPassSearch, CheckInPassenger } from '@/state/checkIn/types';

declare module '@/core/navigation/routes' {
  interface Routes {
    BoardingPass: undefined;
    /** With the reservation's keys of the passenger whose passes are shown, or else everybody's, and of the journey that comes first. */
    BoardingPassViewer: BoardingPassSearch & { passengerKey?: string; journeyKey: string };
    /** With those who were to be checked in. */
    CheckInDone: { passengers: readonly CheckInPassenger[] };
  }
}

/** What a traveller shows at the gate, from the check-in until the flight. */
export const boardingPassesFeature = {
  pages: {
    CheckInDone: { screen: fromTripScript('CheckInDoneScreen'), link: 'BoardingPass' },
    BoardingPass: { screen: fromTripScript('BoardingPassScreen'), of: 'account', main: { title: 'ticket' } },
    BoardingPassViewer: {
      screen: fromTripScript('BoardingPassViewer'),
      of: 'traveller',
      above: 'sheet',
      opensAgain: true,
      link: 'BoardingPass',
    },
  },
  modules: {
    ListTicketCheckIn: fromTripScript('ListTicketCheckIn'),
    ModuleBoardingPass: fromTripScript('ModuleBoardingPass'),
  },
} satisfies Feature;
