export interface OnScreenKeyboard {
  /** Calls back when the keyboard has come up and gone down; returns what ends that. */
  watch(onShow: () => void, onHide: () => void): () => void;
}
