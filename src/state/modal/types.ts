import type { Dialog, ModalRequest } from '@/app/core/dialog';

export interface ModalState {
  modal: Dialog;
  /** What is said next. */
  waiting: ModalRequest[];
}
