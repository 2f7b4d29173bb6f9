import type { FieldError } from 'react-hook-form';
import { tell } from '@/core/facade';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { keyTranslateValid } from '@/forms/validation/invalidFieldMessages';

/** What a passenger form that can't be sent tells: whose it is, and an entry for each field at fault. */
export interface InvalidPassengerReport {
  invalidPaxName: string;
  /** The position of the form, from 0. */
  invalidPaxIndex: number;
  [field: string]: unknown;
}

export function firstFieldOf({ invalidPaxName, invalidPaxIndex, ...fields }: InvalidPassengerReport): string {
  const [field = ''] = Object.keys(fields);
  return field;
}

/** The errors whose texts ask for a name. Of one that is there but doesn't fit, its field says more. */
const asksForName = ['err_valid_name', 'err_valid_surName'];

/** Tells the traveller about the first field at fault. */
export function showInvalidPassenger(report: InvalidPassengerReport) {
  const field = firstFieldOf(report);
  const isMissing = (report[field] as Partial<FieldError> | undefined)?.type !== 'pattern';
  const known = keyTranslateValid[field] ?? 'err_valid_info';
  const message = asksForName.includes(known) && !isMissing ? 'err_valid_info' : known;
  tell(format(translate(message), report.invalidPaxName), { title: translate('info') });
}
