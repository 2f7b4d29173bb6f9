import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { Platform } from 'react-native';
import { NavigationService } from '@/core/navigation/navigation';

/** In a browser, Escape leaves a page that was opened above another one, as its back button does. */
export function useEscape(isActive: boolean): void {
  const navigation = useNavigation();
  useEffect(() => {
    if (Platform.OS !== 'web' || !isActive) return undefined;
    let isForPage = false;
    function press({ key, isComposing }: KeyboardEvent) {
      const isAboveAnother = Boolean(navigation.getState()?.index);
      const isForDialog = document.querySelector('[role="dialog"][aria-modal]') !== null;
      isForPage = key === 'Escape' && !isComposing && isAboveAnother && !isForDialog;
    }
    // Dialogs close when the key is let go. Earlier, one that asks before the page is left would close at once.
    function release({ key }: KeyboardEvent) {
      if (key === 'Escape' && isForPage) NavigationService.goBack();
      isForPage = false;
    }
    // The listeners catch keys on their way down: react-native-web's text fields let no key come up again.
    document.addEventListener('keydown', press, true);
    document.addEventListener('keyup', release, true);
    return () => {
      document.removeEventListener('keydown', press, true);
      document.removeEventListener('keyup', release, true);
    };
  }, [isActive, navigation]);
}
