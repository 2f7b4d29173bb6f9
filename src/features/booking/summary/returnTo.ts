import { StackActions } from '@react-navigation/native';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';

/** Leaves the summary for the step where a choice is made; one that isn't open yet takes the summary's place. */
export const returnTo = (step: string, params?: object) =>
  NavigationService.dispatch(StackActions.popTo(step, params, { merge: true }));

/** The flight lists of a multi-city trip are copies of one step, each known by the key of its route. */
export function returnToCopy(routeKey: string | undefined, navigation: AnyNavigation): void {
  const { routes } = navigation.getState();
  const position = routes.findIndex(({ key }) => key === routeKey);
  if (position >= 0) navigation.dispatch(StackActions.pop(routes.length - 1 - position));
}
