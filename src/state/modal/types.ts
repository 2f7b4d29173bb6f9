import type { ModalRequest } from '@/app/core/dialog';

export interface ModalState {
  modal: ModalRequest;
  /** What is said next. */
  waiting: ModalRequest[];
}
