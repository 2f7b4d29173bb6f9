import { compact, mapValues } from 'es-toolkit';
import { showModal } from '@/core/facade';
import { showAlert } from '@/core/messages';
import { exact } from '@/core/money';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import type { PaymentRecord } from '@/state/payment/types';
import type { RootState } from '@/state/rootState';
import { getAdditionalFromList, getSeatNames, ownersOf, type Traveller } from '@/state/service/choiceTexts';
import type { SeatChoice, Services, Wishes } from '@/state/service/types';
import { isFree } from '@/state/trip/carryOver';
import { chooseServices } from '@/state/trip/chooseServices';
import { servicesOf, wishesIn } from '@/state/trip/journeys';
import { openReservation } from '@/state/trip/openReservation';
import {
  flightOfSeat,
  isOfSame,
  leftBehind,
  nothing,
  without,
  withWishes,
  worthOf,
} from '@/state/trip/wishes';
import { answersToGivingUp } from '../reservation/askToGiveUp';

/** Lines with a bullet each: where they stand by themselves, those of some extras have none. */
const withBullets = (lines: string) => lines.replace(/^(?=[^•\s])/gm, '• ');

/** Tells in words, a line each, what travellers have and won't have any more. */
export const describeGivenUp = (
  { extras, seats }: Services,
  travellers: readonly Traveller[] = [],
): string[] => [
  ...Object.entries(extras).map(([category, lost]) =>
    withBullets(getAdditionalFromList(lost, category, { travellers })),
  ),
  // The same seat may have been theirs on both flights of a journey.
  ...seats.map((seat) =>
    [`• ${translate('seat').trim()}:`, getSeatNames([seat]), seat.segmentInfo?.flightCode]
      .join(' ')
      .trim()
      .concat(ownersOf([seat], travellers)),
  ),
];

/** The question before extras and seats are taken out that nobody has paid for. */
export const askAboutUnpaid = ({ wishes }: Pick<PaymentRecord, 'wishes'>) =>
  [translate('remove_unpaid_extras_question'), ...describeGivenUp(wishes?.added ?? nothing)].join('\n');

/** Says what another fare takes away. In place of free luggage the new fare has its own. */
export function tellLeftBehind(before: Services, after: Services): void {
  const { extras, seats } = leftBehind(before, after);
  const paid = mapValues(extras, (choices) => choices.filter((choice) => !isFree(choice)));
  const lost = compact(describeGivenUp({ extras: paid, seats }));
  if (lost.length) showAlert([translate('not_on_new_flight'), ...lost].join('\n'));
}

/** Tells in words what was chosen for somebody who has checked in since, perhaps at the counter: it isn't sold any more. */
export function describeTooLate(before: RootState, now: RootState): string[] {
  const [known, aside] = [before, now].map(({ service }) => service.setAside ?? nothing);
  return known && aside ? compact(describeGivenUp(without(aside, known))) : [];
}

/** What the open reservation still owes: nobody has paid it yet. */
const owedBy = (state: RootState) => openReservation(state)?.remainingAmount ?? 0;

type TripStore = Parameters<typeof chooseServices>[0];

/** Brings back what was given up, in the place of what its owner took for it. */
function takeBack(store: TripStore, { added, givenUp }: Wishes): void {
  const taken = mapValues(added.extras, (units, category) =>
    units.filter((unit) => givenUp.extras[category]?.some((held) => isOfSame(held, unit))),
  );
  const wishes = { added: { ...givenUp, seats: [] }, givenUp: { extras: taken, seats: [] } };
  const { extras } = withWishes(servicesOf(store.getState()), wishes);
  const seats = (chosen: readonly SeatChoice[]) =>
    chosen.map((seat) => givenUp.seats.find((held) => flightOfSeat(held) === flightOfSeat(seat)) ?? seat);
  chooseServices(store, { extras, seats });
}

/** Asks before paid services are given up: they aren't paid back. */
export function askBeforeLoss(store: TripStore, goOn: () => void): void {
  const state = store.getState();
  const wishes = wishesIn(state);
  const { added, givenUp } = wishes;
  const loss = exact(worthOf(givenUp) - worthOf(added) - owedBy(state));
  if (loss <= 0) {
    goOn();
    return;
  }
  const amount = state.main.formatMoney?.func(loss) ?? '';
  showModal({
    title: translate('title_alert'),
    content: [format(translate('paid_given_up'), amount), ...describeGivenUp(givenUp)].join('\n'),
    ...answersToGivingUp(),
    actionLeft: () => takeBack(store, wishes),
    actionRight: goOn,
  });
}
