import type { Dialog, ModalRequest } from '@/core/dialog';

export interface ModalState {
  modal: Dialog;
  /** The dialogs that open next. */
  waiting: ModalRequest[];
}
