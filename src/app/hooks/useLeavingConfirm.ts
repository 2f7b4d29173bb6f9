import { type NavigationProp, type ParamListBase, useNavigation } from '@react-navigation/native';
import { showModal } from '@/app/core/facade';
import { answers } from '@/app/core/messages';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { translate } from '@/app/core/translation';
import { useWhileSeen } from '@/app/core/useWhileSeen';

/** Names the navigator that holds the side menu. */
export const MENU = 'menu';

/** What the side menu sends with its "confirm" event before it leads away from a screen. */
export interface LeaveRequest {
  /** Done at once. */
  action?: Parameters<AnyNavigation['dispatch']>[0];
  /** Done when the traveller agrees. */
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

/** While the screen is seen, nothing leads away from it before the traveller has answered the question, if any. */
export function useLeavingConfirm(textKey: string | undefined): void {
  const navigation = useNavigation<AnyNavigation>();

  useWhileSeen(() => {
    if (!textKey) return undefined;
    // The menu lies outside the tabs, so it asks the route that holds them, however deep the screen lies.
    const tabs = navigation.getParent<AskedToLeave>(MENU);
    return tabs?.addListener('confirm', (event) => {
      event.preventDefault();
      const { action, actionConfirm } = event.data ?? {};
      if (actionConfirm) {
        showModal({
          status: true,
          content: translate(textKey),
          ...answers.leaving(),
          actionRight: () => {
            NavigationService.popToTop(navigation);
            actionConfirm();
          },
        });
      }
      if (action) navigation.dispatch(action);
    });
  }, [textKey]);
}
