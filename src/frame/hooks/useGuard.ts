import { type NavigationAction, useNavigation, usePreventRemove } from '@react-navigation/native';
import type { ModalRequest } from '@/core/dialog';
import { answers } from '@/core/messages';
import { isClosedUnasked, isStepBack } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';

/** Something half-filled, which goes when its pages close or another one takes its place. */
export interface Guarded {
  /** Text key. */
  question: string;
  /**
   * Whether anything is lost that was typed or chosen, and isn't what the app itself had filled in. By a step back only
   * this page closes, and with any other way all that lies above it, too.
   */
  wouldLose: (isStepBack?: boolean) => boolean;
}

export const leaveQuestion = ({ question, wouldLose }: Guarded, leave: () => void): ModalRequest => ({
  content: translate(question),
  ...answers.leaving(),
  actionRight: leave,
  holds: () => wouldLose(),
});

/**
 * Asks before the page around closes, whatever closes it: only what says itself that the page is over passes unasked
 * (`unasked`). Nothing is guarded when `guarded` is absent.
 */
export function useGuard(guarded: Guarded | undefined, ask: (question: ModalRequest) => void): void {
  const navigation = useNavigation();
  // Open forms hand over what they hold only now.
  usePreventRemove(guarded !== undefined, ({ data: { action } }: { data: { action: NavigationAction } }) => {
    // A tab closes with the page around it only; its own navigator would take the step for one between the tabs.
    const closing = navigation.getState()?.type === 'tab' ? navigation.getParent() : navigation;
    const leave = () => closing?.dispatch(action);
    if (!guarded || isClosedUnasked() || !guarded.wouldLose(isStepBack(action))) leave();
    else ask(leaveQuestion(guarded, leave));
  });
}
