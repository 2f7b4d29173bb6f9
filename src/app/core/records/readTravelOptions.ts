import { anyFlag, anyText, day, filledListOf, number, or, partial, record, type Shape } from '../shapes';
import {
  type FareCharge,
  type FareOption,
  flightEnd,
  flightNumber,
  type TravelOption,
  type TravelOptionFlight,
} from './flights';
import { listIn, readEach, saysNothing } from './reading';

/** One journey of one day as it is sold; the app's record adds what the lists show. */
export interface SoldOption
  extends Pick<TravelOption, 'key' | 'departureDate' | 'cityPair' | 'originalCityPair' | 'numberOfStops'> {
  flights: Pick<
    TravelOptionFlight,
    'key' | 'airlineCode' | 'flightNumber' | 'aircraftModel' | 'departure' | 'arrival'
  >[];
  fareOptions: FareOption[];
}

const coded = record({ code: anyText });
const isSo = or(anyFlag, false);

/** Entries of a list that say nothing are none. */
const filled = (received: unknown): unknown[] => listIn(received).filter((entry) => !saysNothing(entry));

const listOfEach =
  <Read>(read: Shape<Read>): Shape<Read[]> =>
  (received) =>
    readEach(filled(received), read);

const sumOf = (received: unknown): number =>
  typeof received === 'number' ? received : (number(received) ?? 0);

/** A search brings tens of thousands of these: they are put right where they stand, since copies would hold the page up. */
function fareCharges(received: unknown): FareCharge[] {
  const charges = listIn<FareCharge | null>(received).filter((charge) => charge !== null);
  for (const charge of charges) {
    charge.chargeType ??= { code: '' };
    // Of the amounts only the first counts.
    const amount = charge.currencyAmounts?.[0];
    charge.currencyAmounts = amount ? [amount] : [];
    if (!amount) continue;
    amount.baseAmount = sumOf(amount.baseAmount);
    amount.discountAmount = sumOf(amount.discountAmount);
    amount.taxAmount = sumOf(amount.taxAmount);
    amount.totalAmount = sumOf(amount.totalAmount);
    if (amount.exchangeRate) amount.exchangeRate = sumOf(amount.exchangeRate);
    amount.currency ??= { code: '' };
  }
  return charges;
}

const fareOption: Shape<FareOption> = record(
  {
    bookingKey: anyText,
    fareType: record({ identifier: anyText }, { description: anyText }),
    fareCharges,
    fareValidity: or(record({ soldOut: isSo }), { soldOut: false }),
  },
  {
    fareClass: partial({ key: anyText, code: anyText, description: anyText }),
    cabinClass: record({ code: anyText }, { description: anyText }),
    availability: number,
    cheapestFareOption: anyFlag,
    promoCodeApplied: anyFlag,
  },
);

const flight = record(
  {
    key: or(anyText, ''),
    airlineCode: coded,
    flightNumber,
    departure: flightEnd,
    arrival: flightEnd,
  },
  { aircraftModel: partial({ identifier: anyText, name: anyText }) },
);

const cityPair = record({ identifier: anyText });

const soldOption: Shape<SoldOption> = record(
  {
    departureDate: day,
    cityPair,
    numberOfStops: or(number, 1),
    flights: filledListOf(flight),
    fareOptions: listOfEach(fareOption),
  },
  { key: anyText, originalCityPair: cityPair },
);

/** An answer without a body has none. */
export const readTravelOptions = (answer: unknown): SoldOption[] =>
  readEach(filled(answer || undefined), soldOption);
