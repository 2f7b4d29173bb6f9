import type { OnScreenKeyboard } from './types';

/** A browser makes room for its keyboard by itself and tells nobody. */
export const keyboard: OnScreenKeyboard = { watch: () => () => undefined };
