/*
 * Turns what backends answer about seat maps, extras and insurance into the app's records. The
 * interfaces say what the app holds; the shapes below them read unknown input into those forms,
 * small ones nested in `ancillaryOption`, `insuranceQuote` and `seatMapAnswer`. Lists go through
 * `recordsOf`, which leaves out and reports an entry that can't be read, so that one bad seat
 * doesn't cost the others. Shapes are constants built from one another, so a small one has to
 * stand above those that use it.
 */
import { inUseFirst } from '../languageInUse';
import {
  anyFlag,
  anyRecord,
  anyText,
  instant,
  mapOf,
  number,
  or,
  partial,
  record,
  type Shape,
} from '../shapes';
import { type CurrencyAmount, currencyAmount } from './amounts';
import { flightNumber } from './flights';
import { madeFrom, recordsOf } from './reading';

export interface SeatCharge {
  chargeType?: { code: string };
  currencyAmounts: CurrencyAmount[];
}

export interface SeatCell {
  selectionKey: string;
  /**
   * Can be empty: `recordsOf` makes nothing into `[]` and leaves out charges it can't read. An
   * empty list is therefore no proof that the seat is free of charge.
   */
  seatCharges: SeatCharge[];
  seatMapCell: {
    key: string;
    rowIdentifier: string;
    seatIdentifier: string;
    /** Such as `aisle`, `bulkheadFront`, `emergencyExit`, `limitedRecline`. */
    seatQualifiers: Record<string, boolean>;
  };
  /**
   * Just the two named flags are sure to be there. Another one, such as `reservedWithInfant`, may
   * be undefined although the index type says boolean.
   */
  selectionValidity: { available: boolean; reserved: boolean } & Record<string, boolean>;
  /** Row and seat, e.g. "12-A". */
  seatName: string;
}

/** A seat-sized gap. */
export interface SeatFiller {
  /**
   * Tells a filler from a `SeatCell`, which has no such member; text cells have to be told apart
   * by `typeof` first.
   */
  empty: true;
  seatMapCell?: { seatIdentifier: string; rowIdentifier: string };
}

/** One flight segment's seats in rows from front to back; a text cell is a row number or an aisle. */
export interface SeatMapGrid {
  key: string;
  flightSegment: {
    key?: string;
    flight: { airlineCode: { code: string }; flightNumber: string };
    legs: Record<'departure' | 'arrival', { airport: { code: string } }>[];
  };
  seatMap: { key: string; aircraftModel: { identifier: string; name?: string } };
  flightCode: string;
  /** Column labels, left to right; an empty one is a gap. */
  listLabelHeader: string[];
  seats: (SeatCell | SeatFiller | string)[][];
}

/**
 * A seat as it is answered: the name, e.g. "12-A", isn't among what `seatOption` reads.
 */
export type SeatOption = Omit<SeatCell, 'seatName'>;

/** The seats of one flight segment, in no particular order. */
export interface SeatMapAnswer extends Omit<SeatMapGrid, 'flightCode' | 'listLabelHeader' | 'seats'> {
  href?: string;
  seatOptions: SeatOption[];
}

export interface AncillaryPostDetail {
  ancillaryPostDetailTitle?: string;
  ancillaryPostDetailImage?: string;
  ancillaryPostDetailTotalAmount?: number;
  ancillaryPostDetailDiscountAmount?: number;
  ancillaryPostDetailCurrencyCode?: string;
  ancillaryPostDetailContent?: string;
  languageCode?: string;
  ancillaryPostDetailCreatedAt?: string;
}

export interface AncillaryItem {
  key: string;
  name: string;
  description?: string;
  slug?: string;
  ancillaryCategory: {
    name: string;
    slug?: string;
    purchaseConditions?: { allowMultipleItems?: boolean; maximumPerPassengerCount?: number };
  };
  /**
   * The same limits can stand at the category, at the item or at both. Both are kept as they came,
   * and which one counts is not decided here.
   */
  purchaseConditions?: { allowMultipleItems?: boolean; maximumPerPassengerCount?: number };
  /** What the item is bought for: something at an airport, a whole way, or one flight. */
  ancillaryOptionType?: { airportOption?: boolean; cityPairOption?: boolean; flightOption?: boolean };
  ancillaryPost?: {
    ancillaryKey?: string;
    ancillaryName?: string;
    ancillaryCreated?: string;
    ancillaryPostDetail?: AncillaryPostDetail[];
  };
  serviceRequest?: { code: string };
}

/**
 * Has to keep the form of `SeatCharge`: `serviceCharge` reads both, and a required member added to
 * one alone would no longer compile.
 */
export interface AncillaryCharge {
  chargeType?: { code: string };
  currencyAmounts: CurrencyAmount[];
}

/** What an item is bought for: the whole way, one flight, or something at an airport. */
export interface RequirementLocation {
  airport?: { code: string; name: string };
  cityPair?: { identifier: string };
  flight?: { flightNumber: string; airlineCode: { code: string } };
}

/** One offered item. */
export interface AncillaryOption {
  /**
   * Empty where the answer gives none, so it can't be relied on to tell options apart;
   * `purchaseKey` has no such fallback.
   */
  key: string;
  purchaseKey: string;
  ancillaryItem: AncillaryItem;
  ancillaryCharges: AncillaryCharge[];
  requirementLocation?: RequirementLocation;
  purchaseApplicability?: { available: boolean; package: boolean };
}

export interface InsuranceQuote {
  chargeAmount: CurrencyAmount;
  purchaseKey: string;
}

