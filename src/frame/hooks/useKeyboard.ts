import { keyboard } from '@/platform/keyboard/keyboard';

/** Listens from now on; the answer ends it, so that an effect can return it. */
export const useKeyboard = keyboard.watch;
