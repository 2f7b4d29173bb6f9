import type { NavigationState, PartialState } from '@react-navigation/native';
import { navigationRef } from './navigation';

type Pages = NavigationState | PartialState<NavigationState> | undefined;

function withWaiting(live: Pages, known: Pages): Pages {
  if (!live) return known;
  const routes = live.routes.map((route) => {
    const waiting = known?.routes.find(({ key }) => key === route.key)?.state;
    return { ...route, state: withWaiting(route.state, waiting) };
  });
  return { ...live, routes } as Pages;
}

/**
 * All pages that are open. The navigation's live state leaves out what is only being drawn, and tabs that nobody has looked at
 * since a restart; the root state leaves out what hasn't moved yet.
 */
export const allPages = () =>
  navigationRef.isReady()
    ? (withWaiting(navigationRef.getRootState(), navigationRef.getState()) as NavigationState | undefined)
    : undefined;