/**
 * A flag that isn't given counts as false: `{ available: true }` is read as `{ available: true,
 * package: false }`.
 */
const isSo = or(anyFlag, false);

const conditions = partial({ allowMultipleItems: anyFlag, maximumPerPassengerCount: number });

/** What editors wrote about an item; the serverless API has other names for it. */
const postDetail: Shape<AncillaryPostDetail> = (received) => {
  const said = anyRecord<Record<string, unknown>>(received);
  // No member is required below, so an entry with nothing but a title is still kept.
  if (!said) return undefined;
  // The app's own name wins. `??` passes over null and undefined only: an empty
  // `ancillaryPostDetailTitle` beside a `title` of "Meal" stays empty.
  const named = (ending: string, name: string) => said[`ancillaryPostDetail${ending}`] ?? said[name];
  return {
    ancillaryPostDetailTitle: anyText(named('Title', 'title')),
    ancillaryPostDetailImage: anyText(named('Image', 'imageUrl')),
    ancillaryPostDetailTotalAmount: number(named('TotalAmount', 'totalAmount')),
    ancillaryPostDetailDiscountAmount: number(named('DiscountAmount', 'discountAmount')),
    ancillaryPostDetailCurrencyCode: anyText(named('CurrencyCode', 'currencyCode')),
    ancillaryPostDetailContent: anyText(named('Content', 'content')),
    languageCode: anyText(said.languageCode),
    ancillaryPostDetailCreatedAt: instant(named('CreatedAt', 'createdAt')),
  };
};

/**
 * The order matters to whoever takes the first entry, so the sorting is part of the reading.
 */
const texts = madeFrom(recordsOf(postDetail), inUseFirst);

/**
 * Here too the app's own names go first. The texts may be a list or one record alone, since
 * `recordsOf` takes either.
 */
const post: Shape<NonNullable<AncillaryItem['ancillaryPost']>> = (received) => {
  const said = anyRecord<Record<string, unknown>>(received);
  return (
    said && {
      ancillaryKey: anyText(said.ancillaryKey ?? said.ancillaryItemKey),
      ancillaryName: anyText(said.ancillaryName ?? said.ancillaryItemName),
      ancillaryCreated: instant(said.ancillaryCreated ?? said.createdAt),
      ancillaryPostDetail: texts(said.ancillaryPostDetail ?? said.contents),
    }
  );
};

/** Offered and bought items alike. */
export const ancillaryItem: Shape<AncillaryItem> = record(
  {
    key: anyText,
    name: or(anyText, ''),
    ancillaryCategory: record({ name: anyText }, { slug: anyText, purchaseConditions: conditions }),
  },
  {
    description: anyText,
    slug: anyText,
    purchaseConditions: conditions,
    ancillaryOptionType: partial({
      airportOption: anyFlag,
      cityPairOption: anyFlag,
      flightOption: anyFlag,
    }),
    ancillaryPost: post,
    serviceRequest: record({ code: anyText }),
  },
);

const airport = record({ code: anyText, name: or(anyText, '') });

/** Without a place it is for the whole way, or the airline doesn't repeat what the traveller has chosen. */
export const requirementLocation: Shape<RequirementLocation> = partial({
  airport,
  cityPair: record({ identifier: anyText }),
  flight: record({ flightNumber, airlineCode: record({ code: anyText }) }),
});

/** Of seats and of extras. */
export const serviceCharge: Shape<AncillaryCharge> = record(
  { currencyAmounts: recordsOf(currencyAmount) },
  { chargeType: record({ code: anyText }) },
);

export const ancillaryOption: Shape<AncillaryOption> = record(
  {
    key: or(anyText, ''),
    purchaseKey: anyText,
    ancillaryItem,
    ancillaryCharges: recordsOf(serviceCharge),
  },
  {
    requirementLocation,
    purchaseApplicability: record({ available: isSo, package: isSo }),
  },
);

/**
 * Neither member has a fallback: a quote is of no use without its price or the key to buy it by.
 */
export const insuranceQuote: Shape<InsuranceQuote> = record({
  chargeAmount: currencyAmount,
  purchaseKey: anyText,
});

/**
 * A seat needs its row, its letter and its selection key; qualifiers may be missing and become
 * `{}`. A lone charge without a list around it is read as a list of one.
 */
const seatOption: Shape<SeatOption> = record({
  selectionKey: anyText,
  seatCharges: recordsOf(serviceCharge),
  seatMapCell: record({
    key: or(anyText, ''),
    rowIdentifier: anyText,
    seatIdentifier: anyText,
    seatQualifiers: or(mapOf(anyFlag), {}),
  }),
  selectionValidity: record({ available: isSo, reserved: isSo }, { reservedWithInfant: anyFlag }),
});

const end = record({ airport: record({ code: anyText }) });

/**
 * An unknown aircraft or a missing key doesn't cost the map, as both have fallbacks. The flight
 * has none, since without it nobody could say whose seats these are.
 */
export const seatMapAnswer: Shape<SeatMapAnswer> = record({
  key: or(anyText, ''),
  flightSegment: record(
    {
      flight: record({ airlineCode: record({ code: anyText }), flightNumber }),
      legs: recordsOf(record({ departure: end, arrival: end })),
    },
    { key: anyText },
  ),
  seatMap: record({
    key: or(anyText, ''),
    aircraftModel: or(record({ identifier: anyText }, { name: anyText }), { identifier: '' }),
  }),
  seatOptions: recordsOf(seatOption),
});
