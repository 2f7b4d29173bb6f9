import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { useAppStore } from '../hooks';
import type { TripStack } from '../rootState';
import { storeOf } from './openTrips';

/** Gives pages the trip of their stack; those of no stack have what the search forms hold. */
export function OwnTrip({ stack, children }: PropsWithChildren<{ stack: TripStack | undefined }>) {
  const store = useAppStore();
  return stack ? <Provider store={storeOf(store, stack)}>{children}</Provider> : children;
}
