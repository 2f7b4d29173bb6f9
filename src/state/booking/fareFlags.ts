import { App } from '@/core/airline/app';
import type { FareOption } from '@/core/records/flights';

export interface FareFlags {
  isPremora?: boolean;
  /** Identifier of the fare family. */
  mainFare?: string;
  /** No flight was chosen. */
  isNUll: boolean;
}

/** The fare family of a chosen flight, on which its services depend. */
export function createCheckFareFlight(
  flight: { fareOption?: Pick<FareOption, 'bookingKey' | 'fareType'> } | null | undefined,
): FareFlags {
  if (!flight?.fareOption?.bookingKey) return { isNUll: true };
  const mainFare = flight.fareOption.fareType.identifier;
  return {
    isPremora: mainFare === App.Premora,
    mainFare,
    isNUll: false,
  };
}
