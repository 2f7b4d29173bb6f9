/*
 * Joins the page lists of the app's areas into one array, in the order of the spreads. Codes are
 * not compared, so two pages with the same code would both remain.
 */
import type { Page } from './page';
import { accountPages } from './pages/account';
import { bookingPages } from './pages/booking';
import { checkInPages } from './pages/checkIn';
import { contentPages } from './pages/content';
import { homePages } from './pages/home';
import { manageBookingPages } from './pages/manageBooking';
import { paymentPages } from './pages/payment';
import { servicePages } from './pages/services';

export const pages: readonly Page[] = [
  ...homePages,
  ...contentPages,
  ...accountPages,
  ...bookingPages,
  ...servicePages,
  ...paymentPages,
  ...manageBookingPages,
  ...checkInPages,
];
