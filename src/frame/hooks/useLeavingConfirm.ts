import { type NavigationProp, type ParamListBase, useNavigation } from '@react-navigation/native';
import { useEffectEvent } from 'react';
import { showModal } from '@/core/facade';
import { type AnyNavigation, NavigationService, unasked } from '@/core/navigation/navigation';
import { useWhileSeen } from '@/core/useWhileSeen';
import { type Guarded, leaveQuestion } from './useGuard';

/** Names the navigator that holds the side menu. */
export const MENU = 'menu';

/** What the side menu sends with its "confirm" event before it leads away from a screen. */
export interface LeaveRequest {
  /** A step of the navigation that is made at once. */
  action?: Parameters<AnyNavigation['dispatch']>[0];
  /** Called when the traveller agrees. */
  actionConfirm?: () => void;
}

type AskedToLeave = NavigationProp<
  ParamListBase,
  string,
  undefined,
  ReturnType<AnyNavigation['getState']>,
  object,
  { confirm: { data: LeaveRequest | undefined; canPreventDefault: true } }
>;

/** While the screen is seen, the menu doesn't lead away from it before the traveller has agreed to what would be lost. */
export function useLeavingConfirm({ question, wouldLose }: Guarded): void {
  const navigation = useNavigation<AnyNavigation>();
  const isAtStake = useEffectEvent(wouldLose);

  useWhileSeen(() => {
    // The menu lies outside the tabs, so it asks the route that holds them, however deep the screen lies.
    const tabs = navigation.getParent<AskedToLeave>(MENU);
    return tabs?.addListener('confirm', (event) => {
      if (!isAtStake()) return;
      event.preventDefault();
      const { action, actionConfirm } = event.data ?? {};
      const leave = () => {
        unasked(() => NavigationService.popToTop(navigation));
        actionConfirm?.();
      };
      if (actionConfirm) showModal(leaveQuestion({ question, wouldLose: () => isAtStake() }, leave));
      if (action) navigation.dispatch(action);
    });
  });
}
