import { isOutage } from '@/app/core/failures';
import { ToastError } from '@/app/core/messages';
import { translate } from '@/app/core/translation';

/** Whether there are no flights, or nobody could say. */
export function tellSearchFailure(error: unknown): void {
  const content = translate(isOutage(error) ? 'load_data_fail' : 'flight_not_found');
  ToastError(error, { title: translate('info'), content });
}
