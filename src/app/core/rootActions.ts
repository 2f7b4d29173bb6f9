import { createAction } from '@reduxjs/toolkit';
import type { ModalRequest } from './dialog';

// What code outside the components asks of the page that shows, whichever it is.

/** The loading overlay. */
export const setLoading = createAction<{ status: boolean }>('SET_LOADING');
/** Shows the global dialog; a request with `status` false closes it. */
export const setVisibleModal = createAction<ModalRequest>('SET_VISIBLE_MODAL');
