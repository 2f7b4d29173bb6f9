import { App } from '@/core/airline/app';
import { today } from '@/core/dates';
import type { CurrencyRecord } from '@/core/records/reference';
import { BookingType } from '@/core/trips';
import type { BookingState, FlightSearchCriteria, PaxCounts } from '@/state/booking/types';
import { countTravellers, travellersOf } from './passengers';
import type { TripDates } from './tripDates';

export interface SearchInput
  extends TripDates,
    Pick<BookingState, 'from' | 'to' | 'pax' | 'type' | 'cabinClass'> {
  currency: CurrencyRecord | undefined;
  discountCode: string;
}

/** The text key of what is said when nobody travels, or nobody may travel alone. */
export function missingTravellers(pax: PaxCounts): string | undefined {
  if (countTravellers(travellersOf(pax)) > 0) return undefined;
  return App.featureUnaccompaniedMinors.enabled
    ? 'error_solitary_passenger_required'
    : 'error_booking_empty_passengers';
}

/** The search that the form asks for, or the text key of what it lacks. */
export function readSearch(input: SearchInput): { criteria: FlightSearchCriteria } | { problem: string } {
  const { from, to, type, dateStart, dateReturn, currency, discountCode, cabinClass } = input;
  const isRoundTrip = type === BookingType.RoundTrip;
  const pax = travellersOf(input.pax);

  const missing = missingTravellers(input.pax);
  if (missing) return { problem: missing };
  if (!from) return { problem: 'select_departure' };
  if (!to) return { problem: 'select_destination' };
  if (!dateStart || dateStart < today()) return { problem: 'select_departure_date' };
  if (isRoundTrip && !dateReturn) return { problem: 'select_return_date' };
  // The app doesn't start without currencies, but they are loaded again for each route.
  if (!currency) return { problem: 'error_try_again' };

  return {
    criteria: {
      from,
      to,
      pax,
      type,
      dateStart,
      dateReturn: isRoundTrip ? dateReturn : undefined,
      currency,
      promoCode: discountCode.toUpperCase().trim(),
      cabinClass,
    },
  };
}
