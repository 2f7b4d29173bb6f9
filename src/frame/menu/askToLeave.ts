import type { DrawerContentComponentProps } from '@react-navigation/drawer';
import { NavigationService } from '@/core/navigation/navigation';
import type { LeaveRequest } from '../hooks/useLeavingConfirm';
import type { ModuleProps } from '../pages/moduleProps';

interface AskingNavigation {
  emit: (event: { type: 'confirm'; target?: string; canPreventDefault: true; data: LeaveRequest }) => {
    defaultPrevented: boolean;
  };
}

/**
 * Whether a page among the tabs asks its traveller first, since something there is unfinished. It then leaves by itself, and
 * calls `leave`.
 */
export const asksFirst = (navigation: unknown, target: string | undefined, leave: () => void): boolean =>
  (navigation as AskingNavigation).emit({
    type: 'confirm',
    target,
    canPreventDefault: true,
    data: { actionConfirm: leave },
  }).defaultPrevented;

/**
 * Leads away from the page behind the menu. A page with something unfinished comes into view, asks the traveller
 * first and then leaves by itself; any other is left at once.
 */
export function askToLeave(
  { navigation, route }: Pick<ModuleProps, 'navigation' | 'route'>,
  leave: () => void,
) {
  const [tabs] = (route as DrawerContentComponentProps['state']).routes;
  if (asksFirst(navigation, tabs?.key, leave)) NavigationService.closeDrawer(navigation);
  else leave();
}
