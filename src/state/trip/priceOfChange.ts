import { sumBy } from 'es-toolkit';
import { SEAT_CHARGE } from '@/core/constants/charges';
import { exact, payable } from '@/core/money';
import type { FareOption } from '@/core/records/flights';
import { amountOf, calcTotalPrice } from '../booking/prices';
import type { SelectedFlight } from '../booking/types';
import type { JourneyView, ReservationView } from '../myBooking/types';
import type { PriceObject } from '../payment/types';
import type { Services } from '../service/types';
import { nothing } from './wishes';

interface Priced
  extends Pick<ReservationView, 'journeys' | 'isPayment' | 'remainingAmount' | 'amountPassenger'> {
  bookingInformation: { currency: { code: string } };
}

/**
 * What a change of flight costs: the new flight with all that its passengers are to have on it, less what was paid for the same
 * on the old one. Fees and an insurance come with the quotation. Below 0 nothing is paid, and nothing is paid back.
 */
export function priceOfChange(
  { journeys, isPayment, remainingAmount, amountPassenger, bookingInformation }: Priced,
  changed: Pick<JourneyView, 'index' | 'totalAmountNoInsurance' | 'totalPriceAncillaryNotSeatInsurance'>,
  { fareOption }: Pick<SelectedFlight, 'fareOption'>,
  { extras, seats }: Services,
): PriceObject {
  const services = { data: extras, type: changed.index };
  const newPrice = exact(calcTotalPrice(amountPassenger, fareOption, services, seats));
  if (!isPayment) {
    const others = journeys.filter(({ index }) => index !== changed.index);
    const rest = sumBy(others, ({ totalPrice }) => totalPrice);
    return { newPrice, paid: 0, requirePayment: exact(newPrice + rest) };
  }
  const { totalAmountNoInsurance, totalPriceAncillaryNotSeatInsurance } = changed;
  // Not every airline says which way a tax is for. A tax that the new fare has, too, was a part of the old ones.
  const codes = fareOption.fareCharges.map(({ chargeType }) => chargeType.code);
  const taxes = journeys
    .flatMap(({ charges }) => charges)
    .filter(({ isForAll, chargeType }) => isForAll && codes.includes(chargeType.code));
  // No line of the price shows half a cent, and they add up.
  const share = payable(
    sumBy(taxes, (tax) => amountOf(tax)) / (journeys.length || 1),
    bookingInformation.currency.code,
  );
  const paid = exact(totalAmountNoInsurance + totalPriceAncillaryNotSeatInsurance + share);
  return { newPrice, paid, requirePayment: exact(newPrice - paid + remainingAmount) };
}

/**
 * What another fare costs everybody beyond what was paid for the old one, before fees and without extras, which come along.
 * Nothing where the booking doesn't say what was paid.
 */
export function fareDifference(
  reservation: Priced,
  journey: Pick<JourneyView, 'index' | 'charges' | 'totalAmountNoInsurance' | 'pax'>,
  fareOption: FareOption,
): number | undefined {
  const seats = journey.charges.filter(({ chargeType }) => chargeType.code === SEAT_CHARGE);
  const flight = {
    index: journey.index,
    totalAmountNoInsurance: exact(journey.totalAmountNoInsurance - sumBy(seats, (seat) => amountOf(seat))),
    totalPriceAncillaryNotSeatInsurance: 0,
  };
  const { pax: amountPassenger = reservation.amountPassenger } = journey;
  const party = { ...reservation, amountPassenger };
  const { paid, newPrice = 0 } = priceOfChange(party, flight, { fareOption }, nothing);
  return paid ? Math.max(0, exact(newPrice - paid)) : undefined;
}
