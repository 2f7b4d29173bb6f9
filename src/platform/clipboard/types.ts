export interface Clipboard {
  /** Whether the text can be pasted now. */
  copy(text: string): Promise<boolean>;
}
