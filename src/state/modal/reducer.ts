import { createReducer } from '@reduxjs/toolkit';
import type { Dialog, ModalRequest } from '@/core/dialog';
import { setVisibleModal } from '@/core/rootActions';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { clear_token } from '../sharedActions';
import type { ModalState } from './types';

const initialState: ModalState = {
  modal: {
    status: false,
    icon: '',
    colorIcon: '',
    title: '',
    content: '',
    isShowBtnLeft: true,
    isShowBtnRight: true,
    titleBtnLeft: '',
    titleBtnRight: '',
    isHTML: false,
  },
  waiting: [],
};

const withDefaults = (request: ModalRequest): Dialog => ({
  ...request,
  status: Boolean(request.status),
  icon: request.icon || 'exclamation-solid',
  colorIcon: request.colorIcon || Colors.firstGradientColor,
  isShowBtnLeft: request.isShowBtnLeft ?? true,
  isShowBtnRight: request.isShowBtnRight ?? true,
  titleBtnLeft: request.titleBtnLeft || translate('close'),
  titleBtnRight: request.titleBtnRight || translate('continue'),
  isHTML: request.isHTML ?? false,
});

export const modalReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(setVisibleModal, ({ modal, waiting }, { payload }) => {
      if (payload.status && modal.status && modal.comesFirst)
        return { modal, waiting: [...waiting, payload] };
      const [next = payload, ...later] = payload.status ? [payload, ...waiting] : waiting;
      return { modal: withDefaults(next), waiting: later };
    })
    // A question may be about what belongs to whoever was asked. What was only told can still be read.
    .addCase(clear_token, ({ modal, waiting }) =>
      modal.status && modal.actionRight && !modal.comesFirst ? { ...initialState, waiting } : undefined,
    );
});
