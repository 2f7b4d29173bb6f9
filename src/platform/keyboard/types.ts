export interface OnScreenKeyboard {
  /** Calls back when the keyboard has come up or gone down; returns the function that ends this. */
  watch(onShow: () => void, onHide: () => void): () => void;
}
