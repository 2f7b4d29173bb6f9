/*
 * Builds the request body for a set of passes, with defaults that ask for neither an e-mail nor
 * returned files. What the caller wants replaces the defaults, but locale and passengers are
 * written last and always come from the arguments.
 */
import type { BoardingPassTicket } from '@/core/records/boardingPasses';
import { getTwoLetterLanguageCode } from '@/core/text';
import type { BoardingPassRequest } from '@/state/checkIn/types';

/**
 * Leaves out the fields that passRequest works out itself, so a caller can't contradict them.
 */
type Wanted = Omit<BoardingPassRequest, 'sendEmail' | 'locale' | 'passengers'>;

/** The request for these passes as files, or by e-mail where `wanted` names an address. */
export const passRequest = (
  tickets: readonly BoardingPassTicket[],
  language: string,
  wanted: Wanted = {},
): BoardingPassRequest => ({
  sendEmail: wanted.emailRecipient !== undefined,
  mergePdfs: false,
  returnPdfs: false,
  ...wanted,
  locale: getTwoLetterLanguageCode(language) || 'en',
  passengers: tickets.map(({ passengerKey, passengerJourneyDetailKey, departureKey }) => ({
    passengerKey,
    passengerJourneyDetailKey,
    departureKey,
  })),
});
