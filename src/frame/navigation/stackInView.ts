import type { NavigationState, PartialState } from '@react-navigation/native';
import { allPages } from '@/core/navigation/allPages';
import type { TripStack } from '@/state/rootState';
import { isTripStack } from '@/state/trip/openTrips';

type State = NavigationState | PartialState<NavigationState> | undefined;

function findStack(state: State): TripStack | undefined {
  const route = state?.routes[state.index ?? state.routes.length - 1];
  if (!route) return undefined;
  // The check-in of a booking lies within the pages of the booking.
  return findStack(route.state) ?? (isTripStack(route.name) ? route.name : undefined);
}

/** The stack about a trip whose page shows in the main area, also below other pages. */
export function stackInView(): TripStack | undefined {
  return findStack(allPages()?.routes.find(({ name }) => name === 'DashBoard')?.state);
}
