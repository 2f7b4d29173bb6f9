import { Platform } from 'react-native';

/**
 * Properties of everything that scrolls up and down and may hold a field. An iPhone lays its keyboard over the app: what scrolls
 * then has as much room below, and brings the field that is filled in into sight. On Android the whole app ends above the keyboard.
 */
export const roomForKeyboard = {
  automaticallyAdjustKeyboardInsets: true,
  keyboardShouldPersistTaps: 'handled',
} as const;

/** Whoever drags a list sees more of it without the keyboard. To a browser it is a drag, too, when a list gets shorter by typing. */
export const dragClosesKeyboard = {
  keyboardDismissMode: Platform.OS === 'web' ? 'none' : 'on-drag',
} as const;
