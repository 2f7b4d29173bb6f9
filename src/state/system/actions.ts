import { createAction } from '@reduxjs/toolkit';
import type { PushNotification } from '@/core/records/notifications';
import type { LanguageOption } from '@/core/records/reference';
import type { BusinessRules, OrsinaSetting } from '@/core/records/settings';
import type { TranslationDictionary } from '@/core/texts/translation';
import type { CodePushUpdateInfo, NotificationSection, OciTimeWindow, ServerlessConfigs } from './types';

export const getLanguages = createAction('GET_LANGUAGES');
export const fetchCode = createAction<{ listCodes: string[]; langs: LanguageOption[] }>('FETCH_CODE');
export const getDataLang = createAction<string>('GET_DATA_LANG');
export const fetchLang = createAction<{ dataLangs: TranslationDictionary }>('FETCH_LANG');
/** One action for three loads; `meta` says which one failed. */
export const fail = createAction(
  'FAIL_SYSTEM',
  (error: unknown, load: 'languages' | 'dictionary' | 'device') => ({
    payload: error,
    meta: { load },
  }),
);

export const setServerlessConfigs = createAction<ServerlessConfigs>('SET_SERVERLESS_CONFIGS');
export const setCodePushUpdateInfo = createAction<CodePushUpdateInfo>('SET_CODEPUSH_UPDATE_INFO');
export const setShowOnboarding = createAction<boolean>('SET_SHOW_ONBOARDING');

export const register_notification = createAction<{
  playerId: string;
  userId?: string;
  email?: string;
  languageCode?: string;
  devicePlatform?: number;
}>('REGISTER_NOTIFICATION');
export const logout_notification = createAction<{ playerId: string; userId?: string }>('LOGOUT_NOTIFICATION');

export const getNotifications = createAction<{ playerId: string; page: number; limit: number }>(
  'GET_NOTIFICATION',
);
export const notifications_ok = createAction<{
  notifications: NotificationSection[];
  totalNotSeen: number;
}>('NOTIFICATIONS_OK');
export const notifications_fail = createAction<{ err: unknown }>('NOTIFICATIONS_FAIL');
export const viewNotification = createAction<PushNotification>('VIEW_NOTIFICATION');
export const viewNotification_ok = createAction<PushNotification>('VIEW_NOTIFICATION_OK');
export const viewNotification_fail = createAction<{ err: unknown }>('VIEW_NOTIFICATION_FAIL');

export const getBoardingPassGateTime = createAction('GET_BOARDING_PASS_GATE_TIME');
export const getBoardingPassGateTimeSuccess = createAction<unknown>('GET_BOARDING_PASS_GATE_TIME_SUCCESS');
export const getBoardingPassGateTimeFail = createAction<unknown>('GET_BOARDING_PASS_GATE_TIME_FAIL');

export const getOciTimeWindow = createAction('GET_OCI_TIME_WINDOW');
export const getOciTimeWindowSuccess = createAction<{
  checkInApisEnabled?: boolean;
  ociTimeWindow?: OciTimeWindow;
}>('GET_OCI_TIME_WINDOW_SUCCESS');

export const getBusinessRules = createAction('GET_BUSINESS_RULES');
export const getBusinessRulesSuccess = createAction<BusinessRules>('GET_BUSINESS_RULES_SUCCESS');
export const getBusinessRulesFailed = createAction<unknown>('GET_BUSINESS_RULES_FAILED');

export const getOrsinaSettingByDescriptor = createAction<string>('GET_ORSINA_SETTING_BY_DESCRIPTOR');
export const getOrsinaSettingByDescriptorSuccess = createAction<{
  descriptor: string;
  setting: OrsinaSetting;
}>('GET_ORSINA_SETTING_BY_DESCRIPTOR_SUCCESS');
export const getOrsinaSettingByDescriptorFail = createAction<{ descriptor: string }>(
  'GET_ORSINA_SETTING_BY_DESCRIPTOR_FAIL',
);
