import { isOutage } from '@/core/backends/failures';
import { ToastError } from '@/core/messages';
import { translate } from '@/core/texts/translation';

/** The search was answered, but with nothing. */
export class NoFlights extends Error {
  /** `why` says in the traveller's words why there are none, where that is known. */
  constructor(readonly why?: string) {
    super('flight_not_found');
  }
}

/** Tells the traveller that there are no flights, or that nobody could say. */
export function tellSearchFailure(error: unknown): void {
  const why = error instanceof NoFlights ? error.why : undefined;
  const content = why ?? translate(isOutage(error) ? 'load_data_fail' : 'flight_not_found');
  ToastError(error, { title: translate('info'), content });
}
