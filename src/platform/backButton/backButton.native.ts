import { BackHandler } from 'react-native';
import type { BackButton } from './types';

export const backButton: BackButton = {
  take(onPress) {
    const listener = BackHandler.addEventListener('hardwareBackPress', () => {
      onPress();
      return true;
    });
    return () => listener.remove();
  },
  // The navigation library listens to the button by itself.
  follow: () => undefined,
};
