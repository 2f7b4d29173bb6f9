import { StackActions } from '@react-navigation/native';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';

/** Leaves the list of the way back behind the one of the way out, since a step back would leave the booking else. */
export function returnToOutbound(navigation: AnyNavigation): void {
  const hasWayBack = navigation.getState().routes.some(({ name }) => name === 'FlightArrival');
  NavigationService.backTo(hasWayBack ? 'FlightArrival' : 'Flights');
  if (hasWayBack) NavigationService.push('Flights');
}

/** The flight lists of a multi-city trip are copies of one step, each known by the key of its route. */
export function returnToCopy(routeKey: string | undefined, navigation: AnyNavigation): void {
  const { routes } = navigation.getState();
  const position = routes.findIndex(({ key }) => key === routeKey);
  if (position >= 0) navigation.dispatch(StackActions.pop(routes.length - 1 - position));
}
