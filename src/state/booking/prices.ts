import { App } from '@/core/airline/app';
import type { PassengerTypeCode } from '@/core/airline/parameters';
import { SEAT_CHARGE } from '@/core/constants/charges';
import { getParam } from '@/core/facade';
import type { CurrencyAmount } from '@/core/records/amounts';
import type { FareCharge, FareOption } from '@/core/records/flights';
import type { AncillaryChoice, ChosenAncillaries, SeatChoice } from '../service/types';
import type { PaxCounts } from './types';

type PassengerType = Pick<PassengerTypeCode, 'key' | 'code'>;

/** The members of `CurrencyAmount` that hold sums. */
export type AmountField = 'baseAmount' | 'discountAmount' | 'taxAmount' | 'totalAmount' | 'grandTotalAmount';

/** How many seats a party needs: infants sit on a lap. */
export const seatsNeeded = ({ infant = 0, ...others }: PaxCounts): number =>
  Object.values(others).reduce((seats, count) => seats + count, 0);

const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0);

/** A sum of a charge, of which only the first amount counts. */
export const amountOf = (
  charge: { currencyAmounts?: CurrencyAmount[] } | undefined,
  field: AmountField = 'totalAmount',
): number => charge?.currencyAmounts?.[0]?.[field] ?? 0;

/** Whether a charge is for a type of passenger. A list of type codes says so; only without one the flags do. */
function appliesTo(charge: FareCharge, { key, code }: PassengerType): boolean {
  const codes = charge.applicablePassengerTypeCodes;
  return codes?.length
    ? codes.some((listed) => listed.code === code)
    : charge.passengerApplicability?.[key] === true;
}

/** What one passenger of the type pays for the fare. */
export const calculateTotalChargesForPrimaryPax = (
  fareOption: FareOption,
  field: AmountField,
  type: PassengerType,
): number =>
  fareOption.fareCharges.reduce(
    (total, charge) =>
      // A seat is counted with the chosen services, never with the fare.
      charge.chargeType.code !== SEAT_CHARGE && appliesTo(charge, type)
        ? total + amountOf(charge, field)
        : total,
    0,
  );

/** By passenger type, what all its travellers pay in charges of the given codes. */
export function pickPrice(
  pax: PaxCounts,
  fareOption: FareOption,
  chargeCodes: readonly string[],
  field: AmountField,
): Record<string, number> {
  const charges = fareOption.fareCharges.filter(({ chargeType }) => chargeCodes.includes(chargeType.code));
  return Object.fromEntries(
    App.passengerTypeCodes.map((type) => {
      const perPassenger = charges
        .filter((charge) => appliesTo(charge, type))
        .map((charge) => amountOf(charge, field));
      return [type.key, sum(perPassenger) * (pax[type.key] ?? 0)];
    }),
  );
}

/** What the fare costs all travellers together. */
const fareTotal = (pax: PaxCounts, fareOption: FareOption) =>
  sum(
    App.passengerTypeCodes.map(
      (type) => (pax[type.key] ?? 0) * calculateTotalChargesForPrimaryPax(fareOption, 'totalAmount', type),
    ),
  );

/** The chosen services of one or of all kinds on one journey: `type` is the journey's index. */
export interface JourneyAncillaries {
  data?: ChosenAncillaries;
  type?: number;
}

const calcAncillary = ({ data = {}, type }: JourneyAncillaries): number =>
  sum(
    Object.values(data)
      .flat()
      .filter(({ journey }: AncillaryChoice) => journey.index === type)
      .map(({ ancillaryCharge }) => amountOf(ancillaryCharge)),
  );

const calcSeatPrice = (seats: readonly SeatChoice[] | undefined, start = 0): number =>
  start + sum((seats ?? []).map(({ seatCharges }) => amountOf(seatCharges)));

/** Adds one journey to the running total: its fare for all travellers, its services and its seats. */
export const calcTotalPrice = (
  pax: PaxCounts,
  fareOption: FareOption,
  ancillaries: JourneyAncillaries = {},
  seats: readonly SeatChoice[] = [],
  running = 0,
): number => running + fareTotal(pax, fareOption) + calcAncillary(ancillaries) + calcSeatPrice(seats);

/** Whether the fares shown hold everything, fare and taxes, or the bare fare. */
function displayedFare() {
  const parameter = getParam('travel_options_displaying_fare_amount');
  return { all: String(parameter?.all) === 'true', withTaxes: String(parameter?.fare_tax) === 'true' };
}

/** The field of a `CurrencyAmount` that lists of fares, seats and services show. */
export function getDisplayingChargeAmountPropertyName(): 'totalAmount' | 'baseAmount' {
  const { all, withTaxes } = displayedFare();
  return all || withTaxes ? 'totalAmount' : 'baseAmount';
}

/** The field that tells a day's lowest price. */
export function getDisplayingFareChargeAmountPropertyName():
  | 'grandTotalAmount'
  | 'totalAmount'
  | 'baseAmount' {
  const { all, withTaxes } = displayedFare();
  if (all) return 'grandTotalAmount';
  return withTaxes ? 'totalAmount' : 'baseAmount';
}
