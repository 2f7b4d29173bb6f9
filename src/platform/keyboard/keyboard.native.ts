import { Keyboard } from 'react-native';
import type { OnScreenKeyboard } from './types';

export const keyboard: OnScreenKeyboard = {
  watch(onShow, onHide) {
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', onShow),
      Keyboard.addListener('keyboardDidHide', onHide),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  },
};
