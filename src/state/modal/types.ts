import type { Dialog, ModalRequest } from '@/core/dialog';

export interface ModalState {
  modal: Dialog;
  /** What is said next. */
  waiting: ModalRequest[];
}
