import { Platform } from 'react-native';
import { identity } from '@/platform/identity/identity';

// Expo replaces each `process.env.EXPO_PUBLIC_…` by its value when it bundles the app, and only where the
// whole name is written out. That's why the names aren't built from a list.
const env = {
  ENV: process.env.EXPO_PUBLIC_ENV,
  BASE_SERVERLESS_URL: process.env.EXPO_PUBLIC_BASE_SERVERLESS_URL,
  IP_ECHO_URL: process.env.EXPO_PUBLIC_IP_ECHO_URL,
  RETURN_URL: process.env.EXPO_PUBLIC_RETURN_URL,
  DEFAULT_COUNTRY: process.env.EXPO_PUBLIC_DEFAULT_COUNTRY,
  DEFAULT_CURRENCY: process.env.EXPO_PUBLIC_DEFAULT_CURRENCY,
  DEFAULT_LOCALE: process.env.EXPO_PUBLIC_DEFAULT_LOCALE,
  DEEPLINK_SCHEME: process.env.EXPO_PUBLIC_DEEPLINK_SCHEME,
  MAIL_DOMAIN: process.env.EXPO_PUBLIC_MAIL_DOMAIN,
  STORYBOOK_ENABLED: process.env.EXPO_PUBLIC_STORYBOOK_ENABLED,
  FIREBASE_API_KEY: process.env.EXPO_PUBLIC_FIREBASE_API_KEY,
  FIREBASE_AUTH_DOMAIN: process.env.EXPO_PUBLIC_FIREBASE_AUTH_DOMAIN,
  FIREBASE_PROJECT_ID: process.env.EXPO_PUBLIC_FIREBASE_PROJECT_ID,
  FIREBASE_AUTH_EMULATOR: process.env.EXPO_PUBLIC_FIREBASE_AUTH_EMULATOR,
  WEB_CLIENT_ID: process.env.EXPO_PUBLIC_WEB_CLIENT_ID,
  IOS_CLIENT_ID: process.env.EXPO_PUBLIC_IOS_CLIENT_ID,
  FACEBOOK_APP_ID: process.env.EXPO_PUBLIC_FACEBOOK_APP_ID,
  FB_PROFILE_PICTURE_DOMAIN: process.env.EXPO_PUBLIC_FB_PROFILE_PICTURE_DOMAIN,
  PARTNER_BANK_OAUTH_URL: process.env.EXPO_PUBLIC_PARTNER_BANK_OAUTH_URL,
  PARTNER_BANK_CLIENT_ID: process.env.EXPO_PUBLIC_PARTNER_BANK_CLIENT_ID,
  THREEDSECURE_DDC_ORIGINS: process.env.EXPO_PUBLIC_THREEDSECURE_DDC_ORIGINS,
  PAYPAL_SHARED_TOKENIZATION_KEY: process.env.EXPO_PUBLIC_PAYPAL_SHARED_TOKENIZATION_KEY,
  NETS_EASY_TERMS_URL: process.env.EXPO_PUBLIC_NETS_EASY_TERMS_URL,
  PAIRED_ITEM_KEYS: process.env.EXPO_PUBLIC_PAIRED_ITEM_KEYS,
  OCI_IPORT_URL: process.env.EXPO_PUBLIC_OCI_IPORT_URL,
  WALLET_URL: process.env.EXPO_PUBLIC_WALLET_URL,
  ONESIGNAL_APP_ID: process.env.EXPO_PUBLIC_ONESIGNAL_APP_ID,
  SENTRY_DSN: process.env.EXPO_PUBLIC_SENTRY_DSN,
};

/** `npm start` listens here. */
const LOCAL_SANDBOX = 'http://localhost:8080';

const withoutFinalSlash = (address: string) => address.replace(/\/+$/, '');

/** Where the page came from. React Native has a `location` too, so its mere presence says nothing. */
const pageOrigin = Platform.OS === 'web' ? globalThis.location?.origin : undefined;

