import { MainPageMyBooking } from './MainPageMyBooking';

// Screens that leave everything to the modules of their page.

/** The form that looks up a booking to buy more services for it. */
export const FormMoreAncillaryScreen = MainPageMyBooking;

/** The page of more services for the booking. */
export const MoreAncillaryScreen = MainPageMyBooking;

/** The page that shows what comes along to the new flight, and what the change costs. */
export const ChooseServiceFlightEditScreen = MainPageMyBooking;
