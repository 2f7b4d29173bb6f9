import { sumBy } from 'es-toolkit';
import { showModal } from '@/app/core/facade';
import { roundMoney } from '@/app/core/money';
import { format } from '@/app/core/text';
import { translate } from '@/app/core/translation';
import { amountOf } from '@/state/booking/prices';
import type { RootState } from '@/state/rootState';
import { getAdditionalFromList, getSeatNames } from '@/state/service/choiceTexts';
import type { SeatChoice } from '@/state/service/types';
import type { ChosenServices } from '@/state/trip/journeys';

type Services = Pick<ChosenServices, 'extras' | 'seats'>;
type Owned = Pick<SeatChoice, 'passenger' | 'journey'>;

const isOfSame = (one: Owned, other: Owned) =>
  one.passenger.key === other.passenger.key && one.journey.index === other.journey.index;

/** The items held that aren't kept, one for one: of two equal bags, one may be kept. */
function without<Item>(
  held: readonly Item[],
  kept: readonly Item[],
  isSame: (one: Item, other: Item) => boolean,
) {
  const left = [...kept];
  return held.filter((item) => {
    const place = left.findIndex((other) => isSame(item, other));
    if (place >= 0) left.splice(place, 1);
    return place < 0;
  });
}

/** In words, a line each: what travellers hold and won't have any more. */
export function describeGivenUp(held: Services, kept: Services): string[] {
  const extras = Object.entries(held.extras).flatMap(([category, choices]) => {
    const lost = without(
      choices,
      kept.extras[category] ?? [],
      (one, other) => one.ancillaryItem.key === other.ancillaryItem.key && isOfSame(one, other),
    );
    return lost.length ? [getAdditionalFromList(lost, category)] : [];
  });
  const seats = without(
    held.seats,
    kept.seats,
    (one, other) => one.seatName === other.seatName && isOfSame(one, other),
  );
  return [...extras, ...seats.map((seat) => `• ${translate('seat').trim()}: ${getSeatNames([seat])}`)];
}

const worthOf = ({ extras, seats }: Services) =>
  sumBy(Object.values(extras).flat(), ({ ancillaryCharge }) => amountOf(ancillaryCharge)) +
  sumBy(seats, ({ seatCharges }) => amountOf(seatCharges));

/** Asks before paid services are given up: they aren't paid back. */
export function askBeforeLoss(
  { extras, seats, heldExtras, heldSeats }: ChosenServices,
  { main }: RootState,
  goOn: () => void,
): void {
  const held = { extras: heldExtras, seats: heldSeats };
  const loss = roundMoney(worthOf(held) - worthOf({ extras, seats }));
  if (loss <= 0) {
    goOn();
    return;
  }
  const amount = main.formatMoney?.func(loss) ?? '';
  const lines = describeGivenUp(held, { extras, seats });
  showModal({
    status: true,
    title: translate('title_alert'),
    content: [format(translate('paid_given_up'), amount), ...lines].join('\n'),
    actionRight: goOn,
  });
}
