import type { PushNotification } from '@/core/records/notifications';
import type { CurrencyRecord, LanguageOption } from '@/core/records/reference';
import type { BusinessRules, OrsinaSetting } from '@/core/records/settings';
import type { DictionariesByLanguage } from '@/core/texts/translation';
import type { EmptyRecord } from '../emptyRecord';

export interface ServerlessConfigs {
  enabled?: boolean;
  baseUrl?: string;
}

/** State of the over-the-air update. */
export interface CodePushUpdateInfo {
  syncStatus?: number;
  syncStatusName?: string;
  /** The app is up to date or as far as it will get: pages and boot loads may start. */
  syncComplete: boolean;
  /** Version of the running update; it stands for the app's version. */
  detail?: { appVersion: string; appBuildNumber: string };
}

/** Hours before departure between which check-in is open. */
export interface OciTimeWindow {
  min: number;
  max: number;
}

/** The notifications of one day. */
export interface NotificationSection {
  title: string;
  data: PushNotification[];
  /** The day as "YYYYMMDD". */
  key: string;
}

export interface SystemState {
  /** Holds the texts of the current language only. */
  dataLangs: DictionariesByLanguage;
  /** Empty until the first launch knows which languages there are. */
  language: string;
  fallbackLanguageCode?: string;
  listCodes: string[];
  listCodesFetched: boolean;
  languages: LanguageOption[];
  currency: CurrencyRecord | EmptyRecord | null;
  prevSelectedCurrency: CurrencyRecord | EmptyRecord | null;
  /** Whether the traveller picked the currency, not the app. */
  currencySelectedByUser: boolean;
  /** Code of the currency that was picked last, also while another one is in use where it isn't sold. */
  chosenCurrency?: string;
  notifications: NotificationSection[];
  unReadNoti: number;
  boardingPassGateTime?: unknown;
  /** The serverless switch as last applied. */
  serverlessConfigs?: ServerlessConfigs;
  codePushUpdateInfo: CodePushUpdateInfo;
  /** Whether check-in asks for advance passenger information. */
  checkInApisEnabled?: boolean;
  ociTimeWindow: OciTimeWindow;
  businessRules: BusinessRules;
  /** Settings of the reservation system, by descriptor. */
  orsinaSettings: Record<string, OrsinaSetting | undefined>;
  shownOnboarding: boolean;
}
