import { App } from '@/app/core/constants/app';
import { convert } from '@/app/core/constants/itemKeys';
import { showModal, tell } from '@/app/core/facade';
import type { AncillaryOption } from '@/app/core/records/services';
import { translate } from '@/app/core/translation';
import type { ServicePassenger } from '@/features/common/services/serviceRow';
import { amountOf } from '@/state/booking/prices';
import { createItem } from '@/state/service/choices';
import type { AncillaryChoice } from '@/state/service/types';

/** Offers to choose the same for the way back. Where the airline doesn't want the question, the way back opens. */
export function showModalSameService(copyToReturn: () => void, showReturnTrip: () => void): void {
  if (!App.suggestSameChoiceOnOtherSegments.enabled) {
    showReturnTrip();
    return;
  }
  showModal({
    hideIcon: true,
    content: translate('same_service_question'),
    titleBtnRight: translate('yes'),
    titleBtnLeft: translate('no'),
    actionRight: copyToReturn,
    actionLeft: showReturnTrip,
  });
}

/** Says that the way back lacks something that was chosen for the way out. */
export const showNoSameService = () => tell(translate('no_same_ancillary'), { hideIcon: true });

interface Copy {
  /** In the order of the passengers. */
  departure: readonly AncillaryChoice[];
  /** What the way back offers of the service. */
  returnOptions: readonly AncillaryOption[];
  /** Of both ways, in their order: a dish is for one of them. */
  flights: Record<'departure' | 'return', readonly { flightCode: string }[]>;
  passengers: readonly ServicePassenger[];
  journey: AncillaryChoice['journey'];
}

const flightCodeOf = ({ requirementLocation }: Pick<AncillaryOption, 'requirementLocation'>) => {
  const { airlineCode, flightNumber = '' } = requirementLocation?.flight ?? {};
  return airlineCode && airlineCode.code + flightNumber;
};

/** The same item for the way back. A dish for the long flight out is one for the long flight back, which comes first. */
function findSame(choice: AncillaryChoice, { returnOptions, flights }: Copy): AncillaryOption | undefined {
  const same = returnOptions.filter(
    ({ ancillaryItem }) => convert(ancillaryItem.key) === choice.ancillaryItem.key,
  );
  const position = flights.departure.findIndex(({ flightCode }) => flightCode === flightCodeOf(choice));
  if (position < 0 || same.length < 2) return same[0];
  const isMirrored = flights.departure.length === flights.return.length;
  const back = isMirrored ? flights.return.at(-1 - position) : undefined;
  return same.find((option) => flightCodeOf(option) === back?.flightCode);
}

/**
 * The same items for the way back. The first one that isn't offered there ends the copy, and the traveller
 * chooses the rest. What only the fare of the way out includes doesn't keep others from being copied.
 */
export function sameServiceFun(copy: Copy) {
  const { departure, passengers, journey } = copy;
  const choices: AncillaryChoice[] = [];
  let isComplete = true;
  for (const choice of departure) {
    const option = findSame(choice, copy);
    const position = choice.passenger.index - 1;
    const traveller = passengers[position];
    if (option && traveller) {
      choices.push(createItem(option, { position, passengerKey: traveller.passengerKey }, journey));
    } else {
      isComplete = false;
      if (amountOf(choice.ancillaryCharges[0]) > 0) break;
    }
  }
  if (!isComplete) showNoSameService();
  return { choices, isComplete };
}
