import type { ModalRequest } from '@/app/core/records/dialog';

export interface ModalState {
  modal: ModalRequest;
  /** What is said next. */
  waiting: ModalRequest[];
}
