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
 * Leads away from the page behind the menu. A page with something unfinished comes into view, asks the traveller
 * first and then leaves by itself; any other is left at once.
 */
export function askToLeave(
  { navigation, route }: Pick<ModuleProps, 'navigation' | 'route'>,
  leave: () => void,
) {
  const [tabs] = (route as DrawerContentComponentProps['state']).routes;
  const question = (navigation as unknown as AskingNavigation).emit({
    type: 'confirm',
    target: tabs?.key,
    canPreventDefault: true,
    data: { actionConfirm: leave },
  });
  if (question.defaultPrevented) NavigationService.closeDrawer(navigation);
  else leave();
}
