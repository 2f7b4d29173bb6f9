import { tell } from '@/app/core/facade';
import { format } from '@/app/core/text';
import { translate } from '@/app/core/translation';
import { keyTranslateValid } from '@/forms/validation/invalidFieldMessages';

/** What a passenger form that can't be sent tells: whose it is, and an entry for each field at fault. */
export interface InvalidPassengerReport {
  invalidPaxName: string;
  /** Position of the form, from 0. */
  invalidPaxIndex: number;
  [field: string]: unknown;
}

export function firstFieldOf({ invalidPaxName, invalidPaxIndex, ...fields }: InvalidPassengerReport): string {
  const [field = ''] = Object.keys(fields);
  return field;
}

/** Tells the traveller about the first field at fault. */
export function showInvalidPassenger(report: InvalidPassengerReport) {
  const message = keyTranslateValid[firstFieldOf(report)] ?? 'err_valid_info';
  tell(format(translate(message), report.invalidPaxName), { title: translate('info') });
}
