import { createReducer } from '@reduxjs/toolkit';
import { getCurrencyFormatWithoutSymbol } from '@/core/money';
import { SETTING } from '@/core/settings';
import { updateLangPack } from '@/core/texts/translation';
import { keepAs } from '../keepAs';
import { chooseFlight, clear_token, setCurrency, setLang } from '../sharedActions';
import * as actions from './actions';
import type { OciTimeWindow, SystemState } from './types';

const alwaysOpen: OciTimeWindow = { min: 0, max: Number.MAX_SAFE_INTEGER };

const initialState: SystemState = {
  dataLangs: {},
  language: '',
  listCodes: [...new Set([SETTING.defaultLocale, 'en-US'])],
  listCodesFetched: false,
  languages: [
    { title: 'Default', key: SETTING.defaultLocale },
    { title: 'French', key: 'fr-CA' },
  ],
  currency: {},
  prevSelectedCurrency: {},
  currencySelectedByUser: false,
  notifications: [],
  unReadNoti: 0,
  codePushUpdateInfo: { syncComplete: false },
  ociTimeWindow: alwaysOpen,
  businessRules: {},
  orsinaSettings: {},
  shownOnboarding: false,
};

export const systemReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(actions.fetchCode, (state, { payload }) => {
      state.listCodes = payload.listCodes;
      state.languages = payload.langs;
      state.listCodesFetched = true;
    })
    .addCase(actions.fetchLang, (state, { payload }) => {
      const dictionaries = { [state.language]: payload.dataLangs };
      state.dataLangs = dictionaries;
      // The dictionary changes within the reduction: components that draw because of it already draw the new texts.
      updateLangPack(dictionaries);
    })
    .addCase(setLang, (state, { payload }) => {
      state.language = payload.language;
      state.fallbackLanguageCode = state.languages.find(
        ({ key }) => key === payload.language,
      )?.fallbackLanguageCode;
    })
    .addCase(actions.setServerlessConfigs, keepAs('serverlessConfigs'))
    .addCase(actions.setCodePushUpdateInfo, keepAs('codePushUpdateInfo'))
    .addCase(actions.setShowOnboarding, keepAs('shownOnboarding'))

    .addCase(actions.notifications_ok, (state, { payload }) => {
      state.notifications = payload.notifications;
      state.unReadNoti = payload.totalNotSeen;
    })
    .addCase(clear_token, (state) => {
      // The messages were written to whoever has left.
      state.notifications = [];
      state.unReadNoti = 0;
    })
    .addCase(actions.viewNotification_ok, (state) => {
      state.unReadNoti -= 1;
    })

    .addCase(actions.getBoardingPassGateTimeSuccess, keepAs('boardingPassGateTime'))
    .addCase(actions.getOciTimeWindowSuccess, (state, { payload }) => {
      state.ociTimeWindow = payload.ociTimeWindow ?? alwaysOpen;
      state.checkInApisEnabled = payload.checkInApisEnabled ?? false;
    })
    .addCase(actions.getBusinessRulesSuccess, keepAs('businessRules'))
    .addCase(actions.getOrsinaSettingByDescriptorSuccess, (state, { payload }) => {
      state.orsinaSettings[payload.descriptor] = payload.setting;
    })
    .addCase(actions.getOrsinaSettingByDescriptorFail, (state, { payload }) => {
      delete state.orsinaSettings[payload.descriptor];
    })

    .addMatcher(
      (action) => setCurrency.match(action) || chooseFlight.match(action),
      (state, { payload }) => {
        state.prevSelectedCurrency = state.currency;
        state.currency = getCurrencyFormatWithoutSymbol(payload.currency) ?? null;
        if ('currencySelectedByUser' in payload) {
          state.currencySelectedByUser = payload.currencySelectedByUser ?? state.currencySelectedByUser;
          if (payload.isPicked) state.chosenCurrency = payload.currency.code;
        }
      },
    );
});
