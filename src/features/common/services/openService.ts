import { App } from '@/core/airline/app';
import { getParam, tell } from '@/core/facade';
import { NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import type { FareFlags } from '@/state/booking/fareFlags';
import type { ServiceContext } from './serviceCard';
import { hasLeft, type ServiceRow } from './serviceRow';

/** What a press on a service does: a word to the traveller, the card, or both. */
interface Answer {
  message?: string;
  opens: boolean;
}

type Priority = 'included' | 'offered' | 'none';

/** The texts about priority, by what the way out and the way back have. */
const priorityMessages: Record<Priority, Record<Priority, string | undefined>> = {
  included: {
    included: 'selected_service',
    offered: 'support_service_priority_depart',
    none: 'service_support_departure_not_return',
  },
  offered: {
    included: 'support_service_priority_return',
    offered: undefined,
    none: 'service_support_not_return',
  },
  none: {
    included: 'service_support_return_not_departure',
    offered: 'service_support_not_departure',
    none: 'service_is_not_support',
  },
};

function priorityOf({ mainFare = '' }: FareFlags, isOffered: boolean): Priority {
  if (getParam('fare_support_priority')?.[mainFare] === 'true') return 'included';
  return isOffered ? 'offered' : 'none';
}

/**
 * What a press on priority does. Some fares include it, so there may be nothing left to buy. `isFlownOut`: only the way back is
 * still to come.
 */
export function answerForPriority(row: ServiceRow, isFlownOut = false): Answer {
  const { departureFlightFare, arrivalFlightFare, hasDepart, hasReturn, show } = row;
  const departure = priorityOf(departureFlightFare, hasDepart);
  const arrival = priorityOf(arrivalFlightFare, hasReturn);

  if (isFlownOut && arrival === 'offered') return { opens: true };
  if (departureFlightFare.isNUll) {
    if (show && hasReturn) return { opens: true };
    if (!show && arrival === 'included') return { message: priorityMessages.offered.included, opens: false };
  }
  if (arrivalFlightFare.isNUll) {
    return { message: priorityMessages[departure].offered, opens: departure === 'offered' };
  }
  return {
    message: priorityMessages[departure][arrival],
    opens: departure === 'offered' || arrival === 'offered',
  };
}

function answerFor(row: ServiceRow, { departureFlight }: ServiceContext): Answer {
  const { Priority: priority, CardSeat, CardInsurance } = App.keyCardService;
  if (row.key === priority) return answerForPriority(row, hasLeft(departureFlight));
  const isOffered =
    row.key === CardSeat || row.key === CardInsurance ? row.show : row.hasDepart || row.hasReturn;
  return isOffered ? { opens: true } : { message: row.refusal ?? 'service_is_not_support', opens: false };
}

/** Opens the card of a service, or says why there is none. */
export function openService(item: ServiceRow, context: ServiceContext): void {
  const { message, opens } = answerFor(item, context);
  const { checkInJourney } = context;
  const other = checkInJourney && (checkInJourney.isDeparture ? 'arrivalFlight' : 'departureFlight');
  if (opens) {
    NavigationService.navigate('ScreenService', { ...context, ...(other && { [other]: undefined }), item });
  }
  if (message) tell(translate(message));
}
