import { loadTrips } from './auth/trips';
import { loadMoreFlights } from './booking/moreFlights';
import { findNonCombinableFares } from './booking/nonCombinableFares';
import { boardingPassEffects } from './checkIn/boardingPasses';
import { checkInEffects } from './checkIn/effects';
import { myBookingEffects } from './myBooking/effects';
import { paymentEffects } from './payment/effects';
import { serviceEffects } from './service/effects';
import { followHoldings } from './trip/held';
import { bindTripRules } from './trip/openTrips';
import { priceOfTrip } from './trip/price';

bindTripRules({ followHoldings, priceOfTrip });

/** Effects that only the pages of a trip need: for further days, extras, seats, payments and bookings that exist. */
export const tripEffects = [
  loadMoreFlights,
  findNonCombinableFares,
  ...serviceEffects,
  ...paymentEffects,
  ...myBookingEffects,
  ...checkInEffects,
  ...boardingPassEffects,
  loadTrips,
];
