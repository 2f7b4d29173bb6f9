import type { CurrencyAmount } from './amounts';

export interface SeatCharge {
  chargeType?: { code: string };
  currencyAmounts: CurrencyAmount[];
}

export interface SeatCell {
  selectionKey: string;
  seatCharges: SeatCharge[];
  seatMapCell: {
    key: string;
    rowIdentifier: string;
    seatIdentifier: string;
    /** Such as `aisle`, `bulkheadFront`, `emergencyExit`, `limitedRecline`. */
    seatQualifiers: Record<string, boolean>;
  };
  selectionValidity: { available: boolean; reserved: boolean } & Record<string, boolean>;
  /** Row and seat, e.g. "12-A". */
  seatName: string;
}

/** A seat-sized gap. */
export interface SeatFiller {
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

export interface ServiceRequest {
  key: string;
  code: string;
  description: string;
}
