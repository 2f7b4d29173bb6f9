import {
  anyFlag,
  anyNumber,
  anyText,
  coded,
  evenAbsent,
  givenKey,
  html,
  instant,
  isSo,
  keyIfAny,
  mapOf,
  or,
  partial,
  type Read,
  record,
  words,
} from '../shapes';
import { inUseFirst } from '../texts/languageInUse';
import { currencyAmount } from './amounts';
import { flightNumber, named } from './flights';
import { madeFrom, recordsOf, renamed } from './reading';

/** The price of a seat or an extra. */
export const serviceCharge = record({ currencyAmounts: recordsOf(currencyAmount) }, { chargeType: coded });
export type ServiceCharge = Read<typeof serviceCharge>;

/** A seat of a flight. Of a taken one hardly more than its place is known; without a key it can't be chosen. */
const seatOption = madeFrom(
  record({
    selectionKey: keyIfAny,
    seatCharges: recordsOf(serviceCharge),
    seatMapCell: record({
      key: keyIfAny,
      rowIdentifier: anyText,
      seatIdentifier: anyText,
      /** Such as `aisle`, `bulkheadFront`, `emergencyExit`, `limitedRecline`. */
      seatQualifiers: or(mapOf(anyFlag), {}),
    }),
    selectionValidity: evenAbsent(
      record({ available: isSo, reserved: isSo }, { reservedWithInfant: anyFlag }),
    ),
  }),
  ({ selectionValidity, ...seat }) => ({
    ...seat,
    selectionValidity: {
      ...selectionValidity,
      available: selectionValidity.available && seat.selectionKey !== '',
    },
  }),
);
export type SeatOption = Read<typeof seatOption>;

const end = record({ airport: coded });

/** The seats of one flight segment, in no particular order. */
export const seatMapAnswer = record({
  key: keyIfAny,
  flightSegment: record(
    {
      flight: record({ airlineCode: coded, flightNumber }),
      legs: recordsOf(record({ departure: end, arrival: end })),
    },
    { key: givenKey },
  ),
  seatMap: evenAbsent(
    record({
      key: keyIfAny,
      aircraftModel: or(record({ identifier: anyText }, { name: anyText }), { identifier: '' }),
    }),
  ),
  seatOptions: recordsOf(seatOption),
});
export type SeatMapAnswer = Read<typeof seatMapAnswer>;

export interface SeatCell extends SeatOption {
  /** Row and seat, e.g. "12-A". */
  seatName: string;
}

/** A seat-sized gap. */
interface SeatFiller {
  empty: true;
  seatMapCell?: { seatIdentifier: string; rowIdentifier: string };
}

/** One flight segment's seats in rows from front to back; a text cell is a row number or an aisle. */
export interface SeatMapGrid extends Omit<SeatMapAnswer, 'seatOptions'> {
  flightCode: string;
  /** Column labels, left to right; an empty one is a gap. */
  listLabelHeader: string[];
  seats: (SeatCell | SeatFiller | string)[][];
}

const conditions = partial({ allowMultipleItems: anyFlag, maximumPerPassengerCount: anyNumber });

/** What editors wrote about an item. */
const postDetail = renamed(
  {
    title: 'ancillaryPostDetailTitle',
    imageUrl: 'ancillaryPostDetailImage',
    content: 'ancillaryPostDetailContent',
    createdAt: 'ancillaryPostDetailCreatedAt',
  },
  partial({
    ancillaryPostDetailTitle: anyText,
    ancillaryPostDetailImage: anyText,
    ancillaryPostDetailContent: html,
    ancillaryPostDetailCreatedAt: instant,
    languageCode: anyText,
  }),
);

const item = record(
  { key: keyIfAny, name: words },
  {
    ancillaryCategory: record({ name: anyText }, { slug: anyText, purchaseConditions: conditions }),
    description: anyText,
    slug: anyText,
    purchaseConditions: conditions,
    /** What the item is bought for: something at an airport, a whole way, or one flight. */
    ancillaryOptionType: partial({ airportOption: anyFlag, cityPairOption: anyFlag, flightOption: anyFlag }),
    ancillaryPost: renamed(
      { contents: 'ancillaryPostDetail', createdAt: 'ancillaryCreated' },
      partial({
        ancillaryCreated: instant,
        ancillaryPostDetail: madeFrom(recordsOf(postDetail), inUseFirst),
      }),
    ),
  },
);

/** A weight in an item's name, which only bags have. */
const WEIGHT = /\d ?kg/i;

/** An item of an extra, offered or bought. */
export const ancillaryItem = madeFrom(item, (read) => {
  const { ancillaryCategory = { name: WEIGHT.test(read.name) ? 'Baggage' : '' } } = read;
  return { ...read, key: read.key || read.name, ancillaryCategory };
});
export type AncillaryItem = Read<typeof ancillaryItem>;

/**
 * What an extra is for. Where nothing is named it is for the whole way, or the airline doesn't repeat what the traveller has
 * chosen.
 */
export const requirementLocation = partial({
  airport: record({ code: anyText, name: words }),
  cityPair: record({ identifier: anyText }),
  flight: named(record({ flightNumber, airlineCode: coded })),
});
export type RequirementLocation = Read<typeof requirementLocation>;

/** The flight that an extra is sold for, on a way of several. */
export interface OwnFlight {
  flightCode: string;
  /** Which flight of the way it is, from 1. */
  index: number;
  /** How many flights the way has. */
  of: number;
}

/** An offered item. One without a key to buy it by comes with the fare, or is sold out. */
export const ancillaryOption = madeFrom(
  record(
    { key: keyIfAny, purchaseKey: keyIfAny, ancillaryItem, ancillaryCharges: recordsOf(serviceCharge) },
    {
      requirementLocation,
      /** An item counts as sold out only where it says that it isn't available. */
      purchaseApplicability: record({ package: isSo }, { available: anyFlag }),
    },
  ),
  (option) => {
    if (option.purchaseKey) return option;
    const costs = option.ancillaryCharges[0]?.currencyAmounts[0]?.totalAmount;
    const isIncluded = option.purchaseApplicability?.package || !costs;
    return { ...option, purchaseApplicability: { package: isIncluded, available: false } };
  },
);

export interface AncillaryOption extends Read<typeof ancillaryOption> {
  ownFlight?: OwnFlight;
  /** Code of the airport that an extra is sold at, where the way has it at several. */
  ownAirport?: string;
}

export const insuranceQuote = record({ chargeAmount: currencyAmount, purchaseKey: givenKey });
export type InsuranceQuote = Read<typeof insuranceQuote>;
