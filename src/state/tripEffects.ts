import { loadTrips } from './auth/trips';
import { boardingPassEffects } from './checkIn/boardingPasses';
import { checkInEffects } from './checkIn/effects';
import { myBookingEffects } from './myBooking/effects';
import { paymentEffects } from './payment/effects';
import { serviceEffects } from './service/effects';
import { followHoldings } from './trip/held';
import { bindTripRules } from './trip/openTrips';
import { priceOfTrip } from './trip/price';

bindTripRules({ followHoldings, priceOfTrip });

/** What only the pages of a trip ask for: extras, seats, payments, bookings that exist. */
export const tripEffects = [
  ...serviceEffects,
  ...paymentEffects,
  ...myBookingEffects,
  ...checkInEffects,
  ...boardingPassEffects,
  loadTrips,
];
