/*
 * Turns flights, fares and paid trips into the items that statistics events carry. The mappers
 * build on each other: a list item gains route and trip type as a view item, then fare, price and
 * quantity as a cart item, and a payment gathers cart items under one total. Inside they call each
 * other unwrapped, and only the exported mappers go through `reported`, so callers have to expect
 * `undefined`.
 */
import { App } from '@/core/airline/app';
import {
  ANALYTICS_ITEM_CATEGORIES,
  type ANALYTICS_PARAMS,
  ANALYTICS_TRIP_TYPES,
  type AnalyticsItem,
} from '@/core/analytics';
import { exact } from '@/core/money';
import type { FareOption, TravelOption } from '@/core/records/flights';
import { BookingType } from '@/core/trips';
import { crashReporting } from '@/platform/crashReporting/crashReporting';
import { calcTotalPrice } from './prices';
import type { PaxCounts, SelectedFlight } from './types';

/** Statistics never disturb a booking: an item that can't be made is reported and left out. */
function reported<Args extends unknown[], Result>(map: (...args: Args) => Result) {
  // Keeps the parameters of `map` but widens its result by `undefined`. Only what is thrown during
  // the call is caught; a promise that fails later would get past it.
  return (...args: Args): Result | undefined => {
    try {
      return map(...args);
    } catch (error) {
      crashReporting.report(error);
      return undefined;
    }
  };
}

export const analyticsListId = (
  list: keyof typeof ANALYTICS_PARAMS,
  from: string | undefined,
  to: string | undefined,
) => `${list}:${from}:${to}`;

/**
 * The place in the list goes out as text that counts from 1, so `position` 0 becomes `'1'`.
 * Comparing with `undefined` keeps the first place from being taken for a missing one.
 */
function toListItem(option: TravelOption, position?: number): AnalyticsItem {
  const { from, to, flights, fromTimeHours, toTimeHours, departureDate } = option;
  return {
    item_id: flights[0]?.flightCode ?? '',
    item_name: `Flight:${from.code}:${to.code}`,
    item_category: ANALYTICS_ITEM_CATEGORIES.FareOption,
    flight_time: `${fromTimeHours}-${toTimeHours}`,
    flight_date: departureDate,
    item_location_id: position === undefined ? undefined : String(position + 1),
  };
}

/**
 * Only one-way is told apart; every other booking type is reported as a round trip.
 */
const toViewItem = (option: TravelOption, tripType: BookingType, position?: number): AnalyticsItem => ({
  ...toListItem(option, position),
  flight_from: option.from.code,
  flight_to: option.to.code,
  trip_type: tripType === BookingType.OneWay ? ANALYTICS_TRIP_TYPES.OneWay : ANALYTICS_TRIP_TYPES.RoundTrip,
});

/**
 * Infants aren't counted in the quantity: 2 adults, 1 child and 1 infant give 3.
 */
function toCartItem(option: TravelOption, fareOption: FareOption, tripType: BookingType, pax?: PaxCounts) {
  // Both amounts come from the first currency of the first charge; a fare without charges leaves
  // them undefined instead of throwing.
  const amount = fareOption.fareCharges[0]?.currencyAmounts[0];
  const item: AnalyticsItem = {
    ...toViewItem(option, tripType),
    item_variant: fareOption.fareClass?.description,
    price: amount?.baseAmount,
    quantity: (pax?.adult ?? 0) + (pax?.child ?? 0),
  };
  return { item, value: amount?.totalAmount };
}

/**
 * The keys are taken from `App.paymentType`, so the names follow its numbers. A type that isn't
 * listed has no name and is reported as undefined.
 */
const paymentTypeNames: Record<number, string> = {
  [App.paymentType.international_debit_card]: 'InternationalCard',
  [App.paymentType.aurel]: 'Aurel',
  [App.paymentType.qr_code]: 'QRPay',
  [App.paymentType.domestic_debit_card]: 'DomesticCard',
  [App.paymentType.pay_later]: 'PayLater',
  [App.paymentType.payment_third_party]: 'ThirdPartyPayment',
  [App.paymentType.payment_third_party_transactional]: 'ThirdPartyPaymentTransactional',
};

interface PaidTrip {
  flights: readonly SelectedFlight[];
  tripType: BookingType;
  pax: PaxCounts;
  paymentType?: number;
}

function toPaymentInfo({ flights, tripType, pax, paymentType }: PaidTrip) {
  // The sum so far goes into `calcTotalPrice` as its last argument instead of being added here.
  // The empty object and list stand where services and seats would go, so the total is made of
  // fares.
  const total = flights.reduce((sum, { fareOption }) => calcTotalPrice(pax, fareOption, {}, [], sum), 0);
  return {
    items: flights.map(({ flight, fareOption }) => toCartItem(flight, fareOption, tripType, pax).item),
    totalAmount: exact(total),
    paymentType: paymentType === undefined ? undefined : paymentTypeNames[paymentType],
  };
}

/** A flight in the list of a day; `position` counts from 0. */
export const mapToAnalyticsListItem = reported(toListItem);
export const mapToAnalyticsViewItem = reported(toViewItem);
export const mapToAnalyticsCartItemData = reported(toCartItem);
/**
 * One flight that can't be mapped makes the whole result undefined, because the cart items inside
 * aren't wrapped one by one.
 */
export const mapToAnalyticsPaymentInfo = reported(toPaymentInfo);
