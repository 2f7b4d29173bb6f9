import { App } from '@/core/airline/app';
import { showModal, tell } from '@/core/facade';
import { exact } from '@/core/money';
import type { AncillaryOption } from '@/core/records/services';
import { format as fillIn } from '@/core/text';
import { translate } from '@/core/texts/translation';
import type { ServiceCardProps } from '@/features/common/services/serviceCard';
import type { ServicePassenger } from '@/features/common/services/serviceRow';
import { amountOf, getDisplayingChargeAmountPropertyName } from '@/state/booking/prices';
import { calcTotalAncillaryChoose, calcTotalSeatsChoose, createItem, isLeft } from '@/state/service/choices';
import type { AncillaryChoice, SeatChoice, Services } from '@/state/service/types';
import { exchange } from '@/state/trip/otherWay';
import { chosenOn, isNothing, without } from '@/state/trip/wishes';
import { isSamePassenger } from '../seats/seatLook';

/** What was chosen for the way out, as the way back has it. */
export interface SameThere {
  choose: () => void;
  /** What it costs there; absent where that is nothing more. */
  price?: string;
}

/** Offers to choose the same for the way back. Where the airline doesn't want the question, the way back opens. */
export function showModalSameService({ choose, price }: SameThere, showReturnTrip: () => void): void {
  if (!App.suggestSameChoiceOnOtherSegments.enabled) {
    showReturnTrip();
    return;
  }
  showModal({
    hideIcon: true,
    content: [
      translate('same_service_question'),
      ...(price ? [fillIn(translate('same_service_price'), price)] : []),
    ].join(' '),
    titleBtnRight: translate('yes'),
    titleBtnLeft: translate('no'),
    actionRight: choose,
    actionLeft: showReturnTrip,
  });
}

/** Says that the way back lacks something that was chosen for the way out. */
export const showNoSameService = () => tell(translate('no_same_ancillary'), { hideIcon: true });

/** The choices of those who fly back, too. */
export const ofReturning = <Choice extends Pick<SeatChoice, 'passenger'>>(
  choices: readonly Choice[],
  { passengers, positions }: Pick<ServiceCardProps, 'passengers' | 'positions'>,
): Choice[] =>
  choices.filter(({ passenger }) =>
    positions.return?.some((position) =>
      isSamePassenger(passenger, { index: position + 1, key: passengers[position]?.passengerKey }),
    ),
  );

interface Copy {
  /** What is chosen for the way out, in the order of the passengers. */
  departure: readonly AncillaryChoice[];
  /** What the way back offers of the service. */
  returnOptions: readonly AncillaryOption[];
  passengers: readonly ServicePassenger[];
  journey: AncillaryChoice['journey'];
}

/**
 * Chooses the same items for the way back. The first one that isn't offered there ends the copy, and the traveller chooses the
 * rest. What only the fare of the way out includes doesn't keep others from being copied.
 */
export function sameServiceFun({ departure, returnOptions, passengers, journey }: Copy) {
  const choices: AncillaryChoice[] = [];
  let isComplete = true;
  for (const { had, sold } of exchange(departure, returnOptions.filter(isLeft), { isWayBack: true })) {
    const position = (had[0]?.passenger.index ?? 0) - 1;
    const traveller = passengers[position];
    if (sold.length && traveller) {
      const { passengerKey } = traveller;
      choices.push(...sold.map((option) => createItem(option, { position, passengerKey }, journey)));
    } else {
      isComplete = false;
      if (had.some(({ ancillaryCharges }) => amountOf(ancillaryCharges[0]) > 0)) break;
    }
  }
  return { choices, isComplete };
}

/** What the choices cost that the way back takes over and hadn't yet, as travellers read prices. */
export function priceThere(
  taken: Services,
  before: Services,
  format: ServiceCardProps['format'],
): string | undefined {
  const { extras, seats } = without(taken, before);
  const field = getDisplayingChargeAmountPropertyName();
  const price =
    calcTotalAncillaryChoose(Object.values(extras).flat(), field) + calcTotalSeatsChoose(seats, field);
  return price > 0 ? format(exact(price)) : undefined;
}

interface WayBack {
  /** What nobody may lose unasked: it was paid for, or costs nothing. */
  owned: readonly Services[];
  /** What is chosen for the way back by now. */
  before: Services;
  copy: Services;
}

/**
 * The copy in place of what is chosen for the way back; nothing where there is nothing to copy, or where that would take away what
 * somebody owns there.
 */
export function takeOver({ owned, before, copy }: WayBack): Services | undefined {
  if (isNothing(copy)) return undefined;
  const isLost = owned.some((services) => {
    const givenUp = without(services, before);
    return !isNothing(without(without(services, givenUp), copy));
  });
  return isLost ? undefined : chosenOn(before, before, copy);
}
