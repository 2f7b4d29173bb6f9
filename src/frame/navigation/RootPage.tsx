import { useIsFocused } from '@react-navigation/native';
import { type PropsWithChildren, useState } from 'react';
import { OwnTrip } from '@/state/trip/OwnTrip';
import { WithinReach } from '@/ui/WithinReach';
import { useEscape } from '../hooks/useEscape';
import { stackInView } from './stackInView';

interface Props {
  name: string;
  /** false for a page that wants an answer first. */
  canBeDismissed: boolean;
}

/** A page of the root stack, made fit for a browser's keyboard. */
export function RootPage({ name, canBeDismissed, children }: PropsWithChildren<Props>) {
  const isFocused = useIsFocused();
  // What lies above a trip's page belongs to the trip, such as its map of seats.
  const [stack] = useState(() => (name === 'DashBoard' ? undefined : stackInView()));
  useEscape(isFocused && canBeDismissed);

  return (
    <WithinReach isOnTop={isFocused}>
      <OwnTrip stack={stack}>{children}</OwnTrip>
    </WithinReach>
  );
}
