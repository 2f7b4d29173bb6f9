// Codes that lists show first; remote parameters replace them.

/** This code matches no country, so the list of countries stays in its own order. */
export const orderCountry: readonly string[] = ['LS'];
export const orderCurrency: readonly string[] = ['LAK'];
export const orderAirportVN: readonly string[] = [];

const nameAliases = new Map([
  ['Priority_Checkin', 'priority_checkin'],
  ['Priority Checkin', 'priority_checkin'],
  ['Priority', 'priority_checkin'],
  ['Shuttle_Bus', 'shuttle_bus'],
  ['Seat', 'seat'],
  ['Free change flt', 'Free_change_flt'],
  ['Fee_A1', 'Fee_A_One'],
  ['Baggage_Bag', 'signed_luggage'],
  ['Premora_Bag', 'handed_luggage'],
  ['additional_luggage_bag', 'additional_luggage'],
]);

/** The translation key behind a service name of the reservation system. */
export const map = (key: string): string => nameAliases.get(key) ?? key;
