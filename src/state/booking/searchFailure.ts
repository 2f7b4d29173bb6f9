import { isOutage } from '@/core/backends/failures';
import { ToastError } from '@/core/messages';
import { translate } from '@/core/texts/translation';

/** The search was answered, but with nothing. */
export class NoFlights extends Error {
  /** `why`, where that is known: in the traveller's words. */
  constructor(readonly why?: string) {
    super('flight_not_found');
  }
}

/** Whether there are no flights, or nobody could say. */
export function tellSearchFailure(error: unknown): void {
  const why = error instanceof NoFlights ? error.why : undefined;
  const content = why ?? translate(isOutage(error) ? 'load_data_fail' : 'flight_not_found');
  ToastError(error, { title: translate('info'), content });
}
