import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { answers } from '@/core/messages';
import { type AnyNavigation, NavigationService, unasked } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { useQuestionOverPage } from '@/frame/hooks/useQuestionOverPage';
import { logOutQuestion, useClosedByLogOut } from '@/frame/navigation/useLogOut';
import type { PaymentControl } from '../flow/usePayment';

interface WayOut {
  /** The traveller may be paying right now. */
  isGuarded: boolean;
  /** Nothing can be paid on the page any more, as it is at the moment of leaving. */
  isOver?: () => boolean;
  /** What is asked; `warning` when absent. */
  question?: () => string | undefined;
  /** Text key; by default it says that the app looks whether it was paid. */
  warning?: string;
}

export function goHome(navigation: AnyNavigation): void {
  unasked(() => NavigationService.popToTop(navigation));
  NavigationService.navigate('Home');
}

/**
 * Asks before a provider's page is left; the payment page then finds out by itself how the payment ended. Gives back
 * the way out for those who needn't be asked, and one for buttons of the page.
 */
export function useWayOut(
  payment: PaymentControl,
  { isGuarded, isOver, question, warning = 'cancel_transaction_warning' }: WayOut,
) {
  const navigation = useNavigation<AnyNavigation>();
  const ask = useQuestionOverPage();
  const [exit, setExit] = useState<{ go: () => void }>();

  const isAsked = isGuarded && !exit && !payment.isBusy;
  function leaveAsked(go: () => void): void {
    if (!isAsked || isOver?.()) {
      setExit({ go });
      return;
    }
    ask({
      title: translate('title_alert'),
      content: question?.() ?? translate(warning),
      ...answers.leaving(),
      actionRight: () => setExit({ go }),
    });
  }
  useClosedByLogOut((logOut) => {
    if (!isAsked || isOver?.()) return false;
    const hasCode = question?.() !== undefined;
    const go = () => {
      goHome(navigation);
      logOut();
    };
    const text = hasCode ? 'log_out_with_code' : 'log_out_while_paying';
    ask(logOutQuestion(translate(text), () => setExit({ go })));
    return true;
  });
  usePreventRemove(isAsked, ({ data: { action } }) => leaveAsked(() => navigation.dispatch(action)));

  // The guard is lifted with the next drawing; only then can the screen be left.
  useEffect(() => exit?.go(), [exit]);

  const leave = useCallback(
    (go = () => NavigationService.goBack(navigation)) => setExit({ go }),
    [navigation],
  );
  return { leave, leaveAsked };
}
