/*
 * Checks the price breakdown in two ways: that its lines add up to the section totals and these to
 * the price reckoned by calcTotalPrice, and that the lines have the expected names and amounts.
 * Small builders make charges, bags and seats with just the fields that the breakdown reads. All
 * tests share one table of fare charges and one set of extras, so a change to either moves the
 * expected numbers.
 */
import { sumBy } from 'es-toolkit';
import { beforeAll, expect, test } from 'vitest';
import type { FareCharge, FareOption } from '@/core/records/flights';
import type { AncillaryOption } from '@/core/records/services';
import { configTranslation } from '@/core/texts/translation';
import { calcTotalPrice } from '@/state/booking/prices';
import type { PaxCounts } from '@/state/booking/types';
import type { AncillaryChoice, SeatChoice } from '@/state/service/types';
import { getPriceSections, type PricedJourney, type SummarySection } from './priceBreakdown';

// Line names are built from translations, so these must be set before the first test. The expected
// names need Fee_A1 and Seat to end up at the keys Fee_A_One and seat.
beforeAll(() =>
  configTranslation('en-US', {
    'en-US': {
      ticket_adult_price: '{0} adult',
      ticket_child_price: '{0} child',
      ticket_infant_price: '{0} infant',
      VAT: 'VAT',
      Fee_A_One: 'Airport',
      Fee_SC: 'Security',
      Baggage: 'Bags',
      bag_20kg: 'Bag of {0}',
      PackageItems: 'Included',
      seat: 'Seats',
    },
  }),
);

/**
 * The total must stay base plus tax, because the breakdown gets prices before VAT by taking the
 * tax from the total.
 */
const priced = (baseAmount: number, taxAmount = 0) => ({
  currencyAmounts: [
    {
      baseAmount,
      taxAmount,
      discountAmount: 0,
      totalAmount: baseAmount + taxAmount,
      currency: { code: 'USD' },
    },
  ],
});

/**
 * Each charge applies to one kind of passenger, so a fee that all pay needs an entry for each
 * kind.
 */
const charge = (code: string, payer: string, base: number, tax = 0): FareCharge => ({
  chargeType: { code },
  passengerApplicability: { [payer]: true },
  ...priced(base, tax),
});

/**
 * Infants pay a smaller A1 and no SC, which covers both shapes of a fee's lines. The SA charge
 * must not turn up among the fees.
 */
const fareCharges = [
  charge('FA', 'adult', 100.1, 8.01),
  charge('FA', 'child', 75.3, 6.02),
  charge('FA', 'infant', 10, 0.8),
  charge('A1', 'adult', 4, 0.4),
  charge('A1', 'child', 2, 0.2),
  charge('A1', 'infant', 1),
  charge('SC', 'adult', 1.2),
  charge('SC', 'child', 1.2),
  charge('SA', 'adult', 50),
];

const journeyOf = (pax: PaxCounts, changes: Partial<PricedJourney> = {}): PricedJourney => ({
  index: 1,
  pax,
  fareOption: { fareType: { identifier: 'Eco' }, fareCharges } as FareOption,
  services: {},
  seats: [],
  ...changes,
});

const item = (name: string, category: string) => ({
  ancillaryItem: { key: name, name, ancillaryCategory: { name: category } },
});
/**
 * Each bag has a tax of 2, whatever its base price.
 */
const bag = (index: number, base: number) =>
  ({
    ...item('Bag 20kg', 'Baggage'),
    journey: { index },
    ancillaryCharge: priced(base, 2),
  }) as AncillaryChoice;
const seat = (nameCategory: string, base: number) =>
  ({ nameCategory, seatCharges: priced(base, 0.5) }) as SeatChoice;

/**
 * The bag of 99 belongs to journey 2 and must be left out. The meal has a price of 9 but must
 * count as 0, as the fare includes it.
 */
const extras: Partial<PricedJourney> = {
  services: { Baggage: [bag(1, 20), bag(1, 22.5), bag(2, 99)] },
  seats: [seat('Standard', 5), seat('Standard', 7), seat('Exit', 12)],
  included: [{ ...item('Warm meal', 'Meals'), ancillaryCharges: [priced(9)] } as unknown as AncillaryOption],
};

const linesOf = ({ groups }: SummarySection) => groups.flatMap(({ lines }) => lines);
const textsOf = (section: SummarySection | undefined) =>
  section && linesOf(section).map(({ name, price }) => `${name}: ${price}`);

test.each([
  { who: 'one adult', journey: journeyOf({ adult: 1 }) },
  { who: 'a family', journey: journeyOf({ adult: 2, child: 1, infant: 2 }) },
  { who: 'a family with extras', journey: journeyOf({ adult: 2, child: 1, infant: 1 }, extras) },
])('for $who the lines add up to their headings, and these to the journey', ({ journey }) => {
  const sections = getPriceSections(journey);
  // Compared to six decimals, as sums of such amounts need not be exact in binary.
  for (const section of sections) {
    expect(sumBy(linesOf(section), ({ price }) => price)).toBeCloseTo(section.total, 6);
  }
  const { pax, fareOption, services, seats, index } = journey;
  // For one adult both ways give 113.71: a fare of 108.11 and fees of 5.6.
  const total = calcTotalPrice(pax, fareOption, { data: services, type: index }, seats);
  expect(sumBy(sections, (section) => section.total)).toBeCloseTo(total, 6);
});

test('infants have lines of their own, for fares and for fees', () => {
  const [fare, fee] = getPriceSections(journeyOf({ adult: 2, child: 1, infant: 2 }));
  // Two adults at 100.1 make 200.2. The VAT is 16.02 for the adults, 6.02 for the child and 1.6
  // for the infants, 23.64 for five payers.
  expect(textsOf(fare)).toEqual([
    'ECO adult x2: 200.2',
    'ECO child: 75.3',
    'ECO infant x2: 20',
    'VAT x5: 23.64',
  ]);
  // Two infants pay 1 each for the airport. The others pay 4, 4 and 2, which makes 10, and 1.2
  // each for security.
  expect(textsOf(fee)).toEqual(['Airport 2: 2', 'Airport x3: 10', 'Security x3: 3.6', 'VAT: 1']);
});

test('services of a journey are grouped by kind; what the fare includes costs nothing', () => {
  // The services are the third section, after fares and fees.
  const service = getPriceSections(journeyOf({ adult: 2, infant: 1 }, extras))[2];
  // The group without a title is the VAT.
  expect(service?.groups.map(({ title }) => title)).toEqual(['Bags', 'Included', 'Seats', undefined]);
  // The bags make 20 + 22.5 = 42.5. The VAT is 2 for each of two bags and 0.5 for each of three
  // seats, 5.5 in all.
  expect(textsOf(service)).toEqual([
    'Bag of 20kg x2: 42.5',
    'Warm meal x2: 0',
    'Standard x2: 12',
    'Exit: 12',
    'VAT: 5.5',
  ]);
});
