import { useIsFocused } from '@react-navigation/native';
import { type PropsWithChildren, useEffect, useRef, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { OwnTrip } from '@/state/trip/OwnTrip';
import { useEscape } from '../hooks/useEscape';
import { stackInView } from './stackInView';

interface Props {
  name: string;
  /** false for a page that wants an answer first. */
  canBeDismissed: boolean;
}

/**
 * A page of the root stack, made fit for a browser's keyboard: the pages below it stay in the document, where
 * the Tab key must not lead.
 */
export function RootPage({ name, canBeDismissed, children }: PropsWithChildren<Props>) {
  const isFocused = useIsFocused();
  const area = useRef<View>(null);
  // What lies above a trip's page belongs to the trip, such as its map of seats.
  const [stack] = useState(() => (name === 'DashBoard' ? undefined : stackInView()));
  useEscape(isFocused && canBeDismissed);

  useEffect(() => {
    if (Platform.OS === 'web') (area.current as unknown as HTMLElement).inert = !isFocused;
  }, [isFocused]);

  return (
    <View ref={area} style={styles.area}>
      <OwnTrip stack={stack}>{children}</OwnTrip>
    </View>
  );
}

const styles = StyleSheet.create({ area: { flex: 1 } });
