import { CommonActions, type NavigationState } from '@react-navigation/native';
import { isStepBack, NavigationService, navigationRef } from '@/core/navigation/navigation';

/** The page above home that the menu has opened last from another tab, and that tab. */
let opened: { page?: string; tab: string } | undefined;

function tabsNow(): NavigationState | undefined {
  const board = navigationRef.getRootState()?.routes.find(({ name }) => name === 'DashBoard');
  return board?.state?.routes[0]?.state as NavigationState | undefined;
}

/** Whoever looks something up from another tab, such as from a booking, comes back to it. */
export function withWayBack(open: () => void): void {
  const before = tabsNow();
  open();
  const tabs = tabsNow();
  // Home's area is the first tab.
  if (before?.index && tabs?.index === 0) {
    opened = {
      page: tabs.routes[0]?.state?.routes.at(-1)?.key,
      tab: before.routes[before.index]?.name ?? '',
    };
    // Whoever has seen another tab since has come back by themselves.
    const stop = navigationRef.addListener('state', () => {
      if (tabsNow()?.index === 0) return;
      opened = undefined;
      stop();
    });
  }
}

export const followWayBack = ({ route }: { route: { key: string } }) => ({
  beforeRemove({ data }: { data: { action: { type: string; payload?: object } } }) {
    if (route.key !== opened?.page || !isStepBack(data.action)) return;
    const { tab } = opened;
    queueMicrotask(() => {
      const { key, history = [] } = tabsNow() ?? {};
      // In a browser the tabs remember where one was; opening the tab would be one more step to go back.
      if (history.length > 1) NavigationService.dispatch({ ...CommonActions.goBack(), target: key });
      else NavigationService.open(tab);
    });
  },
});
