import { createAction } from '@reduxjs/toolkit';
import type { ModalRequest } from './dialog';

// What code outside the components asks of the page that shows, whichever it is.

/** The loading overlay, with what is awaited where that takes long. */
export const setLoading = createAction<{ status: boolean; text?: string }>('SET_LOADING');
/** Shows the global dialog; a request with `status` false closes it. */
export const setVisibleModal = createAction<ModalRequest>('SET_VISIBLE_MODAL');
