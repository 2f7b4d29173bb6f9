import type { ImageResizeMode } from 'react-native';

/** The one global dialog, as callers ask for it; the modal slice fills in the defaults. */
export interface ModalRequest {
  /** False closes it. */
  status?: boolean;
  /** Glyph of the app's icon font. */
  icon?: string;
  colorIcon?: string;
  hideIcon?: boolean;
  title?: string;
  content?: string;
  isHTML?: boolean;
  isShowBtnLeft?: boolean;
  isShowBtnRight?: boolean;
  titleBtnLeft?: string;
  titleBtnRight?: string;
  backgroundColorBtnLeft?: string;
  backgroundColorBtnRight?: string;
  actionLeft?: () => void;
  actionRight?: () => void;
  /** The traveller dismissed the dialog with the back button or a tap outside. */
  onRequestClose?: () => void;
  /** Unless false, a button closes the dialog before it calls its action. */
  dismissOnActionCompleted?: boolean;
  /** Image mode: only this picture is shown; tapping it opens `link`. */
  image?: string;
  imageResolution?: { width: number; height: number };
  resizeMode?: ImageResizeMode;
  link?: string;
  /** It can be closed also without an answer, which its buttons don't offer. */
  pressOutSideClose?: boolean;
  /** The dialog closes by itself once this says no, because what it asks or tells is over. */
  holds?: () => boolean;
  /** Whatever else is to be said while this dialog is open waits until it was read. */
  comesFirst?: boolean;
}

/** What is known of the dialog when it's drawn. */
export type Dialog = ModalRequest & { status: boolean };
