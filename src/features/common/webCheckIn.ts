import { getParam } from '@/core/facade';
import { SETTING } from '@/core/settings';
import { format, getTwoLetterLanguageCode } from '@/core/text';

export interface CheckInWebParams {
  reservation: string;
  lastName: string;
  departureAirport?: string;
  bookingCode?: string;
  journey?: { key: string };
}

/** The airline's own check-in page; where there is one, the app leaves the check-in to it. */
export const webCheckInAddress = (): string => getParam('oci_iport_url') || SETTING.ociIportUrl || '';

export const webCheckInPage = (
  { reservation, lastName, departureAirport = '' }: CheckInWebParams,
  language: string,
): string =>
  format(
    webCheckInAddress(),
    ...[getTwoLetterLanguageCode(language), reservation, lastName, departureAirport].map(encodeURIComponent),
  );
