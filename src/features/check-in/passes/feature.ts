import { fromTripScript } from '@/features/common/lazyScripts';
import type { Feature } from '@/frame/registry';
import type { BoardingPassSearch, CheckInPassenger } from '@/state/checkIn/types';

declare module '@/core/navigation/routes' {
  interface Routes {
    BoardingPass: undefined;
    /** `passengerKey` shows one passenger's passes alone; those of the journey come first. Both are the reservation's keys. */
    BoardingPassViewer: BoardingPassSearch & { passengerKey?: string; journeyKey: string };
    /** `passengers` are those who were to be checked in. */
    CheckInDone: { passengers: readonly CheckInPassenger[] };
  }
}

/** The pages with boarding passes, after the check-in and until the flight. */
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
