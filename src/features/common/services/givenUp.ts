import { compact, mapValues } from 'es-toolkit';
import { showModal } from '@/core/facade';
import { showAlert } from '@/core/messages';
import { exact } from '@/core/money';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import type { PaymentRecord } from '@/state/payment/types';
import type { RootState } from '@/state/rootState';
import { getAdditionalFromList, getSeatNames } from '@/state/service/choiceTexts';
import type { Services } from '@/state/service/types';
import { isFree } from '@/state/trip/carryOver';
import { wishesIn } from '@/state/trip/journeys';
import { openReservation } from '@/state/trip/openReservation';
import { leftBehind, nothing, without, worthOf } from '@/state/trip/wishes';
import { answersToGivingUp } from '../reservation/askToGiveUp';

/** Lines with a bullet each: where they stand by themselves, those of some extras have none. */
const withBullets = (lines: string) => lines.replace(/^(?=[^•\s])/gm, '• ');

/** Tells in words, a line each, what travellers have and won't have any more. */
export const describeGivenUp = ({ extras, seats }: Services): string[] => [
  ...Object.entries(extras).map(([category, lost]) => withBullets(getAdditionalFromList(lost, category))),
  // The same seat may have been theirs on both flights of a journey.
  ...seats.map((seat) =>
    [`• ${translate('seat').trim()}:`, getSeatNames([seat]), seat.segmentInfo?.flightCode].join(' ').trim(),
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

/** Asks before paid services are given up: they aren't paid back. */
export function askBeforeLoss(state: RootState, goOn: () => void): void {
  const { added, givenUp } = wishesIn(state);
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
    actionRight: goOn,
  });
}
