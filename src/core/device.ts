import { Platform } from 'react-native';
import { SETTING } from './settings';

/** A browser counts as an Android phone, for the backends and for settings by platform. */
export const platformName = (): 'android' | 'ios' => (Platform.OS === 'ios' ? 'ios' : 'android');

/** A page of the loyalty club's bank. "{0}" stands for the language, e.g. "en". */
function clubPage(name: string): string {
  const { oauthUrl, clientId } = SETTING.partnerBank;
  const returnUrl = encodeURIComponent(SETTING.returnUrl);
  return `${oauthUrl}/oauth/${name}?client_id=${encodeURIComponent(clientId)}&redirect_uri=${returnUrl}&response_type=code&state=mobileapp&lang={0}`;
}

/** Facts about this device and its registrations. Start-up fills the empty ones; nothing is kept. */
export const main = {
  /** Base address of the older API. */
  BASE_URL: SETTING.baseServerlessUrl,
  /** Replaced when a serverless configuration arrives. */
  baseServerlessUrl: SETTING.baseServerlessUrl,
  installID: '',
  /** The push service's identifier. */
  playerId: '',
  macAddress: '',
  /** Empty where the device has no working sensor. */
  supportedBiometryType: '',
  deviceName: '',
  /** As the backends count platforms. */
  OS: platformName() === 'ios' ? 0 : 1,
  defaultCurrencyCode: SETTING.defaultCurrency,
  urlClubLogin: clubPage('authorize'),
  urlForgotPass: clubPage('forgotpass'),
  payment_status_webview: { SUCCESS: 'success', FAIL: 'fail', CANCEL: 'cancel', PENDING: 'pending' },
  /** Query of the request for the loyalty club's change-password link. */
  changePasswordKey: {
    RedirectUri: SETTING.returnUrl,
    ResponseParamKey: 'ResponseType',
    ResponseParamValue: 'code',
  },
};
