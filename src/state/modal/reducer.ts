import { createReducer } from '@reduxjs/toolkit';
import { Colors } from '@/app/core/theme/colors';
import { translate } from '@/app/core/translation';
import { setVisibleModal } from './actions';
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
};

export const modalReducer = createReducer(initialState, (builder) => {
  builder.addCase(setVisibleModal, (_, { payload }) => ({
    modal: {
      ...payload,
      icon: payload.icon || 'exclamation-solid',
      colorIcon: payload.colorIcon || Colors.firstGradientColor,
      isShowBtnLeft: payload.isShowBtnLeft ?? true,
      isShowBtnRight: payload.isShowBtnRight ?? true,
      titleBtnLeft: payload.titleBtnLeft || translate('close'),
      titleBtnRight: payload.titleBtnRight || translate('continue'),
      isHTML: payload.isHTML ?? false,
    },
  }));
});
