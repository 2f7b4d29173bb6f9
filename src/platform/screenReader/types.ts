export interface ScreenReader {
  /** Tells what has changed without a press, or away from it, as soon as nothing else is being read. */
  say: (text: string) => void;
}
