import { useIsFocused, useNavigation } from '@react-navigation/native';
import { type PropsWithChildren, useEffect, useRef } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { NavigationService } from '@/app/core/navigation';

/** Escape leaves a page that lies above the main area, as its back button does. */
function useEscape(isActive: boolean): void {
  const navigation = useNavigation();
  useEffect(() => {
    if (Platform.OS !== 'web' || !isActive) return undefined;
    let isForPage = false;
    function press({ key, isComposing }: KeyboardEvent) {
      const isAboveMainArea = Boolean(navigation.getState()?.index);
      const isForDialog = document.querySelector('[role="dialog"]') !== null;
      isForPage = key === 'Escape' && !isComposing && isAboveMainArea && !isForDialog;
    }
    // Dialogs close when the key is let go. Earlier, one that asks before the page is left would close at once.
    function release({ key }: KeyboardEvent) {
      if (key === 'Escape' && isForPage) NavigationService.goBack();
      isForPage = false;
    }
    // On their way down: react-native-web's text fields let no key come up again.
    document.addEventListener('keydown', press, true);
    document.addEventListener('keyup', release, true);
    return () => {
      document.removeEventListener('keydown', press, true);
      document.removeEventListener('keyup', release, true);
    };
  }, [isActive, navigation]);
}

interface Props {
  /** false for a page that wants an answer first. */
  canBeDismissed: boolean;
}

/**
 * A page of the root stack, made fit for a browser's keyboard: the pages below it stay in the document, where
 * the Tab key must not lead.
 */
export function RootPage({ canBeDismissed, children }: PropsWithChildren<Props>) {
  const isFocused = useIsFocused();
  const area = useRef<View>(null);
  useEscape(isFocused && canBeDismissed);

  useEffect(() => {
    if (Platform.OS === 'web') (area.current as unknown as HTMLElement).inert = !isFocused;
  }, [isFocused]);

  return (
    <View ref={area} style={styles.area}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ area: { flex: 1 } });
