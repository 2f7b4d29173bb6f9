import { createReducer } from '@reduxjs/toolkit';
import { getCurrencyFormatWithoutSymbol } from '@/app/core/money';
import { SETTING } from '@/app/core/settings';
import { updateLangPack } from '@/app/core/translation';
import { chooseFlight, clear_token, requestAppBoot, setCurrency, setLang } from '../sharedActions';
import {
  fail,
  fetchCode,
  fetchLang,
  getBoardingPassGateTimeSuccess,
  getBusinessRulesSuccess,
  getNotifications,
  getOciTimeWindowSuccess,
  getOrsinaSettingByDescriptorFail,
  getOrsinaSettingByDescriptorSuccess,
  loadMoreNotifications,
  notifications_fail,
  notifications_ok,
  set_device_country,
  set_first_install,
  setCodePushUpdateInfo,
  setMode,
  setServerlessConfigs,
  setShowOnboarding,
  viewNotification_ok,
} from './actions';
import type { OciTimeWindow, SystemState } from './types';

const alwaysOpen: OciTimeWindow = { min: 0, max: Number.MAX_SAFE_INTEGER };

const initialState: SystemState = {
  mode: 'production',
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
  firstInstall: false,
  language_fetch: false,
  notifications: [],
  unReadNoti: 0,
  all_notifications: 0,
  notifications_load: false,
  page_notification: 0,
  device_country: SETTING.defaultCountry,
  codePushUpdateInfo: { syncComplete: false },
  ociTimeWindow: alwaysOpen,
  businessRules: {},
  orsinaSettings: {},
  shownOnboarding: false,
};

export const systemReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(requestAppBoot, (state) => {
      state.language_fetch = false;
    })
    .addCase(fetchCode, (state, { payload }) => {
      state.listCodes = payload.listCodes;
      state.languages = payload.langs;
      state.language_fetch = true;
      state.listCodesFetched = true;
    })
    .addCase(fetchLang, (state, { payload }) => {
      const dictionaries = { [state.language]: payload.dataLangs };
      state.dataLangs = dictionaries;
      state.language_fetch = true;
      // Within the reduction, so that whoever draws because of it already draws the new texts.
      updateLangPack(dictionaries);
    })
    .addCase(fail, (state) => {
      state.language_fetch = true;
    })
    .addCase(setLang, (state, { payload }) => {
      state.language = payload.language;
      state.fallbackLanguageCode = state.languages.find(
        ({ key }) => key === payload.language,
      )?.fallbackLanguageCode;
    })
    .addCase(setMode, (state, { payload }) => {
      state.mode = payload.mode;
    })
    .addCase(set_device_country, (state, { payload }) => {
      state.device_country = payload;
    })
    .addCase(setServerlessConfigs, (state, { payload }) => {
      state.serverlessConfigs = payload;
    })
    .addCase(setCodePushUpdateInfo, (state, { payload }) => {
      state.codePushUpdateInfo = payload;
    })
    .addCase(setShowOnboarding, (state, { payload }) => {
      state.shownOnboarding = payload;
    })

    .addCase(set_first_install, (state) => {
      state.firstInstall = true;
    })
    .addCase(getNotifications, (state, { payload }) => {
      state.all_notifications = 0;
      state.notifications_load = true;
      state.page_notification = payload.page;
    })
    .addCase(loadMoreNotifications, (state, { payload }) => {
      state.notifications_load = true;
      state.page_notification = payload.page;
    })
    .addCase(notifications_ok, (state, { payload }) => {
      state.notifications = payload.notifications;
      state.unReadNoti = payload.totalNotSeen;
      state.all_notifications = payload.totalRecord;
      state.notifications_load = false;
    })
    .addCase(notifications_fail, (state) => {
      state.notifications_load = false;
    })
    .addCase(clear_token, (state) => {
      // They were written to whoever has left.
      state.notifications = [];
      state.unReadNoti = 0;
      state.all_notifications = 0;
    })
    .addCase(viewNotification_ok, (state) => {
      state.unReadNoti -= 1;
    })

    .addCase(getBoardingPassGateTimeSuccess, (state, { payload }) => {
      state.boardingPassGateTime = payload;
    })
    .addCase(getOciTimeWindowSuccess, (state, { payload }) => {
      state.ociTimeWindow = payload.ociTimeWindow ?? alwaysOpen;
      state.checkInApisEnabled = payload.checkInApisEnabled ?? false;
    })
    .addCase(getBusinessRulesSuccess, (state, { payload }) => {
      state.businessRules = payload;
    })
    .addCase(getOrsinaSettingByDescriptorSuccess, (state, { payload }) => {
      state.orsinaSettings[payload.descriptor] = payload.setting;
    })
    .addCase(getOrsinaSettingByDescriptorFail, (state, { payload }) => {
      delete state.orsinaSettings[payload.descriptor];
    })

    .addMatcher(
      (action) => setCurrency.match(action) || chooseFlight.match(action),
      (state, { payload }) => {
        state.prevSelectedCurrency = state.currency;
        state.currency = getCurrencyFormatWithoutSymbol(payload.currency) ?? null;
        if ('currencySelectedByUser' in payload) {
          state.currencySelectedByUser = payload.currencySelectedByUser ?? state.currencySelectedByUser;
        }
      },
    );
});
