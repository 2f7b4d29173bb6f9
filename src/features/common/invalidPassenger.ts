import { showModal } from '@/app/core/facade';
import { format } from '@/app/core/text';
import { translate } from '@/app/core/translation';

/** What a passenger form that can't be sent tells: whose it is, and an entry for each field at fault. */
export interface InvalidPassengerReport {
  invalidPaxName: string;
  /** Position of the form, from 0. */
  invalidPaxIndex: number;
  [field: string]: unknown;
}

/** Fields with a message of their own. */
const messages = new Map([
  ['surName', 'err_valid_surName'],
  ['name', 'err_valid_name'],
  ['birthday', 'err_valid_birthday'],
  ['email', 'err_valid_email'],
  ['phoneNumber', 'err_valid_phoneNumber'],
  ['phoneNumber1', 'err_valid_phoneNumber'],
  ['followAdult', 'err_valid_followAdult'],
]);

export function firstFieldOf({ invalidPaxName, invalidPaxIndex, ...fields }: InvalidPassengerReport): string {
  const [field = ''] = Object.keys(fields);
  return field;
}

/** Tells the traveller about the first field at fault. */
export function showInvalidPassenger(report: InvalidPassengerReport) {
  showModal({
    status: true,
    title: translate('info'),
    content: format(translate(messages.get(firstFieldOf(report)) ?? 'err_valid_info'), report.invalidPaxName),
    isShowBtnRight: false,
  });
}
