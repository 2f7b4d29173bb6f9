/** What the reservation system calls the kinds of charges. */
export const FARE_CHARGE = 'FA';
export const SEAT_CHARGE = 'SA';
/** For a bag, a meal, anything else that is sold beside the flight. */
export const EXTRA_CHARGE = 'SR';
