import { createAction } from '@reduxjs/toolkit';
import type { ModalRequest } from '@/app/core/dialog';

/** Shows the global dialog; a request with `status` false closes it. */
export const setVisibleModal = createAction<ModalRequest>('SET_VISIBLE_MODAL');