const baseServerlessUrl = withoutFinalSlash(env.BASE_SERVERLESS_URL || pageOrigin || LOCAL_SANDBOX);

/** "/" stands for the page's own origin, which isn't known when the app is built, and on a phone for the backends'. */
const ownOriginOr = (address = '') => (address === '/' ? (pageOrigin ?? baseServerlessUrl) : address);

const scheme = env.DEEPLINK_SCHEME || 'marenne';

/** What a build is configured with; `.env.example` explains each value. */
export const SETTING = {
  environment: env.ENV || 'development',
  baseServerlessUrl,
  ipEchoUrl: withoutFinalSlash(env.IP_ECHO_URL || baseServerlessUrl),

  /**
   * Where outside pages (payment, the partner bank) send the traveller back to. A phone's web view stops
   * before it loads the address; a browser can only read an address of the app's own origin.
   */
  returnUrl: withoutFinalSlash(env.RETURN_URL || pageOrigin || 'http://localhost'),

  /** Two letters, upper case. */
  defaultCountry: (env.DEFAULT_COUNTRY || 'VN').toUpperCase(),
  defaultCurrency: env.DEFAULT_CURRENCY || 'USD',
  defaultLocale: env.DEFAULT_LOCALE || 'en-US',

  /** Name of the photo album in which boarding passes and booking confirmations are saved. */
  albumName: identity.appName,
  linking: {
    prefixes: [`${scheme}://`],
    config: { screens: { Webview: 'Webview', NewsDetail: 'NewsDetail/:id' } },
  },
  mailDomain: env.MAIL_DOMAIN || 'marenne.example',
  storybookEnabled: env.STORYBOOK_ENABLED === 'true',

  firebase: {
    apiKey: env.FIREBASE_API_KEY || 'demo-key',
    authDomain: env.FIREBASE_AUTH_DOMAIN || '',
    projectId: env.FIREBASE_PROJECT_ID || 'demo-marenne',
    emulatorUrl: ownOriginOr(env.FIREBASE_AUTH_EMULATOR),
  },
  webClientId: env.WEB_CLIENT_ID || '',
  iOSClientId: env.IOS_CLIENT_ID || '',
  facebookAppId: env.FACEBOOK_APP_ID || '',
  /** Where Google and Facebook have stand-ins: beside that of the sign-in service. */
  providerPages: env.FIREBASE_AUTH_EMULATOR && `${ownOriginOr(env.FIREBASE_AUTH_EMULATOR)}/identity`,
  /** Part of an address that marks a profile picture as served by Facebook. Absent: none is. */
  facebookPhotoEndpoint: env.FB_PROFILE_PICTURE_DOMAIN || undefined,
  partnerBank: {
    oauthUrl: withoutFinalSlash(env.PARTNER_BANK_OAUTH_URL || baseServerlessUrl),
    clientId: env.PARTNER_BANK_CLIENT_ID || '',
  },

  /** Origins whose device-data messages card payments accept. Empty: none. */
  threeDSecureDDCOrigins: ownOriginOr(env.THREEDSECURE_DDC_ORIGINS),
  paypalSharedTokenizationKey: env.PAYPAL_SHARED_TOKENIZATION_KEY || '',
  netsEasyTermsUrl: env.NETS_EASY_TERMS_URL || '',
  /** Keys of the one item that the reservation system keeps under a key for each journey. */
  pairedItemKeys: (env.PAIRED_ITEM_KEYS || '').split(',').map((key: string) => key.trim()),
  ociIportUrl: env.OCI_IPORT_URL || '',
  /** Followed by a pass's token, it opens the wallet on phones that take passes from a link. */
  walletSaveUrl: `${withoutFinalSlash(env.WALLET_URL || 'https://pay.google.com')}/gp/v/save/`,
  oneSignalId: env.ONESIGNAL_APP_ID || '',
  sentryDSN: env.SENTRY_DSN || '',
};

console.log('Running environment', SETTING.environment.toUpperCase());
